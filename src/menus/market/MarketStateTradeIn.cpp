/*
 * Lets the player pick items, shows the running income, and sells the whole selection to the
 * market. Pressing an unpicked item requests its price, and the reply leads to the pick, after a
 * question about the quantity if needed. The sell button leads through a warning for rare items
 * and the trade window to SellAll, which copies the picks into the queue _unsold. The queue goes
 * out in parts, and each part needs a successful trade-in reply and a successful Fix reply before
 * the next is sent. After the last part or a failure, Restart drops the picks and the rest of the
 * queue.
 */
#include "menus/market/MarketStateTradeIn.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/MarketMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>
#include <limits>

namespace game {
namespace {

using TradeInNo = MarketMenuMsgNo;

constexpr std::int32_t lowestRareRank = 4; // minimum rarity for an additional confirmation
// Largest number of entries in one request. The type matches std::ssize, because std::min needs
// both arguments to have the same type.
constexpr std::ptrdiff_t mostAtOnce = 100;

} // namespace

MarketStateTradeIn::MarketStateTradeIn(UIMarketMenu& menuUI)
    : MarketState(menuUI), _itemList(menuUI, LegacyUIMarketExhibitList::ListType::TradeIn) {
    _itemList.GetItems().onPointerUp = [this](const UIItemListData& row) { OnPointerUpExhibitItemList(row); };
    // Sorting goes through Restart and therefore also discards the current picks.
    _itemList.onSorted = [this] { Restart(true); };
    _itemList.onRefilled = [this] { ShowIncome(); };
    _itemList.GetList().SetSpecialActionButtonActive(true);
    _itemList.GetList().SetSpecialButtonName(menuUI.GetText(TradeInNo::MARKET_MENU_MSG_TRADEIN_DECIDE));
}

void MarketStateTradeIn::Start() {
    _menuUI.Say(TradeInNo::MARKET_MENU_NPC_TRADEIN);
    Restart(true);
    _itemList.GetList().StartOpenAnimation();
    _itemList.GetList().SetListViewShowSelectCursor(!_menuUI.IsTouch());
}

void MarketStateTradeIn::Update() {
    // Update must stay on the left of &&, because it has to run on each call. The button flag is
    // read only when it returns true.
    if (_itemList.Update() && _itemList.GetList().GetSpecialActionButtonPushedFlag())
        OnPointerUpAllTradeInButton();
}

// The picks are cleared before ShowIncome, which then shows totals of 0 and disables the sell
// button. Start and sorting pass true, while the end of a sale passes false.
void MarketStateTradeIn::Restart(bool fromTop) {
    _unsold.clear();
    _itemList.GetItems().ClearPicks();
    _itemList.UpdateItemList(fromTop);
    ShowIncome();
}

// Selection

void MarketStateTradeIn::OnPointerUpExhibitItemList(const UIItemListData& row) {
    ItemPickList& items = _itemList.GetItems();
    // Pressing a picked item takes it back without asking the server. A picked item is therefore
    // never priced again, and its income is not counted twice in GetTradeInMaxCount.
    if (items.IsPicked(*row.uniqueData)) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        items.TogglePick(row);
        return ShowIncome();
    }
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // A copy is kept because the pick is made only after the reply, and possibly after the
    // quantity dialog.
    _selectedItem = row;
    GetContext().sendBuffer->SendMarketTradeInPrice({row.masterData->id});
    _menuUI.StartConnection();
}

void MarketStateTradeIn::OnRecvBazarTradeInPriceEvent(const BazarTradeInPriceEvent&) {
    if (!_selectedItem)
        return;
    const std::int32_t most = GetTradeInMaxCount();
    // Not even one piece fits below the money limit. This is checked first, because Choose(1)
    // below does not test the limit itself.
    if (most < 1)
        return _menuUI.ShowMessage(TradeInNo::MARKET_MENU_ERROR_TITLE_6);
    // A single piece or an item that does not stack leaves no quantity to ask for.
    if (_selectedItem->itemStack < 2 || !_selectedItem->masterData->IsStack())
        return Choose(1);
    const Message& texts = GetContext().messageResource->fieldMessage;
    _menuUI.BeginDialog().PromptNumber(
        texts.GetMessage(FieldMsgNo::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_TITLE_ITEM),
        texts.GetMessage(FieldMsgNo::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_CONTENT_ITEM), most,
        [this](std::int32_t count) { Choose(count); });
}

// Returns how many of the selected item can be sold before the player's money exceeds the range of an int32.
std::int32_t MarketStateTradeIn::GetTradeInMaxCount() const {
    const Inventory& inventory = GetContext().userData->inventory;
    const UIMarketMenu::PriceData& price = _menuUI.prices[_selectedItem->masterData->id];
    // Such a price adds no income, so the limit does not apply. The check also prevents a division
    // by zero below.
    if (price.tradeInPrice < 1)
        return _selectedItem->itemStack;
    // Income from the items already picked counts as money the player has, since it is paid in the
    // same sale.
    const Income income = GetIncome();
    const std::int64_t money = price.currency == BazarPriceCategoryParameter::Gold
                                   ? inventory.gold.money + income.gold
                                   : inventory.kariGold.money + income.kariGold;
    // With 2,147,483,000 in money and pending income, 647 remain up to the limit. At a price of
    // 100 that allows 6 pieces, even from a stack of 20. The result cannot exceed itemStack, so
    // the cast loses nothing.
    return static_cast<std::int32_t>(std::min<std::int64_t>(
        _selectedItem->itemStack, (std::numeric_limits<std::int32_t>::max() - money) / price.tradeInPrice));
}

MarketStateTradeIn::Income MarketStateTradeIn::GetIncome() const {
    Income income;
    const ItemPickList& items = _itemList.GetItems();
    for (const auto& item : items.GetPicked()) {
        // Gold goes to one sum and any other currency to kariGold. Picking 3 pieces at 50 gold and
        // 2 at 20 kariGold gives 150 and 40. A negative price counts as 0, and the product is
        // calculated in 64 bits.
        const UIMarketMenu::PriceData& price = _menuUI.prices[item->itemId];
        (price.currency == BazarPriceCategoryParameter::Gold ? income.gold : income.kariGold) +=
            std::int64_t{std::max(price.tradeInPrice, 0)} * items.GetPickedCount(*item);
    }
    return income;
}

void MarketStateTradeIn::Choose(std::int32_t count) {
    _itemList.GetItems().Pick(*_selectedItem, count);
    ShowIncome();
}

// Has to run after each change to the picks, because the totals, the state of the sell button and
// the hints all depend on them.
void MarketStateTradeIn::ShowIncome() {
    const Income income = GetIncome();
    _itemList.ShowTotal(LegacyUIMarketExhibitList::First, CostIconType::Money, static_cast<std::int32_t>(income.gold));
    _itemList.ShowTotal(LegacyUIMarketExhibitList::Second, CostIconType::EtherStone,
                        static_cast<std::int32_t>(income.kariGold));
    _itemList.GetList().SetSpecialActionButtonEnabled(!_itemList.GetItems().GetPicked().empty());
    ShowHints();
}

// Selling

void MarketStateTradeIn::OnPointerUpAllTradeInButton() {
    const auto& picked = _itemList.GetItems().GetPicked();
    // SendNextPart reads the front of the queue, so a sale must not start without picks.
    if (picked.empty())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // One item of rank 4 or higher is enough for the extra question, which covers the whole
    // selection.
    const bool isRare = std::ranges::any_of(picked, [this](const auto& item) {
        return item->GetItemData(*GetContext().masterDatas)->rareRank >= lowestRareRank;
    });
    if (!isRare)
        return ShowTradeinMenu();
    _menuUI.AskToAgree(TradeInNo::MARKET_MENU_MSG_ALERT_TRADEIN_RAREITEM_TITLE,
                       _menuUI.GetText(TradeInNo::MARKET_MENU_MSG_ALERT_TRADEIN_RAREITEM_TEXT),
                       TradeInNo::MARKET_MENU_MSG_ALERT_TRADEIN_TITLE, [this] { ShowTradeinMenu(); });
}

void MarketStateTradeIn::ShowTradeinMenu() {
    const Income income = GetIncome();
    const ItemPickList& items = _itemList.GetItems();
    TradeData gained, lost;
    gained.gold = static_cast<std::int32_t>(income.gold);
    gained.kariGold = static_cast<std::int32_t>(income.kariGold);
    for (const auto& item : items.GetPicked()) {
        // The trade window gets copies, because the stack is set to the number being sold. Selling
        // 3 from a stack of 10 shows 3 and leaves the inventory entry at 10.
        lost.items.push_back(std::make_shared<UniqueItemData>(*item));
        lost.items.back()->stack = items.GetPickedCount(*item);
    }
    _menuUI.ShowTradeWindow(TradeType::TradeIn, gained, lost, [this] { SellAll(); });
}

void MarketStateTradeIn::SellAll() {
    const ItemPickList& items = _itemList.GetItems();
    _unsold.clear();
    for (const auto& item : items.GetPicked()) {
        _unsold.emplace_back().ItemUniqueId = item->uniqueId;
        _unsold.back().Stack = items.GetPickedCount(*item);
    }
    SendNextPart();
}

// Needs a queue that is not empty. If the server version takes several entries, 250 of them go out
// as 100, 100 and 50. Otherwise each request carries a single entry.
void MarketStateTradeIn::SendNextPart() {
    NetworkCommandBuffer& requests = *GetContext().sendBuffer;
    const bool takesSeveral = GetContext().gameConfigData->IsNetworkVersionLater(
        NetworkVersionConstant::SendTradeInMultiplesItemEfficientVer);
    const auto end = _unsold.begin() + std::min(takesSeveral ? mostAtOnce : 1, std::ssize(_unsold));
    if (takesSeveral)
        requests.SendMarketTradeIn({_unsold.begin(), end});
    else
        requests.SendMarketTradeIn(_unsold.front().ItemUniqueId, _unsold.front().Stack);
    // Erased only after the request has been built from these iterators. From here on, _unsold
    // holds just what has not been sent.
    _unsold.erase(_unsold.begin(), end);
    _menuUI.StartConnection();
}

void MarketStateTradeIn::OnRecvBazarTradeInEvent(const BazarTradeInEvent& event) {
    if (event.result != BazarTradeInEvent::BazarResultCode::Success) {
        // The rest of the queue is dropped. Parts that were already completed are not undone here.
        Restart(false);
        return _menuUI.ShowMessage(TradeInNo::MARKET_MENU_ERROR_TITLE_6);
    }
    GetContext().sendBuffer->SendMarketTradeInFix();
    _menuUI.StartConnection();
}

void MarketStateTradeIn::OnRecvBazarTradeInFixEvent(const BazarTradeInFixEvent& event) {
    const bool isSold = event.result == BazarAccessEvent::BazarResultCode::Success;
    // The next part waits for this reply, so only one part is in progress at a time.
    if (isSold && !_unsold.empty())
        return SendNextPart();
    Restart(false);
    if (!isSold)
        _menuUI.ShowMessage(TradeInNo::MARKET_MENU_ERROR_TITLE_6);
}

void MarketStateTradeIn::OnRecvEvent(const EventPacketBase& event) {
    Receive<&MarketStateTradeIn::OnRecvBazarTradeInPriceEvent, &MarketStateTradeIn::OnRecvBazarTradeInEvent,
            &MarketStateTradeIn::OnRecvBazarTradeInFixEvent>(event);
}

// Keyboard and gamepad

void MarketStateTradeIn::ShowHints() {
    if (_menuUI.IsTouch())
        return;
    using Hint = LegacyUIMenuInputButtonHintType;
    ItemPickList& items = _itemList.GetItems();
    const UIItemListData* const row = items.GetCursorRow();
    // The same button picks and removes, so its text depends on whether the row is picked. Without
    // a cursor row it is disabled, and the sell hint is enabled under the same condition as the
    // sell button.
    _menuUI.SetHints({{Hint::MenuConfirm, &FieldMessageResource::itemMenuMessage,
                       row && items.IsPicked(*row->uniqueData) ? ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_REMOVE
                                                               : ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_TRADEIN,
                       row && items.CanPick(*row)},
                      MenuButtonHints::Back,
                      {Hint::MenuContext1, &FieldMessageResource::marketMenuMessage,
                       TradeInNo::MARKET_MENU_MSG_TRADEIN_DECIDE, !items.GetPicked().empty()},
                      MenuButtonHints::SubMenu});
}

} // namespace game
