#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

// What a material or an override sets before a draw call.
struct ShaderUniform {
    std::int32_t property, location;
    std::uint32_t type;
    std::int32_t count; // of an array
    std::int32_t unit;  // of a texture
    Vector4 fallback;   // where nobody sets it
};

// One compiled pass of a shader with certain keywords.
struct ShaderProgram {
    std::uint32_t handle = 0;
    std::vector<ShaderUniform> uniforms;
    // Set by the renderer itself; -1 where the code doesn't use them.
    std::int32_t localToWorld = -1, boneShare = -1, clip = -1, ambient = -1;
};

constexpr std::int32_t kShadowMapUnit = 14; // 15 is for uploads

} // namespace engine
