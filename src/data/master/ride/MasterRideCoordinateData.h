#pragma once

#include "core/const/EquipmentTypes.h"
#include "data/master/MasterTable.h"
#include "data/master/avatar/AvatarPlacementData.h"

#include <array>
#include <string>

namespace game {

enum class RideSeatControlPoint {
    Root = 1,
    Hips = 2,
};

// A rider's seat on a mount, with the riding pose.
struct RideSeatData : AvatarPlacementData {
    void Serialize(TableFile& file);

    std::string_view GetBoneName() const;

    std::int32_t animBlendTreeId = 0;
    std::string boneName; // name of the mount's bone; empty: the default bone of the type
    EquipmentBoneType boneType{};
    RideSeatControlPoint controlPoint{}; // part of the rider's body that is placed on the seat
};

// The movement of a mount, and its seats.
struct RideCoordinateData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    bool IsSingleSeat() const { return seats[1].animBlendTreeId == 0; }

    float moveSpeed = 0;
    float cameraOffset = 0;
    std::int32_t rideAnimBlendTreeId = 0;
    std::string rideMotionPath;
    std::array<RideSeatData, 2> seats;
};

class MasterRideCoordinateData : public MasterTable<RideCoordinateData> {
public:
    MasterRideCoordinateData();
};

} // namespace game
