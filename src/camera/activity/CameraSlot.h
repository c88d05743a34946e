#pragma once

#include "camera/CameraAround.h"

namespace game {

// Faces the slot machine.
class CameraSlot : public CameraAround {
public:
    void CalledChangedScreenRotation();
};

} // namespace game
