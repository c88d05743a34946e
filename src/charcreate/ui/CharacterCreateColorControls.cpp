/*
 * Keeps sliders, palettes and models in step when a colour changes. Palette clicks and restoring
 * go through SetColor, which only moves the sliders; their handler, OnValueChangedColor, then
 * colours the models, redraws the tracks, selects the matching palette entry and passes the change
 * on to dependent colours. _changesAlone suppresses that last part. An engine::Color holds either
 * RGB with gloss as alpha, or hue, saturation, value and gloss in the same four fields, so the two
 * forms must not be mixed up.
 */
#include "charcreate/CharacterCreateConstant.h"
#include "charcreate/CharacterCreateMain.h"
#include "charcreate/CharacterCreateUtil.h"
#include "charcreate/ui/CharacterCreateControls.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSlider.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSliders.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CharacterCreateMsgNo.h"
#include "engine/scene/SceneObject.h"
#include "platform/material/ColorExtension.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/image/LegacyUIGradientImage.h"
#include "ui/widgets/list/LegacyUIScrollButtons.h"
#include "ui/widgets/slider/LegacyUISlider.h"

// Each colour has sliders for hue, saturation, value and gloss, and a palette of predefined colours. Both always show
// the models' current colour.
namespace game {
namespace {

// Rows follow the order hue, saturation, value, gloss, which GetSliderColor and SetColor rely on,
// too.
constexpr std::int32_t saturationRow = 1, valueRow = 2;

// Compares the squared distance, so colours closer than 0.00001 are the same. This absorbs
// rounding from the conversion to HSV and back, while a single step of 1/255 (squared about
// 0.000015) still counts as different. Gloss is compared, too.
bool IsSameColor(engine::Color a, engine::Color b) {
    const engine::Color d{a.r - b.r, a.g - b.g, a.b - b.b, a.a - b.a};
    return d.r * d.r + d.g * d.g + d.b * d.b + d.a * d.a < 1e-10f;
}

// Returns hue, saturation, value and gloss, from 0 to 1.
engine::Color GetSliderColor(const LegacyUICharacterCreateSliders& window) {
    // A window may have fewer than four sliders, whose missing components stay 0, but not more.
    float hsv[4] = {};
    for (std::size_t i = 0; i < window.sliders.size(); ++i)
        hsv[i] = window.sliders[i]->slider->GetValue() / CharacterCreateHsvColor::MaxValues[i];
    return {hsv[0], hsv[1], hsv[2], hsv[3]};
}

void SetTrackColors(const LegacyUICharacterCreateSliders& window, std::int32_t row, engine::Color left,
                    engine::Color right) {
    // Both corners of a side get the same colour, which makes the gradient purely horizontal. The
    // slider's object must have a LegacyUIGradientImage.
    auto& track =
        *window.sliders[static_cast<std::size_t>(row)]->slider->GetObject().GetComponent<LegacyUIGradientImage>();
    track.SetLeftTopColor(left);
    track.SetLeftBottomColor(left);
    track.SetRightTopColor(right);
    track.SetRightBottomColor(right);
}

// The tracks of saturation and value are gradients of the resulting colours.
void ShowTracks(const LegacyUICharacterCreateSliders& window, engine::Color hsv) {
    // Multiplying RGB by the value (hsv.b) gives the same colour at that value. For red at value
    // 0.5, the saturation track runs from (0.5, 0.5, 0.5) to (0.5, 0, 0). Alpha is fixed at 1, so
    // that a low gloss doesn't make the track transparent.
    const auto dim = [&](engine::Color color) {
        return engine::Color{color.r * hsv.b, color.g * hsv.b, color.b * hsv.b, 1};
    };
    SetTrackColors(window, saturationRow, dim(engine::Color::White()), dim(ColorExtension::HSVToRGB(hsv.r, 1, 1)));
    SetTrackColors(window, valueRow, engine::Color::Black(), ColorExtension::HSVToRGB(hsv.r, hsv.g, 1));
}

} // namespace

// Handles one moved slider, but computes the colour from the whole window. The model is coloured
// before UpdateEnabledRestoreButton, which compares the model with the stored appearance.
void CharacterCreateControls::OnValueChangedColor(ColorType type, LegacyUISlider& slider) {
    LegacyUICharacterCreateSliders& window = *GetMenu().colorWindows[type];
    const std::int32_t row = slider.GetViewTag();
    const engine::Color hsv = GetSliderColor(window), color = CharacterCreateUtil::HSVToRGB(hsv);
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_SLIDERMOVE);
    _main.stage.editModel.SetPartColor(type, color);
    window.SetSelectIndex(row);
    window.sliders[static_cast<std::size_t>(row)]->SetValueText(
        CharacterCreateUtil::GetHSVColorValueText(slider.GetValue(), row));
    ShowTracks(window, hsv);
    SelectSimpleColorFromSliderColor(type, color);
    UpdateEnabledRestoreButton();

    // Copies only the row that moved. Changing the hue of the whole hair thus leaves the
    // saturation, value and gloss of its parts as they were.
    const auto follow = [&](ColorType other) {
        GetMenu().colorWindows[other]->sliders[static_cast<std::size_t>(row)]->slider->SetValue(slider.GetValue());
    };
    if (_changesAlone)
        return;
    // Relies on the order of ColorType: the values up to HairShadeAddColor apply to the whole hair
    // and are passed on to its parts.
    if (type <= ColorType::HairShadeAddColor)
        for (const HairMode hair : {HairMode::FrontHair, HairMode::BackHair, HairMode::AddHair})
            follow(GetHairColorType(hair, type));
    else if (type == ColorType::LeftEyeColor && !_oddEyeOn)
        follow(ColorType::RightEyeColor);
}

// The sliders move one after another, so the models briefly get mixed colours until the last row
// is set. The previous _changesAlone is put back instead of false, so that a nested call doesn't
// end the outer one's setting.
void CharacterCreateControls::SetColor(ColorType type, engine::Color color, bool alone) {
    const engine::Color hsv = ColorExtension::RGBToHSV(color);
    const float components[] = {hsv.r, hsv.g, hsv.b, color.a};
    const LegacyUICharacterCreateSliders& window = *GetMenu().colorWindows[type];
    const bool before = std::exchange(_changesAlone, alone);
    for (std::size_t i = 0; i < window.sliders.size(); ++i)
        window.sliders[i]->slider->SetValue(components[i] * CharacterCreateHsvColor::MaxValues[i]);
    _changesAlone = before;
}

// ---- palettes

engine::Color CharacterCreateControls::GetSimpleColor(ColorType type, std::int32_t index) const {
    // Two entries take their colour from the stored appearance instead of the palette. `index`
    // must be valid for the palette, so -1 (no selection) isn't allowed.
    if (index == CharacterCreateConstant::SimpleColorRestoreColorIndex)
        return GetLookColor(_main.currentAvatarData, type);
    if (type == ColorType::EyebrowColor && index == CharacterCreateConstant::SimpleEyebrowColorHairColorIndex)
        return GetLookColor(_main.currentAvatarData, ColorType::HairColor);
    return GetPalette(type)[static_cast<std::size_t>(index)];
}

void CharacterCreateControls::SelectSimpleColor(ColorType type, std::int32_t index) {
    // Clicking the selected entry does nothing. Once a slider has moved to a colour outside the
    // palette, the selection is -1, and the same entry can be chosen again.
    if (index == GetMenu().simpleColorWindows[type]->GetSelectIndex())
        return;
    SetColor(type, GetSimpleColor(type, index), false);
    // SetColor selects the first entry with this colour, which may be another one.
    GetMenu().simpleColorWindows[type]->SetSelectIndex(index);
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_OK);
}

// Selects the first match, or -1 if the loop reaches `count`. Unlike in StartSelectSimpleColor,
// the first entry wins here if it matches.
void CharacterCreateControls::SelectSimpleColorFromSliderColor(ColorType type, engine::Color color) {
    const auto count = static_cast<std::int32_t>(GetPalette(type).size());
    std::int32_t index = 0;
    while (index < count && !IsSameColor(GetSimpleColor(type, index), color))
        ++index;
    GetMenu().simpleColorWindows[type]->SetSelectIndex(index < count ? index : -1);
}

// Selects the entry with the appearance's own colour. The first entry always has it, but is only selected if no other
// one matches.
void CharacterCreateControls::StartSelectSimpleColor(ColorType type) {
    const engine::Color color = GetSimpleColor(type, CharacterCreateConstant::SimpleColorRestoreColorIndex);
    // Searches backwards without stopping, so the lowest match above 0 remains: with matches at 7
    // and 3, `chosen` becomes 7, then 3.
    auto index = static_cast<std::int32_t>(GetPalette(type).size()) - 1;
    std::int32_t chosen = 0;
    for (; index > 0; --index)
        if (IsSameColor(GetSimpleColor(type, index), color))
            chosen = index;
    GetMenu().simpleColorWindows[type]->SetSelectIndex(chosen);
    // Shows the current own colours in the entries that aren't fixed. For types other than the
    // eyebrows, the second one simply gets its palette colour again.
    for (const std::int32_t own : {CharacterCreateConstant::SimpleColorRestoreColorIndex,
                                   CharacterCreateConstant::SimpleEyebrowColorHairColorIndex})
        GetMenu().SetSimpleColor(type, own, GetSimpleColor(type, own));
}

// Each part returns to its own stored colour, which may differ from that of the whole hair, so
// SetColor is told not to pass anything on. With heterochromia on, restoring the left eye leaves
// the right one alone.
void CharacterCreateControls::RestoreColors(DetailMode mode) {
    const auto restore = [this](ColorType type) { SetColor(type, GetLookColor(_main.currentAvatarData, type), true); };
    const ColorType type = GetColorType(mode);
    restore(type);
    if (type <= ColorType::HairShadeAddColor)
        for (const HairMode hair : {HairMode::FrontHair, HairMode::BackHair, HairMode::AddHair})
            restore(GetHairColorType(hair, type));
    else if (type == ColorType::LeftEyeColor && !_oddEyeOn)
        restore(ColorType::RightEyeColor);
}

// ---- heterochromia

void CharacterCreateControls::OnClickOddEyeEnable() {
    CharacterCreateMenuUI& menu = GetMenu();
    _oddEyeOn = !_oddEyeOn;
    if (!_oddEyeOn) {
        // Copy the slider values, since the hue of a grey can't be derived from its colour.
        for (std::size_t row = 0; const auto& left : menu.colorWindows[ColorType::LeftEyeColor]->sliders)
            menu.colorWindows[ColorType::RightEyeColor]->sliders[row++]->slider->SetValue(left->slider->GetValue());
        // The buttons for choosing a side are hidden below, so the panel must return to the left
        // eye, whose changes the right eye follows from now on.
        SelectSideOddEye(ColorType::LeftEyeColor);
    }
    menu.oddEyeOnOffButton->SetBackgroundColor(_oddEyeOn ? CharacterCreateConstant::MarkedButtonColor
                                                         : CharacterCreateConstant::alphaButtonColor);
    menu.oddEyeOnOffButton->SetTitle(_main.message.GetMessage(
        _oddEyeOn ? CharacterCreateMsgNo::CREATE_MSG_ODD_EYE_ON : CharacterCreateMsgNo::CREATE_MSG_ODD_EYE_OFF));
    menu.leftSideOddEyeButton->GetObject().SetActive(_oddEyeOn);
    menu.rightSideOddEyeButton->GetObject().SetActive(_oddEyeOn);
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_OK);
}

void CharacterCreateControls::SelectSideOddEye(ColorType eye) {
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (eye == _eye)
        return;
    // The panel is fetched once before and once after _eye changes, so that the old eye's panel
    // leaves and the new one's enters.
    _main.panels.OutRightPanel(GetDetailWindow(), true);
    _eye = eye;
    _main.panels.InRightPanel(GetDetailWindow(), true);
    ShowSideOddEye();
}

void CharacterCreateControls::ShowSideOddEye() {
    const auto getColor = [this](ColorType eye) {
        return eye == _eye ? CharacterCreateConstant::MarkedButtonColor : CharacterCreateConstant::alphaButtonColor;
    };
    GetMenu().leftSideOddEyeButton->SetBackgroundColor(getColor(ColorType::LeftEyeColor));
    GetMenu().rightSideOddEyeButton->SetBackgroundColor(getColor(ColorType::RightEyeColor));
}

} // namespace game
