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

// Members by name, in the order in which they came.
class JsonObject {
public:
    // Defined below, where a member is complete.
    JsonObject();
    JsonObject(const JsonObject& other);
    JsonObject(JsonObject&& other) noexcept;
    JsonObject& operator=(const JsonObject& other);
    JsonObject& operator=(JsonObject&& other) noexcept;
    ~JsonObject();

    const JsonValue* Find(std::string_view name) const; // null when there is none
    void Set(std::string name, JsonValue value);        // replaces one of that name

    const JsonMember* begin() const;
    const JsonMember* end() const;
    std::size_t GetCount() const;

private:
    friend class JsonReader;
    void DropRepeated(); // the last of each name stays

    std::vector<JsonMember> _members;
};

// Any JSON value. Numbers are integers or doubles, by how they are written, and the two are never mixed.
class JsonValue {
public:
    JsonValue() = default;
    JsonValue(std::nullptr_t) {}
    JsonValue(bool value) : _value(value) {}
    JsonValue(std::int32_t value) : _value(std::int64_t{value}) {}
    JsonValue(std::int64_t value) : _value(value) {}
    JsonValue(float value); // becomes the double with the same short text: 0.1f is 0.1
    JsonValue(double value) : _value(value) {}
    JsonValue(const char* value) : _value(std::string(value)) {}
    JsonValue(std::string value) : _value(std::move(value)) {}
    JsonValue(JsonArray value) : _value(std::move(value)) {}
    JsonValue(JsonObject value) : _value(std::move(value)) {}

    bool IsNull() const { return _value.index() == 0; }
    // The value if it is of that kind, else null.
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
