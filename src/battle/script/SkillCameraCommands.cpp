/*
 * Implements the camera commands that skill scripts call. Each positioning command first takes
 * over the script camera and then gives it a position and a look-at point, either at once or over
 * a duration. Points computed from a bone and an offset are fixed when the command runs, whereas
 * the follow variants hand the character itself to the camera.
 */
#include "battle/script/SkillCameraCommands.h"

#include "battle/BattleMain.h"
#include "battle/script/SkillScriptPlayer.h"
#include "camera/CameraManager.h"
#include "camera/script/CameraScript.h"
#include "character/skill/SkillScriptUtil.h"
#include "data/player/SaveData.h"
#include "field/FieldContext.h"

namespace game {
namespace {

// Returns the script camera, positioned like the camera that was active before.
CameraScript& TakeScriptCamera() {
    CameraManager::SetScriptCamera(false);
    return CameraManager::GetCameraScript();
}

} // namespace

void SkillCameraSetPositionCmd(const std::shared_ptr<Character>& cPos, SkillBoneId bPos, engine::Vector3 vPos,
                               const std::shared_ptr<Character>& cLook, SkillBoneId bLook, engine::Vector3 vLook) {
    // Both characters are dereferenced, so neither may be null.
    CameraScript& camera = TakeScriptCamera();
    camera.SetPosition(SkillScriptUtil::CalcWorldPosition(*cPos, bPos, vPos));
    camera.SetLookAtPosition(SkillScriptUtil::CalcWorldPosition(*cLook, bLook, vLook));
}

void SkillCameraSetInheritPositionCmd() {
    CameraScript& camera = TakeScriptCamera();
    camera.SetInheritPosition();
    camera.SetInheritLookAtPosition();
}

void SkillCameraMoveToCmd(const std::shared_ptr<Character>& cPos, SkillBoneId bPos, engine::Vector3 vPos,
                          const std::shared_ptr<Character>& cLook, SkillBoneId bLook, engine::Vector3 vLook,
                          float duration, EaseType easeType) {
    CameraScript& camera = TakeScriptCamera();
    camera.SetEaseType(easeType);
    camera.MoveTo(duration, SkillScriptUtil::CalcWorldPosition(*cPos, bPos, vPos));
    camera.LookAtMoveTo(duration, SkillScriptUtil::CalcWorldPosition(*cLook, bLook, vLook));
}

void SkillCameraMoveToFollowCmd(const std::shared_ptr<Character>& cPos, engine::Vector3 vPos,
                                const std::shared_ptr<Character>& cLook, engine::Vector3 vLook, float duration,
                                EaseType easeType) {
    CameraScript& camera = TakeScriptCamera();
    camera.SetEaseType(easeType);
    // The destination is computed once from the root bone and doesn't move with cPos afterwards;
    // only the look-at point follows its character.
    camera.MoveTo(duration, SkillScriptUtil::CalcWorldPosition(*cPos, SkillBoneId::Root, vPos));
    camera.LookAtFollow(duration, cLook, vLook);
}

void SkillCameraMoveToFollowAndMaintainCmd(const std::shared_ptr<Character>& cPos, engine::Vector3 vPos,
                                           const std::shared_ptr<Character>& cLook, engine::Vector3 vLook,
                                           float duration, EaseType easeType) {
    CameraScript& camera = TakeScriptCamera();
    camera.SetEaseType(easeType);
    // Passes the character and the offset instead of a computed point, so the camera can stay with
    // cPos while it moves.
    camera.MoveAtMaintain(duration, cPos, vPos);
    camera.LookAtFollow(duration, cLook, vLook);
}

void SkillCameraToNormalCmd(bool inherit) { CameraManager::SetBattleCamera(inherit); }

void SkillCameraPlayShakeCmd(SkillScriptPlayer& player, float dur, float ampX, float freX, float ampY, float freY,
                             bool repeat, bool decay) {
    // The setting is a percentage that scales only the amplitudes: at 50, an amplitude of 0.4
    // becomes 0.2, while the frequencies stay the same. At 0 the shake is still started, but
    // without any movement.
    const auto percent = static_cast<float>(player.battle.fieldContext.saveData->configData.GetBattleCameraShake());
    // Only a repeating shake sets the flag, and a later single shake doesn't clear it.
    player.scene.isShaken |= repeat;
    CameraManager::PlayShake(dur, ampX * percent / 100, freX, ampY * percent / 100, freY, repeat, decay);
}

} // namespace game
