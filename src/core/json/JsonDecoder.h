#pragma once

#include "core/json/JsonValue.h"

#include <string_view>

namespace game {

// Reads JSON as servers send it. Commas may be missing or too many, and what stands behind the value doesn't matter;
// anything else that is wrong makes the whole text malformed, and so does a nesting deeper than any reply has.
class JsonDecoder {
public:
    static JsonValue Decode(std::string_view json); // null when it is malformed
    static bool TryDecode(std::string_view json, JsonValue& value);
};

} // namespace game
