/*
 * Builds the meadow around the house and the dome of sky over it. Height, path and colour are
 * functions of x and z alone, sampled by both the ground mesh and the grass, so tufts stand on the
 * surface that is drawn and keep off the path that is painted. GetPathX alone sets the course of
 * the path: a change there moves the sand, the fine columns of the grid and the gap in the grass
 * together.
 */
#include "engine/math/Noise.h"
#include "world/scenery/Land.h"
#include "world/scenery/Scenery.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

Color GetGroundColor(float x, float z) {
    const float patches = engine::PerlinNoise(x * 0.35f + 50, z * 0.35f + 50);
    const Color grass = Lerp(FromHex(0x6FA544), FromHex(0xA2C85C), SmoothStep(0.25f, 0.75f, patches));
    // The noise makes the border ragged. Where it is 0.5, edge is 0.745: sand up to 0.565 from the
    // path, then a blend, and full grass from 0.865.
    const float edge = 0.62f + 0.25f * engine::PerlinNoise(x * 1.7f, z * 1.7f);
    return Lerp(FromHex(0xD9BE8A), grass, SmoothStep(edge - 0.18f, edge + 0.12f, GetDistanceToPath(x, z)));
}

float GetPathX(float z) { // x of the path from the meadow to the door of the house
    const float part = SmoothStep(2, housePlace.z + 2.5f, z);
    return -0.5f + (housePlace.x + 0.1f) * part + 0.5f * std::sin(z * 0.55f);
}

} // namespace

float GetGroundHeight(float x, float z) {
    // Zero within 7 of the origin, so things placed there at y = 0 touch the ground; the hills
    // reach full height at 48.
    const float far = SmoothStep(7, 48, Length(Vector2{x, z}));
    return far * (engine::PerlinNoise(x * 0.045f + 3, z * 0.045f + 7) * 9 - 2.5f);
}

// Measured along x, not square to the path. Behind housePlace.z + 1 the factor 9 shrinks the strip
// to a ninth of its width, so 0.2 beside the line counts as 1.8, which is grass.
float GetDistanceToPath(float x, float z) { return std::abs(x - GetPathX(z)) * (z < housePlace.z + 1 ? 9 : 1); }

Mesh MakeGround() {
    constexpr int size = 121;
    Mesh mesh;
    for (int z = 0; z < size; ++z)
        for (int x = 0; x < size; ++x) {
            const auto spread = [](int i) { // finer in the middle
                const float t = static_cast<float>(i) / (size - 1) * 2 - 1;
                // Steps are about 0.22 in the middle and nearly 5 at the rim, where t = 1 gives
                // 103.
                return t * (13 + 90 * t * t);
            };
            const float pz = spread(z) - 4, px = spread(x) + GetPathX(pz); // finest along the path, which is narrow
            Vertex v;
            v.position = {px, GetGroundHeight(px, pz), pz};
            // Central differences: 0.4 is the distance between the two samples, so both offsets
            // and this number must change together.
            v.normal = Normalize(Vector3{GetGroundHeight(px - 0.2f, pz) - GetGroundHeight(px + 0.2f, pz), 0.4f,
                                         GetGroundHeight(px, pz - 0.2f) - GetGroundHeight(px, pz + 0.2f)});
            v.color = GetGroundColor(px, pz);
            mesh.vertices.push_back(v);
        }
    AddGridTriangles(mesh, size, size);
    return mesh;
}

Mesh MakeGrass() {
    Mesh mesh;
    Dice dice(7);
    const Color petals[] = {FromHex(0xFFFFFF), FromHex(0xFFB3C6), FromHex(0xBFA8FF), FromHex(0xFFE07A)};
    for (int i = 0; i < 9000; ++i) {
        // The square root spreads the tufts evenly over the disc; without it they would crowd at
        // its centre.
        const float distance = 22 * std::sqrt(dice.Roll()), turn = dice.Roll(0, fullTurn);
        const float x = std::sin(turn) * distance, z = std::cos(turn) * distance - 5;
        const float meadow = engine::PerlinNoise(x * 0.6f + 9, z * 0.6f);
        // The second roll happens only if the path test fails, so reordering these tests changes
        // the dice for every later tuft.
        if (GetDistanceToPath(x, z) < 0.75f + dice.Roll(0, 0.3f) || dice.Roll(0.2f, 0.55f) > meadow ||
            std::max(std::abs(x - housePlace.x), std::abs(z - housePlace.z)) < 2.6f)
            continue;
        const Vector3 root{x, GetGroundHeight(x, z) - 0.01f, z};
        const Color tip = Lerp(FromHex(0x9CCB55), FromHex(0xD3E684), dice.Roll());
        // Blades start in the colour of the ground below them, which hides where they meet it.
        const Color dark = GetGroundColor(x, z);
        for (int blade = 0; blade < 6; ++blade)
            AddBlade(mesh, root + Vector3{dice.Roll(-0.07f, 0.07f), 0, dice.Roll(-0.07f, 0.07f)},
                     dice.Roll(0.07f, 0.19f), dice.Roll(0, fullTurn), dice.Roll(-0.05f, 0.08f), dark, tip);
        if (dice.Roll() < 0.13f) {
            const float height = dice.Roll(0.1f, 0.2f);
            AddBlade(mesh, root, height, turn, 0, dark, tip);
            AddFlower(mesh, root + Vector3{0, height, 0}, petals[i % 4], turn);
        }
    }
    return mesh;
}

Mesh MakeSky() {
    constexpr int sides = 24, rings = 8;
    constexpr float radius = 460; // beyond everything visible, also from the rooms far from a map's centre
    Mesh mesh;
    for (int ring = 0; ring <= rings; ++ring)
        for (int side = 0; side <= sides; ++side) {
            // Runs from 13.5 degrees below the horizon at ring 0 to straight up at the last ring,
            // so no gap shows at the horizon.
            const float up = (static_cast<float>(ring) / rings * 1.15f - 0.15f) * 1.5707963f;
            const float turn = static_cast<float>(side) / sides * fullTurn;
            Vertex v;
            v.normal = -Vector3{std::sin(turn) * std::cos(up), std::sin(up), std::cos(turn) * std::cos(up)};
            v.position = v.normal * -radius;
            mesh.vertices.push_back(v);
        }
    for (std::uint32_t ring = 0; ring < rings; ++ring)
        for (std::uint32_t side = 0; side < sides; ++side) {
            // A row has sides + 1 vertices because its first and last share a place: ring 1, side
            // 2 gives a = 27 and b = 52. The triangles wind to face inwards, like the normals.
            const std::uint32_t a = ring * (sides + 1) + side, b = a + sides + 1;
            mesh.AddTriangle(a, b, b + 1);
            mesh.AddTriangle(a, b + 1, a + 1);
        }
    return mesh;
}

} // namespace world
