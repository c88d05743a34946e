/*
 * Lists the keyed members of the packets for quests, story progress, renaming, panel missions and
 * visited map locations. Story progress has the same form in both directions:
 * StoryProgressUpdateReq and StoryProgressEvent each wrap a StoryProgressPacket under key 205, and
 * its own members use 203 and 204. Panel missions nest two levels deep, from panel to block.
 */
#include "net/message/activity/QuestMessages.h"

namespace game {

// The request and its event use the same keys for the members they share, and the event adds
// Result as 5. None and Reference both equal 0, so OpCode can't tell them apart.
PACKET_MEMBERS(QuestOperationReq, {1, &Self::Category, PacketType::ByteInt}, {2, &Self::QuestId},
               {4, &Self::OpCode, PacketType::ByteInt}, {10, &Self::WayPassage})
PACKET_MEMBERS(QuestOperationEvent, {1, &Self::Category, PacketType::ByteInt}, {2, &Self::QuestId},
               {4, &Self::OpCode, PacketType::ByteInt}, {5, &Self::Result, PacketType::ByteInt},
               {10, &Self::WayPassage})
PACKET_MEMBERS(QuestSkipReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::SkipId})
PACKET_MEMBERS(QuestSkipEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt})
PACKET_MEMBERS(StoryProgressPacket, {203, &Self::flags}, {204, &Self::offerQuests})
PACKET_MEMBERS(StoryProgressUpdateReq, {205, &Self::storyProgress})
PACKET_MEMBERS(StoryProgressEvent, {205, &Self::storyProgress})
PACKET_MEMBERS(ScenarioInputReq, {206, &Self::scenarioId}, {207, &Self::inputString})
PACKET_MEMBERS(ScenarioInputEvent, {1, &Self::result}, {206, &Self::scenarioId})
PACKET_MEMBERS(PanelMissionBlockParameter, {0, &Self::blockId}, {1, &Self::rewardState, PacketType::ByteInt},
               {2, &Self::count}, {3, &Self::maxCount})
PACKET_MEMBERS(PanelMissionParameter, {0, &Self::panelMissionId}, {1, &Self::completeRewardState, PacketType::ByteInt},
               {2, &Self::panelBlockList})
PACKET_MEMBERS(PanelMissionReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::PanelMissionParam})
PACKET_MEMBERS(PanelMissionEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::PanelMissionList})
PacketMembers TraveledWorldMapListReq::GetMembers() const { return {}; }
// The request above has no members, so it returns an empty list.
PACKET_MEMBERS(TraveledWorldMapListEvent, {1, &Self::TraveledMapIds})

} // namespace game
