/*
 * Turns a JsonValue tree into ASCII text by appending to a single string. WriteJson chooses a
 * writer by the type the value holds and calls itself for array elements and object members. A
 * number that can't be written makes it return false, which ends the recursion at each level.
 * TryEncode then throws away the partial text, and Encode turns the result into an optional.
 */
#include "core/json/JsonEncoder.h"

#include "core/json/NumberText.h"
#include "core/text/CharCode.h"
#include "engine/text/Utf.h"

#include <charconv>
#include <cmath>
#include <utility>

namespace game {
namespace {

void WriteUnit(std::string& json, char16_t unit) {
    json += "\\u";
    for (int shift = 12; shift >= 0; shift -= 4)
        json += "0123456789abcdef"[unit >> shift & 15];
}

void WriteJsonString(std::string& json, std::string_view text) {
    // The two strings run in parallel: a tab is at index 1 of `special`, and index 1 of `names` is
    // its letter t. Keep their order the same.
    constexpr std::string_view special = "\b\t\n\f\r\"/\\", names = "btnfr\"/\\";
    json += '"';
    for (std::size_t i = 0; i < text.size();) {
        const char32_t c = engine::NextCodePoint(text, i);
        // Without the range check, the cast to char could cut a larger code point down to a
        // special one: U+0122 would look like a quote, 0x22.
        const std::size_t escape = c < 0x80 ? special.find(static_cast<char>(c)) : special.npos;
        if (escape != special.npos) {
            json += '\\';
            json += names[escape];
        } else if (c >= 32 && c < 127) {
            json += static_cast<char>(c);
        } else if (c < 0x10000) {
            WriteUnit(json, static_cast<char16_t>(c));
        } else {
            WriteUnit(json, CharCode::GetHighSurrogate(c));
            WriteUnit(json, CharCode::GetLowSurrogate(c));
        }
    }
    json += '"';
}

bool WriteJsonNumber(std::string& json, double value) {
    if (value == 0)
        value = 0; // avoid -0, which would be parsed as the integer 0
    // 15 digits keep the text short: 0.1 stays 0.1. If that doesn't parse back to the same double,
    // 17 digits do: 0.1 + 0.2 needs 0.30000000000000004.
    std::string text = WriteDouble(value, 15);
    double back = 0;
    std::from_chars(text.data(), text.data() + text.size(), back);
    if (back != value)
        text = WriteDouble(value, 17);
    json += text;
    return std::isfinite(value);
}

bool WriteJson(std::string& json, const JsonValue& value) {
    if (value.IsNull()) {
        json += "null";
    } else if (const auto* flag = value.Get<bool>()) {
        json += *flag ? "true" : "false";
    } else if (const auto* whole = value.Get<std::int64_t>()) {
        json += std::to_string(*whole);
    } else if (const auto* number = value.Get<double>()) {
        return WriteJsonNumber(json, *number);
    } else if (const auto* text = value.Get<std::string>()) {
        WriteJsonString(json, *text);
    } else if (const auto* array = value.Get<JsonArray>()) {
        json += '[';
        for (std::size_t i = 0; i < array->size(); ++i) {
            json += i ? ", " : "";
            if (!WriteJson(json, (*array)[i]))
                return false;
        }
        json += ']';
    } else {
        json += '{';
        const char* separator = "";
        for (const JsonMember& member : *value.Get<JsonObject>()) {
            // Yields an empty string for the first member and a comma for the later ones.
            json += std::exchange(separator, ", ");
            WriteJsonString(json, member.name);
            json += ':';
            if (!WriteJson(json, member.value))
                return false;
        }
        json += '}';
    }
    return true;
}

} // namespace

bool JsonEncoder::TryEncode(const JsonValue& value, std::string& json) {
    json.clear();
    const bool good = WriteJson(json, value);
    if (!good)
        json.clear();
    return good;
}

std::optional<std::string> JsonEncoder::Encode(const JsonValue& value) {
    std::string json;
    return TryEncode(value, json) ? std::optional(std::move(json)) : std::nullopt;
}

} // namespace game
