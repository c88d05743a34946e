#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class GroupBattleOperationCode {
    GroupBattlePoint = 1,
    GetRanking = 2,
    GroupBattleStartTimeInfo = 3,
    JumpGroupBattleMap = 4,
};

enum class GroupFinderOperationCode {
    EntryGroupFinder = 1,
    EntryCancel = 2,
    FixGroup = 3,
    FixGroupCancel = 4,
    GroupStateInfo = 5,
    ReplaceTemporarySavePosition = 6,
    GetReceivedRewardId = 7,
    InfoRewardItem = 8,
    InfoPartyEntry = 9,
    JoinStop = 10,
    ItemBackRecieve = 11,
    EntryGroupFinderByParty = 12,
    PartyCancel = 13,
};

enum class GroupFinderMatchResult {
    Failure = 0,
    ChangeWaitMatching = 1,
    ChangeEnterField = 2,
    CancelOwn = 3,
    CancelOther = 4,
    ShortfallOfJobLevel = 5,
    NotClearQuest = 6,
    NotReceiveQuest = 7,
    NotHaveCostItem = 8,
    AddMember = 9,
    OutOfInnerInterval = 10,
    ForbidGroupFinderMap = 11,
    PlayGroupFinder = 12,
    ForceFieldExit = 13,
    IsBAN = 14,
    LimitMatchingFixParty = 15,
    GetReceivedRewardId = 16,
    GetRewardInfo = 17,
    OutOfPartyMemberCount = 18,
    PartyMatchingInfo = 19,
    TargetNotClearItemBackInfo = 20,
    StopJoinSuccess = 21,
    TargetNotClearItemBackSuccess = 22,
    PartyJoinSuccess = 23,
    PartyNotJoin = 24,
    CancelParty = 25,
};

enum class GroupFinderState {
    None = 0,
    WaitGroupMember = 1,
    SelectionFixMember = 2,
    ExitField = 3,
    PlayingGroupFinder = 4,
    WaitingOtherFixMember = 5,
    MatchingLimitSelectionFixMember = 6,
    PartyMemberEntrySelect = 7,
    WaitFixPartyMember = 8,
};

// Requests information about a group battle, in which groups compete for points within a time limit.
struct GroupBattleReq : RequestPacket<RequestCode::GroupBattle> {
    PacketMembers GetMembers() const override;

    GroupBattleOperationCode Operation{};
};

struct GroupBattleRankingParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t PlayerId = 0;
    std::int32_t TotalPoint = 0;
    std::string PlayerName;
    bool IsPlayerGroup = false; // whether this player belongs to the receiver's group
};

// Response to GroupBattleReq, except for GroupBattleStartTimeInfo, which is a notification.
struct GroupBattleEvent : EventPacket<EventCode::GroupBattle> {
    PacketMembers GetMembers() const override;

    GroupBattleOperationCode Operation{};
    std::int32_t PlayerTotalPoint = 0; // points of the player's group
    std::int32_t OwnTotalPoint = 0;    // points of the player alone
    std::int32_t EnemyTotalPoint = 0;
    DateTimePacket StartTime;
    DateTimePacket EndTime;
    std::optional<std::vector<GroupBattleRankingParameter>> Ranking; // only for the operation GetRanking
    std::optional<TradePacketParameter> Reward;
};

// Performs an operation of the group finder, which matches players for group battles and dungeons.
struct GroupFinderReq : RequestPacket<RequestCode::GroupFinderMatching> {
    PacketMembers GetMembers() const override;

    GroupFinderOperationCode Operation{};
    std::int32_t MstGroupFinderId = 0; // ID of the GroupFinderData; 0 for GetReceivedRewardId
};

// Response to GroupFinderReq, except for GroupStateInfo, InfoRewardItem and InfoPartyEntry, which are notifications.
struct GroupFinderEvent : EventPacket<EventCode::GroupFinderMatching> {
    PacketMembers GetMembers() const override;

    GroupFinderOperationCode Operation{};
    GroupFinderMatchResult Result{};
    std::int32_t MaxMember = 0;
    std::int32_t Member = 0;         // current number of members
    DateTimePacket SelectionEndTime; // deadline for confirming the group
    GroupFinderState State{};
    std::int32_t MstGroupFinderId = 0;
    DateTimePacket MatchingLimit; // end of the search for members
    std::vector<std::int32_t> ReceivedRewardId;
    TradePacketParameter GetItems;
    std::optional<ByteParameter> CanJoinStop; // whether the player can stop the search for more members
};

} // namespace game
