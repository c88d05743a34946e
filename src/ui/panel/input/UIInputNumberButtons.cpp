/*
 * Turns touches, typed characters and cursor submits into key codes, which push applies to
 * inputtedNumber. Buttons are indexed by cell, from top left to bottom right, and keypadCells
 * gives the key in each cell, so pass a cell to getButton and a key to push. Typed numbers aren't
 * held to the limits here, as UIInputNumber clamps them. Enter just sets enterButtonPushedFlag,
 * which leaves closing to the owner.
 */
#include "ui/panel/input/UIInputNumberButtons.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/message/Message.h"
#include "core/sound/SoundManager.h"
#include "engine/app/Random.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <algorithm>
#include <limits>
#include <string>

namespace game {
namespace {

using KeypadKey = UIInputNumberButtons::BUTTON_INDEX;

constexpr std::int32_t largestNumber = std::numeric_limits<std::int32_t>::max();
// Cell 5 is row 1, column 1 and holds key 4. A digit key is one less than its digit, except that
// key 9 stands for 0: (4 + 1) % 10 = 5, (9 + 1) % 10 = 0.
constexpr std::int32_t keypadColumns = 4;
// clang-format off
constexpr std::int32_t keypadCells[] = {
    6, 7, 8, KeypadKey::BUTTON_CLEAR,
    3, 4, 5, KeypadKey::BUTTON_MAX,
    0, 1, 2, KeypadKey::BUTTON_AUTO,
    KeypadKey::BUTTON_ZERO, KeypadKey::BUTTON_DUMMY2, KeypadKey::BUTTON_DUMMY3, KeypadKey::BUTTON_ENTER,
};
// clang-format on

std::int32_t GetKeyDigit(std::int32_t key) { return (key + 1) % 10; }

std::string GetKeyCaption(std::int32_t key, const Message& commonMessage) {
    if (key <= KeypadKey::BUTTON_ZERO)
        return std::to_string(GetKeyDigit(key));
    // Relies on the captions having consecutive message numbers in the order of the key codes,
    // starting at BUTTON_CLEAR.
    return commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_DELETE + key - KeypadKey::BUTTON_CLEAR);
}

engine::Color GetKeyColor(std::int32_t key) {
    if (key == KeypadKey::BUTTON_CLEAR)
        return UIGlobal::BUTTON_NO_COLOR;
    return key == KeypadKey::BUTTON_ENTER ? UIGlobal::BUTTON_YES_COLOR : engine::Color::White();
}

} // namespace

UIInputNumberButtons::UIInputNumberButtons(UICanvas& canvas, const Message& commonMessage, bool enableAuto)
    : UIControllable(canvas),
      uiImageBackground(std::make_shared<UIWrapImage>(canvas, UICanvas::NINE_PATCH)),
      uiBackgroundButton(std::make_shared<UIWrapButton>(canvas)) {
    uiImageBackground->setImage(UIResource::getResource(UIResource::COMMON_2));
    uiImageBackground->setUVPixel(760, 352, 40, 48);
    uiImageBackground->setNinePatchBorder(16, 0, 16, 0);
    uiImageBackground->setSize(WIDTH, HEIGHT);
    uiBackgroundButton->setSize(WIDTH + 40, HEIGHT);
    for (std::size_t cell = 0; cell < uiButton.size(); ++cell) {
        const std::int32_t key = keypadCells[cell];
        UIMenuButton& button = *(uiButton[cell] = std::make_shared<UIMenuButton>(canvas));
        button.setDefaultImage();
        button.setSize(BUTTON_WIDTH, BUTTON_HEIGHT);
        button.setColliderPriority(UIWrapButton::HIGH);
        button.setBackColor(GetKeyColor(key));
        // Depends on the order of BUTTON_INDEX: keys after BUTTON_AUTO stay blank and disabled,
        // but still fill their cells in the grid.
        if (key < BUTTON_AUTO || (key == BUTTON_AUTO && enableAuto))
            button.setText(GetKeyCaption(key, commonMessage));
        else
            button.setEnableControl(false);
    }
}

void UIInputNumberButtons::createObjects() {
    addOptionalUIAndInstantiate(uiImageBackground);
    addOptionalUIAndInstantiate(uiBackgroundButton);
    for (const auto& button : uiButton)
        addOptionalUIAndInstantiate(button);
}

void UIInputNumberButtons::updateNormal() {
    for (std::int32_t cell = 0; cell < MAX; ++cell) {
        if (!getButton(cell).getPushedFlag())
            continue;
        // A touch moves the cursor only if one is shown, so touch alone doesn't bring it up.
        if (hasSelectCursor())
            setSelectCursorByIndex(cell);
        push(keypadCells[cell]);
    }
}

void UIInputNumberButtons::push(std::int32_t key) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_SLIDERMOVE);
    // Appends a digit, so 12 and key 2 give 12 * 10 + 3 = 123. The 64-bit product keeps 999999999
    // and another 9 from overflowing; the result 9999999999 is capped at 2147483647. BUTTON_AUTO
    // likewise lowers limitMax before adding 1 if the sum wouldn't fit.
    if (key <= BUTTON_ZERO)
        inputtedNumber = static_cast<std::int32_t>(
            std::min<std::int64_t>(std::int64_t{inputtedNumber} * 10 + GetKeyDigit(key), largestNumber));
    else if (key == BUTTON_CLEAR)
        inputtedNumber = 0;
    else if (key == BUTTON_ENTER)
        enterButtonPushedFlag = true;
    else if (key == BUTTON_MAX)
        inputtedNumber = limitMax;
    else if (key == BUTTON_AUTO)
        inputtedNumber = engine::Random::Range(limitMin, std::min(limitMax, largestNumber - 1) + 1);
}

void UIInputNumberButtons::type(std::string_view text) {
    for (const char character : text) {
        if (character != '\n')
            setSelectCursorByIndex(-1); // so that Enter confirms the typed number
        if (character >= '0' && character <= '9') {
            // Zero comes after 9 in the key codes, so it can't be computed from BUTTON_1 like the
            // others.
            push(character == '0' ? BUTTON_ZERO : BUTTON_1 + character - '1');
        } else if (character == '\b') {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_SLIDERMOVE);
            inputtedNumber /= 10;
        } else if (character == '\n') {
            hasSelectCursor() ? InputNavigationSubmit() : push(BUTTON_ENTER);
        }
    }
}

void UIInputNumberButtons::setPosition(std::int32_t newX, std::int32_t newY) {
    UIControllable::setPosition(newX, newY);
    // Puts the top edge at y - 32 whatever the HEIGHT, because the keys are laid out from middle -
    // HEIGHT / 2.
    const std::int32_t middle = y + HEIGHT / 2 - 32;
    uiImageBackground->setPosition(x, middle);
    uiBackgroundButton->setPosition(x, middle);
    // Cell 6 is in column 2 of row 1, so it is shifted by 2 * 140 and 1 * 64 from the first key.
    for (std::int32_t cell = 0; cell < MAX; ++cell)
        getButton(cell).setPositionLeftTop(x - WIDTH / 2 + 46 + cell % keypadColumns * 140,
                                           middle - HEIGHT / 2 + 20 + cell / keypadColumns * 64);
}

// Cursor for keyboard and gamepad

void UIInputNumberButtons::setSelectCursorByIndex(std::int32_t cell) {
    // Restore the old cell's colour before the index changes, or it would stay highlighted. An
    // index of -1 removes the cursor.
    if (hasSelectCursor())
        getButton(selectCursorIndex).setBackColor(GetKeyColor(keypadCells[selectCursorIndex]));
    selectCursorIndex = cell;
    if (hasSelectCursor())
        getButton(selectCursorIndex).setBackColor(UIGlobal::SELECT_CURSOR_COLOR);
}

void UIInputNumberButtons::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    const std::int32_t next = LegacyUIUtil::CalcListInputMove(keypadColumns, MAX, selectCursorIndex, event.GetStepX(),
                                                              event.GetStepY(), false, false);
    if (next == selectCursorIndex)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CURSORMOVE);
    setSelectCursorByIndex(next);
}

void UIInputNumberButtons::InputNavigationSubmit() {
    // Submitting does nothing on a disabled cell such as BUTTON_DUMMY2, should the cursor rest on
    // one.
    if (hasSelectCursor() && getButton(selectCursorIndex).getEnableControl())
        push(keypadCells[selectCursorIndex]);
}

} // namespace game
