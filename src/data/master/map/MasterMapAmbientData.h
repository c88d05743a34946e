#pragma once

#include "core/sound/Sound3dEmitter.h"
#include "data/master/map/MapObjectTable.h"

namespace game {

enum class AmbientEmitterShapeType {
    Cone = 0,
    Sphere = 1,
    Cube = 2,
    Capsule = 3,
    Cylinder = 4,
};

// An ambient sound source at a position.
struct MapAmbientData : IdData {
    static constexpr std::int32_t NewestVersion = 2;
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t ambientId = 0;
    engine::Vector3 position;
    engine::Vector3 rotation; // Euler angles
    std::int32_t cueId = 0;
    AmbientEmitterShapeType shapeType{};
    engine::Vector3 minExtent, maxExtent; // full volume within minExtent, silence beyond maxExtent
    float outsideVolume = 0;
    float dopplerFactor = 0;
    Sound3dRolloffMode rolloffMode{};
    Sound3dEmitterFlag flags{};
    std::int32_t dayNightCycleFlags = -1; // MapDayNightCycleFlag: times of day when the sound is played

private:
    void SerializeFirstVersion(TableFile& file);
};

class MasterMapAmbientData : public MapObjectTable<MapAmbientData> {};
class MasterMapAmbientList : public MapObjectList<MapAmbientData, &MapAmbientData::ambientId> {};

} // namespace game
