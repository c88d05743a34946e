#pragma once

#include "engine/math/Vector.h"
#include "ui/widgets/input/LegacyUIMenuInputActionSet.h"

#include <cstdint>
#include <functional>

namespace game {

class SaveData;

// A movement of a menu's cursor by keyboard or gamepad.
struct LegacyUIMenuInputNavigationMoveEvent {
    enum class Direction : std::int32_t { None = 0, Left = 1, Right = 2, Up = 3, Down = 4 };

    static Direction DetermineMoveDirection(float x, float y, float deadZone);
    // The cursor's step along each axis: 1 is right or down, -1 is left or up, and 0 is no movement.
    std::int32_t GetStepX() const { return (direction == Direction::Right) - (direction == Direction::Left); }
    std::int32_t GetStepY() const { return (direction == Direction::Down) - (direction == Direction::Up); }

    Direction direction = Direction::None;
    engine::Vector2 move;    // y points down
    bool wasPressed = false; // false for a repeat, which must not wrap the cursor around the ends of a list
};

// Navigates a menu by keyboard or gamepad. The menu calls Update once a frame while it has the focus, and receives
// callbacks for confirming, cancelling and cursor movements. Held directions repeat. A window above the menu must pass
// its PressListener to Update, to receive only the input that is meant for it.
class LegacyUIMenuInputNavigation {
public:
    bool Update(const PressListener* window = nullptr); // returns true if a key or button was pressed
    void Reset();

    std::function<void(const LegacyUIMenuInputNavigationMoveEvent&)> moveCallback;
    std::function<void()> submitCallback;
    std::function<bool()> cancelCallback; // returns false if it doesn't handle the back key

private:
    bool SendMoveEvent();

    float _prevActionTime = 0; // unscaled time of the last cursor movement
    engine::Vector2 _lastMoveVector;
    std::int32_t _consecutiveMoveCount = 0;
};

// Callbacks for keys and gamepad buttons in a menu. They can be empty.
struct MenuKeys {
    std::function<void(const LegacyUIMenuInputNavigationMoveEvent&)> move = nullptr;
    std::function<void()> submit = nullptr;
    std::function<bool()> cancel = nullptr; // returns false if it doesn't handle the back key
    std::function<void()> context1 = nullptr, context2 = nullptr;
};

// A LegacyUIMenuInputNavigation with two additional buttons. It can be disabled.
class LegacyUIGeneralMenuInputNavigation {
public:
    explicit LegacyUIGeneralMenuInputNavigation(const SaveData& saveData) : _saveData(saveData) {} // initially disabled
    LegacyUIGeneralMenuInputNavigation(const SaveData& saveData, MenuKeys keys);                   // initially enabled

    void Update(const PressListener* window = nullptr);
    void Reset() { _inputNavigation.Reset(); }
    void SetEnabled(bool enabled) { _enabled = enabled; }
    bool IsInputControlForTouchscreen() const; // whether the player has selected touch control

    void SetMoveCallback(std::function<void(const LegacyUIMenuInputNavigationMoveEvent&)> callback) {
        _inputNavigation.moveCallback = std::move(callback);
    }
    void SetSubmitCallback(std::function<void()> callback) { _inputNavigation.submitCallback = std::move(callback); }
    void SetCancelCallback(std::function<bool()> callback) { _inputNavigation.cancelCallback = std::move(callback); }
    void SetContext1Callback(std::function<void()> callback) { _context1Callback = std::move(callback); }
    void SetContext2Callback(std::function<void()> callback) { _context2Callback = std::move(callback); }

private:
    LegacyUIMenuInputNavigation _inputNavigation;
    std::function<void()> _context1Callback, _context2Callback;
    bool _enabled = false;
    const SaveData& _saveData;
};

} // namespace game
