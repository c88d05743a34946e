/*
 * Builds the list from which a player picks items to give to the guild, and keeps track of the
 * picks. Fill creates one row per item type that is worth points, the constructor's callbacks draw
 * the rows and filter clicks, and Add and Remove change _picks. The points in _picks count against
 * the guild's maximum together with _totalPoint, so one pick can change what the other rows allow.
 * For that reason each change of the selection redraws the rows. Opening a quantity prompt or
 * sending the contribution is left to the owner, through onPointerUp and GetPicks.
 */
#include "menus/guildlife/LegacyUIBondContributionItemList.h"

#include "core/const/CommandEffectType.h"
#include "core/const/GameConstant.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/PresentMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/ItemSort.h"
#include "data/player/item/ItemSortType.h"
#include "data/player/item/ItemWarehouse.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"

#include <algorithm>

namespace game {
namespace {

using DonationNo = BondMenuMsgNo;

} // namespace

LegacyUIBondContributionItemList::LegacyUIBondContributionItemList(const FieldContext& fieldContext, bool isTouch)
    : _fieldContext(fieldContext),
      _isTouch(isTouch),
      _list(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *fieldContext.messageResource,
            *fieldContext.masterDatas, *fieldContext.uiCreator) {
    const Message& messages = fieldContext.messageResource->bondMenuMessage;
    _list.SetEmptyText(messages.GetMessage(DonationNo::BOND_CONTRIBUTION_MENU_MSG_ITEM_CONTRIBUTION_LIST_EMPTY));
    _list.ShowButton(LegacyUIItemList::SpecialAction,
                     messages.GetMessage(DonationNo::BOND_CONTRIBUTION_MENU_MSG_ITEM_CONTRIBUTION_BUTTON), 152, -160);
    // Both callbacks capture this, so the object must stay at its address for as long as _list can
    // call them.
    _list.onItemListUpdateCallBack = [this](LegacyUIItemButton& button, const UIItemListData& row) {
        Show(button, row);
    };
    // Clicks on disabled rows end here. The owner must set onPointerUp before rows can be clicked,
    // because calling an empty std::function throws.
    _list.pointerUpCallBack = [this](const UIItemListData& row, LegacyUIItemList::PushedButtonType) {
        if (CanBondContribution(row))
            onPointerUp(row);
    };
}

// Looks at the first effect only. A negative value counts as 0, and 0 keeps the item out of the
// list, so GetMost can divide by the result for rows made by Fill.
std::int32_t LegacyUIBondContributionItemList::GetBondPoint(const ItemData& item) {
    const ItemEffectInfo& effect = item.itemEffects[0];
    return effect.type == CommandEffectType::BondPoint ? std::max(effect.value1, 0) : 0;
}

// Listing items

std::int32_t LegacyUIBondContributionItemList::GetStack(const UniqueItemData& item, const ItemData& master) const {
    // A stack of cores can be partly in use: with 5 in the stack and 2 attached, 3 are left to
    // give.
    return master.IsEquipSlotCore() && master.IsStack()
               ? item.stack - _fieldContext.userData->inventory.bag.GetAttachEquipSlotCount(item.uniqueId)
               : item.stack;
}

// Tells whether at least one of the item can be given away. A stack of cores passes as long as one
// of them is unattached, while a core that doesn't stack must not be attached at all.
bool LegacyUIBondContributionItemList::IsFree(const UniqueItemData& item, const ItemData& master) const {
    if (_fieldContext.saveData->GetEquipCharacterId(item.uniqueId) != 0 || item.IsAttachEquipSlot())
        return false;
    if (!master.IsEquipSlotCore())
        return true;
    return master.IsStack() ? GetStack(item, master) > 0
                            : !_fieldContext.userData->inventory.bag.IsAttachEquipSlot(item.uniqueId);
}

void LegacyUIBondContributionItemList::Fill(std::int64_t totalPoint) {
    const MasterDatas& masterDatas = *_fieldContext.masterDatas;
    ItemBag& bag = _fieldContext.userData->inventory.bag;
    _totalPoint = totalPoint;
    // Picks from an earlier Fill would otherwise still use up points and refer to items that may
    // have left the bag.
    _picks.clear();
    ItemSort::ExecuteItemSort(ItemSortType::DefaultAsc, bag.items, masterDatas, bag, *_fieldContext.gameConfigData);
    ItemWarehouse rows; // the list doesn't sort a warehouse, so the rows keep the order of the master data
    for (const ItemData& master : masterDatas.masterItemData->records) {
        if (GetBondPoint(master) == 0)
            continue;
        std::shared_ptr<UniqueItemData> item = bag.GetItemDataByMstId(master.id);
        if (!item) {
            // The player has none of this item, so a placeholder stands in for it. Its stack of 0
            // leaves GetMost nothing to select, which shows the row as disabled.
            item = std::make_shared<UniqueItemData>();
            item->itemId = master.id;
            item->stack = 0;
        } else if (!IsFree(*item, master)) {
            // An item that is held but in use gets no row at all, unlike one that the player
            // doesn't have.
            continue;
        }
        rows.items.push_back(std::move(item));
    }
    _list.UpdateItemList(LegacyUIItemList::ListType::Warehouse, rows, *_fieldContext.saveData,
                         [](const auto&, const auto&, const auto&) { return false; });
    _list.SetTitle(_fieldContext.messageResource->bondMenuMessage.GetMessage(
        DonationNo::BOND_CONTRIBUTION_MENU_MSG_ITEM_CONTRIBUTION_LIST_TITLE));
    // Counts rows, including those of items that the player doesn't have.
    _list.SetCount(std::to_string(_list.GetDataCount()));
    _list.SetSpecialActionButtonEnabled(false);
    if (!_isTouch)
        _list.SetListViewDefaultSelectCursorAndScroll();
}

// Selecting items

std::int64_t LegacyUIBondContributionItemList::GetRemainBondPoint() const {
    std::int64_t points = _totalPoint;
    // Widening to 64 bits before the multiplication keeps large stacks from overflowing. For
    // example, if the guild is 100 points below the maximum and 3 items of 20 points are picked,
    // 40 points remain.
    for (const Pick& pick : _picks)
        points += std::int64_t{GetBondPoint(*pick.item->GetItemData(*_fieldContext.masterDatas))} * pick.stack;
    return GameConstant::BondPointMax - points;
}

std::int32_t LegacyUIBondContributionItemList::GetMost(const UIItemListData& row) const {
    // The division rounds down so that a contribution never exceeds the maximum: 50 remaining
    // points at 20 per item allow 2 items. A total already above the maximum gives a negative
    // remainder, which becomes 0.
    const std::int64_t room = std::max<std::int64_t>(GetRemainBondPoint() / GetBondPoint(*row.masterData), 0);
    // The result can't exceed the stack, which is 32 bits wide, so the cast loses nothing.
    return static_cast<std::int32_t>(std::min<std::int64_t>(room, GetStack(*row.uniqueData, *row.masterData)));
}

bool LegacyUIBondContributionItemList::IsPicked(const UIItemListData& row) const {
    return std::ranges::any_of(_picks,
                               [&](const Pick& pick) { return pick.item->uniqueId == row.uniqueData->uniqueId; });
}

bool LegacyUIBondContributionItemList::CanBondContribution(const UIItemListData& row) const {
    const bool canLock = row.masterData->IsWeapon() || row.masterData->IsArmor();
    // A picked row stays enabled even when no points remain, as it couldn't be deselected
    // otherwise. The lock matters for weapons and armor only.
    return !(canLock && row.uniqueData->locked) && (IsPicked(row) || GetMost(row) > 0);
}

// Stores the quantity unchecked, so the caller must keep it between 1 and the GetMost of the row
// before the call. The pick shares ownership of the item with the row.
void LegacyUIBondContributionItemList::Add(const UIItemListData& row, std::int32_t stack) {
    _picks.push_back({row.uniqueData, stack});
    ShowPicks();
}

bool LegacyUIBondContributionItemList::Remove(const UIItemListData& row) {
    const std::size_t removed =
        std::erase_if(_picks, [&](const Pick& pick) { return pick.item->uniqueId == row.uniqueData->uniqueId; });
    ShowPicks();
    return removed > 0;
}

void LegacyUIBondContributionItemList::ShowPicks() {
    // Goes through all rows, not just the changed one, because the remaining points may now enable
    // or disable others. Rows without a button at the moment are skipped.
    for (std::int32_t i = 0; i < _list.GetDataCount(); ++i)
        if (LegacyUIItemButton* const button = _list.GetItemByAllIndex(i))
            Show(*button, _list.GetData(i));
    _list.RefreshSelectCursor();
    _list.SetSpecialActionButtonEnabled(!_picks.empty());
}

// Runs both when the list updates a button and after a change of the selection, so it sets each
// property for the picked and the unpicked case alike.
void LegacyUIBondContributionItemList::Show(LegacyUIItemButton& button, const UIItemListData& row) const {
    const FieldMessageResource& messages = *_fieldContext.messageResource;
    const auto pick = std::ranges::find_if(
        _picks, [&](const Pick& other) { return other.item->uniqueId == row.uniqueData->uniqueId; });
    const bool isPicked = pick != _picks.end(), isEnabled = CanBondContribution(row);
    const std::int32_t stack = GetStack(*row.uniqueData, *row.masterData);
    button.itemData->canLockItem = row.masterData->IsWeapon() || row.masterData->IsArmor();
    button.SetItemLocked();
    // Stackable items show their quantity. For a picked one the text also gets what would be left:
    // with 10 available and 3 picked, the numbers are 10 and 7.
    if (!row.masterData->IsStack())
        button.SetItemStack("");
    else if (isPicked)
        button.SetItemStack(
            TextUtil::Replace(messages.presentMenuMessage.GetMessage(PresentMenuMsgNo::PRESENT_MENU_MSG_LIST_SELECTED),
                              std::to_string(stack), std::to_string(stack - pick->stack)));
    else
        button.SetItemStack(TextUtil::Replace(messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_ITEM_STACK),
                                              std::to_string(stack)));
    button.SetSelected(isPicked);
    button.SetButtonType(isPicked ? LegacyUIItemButton::ButtonType::Remove : LegacyUIItemButton::ButtonType::Select);
    button.SetEnabled(isEnabled);
    button.SetColor(isEnabled ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR);
}

} // namespace game
