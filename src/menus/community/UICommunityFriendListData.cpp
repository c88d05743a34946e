#include "menus/community/UICommunityFriendListData.h"

#include "core/util/TimeUtil.h"
#include "data/player/UserData.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"

#include <compare>

namespace game {

UICommunityFriendListData::UICommunityFriendListData(const FriendListDataElement& element, const UserData& userData,
                                                     std::int64_t utcOffset)
    : FriendID(element.Param.BaseParam.FriendId),
      friendState(element.Param.BaseParam.State),
      PartnerID(element.Param.BaseParam.PartnerId),
      Name(element.Param.BaseParam.Name),
      LastPlayDate(TimeUtil::UtcTime2LocalTime(element.Param.InOutTime.ticksOfUniversalTime, utcOffset)),
      LastMsgDate(element.Param.LastUnreadTalkTime.ticksOfUniversalTime),
      UnReadMsgNum(element.UnReadNum),
      MoodMsg(element.Param.Mood),
      LoginState(element.Param.ServerIndex > 0    ? LoginStatus::Login
                 : element.Param.ServerIndex == 0 ? LoginStatus::Logout
                                                  : LoginStatus::Unkowon) {
    if (const FriendTalkParam* const talk = userData.friendTalkParamData.GetLastParam(FriendID))
        LastMsgDate = talk->TalkTime.ticksOfUniversalTime;
}

namespace {

std::int32_t GetPlaceOfState(FriendState state) {
    switch (state) {
        case FriendState::Friend:
            return 0;
        case FriendState::Follow:
            return 1;
        default:
            return 2;
    }
}

} // namespace

bool UICommunityFriendListSort::IsBefore(const UICommunityFriendListData& a, const UICommunityFriendListData& b,
                                         CommunityFirendSortFilterType type) {
    using enum CommunityFirendSortFilterType;
    std::strong_ordering order = GetPlaceOfState(a.friendState) <=> GetPlaceOfState(b.friendState);
    if (order == 0 && a.friendState == FriendState::Friend) {
        const std::strong_ordering inOut = a.LastPlayDate.ticks <=> b.LastPlayDate.ticks,
                                   message = a.LastMsgDate <=> b.LastMsgDate;
        const bool isByMessage = type == LastMsgDateDesc || type == LastMsgDateAsc;
        order = isByMessage ? message : inOut;
        if (order == 0)
            order = isByMessage ? inOut : message;
        if (type == InOutDateDesc || type == LastMsgDateDesc)
            order = 0 <=> order;
    }
    return order == 0 ? a.FriendID < b.FriendID : order < 0;
}

} // namespace game
