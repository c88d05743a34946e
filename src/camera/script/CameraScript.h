#pragma once

#include "camera/CameraBase.h"
#include "core/command/CommandContainer.h"
#include "core/math/EaseHelper.h"
#include "platform/animation/VectorAnimationCurve.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace game {

class Character;

// A scripted camera. It can be moved immediately (Set...), or over a number of seconds, to a target (...To) or by an
// offset (...By). A timed change replaces the running one of the same property. If several move the same point, the
// last one wins. Angles are pairs of pitch and yaw, in degrees.
//
//     script.SetInheritPosition(); // starts at the previous camera's position
//     script.SetInheritLookAtPosition();
//     script.SetEaseType(EaseType::SineEaseInOut);
//     script.MoveTo(1.5f, {0, 2, -5});
class CameraScript : public CameraBase {
public:
    CameraType GetType() const override { return CameraType::Script; }
    void OnActive(bool isInherit, const CameraPosture& posture) override;
    void OnDeactive() override { Stop(); }
    void Calculate() override;

    void SetEaseType(EaseType type); // for all following changes

    void SetPosition(engine::Vector3 position);
    engine::Vector3 GetPosition() const { return _position; } // applied by the next Calculate()
    void MoveTo(float duration, engine::Vector3 position);
    void MoveBy(float duration, engine::Vector3 offset);
    // Moves to a position beside the character, and follows it.
    void MoveAtMaintain(float duration, std::shared_ptr<Character> character, engine::Vector3 offset);

    void SetLookAtPosition(engine::Vector3 lookAt);
    void LookAtMoveTo(float duration, engine::Vector3 lookAt);
    void LookAtMoveBy(float duration, engine::Vector3 offset);
    void LookAtFollow(float duration, std::shared_ptr<Character> character, engine::Vector3 offset);

    // Rotates the look-at point around the camera.
    void SetPan(engine::Vector2 angles, float distance);
    void PanTo(float duration, engine::Vector2 angles, float distance);
    void PanBy(float duration, engine::Vector2 angles, float distance);

    // Rotates the camera around the look-at point.
    void SetOrbit(engine::Vector2 angles, float distance);
    void OrbitTo(float duration, engine::Vector2 angles, float distance);
    void OrbitBy(float duration, engine::Vector2 angles, float distance);

    // Moves the camera and its look-at point together.
    void SetTruck(engine::Vector3 offset); // in camera space: right, up, ahead
    void TruckTo(float duration, engine::Vector3 position);
    void TruckBy(float duration, engine::Vector3 offset);

    // Distance from the look-at point.
    void SetDistance(float distance);
    void DistanceTo(float duration, float distance);
    void DistanceBy(float duration, float distance);

    void SetRoll(float roll) { _roll = roll; }
    void RollTo(float duration, float roll);
    void RollBy(float duration, float roll) { RollTo(duration, _roll + roll); }

    void SetFov(float fov) { _fov = fov; }
    void FovTo(float duration, float fov);
    void FovBy(float duration, float fov) { FovTo(duration, _fov + fov); }

    // Keyframe animation. Keys are positions, or offsets for the functions with "By".
    void ClearMoveAnimation() { _curvePosition.Clear(); }
    void AddMoveAnimation(float time, engine::Vector3 key) { _curvePosition.Add(time, key.x, key.y, key.z); }
    void PlayMoveToAnimation() { PlayMoveAnimation({}); }
    void PlayMoveByAnimation() { PlayMoveAnimation(_position); }
    void ClearLookAtMoveAnimation() { _curveLookAt.Clear(); }
    void AddLookAtMoveAnimation(float time, engine::Vector3 key) { _curveLookAt.Add(time, key.x, key.y, key.z); }
    void PlayLookAtMoveToAnimation() { PlayLookAtMoveAnimation({}); }
    void PlayLookAtMoveByAnimation() { PlayLookAtMoveAnimation(_lookAt); }

    // The frequency is the number of oscillations during the whole duration. A repeated shake only ends with Stop().
    void PlayShake(float duration, float amplitudeX, float frequencyX, float amplitudeY, float frequencyY, bool repeat,
                   bool decay);
    // Like PlayShake(), but the posture contains offsets, which CameraManager adds to those of the active camera.
    void PlayShakeOffs(float duration, float amplitudeX, float frequencyX, float amplitudeY, float frequencyY,
                       bool repeat, bool decay);
    void StopShake();

    void Stop(); // stops all camera animations at their current state
    bool IsRun() const { return _container.IsRun(); }

    // Use the posture of the previous camera.
    void SetInheritPosition() { SetPosition(_inheritPosture.Position); }
    void SetInheritLookAtPosition() { SetLookAtPosition(_inheritPosture.LookAt); }

private:
    enum CmdTag { Position = 1, LookAt = 2, Distance = 3, Roll = 4, Fov = 5, Shake = 6 };
    // `t`: eased progress, from 0 to 1.
    using Change = std::function<void(float t, float seconds)>;
    class ChangeCommand;
    class ShakeCommand;

    void Run(CmdTag tag, std::shared_ptr<ChangeCommand> command, bool repeat = false);
    void Run(CmdTag tag, float duration, Change change);
    void PlayMoveAnimation(engine::Vector3 origin);
    void PlayLookAtMoveAnimation(engine::Vector3 origin);

    CommandContainer _container;
    EasingFunction _ease = EaseHelper::QuadEaseOut;
    engine::Vector3 _position, _lookAt{0, 0, 1};
    std::uint32_t _positionSets = 0, _lookAtSets = 0; // count immediate changes, so that timed ones notice and end
    engine::Vector2 _pan, _orbit;                     // last angles in degrees, where the next timed change starts
    float _roll = 0, _fov = 40;
    Vector3AnimationCurve _curvePosition, _curveLookAt;
    CameraPosture _inheritPosture;
};

} // namespace game
