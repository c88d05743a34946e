#include "field/hud/UIFieldBossMatchingMessage.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/message/Message.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/message/UIMessageWindow.h"
#include "ui/panel/wrap/UIWrapImage.h"

#include <algorithm>
#include <cmath>

namespace game {

UIFieldBossMatchingMessage::UIFieldBossMatchingMessage(UICanvas& canvas, const Message& fieldMessage)
    : UIBase(canvas), _message(fieldMessage) {
    setSize(300, 110);
    setOpenCloseAnimation(FADE);
}

void UIFieldBossMatchingMessage::createObjects() {
    _uiMessageWindow = addUI<UIMessageWindow>();
    UIWrapImage& frame = _uiMessageWindow->getBackGroundImage();
    frame.setImage(UIResource::getResource(UIResource::COMMON_2));
    frame.setUVPixel(776, 872, 56, 40);
    frame.setNinePatchBorder(24, 24, 24, 24);
    _uiMessageWindow->setSize(getWidth(), getHeight());
    _uiMessageWindow->setTextColor(engine::Color::Black());
    _uiMessageWindow->setAutoReturn(true);
    LocateObjects();
}

void UIFieldBossMatchingMessage::LocateObjects() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    setPosition(screen.getLeftX() + getWidth() / 2, screen.getTopY() + getHeight() / 2 + 128);
    _uiMessageWindow->setPosition(getX(), getY());
}

void UIFieldBossMatchingMessage::startCountDown(std::int32_t seconds) {
    _countDownEnd = engine::Time::Get() + static_cast<float>(seconds);
}

void UIFieldBossMatchingMessage::setNumberOfPlayers(std::int32_t current, std::int32_t minimum, std::int32_t maximum) {
    _currentNumberOfPlayers = current;
    _minNumberOfPlayers = minimum;
    _maxNumberOfPlayers = maximum;
    ChangeText();
}

void UIFieldBossMatchingMessage::ChangeText() {
    const auto left = static_cast<std::int32_t>(std::ceil(std::max(0.f, _countDownEnd - engine::Time::Get())));
    _uiMessageWindow->setTextAndShowAll(TextUtil::Replace(
        _message.GetMessage(FieldMsgNo::FIELD_MSG_BOSS_MATCHING), std::to_string(_currentNumberOfPlayers),
        std::to_string(_maxNumberOfPlayers), std::to_string(left), std::to_string(_minNumberOfPlayers)));
}

} // namespace game
