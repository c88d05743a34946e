#pragma once

#include "data/master/MasterTable.h"

namespace game {

// A place to arrive at.
struct MapPosData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(warpMapId);
        file.Vec3(warpPosition);
        file.Short(warpRotationY);
    }

    std::int32_t warpMapId = 0; // of the field; its low 16 bits are the id in MasterMapData
    engine::Vector3 warpPosition;
    float warpRotationY = 0;
};

class MasterMapPosData : public MasterTable<MapPosData> {
public:
    MasterMapPosData();
};

// A journey that a map offers. The id is the map's, which has several.
struct WarpData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(warpMapPosId);
        file.Int(fare);
    }

    std::int32_t warpMapPosId = 0; // where it leads
    std::int32_t fare = 0;         // gold
};

class MasterWarpData : public MasterTable<WarpData> {
public:
    MasterWarpData();

    std::span<const WarpData> GetListByWarpId(std::int32_t warpId) const { return GetListById(warpId); }
};

} // namespace game
