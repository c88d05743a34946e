/*
 * Turns menu input into callbacks and repeats a move while its direction is held. An update
 * handles at most one action: confirm comes before back, back before moves, and the general class
 * checks the context keys only if none of these was handled. The time, direction and count of the
 * last move are kept between updates to control the repetition.
 */
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include "data/player/SaveData.h"
#include "engine/app/Time.h"
#include "platform/input/PressListener.h"

#include <cmath>
#include <utility>

namespace game {

using Event = LegacyUIMenuInputNavigationMoveEvent;

// The axis with the larger absolute value decides, and the vertical one wins a tie: (1, 1) is
// Down. With a dead zone of 0.5, (0.4, 0.2) is None, since 0.2 is less than 0.25.
Event::Direction Event::DetermineMoveDirection(float x, float y, float deadZone) {
    if (x * x + y * y < deadZone * deadZone)
        return Direction::None;
    if (std::abs(x) > std::abs(y))
        return x > 0 ? Direction::Right : Direction::Left;
    return y > 0 ? Direction::Down : Direction::Up;
}

bool LegacyUIMenuInputNavigation::Update(const PressListener* window) {
    // SendMoveEvent doesn't check who the input is meant for, so this has to happen before it is
    // called.
    if (window ? !window->Receives(PressListener::Key::Other)
               : PressListener::IsCovered() || PressListener::IsConsumed())
        return false;
    const bool isConfirmed = LegacyUIMenuInputActionSet::ActionDown(MenuInputActionType::MenuConfirm, window);
    if (!isConfirmed && !LegacyUIMenuInputActionSet::ActionDown(MenuInputActionType::MenuBack, window))
        return SendMoveEvent();
    if (isConfirmed && submitCallback)
        submitCallback();
    // Without a window, ActionDown doesn't consume the press. A confirmation is consumed even if
    // there is no callback, but a back press only if cancelCallback returns true. With a window,
    // cancelCallback isn't called.
    if (!window && (isConfirmed || (cancelCallback && cancelCallback())))
        PressListener::ConsumePress();
    return true;
}

bool LegacyUIMenuInputNavigation::SendMoveEvent() {
    constexpr float repeatDelay = 0.3f, repeatInterval = 0.1f, deadZone = 0.5f;
    const engine::Vector2 move = LegacyUIMenuInputActionSet::GetMenuCursorMovementVector();
    if (move == engine::Vector2()) {
        _consecutiveMoveCount = 0;
        return false;
    }
    const float now = engine::Time::GetUnscaled();
    // The dot product is positive if the directions differ by less than 90 degrees, so a slight
    // turn of the stick continues the same move.
    const bool sameWay = move.x * _lastMoveVector.x + move.y * _lastMoveVector.y > 0;
    // A newly pressed direction acts at once. A held one waits 0.3 seconds after the first move
    // and 0.1 seconds after later ones.
    if (!LegacyUIMenuInputActionSet::ActionDownForMenuCursorMovement()) {
        const float wait = sameWay && _consecutiveMoveCount == 1 ? repeatDelay : repeatInterval;
        if (now <= _prevActionTime + wait)
            return false;
    }
    const Event::Direction direction = Event::DetermineMoveDirection(move.x, move.y, deadZone);
    if (direction == Event::Direction::None) {
        _consecutiveMoveCount = 0;
        return false;
    }
    // Holding right counts 1, 2, 3; a change to left starts at 1 again. After a release the count
    // is 0, so the next move is a first one even in the same direction.
    _consecutiveMoveCount = sameWay ? _consecutiveMoveCount + 1 : 1;
    _prevActionTime = now;
    _lastMoveVector = move;
    if (moveCallback)
        moveCallback({direction, move, _consecutiveMoveCount == 1});
    return true;
}

void LegacyUIMenuInputNavigation::Reset() {
    _prevActionTime = 0;
    // The dot product with a zero vector is 0, so the next move can't continue an earlier one.
    _lastMoveVector = {};
    _consecutiveMoveCount = 0;
}

LegacyUIGeneralMenuInputNavigation::LegacyUIGeneralMenuInputNavigation(const SaveData& saveData, MenuKeys keys)
    : _context1Callback(std::move(keys.context1)),
      _context2Callback(std::move(keys.context2)),
      _enabled(true),
      _saveData(saveData) {
    _inputNavigation.moveCallback = std::move(keys.move);
    _inputNavigation.submitCallback = std::move(keys.submit);
    _inputNavigation.cancelCallback = std::move(keys.cancel);
}

void LegacyUIGeneralMenuInputNavigation::Update(const PressListener* window) {
    // While a held direction waits for its repetition, Update returns false, so the context keys
    // still work.
    if (!_enabled || _inputNavigation.Update(window))
        return;
    // If both context keys are pressed, the first one wins, even if it has no callback.
    if (LegacyUIMenuInputActionSet::ActionDown(MenuInputActionType::MenuContext1, window)) {
        if (_context1Callback)
            _context1Callback();
    } else if (LegacyUIMenuInputActionSet::ActionDown(MenuInputActionType::MenuContext2, window) && _context2Callback) {
        _context2Callback();
    }
}

bool LegacyUIGeneralMenuInputNavigation::IsInputControlForTouchscreen() const {
    return _saveData.configData.GetInputControlType() == InputControlType::Touchscreen;
}

} // namespace game
