/*
 * Runs a text field that leaves the typing to a separate keyboard object and takes back its
 * result. A touch or the navigation input opens the keyboard. From then on, updateNormal polls it
 * once a frame until it has a result, which is stored whole in inputText and shown, possibly
 * shortened, in uiText. The pointer uiOldKeyboard doubles as the state: while it is set, neither a
 * touch nor the navigation input opens another keyboard.
 */
#include "ui/panel/input/UIInputTextArea.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "core/text/CharCode.h"
#include "data/text/TextUtil.h"
#include "ui/panel/UIOptFuncs.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"
#include "ui/textinput/keyboard/UIOldKeyboard.h"

namespace game {

UIInputTextArea::UIInputTextArea(UICanvas& canvas)
    : UIControllable(canvas),
      uiImageBack(std::make_shared<UIWrapImage>(canvas, UICanvas::NINE_PATCH)),
      uiImageActive(std::make_shared<UIWrapImage>(canvas, UICanvas::NINE_PATCH)),
      uiText(std::make_shared<UIWrapText>(canvas)),
      uiButton(std::make_shared<UIWrapButton>(canvas)) {
    uiImageBack->setImage(UIResource::getResource(UIResource::COMMON_2));
    uiImageBack->setUVPixel(760, 352, 40, 48);
    uiImageBack->setNinePatchBorder(24, 0, 24, 0);

    uiImageActive->setImage(UIResource::getResource(UIResource::COMMON_2));
    uiImageActive->setUVPixel(624, 352, 56, 48);
    uiImageActive->setNinePatchBorder(24, 0, 24, 0);
    // The mark starts transparent and suspended, and stays out of sight until showActiveMark
    // resumes it.
    uiImageActive->setAlphaColor(0);
    uiImageActive->setIndependentResumeFlag(true);
    uiImageActive->setSuspendImmediately();
    auto blinking = std::make_unique<UIOptFuncAlphaAnime>(*uiImageActive);
    blinking->setAlphaRange(0.3f, 0.6f);
    uiImageActive->addOptionalfunction(std::move(blinking));
}

void UIInputTextArea::createObjects() {
    addOptionalUIAndInstantiate(uiImageBack);
    addOptionalUIAndInstantiate(uiImageActive);
    addOptionalUIAndInstantiate(uiText);
    addOptionalUIAndInstantiate(uiButton);
}

void UIInputTextArea::updateNormal() {
    if (uiOldKeyboard) {
        hideInputTextArea();
    } else if (openKeyboardByTouch && getPushedFlag()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        showInputTextArea();
    }
}

void UIInputTextArea::showInputTextArea() {
    uiOldKeyboard = addUI<UIOldKeyboard>();
    uiOldKeyboard->setEditLength(editLength);
    uiOldKeyboard->SetDisplayLength(displayLength);
    // With suspendInput, the keyboard starts with the whole stored input, not with the shortened
    // text on display. Otherwise the stored input is dropped at once: getInputedText2 returns an
    // empty string during the typing, while the field still displays the old text.
    if (suspendInput && !inputText.empty())
        uiOldKeyboard->AddInputText(inputText);
    else
        inputText.clear();
    uiOldKeyboard->setPosition(x, y);
}

void UIInputTextArea::hideInputTextArea() {
    // No value means that the player hasn't finished, so updateNormal tries again in the next
    // frame. An empty string is a result, and clears the field.
    const std::optional<std::string>& result = uiOldKeyboard->getResultText();
    if (!result)
        return;
    inputText = *result;
    // With a display length of 10, an input of 15 half-width letters is shown as its first 10,
    // while inputText keeps all 15.
    setText(displayLength > 0 ? CharCode::GetLeftByteString(inputText, displayLength) : inputText);
    uiOldKeyboard->setDestroyImmediately();
    uiOldKeyboard.reset();
}

void UIInputTextArea::setOpenKeyboardByTouch(bool open) {
    openKeyboardByTouch = open;
    uiButton->setEnablePush(open);
}

void UIInputTextArea::setText(std::string_view text) { uiText->setText(text); }
void UIInputTextArea::setNumber(std::int32_t number) { setText(TextUtil::GetNumberTextWithComma(number)); }
void UIInputTextArea::setNumberZeroFill(std::int32_t number, std::int32_t digits) {
    setText(TextUtil::GetNumberTextwWithZoroFill(number, digits));
}
const std::string& UIInputTextArea::getInputedText() const { return uiText->getText(); }

void UIInputTextArea::showActiveMark() { uiImageActive->resume(); }
void UIInputTextArea::hideActiveMark() { uiImageActive->setSuspend(); }
bool UIInputTextArea::getPushedFlag() const { return uiButton->getPushedFlag(); }

void UIInputTextArea::SetInputControlTargetForInputText(bool enabled) {
    inputEnabled = enabled;
    inputNavigation.Reset();
}

void UIInputTextArea::UpdateInputNavigation(const PressListener& window) {
    // The order of the conditions matters: while the input is enabled, inputNavigation is updated
    // in each call, even if the keyboard is open. The action counts only if that update returns
    // false.
    if (!inputEnabled || inputNavigation.Update(&window) || uiOldKeyboard ||
        !LegacyUIMenuInputActionSet::ActionDown(MenuInputActionType::MenuContext1, &window))
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    showInputTextArea();
}

void UIInputTextArea::setPosition(std::int32_t newX, std::int32_t newY) {
    UIControllable::setPosition(newX, newY);
    uiImageBack->setPosition(x, y);
    uiImageActive->setPosition(x, y);
    uiText->setPosition(x, y);
    uiButton->setPosition(x, y);
    // An open keyboard follows the field. One that is opened later gets its position in
    // showInputTextArea.
    if (uiOldKeyboard)
        uiOldKeyboard->setPosition(x, y);
}

void UIInputTextArea::setSize(std::int32_t newWidth, std::int32_t newHeight) {
    UIControllable::setSize(newWidth, newHeight);
    uiImageBack->setSize(width, height);
    uiImageActive->setSize(width, height);
    uiButton->setSize(width, height);
}

} // namespace game
