#include "data/master/item/MasterItemBoxData.h"

#include "data/master/Lottery.h"
#include "platform/math/RandomEngine.h"

namespace game {

MasterItemBoxData::MasterItemBoxData() : MasterTable(1) {}

void ItemBoxData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Int(groupId);
    file.Int(weight);
    file.Int(questRewardId);
}

const ItemBoxData* MasterItemBoxData::Lottery(std::int32_t itemBoxId, RandomEngine& engine) const {
    // Consecutive rows with the same group ID count as one group. So a group whose rows aren't contiguous counts
    // several times. Rows of group 0 at the beginning don't count.
    std::vector<std::int32_t> groups;
    std::int32_t previous = 0;
    for (const ItemBoxData& row : GetListByItemBoxId(itemBoxId))
        if (row.groupId != std::exchange(previous, row.groupId))
            groups.push_back(row.groupId);
    if (groups.empty())
        return LotteryByGroupId(itemBoxId, 0, engine);
    const auto last = static_cast<std::int32_t>(groups.size()) * 100 - 1; // 100 values per group, as on the server
    const std::int32_t drawn = UniformIntDistribution().Next(engine, 0, last);
    return LotteryByGroupId(itemBoxId, groups[static_cast<std::size_t>(drawn / 100)], engine);
}

const ItemBoxData* MasterItemBoxData::LotteryByGroupId(std::int32_t itemBoxId, std::int32_t groupId,
                                                       RandomEngine& engine) const {
    return DrawByWeight(
        GetListByItemBoxId(itemBoxId), [&](const ItemBoxData& row) { return row.groupId == groupId ? row.weight : 0; },
        [&](std::int32_t total) { return UniformIntDistribution().Next(engine, 0, total - 1); });
}

} // namespace game
