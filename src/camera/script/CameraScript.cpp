/*
 * Moves a camera by keeping its position, look-at point, roll and field of view as plain values,
 * which are either set at once or written by timed commands. Calculate() first updates the
 * commands and then copies the values into the posture. A timed change captures its starting
 * values when it is requested and runs under a tag, so that a new one replaces the one running
 * under that tag. Setting a point directly also raises a counter, by which commands with other
 * tags notice that they must no longer write to it.
 */
#include "camera/script/CameraScript.h"

#include "character/runtime/Character.h"
#include "core/command/Commands.h"

#include <algorithm>
#include <numbers>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector2;
using engine::Vector3;

// Returns the point at `distance` from `center` in the direction of the angles.
Vector3 Swing(Vector3 center, Vector2 angles, float distance) {
    // With both angles at 0, the point lies on the z axis: a distance of 5 gives `center` + (0, 0,
    // 5).
    return center + Quaternion::Euler({angles.x, angles.y, 0}) * Vector3{0, 0, distance};
}

} // namespace

// A timed change of the camera's position, its look-at point, or both, as identified by the tag. It ends when one of
// these points is set directly.
class CameraScript::ChangeCommand : public DurationCommand {
public:
    // Copies the counters at creation, so that only a point set after this moment ends the change.
    // Pans and orbits need no tags of their own here, as they run under LookAt and Position.
    ChangeCommand(CameraScript& script, CmdTag tag, float duration, Change change)
        : DurationCommand(duration),
          _script(script),
          _change(std::move(change)),
          _movesPosition(tag == CmdTag::Position || tag == CmdTag::Distance || tag == CmdTag::Shake),
          _movesLookAt(tag == CmdTag::LookAt || tag == CmdTag::Shake),
          _positionSets(script._positionSets),
          _lookAtSets(script._lookAtSets) {}

    // An easing result of 1.1 counts as 1, so that no change goes beyond its target. The elapsed
    // seconds are passed on without easing.
    void OnUpdate(float t) override { Apply(std::clamp(t, 0.f, 1.f), GetElapsedTime()); }

protected:
    // A change that moves both points loses its effect as soon as either is set. Roll and Fov move
    // neither, so they pass both tests.
    void Apply(float t, float seconds) {
        if ((!_movesPosition || _positionSets == _script._positionSets) &&
            (!_movesLookAt || _lookAtSets == _script._lookAtSets))
            _change(t, seconds);
    }

    CameraScript& _script;

private:
    Change _change;
    bool _movesPosition, _movesLookAt;
    std::uint32_t _positionSets, _lookAtSets;
};

// When the shake ends, restores the camera's position and its look-at point, except for a point that has changed since
// the shake's last update.
class CameraScript::ShakeCommand : public ChangeCommand {
public:
    using ChangeCommand::ChangeCommand;
    void OnUpdate(float t) override {
        ChangeCommand::OnUpdate(t);
        _position = _script._position;
        _lookAt = _script._lookAt;
    }
    void Stop() override {
        ChangeCommand::Stop();
        const Vector3 position = _script._position, lookAt = _script._lookAt;
        // At 0 seconds the swing is zero, so this writes back the points where the shake began. A
        // point moved by another command in the meantime then gets its newer value again.
        Apply(0, 0);
        if (position != _position)
            _script._position = position;
        if (lookAt != _lookAt)
            _script._lookAt = lookAt;
    }

private:
    // Filled at creation, so that Stop() has something to compare with even before the first
    // update.
    Vector3 _position = _script._position, _lookAt = _script._lookAt; // including the shake
};

// Only stores the posture. It has no effect until SetInheritPosition() or
// SetInheritLookAtPosition() is called.
void CameraScript::OnActive(bool, const CameraPosture& posture) { _inheritPosture = posture; }

void CameraScript::Calculate() {
    // Has to run before the copying, or the posture would lag one update behind the commands.
    _container.Update();
    Posture.Position = _position;
    Posture.LookAt = _lookAt;
    Posture.Roll = _roll;
    Posture.Fov = _fov;
}

// A type without a function keeps the previous easing. Running commands aren't affected, as each
// got its easing when it started.
void CameraScript::SetEaseType(EaseType type) {
    if (const EasingFunction ease = EaseHelper::GetEasingFunction(type))
        _ease = ease;
}

void CameraScript::Run(CmdTag tag, std::shared_ptr<ChangeCommand> command, bool repeat) {
    command->SetTag(tag);
    command->Ease = _ease;
    // The old command must go before the new one is added, because both have the same tag.
    _container.RemoveByTag(tag);
    if (repeat)
        _container.Add(std::make_shared<RepeatForeverCommand>(std::move(command))); // no tag: only Stop() ends it
    else
        _container.Add(std::move(command));
}

void CameraScript::Run(CmdTag tag, float duration, Change change) {
    Run(tag, std::make_shared<ChangeCommand>(*this, tag, duration, std::move(change)));
}

void CameraScript::SetPosition(Vector3 position) {
    _container.RemoveByTag(CmdTag::Position);
    // Ends distance changes and shakes, which move this point too but aren't removed by the tag
    // Position.
    ++_positionSets;
    _position = position;
}
void CameraScript::MoveTo(float duration, Vector3 position) {
    Run(CmdTag::Position, duration,
        [this, from = _position, position](float t, float) { _position = Lerp(from, position, t); });
}
// The offset counts from the current point, not from the target of a running move. If a move from
// x = 0 to 10 is at 4, an offset of 3 leads to 7.
void CameraScript::MoveBy(float duration, Vector3 offset) { MoveTo(duration, _position + offset); }
// The target is computed anew on each update, so the camera follows a character that walks or
// turns, but only until the duration ends. If the character is destroyed, the camera stays where
// it is.
void CameraScript::MoveAtMaintain(float duration, std::shared_ptr<Character> character, Vector3 offset) {
    Run(CmdTag::Position, duration, [this, from = _position, character = std::move(character), offset](float t, float) {
        if (!Character::IsNullOrDestroy(character))
            _position = Lerp(from, character->GetPosition() + character->GetRotation() * offset, t);
    });
}

void CameraScript::SetLookAtPosition(Vector3 lookAt) {
    _container.RemoveByTag(CmdTag::LookAt);
    ++_lookAtSets;
    _lookAt = lookAt;
}
void CameraScript::LookAtMoveTo(float duration, Vector3 lookAt) {
    Run(CmdTag::LookAt, duration, [this, from = _lookAt, lookAt](float t, float) { _lookAt = Lerp(from, lookAt, t); });
}
void CameraScript::LookAtMoveBy(float duration, Vector3 offset) { LookAtMoveTo(duration, _lookAt + offset); }
void CameraScript::LookAtFollow(float duration, std::shared_ptr<Character> character, Vector3 offset) {
    Run(CmdTag::LookAt, duration, [this, from = _lookAt, character = std::move(character), offset](float t, float) {
        if (!Character::IsNullOrDestroy(character))
            _lookAt = Lerp(from, character->GetPosition() + character->GetRotation() * offset, t);
    });
}

void CameraScript::SetPan(Vector2 angles, float distance) {
    SetLookAtPosition(Swing(_position, angles, distance));
    // Timed pans start from this angle, not from the actual direction of the look-at point.
    _pan = angles;
}
// The centre stays where the camera was at the start, even if the camera moves meanwhile. Only the
// angles are eased; the distance applies from the first update. Angles don't wrap around: from 350
// to 10 the pan turns back through 180, while 370 as the target turns 20 degrees ahead.
void CameraScript::PanTo(float duration, Vector2 angles, float distance) {
    Run(CmdTag::LookAt, duration, [this, center = _position, from = _pan, angles, distance](float t, float) {
        _pan = Lerp(from, angles, t);
        _lookAt = Swing(center, _pan, distance);
    });
}
void CameraScript::PanBy(float duration, Vector2 angles, float distance) { PanTo(duration, _pan + angles, distance); }

// The angles point from the look-at point to the camera, so it looks back against that direction.
void CameraScript::SetOrbit(Vector2 angles, float distance) {
    SetPosition(Swing(_lookAt, angles, distance));
    _orbit = angles;
}
void CameraScript::OrbitTo(float duration, Vector2 angles, float distance) {
    Run(CmdTag::Position, duration, [this, center = _lookAt, from = _orbit, angles, distance](float t, float) {
        _orbit = Lerp(from, angles, t);
        _position = Swing(center, _orbit, distance);
    });
}
void CameraScript::OrbitBy(float duration, Vector2 angles, float distance) {
    OrbitTo(duration, _orbit + angles, distance);
}

void CameraScript::SetTruck(Vector3 offset) {
    // Computed once, before either point moves, so that both shift equally and the view direction
    // is kept. An offset of (0, 0, 2) moves them 2 units ahead.
    const Vector3 way = Quaternion::LookRotation(_lookAt - _position) * offset;
    SetPosition(_position + way);
    SetLookAtPosition(_lookAt + way);
}
void CameraScript::TruckTo(float duration, Vector3 position) { TruckBy(duration, position - _position); }
// The offset is in world space, unlike that of SetTruck(). The two commands have separate tags, so
// a later MoveTo() replaces only the camera's half.
void CameraScript::TruckBy(float duration, Vector3 offset) {
    MoveBy(duration, offset);
    LookAtMoveBy(duration, offset);
}

void CameraScript::SetDistance(float distance) { SetPosition(_lookAt + Normalize(_position - _lookAt) * distance); }
// Centre and direction are fixed at the start. From 8 to 2, half of the eased progress gives a
// distance of 5.
void CameraScript::DistanceTo(float duration, float distance) {
    const Vector3 way = _position - _lookAt;
    Run(CmdTag::Distance, duration,
        [this, center = _lookAt, direction = Normalize(way), from = Length(way), distance](float t, float) {
            _position = center + direction * (from + (distance - from) * t);
        });
}
void CameraScript::DistanceBy(float duration, float distance) {
    DistanceTo(duration, Length(_position - _lookAt) + distance);
}

// The roll is interpolated as a plain number, so going from 0 to 720 makes two full turns.
void CameraScript::RollTo(float duration, float roll) {
    Run(CmdTag::Roll, duration, [this, from = _roll, roll](float t, float) { _roll = from + (roll - from) * t; });
}
void CameraScript::FovTo(float duration, float fov) {
    Run(CmdTag::Fov, duration, [this, from = _fov, fov](float t, float) { _fov = from + (fov - from) * t; });
}

// Works on a copy of the curve, so that the keys can be cleared or added to while it plays. It is
// evaluated by seconds, so the easing type has no influence.
void CameraScript::PlayMoveAnimation(Vector3 origin) {
    Run(CmdTag::Position, _curvePosition.GetDuration(),
        [this, origin, curve = _curvePosition](float, float seconds) { _position = origin + curve.Evaluate(seconds); });
}
void CameraScript::PlayLookAtMoveAnimation(Vector3 origin) {
    Run(CmdTag::LookAt, _curveLookAt.GetDuration(),
        [this, origin, curve = _curveLookAt](float, float seconds) { _lookAt = origin + curve.Evaluate(seconds); });
}

void CameraScript::PlayShake(float duration, float amplitudeX, float frequencyX, float amplitudeY, float frequencyY,
                             bool repeat, bool decay) {
    StopShake(); // so that the new shake doesn't start from a displaced position
    const Quaternion view =
        Quaternion::LookRotation(_lookAt - _position) * Quaternion::AngleAxis(_roll, Vector3::Forward());
    // Both points get the same offset, so the view shifts without turning. With a duration of 2
    // and a frequency of 3, the swing after 0.5 seconds is sin(1.5 pi) = -1 times the amplitude. A
    // duration of 0 gives no swing and avoids the division.
    const Change change = [=, this, position = _position, lookAt = _lookAt](float t, float seconds) {
        const float phase = duration > 0 ? 2 * std::numbers::pi_v<float> * seconds / duration : 0;
        const Vector3 swing{amplitudeX * std::sin(phase * frequencyX), amplitudeY * std::sin(phase * frequencyY), 0};
        const Vector3 offset = view * swing * (decay ? 1 - t : 1);
        _position = position + offset;
        _lookAt = lookAt + offset;
    };
    // Run() takes the easing from _ease, so it is swapped for this call and put back below. With
    // decay, the shake still has about 94% of its strength at half time, as 0.5 to the fourth
    // power is 0.0625.
    const EasingFunction ease = std::exchange(_ease, EaseHelper::QuartEaseIn); // keeps the shake strong until its end
    Run(CmdTag::Shake, std::make_shared<ShakeCommand>(*this, CmdTag::Shake, duration, change), repeat);
    _ease = ease;
}

void CameraScript::PlayShakeOffs(float duration, float amplitudeX, float frequencyX, float amplitudeY, float frequencyY,
                                 bool repeat, bool decay) {
    // With both points at zero, the shake captures zero as its start and later writes pure
    // offsets.
    const Vector3 position = std::exchange(_position, {}), lookAt = std::exchange(_lookAt, {});
    PlayShake(duration, amplitudeX, frequencyX, amplitudeY, frequencyY, repeat, decay);
    // These values last until the shake's first update.
    _position = position;
    _lookAt = lookAt;
}

void CameraScript::StopShake() { _container.RemoveByTag(CmdTag::Shake); }

void CameraScript::Stop() {
    ++_positionSets; // prevents a stopped shake from moving the camera back
    ++_lookAtSets;
    _container.RemoveAll();
}

} // namespace game
