#pragma once

#include "engine/assets/Asset.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A program for the graphics card, in one or more passes. The text of a shader begins with settings, one a line, and
// goes on with the code of both stages in GLSL ES 3; docs and examples are in ShaderLibrary.cpp.
//
//     queue 3000              the place of its surfaces in the order of drawing: 2000 solid, 3000 blending
//     blend alpha             none, alpha, add, multiply or premultiplied
//     cull off                back, front or off
//     depth read              off, read or write
//     keywords FOG SOFT       what a material can switch on; the code sees them as macros
//     passes 4                the code sees the number of its pass as the macro PASS
//     ---
//     vec4 Shade() { ... }
class Shader final : public Asset {
public:
    // Always something to draw with: a plainly visible magenta when the text has a fault, which GetError tells.
    explicit Shader(std::string_view shaderName, std::string_view text);
    ~Shader() override;
    Shader(const Shader&) = delete;

    // One of the built-in shaders or of those that were added; null when there is none of that name.
    static std::shared_ptr<const Shader> Find(std::string_view name);
    static void Add(std::shared_ptr<const Shader> shader);
};

} // namespace engine
