/*
 * Declares the exchange that fetches campaigns: a request carrying just an operation, answered by
 * an event with a result and a list of campaign IDs and end times.
 */
#pragma once

#include "net/message/ValueRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <vector>

namespace game {

enum class CampaignListOperationCode {
    GetCampaignList = 1,
};

enum class CampaignListResult {
    Success = 0,
    Failure = 1,
};

// Requests the current campaigns.
struct CampaignListReq : RequestPacket<RequestCode::CampaignList> {
    PacketMembers GetMembers() const override;

    // Preset to the sole operation, so a default-constructed request needs no further setup.
    CampaignListOperationCode Operation = CampaignListOperationCode::GetCampaignList;
};

struct CampaignListParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t campaignId = 0;
    DateTimePacket endTime;
};

struct CampaignListEvent : EventPacket<EventCode::CampaignList> {
    PacketMembers GetMembers() const override;

    CampaignListOperationCode Operation{};
    CampaignListResult Result{};
    std::vector<CampaignListParameter> Campaigns;
};

} // namespace game
