#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {
class Text;
}

namespace game {

// A string builder for labels that change often. Allocates its memory once. Appending beyond the capacity, which is
// counted in characters, throws std::length_error.
class FixedString {
public:
    explicit FixedString(std::int32_t capacity);

    void Clear();
    FixedString& Append(bool value);
    FixedString& Append(char c) { return Append(std::string_view(&c, 1)); }
    FixedString& Append(std::string_view text);
    FixedString& Append(const char* text) { return Append(std::string_view(text)); }
    // Pads the number with zeros to `minDigit` digits, not counting the sign.
    FixedString& Append(std::int64_t value, std::int32_t minDigit = 0);
    FixedString& Append(std::int32_t value, std::int32_t minDigit = 0) { return Append(std::int64_t{value}, minDigit); }
    FixedString& Append(double value); // up to six decimals, without trailing zeros

    const std::string& GetText() const { return _text; }
    void Draw(engine::Text& text) const; // sets the label's text

private:
    FixedString& AppendDigits(std::uint64_t value, std::int32_t minDigit);

    std::string _text;
    std::size_t _capacity;
    std::size_t _length = 0; // characters in the text
};

} // namespace game
