#pragma once

#include "field/ChatMessageList.h"

#include <string_view>

namespace game {

// Writes what is said, and what the game has to tell, into the log of the chat. The log outlives it.
class UILogWindowController {
public:
    static constexpr std::int32_t MessageTextLineMax = 40; // half-width characters

    explicit UILogWindowController(ChatMessageList& log) : logQue(log) {}

    void AddMessage(const LogWindowMessage& message); // cut into lines
    void AddSystemLogMessage(ChatCategory category, std::string_view text) {
        AddMessage({.msg = std::string(text), .speakCategory = category});
    }
    void AddSystemLogMessage(std::string_view text) { AddSystemLogMessage(ChatCategory::None, text); }

private:
    void AddLine(const LogWindowMessage& message, std::string_view line);

    ChatMessageList& logQue;
};

} // namespace game
