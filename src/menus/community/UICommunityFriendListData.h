#pragma once

#include "core/util/DateTime.h"
#include "net/message/social/FriendMessages.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

class UserData;
enum class CommunityFirendSortFilterType : std::int32_t;
struct FriendListDataElement;

// A row of the list of friends.
struct UICommunityFriendListData {
    enum class LoginStatus { Login = 0, Logout = 1, Unkowon = 2 };

    static constexpr std::int32_t TutorialId = -1; // the relation of somebody who is only there to practise with

    UICommunityFriendListData() = default;
    UICommunityFriendListData(const FriendListDataElement& element, const UserData& userData, std::int64_t utcOffset);

    std::int32_t FriendID = 0; // the relation
    FriendState friendState{};
    std::int32_t PartnerID = 0;
    std::string Name;
    DateTime LastPlayDate;        // came or left; local
    std::int64_t LastMsgDate = 0; // ticks, UTC
    std::int32_t UnReadMsgNum = 0;
    std::string MoodMsg;
    LoginStatus LoginState = LoginStatus::Login;
};

// Friends come first, by the chosen date and then the other one; then those whom the player follows, and followers.
struct UICommunityFriendListSort {
    static bool IsBefore(const UICommunityFriendListData& a, const UICommunityFriendListData& b,
                         CommunityFirendSortFilterType type);
};

} // namespace game
