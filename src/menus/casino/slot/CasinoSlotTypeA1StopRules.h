#pragma once

#include "menus/casino/slot/SlotWheelCondition.h"

#include <optional>

namespace game {

struct CasinoSlotWheelData;

// Determines where a reel stops: at the next position or one of the four after it, so that the reels show the result
// decided by the server, and no other line.
class CasinoSlotTypeA1StopRules {
public:
    using Tag = SlotUtility::SlotPartsTag;
    using Pattern = SlotUtility::Pattern;
    using Mode = SlotUtility::Mode;

    CasinoSlotTypeA1StopRules(const CasinoSlotWheelData& wheelData, const SlotWheelCondition& condition, Tag wheel)
        : _wheelData(wheelData), _condition(condition), _partsTag(wheel) {}

    void Set(Pattern pattern, Mode mode) { // the result that the reels must show
        _pattern = pattern;
        _mode = mode;
    }
    std::int32_t GetStopIndex(std::int32_t stoppable); // stoppable: the next position at which the reel can stop
    SlotUtility::Window GetWheelCondition(std::int32_t position) const;
    std::int32_t GetPositionCount() const;

private:
    std::int32_t GetStopIndexLeft() const;
    std::int32_t GetStopIndexLeftForLine() const;
    std::int32_t GetStopIndexLeftForMellon() const;
    std::int32_t GetStopIndexLeftForBell() const;
    std::int32_t GetStopIndexCenter() const;
    std::int32_t GetStopIndexRight() const;
    std::int32_t GetStopIndexRightForBlank() const;
    std::int32_t GetStopIndexRightForLine(Pattern pattern) const;
    std::int32_t GetStopIndexRightForMellon() const;

    Pattern GetPattern(std::int32_t offset) const; // the symbol `offset` positions after _stoppable
    std::int32_t GetCandidataIndex(std::int32_t offset) const;
    template <class Condition> // a predicate that takes a position
    std::optional<std::int32_t> FindCandidate(Condition condition) const;
    std::optional<std::int32_t> TryGetStopIndexForMiddleLine(Pattern pattern) const;
    std::optional<std::int32_t> TryGetStopIndexForBonus() const; // for the symbol of the pending bonus
    // Returns a stop position for when this reel can show any symbol: the reachable one whose remainder modulo 5 is
    // `place`, or the first reachable one if there is none.
    std::int32_t GetHarmlessIndex(std::int32_t place) const;

    const CasinoSlotWheelData& _wheelData;
    const SlotWheelCondition& _condition;
    const Tag _partsTag;
    Pattern _pattern = Pattern::Blank;
    Mode _mode = Mode::Normal;
    std::int32_t _stoppable = 0;
};

} // namespace game
