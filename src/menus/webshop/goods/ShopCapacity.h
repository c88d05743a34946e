#pragma once

#include <cstdint>

namespace game {

class GameConfigData;
class HousingManager;
class UserData;
enum class WebShopSubCategoryInfo : std::int32_t;

// Places for something, of which the goods shop sells more: in the bag, for guilds, for templates and so on.
struct ShopCapacity {
    // What keeps them.
    struct Owner {
        UserData& userData;
        HousingManager& housingManager;
        const GameConfigData& gameConfigData;
    };
    static const ShopCapacity* Find(WebShopSubCategoryInfo kind); // null for products that are something else

    bool HasRoom(const Owner& owner) const; // for one more purchase

    WebShopSubCategoryInfo kind;
    std::int32_t step;                                        // how many places a purchase brings
    std::int64_t (*getTotal)(const Owner& owner);             // that there are
    std::int64_t (*getPaidLeft)(const Owner& owner);          // that can still be bought; null for no limit
    void (*setTotal)(const Owner& owner, std::int32_t total); // as the server tells it after a purchase
    bool isGuidedFromZero;                                    // the question tells of them even when there are none
    // Of the shop's messages, but for the line of the log, which is one of the field's.
    std::int32_t name, log, success, limitTitle, limitText;
    bool isNotExtendableLimit; // the server may also say that they can't be extended
};

} // namespace game
