/*
 * Leads the player from the product list to the result of a purchase. Load requests the list, and
 * IsReady, which is polled, takes it over, adds master data and sorts it. A selected product
 * passes through a gem forecast, Confirm and Buy, each reached by a callback of the step before,
 * and the server's reply ends in OnRecvBuyStoreEvent. These callbacks hold references to elements
 * of _products, so the vector must not be changed while one is pending. _boughtProductId connects
 * the reply with the request.
 */
#include "menus/webshop/goods/WebShopStateGoodsShop.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ShopMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/shop/MasterGoodsShopData.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/webshop/WebShopMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/auth/Authenticate.h"
#include "net/message/bond/BondContributionMessages.h"
#include "net/message/shop/ShopMessages.h"
#include "net/message/shop/WebApiResponse.h"
#include "ui/chat/UILogWindowController.h"

#include <algorithm>
#include <tuple>
#include <utility>

namespace game {
namespace {

using ShopNo = ShopMsgNo;

// Relies on the order of the enum: values after Success, up to SucceedsPartially15, count as
// partial success. InvalidId is a failure and stays excluded, whatever its place in that order.
bool IsPartialSuccess(WebApiResponse result) {
    return result > WebApiResponse::Success && result <= WebApiResponse::SucceedsPartially15 &&
           result != WebApiResponse::InvalidId;
}

} // namespace

bool WebShopStateGoodsShop::IsSealed() const { return _menu.IsMaintenance(); }

// Products

void WebShopStateGoodsShop::Load() {
    // A loaded list is kept, and with it the references to its products. An empty one is requested
    // again, so that entering the page after a failed request gives another try.
    if (!_products.empty())
        return;
    const FieldContext& context = _menu.GetContext();
    _getProductList = std::make_unique<LegacyWebAPIGetProductListTask>(*context.authenticate, *context.gameConfigData);
    _getProductList->Send();
}

bool WebShopStateGoodsShop::IsReady() {
    // Without a task, the list has already been taken over or was never requested; neither needs
    // waiting.
    if (!_getProductList)
        return true;
    if (_getProductList->IsRunning())
        return false;
    // A failed request becomes an empty list, so that the page gets ready instead of waiting
    // forever.
    _products = std::move(_getProductList->result).value_or(std::vector<GoodsShopProductData>());
    // Without the task, later calls return at the top, so the steps below run once per request.
    _getProductList.reset();
    const FieldContext& context = _menu.GetContext();
    // Products without a master row stay in the list with the web service's data alone.
    for (GoodsShopProductData& product : _products)
        if (const GoodsShopData* const row = context.masterDatas->masterGoodsShopData->GetById(product.ProductIdNumber))
            product.SetMaster(*row);
    // Orders by sortId, then by product ID: the pairs (2, 10), (1, 30), (1, 20) become (1, 20),
    // (1, 30), (2, 10). Sorting moves the elements, so it has to happen before pointers to them
    // are handed out.
    std::ranges::stable_sort(_products, {}, [](const GoodsShopProductData& product) {
        return std::tuple(product.sortId, product.ProductIdNumber);
    });
    return true;
}

ShopCapacity::Owner WebShopStateGoodsShop::GetOwner() const {
    const FieldContext& context = _menu.GetContext();
    return {*context.userData, *context.housingManager, *context.gameConfigData};
}

void WebShopStateGoodsShop::CheckNeedsSuspend() {
    // The flag is only set here, never cleared. A product is suspended by its own conditions or
    // because another purchase would exceed the limit of its slots; the second check doesn't apply
    // to products without slots.
    for (GoodsShopProductData& product : _products) {
        const ShopCapacity* const capacity = ShopCapacity::Find(product.subCategory);
        if (product.IsPurchaseUnavailable() || (capacity && !capacity->HasRoom(GetOwner())))
            product.NeedsSuspend = true;
    }
}

// Returns pointers into _products instead of copies, so that flags set later are visible through
// them and OnSelectedProduct can cast them back.
std::vector<const WebShopProductData*> WebShopStateGoodsShop::GetShownProducts() const {
    std::vector<const WebShopProductData*> products;
    for (const GoodsShopProductData& product : _products)
        products.push_back(&product);
    return products;
}

// Purchases

void WebShopStateGoodsShop::OnSelectedProduct(const WebShopProductData& selected) {
    // The cast is valid as long as the argument is one of the pointers from GetShownProducts,
    // which all refer to GoodsShopProductData. The callback below runs later and keeps this
    // reference, so it must not refer to a temporary copy.
    const auto& product = static_cast<const GoodsShopProductData&>(selected);
    _menu.ForecastGems(product.cost, product.coinType,
                       [this, &product](const WebShopMenu::Forecast& forecast) { Confirm(product, forecast); });
}

// Asks for confirmation of a purchase. For slots, the prompt also shows the resulting number.
void WebShopStateGoodsShop::Confirm(const GoodsShopProductData& product, const WebShopMenu::Forecast& forecast) {
    std::string text = GenerateConfirmText(product, forecast);
    if (const ShopCapacity* const capacity = ShopCapacity::Find(product.subCategory)) {
        // A bag of 30 slots shows 30 and 35, with the ordinary prompt inserted into the guide
        // text. At 0 slots, types without isGuidedFromZero keep the ordinary prompt alone.
        const std::int64_t total = capacity->getTotal(GetOwner());
        if (total != 0 || capacity->isGuidedFromZero)
            text = TextUtil::Replace(_menu.GetText(ShopNo::SHOP_INFO_EXPAND_GUIDE), text, std::to_string(total),
                                     std::to_string(total + capacity->step), _menu.GetText(capacity->name));
    }
    _menu.GetOverlay().ShowPopupYesNo(product.name, text, [this, &product] { Buy(product); });
}

std::string WebShopStateGoodsShop::GenerateConfirmText(const GoodsShopProductData& product,
                                                       const WebShopMenu::Forecast& forecast) const {
    const FieldContext& context = _menu.GetContext();
    const Inventory& inventory = context.userData->inventory;
    const std::int64_t paid = inventory.paidGem.money, free = inventory.freeGem.money;
    const std::string cost = TextUtil::GetNumberTextWithComma(product.cost);
    std::string text;
    // These products take paid gems only, so the remaining balance is a plain subtraction and the
    // forecast isn't needed.
    if (product.coinType == WebCoinType::Paid) {
        text = TextUtil::Replace(_menu.GetText(ShopNo::SHOP_SHOP_CONFIRM_PAID), product.explainText, cost, product.name,
                                 _menu.GetBalanceText(paid, paid - product.cost));
    } else {
        // Here the forecast tells how the cost is split between paid and free gems. Without a
        // forecast, both balances are shown unchanged.
        const std::int64_t paidAfter = forecast ? forecast->coin_after_paid : paid,
                           freeAfter = forecast ? forecast->coin_after_free : free;
        // A negative balance in the forecast means that gems are lacking. This only selects
        // another text: Confirm still offers the purchase, and the server decides.
        const bool isEnough = paidAfter >= 0 && freeAfter >= 0;
        text = TextUtil::Replace(
            _menu.GetText(isEnough ? ShopNo::SHOP_SHOP_CONFIRM_BOTH : ShopNo::SHOP_SHOP_CONFIRM_BOTH_LACK),
            product.explainText, cost, product.name, _menu.GetBalanceText(paid, paidAfter),
            _menu.GetBalanceText(free, freeAfter));
    }
    // For products with an end of sale, the finished text is inserted into another one that adds
    // the remaining time.
    if (product.limitTime == 0)
        return text;
    return TextUtil::Replace(
        _menu.GetText(ShopNo::SHOP_LIMIT_TIME),
        TextUtil::GetLeftTimeText(product.limitTime, context.serverDateTime, *context.messageResource), text);
}

void WebShopStateGoodsShop::Buy(const GoodsShopProductData& product) {
    const FieldContext& context = _menu.GetContext();
    const std::string token = context.authenticate->GetAuthToken();
    context.sendBuffer->SendTryBuyStoreCampain(product.ProductIdNumber, token, product.discountCampainID);
    // The handler of the reply finds the product by this ID, not by data from the event.
    _boughtProductId = product.ProductIdNumber;
    _menu.GetOverlay().StartConnection();
}

// Purchase results

void WebShopStateGoodsShop::OnRecvEvent(const EventPacketBase& event) {
    Receive<&WebShopStateGoodsShop::OnRecvBuyStoreEvent, &WebShopStateGoodsShop::OnRecvBondExtendEvent>(event);
}

void WebShopStateGoodsShop::OnRecvBuyStoreEvent(const BuyStoreEvent& event) {
    // The exchange clears the ID while reading it, so a second reply searches for 0 and finds
    // nothing. This requires that no product has the ID 0.
    const auto product =
        std::ranges::find(_products, std::exchange(_boughtProductId, 0), &GoodsShopProductData::ProductIdNumber);
    if (product == _products.end()) // unrequested or duplicate response
        return;
    MenuOverlay& overlay = _menu.GetOverlay();
    overlay.EndConnection();
    const ShopCapacity* const capacity = ShopCapacity::Find(product->subCategory);
    const bool isPartial = IsPartialSuccess(event.Result);
    // Failures leave before Purchase and OnPurchased, so the product isn't counted as bought and
    // no slots are stored.
    if (event.Result != WebApiResponse::Success && !isPartial)
        return ShowFailureMessage(event.Result, *product, capacity);
    // Extend has side effects, as it stores the new number of slots and writes to the chat log. It
    // is therefore evaluated only after a full success; a partial one shows its own text, even for
    // slots.
    overlay.ShowPopupOk("", isPartial  ? _menu.GetText(ShopNo::SHOP_INFO_BUY_SUCCESS_PARTIAL)
                            : capacity ? Extend(*capacity, event.AddDummyItemState, event.AfterDummyItemState)
                                       : _menu.GetText(ShopNo::SHOP_INFO_SUCCESSED_SHOP));
    product->Purchase();
    OnPurchased();
}

std::string WebShopStateGoodsShop::Extend(const ShopCapacity& capacity, std::int32_t added, std::int32_t total) {
    const FieldContext& context = _menu.GetContext();
    context.uiLogWindowController->AddSystemLogMessage(
        TextUtil::Replace(context.messageResource->fieldMessage.GetMessage(capacity.log), std::to_string(added)));
    // Has to be read before setTotal replaces it.
    const std::int64_t before = capacity.getTotal(GetOwner());
    capacity.setTotal(GetOwner(), total);
    // The total is read again instead of printing the argument, because for housing slots the
    // argument is only the number of bought ones.
    return TextUtil::Replace(_menu.GetText(capacity.success), std::to_string(before),
                             std::to_string(capacity.getTotal(GetOwner())));
}

void WebShopStateGoodsShop::ShowFailureMessage(WebApiResponse result, const GoodsShopProductData& product,
                                               const ShopCapacity* capacity) {
    MenuOverlay& overlay = _menu.GetOverlay();
    const auto tell = [&](std::int32_t text) { overlay.ShowPopupOk("", _menu.GetText(text)); };
    const bool isLimit = result == WebApiResponse::AcquisitionUpperLimit;
    if (result == WebApiResponse::NotEnoughGem) {
        const FieldContext& context = _menu.GetContext();
        // The server has just refused for lack of gems, so the shown result is at most -1, even if
        // the local balance seems sufficient. For a cost of 300, 100 gems give -200, while 500
        // gems give -1 instead of 200.
        const std::int64_t gems = context.userData->inventory.gem.money;
        return overlay.ShowPopupOk(context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_EQUIP_GEM),
                                   _menu.GetBalanceText(gems, std::min<std::int64_t>(gems - product.cost, -1)));
    }
    // NotExtendable counts as a reached limit only for rows that say so: template slots do, guild
    // slots don't.
    if (capacity && capacity->limitTitle != 0 &&
        (isLimit || (capacity->isNotExtendableLimit && result == WebApiResponse::NotExtendable)))
        return overlay.ShowPopupOk(_menu.GetText(capacity->limitTitle), _menu.GetText(capacity->limitText));
    // Other failures of slots with their own limit messages end here. Bag slots have the title 0
    // and continue below like ordinary products.
    if (capacity && capacity->limitTitle != 0)
        return tell(ShopNo::SHOP_ALERT_FAILED_SHOP);
    if (isLimit)
        return tell(ShopNo::SHOP_ALERT_ACQUISITIONUPPER_LIMIT);
    if (result == WebApiResponse::NoResponse || result == WebApiResponse::ImpossibleToAcquire)
        return tell(ShopNo::SHOP_ALERT_IMPOSSIBLE_TO_ACQUIRE);
    tell(ShopNo::SHOP_ALERT_FAILED_SHOP);
}

// Handles the response to BondExtendReq, a separate request for buying guild slots. This page buys them with
// SendTryBuyStoreCampain instead.
void WebShopStateGoodsShop::OnRecvBondExtendEvent(const BondExtendEvent& event) {
    if (event.Result != WebApiResponse::Success)
        return _menu.GetOverlay().ShowPopupOk("", _menu.GetText(ShopNo::SHOP_ALERT_FAILED_SHOP));
    Inventory& inventory = _menu.GetContext().userData->inventory;
    // No product is involved here, so the number of gems to remove comes from the event, as do the
    // slot numbers in the message.
    inventory.gem.Remove(event.AnotherGem);
    inventory.gemSeparationFlag = false;
    _menu.GetOverlay().ShowPopupOk(
        "", TextUtil::Replace(_menu.GetText(ShopNo::SHOP_INFO_EXPAND_BOND), std::to_string(event.prevBondMax),
                              std::to_string(event.BondMax)));
}

} // namespace game
