#pragma once

#include "menus/smithing/cores/LegacyUIBlackSmithEquipSlotItem.h"
#include "menus/smithing/cores/UIBlackSmithEquipSlotItemData.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <functional>

namespace game {

struct Inventory;

// Lists the slots of a piece of equipment, of which the player can select one. The owner must update it once per frame,
// and position it with the functions of LegacyUIListBase.
class LegacyUIBlackSmithEquipSlotItemList final
    : public LegacyUIListBase<UIBlackSmithEquipSlotItemData, LegacyUIBlackSmithEquipSlotItem>,
      private LegacyUITableViewListener {
public:
    static constexpr float ScrollAreaWidth = 512, ScrollAreaHeight = 200;

    LegacyUIBlackSmithEquipSlotItemList(engine::RectTransform& parent, const FieldMessageResource& message,
                                        const LegacyUICreator& uiCreator);
    LegacyUIBlackSmithEquipSlotItemList(const LegacyUIBlackSmithEquipSlotItemList&) = delete;

    std::function<void(const UIBlackSmithEquipSlotItemData& row)> pointerUpCallBack; // the button of a slot was pushed

    void UpdateItemList(const UniqueItemData& equipment, const MasterDatas& masterDatas, const Inventory& inventory);
    void SetSelectedByIndex(std::int32_t slotIndex); // -1 for none; UpdateItemList clears the selection

    // Cursor for keyboard and gamepad
    void SetListViewShowSelectCursor(bool show);
    void SetListViewDefaultSelectCursorAndScroll();                     // moves the cursor to the first slot
    const UIBlackSmithEquipSlotItemData* GetListViewSelectCursorData(); // null without a cursor
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
        _scrollAreaInputNavigation.InputNavigationMove(event);
    }
    void InputNavigationSubmit();

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void Choose(std::int32_t index);
    void UpdateLook(LegacyUIBlackSmithEquipSlotItem& cell) const;
    void UpdateLooks();

    const FieldMessageResource& _message;
    const LegacyUICreator& _uiCreator;
    LegacyUITableViewInputNavigation _scrollAreaInputNavigation;
    std::int32_t _selectedIndex = -1;
};

} // namespace game
