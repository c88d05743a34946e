#pragma once

#include "engine/math/Matrix.h"
#include "engine/math/Vector.h"

namespace engine {
class Transform;
}

namespace game {

class Character;
enum class CharacterMotionStateType;

// The part of a character where an effect appears.
enum class SkillBoneId {
    Root = 0,
    MainWeapon = 1,
    SubWeapon = 2,
    Hips = 3,
    Glabella = 4,
    CoordinateHitPos = 5,
    MainWeaponEffect = 6,
    SubWeaponEffect = 7,
    MainWeaponBowString = 8,
};

// The motions available to skill scripts.
enum class SkillMotionState {
    Idle = 0,
    Attack = 1,
    AriaStart = 2,
    Magic = 3,
    DefenseStart = 4,
    Damage = 5,
    Dead = 6,
    AvoidStart = 7,
};

// Moves objects to characters, and attaches them.
class SkillScriptUtil {
public:
    // Returns the character's own transform if it has no such bone. Its model must be loaded.
    static engine::Transform& GetBone(const Character& character, SkillBoneId bone);
    static engine::Vector3 GetBonePosition(const Character& character, SkillBoneId bone); // works without a model, too

    // The offset is relative to the character's rotation.
    static engine::Vector3 CalcWorldPosition(const Character& character, SkillBoneId bone, engine::Vector3 offset);
    static CharacterMotionStateType GetMotionState(SkillMotionState motion); // None if unknown

    // Moves the object towards the goal for one frame. Returns true when it has arrived, or if `seconds`, the time
    // since the movement started, exceeds 50.
    static bool Movement(engine::Transform& transform, engine::Vector3 goal, float moveSpeed, float seconds);

    // The placement of an effect. GetLocalTransform converts `place`, which is relative to the character in its rest
    // pose, to a placement relative to the bone.
    struct LocalTransform {
        engine::Vector3 offset;
        engine::Quaternion rotation;
    };
    static LocalTransform GetLocalTransform(const Character& character, SkillBoneId boneId,
                                            const engine::Transform& bone, const LocalTransform& place);

    static void FollowEffect(engine::Transform& effect, const engine::Transform& bone, const LocalTransform& place) {
        FollowEffectForOrientConstraintAllAxis(effect, bone, place, bone);
    }
    // Makes the effect follow the bone's position, and the rotation of another object.
    static void FollowEffectForOrientConstraintAllAxis(engine::Transform& effect, const engine::Transform& bone,
                                                       const LocalTransform& place,
                                                       const engine::Transform& constraint);
};

} // namespace game
