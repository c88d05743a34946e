#pragma once

#include "data/player/status/CharacterStatusParameter.h"

#include <cstdint>

namespace game {

struct ItemData;

// How things make partners stronger, for the menu and for the server.
class PartnerBuildUtil {
public:
    static CharacterStatusBaseParameter GetIncrease(const ItemData& item, std::int32_t count); // by so many of it
};

} // namespace game
