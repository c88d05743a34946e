/*
 * Connects the widgets that CharacterCreateMenuUI has loaded to their strings and to handlers in
 * CharacterCreateControls or the scene itself. StateOpen enters Init once, after the messages and
 * widgets are loaded, and Init hands the groups to InitChoices, InitColors, InitShapes and
 * InitName before the layout is applied. User input then flows from a widget through its handler
 * to controls, or to the scene's own methods for the name and the final confirmation. Many texts
 * and values are found by adding a button or row number to a first message or enumerator, so the
 * order of widgets, messages and enumerators has to agree. The stored handlers capture this, so
 * the scene object has to outlive the widgets.
 */
#include "charcreate/CharacterCreateMain.h"
#include "charcreate/CharacterCreateUtil.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateBodyShape.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateHelp.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateName.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSideButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSlider.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSliders.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSquareSlider.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateTitle.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CharacterCreateMsgNo.h"
#include "core/sound/MusicPlayer.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextGenerator.h"
#include "ui/textinput/keyboard/LegacyUIInputView.h"
#include "ui/textinput/keyboard/LegacyUITextField.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/image/LegacyUIPageControl.h"
#include "ui/widgets/list/LegacyUIScrollButtons.h"
#include "ui/widgets/slider/LegacyUISlider.h"
#include "ui/widgets/slider/LegacyUISquareSlider.h"
#include "ui/widgets/text/CustomText.h"

#include <string>

namespace game {

using CharacterCreateNo = CharacterCreateMsgNo;
using Util = CharacterCreateUtil;
using Anchor = RectTransformAnchor;
using Color = CharacterCreateColorType;
using Hair = CharacterCreateHairMode;
using ShapeType = CharacterCreateShape;

namespace {

constexpr Anchor BottomRight = Anchor::Right | Anchor::Bottom;

} // namespace

// Sets only strings and handlers; CharacterCreateMenuUI::Resize does the layout.
void CharacterCreateMain::Init() {
    const auto setTitle = [this](LegacyUIButton& button, std::int32_t id) { button.SetTitle(message.GetMessage(id)); };
    // Turns a handler without parameters into the callback that a button expects, and drops the
    // index. The member pointer is captured by value, because the callback is still used after
    // Init has returned.
    const auto call = [this](void (CharacterCreateControls::*handler)()) {
        return [this, handler](std::int32_t) { (controls.*handler)(); };
    };

    menuUI.pageControl->SetAnchor(Anchor::Bottom);
    menuUI.pageControl->LButton().SetAnchor(Anchor::Left | Anchor::Bottom);
    menuUI.pageControl->RButton().SetAnchor(BottomRight);
    menuUI.pageControl->RButton().GetTransform().SetLocalScale({-1, 1, 1}); // mirrors the arrow
    // Both arrows share OnClickCursor, which has only the index, 0 or 1, to tell them apart.
    for (std::int32_t i = 0; i < 2; ++i)
        Util::InitButton(*menuUI.pageControl->buttons[static_cast<std::size_t>(i)], i,
                         [this](std::int32_t index) { controls.OnClickCursor(index); });
    menuUI.title->SetAnchor(Anchor::Bottom);
    RectTransformExtension::SetAnchor(menuUI.helpBg->GetRectTransform(), Anchor::Bottom);
    for (const auto& help : menuUI.helps) {
        help->SetAnchor(Anchor::Left | Anchor::Bottom);
        help->SetSize({720, 42});
    }
    menuUI.pageDot->SetAnchor(Anchor::Bottom);
    // Gives the dots their first count; SetPageDotMax has to be called again when the player
    // switches to another set of pages.
    SetPageDotMax();
    menuUI.bodyShapeDisplay->SetMessage(message);
    // The restore button depends on what is being edited, so its state is worked out again each
    // time the panels show a view.
    panels.viewShown = [this] { controls.UpdateEnabledRestoreButton(); };

    Util::InitButton(*menuUI.exchangeButton, 0, call(&CharacterCreateControls::OnClickExchange));
    Util::InitButton(*menuUI.restoreButton, 0, call(&CharacterCreateControls::OnClickRestore));
    Util::InitButton(*menuUI.oddEyeOnOffButton, 0, call(&CharacterCreateControls::OnClickOddEyeEnable));
    // The two eye buttons lead to the same method and differ only in the colour type that is
    // captured here.
    Util::InitButton(*menuUI.leftSideOddEyeButton, 0,
                     [this](std::int32_t) { controls.SelectSideOddEye(Color::LeftEyeColor); });
    Util::InitButton(*menuUI.rightSideOddEyeButton, 0,
                     [this](std::int32_t) { controls.SelectSideOddEye(Color::RightEyeColor); });
    setTitle(*menuUI.exchangeButton, CharacterCreateNo::CREATE_MSG_EXCHANGE);
    setTitle(*menuUI.restoreButton, CharacterCreateNo::CREATE_MSG_RESTORE);
    // The button begins with the text for the off state.
    setTitle(*menuUI.oddEyeOnOffButton, CharacterCreateNo::CREATE_MSG_ODD_EYE_OFF);
    setTitle(*menuUI.leftSideOddEyeButton, CharacterCreateNo::CREATE_MSG_LEFT_SIDE_ODD_EYE);
    setTitle(*menuUI.rightSideOddEyeButton, CharacterCreateNo::CREATE_MSG_RIGHT_SIDE_ODD_EYE);
    // The handler captures the hair mode by value, since the loop variable is gone when the player
    // clicks. The titles are consecutive messages in the order of CharacterCreateHairMode: the
    // mode with the value 1 takes the message after CREATE_MSG_HAIR_MODE_FOR_HAIR.
    for (const Hair hair : CharacterCreateHairs) {
        LegacyUIButton& button = *menuUI.hairButtons[hair];
        Util::InitButton(button, 0, [this, hair](std::int32_t) { controls.OnClickHairMode(hair); });
        setTitle(button, CharacterCreateNo::CREATE_MSG_HAIR_MODE_FOR_HAIR + static_cast<std::int32_t>(hair));
    }

    InitChoices();
    InitColors();
    InitShapes();
    InitName();
    // StartLoading has already called Resize, but before menuUI.Load had run. The layout has to be
    // applied again now that the widgets exist and have their anchors.
    Resize();
    // The music starts before the screen is faded in, which is left to Open.
    MusicPlayer::Play(SoundConstant::BGM_CHARACTER_CREATE);
}

void CharacterCreateMain::InitChoices() {
    // The IDs are given in button order, and the window needs at least as many buttons as there
    // are IDs. An initializer_list has no index operator, hence begin()[i].
    const auto setTitles = [this](const LegacyUICharacterCreateButtons& window,
                                  std::initializer_list<std::int32_t> ids) {
        for (std::size_t i = 0; i < ids.size(); ++i)
            window.buttons[i]->SetTitle(message.GetMessage(ids.begin()[i]));
    };
    // Labels count from 1 while the handlers receive indices from 0, so the button labelled "3"
    // reports 2.
    const auto setNumbers = [](const LegacyUICharacterCreateButtons& window, std::size_t count) {
        for (std::size_t i = 0; i < count; ++i)
            window.buttons[i]->SetTitle(std::to_string(i + 1));
    };
    Util::InitSideButtons(*menuUI.genderWindow, [this](std::int32_t index) { controls.SelectGender(index); });
    Util::InitSideButtons(*menuUI.modeSelectWindow, [this](std::int32_t index) { controls.SelectModeSelect(index); });
    Util::InitGrid(*menuUI.presetWindow, Anchor::Right, {520, 104}, {24, 24}, 4, 50,
                   [this](std::int32_t index) { controls.SelectPreset(index); });
    // PresetMax is also the length of the arrays in avatarDatas, so the numbers cover the same
    // range as the looks and the models that Load makes from them.
    setNumbers(*menuUI.presetWindow, CharacterCreateConstant::PresetMax);
    Util::InitGrid(*menuUI.voiceSelectWindow, Anchor::Right, {392, 328}, {24, 24}, 3, 50,
                   [this](std::int32_t index) { controls.SelectVoice(index); });
    setNumbers(*menuUI.voiceSelectWindow, menuUI.voiceSelectWindow->buttons.size());

    // Makes the handler for a shape that is chosen from a few steps instead of a slider. The shape
    // is fixed here, and the button's index becomes the step.
    const auto selectShape = [this](ShapeType shape) {
        return [this, shape](std::int32_t index) { controls.SelectSimpleShape(shape, index); };
    };
    Util::InitGrid(*menuUI.simpleAgeWindow, Anchor::Right, {392, 328}, {24, 24}, 3, 50, selectShape(ShapeType::Age));
    // The titles run from the lowest step to the highest, so index 0 is low, 1 is middle and 2 is
    // high. The next two windows follow the same order.
    setTitles(*menuUI.simpleAgeWindow, {CharacterCreateNo::CREATE_MSG_LOW, CharacterCreateNo::CREATE_MSG_MIDDLE,
                                        CharacterCreateNo::CREATE_MSG_HIGH});
    Util::InitGrid(*menuUI.simpleBreastSizeWindow, Anchor::Right, {392, 104}, {24, 24}, 3, 50,
                   selectShape(ShapeType::BreastSize));
    setTitles(*menuUI.simpleBreastSizeWindow,
              {CharacterCreateNo::CREATE_MSG_SMALL, CharacterCreateNo::CREATE_MSG_MIDDLE,
               CharacterCreateNo::CREATE_MSG_LARGE});
    menuUI.simpleMuscleMassWindow->SetPadding(84, 0, 20, 0);
    Util::InitGrid(*menuUI.simpleMuscleMassWindow, Anchor::Right, {596, 128}, {42, 42}, 3, 50,
                   selectShape(ShapeType::MuscleMass));
    setTitles(*menuUI.simpleMuscleMassWindow, {CharacterCreateNo::CREATE_MSG_FEW, CharacterCreateNo::CREATE_MSG_MIDDLE,
                                               CharacterCreateNo::CREATE_MSG_MANY});

    // The messages for the details are in the order of CharacterCreateDetailMode.
    for (std::int32_t page = 0; page < static_cast<std::int32_t>(menuUI.detailWindows.size()); ++page) {
        LegacyUICharacterCreateButtons& window = *menuUI.detailWindows[static_cast<std::size_t>(page)];
        // The count comes from the window itself, but page * count is a valid offset only if all
        // detail windows have the same number of buttons. With different sizes, the modes of two
        // windows would overlap or leave a gap.
        const auto count = static_cast<std::int32_t>(window.buttons.size());
        // Numbers the buttons of all windows in one sequence and converts the result to the detail
        // mode. With five buttons in each window, button 2 of the second window would be 1 * 5 + 2
        // = 7. The offset is computed once, when the handler is made.
        Util::InitGrid(window, Anchor::Left, {208, 400}, {0, 16}, 1, 22, [this, first = page * count](std::int32_t i) {
            controls.SelectDetail(static_cast<CharacterCreateDetailMode>(first + i));
        });
        // Uses the same sequence as the handler, so a title and the mode it selects stay together.
        for (std::int32_t i = 0; i < count; ++i)
            window.buttons[static_cast<std::size_t>(i)]->SetTitle(
                message.GetMessage(CharacterCreateNo::CREATE_MSG_HAIR_COLOR + page * count + i));
    }

    // The windows share one handler, so SelectFace learns the index within a window but not which
    // window was clicked.
    for (const auto& window : menuUI.faceWindows)
        Util::InitButtons(*window, [this](std::int32_t index) { controls.SelectFace(index); });
    // Here the handler also passes the hair mode, because each mode has its own window. The outer
    // group is not passed on.
    for (const auto& windows : menuUI.hairWindows)
        for (const Hair hair : CharacterCreateHairs)
            Util::InitButtons(*windows[hair], [this, hair](std::int32_t index) { controls.SelectHair(hair, index); });
}

void CharacterCreateMain::InitColors() {
    // The index of a window is used as its colour type, so colorWindows has to be in the order of
    // CharacterCreateColorType. Each colour has two views, one with sliders for free mixing and
    // one with buttons for a quick choice, and both report the same colour type.
    for (std::size_t i = 0; i < menuUI.colorWindows.size(); ++i) {
        const auto color = static_cast<Color>(i);
        LegacyUICharacterCreateSliders& window = *menuUI.colorWindows[color];
        // The range is requested for each axis separately, because the limits may differ between
        // the axes and between colours. The change handler receives the slider itself and has to
        // find out from it which axis has moved.
        Util::InitSliders(
            window, [color](std::int32_t axis) { return GetRange(color, axis); },
            [this, color](LegacyUISlider& slider) { controls.OnValueChangedColor(color, slider); });
        // Only the row's label is set; the texts at the two ends stay empty. Row 0 takes
        // CREATE_MSG_COLOR_HUE, and the following rows take the messages after it.
        for (std::size_t row = 0; row < window.sliders.size(); ++row)
            window.sliders[row]->SetText(
                "", "", message.GetMessage(CharacterCreateNo::CREATE_MSG_COLOR_HUE + static_cast<std::int32_t>(row)));
        Util::InitButtons(*menuUI.simpleColorWindows[color],
                          [this, color](std::int32_t index) { controls.SelectSimpleColor(color, index); });
    }
}

void CharacterCreateMain::InitShapes() {
    // The explicit return type keeps the reference. With a deduced type, each call would copy the
    // string.
    const auto getText = [this](std::int32_t id) -> const std::string& { return message.GetMessage(id); };
    // The returned handler holds the shape by value, so it stays valid after InitShapes has
    // returned.
    const auto change = [this](ShapeType shape) {
        return [this, shape](LegacyUISlider& slider) { controls.OnValueChanged(shape, slider); };
    };
    // Capturing by reference is enough here, because the helper runs only inside InitShapes. What
    // the slider keeps is the handler from change, which holds its own copies.
    const auto initSingle = [&](LegacyUICharacterCreateSlider& window, ShapeType shape, std::int32_t left,
                                std::int32_t right) {
        window.SetAnchor(BottomRight);
        Util::InitSlider(*window.slider, GetRange(shape), change(shape));
        window.SetText(getText(left), getText(right), "");
    };
    initSingle(*menuUI.ageWindow, ShapeType::Age, CharacterCreateNo::CREATE_MSG_LOW,
               CharacterCreateNo::CREATE_MSG_HIGH);
    initSingle(*menuUI.breastSizeWindow, ShapeType::BreastSize, CharacterCreateNo::CREATE_MSG_SMALL,
               CharacterCreateNo::CREATE_MSG_LARGE);
    initSingle(*menuUI.muscleMassWindow, ShapeType::MuscleMass, CharacterCreateNo::CREATE_MSG_FEW,
               CharacterCreateNo::CREATE_MSG_MANY);

    // Sets up a window in which each row edits one shape. Ranges, handlers and labels are counted
    // from the first shape and the first label, so the enumerators and messages that follow them
    // must be in row order. The handler takes the row from the slider's view tag: tag 2 in the
    // window that begins with NoseShape1 changes the shape two after it. The tag therefore has to
    // equal the row.
    const auto initRows = [&](LegacyUICharacterCreateSliders& window, ShapeType first, std::int32_t firstLabel) {
        Util::InitSliders(
            window, [first](std::int32_t row) { return GetRange(first + row); },
            [this, first](LegacyUISlider& slider) { controls.OnValueChanged(first + slider.GetViewTag(), slider); });
        for (std::size_t row = 0; row < window.sliders.size(); ++row)
            window.sliders[row]->SetText(getText(CharacterCreateNo::CREATE_MSG_SMALL),
                                         getText(CharacterCreateNo::CREATE_MSG_LARGE),
                                         getText(firstLabel + static_cast<std::int32_t>(row)));
    };
    initRows(*menuUI.noseAdjustWindow, ShapeType::NoseSize, CharacterCreateNo::CREATE_MSG_SIZE);
    initRows(*menuUI.mouthAdjustWindow, ShapeType::MouthWidthSize, CharacterCreateNo::CREATE_MSG_WIDTH_SIZE);
    initRows(*menuUI.eyeSizeWindow, ShapeType::EyeHeightSize, CharacterCreateNo::CREATE_MSG_HEIGHT_SIZE);
    initRows(*menuUI.noseShapeWindow, ShapeType::NoseShape1, CharacterCreateNo::CREATE_MSG_NOSE_SHAPE1);
    initRows(*menuUI.eyebrowShapeWindow, ShapeType::EyebrowShape1, CharacterCreateNo::CREATE_MSG_NOSE_EYEBROW_SHAPE1);
    // The hair modes have separate shapes but share the same labels, so only the first shape
    // depends on the mode.
    for (const Hair hair : CharacterCreateHairs)
        initRows(*menuUI.hairAdjustWindows[hair], GetHairAdjustShape(hair, 0),
                 CharacterCreateNo::CREATE_MSG__HAIR_ADJUST_SHAPE1);
    // The second row of these windows moves the feature up or down instead of resizing it. This
    // has to follow initRows, which would otherwise overwrite the texts with small and large.
    for (const auto& window : {menuUI.noseAdjustWindow, menuUI.mouthAdjustWindow})
        window->sliders[1]->SetText(getText(CharacterCreateNo::CREATE_MSG_DOWN),
                                    getText(CharacterCreateNo::CREATE_MSG_UP),
                                    getText(CharacterCreateNo::CREATE_MSG_POSITION));

    // Sets up a field that edits two values at once, so the handler is given the whole slider and
    // reads both from it. Both axes have the same limits and move in steps of 1.
    const auto initSquare = [&](LegacyUICharacterCreateSquareSlider& window, std::int32_t left, std::int32_t down,
                                void (CharacterCreateControls::*handler)(LegacyUISquareSlider&)) {
        window.SetAnchor(BottomRight);
        window.SetSize({496, 368});
        window.slider->SetStep({1, 1});
        window.slider->SetRange({GameConstant::HumanCustomParamMin, GameConstant::HumanCustomParamMin},
                                {GameConstant::HumanCustomParamMax, GameConstant::HumanCustomParamMax});
        // The start value is set before the handler is assigned, so that it can't reach controls
        // as if the player had changed something.
        window.slider->SetValue({0, 0});
        window.slider->valueChanged = [this, handler](LegacyUISquareSlider& slider) { (controls.*handler)(slider); };
        window.SetText(getText(left), getText(down));
    };
    initSquare(*menuUI.shapeWindow, CharacterCreateNo::CREATE_MSG_HEIGHT, CharacterCreateNo::CREATE_MSG_WEIGHT,
               &CharacterCreateControls::OnValueChangedShape);
    initSquare(*menuUI.eyePositionWindow, CharacterCreateNo::CREATE_MSG_EYE_HEIGHT,
               CharacterCreateNo::CREATE_MSG_EYE_DISTANCE, &CharacterCreateControls::OnValueChangedEyePosition);
}

void CharacterCreateMain::InitName() {
    LegacyUICharacterCreateName& window = *menuUI.nameWindow;
    window.SetAnchor(BottomRight);
    window.SetSize({680, 288});
    RectTransformExtension::SetAnchor(window.namePlate->GetRectTransform(), Anchor::Top);
    window.namePlate->GetRectTransform().SetAnchoredPosition({0, 64});

    LegacyUIButton& button = *window.button;
    // Takes a reference, so the sibling index below is read after the button has been given its
    // new parent and includes any shift this causes.
    const engine::Transform& other = menuUI.finalConfirmWindow->GetTransform();
    button.GetTransform().SetParent(other.GetParent(), false);
    // If the alert has the index 3, the button takes 3 and the alert moves to 4.
    button.GetTransform().SetSiblingIndex(other.GetSiblingIndex()); // draw the button below the alert
    button.SetAnchor(BottomRight);
    button.SetEnabled(false);
    button.SetFocusEnabled(false); // keep the on-screen keyboard focused, in case the player declines the prompt
    // The button starts both hidden and disabled, so it has to be activated as well as enabled
    // before it can be used.
    button.GetObject().SetActive(false);
    // Clicking the button goes through EnterAndSelectNameOK, while the return key calls
    // SelectNameOK directly through shouldReturn below.
    Util::InitButton(button, 0, [this](std::int32_t) { EnterAndSelectNameOK(); });
    menuUI.finalConfirmWindow->SetAnchor(BottomRight);
    Util::InitButton(*menuUI.finalConfirmWindow, 0, [this](std::int32_t) { SelectFinalConfirmOK(); });

    LegacyUIInputView& inputView = *window.inputView;
    inputView.SetReturnKeyType(LegacyUIReturnKeyType::Done);
    inputView.SetMaxLength(12);
    inputView.SetEditMaxLength(20);
    inputView.SetDisplayLength(14);
    inputView.SetPredictiveTextEnabled(false);

    LegacyUITextField& field = *window.textField;
    field.SetPosition({0, 0});
    field.SetFontSize(50);
    field.SetPlaceholderFontSize(26);
    field.SetAlignment(engine::TextAnchor::MiddleCenter);
    field.SetTextColor(engine::Color32(95, 84, 77, 255));
    CustomText& text = field.GetTextComponent();
    text.SetOutlineColor({255, 255, 255, 255});
    text.SetShadowOffset({3, 3}); // also sets the outline's width
    text.SetOutlineEnabled(true);
    field.SetInputView(&inputView);
    // The collider has to exist before it can be sized. It gets the size of the name plate, so
    // that a tap anywhere on the plate reaches the text field.
    field.AddBoxCollider();
    field.SetBoxColliderSize(window.namePlate->GetRectTransform().GetSizeDelta());
    field.editingDidBegin = [this](LegacyUITextField&) { OnEditingDidBeginTextField(); };
    // Passes on the text held by the input view that was attached above, not the text that the
    // field displays.
    field.editingChanged = [this](LegacyUITextField& sender) {
        OnEditingChangedText(sender.GetInputView()->GetInputText());
    };
    field.shouldReturn = [this] { SelectNameOK(); };
    // The hint asks for a tap, which makes sense only where that brings up an on-screen keyboard.
    // Otherwise no placeholder is set here.
    if (IsSoftwareKeyboardUsed())
        field.SetPlaceholderText(message.GetMessage(CharacterCreateNo::CREATE_MSG_INPUT_NAME_TAP_PLACEHOLDER));
}

} // namespace game
