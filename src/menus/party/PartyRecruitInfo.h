#pragma once

#include "core/const/GameConstant.h"
#include "core/util/DateTime.h"

#include <cstdint>
#include <string>

namespace game {

struct PartyListEvent;

// The recruitment settings of the player's own party, as edited by the player.
struct PartyRecruitInfo {
    void FromPacket(const PartyListEvent& packet); // copies the server's values
    void SetDefault(std::int32_t newPartyCount);   // resets all settings, with recruitment disabled

    bool IsFull() const { return partyCount >= GameConstant::PartyMemberMax; }
    bool IsEdited() const { return message != prevMessage || needCount != prevNeedCount; }
    // `now`: the server time.
    bool IsRecruiting(const DateTime& now) const { return IsLimited() && now.ticks <= endTime.ticks; }
    bool IsRecruitEnd(const DateTime& now) const { return IsLimited() && now.ticks > endTime.ticks; }
    // Rounds up to whole minutes.
    static std::int32_t GetRemainedMinutes(const DateTime& endTime, const DateTime& now);

    std::string message;
    std::int32_t needCount = 0;  // members wanted
    std::int32_t partyCount = 0; // current members of the party
    DateTime startTime, endTime; // equal while recruitment is disabled
    std::string prevMessage;     // this and the following: the server's values before the player's edits
    std::int32_t prevNeedCount = 0;

private:
    bool IsLimited() const { return startTime.ticks < endTime.ticks; }
};

} // namespace game
