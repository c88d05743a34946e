#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <vector>

namespace engine {
enum class KeyCode : std::int32_t;
}

namespace game {

class PressListener;

enum class MenuInputActionType : std::int32_t {
    MenuCursorMovementUp = 0,
    MenuCursorMovementDown = 1,
    MenuCursorMovementLeft = 2,
    MenuCursorMovementRight = 3,
    MenuConfirm = 4,
    MenuBack = 5,
    MenuContext1 = 6,
    MenuContext2 = 7,
    MenuSwitchMainTabLeft = 8,
    MenuSwitchMainTabRight = 9,
    MenuSwitchSubTabLeft = 10,
    MenuSwitchSubTabRight = 11,
};

enum class LegacyUIMenuInputButtonHintType : std::int32_t {
    None = 0,
    MenuConfirm = 1,
    MenuBack = 2,
    MenuContext1 = 3,
    MenuContext2 = 4,
};

// The key or gamepad button that a hint shows for an action.
struct LegacyUIMenuInputButtonHintData {
    LegacyUIMenuInputButtonHintType hintType{};
    std::vector<engine::KeyCode> keyCodes;
};

// The mapping of keys and gamepad buttons in menus. The player's key settings don't affect it.
class LegacyUIMenuInputActionSet {
public:
    // Returns whether the player has pressed a key for the action, and the press is meant for the window with this
    // listener. Null stands for a menu, which is below all windows.
    static bool ActionDown(MenuInputActionType type, const PressListener* window = nullptr);
    static bool ActionDownForMenuCursorMovement(); // whether any of the four directions was pressed
    // Returns the direction, with coordinates from -1 to 1; y points down. While a key is pressed, the gamepad's stick
    // is ignored.
    static engine::Vector2 GetMenuCursorMovementVector();
    static LegacyUIMenuInputButtonHintData CreateMenuInputButtonHintData(LegacyUIMenuInputButtonHintType hintType);
};

} // namespace game
