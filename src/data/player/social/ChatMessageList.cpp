/*
 * Finds and erases chat records through one shared predicate, which compares the chat type
 * together with the message ID, so equal IDs in different chat types stay separate messages.
 */
#include "data/player/social/ChatMessageList.h"

#include <algorithm>

namespace game {
namespace {

auto IsChatMessage(ChatType speakType, std::int64_t msgId) {
    return [=](const LogWindowMessage& message) { return message.speakType == speakType && message.msgId == msgId; };
}

} // namespace

bool ChatMessageList::ContainsMessage(ChatType speakType, std::int64_t msgId) const {
    return std::ranges::any_of(records, IsChatMessage(speakType, msgId));
}

void ChatMessageList::RemoveMessage(ChatType speakType, std::int64_t msgId) {
    std::erase_if(records, IsChatMessage(speakType, msgId));
}

bool ChatMessageList::RemoveLocalMessage(ChatType speakType, float talkTime) {
    // Messages created by the client share ID 0, so talkTime has to narrow the match. The
    // comparison is strict: with talkTime 10, a message at 10 stays and one at 10.5 is removed.
    const auto isLocal = IsChatMessage(speakType, 0);
    return std::erase_if(records, [&](const LogWindowMessage& message) {
               return isLocal(message) && message.talkTime > talkTime;
           }) > 0;
}

} // namespace game
