/*
 * Builds modal popups of several kinds from one class and turns button pushes, keys and cursor
 * input into one answer per frame. The static creators fix the type first, because
 * setPopupWindowType makes the widgets that text and input calls later write to; createObjects
 * then attaches and places them on instantiation. The frame, a UIPopupWindowBackground, owns the
 * answer buttons, while this class decides which of them the back and enter keys stand for. The
 * owner polls the result function that fits the type, and gets NONE until a choice is made.
 */
#include "ui/panel/popup/UIPopupWindow.h"

#include "app/GlobalData.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/player/KeyConfig.h"
#include "data/text/FieldMessageResource.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/input/UIInputNumber.h"
#include "ui/panel/input/UIInputTextArea.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/message/UIScrollableMessageWindowEX.h"
#include "ui/panel/message/UIScrollableMessageWindowSimple.h"
#include "ui/panel/popup/UIAlertBack.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/panel/wrap/UIWrapText.h"

namespace game {

using Type = POPUPWINDOW_TYPE;

UICanvas& UIPopupWindow::getUICanvasForPopupWindow() { return UICanvasManager::getCanvas(26); }

// The type is set before the caller gets the popup, so that a following setText finds the widgets
// of that type. A text set earlier would be lost, as setText skips widgets that do not exist.
UIPopupWindow::Ptr UIPopupWindow::createNewPopupWindow(Type type, UICanvas& canvas) {
    auto popup = std::make_shared<UIPopupWindow>(canvas);
    popup->setPopupWindowType(type);
    return popup;
}

UIPopupWindow::Ptr UIPopupWindow::createNewPopupWindowWithTitle(std::string_view title, std::string_view message,
                                                                UICanvas& canvas) {
    Ptr popup = createNewPopupWindow(Type::SCROLLABLE_MESSAGE_AND_BUTTON, canvas);
    popup->setTitle(title);
    popup->setText(message);
    return popup;
}

UIPopupWindow::Ptr UIPopupWindow::createNewPopupWindowWithOK(std::string_view title, std::string_view message,
                                                             std::string_view okTitle, UICanvas& canvas) {
    Ptr popup = createNewPopupWindowWithTitle(title, message, canvas);
    popup->addAnswer(okTitle, true, SoundConstant::SE_UI_SCREEN_OK);
    popup->allowInTutorials(); // a message must be closable, and has no choices that disrupt a tutorial
    // With a single button, getCommandMax() - 1 is 0, so both keys press index 0, which equals OK.
    popup->setBackKeyLastButton();
    popup->setEnterKeyLastButton();
    return popup;
}

UIPopupWindow::Ptr UIPopupWindow::createNewPopupWindowWithCancel(std::string_view title, std::string_view message,
                                                                 std::string_view cancelTitle, UICanvas& canvas) {
    Ptr popup = createNewPopupWindowWithTitle(title, message, canvas);
    popup->addAnswer(cancelTitle, false, SoundConstant::SE_UI_SCREEN_OK);
    popup->setBackKeyLastButton();
    popup->setEnterKeyLastButton();
    return popup;
}

UIPopupWindow::Ptr UIPopupWindow::createWithNoYes(Type type, std::string_view title, std::string_view message,
                                                  std::string_view noTitle, std::string_view yesTitle,
                                                  UICanvas& canvas) {
    Ptr popup = createNewPopupWindow(type, canvas);
    popup->setTitle(title);
    popup->setText(message);
    // No must be added first: it gets index 0 and the default tag 0, both equal to NO, while Yes
    // gets index 1 and the tag YES. Callers can therefore compare getResult() with NO and YES
    // although it returns an index.
    popup->addAnswer(noTitle, false, SoundConstant::SE_UI_SCREEN_CANCEL);
    // This has to stand between the two answers. The last button is No at this point, so the back
    // key gets index 0; once Yes is added, the enter key gets index 1.
    popup->setBackKeyLastButton();
    popup->addAnswer(yesTitle, true, SoundConstant::SE_UI_SCREEN_OK, YES);
    popup->setEnterKeyLastButton();
    return popup;
}

// The yes flag selects a colour and nothing else; results by tag come from the last parameter. The
// OK button, for instance, is added with yes = true but keeps tag 0.
void UIPopupWindow::addAnswer(std::string_view caption, bool yes, std::int32_t seId, std::int32_t tag) {
    addCommand({.caption = std::string(caption),
                .color = yes ? UIGlobal::BUTTON_YES_COLOR : UIGlobal::BUTTON_NO_COLOR,
                .tag = tag,
                .seId = seId});
}

UIPopupWindow::UIPopupWindow(UICanvas& canvas)
    : UIModal(canvas), uiPopupWindowBackground(std::make_shared<UIPopupWindowBackground>(canvas)) {
    setOpenCloseAnimation(FADE);
    // The popup copies the frame's initial size. Later calls of setBackgroundtSize resize the
    // frame alone, so the popup's own edges and height do not follow them.
    setSize(uiPopupWindowBackground->getWidth(), uiPopupWindowBackground->getHeight());
}

// Widgets made for an earlier type are not removed, so set the type once per popup, before its
// text.
void UIPopupWindow::setPopupWindowType(Type type) {
    popupWindowType = type;
    uiPopupWindowBackground->setWindowType(type);
    if (type == Type::SCROLLABLE_MESSAGE_AND_BUTTON || type == Type::TITLE_TERM) {
        uiScrollableMessageWindow = std::make_shared<UIScrollableMessageWindowSimple>(*uiCanvas);
        uiScrollableMessageWindow->setMessageWindowType(
            UIScrollableMessageWindowSimple::MESSAGE_WINDOW_TYPE::ON_POPUP_WINDOW);
        uiScrollableMessageWindow->setSize(UIPopupWindowBackground::FREE_AREA_WIDTH,
                                           uiPopupWindowBackground->getFreeAreaHeight());
        uiPopupWindowBackground->setShowBottomLine(type != Type::TITLE_TERM);
    } else if (type == Type::SCROLLABLE_EX) {
        uiScrollableEX = std::make_shared<UIScrollableMessageWindowEX>(*uiCanvas);
        uiScrollableEX->setMessageWindowType(UIScrollableMessageWindowEX::MESSAGE_WINDOW_TYPE::TRANSPARENT_BACKGROUND);
        uiScrollableEX->setSize(UIPopupWindowBackground::FREE_AREA_WIDTH, UIPopupWindowBackground::FREE_AREA_HEIGHT);
        uiPopupWindowBackground->setShowBottomLine(true);
    }
    // This compares by enum order, so the place of a value in POPUPWINDOW_TYPE matters.
    // FULLSCREEN_AND_BUTTON and TITLE_TERM must not come before ONLINE_MESSAGE_AND_BUTTON, because
    // they use uiTextContent without a null check, here or in locateObjects.
    if (type >= Type::ONLINE_MESSAGE_AND_BUTTON) {
        uiTextContent = std::make_shared<UIWrapText>(*uiCanvas);
        uiTextContent->setAnchor(POSX::LEFT, POSY::TOP);
        uiTextContent->setColor(UIPreset::GetNormalTextColor());
        uiTextContent->setAutoReturn(true);
        uiTextContent->setAreaSize(UIPopupWindowBackground::FREE_AREA_WIDTH, UIPopupWindowBackground::FREE_AREA_HEIGHT);
    }
    if (type == Type::FULLSCREEN_AND_BUTTON) {
        setOpenCloseAnimation(OPEN_CLOSE_ANIMATION::NONE);
        uiPopupWindowBackground->setBackgroundAlpha(0.5f);
        // Y grows downwards, so a negative offset lifts the buttons, here by 100.
        uiPopupWindowBackground->setButtonOffsetPosition(0, -100);
        uiTextContent->setAreaSize(UIPopupWindowBackground::FREE_AREA_WIDTH, 400);
        setDefaultPosition();
    } else if (type == Type::INPUT_TEXT) {
        uiInputText = std::make_shared<UIInputTextArea>(*uiCanvas);
        uiInputText->setSize(UIPopupWindowBackground::FREE_AREA_WIDTH, 40);
        uiInputText->setOpenKeyboardByTouch(true);
        // Replaces an earlier setEnableAlertBack(false); a caller that wants no darkening must say
        // so after setting the type.
        enableAlertBack = true;
    } else if (type == Type::INPUT_NUMBER) {
        uiInputNumber = std::make_shared<UIInputNumber>(*uiCanvas, GlobalData::messageResource->commonMessage);
        uiInputNumber->setSize(UIPopupWindowBackground::FREE_AREA_WIDTH, 40);
    } else if (type == Type::TITLE_TERM) {
        uiPopupWindowBackground->setButtonOffsetPosition(0, -80);
    }
}

// The optional widgets are null unless the type made them, so the null checks double as type
// checks. The flags for the alert back and the close button are read here, which is why they must
// be set before instantiation.
void UIPopupWindow::createObjects() {
    if (enableAlertBack)
        addUI<UIAlertBack>();
    addOptionalUIAndInstantiate(uiPopupWindowBackground);
    if (uiScrollableMessageWindow)
        addOptionalUIAndInstantiate(uiScrollableMessageWindow);
    if (uiScrollableEX)
        addOptionalUIAndInstantiate(uiScrollableEX);
    if (uiTextContent)
        addOptionalUIAndInstantiate(uiTextContent);
    if (enableCloseButton) {
        uiCloseButton = std::make_shared<UIMenuButton>(*uiCanvas);
        uiCloseButton->setButtonType(UIMenuButton::BUTTON_TYPE::IMAGE_ONLY);
        addOptionalUIAndInstantiate(uiCloseButton);
        uiCloseButton->getBackImage().setImage(UIResource::getResource(UIResource::COMMON_2));
        uiCloseButton->getBackImage().setUVPixel(768, 320, 32, 32);
        uiCloseButton->setSize(32, 32);
    }
    if (uiInputText)
        addOptionalUIAndInstantiate(uiInputText);
    if (uiInputNumber)
        addOptionalUIAndInstantiate(uiInputNumber);
    // Runs last, when the widgets exist and have their sizes, because the positions are computed
    // from these sizes.
    setDefaultPosition();
}

void UIPopupWindow::setEnableCloseButton(bool enable) {
    if (uiCloseButton)
        uiCloseButton->setEnableControl(enable);
    else
        enableCloseButton = enable;
}

void UIPopupWindow::setTitle(std::string_view title) { uiPopupWindowBackground->setTitle(title); }
void UIPopupWindow::setText(std::string_view text) { setText(text, text); }
// For TITLE_TERM both widgets exist and show different texts. The area of SCROLLABLE_EX is not
// filled here; callers reach it through getScrollableMessageAreaEX.
void UIPopupWindow::setText(std::string_view text, std::string_view text2) {
    if (uiScrollableMessageWindow)
        uiScrollableMessageWindow->setTextArray(text);
    if (uiTextContent)
        uiTextContent->setText(text2);
    // Before creation nothing needs placing, as createObjects ends with setDefaultPosition.
    if (getObjectCreatedFlag())
        locateObjects();
}

// Reading the result

bool UIPopupWindow::isChosenByKey(std::int32_t index, bool pressed) const {
    // The range check must precede getButton, because -1 stands for a key without a button.
    if (!pressed || index < 0 || index >= getCommandMax())
        return false;
    const UIMenuButton& button = getButton(index);
    return !button.getSuspendFlag() && button.getEnableControl();
}

// The order settles ties: back key, enter key, then pushed buttons. If both keys go down in the
// same frame of a No/Yes popup, index 0 (No) is returned and the enter key is ignored.
std::int32_t UIPopupWindow::getCommandResultIndex() {
    if (mode != NORMAL)
        return NONE;
    const struct {
        std::int32_t index;
        bool pressed;
        std::int32_t se; // sound to play; 0: the button's sound
    } keys[] = {{backKeyButtonIndex, KeyConfig::CancelDown(listener), backKeySE},
                {enterKeyButtonIndex, KeyConfig::ActionDown(KeyActionType::MenuDecide, listener), 0}};
    for (const auto& [index, pressed, se] : keys)
        if (isChosenByKey(index, pressed)) {
            // The key does not push the button itself, so the sound has to be played here.
            SoundManager::PlaySE(se != 0 ? se : uiPopupWindowBackground->getCommandSE(index));
            return index;
        }
    return uiPopupWindowBackground->getCommandResult();
}

// The cursor is updated only if neither a key nor a button gave an answer, so one frame cannot
// yield two choices. The mode is tested again because NONE also comes from a popup outside NORMAL
// mode.
std::int32_t UIPopupWindow::getResult() {
    const std::int32_t index = getCommandResultIndex();
    return index == NONE && mode == NORMAL ? uiPopupWindowBackground->UpdateInputNavigation(listener) : index;
}

// NONE must be caught before getButton, which needs a real index. Buttons that share a tag cannot
// be told apart by this result.
std::int32_t UIPopupWindow::getResultTag() {
    const std::int32_t index = getCommandResultIndex();
    return index == NONE ? NONE : getButton(index).buttonTag;
}

std::int32_t UIPopupWindow::getInputTextResult() {
    const std::int32_t tag = getResultTag();
    if (tag == NONE && mode == NORMAL)
        uiInputText->UpdateInputNavigation(listener);
    return tag;
}

// While the number buttons are shown, the answer is forced to NONE without reading the keys, so
// back or enter cannot answer the popup meanwhile. The number widget still gets its navigation
// input.
std::int32_t UIPopupWindow::getInputNumberResult() {
    const std::int32_t tag = uiInputNumber->isShowingInputNumberButtons() ? NONE : getResultTag();
    if (tag == NONE && mode == NORMAL)
        uiInputNumber->UpdateInputNavigation(listener);
    return tag;
}

// This and the next two functions use uiInputNumber unchecked, so the type must already be
// INPUT_NUMBER.
void UIPopupWindow::setInputedNumberLimit(std::int32_t min, std::int32_t max) {
    uiInputNumber->setLimitNumber(min, max);
}
void UIPopupWindow::setInputedNumber(std::int32_t number) { uiInputNumber->setDefaultNumber(number); }
std::int32_t UIPopupWindow::getInputedNumber() const { return uiInputNumber->getResultNumber(); }

bool UIPopupWindow::getCloseButtonPushedFlag() const {
    if (uiPopupWindowBackground->getCloseButtonPushedFlag()) // the frame can also have a close button
        return true;
    // The cancel key counts as a push only while this button is present, resumed and enabled.
    // getCommandResultIndex reads the same key, so an owner that polls both functions should
    // expect one press to show up in both.
    if (!uiCloseButton || uiCloseButton->getSuspendFlag() || !uiCloseButton->getEnableControl())
        return false;
    return uiCloseButton->getPushedFlag() || KeyConfig::CancelDown(listener);
}

// Positions and sizes

void UIPopupWindow::setDefaultPosition() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    const bool isFull = popupWindowType == Type::FULLSCREEN_AND_BUTTON;
    // The full-screen type is centred because locateFullScreen shifts the frame relative to the
    // centre.
    setPosition(screen.getCenterX(), isFull ? screen.getCenterY() : UIPopupWindowBackground::getDefaultY(height));
    locateObjects();
}

void UIPopupWindow::locateObjects() {
    UIPopupWindowBackground& frame = *uiPopupWindowBackground;
    const bool isTerms = popupWindowType == Type::TITLE_TERM;
    frame.setPosition(x, y);
    if (popupWindowType == Type::FULLSCREEN_AND_BUTTON)
        locateFullScreen();
    if (isTerms) {
        frame.setBackgroundtSize(660, 560);
        uiScrollableMessageWindow->setSize(560, 100);
    }
    // Read this only after the frame has been moved and resized, since the areas below hang from
    // it.
    const std::int32_t top = frame.getFreeAreaTopY();
    // Positions of the message areas are centres, hence half the height: the terms area, 100 high,
    // is centred at top + 50.
    if (uiScrollableMessageWindow)
        uiScrollableMessageWindow->setPosition(x, top + uiScrollableMessageWindow->getHeight() / 2);
    if (uiScrollableEX)
        uiScrollableEX->setPosition(x, top + uiScrollableEX->getHeight() / 2);
    // The note starts at top + 100 + 190, which is 290 below the top of the free area. Its anchor
    // is the top left corner, so no half size is added.
    if (isTerms)
        uiTextContent->setPosition(getLeftX() + 64, top + uiScrollableMessageWindow->getHeight() + 190);
    if (uiInputText)
        uiInputText->setPosition(x, y);
    if (uiInputNumber)
        uiInputNumber->setPosition(x, y);
    if (uiTextContent && !isTerms)
        uiTextContent->setPosition(getLeftX() + 32, top);
    if (uiCloseButton)
        uiCloseButton->setPosition(getRightX() - uiCloseButton->getWidth() / 2 - 12,
                                   getTopY() + uiCloseButton->getHeight() / 2 + 12);
}

// Extends the popup over the whole safe area.
void UIPopupWindow::locateFullScreen() {
    // The four values serve as margins. On a canvas 1000 wide with left = 40 and right = 20, the
    // frame becomes 940 wide and its centre moves right by (40 - 20) / 2 = 10, halfway between 40
    // and 980.
    const UICoordinateSystem& coords = uiCanvas->getCoords();
    const auto left = static_cast<std::int32_t>(coords.getLeftX()),
               right = static_cast<std::int32_t>(coords.getRightX());
    const auto top = static_cast<std::int32_t>(coords.getTopY()),
               bottom = static_cast<std::int32_t>(coords.getBottomY());
    uiPopupWindowBackground->setBackgroundtSize(uiCanvas->getWidth() - left - right,
                                                uiCanvas->getHeight() - top - bottom);
    uiPopupWindowBackground->setPosition(x + (left - right) / 2, y - (bottom - top) / 2);
}

} // namespace game
