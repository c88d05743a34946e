#pragma once

#include "menus/webshop/WebShopProductData.h"
#include "net/web/LegacyWebAPITask.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

struct GoodsShopData;

// The types of products that aren't items for the bag. Most of them are additional slots.
enum class WebShopSubCategoryInfo : std::int32_t {
    None = 0,
    BondExtend = 5,
    BagExtend = 6,
    Resurrection = 7,
    ComposeExtend = 8,
    TemplateAvatarExtend = 9,
    WarehouseExtend = 10,
    WarehouseExtend2 = 11, // more slots per purchase than WarehouseExtend
    TemplateEquipExtend = 30,
    HousingMaterialExtend = 31,
    HousingFurnitureExtend = 32,
};

// A product of the goods shop, paid in gems.
struct GoodsShopProductData : WebShopProductData {
    // Parses a product from the response of the shop's web service. Returns nothing for test products.
    static std::optional<GoodsShopProductData> CreateFromWebProductJson(const JsonObject& json);

    void SetMaster(const GoodsShopData& row); // adds data from the master table

    WebShopSubCategoryInfo subCategory{};
    std::int32_t discountCampainID = 0; // 0 for the regular price
    std::int64_t limitTime = 0;         // end of the product's sale, in Unix time; 0 for never
    std::int32_t sortId = 0;
};

// Requests all products, in the service's order. There is no result if the service is unreachable.
class LegacyWebAPIGetProductListTask final : public LegacyWebAPITask {
public:
    LegacyWebAPIGetProductListTask(Authenticate& authenticate, const GameConfigData& gameConfigData);
    std::optional<std::vector<GoodsShopProductData>> result;

private:
    void OnFinish(const JsonValue& reply) override;
};

} // namespace game
