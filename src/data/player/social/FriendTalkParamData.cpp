/*
 * Queues incoming messages separately for each friend: AddData appends at the back, PopData takes
 * from the front, and GetLastParam looks at the back without removing anything.
 */
#include "data/player/social/FriendTalkParamData.h"

#include <utility>

namespace game {

void FriendTalkParamData::AddData(std::int32_t friendId, FriendTalkParam talk) {
    FriendTalkParamDic[friendId].push_back(std::move(talk));
}

std::optional<FriendTalkParam> FriendTalkParamData::PopData(std::int32_t friendId) {
    const auto talks = FriendTalkParamDic.find(friendId);
    // Popping the last message leaves an empty queue in the map, so finding the friend doesn't
    // prove that there is a message.
    if (talks == FriendTalkParamDic.end() || talks->second.empty())
        return std::nullopt;
    std::optional<FriendTalkParam> oldest = std::move(talks->second.front());
    talks->second.pop_front();
    return oldest;
}

const FriendTalkParam* FriendTalkParamData::GetLastParam(std::int32_t friendId) const {
    const auto talks = FriendTalkParamDic.find(friendId);
    return talks == FriendTalkParamDic.end() || talks->second.empty() ? nullptr : &talks->second.back();
}

} // namespace game
