#pragma once

namespace engine {

// Code that precedes every shader: inputs, vertex shader, and functions for light, shadow and fog.
extern const char* const kShaderHead;

} // namespace engine
