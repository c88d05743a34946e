#pragma once

#include "engine/math/Matrix.h"
#include "platform/skeleton/SkeletalController.h"

#include <cstdint>
#include <vector>

namespace game {

class Bone;

enum class SkeletalControllerAxis { None = 0, X = 1, Y = 2, Z = 3 };

// Mirrors the rotations of bones, either in place or swapped with the bone on the other side.
class SkeletalControllerMirror : public SkeletalController {
public:
    void SkeletalUpdate() override;

    void SetBoneNum(std::int32_t count) { _infos.assign(count, {}); }
    void SetBone(std::int32_t index, Bone& bone) { _infos[index].bone = &bone; }
    void SetBonePair(std::int32_t index, std::int32_t pairIndex) { _infos[index].pairBoneIndex = pairIndex; }
    void SetMirrorAxis(std::int32_t index, SkeletalControllerAxis axis) { _infos[index].mirrorAxis = axis; }
    void SetBoneFlipAxis(std::int32_t index, SkeletalControllerAxis axis) { _infos[index].flipAxis = axis; }

    // Returns the rotation from `reference` to `current`, mirrored at the plane perpendicular to the axis.
    static engine::Quaternion ComputeMirror(engine::Quaternion reference, engine::Quaternion current,
                                            SkeletalControllerAxis axis);

private:
    struct Info {
        Bone* bone = nullptr;
        std::int32_t pairBoneIndex = -1;
        SkeletalControllerAxis mirrorAxis = SkeletalControllerAxis::None;
        SkeletalControllerAxis flipAxis = SkeletalControllerAxis::None;
    };
    std::vector<Info> _infos;
};

} // namespace game
