#pragma once

#include "camera/CameraAround.h"

namespace game {

// Looks straight down at the cards.
class CameraBlackjack : public CameraAround {
public:
    void Init();
    void OnActive(bool isInherit, const CameraPosture& posture) override;
    // Takes effect with the next call of CalledChangedScreenRotation.
    void SetFocusPosition(engine::Vector3 focus) { Posture.LookAt = focus; }
    void CalledChangedScreenRotation();
};

} // namespace game
