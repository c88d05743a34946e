#pragma once

#include "core/util/Language.h"
#include "data/player/ConfigData.h"
#include "data/player/TopicLists.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct FieldData {
    std::int32_t mapId = 0; // 0 until the first map of the field has loaded
};

struct ChatMessageList {
    std::vector<std::string> records;
};

// The player's progress and local state. One lives for the whole run; what belongs to a login is replaced in place.
class SaveData {
public:
    FieldData fieldData;
    ConfigData configData;
    ChatMessageList chatLogMessages; // kept across maps and logins until the title
    std::vector<std::int32_t> achievementIdListForLog;
    WebTopicList webTopicList;
    ComebackTopicList comebackTopicList;
    InGameTopicList ingameTopicList;
    Language language = Language::Japanese;
};

} // namespace game
