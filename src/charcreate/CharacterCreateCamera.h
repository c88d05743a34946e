#pragma once

#include "core/command/CommandContainer.h"
#include "core/math/EaseHelper.h"
#include "engine/math/Matrix.h"
#include "engine/scene/Object.h"
#include "platform/animation/VectorAnimationCurve.h"

#include <cstdint>
#include <memory>

namespace engine {
class Camera;
} // namespace engine

namespace game {

class DurationCommand;

// The camera of character creation. Its position and its look-at point are animated independently, and a new animation
// replaces the previous one of the same point. Angles are in degrees; x is the pitch.
//
//   _camera.MoveTo(0.6f, {0, 1.3f, 1.7f});
//   _camera.LookAtMoveTo(0.6f, {0, 1.2f, 0});
class CharacterCreateCamera {
public:
    explicit CharacterCreateCamera(engine::Camera& camera);
    CharacterCreateCamera(const CharacterCreateCamera&) = delete; // the camera's animations refer to this object

    void Update(); // once a frame

    // Set the camera's position or its look-at point immediately, and stop a running animation of it.
    void SetPosition(engine::Vector3 position);
    void SetLookAtPosition(engine::Vector3 position);
    engine::Vector3 GetPosition() const;
    engine::Vector3 GetLookAtPosition() const { return _lookAtPosition; }

    engine::Vector3 GetDirection() const { return _lookAtPosition - GetPosition(); }
    engine::Quaternion GetRotation() const { return engine::Quaternion::LookRotation(GetDirection()); } // without roll
    float GetDistance() const { return Length(GetDirection()); }
    // Returns the position along the camera's own axes.
    engine::Vector3 GetTruck() const { return Inverse(GetRotation()) * GetPosition(); }
    void SetPan(engine::Vector2 angles);   // rotates the camera in place
    void SetOrbit(engine::Vector2 angles); // rotates the camera around the look-at point
    void SetTruck(engine::Vector3 position);
    void SetDistance(float distance); // distance from the look-at point
    void SetRoll(float degrees) { _roll = degrees; }
    float GetRoll() const { return _roll; }
    void SetFov(float degrees);
    float GetFov() const;
    engine::Camera& GetCamera() const;

    // Only affects later animations.
    void SetEaseType(EaseType easeType) { _ease = EaseHelper::GetEasingFunction(easeType); }
    void MoveTo(float duration, engine::Vector3 end);
    void MoveBy(float duration, engine::Vector3 delta);
    void LookAtMoveTo(float duration, engine::Vector3 end);
    void LookAtMoveBy(float duration, engine::Vector3 delta);
    void PanTo(float duration, engine::Vector2 end);
    void PanBy(float duration, engine::Vector2 delta);
    void OrbitTo(float duration, engine::Vector2 end);
    void OrbitBy(float duration, engine::Vector2 delta);
    void TruckTo(float duration, engine::Vector3 end);
    void TruckBy(float duration, engine::Vector3 delta);
    void DistanceTo(float duration, float end);
    void DistanceBy(float duration, float delta);
    void RollTo(float duration, float end);
    void RollBy(float duration, float delta);
    void FovTo(float duration, float end);
    void FovBy(float duration, float delta);

    // Keyframe animation.
    void AddMoveAnimation(float time, engine::Vector3 position) { AddKey(_positionCurve, time, position); }
    void ClearMoveAnimation() { _positionCurve.Clear(); }
    void AddLookAtMoveAnimation(float time, engine::Vector3 position) { AddKey(_lookAtPositionCurve, time, position); }
    void ClearLookAtMoveAnimation() { _lookAtPositionCurve.Clear(); }
    void PlayMoveToAnimation();
    void PlayMoveByAnimation();
    void PlayLookAtMoveToAnimation();
    void PlayLookAtMoveByAnimation();

    // Shakes the camera horizontally and vertically. `frequency` is in oscillations per second. The shake fades out
    // over the duration; with a negative duration, it continues indefinitely at full strength.
    void PlayShake(float duration, engine::Vector2 amplitude, engine::Vector2 frequency);

    bool IsPlayAnimation() const { return _commandContainer.IsRun(); }
    void StopPositionCommand();
    void StopLookAtCommnad();
    void StopShake();

private:
    enum class CommandTag { None = 0, Position = 1, LookAt = 2, Distance = 3, Roll = 4, Fov = 5, Shake = 6 };
    class ShakeCommand;

    static void AddKey(Vector3AnimationCurve& curve, float time, engine::Vector3 position) {
        curve.Add(time, position.x, position.y, position.z);
    }
    void SetPositionInternal(engine::Vector3 position);
    engine::Vector2 GetAngles() const;
    void Play(CommandTag tag, std::shared_ptr<DurationCommand> command);
    template <class Value, class Set>
    void Change(CommandTag tag, float duration, Value start, Value delta, Set set);
    template <class Set>
    void Follow(CommandTag tag, const Vector3AnimationCurve& curve, engine::Vector3 start, Set set);
    void Stop(CommandTag tag) { _commandContainer.RemoveByTag(static_cast<std::int32_t>(tag)); }

    engine::Ref<engine::Camera> _camera;
    engine::Vector3 _lookAtPosition{0, 0, 5};
    float _roll = 0;
    EasingFunction _ease = EaseHelper::QuadEaseOut;
    CommandContainer _commandContainer;
    Vector3AnimationCurve _positionCurve, _lookAtPositionCurve;
};

} // namespace game
