#pragma once

#include "ui/menuwidgets/UISystemMenuItem.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"
#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <functional>
#include <string>

namespace game {

// A window with a list of buttons that slides in from the left: the main menu of many features. The owner defines the
// types of the buttons, is notified when one is chosen, and updates the menu once a frame.
//
//     UISimpleButtonListMenu menu(parent, uiCreator);
//     menu.pointerUpCallBack = [this](const UISystemMenuItemData& item) { Choose(item.itemType); };
//     menu.SetWindowName("System");
//     menu.AddData(Settings, "Settings");
//     menu.AddData(BackToTitle, "Back to the title");
//     menu.CreateList();
//     menu.StartOpenAnimation();
class UISimpleButtonListMenu final : private LegacyUITableViewListener {
public:
    static constexpr float Width = 552, Height = 636;

    UISimpleButtonListMenu(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
    UISimpleButtonListMenu(const UISimpleButtonListMenu&) = delete;

    std::function<void(const UISystemMenuItemData&)> pointerUpCallBack;

    void Update() { _scrollArea.Update(); }
    void Destroy();
    void SetSize(float w, float h);
    engine::Vector2 GetSize() const { return _animObject.GetSize(); }
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); } // from the parent's lower left corner
    void SetWindowName(std::string_view text) { _window.SetTitle(text); }
    void SetActive(bool active) { _animObject.SetActive(active); }
    bool IsActive() const { return _animObject.IsActive(); }
    void StartOpenAnimation();
    void StartOpenAnimation(std::int32_t type); // also moves the cursor to the first button of this type
    void StartCloseAnimation();
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    bool IsOpen() const { return _animObject.IsOpen(); }
    void SetEnableControl(bool enabled);
    void TotalizedEnableStatedChanged(bool enabled) { SetEnableControl(enabled); }

    // Functions that change the buttons. Call CreateList afterwards to show them.
    void ClearData() { _scrollArea.ClearData(); }
    void AddData(std::int32_t type, std::string title);
    void CreateList() { _scrollArea.InitList(); }
    void SetPrevScrollPosition() { _scrollArea.SetPrevScrollPosition(); }
    // Functions that find a button by its type. If several buttons have this type, they use the first one.
    void SetEnableControlByType(std::int32_t type, bool enabled);
    void SetIgnoreItemEnable(bool ignore) { _ignoreItemEnable = ignore; } // if set, disabled buttons can be chosen
    engine::RectTransform* GetButtonTransform(std::int32_t type);         // null if the button is out of view
    UISystemMenuItem* GetItemByAllIndex(std::int32_t allIndex) const;

    // Functions for the keyboard and gamepad cursor, which is hidden by default.
    void SetListViewShowSelectCursor(bool show);
    void SetListViewSelectCursorByIndex(std::int32_t index);
    void SetListViewDefaultSelectCursorAndScroll(); // moves the cursor to the first button
    void SetListViewDefaultSelectCursorAndScrollByType(std::int32_t type);
    void SetListViewRefreshSelectCursor();                     // call this after buttons were removed
    const UISystemMenuItemData* GetListViewSelectCursorData(); // button at the cursor, or null
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void InputNavigationSubmit();
    // Handles keyboard and gamepad, as an alternative to InputNavigationMove and InputNavigationSubmit. Call this once
    // a frame while the menu has the input focus. After each movement, calls onMoved with the selected button, if this
    // callback is set.
    void UpdateKeys(const PressListener* window = nullptr);
    std::function<void(const UISystemMenuItemData&)> onMoved;

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void ShowData(UISystemMenuItem& item, std::int32_t index);
    void ShowCursor(std::int32_t index, bool show);
    void Choose(UISystemMenuItemData data) const;
    UISystemMenuItemData* FindData(std::int32_t type);

    LegacyUIAnimationObjectNew _animObject;
    LegacyUIMenuWindow _window;
    LegacyUIListBase<UISystemMenuItemData, UISystemMenuItem> _scrollArea;
    LegacyUITableViewInputNavigation _scrollAreaInputNavigation;
    LegacyUIMenuInputNavigation _keys;
    bool _ignoreItemEnable = false;
};

} // namespace game
