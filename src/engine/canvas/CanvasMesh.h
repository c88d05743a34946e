#pragma once

#include "engine/graphics/Geometry.h"

#include <cstdint>
#include <vector>

namespace engine {

// The mesh that a graphic builds for its canvas. Positions are relative to the graphic.
class CanvasMesh {
public:
    void Clear() {
        vertices.clear();
        indices.clear();
    }
    void AddVertex(Vector2 position, Color32 color, Vector2 uv) {
        vertices.push_back({{position.x, position.y, 0}, color, uv, {}});
    }
    void AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) { indices.insert(indices.end(), {a, b, c}); }
    // Adds a rectangle, given by its lower-left and upper-right corners.
    void AddQuad(Vector2 min, Vector2 max, Color32 color, Vector2 uvMin, Vector2 uvMax) {
        const auto first = static_cast<std::uint32_t>(vertices.size());
        AddVertex(min, color, uvMin);
        AddVertex({min.x, max.y}, color, {uvMin.x, uvMax.y});
        AddVertex(max, color, uvMax);
        AddVertex({max.x, min.y}, color, {uvMax.x, uvMin.y});
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first + 2, first + 3, first);
    }

    std::vector<DrawVertex> vertices;
    std::vector<std::uint32_t> indices;
};

} // namespace engine
