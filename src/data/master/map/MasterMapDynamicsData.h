#pragma once

#include "data/master/map/MapObjectTable.h"

namespace game {

// Wind on a map. A map's first row applies everywhere, the others only around their positions.
struct MapDynamicsData : IdData {
    static constexpr std::int32_t NewestVersion = 1;
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(dynamicsId);
        file.Vec3(direction);
        file.Float(strength);
        file.Float(maxDistance);
        file.Vec3(position);
    }

    std::int32_t dynamicsId = 0;
    engine::Vector3 direction;
    float strength = 0;
    float maxDistance = 0;
    engine::Vector3 position;
};

class MasterMapDynamicsData : public MapObjectTable<MapDynamicsData> {};
class MasterMapDynamicsList : public MapObjectList<MapDynamicsData, &MapDynamicsData::dynamicsId> {};

} // namespace game
