/*
 * Builds a material from a JSON file. The shader is resolved first, since the Material is
 * constructed with it; the remaining fields then set the queue, keywords and properties in the
 * order in which the JSON library iterates them. The JSON type of a property decides how it is
 * stored: a number as a float, a string as a texture, an array as one vector or several. Shaders
 * that aren't loaded yet and textures are requested from the file's AssetSource.
 */
#include "engine/assets/Importer.h"
#include "engine/assets/Json.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Shader.h"
#include "engine/graphics/Texture.h"

#include <algorithm>

namespace engine {
namespace {

Vector4 GetMaterialVector(const nlohmann::json& json) {
    // Checks the elements before converting them, as the JSON library would report a string here
    // with its own exception type instead of AssetError.
    if (!json.is_array() || json.size() != 4 ||
        !std::all_of(json.begin(), json.end(), [](const auto& number) { return number.is_number(); }))
        throw AssetError("a vector must have 4 numbers");
    return {json[0].get<float>(), json[1].get<float>(), json[2].get<float>(), json[3].get<float>()};
}

void SetMaterialProperty(Material& material, const std::string& name, const nlohmann::json& json, AssetSource& source) {
    const std::int32_t id = GetPropertyId(name);
    if (json.is_number()) {
        material.properties.SetFloat(id, json.get<float>());
    } else if (json.is_string()) {
        // The cast also gives null for an asset that isn't a texture, so that case gets the same
        // error as a missing one.
        auto texture = std::dynamic_pointer_cast<Texture>(source.FindAsset(json.get<std::string>()));
        if (!texture)
            throw AssetError("there is no texture \"" + json.get<std::string>() + "\"");
        texture->SetWrap(TextureWrap::Repeat); // textures of materials repeat; others are clamped
        material.properties.SetTexture(id, std::move(texture));
    } else if (json.is_array() && !json.empty() && json[0].is_array()) {
        // The first element alone selects this case: [[1, 0, 0, 1], [0, 1, 0, 1]] becomes an array
        // of two vectors, while [1, 0, 0, 1] is a single one. An empty array ends up in the last
        // case, which refuses it.
        std::vector<Vector4> vectors;
        std::transform(json.begin(), json.end(), std::back_inserter(vectors), GetMaterialVector);
        material.properties.SetVectorArray(id, std::move(vectors));
    } else {
        material.properties.SetVector(id, GetMaterialVector(json));
    }
}

// Returns the loaded shader of that name, or loads the file of that name.
std::shared_ptr<const Shader> FindMaterialShader(const std::string& name, AssetSource& source) {
    if (auto shader = Shader::Find(name))
        return shader;
    return std::dynamic_pointer_cast<const Shader>(source.FindAsset(name + ".shader"));
}

} // namespace

// Format: {"shader": "Unlit", "queue": 3000, "keywords": ["FOG"], "properties": {"_MainTex": "ui/glow", "_Color": [1,
// 1, 1, 0.5], "_Cutoff": 0.5}}
std::shared_ptr<Asset> ImportMaterial(const AssetFile& file) {
    const nlohmann::json json = ParseJsonAsset(file);
    std::shared_ptr<Material> material;
    // `json` is const, so operator[] can't add a missing key. `contains` has to come first.
    if (json.is_object() && json.contains("shader") && json["shader"].is_string())
        if (auto shader = FindMaterialShader(json["shader"].get<std::string>(), file.source))
            material = std::make_shared<Material>(std::move(shader));
    if (!material)
        throw AssetError("\"shader\" must be the name of an existing shader");
    for (const auto& [key, value] : json.items()) {
        if (key == "queue" && value.is_number_integer()) {
            material->SetRenderQueue(value.get<std::int32_t>());
        } else if (key == "keywords" && value.is_array()) {
            for (const nlohmann::json& keyword : value)
                material->SetKeyword(keyword.is_string() ? keyword.get<std::string>() : "", true);
        } else if (key == "properties" && value.is_object()) {
            for (const auto& [name, property] : value.items())
                SetMaterialProperty(*material, name, property, file.source);
        } else if (key != "shader") {
            // Known fields get here, too, if their type is wrong, such as "queue": 2.5, which
            // isn't an integer.
            throw AssetError("has no field \"" + key + "\", or its value has the wrong type");
        }
    }
    return material;
}

} // namespace engine
