#pragma once

#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

enum class SortIdOperationCode {
    SetStampSorting = 1,
    GetStampSorting = 2,
    SetEmotionSorting = 3,
    GetEmotionSorting = 4,
    SetSystemConfigData = 5,
    GetSystemConfigData = 6,
    GetFreeAndPaidQuota = 7,
    GetInventory = 15,
    GetPlatformAchievement = 16,
    AchievedPlatformAchievementInfo = 17,
    TemporaryRewardBox = 18,
};

enum class SortIdResult {
    Success = 0,
    Failure = 1,
    NotHaveTarget = 3,
};

// A favourite stamp or emotion.
struct SortIdParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t id = 0;
    std::int32_t sortIndex = 0; // position
};

// A setting that is stored on the server.
struct SystemConfigDataParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t configKey = 0;   // SystemConfigDataType, up to TrophyVisible
    std::int32_t configValue = 0; // 0 in queries
};

// Several small account functions. The operation determines which other members are set.
struct SortIdReq : RequestPacket<RequestCode::SortId> {
    PacketMembers GetMembers() const override;

    SortIdOperationCode OperationBinary{};
    std::optional<std::vector<SortIdParameter>> SortParams; // SetStampSorting and SetEmotionSorting
    std::optional<std::vector<SystemConfigDataParameter>> SystemConfigDataParams; // Set- and GetSystemConfigData
    std::optional<ItemDividedTransParameter> ItemDividedTransParam;               // GetInventory
    std::optional<TemporaryRewardBoxParameter> TemporaryRewardBoxParam;           // TemporaryRewardBox
};

// Response to SortIdReq. Some operations are also sent as notifications.
struct SortIdEvent : EventPacket<EventCode::SortId> {
    PacketMembers GetMembers() const override;

    SortIdOperationCode OperationBinary{};
    SortIdResult Result{};
    std::vector<SortIdParameter> SortParams;                            // GetStampSorting and GetEmotionSorting
    std::vector<SystemConfigDataParameter> SystemConfigDataParams;      // GetSystemConfigData
    std::optional<FreeAndPaidQuotaParameter> FreeAndPaidQuotaParam;     // GetFreeAndPaidQuota
    std::optional<ItemDividedTransParameter> ItemDividedTransParam;     // GetInventory: a part of it
    std::optional<TemporaryRewardBoxParameter> TemporaryRewardBoxParam; // TemporaryRewardBox
};

} // namespace game
