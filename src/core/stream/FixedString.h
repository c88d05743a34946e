#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {
class Text;
}

namespace game {

// Builds the text of a label that changes often. Its storage is made once, so appending never allocates; a text longer
// than the capacity, counted in characters, throws std::length_error.
class FixedString {
public:
    explicit FixedString(std::int32_t capacity);

    void Clear();
    FixedString& Append(bool value);
    FixedString& Append(char c) { return Append(std::string_view(&c, 1)); }
    FixedString& Append(std::string_view text);
    FixedString& Append(const char* text) { return Append(std::string_view(text)); }
    // Zeros fill the number up to `minDigit` digits; the sign comes before them.
    FixedString& Append(std::int64_t value, std::int32_t minDigit = 0);
    FixedString& Append(std::int32_t value, std::int32_t minDigit = 0) { return Append(std::int64_t{value}, minDigit); }
    FixedString& Append(double value); // up to six decimals, without trailing zeros

    const std::string& GetText() const { return _text; }
    void Draw(engine::Text& text) const; // shows it there from this frame on

private:
    FixedString& AppendDigits(std::uint64_t value, std::int32_t minDigit);

    std::string _text;
    std::size_t _capacity;
    std::size_t _length = 0; // characters in the text
};

} // namespace game
