#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace game {

struct JsonMember;
class JsonValue;

using JsonArray = std::vector<JsonValue>;

// An object's members by name, in their original order.
class JsonObject {
public:
    // Defined below, where JsonMember is a complete type.
    JsonObject();
    JsonObject(const JsonObject& other);
    JsonObject(JsonObject&& other) noexcept;
    JsonObject& operator=(const JsonObject& other);
    JsonObject& operator=(JsonObject&& other) noexcept;
    ~JsonObject();

    const JsonValue* Find(std::string_view name) const; // null if not found
    void Set(std::string name, JsonValue value);        // replaces a member of the same name

    const JsonMember* begin() const;
    const JsonMember* end() const;
    std::size_t GetCount() const;

private:
    friend class JsonReader;
    void DropRepeated(); // removes duplicate names; keeps the last of each

    std::vector<JsonMember> _members;
};

// Any JSON value. A number is an integer or a double, depending on its notation; there is no implicit conversion.
class JsonValue {
public:
    JsonValue() = default;
    JsonValue(std::nullptr_t) {}
    JsonValue(bool value) : _value(value) {}
    JsonValue(std::int32_t value) : _value(std::int64_t{value}) {}
    JsonValue(std::int64_t value) : _value(value) {}
    JsonValue(float value); // converts through the shortest decimal text: 0.1f becomes 0.1
    JsonValue(double value) : _value(value) {}
    JsonValue(const char* value) : _value(std::string(value)) {}
    JsonValue(std::string value) : _value(std::move(value)) {}
    JsonValue(JsonArray value) : _value(std::move(value)) {}
    JsonValue(JsonObject value) : _value(std::move(value)) {}

    bool IsNull() const { return _value.index() == 0; }
    // Returns the value if it has this type, otherwise null.
    template <class T>
    const T* Get() const {
        return std::get_if<T>(&_value);
    }

private:
    std::variant<std::monostate, bool, std::int64_t, double, std::string, JsonArray, JsonObject> _value;
};

struct JsonMember {
    std::string name;
    JsonValue value;
};

inline JsonObject::JsonObject() = default;
inline JsonObject::JsonObject(const JsonObject& other) = default;
inline JsonObject::JsonObject(JsonObject&& other) noexcept = default;
inline JsonObject& JsonObject::operator=(const JsonObject& other) = default;
inline JsonObject& JsonObject::operator=(JsonObject&& other) noexcept = default;
inline JsonObject::~JsonObject() = default;
inline const JsonMember* JsonObject::begin() const { return _members.data(); }
inline const JsonMember* JsonObject::end() const { return _members.data() + _members.size(); }
inline std::size_t JsonObject::GetCount() const { return _members.size(); }

} // namespace game
