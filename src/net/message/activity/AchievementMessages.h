#pragma once

#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <vector>

namespace game {

enum class QuestCategory;

// Requests the progress of all achievements.
struct AchievementMidListReq : RequestPacket<RequestCode::AchievementMidList> {
    PacketMembers GetMembers() const override;
};

struct AchievementParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t AchieveID = 0;
    std::int32_t CurrentState = 0; // progress towards the achievement's condition
    bool CollectFlg = false;       // unused by the client
};

struct AchievementMidListEvent : EventPacket<EventCode::AchievementMidList> {
    PacketMembers GetMembers() const override;

    std::vector<AchievementParameter> Achievement;
};

// Requests the completed achievements.
struct AchievementCompleteListReq : RequestPacket<RequestCode::AchievementCompleteList> {
    PacketMembers GetMembers() const override;
};

struct AchievementCompleteListEvent : EventPacket<EventCode::AchievementCompleteList> {
    PacketMembers GetMembers() const override;

    std::vector<std::int32_t> AchievementIdList;
};

// Collects an achievement's reward.
struct AchievementGetRewardReq : RequestPacket<RequestCode::AchievementGetReward> {
    PacketMembers GetMembers() const override;

    std::int32_t AchievementID = 0;
};

struct AchievementGetRewardEvent : EventPacket<EventCode::AchievementGetReward> {
    PacketMembers GetMembers() const override;

    enum class AchievementGetRewardResult {
        SUCSESS = 0,
        ITEM_BAG_FULL = 1,
        NOT_FOUND_REWARD = 2,
        OUT_OF_INTERVAL = 3,
    };

    AchievementGetRewardResult Result{};
    InventoryDiffPacketParameter AddInventoryDiff; // the reward
};

// An achievement has been completed.
struct AchievementInfoEvent : EventPacket<EventCode::AchievementInfo> {
    PacketMembers GetMembers() const override;

    std::int32_t AchievementId = 0;
    std::int32_t State = 0; // unused by the client
};

// Reports a completed quest, which may count towards achievements.
struct AchievementQuestCompletedReq : RequestPacket<RequestCode::AchievementQuestCompleted> {
    PacketMembers GetMembers() const override;

    std::int32_t QuestId = 0;
    QuestCategory Category{};
};

} // namespace game
