#pragma once

#include "core/util/DateTime.h"
#include "net/ServerTime.h"
#include "net/message/ValueRecords.h"

#include <optional>

namespace game {

// When a mission or a support of a guild's hideout ends, if it does.
struct BondLimitTime {
    explicit BondLimitTime(const std::optional<DateTimePacket>& limit) {
        if (limit)
            limitTime = ServerTime::UtcTicksToServerTime(limit->ticksOfUniversalTime);
    }

    bool HasLimitTime() const { return limitTime != DateTime(); }
    bool IsExpiredLimitTime(const DateTime& now) const { return HasLimitTime() && now.ticks > limitTime.ticks; }

    DateTime limitTime; // the earliest date there is if it doesn't end
};

} // namespace game
