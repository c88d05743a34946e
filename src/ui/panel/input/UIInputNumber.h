#pragma once

#include "platform/input/PressListener.h"
#include "ui/panel/UIControllable.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class Message;
class UIInputNumberButtons;
class UIInputTextArea;
class UIMenuButton;
class UIPopupWindow;
class UIWrapText;

// A number field. Touching it opens a keypad, and there can be plus and minus buttons. If the player enters a number
// outside the limits, it is clamped, and an alert is shown.
class UIInputNumber : public UIControllable {
public:
    static constexpr std::int32_t WIDTH = 528, HEIGHT = 56;

    UIInputNumber(UICanvas& canvas, const Message& commonMessage);

    void setLimitNumber(std::int32_t min, std::int32_t max); // default: 0 to 9999
    void setDefaultNumber(std::int32_t number); // this number is also restored when the player cancels the keypad
    std::int32_t getResultNumber() const { return currentNumber; }
    void setTexts(std::string_view left, std::string_view right);  // texts on both sides of the number
    void setDefaultText(std::string_view text);                    // text that is shown until the number changes
    void setFillDegit(std::int32_t digits) { fillDigit = digits; } // adds leading zeros; 0: thousands separators

    bool getPushedFlag() const;
    // Sets whether a touch opens the keypad.
    void setAutoOpenInputNumberButtons(bool open) { autoOpenINputNumberButtonsFlag = open; }
    void setEnableAutoButton(bool enable) { isEnableAutoInput = enable; } // whether the keypad has an AUTO key
    void setNumberButtonsPosition(std::int32_t newX, std::int32_t newY);  // by default below the field
    void showInputNumberButtons();                                        // opens the keypad
    void hideInputNumberButtons();
    bool isShowingInputNumberButtons() const { return uiNumberButtons != nullptr; }
    bool isShowingAlert() const { return alert != nullptr; }
    void setEnablePlusMinusButton(bool enable);
    void setPlusMinusButtonVisible(bool visible);

    // Enables keyboard and gamepad for changing the number, and for the cursor on the keypad. The owner must then call
    // UpdateInputNavigation once a frame.
    void SetInputControlTargetForPlusMinusButton(bool enabled, bool enableKeypad = false);
    void SetInputControlTargetForInputNumberButton(bool enabled, bool enableKeypad = false);
    void UpdateInputNavigation(const PressListener& window);

    void setPosition(std::int32_t newX, std::int32_t newY) override;

protected:
    void createObjects() override;
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

private:
    void setNumber(std::int32_t number); // clamps the number to the limits
    void step(std::int32_t delta, bool wrap);
    void updateKeypad(bool cancelled);
    void updatePlusMinusButtons();
    std::shared_ptr<UIMenuButton> createStepButton(float angle);
    void closeAlert();
    void SetInputControlTarget(bool enabled, bool enableKeypad);

    const Message& commonMessage;
    std::shared_ptr<UIPopupWindow> alert; // null while hidden, like the keypad
    std::shared_ptr<UIInputNumberButtons> uiNumberButtons;
    std::shared_ptr<UIInputTextArea> uiInputTextArea;
    std::shared_ptr<UIMenuButton> uiButtonPlus, uiButtonMinus;
    std::int32_t numberButtonsPositionX = 0, numberButtonsPositionY = 0;
    bool numbersButtonPositionSetFlag = false;
    std::shared_ptr<UIWrapText> uiTextLeft, uiTextRight;
    std::int32_t currentNumber = 0, defaultNumber = 0;
    std::int32_t limitMin = 0, limitMax = 9999;
    std::int32_t fillDigit = 0;
    bool isEnableAutoInput = false;
    bool isEnablePlusMinusButton = false;
    bool autoOpenINputNumberButtonsFlag = true;
    LegacyUIMenuInputNavigation inputNavigation;
    bool inputEnabled = false, keypadEnabled = false;
    PressListener listener{PressListener::Kind::Back}; // only open while the keypad is open
};

} // namespace game
