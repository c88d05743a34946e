#pragma once

#include "engine/math/Matrix.h"
#include "engine/math/Vector.h"

namespace engine {
class Transform;
}

namespace game {

class Character;
enum class CharacterMotionStateType;

// Where on a character an effect belongs.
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

// The motions that skill scripts know.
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

// Puts things on characters, and moves them there.
class SkillScriptUtil {
public:
    // The character itself where it has no such bone. Its model has to be ready.
    static engine::Transform& GetBone(const Character& character, SkillBoneId bone);
    static engine::Vector3 GetBonePosition(const Character& character, SkillBoneId bone); // with a model or without

    // The offset is as the character is turned.
    static engine::Vector3 CalcWorldPosition(const Character& character, SkillBoneId bone, engine::Vector3 offset);
    static CharacterMotionStateType GetMotionState(SkillMotionState motion); // None for an unknown one

    // A frame of the way to a place. True once it is there; after so many seconds it counts as there.
    static bool Movement(engine::Transform& transform, engine::Vector3 goal, float moveSpeed, float seconds);

    // How an effect is placed against a bone, from how it is against the character as that stands.
    struct LocalTransform {
        engine::Vector3 offset;
        engine::Quaternion rotation;
    };
    static LocalTransform GetLocalTransform(const Character& character, SkillBoneId boneId,
                                            const engine::Transform& bone, const LocalTransform& place);

    static void FollowEffect(engine::Transform& effect, const engine::Transform& bone, const LocalTransform& place) {
        FollowEffectForOrientConstraintAllAxis(effect, bone, place, bone);
    }
    // It stays at the bone, and turns with something else.
    static void FollowEffectForOrientConstraintAllAxis(engine::Transform& effect, const engine::Transform& bone,
                                                       const LocalTransform& place,
                                                       const engine::Transform& constraint);
};

} // namespace game
