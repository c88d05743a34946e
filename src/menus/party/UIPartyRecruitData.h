#pragma once

#include "core/util/DateTime.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

class Message;
struct PartyListEvent;

// A party that is recruiting members.
struct UIPartyRecruitData {
    // `texts`: the party menu's messages.
    static std::vector<UIPartyRecruitData> CreateList(const PartyListEvent& event, const Message& texts);

    std::int32_t partyId = 0;
    std::string message, partyName;
    std::int32_t needCount = 0;  // members wanted
    std::int32_t partyCount = 0; // current members of the party
    DateTime endTime;            // server time; joining is impossible afterwards
};

} // namespace game
