/*
 * Runs the script commands for visual effects, sounds, map visibility and screen fades. Play
 * commands create an effect under a number, and move and end commands find it again by that
 * number, so the effect has to exist before they can act. Until then they set isStuck and try
 * again on the next call. A parent on the effect's transform means that it is attached to a
 * character: trace commands set it, and move commands clear it to take over.
 */
#include "battle/script/SkillEffectCommands.h"

#include "app/GameMain.h"
#include "battle/BattleMain.h"
#include "battle/script/SkillScriptPlayer.h"
#include "battle/ui/UIBattle.h"
#include "camera/CameraBattle.h"
#include "camera/CameraManager.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "core/asset/IResource.h"
#include "core/const/SceneConstants.h"
#include "data/player/SaveData.h"
#include "engine/scene/Transform.h"
#include "field/FieldContext.h"
#include "platform/Hardware.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/menu/UIFade.h"

#include <algorithm>
#include <utility>

namespace game {

using engine::Vector3;

void SkillStopSECmd(SkillScriptPlayer& player, std::int32_t soundNo) { player.StopSE(soundNo); }

void SkillPlayScriptTimeCmd() {}

void SkillSetMapRenderFlagCmd(SkillScriptPlayer& player, bool renderFlag) {
    // Recorded in the scene state as well as applied to the camera, so the two have to be changed
    // together.
    player.scene.isMapHidden = !renderFlag;
    // Showing the map goes through ShowBattleMap so that the player's setting still applies.
    // Hiding clears both layers regardless of it.
    if (renderFlag)
        ShowBattleMap(player.battle.fieldContext.saveData->configData);
    else
        CameraManager::ClearCullingMask(LayerNumber::MapMask | LayerNumber::GimmickMask);
    CameraManager::SetClipEnabled(renderFlag);
}

void ShowBattleMap(const ConfigData& config) {
    // If the setting turns the map off, its layer is left as it is, while the gimmick layer is
    // shown in any case.
    if (config.IsMapVisible())
        CameraManager::SetCullingMask(LayerNumber::MapMask);
    CameraManager::SetCullingMask(LayerNumber::GimmickMask);
    CameraManager::SetClipEnabled(true);
    CameraManager::GetCameraBattle().StopCutin();
}

void SkillSetOneShotKillRenderFlagCmd(SkillScriptPlayer& player, bool oneShotKillFlag) {
    player.scene.areOthersHidden = oneShotKillFlag;
    // The attacker and the targets keep their visibility, so only characters outside the skill are
    // hidden or shown again.
    for (const std::shared_ptr<Character>& each : player.battle.battleCharacters)
        if (!Character::IsNullOrDestroy(each) && !player.IsAttacker(each->NetworkId()) &&
            !player.IsTarget(each->NetworkId()))
            each->SetVisible(!oneShotKillFlag);
    player.battle.uiBattle->setOneShotKill(oneShotKillFlag);
}

// Effects

SkillEffectPlayCmd::SkillEffectPlayCmd(SkillScriptPlayer& player, float wait, const std::string& effectName,
                                       std::int32_t number)
    : SkillScriptBaseData(player, wait),
      rotation(player.GetEffectRotation()),
      resource(player.LoadEffect(effectName)),
      scale(player.GetEffectScale()),
      effectNo(number) {}

// The resource is requested when the command is created, and this method waits until it is ready.
// Rotation and scale were also taken from the player then, so later changes there do not reach
// this effect.
void SkillEffectPlayCmd::Execute(ActionData&, float) {
    if (!resource->IsReady())
        return;
    // The command ends even if Play finds its target gone, so an effect without a target is
    // dropped and not retried.
    endFlag = true;
    Play();
}

void SkillEffectPlayCmd::PlayAt(Vector3 position, engine::Quaternion effectRotation) {
    IEffect& effect = CreateEffect();
    // The transform is set before Play so that the effect starts in its final place.
    effect.GetTransform().SetLocalPosition(position);
    effect.GetTransform().SetLocalRotation(effectRotation);
    effect.Play();
}

IEffect& SkillEffectPlayCmd::CreateEffect() const {
    // Creating it through the player with effectNo is what allows later commands to find the
    // effect.
    IEffect& effect = scriptPlayer.CreateEffect(*resource, effectNo);
    effect.SetScale(scale);
    return effect;
}

SkillEffectPlayForCharaBoneCmd::SkillEffectPlayForCharaBoneCmd(SkillScriptPlayer& player, float wait,
                                                               const std::string& effectName,
                                                               std::shared_ptr<Character> who, SkillBoneId bone,
                                                               Vector3 place, std::int32_t number)
    : SkillEffectPlayCmd(player, wait, effectName, number), target(std::move(who)), boneID(bone), offset(place) {}

void SkillEffectPlayForCharaBoneCmd::Play() {
    // The place is calculated once, so the effect stays behind if the character moves on. The
    // character's rotation comes first in the product, so the effect's own rotation is relative to
    // the way the character faces.
    if (!Character::IsNullOrDestroy(target))
        PlayAt(SkillScriptUtil::CalcWorldPosition(*target, boneID, offset), target->GetRotation() * rotation);
}

SkillEffectPlayForPresetPositionCmd::SkillEffectPlayForPresetPositionCmd(SkillScriptPlayer& player, float wait,
                                                                         const std::string& effectName,
                                                                         SkillEffectArea area, std::int32_t number)
    : SkillEffectPlayCmd(player, wait, effectName, number), positionID(area) {}

// The area is looked up when the effect is played, unlike the global position, which is stored
// when its command is created.
void SkillEffectPlayForPresetPositionCmd::Play() { PlayAt(scriptPlayer.GetEffectArea(positionID), rotation); }

SkillEffectPlayForGlobalPositionCmd::SkillEffectPlayForGlobalPositionCmd(SkillScriptPlayer& player, float wait,
                                                                         const std::string& effectName,
                                                                         std::int32_t number)
    : SkillEffectPlayCmd(player, wait, effectName, number), position(player.GetGlobalPosition()) {}

void SkillEffectPlayForGlobalPositionCmd::Play() { PlayAt(position, rotation); }

// Effects attached to characters

SkillEffectTraceCmd::SkillEffectTraceCmd(SkillScriptPlayer& player, float wait, const std::string& effectName,
                                         std::shared_ptr<Character> who, Vector3 offset, std::int32_t number)
    : SkillEffectPlayCmd(player, wait, effectName, number), place{offset, rotation}, target(std::move(who)) {}

SkillEffectTraceCmd::~SkillEffectTraceCmd() {
    // The command may be destroyed before its effect ever started, in which case it was never
    // registered.
    if (_follows)
        GameMain::Instance->RemoveBehaviourLateUpdateable(*this);
}

void SkillEffectTraceCmd::Execute(ActionData& actionData, float second) {
    // Execute can be called again after the command has ended. The effect must not be created
    // twice, so such calls only refresh runBackground.
    if (!endFlag)
        SkillEffectPlayCmd::Execute(actionData, second);
    // Stays true while the effect exists, is active and still has its parent. A move command
    // removes the parent and an end command deactivates the effect, so either one also ends the
    // background run.
    runBackground = effectTransform && effectTransform->GetParent() && effectTransform->GetObject().IsActive();
}

void SkillEffectTraceCmd::Play() {
    if (Character::IsNullOrDestroy(target))
        return;
    IEffect& effect = CreateEffect();
    effectTransform = effect.GetTransform();
    // The parent marks the effect as attached: a command that moves it elsewhere removes the parent.
    effectTransform->SetParent(&Hardware::GetEntryPoint()->GetTransform(), false);
    // The character's own transform is the default. It remains in use if the model is not ready or
    // FindBone finds no bone.
    parentBone = constraint = target->GetTransform();
    if (target->IsModelReady())
        FindBone(*target);
    _follows = true;
    GameMain::Instance->AddBehaviourLateUpdateable(*this); // bones move after the scene's update
    // Places the effect right away; otherwise it would start playing before the first late update
    // had moved it to the character.
    BehaviourLateUpdate();
    effect.Play();
}

void SkillEffectTraceCmd::BehaviourLateUpdate() {
    // If the bone, the constraint or the parent is gone, the effect is no longer moved and stays
    // where it was last placed.
    if (effectTransform && effectTransform->GetParent() && parentBone && constraint)
        SkillScriptUtil::FollowEffectForOrientConstraintAllAxis(*effectTransform, *parentBone, place, *constraint);
}

SkillEffectPlayForCharaBoneTraceCmd::SkillEffectPlayForCharaBoneTraceCmd(SkillScriptPlayer& player, float wait,
                                                                         const std::string& effectName,
                                                                         std::shared_ptr<Character> who,
                                                                         SkillBoneId bone, Vector3 offset,
                                                                         std::int32_t number)
    : SkillEffectTraceCmd(player, wait, effectName, std::move(who), offset, number), boneID(bone) {}

void SkillEffectPlayForCharaBoneTraceCmd::FindBone(const Character& character) {
    engine::Transform& bone = SkillScriptUtil::GetBone(character, boneID);
    parentBone = bone;
    // For CoordinateHitPos the constraint remains the character's own transform, while parentBone
    // is still the bone.
    if (boneID != SkillBoneId::CoordinateHitPos)
        constraint = bone;
    // Overwrites place with its bone-relative form, so this may run only once per command. Play
    // guarantees that, as it is called a single time.
    place = SkillScriptUtil::GetLocalTransform(character, boneID, bone, place);
}

SkillEffectPlayForCharaBoneTraceByNameCmd::SkillEffectPlayForCharaBoneTraceByNameCmd(
    SkillScriptPlayer& player, float wait, const std::string& effectName, std::shared_ptr<Character> who,
    std::string bone, Vector3 offset, std::int32_t number)
    : SkillEffectTraceCmd(player, wait, effectName, std::move(who), offset, number), boneName(std::move(bone)) {}

void SkillEffectPlayForCharaBoneTraceByNameCmd::FindBone(const Character& character) {
    engine::Transform* const bone = character.modelObject->GetBone(boneName);
    // An unknown name is not an error: the effect then follows the character's own transform with
    // the original offset.
    if (!bone)
        return;
    engine::Quaternion pose;
    character.modelObject->GetBoneInverseQuaternion(boneName, pose); // unchanged if the bone has no vertices
    parentBone = constraint = bone;
    // Offset and rotation are both turned by the same pose. The new pair is complete before it
    // replaces place, so both are based on the old values.
    place = {pose * place.offset, pose * place.rotation};
}

// Moving effects

SkillEffectMoveCmd::SkillEffectMoveCmd(SkillScriptPlayer& player, float wait, std::int32_t number, float unitsPerSecond)
    : SkillScriptBaseData(player, wait), effectNo(number), speed(std::max(unitsPerSecond, 0.3f)) {}

// The constructor raises speed to at least 0.3, so a zero or negative speed from the script still
// lets the effect reach its goal.
void SkillEffectMoveCmd::Execute(ActionData&, float second) {
    IEffect* const effect = scriptPlayer.GetEffect(effectNo);
    // Without the effect, endFlag stays false and the command looks for it again on the next call.
    isStuck = !effect;
    if (!effect)
        return;
    engine::Transform& transform = effect->GetTransform();
    // Detaching stops a trace command from pulling the effect back to its bone on every late
    // update.
    if (transform.GetParent())
        transform.SetParent(nullptr);
    // The goal is read anew on each call, so an effect flying to a bone keeps chasing it as the
    // character moves.
    const std::optional<Vector3> goal = GetGoal();
    // A missing goal ends the command before Movement is called, because the goal is dereferenced
    // there. ArriveEffect is then called just as for a real arrival.
    endFlag = !goal || SkillScriptUtil::Movement(transform, *goal, speed, second);
    if (endFlag)
        scriptPlayer.ArriveEffect(effectNo, second);
}

SkillEffectMoveForCharaBoneCmd::SkillEffectMoveForCharaBoneCmd(SkillScriptPlayer& player, float wait,
                                                               std::int32_t number, std::shared_ptr<Character> who,
                                                               SkillBoneId bone, Vector3 place, float unitsPerSecond)
    : SkillEffectMoveCmd(player, wait, number, unitsPerSecond), target(std::move(who)), boneID(bone), offset(place) {}

std::optional<Vector3> SkillEffectMoveForCharaBoneCmd::GetGoal() const {
    if (Character::IsNullOrDestroy(target))
        return std::nullopt;
    // The offset is added without rotation, so it does not turn with the bone.
    return SkillScriptUtil::GetBonePosition(*target, boneID) + offset;
}

std::optional<Vector3> SkillEffectMoveForPresetPositionCmd::GetGoal() const {
    return scriptPlayer.GetEffectArea(positionID);
}

void SkillEffectEndCmd::Execute(ActionData&, float) {
    IEffect* const effect = scriptPlayer.GetEffect(effectNo);
    isStuck = !effect;
    if (!effect)
        return;
    // The effect is only deactivated, not destroyed. A trace command sees this through IsActive
    // and stops running in the background.
    effect->SetActive(false);
    endFlag = true;
}

// Sound and screen

SkillPlaySECmd::SkillPlaySECmd(SkillScriptPlayer& player, float wait, std::int32_t cueId, std::int32_t number)
    : SkillScriptBaseData(player, wait), seID(cueId), soundNo(number) {
    // Loading is requested on creation, ahead of the time at which the sound is to be played.
    player.LoadSE(seID);
}

void SkillPlaySECmd::Execute(ActionData&, float) {
    // soundNo is the number by which SkillStopSECmd can stop this sound later.
    scriptPlayer.PlaySE(seID, soundNo);
    endFlag = true;
}

void SkillImageColorToCmd::Execute(ActionData&, float second) {
    UIFade& fade = *scriptPlayer.battle.uiBattle->fade;
    // The fade is started on the first call only; repeating ColorTo on every call would restart
    // it.
    if (!std::exchange(initFlag, true)) {
        // A fade to zero alpha counts as not coloured, because it leaves the screen clear.
        scriptPlayer.scene.isColoured = to.a > 0;
        fade.ColorTo(duration, to);
    }
    // With a waitTime of 2 and a duration of 0.5, the fade still runs at 2.4 and is finished at
    // 2.5. A duration of zero starts and finishes it in the same call.
    if (!(second - waitTime < duration)) { // also ends if the duration is NaN
        fade.Finish();
        endFlag = true;
    }
}

} // namespace game
