/*
 * Holds a number within limits and lets the player change it by keypad, step buttons, keyboard or
 * gamepad. Each route ends in setNumber, which clamps the value and redraws the field. While the
 * keypad is open, updateNormal copies its number over until the player enters or cancels.
 * showInputNumberButtons and hideInputNumberButtons switch the keypad, the listener, the active
 * mark and the step buttons together, so that they stay in step.
 */
#include "ui/panel/input/UIInputNumber.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "core/sound/SoundManager.h"
#include "data/player/KeyConfig.h"
#include "engine/canvas/RectTransform.h"
#include "engine/input/Input.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/input/UIInputNumberButtons.h"
#include "ui/panel/input/UIInputTextArea.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <algorithm>
#include <utility>

namespace game {

UIInputNumber::UIInputNumber(UICanvas& canvas, const Message& message)
    : UIControllable(canvas),
      commonMessage(message),
      uiInputTextArea(std::make_shared<UIInputTextArea>(canvas)),
      uiTextLeft(std::make_shared<UIWrapText>(canvas)),
      uiTextRight(std::make_shared<UIWrapText>(canvas)) {
    UIBase::setSize(WIDTH, HEIGHT);
    uiInputTextArea->setSize(304, UIInputTextArea::DEFAULT_HEIGHT);
    uiTextLeft->setColor(UIGlobal::TEXT_COLOR_POPUPWINDOW);
    uiTextRight->setColor(UIGlobal::TEXT_COLOR_POPUPWINDOW);
    setNumber(0);
}

void UIInputNumber::createObjects() {
    addOptionalUIAndInstantiate(uiInputTextArea);
    addOptionalUIAndInstantiate(uiTextLeft);
    addOptionalUIAndInstantiate(uiTextRight);
    if (uiButtonPlus) {
        addOptionalUIAndInstantiate(uiButtonPlus);
        addOptionalUIAndInstantiate(uiButtonMinus);
    }
}

void UIInputNumber::afterInstantiateOrResume(bool instantiate) {
    UIControllable::afterInstantiateOrResume(instantiate);
    // Suspending closes the listener but keeps the keypad, so a field that resumes with its keypad
    // open has to open the listener again.
    if (!uiNumberButtons)
        return;
    uiInputTextArea->showActiveMark();
    listener.Open(&uiCanvas->getTransform().GetObject());
}

void UIInputNumber::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    UIControllable::afterCalledSetSuspendOrSetDestroy(suspend);
    listener.Close();
    closeAlert();
}

// Changing the number

void UIInputNumber::setNumber(std::int32_t number) {
    // The upper limit is applied last, so it wins if the limits cross. With 0 to 9999, 12345
    // becomes 9999 and goes on to the alert, while -5 becomes 0 without one.
    currentNumber = std::min(std::max(number, limitMin), limitMax);
    if (fillDigit > 0)
        uiInputTextArea->setNumberZeroFill(currentNumber, fillDigit);
    else
        uiInputTextArea->setNumber(currentNumber);
    if (number <= limitMax)
        return;
    // The keypad must take over the clamped number too. If it kept 12345, updateKeypad would find
    // a difference in each frame and bring the alert back as soon as it was closed.
    if (uiNumberButtons)
        uiNumberButtons->setCurrentNumber(limitMax);
    if (getObjectCreatedFlag() && !alert)
        alert = addOptionalUIAndInstantiate(UIPopupWindow::createNewPopupWindowWithOK(
            "", commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_OVER),
            commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK)));
}

void UIInputNumber::closeAlert() {
    if (alert)
        std::exchange(alert, nullptr)->setDestroyImmediately();
}

// The default is stored after clamping, so set the limits first: with the initial limits, 20000 is
// stored as 9999, and raising limitMax later doesn't bring it back.
void UIInputNumber::setDefaultNumber(std::int32_t number) {
    setNumber(number);
    defaultNumber = currentNumber;
}

void UIInputNumber::setLimitNumber(std::int32_t min, std::int32_t max) {
    limitMin = min;
    limitMax = max;
    if (uiNumberButtons)
        uiNumberButtons->setLimits(min, max);
}

void UIInputNumber::setTexts(std::string_view left, std::string_view right) {
    uiTextLeft->setText(left);
    uiTextRight->setText(right);
}

void UIInputNumber::setDefaultText(std::string_view text) { uiInputTextArea->setText(text); }
bool UIInputNumber::getPushedFlag() const { return uiInputTextArea->getPushedFlag(); }

void UIInputNumber::updateNormal() {
    // Get the flag before the alert closes. Otherwise, the press that closes the alert would also change the number.
    const bool isLocked = getLockFlagByExclusiveControl();
    if (alert && alert->getResult() != UIPopupWindow::NONE)
        closeAlert();
    if (uiNumberButtons)
        updateKeypad(KeyConfig::CancelDown(listener));
    else if (autoOpenINputNumberButtonsFlag && getPushedFlag())
        showInputNumberButtons();
    else if (!isLocked && uiButtonPlus)
        updatePlusMinusButtons();
}

// Opening and closing the keypad

void UIInputNumber::showInputNumberButtons() {
    if (uiNumberButtons)
        return;
    // Typing starts from zero, or from limitMin in the field if that is higher. The previous
    // number is not kept.
    setNumber(0);
    uiNumberButtons = std::make_shared<UIInputNumberButtons>(*uiCanvas, commonMessage, isEnableAutoInput);
    uiNumberButtons->setLimits(limitMin, limitMax);
    // Same coordinates, but this run also places the new keypad.
    setPosition(x, y);
    addOptionalUIAndInstantiate(uiNumberButtons);
    listener.Open(&uiCanvas->getTransform().GetObject());
    uiInputTextArea->showActiveMark();
    setPlusMinusButtonVisible(false);
}

void UIInputNumber::hideInputNumberButtons() {
    listener.Close();
    if (uiNumberButtons)
        std::exchange(uiNumberButtons, nullptr)->setDestroy();
    uiInputTextArea->hideActiveMark();
    setPlusMinusButtonVisible(isEnablePlusMinusButton);
}

void UIInputNumber::updateKeypad(bool cancelled) {
    // Consume the press, so that the window behind the keypad doesn't receive the Enter that closes the keypad.
    const std::string& typed = engine::Input::GetTypedText();
    if (listener.Consumes(!typed.empty(), PressListener::Key::Other))
        uiNumberButtons->type(typed);
    // Catches changes from touch, typing and cursor alike. Numbers below limitMin stay in the
    // keypad, so that larger ones can be typed: with limitMin 100, the keys 1, 5, 0 show 100, 100,
    // 150.
    if (uiNumberButtons->getCurrentNumber() != currentNumber)
        setNumber(uiNumberButtons->getCurrentNumber());
    // Tested after the copy above, so that a digit and Enter typed in the same frame both count.
    // Enter also wins over a cancel in that frame.
    if (uiNumberButtons->isEntered())
        return hideInputNumberButtons();
    if (!cancelled)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    // Goes back to the default, not to the number before opening: with default 10, a field stepped
    // to 15 returns to 10.
    setNumber(defaultNumber);
    hideInputNumberButtons();
}

void UIInputNumber::setNumberButtonsPosition(std::int32_t newX, std::int32_t newY) {
    numberButtonsPositionX = newX;
    numberButtonsPositionY = newY;
    numbersButtonPositionSetFlag = true;
}

// Plus and minus buttons

void UIInputNumber::setEnablePlusMinusButton(bool enable) {
    // Disabling keeps existing buttons for reuse and doesn't hide them, and new ones start
    // suspended. Visibility is up to setPlusMinusButtonVisible.
    isEnablePlusMinusButton = enable;
    if (!enable || uiButtonPlus)
        return;
    uiButtonMinus = createStepButton(0);
    uiButtonPlus = createStepButton(180);
    setPosition(x, y);
}

std::shared_ptr<UIMenuButton> UIInputNumber::createStepButton(float angle) {
    auto button = std::make_shared<UIMenuButton>(*uiCanvas);
    button->setButtonType(UIMenuButton::BUTTON_TYPE::IMAGE_ONLY);
    button->getBackImage().setImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    button->getBackImage().setUVPixel(920, 288, 32, 32);
    button->getBackImage().setRotation(0, 0, angle);
    button->setSize(32, 32);
    button->setEnableLongPush(true);
    button->setIndependentResumeFlag(true);
    button->setSuspendImmediately();
    if (getObjectCreatedFlag())
        addOptionalUIAndInstantiate(button);
    return button;
}

void UIInputNumber::setPlusMinusButtonVisible(bool visible) {
    for (const auto& button : {uiButtonPlus, uiButtonMinus})
        if (button && visible)
            button->resume();
        else if (button)
            button->setSuspendImmediately();
}

// Steps once per frame at most, with plus tested first. A new press may wrap round at a limit, but
// holding the button stops there.
void UIInputNumber::updatePlusMinusButtons() {
    for (const auto& [button, delta] : {std::pair{uiButtonPlus.get(), 1}, {uiButtonMinus.get(), -1}})
        if (button->getLongPushingFlag() || button->getPushedFlag())
            return step(delta, button->getPushedFlag());
}

void UIInputNumber::step(std::int32_t delta, bool wrap) {
    // Added in 64 bits, as currentNumber + delta could overflow when a limit is near the end of
    // the 32-bit range.
    const std::int64_t wanted = std::int64_t{currentNumber} + delta;
    auto next = static_cast<std::int32_t>(std::min<std::int64_t>(std::max<std::int64_t>(wanted, limitMin), limitMax));
    // At 9999 of 0 to 9999, +1 is clamped back to 9999, so a wrapping step goes to 0. From 9995,
    // +10 stops at 9999 first. Equal limits leave the number unchanged and silent.
    if (wrap && next == currentNumber)
        next = delta > 0 ? limitMin : limitMax;
    if (next == currentNumber)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_SLIDERMOVE);
    setNumber(next);
}

// Handling keyboard and gamepad

void UIInputNumber::SetInputControlTargetForPlusMinusButton(bool enabled, bool enableKeypad) {
    setEnablePlusMinusButton(enabled);
    setPlusMinusButtonVisible(enabled);
    SetInputControlTarget(enabled, enableKeypad);
}

void UIInputNumber::SetInputControlTargetForInputNumberButton(bool enabled, bool enableKeypad) {
    setEnablePlusMinusButton(false);
    setPlusMinusButtonVisible(false);
    SetInputControlTarget(enabled, enableKeypad);
}

void UIInputNumber::SetInputControlTarget(bool enabled, bool enableKeypad) {
    inputEnabled = enabled;
    keypadEnabled = enableKeypad;
    inputNavigation.Reset();
    // The callbacks look at the keypad when an event arrives, so they needn't be set again when it
    // opens. Horizontal steps count 1 and vertical ones 10: a Y step of -1 adds 10. Only a fresh
    // horizontal press wraps.
    inputNavigation.moveCallback = [this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (uiNumberButtons)
            uiNumberButtons->InputNavigationMove(event);
        else if (isEnablePlusMinusButton)
            step(event.GetStepX() - 10 * event.GetStepY(), event.wasPressed && event.GetStepX() != 0);
    };
    inputNavigation.submitCallback = [this] {
        if (uiNumberButtons)
            uiNumberButtons->InputNavigationSubmit();
    };
}

void UIInputNumber::UpdateInputNavigation(const PressListener& window) {
    if (uiNumberButtons && !engine::Input::GetTypedText().empty())
        return; // updateKeypad handles typed text
    // Update comes before the keypad tests, because moves must work with the keypad open or
    // disabled. If it returns true, the frame ends here and the keypad isn't opened.
    if (!inputEnabled || inputNavigation.Update(&window) || !keypadEnabled || uiNumberButtons ||
        !LegacyUIMenuInputActionSet::ActionDown(MenuInputActionType::MenuContext1, &window))
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    showInputNumberButtons();
}

// Size and position

void UIInputNumber::setPosition(std::int32_t newX, std::int32_t newY) {
    // The order matters: x and y are set first, and the text area is placed before the step
    // buttons, which read its edges. A button 32 wide is centred 16 outside the edge.
    UIControllable::setPosition(newX, newY);
    uiInputTextArea->setPosition(x, y);
    if (uiButtonPlus) {
        uiButtonMinus->setPosition(uiInputTextArea->getLeftX() - uiButtonMinus->getWidth() / 2, y);
        uiButtonPlus->setPosition(uiInputTextArea->getRightX() + uiButtonPlus->getWidth() / 2, y);
    }
    if (uiNumberButtons && numbersButtonPositionSetFlag)
        uiNumberButtons->setPosition(numberButtonsPositionX, numberButtonsPositionY);
    else if (uiNumberButtons)
        uiNumberButtons->setPosition(x, y + 64);
    uiTextLeft->setPosition(getLeftX() + 64, y);
    uiTextRight->setPosition(getRightX() - 64, y);
}

} // namespace game
