/*
 * Overwrites the partner's enhancement counts and limits with those of a packet, while buildState
 * reads its nested part itself.
 */
#include "data/player/status/PartnerBuildData.h"

#include "net/message/social/PartnerMessages.h"

namespace game {

void PartnerBuildData::FromPacket(const PartnerBuildStateEvent& packet) {
    buildValue = packet.buildCount;
    buildLimit = packet.buildLimit;
    limitBreak = packet.limitBreak;
    maxLimitBreakCnt = packet.maxLimitBreakCnt;
    buildState.FromPacket(packet.buildState);
}

} // namespace game
