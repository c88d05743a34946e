#pragma once

#include "core/BuildBytes.h"
#include "data/master/Period.h"
#include "data/master/TableFile.h"

namespace game {

// Returns the period between two dates, as a table file contains them. An empty text means no limit.
inline Period MakePeriod(const char* start, const char* end) {
    const std::vector<std::uint8_t> bytes = BuildBytes([&](ByteArrayOutputStream& out) {
        out.WriteCompressedUTF8(start);
        out.WriteCompressedUTF8(end);
    });
    ByteArrayInputStream stream(bytes);
    TableFile file(stream);
    Period period;
    period.Serialize(file);
    return period;
}

} // namespace game
