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

// A field for a text. Touching it opens the keyboard, if it is told so; what the player confirms there is shown.
class UIInputTextArea : public UIControllable {
public:
    static constexpr std::int32_t DEFAULT_HEIGHT = 48;

    explicit UIInputTextArea(UICanvas& canvas);

    void setOpenKeyboardByTouch(bool open);
    // The length of what may be typed, and of what is shown of it (0 for all), both in half-width characters.
    void setEditLength(std::int32_t length) { editLength = length; }
    void SetDisplayLength(std::int32_t length) { displayLength = length; }
    void SetSuspendInput(bool suspend) { suspendInput = suspend; } // the keyboard opens with what was typed before

    // What the field shows. It changes nothing about what was typed.
    void setText(std::string_view text);
    void setNumber(std::int32_t number); // with commas
    void setNumberZeroFill(std::int32_t number, std::int32_t digits);
    const std::string& getInputedText() const;

    // What was typed, in full.
    const std::string& getInputedText2() const { return inputText; }
    void setInputedText2(std::string_view text) { inputText = text; }

    void showActiveMark();
    void hideActiveMark();
    bool getPushedFlag() const;

    void showInputTextArea(); // opens the keyboard
    bool isShowingInputTextArea() const { return uiOldKeyboard != nullptr; }

    // Lets a key and a button of the pad open the keyboard. The owner then calls UpdateInputNavigation once a frame.
    void SetInputControlTargetForInputText(bool enabled);
    void UpdateInputNavigation(const PressListener& window);

    void setPosition(std::int32_t newX, std::int32_t newY) override;
    void setSize(std::int32_t newWidth, std::int32_t newHeight) override;

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    void hideInputTextArea(); // closes the keyboard once that has a result

    std::shared_ptr<UIWrapImage> uiImageBack, uiImageActive;
    std::shared_ptr<UIWrapText> uiText;
    std::shared_ptr<UIWrapButton> uiButton;
    std::shared_ptr<UIOldKeyboard> uiOldKeyboard; // while it is open
    bool openKeyboardByTouch = false;
    std::int32_t editLength = 0, displayLength = 0;
    std::string inputText;
    bool suspendInput = false;
    LegacyUIMenuInputNavigation inputNavigation;
    bool inputEnabled = false;
};

} // namespace game
