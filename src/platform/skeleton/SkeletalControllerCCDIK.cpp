/*
 * Turns each bone so that the direction to the last bone points at the target, and repeats this
 * over the whole chain up to _maxIteration times. SetBoneNum must come first, then SetBone for
 * every index, since the update uses each pointer unchecked.
 */
#include "platform/skeleton/SkeletalControllerCCDIK.h"

#include "platform/skeleton/Bone.h"
#include "platform/skeleton/Skeleton.h"
#include "platform/skeleton/TurnTowards.h"

namespace game {

void SkeletalControllerCCDIK::SetBoneNum(std::int32_t count) {
    _bones.assign(count, nullptr);
    _maxAngles.assign(count, 0);
}

void SkeletalControllerCCDIK::SkeletalUpdate() {
    if (_bones.empty())
        return;
    const std::int32_t effector = _bones.back()->GetIndex();
    for (std::int32_t pass = 0; pass < _maxIteration; ++pass) {
        for (std::size_t i = 0; i < _bones.size(); ++i) {
            const std::int32_t bone = _bones[i]->GetIndex();
            // Read again for each bone, because the turns before it have already moved the rest of
            // the chain.
            const engine::Vector3 position = skeleton->GetWorldPosition(bone);
            const engine::Vector3 toEffector = Normalize(skeleton->GetWorldPosition(effector) - position);
            const engine::Vector3 toTarget = Normalize(_targetPosition - position);
            float turn;
            if (GetTurnAngle(toEffector, toTarget, _maxAngles[i], turn))
                skeleton->SetWorldRotation(bone,
                                           GetTurn(toEffector, toTarget, turn) * skeleton->GetWorldRotation(bone));
        }
    }
}

} // namespace game
