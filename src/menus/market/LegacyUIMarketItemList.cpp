/*
 * Shows one page of search results that arrive already cut to size. UpdateItemList turns the
 * offers into rows for LegacyUIExhibitSlotButton, then sets the total and the page control from
 * the same event.
 */
#include "menus/market/LegacyUIMarketItemList.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/MarketMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "ui/menuwidgets/itemlist/ListTopButtons.h"
#include "ui/panel/UICanvasManager.h"

#include <algorithm>

namespace game {

LegacyUIMarketItemList::LegacyUIMarketItemList(const FieldContext& context)
    : LegacyUIListWindow(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *context.uiCreator,
                         *context.messageResource, *context.masterDatas),
      pageControl(GetWindow().GetTransform(), *context.uiCreator),
      _context(context) {
    GetWindow().SetTitle(
        context.messageResource->marketMenuMessage.GetMessage(MarketMenuMsgNo::MARKET_MENU_ITEM_LIST_TITLE));
    // The sort button is the only one created here, which is why GetSortButtonPushedFlag reads
    // index 0.
    CreateListTopButtons(GetWindow(),
                         {{context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON), 160}},
                         *context.uiCreator);
}

void LegacyUIMarketItemList::UpdateItemList(const BazarSearchItemEvent& found, std::int32_t page) {
    // A search covers a single item, so one lookup serves all rows.
    const ItemData* const item = _context.masterDatas->masterItemData->GetById(found.ItemMstId);
    std::vector<UIExhibitItemData> rows;
    for (const BazarItemParameter& offer : found.Items)
        rows.push_back({.slotData = {}, .marketItemData = offer, .itemData = item});
    SetRows(std::move(rows));
    ShowEmptyText(_context.messageResource->marketMenuMessage.GetMessage(MarketMenuMsgNo::MARKET_MENU_ITEM_LIST_EMPTY),
                  *_context.uiCreator);
    GetWindow().SetCount(std::to_string(found.TotalCount));
    // Rounds up to full pages, with at least one: totals of 0 and 10 give 1 page, 11 gives 2.
    pageControl.SetPages((std::max(found.TotalCount, 1) - 1) / PageCapacity + 1);
    // The page control counts from 1, the parameter from 0.
    pageControl.SetCurrentPage(page + 1);
}

// Switches the page control along with the rows, so paging can't stay active while the list is
// disabled.
void LegacyUIMarketItemList::SetEnableControl(bool enabled) {
    LegacyUIListWindow::SetEnableControl(enabled);
    pageControl.SetEnableControl(enabled);
}

} // namespace game
