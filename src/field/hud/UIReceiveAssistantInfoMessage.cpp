/*
 * Writes the text of the status window and asks the field for the map change once the countdown is
 * over. startCountDown sets the end and arms _moveWait; ChangeText works out the time left from
 * the game clock.
 */
#include "field/hud/UIReceiveAssistantInfoMessage.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "field/FieldMain.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace game {

void UIReceiveAssistantInfoMessage::startCountDown(std::int32_t seconds) {
    _countDownEnd = engine::Time::Get() + static_cast<float>(seconds);
    _moveWait = _matchingComplete = true;
}

// _moveWait is cleared last in the condition, so a busy field only delays the warp, and one
// countdown requests it once.
void UIReceiveAssistantInfoMessage::ChangeText() {
    const Message& texts = _field.fieldContext.messageResource->fieldMessage;
    if (!_matchingComplete)
        return SetText(texts.GetMessage(FieldMsgNo::FIELD_MSG_REQUEST_MATCHING_WAIT));
    const float left = _countDownEnd - engine::Time::Get();
    // Rounded up, 2.1 seconds are shown as 3.
    SetText(TextUtil::Replace(texts.GetMessage(FieldMsgNo::FIELD_MSG_REQUEST_MATCHING), TextUtil::EscapeTags(_name),
                              std::to_string(static_cast<std::int32_t>(std::ceil(std::max(left, 0.f))))));
    // Wait for another second, so that the 0 is displayed, too.
    if (left <= -1 && _field.GetState() == FieldState::WalkNormal && !_field.IsScriptRun() &&
        std::exchange(_moveWait, false))
        _field.MapChangeForAssistant();
}

} // namespace game
