/*
 * Owns a vertex array with a vertex and an index buffer, and fills them from the CPU. The
 * constructor records the DrawVertex layout once; Set then replaces the contents, and Update
 * overwrites a part of the vertices in place. A current OpenGL context is needed throughout.
 */
#include "engine/graphics/Geometry.h"

#include "engine/graphics/Graphics.h"
#include "engine/graphics/VertexAttributes.h"

#include <cstddef>

#include <epoxy/gl.h>

namespace engine {

Geometry::Geometry() {
    glGenVertexArrays(1, &_vertexArray);
    glGenBuffers(1, &_vertexBuffer);
    glGenBuffers(1, &_indexBuffer);
    // The vertex array must be bound first: it records the index buffer and, for each attribute,
    // the vertex buffer bound at that moment.
    glBindVertexArray(_vertexArray);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indexBuffer);
    glBindBuffer(GL_ARRAY_BUFFER, _vertexBuffer);
    SetVertexAttribute(VertexAttribute::Position, 3, GL_FLOAT, sizeof(DrawVertex), offsetof(DrawVertex, position));
    SetVertexAttribute(VertexAttribute::Color, 4, GL_UNSIGNED_BYTE, sizeof(DrawVertex), offsetof(DrawVertex, color));
    SetVertexAttribute(VertexAttribute::Uv, 2, GL_FLOAT, sizeof(DrawVertex), offsetof(DrawVertex, uv));
    SetVertexAttribute(VertexAttribute::Uv1, 2, GL_FLOAT, sizeof(DrawVertex), offsetof(DrawVertex, uv1));
    glBindVertexArray(0);
}

Geometry::~Geometry() {
    // Once Graphics has ended, there may be no context left to delete from.
    if (!Graphics::IsRunning())
        return;
    glDeleteVertexArrays(1, &_vertexArray);
    glDeleteBuffers(1, &_vertexBuffer);
    glDeleteBuffers(1, &_indexBuffer);
}

void Geometry::Set(std::span<const DrawVertex> vertices, std::span<const std::uint32_t> indices) {
    // The index buffer binding belongs to the bound vertex array. Without this line, binding ours
    // below could replace the index buffer of another geometry.
    glBindVertexArray(0);
    const auto vertexCount = static_cast<std::int32_t>(vertices.size());
    const auto indexCount = static_cast<std::int32_t>(indices.size());
    // Grows by half to spare, and never shrinks: 100 vertices reserve 150, so a later 140 still
    // fit.
    if (vertexCount > _vertexCapacity)
        _vertexCapacity = vertexCount + vertexCount / 2;
    if (indexCount > _indexCapacity)
        _indexCapacity = indexCount + indexCount / 2;
    // Allocate a new buffer each time, since the GPU may still be reading from the old one.
    glBindBuffer(GL_ARRAY_BUFFER, _vertexBuffer);
    glBufferData(GL_ARRAY_BUFFER, _vertexCapacity * sizeof(DrawVertex), nullptr, GL_DYNAMIC_DRAW);
    glBufferSubData(GL_ARRAY_BUFFER, 0, vertices.size_bytes(), vertices.data());
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indexBuffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, _indexCapacity * sizeof(std::uint32_t), nullptr, GL_DYNAMIC_DRAW);
    glBufferSubData(GL_ELEMENT_ARRAY_BUFFER, 0, indices.size_bytes(), indices.data());
}

// The range must lie within the buffer that Set allocated; OpenGL rejects a write beyond its end.
void Geometry::Update(std::int32_t firstVertex, std::span<const DrawVertex> vertices) {
    glBindBuffer(GL_ARRAY_BUFFER, _vertexBuffer);
    glBufferSubData(GL_ARRAY_BUFFER, firstVertex * sizeof(DrawVertex), vertices.size_bytes(), vertices.data());
}

} // namespace engine
