/*
 * Writes values as readable text for test messages. `PrintName` cuts an enumerator out of a list
 * that the compiler wrote, while the `PrintTo` overloads, which gtest finds by the type of the
 * argument, format vectors, colours, rectangles and dates, some of them through `PrintNumbers`.
 */
#include "Printers.h"

#include "core/util/DateTime.h"
#include "engine/math/Matrix.h"
#include "engine/math/Vector.h"

#include <initializer_list>
#include <ostream>
#include <string_view>

namespace {

// The numbers 1 and 2.5 become "(1, 2.5)": `exchange` returns the opening bracket once and leaves
// the comma for later numbers.
void PrintNumbers(std::initializer_list<float> numbers, std::ostream& out) {
    const char* separator = "(";
    for (const float number : numbers)
        out << std::exchange(separator, ", ") << number;
    out << ')';
}

} // namespace

namespace printers {

// The list looks like "... Values = {game::Job::Baker, game::Job::Smith, (game::Job)2, ...}]", with other brackets by
// other compilers.
void PrintName(const char* names, long long value, int count, std::ostream& out) {
    constexpr std::string_view start = "Values = ";
    std::string_view rest = names;
    // The extra 1 skips the opening bracket of the list.
    rest.remove_prefix(rest.find(start) + start.size() + 1);
    if (value >= 0 && value < count) {
        // The position in the list equals the value: 1 drops the text up to the first comma and
        // leaves `game::Job::Smith` in front.
        for (long long i = 0; i < value; ++i)
            rest.remove_prefix(rest.find(", ") + 2);
        // A value without an enumerator is listed as a cast such as `(game::Job)2`; it falls
        // through and prints as "the value 2", as do values outside the list.
        if (const std::string_view name = rest.substr(0, rest.find_first_of(",}>")); !name.starts_with('(')) {
            out << name;
            return;
        }
    }
    out << "the value " << value;
}

} // namespace printers

namespace engine {

void PrintTo(const Vector2& value, std::ostream* out) { PrintNumbers({value.x, value.y}, *out); }
void PrintTo(const Vector3& value, std::ostream* out) { PrintNumbers({value.x, value.y, value.z}, *out); }
void PrintTo(const Quaternion& value, std::ostream* out) {
    PrintTo(value.EulerAngles(), out);
    *out << " degrees";
}
void PrintTo(const Color& value, std::ostream* out) { PrintNumbers({value.r, value.g, value.b, value.a}, *out); }
void PrintTo(const Color32& value, std::ostream* out) {
    *out << '(' << int{value.r} << ", " << int{value.g} << ", " << int{value.b} << ", " << int{value.a} << ')';
}
void PrintTo(const Rect& value, std::ostream* out) {
    PrintNumbers({value.x, value.y}, *out);
    *out << ", size " << value.width << " x " << value.height;
}

} // namespace engine

namespace game {

void PrintTo(const DateTime& value, std::ostream* out) { *out << value.ToText(); }

} // namespace game
