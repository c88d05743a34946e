/*
 * Shows the tickets from the shared lottery data as a list that the player can sort. Start fills
 * the list, opens it and sets the hints. The sort button, polled in UpdateButtons, and the page's
 * input handler both lead to OpenSort, whose callback stores the chosen order and calls
 * UpdateItemList again. The list holds a sorted copy, so tickets added to the shared data appear
 * with the next call of UpdateItemList.
 */
#include "menus/lotteryshop/LotteryShopStateLotteryList.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/LotteryShopMenuMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuOverlay.h"
#include "ui/panel/UICanvasManager.h"

#include <algorithm>

namespace game {
namespace {

using LotteryListNo = LotteryShopMenuMsgNo;
using LotteryListHint = LegacyUIMenuInputButtonHintType;

// The sorts are stable, so tickets with equal keys, such as the same purchase time, keep the order
// in which they were stored. A type other than these four leaves the order as it is.
void SortTickets(std::vector<ZephLotteryParameter>& tickets, LotteryShopTicketSortType type) {
    using Type = LotteryShopTicketSortType;
    const auto getTime = [](const ZephLotteryParameter& ticket) { return ticket.playTime.ticksOfUniversalTime; };
    if (type == Type::TicketPurchaseTimeAsc)
        std::ranges::stable_sort(tickets, std::less(), getTime);
    else if (type == Type::TicketPurchaseTimeDesc)
        std::ranges::stable_sort(tickets, std::greater(), getTime);
    else if (type == Type::TicketNumberAsc)
        std::ranges::stable_sort(tickets, std::less(), &ZephLotteryParameter::number);
    else if (type == Type::TicketNumberDesc)
        std::ranges::stable_sort(tickets, std::greater(), &ZephLotteryParameter::number);
}

} // namespace

LotteryShopStateLotteryList::LotteryShopStateLotteryList(MenuOverlay& overlay, const UILotteryShopData& data)
    : _overlay(overlay),
      _data(data),
      _ticketList(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                  *overlay.GetFieldContext().uiCreator,
                  overlay.GetFieldContext().messageResource->lotteryShopMenuMessage) {
    const FieldMessageResource& messages = *overlay.GetFieldContext().messageResource;
    LegacyUIMenuWindow& window = _ticketList.GetWindow();
    window.SetTitle(messages.lotteryShopMenuMessage.GetMessage(LotteryListNo::LOTTERY_SHOP_MENU_MSG_TICKET_TITLE));
    // UpdateButtons polls the sort button by its index 0, so the two places have to agree.
    window.CreateButtons(1);
    window.SetButton(0, LegacyUIMenuWindow::ButtonType::Normal,
                     messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
    window.SetButtonSize(0, 152);
    window.SetButtonPosition(0, 160);
    _ticketList.SetListViewShowSelectCursor(!overlay.IsTouch());
}

LotteryShopStateLotteryList::~LotteryShopStateLotteryList() {
    // The popup doesn't exist until OpenSort has run for the first time.
    if (_sortPopup)
        _sortPopup->Destroy();
    _ticketList.Destroy();
}

void LotteryShopStateLotteryList::Start() {
    UpdateItemList();
    _ticketList.StartOpenAnimation();
    ShowHints();
}

void LotteryShopStateLotteryList::UpdateItemList() {
    const FieldContext& context = _overlay.GetFieldContext();
    // Sorting works on a copy, because the shared list is const here and keeps the order of
    // arrival.
    std::vector<ZephLotteryParameter> tickets = _data.numberList;
    SortTickets(tickets, _sortType);
    // The count has to be read before the tickets are moved into the list.
    _ticketList.GetWindow().SetCount(std::to_string(tickets.size()));
    _ticketList.SetRows(std::move(tickets));
    _ticketList.ShowEmptyText(
        context.messageResource->lotteryShopMenuMessage.GetMessage(LotteryListNo::LOTTERY_SHOP_MENU_MSG_TICKET_EMPTY),
        *context.uiCreator);
    _ticketList.ScrollTo(0);
    if (!_overlay.IsTouch())
        _ticketList.SetListViewDefaultSelectCursorAndScroll();
}

void LotteryShopStateLotteryList::UpdateButtons() {
    if (_ticketList.GetWindow().GetButton(0).GetPushedFlag())
        OpenSort();
}

void LotteryShopStateLotteryList::OpenSort() {
    const FieldContext& context = _overlay.GetFieldContext();
    if (!_sortPopup) {
        _sortPopup = std::make_unique<LegacyUISortFilterLotteryShopTicket>(
            SortFilterTypeCategory::Sort, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *context.messageResource, *context.uiCreator);
        _sortPopup->CreateLotteryShopTicketSortText();
    }
    // The popup is kept between uses, so its selection is set anew from _sortType. The tags are
    // the numbers of LotteryShopTicketSortType, and the callback casts the selected one back.
    _sortPopup->SetSelectedIndexByTag(static_cast<std::int32_t>(_sortType));
    // The callback uses this page and its popup, so the page has to outlive the open popup.
    _overlay.OpenSortFilter(*_sortPopup, [this] {
        _sortType = static_cast<LotteryShopTicketSortType>(_sortPopup->GetSelectedType());
        UpdateItemList();
    });
}

void LotteryShopStateLotteryList::ShowHints() {
    _overlay.SetHints(
        {MenuButtonHints::Back,
         {LotteryListHint::MenuContext2, &FieldMessageResource::fieldMessage, FieldMsgNo::FIELD_MSG_SORT_BUTTON}});
}

} // namespace game
