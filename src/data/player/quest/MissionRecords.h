#pragma once

#include "core/util/DateTime.h"

#include <cstdint>
#include <vector>

namespace game {

class SaveData;

// The daily and weekly missions in the progress flags, as the client stores them.
struct MissionRecords {
    struct Record {
        std::int32_t id = 0;
        std::int32_t count = 0;
        bool received = false; // whether the reward was claimed
    };

    static MissionRecords Load(const SaveData& flags);
    void Save(SaveData& flags) const;

    DateTime day; // when the missions were chosen; the earliest date if there are none
    std::vector<Record> list = {};
};

} // namespace game
