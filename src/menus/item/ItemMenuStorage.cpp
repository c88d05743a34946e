/*
 * Handles two actions of the item menu: locking equipment, and moving housing items to the
 * warehouse. A lock is switched locally and reported to the server without waiting for an answer.
 * A deposit is queued in _useItems, confirmed by the player, and sent in batches; each successful
 * response triggers the next batch until the queue is empty. Any other response ends the deposit
 * and drops what is left of the queue.
 */
#include "core/const/CommandEffectType.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/WarehouseMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/item/ItemMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"

#include <algorithm>

namespace game {
namespace {

using ItemMenuNo = ItemMenuMsgNo;
using WarehouseNo = WarehouseMenuMsgNo;

// A deposit of 120 items therefore takes three requests, of 50, 50 and 20.
constexpr std::size_t depositMax = 50; // items per request

// Only the first effect counts, and items that take up bag slots are left out.
bool IsWarehouseDeposittableHousingItem(const ItemData& item) {
    return item.itemEffects[0].type == CommandEffectType::HousingObject && item.IsWarehouse() &&
           item.bagSlotConsumption == 0;
}

// Moves up to `max` items out of the front of `items`, in order. With 20 items and a maximum of 50
// it returns all 20 and leaves the vector empty.
template <class Item>
std::vector<Item> TakeFirst(std::vector<Item>& items, std::size_t max) {
    const auto end = items.begin() + static_cast<std::ptrdiff_t>(std::min(items.size(), max));
    std::vector<Item> first(items.begin(), end);
    items.erase(items.begin(), end);
    return first;
}

} // namespace

// Locking items

void ItemMenuMain::SelectItemLocked(const UIItemListData& row) {
    if (!row.canLockItem)
        return;
    UniqueItemData& item = *row.uniqueData;
    // Switched before anything is sent, so the sound, the request and the row below all use the
    // new value. In network versions without item locks, the change stays local.
    item.locked = !item.locked;
    SoundManager::PlaySE(item.locked ? SoundConstant::SE_UI_SCREEN_OK : SoundConstant::SE_UI_SCREEN_CANCEL);
    ItemUniqueIdWithPropertyParameter lock;
    lock.ItemUniqueId = item.uniqueId;
    lock.Property = item.locked;
    if (IsNetworkVersionLater(NetworkVersionConstant::EnableItemLock))
        GetFieldContext().sendBuffer->SendItemProperty({lock});
    _uiItemList->SetItemLockedByUniqueItem(item);
    UpdateInputButtonHint();
}

// Moving housing items to the warehouse

void ItemMenuMain::SetWarehouseDepositBundleButton() {
    const bool isShown =
        _menuType == MenuType::HousingItem && IsNetworkVersionLater(NetworkVersionConstant::ExistStorage);
    _uiItemList->SetSpecialActionButtonActive(isShown);
    if (!isShown)
        return;
    _uiItemList->SetSpecialButtonName(GetText(ItemMenuNo::ITEM_MENU_MSG_MENU_WAREHOUSE_DEPOSIT_BUNDLE));
    _uiItemList->SetSpecialActionButtonEnabled(IsWarehouseDepositBundleButtonEnabled());
}

// Applies the same test to the same rows as the deposit, so the button and the action agree on
// what can be stored.
bool ItemMenuMain::IsWarehouseDepositBundleButtonEnabled() const {
    for (std::int32_t i = 0; i < _uiItemList->GetDataCount(); ++i)
        if (IsWarehouseDeposittableHousingItem(*_uiItemList->GetData(i).masterData))
            return true;
    return false;
}

void ItemMenuMain::OnPointerUpWarehouseDepositBundleButton() {
    // Removes leftovers of an earlier action, which would otherwise be stored too.
    _useItems.clear();
    for (std::int32_t i = 0; i < _uiItemList->GetDataCount(); ++i)
        if (const UIItemListData& row = _uiItemList->GetData(i); IsWarehouseDeposittableHousingItem(*row.masterData))
            AddTradeItem(row, row.itemStack);
    // Can happen with the keyboard or gamepad, whose shortcut checks CanStore but not whether the
    // button is enabled.
    if (_useItems.empty())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The player confirms twice: this question first, then the trade window with the list of
    // items.
    CreateAlert(GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_TITLE_WAREHOUSE_DEPOSIT_BUNDLE),
                GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_MSG_WAREHOUSE_DEPOSIT_BUNDLE),
                [this] { CreateTradeMenu(TradeType::Storage); });
}

void ItemMenuMain::SendItemStorageMove() {
    std::vector<ItemUniqueIdWithStackParameter> deposit;
    // Takes the batch out of the queue before sending, so _useItems holds just the items still to
    // be sent.
    for (const auto& item : TakeFirst(_useItems, depositMax)) {
        ItemUniqueIdWithStackParameter& part = deposit.emplace_back();
        part.ItemUniqueId = item->uniqueId;
        part.Stack = item->stack;
    }
    GetFieldContext().sendBuffer->SendItemStorageMoveReq(std::move(deposit), {});
    _state = StateId::WaitWarehouseResponse;
}

void ItemMenuMain::OnRecvInventoryUpdateEventForWarehouse(const InventoryUpdateEvent& event) {
    using Code = InventoryUpdateResponseCode;
    // Inventory events also arrive for other reasons, and must not end or continue a deposit.
    if (_state != StateId::WaitWarehouseResponse)
        return;
    // The wait goes on between batches, and the player sees one message at the end.
    if (event.responseCode == Code::Success && !_useItems.empty())
        return SendItemStorageMove();
    EndWait();
    // After a failure the remaining batches are given up. If the second of three fails, the first
    // 50 items have already been accepted and the last 20 are never sent.
    _useItems.clear();
    const Message& messages = GetFieldContext().messageResource->warehouseMenuMessage;
    switch (event.responseCode) {
        case Code::Success:
            return CreatePopup(GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_TITLE_WAREHOUSE_DEPOSIT),
                               GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_MSG_WAREHOUSE_DEPOSIT));
        case Code::AlreadyHaveItemGroupId:
            return CreatePopup("",
                               messages.GetMessage(WarehouseNo::WAREHOUSE_MENU_MSG_ERROR_ALREADY_HAVE_ITEM_GROUP_ID));
        case Code::StorageIsFull: {
            const ItemWarehouse& warehouse = GetFieldContext().userData->warehouse;
            // The shop is offered if the paid capacity is below its limit, or if the network
            // version has no such quota. At the limit, for example 200 of 200, the menu just
            // returns to the list.
            const bool canGrow = !IsNetworkVersionLater(NetworkVersionConstant::SendFreePaidItemStorageQuota) ||
                                 warehouse.paidCapacity < warehouse.paidCapacityLimit;
            return canGrow ? CreateAlertForWebShop(WarehouseNo::WAREHOUSE_MENU_MSG_ERROR_WAREHOUSE_FULL)
                           : ReturnToList();
        }
        default:
            return CreatePopup("", messages.GetMessage(WarehouseNo::WAREHOUSE_MENU_MSG_ERROR_UNKNOWN));
    }
}

} // namespace game
