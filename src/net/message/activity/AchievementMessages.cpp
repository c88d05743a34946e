/*
 * Defines the key tables of the achievement messages; the two list requests have no members and
 * return an empty table.
 */
#include "net/message/activity/AchievementMessages.h"

namespace game {

PacketMembers AchievementMidListReq::GetMembers() const { return {}; }
// Achievement state and flag go without an explicit packet type, as does the enum Result of the
// reward event, unlike Category in the quest request.
PACKET_MEMBERS(AchievementParameter, {0, &Self::AchieveID}, {1, &Self::CurrentState}, {2, &Self::CollectFlg})
PACKET_MEMBERS(AchievementMidListEvent, {0, &Self::Achievement})
PacketMembers AchievementCompleteListReq::GetMembers() const { return {}; }
PACKET_MEMBERS(AchievementCompleteListEvent, {0, &Self::AchievementIdList})
PACKET_MEMBERS(AchievementGetRewardReq, {0, &Self::AchievementID})
PACKET_MEMBERS(AchievementGetRewardEvent, {0, &Self::Result}, {1, &Self::AddInventoryDiff})
PACKET_MEMBERS(AchievementInfoEvent, {0, &Self::AchievementId}, {1, &Self::State})
PACKET_MEMBERS(AchievementQuestCompletedReq, {0, &Self::QuestId}, {1, &Self::Category, PacketType::ByteInt})

} // namespace game
