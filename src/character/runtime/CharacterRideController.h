#pragma once

#include "engine/scene/Object.h"

#include <memory>

namespace game {

class ModelObject;
struct RideCoordinateData;

// A mount, shared by its riders.
struct RideAvatar {
    void InitModel(ModelObject& model);

    const RideCoordinateData* rideCoordData = nullptr;
    engine::Ref<ModelObject> modelObject = nullptr;
};

// Seats a character on a mount.
class CharacterRideController {
public:
    bool IsRiding() const { return riding && avatar; }

    std::shared_ptr<RideAvatar> avatar;
    bool riding = false;
};

} // namespace game
