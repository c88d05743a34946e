#pragma once

#include "data/master/MasterTable.h"

namespace game {

// How far equipment of a rarity can be built up; the id is the rareRank of an item.
struct RarityBaseData : IdData {
    void Serialize(TableFile& file, std::int32_t version) {
        file.Int(id);
        file.Int(maxBuildLevel);
        file.Int(BuildCost);
        file.Int(LimitBreakCost);
        if (version >= 2) {
            file.Int(LimitBreakCount);
            file.Int(LimitBreakUpLevel);
        }
    }

    std::int32_t GetItemLevelMax(std::int32_t overLimit) const { return maxBuildLevel + overLimit * LimitBreakUpLevel; }

    std::int32_t maxBuildLevel = 0; // before any limit break
    std::int32_t BuildCost = 0;
    std::int32_t LimitBreakCost = 0;
    std::int32_t LimitBreakCount = 0;   // how many there can be
    std::int32_t LimitBreakUpLevel = 0; // levels that each adds
};

class MasterRarityBaseData : public MasterTable<RarityBaseData> {
public:
    MasterRarityBaseData();
};

} // namespace game
