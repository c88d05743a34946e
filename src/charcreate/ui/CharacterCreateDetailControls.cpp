/*
 * Runs the detail pages of character creation: it maps the selected detail to the shapes or the
 * colour that it edits, moves the matching panels in and out, and restores that detail from
 * `currentAvatarData`. BeginDetails prepares a page, SelectDetail takes the player's choice, and
 * SetDetailMode closes the old detail's panels before it opens the new ones. The functions share
 * `_detailMode`, with `_detailHairModes` and `_eye` choosing the hair layer or the eye.
 * GetDetailShapes separates the two kinds of detail: a count of 0 means a colour, and showing,
 * comparing and restoring all branch on it.
 */
#include "charcreate/CharacterCreateMain.h"
#include "charcreate/CharacterCreateModel.h"
#include "charcreate/CharacterCreatePage.h"
#include "charcreate/CharacterCreateUtil.h"
#include "charcreate/ui/CharacterCreateControls.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateBodyShape.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSlider.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSliders.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSquareSlider.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CharacterCreateMsgNo.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/list/LegacyUIScrollButtons.h"
#include "ui/widgets/slider/LegacyUISquareSlider.h"

#include <span>

// Each page of details has five buttons on the left, and the controls for the selected detail on the right.
namespace game {
namespace {

// A detail's number divided by this gives its page, and the remainder gives its button.
// EyebrowColor, 12, is button 2 of page 2, both counted from 0.
constexpr std::int32_t detailsOfPage = 5;

// The shapes that a detail's sliders change. Details without shapes have colours.
struct DetailShapes {
    // Callers step through the shapes as `first + i`, so the shapes of one detail must be
    // consecutive in CharacterCreateShape. With a count of 0, `first` has no meaning.
    CharacterCreateShape first;
    std::int32_t count;
};

// `hair` matters only for HairAdjust, and even there it changes `first` but not the count. Callers
// that need just the count can pass any layer.
DetailShapes GetDetailShapes(CharacterCreateDetailMode mode, CharacterCreateHairMode hair) {
    using Shape = CharacterCreateShape;
    switch (mode) {
        case CharacterCreateDetailMode::BreastSize:
            return {Shape::BreastSize, 1};
        case CharacterCreateDetailMode::MuscleMass:
            return {Shape::MuscleMass, 1};
        case CharacterCreateDetailMode::HairAdjust:
            return {GetHairAdjustShape(hair, 0), GameConstant::HairAdjustMax};
        case CharacterCreateDetailMode::NoseAdjust:
            return {Shape::NoseSize, 2};
        case CharacterCreateDetailMode::NoseShape:
            return {Shape::NoseShape1, GameConstant::NoseShapeMax};
        case CharacterCreateDetailMode::EyeSize:
            return {Shape::EyeHeightSize, 2};
        case CharacterCreateDetailMode::EyePosition:
            return {Shape::EyeDistance, 2};
        case CharacterCreateDetailMode::EyebrowPosition:
            return {Shape::EyebrowShape1, GameConstant::EyebrowShapeMax};
        case CharacterCreateDetailMode::MouthAdjust:
            return {Shape::MouthWidthSize, 2};
        default:
            return {Shape::Age, 0};
    }
}

} // namespace

// ---- detail pages

LegacyUICharacterCreateButtons& CharacterCreateControls::GetDetailButtons(DetailMode mode) const {
    return *GetMenu().detailWindows[static_cast<std::size_t>(mode) / detailsOfPage];
}

// The button is found from `mode`, not from the open page, so UpdateHair can enable details while
// another page is shown. `mode` must not be None, whose value of -1 would give an index outside
// the arrays.
void CharacterCreateControls::EnableDetail(DetailMode mode, bool enabled) {
    LegacyUIButton& button = *GetDetailButtons(mode).buttons[static_cast<std::size_t>(mode) % detailsOfPage];
    button.SetEnabled(enabled);
    // Hide these buttons while disabled, since the body doesn't support the setting.
    if (mode == DetailMode::BreastSize || mode == DetailMode::MuscleMass)
        button.GetObject().SetActive(enabled);
}

// Opens a page of details. Initially, no detail is selected.
void CharacterCreateControls::BeginDetails(CharacterCreateMode page) {
    // The page directly after Detail in the enum gives 1 * 5 = 5, which is HairSubColor, the first
    // detail of the second page.
    const auto first =
        (static_cast<std::int32_t>(page) - static_cast<std::int32_t>(CharacterCreateMode::Detail)) * detailsOfPage;
    _eye = ColorType::LeftEyeColor;
    for (std::int32_t i = 0; i < detailsOfPage; ++i) {
        const auto mode = static_cast<DetailMode>(first + i);
        // Skin colour is shown as buttons even if IsExtension returns true.
        _isDetailSimple[mode] = !_main.IsExtension() || mode == DetailMode::SkinColor;
        _detailHairModes[mode] = HairMode::Hair;
        if (GetDetailShapes(mode, HairMode::Hair).count > 0)
            continue;
        // GetColorType reads the layer from `_detailHairModes`, so each layer is stored there
        // before its colour is looked up. Hair comes last, which leaves it selected after the
        // loop.
        for (const HairMode hair : {HairMode::AddHair, HairMode::BackHair, HairMode::FrontHair, HairMode::Hair}) {
            _detailHairModes[mode] = hair;
            StartSelectSimpleColor(GetColorType(mode));
        }
    }
    ShowDetailChoice(static_cast<DetailMode>(first), -1);
    if (page == CharacterCreateMode::Detail) {
        // The loop above reached only the left eye, as `_eye` was set to it, so the right eye
        // needs its own call.
        StartSelectSimpleColor(ColorType::RightEyeColor);
        ShowSideOddEye();
        StartSelectSimpleShape(Shape::BreastSize);
    } else if (page == CharacterCreateMode::Detail1) {
        const CharacterCreateModel& model = *_main.stage.editModel.current;
        // Each adjustable layer overwrites the one before it, so the preference is Hair, then
        // FrontHair, BackHair and AddHair. If no layer can be adjusted, Hair remains from the
        // first loop.
        for (const HairMode hair : {HairMode::AddHair, HairMode::BackHair, HairMode::FrontHair, HairMode::Hair})
            if (IsHairEnabled(model, DetailMode::HairAdjust, hair))
                _detailHairModes[DetailMode::HairAdjust] = hair;
    }
}

// `page` can be any detail of the page, since only its quotient is used. An index of -1 matches no
// button and so deselects all of them.
void CharacterCreateControls::ShowDetailChoice(DetailMode page, std::int32_t index) {
    LegacyUICharacterCreateButtons& window = GetDetailButtons(page);
    window.SetSelectIndex(index);
    for (std::size_t i = 0; i < window.buttons.size(); ++i)
        window.buttons[i]->SetSelected(static_cast<std::int32_t>(i) == index);
}

void CharacterCreateControls::SelectDetail(DetailMode mode) {
    // Choosing the selected detail again is ignored, so its panels aren't closed and reopened and
    // no sound plays.
    if (mode == _detailMode)
        return;
    ShowDetailChoice(mode, static_cast<std::int32_t>(mode) % detailsOfPage);
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    SetDetailMode(mode, true);
}

// ---- selected detail

void CharacterCreateControls::SetDetailMode(DetailMode mode, bool quick) {
    // OutDetail finds the window to close through `_detailMode`, so it must run before the new
    // value is stored. Otherwise the old window would stay open. InDetail, in turn, needs the new
    // value.
    if (_detailMode != DetailMode::None)
        OutDetail(quick);
    _detailMode = mode;
    if (mode != DetailMode::None)
        InDetail(quick);
    _main.GetPage()->UpdateRootPosition();
    UpdateEnabledRestoreButton();
}

void CharacterCreateControls::InDetail(bool quick) {
    CharacterCreateMenuUI& menu = GetMenu();
    const auto show = [&](LegacyUIView& view) { _main.panels.InRightPanel(view, quick); };
    show(*menu.restoreButton);
    show(GetDetailWindow());
    // The cast gives null for windows of other types, which are skipped.
    if (auto* sliders = dynamic_cast<LegacyUICharacterCreateSliders*>(&GetDetailWindow()))
        sliders->SetSelectIndex(-1);
    // The layer buttons are updated before they are shown, as their state depends on the detail
    // that has just been selected.
    if (GetShownHairMode() && _main.IsHairSplitMode()) {
        UpdateHairButtons();
        for (const auto& button : menu.hairButtons)
            show(*button);
    }
    if (_detailMode == DetailMode::EyeColor && _main.IsOddEyeMode()) {
        show(*menu.oddEyeOnOffButton);
        if (_oddEyeOn) {
            show(*menu.leftSideOddEyeButton);
            show(*menu.rightSideOddEyeButton);
        }
    }
    if (_detailMode == DetailMode::EyePosition) {
        // The square slider holds the distance first and the height second, but the display lists
        // the height first, so the values are swapped when they are passed on.
        const auto [distance, height] = menu.eyePositionWindow->slider->GetValue();
        menu.bodyShapeDisplay->SetTitle(_main.message.GetMessage(CharacterCreateMsgNo::CREATE_MSG_EYE_HEIGHT2),
                                        _main.message.GetMessage(CharacterCreateMsgNo::CREATE_MSG_EYE_DISTANCE));
        menu.bodyShapeDisplay->SetContent(height, distance);
        show(*menu.bodyShapeDisplay);
    }
    // Only colour details offer the exchange button.
    if (GetDetailShapes(_detailMode, HairMode::Hair).count == 0)
        show(*menu.exchangeButton);

    // The help messages of each page start 10 after those of the previous page, although a page
    // has only 5 details. EyebrowPosition, 13, uses the offset 13 / 5 * 10 + 13 % 5 = 23.
    constexpr std::int32_t helpsOfPage = 10;
    const auto number = static_cast<std::int32_t>(_detailMode);
    _main.panels.OutHelp(quick);
    _main.panels.SetNextHelp(_main.message.GetMessage(CharacterCreateMsgNo::CREATE_MSG_HELP_HAIR_COLOR +
                                                      number / detailsOfPage * helpsOfPage + number % detailsOfPage));
    _main.panels.InHelp(quick);
}

// Covers each right panel that InDetail can show, without repeating its conditions, because state
// such as `_oddEyeOn` may differ from when the panels were opened. The help panel is left to the
// next InDetail.
void CharacterCreateControls::OutDetail(bool quick) {
    CharacterCreateMenuUI& menu = GetMenu();
    // Closes the panel if it is open.
    const auto hide = [&](LegacyUIView& view) { _main.panels.OutRightPanel(view, quick); };
    hide(GetDetailWindow());
    for (const auto& button : menu.hairButtons)
        hide(*button);
    for (const auto* button : {&menu.restoreButton, &menu.exchangeButton, &menu.oddEyeOnOffButton,
                               &menu.leftSideOddEyeButton, &menu.rightSideOddEyeButton})
        hide(**button);
    hide(*menu.bodyShapeDisplay);
}

// The result depends on state as well as on `mode`: `_eye` chooses the eye, and `_detailHairModes`
// the hair layer. Shape details also reach the default case, so callers must check the shape count
// before they use the result.
CharacterCreateColorType CharacterCreateControls::GetColorType(DetailMode mode) const {
    switch (mode) {
        case DetailMode::EyeColor:
            return _eye;
        case DetailMode::SkinColor:
            return ColorType::SkinColor;
        case DetailMode::EyebrowColor:
            return ColorType::EyebrowColor;
        case DetailMode::HairSubColor:
            return GetHairColorType(_detailHairModes[mode], ColorType::HairSubColor);
        case DetailMode::HairShadeAddColor:
            return GetHairColorType(_detailHairModes[mode], ColorType::HairShadeAddColor);
        default:
            return GetHairColorType(_detailHairModes[mode], ColorType::HairColor);
    }
}

// Requires a selected detail, since `_detailMode` is used as an index. The result follows the
// current layer and eye, so code that switches either must get the old window before the change
// and the new one after it.
LegacyUIView& CharacterCreateControls::GetDetailWindow() const {
    const CharacterCreateMenuUI& menu = GetMenu();
    const bool isSimple = _isDetailSimple[_detailMode];
    switch (_detailMode) {
        case DetailMode::BreastSize:
        case DetailMode::MuscleMass: {
            const Shape shape = GetDetailShapes(_detailMode, HairMode::Hair).first;
            if (isSimple)
                return GetSimpleShapeWindow(shape);
            return GetSlider(shape);
        }
        case DetailMode::HairAdjust:
            return *menu.hairAdjustWindows[_detailHairModes[_detailMode]];
        case DetailMode::NoseAdjust:
            return *menu.noseAdjustWindow;
        case DetailMode::NoseShape:
            return *menu.noseShapeWindow;
        case DetailMode::EyeSize:
            return *menu.eyeSizeWindow;
        case DetailMode::EyePosition:
            return *menu.eyePositionWindow;
        case DetailMode::EyebrowPosition:
            return *menu.eyebrowShapeWindow;
        case DetailMode::MouthAdjust:
            return *menu.mouthAdjustWindow;
        default:
            if (isSimple)
                return *menu.simpleColorWindows[GetColorType(_detailMode)];
            return *menu.colorWindows[GetColorType(_detailMode)];
    }
}

// Only the selected detail is compared, and for hair only its selected layer.
bool CharacterCreateControls::HasDetailChanged() const {
    if (_detailMode == DetailMode::None)
        return false;
    const CharacterCreateModel& model = *_main.stage.editModel.current;
    const HumanAvatarData& look = _main.currentAvatarData;
    // Muscle mass is left out of the comparison, so that detail never counts as changed here.
    const auto [first, count] = GetDetailShapes(_detailMode, _detailHairModes[_detailMode]);
    for (std::int32_t i = 0; i < count; ++i)
        if (first != Shape::MuscleMass && model.GetShape(first + i) != GetLookShape(look, first + i))
            return true;
    // The model's colour is converted to the look's format first, so that both sides are compared
    // in the same form. For shape details the count prevents the comparison.
    const ColorType type = GetColorType(_detailMode);
    return count == 0 && CharacterCreateUtil::ToLookColor(model.GetPartColor(type)) != GetLookColor(look, type);
}

void CharacterCreateControls::RestoreDetail() {
    if (_detailMode == DetailMode::None)
        return;
    const auto [first, count] = GetDetailShapes(_detailMode, _detailHairModes[_detailMode]);
    if (count == 0)
        return RestoreColors(_detailMode);
    // Distance and height share one square slider, so both are set in a single call instead of one
    // shape at a time.
    if (_detailMode == DetailMode::EyePosition)
        return GetMenu().eyePositionWindow->slider->SetValue({static_cast<float>(_main.currentAvatarData.eyeDistance),
                                                              static_cast<float>(_main.currentAvatarData.eyeHeight)});
    for (std::int32_t i = 0; i < count; ++i)
        RestoreShape(first + i);
}

} // namespace game
