/*
 * Runs the item list of one warehouse direction, from filling and picking to confirming the move.
 * Show fills the list through CheckReceive or CheckSend, Select changes the picks, and
 * OnPointerUpExecButton turns them into a request that goes to onExec after a trade window. Pages
 * and changes of order go out through onPage, whose receiver is expected to load the page and call
 * Show again. The owner must set both callbacks before input is handled, since calling an empty
 * std::function throws.
 */
#include "menus/warehouse/WarehouseItemList.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/WarehouseMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/ItemSortType.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuOverlay.h"
#include "menus/warehouse/WarehouseAvatarPreview.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/popup/UIFieldTrade.h"

#include <utility>

namespace game {
namespace {

using WarehouseListNo = WarehouseMenuMsgNo;
using Listed = ItemPickList::Listed;

// Message IDs for one direction. The first row is for withdrawing, the second for depositing.
struct WarehouseTexts {
    std::int32_t title, decision, tradeTitle, equipAlertTitle, equipAlertContent;
};
// Indexed by the value of ShowMode, so the rows must keep the order Receive = 0, Send = 1.
constexpr WarehouseTexts warehouseTexts[] = {
    {WarehouseListNo::WAREHOUSE_MENU_MSG_RECEIVE_ITEM_LIST_TITLE,
     WarehouseListNo::WAREHOUSE_MENU_MSG_RECEIVE_DECISION_NAME, WarehouseListNo::WAREHOUSE_MENU_MSG_RECEIVE_TRADE_TITLE,
     WarehouseListNo::WAREHOUSE_MENU_MSG_RECEIVE_EQUIP_ALERT_TITLE,
     WarehouseListNo::WAREHOUSE_MENU_MSG_RECEIVE_EQUIP_ALERT_CONTENT},
    {WarehouseListNo::WAREHOUSE_MENU_MSG_SEND_ITEM_LIST_TITLE, WarehouseListNo::WAREHOUSE_MENU_MSG_SEND_DECISION_NAME,
     WarehouseListNo::WAREHOUSE_MENU_MSG_SEND_TRADE_TITLE, WarehouseListNo::WAREHOUSE_MENU_MSG_SEND_EQUIP_ALERT_TITLE,
     WarehouseListNo::WAREHOUSE_MENU_MSG_SEND_EQUIP_ALERT_CONTENT},
};
const WarehouseTexts& GetWarehouseTexts(WarehouseItemList::ShowMode mode) {
    return warehouseTexts[static_cast<std::size_t>(mode)];
}

ItemPickList::Texts GetWarehousePickTexts(const FieldContext& context) {
    const Message& texts = context.messageResource->itemMenuMessage;
    return {texts.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT),
            texts.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_REMOVE)};
}

} // namespace

// The members are initialized in the order of their declaration, and this order matters: _items
// needs _context, and _sortFilter needs the list inside _items. The callbacks capture this, so the
// object must stay at its address.
WarehouseItemList::WarehouseItemList(ShowMode mode, MenuOverlay& overlay, WarehouseAvatarPreview& avatarPreview)
    : _mode(mode),
      _overlay(overlay),
      _avatarPreview(avatarPreview),
      _context(overlay.GetFieldContext()),
      _items(_context, GetWarehousePickTexts(_context), overlay.IsTouch(), LegacyUIItemList::LayoutFlag::PageControl),
      _sortFilter(overlay, GetList().GetOrder(),
                  {[this](LegacyUISortFilterItem& popup) { CreateFilterText(popup); },
                   &LegacyUISortFilterItem::CreateItemSortText}) {
    _items.onPointerUp = [this](const UIItemListData& row) { Select(row); };
    _items.onPointerUpBase = [this](const UIItemListData& row) {
        const UserData& player = *_context.userData;
        // The preview needs the bag that holds the item: the warehouse's contents in the form of a
        // bag when withdrawing, the player's own bag when depositing.
        _avatarPreview.OnPointerUpPreview(
            row, _mode == ShowMode::Receive ? player.warehouse.ToItemBag() : player.inventory.bag);
    };
    // The new order must be in the warehouse's data before onPage runs, because WarehouseManager
    // reads it from there when it requests a page. Page 1 is opened because the old page number
    // means nothing in the new order.
    _sortFilter.onChanged = [this] {
        SetSortFilter();
        _avatarPreview.TryClosePreview();
        onPage(1);
    };
    const Message& texts = _context.messageResource->warehouseMenuMessage;
    LegacyUIItemList& list = GetList();
    list.SetTitle(texts.GetMessage(GetWarehouseTexts(mode).title));
    list.SetSpecialButtonName(texts.GetMessage(GetWarehouseTexts(mode).decision));
    list.SetFilterButtonActive(true);
    list.SetSortButtonActive(true);
    SetWarehousePageNo(1, 1);
    // A menu closed by a connection loss may have left another order and filter in the warehouse's data.
    SetSortFilter();
}

WarehouseItemList::~WarehouseItemList() { GetList().Destroy(); }

// Sets the number of pages before the current page, so that the page is chosen within the new
// range.
void WarehouseItemList::SetWarehousePageNo(std::int32_t page, std::int32_t maxPage) {
    GetList().pageControl->SetPages(maxPage);
    GetList().pageControl->SetCurrentPage(page);
}

// Filling the list

void WarehouseItemList::Show(bool fromTop) {
    const ItemWarehouse& warehouse = _context.userData->warehouse;
    const ItemBag& bag = _context.userData->inventory.bag;
    LegacyUIItemList& list = GetList();
    // The warehouse arrives from the server by pages, so its count is the stored total and not the
    // number of rows. When depositing, the bag's count is shown, and the warehouse's beside it.
    if (_mode == ShowMode::Receive) {
        _items.FillFromWarehouse([this](const auto& item, const auto& master) { return CheckReceive(item, master); },
                                 fromTop);
        list.SetCount(warehouse.allItemCount, warehouse.capacity);
    } else {
        _items.Fill([this](const auto& item, const auto& master) { return CheckSend(item, master); }, fromTop);
        list.SetCount(bag.GetUIItemNum(*_context.masterDatas), bag.maxNum);
        list.SetWarehouseItemCount(warehouse.allItemCount, warehouse.capacity);
    }
    UpdateExecButton();
    // Show also refreshes a list that is already open, and then the animation must not start
    // again.
    if (!list.IsOpen())
        list.StartOpenAnimation();
}

void WarehouseItemList::Close() {
    _avatarPreview.TryClosePreview();
    ClearSelection();
    // Puts the default order and filter back, and SetSortFilter copies them to the warehouse's
    // data, so the next page request does not use this list's settings.
    GetList().SetSortType({});
    GetList().SetFilterList({});
    SetSortFilter();
    if (GetList().IsOpen())
        GetList().StartCloseAnimation();
}

// Returns whether an item can be withdrawn. That is always possible if it needs no slot in the bag, or is added to a
// stack there.
Listed WarehouseItemList::CheckReceive(const UniqueItemData& item, const ItemData& master) const {
    const ItemBag& bag = _context.userData->inventory.bag;
    // Each item picked so far counts as one slot. With 5 blank slots and 4 picks, another item is
    // still possible; with 5 picks, only items that are already picked, need no slot or join a
    // stack. Picked items must pass, or the player could not remove them from the selection.
    if (_items.IsPicked(item) || master.bagSlotConsumption <= 0 ||
        std::ssize(_items.GetPicked()) < bag.GetBlankSlotNum(*_context.masterDatas))
        return Listed::Yes;
    // A stack takes the item if it has the same ID and buildup and is not full. With a maximum of
    // 99, a stack of 98 qualifies and one of 99 does not.
    const auto joins = [&](const auto& other) {
        return other->itemId == item.itemId && other->buildup == item.buildup && other->stack < master.GetMaxStack();
    };
    return master.IsStack() && std::ranges::any_of(bag.items, joins) ? Listed::Yes : Listed::Disabled;
}

Listed WarehouseItemList::CheckSend(const UniqueItemData& item, const ItemData& master) const {
    const ItemWarehouse& warehouse = _context.userData->warehouse;
    // Cores can be attached to equipment while they remain in the bag. With a stack of 3, two
    // attached cores leave one to deposit, while three attached cores take the item out of the
    // list.
    const std::int32_t usedCores =
        master.IsEquipSlotCore() ? _context.userData->inventory.bag.GetAttachEquipSlotCount(item.uniqueId) : 0;
    // These reasons concern the item itself and give No. A lack of room in the warehouse gives
    // Disabled below, since it can change with the selection.
    if (!master.IsShownInItemBag() || !master.IsWarehouse() || usedCores >= item.stack ||
        _context.saveData->GetEquipCharacterId(item.uniqueId) != 0)
        return Listed::No;
    // Each pick reserves one place. With 98 of 100 places used, a second item can be picked after
    // the first (99 < 100), but not a third (100 < 100 is false).
    return _items.IsPicked(item) || master.bagSlotConsumption < 1 ||
                   warehouse.allItemCount + std::ssize(_items.GetPicked()) < warehouse.capacity
               ? Listed::Yes
               : Listed::Disabled;
}

// Selection

void WarehouseItemList::Select(const UIItemListData& row) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _avatarPreview.TryClosePreview();
    const Message& texts = _context.messageResource->warehouseMenuMessage;
    // CheckSend leaves equipped items out when the list is filled. This check also covers an item
    // that was equipped after that.
    if (_context.saveData->GetEquipCharacterId(row.uniqueData->uniqueId) != 0)
        return _overlay.ShowPopupOk(texts.GetMessage(GetWarehouseTexts(_mode).equipAlertTitle),
                                    texts.GetMessage(GetWarehouseTexts(_mode).equipAlertContent));
    // Captures a copy of the row, because the number prompt calls this after Select has returned,
    // when the reference may no longer be valid.
    const auto pick = [this, row](std::int32_t count) {
        _items.Pick(row, count);
        UpdateExecButton();
    };
    // A picked item is removed at once, with its whole count. To change the number, the player
    // removes the item and picks it again.
    if (_items.IsPicked(*row.uniqueData)) {
        _items.TogglePick(row);
        UpdateExecButton();
    } else if (row.itemStack == 1) {
        pick(1);
    } else if (row.itemStack > 1) {
        const Message& field = _context.messageResource->fieldMessage;
        // The stack size is the upper limit of the prompt. Only stacks of two or more get here, as
        // a single item leaves nothing to ask.
        _overlay.BeginDialog().PromptNumber(
            field.GetMessage(FieldMsgNo::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_TITLE_ITEM),
            field.GetMessage(FieldMsgNo::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_CONTENT_ITEM), row.itemStack, pick);
    }
}

// Must be called after each change of the picks, since the button is shown and enabled only while
// something is picked.
void WarehouseItemList::UpdateExecButton() {
    GetList().SetSpecialActionButtonActive(HasSelectedItem());
    GetList().SetSpecialActionButtonEnabled(HasSelectedItem());
}

void WarehouseItemList::OnPointerUpExecButton() {
    if (!HasSelectedItem())
        return;
    _avatarPreview.TryClosePreview();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    TradeData moved;
    WarehouseManager::Items items;
    for (const auto& item : _items.GetPicked()) {
        // The trade window gets copies, because their stack is set to the picked number. If 5 of a
        // stack of 20 are picked, the copy has 5 while the player's item keeps 20, and the request
        // holds the same ID with 5.
        moved.items.push_back(std::make_shared<UniqueItemData>(*item));
        moved.items.back()->stack = _items.GetPickedCount(*item);
        items.emplace_back().ItemUniqueId = item->uniqueId;
        items.back().Stack = moved.items.back()->stack;
    }
    const bool isReceive = _mode == ShowMode::Receive;
    // The two sides of the window depend on the direction: the items are in the first TradeData
    // when withdrawing and in the second when depositing, and the other stays empty. The callback
    // owns its list of items, so later changes of the selection do not affect what is moved.
    _overlay
        .ShowTradeWindow(TradeType::None, isReceive ? moved : TradeData(), isReceive ? TradeData() : moved,
                         [this, items = std::move(items)] { onExec(items); })
        .setTitle(_context.messageResource->warehouseMenuMessage.GetMessage(GetWarehouseTexts(_mode).tradeTitle));
}

// Buttons

bool WarehouseItemList::UpdateButtons() {
    const LegacyUIItemList& list = GetList();
    const std::int32_t page = list.pageControl->GetTurnedPage();
    // Handles at most one action per call, in this priority: move, filter, sort, page.
    if (list.GetSpecialActionButtonPushedFlag())
        OnPointerUpExecButton();
    else if (list.GetFilterButtonPushedFlag())
        OnPointerUpFilterButton();
    else if (list.GetSortButtonPushedFlag())
        OnPointerUpSortButton();
    else if (page != 0)
        OpenPage(page);
    else
        return false;
    return true;
}

void WarehouseItemList::TurnPage(std::int32_t step) { OpenPage(GetList().pageControl->GetPageAfter(step)); }

void WarehouseItemList::OpenPage(std::int32_t page) {
    // Page 0 stands for no page, so TurnPage can pass on the page control's result unchecked.
    if (page == 0)
        return;
    _avatarPreview.TryClosePreview();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    onPage(page);
}

void WarehouseItemList::CreateFilterText(LegacyUISortFilterItem& popup) const {
    // Only the warehouse list is filtered by the server, so only there does its version limit the
    // choice. WarehouseManager makes the same distinction when it builds the page request.
    if (_mode == ShowMode::Receive &&
        !_context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::StorageFilterParameterVer))
        popup.CreateWarehouseFilterText(*_context.gameConfigData); // older servers support only some filters
    else
        popup.CreateItemFilterText(*_context.gameConfigData);
}

// Sets the order and filter in the warehouse's data, which the server applies.
void WarehouseItemList::SetSortFilter() {
    // The warehouse's settings belong to the withdrawal list. A deposit list sorts the bag and
    // must leave them alone.
    if (_mode != ShowMode::Receive)
        return;
    ItemWarehouse& warehouse = _context.userData->warehouse;
    warehouse.SetSortType(GetList().GetSortType());
    warehouse.SetFilterType(GetList().GetFilterList());
}

} // namespace game
