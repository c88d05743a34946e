#pragma once

#include "ui/panel/UIControllable.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

namespace game {

class UIOldKeyboard;
class UIWrapButton;
class UIWrapImage;
class UIWrapText;

// A text field. If enabled, a touch opens the keyboard. The field shows the text that the player has confirmed.
class UIInputTextArea : public UIControllable {
public:
    static constexpr std::int32_t DEFAULT_HEIGHT = 48;

    explicit UIInputTextArea(UICanvas& canvas);

    void setOpenKeyboardByTouch(bool open);
    // Functions that set the maximum length of the input, and of its visible part (0: unlimited), both in half-width
    // characters.
    void setEditLength(std::int32_t length) { editLength = length; }
    void SetDisplayLength(std::int32_t length) { displayLength = length; }
    void SetSuspendInput(bool suspend) { suspendInput = suspend; } // whether the keyboard opens with the previous input

    // Changes the displayed text, but not the stored input.
    void setText(std::string_view text);
    void setNumber(std::int32_t number); // adds thousands separators
    void setNumberZeroFill(std::int32_t number, std::int32_t digits);
    const std::string& getInputedText() const;

    // Returns the whole input, even if SetDisplayLength shortens the displayed text, which getInputedText returns.
    const std::string& getInputedText2() const { return inputText; }
    void setInputedText2(std::string_view text) { inputText = text; }

    void showActiveMark();
    void hideActiveMark();
    bool getPushedFlag() const;

    void showInputTextArea(); // opens the keyboard
    bool isShowingInputTextArea() const { return uiOldKeyboard != nullptr; }

    // Enables a key and a gamepad button for opening the keyboard. The owner must then call UpdateInputNavigation once
    // a frame.
    void SetInputControlTargetForInputText(bool enabled);
    void UpdateInputNavigation(const PressListener& window);

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    void hideInputTextArea(); // closes the keyboard, unless the player is still typing

    std::shared_ptr<UIWrapImage> uiImageBack, uiImageActive;
    std::shared_ptr<UIWrapText> uiText;
    std::shared_ptr<UIWrapButton> uiButton;
    std::shared_ptr<UIOldKeyboard> uiOldKeyboard; // the open keyboard, or null
    bool openKeyboardByTouch = false;
    std::int32_t editLength = 0, displayLength = 0;
    std::string inputText;
    bool suspendInput = false;
    LegacyUIMenuInputNavigation inputNavigation;
    bool inputEnabled = false;
};

} // namespace game
