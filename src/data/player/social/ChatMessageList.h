#pragma once

#include "core/const/ChatTypes.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// A line of the chat window.
struct LogWindowMessage {
    std::int32_t characterId = 0; // who speaks; 0 for the game itself
    std::string msg;
    ChatType speakType = ChatType::System;
    ChatCategory speakCategory = ChatCategory::None; // of a line of the game
    bool isGm = false;
    std::int64_t msgId = 0; // the server's; 0 for a line that it hasn't sent
    float talkTime = 0;
};

struct ChatMessageList {
    bool ContainsMessage(ChatType speakType, std::int64_t msgId) const;
    void RemoveMessage(ChatType speakType, std::int64_t msgId);
    // Removes lines of the game itself that came after that time. True if there were any.
    bool RemoveLocalMessage(ChatType speakType, float talkTime);

    std::vector<LogWindowMessage> records; // the newest at the end
};

} // namespace game
