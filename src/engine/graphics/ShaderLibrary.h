#pragma once

#include <span>

namespace engine {

struct ShaderText {
    const char* name;
    const char* settings;
    const char* code; // begins with a new line; it may add settings
};

// The built-in shaders. A name that ends with "Alpha" is the blending form of the one without.
std::span<const ShaderText> GetShaderLibrary();

} // namespace engine
