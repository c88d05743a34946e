#pragma once

#include "core/util/DateTime.h"
#include "net/ServerTime.h"
#include "net/message/ValueRecords.h"

#include <optional>

namespace game {

// The end time of a hideout mission or support, if it has one.
struct BondLimitTime {
    explicit BondLimitTime(const std::optional<DateTimePacket>& limit) {
        if (limit)
            limitTime = ServerTime::UtcTicksToServerTime(limit->ticksOfUniversalTime);
    }

    bool HasLimitTime() const { return limitTime != DateTime(); }
    bool IsExpiredLimitTime(const DateTime& now) const { return HasLimitTime() && now.ticks > limitTime.ticks; }

    DateTime limitTime; // DateTime's minimum: no time limit
};

} // namespace game
