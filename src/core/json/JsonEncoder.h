#pragma once

#include "core/json/JsonValue.h"

#include <optional>
#include <string>

namespace game {

// Serialises a value as JSON in ASCII. Fails only for infinity and NaN.
class JsonEncoder {
public:
    static std::optional<std::string> Encode(const JsonValue& value);
    static bool TryEncode(const JsonValue& value, std::string& json); // `json` is empty on failure
};

} // namespace game
