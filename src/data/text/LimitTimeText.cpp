/*
 * Picks the largest unit that fits at least once into the remaining seconds and inserts the
 * rounded-down count into that unit's message.
 */
#include "data/text/LimitTimeText.h"

#include "core/const/msgno/PresentBoxMsgNo.h"
#include "core/message/Message.h"
#include "data/text/TextUtil.h"

namespace game {

std::string LimitTimeText::Get(std::int64_t seconds, const Message& presentBoxMenuMessage) {
    constexpr std::int64_t minute = 60, hour = 60 * minute, day = 24 * hour;
    const auto say = [&](std::int32_t number, std::int64_t count) {
        return TextUtil::Replace(presentBoxMenuMessage.GetMessage(number), std::to_string(count));
    };
    // The units are tested from large to small: 90000 seconds give 1 day, 86399 give 23 hours, and
    // 59 give 0 minutes.
    return seconds < 0       ? ""
           : seconds >= day  ? say(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_DAY_LIMIT, seconds / day)
           : seconds >= hour ? say(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_HOUR_LIMIT, seconds / hour)
                             : say(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_MINUTE_LIMIT, seconds / minute);
}

} // namespace game
