/*
 * Parses JSON by recursive descent. ReadValue chooses a reader by the next character, and the
 * readers for arrays and objects call it again for their contents. They share the position `_at`,
 * and the first error makes all of them return false up to TryDecode. The syntax is lenient:
 * surplus or absent commas are accepted, and text after the first value is ignored.
 */
#include "core/json/JsonDecoder.h"

#include "core/text/CharCode.h"
#include "engine/text/Utf.h"

#include <charconv>

namespace game {

// Keeps only pointers into the text, which must therefore outlive the reader.
class JsonReader {
public:
    explicit JsonReader(std::string_view text) : _at(text.data()), _end(text.data() + text.size()) {}

    bool ReadValue(JsonValue& value) {
        SkipSpace();
        if (_at == _end)
            return false;
        switch (*_at) {
            case '"': {
                std::string text;
                const bool good = ReadString(text);
                if (good)
                    value = std::move(text);
                return good;
            }
            case '{':
                return ReadNested(&JsonReader::ReadObject, value);
            case '[':
                return ReadNested(&JsonReader::ReadArray, value);
            case 't':
                value = true;
                return ReadWord("true");
            case 'f':
                value = false;
                return ReadWord("false");
            case 'n':
                return ReadWord("null");
            default:
                // A number can't start with a plus sign or a decimal point.
                return (*_at == '-' || IsDigit(*_at)) && ReadNumber(value);
        }
    }

private:
    // Limits the recursion, so that deeply nested text fails instead of exhausting the stack. 512
    // levels are accepted; the next one fails.
    static constexpr int kDeepest = 512;

    static bool IsDigit(char c) { return c >= '0' && c <= '9'; }

    void SkipSpace() {
        while (_at != _end && (*_at == ' ' || *_at == '\n' || *_at == '\t' || *_at == '\r'))
            ++_at;
    }

    bool ReadWord(std::string_view word) {
        if (!std::string_view(_at, static_cast<std::size_t>(_end - _at)).starts_with(word))
            return false;
        _at += word.size();
        return true;
    }

    // Steps over the opening bracket, so `read` starts at the contents. The depth is restored on
    // failure as well.
    bool ReadNested(bool (JsonReader::*read)(JsonValue&), JsonValue& value) {
        if (_depth == kDeepest)
            return false;
        ++_at;
        ++_depth;
        const bool good = (this->*read)(value);
        if (!good)
            value = nullptr; // discard an incomplete array or object
        --_depth;
        return good;
    }

    // Moves to the next element. Returns false at the end of the list or of the text; `_at` tells which.
    bool FindElement(char closing) {
        // Commas are skipped like spaces, so "[1,,2,]" and "[1 2]" both give two elements.
        for (SkipSpace(); _at != _end && *_at == ','; SkipSpace())
            ++_at;
        return _at != _end && *_at != closing;
    }
    // Called when FindElement has returned false: `_at` is then at the closing bracket, or at the
    // end of an unfinished list.
    bool Close() {
        if (_at == _end)
            return false;
        ++_at;
        return true;
    }

    bool ReadArray(JsonValue& value) {
        JsonArray array;
        while (FindElement(']'))
            if (!ReadValue(array.emplace_back()))
                return false;
        value = std::move(array);
        return Close();
    }

    bool ReadObject(JsonValue& value) {
        JsonObject object;
        while (FindElement('}')) {
            JsonMember& member = object._members.emplace_back();
            if (*_at != '"' || !ReadString(member.name))
                return false;
            SkipSpace();
            // The order matters: test for the end, read and pass the colon, then read the value.
            if (_at == _end || *_at++ != ':' || !ReadValue(member.value))
                return false;
        }
        object.DropRepeated();
        value = std::move(object);
        return Close();
    }

    // Collects all characters that may occur in a number, then requires from_chars() to use up
    // exactly these, so "1-2" and "1.2.3" fail. The `| 0x20` turns 'E' into 'e'.
    bool ReadNumber(JsonValue& value) {
        const char* begin = _at;
        bool whole = true;
        for (; _at != _end && (IsDigit(*_at) || *_at == '+' || *_at == '-' || *_at == '.' || (*_at | 0x20) == 'e');
             ++_at)
            whole = whole && *_at != '.' && (*_at | 0x20) != 'e';
        // Whole numbers don't go through double, which would lose digits: it can't hold
        // 9007199254740993, for example.
        if (whole)
            return ReadWhole(begin, value);
        double number = 0;
        const auto [end, error] = std::from_chars(begin, _at, number);
        // Numbers beyond the range of double, such as 1e999, fail as well.
        const bool good = error == std::errc() && end == _at;
        value = good ? number : 0.;
        return good;
    }

    bool ReadWhole(const char* begin, JsonValue& value) {
        std::int64_t number = 0;
        const auto [end, error] = std::from_chars(begin, _at, number);
        value = number;
        if (error == std::errc() && end == _at)
            return true;
        value = 0;
        // Numbers that only fit into an unsigned 64-bit integer become negative.
        std::uint64_t large = 0;
        // 18446744073709551615 becomes -1; anything larger fails. So do numbers below the signed
        // range, since a minus sign isn't accepted for an unsigned type.
        const auto [largeEnd, largeError] = std::from_chars(begin, _at, large);
        if (largeError != std::errc() || largeEnd != _at)
            return false;
        value = static_cast<std::int64_t>(large);
        return true;
    }

    // Copies the runs between escapes in one piece. `_at` must be at the opening quote, and ends
    // up behind the closing one.
    bool ReadString(std::string& text) {
        const char* begin = ++_at;
        while (true) {
            while (_at != _end && *_at != '"' && *_at != '\\')
                ++_at;
            if (_at == _end)
                return false;
            text.append(begin, _at);
            // The run has ended at a quote or a backslash, and either is consumed here.
            if (*_at++ == '"')
                return true;
            if (!ReadEscape(text))
                return false;
            begin = _at;
        }
    }

    bool ReadEscape(std::string& text) {
        if (_at == _end)
            return false;
        // The strings correspond by index: 'n' is at index 5, as is the line feed. Unknown escapes
        // are errors.
        constexpr std::string_view names = "\"\\/bfnrt", meanings = "\"\\/\b\f\n\r\t";
        const char name = *_at++;
        if (name != 'u') {
            const std::size_t index = names.find(name);
            if (index != names.npos)
                text += meanings[index];
            return index != names.npos;
        }
        std::int32_t unit;
        if (!ReadUnit(unit))
            return false;
        char32_t character = static_cast<char32_t>(unit);
        // Characters above 0xFFFF are written as two escapes. For D83D and DE00, the low ten bits
        // are 0x3D and 0x200, which gives 0x10000 + 0xF400 + 0x200 = 0x1F600. If the second escape
        // isn't a low surrogate, `_at` goes back, so that it is read as a separate character.
        if (CharCode::IsHighSurrogate(character) && _end - _at >= 6 && _at[0] == '\\' && _at[1] == 'u') {
            const char* back = _at;
            _at += 2;
            std::int32_t low;
            if (!ReadUnit(low))
                return false;
            if (CharCode::IsLowSurrogate(static_cast<char32_t>(low)))
                character = 0x10000 + ((character & 0x3FF) << 10 | (static_cast<char32_t>(low) & 0x3FF));
            else
                _at = back;
        }
        engine::AppendUtf8(text, character);
        return true;
    }

    // Reads exactly four hex digits: "00e9" gives 14 * 16 + 9 = 233.
    bool ReadUnit(std::int32_t& unit) {
        if (_end - _at < 4)
            return false;
        unit = 0;
        for (int i = 0; i < 4; ++i) {
            // Where char is signed, a byte above 0x7F would turn into a huge value without the
            // cast to unsigned char.
            const std::int32_t digit = CharCode::HexToInt(static_cast<char32_t>(static_cast<unsigned char>(*_at++)));
            if (digit < 0)
                return false;
            unit = unit * 16 + digit;
        }
        return true;
    }

    const char* _at;
    const char* _end;
    int _depth = 0;
};

bool JsonDecoder::TryDecode(std::string_view json, JsonValue& value) {
    // ReadValue doesn't assign anything for `null`, an unfinished string or empty text, so set
    // this beforehand.
    value = nullptr;
    return JsonReader(json).ReadValue(value);
}

JsonValue JsonDecoder::Decode(std::string_view json) {
    JsonValue value;
    // The return value is dropped, so callers who must tell a broken array or object from a real
    // null need TryDecode.
    TryDecode(json, value);
    return value;
}

} // namespace game
