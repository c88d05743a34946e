/*
 * Fills the window of item types with the tradable master items of one category, after applying
 * the current filter and sort order. UpdateItemList rebuilds only when the category changes, while
 * a new filter or sort goes straight to UpdateItemListByFilterSort. There IsListed picks the
 * records, the rows are sorted, and SetRows hands them to the list window. Rows hold pointers into
 * the master data, so the records must outlive them.
 */
#include "menus/market/LegacyUIMarketItemNameList.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/MarketMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/ItemSortType.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UICanvasManager.h"

#include <algorithm>
#include <functional>
#include <utility>

namespace game {

// A row stands for an item type, not an owned item, so level, limit break, slots and lock state
// are set once here and SetData leaves them alone.
LegacyUIMarketItemNameButton::LegacyUIMarketItemNameButton(engine::RectTransform& parent,
                                                           const LegacyUICreator& uiCreator,
                                                           const FieldMessageResource& message,
                                                           const MasterDatas& masterDatas)
    : LegacyUIItemButton(parent, message, uiCreator), _masterDatas(masterDatas) {
    SetButtonText(message.marketMenuMessage.GetMessage(MarketMenuMsgNo::MARKET_MENU_ITEM_NAME_SELECT));
    SetItemLevel(0, 0);
    SetLimitBreak(0, 0);
    SetSlot();
    SetItemLocked();
    SetHelp(true);
}

// data.itemData must point at a record. A default-constructed row, whose pointer is null, must not
// get here.
void LegacyUIMarketItemNameButton::SetData(const UIMarketItemNameData& data) {
    const ItemData& item = *data.itemData;
    SetItemName(item.name);
    SetItemExplanation(item.explanation);
    SetAwaken(item.awakenType);
    SetRareRank(item.rareRank);
    SetIcon(item.id, _masterDatas);
    SetElementalIcon(item.elementalType);
    SetSelectCursor(false);
}

LegacyUIMarketItemNameList::LegacyUIMarketItemNameList(const FieldContext& context)
    : LegacyUIListWindow(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *context.uiCreator,
                         *context.messageResource, *context.masterDatas),
      _context(context) {
    const Message& field = context.messageResource->fieldMessage;
    LegacyUIMenuWindow& window = GetWindow();
    window.SetTitle(
        context.messageResource->marketMenuMessage.GetMessage(MarketMenuMsgNo::MARKET_MENU_ITEM_NAME_TITLE));
    window.CreateButtons(2);
    // Both buttons are 152 wide and placed 160 apart, which leaves a gap of 8. Change these
    // numbers together.
    for (const auto& [button, text, x] : {std::tuple{Filter, FieldMsgNo::FIELD_MSG_FILTER_BUTTON, 0.f},
                                          std::tuple{Sort, FieldMsgNo::FIELD_MSG_SORT_BUTTON, 160.f}}) {
        window.SetButton(button, LegacyUIMenuWindow::ButtonType::Normal, field.GetMessage(text));
        window.SetButtonSize(button, 152);
        window.SetButtonPosition(button, x);
    }
}

bool LegacyUIMarketItemNameList::UpdateItemList(ItemCategory category) {
    // exchange stores the new category and yields the old one for the comparison. Keeping the rows
    // when both are equal lets the caller keep the cursor and scroll position too.
    if (std::exchange(_category, category) == category)
        return false;
    UpdateItemListByFilterSort();
    return true;
}

// Gloves are listed among the weapons for unarmed combat.
bool LegacyUIMarketItemNameList::IsListed(const ItemData& item) const {
    // AllItemCategory matches no real category, so it is tested separately. The glove rule works
    // one way: BareHands also lists Hands items, but Hands does not list BareHands items.
    const bool isOfCategory = _category == AllItemCategory || item.itemCategory == _category ||
                              (_category == ItemCategory::BareHands && item.itemCategory == ItemCategory::Hands);
    return item.IsBazar() && isOfCategory && !LegacyUISortFilterItem::IsSkipFilter(item, _order.filter);
}

void LegacyUIMarketItemNameList::UpdateItemListByFilterSort() {
    std::vector<UIMarketItemNameData> rows;
    for (const ItemData& item : _context.masterDatas->masterItemData->records)
        if (IsListed(item))
            rows.push_back({&item});
    const auto getId = [](const UIMarketItemNameData& row) { return row.itemData->id; };
    const auto getRarity = [](const UIMarketItemNameData& row) { return row.itemData->rareRank; };
    // Sorting by ID first fixes the order of equal rarities, because the later sorts are stable.
    // With IDs 3, 5 and 9 of ranks 1, 2 and 2, RareRankDesc gives 5, 9, 3 and DefaultDesc gives 9,
    // 5, 3. Other sort types keep ascending IDs.
    std::ranges::stable_sort(rows, {}, getId);
    if (_order.sortType == ItemSortType::DefaultDesc)
        std::ranges::reverse(rows);
    else if (_order.sortType == ItemSortType::RareRankAsc)
        std::ranges::stable_sort(rows, {}, getRarity);
    else if (_order.sortType == ItemSortType::RareRankDesc)
        std::ranges::stable_sort(rows, std::ranges::greater(), getRarity);
    SetRows(std::move(rows));
    ShowEmptyText(
        _context.messageResource->marketMenuMessage.GetMessage(MarketMenuMsgNo::MARKET_MENU_ITEM_NAME_LIST_EMPTY),
        *_context.uiCreator);
}

} // namespace game
