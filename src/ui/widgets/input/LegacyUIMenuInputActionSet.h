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

// Which key a hint shows for an action.
struct LegacyUIMenuInputButtonHintData {
    LegacyUIMenuInputButtonHintType hintType{};
    std::vector<engine::KeyCode> keyCodes;
};

// What keys and pad buttons do in menus. The player's own settings don't change it.
class LegacyUIMenuInputActionSet {
public:
    // Whether the action was pressed for the window to which the listener belongs. Without a window it is for a menu,
    // which lies below all windows.
    static bool ActionDown(MenuInputActionType type, const PressListener* window = nullptr);
    static bool ActionDownForMenuCursorMovement(); // whether any of the four directions was pressed
    // Each coordinate is from -1 to 1, and y grows downwards. If a key is pressed, the stick doesn't count.
    static engine::Vector2 GetMenuCursorMovementVector();
    static LegacyUIMenuInputButtonHintData CreateMenuInputButtonHintData(LegacyUIMenuInputButtonHintType hintType);
};

} // namespace game
