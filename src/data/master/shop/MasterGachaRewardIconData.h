#pragma once

#include "data/master/MasterTable.h"

namespace game {

// The icon that a gacha shows for an item. The ID is that of the item.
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
