/*
 * Splits a TradeData into list rows, one for each part that is present. Plain amounts run through
 * two tables that pair a row type with a field, while trophies, items, recipes and skills are
 * looked up in the master data. The order of the steps, and of the entries in the tables, is the
 * order of the rows. Rows keep pointers to the master data, which therefore has to outlive them.
 */
#include "menus/quest/UIQuestRewardItemData.h"

#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/social/MasterTrophyData.h"
#include "data/player/item/TradeData.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <span>

namespace game {
namespace {

using RewardType = UIQuestRewardItemData::RewardItemType;

// The pointer to member lets one loop read different fields of TradeData, with no switch over the
// types.
struct RewardAmount {
    RewardType type;
    std::int32_t TradeData::*amount;
};
// These are kept apart from the quotas below because the trophies go between the two groups.
constexpr RewardAmount rewardAmounts[] = {
    {RewardType::Gem, &TradeData::gem},
    {RewardType::Gold, &TradeData::gold},
    {RewardType::KariGold, &TradeData::kariGold},
    {RewardType::PaidPlatformPoint, &TradeData::paidPlatformPoint},
    {RewardType::FreePlatformPoint, &TradeData::freePlatformPoint},
    {RewardType::BondHideoutPoint, &TradeData::bondHideoutPoint},
    {RewardType::BondHideoutSoloPoint, &TradeData::bondHideoutSoloPoint},
    {RewardType::CasinoMedal, &TradeData::casinoMedal},
    {RewardType::Like, &TradeData::likePoint},
    {RewardType::Exp, &TradeData::baseExp},
    {RewardType::BondContribution, &TradeData::bondContribution},
    {RewardType::BondHideoutExp, &TradeData::bondHideoutExp},
};
constexpr RewardAmount rewardQuotas[] = {
    {RewardType::MarketExhibitQuota, &TradeData::marketExhibitQuota},
    {RewardType::ComposeQuota, &TradeData::composeQuota},
    {RewardType::BagQuota, &TradeData::bagQuota},
    {RewardType::BondQuota, &TradeData::bondQuota},
    {RewardType::WarehouseQuota, &TradeData::itemStorageQuota},
};

} // namespace

void UIQuestRewardDataList::AddData(Rows& rows, const TradeData& reward, const std::string& dropRateText,
                                    const MasterDatas& masterDatas) {
    // Marks where this call's rows start. With 3 rows on entry and 2 added, only rows 3 and 4 get
    // the drop rate text, and those of earlier calls keep theirs.
    const std::size_t begin = rows.size();
    const auto addAmounts = [&](std::span<const RewardAmount> amounts) {
        // An amount of zero or less gives no row.
        for (const RewardAmount& each : amounts)
            if (reward.*each.amount > 0)
                rows.push_back({.rewardItemType = each.type, .stack = reward.*each.amount});
    };
    addAmounts(rewardAmounts);
    // Ids without master data are skipped here and in the loops below.
    for (const std::int32_t id : reward.trophyIds)
        if (const TrophyData* const trophy = masterDatas.masterTrophyData->GetById(id))
            rows.push_back({.rewardItemType = RewardType::Trophy, .trophyData = trophy});
    addAmounts(rewardQuotas);
    // Null entries and items without master data both end up as a null `data`, so neither gives a
    // row.
    for (const auto& item : reward.items)
        if (const ItemData* const data = item ? item->GetItemData(masterDatas) : nullptr)
            rows.push_back({.rewardItemType = RewardType::Item,
                            .stack = item->stack,
                            .itemData = data,
                            .buildup = item->buildup,
                            .itemIconType = LegacyUIUtil::GetItemIcon(*data, masterDatas)});
    // Only the recipe itself has to exist. A missing product leaves its pointer null and the row
    // is still added.
    for (const std::int32_t id : reward.recipeIds)
        if (const RecipeData* const recipe = masterDatas.masterRecipeData->GetById(id))
            rows.push_back({.rewardItemType = RewardType::Recipe,
                            .recipeData = recipe,
                            .recipeFinishedItemData = masterDatas.masterItemData->GetById(recipe->finishedItemId)});
    for (const std::int32_t id : reward.skillIds)
        if (const SkillData* const skill = masterDatas.masterSkillData->GetById(id))
            rows.push_back({.rewardItemType = RewardType::Skill, .skillData = skill});
    for (std::size_t i = begin; i < rows.size(); ++i)
        rows[i].dropRateText = dropRateText;
}

} // namespace game
