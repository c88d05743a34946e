#pragma once

#include "data/master/MasterTable.h"

namespace game {

// A possible position of the treasure that a treasure map leads to.
struct TreasureHuntMapData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(lotteryGroup);
        file.Int(mapImageId);
        file.Int(mapId);
        file.Vec3(position);
        file.Float(rotationY);
    }

    std::int32_t lotteryGroup = 0; // one position of each group is drawn at random
    std::int32_t mapImageId = 0;
    std::int32_t mapId = 0;
    engine::Vector3 position;
    float rotationY = 0;
};

class MasterTreasureHuntMapData : public MasterTable<TreasureHuntMapData> {
public:
    MasterTreasureHuntMapData();

    std::vector<const TreasureHuntMapData*> GetListById(std::int32_t lotteryGroup) const {
        return FindRows(records, &TreasureHuntMapData::lotteryGroup, lotteryGroup);
    }
};

} // namespace game
