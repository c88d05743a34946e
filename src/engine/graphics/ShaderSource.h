#pragma once

namespace engine {

// What stands before the code of every shader: its inputs, the vertex stage, and light, shadow and fog.
extern const char* const kShaderHead;

} // namespace engine
