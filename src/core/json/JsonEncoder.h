#pragma once

#include "core/json/JsonValue.h"

#include <optional>
#include <string>

namespace game {

// Writes a value as JSON in ASCII. Only infinite numbers and NaN can't be written.
class JsonEncoder {
public:
    static std::optional<std::string> Encode(const JsonValue& value);
    static bool TryEncode(const JsonValue& value, std::string& json); // empty when it fails
};

} // namespace game
