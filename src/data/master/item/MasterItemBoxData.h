#pragma once

#include "data/master/MasterTable.h"

namespace game {

class RandomEngine;

// A possible content of a box. The ID is that of the box, which can have several.
struct ItemBoxData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t groupId = 0;
    std::int32_t weight = 0;
    std::int32_t questRewardId = 0;
};

// Draws the content of a box by the same rules as the server.
class MasterItemBoxData : public MasterTable<ItemBoxData> {
public:
    MasterItemBoxData();

    std::span<const ItemBoxData> GetListByItemBoxId(std::int32_t itemBoxId) const { return GetListById(itemBoxId); }

    // Draws a group, each with the same probability, then one of its rows by weight. Returns null if the box is empty.
    const ItemBoxData* Lottery(std::int32_t itemBoxId, RandomEngine& engine) const;
    const ItemBoxData* LotteryByGroupId(std::int32_t itemBoxId, std::int32_t groupId, RandomEngine& engine) const;
};

} // namespace game
