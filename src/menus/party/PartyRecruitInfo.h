#pragma once

#include "core/const/GameConstant.h"
#include "core/util/DateTime.h"

#include <cstdint>
#include <string>

namespace game {

struct PartyListEvent;

// How the player's own party looks for members, as the player edits it.
struct PartyRecruitInfo {
    void FromPacket(const PartyListEvent& packet); // as the server has it
    void SetDefault(std::int32_t newPartyCount);   // nobody is looked for

    bool IsFull() const { return partyCount >= GameConstant::PartyMemberMax; }
    bool IsEdited() const { return message != prevMessage || needCount != prevNeedCount; }
    // By the server's time.
    bool IsRecruiting(const DateTime& now) const { return IsLimited() && now.ticks <= endTime.ticks; }
    bool IsRecruitEnd(const DateTime& now) const { return IsLimited() && now.ticks > endTime.ticks; }
    static std::int32_t GetRemainedMinutes(const DateTime& endTime, const DateTime& now); // the last one counts whole

    std::string message;
    std::int32_t needCount = 0;  // members wanted
    std::int32_t partyCount = 0; // those that it has
    DateTime startTime, endTime; // the same while nobody is looked for
    std::string prevMessage;     // as the server has it, like the next
    std::int32_t prevNeedCount = 0;

private:
    bool IsLimited() const { return startTime.ticks < endTime.ticks; }
};

} // namespace game
