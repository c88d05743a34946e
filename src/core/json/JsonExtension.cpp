/*
 * Reads typed values from JSON objects and arrays in a strict and a tolerant way. The Get
 * functions end in CastJson, which accepts one exact type and returns a pointer into the
 * container, so strings, objects and arrays aren't copied. For bools and numbers, CastMember and
 * CastElement first reject JSON null and then return a copy. The TryGet functions look at the
 * stored type themselves, and on a false result they leave the output empty, zero, false or null.
 */
#include "core/json/JsonExtension.h"

#include "core/json/NumberText.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

namespace game {
namespace {

// Returns null if the value is absent or JSON null.
template <class T>
const T* CastJson(const JsonValue* value) {
    if (!value || value->IsNull())
        return nullptr;
    if (const T* cast = value->Get<T>())
        return cast;
    throw JsonCastError();
}

// T() is 0 or false for the types used here. It stands in for a null pointer, so callers that must
// reject JSON null have to check for it first.
template <class T>
T CastJsonOrDefault(const JsonValue* value) {
    const T* cast = CastJson<T>(value);
    return cast ? *cast : T();
}

// JSON null isn't a valid number or bool, but an absent member reads as 0.
template <class T>
T CastMember(const JsonObject& map, std::string_view key) {
    const JsonValue* value = map.Find(key);
    // Must come before the cast, which would treat JSON null like an absent member and return 0.
    if (value && value->IsNull())
        throw JsonCastError();
    return CastJsonOrDefault<T>(value);
}

template <class T>
T CastElement(const JsonArray& list, std::int32_t index) {
    // A negative index becomes a huge unsigned number, so at() throws for it as for one past the
    // end.
    const JsonValue& value = list.at(static_cast<std::size_t>(index));
    if (value.IsNull())
        throw JsonCastError();
    return CastJsonOrDefault<T>(&value);
}

// Drops the fraction and limits the result to the range of the integer, as a plain cast outside
// that range is undefined. -2.7 gives -2, and 1e19 gives the largest integer.
std::int64_t TruncateToLong(double value) {
    // 2^63 is exact as a double, but the largest integer, 2^63 - 1, isn't. This is why the upper
    // comparison includes the limit itself.
    constexpr double limit = 0x1p63;
    if (std::isnan(value))
        return 0;
    return value >= limit    ? std::numeric_limits<std::int64_t>::max()
           : value <= -limit ? std::numeric_limits<std::int64_t>::min()
                             : static_cast<std::int64_t>(value);
}

// Blank text gives an empty view. For " 42 ", begin is 1 and the last character is at 2, so the
// length is 2 + 1 - 1 = 2.
std::string_view TrimText(std::string_view text) {
    const std::size_t begin = text.find_first_not_of(" \t\r\n");
    return begin == text.npos ? std::string_view() : text.substr(begin, text.find_last_not_of(" \t\r\n") + 1 - begin);
}

// Succeeds only if the number takes up the whole text. For "12a" it returns false, but `value` is
// already 12, so callers must reset it.
template <class Integer>
bool ParseWhole(std::string_view text, Integer& value) {
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size() && !text.empty();
}

bool ParseLong(std::string_view text, std::int64_t& value) {
    text = TrimText(text);
    // std::from_chars accepts no plus sign, so it is removed here. "+-5" keeps its plus and
    // therefore fails instead of being read as -5.
    if (text.starts_with('+') && !text.starts_with("+-"))
        text.remove_prefix(1);
    if (ParseWhole(text, value))
        return true;
    // A second try for numbers from 2^63 to 2^64 - 1, which don't fit a signed integer. They keep
    // their bits, so 18446744073709551615 becomes -1.
    std::uint64_t large = 0;
    const bool good = ParseWhole(text, large);
    value = good ? static_cast<std::int64_t>(large) : 0;
    return good;
}

} // namespace

// The pointer refers to data inside `map` and is valid only as long as that member is neither
// changed nor removed.
const std::string* JsonExtension::GetString(const JsonObject& map, std::string_view key) {
    return CastJson<std::string>(map.Find(key));
}
const JsonObject* JsonExtension::GetObject(const JsonObject& map, std::string_view key) {
    return CastJson<JsonObject>(map.Find(key));
}
const JsonArray* JsonExtension::GetArray(const JsonObject& map, std::string_view key) {
    return CastJson<JsonArray>(map.Find(key));
}
bool JsonExtension::GetBool(const JsonObject& map, std::string_view key) { return CastMember<bool>(map, key); }
std::int64_t JsonExtension::GetLong(const JsonObject& map, std::string_view key) {
    return CastMember<std::int64_t>(map, key);
}
double JsonExtension::GetDouble(const JsonObject& map, std::string_view key) { return CastMember<double>(map, key); }

const std::string* JsonExtension::GetString(const JsonArray& list, std::int32_t index) {
    return CastJson<std::string>(&list.at(static_cast<std::size_t>(index)));
}
const JsonObject* JsonExtension::GetObject(const JsonArray& list, std::int32_t index) {
    return CastJson<JsonObject>(&list.at(static_cast<std::size_t>(index)));
}
const JsonArray* JsonExtension::GetArray(const JsonArray& list, std::int32_t index) {
    return CastJson<JsonArray>(&list.at(static_cast<std::size_t>(index)));
}
bool JsonExtension::GetBool(const JsonArray& list, std::int32_t index) { return CastElement<bool>(list, index); }
std::int64_t JsonExtension::GetLong(const JsonArray& list, std::int32_t index) {
    return CastElement<std::int64_t>(list, index);
}
double JsonExtension::GetDouble(const JsonArray& list, std::int32_t index) { return CastElement<double>(list, index); }

// Numbers and bools become text, with doubles at up to 15 digits: 0.1 gives "0.1" and 5.0 gives
// "5". JSON null, arrays and objects give false, like an absent key.
bool JsonExtension::TryGetString(const JsonObject& map, std::string_view key, std::string& value) {
    value.clear();
    const JsonValue* found = map.Find(key);
    if (!found)
        return false;
    if (const auto* text = found->Get<std::string>())
        value = *text;
    else if (const auto* whole = found->Get<std::int64_t>())
        value = std::to_string(*whole);
    else if (const auto* number = found->Get<double>())
        value = WriteDouble(*number, 15);
    else if (const auto* flag = found->Get<bool>())
        value = *flag ? "true" : "false";
    else
        return false;
    return true;
}

// Doubles are truncated, true counts as 1, and text must hold a whole number, with blanks allowed
// around it: " 42 " works, "1.5" doesn't.
bool JsonExtension::TryGetLong(const JsonObject& map, std::string_view key, std::int64_t& value) {
    value = 0;
    const JsonValue* found = map.Find(key);
    if (!found)
        return false;
    if (const auto* whole = found->Get<std::int64_t>())
        value = *whole;
    else if (const auto* number = found->Get<double>())
        value = TruncateToLong(*number);
    else if (const auto* flag = found->Get<bool>())
        value = *flag;
    else if (const auto* text = found->Get<std::string>())
        return ParseLong(*text, value);
    else
        return false;
    return true;
}

bool JsonExtension::TryGetInt(const JsonObject& map, std::string_view key, std::int32_t& value) {
    // Needs no initial value, because TryGetLong sets it to 0 before anything can fail.
    std::int64_t wide;
    const bool good = TryGetLong(map, key, wide);
    value = static_cast<std::int32_t>(wide);
    return good;
}

bool JsonExtension::TryGetBool(const JsonObject& map, std::string_view key, bool& value) {
    value = false;
    const JsonValue* found = map.Find(key);
    if (!found)
        return false;
    if (const auto* flag = found->Get<bool>()) {
        value = *flag;
    } else if (const auto* whole = found->Get<std::int64_t>()) {
        value = *whole != 0;
    } else if (const auto* number = found->Get<double>()) {
        value = *number != 0;
    } else if (const auto* text = found->Get<std::string>()) {
        // Compares without regard to ASCII case. Setting bit 0x20 turns T (0x54) into t (0x74), so
        // `other` must be in lower case. The lengths must match too, so "tru" is no match.
        const auto isWord = [word = TrimText(*text)](std::string_view other) {
            return std::equal(word.begin(), word.end(), other.begin(), other.end(),
                              [](char a, char b) { return (a | 0x20) == b; });
        };
        value = isWord("true");
        // The result tells whether the text was understood, not what it says: "false" returns true
        // and leaves `value` false. Other text, even "1", returns false.
        return value || isWord("false");
    } else {
        return false;
    }
    return true;
}

// Only the type is tested softly: another type gives null and false, but an index out of range
// still throws.
bool JsonExtension::TryGetObject(const JsonArray& list, std::int32_t index, const JsonObject*& value) {
    value = list.at(static_cast<std::size_t>(index)).Get<JsonObject>();
    return value != nullptr;
}

} // namespace game
