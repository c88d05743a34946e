// Crystal Cave: a tunnel from the forest in the south leads to a hall with a lake, and an island with the great crystal
// in its centre.

#include "engine/math/Noise.h"
#include "world/scenery/Animals.h"
#include "world/scenery/Carpenter.h"
#include "world/scenery/Furniture.h"
#include "world/scenery/Land.h"
#include "world/scenery/Maps.h"
#include "world/scenery/Trees.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

// Builds the cave level as one Site, from shapes that are computed rather than loaded. Two
// distance functions tie it together: GetAir describes the open space and GetDistanceToLake the
// water, and both are used again for the look of the ground, the choice of places for stones and
// crystals, and the fences that hold the player. A change to either therefore moves the visible
// rock or shore and the colliders together. MakeCave calls the mesh builders and places their
// results, drawing its random numbers from one sequence, so the order of its steps is part of the
// level's look.
constexpr Vector2 island{0, -12};
// The bridge runs along x = 0 towards negative z. There the shore lies at about z = -4.0 and the
// island begins at about -7.9, so -1.2 to -8.6 reaches dry ground at both ends. Moving the island
// or reshaping the lake needs new values here.
constexpr float lakeHeight = -0.45f, bridgeFrom = -1.2f, bridgeTo = -8.6f;
const std::vector<Vector2> cavePath{{0, 40}, {0, 18}, {-3, 8}, {0, bridgeFrom}};
// Within 7 units of these points, MakeCave shrinks stones and crystals to 0.4 of their rolled
// size, so to 0.76 at most.
constexpr Vector2 haunts[] = {{-14, 5.5f}, {12, 2}, {-15, -9}}; // monster spawns, with space for battles

// The walkable space as a signed distance function, negative inside.
const Solid& GetAir() {
    // Built on the first call and then shared, because it is evaluated again for ground points,
    // mesh cells, placement tests and the fence. The tunnel reaches z = 44, well beyond the box
    // that MakeRockWalls turns into a mesh.
    static const Solid air = Roughen(
        Roughen(Join({Cone({0, 1.6f, 44}, 2.9f, {0, 1.6f, 19}, 3.1f), Ellipsoid({-1.5f, 1.5f, 10}, {8.5f, 5.5f, 8}),
                      Ellipsoid({0, 2.5f, -9.5f}, {20, 11.5f, 15.5f}),
                      Ellipsoid({-14.5f, 1.5f, 5.5f}, {7.5f, 4.8f, 6.5f}), Ellipsoid({14, 1.5f, 4}, {8, 5, 7})},
                     2.2f),
                0.55f, 0.9f),
        0.28f, 2.3f);
    return air;
}

// The signed distance to the lake's shore, negative in the water.
float GetDistanceToLake(float x, float z) {
    // Scaling x by 0.86 and z by 1.1 makes the shore an oval, about 10.9 wide and 8.5 deep from
    // its centre before the waves are added. It also means that the result is only roughly a
    // distance.
    const Vector2 p = Vector2{x, z} - island;
    // The angle is multiplied by whole numbers here and for the isle, so the waves meet without a
    // step where atan2 jumps from pi to -pi.
    const float shore = Length(p * Vector2{0.86f, 1.1f}) - 9.4f + 0.7f * std::sin(std::atan2(p.x, p.y) * 3 + 1) +
                        0.3f * std::sin(std::atan2(p.x, p.y) * 8);
    const float isle = 4.1f + 0.35f * std::sin(std::atan2(p.x, p.y) * 5) - Length(p);
    // The larger value wins, so a point counts as water only if it is inside the shore and outside
    // the isle. The island's centre gives 4.1 from the isle term and is dry.
    return std::max(shore, isle);
}

// Height, cover and colour of the ground at one point. MakeCave hands this function to the Site,
// and MakeCaveLake samples it to find how deep the water is.
GroundPoint GetCaveGround(float x, float z) {
    GroundPoint point;
    const float lake = GetDistanceToLake(x, z), noise = engine::PerlinNoise(x * 0.4f + 5, z * 0.4f + 50);
    // Negative along the middle of the path and growing away from it. The noise frays its edges.
    const float path = GetDistanceToLine(cavePath, x, z) - 0.9f + 0.6f * engine::PerlinNoise(x * 0.9f, z * 0.9f);
    const float worn = SmoothStep(0.5f, -0.2f, path);
    // Bumps fade to nothing close to the path and the lake, which keeps the way level and the
    // shore clean. The lake bed is then lowered by up to 1.9, reached 1.8 inside the shore line.
    point.height = 0.35f * std::max(noise - 0.45f, 0.f) * SmoothStep(0.3f, 2.5f, path) * SmoothStep(0.4f, 2, lake) -
                   1.9f * SmoothStep(0.35f, -1.8f, lake);
    point.cover = 0.75f - 0.25f * worn;
    point.color = Lerp(Lerp(FromHex(0x6E6A8C), FromHex(0x9A94AE), noise), FromHex(0xB8A890), worn * 0.8f);
    // The blue begins 0.8 outside the water, so the bank is tinted as well.
    point.color = Lerp(point.color, FromHex(0x5E8AA0), SmoothStep(0.8f, -1, lake));
    // The ground is darker inside the rock.
    point.color = Lerp(point.color, FromHex(0x3A3650), SmoothStep(0.1f, 0.9f, GetAir()({x, 0.6f, z})));
    return point;
}

Mesh MakeRockWalls() {
    const Solid& air = GetAir();
    // The sign is flipped because the rock is solid where the air is not. The box ends at z = 33
    // while the tunnel's air goes on, so no rock closes the exit.
    Mesh walls = MakeMesh([&](Vector3 p) { return -air(p); }, {-25, -1.6f, -27.5f}, {25, 15.5f, 33}, 0.85f);
    for (Vertex& v : walls.vertices) {
        // The noise changes quickly with height and slowly along x and z, which gives nearly level
        // layers of stone. The sine makes them undulate.
        const float layers =
            engine::PerlinNoise(v.position.y * 1.1f + 0.35f * std::sin(v.position.x * 0.4f + v.position.z * 0.3f) + 30,
                                v.position.x * 0.12f + v.position.z * 0.09f + 40);
        // Veins follow the lines where the noise crosses 0.5. Only values within 0.035 of it get
        // any colour, so they stay thin.
        const float vein = SmoothStep(0.035f, 0,
                                      std::abs(engine::PerlinNoise(v.position.x * 0.3f + v.position.y * 0.2f + 60,
                                                                   v.position.z * 0.3f + v.position.y * 0.25f + 60) -
                                               0.5f));
        v.color =
            Lerp(FromHex(0x4E4A6E), FromHex(0x9088A6), SmoothStep(0.25f, 0.75f, layers) * 0.8f + 0.2f * v.normal.y);
        v.color = Lerp(v.color, FromHex(0x7AD0DC), vein * 0.3f);
        v.uv.y = Surface::plaster;
    }
    Mesh seen; // without parts below the floor
    // All vertices are copied first so that the old indices remain valid while triangles are
    // picked. The unused ones are dropped after that.
    seen.vertices = walls.vertices;
    for (std::size_t i = 0; i < walls.indices.size(); i += 3) {
        const std::uint32_t* corner = &walls.indices[i];
        // One corner above -0.5 is enough to keep a triangle. With corners at -1.2, -0.9 and -0.4
        // it stays whole, so the walls reach below the floor without a jagged gap.
        if (std::max({walls.vertices[corner[0]].position.y, walls.vertices[corner[1]].position.y,
                      walls.vertices[corner[2]].position.y}) > -0.5f)
            seen.AddTriangle(corner[0], corner[1], corner[2]);
    }
    seen.DropUnusedVertices();
    return seen;
}

// The surface visible behind walls that are faded out for the camera. It is never faded out itself.
Mesh MakeDepths() {
    // Larger than the box of the rock walls on every side, so it surrounds them. It has four sides
    // and a top, but no bottom.
    constexpr float wide = 42, low = -8, high = 32;
    const Vector2 corners[] = {{-wide, -wide}, {-wide, wide}, {wide, wide}, {wide, -wide}};
    // The remainder lets i + 1 = 4 wrap around to the first corner. The y of a corner is used as
    // z.
    const auto getPoint = [&](int i, float y) { return Vector3{corners[i % 4].x, y, corners[i % 4].y}; };
    Carpenter rock;
    const Color color = FromHex(0x2E2C48);
    // The corners are listed so that the faces point inwards, towards a camera inside the box.
    // Reversing the order would turn them away from it.
    for (int i = 0; i < 4; ++i)
        rock.AddFace({getPoint(i, low), getPoint(i, high), getPoint(i + 1, high), getPoint(i + 1, low)}, color);
    rock.AddFace({getPoint(0, high), getPoint(3, high), getPoint(2, high), getPoint(1, high)}, color);
    // An alpha of 0 exempts a vertex from the fading, as in MakeWayOut.
    for (Vertex& v : rock.mesh.vertices)
        v.color.a = 0;
    // A member of a local variable is not moved implicitly on return, so without std::move the
    // whole mesh would be copied.
    return std::move(rock.mesh);
}

// A hexagonal crystal with a pointed tip.
void AddCrystal(Carpenter& crystals, Vector3 foot, Vector3 way, float length, float radius, Color color) {
    // Builds two axes across the crystal. For a nearly upright crystal, the cross product with Up
    // would be close to zero and could not be normalized reliably, so Right is used instead.
    const Vector3 up = Normalize(way),
                  side = Normalize(Cross(up, std::abs(up.y) < 0.9f ? Vector3::Up() : Vector3::Right())),
                  front = Cross(side, up);
    const auto getCorner = [&](int i, float height, float wide) {
        // Steps of 60 degrees in radians. The remainder makes corner 6 identical to corner 0, so
        // the last side closes exactly.
        const float turn = static_cast<float>(i % 6) * 1.0471976f;
        return foot + up * height + (side * std::cos(turn) + front * std::sin(turn)) * wide;
    };
    for (int i = 0; i < 6; ++i) {
        // The factor i * 5 % 6 runs 0, 5, 4, 3, 2, 1, so the darkest side is next to the brightest
        // and the edges stand out even without light.
        const Color face =
            color * Lerp(Color{0.62f, 0.66f, 0.8f, 1}, Color::White(), static_cast<float>(i * 5 % 6) / 5);
        // The shaft widens from 0.8 of the radius at the foot to the full radius at 76 % of the
        // length. The rest is the tip.
        const Vector3 a = getCorner(i, 0, radius * 0.8f), b = getCorner(i + 1, 0, radius * 0.8f),
                      c = getCorner(i + 1, length * 0.76f, radius), d = getCorner(i, length * 0.76f, radius);
        // Compares the face's normal with the direction from the axis to its lower edge. The
        // result picks the order of the corners, so that the faces point outwards whichever way
        // the axes turned out.
        const bool isOutside = Dot(Cross(b - a, d - a), (a + b) / 2.f - foot) > 0;
        const Vector3 tip = foot + up * length;
        if (isOutside) {
            crystals.AddFace({a, b, c, d}, face);
            crystals.AddFace({d, c, tip}, Lerp(face, Color::White(), 0.35f));
        } else {
            crystals.AddFace({d, c, b, a}, face);
            crystals.AddFace({tip, c, d}, Lerp(face, Color::White(), 0.35f));
        }
    }
}

Mesh MakeCrystals(std::uint32_t seed, Color color) {
    Dice dice(seed);
    Carpenter crystals;
    crystals.glow = 0.85f;
    for (int i = 0; i < 7; ++i) {
        // Steps of 2.4 radians, close to the golden angle, spread the crystals around without
        // lining them up. The first stands upright in the middle with a length of 1.25, the last
        // leans by 0.78 and has 0.54, each before the random factor.
        const float turn = static_cast<float>(i) * 2.4f, lean = 0.13f * static_cast<float>(i),
                    length = 1.25f / (1 + 0.22f * static_cast<float>(i)) * dice.Roll(0.8f, 1.2f);
        AddCrystal(crystals, {std::sin(turn) * lean * 0.5f, -0.15f, std::cos(turn) * lean * 0.5f},
                   {std::sin(turn) * lean, 1, std::cos(turn) * lean}, length, length * 0.15f, color);
    }
    return std::move(crystals.mesh);
}

Mesh MakeGreatCrystal() {
    Carpenter crystal;
    crystal.glow = 1;
    AddCrystal(crystal, {0, -0.3f, 0}, {0.05f, 1, 0.03f}, 6.2f, 0.85f, FromHex(0x9AE8F4));
    const Color colors[] = {FromHex(0x8AC8F8), FromHex(0xB8A8F8), FromHex(0x90F0E0)};
    for (int i = 0; i < 9; ++i) {
        // Nine steps of 0.72 go almost once around the main crystal. The remainders vary lean,
        // length and colour in different rhythms: i * 4 % 5 gives lengths from 1.6 to 3.0, well
        // below the main crystal's 6.2.
        const float turn = static_cast<float>(i) * 0.72f, lean = 0.35f + 0.12f * static_cast<float>(i % 3);
        AddCrystal(crystal, {std::sin(turn) * 0.75f, -0.3f, std::cos(turn) * 0.75f},
                   {std::sin(turn) * lean, 1, std::cos(turn) * lean}, 1.6f + 0.7f * static_cast<float>(i * 4 % 5) / 2,
                   0.3f, colors[i % 3]);
    }
    return std::move(crystal.mesh);
}

// Stands upright with its foot slightly below zero. MakeCave uses it like this on the ground and
// turns it over for the ceiling. The seed changes only the height of the smaller cone.
Mesh MakeDripstone(std::uint32_t seed) {
    Dice dice(seed);
    const Solid stone = Roughen(Join({Cone({0, -0.3f, 0}, 0.42f, {0.05f, 1.5f, 0}, 0.06f),
                                      Cone({0.42f, -0.3f, 0.2f}, 0.3f, {0.45f, dice.Roll(0.5f, 0.9f), 0.2f}, 0.05f)},
                                     0.12f),
                                0.03f, 11);
    Mesh mesh = MakeMesh(stone, {-0.6f, -0.4f, -0.6f}, {1, 1.8f, 0.7f}, 0.17f);
    mesh.Simplify(0.015f);
    for (Vertex& v : mesh.vertices)
        v.color = Lerp(FromHex(0x6A6488), FromHex(0xBCB2C4), SmoothStep(0, 1.5f, v.position.y));
    return mesh;
}

// An ore deposit for mining.
Mesh MakeRichRock(Color color) {
    const Solid stone = Roughen(
        Join({Ellipsoid({0, 0.15f, 0}, {0.62f, 0.58f, 0.55f}), Ellipsoid({0.28f, 0.05f, 0.25f}, {0.42f, 0.35f, 0.4f})},
             0.15f),
        0.06f, 5);
    Mesh mesh = MakeMesh(stone, {-0.9f, -0.4f, -0.9f}, {0.95f, 1, 0.95f}, 0.12f);
    mesh.Simplify(0.01f);
    for (Vertex& v : mesh.vertices)
        v.color = Lerp(FromHex(0x6A5E7E), FromHex(0xA89AB4), SmoothStep(0, 0.8f, v.position.y));
    Carpenter crystals;
    crystals.glow = 0.9f;
    for (int i = 0; i < 9; ++i) {
        // The crystals wind outwards and down over the rock: from the first to the ninth, the
        // distance grows from 0.25 to 0.57 and the foot sinks from 0.45 to 0.21. The sideways part
        // of the direction grows with the distance, so the outer ones lean more.
        const float turn = static_cast<float>(i) * 2.4f, out = 0.25f + 0.04f * static_cast<float>(i);
        const Vector3 way{std::sin(turn) * out * 1.6f, 0.7f, std::cos(turn) * out * 1.6f};
        AddCrystal(crystals, {std::sin(turn) * out, 0.45f - 0.03f * static_cast<float>(i), std::cos(turn) * out}, way,
                   0.3f + 0.05f * static_cast<float>(i % 3), 0.055f, color);
    }
    // Appended after the rock is simplified and coloured, so the small crystals keep their sharp
    // edges and their own colour.
    mesh.Append(crystals.mesh);
    return mesh;
}

Mesh MakeFootbridge() {
    Carpenter bridge;
    Dice dice(6);
    // Block sizes are measured from the centre, so a plank is 0.28 wide and a step of 0.31 leaves
    // narrow gaps. The tops are at 0.125, which the invisible floor in MakeCave matches with 0.12.
    for (float z = bridgeFrom + 0.9f; z > bridgeTo - 0.7f; z -= 0.31f)
        bridge.AddBlock({dice.Roll(-0.03f, 0.03f), 0.08f, z}, {0.95f, 0.045f, 0.14f},
                        Lerp(FromHex(0x8E6A4A), FromHex(0xAE8660), dice.Roll()), Vector3{0, dice.Roll(-2, 2), 0});
    for (const float x : {-0.95f, 0.95f})
        for (float z = bridgeFrom + 0.6f; z > bridgeTo - 0.4f; z -= 2) {
            bridge.AddBlock({x, 0.15f, z}, {0.06f, 0.75f, 0.06f}, FromHex(0x7C5A3E));
            // The same limit as in the loop, asked for the next post: posts stand at -0.6, -2.6,
            // -4.6, -6.6 and -8.6, and the last one gets no rope.
            if (z - 2 > bridgeTo - 0.4f)
                for (int i = 0; i < 4; ++i) { // a sagging rope
                    // A parabola from 0.8 at both posts down to 0.675 halfway, drawn as four
                    // straight pieces.
                    const auto hang = [](float part) { return 0.8f - 0.5f * part * (1 - part); };
                    const float from = static_cast<float>(i) / 4, to = from + 0.25f;
                    bridge.AddBeam({x, hang(from), z - 2 * from}, {x, hang(to), z - 2 * to}, 0.02f, FromHex(0xD8C49A));
                }
        }
    return std::move(bridge.mesh);
}

Mesh MakeCaveLake() {
    Mesh mesh;
    constexpr int size = 34;
    for (int z = 0; z < size; ++z)
        for (int x = 0; x < size; ++x) {
            Vertex v;
            // The shore's waves add up to at most 1, so the water reaches about 12.1 in x and 9.5
            // in z from the island. The grid covers a little more, and its surplus lies hidden
            // below the dry ground.
            v.position = {island.x + (static_cast<float>(x) / (size - 1) * 2 - 1) * 12.5f, lakeHeight,
                          island.y + (static_cast<float>(z) / (size - 1) * 2 - 1) * 10.5f};
            v.normal = Vector3::Up();
            // 0 at the waterline and on land, 1 from a depth of 1.4. A bed at -1.9 is 1.45 below
            // the surface and counts as fully deep. The alpha carries the same value.
            const float deep =
                std::clamp((lakeHeight - GetCaveGround(v.position.x, v.position.z).height) / 1.4f, 0.f, 1.f);
            v.color = Lerp(FromHex(0x9FFFF4), FromHex(0x3EA8D8), deep);
            v.color.a = deep;
            mesh.vertices.push_back(v);
        }
    AddGridTriangles(mesh, size, size);
    return mesh;
}

// The forest outside the cave's exit, as bright as its material says. It is only as deep as it can be seen through the
// exit.
Mesh MakeWayOut() {
    constexpr Vector3 mouth{0, 0, 32};
    constexpr float deep = 9.3f;
    Mesh view;
    // Takes the mesh by value because it changes the vertices, while each giant is used for two
    // trees. Light is baked into the colours here, after the normals are turned.
    const auto add = [&](Mesh thing, Vector3 at, float turn, float size) {
        const Quaternion rotation = Quaternion::Euler({0, turn, 0});
        for (Vertex& v : thing.vertices) {
            v.position = at + rotation * (v.position * size);
            v.normal = rotation * v.normal;
            // The sun shines through the leaves from behind.
            const float light =
                0.5f + 0.28f * v.normal.y + 0.3f * std::max(Dot(v.normal, Vector3{0.75f, 0.35f, -0.55f}), 0.f);
            v.color = v.color * light;
        }
        view.Append(thing);
    };
    Mesh giants[] = {MakeGiant(1), MakeGiant(5), MakeGiant(9)};
    for (Mesh& giant : giants)
        giant.Simplify(0.1f);
    int i = 0;
    for (const auto& [x, z, size] : {std::array{-2.7f, 35.4f, 0.5f},
                                     {3.3f, 36.3f, 0.55f},
                                     {-1.3f, 39.4f, 0.5f},
                                     {1.5f, 40.2f, 0.45f},
                                     {-5.4f, 38.2f, 0.6f},
                                     {6, 38.4f, 0.6f}}) {
        add(giants[i % 3], {x, 0.1f, z}, static_cast<float>(i) * 70, size);
        ++i;
    }
    // The counter goes on from the six trees, so the bushes get the seeds 6 to 10.
    for (const auto& [x, z] : {std::pair(-2.5f, 33.6f), {2.7f, 33.9f}, {-3.6f, 36.6f}, {4.2f, 35.2f}, {2.4f, 38}})
        add(MakeBush(static_cast<std::uint32_t>(i++), FromHex(0xFFF2D0)), {x, 0.05f, z}, x * 40, 0.9f);

    constexpr int columns = 49, rows = 28; // the ground, with the path and spots of sunlight
    Mesh ground;
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            Vertex v;
            const float x = (static_cast<float>(column) / (columns - 1) * 2 - 1) * deep,
                        z = mouth.z - 0.6f + (deep + 1) * static_cast<float>(row) / (rows - 1);
            // The ground rises by 0.35 at the sides, and its near edge dips to -0.12, below the
            // cave's floor, so that the two don't end in a visible step.
            v.position = {x, 0.03f + 0.35f * SmoothStep(1, 5, std::abs(x)) - 0.15f * SmoothStep(32, 31.4f, z), z};
            v.normal = Vector3::Up();
            const float path = SmoothStep(1.25f, 0.75f, std::abs(x - 0.5f * std::sin(z * 0.6f - 19)));
            v.color = Lerp(Lerp(FromHex(0x4E7E3C), FromHex(0x7CA84A), engine::PerlinNoise(x * 1.3f + 9, z * 1.3f)),
                           FromHex(0xCDB486), path);
            v.color =
                v.color * (0.62f + 0.55f * SmoothStep(0.5f, 0.62f, engine::PerlinNoise(x * 0.9f + 40, z * 0.9f + 7)));
            ground.vertices.push_back(v);
        }
    AddGridTriangles(ground, columns, rows);
    view.Append(ground);

    Mesh back; // trunks and leaves in the haze
    constexpr int sides = 120, levels = 24;
    for (int level = 0; level <= levels; ++level)
        for (int side = 0; side <= sides; ++side) {
            // Slightly more than a half circle, so its ends reach behind the mouth's plane. The
            // patterns below use the position along the arc.
            const float turn = (static_cast<float>(side) / sides - 0.5f) * halfTurn * 1.05f,
                        y = 10 * static_cast<float>(level) / levels - 0.5f, at = turn * 11;
            Vertex v;
            v.position = mouth + Vector3{std::sin(turn) * deep, y, std::cos(turn) * deep};
            v.normal = Vector3::Back();
            v.color = Lerp(FromHex(0xC4DFA0), FromHex(0xF4FBDC), SmoothStep(0, 5, y));
            for (const auto& [step, dark] : {std::pair(1.15f, 0.28f), {0.7f, 0.16f}}) {
                // Finds the nearest trunk of a row and the distance to its axis, which a sine
                // shifts so that the row looks irregular. For a position of 2 and a step of 1.15,
                // trunk 1 has its axis at 2.02 and the point gets the full darkening.
                const float trunk = std::floor(at / step),
                            off = at - (trunk + 0.5f + 0.3f * std::sin(trunk * 7.3f)) * step;
                v.color =
                    Lerp(v.color, FromHex(0x7C9A70), dark * 2 * SmoothStep(0.26f * step, 0.12f * step, std::abs(off)));
            }
            v.color =
                Lerp(v.color, FromHex(0x9CCB7C),
                     0.75f * SmoothStep(0.45f, 0.6f, engine::PerlinNoise(at * 0.8f + 30, y * 1.1f) + 0.05f * (y - 4)));
            back.vertices.push_back(v);
        }
    AddGridTriangles(back, sides + 1, levels + 1);

    // Runs before the backdrop is appended, since that is painted in hazy colours already. The
    // loop after it has to include the backdrop.
    for (Vertex& v : view.vertices) // haze
        v.color = Lerp(v.color, FromHex(0xD4E8B4), 0.75f * SmoothStep(1, deep + 1, Length(v.position - mouth)));
    view.Append(back);
    for (Vertex& v : view.vertices) {
        v.uv.y = 1;
        v.color.a = 0; // never faded out for the camera
    }
    return view;
}

} // namespace

Site MakeCave() {
    Site site(&GetCaveGround, true);
    site.SetWater(MakeCaveLake());
    site.Add(MakeRockWalls());
    site.Add(MakeFootbridge());
    site.SetView(MakeWayOut());
    site.AddLamp({0, 2, 31}, 9, 0.9f);
    site.AddRay({2.4f, 4.6f, 33.5f}, {-0.6f, 0, 27.5f}, 1.5f);
    site.AddRay({-0.6f, 4.4f, 33.5f}, {-1.7f, 0, 28.5f}, 0.8f);
    site.Add(MakeDepths());

    site.Place(MakeGreatCrystal(), {island.x, 0, island.y});
    site.AddTrunk(island.x, island.y, 1.3f);
    site.AddLamp({island.x, 3, island.y}, 20, 1.3f);
    site.AddRay({island.x + 1, 13, island.y + 1}, {island.x, 0, island.y}, 5);
    site.AddRay({island.x - 3, 12.5f, island.y + 2}, {island.x - 4.5f, lakeHeight, island.y + 3}, 1.6f);

    AddBirds(site, {island.x, 6.5f, island.y}, 7, FromHex(0x4E4468), FromHex(0x7E6EA0)); // used as bats

    // Stones, floor and ceiling share this sequence. One roll more or less, or another order,
    // changes everything that is placed later.
    Dice dice(19);
    const Color colors[] = {FromHex(0x8AE0EC), FromHex(0xB49AF0), FromHex(0xF09AC8), FromHex(0x8EF0C0)};
    const Mesh crystals[] = {MakeCrystals(1, colors[0]), MakeCrystals(2, colors[1]), MakeCrystals(3, colors[2]),
                             MakeCrystals(4, colors[3])};
    const std::array rocks = MakeStones(dice);
    // The order matters: the loops below tint the first two as plain rocks and pick the last two
    // as stalactites.
    const Mesh stones[] = {rocks[0], rocks[1], MakeDripstone(1), MakeDripstone(2)};
    const auto isOpen = [&](float x, float z) {
        return GetDistanceToLine(cavePath, x, z) > 1.9f && GetDistanceToLake(x, z) > 0.4f &&
               GetAir()({x, 0.3f, z}) < 0 && site.IsFree(x, z);
    };
    int lamps = 0;
    for (int i = 0; i < 1500; ++i) {
        // Size and turn are rolled before a place is rejected, so each rejected try uses four
        // rolls.
        const float x = dice.Roll(-24, 24), z = dice.Roll(-26, 27), toWall = -GetAir()({x, 0.4f, z});
        const bool isInTheWay = std::ranges::any_of(haunts, [&](Vector2 haunt) {
            return Length(haunt - Vector2{x, z}) < 7;
        });
        const float size = dice.Roll(0.6f, 1.9f) * (isInTheWay ? 0.4f : 1), turn = dice.Roll(0, 360);
        if (!isOpen(x, z) || toWall > 1.7f) // only places crystals along the walls
            continue;
        if (i % 3 == 0) {
            // The factor 3.99 keeps the index at 3 or below even for a roll of 1.
            site.Place(crystals[static_cast<int>(dice.Roll() * 3.99f)], {x, 0, z}, turn, size, Color::White(), 0.8f);
            if (lamps++ % 2 == 0)
                site.AddLamp({x, 0.9f, z}, 5.5f * size, 0.7f);
        } else {
            site.Place(stones[i % 4], {x, 0, z}, turn, size, i % 4 < 2 ? Color{0.75f, 0.72f, 0.95f, 1} : Color::White(),
                       size * 0.8f);
        }
        site.AddTrunk(x, z, 0.35f * size);
    }
    for (const auto& [at, color] : {std::pair{Vector2{2.3f, 12}, FromHex(0xFFC86A)}, {{14.6f, -14}, colors[2]}}) {
        site.Place(MakeRichRock(color), {at.x, 0, at.y}, 0, 1, Color::White(), 0.9f);
        site.AddTrunk(at.x, at.y, 0.6f);
        site.AddLamp({at.x, 1.2f, at.y}, 4, 0.8f);
    }
    for (int i = 0; i < 130; ++i) { // stalactites, with crystals between them
        const float x = dice.Roll(-22, 22), z = dice.Roll(-25, 24), size = dice.Roll(0.6f, 1.8f);
        float y = 2.5f;
        // Climbs in steps of 0.2 until it meets rock. A result below 3.2 means that the ceiling is
        // too low or the start was already in rock, and one above 14.8 that no ceiling was found.
        while (y < 15 && GetAir()({x, y, z}) < 0)
            y += 0.2f;
        if (y < 3.2f || y > 14.8f)
            continue;
        Mesh hanging = i % 4 ? stones[2 + i % 2] : crystals[i / 4 % 4];
        // A half turn instead of a mirror image keeps the triangles facing outwards. Each vertex
        // takes a roll, so a different vertex count in these meshes shifts all later ones.
        for (Vertex& v : hanging.vertices) { // upside down
            v.position =
                Quaternion::Euler({180, dice.Roll(0, 0.01f), 0}) * (v.position * size) + Vector3{x, y + 0.25f, z};
            v.normal = Quaternion::Euler({180, 0, 0}) * v.normal;
        }
        if (i % 4 || z < 18) // from the hall, only the tips of crystals in the tunnel would be visible
            site.Add(hanging);
    }

    // Colliders: the walls, the water, and the bridge over it.
    site.AddFence([](float x, float z) { return z > 29.5f ? 1 : GetAir()({x, 0.9f, z}) + 0.35f; });
    const auto isBridge = [](float x, float z) {
        return std::abs(x) < 0.95f && z < bridgeFrom + 1.5f && z > bridgeTo - 1;
    };
    // Here dry land is the positive side. The bridge counts as land from z = 0.3 to -9.6, which
    // overlaps both banks and opens a passage across the water.
    site.AddFence([&](float x, float z) { return isBridge(x, z) ? 1 : GetDistanceToLake(x, z) - 0.1f; }, 0.4f);
    Carpenter floor;
    // A flat surface at the height of the planks carries the player across, as the ground below
    // drops into the lake.
    floor.AddFace({{-1, 0.12f, bridgeTo - 0.8f},
                   {-1, 0.12f, bridgeFrom + 1},
                   {1, 0.12f, bridgeFrom + 1},
                   {1, 0.12f, bridgeTo - 0.8f}},
                  Color::White());
    site.AddFloor(floor.mesh);
    return site;
}

} // namespace world
