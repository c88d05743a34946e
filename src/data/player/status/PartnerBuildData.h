#pragma once

#include "data/player/status/CharacterStatusParameter.h"

#include <cstdint>

namespace game {

struct PartnerBuildStateEvent;

// How far the player has built up the partner.
struct PartnerBuildData {
    void FromPacket(const PartnerBuildStateEvent& packet);

    std::int32_t buildValue = 0; // build-ups done
    std::int32_t buildLimit = 0; // build-ups possible
    std::int32_t limitBreak = 0, maxLimitBreakCnt = 0;
    CharacterStatusBaseParameter buildState; // points, of which the partner gains 10 percent
};

} // namespace game
