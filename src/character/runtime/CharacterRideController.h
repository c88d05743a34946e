#pragma once

#include <memory>

namespace game {

struct RideCoordinateData;

// A mount, shared by its riders.
struct RideAvatar {
    const RideCoordinateData* rideCoordData = nullptr;
};

// Seats a character on a mount.
class CharacterRideController {
public:
    bool IsRiding() const { return riding && avatar; }

    std::shared_ptr<RideAvatar> avatar;
    bool riding = false;
};

} // namespace game
