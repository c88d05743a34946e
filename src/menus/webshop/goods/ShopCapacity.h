#pragma once

#include <cstdint>

namespace game {

class GameConfigData;
class HousingManager;
class UserData;
enum class WebShopSubCategoryInfo : std::int32_t;

// A type of slots that the goods shop sells: in the bag, for guilds, for templates and so on.
struct ShopCapacity {
    // The player's data that contain these slots.
    struct Owner {
        UserData& userData;
        HousingManager& housingManager;
        const GameConfigData& gameConfigData;
    };
    static const ShopCapacity* Find(WebShopSubCategoryInfo kind); // null for products that aren't slots

    bool HasRoom(const Owner& owner) const; // whether another purchase stays within the limit

    WebShopSubCategoryInfo kind;
    std::int32_t step;                               // slots per purchase
    std::int64_t (*getTotal)(const Owner& owner);    // the player's current number of slots
    std::int64_t (*getPaidLeft)(const Owner& owner); // number of slots that can still be bought; null for no limit
    // Stores the player's number of slots, which the server sends after a purchase.
    void (*setTotal)(const Owner& owner, std::int32_t total);
    bool isGuidedFromZero; // the prompt also shows the number of slots when it is 0
    // Message IDs from the shop's messages, except for `log`, which is in fieldMessage and used for the chat log.
    std::int32_t name, log, success, limitTitle, limitText;
    // Whether the response WebApiResponse::NotExtendable to a purchase means that the limit is reached.
    bool isNotExtendableLimit;
};

} // namespace game
