#pragma once

#include "data/player/status/PassiveData.h"
#include "platform/math/MathHelper.h"

#include <array>
#include <bit>
#include <concepts>
#include <cstdint>

namespace game {

// A record that only consists of 32-bit numbers. Arithmetic operates on each field: sums wrap around, percentages
// saturate.
template <class T>
concept StatusNumbers = std::same_as<T, ElementalData> || std::same_as<T, CharacterStatusBaseParameter> ||
    std::same_as<T, CharacterStatusEquipParameter> || std::same_as<T, PassiveNumbers>;

template <StatusNumbers Record>
auto ToNumbers(const Record& record) { // returns the fields as an array, in order
    return std::bit_cast<std::array<std::int32_t, sizeof(Record) / sizeof(std::int32_t)>>(record);
}

template <class Compute, StatusNumbers Record, std::same_as<Record>... Others>
Record ComputeNumbers(Compute compute, const Record& record, const Others&... others) {
    const auto computeAll = [&](auto numbers, const auto&... otherNumbers) {
        for (std::size_t i = 0; i < numbers.size(); ++i)
            numbers[i] = compute(numbers[i], otherNumbers[i]...);
        return std::bit_cast<Record>(numbers);
    };
    return computeAll(ToNumbers(record), ToNumbers(others)...);
}

constexpr std::int32_t AddWrapping(std::int32_t a, std::int32_t b) {
    return static_cast<std::int32_t>(static_cast<std::uint32_t>(a) + static_cast<std::uint32_t>(b));
}

template <StatusNumbers Record>
Record operator+(const Record& lhs, const Record& rhs) {
    return ComputeNumbers(AddWrapping, lhs, rhs);
}

template <StatusNumbers Record>
Record& operator+=(Record& lhs, const Record& rhs) {
    return lhs = lhs + rhs;
}

template <StatusNumbers Record>
Record operator-(const Record& lhs, const Record& rhs) {
    return ComputeNumbers([](std::int32_t a, std::int32_t b) { return AddWrapping(a, AddWrapping(~b, 1)); }, lhs, rhs);
}

// Returns lhs + rhs * percentage / denominator for each field.
template <StatusNumbers Record>
Record AddPercentage2(const Record& lhs, std::int32_t percentage, const Record& rhs, std::int32_t denominator) {
    return ComputeNumbers(
        [&](std::int32_t a, std::int32_t b) {
            return AddWrapping(a, MathHelper::Percentage2(percentage, b, denominator));
        },
        lhs, rhs);
}

// Like AddPercentage2, with a separate percentage for each field.
template <StatusNumbers Record>
Record AddEachPercentage2(const Record& lhs, const Record& percentages, const Record& rhs, std::int32_t denominator) {
    return ComputeNumbers(
        [&](std::int32_t a, std::int32_t percentage, std::int32_t b) {
            return AddWrapping(a, MathHelper::Percentage2(percentage, b, denominator));
        },
        lhs, percentages, rhs);
}

// Converts the record. Both types have the same fields in the same order.
inline CharacterStatusEquipParameter ToEquipParameter(const CharacterStatusBaseParameter& parameter) {
    return std::bit_cast<CharacterStatusEquipParameter>(parameter);
}

inline PassiveData operator+(const PassiveData& lhs, const PassiveData& rhs) {
    return {static_cast<const PassiveNumbers&>(lhs) + static_cast<const PassiveNumbers&>(rhs), lhs.stun || rhs.stun,
            lhs.dualWeaponEnabled || rhs.dualWeaponEnabled};
}

} // namespace game
