#pragma once

#include "net/message/social/FriendMessages.h"

#include <cstdint>
#include <deque>
#include <map>
#include <optional>

namespace game {

// Unread messages from friends received since login.
class FriendTalkParamData {
public:
    void AddData(std::int32_t friendId, FriendTalkParam talk);
    std::optional<FriendTalkParam> PopData(std::int32_t friendId);    // removes and returns the oldest message
    const FriendTalkParam* GetLastParam(std::int32_t friendId) const; // returns the newest message, or null
    bool IsContains(std::int32_t friendId) const { return FriendTalkParamDic.contains(friendId); }

    std::map<std::int32_t, std::deque<FriendTalkParam>> FriendTalkParamDic; // by friend ID, oldest first
};

} // namespace game
