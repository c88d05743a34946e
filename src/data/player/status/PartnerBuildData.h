#pragma once

#include "data/player/status/CharacterStatusParameter.h"

#include <cstdint>

namespace game {

struct ItemData;
struct PartnerBuildStateEvent;

// How far the player has built up the partner.
struct PartnerBuildData {
    void FromPacket(const PartnerBuildStateEvent& packet);
    // What so many of an item for that add.
    static CharacterStatusBaseParameter GetIncrease(const ItemData& item, std::int32_t count);

    std::int32_t buildValue = 0; // build-ups done
    std::int32_t buildLimit = 0; // build-ups possible
    std::int32_t limitBreak = 0, maxLimitBreakCnt = 0;
    CharacterStatusBaseParameter buildState; // points, of which the partner gains 10 percent
};

} // namespace game
