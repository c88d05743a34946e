#pragma once

#include "ui/panel/UIControllable.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class Message;
class UIMenuButton;
class UIWrapButton;
class UIWrapImage;
struct LegacyUIMenuInputNavigationMoveEvent;

// The keypad of a UIInputNumber, which reads the entered number in each frame.
class UIInputNumberButtons : public UIControllable {
public:
    enum BUTTON_INDEX : std::int32_t {
        BUTTON_1 = 0, // BUTTON_1 to BUTTON_9 are consecutive
        BUTTON_9 = 8,
        BUTTON_ZERO = 9,
        BUTTON_CLEAR = 10,
        BUTTON_ENTER = 11,
        BUTTON_MAX = 12,
        BUTTON_AUTO = 13, // enters a random number within the limits
        BUTTON_DUMMY2 = 14,
        BUTTON_DUMMY3 = 15,
        MAX = 16,
    };
    static constexpr std::int32_t WIDTH = 640, HEIGHT = 300;
    static constexpr std::int32_t BUTTON_WIDTH = 124, BUTTON_HEIGHT = 56;

    UIInputNumberButtons(UICanvas& canvas, const Message& commonMessage, bool enableAuto);

    void setLimits(std::int32_t min, std::int32_t max) { limitMin = min, limitMax = max; } // for keys MAX and AUTO
    std::int32_t getCurrentNumber() const { return inputtedNumber; }
    void setCurrentNumber(std::int32_t number) { inputtedNumber = number; }
    bool isEntered() const { return enterButtonPushedFlag; }
    // Handles text from a keyboard: digits, \b for Backspace, and \n for Enter, which pushes the selected key, or
    // ENTER.
    void type(std::string_view text);

    // Functions for the keyboard and gamepad cursor. `cell` is the index of the selected key in row order, or -1 to
    // hide the cursor.
    void setSelectCursorByIndex(std::int32_t cell);
    void InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event);
    void InputNavigationSubmit();

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    UIMenuButton& getButton(std::int32_t cell) const { return *uiButton[static_cast<std::size_t>(cell)]; }
    void push(std::int32_t key);
    bool hasSelectCursor() const { return selectCursorIndex >= 0 && selectCursorIndex < MAX; }

    std::int32_t inputtedNumber = 0;
    std::int32_t limitMin = 0, limitMax = 0;
    bool enterButtonPushedFlag = false;
    std::shared_ptr<UIWrapImage> uiImageBackground;
    std::shared_ptr<UIWrapButton> uiBackgroundButton;        // prevents touches on elements behind the keypad
    std::array<std::shared_ptr<UIMenuButton>, MAX> uiButton; // indexed by cell
    std::int32_t selectCursorIndex = -1;
};

} // namespace game
