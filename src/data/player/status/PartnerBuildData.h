#pragma once

#include "data/player/status/CharacterStatusParameter.h"

#include <cstdint>

namespace game {

struct PartnerBuildStateEvent;

// The partner's enhancements by the player.
struct PartnerBuildData {
    void FromPacket(const PartnerBuildStateEvent& packet);

    std::int32_t buildValue = 0; // enhancements used
    std::int32_t buildLimit = 0; // maximum number of enhancements
    std::int32_t limitBreak = 0, maxLimitBreakCnt = 0;
    CharacterStatusBaseParameter buildState; // the partner gains 10 percent of these points
};

} // namespace game
