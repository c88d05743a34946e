#pragma once

#include <cstddef>
#include <cstdint>

#include <epoxy/gl.h>

namespace engine {

// Attribute locations shared by all shaders and vertex arrays.
enum class VertexAttribute : std::uint32_t { Position, Color, Uv, Uv1, Normal, Bones = 6, Weights };

// Uses the bound buffer. Integer types are normalised to 0..1.
inline void SetVertexAttribute(VertexAttribute attribute, int size, unsigned type, std::size_t stride,
                               std::size_t offset) {
    const auto index = static_cast<std::uint32_t>(attribute);
    glEnableVertexAttribArray(index);
    glVertexAttribPointer(index, size, type, type != GL_FLOAT, static_cast<int>(stride),
                          reinterpret_cast<const void*>(offset));
}

} // namespace engine
