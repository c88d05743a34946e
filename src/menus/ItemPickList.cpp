/*
 * Shows an item list in which rows can be picked, with a count for each pick if needed. The
 * owner's check decides whether a row is hidden, disabled or pickable, and is stored because
 * drawing and presses consult it again after filling. Picks are kept apart from the rows and
 * identified by unique ID, so they survive a refill. Functions that change picks for the player
 * redraw the visible rows afterwards. Fill must come before the rows are used, since it sets the
 * check.
 */
#include "menus/ItemPickList.h"

#include "core/util/ArrayExtension.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/FieldContext.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"

#include <algorithm>

namespace game {

ItemPickList::ItemPickList(const FieldContext& context, Texts texts, bool isTouch, LegacyUIItemList::LayoutFlag layout)
    : _context(context),
      _texts(std::move(texts)),
      _isTouch(isTouch),
      _list(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *context.messageResource,
            *context.masterDatas, *context.uiCreator, layout) {
    _list.onItemListUpdateCallBack = [this](LegacyUIItemButton& button, const UIItemListData& row) {
        Show(button, row);
    };
    _list.pointerUpCallBack = [this](const UIItemListData& row, LegacyUIItemList::PushedButtonType pushed) {
        // Presses of other kinds bypass the check and also work on disabled rows. A press of the
        // Use kind is dropped if the row can't be picked.
        if (pushed != LegacyUIItemList::PushedButtonType::Use) {
            if (onPointerUpBase)
                onPointerUpBase(row);
        } else if (onPointerUp && CanPick(row)) {
            onPointerUp(row);
        }
    };
}

void ItemPickList::Fill(Check check, bool fromTop) {
    _check = std::move(check);
    ItemBag& bag = _context.userData->inventory.bag;
    const auto isExclude = [this](const UniqueItemData& item, const ItemData& master,
                                  const std::vector<SortFilterTypeData>& filter) {
        // Only No hides a row. A Disabled one stays in the list but is grayed out by Show.
        return LegacyUISortFilterItem::IsSkipFilter(master, filter) || _check(item, master) == Listed::No;
    };
    // Not std::erase_if, since _check may read the selection.
    ArrayExtension::RemoveIf(_picked, [&](const auto& item) {
        // A pick of money is dropped if the player no longer has that much: 500 picked with 300
        // left is removed, not reduced to 300.
        if (item->uniqueId == LegacyUIItemList::MoneyItemId)
            return GetPickedCount(*item) > _context.userData->inventory.gold.money;
        const ItemData* const master = item->GetItemData(*_context.masterDatas);
        // The order matters: the master data is tested for null before the check uses it. An item
        // is also dropped if it has left the bag, may no longer be picked, or has a smaller stack
        // than the picked count.
        return !bag.GetItemData(item->uniqueId) || !master || _check(*item, *master) != Listed::Yes ||
               GetPickedCount(*item) > item->stack;
    });
    // Comes after the removal, so that the rows are drawn with the remaining picks.
    _list.UpdateItemList(LegacyUIItemList::ListType::Warehouse, bag, *_context.saveData, *_context.gameConfigData,
                         isExclude);
    Scroll(fromTop);
}

// Unlike Fill, this hides no rows and leaves the picks as they are. The check only decides which
// rows are disabled.
void ItemPickList::FillFromWarehouse(Check check, bool fromTop) {
    _check = std::move(check);
    _list.UpdateItemList(LegacyUIItemList::ListType::Warehouse, _context.userData->warehouse, *_context.saveData,
                         [](auto&&...) { return false; });
    Scroll(fromTop);
}

// Touch input has no cursor to place, so it only restores the old scroll position when asked to.
// Otherwise the cursor goes to its default row at the top, or is refreshed where it is.
void ItemPickList::Scroll(bool toTop) {
    if (!toTop)
        _list.SetPrevScrollPosition();
    if (!_isTouch && toTop)
        _list.SetListViewDefaultSelectCursorAndScroll();
    else if (!_isTouch)
        _list.SetListViewRefreshSelectCursor();
}

ItemPickList::Listed ItemPickList::CheckGift(const FieldContext& context, const UniqueItemData& item,
                                             const ItemData& master) {
    const ItemBag& bag = context.userData->inventory.bag;
    // A stack of cores is hidden only if all of it is attached: with 2 of 3 attached it is listed,
    // with 3 of 3 it isn't. For other items the count is 0.
    const std::int32_t cores = master.IsEquipSlotCore() ? bag.GetAttachEquipSlotCount(item.uniqueId) : 0;
    if (!master.IsShownInItemBag() || context.saveData->GetEquipCharacterId(item.uniqueId) != 0 ||
        item.IsAttachEquipSlot() || cores >= item.stack)
        return Listed::No;
    // The lock disables only weapons and armor; other locked items can still be given.
    return item.locked && (master.IsWeapon() || master.IsArmor()) ? Listed::Disabled : Listed::Yes;
}

bool ItemPickList::CanPick(const UIItemListData& row) const {
    // Rows that aren't items, such as money, can be picked without asking the check.
    return !row.IsItem() || _check(*row.uniqueData, *row.masterData) == Listed::Yes;
}

void ItemPickList::Show(LegacyUIItemButton& button, const UIItemListData& row) const {
    const bool canPick = CanPick(row), isPicked = canPick && IsPicked(*row.uniqueData);
    button.itemData->canLockItem = row.masterData->IsWeapon() || row.masterData->IsArmor();
    button.SetItemLocked();
    button.SetEquipPlayerType(row.equipPlayer);
    // The row is constant, so the selection is written into a copy, from which the list makes the
    // stack text.
    UIItemListData shown = row;
    shown.selected = isPicked;
    shown.selectedStack = isPicked ? GetPickedCount(*row.uniqueData) : 0;
    button.SetItemStack(_list.GetItemStackText(shown));
    button.SetSelected(isPicked);
    button.SetButtonText(isPicked ? _texts.deselect : _texts.select, isPicked);
    button.SetEnabled(canPick);
    if (onShow)
        onShow(button, row);
    // Set after onShow, so a color that the callback chooses is overwritten.
    button.SetColor(canPick ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR);
}

void ItemPickList::ShowPicks() {
    for (std::int32_t i = 0; i < _list.GetDataCount(); ++i)
        if (LegacyUIItemButton* const button = _list.GetItemByAllIndex(i))
            Show(*button, _list.GetData(i));
    _list.RefreshSelectCursor();
}

// Selected items

bool ItemPickList::IsPicked(const UniqueItemData& item) const {
    // Compares IDs instead of pointers, so a pick still matches when the row refers to another
    // object for the same item.
    return std::ranges::any_of(_picked, [&](const auto& other) { return other->uniqueId == item.uniqueId; });
}

// Follows the order of the rows, not the order of picking. Picks without a row are left out.
ItemPickList::Items ItemPickList::GetPickedInOrder() {
    Items items;
    for (std::int32_t i = 0; i < _list.GetDataCount(); ++i)
        if (const auto& item = _list.GetData(i).uniqueData; IsPicked(*item))
            items.push_back(item);
    return items;
}

// Drops the other picks first. With A and B picked, pressing A leaves nothing, while with only A
// picked, pressing B leaves B.
void ItemPickList::ToggleOnlyPick(const UIItemListData& row) {
    std::erase_if(_picked, [&](const auto& item) { return item->uniqueId != row.uniqueData->uniqueId; });
    TogglePick(row);
}

void ItemPickList::TogglePick(const UIItemListData& row) {
    // Read before the erasure below, which would make the answer false in either case.
    const bool wasPicked = IsPicked(*row.uniqueData);
    _counts.erase(row.uniqueData->uniqueId);
    std::erase_if(_picked, [&](const auto& item) { return item->uniqueId == row.uniqueData->uniqueId; });
    if (!wasPicked)
        _picked.push_back(row.uniqueData);
    ShowPicks();
}

void ItemPickList::Pick(const UIItemListData& row, std::int32_t count) {
    // Picking an item again replaces its count without adding a duplicate.
    if (!IsPicked(*row.uniqueData))
        _picked.push_back(row.uniqueData);
    _counts[row.uniqueData->uniqueId] = count;
    ShowPicks();
}

std::int32_t ItemPickList::GetPickedCount(const UniqueItemData& item) const {
    const auto count = _counts.find(item.uniqueId);
    // Also 0 for picks made with TogglePick, which stores no count. Fill therefore doesn't drop
    // them for exceeding the stack.
    return count == _counts.end() ? 0 : count->second;
}

void ItemPickList::ClearPicks() {
    _picked.clear();
    _counts.clear();
    ShowPicks();
}

} // namespace game
