/*
 * Carries out the character commands of a skill script: placing, turning, hiding, arming and
 * moving the characters that take part. The plain functions do their work in one call, while the
 * command classes get the script time through Execute and report that they are done by setting
 * endFlag. Target characters can disappear while a command is waiting, so the classes check them
 * again when they run. The sets in player.scene record which characters are hidden, staged or
 * afloat, and saveTransformList holds the place to which a staged character returns.
 */
#include "battle/script/SkillCharacterCommands.h"

#include "app/GameMain.h"
#include "battle/script/SkillScriptPlayer.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "character/skill/SkillScriptUtil.h"
#include "engine/scene/Transform.h"

#include <utility>

namespace game {

using engine::Quaternion;
using engine::Vector3;

namespace {

// Makes membership follow the flag. Repeating a call changes nothing, because a set ignores a
// second insert and the erasing of an absent member.
void SetMember(std::set<std::int32_t>& members, std::int32_t member, bool isMember) {
    if (isMember)
        members.insert(member);
    else
        members.erase(member);
}

} // namespace

void SkillCharacterSetPositionCmd(const std::shared_ptr<Character>& target, Vector3 position) {
    target->SetPosition(position);
}

void SkillCharacterSetPositionForCharaBoneCmd(const std::shared_ptr<Character>& character,
                                              const std::shared_ptr<Character>& target, SkillBoneId boneID,
                                              Vector3 offset) {
    // The bone position is read once, so the character does not follow the bone afterwards. The
    // offset is added as it is, without being turned by the bone or the target.
    character->SetPosition(SkillScriptUtil::GetBonePosition(*target, boneID) + offset);
}

void SkillCharacterSetRotationCmd(const std::shared_ptr<Character>& target, float rotationY) {
    // Replaces the whole rotation, so any pitch or roll the character had is reset to zero.
    target->SetRotation(Quaternion::Euler({0, rotationY, 0}));
}

void SkillCharacterStartBackStepCmd(const std::shared_ptr<Character>& attacker) {
    if (attacker->isDead)
        return;
    // The goal lies three back vectors behind the current position, so it depends on the way the
    // attacker faces at this moment.
    attacker->SetNextPosition(attacker->GetPosition() + attacker->GetTransformBack() * 3);
    attacker->SetNextMotion(CharacterMotionStateType::StepBack);
}

void SkillCharacterPlayMotionCmd(const std::shared_ptr<Character>& target, SkillMotionState motionID,
                                 std::int32_t groupID) {
    const CharacterMotionStateType motion = SkillScriptUtil::GetMotionState(motionID);
    // A motion ID that maps to None is ignored, as is a dead target, so the current motion goes on
    // undisturbed.
    if (!target->isDead && motion != CharacterMotionStateType::None)
        target->SetNextMotion(motion, groupID, true);
}

void SkillCharacterOverrideMotionCmd(const std::shared_ptr<Character>& target, SkillMotionState motionID,
                                     std::int32_t groupID) {
    const CharacterMotionStateType motion = SkillScriptUtil::GetMotionState(motionID);
    if (!target->isDead && motion != CharacterMotionStateType::None)
        target->SetOverrideMotion(motion, groupID);
}

void SkillCharacterSetRenderFlagCmd(SkillScriptPlayer& player, std::int32_t characterIndex, bool renderFlag) {
    const std::shared_ptr<Character> target = player.IndexToCharacter(characterIndex);
    if (!target)
        return;
    // The set lists hidden characters, hence the negated flag: a renderFlag of false adds the
    // index and true removes it.
    SetMember(player.scene.hidden, characterIndex, !renderFlag);
    target->SetVisible(renderFlag);
}

void SkillCharacterSetOneShotKillFlagCmd(SkillScriptPlayer& player, std::int32_t characterIndex, bool oneShotKillFlag) {
    const std::shared_ptr<Character> target = player.IndexToCharacter(characterIndex);
    if (!target)
        return;
    SetMember(player.scene.staged, characterIndex, oneShotKillFlag);
    if (oneShotKillFlag) {
        // Setting the flag again overwrites the saved transform with the current one. When the
        // flag is cleared without a saved entry, the character stays where it is.
        player.saveTransformList[characterIndex] = {target->GetPosition(), target->GetRotation()};
    } else if (const auto saved = player.saveTransformList.find(characterIndex);
               saved != player.saveTransformList.end()) {
        target->SetPosition(saved->second.position);
        target->SetRotation(saved->second.rotation);
    }
    // Wall collision returns only after the saved position has been restored, so walls do not
    // interfere with that move.
    target->SetWallCollisionEnabled(!oneShotKillFlag);
    target->SetOneShotKill(oneShotKillFlag);
    if (target->IsModelReady())
        target->modelObject->SetLightProbeEnabled(!oneShotKillFlag);
}

void SkillCharacterAttachWeaponCmd(const std::shared_ptr<Character>& target, std::int32_t weaponIndex, bool attach) {
    using AttachType = ModelWeaponData::AttachType;
    // Weapon slots other than 0 and 1 are ignored, and so is the command while the model is not
    // ready.
    if (target->IsModelReady() && (weaponIndex == 0 || weaponIndex == 1))
        target->modelObject->AttachWeapon(weaponIndex, attach ? AttachType::BattleDraw : AttachType::BattleSheathe);
}

void SkillCharacterWeaponForCharaBoneTraceCmd(SkillScriptPlayer& player, std::int32_t characterIndex,
                                              SkillBoneId characterBoneId, SkillBoneId weaponBoneId) {
    const std::shared_ptr<Character> target = player.IndexToCharacter(characterIndex);
    // Only the bow string of weapon 0 can be traced. HasWeapon must be checked before GetWeapon(0)
    // is used below.
    if (weaponBoneId != SkillBoneId::MainWeaponBowString || !target || !target->IsModelReady() ||
        !target->modelObject->HasWeapon(0))
        return;
    // A weapon model without this bone simply gets no trace.
    if (engine::Transform* string = target->modelObject->GetWeapon(0).model->GetBone("gen"))
        player.AddCharacterTrace(characterIndex, weaponBoneId, target, *string,
                                 SkillScriptUtil::GetBone(*target, characterBoneId));
}

void SkillCharacterWeaponForCharaBoneDetraceCmd(SkillScriptPlayer& player, std::int32_t characterIndex,
                                                SkillBoneId weaponBoneId) {
    // The index and the weapon bone together identify the trace, so they must match the values it
    // was added with.
    player.RemoveCharacterTrace(characterIndex, weaponBoneId);
}

SkillCharacterConstraintsUpdater::SkillCharacterConstraintsUpdater(std::int32_t index, SkillBoneId bone,
                                                                   std::shared_ptr<Character> character,
                                                                   engine::Transform& target, engine::Transform& parent)
    : characterIndex(index), weaponBoneId(bone), _character(std::move(character)), _target(target), _parent(parent) {
    // Registers this very object, and the destructor takes it out again. A copy would skip this
    // constructor but still run the destructor, so copying has to stay disabled.
    GameMain::Instance->AddBehaviourLateUpdateable(*this);
}

SkillCharacterConstraintsUpdater::~SkillCharacterConstraintsUpdater() {
    GameMain::Instance->RemoveBehaviourLateUpdateable(*this);
}

void SkillCharacterConstraintsUpdater::BehaviourLateUpdate() {
    // The character and both bones are tested on each update because they may be gone by then.
    // Only the position is copied; the rotation of the weapon's bone is left alone.
    if (!Character::IsNullOrDestroy(_character) && _target && _parent)
        _target->SetPosition(_parent->GetPosition());
}

SkillCharacterMoveAttackPositionCmd::SkillCharacterMoveAttackPositionCmd(SkillScriptPlayer& player, float wait,
                                                                         std::shared_ptr<Character> from,
                                                                         std::shared_ptr<Character> to)
    : SkillScriptBaseData(player, wait), attacker(std::move(from)), target(std::move(to)) {
    // Runs when the command is created, not when it is executed, so it uses the global position
    // set at that time.
    if (attacker && attacker->battleContext && player.IsGlobalPositionEnable())
        attacker->battleContext->SetLookAtPosition(player.GetGlobalPosition());
}

void SkillCharacterMoveAttackPositionCmd::Execute(ActionData&, float second) {
    // The checks stand before Move because it needs a valid context. A lost attacker ends the
    // command instead of leaving it waiting for an arrival.
    endFlag =
        Character::IsNullOrDestroy(attacker) || !attacker->battleContext || Move(*attacker->battleContext, second);
}

bool SkillCharacterMoveNearAttackPositionCmd::Move(CharacterBattleContext& context, float second) {
    return context.SkillMoveNearAttackPosition(target, second);
}

bool SkillCharacterMoveFarAttackPositionCmd::Move(CharacterBattleContext& context, float second) {
    return context.SkillMoveFarAttackPositionData(target, second);
}

SkillCharacterMoveYAxisDirectionCmd::SkillCharacterMoveYAxisDirectionCmd(SkillScriptPlayer& player, float wait,
                                                                         std::shared_ptr<Character> who, float seconds,
                                                                         float speed, float acceleration, bool gravity)
    : SkillScriptBaseData(player, wait),
      character(std::move(who)),
      procTime(seconds),
      initialVelecity(speed),
      accelerator(acceleration),
      gravityFlag(gravity) {}

void SkillCharacterMoveYAxisDirectionCmd::Execute(ActionData&, float second) {
    const float t = second - waitTime;
    // Negating the comparison, rather than writing t > procTime, also ends the command when either
    // value is NaN.
    endFlag = Character::IsNullOrDestroy(character) || !(t <= procTime);
    if (Character::IsNullOrDestroy(character))
        return;
    // std::exchange returns the old flag, so this block runs on the first call only, even if the
    // time is already up by then. Without gravity the character is recorded as afloat.
    if (!std::exchange(initFlag, true)) {
        SetMember(scriptPlayer.scene.afloat, character->NetworkId(), !gravityFlag);
        character->BeginSkillScriptJump(initialVelecity, gravityFlag);
    }
    // While time remains, the jump is restarted with the speed for the current moment. With a
    // speed of 6 and an acceleration of -4, the value at t = 0.5 is 6 + 0.5 * -4 = 4.
    if (endFlag)
        character->anyMoveSpeed = 0;
    else
        character->BeginSkillScriptJump(initialVelecity + t * accelerator, gravityFlag);
}

SkillCharacterMoveZAxisDirectionCmd::SkillCharacterMoveZAxisDirectionCmd(SkillScriptPlayer& player, float wait,
                                                                         std::shared_ptr<Character> who, float seconds,
                                                                         float degrees, float speed, float acceleration)
    : SkillScriptBaseData(player, wait),
      character(std::move(who)),
      procTime(seconds),
      angle(degrees),
      initialVelecity(speed),
      accelerator(acceleration) {}

SkillCharacterMoveZAxisDirectionCmd::~SkillCharacterMoveZAxisDirectionCmd() {
    // Only a dash that began and has not ended still holds anyMoveSpeed. In other cases the field
    // is left alone, so that a speed set elsewhere is not wiped.
    if (initFlag && !endFlag && !Character::IsNullOrDestroy(character))
        character->anyMoveSpeed = 0;
}

void SkillCharacterMoveZAxisDirectionCmd::Execute(ActionData&, float second) {
    const float t = second - waitTime;
    endFlag = Character::IsNullOrDestroy(character) || !(t <= procTime);
    if (Character::IsNullOrDestroy(character))
        return;
    // The call that finds the time used up only clears the speed and does not move the character
    // further.
    if (endFlag) {
        character->anyMoveSpeed = 0;
        return;
    }
    if (!std::exchange(initFlag, true)) {
        // The direction is fixed on the first call, so turning during the dash does not bend its
        // path. The height is dropped before normalizing, so a tilted character dashes level at
        // full speed.
        const Vector3 forward = character->GetTransformForward();
        direction =
            Quaternion::AngleAxis(angle, character->GetTransformUp()) * Normalize(Vector3{forward.x, 0, forward.z});
    }
    // The same vector gives both the next position and anyMoveSpeed, which keeps them in
    // agreement. A speed of 5 with an acceleration of 2 gives a length of 6 at t = 0.5.
    const Vector3 velocity = direction * (initialVelecity + t * accelerator);
    character->SetNextPosition(character->GetPosition() + velocity);
    character->anyMoveSpeed = Length(velocity);
}

SkillCharacterLookAtGlobalPositionCmd::SkillCharacterLookAtGlobalPositionCmd(SkillScriptPlayer& player, float wait,
                                                                             std::shared_ptr<Character> who,
                                                                             float degrees)
    : SkillScriptBaseData(player, wait), target(std::move(who)) {
    if (!target)
        return;
    // Height is ignored, so the character turns but does not tilt: a way of (3, 2, 4) with 0
    // degrees gives (3, 0, 4).
    const Vector3 way = player.GetGlobalPosition() - target->GetPosition();
    lookDir = Quaternion::AngleAxis(degrees, Vector3::Up()) * Vector3{way.x, 0, way.z};
}

void SkillCharacterLookAtGlobalPositionCmd::Execute(ActionData&, float) {
    // Set before the checks, so a missing target ends the command instead of being tried again.
    endFlag = true;
    if (Character::IsNullOrDestroy(target) || !target->battleContext)
        return;
    if (target->battleContext->rotationEnabled)
        target->SetNextRotation(lookDir);
    // The direction is applied from the current position, so it still holds if the character has
    // moved since the command was created. The look-at point is set even when rotation is
    // disabled.
    target->battleContext->SetLookAtPosition(target->GetPosition() + lookDir);
}

} // namespace game
