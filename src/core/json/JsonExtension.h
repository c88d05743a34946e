#pragma once

#include "core/json/JsonValue.h"

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

namespace game {

// Thrown if a value has another type than requested.
class JsonCastError : public std::runtime_error {
public:
    JsonCastError() : std::runtime_error("a JSON value has an unexpected type") {}
};

// Reads typed values. Use Get... for responses with a known format: an absent member reads as null, false or 0, a wrong
// type throws JsonCastError, and an index out of range throws std::out_of_range. Note that 5 isn't a double and 5.0
// isn't an integer. Use TryGet... for variable formats: it converts between types where that makes sense.
class JsonExtension {
public:
    static const std::string* GetString(const JsonObject& map, std::string_view key);
    static std::string GetText(const JsonObject& map, std::string_view key) { // empty for null
        const std::string* const text = GetString(map, key);
        return text ? *text : "";
    }
    static const JsonObject* GetObject(const JsonObject& map, std::string_view key);
    static const JsonArray* GetArray(const JsonObject& map, std::string_view key);
    static bool GetBool(const JsonObject& map, std::string_view key);
    static std::int64_t GetLong(const JsonObject& map, std::string_view key);
    static std::int32_t GetInt(const JsonObject& map, std::string_view key) {
        return static_cast<std::int32_t>(GetLong(map, key));
    }
    static double GetDouble(const JsonObject& map, std::string_view key);
    static float GetFloat(const JsonObject& map, std::string_view key) {
        return static_cast<float>(GetDouble(map, key));
    }

    static const std::string* GetString(const JsonArray& list, std::int32_t index);
    static const JsonObject* GetObject(const JsonArray& list, std::int32_t index);
    static const JsonArray* GetArray(const JsonArray& list, std::int32_t index);
    static bool GetBool(const JsonArray& list, std::int32_t index);
    static std::int64_t GetLong(const JsonArray& list, std::int32_t index);
    static std::int32_t GetInt(const JsonArray& list, std::int32_t index) {
        return static_cast<std::int32_t>(GetLong(list, index));
    }
    static double GetDouble(const JsonArray& list, std::int32_t index);
    static float GetFloat(const JsonArray& list, std::int32_t index) {
        return static_cast<float>(GetDouble(list, index));
    }

    static bool TryGetString(const JsonObject& map, std::string_view key, std::string& value);
    static bool TryGetLong(const JsonObject& map, std::string_view key, std::int64_t& value);
    static bool TryGetInt(const JsonObject& map, std::string_view key, std::int32_t& value);
    static bool TryGetBool(const JsonObject& map, std::string_view key, bool& value);
    static bool TryGetObject(const JsonArray& list, std::int32_t index, const JsonObject*& value);
};

} // namespace game
