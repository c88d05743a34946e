#pragma once

#include "core/const/GameConstant.h"
#include "core/util/DateTime.h"

#include <cstdint>
#include <string>

namespace game {

struct PartyListEvent;

// How the player's own party looks for members, as the player edits it.
struct PartyRecruitInfo {
    void FromPacket(const PartyListEvent& packet); // takes what the server has told
    void SetDefault(std::int32_t newPartyCount);   // no members are looked for

    bool IsFull() const { return partyCount >= GameConstant::PartyMemberMax; }
    bool IsEdited() const { return message != prevMessage || needCount != prevNeedCount; }
    // `now` is the server's time.
    bool IsRecruiting(const DateTime& now) const { return IsLimited() && now.ticks <= endTime.ticks; }
    bool IsRecruitEnd(const DateTime& now) const { return IsLimited() && now.ticks > endTime.ticks; }
    // A minute that has begun counts as a whole one.
    static std::int32_t GetRemainedMinutes(const DateTime& endTime, const DateTime& now);

    std::string message;
    std::int32_t needCount = 0;  // members wanted
    std::int32_t partyCount = 0; // members that the party has
    DateTime startTime, endTime; // equal while no members are looked for
    std::string prevMessage;     // the server's values, before the player has edited them
    std::int32_t prevNeedCount = 0;

private:
    bool IsLimited() const { return startTime.ticks < endTime.ticks; }
};

} // namespace game
