/*
 * Lists the tools in the bag that open equipment slots, with a row for each bag item.
 * UpdateItemList picks the tools by their first effect, drops those that the filter rejects and
 * asks EquipSlotUtil which slot each one would open. It then sorts the rows and hands them to the
 * window. That slot index alone decides whether a row is enabled, and both the button and the
 * row's colour follow from it.
 */
#include "menus/smithing/cores/LegacyUIEquipSlotExpandToolItemList.h"

#include "core/const/CommandEffectType.h"
#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipCoreSlotData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/skill/MasterTargetTypeGroupData.h"
#include "data/player/item/EquipSlotUtil.h"
#include "data/player/item/ItemBag.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "ui/panel/UIGlobal.h"

#include <algorithm>

namespace game {
namespace {

engine::Color GetToolColor(bool isEnabled) { return isEnabled ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR; }

// Returns keys for sorting in ascending order. The second one orders equally rare tools by ID.
std::pair<std::int32_t, std::int32_t> GetToolSortKeys(EquipSlotExpandToolSortType type, const ItemData& tool) {
    // Negated keys turn the ascending sort around: rare ranks 3 and 5 become -3 and -5, so 5 comes
    // first. The ID isn't negated in the second key, so equally rare tools are in ascending order
    // of ID in both directions.
    switch (type) {
        case EquipSlotExpandToolSortType::IdDesc:
            return {-tool.id, 0};
        case EquipSlotExpandToolSortType::RareRankAsc:
            return {tool.rareRank, tool.id};
        case EquipSlotExpandToolSortType::RareRankDesc:
            return {-tool.rareRank, tool.id};
        // Also covers IdAsc, the list's initial sort type.
        default:
            return {tool.id, 0};
    }
}

} // namespace

LegacyUIEquipSlotExpandToolItem::LegacyUIEquipSlotExpandToolItem(engine::RectTransform& parent,
                                                                 const LegacyUICreator& uiCreator,
                                                                 const FieldMessageResource& message,
                                                                 const MasterDatas& masterDatas)
    : LegacyUIItemButton(parent, message, uiCreator), _fieldMessage(message.fieldMessage), _masterDatas(masterDatas) {
    // The button text is the same for all tools, so it is set once here and not in SetData.
    SetButtonText(
        message.equipSlotMenuMessage.GetMessage(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_SLOT_EXPAND_TOOL_SELECT));
    // Tool rows don't use these parts of the button. SetData leaves them alone, so they stay as
    // set here.
    SetItemLevel(0, 0);
    SetLimitBreak(0, 0);
    SetElementalIcon({});
    SetSlot();
    SetItemLocked();
}

void LegacyUIEquipSlotExpandToolItem::SetData(const UIEquipSlotExpandToolItemData& row) {
    SetItemName(row.itemData->name);
    SetItemStack(TextUtil::Replace(_fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_ITEM_STACK),
                                   std::to_string(row.item->stack)));
    SetItemExplanation(row.itemData->explanation);
    SetIcon(row.itemData->id, _masterDatas);
    SetAwaken(row.itemData->awakenType);
    SetRareRank(row.itemData->rareRank);
    // Slot index 0 is a valid slot and enables the row; -1 disables it and makes it grey.
    SetEnabled(row.IsEnabled());
    SetColor(GetToolColor(row.IsEnabled()));
}

void LegacyUIEquipSlotExpandToolItem::SetSelectCursor(bool show) {
    // Uses the enabled state from the last SetData, so the cursor gets the same colour as the row.
    LegacyUIItemButton::SetSelectCursor(show, GetToolColor(IsEnabled()));
}

LegacyUIEquipSlotExpandToolItemList::LegacyUIEquipSlotExpandToolItemList(UICanvas& canvas,
                                                                         const FieldContext& fieldContext)
    : LegacyUISmithingListWindow(
          canvas, *fieldContext.messageResource,
          fieldContext.messageResource->equipSlotMenuMessage.GetMessage(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_BACK),
          *fieldContext.uiCreator, *fieldContext.masterDatas),
      _texts(fieldContext.messageResource->equipSlotMenuMessage),
      _masterDatas(*fieldContext.masterDatas),
      _uiCreator(*fieldContext.uiCreator) {
    GetWindow().SetTitle(_texts.GetMessage(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_SLOT_EXPAND_TOOL_LIST_TITLE));
}

// Returns true if the tool is to be left out. A tool refers to its targets by a group ID that
// several records can share, so all records with that ID are collected for the filter. Without a
// match, the filter gets an empty list.
bool LegacyUIEquipSlotExpandToolItemList::IsSkipFilter(const EquipSlotExpandToolData& tool) const {
    std::vector<TargetTypeGroupData> targetGroups;
    std::ranges::copy_if(_masterDatas.masterTargetTypeGroupData->records, std::back_inserter(targetGroups),
                         [&](const TargetTypeGroupData& group) { return group.groupId == tool.targetTypeId; });
    return LegacyUISortFilterEquipSlotExpandTool::IsSkipFilter(tool, _filterList, targetGroups);
}

void LegacyUIEquipSlotExpandToolItemList::UpdateItemList(const UniqueItemData& equipment, const ItemBag& bag) {
    std::vector<UIEquipSlotExpandToolItemData> rows;
    for (const auto& item : bag.items) {
        const ItemData* const itemData = item->GetItemData(_masterDatas);
        // Only the first effect counts. Items without master data are skipped before their effects
        // are read.
        if (!itemData || itemData->itemEffects[0].type != CommandEffectType::EquipSlotExpandToolId)
            continue;
        // The first value of the effect is the ID of the tool's record, which isn't the item's own
        // ID.
        const EquipSlotExpandToolData* const tool =
            _masterDatas.masterEquipSlotExpandToolData->GetById(itemData->itemEffects[0].value1);
        // A tool that can't open a slot is still added, with a negative index, so that it appears
        // greyed out.
        if (tool && !IsSkipFilter(*tool))
            rows.push_back({item, itemData, tool, EquipSlotUtil::GetSlotExpandIndex(equipment, *tool, _masterDatas)});
    }
    // The sort is stable, so rows with equal keys, such as two bag items with the same ID, keep
    // their order in the bag.
    std::ranges::stable_sort(rows, {}, [this](const UIEquipSlotExpandToolItemData& row) {
        return GetToolSortKeys(_sortType, *row.itemData);
    });
    SetRows(std::move(rows));
    // The rows have been moved into the window by now, so the count below comes from GetRowCount
    // and not from the local vector.
    ShowEmptyText(_texts.GetMessage(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_SLOT_EXPAND_TOOL_LIST_EMPTY), _uiCreator);
    GetWindow().SetCount(std::to_string(GetRowCount()));
}

} // namespace game
