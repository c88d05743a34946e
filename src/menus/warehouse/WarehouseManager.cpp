/*
 * Carries out the warehouse's server requests one at a time and reports each result to a callback.
 * Begin stores the kind of request and its callback and shows the connection, and the matching Res
 * method ends it with End or ShowErrorPopup. Answers that don't fit the current _request are
 * ignored. Long moves are split into parts that SendMove sends one after another, each after the
 * success of the last.
 */
#include "menus/warehouse/WarehouseManager.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/WarehouseMenuMsgNo.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuOverlay.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/ItemStorageMessages.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using StorageNo = WarehouseMenuMsgNo;
using StorageVersion = NetworkVersionConstant;

// Has the type that std::ssize returns, because std::min needs both arguments to be of the same
// type.
constexpr std::ptrdiff_t mostMovedAtOnce = 50;

// An answer without a result code counts as a success, as does the code 0.
bool HasStorageFailed(const std::optional<ByteParameter>& result) { return result && result->value != 0; }

} // namespace

// Replaces the stored callback, so a new request must wait until the last one has ended.
void WarehouseManager::Begin(Request request, Answer answer) {
    _request = request;
    _answer = std::move(answer);
    _overlay.StartConnection();
}

void WarehouseManager::End(bool success) {
    _request = Request::None;
    // Drops the parts that were not sent yet, for example after a failure in the middle of a long
    // move.
    _items.clear();
    _overlay.EndConnection();
    // The callback is taken out and all state is reset before the call, so it can start the next
    // request right away. Calling it first would let this method erase the new request's callback.
    std::exchange(_answer, nullptr)(success);
}

void WarehouseManager::ShowErrorPopup(std::int32_t text, bool asksForShop) {
    const std::string& message = _overlay.GetFieldContext().messageResource->warehouseMenuMessage.GetMessage(text);
    // Cleared at once, so that late answers are ignored while the popup is open. The callback
    // waits until the player has closed the popup.
    _request = Request::None;
    _overlay.EndConnection();
    if (!asksForShop)
        return _overlay.ShowPopupOk("", message, [this] { End(false); });
    _overlay.ShowPopupYesNo(
        "", message,
        [this] {
            // Set before End, so the callback can already see that the player wants the shop.
            nextWebShop = true;
            End(false);
        },
        [this] { End(false); });
}

// Requests

void WarehouseManager::ReqItemStorageNum(Answer answer) {
    Begin(Request::Num, std::move(answer));
    _overlay.GetFieldContext().sendBuffer->SendItemStorageNumReq();
}

void WarehouseManager::ReqItemStorageListPage(std::int32_t page, Answer answer) {
    Begin(Request::ListPage, std::move(answer));
    const FieldContext& context = _overlay.GetFieldContext();
    const ItemWarehouse& warehouse = context.userData->warehouse;
    // Pages count from 1, and both limits are inclusive indexes from 0. If PageSize were 20, page
    // 2 would ask for 20 to 39.
    const std::int32_t first = PageSize * (page - 1), last = PageSize * page - 1;
    // Newer servers take the filters as one set of parameters, older ones as four separate values.
    // The order and filter come from the warehouse's data, where WarehouseItemList puts them.
    if (context.gameConfigData->IsNetworkVersionLater(StorageVersion::StorageFilterParameterVer))
        context.sendBuffer->SendItemStorageListPageReq(first, last, warehouse.GetSortType(),
                                                       warehouse.GetFilterParams());
    else
        context.sendBuffer->SendItemStorageListPageReq(
            first, last, warehouse.GetSortType(), warehouse.GetFilterAlchemyMaterial(), warehouse.GetFilterWeapon(),
            warehouse.GetFilterProtectors(), warehouse.GetFilterOthers());
}

void WarehouseManager::ReqItemStorageMoveSend(Items items, Answer answer) {
    _items = std::move(items);
    _isSending = true;
    Begin(Request::Move, std::move(answer));
    SendMove();
}

void WarehouseManager::ReqItemStorageMoveReceive(Items items, Answer answer) {
    _items = std::move(items);
    _isSending = false;
    Begin(Request::Move, std::move(answer));
    SendMove();
}

// Takes up to 50 items from the front and removes them from _items as they are sent, so _items
// holds just what is left. 120 items go out as 50, 50 and 20.
void WarehouseManager::SendMove() {
    const auto end = _items.begin() + std::min(mostMovedAtOnce, std::ssize(_items));
    Items part(_items.begin(), end);
    _items.erase(_items.begin(), end);
    NetworkCommandBuffer& server = *_overlay.GetFieldContext().sendBuffer;
    // The first argument holds deposits and the second withdrawals; the other one stays empty.
    if (_isSending)
        server.SendItemStorageMoveReq(std::move(part), {});
    else
        server.SendItemStorageMoveReq({}, std::move(part));
}

// Responses

void WarehouseManager::ResItemStorageNum(const ItemStorageNumEvent& event) {
    if (_request != Request::Num)
        return;
    if (HasStorageFailed(event.ResultBinary))
        ShowErrorPopup(StorageNo::WAREHOUSE_MENU_MSG_ERROR_UNKNOWN);
    else
        End(true);
}

void WarehouseManager::ResItemStorageListPage(const ItemStorageListPageEvent& event) {
    if (_request != Request::ListPage)
        return;
    if (HasStorageFailed(event.ResultBinary))
        return ShowErrorPopup(StorageNo::WAREHOUSE_MENU_MSG_ERROR_UNKNOWN);
    ItemWarehouse& warehouse = _overlay.GetFieldContext().userData->warehouse;
    warehouse.items.clear(); // otherwise, SetItem would overwrite items that other objects still use
    warehouse.Resize(static_cast<std::int32_t>(event.ItemData.size()));
    for (std::int32_t i = 0; i < std::ssize(event.ItemData); ++i)
        warehouse.SetItem(i, event.ItemData[static_cast<std::size_t>(i)]);
    // The number of items that match the filter, which can be larger than the page just stored.
    warehouse.itemCount = event.FilterdStorageNum;
    End(true);
}

void WarehouseManager::ResItemStorageMove(const InventoryUpdateEvent& event) {
    using Code = InventoryUpdateResponseCode;
    if (_request != Request::Move)
        return;
    const FieldContext& context = _overlay.GetFieldContext();
    const ItemWarehouse& warehouse = context.userData->warehouse;
    switch (event.responseCode) {
        case Code::Success:
            // Success confirms one part. The callback runs only after the last one, and the
            // connection display stays on in between. If a later part fails, the earlier ones have
            // already been moved, although the callback gets false.
            return _items.empty() ? End(true) : SendMove();
        case Code::BagIsFull:
            // A full bag or warehouse can be remedied with more slots, so these two errors offer
            // the shop, while the others only show a message.
            return ShowErrorPopup(StorageNo::WAREHOUSE_MENU_MSG_ERROR_BAG_FULL, true);
        case Code::StorageIsFull:
            // Don't offer the shop if the player has already bought the maximum number of slots.
            if (context.gameConfigData->IsNetworkVersionLater(StorageVersion::SendFreePaidItemStorageQuota) &&
                warehouse.paidCapacity >= warehouse.paidCapacityLimit)
                return End(false);
            return ShowErrorPopup(StorageNo::WAREHOUSE_MENU_MSG_ERROR_WAREHOUSE_FULL, true);
        case Code::AlreadyHaveItemGroupId:
            return ShowErrorPopup(StorageNo::WAREHOUSE_MENU_MSG_ERROR_ALREADY_HAVE_ITEM_GROUP_ID);
        default:
            return ShowErrorPopup(StorageNo::WAREHOUSE_MENU_MSG_ERROR_UNKNOWN);
    }
}

} // namespace game
