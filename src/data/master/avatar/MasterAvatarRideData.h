#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// How a mount looks. The paths are whole.
struct AvatarRideData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::string modelPath, texturePath, utilityTexturePath, emissiveTexturePath, physicsBonePath, motionPath;
    std::int32_t rideCoordId = 0; // of MasterRideCoordinateData
};

class MasterAvatarRideData : public MasterTable<AvatarRideData> {
public:
    MasterAvatarRideData();
};

} // namespace game
