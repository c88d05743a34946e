#pragma once

#include "engine/math/Matrix.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace engine {
class Material;
class PropertyBlock;
class Renderer;
class Texture;
} // namespace engine

namespace game {

// Overrides material properties of one renderer, which keeps sharing its materials: create an editor for the renderer,
// set values, and call Apply. All editors use the same buffer, so finish one edit before starting the next.
class MaterialPropertyEditor {
public:
    static void Initialize();
    static void Terminate();

    // `copy`: whether Apply keeps the renderer's other overrides, instead of removing them.
    explicit MaterialPropertyEditor(engine::Renderer& renderer, bool copy = false);
    void Apply();

    // Identifies a property by its ID or its name, such as "_Color".
    class Property {
    public:
        Property(std::int32_t id) : _id(id) {}
        Property(std::string_view name);
        Property(const char* name) : Property(std::string_view(name)) {}
        operator std::int32_t() const { return _id; }

    private:
        std::int32_t _id;
    };
    void SetVector(Property property, engine::Vector4 value);
    engine::Vector4 GetVector(Property property) const;
    void SetColor(Property property, engine::Color value);
    engine::Color GetColor(Property property) const;
    void SetFloat(Property property, float value);
    float GetFloat(Property property) const;
    void SetTexture(Property property, std::shared_ptr<const engine::Texture> value);
    std::shared_ptr<const engine::Texture> GetTexture(Property property) const;
    void SetVectorArray(Property property, std::vector<engine::Vector4> value);
    // Sets one element of an array property, which must already have this element.
    void SetVectorAt(Property property, std::int32_t index, engine::Vector4 value);
    std::vector<engine::Vector4> GetVectorArray(Property property) const;
    void SetMatrix(Property property, const engine::Matrix4x4& value);
    engine::Matrix4x4 GetMatrix(Property property) const;

    void SetMainColor(engine::Color value);
    engine::Color GetMainColor() const;
    void SetMainTexture(std::shared_ptr<const engine::Texture> value);
    std::shared_ptr<const engine::Texture> GetMainTexture() const;

    // Changes the material itself, for all renderers that share it.
    static void SetKeywordEnabled(engine::Material& material, std::string_view keyword, bool enabled);

    static const std::int32_t MainColorId;
    static const std::int32_t MainTextureId;

private:
    static std::unique_ptr<engine::PropertyBlock> _block;
    engine::Renderer& _renderer;
};

} // namespace game
