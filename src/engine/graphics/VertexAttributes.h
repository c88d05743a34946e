#pragma once

#include <cstddef>
#include <cstdint>

#include <epoxy/gl.h>

namespace engine {

// The places that every shader and every vertex array agree on.
enum class VertexAttribute : std::uint32_t { Position, Color, Uv, Uv1, Normal, Tangent, Bones, Weights };

// From the buffer that is bound; bytes and shorts stand for 0 to 1.
inline void SetVertexAttribute(VertexAttribute attribute, int size, unsigned type, std::size_t stride,
                               std::size_t offset) {
    const auto index = static_cast<std::uint32_t>(attribute);
    glEnableVertexAttribArray(index);
    glVertexAttribPointer(index, size, type, type != GL_FLOAT, static_cast<int>(stride),
                          reinterpret_cast<const void*>(offset));
}

} // namespace engine
