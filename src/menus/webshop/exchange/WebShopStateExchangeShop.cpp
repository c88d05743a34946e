/*
 * Lists the products of the exchange shop and carries out exchanges. Load requests the products
 * once, and the response fills _products, whose elements the list and the prompts then refer to by
 * address. Selecting a product leads through a confirmation, a number prompt if more than one can
 * be bought, and a second confirmation to Exchange, which sends the request. The response is
 * matched to the product through _boughtProductId and _boughtNumber, which must therefore be set
 * with each request. Purchases are counted locally, without requesting the list again.
 */
#include "menus/webshop/exchange/WebShopStateExchangeShop.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ShopMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/shop/MasterEtherStoneShopData.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldContext.h"
#include "menus/webshop/WebShopMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/shop/ShopMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIPreset.h"

#include <algorithm>
#include <tuple>
#include <utility>

namespace game {
namespace {

using WebExchangeNo = ShopMsgNo;

// Codes without a message of their own, including ones added later, fall back to the unknown
// error.
std::int32_t GetExchangeFailure(InventoryUpdateResponseCode result) {
    switch (result) {
        case InventoryUpdateResponseCode::BagIsFull:
            return WebExchangeNo::SHOP_ERROR_CHANGE_FAILED_BAG_IS_FULL;
        case InventoryUpdateResponseCode::NotEnoughKariGold:
            return WebExchangeNo::SHOP_ERROR_CHANGE_FAILED_NOT_ENOUGH_KARIGOLD;
        case InventoryUpdateResponseCode::NotEnoughLikePoint:
            return WebExchangeNo::SHOP_ERROR_CHANGE_FAILED_NOT_ENOUGH_LIKE_POINT;
        case InventoryUpdateResponseCode::AlreadyRewarded:
            return WebExchangeNo::SHOP_ERROR_CHANGE_FAILED_ALREADY_REWARDED;
        case InventoryUpdateResponseCode::FailComposeQuotaMax:
            return WebExchangeNo::SHOP_ERROR_CHANGE_FAILED_COMPOSE_QUOTA_MAX;
        case InventoryUpdateResponseCode::AcquisitionUpperLimit:
            return WebExchangeNo::SHOP_ERROR_CHANGE_FAILED_UPPER_LIMIT;
        default:
            return WebExchangeNo::SHOP_ERROR_CHANGE_FAILED_UNKNOWN;
    }
}

} // namespace

// Products

void WebShopStateExchangeShop::Load() {
    // Products are kept when the player switches categories, so returning here sends no new
    // request. If the last response contained nothing to sell, the list is still empty and is
    // requested again.
    if (!_products.empty())
        return;
    _isWaitingForProducts = true;
    _menu.GetContext().sendBuffer->SendReferenceThirdCurrencyShop();
}

void WebShopStateExchangeShop::OnRecvReferenceThirdCurrencyShopEvent(const ReferenceThirdCurrencyShopEvent& event) {
    // Accepts one response per request. Events arrive even while another category is shown, and
    // handling a second response would append every product again.
    if (!std::exchange(_isWaitingForProducts, false))
        return;
    const FieldContext& context = _menu.GetContext();
    for (const std::int32_t id : event.ProductIds) {
        // The server may name products that the local table lacks or whose period doesn't include
        // the current server time; neither can be offered.
        const EtherStoneShopData* const row = context.masterDatas->masterEtherStoneShopData->GetById(id);
        if (!row || !row->IsInnerInterval(context.serverDateTime.ticks))
            continue;
        // A product without an entry in the count array hasn't been bought yet.
        const auto bought = std::ranges::find(event.ProductIdWithCountArray, id, &ThirdCurrencyShopRowParameter::MstId);
        _products.push_back(ExchangeShopData::CreateFromEtherStoneShopMaster(
            *row, bought == event.ProductIdWithCountArray.end() ? 0 : bought->Count));
    }
    // Orders by sortId first and by product ID among equals: (1, 20) comes before (2, 10), which
    // comes before (2, 11). This has to happen before the page is created, because sorting moves
    // products that the list would point to.
    std::ranges::stable_sort(_products, {}, [](const ExchangeShopData& product) {
        return std::tuple(product.etherStoneShopData->sortId, product.ProductIdNumber);
    });
}

void WebShopStateExchangeShop::CheckNeedsSuspend() {
    // buyLimitFlag is checked first because IsPurchaseUnavailable is also true for products
    // without a limit, whose purchase_limit of 0 is already reached at 0 purchases. The mark is
    // only ever set here, never cleared.
    for (ExchangeShopData& product : _products)
        if ((product.buyLimitFlag && product.IsPurchaseUnavailable()) || product.IsUnlocked(_menu.GetContext()))
            product.NeedsSuspend = true;
}

// Page widgets

void WebShopStateExchangeShop::CreatePage(engine::RectTransform& page) {
    // The base class fills the list during this call, so GetShownProducts runs before the filter
    // button exists and must not depend on it.
    WebShopProductState::CreatePage(page);
    _filterButton.emplace(CreateFilterButton(page));
}

LegacyUIRawImageButton WebShopStateExchangeShop::CreateFilterButton(engine::RectTransform& page) const {
    const FieldContext& context = _menu.GetContext();
    LegacyUIRawImageButton button(*context.uiCreator);
    button.SetParent(page);
    button.baseImage.SetPart(UIPreset::GetCommonTexture(), 816, 80, 56, 40);
    button.baseImage.SetNinePatchBorder(24, 0, 24, 0);
    button.SetText(context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON));
    button.SetTextColor(UIPreset::GetNormalTextColor());
    button.SetSize(152, 40);
    button.SetColliderSize(152, 56);
    button.SetPosition(160, -284);
    return button;
}

void WebShopStateExchangeShop::DestroyPage() {
    WebShopProductState::DestroyPage();
    _filterButton->Destroy();
    _filterButton.reset();
    // The popup exists only if the player opened the filter on this page. _filter isn't reset, so
    // the choice still applies when the page is created again.
    if (_filterPopup)
        _filterPopup->Destroy();
    _filterPopup.reset();
}

// Returns the products that match the filter. Omits sold-out products whose items are marked as hidden when sold out.
std::vector<const WebShopProductData*> WebShopStateExchangeShop::GetShownProducts() const {
    const MasterDatas& masterDatas = *_menu.GetContext().masterDatas;
    // An item missing from the item table can't be judged by the filter and is let through.
    const auto isShown = [&](const EtherStoneShopItemData& part) {
        const ItemData* const item = masterDatas.masterItemData->GetById(part.itemMstId);
        return !item || !LegacyUISortFilterExchangeShop::IsSkipFilter(*item, _filter);
    };
    std::vector<const WebShopProductData*> products;
    for (const ExchangeShopData& product : _products) {
        // Sold-out products normally stay in the list, marked as unavailable. Only those with an
        // item that IsInvisibleAtSoldout recognises disappear. The check of buyLimitFlag keeps
        // unlimited products from counting as sold out.
        const bool isGone =
            product.buyLimitFlag && product.IsPurchaseUnavailable() && product.IsInvisibleAtSoldout(masterDatas);
        // Each item of a bundle has to pass the filter; one that fails hides the whole product.
        if (!isGone && std::ranges::all_of(product.etherStoneShopData->items, isShown))
            products.push_back(&product);
    }
    return products;
}

void WebShopStateExchangeShop::Update() {
    WebShopProductState::Update();
    if (_filterButton->GetPushedFlag())
        OpenFilter();
}

void WebShopStateExchangeShop::OpenFilter() {
    const FieldContext& context = _menu.GetContext();
    // Created on first use and then reused until DestroyPage.
    if (!_filterPopup) {
        _filterPopup = std::make_unique<LegacyUISortFilterExchangeShop>(
            SortFilterTypeCategory::Filter, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *context.messageResource, *context.uiCreator);
        _filterPopup->CreateExchangeShopFilterText();
    }
    // The popup starts from the filter in force. The callback copies the player's choice back
    // before rebuilding the list, since GetShownProducts reads _filter and not the popup.
    _filterPopup->SetFilterData(_filter);
    _menu.GetOverlay().OpenSortFilter(*_filterPopup, [this] {
        _filter = _filterPopup->GetFilterData();
        UpdateItemList();
    });
}

void WebShopStateExchangeShop::SetWidgetsEnabled(bool enabled) {
    WebShopProductState::SetWidgetsEnabled(enabled);
    _filterButton->SetEnableControl(enabled);
}

// Exchange

void WebShopStateExchangeShop::OnSelectedProduct(const WebShopProductData& selected) {
    // The cast is valid because GetShownProducts only hands out elements of _products.
    const auto& product = static_cast<const ExchangeShopData&>(selected);
    const auto& items = product.etherStoneShopData->items;
    const ItemBag& bag = _menu.GetContext().userData->inventory.bag;
    // The number owned is shown only for a product with a single item, as one figure couldn't
    // describe a bundle.
    const std::string owned =
        items.size() == 1 ? TextUtil::Replace(_menu.GetText(WebExchangeNo::SHOP_OWNED),
                                              std::to_string(bag.CheckExistCountByMstId(items.front().itemMstId)))
                          : "";
    const std::int32_t text = product.costIcon == CostIconType::Like ? WebExchangeNo::SHOP_CHANGE_CONFIRM_LIKE
                                                                     : WebExchangeNo::SHOP_CHANGE_CONFIRM;
    // The callbacks of this and the following prompts hold a reference into _products. It stays
    // valid because Load sends no further request once there are products, so the vector doesn't
    // change.
    _menu.GetOverlay().ShowPopupYesNo(
        product.name,
        TextUtil::Replace(_menu.GetText(text), product.explainText, TextUtil::GetNumberTextWithComma(product.cost),
                          product.name, GetBalanceText(product, 1), owned),
        [this, &product] { PromptNumber(product); });
}

// Calculates in 64 bits, since 100 units at 30,000,000 each come to 3,000,000,000, which is more
// than 32 bits can hold. The remainder can be negative: OnSelectedProduct shows the balance for
// one unit without checking that the player can afford it.
std::string WebShopStateExchangeShop::GetBalanceText(const ExchangeShopData& product, std::int32_t number) const {
    const std::int64_t held = product.GetWallet(_menu.GetContext()).money;
    return _menu.GetBalanceText(held, held - std::int64_t{product.cost} * number);
}

void WebShopStateExchangeShop::PromptNumber(const ExchangeShopData& product) {
    const std::int32_t most = product.GetExchangeCostCount(_menu.GetContext());
    // There is no number to choose, so the first confirmation suffices. This includes a count of
    // 0: one unit is still requested, and a refusal is reported from the response.
    if (most < 2)
        return Exchange(product, 1);
    _menu.GetOverlay().BeginDialog().PromptNumber(
        _menu.GetText(WebExchangeNo::SHOP_INPUT_NUMBER_TITLE), _menu.GetText(WebExchangeNo::SHOP_INPUT_NUMBER_CONTENT),
        most, [this, &product](std::int32_t number) { ConfirmNumber(product, number); });
}

// Shows the total next to the unit price, so 4 units at 300 are confirmed as 1,200. The balance is
// that after paying for all of them.
void WebShopStateExchangeShop::ConfirmNumber(const ExchangeShopData& product, std::int32_t number) {
    const bool isLike = product.costIcon == CostIconType::Like;
    const std::string cost = TextUtil::GetNumberTextWithComma(std::int64_t{product.cost} * number);
    const std::string head = TextUtil::Replace(_menu.GetText(isLike ? WebExchangeNo::SHOP_CHANGE_CONFIRM_LIKE_WITH_STACK
                                                                    : WebExchangeNo::SHOP_CHANGE_CONFIRM_WITH_STACK),
                                               product.name, TextUtil::GetNumberTextWithComma(product.cost),
                                               TextUtil::GetNumberTextWithComma(number));
    const std::string body =
        TextUtil::Replace(_menu.GetText(isLike ? WebExchangeNo::SHOP_CHANGE_CONFIRM_TOTAL_AND_POSSESSION_LIKE
                                               : WebExchangeNo::SHOP_CHANGE_CONFIRM_TOTAL_AND_POSSESSION),
                          cost, GetBalanceText(product, number));
    _menu.GetOverlay().ShowPopupYesNo(
        product.name, TextUtil::Replace(_menu.GetText(WebExchangeNo::SHOP_CHANGE_CONFIRM_MESSAGE), head, body),
        [this, &product, number] { Exchange(product, number); });
}

void WebShopStateExchangeShop::Exchange(const ExchangeShopData& product, std::int32_t number) {
    const FieldContext& context = _menu.GetContext();
    const EtherStoneShopData& row = *product.etherStoneShopData;
    // Checked again because the products are kept from the first load and the prompts can stay
    // open for a while, so the period may have ended since.
    if (!row.IsInnerInterval(context.serverDateTime.ticks))
        return _menu.GetOverlay().ShowPopupOk(
            "", TextUtil::Replace(_menu.GetText(WebExchangeNo::SHOP_ERROR_CHANGE_FAILED_INVALID_PERIOD),
                                  row.startTimeIntervalString, row.endTimeIntervalString));
    // The older message carries no number. It stands for one unit, which fits because
    // GetExchangeCostCount makes the same version check and returns 1 in that case.
    if (context.gameConfigData->IsNetworkVersionLater(
            NetworkVersionConstant::SendBuyThirdCurrencyShopMultiplesItemEfficientVer))
        context.sendBuffer->SendBuyThirdCurrencyShopWithStack(product.ProductIdNumber, number);
    else
        context.sendBuffer->SendBuyThirdCurrencyShop(product.ProductIdNumber);
    // The response handler relies on these instead of the event to know what was bought and how
    // many.
    _boughtProductId = product.ProductIdNumber;
    _boughtNumber = number;
    _menu.GetOverlay().StartConnection();
}

// Exchange results

void WebShopStateExchangeShop::OnRecvEvent(const EventPacketBase& event) {
    // Called even while another category's page is shown, so both handlers first check that their
    // request is pending and mustn't assume that the page exists.
    Receive<&WebShopStateExchangeShop::OnRecvReferenceThirdCurrencyShopEvent,
            &WebShopStateExchangeShop::OnRecvBuyThirdCurrencyShopEvent>(event);
}

void WebShopStateExchangeShop::OnRecvBuyThirdCurrencyShopEvent(const BuyThirdCurrencyShopEvent& event) {
    // Resetting the ID to 0 uses up the pending request. A second response then looks for product
    // 0, finds none and is dropped before it can count the purchase twice.
    const auto product =
        std::ranges::find(_products, std::exchange(_boughtProductId, 0), &ExchangeShopData::ProductIdNumber);
    if (product == _products.end()) // unrequested or duplicate response
        return;
    MenuOverlay& overlay = _menu.GetOverlay();
    // The connection that Exchange started on the overlay ends first, for failures as well as
    // successes, before a popup reports the result.
    overlay.EndConnection();
    if (event.Result != InventoryUpdateResponseCode::Success)
        return overlay.ShowPopupOk("", _menu.GetText(GetExchangeFailure(event.Result)));
    overlay.ShowPopupOk("", TextUtil::Replace(_menu.GetText(WebExchangeNo::SHOP_INFO_CHANGE_SUCCESS), product->name));
    // Updates the local counts one unit at a time: buying 3 with 5 remaining leaves 2. A failed
    // exchange returns above and leaves them unchanged.
    for (std::int32_t i = 0; i < _boughtNumber; ++i)
        product->Purchase();
    // Comes after counting, because it uses the new counts to decide which products are now
    // unavailable or hidden. It also copes with the page having been closed.
    OnPurchased();
}

} // namespace game
