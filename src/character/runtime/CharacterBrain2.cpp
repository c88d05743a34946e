/*
 * Runs a small state machine that makes a character walk, sit or pause. When no action is under
 * way, Update draws a random one; walking and sitting both end in a pause of 2 seconds, and a
 * pause leads back to the next draw. The draws come from an engine seeded with the character's
 * network id, so the same id gives the same sequence.
 */
#include "character/runtime/CharacterBrain2.h"

#include "character/runtime/Character.h"

#include <cmath>
#include <numbers>

namespace game {

CharacterBrain2::CharacterBrain2(Character& character, float moveRange)
    : _character(character),
      _moveRange(moveRange),
      _spawnPosition(character.GetPosition()),
      _movePosition(_spawnPosition),
      _random(static_cast<std::uint32_t>(character.NetworkId())) {}

void CharacterBrain2::SetMode(Mode mode, float seconds) {
    _mode = mode;
    _procTime = seconds;
}

void CharacterBrain2::Update(float deltaTime) {
    if (_mode == Mode::Thinking)
        return Think();
    if (_mode == Mode::Sit)
        return Sit(deltaTime);
    // Sitting returns before this line because it counts its own time.
    _procTime -= deltaTime;
    if (_mode == Mode::Move)
        Move();
    else if (_procTime <= 0)
        _mode = Mode::Thinking;
}

void CharacterBrain2::Think() {
    const std::int32_t choice = UniformIntDistribution().Next(_random, 0, 99);
    if (choice < 20)
        return SetMode(Mode::Wait, 3);
    if (choice < 30) {
        _character.SetNextMotion(CharacterMotionStateType::SitStart);
        return SetMode(Mode::Sit, 3);
    }
    const float angle = UniformRealDistribution().Next(_random, 0, 2 * std::numbers::pi_v<float>);
    const float distance = UniformRealDistribution().Next(_random, 0, 1) * _moveRange;
    // The goal is measured from the spawn position, so repeated walks don't drift away. With a
    // range of 4, a draw of 0.5 and an angle of pi/2, it lies 2 units along z.
    _movePosition = _spawnPosition + engine::Vector3{distance * std::cos(angle), 0, distance * std::sin(angle)};
    SetMode(Mode::Move, 5);
}

void CharacterBrain2::Move() {
    // With its own position as the goal, the character passes the arrival check below and pauses
    // in this same frame.
    if (_procTime <= 0) // timed out, because an obstacle blocks the way
        _movePosition = _character.GetPosition();
    if (_character.IsArrivedPosition(_movePosition, 0.5f)) {
        _character.SetNextMotion(CharacterMotionStateType::Idle);
        SetMode(Mode::Wait, 2);
    } else {
        _character.SetNextRotation(_movePosition - _character.GetPosition());
        _character.SetNextMotion(CharacterMotionStateType::Walk);
    }
    _character.SetNextPosition(_movePosition);
}

void CharacterBrain2::Sit(float deltaTime) {
    // Only the loop uses up the time, so the motion of sitting down isn't counted.
    if (_character.IsMotionState(CharacterMotionStateType::SitLoop)) {
        _procTime -= deltaTime;
        if (_procTime <= 0)
            _character.SetNextMotion(CharacterMotionStateType::SitEnd);
    } else if (_character.IsMotionState(CharacterMotionStateType::Idle) &&
               _character.IsNextMotionState(CharacterMotionStateType::Idle)) {
        // The next motion is tested too, because the character can still be idle while SitStart is
        // waiting.
        SetMode(Mode::Wait, 2);
    }
}

} // namespace game
