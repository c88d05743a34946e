#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <string>
#include <vector>

namespace engine {

// A uniform that is set by a material or an override before a draw call.
struct ShaderUniform {
    std::int32_t property, location;
    std::uint32_t type;
    std::int32_t count; // array length
    std::int32_t unit;  // texture unit
    Vector4 fallback;   // used if neither the material nor an override sets the property
};

// A compiled pass of a shader with a certain set of keywords.
struct ShaderProgram {
    std::uint32_t handle = 0;
    std::vector<ShaderUniform> uniforms;
    // Locations of uniforms set by the renderer; -1 if the code doesn't use them.
    std::int32_t localToWorld = -1, boneShare = -1, clip = -1, ambient = -1;
};

constexpr std::int32_t kShadowMapUnit = 14; // texture unit; unit 15 is used for uploads

} // namespace engine
