/*
 * Builds label text in a string that is reserved up front. The overloads for numbers turn their
 * value into digits and pass them to the text overload, the one place that checks the capacity and
 * counts characters.
 */
#include "core/stream/FixedString.h"

#include "engine/canvas/Text.h"
#include "engine/text/Utf.h"

#include <charconv>
#include <cmath>
#include <stdexcept>

namespace game {

FixedString::FixedString(std::int32_t capacity) : _capacity(capacity) {
    _text.reserve(_capacity * 4); // maximum number of UTF-8 bytes per character
}

void FixedString::Clear() {
    _text.clear();
    _length = 0;
}

FixedString& FixedString::Append(bool value) { return Append(value ? "True" : "False"); }

FixedString& FixedString::Append(std::string_view text) {
    const std::size_t length = engine::CountCodePoints(text);
    // The length never exceeds the capacity, so the subtraction can't wrap. Throwing before the
    // text is changed leaves it and its length consistent.
    if (length > _capacity - _length)
        throw std::length_error("text longer than its fixed capacity");
    _text += text;
    _length += length;
    return *this;
}

FixedString& FixedString::Append(std::int64_t value, std::int32_t minDigit) {
    const auto bits = static_cast<std::uint64_t>(value);
    if (value < 0)
        Append('-');
    // Negating in unsigned arithmetic also works for the smallest 64-bit value, whose magnitude
    // has no signed counterpart.
    return AppendDigits(value < 0 ? 0 - bits : bits, minDigit);
}

FixedString& FixedString::Append(double value) {
    constexpr std::uint64_t kUnit = 1'000'000;
    constexpr double kLargest = 1e12; // still exact to six decimals
    // Add a small offset, so that 2.3, which is stored as slightly less, isn't truncated to 2.299999.
    const auto millionths = static_cast<std::uint64_t>(std::fmin(std::fabs(value), kLargest) * kUnit + 1e-3);
    if (value < 0)
        Append('-');
    AppendDigits(millionths / kUnit, 0);
    std::uint64_t fraction = millionths % kUnit;
    if (fraction == 0)
        return *this;
    // The width preserves zeros after the point. For 2.05 the fraction 50000 shrinks to 5 and the
    // width to 2, which gives "05".
    std::int32_t width = 6;
    for (; fraction % 10 == 0; fraction /= 10)
        --width;
    return Append('.').AppendDigits(fraction, width);
}

void FixedString::Draw(engine::Text& text) const { text.SetText(_text); }

FixedString& FixedString::AppendDigits(std::uint64_t value, std::int32_t minDigit) {
    // The largest 64-bit value has 20 digits, so the conversion always fits.
    char digits[20];
    const char* end = std::to_chars(digits, digits + sizeof digits, value).ptr;
    for (auto count = end - digits; count < minDigit; ++count)
        Append('0');
    return Append(std::string_view(digits, end - digits));
}

} // namespace game
