#pragma once

#include "server/game/Groups.h"

#include <cstdint>

namespace server {

constexpr Groups<game::ByteParameter> parties{{"party members"}, {"parties"}}; // with the members' roles

inline std::int32_t GetParty(const Player& player) { // 0 for none
    const std::vector<std::int32_t> own = parties.GetGroups(player.world.store, player.id);
    return own.empty() ? 0 : own[0];
}

} // namespace server
