/*
 * Runs the player's stall as two alternating lists, the slots and the inventory items that can be
 * offered, with _isChoosingItem deciding which one gets input, hints and cursor. Each request is
 * followed by StartConnection, and its reply comes back through OnRecvEvent to a handler that
 * takes the next step. Adding an offer passes from the price request through two popups and the
 * fee check to the exhibit request, while _selectedItem, _selectExhibitStack and
 * _selectExhibitPrice carry the choice between these steps. Adding, withdrawing and collecting all
 * end with a second "Fix" request, and its success reloads the slots from the server instead of
 * editing them locally.
 */
#include "menus/market/MarketStateExhibit.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/MarketMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/UserData.h"
#include "data/player/item/MaterialUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/market/UIPopupWindowItemInfo.h"
#include "menus/market/UIPopupWindowMarketPriceAndQuantity.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <utility>

namespace game {
namespace {

using ExhibitNo = MarketMenuMsgNo;
using ExhibitHint = LegacyUIMenuInputButtonHintType;
using ExhibitState = ExhibitStateCodeParameter;
using ExhibitFix = BazarAccessEvent::BazarResultCode;

UICanvas& GetExhibitPopupCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU); }

} // namespace

// The callbacks capture this, so the object has to stay at one address for as long as the two
// lists can call them.
MarketStateExhibit::MarketStateExhibit(UIMarketMenu& menuUI)
    : MarketState(menuUI),
      _slotList(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *GetContext().uiCreator,
                *GetContext().messageResource, *GetContext().masterDatas),
      _itemList(menuUI, LegacyUIMarketExhibitList::ListType::Exhibit) {
    _slotList.GetWindow().SetTitle(menuUI.GetText(ExhibitNo::MARKET_MENU_SLOT_LIST_TITLE));
    _slotList.onButton = [this](const UIExhibitItemData& slot, std::int32_t) { OnPointerUpSlotList(slot); };
    _itemList.GetItems().onPointerUp = [this](const UIItemListData& row) { OnPointerUpExhibitItemList(row); };
    // A new sort order moves the rows, so the list is rebuilt from the top.
    _itemList.onSorted = [this] { _itemList.UpdateItemList(true); };
    // The confirm hint depends on the row under the cursor, which a refill can change.
    _itemList.onRefilled = [this] { ShowHints(); };
}

MarketStateExhibit::~MarketStateExhibit() { _slotList.Destroy(); }

// Only requests the slots. The list opens in ShowSlotList when the reply arrives, which is why
// GoBackByStep can reuse this method to return from the item list.
void MarketStateExhibit::Start() {
    _menuUI.Say(ExhibitNo::MARKET_MENU_NPC_EXHIBIT_SLOT);
    SendSlotListReq();
}

// Returns false when the slots are already showing, because there is no earlier step within this
// state. Otherwise _isChoosingItem stays true until the reply, so that ShowSlotList knows it must
// close the item list.
bool MarketStateExhibit::GoBackByStep() {
    if (!_isChoosingItem)
        return false;
    Start();
    return true;
}

// Stall

void MarketStateExhibit::SendSlotListReq() {
    GetContext().sendBuffer->SendMarketPersonalExhibition();
    _menuUI.StartConnection();
}

// Makes one row per slot of the quota and fills them from the front. With a quota of 5 and 2
// offers, rows 0 and 1 hold offers, and rows 2 to 4 keep an empty slotData, which marks a free
// slot.
void MarketStateExhibit::ShowSlotList(const BazarPersonalExhibitionEvent& event) {
    const MasterItemData& items = *GetContext().masterDatas->masterItemData;
    constexpr std::int32_t mostRows = 1000; // protects against invalid server data
    // A negative quota becomes 0 here. Cast directly to size_t, it would turn into an enormous row
    // count.
    std::vector<UIExhibitItemData> rows(static_cast<std::size_t>(std::clamp(event.ExhibitQuota, 0, mostRows)));
    // The smaller size is the limit, so offers beyond the quota are left out and missing offers
    // are not read.
    for (std::size_t i = 0; i < std::min(rows.size(), event.Items.size()); ++i) {
        rows[i].slotData = event.Items[i];
        rows[i].itemData = items.GetById(event.Items[i].ItemMstId);
    }
    _slotList.GetWindow().SetCount(std::to_string(event.ExhibitQuota));
    _slotList.SetRows(std::move(rows));
    // Reads and clears the flag in one step: the item list closes only if it was in use, and
    // ShowHints below already sees the slot list as the active one.
    if (std::exchange(_isChoosingItem, false))
        _itemList.StartCloseAnimation();
    // After a withdrawal or collection the slot list is still open, and then only its rows are
    // replaced.
    if (!_slotList.IsOpen())
        _slotList.StartOpenAnimation();
    if (!_menuUI.IsTouch())
        _slotList.SetListViewDefaultSelectCursorAndScroll();
    ShowHints();
}

// The slot's content decides what a press does: a free slot leads to the item list, a sold offer
// is collected, an offer in state Unknown is ignored, and one in another state is withdrawn.
void MarketStateExhibit::OnPointerUpSlotList(const UIExhibitItemData& slot) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // This check has to come first, because slotData is dereferenced below.
    if (!slot.slotData)
        return ShowItemList();
    const BazarExhibitParameter& exhibit = *slot.slotData;
    if (exhibit.State == ExhibitState::Unknown)
        return;
    if (exhibit.State == ExhibitState::Sold)
        GetContext().sendBuffer->SendMarketCollectSoldPrice(exhibit.ExhibitId);
    else
        GetContext().sendBuffer->SendMarketExhibitCancel(exhibit.ExhibitId, exhibit.RemainingTime);
    _menuUI.StartConnection();
}

void MarketStateExhibit::ShowItemList() {
    const ItemBag& bag = GetContext().userData->inventory.bag;
    // Set before ShowHints runs at the end, since the flag selects the hints and the list that
    // shows the cursor. The price reply is also ignored without it.
    _isChoosingItem = true;
    _slotList.StartCloseAnimation();
    _itemList.UpdateItemList(true);
    // Shows how many fee tickets the player has, using the same count that CheckPayment later
    // compares with the fee.
    _itemList.ShowTotal(LegacyUIMarketExhibitList::Second, CostIconType::GachaTicket,
                        MaterialUtil::CountFree(_menuUI.market.FeesTicketItemMstId, bag));
    _itemList.GetList().StartOpenAnimation();
    _menuUI.Say(ExhibitNo::MARKET_MENU_NPC_EXHIBIT_ITEM);
    ShowHints();
}

// Adding an offer

void MarketStateExhibit::OnPointerUpExhibitItemList(const UIItemListData& row) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Keeps a copy of the row, because the popups and the final request need it long after this
    // callback has returned.
    _selectedItem = row;
    GetContext().sendBuffer->SendMarketTradeInPrice({row.masterData->id});
    _menuUI.StartConnection();
}

// The event's content is not used: the popup reads the prices from _menuUI.prices. A reply that
// arrives after the item list was left must not open a popup, and without a selected item there
// would be nothing to dereference.
void MarketStateExhibit::OnRecvBazarTradeInPriceEvent(const BazarTradeInPriceEvent&) {
    if (_isChoosingItem && _selectedItem)
        CreatePopupItemInfo();
}

void MarketStateExhibit::CreatePopupItemInfo() {
    const ItemData& item = *_selectedItem->masterData;
    const UIMarketMenu::PriceData& price = _menuUI.prices[item.id];
    const auto popup = std::make_shared<UIPopupWindowItemInfo>(GetContext(), item);
    popup->setMarketData(_menuUI.GetMarketName(), _selectedItem->itemStack, price.bazarPrice, price.tradeInPrice,
                         BazarPriceCategoryParameter::Gold);
    popup->addCommand({.caption = _menuUI.GetText(ExhibitNo::MARKET_MENU_EXHIBIT_CANCEL),
                       .color = UIGlobal::BUTTON_NO_COLOR,
                       .seId = SoundConstant::SE_UI_SCREEN_CANCEL});
    // This and setEnterKeyLastButton refer to the button added last, so each must directly follow
    // its own addCommand. Swapping them would put the back key on the exhibit button.
    popup->setBackKeyLastButton();
    popup->addCommand(
        {.caption = _menuUI.GetText(ExhibitNo::MARKET_MENU_BUTTON_EXHIBIT), .color = UIGlobal::BUTTON_YES_COLOR});
    popup->setEnterKeyLastButton();
    _menuUI.AskPopup(popup, [this] { CreatePopupExhibitNum(); });
    // The item can be offered only if it may be traded at all and its currency is the one this
    // market uses. Otherwise the player can still read the prices and cancel.
    popup->getButton(UIPopupWindow::YES)
        .setEnableControl(item.IsBazar() && item.bazarCurrency == _menuUI.market.PriceCategory);
}

// A negative bazarPrice means that no price is known, and selects a different explanation. A price
// of 0 still counts as known.
void MarketStateExhibit::CreatePopupExhibitNum() {
    const std::int32_t price = _menuUI.prices[_selectedItem->masterData->id].bazarPrice;
    const std::string explanation =
        TextUtil::Replace(_menuUI.GetText(price < 0 ? ExhibitNo::MARKET_MENU_EXHIBIT_EDIT_CONTENT_UNKNOWN
                                                    : ExhibitNo::MARKET_MENU_EXHIBIT_EDIT_CONTENT),
                          _selectedItem->masterData->name, std::to_string(_selectedItem->itemStack),
                          _menuUI.GetMarketName(), TextUtil::GetNumberTextWithComma(price));
    const auto popup = std::make_shared<UIPopupWindowMarketPriceAndQuantity>(
        GetExhibitPopupCanvas(), *GetContext().messageResource, explanation, _selectedItem->itemStack);
    // Price and quantity are read from the popup when the player confirms, so later edits in its
    // fields are included.
    _menuUI.AskPopup(popup, [this, popup] { CheckPayment(popup->getPriceForOne(), popup->getQuantity()); });
    popup->SetDefaultPrice(price);
    // What follows concerns only keyboard and gamepad, where the two input fields need buttons of
    // their own.
    if (_menuUI.IsTouch())
        return;
    popup->SetInputNavigationEnabled();
    _menuUI.SetHints({MenuButtonHints::Confirm,
                      MenuButtonHints::Back,
                      {ExhibitHint::MenuContext1, &FieldMessageResource::marketMenuMessage,
                       ExhibitNo::MARKET_MENU_EXHIBIT_INPUT_PRICE_FOR_BUTTON_HINT},
                      {ExhibitHint::MenuContext2, &FieldMessageResource::marketMenuMessage,
                       ExhibitNo::MARKET_MENU_EXHIBIT_INPUT_QUANTITY_FOR_BUTTON_HINT}});
}

// Settles how the fee is paid. Tickets come first and need no further question. Without enough of
// them the fee is taken in kariGold, provided that the player has enough and agrees.
void MarketStateExhibit::CheckPayment(std::int32_t price, std::int32_t count) {
    const Inventory& inventory = GetContext().userData->inventory;
    const BazarAccessEvent& market = _menuUI.market;
    if (price == 0)
        return _menuUI.ShowMessage(ExhibitNo::MARKET_MENU_ALERT_ZERO_PRICE_TITLE);
    // Both values are stored before any branch that sends, because the agreement dialog may call
    // SendExhibitItem only later.
    _selectExhibitStack = count;
    _selectExhibitPrice = price * count;
    // Tickets being offered cannot also pay the fee. With a fee of 1 and 5 tickets in the bag,
    // offering 4 leaves 1 and the ticket pays, while offering all 5 leaves 0 and the check moves
    // on to kariGold.
    const std::int32_t exhibited = _selectedItem->masterData->id == market.FeesTicketItemMstId ? count : 0;
    if (MaterialUtil::CountFree(market.FeesTicketItemMstId, inventory.bag) - exhibited >= market.FeesTicketNumber)
        return SendExhibitItem(false);
    // Having exactly the fee is enough, as only a smaller amount is refused.
    if (inventory.kariGold.money < market.FeesKariGold)
        return _menuUI.ShowMessage(ExhibitNo::MARKET_MENU_ERROR_TITLE_4);
    _menuUI.AskToAgree(ExhibitNo::MARKET_MENU_ALERT_KARI_GOLD_TITLE,
                       TextUtil::Replace(_menuUI.GetText(ExhibitNo::MARKET_MENU_ALERT_KARI_GOLD_CONTENT),
                                         TextUtil::GetNumberTextWithComma(market.FeesKariGold)),
                       ExhibitNo::MARKET_MENU_BUTTON_USE, [this] { SendExhibitItem(true); });
}

// Needs _selectedItem and the two values stored by CheckPayment. The unique ID names the
// particular stack in the inventory, not just the type of item.
void MarketStateExhibit::SendExhibitItem(bool paysInKariGold) {
    GetContext().sendBuffer->SendMarketExhibitItem(_selectedItem->uniqueData->uniqueId, _selectExhibitStack,
                                                   _selectExhibitPrice, paysInKariGold);
    _menuUI.StartConnection();
}

// Success only brings the quote, and the offer is completed by the Fix request sent once the
// player agrees. The failures show a message without reloading, so the player stays in the item
// list and can choose again.
void MarketStateExhibit::OnRecvBazarExhibitItemEvent(const BazarExhibitItemEvent& event) {
    using Result = BazarExhibitItemEvent::BazarResultCode;
    switch (event.Result) {
        case Result::Success:
            return _menuUI.ShowQuote(TradeType::Exhibit, event.Trade, [this] {
                GetContext().sendBuffer->SendMarketExhibitFix();
                _menuUI.StartConnection();
            });
        case Result::SlotIsFull:
            return _menuUI.ShowMessage(ExhibitNo::MARKET_MENU_ERROR_TITLE_1);
        case Result::EquipUseJewel:
            return _menuUI.ShowMessage(ExhibitNo::MARKET_MENU_ERROR_TITLE_EQUIP_SLOT_CORE);
        default:
            return _menuUI.ShowMessage(ExhibitNo::MARKET_MENU_ERROR_TITLE_6);
    }
}

// On success _isChoosingItem is still true, so the reloaded slot list also closes the item list.
// On failure the item list stays.
void MarketStateExhibit::OnRecvBazarExhibitItemFixEvent(const BazarExhibitItemFixEvent& event) {
    if (event.result != ExhibitFix::Success)
        return _menuUI.ShowMessage(ExhibitNo::MARKET_MENU_ERROR_TITLE_6);
    _menuUI.Say(ExhibitNo::MARKET_MENU_NPC_AFTER_EXHIBIT);
    SendSlotListReq();
}

// Existing offers

void MarketStateExhibit::ShowCancelFailure(BazarExhibitCancelEvent::BazarResultCode result) {
    // A full bag says nothing about the stall, so the displayed slots remain valid. Other failures
    // suggest that they are out of date and lead to a reload.
    if (result == BazarExhibitCancelEvent::BazarResultCode::BagIsFull)
        _menuUI.ShowMessage(ExhibitNo::MARKET_MENU_ERROR_TITLE_2);
    else
        ShowChangeMessage();
}

void MarketStateExhibit::ShowChangeMessage() {
    _menuUI.ShowMessage(ExhibitNo::MARKET_MENU_ERROR_TITLE_6, [this] { SendSlotListReq(); });
}

// Shares its failure handling with the Fix reply, because both events use the same result codes.
void MarketStateExhibit::OnRecvBazarExhibitCancelEvent(const BazarExhibitCancelEvent& event) {
    if (event.Result != BazarExhibitCancelEvent::BazarResultCode::Success)
        return ShowCancelFailure(event.Result);
    _menuUI.ShowQuote(TradeType::Cancel, event.Trade, [this] {
        GetContext().sendBuffer->SendMarketExhibitCancelFix();
        _menuUI.StartConnection();
    });
}

void MarketStateExhibit::OnRecvBazarExhibitCancelFixEvent(const BazarExhibitCancelFixEvent& event) {
    if (event.result != BazarExhibitCancelEvent::BazarResultCode::Success)
        return ShowCancelFailure(event.result);
    SendSlotListReq();
}

// Collecting has no separate case for a full bag, so each failure here reloads the slots.
void MarketStateExhibit::OnRecvBazarCollectSoldPriceEvent(const BazarCollectSoldPriceEvent& event) {
    if (event.Result != ExhibitFix::Success)
        return ShowChangeMessage();
    _menuUI.ShowQuote(TradeType::Collect, event.Trade, [this] {
        GetContext().sendBuffer->SendMarketCollectSoldPriceFix();
        _menuUI.StartConnection();
    });
}

void MarketStateExhibit::OnRecvBazarCollectSoldPriceFixEvent(const BazarCollectSoldPriceFixEvent& event) {
    if (event.Result != ExhibitFix::Success)
        return ShowChangeMessage();
    SendSlotListReq();
}

// The parameter type of each handler names the event it takes. A handler for a further reply must
// be added to this list to be called.
void MarketStateExhibit::OnRecvEvent(const EventPacketBase& event) {
    Receive<&MarketStateExhibit::ShowSlotList, &MarketStateExhibit::OnRecvBazarTradeInPriceEvent,
            &MarketStateExhibit::OnRecvBazarExhibitItemEvent, &MarketStateExhibit::OnRecvBazarExhibitItemFixEvent,
            &MarketStateExhibit::OnRecvBazarExhibitCancelEvent, &MarketStateExhibit::OnRecvBazarExhibitCancelFixEvent,
            &MarketStateExhibit::OnRecvBazarCollectSoldPriceEvent,
            &MarketStateExhibit::OnRecvBazarCollectSoldPriceFixEvent>(event);
}

// Widgets

void MarketStateExhibit::Close() {
    // With the flag cleared, a price reply that arrives after closing opens no popup.
    _isChoosingItem = false;
    if (_slotList.IsOpen())
        _slotList.StartCloseAnimation();
    _itemList.StartCloseAnimation();
}

void MarketStateExhibit::Update() {
    _slotList.Update();
    if (_isChoosingItem)
        _itemList.Update();
}

// Switching lists closes one while the other opens, so both have to be at rest.
bool MarketStateExhibit::IsAnimation() const { return _slotList.IsAnimation() || _itemList.IsAnimation(); }

void MarketStateExhibit::LocateObjects(float bottom) {
    _slotList.LocateObject(bottom);
    _itemList.LocateObjects(bottom);
}

void MarketStateExhibit::SetWidgetsEnabled(bool enabled) {
    // The slot list is enabled only while open. Otherwise, enabling the widgets again during item
    // selection would let the closed list react too.
    _slotList.SetEnableControl(enabled && _slotList.IsOpen());
    _itemList.SetWidgetsEnabled(enabled);
}

// Keyboard and gamepad

void MarketStateExhibit::ShowHints() {
    if (_menuUI.IsTouch())
        return;
    // Exactly one list shows the cursor, the one that receives the input.
    _slotList.SetListViewShowSelectCursor(!_isChoosingItem);
    _itemList.GetList().SetListViewShowSelectCursor(_isChoosingItem);
    const UIExhibitItemData* const slot = _slotList.GetListViewSelectCursorData();
    // Follows the same cases as OnPointerUpSlotList, so that the hint names what the button will
    // do. Change both together. With no row under the cursor, the text for adding an offer is
    // used.
    const std::int32_t action = _isChoosingItem || !slot || !slot->slotData   ? ExhibitNo::MARKET_MENU_EXHIBIT_EXHIBIT
                                : slot->slotData->State == ExhibitState::Sold ? ExhibitNo::MARKET_MENU_EXHIBIT_RECEIVE
                                                                              : ExhibitNo::MARKET_MENU_EXHIBIT_CANCEL;
    const MenuButtonHint confirm{LegacyUIMenuInputButtonHintType::MenuConfirm, &FieldMessageResource::marketMenuMessage,
                                 action};
    if (!_isChoosingItem)
        return _menuUI.SetHints({confirm, MenuButtonHints::Back});
    // There is no cursor row in an empty list, and the confirm hint is then disabled.
    const UIItemListData* const row = _itemList.GetItems().GetCursorRow();
    _menuUI.SetHints({confirm.EnabledIf(row && _itemList.GetItems().CanPick(*row)), MenuButtonHints::Back,
                      MenuButtonHints::SubMenu});
}

void MarketStateExhibit::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    if (_isChoosingItem)
        _itemList.GetList().InputNavigationMove(event);
    else
        _slotList.InputNavigationMove(event);
}

void MarketStateExhibit::OnInputNavigationSubmit() {
    if (_isChoosingItem)
        _itemList.GetList().InputNavigationSubmit();
    else
        _slotList.InputNavigationSubmit();
}

void MarketStateExhibit::OnInputNavigationContext2() {
    // Only the item list has a submenu, which matches the hints set in ShowHints.
    if (_isChoosingItem)
        _itemList.OpenSubMenu();
}

} // namespace game
