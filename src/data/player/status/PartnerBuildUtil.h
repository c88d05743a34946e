#pragma once

#include "data/player/status/CharacterStatusParameter.h"

#include <cstdint>

namespace game {

struct ItemData;

// Rules for enhancing partners with items, for the menu and the server.
class PartnerBuildUtil {
public:
    static CharacterStatusBaseParameter GetIncrease(const ItemData& item, std::int32_t count); // for `count` pieces
};

} // namespace game
