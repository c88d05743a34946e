/*
 * Builds one speech balloon from separate child elements and moves them as a unit. The children
 * are created hidden; once the content is set, setStartPosition shows and places them. From then
 * on, updateNormal follows the speaker, if the type has one, and looks for a reason to close. A
 * tap reported through takeTap is only noted and takes effect in a later update. The close
 * callback runs from updateNormal alone, so hiding the balloon in another way doesn't report
 * anything.
 */
#include "ui/panel/message/UIPopupMessage.h"

#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "core/util/RectTransformExtension.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/menu/UIHintMarks.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/message/UIMessageWindow.h"
#include "ui/panel/parts/CanvasPartsButton.h"
#include "ui/panel/wrap/UIImageData.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using MessageType = UIPopupMessage::MESSAGE_TYPE;

constexpr std::int32_t lineLength = 24; // maximum line length in half-width characters

struct Frame {
    std::int32_t slot;
    std::int32_t x, y, width, height; // region of the frame in the texture
    float left, top, right, bottom;   // widths of the frame's borders
};
// The borders leave a single pixel to stretch in each direction: 76 - 22 - 53 = 1 across and 64 -
// 25 - 38 = 1 down. If the region changes, the borders must change with it.
constexpr Frame balloon{UIResource::IMPROVE_COMMON, 0, 238, 76, 64, 22, 25, 53, 38};
constexpr Frame letter{UIResource::COMMON_2, 912, 760, 112, 200, 52, 0, 52, 0};
constexpr Frame plain{UIResource::COMMON_2, 776, 872, 56, 40, 24, 24, 24, 24};

// Indexed by the value of MESSAGE_TYPE, so the rows must keep the order of the enum, and a new
// type needs its own row. For example, TUTORIAL = 2 selects 432 x 200 with font size 29 and the
// letter frame.
constexpr struct Style {
    std::int32_t width, height, fontSize;
    bool ruby;
    const Frame* frame;
    std::int32_t marginX, marginY; // distance between the frame's edges and the text
} styles[] = {
    {300, 130, 22, false, &balloon, 15, 15}, {310, 150, 22, true, &balloon, 15, 10},
    {432, 200, 29, true, &letter, 40, 45},   {300, 130, 22, false, &balloon, 15, 15},
    {300, 130, 22, false, &plain, 15, 15},
};
const Style& GetStyle(MessageType type) { return styles[static_cast<std::size_t>(type)]; }

} // namespace

// Only these types get choice buttons in createObjects. For the others, the pointers in
// uiChoiceButton stay null, so choiceNum must stay 0.
bool UIPopupMessage::hasAnswers() const {
    return messageType == MessageType::PARTNER_TALK || messageType == MessageType::PARTNER_TALK_QUEST_MENU;
}

// Adds a child element that stays hidden until it is resumed, and returns it.
template <class T>
std::shared_ptr<T> UIPopupMessage::addLater(std::shared_ptr<T> element) {
    element->setIndependentResumeFlag(true);
    element->setSuspendImmediately();
    return addOptionalUIAndInstantiate(std::move(element));
}

void UIPopupMessage::createObjects() {
    const Style& style = GetStyle(messageType);
    setSize(style.width, style.height);
    uiMessageWindow = std::make_shared<UIMessageWindow>(*uiCanvas, style.ruby ? UICanvas::RUBY_TEXT : UICanvas::TEXT);
    uiMessageWindow->setOpenCloseAnimation(FADE);
    uiMessageWindow->setFontSize(style.fontSize);
    addLater(uiMessageWindow);
    if (messageType == MessageType::NPC_TALK) {
        uiMessageWindow->setTextOffsetY(16);
        uiMessageWindow->setTextMargin(0, 16);
    }
    if (hasAnswers())
        for (auto& button : uiChoiceButton) {
            button = std::make_shared<UIMenuButton>(*uiCanvas);
            button->setButtonType(UIMenuButton::BUTTON_TYPE::IMAGE_AND_TEXT);
            addLater(button);
            button->setBGType(UIMenuButton::NORMAL);
            button->setSize(ANSOR_WIDTH, ANSOR_HEIGHT);
        }
    if (messageType == MessageType::TUTORIAL)
        uiIconPushButton = addUI<UIIconPushButton>();
    if (messageType == MessageType::DEFAULT)
        uiImageStamp = addLater(std::make_shared<UIWrapImage>(*uiCanvas));
    uiButton = addLater(std::make_shared<UIWrapButton>(*uiCanvas));
    uiButton->setSize(width, height);
    uiButton->setEnablePush(messageType == MessageType::TUTORIAL);
}

void UIPopupMessage::afterInstantiateOrResume(bool instantiate) {
    UIBase::afterInstantiateOrResume(instantiate);
    // Forgets a tap that was noted before the balloon was hidden; otherwise it would close the
    // next message at once.
    buttonPush = false;
    if (messageType != MessageType::TUTORIAL)
        return;
    listener.AllowInTutorials();
    listener.Open(&uiCanvas->getTransform().GetObject());
}

void UIPopupMessage::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    UIBase::afterCalledSetSuspendOrSetDestroy(suspend);
    listener.Close();
}

// Text, stamp and choices

void UIPopupMessage::setMessage(std::string_view text) {
    // Wraps before escaping, so that characters added by the escaping don't count towards the line
    // length.
    uiMessageWindow->setText(TextUtil::EscapeTags(TextUtil::WordWrap(text, lineLength)));
}
void UIPopupMessage::setQuestFieldMessage(std::string_view text) { uiMessageWindow->setTextAndShowAll(text); }

// Must also be called with null for a message without a stamp, because only this path sets the
// window's frame, margins and size. Types other than DEFAULT have no stamp image and ignore the
// data.
void UIPopupMessage::setStamp(const UIImageData* imageData) {
    drawStamp = imageData && uiImageStamp;
    if (drawStamp)
        uiImageStamp->setImageAndAlpha(imageData->textureObject, imageData->alphaTextureObject);
    else if (uiImageStamp)
        uiImageStamp->setImageAndAlpha(nullptr, nullptr);
    setWindowBackGround();
}

void UIPopupMessage::setWindowBackGround() {
    const Style& style = GetStyle(messageType);
    const Frame& frame = *style.frame;
    UIWrapImage& image = uiMessageWindow->getBackGroundImage();
    image.setImage(UIResource::getResource(frame.slot));
    image.setUVPixel(frame.x, frame.y, frame.width, frame.height);
    image.setNinePatchBorder(frame.left, frame.top, frame.right, frame.bottom);
    uiMessageWindow->setFrameWidthHeight(style.marginX, style.marginY);
    // A stamp gets a square window: for DEFAULT, 130 x 130 instead of 300 x 130. The touch area
    // keeps the full width.
    uiMessageWindow->setSize(drawStamp ? height : width, height);
    uiMessageWindow->setTextColor({0, 0, 0, 0}); // hide the text initially, because it fades in
}

void UIPopupMessage::clearChoices() {
    for (std::int32_t i = 0; i < std::exchange(choiceNum, 0); ++i) {
        uiChoiceButton[static_cast<std::size_t>(i)]->setText("");
        uiChoiceButton[static_cast<std::size_t>(i)]->setSuspendImmediately();
    }
}

// Needs a type with answers and an index from 0 to ANSOR_MAX - 1. The last call determines the
// count: index 2 makes it 3, and a later call with index 0 would reduce it to 1.
void UIPopupMessage::setChoice(std::int32_t index, std::string_view msg) {
    uiChoiceButton[static_cast<std::size_t>(index)]->setText(msg);
    choiceNum = index + 1;
}

// Updating and closing the balloon

void UIPopupMessage::updateNormal() {
    if (messageType == MessageType::TUTORIAL) // the balloon can explain a prompt, which would lock the balloon's button
        uiButton->setLockByExclusiveControl(false);
    if (mode != NORMAL || !isClosed())
        return;
    // Hides the balloon before the callback runs. In the opposite order, a message that the
    // callback shows in this balloon would be hidden again.
    setSuspend();
    if (const CloseCallback callback = closeCallback) // copy the callback, because it can reuse the balloon
        callback(closeEventArgs);
}

// Also moves the balloon along with its speaker, so it must run in each normal update. If the
// speaker is gone, it returns before looking at the choices, and no answer is reported.
bool UIPopupMessage::isClosed() {
    const bool follows = messageType != MessageType::TUTORIAL && messageType != MessageType::PARTNER_TALK_QUEST_MENU;
    if (follows && Character::IsNullOrDestroy(speakingCharacter))
        return true;
    if (follows)
        setPositionByCharacter();
    // Evaluated ahead of the other conditions, so that an answer is still reported if a tap or the
    // timeout closes the balloon in the same update.
    const bool answered = hasAnswers() && isAnswered();
    return std::exchange(buttonPush, false) || answered || uiButton->getPushedFlag() ||
           (autoCloseTime > 0 && getPassedTime() >= autoCloseTime);
}

bool UIPopupMessage::isAnswered() {
    // Without a choice callback, pushed choices are ignored and don't close the balloon. If
    // several are pushed, the lowest index wins.
    for (std::int32_t i = 0; i < choiceNum && choiceCallback; ++i)
        if (uiChoiceButton[static_cast<std::size_t>(i)]->getPushedFlag()) {
            // Runs a copy, because the callback can set a new choiceCallback, which would destroy
            // the function while it is running.
            const TalkCallback callback = choiceCallback;
            callback(i);
            return true;
        }
    return false;
}

bool UIPopupMessage::takeTap(engine::Vector2 screen, const engine::Camera* camera) {
    if (mode != NORMAL || uiButton->getSuspendFlag() ||
        !RectTransformExtension::RectangleContainsScreenPoint(uiButton->getMainObj()->getRectTransform(), screen,
                                                              camera))
        return false;
    // Consumed by isClosed, so the balloon closes through updateNormal and its close callback
    // runs.
    buttonPush = true;
    return true;
}

// Positions

void UIPopupMessage::setStartPosition() {
    // The choices must be set by now, because choiceNum decides which buttons are shown and
    // placed. Types at a fixed position are shown here, since no update does it for them. If the
    // speaker is already gone, nothing is shown, and the next normal update closes the balloon.
    if (messageType == MessageType::TUTORIAL || messageType == MessageType::PARTNER_TALK_QUEST_MENU) {
        showBody();
        locateFixed();
    } else if (!Character::IsNullOrDestroy(speakingCharacter)) {
        setPositionByCharacter();
    }
}

void UIPopupMessage::showBody() {
    uiMessageWindow->resume();
    uiButton->resume();
    if (drawStamp)
        uiImageStamp->resume();
    for (std::int32_t i = 0; i < choiceNum; ++i)
        uiChoiceButton[static_cast<std::size_t>(i)]->resume();
}

// Positions the balloon beside the speaker's head, with the choices below it, and always on screen. If the head isn't
// visible, hides the balloon, except for PARTNER_TALK, which must remain readable.
void UIPopupMessage::setPositionByCharacter() {
    engine::Vector3 view;
    const bool isSeen = CameraManager::GetHeadViewPosition(*speakingCharacter, view);
    if (!isSeen && messageType != MessageType::PARTNER_TALK) {
        // Hides only the children. The balloon itself stays active, so it can reappear with the
        // head or time out, and takeTap ignores it meanwhile. Choices needn't be hidden, because
        // no type with choices gets here.
        uiMessageWindow->setSuspend();
        uiButton->setSuspend();
        if (uiImageStamp)
            uiImageStamp->setSuspend();
        return;
    }
    showBody();
    const UIScreen& screen = *UIGlobal::uiScreen;
    // Two choices share a row, and an odd one gets its own: 3 choices make (3 + 1) / 2 = 2 rows,
    // or 128.
    const std::int32_t answersHeight = (choiceNum + 1) / 2 * ANSOR_HEIGHT;
    const std::int32_t headX = screen.getCoords().convertFromViewportX(std::clamp(view.x, 0.f, 1.f)),
                       headY = screen.getCoords().convertFromViewportY(std::clamp(view.y, 0.f, 1.f));
    const auto keepOn = [](std::int32_t place, std::int32_t from, std::int32_t to) {
        // If the screen is too small and `to` is below `from`, `from` wins; std::clamp would be
        // undefined then.
        return std::max(std::min(place, to), from);
    };
    // The position is the balloon's centre, hence the half sizes. With height 130, 3 choices, the
    // head at 1050 and the screen's bottom at 1080, 1050 - 128 = 922 is limited to 1080 - 128 - 65
    // = 887. The choices then end exactly at 1080.
    setPosition(
        keepOn(headX - width / 2, screen.getLeftX() + width / 2, screen.getRightX() - width / 2),
        keepOn(headY - answersHeight, screen.getTopY() + height / 2, screen.getBottomY() - answersHeight - height / 2));
}

// Has no effect on types that follow a speaker; their next normal update places them anew.
void UIPopupMessage::CalledChangedScreenSize() { locateFixed(); }

void UIPopupMessage::locateFixed() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    const bool landscape = screen.getLandScapeFlag();
    if (messageType == MessageType::TUTORIAL)
        setPosition(screen.getRightX() - (landscape ? 200 : 0) - width / 2,
                    screen.getBottomYFull() - (landscape ? 264 : 552) + height / 2);
    else if (messageType == MessageType::PARTNER_TALK_QUEST_MENU)
        setPosition(screen.getRightX() - width / 2 - (landscape ? 200 : 50),
                    landscape ? screen.getBottomY() - height / 2 - 178 : screen.getTopY() + height / 2 + 320);
}

void UIPopupMessage::setPosition(std::int32_t newX, std::int32_t newY) {
    UIBase::setPosition(newX, newY);
    locateObjects();
}

void UIPopupMessage::locateObjects() {
    uiButton->setPosition(x, y);
    uiMessageWindow->setPosition(x, y);
    if (uiImageStamp)
        uiImageStamp->setPosition(x, y);
    // Even indexes go left and odd ones right, 100 from the centre. With height 130, index 3 is
    // placed at x + 100 and y + 65 + 32 + 64 = y + 161.
    for (std::int32_t i = 0; i < choiceNum; ++i)
        uiChoiceButton[static_cast<std::size_t>(i)]->setPosition(
            x + i % 2 * ANSOR_WIDTH - ANSOR_WIDTH / 2, y + height / 2 + ANSOR_HEIGHT / 2 + i / 2 * ANSOR_HEIGHT);
    // Measured from the window's corner, so the window must have been moved first.
    if (uiIconPushButton)
        uiIconPushButton->setPosition(uiMessageWindow->getRightX() - 72, uiMessageWindow->getBottomY() - 32);
}

} // namespace game
