/*
 * Splits a remaining time into days, hours and minutes and puts the parts into a message, with a
 * separate message for times of a day or more.
 */
#include "menus/quest/LimitTime.h"

#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/message/Message.h"
#include "core/util/DateTime.h"
#include "data/text/TextUtil.h"

#include <algorithm>

namespace game {

LimitTime LimitTime::FromTicks(std::int64_t ticks) {
    constexpr std::int64_t minute = 60 * DateTime::TicksPerSecond;
    // A time that has already run out counts as zero, so no part becomes negative.
    ticks = std::max<std::int64_t>(ticks, 0);
    LimitTime time = FromMinutes(ticks / minute);
    if (time.hour == 0 && time.minute == 0 && ticks > 0)
        time.minute = 1;
    return time;
}

// For 1565 minutes this gives 1 day, 26 % 24 = 2 hours and 5 minutes.
LimitTime LimitTime::FromMinutes(std::int64_t minutes) {
    return {.day = static_cast<std::int32_t>(minutes / (24 * 60)),
            .hour = static_cast<std::int32_t>(minutes / 60 % 24),
            .minute = static_cast<std::int32_t>(minutes % 60)};
}

std::string LimitTime::Format(const Message& questMenuMessage) const {
    return Format(questMenuMessage, QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_LIST_LIMIT_TIME,
                  QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_LIST_LIMIT_TIME_DAY);
}

// The message for hours gets no day number, so it is used only when day is 0.
std::string LimitTime::Format(const Message& messages, std::int32_t hoursNumber, std::int32_t daysNumber) const {
    const std::string hours = std::to_string(hour), minutes = std::to_string(minute);
    return day > 0 ? TextUtil::Replace(messages.GetMessage(daysNumber), std::to_string(day), hours, minutes)
                   : TextUtil::Replace(messages.GetMessage(hoursNumber), hours, minutes);
}

} // namespace game
