/*
 * Create() adds an invisible character at another character's position and stores that position,
 * its Y rotation and its head height. Move() and Reset() act on the added character and do nothing
 * while there is none. Reset() relies on the values that Create() stored.
 */
#include "camera/activity/CameraSnapman.h"

#include "camera/CameraAround.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"

namespace game {

void CameraSnapman::Create(CharacterManager& characterManager, const Character& character) {
    Destroy(characterManager);
    _defaultPosition = character.GetPosition();
    _defaultEulerAngle = character.GetRotationY();
    // Only the height difference is kept: a focus point at y 11.5 above a position at y 10 gives
    // 1.5.
    _headOffset = CameraAround::GetFocusPoint(character).y - _defaultPosition.y;

    _character = characterManager.AddUnknownCharacter(_defaultPosition, _defaultEulerAngle, 0, nullptr);
    _character->useModelObject = false;
    _character->displayNameVisible = false;
    _character->SetGroundCollisionEnabled(true);
    _character->SetWallCollisionEnabled(true);
    _character->anyMoveSpeed = 2;
    _character->SetField();
}

void CameraSnapman::Destroy(CharacterManager& characterManager) {
    // Must come before the reset below, which drops the pointer. Create() also passes through
    // here, the first time with a null pointer.
    characterManager.RemoveCharacter(_character);
    *this = {};
}

void CameraSnapman::Move(engine::Vector3 delta) {
    if (_character)
        _character->SetNextPosition(_character->GetPosition() + delta);
}

void CameraSnapman::Reset() {
    if (!_character)
        return;
    _character->SetPosition(_defaultPosition);
    _character->SetRotation(engine::Quaternion::Euler({0, _defaultEulerAngle, 0}));
    _character->BeginSkillScriptJump(0, _character->IsGravityFlag());
}

bool CameraSnapman::needRespawn() const { return _character && _character->GetPosition().y < -20; }

} // namespace game
