/*
 * Checks how the web shop turns text from outside into its own data: the query of a link into a
 * start parameter, and a product's JSON into product data. Most checks come from tables that pair
 * an input with the expected values. No menu or field is started, so the conversions are tested by
 * themselves.
 */
#include "core/json/JsonDecoder.h"
#include "data/master/shop/MasterGoodsShopData.h"
#include "menus/webshop/WebShopMenuStartParameter.h"
#include "menus/webshop/goods/GoodsShopProductData.h"

#include <string>
#include <string_view>

#include <gtest/gtest.h>

namespace game {
namespace {

// Members come without the outer braces, and must form a valid object once these are added. An
// empty result means that the product is refused, as with the DEBUG category.
std::optional<GoodsShopProductData> ReadProduct(const std::string& members) {
    const JsonValue json = JsonDecoder::Decode("{" + members + "}");
    return GoodsShopProductData::CreateFromWebProductJson(*json.Get<JsonObject>());
}

TEST(WebShopStart, ReadsLinks) {
    // Order doesn't matter and a semicolon separates too, so "product=5;action=9" opens the
    // exchange page at product 5. Without a usable action the gacha page is expected, with product
    // 0 even if the link names 5.
    const struct {
        std::string_view query;
        WebShopBootType type;
        std::int32_t product;
    } links[] = {{"action=8&product=123", WebShopBootType::Shop, 123},
                 {"action=8", WebShopBootType::Shop, 0},
                 {"product=5;action=9", WebShopBootType::Change, 5},
                 {"action=7&product=x", WebShopBootType::Gacha, 0},
                 {"action=shop&product=5", WebShopBootType::Gacha, 0},
                 {"action=7&action=8&product=5", WebShopBootType::Gacha, 0},
                 {"", WebShopBootType::Gacha, 0}};
    for (const auto& [query, type, product] : links) {
        const WebShopMenuStartParameter start = WebShopMenuStartParameter::InitByQuery(query);
        EXPECT_EQ(start.startType, type) << query;
        EXPECT_EQ(start.firstSelectItemId, product) << query;
    }
}

TEST(WebShopProduct, ReadsServiceResponses) {
    // The trailing comma lets each case append one more member. With a limit of 2, one purchase
    // leaves the product on sale and two sell it out.
    const std::string usual = R"("product_id":3,"price":30,"discount_price":20,"purchase_limit":2,)";
    const struct {
        std::string members;
        std::int32_t cost;
        bool isSoldOut;
    } products[] = {
        {usual + R"("product_discount_campaign_id":"")", 30, false},
        {usual + R"("product_discount_campaign_id":"7")", 20, false},
        {usual + R"("purchase_number":1)", 20, false},
        {usual + R"("purchase_number":2)", 20, true},
        {usual + R"("buy_limit_flg":true,"buy_limit_remain":0)", 20, true},
        {R"("product_id":3)", 0, true}, // a missing purchase limit is read as 0
    };
    for (const auto& [members, cost, isSoldOut] : products) {
        const auto product = ReadProduct(members);
        ASSERT_TRUE(product);
        EXPECT_EQ(product->cost, cost) << members;
        EXPECT_EQ(product->NeedsSuspend, isSoldOut) << members;
    }
    EXPECT_FALSE(ReadProduct(usual + R"("category":"DEBUG")"));
    EXPECT_EQ(ReadProduct(usual + R"("sub_category":"31")")->subCategory,
              WebShopSubCategoryInfo::HousingMaterialExtend);
    // An unknown subcategory doesn't refuse the product.
    EXPECT_EQ(ReadProduct(usual + R"("sub_category":"new")")->subCategory, WebShopSubCategoryInfo::None);
}

// The web service's dates are in UTC, and the server's clock is nine hours ahead.
TEST(WebShopProduct, SaleEndsAtItsDate) {
    const DateTime now(2026, 1, 1, 9, 0, 0); // Unix time 1767225600
    GoodsShopData row;
    row.name = "Basket";
    // Now is 1767225600, so a sale that closes at 1767225700 has 100 seconds left, and 40 a minute
    // later. A past date gives 0 instead of a negative number, and -1 means that there is no
    // closing date.
    const struct {
        const char* date;
        std::int64_t left, later; // seconds left, and a minute later
    } sales[] = {{R"("unix_close_dt":"1767225700")", 100, 40},
                 {R"("unix_close_dt":"1767225000")", 0, 0},
                 {"\"stack\":1", -1, -1}};
    for (const auto& [date, left, later] : sales) {
        auto product = ReadProduct(date);
        // The JSON has no name here, so "Basket" comes from the master row.
        product->SetMaster(row);
        EXPECT_EQ(product->GetRemainedLimitTimeSeconds(now), left) << date;
        EXPECT_EQ(product->GetRemainedLimitTimeSeconds(DateTime(2026, 1, 1, 9, 1, 0)), later) << date;
        EXPECT_EQ(product->name, "Basket");
    }
}

} // namespace
} // namespace game
