#include "menus/quest/LimitTime.h"

#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/message/Message.h"
#include "core/util/DateTime.h"
#include "data/text/TextUtil.h"

#include <algorithm>

namespace game {

LimitTime LimitTime::FromTicks(std::int64_t ticks) {
    ticks = std::max<std::int64_t>(ticks, 0);
    LimitTime time{.day = static_cast<std::int32_t>(ticks / DateTime::TicksPerDay),
                   .hour = static_cast<std::int32_t>(ticks / DateTime::TicksPerHour % 24),
                   .minute = static_cast<std::int32_t>(ticks / (60 * DateTime::TicksPerSecond) % 60)};
    if (time.hour == 0 && time.minute == 0 && ticks > 0)
        time.minute = 1;
    return time;
}

std::string LimitTime::GetText(const Message& questMenuMessage) const {
    using No = QuestMenuMsgNo;
    const std::string hours = std::to_string(hour), minutes = std::to_string(minute);
    if (day > 0)
        return TextUtil::Replace(questMenuMessage.GetMessage(No::QUEST_MENU_MSG_QUEST_LIST_LIMIT_TIME_DAY),
                                 std::to_string(day), hours, minutes);
    if (hour > 0 || minute > 0)
        return TextUtil::Replace(questMenuMessage.GetMessage(No::QUEST_MENU_MSG_QUEST_LIST_LIMIT_TIME), hours, minutes);
    return {};
}

} // namespace game
