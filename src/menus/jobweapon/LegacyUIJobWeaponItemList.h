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

    // Hears that a weapon was selected, or that its button or its help was pushed. The weapon is null when there is
    // none any more, and selectFirst is true when the list itself has selected it.
    std::function<void(const UIJobWeaponItemData* weapon, PushedButtonType pushed, bool selectFirst)> pointerUpCallBack;

    void SetListType(JobWeaponListType type) { _type = type; } // takes effect with the next update
    // Makes the rows anew. The weapon of the selected job stays selected; if it is gone, the first one is.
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
