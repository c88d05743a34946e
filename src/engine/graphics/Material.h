#pragma once

#include "engine/assets/Asset.h"
#include "engine/math/Matrix.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace engine {

class Shader;
class Texture;

// Returns the ID of a property name, such as "_Color". IDs are only valid for the current run.
std::int32_t GetPropertyId(std::string_view name);

using PropertyValue = std::variant<float, Vector4, Matrix4x4, std::shared_ptr<const Texture>, std::vector<Vector4>>;

// Values of shader properties. Used by materials, and to override a material's properties for a single renderer.
class PropertyBlock {
public:
    void SetFloat(std::int32_t id, float value);
    void SetVector(std::int32_t id, Vector4 value);
    void SetColor(std::int32_t id, Color value) { SetVector(id, {value.r, value.g, value.b, value.a}); }
    void SetMatrix(std::int32_t id, const Matrix4x4& value);
    void SetTexture(std::int32_t id, std::shared_ptr<const Texture> value);
    void SetVectorArray(std::int32_t id, std::vector<Vector4> value);
    void SetVectorAt(std::int32_t id, std::int32_t index, Vector4 value); // the array must be set and contain the index
    // Return zero, the identity matrix, null or an empty value if the property isn't set.
    float GetFloat(std::int32_t id) const;
    Vector4 GetVector(std::int32_t id) const;
    Color GetColor(std::int32_t id) const;
    Matrix4x4 GetMatrix(std::int32_t id) const;
    std::shared_ptr<const Texture> GetTexture(std::int32_t id) const;
    std::vector<Vector4> GetVectorArray(std::int32_t id) const;

    const PropertyValue* Find(std::int32_t id) const;
    bool IsEmpty() const { return _values.empty(); }
    void Clear() { _values.clear(); }

private:
    struct Value {
        std::int32_t id;
        PropertyValue value;
    };
    PropertyValue& Get(std::int32_t id);
    std::vector<Value> _values; // few, so they are searched linearly
};

// A shader with its keywords and property values. Renderers share materials. To change a property such as the colour
// for one renderer, use a PropertyBlock instead of a copy.
class Material final : public Asset {
public:
    explicit Material(std::shared_ptr<const Shader> shader);
    explicit Material(std::string_view shaderName);
    Material(const Material&) = default;

    const std::shared_ptr<const Shader>& GetShader() const { return _shader; }
    void SetShader(std::shared_ptr<const Shader> shader);
    void SetKeyword(std::string_view keyword, bool on);
    std::uint32_t GetKeywords() const { return _keywords; } // bit mask for the shader

    // Rendering order: 2000 for opaque surfaces, from 2450 with alpha test, 3000 for transparent ones; -1 uses the
    // shader's.
    void SetRenderQueue(std::int32_t queue) { _renderQueue = queue; }
    std::int32_t GetRenderQueue() const;

    // Main texture "_MainTex" with its scale and offset, and main colour "_Color".
    void SetMainTexture(std::shared_ptr<const Texture> texture);
    std::shared_ptr<const Texture> GetMainTexture() const;
    void SetMainTextureScale(Vector2 scale);
    void SetMainTextureOffset(Vector2 offset);
    Vector2 GetMainTextureScale() const;
    Vector2 GetMainTextureOffset() const;
    void SetColor(Color color);
    Color GetColor() const;

    PropertyBlock properties;
    bool twoSided = false; // renders back faces, too, with correct lighting; overrides the shader

private:
    std::shared_ptr<const Shader> _shader;
    std::uint32_t _keywords = 0;
    std::int32_t _renderQueue = -1;
};

} // namespace engine
