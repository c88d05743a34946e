#pragma once

#include "data/player/status/CharacterStatusParameter.h"

#include <cstdint>

namespace game {

struct PartnerBuildStateEvent;

// Enhancements that the player has given to the partner.
struct PartnerBuildData {
    void FromPacket(const PartnerBuildStateEvent& packet);

    std::int32_t buildValue = 0; // number of enhancements so far
    std::int32_t buildLimit = 0; // maximum number of enhancements
    std::int32_t limitBreak = 0, maxLimitBreakCnt = 0;
    CharacterStatusBaseParameter buildState; // total effect of the enhancements, of which the partner gains 10 percent
};

} // namespace game
