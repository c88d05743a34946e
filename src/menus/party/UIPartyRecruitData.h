#pragma once

#include "core/util/DateTime.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

class Message;
struct PartyListEvent;

// A party that looks for members.
struct UIPartyRecruitData {
    // The texts are those of the party menu.
    static std::vector<UIPartyRecruitData> CreateList(const PartyListEvent& event, const Message& texts);

    std::int32_t partyId = 0;
    std::string message, partyName;
    std::int32_t needCount = 0;  // members wanted
    std::int32_t partyCount = 0; // members that the party has
    DateTime endTime;            // by the server's time; nobody can join after it
};

} // namespace game
