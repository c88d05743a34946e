#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {
class Material;
class Texture;
} // namespace engine

namespace game {

// Manages materials for textures whose transparency is stored in a second texture. Identical requests share a material.
class AlphaSplitMaterial {
public:
    using MaterialPtr = std::shared_ptr<const engine::Material>;
    using TexturePtr = std::shared_ptr<const engine::Texture>;

    static constexpr const char* ClipRectKeyward = "CLIP_RECT_ENABLED";
    static constexpr const char* AlphaSplitKeyword = "ALPHA_SPLIT_ENABLED";

    // Returns the material, with a new reference that Remove() releases. Returns `baseMaterial` itself if there is no
    // alpha texture.
    static MaterialPtr Add(const MaterialPtr& baseMaterial, const TexturePtr& alphaTexture, bool isClipRect);
    static bool Remove(const MaterialPtr& material); // returns whether it was the last reference

private:
    struct MatEntry {
        MaterialPtr baseMat, customMat;
        std::int32_t count;
        TexturePtr alphaTexture;
        bool isClipRect;
    };
    static std::vector<MatEntry> _materialList;
};

} // namespace game
