#pragma once

#include "data/rules/housing/HousingEditTypes.h"
#include "net/message/activity/HousingMessages.h"

namespace game {

// Converts objects of a room to and from the format for messages and files, in which cells are numbered.
struct HousingEditPackets {
    static HousingEditObjectParameter Make(std::int32_t number, const HousingEditObjectData& object);
    static HousingEditObjectData Read(const HousingEditObjectParameter& packet, const HousingGridPosition& room);
};

} // namespace game
