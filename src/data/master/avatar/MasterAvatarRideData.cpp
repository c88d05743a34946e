/*
 * Serializes mount rows, which consist of an ID, a series of paths and the ID of the ride
 * coordinate. The order of the calls is the order in the file.
 */
#include "data/master/avatar/MasterAvatarRideData.h"

namespace game {

MasterAvatarRideData::MasterAvatarRideData() : MasterTable(3) {}

void AvatarRideData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Utf8(modelPath);
    file.Utf8(texturePath);
    file.Utf8(utilityTexturePath);
    // This path precedes the physics bone path although it needs a later version: a version 2 row
    // has only the latter.
    if (version >= 3)
        file.Utf8(emissiveTexturePath);
    if (version >= 2)
        file.Utf8(physicsBonePath);
    file.Utf8(motionPath);
    file.Int(rideCoordId);
}

} // namespace game
