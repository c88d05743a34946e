#pragma once

#include "field/housing/edit/HousingEditTypes.h"
#include "net/message/activity/HousingMessages.h"

namespace game {

// Things of a room as they are sent and kept, where a number stands for the cell.
struct HousingEditPackets {
    static HousingEditObjectParameter Make(std::int32_t number, const HousingEditObjectData& object);
    static HousingEditObjectData Read(const HousingEditObjectParameter& packet, const HousingGridPosition& room);
};

} // namespace game
