#include "ui/panel/message/UIPopupMessage.h"

#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "core/util/RectTransformExtension.h"
#include "data/text/TextUtil.h"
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
    {432, 200, 29, true, &letter, 40, 45},   {300, 130, 22, false, &balloon, 15, 15},
    {300, 130, 22, false, &plain, 15, 15},
};
const Style& GetStyle(MessageType type) { return styles[static_cast<std::size_t>(type)]; }

engine::Rect toRect(std::int32_t left, std::int32_t top, std::int32_t width, std::int32_t height) {
    return {static_cast<float>(left), static_cast<float>(top), static_cast<float>(width), static_cast<float>(height)};
}

// With the name above it. Nothing for who isn't in the picture.
std::optional<engine::Rect> findFace(const Character& character) {
    constexpr float name = 14, halfName = 45; // pixels
    engine::Vector3 top, chin;
    if (!CameraManager::GetHeadViewPosition(character, top))
        return {};
    CameraManager::GetHeadViewPosition(character, chin, {0, -0.1f});
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const auto x = static_cast<float>(coords.convertFromViewportX(top.x));
    const float from = static_cast<float>(coords.convertFromViewportY(top.y)) - name;
    const float height = static_cast<float>(coords.convertFromViewportY(chin.y)) - from;
    const float halfWidth = std::max(halfName, height / 3);
    return engine::Rect{x - halfWidth, from, 2 * halfWidth, height};
}

std::optional<engine::Rect> findBody(const Character& character) { // down to the feet
    std::optional<engine::Rect> body = findFace(character);
    engine::Vector3 feet;
    CameraManager::GetViewPosition(character.GetPosition(), feet);
    if (body)
        body->height = static_cast<float>(UIGlobal::uiScreen->getCoords().convertFromViewportY(feet.y)) - body->y;
    return body;
}

// The upper left corner of the place within the room that is nearest to the wanted one and overlaps nothing. Where
// there is none, it overlaps.
engine::Vector2 findFreePlace(engine::Rect wanted, const engine::Rect& room, const std::vector<engine::Rect>& taken) {
    const engine::Vector2 size = wanted.Size();
    const auto fit = [](float place, float from, float to) { return std::max(std::min(place, to), from); };
    const engine::Vector2 start{fit(wanted.x, room.x, room.Right() - size.x),
                                fit(wanted.y, room.y, room.Top() - size.y)};
    const auto isFree = [&](engine::Vector2 place) {
        return std::ranges::none_of(taken, [&](const engine::Rect& other) {
            return place.x < other.Right() && other.x < place.x + size.x && place.y < other.Top() &&
                   other.y < place.y + size.y;
        });
    };
    if (isFree(start))
        return start;
    // The nearest one touches what is in the way, or is level with the start.
    std::vector<float> columns{start.x}, rows{start.y};
    for (const engine::Rect& other : taken) {
        columns.insert(columns.end(), {other.x - size.x, other.Right()});
        rows.insert(rows.end(), {other.y - size.y, other.Top()});
    }
    std::erase_if(columns, [&](float x) { return x < room.x || x > room.Right() - size.x; });
    std::erase_if(rows, [&](float y) { return y < room.y || y > room.Top() - size.y; });
    std::ranges::sort(columns, {}, [&](float x) { return std::abs(x - start.x); });
    std::ranges::sort(rows, {}, [&](float y) { return std::abs(y - start.y); });
    engine::Vector2 nearest = start;
    float least = std::numeric_limits<float>::infinity();
    for (const float x : columns)
        for (const float y : rows) {
            const engine::Vector2 place{x, y};
            const float distance = Dot(place - start, place - start);
            if (distance >= least)
                break;
            if (isFree(place)) {
                nearest = place;
                least = distance;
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

void UIPopupMessage::setPositionByCharacter() {
    engine::Vector3 view;
    if (!CameraManager::GetHeadViewPosition(*speakingCharacter, view) && messageType != MessageType::PARTNER_TALK) {
        uiMessageWindow->setSuspend();
        uiButton->setSuspend();
        if (uiImageStamp)
            uiImageStamp->setSuspend();
        return;
    }
    showBody();
    std::vector<engine::Rect> taken = getTakenPlaces();
    if (view.z < 0) { // a partner behind the camera speaks from below
        view = {0.5f, 0, view.z};
        const CharacterPtr player = surroundings && surroundings->getPlayer ? surroundings->getPlayer() : nullptr;
        if (const auto body = Character::IsNullOrDestroy(player) ? std::nullopt : findBody(*player))
            taken.push_back(*body);
    }
    const UIScreen& screen = *UIGlobal::uiScreen;
    const std::int32_t answersHeight = (choiceNum + 1) / 2 * ANSOR_HEIGHT;
    const std::int32_t wholeWidth = choiceNum > 0 ? std::max(width, 2 * ANSOR_WIDTH) : width;
    const std::int32_t left = screen.getCoords().convertFromViewportX(view.x) - (width + wholeWidth) / 2;
    const std::int32_t top = screen.getCoords().convertFromViewportY(view.y) - answersHeight - height / 2;
    const engine::Vector2 corner =
        findFreePlace(toRect(left, top, wholeWidth, height + answersHeight),
                      toRect(screen.getLeftX(), screen.getTopY(), screen.getRightX() - screen.getLeftX(),
                             screen.getBottomY() - screen.getTopY()),
                      taken);
    setPosition(static_cast<std::int32_t>(corner.x) + wholeWidth / 2, static_cast<std::int32_t>(corner.y) + height / 2);
    setTail(screen.getCoords().convertFromViewportX(view.x), top - y + height / 2);
}

// It is at the right, unless who speaks is at the left. There is none where it would point to somebody else.
void UIPopupMessage::setTail(std::int32_t speakerX, std::int32_t shiftY) {
    constexpr std::int32_t fromEdge = 46, farthest = 80;
    if (GetStyle(messageType).frame != &balloon)
        return;
    const bool isLeft = speakerX < x;
    const std::int32_t tip = x + (width / 2 - fromEdge) * (isLeft ? -1 : 1);
    const bool isNear = std::abs(tip - speakerX) < farthest && std::abs(shiftY) < farthest;
    const Frame& frame = isNear ? balloon : balloonAside;
    UIWrapImage& image = uiMessageWindow->getBackGroundImage();
    image.setUVPixel(frame.x, frame.y, frame.width, frame.height);
    image.setFlip(isLeft, false);
}

std::vector<engine::Rect> UIPopupMessage::getTakenPlaces() const {
    std::vector<engine::Rect> taken;
    const auto addFace = [&](const CharacterPtr& character) {
        if (!Character::IsNullOrDestroy(character))
            if (const auto face = findFace(*character))
                taken.push_back(*face);
    };
    addFace(speakingCharacter);
    if (!surroundings)
        return taken;
    if (surroundings->getPlayer)
        addFace(surroundings->getPlayer());
    bool isBefore = true;
    for (const auto& other : surroundings->balloons) {
        isBefore = isBefore && other.get() != this;
        if (other.get() == this || other->getSuspendFlag() || other->uiMessageWindow->getSuspendFlag())
            continue;
        addFace(other->speakingCharacter);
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
    for (std::int32_t i = 0; i < choiceNum; ++i)
        uiChoiceButton[static_cast<std::size_t>(i)]->setPosition(
            x + i % 2 * ANSOR_WIDTH - ANSOR_WIDTH / 2, y + height / 2 + ANSOR_HEIGHT / 2 + i / 2 * ANSOR_HEIGHT);
    if (uiIconPushButton)
        uiIconPushButton->setPosition(uiMessageWindow->getRightX() - 72, uiMessageWindow->getBottomY() - 32);
}

} // namespace game
