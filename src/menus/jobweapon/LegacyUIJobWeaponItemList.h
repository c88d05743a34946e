#pragma once

#include "menus/jobweapon/LegacyUIJobWeaponItem.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UIResourceManager.h"

#include <functional>

namespace game {

// The window with the jobs' weapons, of which one is selected. The menu updates it once a frame.
class LegacyUIJobWeaponItemList {
public:
    static constexpr float Width = 552, Height = 636;
    using PushedButtonType = LegacyUIJobWeaponItem::PushedButtonType;

    LegacyUIJobWeaponItemList(UICanvas& uiCanvas, const FieldContext& context);
    void Destroy() { _list.Destroy(); }

    // A weapon was selected, or its button or help pushed; null when there is none any more. The first selection is the
    // menu's own.
    std::function<void(const UIJobWeaponItemData* weapon, PushedButtonType pushed, bool selectFirst)> pointerUpCallBack;

    void SetListType(JobWeaponListType type) { _type = type; } // from the next update on
    // Shows the rows anew. The weapon of the selected job stays selected, else it is the first one.
    void UpdateList(const UIJobWeaponDataList& weapons);
    const UIJobWeaponItemData* GetSelectedItem(); // null for none

    void Update();
    void SetPosition(float x, float y) { _list.SetPosition(x, y); }
    void SetEnableControl(bool enabled) { _list.SetEnableControl(enabled); }
    void StartOpenAnimation() { _list.StartOpenAnimation(); }
    void StartCloseAnimation() { _list.StartCloseAnimation(); }
    bool IsOpen() const { return _list.IsOpen(); }
    bool IsAnimation() const { return _list.IsAnimation(); }

    void SetListViewShowSelectCursor(bool show) { _list.SetListViewShowSelectCursor(show); }
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) { _list.InputNavigationMove(event); }
    void InputNavigationSubmit() { _list.InputNavigationSubmit(); }

private:
    void OnSelected(const UIJobWeaponRow* row, bool isTapped);

    const FieldContext& _context;
    JobWeaponListType _type{};
    std::int32_t _selectedIndex = -1;
    UIResourceManager _uiResourceManager{10}; // icons
    LegacyUIListWindow<UIJobWeaponRow, LegacyUIJobWeaponItem> _list;
};

} // namespace game
