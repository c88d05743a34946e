#pragma once

#include "camera/CameraOrbit.h"

#include <functional>

namespace game {

class VRUIManager;

// Follows the player's character in the field. In VR, it looks through the character's eyes.
class CameraField : public CameraOrbit {
public:
    CameraType GetType() const override { return CameraType::Field; }
    void Init();
    void SetCharacter(std::shared_ptr<Character> c); // the camera starts behind the character
    const std::shared_ptr<Character>& GetCharacter() const { return _character; }
    void Destroy(); // releases the field and the character
    void OnActive(bool isInherit, const CameraPosture& posture) override { Activate(isInherit, posture); }
    void Calculate() override;

    void SetCameraHeadOnPosition(); // moves in front of the character's face

    void SetDistanceTarget(float distance) { SetWantedDistance(distance); }
    float GetDistance() const { return _distance; }
    // The player's setting, from 0 to 150.
    void SetDistanceTargetByConfig(std::int32_t value);
    std::int32_t GetDistanceTargetByConfig() const;

    void SetFocusOffset(engine::Vector3 offset) { _focusOffsets = offset; }
    engine::Vector3 GetFocusOffset() const { return _focusOffsets; }
    void SetActionMode(bool hit) { ActionMode = hit; }
    void SetHeadPosition(); // determines the character's eye level

    // FieldWorld sets `vrUI` and `findPlayer`. Destroy() clears them.
    VRUIManager* vrUI = nullptr;
    std::function<std::shared_ptr<Character>()> findPlayer; // finds the character to hide in VR; null in battles
    bool ActionMode = false; // only the ground can block the view, and the player can shift the focus by deltaFocus
    float deltaHeight = 0;
    engine::Vector3 deltaFocus; // in camera space

private:
    engine::Vector3 GetFocus() const;

    engine::Vector3 _focusOffsets;
    float _headPosition = 0; // height of the head above the character's position
};

} // namespace game
