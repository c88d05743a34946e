/*
 * Evaluates the reels of a slot machine and makes its weighted random choices. GetTempaiCondition
 * compares two reels and records which symbol would complete a line in each row of the last one;
 * the resulting Tempai can then be queried, or checked against the window of that last reel. The
 * random functions are independent of this and keep no state of their own here.
 */
#include "data/rules/casino/SlotUtility.h"

#include "data/master/casino/MasterCasinoSlotData.h"
#include "engine/app/Random.h"

#include <algorithm>

namespace game {

using SlotPattern = SlotUtility::Pattern;

// Combined results are reduced to their smaller symbol, so the caller must look at the type itself
// to learn about the bonus or bar that comes with it. Values outside the enum become Blank.
SlotPattern SlotUtility::GetPatternFromPatternType(PatternType type) {
    switch (type) {
        case PatternType::Bonus:
            return Pattern::Bonus;
        case PatternType::Bar:
            return Pattern::Bar;
        case PatternType::Mellon:
        case PatternType::MellonAndBonus:
            return Pattern::Mellon;
        case PatternType::Cherry:
        case PatternType::CherryAndBonus:
        case PatternType::CherryAndBar:
            return Pattern::Cherry;
        case PatternType::Bell:
            return Pattern::Bell;
        case PatternType::Replay:
        case PatternType::ReplayAndBonus:
            return Pattern::Replay;
        case PatternType::BonusBell:
            return Pattern::BonusBell;
        case PatternType::SpBell:
            return Pattern::SpBell;
        case PatternType::Blank:
            break;
    }
    return Pattern::Blank;
}

bool SlotUtility::Tempai::Has(Pattern pattern) const {
    return std::ranges::count(horizontal, pattern) + std::ranges::count(diagonal, pattern) > 0;
}

bool SlotUtility::Tempai::IsAny() const {
    const auto isSet = [](Pattern pattern) { return pattern != Pattern::None; };
    return std::ranges::any_of(horizontal, isSet) || std::ranges::any_of(diagonal, isSet);
}

// The window must not contain None, which would equal the entry of a row without a line.
bool SlotUtility::Tempai::IsCompletedBy(const Window& window) const {
    for (std::size_t row = 0; row < window.size(); ++row)
        if (window[row] == horizontal[row] || window[row] == diagonal[row])
            return true;
    return false;
}

SlotUtility::Tempai SlotUtility::GetTempaiCondition(const Window& first, const Window& second, SlotPartsTag last) {
    constexpr Window none{Pattern::None, Pattern::None, Pattern::None};
    Tempai tempai{none, none};
    // None in either window means that its symbols aren't known, so no line can be judged yet.
    if (std::ranges::count(first, Pattern::None) + std::ranges::count(second, Pattern::None) > 0)
        return tempai;
    for (std::size_t row = 0; row < none.size(); ++row) {
        const std::size_t opposite = none.size() - 1 - row;
        if (last != SlotPartsTag::WheelRight && last != SlotPartsTag::WheelCenter)
            continue;
        if (first[row] == second[row])
            tempai.horizontal[row] = first[row];
        // The line runs from the opposite row of the left reel through the middle of the centre
        // reel. For the top row (2), a Bell at the bottom left and one in the centre set
        // diagonal[2] to Bell.
        if (last == SlotPartsTag::WheelRight && first[opposite] == second[1])
            tempai.diagonal[row] = first[opposite];
        if (last == SlotPartsTag::WheelCenter && first[row] == second[opposite])
            tempai.diagonal[row] = first[row];
    }
    return tempai;
}

// The result asks for Bar where Bonus would do, so the last window must also go through
// TreatBonusSameAsBar before it is passed to IsCompletedBy.
SlotUtility::Tempai SlotUtility::GetTempaiConditionTreatBonusSameAsBar(Window first, Window second, SlotPartsTag last) {
    return GetTempaiCondition(TreatBonusSameAsBar(first), TreatBonusSameAsBar(second), last);
}

SlotUtility::Window SlotUtility::TreatBonusSameAsBar(Window window) {
    std::ranges::replace(window, Pattern::Bonus, Pattern::Bar);
    return window;
}

// Checking the value first makes 0 and negative values return false without drawing a number.
bool SlotUtility::GetIsFlag(std::int32_t value) { return value >= 1 && engine::Random::Range(0, value) == 0; }

CasinoSlotConfigKey SlotUtility::DetermineFromList(const MasterCasinoSlotConfigData& weights,
                                                   std::initializer_list<CasinoSlotConfigKey> keys) {
    std::int32_t total = 0;
    for (const CasinoSlotConfigKey key : keys)
        total += weights.GetValue(key);
    // Walks through the weights until the drawn amount is used up. With weights 20, 30 and 50, a
    // draw of 35 leaves 15 after the first key and -15 after the second, which is returned.
    float left = engine::Random::Range(0.f, static_cast<float>(total));
    for (const CasinoSlotConfigKey key : keys) {
        left -= static_cast<float>(weights.GetValue(key));
        if (left <= 0)
            return key;
    }
    // Reached for an empty list; the result is the key with the value 0.
    return {};
}

} // namespace game
