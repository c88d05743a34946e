#pragma once

#include "data/player/status/CharacterStatusParameter.h"

#include <cstdint>

namespace game {

struct ItemData;

// Rules for enhancing partners with items. The menu and the server share them.
class PartnerBuildUtil {
public:
    static CharacterStatusBaseParameter GetIncrease(const ItemData& item, std::int32_t count); // for `count` items
};

} // namespace game
