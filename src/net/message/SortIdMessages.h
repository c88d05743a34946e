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

// The position of a favourite stamp or emote in its list.
struct SortIdParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t id = 0;
    std::int32_t sortIndex = 0;
};

// A setting that is stored on the server.
struct SystemConfigDataParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t configKey = 0;   // a SystemConfigDataType; the client ignores received keys above TrophyVisible
    std::int32_t configValue = 0; // 0 in queries
};

// Performs one of several small account functions. The operation determines which other members are set.
struct SortIdReq : RequestPacket<RequestCode::SortId> {
    PacketMembers GetMembers() const override;

    SortIdOperationCode OperationBinary{};
    std::optional<std::vector<SortIdParameter>> SortParams; // for SetStampSorting and SetEmotionSorting
    std::optional<std::vector<SystemConfigDataParameter>> SystemConfigDataParams; // for Set- and GetSystemConfigData
    std::optional<ItemDividedTransParameter> ItemDividedTransParam;               // for GetInventory
    std::optional<TemporaryRewardBoxParameter> TemporaryRewardBoxParam;           // for TemporaryRewardBox
};

// Response to SortIdReq. Some operations are also sent as notifications.
struct SortIdEvent : EventPacket<EventCode::SortId> {
    PacketMembers GetMembers() const override;

    SortIdOperationCode OperationBinary{};
    SortIdResult Result{};
    std::vector<SortIdParameter> SortParams;                            // for GetStampSorting and GetEmotionSorting
    std::vector<SystemConfigDataParameter> SystemConfigDataParams;      // for GetSystemConfigData
    std::optional<FreeAndPaidQuotaParameter> FreeAndPaidQuotaParam;     // for GetFreeAndPaidQuota
    std::optional<ItemDividedTransParameter> ItemDividedTransParam;     // for GetInventory: a part of the inventory
    std::optional<TemporaryRewardBoxParameter> TemporaryRewardBoxParam; // for TemporaryRewardBox
};

} // namespace game
