/*
 * Mirrors each bone's deviation from its pose rotation and applies the result to the same bone or,
 * for a flip, to its pair. A flip needs a valid pair index and should be set on one bone of the
 * pair, as a second swap would undo the first.
 */
#include "platform/skeleton/SkeletalControllerMirror.h"

#include "platform/skeleton/Bone.h"
#include "platform/skeleton/Skeleton.h"

namespace game {

engine::Quaternion SkeletalControllerMirror::ComputeMirror(engine::Quaternion reference, engine::Quaternion current,
                                                           SkeletalControllerAxis axis) {
    engine::Quaternion mirror{0, 0, 0, 0};
    switch (axis) {
        case SkeletalControllerAxis::X:
            mirror.x = 1;
            break;
        case SkeletalControllerAxis::Y:
            mirror.y = 1;
            break;
        case SkeletalControllerAxis::Z:
            mirror.z = 1;
            break;
        default:
            return current;
    }
    // Multiplying by the axis on both sides keeps turns about that axis and reverses the others:
    // for X, 30 degrees about Y become -30.
    return mirror * (Inverse(reference) * current) * mirror;
}

void SkeletalControllerMirror::SkeletalUpdate() {
    const auto reflect = [this](const Bone& bone, SkeletalControllerAxis axis) {
        return ComputeMirror(bone.GetPoseRotation(), skeleton->GetWorldRotation(bone.GetIndex()), axis);
    };
    for (const Info& info : _infos) {
        const engine::Quaternion pose = info.bone->GetPoseRotation();
        if (info.flipAxis != SkeletalControllerAxis::None) {
            const Bone& pair = *_infos[info.pairBoneIndex].bone;
            // Both are read before either bone is written, otherwise the second would mirror the
            // first one's new rotation.
            const engine::Quaternion own = reflect(*info.bone, info.flipAxis);
            const engine::Quaternion other = reflect(pair, info.flipAxis);
            skeleton->SetWorldRotation(info.bone->GetIndex(), pose * other);
            skeleton->SetWorldRotation(pair.GetIndex(), pair.GetPoseRotation() * own);
        }
        if (info.mirrorAxis != SkeletalControllerAxis::None)
            skeleton->SetWorldRotation(info.bone->GetIndex(), pose * reflect(*info.bone, info.mirrorAxis));
    }
}

} // namespace game
