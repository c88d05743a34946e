/*
 * Hands out one shared material for each combination of base material, alpha texture and clip
 * setting, and counts the requests. Add() searches the static list before it builds a material,
 * and each Add() that returned one from the list needs its own Remove().
 */
#include "ui/panel/AlphaSplitMaterial.h"

#include "engine/graphics/Material.h"
#include "engine/graphics/Shader.h"
#include "engine/graphics/Texture.h"

#include <algorithm>

namespace game {
namespace {

constexpr const char* kAlphaSplitName = "Quarn2/UI/Unlit/AlphaSplit";

constexpr const char* kAlphaSplitText = R"(blend alpha
cull off
depth off
keywords CLIP_RECT_ENABLED ALPHA_SPLIT_ENABLED
---
uniform sampler2D _AlphaTex;
vec4 Shade() { return vec4(texture(_MainTex, uv).rgb, texture(_AlphaTex, uv).r) * _Color * color; }
)";

std::shared_ptr<const engine::Shader> FindAlphaSplitShader() {
    if (auto loaded = engine::Shader::Find(kAlphaSplitName))
        return loaded;
    // Registered under the same name, so that later calls can find it instead of building another
    // one.
    const auto own = std::make_shared<engine::Shader>(kAlphaSplitName, kAlphaSplitText);
    engine::Shader::Add(own);
    return own;
}

} // namespace

std::vector<AlphaSplitMaterial::MatEntry> AlphaSplitMaterial::_materialList;

AlphaSplitMaterial::MaterialPtr AlphaSplitMaterial::Add(const MaterialPtr& baseMaterial, const TexturePtr& alphaTexture,
                                                        bool isClipRect) {
    if (!alphaTexture)
        return baseMaterial;
    // Comparing pointers is enough, because an entry keeps its base material and texture alive.
    for (MatEntry& entry : _materialList)
        if (entry.baseMat == baseMaterial && entry.alphaTexture == alphaTexture && entry.isClipRect == isClipRect) {
            ++entry.count;
            return entry.customMat;
        }
    const auto material = std::make_shared<engine::Material>(FindAlphaSplitShader());
    material->SetKeyword(ClipRectKeyward, isClipRect);
    material->properties.SetTexture(engine::GetPropertyId("_AlphaTex"), alphaTexture);
    _materialList.push_back({baseMaterial, material, 1, alphaTexture, isClipRect});
    return material;
}

bool AlphaSplitMaterial::Remove(const MaterialPtr& material) {
    const auto found = std::ranges::find(_materialList, material, &MatEntry::customMat);
    // After two equal Add() calls, the first Remove() lowers the count from 2 to 1 and returns
    // false; the second erases the entry. A material that isn't listed also gives false.
    if (found == _materialList.end() || --found->count > 0)
        return false;
    _materialList.erase(found);
    return true;
}

} // namespace game
