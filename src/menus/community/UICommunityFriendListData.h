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

    static constexpr std::int32_t TutorialId = -1; // FriendID of the placeholder friend in the tutorial

    UICommunityFriendListData() = default;
    UICommunityFriendListData(const FriendListDataElement& element, const UserData& userData, std::int64_t utcOffset);

    std::int32_t FriendID = 0; // ID of the friendship
    FriendState friendState{};
    std::int32_t PartnerID = 0;
    std::string Name;
    DateTime LastPlayDate;        // last login or logout; local time
    std::int64_t LastMsgDate = 0; // ticks, UTC
    std::int32_t UnReadMsgNum = 0;
    std::string MoodMsg;
    LoginStatus LoginState = LoginStatus::Login;
};

// Sorts friends first, then followed players, then followers. `type` determines whether friends are sorted by their
// last login or logout, or by their last message. The other date breaks ties.
struct UICommunityFriendListSort {
    static bool IsBefore(const UICommunityFriendListData& a, const UICommunityFriendListData& b,
                         CommunityFirendSortFilterType type);
};

} // namespace game
