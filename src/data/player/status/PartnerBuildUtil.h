#pragma once

#include "data/player/status/CharacterStatusParameter.h"

#include <cstdint>

namespace game {

struct ItemData;

// Rules for enhancing partners with items. The menu and the server share them.
class PartnerBuildUtil {
public:
    // Returns how much the partner's status increases when it is enhanced with `count` of these items.
    static CharacterStatusBaseParameter GetIncrease(const ItemData& item, std::int32_t count);
};

} // namespace game
