#pragma once

#include <span>

namespace engine {

struct ShaderText {
    const char* name;
    const char* settings;
    const char* code; // begins with a line break; may contain additional settings
};

// The built-in shaders. Names that end with "Alpha" are the transparent variants of those without.
std::span<const ShaderText> GetShaderLibrary();

} // namespace engine
