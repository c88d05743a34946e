/*
 * Lets the player pick items, and optionally money, to give away. ItemPickList owns the rows and
 * the selection, and passes on presses of rows that can be picked; this class decides whether a
 * press deselects the row, picks it at once or asks for a number first. Changes to the selection
 * reach the owner through onChanged, after which GetGifts builds the trade data. Update compares
 * the inventory with what was last shown, and refills the list when they differ.
 */
#include "menus/GiftList.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FieldOPCMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/TradeMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuOverlay.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/input/UIInputNumber.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <utility>

namespace game {

// The sort filter needs the list inside _items, so _items must stay declared before it. The filter
// callback reads hasMoney when the popup opens, because the owner sets it only after construction.
GiftList::GiftList(MenuOverlay& overlay)
    : _overlay(overlay),
      _context(overlay.GetFieldContext()),
      _items(_context,
             {_context.messageResource->itemMenuMessage.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT),
              _context.messageResource->itemMenuMessage.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_REMOVE)},
             overlay.IsTouch()),
      _sortFilter(overlay, GetList().GetOrder(),
                  {[this](LegacyUISortFilterItem& popup) {
                       if (hasMoney)
                           popup.CreateItemFilterText(false, false);
                       else
                           popup.CreateItemFilterText(*_context.gameConfigData);
                   },
                   &LegacyUISortFilterItem::CreateItemSortText}) {
    _items.onPointerUp = [this](const UIItemListData& row) { OnPointerUp(row); };
    GetList().SetFilterButtonActive(true);
    GetList().SetSortButtonActive(true);
    _sortFilter.onChanged = [this] { Refill(true); };
}

GiftList::~GiftList() { GetList().Destroy(); }

void GiftList::Fill(ItemPickList::Check check) {
    _check = std::move(check);
    Refill(true);
    if (!GetList().IsOpen())
        GetList().StartOpenAnimation();
}

void GiftList::Refill(bool fromTop) {
    Inventory& inventory = _context.userData->inventory;
    // Refilling can drop picks but doesn't add any, so comparing the number of picks is enough to
    // detect a change. The owner must have set onChanged by then, since calling an empty
    // std::function throws.
    const std::size_t before = _items.GetPicked().size();
    // Remember what this refill shows, or Update would find a difference again in every frame.
    _shownRevision = inventory.bag.GetRevision();
    _shownMoney = inventory.gold.money;
    if (hasMoney)
        GetList().SetMoney(
            _context.messageResource->tradeMenuMessage.GetMessage(TradeMenuMsgNo::TRADE_MENU_MSG_LIST_MONEY),
            _shownMoney);
    _items.Fill(_check, fromTop);
    GetList().SetCount(inventory.bag.GetUIItemNum(*_context.masterDatas), inventory.bag.maxNum);
    if (_items.GetPicked().size() != before)
        onChanged();
}

void GiftList::Clear() {
    _items.ClearPicks();
    onChanged();
}

TradeData GiftList::GetGifts() const {
    TradeData gifts;
    for (const auto& item : _items.GetPicked()) {
        // Money is picked like an item, under a reserved ID, but is stored as gold instead of in
        // the item list.
        if (item->uniqueId == LegacyUIItemList::MoneyItemId) {
            gifts.gold = _items.GetPickedCount(*item);
            continue;
        }
        UniqueItemData& gift = *gifts.items.emplace_back(std::make_shared<UniqueItemData>());
        gift.itemId = item->itemId;
        gift.uniqueId = item->uniqueId;
        gift.overLimit = item->overLimit;
        gift.buildup = item->buildup;
        // This is the number to give, not the number owned: 3 picked from a stack of 10 gives 3.
        gift.stack = _items.GetPickedCount(*item);
    }
    return gifts;
}

// Per-frame update

bool GiftList::Update() {
    // The list is updated even during an animation; only the work after it waits.
    GetList().Update();
    if (IsAnimation())
        return false;
    const Inventory& inventory = _context.userData->inventory;
    // A change of money matters only if money is listed.
    const bool isChanged =
        _shownRevision != inventory.bag.GetRevision() || (hasMoney && _shownMoney != inventory.gold.money);
    // The check is empty until the first Fill, so nothing is refilled before that. The refill
    // keeps the scroll position.
    if (_check && isChanged) // the server has changed the available items since the list was first filled
        Refill(false);
    if (GetList().GetFilterButtonPushedFlag())
        _sortFilter.OpenFilter();
    else if (GetList().GetSortButtonPushedFlag())
        _sortFilter.OpenSort();
    else
        return true;
    return false;
}

// Selecting gifts

void GiftList::OnPointerUp(const UIItemListData& row) {
    // Tested before the limit, so that a full selection can still be reduced.
    if (_items.IsPicked(*row.uniqueData)) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        _items.TogglePick(row);
        return onChanged();
    }
    if (_items.GetPicked().size() >= mostGifts)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // A tutorial takes a single piece and skips the number dialog.
    if (_context.tutorialContext)
        return Choose(row, 1);
    // There is nothing to ask for a single piece or an item that doesn't stack, so the whole row
    // is picked.
    if (row.itemStack < 2 || !row.masterData->IsStack())
        return Choose(row, row.itemStack);
    using No = FieldMsgNo;
    const Message& texts = _context.messageResource->fieldMessage;
    const bool isItem = row.IsItem();
    // The dialog answers later, when the list may have been refilled, so its callback keeps a copy
    // of the row. The stack size is passed along with the texts.
    UIPopupWindow& popup = _overlay.BeginDialog().PromptNumber(
        isItem ? texts.GetMessage(No::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_TITLE_ITEM)
               : texts.GetMessage(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_TITLE_MONEY),
        isItem ? texts.GetMessage(No::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_CONTENT_ITEM)
               : texts.GetMessage(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_CONTENT_MONEY),
        row.itemStack, [this, row](std::int32_t count) { Choose(row, count); });
    if (!isItem)
        popup.getUIInputNumber().setTexts("", texts.GetMessage(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_MONEY));
}

void GiftList::Choose(const UIItemListData& row, std::int32_t count) {
    _items.Pick(row, count);
    onChanged();
}

// Does nothing if the list isn't open, so it can be called more than once.
void GiftList::StartCloseAnimation() {
    if (GetList().IsOpen())
        GetList().StartCloseAnimation();
}

} // namespace game
