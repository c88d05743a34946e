#pragma once

#include "data/master/MasterTable.h"

namespace game {

class RandomEngine;

// One of the things that may be in a box. The id is the box's, which has several.
struct ItemBoxData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t groupId = 0;
    std::int32_t weight = 0;
    std::int32_t questRewardId = 0;
};

// Draws what is in a box as the server does; null for an empty one.
class MasterItemBoxData : public MasterTable<ItemBoxData> {
public:
    MasterItemBoxData();

    std::span<const ItemBoxData> GetListByItemBoxId(std::int32_t itemBoxId) const { return GetListById(itemBoxId); }

    // Each group has the same chance, the weights decide within it.
    const ItemBoxData* Lottery(std::int32_t itemBoxId, RandomEngine& engine) const;
    const ItemBoxData* LotteryByGroupId(std::int32_t itemBoxId, std::int32_t groupId, RandomEngine& engine) const;
};

} // namespace game
