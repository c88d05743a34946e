/*
 * Lets the player edit one setting at a time, with either a list of options or a slider in the
 * same window. Open stores a pointer to the setting and picks the control; pointer, cursor and
 * slider input then all end in Choose, which writes the value and notifies the callback. The list
 * reuses a few buttons, so each button remembers in allIndex which option it currently displays.
 * Opening the data and starting the animation are separate calls, and Update has to run for slider
 * changes to be noticed.
 */
#include "menus/config/LegacyUIConfigWindow.h"

#include "menus/config/UIConfigData.h"
#include "ui/panel/UICanvas.h"

#include <memory>

namespace game {

// The other widgets are created under the transform of _animObject, so it must stay the first of
// these members in the class: members are initialised in declaration order.
LegacyUIConfigWindow::LegacyUIConfigWindow(UICanvas& canvas, const LegacyUICreator& uiCreator)
    : _animObject(canvas.getTransform(), "ConfigWindow"),
      _window(_animObject.GetTransform(), uiCreator),
      _scrollArea(_animObject.GetTransform(), "ScrollArea"),
      _slider(_animObject.GetTransform(), uiCreator) {
    constexpr std::int32_t itemWidth = 512, itemHeight = 68, buttonMax = 9;
    constexpr float areaSize = 512;
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, itemWidth, itemHeight, areaSize,
                                       areaSize, *this, uiCreator);
    // Nine buttons are enough for any number of options: 512 / 68 is about 7.5 rows, so a partly
    // scrolled area touches at most 9 rows at once.
    _scrollArea.CreateMenuItems(buttonMax, [&] {
        auto button = std::make_unique<LegacyUIMenuButton>(_scrollArea.GetContentRectTransform(), uiCreator);
        button->SetSize(itemWidth, itemHeight);
        button->SetImageSize(itemWidth, itemHeight + 4);
        return button;
    });
    _scrollArea.AttachInputNavigation(_scrollAreaInputNavigation);
    // Both callbacks capture this, so the window must not change its address while they are set.
    // The deleted copy constructor also prevents moving it.
    _scrollAreaInputNavigation.selectCallback = [this](std::int32_t index) { ShowCursor(index, true); };
    _scrollAreaInputNavigation.deselectCallback = [this](std::int32_t index) { ShowCursor(index, false); };
    _animObject.SetAnchor(RectTransformAnchor::Left | RectTransformAnchor::Bottom);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _animObject.SetLoopObject(&_scrollArea);
    _animObject.SetSize(Width, Height);
    _animObject.SetActive(false);
    _window.SetSize(Width, Height);
    _slider.SetAnchor(RectTransformAnchor::Center);
    _slider.SetPosition2(0, 120);
    _slider.SetActive(false);
}

void LegacyUIConfigWindow::CreateCloseButton(std::string_view text) {
    _window.CreateButtons(1);
    _window.SetButton(0, LegacyUIMenuWindow::ButtonType::Cancel, text);
    _window.SetButtonSize(0, 152);
    _window.SetButtonPosition(0, -170);
}

// Ignores the button while the window slides in or out. Button 0 is the one set up by
// CreateCloseButton.
bool LegacyUIConfigWindow::GetPushedFlagCloseButton() const {
    return !IsAnimation() && _window.GetButton(0).GetPushedFlag();
}

void LegacyUIConfigWindow::Destroy() {
    _scrollArea.Destroy();
    _animObject.Destroy();
}

void LegacyUIConfigWindow::Open(UIConfigData& data) {
    // Set before the list gets its data, because UpdateItem compares each option with the current
    // value through this pointer.
    _currentConfigData = &data;
    _window.SetTitle(data.title);
    const bool isSlider = data.configType == UIConfigData::ConfigType::Slider;
    _slider.SetActive(isSlider);
    _scrollArea.SetActive(!isSlider);
    if (isSlider) {
        _slider.SetRange(data.valueMin, data.valueMax);
        _slider.SetValue(data.currentValue);
        return;
    }
    _scrollArea.SetData(data.valueTextArray);
    _scrollArea.InitList();
}

// The slider is inactive until Open activates it, so _currentConfigData isn't read here before a
// setting has been opened.
void LegacyUIConfigWindow::Update() {
    if (!_slider.IsActive())
        return _scrollArea.Update();
    _slider.Update();
    // The slider is polled. If it moves from 5 to 7, Choose(7) runs once; in the next frame both
    // values are 7 and the callback isn't repeated.
    if (_slider.GetValue() != _currentConfigData->currentValue)
        Choose(_slider.GetValue());
}

void LegacyUIConfigWindow::Choose(std::int32_t value) {
    // Written before the callback runs, so that the receiver already sees the new value.
    _currentConfigData->currentValue = value;
    if (pointerUpSelectedCallBack)
        pointerUpSelectedCallBack(*_currentConfigData);
}

void LegacyUIConfigWindow::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
void LegacyUIConfigWindow::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}
void LegacyUIConfigWindow::SetEnableControl(bool enabled) {
    _scrollArea.SetScrollAreaEnabled(enabled);
    _scrollArea.SetEnableControl(enabled);
    _slider.SetEnableControl(enabled);
    _window.SetEnableControl(enabled);
}

// Assigns an option to a reused button. Everything that depends on the option must be set again
// here, including the mark and the cursor, or the button would keep the state of the option it
// showed before.
void LegacyUIConfigWindow::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    LegacyUIMenuButton& button = _scrollArea.GetItem(viewIndex);
    button.allIndex = dataIndex;
    button.SetText(_scrollArea.GetData(dataIndex));
    button.SetButtonType(dataIndex == _currentConfigData->currentValue ? LegacyUIMenuButtonType::Selected
                                                                       : LegacyUIMenuButtonType::Normal);
    button.SetSelectCursor(dataIndex == _scrollAreaInputNavigation.GetListViewSelectCursorIndex());
}

// The index is that of an option, not of a button, so the button is searched by allIndex. If the
// option is scrolled out of view nothing happens; UpdateItem sets the cursor when it appears.
void LegacyUIConfigWindow::ShowCursor(std::int32_t index, bool show) {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (_scrollArea.GetItem(i).IsActive() && _scrollArea.GetItem(i).allIndex == index)
            _scrollArea.GetItem(i).SetSelectCursor(show);
}

// The option is looked up from the event, and a release that hits no item is ignored.
void LegacyUIConfigWindow::OnPointerUp(const engine::PointerEvent& event, std::int32_t) {
    if (const LegacyUIMenuButton* const chosen = _scrollArea.FindItem(event))
        ChooseText(chosen->allIndex);
}

// Shared by pointer and cursor input. A negative index means that there is no option to choose,
// and choosing the current option again doesn't trigger the callback.
void LegacyUIConfigWindow::ChooseText(std::int32_t index) {
    if (index < 0 || index == _currentConfigData->currentValue)
        return;
    Choose(index);
    // All active buttons are refreshed, since the previously chosen one has to lose its mark as
    // well.
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (_scrollArea.GetItem(i).IsActive())
            UpdateItem(i, _scrollArea.GetItem(i).allIndex);
}

} // namespace game
