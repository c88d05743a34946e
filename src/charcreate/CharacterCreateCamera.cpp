/*
 * Animates a camera that is described by its position, a look-at point, a roll and a field of
 * view. The position lives in the camera's transform and the look-at point in this object; the
 * rotation is derived from the two, so moving either one also turns the view. Animations are
 * commands in a container: Play tags them, and a new one removes those with the same tag. Update
 * must run once a frame, as it advances the commands and only then writes the rotation. Animations
 * call the setters that don't stop commands, otherwise they would cancel themselves.
 */
#include "charcreate/CharacterCreateCamera.h"

#include "core/command/DurationCommand.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"

#include <cmath>
#include <functional>
#include <limits>
#include <numbers>
#include <utility>

namespace game {

namespace {

// Calls a function with the progress in each frame.
class ChangeCommand final : public DurationCommand {
public:
    using Callback = std::function<void(float t, float elapsed)>;
    ChangeCommand(float duration, Callback callback) : DurationCommand(duration), _callback(std::move(callback)) {}
    // Passes both the progress, for movements from a start to an end, and the elapsed time, for
    // keyframe curves.
    void OnUpdate(float t) override { _callback(t, GetElapsedTime()); }

private:
    Callback _callback;
};

engine::Quaternion ToRotation(engine::Vector2 angles) { return engine::Quaternion::Euler({angles.x, angles.y, 0}); }

} // namespace

// Moves the camera and its look-at point together, and restores both at the end.
class CharacterCreateCamera::ShakeCommand final : public DurationCommand {
public:
    ShakeCommand(CharacterCreateCamera& camera, float duration, engine::Vector2 amplitude, engine::Vector2 frequency,
                 bool decay)
        : DurationCommand(duration), _camera(camera), _amplitude(amplitude), _frequency(frequency), _decay(decay) {}

    void Start() override {
        DurationCommand::Start();
        // Offsets are added to this saved state and not to the last frame's, so they can't
        // accumulate.
        _startPosition = _camera.GetPosition();
        _startLookAtPosition = _camera._lookAtPosition;
        _startRotation = _camera.GetRotation();
    }
    void Stop() override {
        DurationCommand::Stop();
        // A zero offset puts both points back where they were at the start.
        Move({});
    }
    void OnUpdate(float t) override {
        const auto wave = [this](float amplitude, float frequency) {
            // With amplitude 0.1 and frequency 2, the first peak of 0.1 comes after 0.125 seconds.
            return amplitude * std::sin(2 * std::numbers::pi_v<float> * frequency * GetElapsedTime());
        };
        const engine::Vector3 offset{wave(_amplitude.x, _frequency.x), wave(_amplitude.y, _frequency.y), 0};
        // The rotation makes the offset horizontal and vertical as seen by the camera. With decay,
        // a quarter of the progress leaves 75% of the strength.
        Move(_startRotation * offset * (_decay ? 1 - t : 1));
    }

private:
    void Move(engine::Vector3 offset) {
        // Shifting both points by the same offset keeps the direction between them, so the view
        // slides without turning.
        _camera.SetPositionInternal(_startPosition + offset);
        _camera._lookAtPosition = _startLookAtPosition + offset;
    }

    CharacterCreateCamera& _camera;
    engine::Vector2 _amplitude, _frequency; // horizontal, vertical
    bool _decay;
    engine::Vector3 _startPosition, _startLookAtPosition;
    engine::Quaternion _startRotation;
};

CharacterCreateCamera::CharacterCreateCamera(engine::Camera& camera) : _camera(&camera) {}

engine::Camera& CharacterCreateCamera::GetCamera() const { return *_camera; }

void CharacterCreateCamera::Update() {
    _commandContainer.Update();
    // Roll is applied last, about the viewing axis, and so doesn't change where the camera looks.
    // GetRotation stays free of it, which keeps pan, orbit and truck independent of roll.
    _camera->GetTransform().SetLocalRotation(GetRotation() * engine::Quaternion::Euler({0, 0, _roll}));
}

engine::Vector3 CharacterCreateCamera::GetPosition() const { return _camera->GetTransform().GetLocalPosition(); }
// For the animations: unlike SetPosition, it leaves running commands alone.
void CharacterCreateCamera::SetPositionInternal(engine::Vector3 position) {
    _camera->GetTransform().SetLocalPosition(position);
}
void CharacterCreateCamera::SetPosition(engine::Vector3 position) {
    StopPositionCommand();
    SetPositionInternal(position);
}
void CharacterCreateCamera::SetLookAtPosition(engine::Vector3 position) {
    StopLookAtCommnad();
    _lookAtPosition = position;
}

engine::Vector2 CharacterCreateCamera::GetAngles() const {
    const engine::Vector3 angles = GetRotation().EulerAngles();
    return {angles.x, angles.y};
}
void CharacterCreateCamera::SetPan(engine::Vector2 angles) {
    // Puts the look-at point in the new direction at its present distance; the camera itself
    // stays.
    _lookAtPosition = GetPosition() + ToRotation(angles) * engine::Vector3{0, 0, GetDistance()};
}
void CharacterCreateCamera::SetOrbit(engine::Vector2 angles) {
    // The counterpart of SetPan: the look-at point stays, and the camera goes back from it by the
    // present distance.
    SetPositionInternal(_lookAtPosition - ToRotation(angles) * engine::Vector3{0, 0, GetDistance()});
}
void CharacterCreateCamera::SetTruck(engine::Vector3 position) {
    // `position` is along the camera's axes, as returned by GetTruck, and is turned into the
    // parent's space here. Both values must be read before the camera moves, since the rotation
    // depends on its position.
    const engine::Vector3 old = GetPosition(), moved = GetRotation() * position;
    SetPositionInternal(moved);
    _lookAtPosition += moved - old;
}
void CharacterCreateCamera::SetDistance(float distance) {
    // Stays on the current line of sight: looking from the origin at {0, 0, 5}, a distance of 2
    // puts the camera at {0, 0, 3}.
    SetPositionInternal(_lookAtPosition - Normalize(GetDirection()) * distance);
}
void CharacterCreateCamera::SetFov(float degrees) { _camera->fieldOfView = degrees; }
float CharacterCreateCamera::GetFov() const { return _camera->fieldOfView; }

void CharacterCreateCamera::Play(CommandTag tag, std::shared_ptr<DurationCommand> command) {
    command->Ease = _ease;
    command->SetTag(static_cast<std::int32_t>(tag));
    // Must precede Add, or the new command would be removed with the old ones. Commands tagged
    // None replace nothing.
    if (tag != CommandTag::None)
        Stop(tag);
    _commandContainer.Add(std::move(command));
}

template <class Value, class Set>
void CharacterCreateCamera::Change(CommandTag tag, float duration, Value start, Value delta, Set set) {
    // Captures by value, because the command outlives this call. The start is that of the moment
    // of the call: from 1 with a delta of 0.3, a progress of 0.5 gives 1.15.
    Play(tag, std::make_shared<ChangeCommand>(duration, [=](float t, float) { set(start + delta * t); }));
}

void CharacterCreateCamera::MoveBy(float duration, engine::Vector3 delta) {
    Change(CommandTag::Position, duration, GetPosition(), delta, [this](auto value) { SetPositionInternal(value); });
}
// The way is computed once, so the end is only right if nothing else moves the camera before the
// command begins to set positions.
void CharacterCreateCamera::MoveTo(float duration, engine::Vector3 end) { MoveBy(duration, end - GetPosition()); }
void CharacterCreateCamera::LookAtMoveBy(float duration, engine::Vector3 delta) {
    Change(CommandTag::LookAt, duration, _lookAtPosition, delta, [this](auto value) { _lookAtPosition = value; });
}
void CharacterCreateCamera::LookAtMoveTo(float duration, engine::Vector3 end) {
    LookAtMoveBy(duration, end - _lookAtPosition);
}
void CharacterCreateCamera::PanBy(float duration, engine::Vector2 delta) {
    // A pan moves the look-at point, so it shares the tag with LookAtMoveBy and the two replace
    // each other.
    Change(CommandTag::LookAt, duration, GetAngles(), delta, [this](auto value) { SetPan(value); });
}
void CharacterCreateCamera::PanTo(float duration, engine::Vector2 end) { PanBy(duration, end - GetAngles()); }
void CharacterCreateCamera::OrbitBy(float duration, engine::Vector2 delta) {
    // Tagged as a position animation, because an orbit moves the camera and leaves the look-at
    // point.
    Change(CommandTag::Position, duration, GetAngles(), delta, [this](auto value) { SetOrbit(value); });
}
void CharacterCreateCamera::OrbitTo(float duration, engine::Vector2 end) { OrbitBy(duration, end - GetAngles()); }
void CharacterCreateCamera::TruckBy(float duration, engine::Vector3 delta) {
    // A truck shifts both points, so it belongs to neither tag and doesn't replace a running
    // animation.
    Change(CommandTag::None, duration, GetTruck(), delta, [this](auto value) { SetTruck(value); });
}
void CharacterCreateCamera::TruckTo(float duration, engine::Vector3 end) { TruckBy(duration, end - GetTruck()); }
void CharacterCreateCamera::DistanceBy(float duration, float delta) {
    // Has its own tag and can run during an orbit: SetDistance keeps the current direction, and
    // SetOrbit the current distance.
    Change(CommandTag::Distance, duration, GetDistance(), delta, [this](float value) { SetDistance(value); });
}
void CharacterCreateCamera::DistanceTo(float duration, float end) { DistanceBy(duration, end - GetDistance()); }
void CharacterCreateCamera::RollBy(float duration, float delta) {
    Change(CommandTag::Roll, duration, _roll, delta, [this](float value) { _roll = value; });
}
void CharacterCreateCamera::RollTo(float duration, float end) { RollBy(duration, end - _roll); }
void CharacterCreateCamera::FovBy(float duration, float delta) {
    Change(CommandTag::Fov, duration, GetFov(), delta, [this](float value) { SetFov(value); });
}
void CharacterCreateCamera::FovTo(float duration, float end) { FovBy(duration, end - GetFov()); }

template <class Set>
void CharacterCreateCamera::Follow(CommandTag tag, const Vector3AnimationCurve& curve, engine::Vector3 start, Set set) {
    // Evaluates the curve by elapsed time, so the easing doesn't distort the key times. The curve
    // is held by reference: keys added or cleared during playback affect it, but the duration is
    // fixed here.
    Play(tag, std::make_shared<ChangeCommand>(
                  curve.GetDuration(), [&curve, start, set](float, float t) { set(start + curve.Evaluate(t)); }));
}
void CharacterCreateCamera::PlayMoveToAnimation() {
    // Starts from zero, so the keys are absolute positions.
    Follow(CommandTag::Position, _positionCurve, {}, [this](auto value) { SetPositionInternal(value); });
}
void CharacterCreateCamera::PlayMoveByAnimation() {
    // Here the keys are offsets from the position at the time of the call.
    Follow(CommandTag::Position, _positionCurve, GetPosition(), [this](auto value) { SetPositionInternal(value); });
}
void CharacterCreateCamera::PlayLookAtMoveToAnimation() {
    Follow(CommandTag::LookAt, _lookAtPositionCurve, {}, [this](auto value) { _lookAtPosition = value; });
}
void CharacterCreateCamera::PlayLookAtMoveByAnimation() {
    Follow(CommandTag::LookAt, _lookAtPositionCurve, _lookAtPosition, [this](auto value) { _lookAtPosition = value; });
}

void CharacterCreateCamera::PlayShake(float duration, engine::Vector2 amplitude, engine::Vector2 frequency) {
    // An infinite duration never completes, so such a shake lasts until StopShake or another
    // PlayShake. It has no end to fade towards, hence no decay.
    const bool isEndless = duration < 0;
    Play(CommandTag::Shake,
         std::make_shared<ShakeCommand>(*this, isEndless ? std::numeric_limits<float>::infinity() : duration, amplitude,
                                        frequency, !isEndless));
}

void CharacterCreateCamera::StopPositionCommand() { Stop(CommandTag::Position); }
void CharacterCreateCamera::StopLookAtCommnad() { Stop(CommandTag::LookAt); }
void CharacterCreateCamera::StopShake() { Stop(CommandTag::Shake); }

} // namespace game
