#pragma once

#include <cstdint>

namespace game {

class GameConfigData;
class HousingManager;
class UserData;
enum class WebShopSubCategoryInfo : std::int32_t;

// A kind of places of which the goods shop sells more: in the bag, for guilds, for templates and so on.
struct ShopCapacity {
    // The player's data that have these places.
    struct Owner {
        UserData& userData;
        HousingManager& housingManager;
        const GameConfigData& gameConfigData;
    };
    static const ShopCapacity* Find(WebShopSubCategoryInfo kind); // null for products that aren't places

    bool HasRoom(const Owner& owner) const; // whether the player can have one more purchase of them

    WebShopSubCategoryInfo kind;
    std::int32_t step;                               // how many places a purchase brings
    std::int64_t (*getTotal)(const Owner& owner);    // how many places the player has
    std::int64_t (*getPaidLeft)(const Owner& owner); // how many can still be bought; null for no limit
    // Called with the number that the server tells after a purchase.
    void (*setTotal)(const Owner& owner, std::int32_t total);
    bool isGuidedFromZero; // the question also tells the number of places when it is 0
    // Numbers of the shop's messages. Only `log` is one of the field's messages, for the chat log.
    std::int32_t name, log, success, limitTitle, limitText;
    // The server can also refuse with "not extendable", which then means that the limit is reached.
    bool isNotExtendableLimit;
};

} // namespace game
