/*
 * Keeps a vertex buffer with the blended positions and normals of one mesh, and a vertex array
 * that reads them from there. Update() must run before the first draw call, since the constructor
 * leaves the buffer empty.
 */
#include "engine/graphics/MorphedShape.h"

#include "engine/graphics/Graphics.h"
#include "engine/graphics/Mesh.h"

#include <epoxy/gl.h>

namespace engine {

MorphedShape::MorphedShape(const Mesh& mesh) {
    glGenBuffers(1, &_buffer);
    _vertexArray = mesh.CreateVertexArray(_buffer);
}

MorphedShape::~MorphedShape() {
    if (!Graphics::IsRunning())
        return;
    glDeleteVertexArrays(1, &_vertexArray);
    glDeleteBuffers(1, &_buffer);
}

void MorphedShape::Update(const Mesh& mesh, std::span<const float> weights) {
    static std::vector<Mesh::ShapeVertex> vertices; // shared to avoid allocations
    // Starts from the unmorphed shape each time, so that weights don't add up over calls.
    vertices = mesh._shape;
    for (std::size_t i = 0; i < weights.size(); ++i) {
        if (weights[i] == 0)
            continue;
        // A weight of 50 applies half of each delta.
        const float part = weights[i] / 100;
        for (const MorphDelta& delta : mesh._data.morphs[i].deltas) {
            vertices[delta.vertex].position += delta.position * part;
            vertices[delta.vertex].normal += delta.normal * part;
        }
    }
    glBindBuffer(GL_ARRAY_BUFFER, _buffer);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(vertices.size() * sizeof(Mesh::ShapeVertex)), vertices.data(),
                 GL_DYNAMIC_DRAW);
}

} // namespace engine
