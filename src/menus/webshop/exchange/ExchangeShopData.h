#pragma once

#include "menus/webshop/WebShopProductData.h"

#include <cstdint>

namespace game {

class MasterDatas;
struct EtherStoneShopData;
struct FieldContext;
struct ItemData;
struct Wallet;

// A product of the exchange shop, paid in ether stones or likes.
struct ExchangeShopData : WebShopProductData {
    static ExchangeShopData CreateFromEtherStoneShopMaster(const EtherStoneShopData& row, std::int32_t buyNum);

    // Returns whether the player has already permanently unlocked the item's effect, such as a gesture.
    static bool IsUnlocked(const ItemData& item, const FieldContext& context);
    bool IsUnlocked(const FieldContext& context) const;
    bool IsInvisibleAtSoldout(const MasterDatas& masterDatas) const;
    const Wallet& GetWallet(const FieldContext& context) const; // the wallet used for payment
    // Returns how many the player can buy at once; 0 for none.
    std::int32_t GetExchangeCostCount(const FieldContext& context) const;

    const EtherStoneShopData* etherStoneShopData = nullptr;
};

} // namespace game
