#pragma once

#include "data/master/MasterTable.h"

namespace game {

// An arrival position for warps.
struct MapPosData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(warpMapId);
        file.Vec3(warpPosition);
        file.Short(warpRotationY);
    }

    std::int32_t warpMapId = 0; // map ID of the field, whose low 16 bits are the ID in MasterMapData
    engine::Vector3 warpPosition;
    float warpRotationY = 0;
};

class MasterMapPosData : public MasterTable<MapPosData> {
public:
    MasterMapPosData();
};

// A warp offered by a map. The ID is that of the map, which can have several.
struct WarpData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(warpMapPosId);
        file.Int(fare);
    }

    std::int32_t warpMapPosId = 0; // ID of the arrival position
    std::int32_t fare = 0;         // price in gold
};

class MasterWarpData : public MasterTable<WarpData> {
public:
    MasterWarpData();

    std::span<const WarpData> GetListByWarpId(std::int32_t warpId) const { return GetListById(warpId); }
};

} // namespace game
