/*
 * Holds the hideout missions in two lists, one for the group and one for the player. The operation
 * code of an event selects the list that is filled or cleared, and other operations change
 * nothing. Progress states are worked out once, when an entry is built from its packet parameter.
 */
#include "data/player/bond/BondQuestList.h"

#include "data/master/guild/MasterBondHideoutData.h"
#include "net/message/bond/BondHideoutMessages.h"

#include <algorithm>

namespace game {
namespace {

BondQuestProgressState GetProgressState(const BondHideoutMissionParameter& param) {
    // This is tested first because a claimed mission can still meet its count: 5 of 5 is Achieved
    // before the claim and Received after it.
    if (param.IsReceived)
        return BondQuestProgressState::Received;
    return param.NowCount >= param.ConditionCount ? BondQuestProgressState::Achieved
                                                  : BondQuestProgressState::NotAchieved;
}

} // namespace

BondQuestProgressInfo::BondQuestProgressInfo(const BondHideoutMissionParameter& param)
    : BondLimitTime(param.LimitTime),
      bondQuestId(param.MissionId),
      receivedBondLevel(param.ReceivedBondLevel),
      currentCount(param.NowCount),
      conditionCount(param.ConditionCount),
      questRewardId(param.RewardId),
      state(GetProgressState(param)) {}

void BondQuestProgressList::FromPacket(const BondHideoutEvent& packet) {
    // Builds a new entry from each parameter and replaces the old list as a whole; questType is
    // not affected.
    questList = std::vector<BondQuestProgressInfo>(packet.MissionParamList.begin(), packet.MissionParamList.end());
}

bool BondQuestProgressList::IsExpiredLimitTime(const DateTime& now) const {
    // Missions without a time limit never count as expired, and an empty list gives false.
    return std::ranges::any_of(questList, [&](const auto& quest) { return quest.IsExpiredLimitTime(now); });
}

// questType has no default value, so it is set here.
BondQuestList::BondQuestList()
    : groupQuestList{BondHideoutMissionType::Group, {}}, personalQuestList{BondHideoutMissionType::Personal, {}} {}

BondQuestProgressList* BondQuestList::GetList(const BondHideoutEvent& packet) {
    switch (packet.Operation) {
        case BondHideoutOperationCode::GetBondMissionList:
            return &groupQuestList;
        case BondHideoutOperationCode::GetSoloBondMission:
            return &personalQuestList;
        default:
            return nullptr;
    }
}

void BondQuestList::FromPacket(const BondHideoutEvent& packet) {
    if (BondQuestProgressList* list = GetList(packet))
        list->FromPacket(packet);
}

void BondQuestList::Clear(const BondHideoutEvent& packet) {
    if (BondQuestProgressList* list = GetList(packet))
        list->Clear();
}

} // namespace game
