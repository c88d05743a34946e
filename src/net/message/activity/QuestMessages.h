#pragma once

#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace game {

enum class QuestCategory;

enum class QuestOperation {
    None = 0,
    Reference = 0,
    Receive = 1,
    Achievement = 2,
    Cancel = 3,
};

enum class OperationResult {
    UnKnown = 0,
    Success = 1,
    Failed = 2,
};

enum class QuestSkipOperationCode {
    ExecuteSkip = 1,
};

enum class QuestSkipResult {
    Success = 0,
    AlreadyQuestClear = 2,
    NotGetQuestReward = 3,
    BagIsFull = 13,
    NotEnoughMaterial = 15,
    AlreadyRewarded = 53,
    NotBuildUpValueEnough = 99,
    Failure = 255,
};

enum class ScenarioInputResponseCode {
    Success = 0,
    Failed = 1,
    FailedIncludeNGWord = 2,
};

enum class PanelMissionOperationCode {
    PanelMissionBlockAchieved = 1,
    GetPanelMissionBlockReward = 2,
    GetPanelMissionCompleteReward = 3,
    GetPanelMission = 4,
    SendPanelMissionInfo = 5,
};

enum class PanelMissionResult {
    Success = 0,
    Failure = 1,
    OutOfPeriod = 2,
    NotAchieved = 3,
    ReceiptFailure = 4,
    BagIsFull = 6,
};

enum class PanelMissionRewardState {
    NotAchieved = 1,
    Achieved = 2,
    Received = 3,
};

// Performs an operation on a quest. Receive accepts a quest, or stores the progress of an accepted one.
struct QuestOperationReq : RequestPacket<RequestCode::QuestOperation> {
    PacketMembers GetMembers() const override;

    QuestCategory Category{};
    std::int32_t QuestId = 0;
    QuestOperation OpCode{};
    std::vector<std::uint8_t> WayPassage; // the accepted quest's progress
};

struct QuestOperationEvent : EventPacket<EventCode::QuestOperation> {
    PacketMembers GetMembers() const override;

    QuestCategory Category{};
    std::int32_t QuestId = 0;
    QuestOperation OpCode{};
    OperationResult Result{};
    std::vector<std::uint8_t> WayPassage;
};

// Completes a quest for a price, without playing it.
struct QuestSkipReq : RequestPacket<RequestCode::QuestSkip> {
    PacketMembers GetMembers() const override;

    QuestSkipOperationCode Operation{};
    std::int32_t SkipId = 0;
};

struct QuestSkipEvent : EventPacket<EventCode::QuestSkip> {
    PacketMembers GetMembers() const override;

    QuestSkipOperationCode Operation{};
    QuestSkipResult Result{};
};

// The part of SaveData that is stored on the server.
struct StoryProgressPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::vector<std::uint8_t> flags;
    std::vector<std::uint8_t> offerQuests; // for each quest 44 bytes: ID, version, and 36 bytes of progress
};

struct StoryProgressUpdateReq : RequestPacket<RequestCode::StoryProgressUpdate> {
    PacketMembers GetMembers() const override;

    StoryProgressPacket storyProgress;
};

// Replaces all flags and accepted quests.
struct StoryProgressEvent : EventPacket<EventCode::StoryProgress> {
    PacketMembers GetMembers() const override;

    StoryProgressPacket storyProgress;
};

// Renames a character.
struct ScenarioInputReq : RequestPacket<RequestCode::ScenarioInput> {
    PacketMembers GetMembers() const override;

    std::int32_t scenarioId = 0; // ID of the character to rename
    std::string inputString;     // the character's new name
};

struct ScenarioInputEvent : EventPacket<EventCode::ScenarioInput> {
    PacketMembers GetMembers() const override;

    ScenarioInputResponseCode result{};
    std::int32_t scenarioId = 0;
};

struct PanelMissionBlockParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t blockId = 0;
    PanelMissionRewardState rewardState{};
    std::int32_t count = 0; // progress, up to maxCount
    std::int32_t maxCount = 0;
};

// A panel of missions with rewards.
struct PanelMissionParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t panelMissionId = 0;
    PanelMissionRewardState completeRewardState{}; // state of the reward for completing the panel
    std::optional<std::vector<PanelMissionBlockParameter>> panelBlockList;
};

struct PanelMissionReq : RequestPacket<RequestCode::PanelMission> {
    PacketMembers GetMembers() const override;

    PanelMissionOperationCode Operation{};
    PanelMissionParameter PanelMissionParam; // the panel; for operations on a single mission, also that mission
};

// Response to PanelMissionReq, except for two notifications: PanelMissionBlockAchieved reports the progress of some
// panels, and SendPanelMissionInfo the state of all panels.
struct PanelMissionEvent : EventPacket<EventCode::PanelMission> {
    PacketMembers GetMembers() const override;

    PanelMissionOperationCode Operation{};
    PanelMissionResult Result{};
    std::vector<PanelMissionParameter> PanelMissionList;
};

// Requests the locations of the world map that the player has visited.
struct TraveledWorldMapListReq : RequestPacket<RequestCode::TraveledWorldMapList> {
    PacketMembers GetMembers() const override;
};

struct TraveledWorldMapListEvent : EventPacket<EventCode::TraveledWorldMapList> {
    PacketMembers GetMembers() const override;

    std::vector<std::int32_t> TraveledMapIds;
};

} // namespace game
