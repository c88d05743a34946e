#pragma once

#include "engine/assets/Importer.h"

#include <string_view>

#include <nlohmann/json.hpp>

// For the importers' sources only: the JSON library is big.
namespace engine {

class JsonValue;

inline const nlohmann::json& ToJson(const JsonValue& value) { return reinterpret_cast<const nlohmann::json&>(value); }
inline const JsonValue& FromJson(const nlohmann::json& value) { return reinterpret_cast<const JsonValue&>(value); }

// The file as JSON, in which // comments may stand.
nlohmann::json ParseJsonAsset(const AssetFile& file);

} // namespace engine
