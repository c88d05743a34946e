#include "ui/chat/UILogWindowController.h"

#include "app/const/GameConstant.h"
#include "core/text/CharCode.h"

#include <algorithm>

namespace game {
namespace {

constexpr std::string_view kLineBreaks = "\r\n";

bool IsSystemLine(const LogWindowMessage& message) {
    return message.speakType == ChatType::System || message.speakType == ChatType::Announce;
}

} // namespace

void UILogWindowController::AddMessage(const LogWindowMessage& message) {
    std::string_view text = message.msg;
    const auto skipLineBreaks = [&] { text.remove_prefix(std::min(text.find_first_not_of(kLineBreaks), text.size())); };
    skipLineBreaks();
    do {
        const std::string_view line = text.substr(0, text.find_first_of(kLineBreaks));
        const std::string fitting = CharCode::GetLeftByteString(line, MessageTextLineMax);
        AddLine(message, fitting);
        text.remove_prefix(fitting.size());
        skipLineBreaks();
    } while (!text.empty());
}

// Keeps the newest lines of the game and the newest of everybody else.
void UILogWindowController::AddLine(const LogWindowMessage& message, std::string_view line) {
    std::vector<LogWindowMessage>& records = logQue.records;
    records.push_back(message);
    records.back().msg = line;
    const bool isSystem = IsSystemLine(message);
    std::int32_t left = isSystem ? GameConstant::ChatLogSystemMessageMax : GameConstant::ChatLogChatMessageMax;
    for (auto record = records.end(); record != records.begin();)
        if (IsSystemLine(*--record) == isSystem && left-- == 0) {
            records.erase(record);
            return;
        }
}

} // namespace game
