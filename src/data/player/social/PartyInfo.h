#pragma once

#include <cstdint>

namespace game {

enum class PartyRoleType;
struct PartyInfoEvent;

// The player's party membership.
struct PartyInfo {
    void FromPacket(const PartyInfoEvent& packet);
    void Clear() { *this = {}; }
    bool IsJoined() const { return currentPartyId != 0; }
    bool IsLeader() const;

    std::int32_t currentPartyId = 0; // ID of the party, or 0
    PartyRoleType currentRoleType{};
};

} // namespace game
