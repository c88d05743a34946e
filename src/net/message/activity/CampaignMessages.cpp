/*
 * Maps the campaign request, its event and the listed campaigns to packet keys, with operations
 * and results typed as ByteInt.
 */
#include "net/message/activity/CampaignMessages.h"

namespace game {

PACKET_MEMBERS(CampaignListReq, {0, &Self::Operation, PacketType::ByteInt})
PACKET_MEMBERS(CampaignListParameter, {0, &Self::campaignId}, {1, &Self::endTime})
PACKET_MEMBERS(CampaignListEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::Campaigns})

} // namespace game
