#pragma once

#include "core/const/ChatTypes.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// A message in the chat window.
struct LogWindowMessage {
    std::int32_t characterId = 0; // ID of the author; 0: system message
    std::string msg;
    ChatType speakType = ChatType::System;
    ChatCategory speakCategory = ChatCategory::None; // only for system messages
    bool isGm = false;
    std::int64_t msgId = 0; // ID assigned by the server; 0: created by the client
    float talkTime = 0;
};

struct ChatMessageList {
    bool ContainsMessage(ChatType speakType, std::int64_t msgId) const;
    void RemoveMessage(ChatType speakType, std::int64_t msgId);
    // Removes messages that the client created itself after `talkTime`. Returns whether there were any.
    bool RemoveLocalMessage(ChatType speakType, float talkTime);

    std::vector<LogWindowMessage> records; // oldest first
};

} // namespace game
