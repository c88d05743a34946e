/*
 * Converts chip and bet types to amounts through tables indexed by the enum values, and splits an
 * amount into chips. The tables must keep the order of their enums.
 */
#include "data/rules/casino/CasinoUtility.h"

#include <algorithm>
#include <cstddef>
#include <iterator>
#include <numeric>

namespace game {
namespace {

constexpr std::int32_t chipValues[] = {1, 5, 25, 100}, chipsForNext[] = {5, 5, 4, 999},
                       betValues[] = {1, 5, 25, 100, 500, 1000, 5000};

template <class Type, std::size_t Count>
std::int32_t GetChipNumber(const std::int32_t (&values)[Count], Type type, std::int32_t otherwise) {
    // None is -1 and becomes a huge index, and Num equals the table size, so both give the
    // fallback value.
    const auto index = static_cast<std::size_t>(type);
    return index < Count ? values[index] : otherwise;
}

} // namespace

std::int32_t CasinoUtility::GetValueByChipType(CasinoChipType type) { return GetChipNumber(chipValues, type, 0); }

CasinoChipType CasinoUtility::GetChipTypeByValue(std::int32_t value) {
    const auto* const found = std::ranges::find(chipValues, value);
    return found == std::end(chipValues) ? CasinoChipType::None
                                         : static_cast<CasinoChipType>(found - std::begin(chipValues));
}

std::int32_t CasinoUtility::GetValueByBetType(CasinoChipBetType type) { return GetChipNumber(betValues, type, 0); }

std::int32_t CasinoUtility::GetUpperShiftCountByCasinoChipType(CasinoChipType type) {
    return GetChipNumber(chipsForNext, type, -1);
}

std::array<std::int32_t, 4> CasinoUtility::GetBetPatternByMedalNum(std::int32_t medalNum) {
    std::array<std::int32_t, 4> counts{};
    // A negative amount counts as 0 and gives no chips.
    std::int32_t rest = std::max(medalNum, 0);
    // Taking the largest chips first gives the fewest, because each chip value divides the next
    // one. 137 becomes one 100, one 25, two 5s and two 1s, stored as {2, 2, 1, 1}.
    for (std::size_t type = counts.size(); type-- > 0;) {
        counts[type] = rest / chipValues[type];
        rest %= chipValues[type];
    }
    return counts;
}

std::int32_t CasinoUtility::GetMinBetChipCountByMedalNum(std::int32_t medalNum) {
    const auto counts = GetBetPatternByMedalNum(medalNum);
    return std::accumulate(counts.begin(), counts.end(), 0);
}

} // namespace game
