/*
 * Translates the modes used in scripts into world positions and angles, by asking the field
 * camera, the battle camera or the current battle. The results are snapshots: they don't follow a
 * character that moves after the call. Lookups check that the battle and the characters exist
 * before using them.
 */
#include "camera/script/CameraScriptUtil.h"

#include "battle/BattleMain.h"
#include "camera/CameraBattle.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"

namespace game {
namespace {

using engine::Vector3;

Vector3 GetPlaceOf(const std::shared_ptr<Character>& character) {
    return Character::IsNullOrDestroy(character) ? Vector3{} : character->GetPosition();
}

Vector3 GetPivot(const BattleMain& battle) {
    Vector3 sum;
    for (const std::shared_ptr<Character>& character : battle.battleCharacters)
        sum += GetPlaceOf(character);
    // Characters at x = 2 and x = 4 give 3. Without characters, the zero sum is returned
    // undivided.
    return battle.battleCharacters.empty() ? sum : sum / static_cast<float>(battle.battleCharacters.size());
}

Vector3 GetPlaceOfTarget(const std::shared_ptr<Character>& character) {
    // The order of the tests matters, as each one makes the next access possible. The target
    // itself is checked by GetPlaceOf().
    const bool ready =
        !Character::IsNullOrDestroy(character) && character->battleContext && character->battleContext->IsLookAtReady();
    return ready ? GetPlaceOf(character->battleContext->GetLookAtTarget()) : Vector3{};
}

} // namespace

Vector3 CameraScriptUtil::GetWorldPosition(std::int32_t mode) {
    const CameraBattle& camera = CameraManager::GetCameraBattle();
    // May be null. The modes based on the encounter's positions work without it.
    const BattleMain* battle = camera.battle;
    switch (mode) {
        case CAMERA_PLAYER:
            return GetPlaceOf(CameraManager::GetCameraField().GetCharacter());
        case CAMERA_BATTLE_CENTER:
            return camera.GetEncountPosition();
        case CAMERA_BATTLE_CPMID:
            return (camera.GetEncountPosition() + camera.GetEncountPlayerPosition()) * 0.5f;
        case CAMERA_BATTLE_PIVOT:
            return battle ? GetPivot(*battle) : Vector3{};
        case CAMERA_BATTLE_PLAYER:
            return battle ? GetPlaceOf(battle->GetCurrentCharacter()) : Vector3{};
        case CAMERA_BATTLE_TARGET:
            return battle ? GetPlaceOfTarget(battle->GetCurrentCharacter()) : Vector3{};
        // CAMERA_WORLD ends here too, as do unknown numbers, so that offsets added to the result
        // are absolute.
        default:
            return {};
    }
}

engine::Vector2 CameraScriptUtil::GetWorldAngle(std::int32_t mode) {
    if (mode != CAMERA_BATTLE_AXIS)
        return {};
    const CameraBattle& camera = CameraManager::GetCameraBattle();
    // Points towards the player, so a script's yaw of 0 means this direction. The roll is dropped
    // below.
    const Vector3 axis = camera.GetEncountPlayerPosition() - camera.GetEncountPosition();
    const Vector3 angles = engine::Quaternion::LookRotation(axis).EulerAngles();
    return {angles.x, angles.y};
}

Vector3 CameraScriptUtil::CalcWorldPosition(PositionType type, Vector3 offset) {
    // World and Inherit both return the offset unchanged.
    const std::int32_t mode = type == PositionType::Center  ? CAMERA_BATTLE_CENTER
                              : type == PositionType::CPMid ? CAMERA_BATTLE_CPMID
                                                            : CAMERA_WORLD;
    return GetWorldPosition(mode) + offset;
}

Vector3 CameraScriptUtil::CalcWorldPosition(const Character& character, Vector3 offset) {
    // An offset of (0, 0, 2) lies 2 units along the character's own z axis, wherever it faces.
    return character.GetPosition() + character.GetRotation() * offset;
}

} // namespace game
