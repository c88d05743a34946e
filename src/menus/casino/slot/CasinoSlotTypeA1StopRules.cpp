/*
 * Chooses the position at which a reel comes to rest, within a short slip range after the first
 * reachable one. GetStopIndex remembers that first position, and the private methods address
 * symbols by their offset from it. The left reel brings the wanted symbol into its window, the
 * centre reel aims for the middle row, through which both diagonals pass, and the right reel
 * completes or avoids a line. The right reel reads the windows of the other two from the shared
 * condition, so those must be recorded first.
 */
#include "menus/casino/slot/CasinoSlotTypeA1StopRules.h"

#include "data/master/casino/MasterCasinoSlotData.h"
#include "engine/app/Random.h"

namespace game {

std::int32_t CasinoSlotTypeA1StopRules::GetPositionCount() const { return _wheelData.patternNum; }

// The remainder of a negative number is negative in C++, so count is added before the second
// modulo. With _stoppable 0, offset -1 and 20 positions, -1 becomes 19.
std::int32_t CasinoSlotTypeA1StopRules::GetCandidataIndex(std::int32_t offset) const {
    const std::int32_t count = GetPositionCount();
    return ((_stoppable + offset) % count + count) % count;
}

SlotUtility::Pattern CasinoSlotTypeA1StopRules::GetPattern(std::int32_t offset) const {
    const auto& wheel = _wheelData.wheel[SlotWheelCondition::ToIndex(_partsTag)];
    return static_cast<Pattern>(wheel[static_cast<std::size_t>(GetCandidataIndex(offset))]);
}

// Takes an absolute position: subtracting _stoppable cancels its addition in GetCandidataIndex.
// The symbol at the position itself is in the middle row, the one before it in the bottom row and
// the one after it in the top row.
SlotUtility::Window CasinoSlotTypeA1StopRules::GetWheelCondition(std::int32_t position) const {
    const std::int32_t offset = position - _stoppable;
    return {GetPattern(offset - 1), GetPattern(offset), GetPattern(offset + 1)};
}

// Must run before the private methods, because their offsets count from the _stoppable stored
// here. The argument may equal the number of positions, as results are wrapped.
std::int32_t CasinoSlotTypeA1StopRules::GetStopIndex(std::int32_t stoppable) {
    _stoppable = stoppable;
    switch (_partsTag) {
        case Tag::WheelLeft:
            return GetStopIndexLeft();
        case Tag::WheelCenter:
            return GetStopIndexCenter();
        default:
            return GetStopIndexRight();
    }
}

template <class Condition>
std::optional<std::int32_t> CasinoSlotTypeA1StopRules::FindCandidate(Condition condition) const {
    // Offsets are tried in ascending order, so the reel slips as little as possible.
    for (std::int32_t i = 0; i < SlotUtility::WheelSlipRange; ++i)
        if (condition(GetCandidataIndex(i)))
            return GetCandidataIndex(i);
    return {};
}

std::optional<std::int32_t> CasinoSlotTypeA1StopRules::TryGetStopIndexForMiddleLine(Pattern pattern) const {
    return FindCandidate([&](std::int32_t position) { return GetWheelCondition(position)[1] == pattern; });
}

std::optional<std::int32_t> CasinoSlotTypeA1StopRules::TryGetStopIndexForBonus() const {
    if (!SlotUtility::IsBonusWait(_mode))
        return {};
    // RegularWait looks for a bar, any other waiting mode for a bonus symbol. If none is in reach,
    // the result is empty and the caller applies its own rule.
    return TryGetStopIndexForMiddleLine(_mode == Mode::RegularWait ? Pattern::Bar : Pattern::Bonus);
}

std::int32_t CasinoSlotTypeA1StopRules::GetHarmlessIndex(std::int32_t place) const {
    // Five successive positions contain each remainder once: with place 2 and _stoppable 9, the
    // search passes 9, 10 and 11 and takes 12. Across the end of a reel whose count is not a
    // multiple of 5, the remainder can be absent, hence the fallback.
    return FindCandidate([=](std::int32_t position) { return position % 5 == place; }).value_or(GetCandidataIndex(0));
}

// Left reel

std::int32_t CasinoSlotTypeA1StopRules::GetStopIndexLeft() const {
    switch (_pattern) {
        case Pattern::Blank:
            if (SlotUtility::IsBonusWait(_mode)) { // while a bonus is pending, bars are equivalent to bonus symbols
                if (const auto bar = TryGetStopIndexForMiddleLine(Pattern::Bar))
                    return *bar;
                if (const auto bonus = TryGetStopIndexForMiddleLine(Pattern::Bonus))
                    return *bonus;
            }
            // The cherry at -1 would be in the bottom row at offset 0; one step further it has
            // left the window.
            if (GetPattern(-1) == Pattern::Cherry)
                return GetCandidataIndex(1);
            // Stopping at offset 3 shows the symbols 2 to 4, so cherries at 0 and 1 have already
            // passed.
            if (GetPattern(0) == Pattern::Cherry || GetPattern(1) == Pattern::Cherry)
                return GetCandidataIndex(engine::Random::Range(3, 5));
            return GetCandidataIndex(0);
        case Pattern::Replay:
        case Pattern::Bell:
            return GetStopIndexLeftForLine();
        case Pattern::Cherry: // stops a cherry in the bottom row
            // The bottom row shows the symbol before the stop position, so a cherry at i needs the
            // stop i + 1. The loop ends one earlier to keep that stop within the slip range.
            for (std::int32_t i = 0; i < SlotUtility::WheelSlipRange - 1; ++i)
                if (GetPattern(i) == Pattern::Cherry)
                    return GetCandidataIndex(i + 1);
            return GetCandidataIndex(0);
        case Pattern::Mellon:
            return GetStopIndexLeftForMellon();
        case Pattern::BonusBell:
        case Pattern::SpBell:
            return GetStopIndexLeftForBell();
        default:
            return TryGetStopIndexForMiddleLine(_pattern).value_or(GetCandidataIndex(0));
    }
}

// Returns the stop position that puts the symbol `_pattern` in any row, without a cherry in the bottom one.
std::int32_t CasinoSlotTypeA1StopRules::GetStopIndexLeftForLine() const {
    if (GetPattern(-1) == _pattern) {
        // Whether the reel's symbol at index 1 is a cherry. GetPattern adds _stoppable to the given index.
        const bool isBehindCherry = GetPattern(1 - _stoppable) == Pattern::Cherry;
        return isBehindCherry ? TryGetStopIndexForMiddleLine(_pattern).value_or(GetCandidataIndex(0))
                              : GetCandidataIndex(0);
    }
    if (GetPattern(0) == _pattern)
        return GetCandidataIndex(0);
    if (GetPattern(1) == _pattern)
        return GetCandidataIndex(1);
    // Stopping at i puts the symbol at i + 1 in the top row and the one at i - 1 in the bottom
    // row. If the latter is a cherry, one more step drops it and moves the wanted symbol to the
    // middle: for i = 2, the window 1 to 3 becomes 2 to 4.
    for (std::int32_t i = 1; i < SlotUtility::WheelSlipRange - 1; ++i)
        if (GetPattern(i + 1) == _pattern)
            return GetCandidataIndex(GetPattern(i - 1) == Pattern::Cherry ? i + 1 : i);
    return GetCandidataIndex(0);
}

// Returns the stop position that puts a melon in the top row, or else in the bottom one, since melons win on diagonal
// lines.
std::int32_t CasinoSlotTypeA1StopRules::GetStopIndexLeftForMellon() const {
    for (std::int32_t i = 1; i < SlotUtility::WheelSlipRange - 1; ++i)
        if (GetPattern(i + 1) == Pattern::Mellon)
            return GetCandidataIndex(i);
    if (GetPattern(1) == Pattern::Mellon)
        return GetCandidataIndex(0);
    // A cherry at 0 would be in the middle row at offset 0 and in the bottom row at 1, so the stop
    // at 2 passes both it and the melon.
    if (GetPattern(-1) == Pattern::Mellon)
        return GetCandidataIndex(GetPattern(0) == Pattern::Cherry ? 2 : 0);
    // Stopping at 1 puts the melon in the bottom row. With a cherry right after it, the stop at 3
    // shows 2 to 4 and leaves both out.
    if (GetPattern(0) == Pattern::Mellon)
        return GetCandidataIndex(GetPattern(1) == Pattern::Cherry ? 3 : 1);
    return GetCandidataIndex(0);
}

std::int32_t CasinoSlotTypeA1StopRules::GetStopIndexLeftForBell() const {
    if (GetPattern(-1) == Pattern::Bell || GetPattern(0) == Pattern::Bell)
        return GetCandidataIndex(0);
    if (GetPattern(1) == Pattern::Bell)
        return GetCandidataIndex(1);
    // A bell further on is stopped in the top row, the first one in which it appears.
    for (std::int32_t i = 1; i < SlotUtility::WheelSlipRange - 1; ++i)
        if (GetPattern(i + 1) == Pattern::Bell)
            return GetCandidataIndex(i);
    return GetCandidataIndex(0);
}

// Centre reel

std::int32_t CasinoSlotTypeA1StopRules::GetStopIndexCenter() const {
    constexpr std::int32_t harmless = 2;
    switch (_pattern) {
        case Pattern::Blank:
            return TryGetStopIndexForBonus().value_or(GetHarmlessIndex(harmless));
        case Pattern::Cherry:
            return GetHarmlessIndex(harmless);
        case Pattern::BonusBell:
        case Pattern::SpBell:
            return TryGetStopIndexForMiddleLine(Pattern::Bell).value_or(GetCandidataIndex(0));
        default:
            return TryGetStopIndexForMiddleLine(_pattern).value_or(GetCandidataIndex(0));
    }
}

// Right reel

std::int32_t CasinoSlotTypeA1StopRules::GetStopIndexRight() const {
    constexpr std::int32_t harmless = 1;
    switch (_pattern) {
        case Pattern::Blank:
            return GetStopIndexRightForBlank();
        case Pattern::Replay:
        case Pattern::Bell:
            return GetStopIndexRightForLine(_pattern);
        case Pattern::BonusBell:
        case Pattern::SpBell:
            return GetStopIndexRightForLine(Pattern::Bell);
        case Pattern::Mellon:
            return GetStopIndexRightForMellon();
        case Pattern::Cherry: {
            if (SlotUtility::IsBonusWait(_mode)) {
                if (const auto bar = TryGetStopIndexForMiddleLine(Pattern::Bar))
                    return *bar;
                if (const auto bonus = TryGetStopIndexForMiddleLine(Pattern::Bonus))
                    return *bonus;
            }
            const SlotUtility::Window& left = _condition.GetWheelCondition(Tag::WheelLeft);
            const auto tempai =
                SlotUtility::GetTempaiCondition(left, _condition.GetWheelCondition(Tag::WheelCenter), Tag::WheelRight);
            // A cherry in the bottom row of the left reel shows the result already, and without
            // two matching symbols no line can be completed. Otherwise the first window that
            // completes none is taken.
            if (left[0] == Pattern::Cherry || !tempai.IsAny())
                return GetHarmlessIndex(harmless);
            return FindCandidate(
                       [&](std::int32_t position) { return !tempai.IsCompletedBy(GetWheelCondition(position)); })
                .value_or(GetCandidataIndex(0));
        }
        default:
            return TryGetStopIndexForMiddleLine(_pattern).value_or(GetCandidataIndex(0));
    }
}

// Avoids complete lines, and those that mix bars and bonus symbols, which players would mistake for a bonus.
std::int32_t CasinoSlotTypeA1StopRules::GetStopIndexRightForBlank() const {
    constexpr std::int32_t harmless = 2;
    if (const auto bonus = TryGetStopIndexForBonus())
        return *bonus;
    const auto tempai = SlotUtility::GetTempaiConditionTreatBonusSameAsBar(
        _condition.GetWheelCondition(Tag::WheelLeft), _condition.GetWheelCondition(Tag::WheelCenter), Tag::WheelRight);
    if (!tempai.IsAny())
        return GetHarmlessIndex(harmless);
    // tempai counts bonus symbols as bars, so the window has to be converted in the same way
    // before the comparison. After a bonus symbol and a bar on one line, either of them on the
    // right reel would complete it and is rejected.
    const bool isNearBonus = tempai.Has(Pattern::Bar);
    return FindCandidate([&](std::int32_t position) {
               const SlotUtility::Window window = GetWheelCondition(position);
               return !tempai.IsCompletedBy(isNearBonus ? SlotUtility::TreatBonusSameAsBar(window) : window);
           })
        .value_or(GetCandidataIndex(0));
}

std::int32_t CasinoSlotTypeA1StopRules::GetStopIndexRightForLine(Pattern pattern) const {
    const auto tempai = SlotUtility::GetTempaiCondition(
        _condition.GetWheelCondition(Tag::WheelLeft), _condition.GetWheelCondition(Tag::WheelCenter), Tag::WheelRight);
    // row is the right reel's own row, reached along a horizontal or a diagonal line. The first
    // row that waits for the pattern decides; if the symbol cannot reach it, further rows are not
    // tried.
    for (std::size_t row = 0; row < tempai.horizontal.size(); ++row)
        if (tempai.horizontal[row] == pattern || tempai.diagonal[row] == pattern)
            return FindCandidate([&](std::int32_t position) { return GetWheelCondition(position)[row] == pattern; })
                .value_or(GetCandidataIndex(0));
    return GetCandidataIndex(0);
}

// Returns the stop position that puts a melon in the row opposite to that of the left reel, to complete a diagonal
// line.
std::int32_t CasinoSlotTypeA1StopRules::GetStopIndexRightForMellon() const {
    if (_condition.GetWheelCondition(Tag::WheelLeft)[0] == Pattern::Mellon)
        return FindCandidate([&](std::int32_t position) { return GetWheelCondition(position)[2] == Pattern::Mellon; })
            .value_or(GetCandidataIndex(0));
    // Here the melon has to go to the bottom row, which shows the symbol before the stop position,
    // hence i + 1.
    for (std::int32_t i = 0; i < SlotUtility::WheelSlipRange - 1; ++i)
        if (GetPattern(i) == Pattern::Mellon)
            return GetCandidataIndex(i + 1);
    return GetCandidataIndex(0);
}

} // namespace game
