#pragma once

#include <cstdint>
#include <string>

// The products of the web shop: for its tables, and for the server, which sells them.
namespace world {

class Files;
struct Tables;

void AddWebShop(Tables& tables);
void AddShopComments(Files& files, const std::string& language); // the lines of the shop's clerk

// The items of a product are a reward, whose ID is this plus the product's ID.
constexpr std::int32_t firstWebShopReward = 69400;

enum WebShopItem : std::int32_t { TeaTimeStamp = 10940 };

// Capacity that a product adds, instead of items. The client expects these IDs.
enum class Places : std::int32_t {
    None = 0,
    Guilds = 5,
    Bag = 6,
    Synthesis = 8,
    Avatars = 9,
    Warehouse = 10,
    LargeWarehouse = 11,
    Equipment = 30,
    Blocks = 31,
    Furniture = 32,
};

// A product of the goods shop. Its name is in MasterGoodsShopData.
struct Goods {
    std::int32_t id, price; // in gems
    Places places = Places::None;
    std::int32_t limit = 0; // maximum purchases per player; 0: unlimited
    std::int32_t campaign = 0, campaignPrice = 0;
};
inline constexpr Goods goods[] = {
    {.id = 1, .price = 10},
    {.id = 2, .price = 25, .limit = 3},
    {.id = 3, .price = 30, .campaign = 7, .campaignPrice = 20},
    {.id = 4, .price = 20},
    {.id = 5, .price = 60, .limit = 1},
    {.id = 11, .price = 15, .places = Places::Bag},
    {.id = 12, .price = 20, .places = Places::Guilds},
    {.id = 13, .price = 20, .places = Places::Synthesis},
    {.id = 14, .price = 10, .places = Places::Warehouse},
    {.id = 15, .price = 80, .places = Places::LargeWarehouse},
    {.id = 16, .price = 15, .places = Places::Avatars},
    {.id = 17, .price = 15, .places = Places::Equipment},
    {.id = 18, .price = 10, .places = Places::Blocks},
    {.id = 19, .price = 10, .places = Places::Furniture},
};

} // namespace world
