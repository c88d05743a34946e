#pragma once

#include "menus/jobweapon/LegacyUIJobWeaponItem.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UIResourceManager.h"

#include <functional>

namespace game {

// The window with the job weapons, one of which is selected. The menu updates it once per frame.
class LegacyUIJobWeaponItemList final : public LegacyUIListWindow<UIJobWeaponRow, LegacyUIJobWeaponItem> {
public:
    using PushedButtonType = LegacyUIJobWeaponItem::PushedButtonType;

    LegacyUIJobWeaponItemList(UICanvas& uiCanvas, const FieldContext& context);

    // Called when a weapon is selected, or when its button or help is pressed. `weapon` is null if none is left.
    // `selectFirst` is true if the list has selected it automatically.
    std::function<void(const UIJobWeaponItemData* weapon, PushedButtonType pushed, bool selectFirst)> pointerUpCallBack;

    void SetListType(JobWeaponListType type) { _type = type; } // applies from the next update
    // Rebuilds the rows. The weapon of the selected job stays selected. If it no longer exists, the first one is
    // selected.
    void UpdateList(const UIJobWeaponDataList& weapons);
    const UIJobWeaponItemData* GetSelectedItem(); // null if no row is selected

    void Update();

private:
    void OnSelected(const UIJobWeaponRow* row, bool isTapped);

    const FieldContext& _context;
    JobWeaponListType _type{};
    std::int32_t _lastSelectedIndex = -1;
    UIResourceManager _uiResourceManager{10}; // capacity for the rows' job icons
};

} // namespace game
