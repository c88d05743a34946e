/*
 * Poses the following character for a menu and hands it back afterwards. IsReady is polled until
 * the model has loaded or the wait is over; Find then switches off the character's own behaviour,
 * turns it to the camera and moves the camera, Update keeps the face alive, and Free undoes the
 * pose. Find with isReturning poses the same character again.
 */
#include "menus/MenuPartner.h"

#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "camera/CameraTalkType.h"
#include "character/custom/HumanFacialAnimation.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"

#include <utility>

namespace game {

bool MenuPartner::IsReady() {
    const auto partner = _fieldContext.characterManager->GetFollowingCharacter();
    // With no follower there is nothing to wait for, so the menu can open at once.
    return !partner || _partnerTimeout.IsOver(*partner);
}

void MenuPartner::Find(bool isReturning) {
    constexpr float moveTime = 0.6f; // seconds
    // When returning to the menu, skip a partner that was unavailable the first time.
    if (!isReturning || _character)
        _character = _fieldContext.characterManager->GetFollowingCharacter();
    if (!_character || _character->IsBusy() || (!isReturning && !_character->IsModelAndMotionReady())) {
        _character = nullptr;
        if (isReturning)
            CameraManager::SetFieldCamera(false);
        return;
    }
    Character& partner = *_character;
    // Saved the first time only. On returning, the values from before the menu must survive,
    // because Free puts the partner back there.
    if (!isReturning) {
        _position = partner.GetPosition();
        _rotation = partner.GetRotation();
    }
    partner.SetBrainEnabled(false);
    partner.SetIdle();
    partner.SetBrainRootNode();
    partner.SetLookAtEnabled(false);
    engine::Vector3 way = CameraManager::GetCameraField().Posture.Position - _position;
    // Dropping the height difference keeps the partner upright: it turns towards the camera
    // without tilting up or down.
    way.y = 0;
    const engine::Quaternion rotation = engine::Quaternion::LookRotation(way);
    partner.SetNextRotation(rotation);
    CameraManager::CameraToTalk(isReturning ? 0 : moveTime, CameraTalkType::Right, partner, rotation);
}

void MenuPartner::Free() {
    // Emptying _character first makes a second call harmless and stops Update from animating the
    // face.
    const auto partner = std::exchange(_character, nullptr);
    if (Character::IsNullOrDestroy(partner))
        return;
    partner->SetNextPosition(_position);
    partner->SetNextRotation(_rotation);
    partner->SetBrainEnabled(true);
    partner->SetLookAtEnabled(true);
    partner->ResetFace();
    CameraManager::CameraToNormal();
}

void MenuPartner::Update() {
    const float deltaTime = engine::Time::GetDelta();
    if (Character::IsNullOrDestroy(_character) || !_character->modelObject)
        return;
    if (HumanFacialAnimation* const face = _character->modelObject->humanFacialAnimation.get()) {
        face->UpdateEyeBlink(deltaTime);
        face->UpdateLipSync(deltaTime);
    }
}

} // namespace game
