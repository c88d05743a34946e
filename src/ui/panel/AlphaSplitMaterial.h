#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {
class Material;
class Texture;
} // namespace engine

namespace game {

// Materials that take a picture's transparency from a second texture. Who asks for the same one shares it.
class AlphaSplitMaterial {
public:
    using MaterialPtr = std::shared_ptr<const engine::Material>;
    using TexturePtr = std::shared_ptr<const engine::Texture>;

    static constexpr const char* ClipRectKeyward = "CLIP_RECT_ENABLED";
    static constexpr const char* AlphaSplitKeyword = "ALPHA_SPLIT_ENABLED";

    // Counts a reference, which Remove gives back. Without an alpha texture it is the base itself.
    static MaterialPtr Add(const MaterialPtr& baseMaterial, const TexturePtr& alphaTexture, bool isClipRect);
    static bool Remove(const MaterialPtr& material); // whether it was the last reference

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
