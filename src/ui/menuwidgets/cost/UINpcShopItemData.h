#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace game {

enum class QuestRewardChargeType;
struct ItemData;
struct QuestRewardData;

// An item or currency that is part of a price.
struct UINpcShopMaterialItemData {
    enum class MaterialType : std::int32_t {
        None = 0, // an item instead of a currency
        Zell = 1, // gold
        CasinoMedal = 2,
        PaidPlatformPoint = 3,
        FreePlatformPoint = 4,
        JobWeaponLevel = 5,
        BondHideoutPoint = 6, // guild hall points, shared by all members
        BondHideoutSoloPoint = 7,
    };

    MaterialType materialType = MaterialType::None;
    const ItemData* itemData = nullptr; // null for currencies
    std::int32_t needLevel = 0;         // minimum level of the items
    std::int32_t needNum = 0, haveNum = 0;
    std::int32_t itemIconType = -1;
};

// An offer: its price, and the rewards that the player receives for it. If only the price is displayed, all other
// members keep their defaults.
struct UINpcShopItemData {
    std::int32_t GetHelpItemId() const;       // ID of the reward to describe in the item help, or 0
    bool IsLackMaterial() const;              // true if the player can't pay, or if the offer isn't available now
    bool IsLackMaterialAndCharge() const;     // also true if there is no space for the rewards
    std::int32_t GetExchangeMaxCount() const; // maximum number of exchanges at once

    // The price ("cost"), and the amounts that the player has ("costExist").
    std::int32_t costGold = 0, costExistGold = 0;
    std::vector<const ItemData*> costItemDatas; // null for unused entries; same length as the next two lists
    std::vector<std::int32_t> costItemNums, costExistItemNums;
    std::vector<std::int32_t> costItemLevels; // minimum levels; items without an entry can have any level
    std::int32_t costCasinoMedal = 0, costExistCasinoMedal = 0;
    std::int32_t costPaidPlatformPoint = 0, costExistPaidPlatformPoint = 0;
    std::int32_t costFreePlatformPoint = 0, costExistFreePlatformPoint = 0;
    std::int32_t costBondHideoutPoint = 0, costExistBondHideoutPoint = 0; // guild hall points, shared by all members
    std::int32_t costBondHideoutSoloPoint = 0, costExistBondHideoutSoloPoint = 0;

    // The rewards. Items are null and numbers 0 for rewards of another kind.
    const QuestRewardData* questRewardData = nullptr;
    std::vector<const ItemData*> rewardItemDatas; // one per reward, as in the next two lists
    std::vector<const ItemData*> rewardRecipeFinishedItemDatas;
    std::vector<std::int32_t> rewardExistItemNums;
    std::int32_t rewardBondContribution = 0, rewardBondHideoutExp = 0;
    std::int32_t rewardNeedMaxBondHideoutExp = 0; // experience that the guild hall needs to reach its maximum

    // The limits of the offer: the number of exchanges in the current period, and the remaining time. maxCharge is 0 if
    // the number is unlimited, and below 0 for offers that can only be exchanged one at a time.
    std::int32_t nowCharge = 0, maxCharge = 0;
    std::int32_t limitTime = -1; // in seconds; -1: no limit
    QuestRewardChargeType chargeType{};

    // Members for displaying the offer in a list.
    std::int32_t shopUniqueId = 0; // ID of the offer in its shop
    std::string name;
    const ItemData* itemData = nullptr; // the rarest reward, or null
    std::int32_t itemIconType = -1;     // icon of itemData, from LegacyUIUtil::GetItemIcon
    std::int32_t rareRank = 0;          // highest rarity of all rewards
    bool isNew = false;

private:
    struct Currency {
        std::int32_t cost, exist;
    };
    std::array<Currency, 6> GetCurrencies() const;
};

} // namespace game
