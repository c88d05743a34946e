#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// Appearance of a mount. Unlike AvatarModelData, it contains full paths instead of file names.
struct AvatarRideData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::string modelPath, texturePath, utilityTexturePath, emissiveTexturePath, physicsBonePath, motionPath;
    std::int32_t rideCoordId = 0; // ID in MasterRideCoordinateData
};

class MasterAvatarRideData : public MasterTable<AvatarRideData> {
public:
    MasterAvatarRideData();
};

} // namespace game
