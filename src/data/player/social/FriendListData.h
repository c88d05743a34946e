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
    std::int32_t UnReadNum; // messages; goes by what the game counts, not by later parameters
};

// Friends, those whom the player follows and, once they have been asked for, those who follow the player. After some
// time away, friends can be sent a mail that asks them to come back.
class FriendListData {
public:
    static constexpr std::int32_t InvalidComebackSpanTotalDays = -1; // nobody can be asked

    void FromPacket(const FriendCollectionEvent& packet);
    void FromPacketForGetFollowerList(const FriendCollectionEvent& packet);
    void FromPacketForSendComebackMail(const CommunityContactBlockEvent& packet);

    // Their FriendId says whom they are about.
    void UpdateFriendList(const std::vector<FriendParameter>& friends);
    void AddFriendData(const FriendParameter& param) { friendList.emplace_back(param); }
    void UpdateFriendData(const FriendParameter& param);
    void RemoveFriend(const FriendParameter& param);
    bool IsContains(const FriendParameter& param) const;

    // Null for one who isn't there.
    FriendListDataElement* GetFriendData(std::int32_t friendId);
    FriendListDataElement* GetFriendDataByCharacterID(std::int32_t characterId);
    bool IsFriend(std::int32_t characterId) const; // or follower, or followed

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
    bool IsNoticeComebackCampaign(const DateTime& serverTime) const; // somebody can be asked, and nobody has been
    // Since the friend last came or went, in ticks.
    static std::int64_t GetSpanFromLastInOutTime(const FriendListDataElement& element, const DateTime& serverTime);

    std::vector<FriendListDataElement> friendList;
    std::int32_t friendUpperLimit = 0;
    std::int32_t comebackSpanTotalDays = InvalidComebackSpanTotalDays; // how long a friend has to be away
    bool recvFollowerList = false;
};

} // namespace game
