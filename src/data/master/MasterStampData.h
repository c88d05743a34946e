#pragma once

#include <cstdint>
#include <vector>

namespace game {

// A picture that can be sent in the chat.
struct StampData {
    std::int32_t id = 0;
};

class MasterStampData {
public:
    const StampData* GetById(std::int32_t id) const; // null if there is none

    std::vector<StampData> records; // by ascending id
};

} // namespace game
