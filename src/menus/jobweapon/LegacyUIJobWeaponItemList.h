#pragma once

#include "menus/jobweapon/LegacyUIJobWeaponItem.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UIResourceManager.h"

#include <functional>

namespace game {

// The window with the jobs' weapons, of which one is selected. The menu updates it once a frame.
class LegacyUIJobWeaponItemList final : public LegacyUIListWindow<UIJobWeaponRow, LegacyUIJobWeaponItem> {
public:
    using PushedButtonType = LegacyUIJobWeaponItem::PushedButtonType;

    LegacyUIJobWeaponItemList(UICanvas& uiCanvas, const FieldContext& context);

    // A weapon was selected, or its button or help pushed; null when there is none any more. The first selection is the
    // menu's own.
    std::function<void(const UIJobWeaponItemData* weapon, PushedButtonType pushed, bool selectFirst)> pointerUpCallBack;

    void SetListType(JobWeaponListType type) { _type = type; } // from the next update on
    // Shows the rows anew. The weapon of the selected job stays selected, else it is the first one.
    void UpdateList(const UIJobWeaponDataList& weapons);
    const UIJobWeaponItemData* GetSelectedItem(); // null for none

    void Update();

private:
    void OnSelected(const UIJobWeaponRow* row, bool isTapped);

    const FieldContext& _context;
    JobWeaponListType _type{};
    std::int32_t _lastSelectedIndex = -1;
    UIResourceManager _uiResourceManager{10}; // icons
};

} // namespace game
