/*
 * Formats the player counts and the remaining seconds into one message. The countdown is stored as
 * its end time, so the seconds are worked out afresh whenever the text is built and nothing has to
 * be counted down.
 */
#include "field/hud/UIFieldBossMatchingMessage.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/message/Message.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"

#include <algorithm>
#include <cmath>

namespace game {

void UIFieldBossMatchingMessage::startCountDown(std::int32_t seconds) {
    _countDownEnd = engine::Time::Get() + static_cast<float>(seconds);
}

// Rebuilds the text at once, so createObjects must have run before.
void UIFieldBossMatchingMessage::setNumberOfPlayers(std::int32_t current, std::int32_t minimum, std::int32_t maximum) {
    _currentNumberOfPlayers = current;
    _minNumberOfPlayers = minimum;
    _maxNumberOfPlayers = maximum;
    ChangeText();
}

void UIFieldBossMatchingMessage::ChangeText() {
    // Rounded up, so 2.3 seconds show as 3 and 0 appears only at the end; later times are clamped
    // to 0.
    const auto left = static_cast<std::int32_t>(std::ceil(std::max(0.f, _countDownEnd - engine::Time::Get())));
    SetText(TextUtil::Replace(_message.GetMessage(FieldMsgNo::FIELD_MSG_BOSS_MATCHING),
                              std::to_string(_currentNumberOfPlayers), std::to_string(_maxNumberOfPlayers),
                              std::to_string(left), std::to_string(_minNumberOfPlayers)));
}

} // namespace game
