/*
 * Measures distances to a polyline, tints grass and builds the small meshes that cover the ground.
 * The grid, blade and flower functions append to a mesh that the caller owns. Blades and flowers
 * take their first index from the vertices already there, so they can be mixed in one mesh; the
 * grid counts from vertex 0 and needs its vertices at the start of the mesh.
 */
#include "world/scenery/Land.h"

#include "engine/math/Noise.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

float GetDifference(Color a, Color b) { return std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b); }

} // namespace

// Returns 1e9 for fewer than two points. Neighbouring points must differ, because the squared
// length of each segment is a divisor.
float GetDistanceToLine(const std::vector<Vector2>& line, float x, float z) {
    float nearest = 1e9f;
    for (std::size_t i = 1; i < line.size(); ++i) {
        const Vector2 way = line[i] - line[i - 1], p = Vector2{x, z} - line[i - 1];
        // Clamping makes the ends count: for a segment from (0, 0) to (0, 10) and the point (3,
        // 14), 1.4 becomes 1 and the distance is 5.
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
            // With 3 columns, row 1 and column 0 give a = 3 and b = 6, the same column in the next
            // row.
            const std::uint32_t a = row * columns + column, b = a + columns;
            const auto& v = mesh.vertices;
            // Split each square along the edge between two colours, which would otherwise look jagged.
            if (GetDifference(v[a].color, v[b + 1].color) <= GetDifference(v[b].color, v[a + 1].color)) {
                mesh.AddTriangle(a, b, b + 1);
                mesh.AddTriangle(a, b + 1, a + 1);
            } else {
                mesh.AddTriangle(a, b, a + 1);
                mesh.AddTriangle(a + 1, b, b + 1);
            }
        }
}

void AddBlade(Mesh& mesh, Vector3 root, float height, float turn, float lean, Color ground, Color tip) {
    // Half the width, at right angles to the lean.
    const Vector3 across{std::cos(turn) * height * 0.11f, 0, std::sin(turn) * height * 0.11f};
    const Vector3 top = root + Vector3{std::sin(turn) * lean, height, -std::cos(turn) * lean};
    const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
    const Color dark = ground * Color{0.82f, 0.86f, 0.82f, 1};
    for (const auto& [position, color] :
         {std::pair(root - across, dark), std::pair(top, tip), std::pair(root + across, dark)}) {
        Vertex v;
        v.position = position;
        v.normal = Vector3::Up(); // lit like the ground
        v.color = color;
        mesh.vertices.push_back(v);
    }
    mesh.AddTriangle(first, first + 1, first + 2);
}

void AddFlower(Mesh& mesh, Vector3 place, Color color, float turn, float size) {
    constexpr int petals = 5;
    for (int i = 0; i < petals; ++i) {
        const float angle = turn + fullTurn * static_cast<float>(i) / petals;
        const Vector3 out{std::cos(angle) * size, size * 0.34f, std::sin(angle) * size};
        const Vector3 side{-out.z * 0.55f, 0, out.x * 0.55f};
        const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
        for (const Vector3& at : {place, place + out + side, place + out - side}) {
            Vertex v;
            v.position = at;
            v.normal = Vector3::Up();
            // Only the centre equals place exactly, as long as size isn't 0, so the petals run
            // from yellow to color.
            v.color = at == place ? FromHex(0xFFD75E) : color;
            mesh.vertices.push_back(v);
        }
        mesh.AddTriangle(first, first + 1, first + 2);
    }
}

} // namespace world
