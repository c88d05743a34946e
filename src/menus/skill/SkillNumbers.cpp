/*
 * Calculates the numbers shown for a skill: its cost in seconds, how many level-ups are
 * affordable, and what a chosen number of them costs in total. Both level-up functions look up one
 * master row per target level, so the row for level 5 holds the price of going from 4 to 5.
 */
#include "menus/skill/SkillNumbers.h"

#include "data/master/MasterDatas.h"
#include "data/master/skill/MasterSkillLevelUpData.h"
#include "data/master/skill/SkillData.h"
#include "data/player/item/Inventory.h"
#include "data/player/item/MaterialUtil.h"
#include "data/player/item/TradeData.h"
#include "platform/math/MathHelper.h"

#include <algorithm>
#include <cstdlib>
#include <map>

namespace game {
namespace {

// Returns the row for reaching that level, or null if there is none.
const SkillLevelUpData* FindLevelUp(const SkillData& skill, std::int32_t level, const MasterDatas& masterDatas) {
    return FindRow(masterDatas.masterSkillLevelUpData->GetListById(skill.levelupId), &SkillLevelUpData::level, level);
}

} // namespace

std::string FormatTenths(std::int64_t tenths) {
    // The sign is written separately because integer division loses it for small values: -5 / 10
    // is 0, yet the result must be "-0.5".
    return (tenths < 0 ? "-" : "") + std::to_string(std::abs(tenths / 10)) + "." +
           std::to_string(std::abs(tenths % 10));
}

std::int32_t GetSkillCost(const SkillData& skill) {
    constexpr std::int64_t most = 99, second = 1000;
    // Adds in 64 bits so that two large times can't overflow, then drops the fraction: 1500 ms and
    // 1400 ms give 2. A negative sum becomes 0.
    return static_cast<std::int32_t>(
        std::clamp<std::int64_t>((std::int64_t{skill.castMsTime} + skill.effectMsTime) / second, 0, most));
}

std::int32_t GetSkillLevelUpMaxCount(const SkillData& skill, std::int32_t level, const MasterDatas& masterDatas,
                                     const Inventory& inventory) {
    const std::int32_t highest = skill.GetLevelMax(*masterDatas.masterSkillLevelUpData);
    std::int64_t gold = 0;
    std::map<std::int32_t, std::int64_t> items;
    // Adds a step to the running totals and checks them against the inventory, so each step must
    // be passed once and in order. A material used by several slots or levels is summed under its
    // ID. The totals are useless after a failure, as the loop then ends.
    const auto canPay = [&](const SkillLevelUpData& step) {
        gold += std::max(step.zell, 0);
        if (gold > inventory.gold.money)
            return false;
        for (std::size_t i = 0; i < step.materialItemIds.size(); ++i)
            if (const std::int32_t id = step.materialItemIds[i]; id != 0)
                if ((items[id] += step.materialItemNums[i]) > MaterialUtil::CountFree(id, inventory.bag))
                    return false;
        return true;
    };
    // With 250 gold and steps of 100 each, the totals are 100, 200 and 300, so the result is 2. At
    // the highest level, or when a row is missing, counting stops.
    for (std::int32_t reached = level;; ++reached) {
        const SkillLevelUpData* const step = reached < highest ? FindLevelUp(skill, reached + 1, masterDatas) : nullptr;
        if (!step || !canPay(*step))
            return reached - level;
    }
}

TradeData CreateSkillLevelUpCost(const SkillData& skill, std::int32_t level, std::int32_t count,
                                 const MasterDatas& masterDatas) {
    TradeData cost;
    const auto add = [&](std::int32_t id, std::int32_t num) {
        auto item = std::ranges::find(cost.items, id, [](const auto& each) { return each->itemId; });
        if (item == cost.items.end()) {
            // The new entry starts at 0 because the amount is added below, just as for an existing
            // entry.
            item = cost.items.insert(item, std::make_shared<UniqueItemData>());
            (*item)->itemId = id;
            (*item)->stack = 0;
        }
        (*item)->stack = MathHelper::SafeAdd((*item)->stack, num);
    };
    // Level 3 with a count of 2 sums the rows for levels 4 and 5. Levels without a row add
    // nothing, and affordability isn't checked here.
    for (std::int32_t i = 1; i <= count; ++i)
        if (const SkillLevelUpData* const step = FindLevelUp(skill, level + i, masterDatas)) {
            cost.gold = MathHelper::SafeAdd(cost.gold, step->zell);
            for (std::size_t slot = 0; slot < step->materialItemIds.size(); ++slot)
                if (step->materialItemIds[slot] != 0)
                    add(step->materialItemIds[slot], step->materialItemNums[slot]);
        }
    return cost;
}

} // namespace game
