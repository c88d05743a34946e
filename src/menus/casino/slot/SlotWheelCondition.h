/*
 * Records where each reel stopped and which symbols it shows. Init clears the record for a new
 * game, SetWheelCondition fills in one reel as it stops, and the getters serve the evaluation of
 * the symbols and the message to the server. Reels are addressed by tag, which ToIndex turns into
 * a position in the shared array.
 */
#pragma once

#include "data/rules/casino/SlotUtility.h"

#include <algorithm>
#include <vector>

namespace game {

// The symbols of the reels that have stopped in this game.
class SlotWheelCondition {
public:
    using Tag = SlotUtility::SlotPartsTag;
    using Pattern = SlotUtility::Pattern;
    // The default values describe a reel that is still spinning: no symbols, no position.
    struct WheelCondition {
        SlotUtility::Window condition{Pattern::None, Pattern::None, Pattern::None};
        std::int32_t wheelIndex = -1; // position of the middle row's symbol on the reel
        bool isStop = false;
    };

    // Without this call between games, the reels of the last game would still count as stopped.
    void Init() { _wheels = {}; }
    void SetWheelCondition(Tag wheel, const SlotUtility::Window& condition, std::int32_t wheelIndex) {
        Get(wheel) = {condition, wheelIndex, true};
    }
    const SlotUtility::Window& GetWheelCondition(Tag wheel) const { return Get(wheel).condition; }
    bool GetIsStop(Tag wheel) const { return Get(wheel).isStop; }
    bool GetIsStop() const { return std::ranges::all_of(_wheels, &WheelCondition::isStop); }
    // A reel that hasn't stopped has the index -1, which becomes 255 here, so call this after
    // GetIsStop() has returned true.
    std::vector<std::uint8_t> GetWheelIndex() const { // stop positions from the left, as sent to the server
        std::vector<std::uint8_t> indices;
        for (const WheelCondition& wheel : _wheels)
            indices.push_back(static_cast<std::uint8_t>(wheel.wheelIndex));
        return indices;
    }
    // Reels that are still spinning contribute Pattern::None in all rows.
    SlotUtility::Windows GetWheelConditionAll() const {
        return {_wheels[0].condition, _wheels[1].condition, _wheels[2].condition};
    }

    // WheelLeft gives 0 and the tag after it 1. This needs consecutive tags for the reels, and the
    // result isn't checked against the array's size.
    static std::size_t ToIndex(Tag wheel) {
        return static_cast<std::size_t>(wheel) - static_cast<std::size_t>(Tag::WheelLeft);
    }

private:
    WheelCondition& Get(Tag wheel) { return _wheels[ToIndex(wheel)]; }
    const WheelCondition& Get(Tag wheel) const { return _wheels[ToIndex(wheel)]; }

    std::array<WheelCondition, SlotUtility::WheelNum> _wheels;
};

} // namespace game
