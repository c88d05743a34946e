#pragma once

#include "data/master/MasterTable.h"

namespace game {

// The picture that a gacha shows for an item, whose id this is.
struct GachaRewardIconData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(iconId);
    }

    std::int32_t iconId = 0;
};

class MasterGachaRewardIconData : public MasterTable<GachaRewardIconData> {
public:
    MasterGachaRewardIconData();
};

} // namespace game
