#pragma once

#include "net/message/social/FriendMessages.h"

#include <cstdint>
#include <initializer_list>
#include <vector>

namespace game {

struct DateTime;

struct FriendListDataElement {
    explicit FriendListDataElement(const FriendParameter& param) : Param(param), UnReadNum(param.UnreadNumber) {}

    FriendParameter Param;
    std::int32_t UnReadNum; // number of unread messages: initially from the server, then counted by the client
};

// Friends and followed players, and after a request also followers. Friends who have been away for some time can be
// sent a comeback mail.
class FriendListData {
public:
    static constexpr std::int32_t InvalidComebackSpanTotalDays = -1; // there is no comeback campaign

    void FromPacket(const FriendCollectionEvent& packet);
    void FromPacketForGetFollowerList(const FriendCollectionEvent& packet);
    void FromPacketForSendComebackMail(const CommunityContactBlockEvent& packet);

    // Functions that identify players by their FriendId.
    void UpdateFriendList(const std::vector<FriendParameter>& friends);
    void AddFriendData(const FriendParameter& param) { friendList.emplace_back(param); }
    void UpdateFriendData(const FriendParameter& param);
    void RemoveFriend(const FriendParameter& param);
    bool IsContains(const FriendParameter& param) const;

    // GetFriendData and GetFriendDataByCharacterID return null if the player isn't found.
    FriendListDataElement* GetFriendData(std::int32_t friendId);
    FriendListDataElement* GetFriendDataByCharacterID(std::int32_t characterId);
    bool IsFriend(std::int32_t characterId) const; // also true for followers and followed players

    void UpdateUnreadMsgNum(std::int32_t friendId, std::int32_t unreadNum);
    std::int32_t GetTotalUnreadMsgNum() const;

    std::int32_t GetCount() const { return static_cast<std::int32_t>(friendList.size()); }
    std::int32_t GetCountByFriendState(std::initializer_list<FriendState> states) const;
    std::int32_t GetCountFriend() const { return GetCountByFriendState({FriendState::Friend}); }
    std::int32_t GetCountFollower() const { return GetCountByFriendState({FriendState::Follower}); }
    std::int32_t GetCountFollow() const { return GetCountByFriendState({FriendState::Follow}); }
    bool IsRecvFollowerList() const { return recvFollowerList; }

    std::int32_t GetComebackSpanTotalDays() const { return comebackSpanTotalDays; }
    bool IsComebackCampaign() const { return comebackSpanTotalDays != InvalidComebackSpanTotalDays; }
    bool IsComebackCampaignTarget(const FriendListDataElement& element, const DateTime& serverTime) const;
    // Returns whether some friends can be sent a comeback mail, and no friend has been sent one yet.
    bool IsNoticeComebackCampaign(const DateTime& serverTime) const;
    // Returns the time since the friend's last login or logout, in ticks.
    static std::int64_t GetSpanFromLastInOutTime(const FriendListDataElement& element, const DateTime& serverTime);

    std::vector<FriendListDataElement> friendList;
    std::int32_t friendUpperLimit = 0;
    std::int32_t comebackSpanTotalDays = InvalidComebackSpanTotalDays; // days of absence before a comeback mail
    bool recvFollowerList = false;
};

} // namespace game
