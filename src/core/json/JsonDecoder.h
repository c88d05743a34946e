#pragma once

#include "core/json/JsonValue.h"

#include <string_view>

namespace game {

// Parses JSON leniently: commas may be missing or repeated, and text after the value is ignored. Any other syntax
// error, or too deep a nesting, makes the whole text malformed.
class JsonDecoder {
public:
    static JsonValue Decode(std::string_view json); // null if malformed
    static bool TryDecode(std::string_view json, JsonValue& value);
};

} // namespace game
