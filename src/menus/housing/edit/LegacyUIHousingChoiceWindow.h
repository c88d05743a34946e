#pragma once

#include "core/const/SoundConstant.h"
#include "core/message/Message.h"
#include "core/sound/SoundManager.h"
#include "menus/housing/edit/HousingEditWindow.h"
#include "menus/housing/edit/LegacyUIHousingChoiceItem.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"

#include <cstdint>
#include <utility>
#include <vector>

namespace game {

// A button at the window's corner that hides the window to reveal the room, and shows it again.
class LegacyUIHousingVisibleButton {
public:
    LegacyUIHousingVisibleButton(UICanvas& canvas, const LegacyUICreator& uiCreator); // the button is initially hidden

    void Destroy() { _button.Destroy(); }
    void SetActive(bool active) { _button.SetActive(active); }
    void SetEnableControl(bool enabled) { _button.SetEnableControl(enabled); }
    void SetPosition(float x, float y) { _button.SetPosition(x, y); }
    void SetWindowShown(bool shown);
    // Also returns true for the back key while the window is hidden.
    bool GetPushedFlag() const { return _button.GetPushedFlag(); }

private:
    LegacyUIRawImageButton _button;
    LegacyUIRawImage _icon;
};

// The window at the right edge with the options for the room. Locked options show a price. One option is always
// selected, and the owner shows it in the room.
template <class CELL>
class LegacyUIHousingChoiceWindow {
public:
    static constexpr float WindowWidth = 552, WindowHeight = 568;

    LegacyUIHousingChoiceWindow(UICanvas& canvas, const LegacyUICreator& uiCreator, const Message& housingMessage,
                                std::int32_t title) // the window is initially hidden
        : _list(canvas, uiCreator), _visibleButton(canvas, uiCreator) {
        _list.StandAtRight();
        _list.SetSize(WindowWidth, WindowHeight);
        _list.GetWindow().SetTitle(housingMessage.GetMessage(title));
        HousingEditWindow::CreateButtons(_list.GetWindow(), housingMessage);
        _list.onChosen = [this](const HousingChoice& row) { Choose(row, false); };
        _list.onButton = [this](const HousingChoice& row, std::int32_t) { Choose(row, true); };
    }
    LegacyUIHousingChoiceWindow(const LegacyUIHousingChoiceWindow&) = delete;
    void Destroy() {
        _list.Destroy();
        _visibleButton.Destroy();
    }

    std::int32_t GetSelected() const { return _selected; }
    // Returns true once after a tap on the selected option's price.
    bool TakePushedPrice() { return std::exchange(_isPricePushed, false); }

    LegacyUIMenuWindow& GetWindow() { return _list.GetWindow(); }
    void SetChoices(std::vector<HousingChoice> rows, std::int32_t selected) {
        _list.SetRows(std::move(rows));
        Select(selected);
    }
    // Call it after SetChoices to restore the scroll position.
    void SetPrevScrollPosition() { _list.SetPrevScrollPosition(); }
    void SetDecideColor(bool canDecide) {
        _list.GetWindow().GetButton(HousingEditWindow::Decide).SetEnableControlColor(canDecide);
    }

    void Open() {
        _isPricePushed = false;
        _list.StartOpenAnimation();
        _visibleButton.SetWindowShown(true);
        _visibleButton.SetActive(true);
    }
    void Close() {
        if (_list.IsOpen())
            _list.StartCloseAnimation();
        _visibleButton.SetActive(false);
    }
    bool IsShown() const { return _list.IsOpen(); } // also false while hidden by the corner button
    void ChangePreview() {                          // toggles the window
        if (_list.IsOpen())
            _list.StartCloseAnimation();
        else
            _list.StartOpenAnimation();
        _visibleButton.SetWindowShown(_list.IsOpen());
    }
    bool GetPushedCancel() const { return HousingEditWindow::GetPushedCancel(_list); }
    bool GetPushedDecide() const { return HousingEditWindow::GetPushedDecide(_list); }
    bool GetPushedPreview() const { return !_list.IsAnimation() && _visibleButton.GetPushedFlag(); }

    void Update() { _list.Update(); }
    void SetEnableControl(bool enabled) {
        _list.SetEnableControl(enabled);
        _visibleButton.SetEnableControl(enabled);
    }
    void SetPosition(float x, float y) {
        _list.SetPosition(x, y);
        _visibleButton.SetPosition(x + 244, y + 264);
    }

private:
    void Select(std::int32_t value) {
        _selected = value;
        _list.Select(_list.FindRow([value](const HousingChoice& row) { return row.value == value; }));
    }
    void Choose(const HousingChoice& row, bool isPrice) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        Select(row.value);
        _isPricePushed = isPrice;
    }

    LegacyUIListWindow<HousingChoice, CELL> _list;
    LegacyUIHousingVisibleButton _visibleButton;
    std::int32_t _selected = 0;
    bool _isPricePushed = false;
};

} // namespace game
