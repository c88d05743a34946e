/*
 * Calculates the cost and the result of enhancing equipment, and which limit break tools fit.
 * CalcBuildup adds up the gold and experience of the selected materials, lets AddExp turn the
 * experience into a level and cuts that at GetLevelMax. GetBuildupSelectMaxCount goes the other
 * way, from the missing experience to a number of pieces. Both walk the rows of the item's growth
 * ID in a single pass, so these must be sorted by ascending level. Exp is the progress within the
 * current level, not a total.
 */
#include "data/player/item/BuildupUtil.h"

#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipLevelupData.h"
#include "data/master/equip/MasterEquipLimitBreakToolData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/player/item/UniqueItemData.h"
#include "platform/math/MathHelper.h"

#include <algorithm>
#include <limits>

namespace game {
namespace {

constexpr std::int32_t mostOfAll = std::numeric_limits<std::int32_t>::max();

std::int32_t SumExp(const ItemData& equip, std::span<const BlackSmithSelectItem> costItems,
                    const MasterDatas& masterDatas, std::int32_t bonus) {
    std::int32_t sum = 0;
    for (const BlackSmithSelectItem& cost : costItems)
        if (const ItemData* const item = cost.itemData->GetItemData(masterDatas))
            sum = MathHelper::SafeAdd(
                sum, MathHelper::SafeMultiply(BuildupUtil::CalcItemExp(equip, *item, bonus), cost.stack));
    return sum;
}

// The price per piece depends on the rarity of the material, not of the equipment.
std::int32_t SumGold(std::span<const BlackSmithSelectItem> costItems, const MasterDatas& masterDatas) {
    std::int32_t sum = 0;
    for (const BlackSmithSelectItem& cost : costItems) {
        const ItemData* const item = cost.itemData->GetItemData(masterDatas);
        if (const RarityBaseData* const rarity =
                item ? masterDatas.masterRarityBaseData->GetById(item->rareRank) : nullptr)
            sum = MathHelper::SafeAdd(sum, MathHelper::SafeMultiply(rarity->BuildCost, cost.stack));
    }
    return sum;
}

std::span<const EquipLevelupData> GetLevels(const ItemData* equip, const MasterDatas& masterDatas) {
    return masterDatas.masterEquipLevelupData->GetListByGrowthId(equip ? equip->equipLevelupId : 0);
}

} // namespace

std::int32_t BuildupUtil::GetLevel(const UniqueItemData& equip) { return std::max(equip.buildup, 1); }

std::int32_t BuildupUtil::GetLevelMax(const UniqueItemData& equip, const MasterDatas& masterDatas) {
    const ItemData* const item = equip.GetItemData(masterDatas);
    const RarityBaseData* const rarity = item ? masterDatas.masterRarityBaseData->GetById(item->rareRank) : nullptr;
    // Without master data the maximum is 0, and CalcBuildup then reports level 0 as the maximum.
    return rarity ? rarity->GetItemLevelMax(equip.overLimit) : 0;
}

// The bonuses are added up before multiplying: 200 experience with a bonus of 10 and the same
// category and element gives 200 * (100 + 10 + 50 + 50) / 100 = 420. Fractions are dropped.
std::int32_t BuildupUtil::CalcItemExp(const ItemData& itemData, const ItemData& costItemData,
                                      std::int32_t equipBuildupExpBonusMul) {
    std::int32_t percent = 100 + equipBuildupExpBonusMul;
    if (costItemData.itemCategory == itemData.itemCategory)
        percent += 50;
    if (itemData.elementalType != ElementalType::None && costItemData.elementalType == itemData.elementalType)
        percent += 50;
    return static_cast<std::int32_t>(
        std::min<std::int64_t>(std::int64_t{costItemData.gainExp} * percent / 100, mostOfAll));
}

// For example, level 3 with 40 Exp gains 200, and levels 3 to 5 need 100, 120 and 150. From the
// 240, 100 and 120 are paid, which gives level 5 with 20 of 150.
BuildupUtil::Growth BuildupUtil::AddExp(const UniqueItemData& equip, std::int32_t gain,
                                        const MasterDatas& masterDatas) {
    std::int64_t exp = std::int64_t{equip.Exp} + gain;
    std::int32_t level = GetLevel(equip), nextExp = 0;
    for (const EquipLevelupData& row : GetLevels(equip.GetItemData(masterDatas), masterDatas)) {
        if (row.level != level)
            continue;
        if (exp < row.nextExp) {
            nextExp = row.nextExp;
            break;
        }
        exp -= row.nextExp;
        ++level;
    }
    // If the rows run out, nextExp stays 0 and exp holds the surplus.
    return {level, static_cast<std::int32_t>(std::min<std::int64_t>(exp, mostOfAll)), nextExp};
}

BuildupParams BuildupUtil::CalcBuildup(const UniqueItemData& baseEquip, std::span<const BlackSmithSelectItem> costItems,
                                       const MasterDatas& masterDatas, std::int32_t equipBuildupExpBonusMul) {
    BuildupParams params;
    const ItemData* const item = baseEquip.GetItemData(masterDatas);
    params.costGold = SumGold(costItems, masterDatas);
    params.successExp = item ? SumExp(*item, costItems, masterDatas, equipBuildupExpBonusMul) : 0;
    // AddExp doesn't know the item's own maximum, so the level may be too high until it is cut
    // below.
    const Growth growth = AddExp(baseEquip, params.successExp, masterDatas);
    const std::int32_t levelMax = GetLevelMax(baseEquip, masterDatas);
    params.isLevelMax = growth.level >= levelMax;
    params.buildUpLevel = std::min(growth.level, levelMax);
    params.buildPercentage = params.isLevelMax ? 0 : MathHelper::Percent(growth.exp, growth.nextExp);
    return params;
}

std::int32_t BuildupUtil::GetBuildupSelectMaxCount(const UniqueItemData& baseEquip,
                                                   std::span<const BlackSmithSelectItem> costItems,
                                                   const UniqueItemData& addCost, const MasterDatas& masterDatas,
                                                   std::int32_t equipBuildupExpBonusMul) {
    const ItemData* const item = baseEquip.GetItemData(masterDatas);
    const ItemData* const added = addCost.GetItemData(masterDatas);
    const std::int32_t exp = item && added ? CalcItemExp(*item, *added, equipBuildupExpBonusMul) : 0;
    // Also guards the division and the use of item below, as exp is 0 without master data.
    if (exp < 1)
        return 0;
    const std::int32_t levelMax = GetLevelMax(baseEquip, masterDatas);
    std::int32_t level = GetLevel(baseEquip);
    std::int64_t need = 0;
    // Adds up the experience from the current level to the maximum: from level 3 to 5, that is
    // rows 3 and 4.
    for (const EquipLevelupData& row : GetLevels(item, masterDatas)) {
        if (row.level != level)
            continue;
        need += row.nextExp;
        if (++level >= levelMax)
            break;
    }
    need -= std::int64_t{baseEquip.Exp} + SumExp(*item, costItems, masterDatas, equipBuildupExpBonusMul);
    // Rounds up, so that the last piece reaches the maximum: with 120 missing and 50 per piece,
    // (120 + 49) / 50 = 3. The result is limited to the available stack.
    return need < 1 ? 0 : static_cast<std::int32_t>(std::min<std::int64_t>((need + exp - 1) / exp, addCost.stack));
}

BuildupParams BuildupUtil::CalcBuildupLimitBreak(std::int32_t limitBreak, const RarityBaseData* limitBreakCost) {
    // The price rises with each break: the base cost once at limitBreak 0, three times at 2.
    return {.costGold = limitBreakCost ? MathHelper::SafeMultiply(limitBreakCost->LimitBreakCost, limitBreak + 1) : 0};
}

const EquipLimitBreakToolData* BuildupUtil::GetEquipLimitBreakTool(const ItemData& item,
                                                                   const MasterDatas& masterDatas) {
    // Only the first effect is checked, and its value1 is the ID of the tool data.
    const ItemEffectInfo& effect = item.itemEffects[0];
    return effect.type == CommandEffectType::EquipLimitBreakTool
               ? masterDatas.masterEquipLimitBreakToolData->GetById(effect.value1)
               : nullptr;
}

bool BuildupUtil::IsEquipLimitBreakToolEnabled(const ItemData& tool, const ItemData& equip,
                                               const MasterDatas& masterDatas) {
    const EquipLimitBreakToolData* const data = GetEquipLimitBreakTool(tool, masterDatas);
    return data && tool.rareRank >= equip.rareRank && data->HasCategory(equip.itemCategory);
}

} // namespace game
