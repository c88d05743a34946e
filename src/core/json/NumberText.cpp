/*
 * Formats doubles with std::to_chars, independent of the locale, and writes the exponent with a
 * capital E.
 */
#include "core/json/NumberText.h"

#include <algorithm>
#include <charconv>

namespace game {

std::string WriteDouble(double value, int digits) {
    // Enough for 17 digits: -1.7976931348623157E+308 has 24 characters.
    char buffer[32];
    const auto result = std::to_chars(buffer, std::end(buffer), value, std::chars_format::general, digits);
    std::string text(buffer, result.ptr);
    std::replace(text.begin(), text.end(), 'e', 'E');
    return text;
}

} // namespace game
