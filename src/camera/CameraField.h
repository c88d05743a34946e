#pragma once

#include "camera/CameraOrbit.h"

#include <functional>

namespace game {

class VRUIManager;

// Follows the character that the player walks with. In VR it looks through the character's eyes.
class CameraField : public CameraOrbit {
public:
    CameraType GetType() const override { return CameraType::Field; }
    void Init();
    void SetCharacter(std::shared_ptr<Character> c); // looks from behind it
    const std::shared_ptr<Character>& GetCharacter() const { return _character; }
    void Destroy(); // forgets the field and the character
    void OnActive(bool isInherit, const CameraPosture& posture) override { Activate(isInherit, posture); }
    void Calculate() override;

    void SetCameraHeadOnPosition(); // looks the character in the face

    void SetDistanceTarget(float distance) { SetWantedDistance(distance); }
    float GetDistance() const { return _distance; }
    // The player's setting, from 0 to 150.
    void SetDistanceTargetByConfig(std::int32_t value);
    std::int32_t GetDistanceTargetByConfig() const;

    void SetFocusOffset(engine::Vector3 offset) { _focusOffsets = offset; }
    engine::Vector3 GetFocusOffset() const { return _focusOffsets; }
    void SetActionMode(bool hit) { ActionMode = hit; }
    void SetHeadPosition(); // measures how high the character's eyes are

    // The field lends them while it runs.
    VRUIManager* vrUI = nullptr;
    std::function<std::shared_ptr<Character>()> findPlayer; // who isn't seen in VR; null while a battle shows everybody
    bool ActionMode = false; // only the ground can hide the character, and the player can shift the picture:
    float deltaHeight = 0;
    engine::Vector3 deltaFocus; // as the camera sees it

private:
    engine::Vector3 GetFocus() const;

    engine::Vector3 _focusOffsets;
    float _headPosition = 0; // above the character's place
};

} // namespace game
