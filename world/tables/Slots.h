#pragma once

#include "data/master/casino/MasterCasinoSlotData.h"
#include "data/rules/casino/SlotUtility.h"

#include <string_view>

namespace world {

constexpr const char* slotMachinePath = "slot_1"; // the folder of the slot machine's model

// Each reel repeats a sequence of five symbols, so that each result is within reach whenever the player stops a reel.
// On the first reel, 7 and X alternate. R is the replay, b a bell, c a cherry, M a melon, X a bar, and 7 a seven.
inline game::CasinoSlotWheelData GetSlotWheels() {
    constexpr std::string_view letters = "RbcMX7",
                               strips[] = {"RcM7bRcMXbRcM7bRcMXb", "XRbM7XRbM7XRbM7XRbM7", "MX7bRMX7bRMX7bRMX7bR"};
    constexpr auto first = static_cast<std::size_t>(game::SlotUtility::Pattern::Replay);
    game::CasinoSlotWheelData wheels;
    wheels.patternNum = static_cast<std::int32_t>(strips[0].size());
    for (std::size_t i = 0; i < wheels.wheel.size(); ++i)
        for (const char letter : strips[i])
            wheels.wheel[i].push_back(static_cast<std::uint8_t>(first + letters.find(letter)));
    return wheels;
}

} // namespace world
