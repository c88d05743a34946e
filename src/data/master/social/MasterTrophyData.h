#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// A title that a character can display.
struct TrophyData : IdData {
    void Serialize(TableFile& file, std::int32_t version) {
        file.Int(id);
        file.Byte(rareRank);
        file.Short(sortOrder);
        file.Int(achieveId);
        file.Utf16(name);
        if (version >= 2)
            file.Utf16(rewardRoute);
    }

    std::int32_t rareRank = 0;
    std::int32_t sortOrder = 0;
    std::int32_t achieveId = 0; // ID in MasterAchieveData of the achievement that unlocks the title
    std::string name;
    std::string rewardRoute; // explains how to obtain the title
};

class MasterTrophyData : public MasterTable<TrophyData> {
public:
    MasterTrophyData();
};

} // namespace game
