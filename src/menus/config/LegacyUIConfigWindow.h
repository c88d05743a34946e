#pragma once

#include "ui/menuwidgets/LegacyUIEquipItemAdjustSlider.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIMenuButton.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewInputNavigation.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

namespace game {

class UICanvas;
struct UIConfigData;

// A window to select one of a setting's options, or to change its number. Changes are written to the setting
// immediately.
class LegacyUIConfigWindow final : private LegacyUITableViewListener {
public:
    static constexpr float Width = 552, Height = 636;

    LegacyUIConfigWindow(UICanvas& canvas, const LegacyUICreator& uiCreator);
    LegacyUIConfigWindow(const LegacyUIConfigWindow&) = delete;
    void Destroy();
    void CreateCloseButton(std::string_view text); // without this button, the owner must close the window

    std::function<void(const UIConfigData&)> pointerUpSelectedCallBack;

    void Open(UIConfigData& data); // doesn't call StartOpenAnimation; data must outlive the open window
    void Update();                 // call once per frame
    void StartOpenAnimation();
    void StartCloseAnimation();
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    bool IsOpen() const { return _animObject.IsOpen(); }
    bool GetPushedFlagCloseButton() const; // also true for the close key
    void SetEnableControl(bool enabled);
    engine::Vector2 GetSize() const { return _animObject.GetSize(); }
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); } // from the screen's bottom left corner

    // The keyboard and gamepad cursor. Initially, no option is selected.
    void SetListViewSelectCursorByIndex(std::int32_t index) {
        _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(index);
    }
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
        _scrollAreaInputNavigation.InputNavigationMove(event);
    }
    void InputNavigationSubmit() { ChooseText(_scrollAreaInputNavigation.GetListViewSelectCursorIndex()); }

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void Choose(std::int32_t value);
    void ChooseText(std::int32_t index);
    void ShowCursor(std::int32_t index, bool show);

    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIListBase<std::string, LegacyUIMenuButton> _scrollArea;
    LegacyUITableViewInputNavigation _scrollAreaInputNavigation;
    LegacyUIEquipItemAdjustSlider _slider;
    UIConfigData* _currentConfigData = nullptr;
};

} // namespace game
