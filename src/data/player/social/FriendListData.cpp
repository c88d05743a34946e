/*
 * Maintains one list of friends, followers and followed players from server packets and answers
 * queries on it. A friend packet rebuilds the list, a follower packet is merged into it, and a
 * mail result only marks existing entries. Entries are looked up by FriendId for relationship
 * updates and by PartnerId where the caller has a character ID. The comeback queries combine the
 * campaign's day limit, taken from the friend packet, with each friend's last login or logout.
 */
#include "data/player/social/FriendListData.h"

#include "net/ServerTime.h"

#include <algorithm>

namespace game {
namespace {

auto HasFriendId(std::int32_t id) {
    return [id](const FriendListDataElement& element) { return element.Param.BaseParam.FriendId == id; };
}
auto HasPartnerId(std::int32_t id) {
    return [id](const FriendListDataElement& element) { return element.Param.BaseParam.PartnerId == id; };
}

// The returned pointer refers to an element inside the vector, so it must not be kept across calls
// that add, remove or replace friends.
FriendListDataElement* FindFriend(std::vector<FriendListDataElement>& friends, auto isMeant) {
    const auto found = std::ranges::find_if(friends, isMeant);
    return found == friends.end() ? nullptr : &*found;
}

} // namespace

void FriendListData::FromPacket(const FriendCollectionEvent& packet) {
    UpdateFriendList(packet.Friends);
    friendUpperLimit = packet.FriendUpperLimit;
    // A packet without this value leaves the previous campaign setting in place.
    if (packet.ComeBackSpanTotalDays)
        comebackSpanTotalDays = packet.ComeBackSpanTotalDays->Value;
    // The list has just been replaced, so followers merged in earlier must be requested again.
    recvFollowerList = false;
}

void FriendListData::FromPacketForGetFollowerList(const FriendCollectionEvent& packet) {
    recvFollowerList = true;
    for (const FriendParameter& param : packet.Friends) {
        // A known player gets new parameters but keeps the UnReadNum counted by the client. A new
        // player starts with the count from the packet.
        if (FriendListDataElement* element = GetFriendData(param.BaseParam.FriendId))
            element->Param = param;
        else
            AddFriendData(param);
    }
}

void FriendListData::FromPacketForSendComebackMail(const CommunityContactBlockEvent& packet) {
    using enum CommunityContactBlockResult;
    // AlreadySendComeBackMail is handled like success, since in both cases the mail has been sent
    // and the entry must be marked.
    if (packet.Result != Success && packet.Result != AlreadySendComeBackMail)
        return;
    for (const CommunityContactBlockParameter& character : packet.CharacterList)
        if (FriendListDataElement* element = GetFriendDataByCharacterID(character.characterId))
            element->Param.ComebackMailSend = ByteParameter(1);
}

void FriendListData::UpdateFriendList(const std::vector<FriendParameter>& friends) {
    // Builds each element from its packet entry, so unread counts restart from the server's
    // numbers.
    friendList = std::vector<FriendListDataElement>(friends.begin(), friends.end());
}

void FriendListData::UpdateFriendData(const FriendParameter& param) {
    if (FriendListDataElement* element = GetFriendData(param.BaseParam.FriendId))
        element->Param = param;
}

void FriendListData::RemoveFriend(const FriendParameter& param) {
    const auto found = std::ranges::find_if(friendList, HasFriendId(param.BaseParam.FriendId));
    if (found != friendList.end())
        friendList.erase(found);
}

bool FriendListData::IsContains(const FriendParameter& param) const {
    return std::ranges::any_of(friendList, HasFriendId(param.BaseParam.FriendId));
}

FriendListDataElement* FriendListData::GetFriendData(std::int32_t friendId) {
    return FindFriend(friendList, HasFriendId(friendId));
}
FriendListDataElement* FriendListData::GetFriendDataByCharacterID(std::int32_t characterId) {
    return FindFriend(friendList, HasPartnerId(characterId));
}
bool FriendListData::IsFriend(std::int32_t characterId) const {
    return std::ranges::any_of(friendList, HasPartnerId(characterId));
}

void FriendListData::UpdateUnreadMsgNum(std::int32_t friendId, std::int32_t unreadNum) {
    if (FriendListDataElement* element = GetFriendData(friendId))
        element->UnReadNum = unreadNum;
}

std::int32_t FriendListData::GetTotalUnreadMsgNum() const {
    std::int32_t sum = 0;
    for (const FriendListDataElement& element : friendList)
        if (element.Param.BaseParam.State == FriendState::Friend) // only friends can exchange messages
            sum += element.UnReadNum;
    return sum;
}

std::int32_t FriendListData::GetCountByFriendState(std::initializer_list<FriendState> states) const {
    return static_cast<std::int32_t>(std::ranges::count_if(friendList, [&](const FriendListDataElement& element) {
        return std::ranges::find(states, element.Param.BaseParam.State) != states.end();
    }));
}

bool FriendListData::IsComebackCampaignTarget(const FriendListDataElement& element, const DateTime& serverTime) const {
    // The campaign check must come first: without a campaign the limit is -1, which an absence of
    // 0 days would already reach. The division drops partial days, so with a limit of 30, an
    // absence of 29 days and 23 hours doesn't count yet.
    return IsComebackCampaign() && element.Param.BaseParam.State == FriendState::Friend &&
           GetSpanFromLastInOutTime(element, serverTime) / DateTime::TicksPerDay >= comebackSpanTotalDays;
}

bool FriendListData::IsNoticeComebackCampaign(const DateTime& serverTime) const {
    const auto isTarget = [&](const FriendListDataElement& element) {
        return IsComebackCampaignTarget(element, serverTime);
    };
    const auto wasAsked = [](const FriendListDataElement& element) {
        // A missing flag counts as not sent.
        return element.Param.ComebackMailSend.value_or(0).value != 0;
    };
    // One marked entry anywhere in the list, even one that isn't a target itself, turns the notice
    // off. An empty list gives false.
    return std::ranges::any_of(friendList, isTarget) && std::ranges::none_of(friendList, wasAsked);
}

std::int64_t FriendListData::GetSpanFromLastInOutTime(const FriendListDataElement& element,
                                                      const DateTime& serverTime) {
    // Converts the stored UTC ticks to server time first, so that both sides of the subtraction
    // use the same clock.
    return serverTime.ticks - ServerTime::UtcTicksToServerTime(element.Param.InOutTime.ticksOfUniversalTime).ticks;
}

} // namespace game
