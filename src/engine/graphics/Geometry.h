#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <span>

namespace engine {

// Vertex format of dynamic geometry: canvas graphics, particles, generated shapes.
struct DrawVertex {
    Vector3 position;
    Color32 color;
    Vector2 uv;
    Vector2 uv1; // optional second UV set
};

// Vertex and index buffers for dynamic geometry. Reuses its memory, so that steady frames don't allocate.
class Geometry {
public:
    Geometry();
    ~Geometry();
    Geometry(const Geometry&) = delete;
    Geometry& operator=(const Geometry&) = delete;

    void Set(std::span<const DrawVertex> vertices, std::span<const std::uint32_t> indices);
    // Updates part of the vertices from the last call of Set.
    void Update(std::int32_t firstVertex, std::span<const DrawVertex> vertices);

    std::uint32_t GetHandle() const { return _vertexArray; }

private:
    std::uint32_t _vertexArray = 0, _vertexBuffer = 0, _indexBuffer = 0;
    std::int32_t _vertexCapacity = 0, _indexCapacity = 0;
};

} // namespace engine
