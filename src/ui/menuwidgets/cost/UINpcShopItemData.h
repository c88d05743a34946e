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

// Something that can be had for something else. Where only a price is shown, the rest of it stays as it is.
struct UINpcShopItemData {
    std::int32_t GetHelpItemId() const; // what there is help about; 0 for nothing
    bool IsLackMaterial() const;        // the player can't pay, or it is over for now
    bool IsLackMaterialAndCharge() const; // the same, or there is no room for what it gives
    std::int32_t GetExchangeMaxCount() const; // how often at once, when it can be done at all

    // What it costs, beside what the player has of it.
    std::int32_t costGold = 0, costExistGold = 0;
    std::vector<const ItemData*> costItemDatas; // null for none; all of one length
    std::vector<std::int32_t> costItemNums, costExistItemNums;
    std::vector<std::int32_t> costItemLevels; // may be shorter: any level will do
    std::int32_t costCasinoMedal = 0, costExistCasinoMedal = 0;
    std::int32_t costPaidPlatformPoint = 0, costExistPaidPlatformPoint = 0;
    std::int32_t costFreePlatformPoint = 0, costExistFreePlatformPoint = 0;
    std::int32_t costBondHideoutPoint = 0, costExistBondHideoutPoint = 0; // the guild's
    std::int32_t costBondHideoutSoloPoint = 0, costExistBondHideoutSoloPoint = 0;

    // What it gives: the row, and beside it what guilds get.
    const QuestRewardData* questRewardData = nullptr;
    std::vector<const ItemData*> rewardItemDatas; // null for none, as the next; as long as the row's list
    std::vector<const ItemData*> rewardRecipeFinishedItemDatas;
    std::vector<std::int32_t> rewardExistItemNums;
    std::int32_t rewardBondContribution = 0, rewardBondHideoutExp = 0;
    std::int32_t rewardNeedMaxBondHideoutExp = 0; // that the hideout still has room for

    // How often, and until when.
    std::int32_t nowCharge = 0, maxCharge = 0; // of this period; 0: no limit, and less than 0: one at a time
    std::int32_t limitTime = -1;               // seconds; -1: no limit
    QuestRewardChargeType chargeType{};

    // As a row of a list
    std::int32_t shopUniqueId = 0; // there
    std::string name;
    const ItemData* itemData = nullptr; // the rarest that it gives; null for none
    std::int32_t itemIconType = -1;     // of that
    std::int32_t rareRank = 0;          // the highest of all that it gives
    bool isNew = false;

private:
    struct Currency {
        std::int32_t cost, exist;
    };
    std::array<Currency, 6> GetCurrencies() const;
};

} // namespace game
