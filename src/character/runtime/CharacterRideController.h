#pragma once

#include "engine/scene/Object.h"

#include <cstdint>
#include <memory>

namespace game {

class ModelObject;
struct RideCoordinateData;

// A mount, shared by its riders.
struct RideAvatar {
    void InitModel(ModelObject& model);

    const RideCoordinateData* rideCoordData = nullptr;
    engine::Ref<ModelObject> modelObject = nullptr;
    std::int32_t objectId = 0; // of the character that it is
};

// Seats a character on a mount.
class CharacterRideController {
public:
    bool IsRiding() const { return riding && avatar; }
    bool IsRideAttached() const { return IsRiding(); }
    void InitUpdater() {}
    void SetEnabled(bool) {}

    std::shared_ptr<RideAvatar> avatar;
    bool riding = false;
};

} // namespace game
