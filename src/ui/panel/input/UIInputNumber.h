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

// A number field with a keypad that opens on touch, and optional plus and minus buttons. The number is clamped to its
// limits; if the player enters more, an alert says so.
class UIInputNumber : public UIControllable {
public:
    static constexpr std::int32_t WIDTH = 528, HEIGHT = 56;

    UIInputNumber(UICanvas& canvas, const Message& commonMessage);

    void setLimitNumber(std::int32_t min, std::int32_t max); // default: 0 to 9999
    void setDefaultNumber(std::int32_t number);              // also restored when the keypad is cancelled
    std::int32_t getResultNumber() const { return currentNumber; }
    void setTexts(std::string_view left, std::string_view right);  // beside the number
    void setDefaultText(std::string_view text);                    // shown instead of the number until that changes
    void setFillDegit(std::int32_t digits) { fillDigit = digits; } // pads with zeros; 0: thousands separators

    bool getPushedFlag() const;
    void setAutoOpenInputNumberButtons(bool open) { autoOpenINputNumberButtonsFlag = open; } // on touch
    void setEnableAutoButton(bool enable) { isEnableAutoInput = enable; } // shows the AUTO key on the keypad
    void setNumberButtonsPosition(std::int32_t newX, std::int32_t newY);  // default: below the field
    void showInputNumberButtons();                                        // opens the keypad
    void hideInputNumberButtons();
    bool isShowingInputNumberButtons() const { return uiNumberButtons != nullptr; }
    bool isShowingAlert() const { return alert != nullptr; }
    void setEnablePlusMinusButton(bool enable);
    void setPlusMinusButtonVisible(bool visible);

    // Lets keyboard and gamepad change the number, or move the cursor on the open keypad. The owner must then call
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
    void setNumber(std::int32_t number); // clamps it to the limits
    void step(std::int32_t delta, bool wrap);
    void updateKeypad(bool cancelled);
    void updatePlusMinusButtons();
    std::shared_ptr<UIMenuButton> createStepButton(float angle);
    void closeAlert();
    void SetInputControlTarget(bool enabled, bool enableKeypad);

    const Message& commonMessage;
    std::shared_ptr<UIPopupWindow> alert; // null while hidden, as is the keypad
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
    PressListener listener{PressListener::Kind::Back}; // open while the keypad is open
};

} // namespace game
