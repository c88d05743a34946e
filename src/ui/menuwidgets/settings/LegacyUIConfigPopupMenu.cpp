/*
 * Provides a popup that sets one option, either with a list of buttons or with a slider, and a
 * separate window for a description. Both kinds of input end in Report, which passes the value and
 * the current setting to the owner's callback. For a list, the owner adds the buttons, then calls
 * CalculateSize, which also places them, and polls with Update. The slider reports through its own
 * callback and needs no polling.
 */
#include "ui/menuwidgets/settings/LegacyUIConfigPopupMenu.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/slider/LegacyUISliderRawImage.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

// The title takes up headHeight, which CalculateSize adds to the height of the buttons.
constexpr float headHeight = 80, firstButton = -85;

LegacyUIRawImage CreatePanel(engine::RectTransform& parent, const LegacyUICreator& uiCreator) {
    LegacyUIRawImage panel(LegacyUIRawImage::ImageType::NinePatch, uiCreator);
    panel.SetParent(parent);
    panel.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    return panel;
}

CustomText& CreatePanelText(engine::RectTransform& parent, const LegacyUICreator& uiCreator) {
    CustomText& text = uiCreator.CreateText();
    text.GetRectTransform().SetParent(&parent, false);
    text.SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    return text;
}

} // namespace

LegacyUIConfigPopupMenu::LegacyUIConfigPopupMenu(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUIObjectBase(parent, "ConfigPopup"),
      _uiCreator(uiCreator),
      _baseImage(CreatePanel(GetTransform(), uiCreator)),
      _titleText(CreatePanelText(GetTransform(), uiCreator)),
      _slider(uiCreator.CreateRawImageSlider().GetComponent<LegacyUISliderRawImage>()) {
    SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Left);
    _baseImage.SetUVPixel(512, 400, 72, 96);
    _baseImage.SetNinePatchBorder(32, 48, 32, 48);
    RectTransformExtension::SetAnchor(_titleText->GetRectTransform(), RectTransformAnchor::Top);
    _titleText->SetAlignment(engine::TextAnchor::MiddleCenter);
    _titleText->SetPosition(0, -28);

    const auto texture = UIResource::getResource(UIPreset::GetCommonTexture());
    _slider->GetTransform().SetParent(&GetTransform(), false);
    _slider->SetOrientation(LegacyUISliderOrientation::Vertical);
    _slider->SetTextColor(UIPreset::GetNormalTextColor());
    _slider->SetThumbImage(texture);
    _slider->SetThumbUVPixel(512, 288, 64, 64);
    _slider->SetTrackImage(texture);
    _slider->SetTrackUVPixel(768, 288, 40, 32);
    _slider->SetTrackNinePatch(24, 0, 24, 0);
    _slider->SetPosition({0, -16});
    _slider->SetSize({312, 32});
    // The callback keeps a pointer to this menu, so the menu must stay at the same address while
    // the slider can still report.
    _slider->valueChanged = [this](LegacyUISliderRawImage& sender) { Report(sender.GetValue()); };
    SetConfigType(ConfigType::Button);
}

// Does nothing until the owner has set both a callback and a setting, so changes made before that
// are dropped.
void LegacyUIConfigPopupMenu::Report(std::int32_t value) {
    if (onConfigValueChange && _configSetting)
        onConfigValueChange(value, *_configSetting);
}

void LegacyUIConfigPopupMenu::SetTitle(std::string_view text) { _titleText->SetText(text); }

void LegacyUIConfigPopupMenu::SetConfigType(ConfigType type) {
    _configType = type;
    // The buttons are removed only on the change to the slider. When one list replaces another,
    // the type stays the same and the owner has to call DeleteAllCommandButton itself.
    if (type == ConfigType::Slider)
        DeleteAllCommandButton();
    _slider->GetObject().SetActive(type == ConfigType::Slider);
}

void LegacyUIConfigPopupMenu::CalculateSize() {
    SetSize(PopupWidth, _configType == ConfigType::Slider
                            ? PopupSliderHeight
                            : headHeight + ButtonHeight * static_cast<float>(_buttonCount));
}

void LegacyUIConfigPopupMenu::SetSize(float width, float height) {
    LegacyUIObjectBase::SetSize(width, height);
    _baseImage.SetSize(width, height);
    // Places only the buttons in use, one ButtonHeight apart. Buttons added later have no proper
    // place until the size is set again.
    for (std::size_t i = 0; i < _buttonCount; ++i)
        _uiButtonList[i]->SetPosition(0, firstButton - ButtonHeight * static_cast<float>(i));
}

// Adding and selecting buttons

void LegacyUIConfigPopupMenu::DeleteAllCommandButton() {
    // The buttons are hidden and kept for reuse, since _buttonCount alone tells how many of them
    // belong to the current list.
    for (const auto& button : _uiButtonList)
        button->SetActive(false);
    _buttonCount = 0;
}

void LegacyUIConfigPopupMenu::AddCommandButton(std::string_view caption) {
    // Creates a button only if no hidden one is left. After a list of four, a list of three reuses
    // the first three and the fourth stays hidden.
    if (_buttonCount == _uiButtonList.size()) {
        auto& button = _uiButtonList.emplace_back(_uiCreator.CreateChoiceButton(
            GetTransform(), UIResource::getResource(UIPreset::GetCommonTexture()), caption));
        button->SetAnchor(RectTransformAnchor::Top);
        button->SetSizeAndColliderSize(ButtonWidth, ButtonHeight);
        button->SetTextColor(UIPreset::GetNormalTextColor());
    }
    _uiButtonList[_buttonCount]->SetText(caption);
    _uiButtonList[_buttonCount++]->SetActive(true);
}

// Changes the highlight without reporting it, which suits showing the stored value when the menu
// opens. An index that matches no button, such as -1, removes the highlight from all. Call it
// after the buttons were added, since it can't mark those that don't exist yet.
void LegacyUIConfigPopupMenu::SetSelectedIndex(std::int32_t index) {
    _selectedIndex = index;
    for (std::size_t i = 0; i < _uiButtonList.size(); ++i)
        _uiButtonList[i]->baseImage.SetUVPixel(static_cast<std::int32_t>(i) == index ? 624 : 512, 352, 56, 48);
}

// Highlights the button before the report, so the callback already finds the new selection in
// place.
void LegacyUIConfigPopupMenu::SelectIndex(std::int32_t index) {
    SetSelectedIndex(index);
    Report(index);
}

void LegacyUIConfigPopupMenu::Update() {
    for (std::size_t i = 0; i < _buttonCount; ++i)
        if (_uiButtonList[i]->GetPushedFlag()) {
            // Pressing the button that is already selected reports nothing. At most one press is
            // handled per call, and the lowest index wins.
            if (static_cast<std::int32_t>(i) != _selectedIndex)
                SelectIndex(static_cast<std::int32_t>(i));
            return;
        }
}

// Setting the slider

void LegacyUIConfigPopupMenu::SetSliderLevel(std::int32_t min, std::int32_t max) { _slider->SetRange(min, max); }
void LegacyUIConfigPopupMenu::SetSliderValue(std::int32_t value) { _slider->SetValue(value); }
void LegacyUIConfigPopupMenu::SetSliderText(std::string_view min, std::string_view max) { _slider->SetText(min, max); }

// Covers the slider and just the buttons in use, so call it again after adding others.
void LegacyUIConfigPopupMenu::SetEnabled(bool enabled) {
    for (std::size_t i = 0; i < _buttonCount; ++i)
        _uiButtonList[i]->SetEnableControlAndColor(enabled);
    _slider->SetEnabled(enabled);
}

// The window with the description

LegacyUIConfigMessageWindow::LegacyUIConfigMessageWindow(engine::RectTransform& parent,
                                                         const LegacyUICreator& uiCreator)
    : LegacyUIObjectBase(parent, "MessageWindow"),
      _baseImage(CreatePanel(GetTransform(), uiCreator)),
      _messageText(CreatePanelText(GetTransform(), uiCreator)) {
    SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    SetSize(Width, Height);
    _baseImage.SetUVPixel(968, 328, 56, 72);
    _baseImage.SetNinePatchBorder(24, 40, 24, 24);
    _baseImage.SetSize(Width, Height);
    _messageText->SetAlignment(engine::TextAnchor::UpperLeft);
    // The settings are changed in a local variable and take effect only when they are set again.
    // Wrapping then breaks the lines at the width of 290 given below.
    engine::TextSettings settings = _messageText->GetSettings();
    settings.horizontal = engine::HorizontalWrap::Wrap;
    _messageText->SetSettings(settings);
    _messageText->GetRectTransform().SetSizeDelta({290, Height});
    _messageText->SetPosition(0, -46);
}

void LegacyUIConfigMessageWindow::SetText(std::string_view text) { _messageText->SetText(text); }

} // namespace game
