// Makes the messages of failed tests readable: they name enumerators, and show vectors and colours as numbers. The
// build includes this file before each source file of the tests.
#pragma once

#include <iosfwd>
#include <type_traits>
#include <utility>

namespace printers {

// Contains the names of all values, as the compiler writes them. A single function for each enumeration compiles far
// faster than one for each value.
template <class Enum, Enum... Values>
const char* ListNames() {
    return __PRETTY_FUNCTION__;
}
template <class Enum, int... Values>
const char* ListNames(std::integer_sequence<int, Values...>) {
    return ListNames<Enum, static_cast<Enum>(Values)...>();
}

void PrintName(const char* names, long long value, int count, std::ostream& out);

template <class Enum>
concept ScopedEnum = std::is_enum_v<Enum> && !std::is_convertible_v<Enum, int>;

template <ScopedEnum Enum>
void PrintTo(const Enum& value, std::ostream* out) {
    constexpr int count = 256; // larger values are printed as numbers
    PrintName(ListNames<Enum>(std::make_integer_sequence<int, count>()), static_cast<long long>(value), count, *out);
}

} // namespace printers

// gtest looks for these functions in the namespace of the value.
namespace engine {
struct Vector2;
struct Vector3;
struct Quaternion;
struct Color;
struct Color32;
struct Rect;
void PrintTo(const Vector2& value, std::ostream* out);
void PrintTo(const Vector3& value, std::ostream* out);
void PrintTo(const Quaternion& value, std::ostream* out);
void PrintTo(const Color& value, std::ostream* out);
void PrintTo(const Color32& value, std::ostream* out);
void PrintTo(const Rect& value, std::ostream* out);
using printers::PrintTo;
} // namespace engine

namespace game {
struct DateTime;
void PrintTo(const DateTime& value, std::ostream* out);
using printers::PrintTo;
} // namespace game

namespace server {
using printers::PrintTo;
}
