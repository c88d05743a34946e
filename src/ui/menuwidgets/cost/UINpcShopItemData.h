#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace game {

enum class QuestRewardChargeType;
struct ItemData;
struct QuestRewardData;

// One item or currency of a price.
struct UINpcShopMaterialItemData {
    enum class MaterialType : std::int32_t {
        None = 0, // an item
        Zell = 1, // gold
        CasinoMedal = 2,
        PaidPlatformPoint = 3,
        FreePlatformPoint = 4,
        JobWeaponLevel = 5,
        BondHideoutPoint = 6, // of the guild
        BondHideoutSoloPoint = 7,
    };

    MaterialType materialType = MaterialType::None;
    const ItemData* itemData = nullptr; // null for currencies
    std::int32_t needLevel = 0;         // minimum level of each item
    std::int32_t needNum = 0, haveNum = 0;
    std::int32_t itemIconType = -1;
};

// An offer that the player can exchange for items or currencies, if they have enough, and space for the rewards. If
// only a price is shown, all other members keep their defaults.
struct UINpcShopItemData {
    std::int32_t GetHelpItemId() const;       // the item that has a description; 0: none
    bool IsLackMaterial() const;              // the player can't pay, or the offer has expired or is used up for now
    bool IsLackMaterialAndCharge() const;     // the same, or there is no space for the rewards
    std::int32_t GetExchangeMaxCount() const; // maximum number of exchanges at once, if it is available

    // The price, and what the player has of it.
    std::int32_t costGold = 0, costExistGold = 0;
    std::vector<const ItemData*> costItemDatas; // null: none; as long as the next two lists
    std::vector<std::int32_t> costItemNums, costExistItemNums;
    std::vector<std::int32_t> costItemLevels; // may be shorter: any level is valid
    std::int32_t costCasinoMedal = 0, costExistCasinoMedal = 0;
    std::int32_t costPaidPlatformPoint = 0, costExistPaidPlatformPoint = 0;
    std::int32_t costFreePlatformPoint = 0, costExistFreePlatformPoint = 0;
    std::int32_t costBondHideoutPoint = 0, costExistBondHideoutPoint = 0; // points of the guild hall
    std::int32_t costBondHideoutSoloPoint = 0, costExistBondHideoutSoloPoint = 0;

    // The rewards, details of each (null or 0 if it isn't an item), and the guild's rewards.
    const QuestRewardData* questRewardData = nullptr;
    std::vector<const ItemData*> rewardItemDatas; // one per reward, as in the next two lists
    std::vector<const ItemData*> rewardRecipeFinishedItemDatas;
    std::vector<std::int32_t> rewardExistItemNums;
    std::int32_t rewardBondContribution = 0, rewardBondHideoutExp = 0;
    std::int32_t rewardNeedMaxBondHideoutExp = 0; // experience until the guild hall's maximum

    // Limits: exchanges in the current period, and time. maxCharge is 0 if unlimited, and below 0 for offers that can
    // only be exchanged one at a time.
    std::int32_t nowCharge = 0, maxCharge = 0;
    std::int32_t limitTime = -1; // seconds; -1: no limit
    QuestRewardChargeType chargeType{};

    // Display in a list.
    std::int32_t shopUniqueId = 0; // ID of the offer in its shop
    std::string name;
    const ItemData* itemData = nullptr; // the rarest reward; null: none
    std::int32_t itemIconType = -1;     // the icon of itemData
    std::int32_t rareRank = 0;          // the highest of all rewards
    bool isNew = false;

private:
    struct Currency {
        std::int32_t cost, exist;
    };
    std::array<Currency, 6> GetCurrencies() const;
};

} // namespace game
