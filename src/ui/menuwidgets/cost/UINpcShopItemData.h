#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace game {

enum class QuestRewardChargeType;
struct ItemData;
struct QuestRewardData;

// One of the things that something costs.
struct UINpcShopMaterialItemData {
    enum class MaterialType : std::int32_t {
        None = 0, // an item
        Zell = 1, // gold
        CasinoMedal = 2,
        PaidPlatformPoint = 3,
        FreePlatformPoint = 4,
        JobWeaponLevel = 5,
        BondHideoutPoint = 6, // the guild's
        BondHideoutSoloPoint = 7,
    };

    MaterialType materialType = MaterialType::None;
    const ItemData* itemData = nullptr; // only of an item
    std::int32_t needLevel = 0;         // which each piece must have
    std::int32_t needNum = 0, haveNum = 0;
    std::int32_t itemIconType = -1;
};

// Something that can be had for something else, if the player has enough of that and room for more. Where only a price
// is shown, all but the price keeps its defaults.
struct UINpcShopItemData {
    std::int32_t GetHelpItemId() const;       // the item that can be explained; 0 for none
    bool IsLackMaterial() const;              // the player can't pay, or the offer is over or used up for now
    bool IsLackMaterialAndCharge() const;     // the same, or there is no room for what it gives
    std::int32_t GetExchangeMaxCount() const; // how often at once, for what can be had at all

    // What it costs, beside what the player has of it.
    std::int32_t costGold = 0, costExistGold = 0;
    std::vector<const ItemData*> costItemDatas; // null for none; as long as the next two lists
    std::vector<std::int32_t> costItemNums, costExistItemNums;
    std::vector<std::int32_t> costItemLevels; // may be shorter: any level will do
    std::int32_t costCasinoMedal = 0, costExistCasinoMedal = 0;
    std::int32_t costPaidPlatformPoint = 0, costExistPaidPlatformPoint = 0;
    std::int32_t costFreePlatformPoint = 0, costExistFreePlatformPoint = 0;
    std::int32_t costBondHideoutPoint = 0, costExistBondHideoutPoint = 0; // points of the guild's hideout
    std::int32_t costBondHideoutSoloPoint = 0, costExistBondHideoutSoloPoint = 0;

    // What it gives: the rewards, details of each (null or 0 for what isn't an item), and what the guild gets.
    const QuestRewardData* questRewardData = nullptr;
    std::vector<const ItemData*> rewardItemDatas; // one for each reward, as in the next two lists
    std::vector<const ItemData*> rewardRecipeFinishedItemDatas;
    std::vector<std::int32_t> rewardExistItemNums;
    std::int32_t rewardBondContribution = 0, rewardBondHideoutExp = 0;
    std::int32_t rewardNeedMaxBondHideoutExp = 0; // how much experience the hideout can still take

    // How often, and until when.
    // Exchanges of this period. maxCharge is 0 without a limit, and below 0 for what can be had only once at a time.
    std::int32_t nowCharge = 0, maxCharge = 0;
    std::int32_t limitTime = -1; // seconds; -1: no limit
    QuestRewardChargeType chargeType{};

    // How a list shows it.
    std::int32_t shopUniqueId = 0; // the offer's id in its shop
    std::string name;
    const ItemData* itemData = nullptr; // the rarest that it gives; null for none
    std::int32_t itemIconType = -1;     // the icon of itemData
    std::int32_t rareRank = 0;          // the highest of all that it gives
    bool isNew = false;

private:
    struct Currency {
        std::int32_t cost, exist;
    };
    std::array<Currency, 6> GetCurrencies() const;
};

} // namespace game
