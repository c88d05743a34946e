#pragma once

#include "camera/CameraAround.h"

namespace game {

// Stands in front of the slot machine.
class CameraSlot : public CameraAround {
public:
    void CalledChangedScreenRotation();
};

} // namespace game
