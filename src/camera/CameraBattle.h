#pragma once

#include "camera/CameraBase.h"

namespace game {

// Knows where the battle began.
class CameraBattle : public CameraBase {
public:
    CameraType GetType() const override { return CameraType::Battle; }
    engine::Vector3 GetEncountPosition() const { return encountPosition; }

    engine::Vector3 encountPosition; // where the battle began
};

} // namespace game
