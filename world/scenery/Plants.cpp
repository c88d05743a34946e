/*
 * Builds trees, firs and rocks as meshes and scatters them over the land. A shape starts as a
 * solid, a function that is negative inside; MakeMesh turns it into triangles within a given box,
 * and the vertices are then coloured and marked with a surface in uv.y. AddSprays later finds the
 * leaves by that mark. PutDown copies finished meshes into a larger one, which is how apples get
 * onto a tree and trees and rocks onto the ground. All randomness comes from seeded dice, so the
 * order of rolls decides the result.
 */
#include "engine/math/Noise.h"
#include "world/scenery/Scenery.h"
#include "world/tools/Solid.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

void PutDown(Mesh& mesh, const Mesh& thing, Vector3 place, float turn, float scale, Color tint) {
    const Quaternion rotation = Quaternion::Euler({0, turn, 0});
    // Only the vertices from here on belong to the copy; those before it must not move again. As
    // the scale is the same in all directions, the normals need only the rotation.
    const std::size_t first = mesh.vertices.size();
    mesh.Append(thing);
    for (std::size_t i = first; i < mesh.vertices.size(); ++i) {
        Vertex& v = mesh.vertices[i];
        v.position = place + rotation * (v.position * scale);
        v.normal = rotation * v.normal;
        v.color = v.color * tint;
    }
}

} // namespace

void SetSurface(Mesh& mesh, float surface) {
    for (Vertex& v : mesh.vertices)
        v.uv.y = surface;
}

// Shifts the surface in or out by up to `depth` along a wave with the period 2 pi / size. The
// returned function holds its own copy of the solid, so it may outlive the argument.
Solid Roughen(Solid solid, float depth, float size) {
    return [=](Vector3 p) {
        return solid(p) + depth * (std::sin(p.x * size) * std::sin(p.y * size + 1) * std::sin(p.z * size + 2));
    };
}

// Expects the solid from which the mesh was made, because openness is measured against it. The
// weights add up to 1.12, so an open vertex at the top that faces up is clamped to the light
// colour.
void ColorLeaves(Mesh& mesh, const Solid& solid, float bottom, float top, Color dark, Color light) {
    for (Vertex& v : mesh.vertices) {
        const float open = GetOpenness(solid, v.position, v.normal, 0.7f);
        const float height = SmoothStep(bottom, top, v.position.y);
        v.color = Lerp(dark, light, std::clamp(height * 0.55f + open * 0.35f + v.normal.y * 0.22f, 0.f, 1.f));
        v.uv.y = Surface::leaves;
    }
}

void AddSprays(Mesh& plant, int count, float size) {
    std::vector<std::uint32_t> crown;
    for (std::uint32_t i = 0; i < plant.vertices.size(); ++i)
        if (plant.vertices[i].uv.y == Surface::leaves)
            crown.push_back(i);
    // Seeded by the size of the crown, so the same plant gets the same sprays each time. A plant
    // without leaves stays as it is.
    Dice dice(static_cast<std::uint32_t>(crown.size()));
    for (int i = 0; i < count && !crown.empty(); ++i) {
        // This has to be a copy, as push_back below may move the vertices. The factor 0.999 keeps
        // the index below the size even for a roll of 1.
        const Vertex from =
            plant.vertices[crown[static_cast<std::size_t>(dice.Roll() * 0.999f * static_cast<float>(crown.size()))]];
        const Vector3 any = Normalize(Vector3{dice.Roll(-1, 1), dice.Roll(-1, 0.6f), dice.Roll(-1, 1)}),
                      way = Normalize(from.normal * 0.8f + any) * (size * dice.Roll(0.8f, 1.3f)),
                      side = Normalize(Cross(way, any + from.normal * 0.3f)) * (size * 0.3f),
                      root = from.position - from.normal * (size * 0.2f);
        const auto first = static_cast<std::uint32_t>(plant.vertices.size());
        // A kite from the root to the tip, made of two triangles that share this axis. Its root is
        // sunk into the crown, so that no gap shows.
        for (const Vector3& corner : {root, root + way * 0.5f + side, root + way, root + way * 0.5f - side}) {
            Vertex v = from;
            v.position = corner;
            // Drops the mark copied from the crown vertex.
            v.uv.y = 0;
            v.color = from.color * (0.85f + 0.3f * Length(corner - root) / size);
            v.color.a = from.color.a;
            plant.vertices.push_back(v);
        }
        plant.AddTriangle(first, first + 1, first + 2);
        plant.AddTriangle(first, first + 2, first + 3);
    }
}

Mesh MakeRoundTree(std::uint32_t seed, Color dark, Color light) {
    Dice dice(seed);
    Mesh tree = MakeMesh(Join({Strand({{{0, -0.3f, 0}, 0.3f}, {{0.03f, 0.6f, 0}, 0.17f}, {{0, 2.2f, 0.05f}, 0.13f}}),
                               Cone({0, 1.3f, 0}, 0.09f, {0.7f, 2.2f, 0.2f}, 0.05f),
                               Cone({0, 1.5f, 0}, 0.08f, {-0.6f, 2.2f, -0.2f}, 0.05f)},
                              0.1f),
                         {-0.9f, -0.3f, -0.6f}, {1, 2.3f, 0.6f}, 0.14f);
    for (Vertex& v : tree.vertices)
        v.color = Lerp(FromHex(0x6B4A33), FromHex(0x9A7048), SmoothStep(0, 1.6f, v.position.y));
    // Has to happen before the leaves are appended, because it marks the whole mesh.
    SetSurface(tree, Surface::bark);
    std::vector<Solid> balls{Ellipsoid({0, 2.9f, 0}, {1.15f, 1.0f, 1.1f})};
    for (int i = 0; i < 7; ++i) {
        // Seven steps of 0.9 make 6.3, about a full turn, so the balls surround the middle one.
        const float turn = (static_cast<float>(i) + dice.Roll()) * 0.9f, radius = dice.Roll(0.5f, 0.78f);
        balls.push_back(Ellipsoid({std::sin(turn) * 0.95f, 2.45f + dice.Roll(0, 1.3f), std::cos(turn) * 0.95f},
                                  Vector3{1.1f, 0.9f, 1.1f} * radius));
    }
    const Solid crown = Roughen(Join(balls, 0.16f), 0.07f, 7);
    // The box must hold the whole crown. A ball reaches at most 0.95 + 1.1 * 0.78 = 1.81 to the
    // side and 2.45 + 1.3 + 0.9 * 0.78 = 4.45 up, which leaves room for the roughness.
    Mesh leaves = MakeMesh(crown, {-2.2f, 1.4f, -2.2f}, {2.2f, 4.9f, 2.2f}, 0.2f);
    ColorLeaves(leaves, crown, 1.9f, 4.2f, dark, light);
    tree.Append(leaves);
    return tree;
}

Mesh MakeAppleTree() {
    Mesh tree = MakeRoundTree(3),
         apple = MakeMesh(Ellipsoid({}, {0.11f, 0.1f, 0.11f}), {-0.15f, -0.15f, -0.15f}, {0.15f, 0.15f, 0.15f}, 0.06f);
    for (Vertex& v : apple.vertices)
        v.color = Lerp(FromHex(0xA82A30), FromHex(0xF0604A), SmoothStep(-0.1f, 0.1f, v.position.y));
    constexpr float twigs = 1.9f, highest = 3.6f;
    // Counted before the first apple, so that no apple hangs on another one.
    const std::size_t count = tree.vertices.size();
    Dice dice(7);
    // Counts only apples that found a place and rolls again otherwise. The height limits must
    // therefore match the tree, or the loop wouldn't end.
    for (int apples = 0; apples < 26;) {
        const Vertex leaf = tree.vertices[static_cast<std::size_t>(dice.Roll() * 0.999f * static_cast<float>(count))];
        if (leaf.position.y < twigs || leaf.position.y > highest || leaf.normal.y > 0.6f)
            continue;
        PutDown(tree, apple, leaf.position, 0, 1, Color::White());
        ++apples;
    }
    return tree;
}

Mesh MakeFir() {
    std::vector<Solid> tiers;
    for (int i = 0; i < 4; ++i) {
        // The tiers start at 1, 1.85, 2.7 and 3.55. Each is 1.45 high, so it overlaps the next
        // one, and the top is at 5, within the box below.
        const float y = 1.0f + static_cast<float>(i) * 0.85f, radius = 1.15f - static_cast<float>(i) * 0.24f;
        tiers.push_back([=](Vector3 p) {
            const float out = Length(Vector2{p.x, p.z}) * (1 + 0.06f * std::sin(std::atan2(p.x, p.z) * 9 + y));
            // The slope of the widest tier makes the plain value grow about 1.28 times as fast as
            // the distance; 0.75 brings this below 1. The second term cuts the tier off flat at
            // its bottom.
            return std::max((out - radius * (1 - (p.y - y) / 1.45f)) * 0.75f, y - p.y);
        });
    }
    const Solid needles = Join(tiers, 0.05f);
    Mesh fir = MakeMesh(needles, {-1.4f, 0.8f, -1.4f}, {1.4f, 5.2f, 1.4f}, 0.17f);
    ColorLeaves(fir, needles, 0.9f, 4.6f, FromHex(0x1F5446), FromHex(0x78B56A));
    Mesh trunk =
        MakeMesh(Cone({0, -0.3f, 0}, 0.19f, {0, 1.3f, 0}, 0.13f), {-0.3f, -0.5f, -0.3f}, {0.3f, 1.5f, 0.3f}, 0.12f);
    for (Vertex& v : trunk.vertices)
        v.color = FromHex(0x7A5638);
    SetSurface(trunk, Surface::bark);
    fir.Append(trunk);
    return fir;
}

Mesh MakeTrees() {
    const Mesh kinds[] = {MakeRoundTree(3), MakeRoundTree(12), MakeFir()};
    Mesh mesh;
    // The first four trees frame the view; the others form a wood around the meadow.
    const auto place = [&](int kind, float x, float z, float turn, float scale, Color tint) {
        PutDown(mesh, kinds[kind], {x, GetGroundHeight(x, z), z}, turn, scale, tint);
    };
    place(0, -4.4f, -7.5f, 20, 1.05f, Color::White());
    place(1, 10.6f, -13.5f, 130, 1.15f, Color::White());
    place(2, -7.5f, -12.5f, 0, 1.1f, Color::White());
    place(1, -9.8f, -8.5f, 70, 0.9f, Color::White());
    Dice dice(21);
    for (int i = 0; i < 75; ++i) {
        const float distance = dice.Roll(17, 52), turn = dice.Roll(0, fullTurn);
        const float x = std::sin(turn) * distance, z = std::cos(turn) * distance - 4;
        const float warmth = dice.Roll(0.86f, 1.1f);
        // Spots too near the path or the house are dropped without a replacement, so 75 is an
        // upper limit. The factor 57 roughly converts the angle to degrees.
        if (GetDistanceToPath(x, z) > 3 && Length(Vector2{x - housePlace.x, z - housePlace.z}) > 5.5f)
            place(dice.Roll() < 0.55f ? 2 : i % 2, x, z, turn * 57, dice.Roll(0.9f, 1.5f), {warmth, 1, 0.95f, 1});
    }
    return mesh;
}

// Cuts a stone out of 11 random planes. A point is inside if it is behind all of them. The planes
// alone might leave a side open, so the ellipsoid closes the shape and keeps it within the box.
// The caller's dice move on, so each call gives another stone.
Mesh MakeRock(Dice& dice) {
    std::vector<std::pair<Vector3, float>> faces;
    for (int i = 0; i < 11; ++i)
        faces.emplace_back(Normalize(Vector3{dice.Roll(-1, 1), dice.Roll(-0.6f, 1), dice.Roll(-1, 1)}),
                           dice.Roll(0.28f, 0.42f));
    const Solid rock = Common(
        [=](Vector3 p) {
            float distance = -1;
            for (const auto& [normal, out] : faces)
                distance = std::max(distance, Dot(p, normal) - out);
            return distance;
        },
        Ellipsoid({}, {0.62f, 0.42f, 0.5f}), 0.04f);
    Mesh stone = MakeMesh(rock, {-0.7f, -0.5f, -0.6f}, {0.7f, 0.5f, 0.6f}, 0.085f);
    for (Vertex& v : stone.vertices) {
        const float moss = SmoothStep(0.55f, 0.95f, v.normal.y) *
                           SmoothStep(0.35f, 0.6f, engine::PerlinNoise(v.position.x * 5, v.position.z * 5));
        v.color = Lerp(Lerp(FromHex(0x7C7A86), FromHex(0xBDB9B4), SmoothStep(-0.2f, 0.35f, v.position.y)),
                       FromHex(0x8DB04E), moss * 0.7f);
        v.uv.y = Surface::plaster;
    }
    return stone;
}

Mesh MakeRocks() {
    Mesh mesh;
    Dice dice(5);
    for (int kind = 0; kind < 3; ++kind) {
        const Mesh stone = MakeRock(dice);
        // Three shapes with nine tries each, so at most 27 stones; those on the path, near the
        // origin or at the house are left out.
        for (int i = 0; i < 9; ++i) {
            const float x = dice.Roll(-14, 14), z = dice.Roll(-18, 2);
            if (GetDistanceToPath(x, z) > 1.2f && Length(Vector2{x, z}) > 2.2f &&
                Length(Vector2{x - housePlace.x, z - housePlace.z}) > 3.5f)
                PutDown(mesh, stone, {x, GetGroundHeight(x, z) + 0.04f, z}, dice.Roll(0, 360), dice.Roll(0.35f, 1.3f),
                        Color::White());
        }
    }
    return mesh;
}

} // namespace world
