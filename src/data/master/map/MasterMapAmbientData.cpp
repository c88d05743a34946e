#include "data/master/map/MasterMapAmbientData.h"

namespace game {

// Passes an ambient sound row through a table file, with a separate layout for version 1 that is
// converted to the current fields.
void MapAmbientData::Serialize(TableFile& file, std::int32_t version) {
    if (version == 1)
        return SerializeFirstVersion(file);
    file.Int(ambientId);
    file.Vec3(position);
    file.Vec3(rotation);
    file.Int(cueId);
    file.Byte(shapeType);
    file.Vec3(minExtent);
    file.Vec3(maxExtent);
    file.Float(outsideVolume);
    file.Float(dopplerFactor);
    file.Byte(rolloffMode);
    file.Byte(flags);
    file.Byte(dayNightCycleFlags);
}

// In version 1 of the file, all sounds were directional cones.
void MapAmbientData::SerializeFirstVersion(TableFile& file) {
    // Version 1 stores a direction vector instead of Euler angles, so it is converted here.
    engine::Vector3 direction;
    file.Int(ambientId);
    file.Vec3(position);
    file.Vec3(direction);
    rotation = engine::Quaternion::LookRotation(direction).EulerAngles();
    file.Int(cueId);
    // Each minimum is followed by its maximum, x before y. The z extents, shapeType (Cone) and
    // dayNightCycleFlags (-1, all bits set) are not in this layout and keep their values.
    for (float* extent : {&minExtent.x, &maxExtent.x, &minExtent.y, &maxExtent.y, &outsideVolume, &dopplerFactor})
        file.Float(*extent);
    file.Byte(rolloffMode);
}

} // namespace game
