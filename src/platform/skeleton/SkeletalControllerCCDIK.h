#pragma once

#include "engine/math/Vector.h"
#include "platform/skeleton/SkeletalController.h"

#include <cstdint>
#include <vector>

namespace game {

class Bone;

// Inverse kinematics (CCD): rotates the bones of a limb until its last bone reaches a target.
class SkeletalControllerCCDIK : public SkeletalController {
public:
    void SkeletalUpdate() override;

    void SetBoneNum(std::int32_t count);
    void SetBone(std::int32_t index, Bone& bone) { _bones[index] = &bone; }
    void SetMaxAngle(std::int32_t index, float degrees) { _maxAngles[index] = degrees; }
    void SetTargetPosition(engine::Vector3 position) { _targetPosition = position; }
    void SetMaxIteration(std::int32_t count) { _maxIteration = count; }

private:
    std::vector<Bone*> _bones;
    std::vector<float> _maxAngles;
    engine::Vector3 _targetPosition;
    std::int32_t _maxIteration = 1;
};

} // namespace game
