#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <span>

namespace engine {

// One vertex of everything that is built anew while the game runs: canvas graphics, particles, run-time shapes.
struct DrawVertex {
    Vector3 position;
    Color32 color;
    Vector2 uv;
    Vector2 uv1; // a second texture coordinate, for shaders that want one
};

// Vertices and indices on the graphics card. Filled again each frame it keeps its memory, so a steady frame allocates
// nothing.
class Geometry {
public:
    Geometry();
    ~Geometry();
    Geometry(const Geometry&) = delete;
    Geometry& operator=(const Geometry&) = delete;

    void Set(std::span<const DrawVertex> vertices, std::span<const std::uint32_t> indices);
    // Part of what Set brought last, where only some of it changed.
    void Update(std::int32_t firstVertex, std::span<const DrawVertex> vertices);

    std::uint32_t GetHandle() const { return _vertexArray; }

private:
    std::uint32_t _vertexArray = 0, _vertexBuffer = 0, _indexBuffer = 0;
    std::int32_t _vertexCapacity = 0, _indexCapacity = 0;
};

} // namespace engine
