#pragma once

#include "menus/webshop/WebShopProductData.h"

#include <cstdint>

namespace game {

class MasterDatas;
struct EtherStoneShopData;
struct FieldContext;
struct ItemData;
struct Wallet;

// A product of the exchange shop, which ether stones or likes pay.
struct ExchangeShopData : WebShopProductData {
    static ExchangeShopData CreateFromEtherStoneShopMaster(const EtherStoneShopData& row, std::int32_t buyNum);

    // Whether the player can use for ever already what the item unlocks, such as a gesture.
    static bool IsUnlocked(const ItemData& item, const FieldContext& context);
    bool IsUnlocked(const FieldContext& context) const;
    bool IsInvisibleAtSoldout(const MasterDatas& masterDatas) const;
    const Wallet& GetWallet(const FieldContext& context) const; // what pays it
    // How many the player can have at once: 0 when it can't even be one.
    std::int32_t GetExchangeCostCount(const FieldContext& context) const;

    const EtherStoneShopData* etherStoneShopData = nullptr;
};

} // namespace game
