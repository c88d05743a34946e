#pragma once

#include "menus/webshop/WebShopProductData.h"

#include <cstdint>

namespace game {

class MasterDatas;
struct EtherStoneShopData;
struct FieldContext;
struct ItemData;
struct Wallet;

// A product of the exchange shop, which is paid in ether stones or likes.
struct ExchangeShopData : WebShopProductData {
    static ExchangeShopData CreateFromEtherStoneShopMaster(const EtherStoneShopData& row, std::int32_t buyNum);

    // Whether the player can already use for ever what the item unlocks, such as a gesture.
    static bool IsUnlocked(const ItemData& item, const FieldContext& context);
    bool IsUnlocked(const FieldContext& context) const;
    bool IsInvisibleAtSoldout(const MasterDatas& masterDatas) const;
    const Wallet& GetWallet(const FieldContext& context) const; // the wallet from which it is paid
    // How many the player can buy at once; 0 if not even one.
    std::int32_t GetExchangeCostCount(const FieldContext& context) const;

    const EtherStoneShopData* etherStoneShopData = nullptr;
};

} // namespace game
