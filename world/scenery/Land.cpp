#include "world/scenery/Land.h"

#include "engine/math/Noise.h"

#include <algorithm>

namespace world {

float GetDistanceToLine(const std::vector<Vector2>& line, float x, float z) {
    float nearest = 1e9f;
    for (std::size_t i = 1; i < line.size(); ++i) {
        const Vector2 way = line[i] - line[i - 1], p = Vector2{x, z} - line[i - 1];
        const float along = std::clamp(Dot(p, way) / Dot(way, way), 0.f, 1.f);
        nearest = std::min(nearest, Length(p - way * along));
    }
    return nearest;
}

Color GetGrassColor(float x, float z) {
    const float patches = engine::PerlinNoise(x * 0.35f + 50, z * 0.35f + 50);
    return Lerp(FromHex(0x6FA544), FromHex(0xA2C85C), SmoothStep(0.25f, 0.75f, patches));
}

void AddGridTriangles(Mesh& mesh, std::uint32_t columns, std::uint32_t rows) {
    for (std::uint32_t row = 0; row + 1 < rows; ++row)
        for (std::uint32_t column = 0; column + 1 < columns; ++column) {
            const std::uint32_t a = row * columns + column, b = a + columns;
            mesh.AddTriangle(a, b, b + 1);
            mesh.AddTriangle(a, b + 1, a + 1);
        }
}

} // namespace world
