#pragma once

#include <array>
#include <cstddef>

namespace game {

// An array indexed by the values of an enumeration that starts at 0.
template <class Enum, class T, std::size_t Count = static_cast<std::size_t>(Enum::Max)>
class EnumArray : public std::array<T, Count> {
public:
    T& operator[](Enum key) { return std::array<T, Count>::operator[](static_cast<std::size_t>(key)); }
    const T& operator[](Enum key) const { return std::array<T, Count>::operator[](static_cast<std::size_t>(key)); }
};

} // namespace game
