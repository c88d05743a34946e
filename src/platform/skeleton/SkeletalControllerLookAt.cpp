/*
 * Turns each bone's chosen local direction towards the target, in list order, so later bones start
 * from the turns of earlier ones. SetBoneNum clears all settings and must precede the other
 * setters.
 */
#include "platform/skeleton/SkeletalControllerLookAt.h"

#include "platform/skeleton/Bone.h"
#include "platform/skeleton/Skeleton.h"
#include "platform/skeleton/TurnTowards.h"

namespace game {

void SkeletalControllerLookAt::SetBoneNum(std::int32_t count) {
    _bones.assign(count, nullptr);
    _maxAngles.assign(count, 0);
    _deadZoneAngles.assign(count, 0);
    _upDirs.assign(count, {});
}

void SkeletalControllerLookAt::SkeletalUpdate() {
    for (std::size_t i = 0; i < _bones.size(); ++i) {
        const std::int32_t bone = _bones[i]->GetIndex();
        const engine::Quaternion rotation = skeleton->GetWorldRotation(bone);
        const engine::Vector3 aim = Normalize(rotation * _upDirs[i]);
        const engine::Vector3 to = Normalize(_targetPosition - skeleton->GetWorldPosition(bone));
        float turn;
        if (!GetTurnAngle(aim, to, _maxAngles[i], turn))
            continue;
        // With a dead zone of 60, a turn of 31 degrees is skipped and one of 29 is made.
        if (_deadZoneAngles[i] > 0 && std::abs(turn) > _deadZoneAngles[i] / 2)
            continue;
        skeleton->SetWorldRotation(bone, GetTurn(aim, to, turn) * rotation);
    }
}

} // namespace game
