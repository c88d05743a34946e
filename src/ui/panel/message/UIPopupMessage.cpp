#include "ui/panel/message/UIPopupMessage.h"

#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "core/util/RectTransformExtension.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/pointer/BoxCollider2D.h"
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
#include <cmath>
#include <limits>
#include <optional>
#include <utility>

namespace game {
namespace {

using MessageType = UIPopupMessage::MESSAGE_TYPE;

constexpr std::int32_t lineLength = 24; // half-width characters

struct Frame {
    std::int32_t slot;
    std::int32_t x, y, width, height; // the part of the texture
    float left, top, right, bottom;   // its borders
};
constexpr Frame balloon{UIResource::IMPROVE_COMMON, 0, 238, 76, 64, 22, 25, 53, 38};
constexpr Frame balloonAside{UIResource::IMPROVE_COMMON, 560, 120, 76, 64, 22, 25, 53, 38}; // without a tail
constexpr Frame letter{UIResource::COMMON_2, 912, 760, 112, 200, 52, 0, 52, 0};
constexpr Frame plain{UIResource::COMMON_2, 776, 872, 56, 40, 24, 24, 24, 24};

constexpr struct Style {
    std::int32_t width, height, fontSize;
    bool ruby;
    const Frame* frame;
    std::int32_t marginX, marginY; // from the edges to the text
} styles[] = {
    {300, 130, 22, false, &balloon, 15, 15}, {310, 150, 22, true, &balloon, 15, 10},
    {432, 200, 29, true, &letter, 40, 45},   {300, 130, 22, false, &balloon, 15, 8},
    {300, 130, 22, false, &plain, 15, 15},
};
const Style& GetStyle(MessageType type) { return styles[static_cast<std::size_t>(type)]; }

engine::Rect toRect(std::int32_t left, std::int32_t top, std::int32_t width, std::int32_t height) {
    return {static_cast<float>(left), static_cast<float>(top), static_cast<float>(width), static_cast<float>(height)};
}

engine::Vector2 toScreen(engine::Vector3 view) {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    return {static_cast<float>(coords.convertFromViewportX(view.x)),
            static_cast<float>(coords.convertFromViewportY(view.y))};
}

constexpr float halfName = 14; // of the height of the name over a head

// From the name down to the feet. Nothing for who isn't in the picture.
std::optional<engine::Rect> findBody(const Character& character) {
    constexpr float halfNameWidth = 45;
    engine::Vector3 name, chin, feet;
    if (!CameraManager::GetHeadViewPosition(character, name))
        return {};
    CameraManager::GetHeadViewPosition(character, chin, {0, -0.1f});
    CameraManager::GetViewPosition(character.GetPosition(), feet);
    const engine::Vector2 top = toScreen(name) - engine::Vector2{0, halfName};
    const float face = toScreen(chin).y - top.y;
    const float halfWidth = std::max(halfNameWidth, face / 3);
    return engine::Rect{top.x - halfWidth, top.y, 2 * halfWidth, std::max(face, toScreen(feet).y - top.y)};
}

engine::Rect getRoom() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    return toRect(screen.getLeftX(), screen.getTopY(), screen.getRightX() - screen.getLeftX(),
                  screen.getBottomY() - screen.getTopY());
}

bool isFree(const engine::Rect& place, const std::vector<engine::Rect>& taken) {
    const engine::Rect room = getRoom();
    return place.x >= room.x && place.y >= room.y && place.Right() <= room.Right() && place.Top() <= room.Top() &&
           std::ranges::none_of(taken, [&](const engine::Rect& other) {
               return place.x < other.Right() && other.x < place.Right() && place.y < other.Top() &&
                      other.y < place.Top();
           });
}

constexpr float gap = 12; // that a new place has to what is around it, so that it stays free for a while

// The nearest free place to the wanted one, if that isn't free itself. Where there is none, it overlaps.
engine::Rect findFreePlace(engine::Rect wanted, std::vector<engine::Rect> taken) {
    if (isFree(wanted, taken))
        return wanted;
    const engine::Rect room = getRoom();
    wanted.x = std::max(std::min(wanted.x, room.Right() - wanted.width), room.x);
    wanted.y = std::max(std::min(wanted.y, room.Top() - wanted.height), room.y);
    // It touches what is in the way, or is level with the wanted one.
    std::vector<float> columns{wanted.x}, rows{wanted.y};
    for (engine::Rect& other : taken) {
        other = {other.x - gap, other.y - gap, other.width + 2 * gap, other.height + 2 * gap};
        columns.insert(columns.end(), {other.x - wanted.width, other.Right()});
        rows.insert(rows.end(), {other.y - wanted.height, other.Top()});
    }
    engine::Rect nearest = wanted;
    float least = std::numeric_limits<float>::infinity();
    for (const float x : columns)
        for (const float y : rows) {
            const engine::Rect place{x, y, wanted.width, wanted.height};
            const engine::Vector2 way{x - wanted.x, y - wanted.y};
            if (Dot(way, way) < least && isFree(place, taken)) {
                nearest = place;
                least = Dot(way, way);
            }
        }
    return nearest;
}

} // namespace

bool UIPopupMessage::hasAnswers() const {
    return messageType == MessageType::PARTNER_TALK || messageType == MessageType::PARTNER_TALK_QUEST_MENU;
}

// Hidden, for one that shows when it is needed.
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
    buttonPush = false;
    if (messageType != MessageType::TUTORIAL)
        return;
    listener.AllowInLessons();
    listener.Open(&uiCanvas->getTransform().GetObject());
}

void UIPopupMessage::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    UIBase::afterCalledSetSuspendOrSetDestroy(suspend);
    listener.Close();
}

// What it says

void UIPopupMessage::setMessage(std::string_view text) {
    uiMessageWindow->setText(TextUtil::EscapeTags(TextUtil::WordWrap(text, lineLength)));
}
void UIPopupMessage::setQuestFieldMessage(std::string_view text) { uiMessageWindow->setTextAndShowAll(text); }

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
    uiMessageWindow->setSize(drawStamp ? height : width, height);
    uiMessageWindow->setTextColor({0, 0, 0, 0}); // it fades in
}

void UIPopupMessage::clearChoices() {
    for (std::int32_t i = 0; i < std::exchange(choiceNum, 0); ++i) {
        uiChoiceButton[static_cast<std::size_t>(i)]->setText("");
        uiChoiceButton[static_cast<std::size_t>(i)]->setSuspendImmediately();
    }
}

void UIPopupMessage::setChoice(std::int32_t index, std::string_view msg) {
    uiChoiceButton[static_cast<std::size_t>(index)]->setText(msg);
    choiceNum = index + 1;
}

// How it ends

void UIPopupMessage::updateNormal() {
    if (messageType == MessageType::TUTORIAL) // it may explain a question, which locks what is around it
        uiButton->setLockByExclusiveControl(false);
    if (mode != NORMAL || !isClosed())
        return;
    setSuspend();
    if (const CloseCallback callback = closeCallback) // which may use the balloon again
        callback(closeEventArgs);
}

bool UIPopupMessage::isClosed() {
    const bool follows = messageType != MessageType::TUTORIAL && messageType != MessageType::PARTNER_TALK_QUEST_MENU;
    if (follows && Character::IsNullOrDestroy(speakingCharacter))
        return true;
    if (follows)
        setPositionByCharacter();
    const bool answered = hasAnswers() && isAnswered();
    return std::exchange(buttonPush, false) || answered || uiButton->getPushedFlag() ||
           (autoCloseTime > 0 && getPassedTime() >= autoCloseTime);
}

bool UIPopupMessage::isAnswered() {
    for (std::int32_t i = 0; i < choiceNum && choiceCallback; ++i)
        if (uiChoiceButton[static_cast<std::size_t>(i)]->getPushedFlag()) {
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
    buttonPush = true;
    return true;
}

// Where it is

void UIPopupMessage::setStartPosition() {
    if (messageType == MessageType::TUTORIAL || messageType == MessageType::PARTNER_TALK_QUEST_MENU) {
        showBody();
        locateFixed();
    } else if (!Character::IsNullOrDestroy(speakingCharacter)) {
        place.reset();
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

// It goes with the speaker's head. Once something is in the way there, it stands still in the picture instead, and
// moves only when something comes there, too.
void UIPopupMessage::setPositionByCharacter() {
    engine::Vector3 view;
    const bool isSeen = CameraManager::GetHeadViewPosition(*speakingCharacter, view);
    if (!isSeen && messageType != MessageType::PARTNER_TALK) {
        uiMessageWindow->setSuspend();
        uiButton->setSuspend();
        if (uiImageStamp)
            uiImageStamp->setSuspend();
        place.reset();
        return;
    }
    showBody();
    constexpr float glideSpeed = 12;
    const std::vector<engine::Rect> taken = getTakenPlaces();
    const engine::Vector2 head = toScreen(view);
    if (!place) {
        place = findFreePlace(getFirstPlace(isSeen ? &head : nullptr), taken);
        isFollowing = isSeen;
        glide = {};
    } else {
        const engine::Vector2 way = head - lastHead;
        const engine::Rect next{place->x + way.x, place->y + way.y, place->width, place->height};
        isFollowing = isFollowing && isSeen && isFree(next, taken);
        const engine::Rect before = std::exchange(*place, isFollowing ? next : findFreePlace(*place, taken));
        if (!isFollowing)
            glide += engine::Vector2{before.x - place->x, before.y - place->y};
    }
    lastHead = head;
    glide *= std::exp(-glideSpeed * engine::Time::GetDelta());
    setPosition(static_cast<std::int32_t>(std::lround(place->Center().x + glide.x)),
                static_cast<std::int32_t>(std::lround(place->y + glide.y)) + height / 2);
    setTail(head);
}

// Over the head, or without one at the picture's lower edge. With the answers.
engine::Rect UIPopupMessage::getFirstPlace(const engine::Vector2* head) const {
    const auto wholeWidth = static_cast<float>(choiceNum > 0 ? std::max(width, 2 * ANSOR_WIDTH) : width);
    const auto wholeHeight = static_cast<float>(height + (choiceNum + 1) / 2 * ANSOR_HEIGHT);
    const engine::Rect room = getRoom();
    const engine::Vector2 corner =
        head ? *head - engine::Vector2{(static_cast<float>(width) + wholeWidth) / 2, halfName + gap + wholeHeight}
             : engine::Vector2{room.Center().x - wholeWidth / 2, room.Top() - wholeHeight};
    return {corner.x, corner.y, wholeWidth, wholeHeight};
}

// It is at the right, unless who speaks is at the left. There is none where it would point to somebody else.
void UIPopupMessage::setTail(engine::Vector2 head) {
    constexpr float fromEdge = 46, farthest = 80;
    if (GetStyle(messageType).frame != &balloon)
        return;
    const engine::Vector2 middle = place->Center();
    const bool isLeft = head.x < middle.x;
    const float tip = middle.x + (static_cast<float>(width) / 2 - fromEdge) * (isLeft ? -1.f : 1.f);
    const bool isNear = std::abs(tip - head.x) < farthest && std::abs(place->Top() - head.y) < farthest;
    const Frame& frame = isFollowing && isNear ? balloon : balloonAside;
    UIWrapImage& image = uiMessageWindow->getBackGroundImage();
    image.setUVPixel(frame.x, frame.y, frame.width, frame.height);
    image.setFlip(isLeft, false);
}

std::vector<engine::Rect> UIPopupMessage::getTakenPlaces() const {
    std::vector<engine::Rect> taken;
    const auto addBody = [&](const CharacterPtr& character) {
        if (!Character::IsNullOrDestroy(character))
            if (const auto body = findBody(*character))
                taken.push_back(*body);
    };
    addBody(speakingCharacter);
    if (surroundings->getPlayer)
        addBody(surroundings->getPlayer());
    bool isBefore = true;
    for (const auto& other : surroundings->balloons) {
        isBefore = isBefore && other.get() != this;
        if (other.get() == this || other->getSuspendFlag() || other->uiMessageWindow->getSuspendFlag())
            continue;
        addBody(other->speakingCharacter);
        if (isBefore)
            taken.push_back(toRect(other->getLeftX(), other->getTopY(), other->getWidth(), other->getHeight()));
    }
    const engine::Transform& canvas = uiCanvas->getTransform();
    const engine::Vector2 screen{static_cast<float>(uiCanvas->getWidth()), static_cast<float>(uiCanvas->getHeight())};
    const auto add = [&](engine::Vector3 lowerLeft, engine::Vector3 upperRight) {
        const engine::Vector3 from = canvas.InverseTransformPoint(lowerLeft);
        const engine::Vector3 size = canvas.InverseTransformPoint(upperRight) - from;
        if (size.x < screen.x || size.y < screen.y) // or it lies behind everything
            taken.push_back({screen.x / 2 + from.x, screen.y / 2 - from.y - size.y, size.x, size.y});
    };
    const auto isOwn = [this](const engine::BoxCollider2D& area) {
        return std::ranges::any_of(uiChoiceButton, [&](const auto& answer) {
            return answer && &answer->getUIButton().getMainObj()->getGameObject() == &area.GetObject();
        });
    };
    for (const engine::BoxCollider2D* area : engine::BoxCollider2D::GetAll())
        if (!isOwn(*area)) {
            const auto [lowerLeft, upperRight] = area->GetWorldCorners();
            add(lowerLeft, upperRight);
        }
    for (const auto& getWindow : surroundings->windows)
        if (const engine::RectTransform* const window = getWindow()) {
            engine::Vector3 corners[4]; // from the lower left one clockwise
            window->GetWorldCorners(corners);
            add(corners[0], corners[2]);
        }
    return taken;
}

void UIPopupMessage::CalledChangedScreenSize() {
    place.reset();
    locateFixed();
}

void UIPopupMessage::locateFixed() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    const bool landscape = screen.getLandScapeFlag();
    if (messageType == MessageType::TUTORIAL)
        setPosition(screen.getRightX() - (landscape ? 200 : 0) - width / 2,
                    screen.getBottomYFull() - (landscape ? 264 : 552) + height / 2);
    else if (messageType == MessageType::PARTNER_TALK_QUEST_MENU)
        setPosition(screen.getRightX() - width / 2 - (landscape ? 200 : 62),
                    landscape ? screen.getBottomY() - height / 2 - 178 : screen.getTopY() + height / 2 + 480);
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
    for (std::int32_t i = 0; i < choiceNum; ++i)
        uiChoiceButton[static_cast<std::size_t>(i)]->setPosition(
            x + i % 2 * ANSOR_WIDTH - ANSOR_WIDTH / 2, y + height / 2 + ANSOR_HEIGHT / 2 + i / 2 * ANSOR_HEIGHT);
    if (uiIconPushButton)
        uiIconPushButton->setPosition(uiMessageWindow->getRightX() - 72, uiMessageWindow->getBottomY() - 32);
}

} // namespace game
