#pragma once

#include "engine/assets/Importer.h"

#include <string_view>

#include <nlohmann/json.hpp>

// Only for the importers' source files, since the JSON library is slow to compile.
namespace engine {

class JsonValue;

inline const nlohmann::json& ToJson(const JsonValue& value) { return reinterpret_cast<const nlohmann::json&>(value); }
inline const JsonValue& FromJson(const nlohmann::json& value) { return reinterpret_cast<const JsonValue&>(value); }

// Parses the file as JSON with // comments.
nlohmann::json ParseJsonAsset(const AssetFile& file);

} // namespace engine
