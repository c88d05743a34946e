#pragma once

#include "menus/webshop/WebShopProductData.h"
#include "net/web/LegacyWebAPITask.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

struct GoodsShopData;

// The kinds of products that aren't items for the bag. Most of them are more places for something.
enum class WebShopSubCategoryInfo : std::int32_t {
    None = 0,
    BondExtend = 5,
    BagExtend = 6,
    Resurrection = 7,
    ComposeExtend = 8,
    TemplateAvatarExtend = 9,
    WarehouseExtend = 10,
    WarehouseExtend2 = 11, // more places at once than WarehouseExtend
    TemplateEquipExtend = 30,
    HousingMaterialExtend = 31,
    HousingFurnitureExtend = 32,
};

// A product of the goods shop, which is paid in gems.
struct GoodsShopProductData : WebShopProductData {
    // Reads a product from the reply of the shop's web service. None for products that are only there for tests.
    static std::optional<GoodsShopProductData> CreateFromWebProductJson(const JsonObject& json);

    void SetMaster(const GoodsShopData& row); // adds what the game's own table says about it

    WebShopSubCategoryInfo subCategory{};
    std::int32_t discountCampainID = 0; // 0 for the usual price
    std::int64_t limitTime = 0;         // when its sale ends, in Unix time; 0 for never
    std::int32_t sortId = 0;
};

// Asks for all products, in the service's order. There is no result if the service can't be reached.
class LegacyWebAPIGetProductListTask final : public LegacyWebAPITask {
public:
    LegacyWebAPIGetProductListTask(Authenticate& authenticate, const GameConfigData& gameConfigData);
    std::optional<std::vector<GoodsShopProductData>> result;

private:
    void OnFinish(const JsonValue& reply) override;
};

} // namespace game
