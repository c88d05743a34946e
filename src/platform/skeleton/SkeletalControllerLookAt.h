#pragma once

#include "engine/math/Vector.h"
#include "platform/skeleton/SkeletalController.h"

#include <cstdint>
#include <vector>

namespace game {

class Bone;

// Rotates a chain of bones in sequence, so that they look at a target. Angles are in degrees.
class SkeletalControllerLookAt : public SkeletalController {
public:
    void SkeletalUpdate() override;

    void SetBoneNum(std::int32_t count);
    void SetBone(std::int32_t index, Bone& bone) { _bones[index] = &bone; }
    void SetMaxAngle(std::int32_t index, float degrees) { _maxAngles[index] = degrees; } // maximum rotation per frame
    // A bone that would have to rotate by more than half of this angle in one frame keeps its rotation; 0: no limit.
    void SetDeadZoneAngle(std::int32_t index, float degrees) { _deadZoneAngles[index] = degrees; }
    // The direction in the bone's local space that is rotated towards the target.
    void SetUpDir(std::int32_t index, engine::Vector3 direction) { _upDirs[index] = direction; }
    engine::Vector3 GetUpDir(std::int32_t index) const { return _upDirs[index]; }
    void SetTargetPosition(engine::Vector3 position) { _targetPosition = position; }
    bool IsReady() const { return !_bones.empty(); }

private:
    std::vector<Bone*> _bones;
    std::vector<float> _maxAngles;
    std::vector<float> _deadZoneAngles;
    engine::Vector3 _targetPosition;
    std::vector<engine::Vector3> _upDirs;
};

} // namespace game
