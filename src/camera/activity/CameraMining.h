#pragma once

#include "camera/CameraOrbit.h"

namespace game {

// Orbits the mining character. In VR, it looks from that character's position.
class CameraMining : public CameraOrbit {
public:
    CameraType GetType() const override { return CameraType::Mining; }
    void OnActive(bool isInherit, const CameraPosture& posture) override { Activate(isInherit, posture); }
    void Calculate() override;

    void SetCharacter(std::shared_ptr<Character> c) { _character = std::move(c); }
    void Destroy() { _character.reset(); }
    void SetDistance(float distance) { _distance = _distanceTarget = distance; }
};

} // namespace game
