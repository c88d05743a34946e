#pragma once

#include "data/master/MasterTable.h"

namespace game {

// Enhancement limits of equipment by rarity. The ID is an item's rareRank.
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

    std::int32_t maxBuildLevel = 0; // maximum level before the first limit break
    std::int32_t BuildCost = 0;
    std::int32_t LimitBreakCost = 0;
    std::int32_t LimitBreakCount = 0;   // maximum number of limit breaks
    std::int32_t LimitBreakUpLevel = 0; // additional levels per limit break
};

class MasterRarityBaseData : public MasterTable<RarityBaseData> {
public:
    MasterRarityBaseData();
};

} // namespace game
