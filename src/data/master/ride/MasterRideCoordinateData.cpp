/*
 * Lays out a mount's movement values and seats, and picks the bone to which a seat belongs. The
 * version is ignored, since the layout has no variants.
 */
#include "data/master/ride/MasterRideCoordinateData.h"

#include "data/master/avatar/MasterAvatarEffectData.h"

namespace game {

MasterRideCoordinateData::MasterRideCoordinateData() : MasterTable(1) {}

void RideSeatData::Serialize(TableFile& file) {
    file.Int(animBlendTreeId);
    file.Utf8(boneName);
    file.Byte(boneType);
    file.Byte(controlPoint);
    SerializePlacement(file, false);
}

std::string_view RideSeatData::GetBoneName() const {
    return boneName.empty() ? GetAvatarEffectBoneName(boneType) : boneName;
}

void RideCoordinateData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Float(moveSpeed);
    file.Float(cameraOffset);
    file.Int(rideAnimBlendTreeId);
    file.Utf8(rideMotionPath);
    // Both seats are processed even for a single-seat mount, whose second seat has animBlendTreeId
    // 0.
    for (RideSeatData& seat : seats)
        seat.Serialize(file);
}

} // namespace game
