/*
 * Builds shop products from two sources. The task turns each object of the web reply into a
 * product through CreateFromWebProductJson, and SetMaster then lays the master row over it.
 * SetMaster must come second, since it keeps the service's values where the row has none and
 * derives saleEnd from the limitTime in the reply.
 */
#include "menus/webshop/goods/GoodsShopProductData.h"

#include "core/json/JsonExtension.h"
#include "core/util/TimeUtil.h"
#include "data/master/shop/MasterGoodsShopData.h"
#include "net/ServerTime.h"
#include "net/web/UrlConnectionFactory.h"

namespace game {
namespace {

// Any code other than the two known ones means that both kinds of gems are accepted.
WebCoinType GetProductCoinType(const std::string& code) {
    return code == "free" ? WebCoinType::Free : code == "paid" ? WebCoinType::Paid : WebCoinType::Both;
}

} // namespace

std::optional<GoodsShopProductData> GoodsShopProductData::CreateFromWebProductJson(const JsonObject& json) {
    if (JsonExtension::GetText(json, "category") == "DEBUG")
        return std::nullopt;
    GoodsShopProductData product;
    product.ProductIdNumber = JsonExtension::GetInt(json, "product_id");
    product.name = JsonExtension::GetText(json, "product_name");
    product.explainText = JsonExtension::GetText(json, "explain1");
    product.iconId = JsonExtension::GetInt(json, "icon_id");
    JsonExtension::TryGetInt(json, "product_discount_campaign_id", product.discountCampainID);
    // The service sends an empty campaign if there is no discount. Otherwise, the discount price applies.
    const std::string* const campaign = JsonExtension::GetString(json, "product_discount_campaign_id");
    // With a price of 500, a discount price of 400 and campaign 7, the cost is 400.
    product.cost = JsonExtension::GetInt(json, campaign && campaign->empty() ? "price" : "discount_price");
    product.costIcon = CostIconType::Gem;
    product.coinType = GetProductCoinType(JsonExtension::GetText(json, "coin_expense_type_code"));
    product.purchase_limit = JsonExtension::GetInt(json, "purchase_limit");
    product.purchase_number = JsonExtension::GetInt(json, "purchase_number");
    product.buyLimitFlag = JsonExtension::GetBool(json, "buy_limit_flg");
    product.buyLimitRemain = JsonExtension::GetInt(json, "buy_limit_remain");
    // Asked of the product itself, so the purchase limits must be filled in before.
    product.NeedsSuspend = product.IsPurchaseUnavailable();
    JsonExtension::TryGetLong(json, "unix_close_dt", product.limitTime); // sent as a string, as is sub_category
    std::int32_t subCategory = 0;
    JsonExtension::TryGetInt(json, "sub_category", subCategory);
    product.subCategory = static_cast<WebShopSubCategoryInfo>(subCategory);
    return product;
}

// Empty texts and zero IDs in the row mean "not given" and keep the current value. The sort order
// and the mark for new goods are overwritten in any case.
void GoodsShopProductData::SetMaster(const GoodsShopData& row) {
    if (!row.name.empty())
        name = row.name;
    if (!row.explanation.empty())
        explainText = row.explanation;
    if (row.iconId != 0)
        iconId = row.iconId;
    if (row.informationId != 0)
        informationId = row.informationId;
    sortId = row.sortId;
    isNew = row.HasFlag(GoodsShopFlag::NewIcon);
    const DateTime limit = TimeUtil::UnixTime2DateTime(limitTime).ToUniversalTime();
    // A limit from the service takes precedence and is converted from UTC to server time; 0 means
    // none, and the row's end date applies.
    saleEnd = limitTime == 0 ? row.GetEndDateTime() : ServerTime::UtcTicksToServerTime(limit.ticks);
}

LegacyWebAPIGetProductListTask::LegacyWebAPIGetProductListTask(Authenticate& authenticate,
                                                               const GameConfigData& gameConfigData)
    : LegacyWebAPITask(eWebAPIName::getProductList, authenticate, gameConfigData) {}

// Anything that isn't an object is skipped, and a reply that isn't an array still sets an empty
// result.
void LegacyWebAPIGetProductListTask::OnFinish(const JsonValue& reply) {
    std::vector<GoodsShopProductData> products;
    if (const auto* const list = reply.Get<JsonArray>())
        for (const JsonValue& element : *list)
            if (const auto* const json = element.Get<JsonObject>())
                if (auto product = GoodsShopProductData::CreateFromWebProductJson(*json))
                    products.push_back(*std::move(product));
    result = std::move(products);
}

} // namespace game
