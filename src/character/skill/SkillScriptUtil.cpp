/*
 * Helps skill scripts to place and move objects relative to a character. A SkillBoneId is resolved
 * to a transform, with the character's own as the fallback, and world positions are built on that.
 * For attached effects, GetLocalTransform converts a placement to the bone's frame, and the follow
 * functions apply a placement to the current pose, so they have to be called again whenever the
 * bone has moved. There is no state here: callers keep the placement and the elapsed time.
 */
#include "character/skill/SkillScriptUtil.h"

#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "engine/app/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace game {
namespace {

engine::Transform* FindBone(const Character& character, SkillBoneId bone) {
    // The model is dereferenced for any bone, even for CoordinateHitPos, which comes from the
    // character itself.
    ModelObject& model = *character.modelObject;
    const auto getWeaponEffect = [&](std::int32_t index) {
        // Index 0 is the main weapon and 1 the sub weapon. An unarmed character gives null, which
        // GetBone replaces.
        return model.HasWeapon(index) ? model.GetWeapon(index).model->GetEffectLocator() : nullptr;
    };
    switch (bone) {
        case SkillBoneId::MainWeapon:
            return model.GetMainWeaponBone();
        case SkillBoneId::SubWeapon:
            return model.GetSubWeaponBone();
        case SkillBoneId::Hips:
            return model.GetHipsBone();
        case SkillBoneId::Glabella:
            return model.GetGlabellaLocator();
        case SkillBoneId::CoordinateHitPos:
            return &character.GetHitBoneTransform();
        case SkillBoneId::MainWeaponEffect:
            return getWeaponEffect(0);
        case SkillBoneId::SubWeaponEffect:
            return getWeaponEffect(1);
        default:
            return nullptr;
    }
}

} // namespace

engine::Transform& SkillScriptUtil::GetBone(const Character& character, SkillBoneId bone) {
    engine::Transform* found = FindBone(character, bone);
    // Root and MainWeaponBowString have no case in FindBone, so they end up here too.
    return found ? *found : character.GetTransform();
}

engine::Vector3 SkillScriptUtil::GetBonePosition(const Character& character, SkillBoneId bone) {
    // The check has to come first, because GetBone needs the model.
    return character.IsModelReady() ? GetBone(character, bone).GetPosition() : character.GetTransform().GetPosition();
}

engine::Vector3 SkillScriptUtil::CalcWorldPosition(const Character& character, SkillBoneId bone,
                                                   engine::Vector3 offset) {
    // Only the character's rotation turns the offset, not the bone's, so a swinging weapon doesn't
    // swing the result around.
    return GetBonePosition(character, bone) + character.GetRotation() * offset;
}

CharacterMotionStateType SkillScriptUtil::GetMotionState(SkillMotionState motion) {
    switch (motion) {
        case SkillMotionState::Idle:
            return CharacterMotionStateType::IdleBattle;
        case SkillMotionState::Attack:
            return CharacterMotionStateType::Attack;
        case SkillMotionState::AriaStart:
            return CharacterMotionStateType::AriaStart;
        case SkillMotionState::Magic:
            // Magic is the release of a spell, so it uses the motion that ends the aria.
            return CharacterMotionStateType::AriaEnd;
        case SkillMotionState::DefenseStart:
            return CharacterMotionStateType::DefenseStart;
        case SkillMotionState::Damage:
            return CharacterMotionStateType::Damage;
        case SkillMotionState::Dead:
            return CharacterMotionStateType::Dead;
        case SkillMotionState::AvoidStart:
            return CharacterMotionStateType::AvoidStart;
    }
    // Reached by a number outside the enum that was cast to it.
    return CharacterMotionStateType::None;
}

bool SkillScriptUtil::Movement(engine::Transform& transform, engine::Vector3 goal, float moveSpeed, float seconds) {
    // Ends a movement that takes too long, so that a script waiting for the arrival can go on. The
    // object stays where it is, short of the goal.
    if (seconds > 50)
        return true;
    const engine::Vector3 way = goal - transform.GetLocalPosition();
    const float step = engine::Time::GetDelta() * moveSpeed;
    // Compares squares to avoid a root. With a step of 0.1, a remaining way of 0.05 gives 0.0025 <
    // 0.01, so the object is put exactly on the goal instead of overshooting it; with 0.3 left it
    // moves on by 0.1.
    const bool arrives = Dot(way, way) < step * step;
    transform.SetLocalPosition(arrives ? goal : transform.GetLocalPosition() + Normalize(way) * step);
    return arrives;
}

SkillScriptUtil::LocalTransform SkillScriptUtil::GetLocalTransform(const Character& character, SkillBoneId boneId,
                                                                   const engine::Transform& bone,
                                                                   const LocalTransform& place) {
    engine::Quaternion pose;
    engine::Vector3 position;
    switch (boneId) {
        case SkillBoneId::Glabella:
        case SkillBoneId::MainWeaponEffect:
        case SkillBoneId::SubWeaponEffect:
            // The pose of these locators is looked up by the name of the bone they hang on.
            if (const engine::Transform* parent = bone.GetParent())
                character.modelObject->GetBoneInverseQuaternion(parent->GetObject().name, pose);
            pose = bone.GetLocalRotation() * pose;
            break;
        case SkillBoneId::MainWeapon:
        case SkillBoneId::SubWeapon:
            // Converts the bone id to a weapon index: MainWeapon 1 becomes 0, SubWeapon 2 becomes
            // 1.
            character.modelObject->GetWeaponBoneInverseQuaternion(static_cast<std::int32_t>(boneId) - 1, pose,
                                                                  position);
            break;
        case SkillBoneId::Hips:
            character.modelObject->GetBoneInverseQuaternion(bone.GetObject().name, pose);
            break;
        default:
            break;
    }
    // The offset is rotated before the position is added. Only the weapon bones set that position;
    // the others keep its default.
    return {pose * place.offset + position, pose * place.rotation};
}

void SkillScriptUtil::FollowEffectForOrientConstraintAllAxis(engine::Transform& effect, const engine::Transform& bone,
                                                             const LocalTransform& place,
                                                             const engine::Transform& constraint) {
    const engine::Quaternion rotation = constraint.GetRotation() * place.rotation;
    effect.SetLocalRotation(rotation);
    // World values are written as local ones, so the effect's parent must not have a
    // transformation of its own.
    effect.SetLocalPosition(bone.GetPosition() + rotation * place.offset);
}

} // namespace game
