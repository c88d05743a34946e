/*
 * Builds the meshes of furniture, signs, boats and garden plants from simple shapes. Wooden and
 * iron pieces are collected by a Carpenter, whose mesh is moved out at the end, because a plain
 * return would copy a member. Plants start as joined solids, which are meshed, simplified,
 * coloured, given sprays and only then blossoms; the solid is kept because the colours depend on
 * it. Some pieces are built from others, such as the stall from crates and the flower box from a
 * row of shrubs. AddLantern alone also writes to a Site.
 */
#include "world/scenery/Furniture.h"

#include "engine/math/Noise.h"
#include "world/scenery/Carpenter.h"
#include "world/scenery/Land.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

const Color darkWood = FromHex(0x7C5A3E), wood = FromHex(0xA87C50), paleWood = FromHex(0xC9A26C),
            blackIron = FromHex(0x4A4A58);

// MakeLantern builds the glass around this point and AddLantern puts the light there, so both move
// together. The beam stays at 2.42, where the rod from 2.22 to 2.42 meets it, so a new height
// needs a new beam.
constexpr Vector3 lanternLight{0.42f, 2.02f, 0};

Mesh MakeLantern() {
    Carpenter post;
    // Blocks take their middle and half their size, so this foot reaches from 0.02 below the
    // ground to 0.26.
    post.AddBlock({0, 0.12f, 0}, {0.13f, 0.14f, 0.13f}, FromHex(0x9A948E));
    post.AddBlock({0, 1.3f, 0}, {0.055f, 1.2f, 0.055f}, darkWood);
    post.AddBeam({-0.1f, 2.42f, 0}, {0.5f, 2.42f, 0}, 0.04f, darkWood);
    post.AddBeam({0.02f, 2.1f, 0}, {0.28f, 2.4f, 0}, 0.03f, darkWood);
    const Vector3 light = lanternLight;
    post.AddBlock(light + Vector3{0, 0.3f, 0}, {0.012f, 0.1f, 0.012f}, blackIron);
    post.AddBlock(light + Vector3{0, 0.19f, 0}, {0.13f, 0.03f, 0.13f}, blackIron);
    post.AddBlock(light - Vector3{0, 0.16f, 0}, {0.11f, 0.025f, 0.11f}, blackIron);
    for (const float x : {-1.f, 1.f})
        for (const float z : {-1.f, 1.f})
            post.AddBlock(light + Vector3{x * 0.09f, 0.02f, z * 0.09f}, {0.012f, 0.17f, 0.012f}, blackIron);
    post.glow = 2; // above 1: the glass of a lamp, which is grey by day
    post.AddBlock(light, {0.075f, 0.14f, 0.075f}, FromHex(0xFFE9A8));
    return std::move(post.mesh);
}

} // namespace

// Place and GetPlace get the same position and turn, and the scale is 1, so the light lands inside
// the glass however the lantern is turned.
void AddLantern(Site& site, float x, float z, float turn) {
    site.Place(MakeLantern(), {x, 0, z}, turn, 1, Color::White(), 0.7f);
    site.AddTrunk(x, z, 0.18f);
    site.AddLamp(site.GetPlace({x, 0, z}, turn, lanternLight), 7, 1.15f);
}

Mesh MakeFence(float length) {
    Carpenter fence;
    // The length is the seed, so fences of the same length look the same: 2.5 gives 25.
    Dice dice(static_cast<std::uint32_t>(length * 10));
    // Counts the gaps; the loop sets one post more to close the row. A length of 4 gives 3.64,
    // rounded to 4 gaps of 1. The minimum of 1 keeps very short fences from dividing by zero
    // below.
    const int posts = std::max(static_cast<int>(std::lround(length / 1.1f)), 1);
    for (int i = 0; i <= posts; ++i) {
        const float x = length * (static_cast<float>(i) / static_cast<float>(posts) - 0.5f);
        fence.AddBlock({x, 0.36f, 0}, {0.06f, 0.42f, 0.06f}, wood, Vector3{dice.Roll(-3, 3), dice.Roll(0, 20), 0});
    }
    for (const float y : {0.32f, 0.6f})
        fence.AddBlock({0, y, 0.06f}, {length / 2 + 0.12f, 0.045f, 0.02f}, paleWood, dice.Roll(-0.6f, 0.6f));
    return std::move(fence.mesh);
}

Mesh MakeBench() {
    Carpenter bench;
    for (const float z : {-0.13f, 0.f, 0.13f})
        bench.AddBlock({0, 0.42f, z}, {0.75f, 0.025f, 0.058f}, paleWood);
    for (const float y : {0.62f, 0.78f})
        bench.AddBlock({0, y, -0.24f}, {0.75f, 0.055f, 0.02f}, paleWood, Vector3{-8, 0, 0});
    for (const float x : {-0.6f, 0.6f}) {
        bench.AddBlock({x, 0.2f, 0.1f}, {0.04f, 0.21f, 0.04f}, darkWood);
        // The rear legs reach up to about 0.86 and lean by the same -8 degrees as the two slats
        // they carry.
        bench.AddBlock({x, 0.42f, -0.2f}, {0.04f, 0.44f, 0.03f}, darkWood, Vector3{-8, 0, 0});
    }
    return std::move(bench.mesh);
}

Mesh MakeBarrel() {
    Carpenter barrel;
    constexpr int staves = 12;
    // The barrel is widest at half its height, with a radius of 0.29 at 0.36, and narrows to about
    // 0.254 at both ends. `grow` pushes a band outward. Stave 12 falls on stave 0, so i + 1 closes
    // the circle without a special case.
    const auto getPoint = [](int stave, float y, float grow) {
        const float turn = fullTurn * static_cast<float>(stave) / staves;
        const float radius = 0.29f * (1 - 0.95f * (y - 0.36f) * (y - 0.36f)) + grow;
        return Vector3{std::sin(turn) * radius, y, std::cos(turn) * radius};
    };
    for (int i = 0; i < staves; ++i) {
        const auto addBand = [&](float low, float high, float grow, Color color) {
            barrel.AddFace({getPoint(i, low, grow), getPoint(i + 1, low, grow), getPoint(i + 1, high, grow),
                            getPoint(i, high, grow)},
                           color);
        };
        const Color stave = wood * (i % 2 ? Color{1.08f, 1.06f, 1.04f, 1} : Color::White());
        // Four flat pieces per stave follow the bulge, which a single face from 0 to 0.72 would
        // cut straight through. The hoops after them stand 0.012 off the wood, or they would
        // vanish in it.
        for (int part = 0; part < 4; ++part)
            addBand(0.18f * static_cast<float>(part), 0.18f * static_cast<float>(part + 1), 0, stave);
        for (const float hoop : {0.13f, 0.52f})
            addBand(hoop, hoop + 0.07f, 0.012f, FromHex(0x6A6872));
        barrel.AddFace({getPoint(i, 0.72f, 0), getPoint(i + 1, 0.72f, 0), {0, 0.7f, 0}}, paleWood);
    }
    return std::move(barrel.mesh);
}

Mesh MakeCrate(Color fruit) {
    Carpenter crate;
    for (const float side : {-1.f, 1.f})
        for (const float y : {0.08f, 0.22f}) {
            crate.AddBlock({0, y, side * 0.25f}, {0.36f, 0.055f, 0.018f}, paleWood);
            crate.AddBlock({side * 0.36f, y, 0}, {0.018f, 0.055f, 0.25f}, wood);
        }
    crate.AddBlock({0, 0.12f, 0}, {0.34f, 0.08f, 0.23f}, fruit * Color{0.6f, 0.6f, 0.6f, 1});
    // Seeded from red and green, so crates of the same colour get the same layout.
    Dice dice(static_cast<std::uint32_t>(fruit.r * 99 + fruit.g * 7));
    // Five columns and three rows; i / 5 is a whole division, so i 7 lands in column 2 of row 1,
    // at x 0 and z 0. The cubes are tipped towards a corner, which makes them look rounder.
    for (int i = 0; i < 15; ++i) {
        const Vector3 at{-0.27f + 0.135f * static_cast<float>(i % 5), 0.24f + dice.Roll(0, 0.03f),
                         -0.15f + 0.15f * static_cast<float>(i / 5)};
        crate.AddBlock(at, Vector3::One() * 0.052f,
                       fruit * Lerp(Color{0.85f, 0.8f, 0.8f, 1}, Color::White(), dice.Roll()),
                       Vector3{45, dice.Roll(0, 90), 35});
    }
    return std::move(crate.mesh);
}

Mesh MakeFlowerBox(std::uint32_t seed) {
    Carpenter box;
    box.AddBlock({0, 0.16f, 0}, {0.5f, 0.16f, 0.2f}, wood);
    box.AddBlock({0, 0.33f, 0}, {0.53f, 0.025f, 0.23f}, paleWood);
    Mesh flowers = MakeFlowers(seed, {0.47f, 0.13f, 0.18f},
                               {FromHex(0xF06A7E), FromHex(0xFFD25E), FromHex(0xF8F4EC), FromHex(0xB58AE0)});
    for (Vertex& v : flowers.vertices)
        v.position.y += 0.33f;
    box.mesh.Append(flowers);
    return std::move(box.mesh);
}

// An awning of striped cloth with a scalloped edge.
Mesh MakeAwning(float width, Color cloth) {
    Carpenter awning;
    // Rounded down, after which the strips share the full width: 2 gives 7 strips of about 0.286.
    // Below 0.28 there are none, and only the two struts remain.
    const int strips = static_cast<int>(width / 0.28f);
    for (int i = 0; i < strips; ++i) {
        const float x = width * ((static_cast<float>(i) + 0.5f) / static_cast<float>(strips) - 0.5f);
        const float half = width / static_cast<float>(strips) / 2;
        const Color color = i % 2 ? FromHex(0xF8F0E0) : cloth;
        awning.AddBlock({x, 2.05f, 0.45f}, {half, 0.02f, 0.53f}, color, Vector3{26, 0, 0});
        awning.AddBlock({x, 1.74f, 0.94f}, {half, 0.09f, 0.012f}, color);
        // A square on its corner makes the scallop: half its diagonal is 0.7 * 1.41 of `half`, so
        // it fills the strip. It is slightly thinner than the edge above it, so their faces don't
        // coincide.
        awning.AddBlock({x, 1.65f, 0.94f}, {half * 0.7f, half * 0.7f, 0.011f}, color, 45);
    }
    for (const float x : {-width / 2, width / 2})
        awning.AddBeam({x, 1.3f, 0.02f}, {x, 1.82f, 0.9f}, 0.025f, darkWood);
    return std::move(awning.mesh);
}

Mesh MakeStall(Color cloth, Color fruit) {
    Carpenter stall;
    stall.AddBlock({0, 0.72f, 0}, {1.1f, 0.04f, 0.45f}, paleWood);
    stall.AddBlock({0, 0.4f, 0.38f}, {1.05f, 0.3f, 0.02f}, wood);
    for (const float x : {-1.05f, 1.05f})
        for (const float z : {-0.42f, 0.42f})
            stall.AddBlock({x, 1.05f, z}, {0.045f, 1.05f, 0.045f}, darkWood);
    for (int i = 0; i < 8; ++i)
        stall.AddBlock({-1.05f + 0.3f * static_cast<float>(i), 2.12f, 0.1f}, {0.15f, 0.02f, 0.75f},
                       i % 2 ? FromHex(0xF8F0E0) : cloth, Vector3{12, 0, 0});
    for (int i = 0; i < 8; ++i)
        stall.AddBlock({-1.05f + 0.3f * static_cast<float>(i), 1.86f, 0.84f}, {0.15f, 0.1f, 0.012f},
                       i % 2 ? FromHex(0xF8F0E0) : cloth);
    const Mesh crate = MakeCrate(fruit), other = MakeCrate(FromHex(0xE8B84A));
    for (const auto& [goods, x] : {std::pair(&crate, -0.6f), std::pair(&other, 0.35f)}) {
        // Crates are built around the origin, so a copy is moved into place. 0.76 is the upper
        // side of the table, 0.72 + 0.04.
        Mesh copy = *goods;
        for (Vertex& v : copy.vertices)
            v.position = v.position + Vector3{x, 0.76f, 0};
        stall.mesh.Append(copy);
    }
    return std::move(stall.mesh);
}

// The waterline is at the origin, and the bow points along z.
Mesh MakeBoat(Color paint) {
    Carpenter boat;
    // Maps `across` and `along`, both from 0 to 1, to a point of the shell. Amidships the half
    // width is 0.6, the keel at -0.16 and the rim at 0.34; at the ends the width falls to 0, the
    // keel climbs to 0.26 and the rim to 0.54. The power of 2.6 keeps the bottom flat and the
    // sides steep: halfway out, y has risen only 16% of the way to the rim. std::max and std::abs
    // keep negative numbers out of the fractional powers, which would give NaN.
    const auto hull = [](float across, float along, float grow) {
        const float z = along * 2 - 1, end = std::abs(z);
        const float width = (0.6f + grow) * std::pow(std::max(1 - std::pow(end, 2.4f), 0.f), 0.6f);
        const float rim = 0.34f + 0.2f * z * z, keel = -0.16f - grow + 0.42f * std::pow(end, 3.f);
        const float side = across * 2 - 1, lift = std::pow(std::abs(side), 2.6f);
        return Vector3{side * width, std::lerp(keel, rim, lift), z * (1.65f + grow)};
    };
    const auto outside = [&](float u, float v) { return hull(u, v, 0.04f); };
    const auto inside = [&](float u, float v) {
        const Vector3 p = hull(u, v, 0);
        return Vector3{p.x, std::max(p.y, 0.08f), p.z}; // keeps the floor above the water
    };
    // Makes the strip that covers the gap between the two shells along one edge. The ends are
    // swapped by side so that x grows with u on both, which gives the strips the same winding. The
    // result copies `side` and `hull`, as it is used after this call has returned.
    const auto rim = [&](float side) {
        return [=](float u, float v) {
            return Lerp(hull(side, v, side > 0.5f ? -0.01f : 0.055f), hull(side, v, side > 0.5f ? 0.055f : -0.01f), u) +
                   Vector3{0, 0.015f, 0};
        };
    };
    // The mirrored u reverses the winding, so this shell faces outward and the next one, from the
    // same formula, inward.
    boat.AddSheet([&](float u, float v) { return outside(1 - u, v); }, 10, 14, paint);
    boat.AddSheet(inside, 10, 14, wood);
    boat.AddSheet(rim(0), 1, 14, FromHex(0xF2E6D0));
    boat.AddSheet(rim(1), 1, 14, FromHex(0xF2E6D0));
    for (const Vector2& bench : {Vector2{0.42f, -0.7f}, {0.48f, 0.35f}}) // the front bench is narrower
        boat.AddBlock({0, 0.2f, bench.y}, {bench.x, 0.025f, 0.13f}, paleWood);
    boat.AddBeam({-0.3f, 0.36f, -1.1f}, {0.25f, 0.42f, 1.1f}, 0.022f, paleWood);
    return std::move(boat.mesh);
}

Mesh MakeWoodpile() {
    Carpenter pile;
    Dice dice(8);
    for (int row = 0; row < 4; ++row)
        for (int i = 0; i < 7 - row; ++i) {
            // Each row has one log less and is shifted by half a log, so it rests in the gaps
            // below: the second row starts at -0.6, between -0.72 and -0.48.
            const Vector3 at{(static_cast<float>(i) - 3 + 0.5f * static_cast<float>(row)) * 0.24f,
                             0.12f + 0.2f * static_cast<float>(row), dice.Roll(-0.04f, 0.04f)};
            pile.AddBlock(at, {0.1f, 0.1f, 0.36f}, i % 2 ? wood : darkWood, dice.Roll(0, 90));
            // Thinner than the log but 0.008 longer at each end, so it shows only there, as cut
            // wood.
            pile.AddBlock(at, {0.075f, 0.075f, 0.368f}, paleWood, dice.Roll(0, 90));
        }
    return std::move(pile.mesh);
}

namespace {

// Mixes dark and light green by height, openness and upward tilt. A fully open vertex at the top
// that faces up sums to 0.6 + 0.35 + 0.25 = 1.2, clamped to 1. The whole mesh is coloured and
// marked as leaves, so this has to run before flowers are added. `height` must not be 0.
void ColorBush(Mesh& bush, const Solid& leaves, float height) {
    for (Vertex& v : bush.vertices) {
        const float open = GetOpenness(leaves, v.position, v.normal, 0.3f);
        v.color = Lerp(FromHex(0x2F6B3C), FromHex(0x9CCB55),
                       std::clamp(v.position.y * 0.6f / height + open * 0.35f + v.normal.y * 0.25f, 0.f, 1.f));
    }
    SetSurface(bush, Surface::leaves);
}

// Adds flowers to the leaves of a bush. `size` is their average radius.
void AddBlossoms(Mesh& bush, Dice& dice, int count, const std::vector<Color>& petals, float size) {
    // Flowers are appended to the mesh they are picked from, so the count is taken first, or later
    // flowers could grow on earlier ones. The bush must have vertices, and `petals` at least one
    // colour.
    const std::size_t leafVertices = bush.vertices.size();
    for (int i = 0; i < count; ++i) {
        // A copy and not a reference, since Append can move the vertices in memory.
        const Vertex leaf = bush.vertices[static_cast<std::size_t>(dice.Roll() * static_cast<float>(leafVertices))];
        // Undersides are skipped and not rolled again, so `count` is an upper limit.
        if (leaf.normal.y <= -0.1f)
            continue;
        Mesh flower;
        AddFlower(flower, {}, petals[static_cast<std::size_t>(i) % petals.size()], dice.Roll(0, fullTurn),
                  size * dice.Roll(0.75f, 1.25f));
        const Quaternion tilt = Quaternion::FromToRotation(Vector3::Up(), leaf.normal);
        for (Vertex& v : flower.vertices) {
            // The flower was built upright at the origin. It is tilted to the leaf's normal and
            // lifted along it, by 0.04 for size 0.06. All its vertices take that normal, so it is
            // lit like the leaf beneath.
            v.position = leaf.position + leaf.normal * (size * 0.67f) + tilt * v.position;
            v.normal = leaf.normal;
        }
        bush.Append(flower);
    }
}

// Blossoms come last so that ColorBush doesn't paint them green. A colour with alpha 0 stands for
// a bush without any.
void FinishBush(Mesh& bush, const Solid& leaves, float height, Dice& dice, int sprays, int flowerCount, Color flowers) {
    ColorBush(bush, leaves, height);
    AddSprays(bush, sprays, 0.16f);
    if (flowers.a > 0)
        AddBlossoms(bush, dice, flowerCount, {flowers}, 0.06f);
}

} // namespace

Mesh MakeBush(std::uint32_t seed, Color flowers) {
    Dice dice(seed);
    std::vector<Solid> balls;
    for (int i = 0; i < 6; ++i) {
        const float turn = static_cast<float>(i) * 1.1f;
        balls.push_back(Ellipsoid({std::sin(turn) * 0.34f, dice.Roll(0.2f, 0.42f), std::cos(turn) * 0.3f},
                                  Vector3{1, 0.85f, 1} * dice.Roll(0.26f, 0.4f)));
    }
    const Solid leaves = Join(balls, 0.08f);
    Mesh bush = MakeMesh(leaves, {-0.9f, -0.1f, -0.9f}, {0.9f, 1, 0.9f}, 0.18f);
    bush.Simplify(0.02f);
    FinishBush(bush, leaves, 1, dice, 18, 22, flowers);
    return bush;
}

Mesh MakeFlowers(std::uint32_t seed, Vector3 half, const std::vector<Color>& petals) {
    Dice dice(seed);
    // Splits the row into shrubs about as wide as they are deep. The 0.47 by 0.18 of the flower
    // box gives 2.61, so 3 shrubs with a half width of 0.157 and middles at -0.313, 0 and 0.313.
    // `half.z` must not be 0.
    const int count = std::max(static_cast<int>(std::lround(half.x / half.z)), 1);
    const float width = half.x / static_cast<float>(count);
    std::vector<Solid> balls;
    for (int i = 0; i < count; ++i)
        balls.push_back(Ellipsoid({width * static_cast<float>(2 * i + 1) - half.x, half.y * dice.Roll(0.7f, 1), 0},
                                  {width * 1.1f, half.y, half.z}));
    const Solid leaves = Join(balls, half.z * 0.2f);
    // The cells shrink with the depth, so small boxes still get round shrubs: 0.18 gives 0.126.
    // `room` leaves space for shrubs that reach past `half`.
    const float cell = half.z * 0.7f;
    const Vector3 room{cell * 1.1f, cell * 0.3f, cell * 1.1f};
    Mesh plants =
        MakeMesh(leaves, Vector3{-half.x, 0, -half.z} - room, Vector3{half.x, half.y * 2, half.z} + room, cell);
    plants.Simplify(half.z * 0.13f);
    ColorBush(plants, leaves, half.y * 2);
    AddSprays(plants, 7 * count, half.z);
    AddBlossoms(plants, dice, 4 * count, petals, 0.05f);
    return plants;
}

Mesh MakeHedge(Vector3 half, Color flowers) {
    Dice dice(20);
    std::vector<Solid> balls;
    constexpr int columns = 5;
    const float width = half.x / columns; // half the width of a shrub
    for (int i = 0; i < columns; ++i) {
        const float x = width * static_cast<float>(2 * i + 1) - half.x, top = half.y * 2 * dice.Roll(0.88f, 1);
        // Three balls per shrub are stacked 0.3 of its height apart. Their radius of 0.22 makes
        // them overlap, and together they span from just under the ground to just over `top`.
        for (const float part : {0.2f, 0.5f, 0.8f})
            balls.push_back(Ellipsoid({x + dice.Roll(-0.1f, 0.1f), top * part, dice.Roll(-0.08f, 0.08f)},
                                      {width * dice.Roll(1.1f, 1.3f), top * 0.22f, half.z * dice.Roll(0.85f, 1)}));
    }
    const Solid leaves = Roughen(Join(balls, 0.2f), 0.05f, 6);
    const Vector3 room{0.4f, 0.3f, 0.3f};
    Mesh hedge =
        MakeMesh(leaves, Vector3{-half.x, 0, -half.z} - room, Vector3{half.x, half.y * 2, half.z} + room, 0.2f);
    hedge.Simplify(0.025f);
    FinishBush(hedge, leaves, half.y * 2, dice, 150, 240, flowers);
    return hedge;
}

Mesh MakeOldTree() {
    Dice dice(77);
    std::vector<Solid> wooden{Strand(
        {{{0, -0.4f, 0}, 0.75f}, {{0.1f, 0.6f, 0}, 0.48f}, {{-0.1f, 1.8f, 0.1f}, 0.4f}, {{0.1f, 3.2f, 0}, 0.34f}})};
    for (int i = 0; i < 6; ++i) { // roots
        const float turn = static_cast<float>(i) * 1.05f + 0.3f;
        wooden.push_back(Strand({{{0, 0.35f, 0}, 0.3f},
                                 {{std::sin(turn) * 0.8f, 0.08f, std::cos(turn) * 0.8f}, 0.17f},
                                 {{std::sin(turn) * 1.5f, -0.15f, std::cos(turn) * 1.5f}, 0.09f}}));
    }
    std::vector<Solid> balls{Ellipsoid({0, 4.9f, 0}, {1.9f, 1.4f, 1.9f})};
    for (int i = 0; i < 9; ++i) { // branches, each with its leaves
        const float turn = static_cast<float>(i) * 0.698f + dice.Roll(0, 0.3f), out = dice.Roll(1.5f, 2.2f),
                    y = dice.Roll(3.2f, 4.6f);
        const Vector3 end{std::sin(turn) * out, y, std::cos(turn) * out};
        // Every ball of leaves gets a place, but only those with even i a branch, which starts
        // inside the trunk at y 2.
        if (i % 2 == 0)
            wooden.push_back(Cone({0, 2, 0}, 0.2f, end, 0.09f));
        balls.push_back(Ellipsoid(end + Vector3{0, 0.3f, 0}, Vector3{1.15f, 0.85f, 1.15f} * dice.Roll(0.85f, 1.15f)));
    }
    Mesh tree = MakeMesh(Join(wooden, 0.18f), {-2.2f, -0.4f, -2.2f}, {2.2f, 4.6f, 2.2f}, 0.17f);
    tree.Simplify(0.012f);
    for (Vertex& v : tree.vertices) {
        // The angle counts far more than the height, which stretches the noise into upright
        // streaks. The same noise decides below where moss grows, which thins out to nothing at
        // 0.6 above the ground.
        const float bark = engine::PerlinNoise(std::atan2(v.position.x, v.position.z) * 5 + 20, v.position.y * 1.5f);
        v.color =
            Lerp(FromHex(0x5E4230), FromHex(0x9A7450), SmoothStep(-0.2f, 2.2f, v.position.y) * 0.6f + bark * 0.4f);
        v.color = Lerp(v.color, FromHex(0x7E9C4A), SmoothStep(0.6f, 0, v.position.y) * SmoothStep(0.4f, 0.7f, bark));
    }
    SetSurface(tree, Surface::bark);
    const Solid crown = Roughen(Join(balls, 0.25f), 0.09f, 5);
    Mesh leaves = MakeMesh(crown, {-4, 2, -4}, {4, 7, 4}, 0.26f);
    leaves.Simplify(0.02f);
    ColorLeaves(leaves, crown, 2.6f, 6, FromHex(0x2F6B3C), FromHex(0xB2D95E));
    AddSprays(leaves, 150, 0.25f);
    // Leaves join last, or the bark's colour and surface would be applied to them too.
    tree.Append(leaves);
    return tree;
}

// An arch with the village's sign beside it. Its beam is high enough for a camera that follows a walker from above
// their head.
Mesh MakeArch() {
    Carpenter arch;
    constexpr float beam = 4.3f;
    for (const float x : {-2.3f, 2.3f}) {
        arch.AddBlock({x, 0.4f, 0}, {0.42f, 0.5f, 0.42f}, FromHex(0xA8A29C));
        arch.AddBlock({x, 0.93f, 0}, {0.48f, 0.06f, 0.48f}, FromHex(0xBDB5AC));
        // The post starts at 0.95, inside the cap stone that ends at 0.99, and ends 0.05 above the
        // middle of the beam. Both hold for other values of `beam` as well.
        arch.AddBlock({x, beam / 2 + 0.5f, 0}, {0.14f, beam / 2 - 0.45f, 0.14f}, darkWood);
        arch.AddBeam({x * 0.94f, beam - 0.7f, 0}, {x * 0.62f, beam - 0.05f, 0}, 0.07f, darkWood);
    }
    arch.AddBlock({0, beam, 0}, {2.7f, 0.12f, 0.12f}, darkWood);
    for (int i = 0; i < 16; ++i)
        for (const float side : {-1.f, 1.f})
            arch.AddBlock({-2.66f + 0.355f * static_cast<float>(i), beam + 0.32f, side * 0.27f}, {0.17f, 0.035f, 0.36f},
                          i % 3 ? FromHex(0xC9573F) : FromHex(0xD96C48), Vector3{side * 33, 0, 0});

    constexpr Vector3 sign{3.55f, 1.5f, 0};
    for (const float x : {-0.55f, 0.55f})
        arch.AddBlock(sign + Vector3{x, -0.65f, 0}, {0.05f, 0.95f, 0.04f}, darkWood);
    arch.AddBlock(sign, {0.74f, 0.3f, 0.05f}, paleWood);
    // Smaller but thicker than the pale board, so it stands out by 0.01 on both sides and leaves a
    // frame 0.06 wide.
    arch.AddBlock(sign, {0.68f, 0.24f, 0.06f}, FromHex(0x3E6E8E));
    for (const float side : {-1.f, 1.f}) { // the emblem on both sides of the sign: a sun over a lake
        const Vector3 front = sign + Vector3{0, 0, side * 0.065f};
        // Two squares, one turned by 45, make a star with eight points.
        arch.AddBlock(front + Vector3{0, 0.05f, 0}, {0.085f, 0.085f, 0.01f}, FromHex(0xFFD98A), 45);
        arch.AddBlock(front + Vector3{0, 0.05f, 0}, {0.085f, 0.085f, 0.01f}, FromHex(0xFFD98A));
        for (int i = 0; i < 3; ++i)
            arch.AddBlock(front - Vector3{0, 0.08f + 0.045f * static_cast<float>(i), 0},
                          {0.32f - 0.08f * static_cast<float>(i), 0.012f, 0.01f}, FromHex(0xBFE6EE));
        for (const float x : {-0.5f, 0.5f})
            arch.AddBlock(front + Vector3{x, 0, 0}, {0.05f, 0.05f, 0.01f}, FromHex(0xEBC05A), 45);
    }
    return std::move(arch.mesh);
}

Mesh MakeReeds(std::uint32_t seed) {
    Dice dice(seed);
    Carpenter reeds;
    for (int i = 0; i < 9; ++i) {
        const Vector3 root{dice.Roll(-0.35f, 0.35f), -0.5f, dice.Roll(-0.35f, 0.35f)};
        const Vector3 tip = root + Vector3{dice.Roll(-0.15f, 0.15f), dice.Roll(1, 1.7f), dice.Roll(-0.15f, 0.15f)};
        reeds.AddBeam(root, tip, 0.013f, FromHex(0x86A850));
        if (i % 2)
            reeds.AddBeam(Lerp(root, tip, 0.86f), Lerp(root, tip, 1.04f), 0.034f, FromHex(0x7A4E30));
    }
    return std::move(reeds.mesh);
}

Mesh MakeFlags(Vector3 from, Vector3 to) {
    Carpenter flags;
    const Color colors[] = {FromHex(0xE8624E), FromHex(0xF7D45A), FromHex(0x5AB0C8), FromHex(0xF8F0E0),
                            FromHex(0x8CC05A)};
    const float length = Length(to - from);
    const int count = static_cast<int>(length / 0.55f);
    // A parabola serves as the hanging line: the sag is 0 at both ends and greatest in the middle,
    // a quarter of 0.14 of the length, so 0.35 for a line of 10.
    const auto hang = [&](float part) {
        return Lerp(from, to, part) - Vector3{0, length * 0.14f * part * (1 - part), 0};
    };
    for (int i = 0; i < count; ++i) {
        const Vector3 a = hang(static_cast<float>(i) / static_cast<float>(count)),
                      b = hang(static_cast<float>(i + 1) / static_cast<float>(count));
        flags.AddBeam(a, b, 0.01f, FromHex(0xD8CCB8));
        const Vector3 left = Lerp(a, b, 0.18f), right = Lerp(a, b, 0.82f),
                      tip = Lerp(a, b, 0.5f) - Vector3{0, 0.42f, 0};
        // The same triangle in both windings, so that the flag shows from either side.
        flags.AddFace({left, right, tip}, colors[i % 5]);
        flags.AddFace({right, left, tip}, colors[i % 5]);
    }
    return std::move(flags.mesh);
}

Mesh MakeShopSign(Trade trade) {
    Carpenter sign;
    sign.AddBeam({0, 0.5f, 0}, {0, 0.5f, 0.95f}, 0.022f, blackIron);
    sign.AddBeam({0, 0.2f, 0}, {0, 0.48f, 0.4f}, 0.016f, blackIron);
    for (const float z : {0.35f, 0.8f})
        sign.AddBlock({0, 0.42f, z}, {0.008f, 0.08f, 0.008f}, blackIron);
    const Vector3 middle{0, 0.05f, 0.575f};
    sign.AddBlock(middle, {0.03f, 0.3f, 0.34f}, darkWood);
    sign.AddBlock(middle, {0.04f, 0.26f, 0.3f}, paleWood);
    for (const float side : {-1.f, 1.f}) {
        // Adds a part to the current side of the board. It spans from 0.025 to 0.055 off the
        // middle, and the board ends at 0.04, so 0.015 of it stands out.
        const auto add = [&](float z, float y, float halfZ, float halfY, Color color, float roll = 0) {
            sign.AddBlock(middle + Vector3{side * 0.04f, y, z}, {0.015f, halfY, halfZ}, color, Vector3{roll, 0, 0});
        };
        // There is no default, so a trade without a case gets a blank board.
        switch (trade) {
            case Trade::Baker: // a loaf
                add(0, -0.02f, 0.19f, 0.09f, FromHex(0xB8702E));
                add(0, 0.02f, 0.16f, 0.1f, FromHex(0xD08A3E));
                for (const float z : {-0.09f, 0.f, 0.09f})
                    add(z, 0.05f, 0.012f, 0.05f, FromHex(0xF2CE8A), 25);
                break;
            case Trade::Tailor: // a reel of thread and its needle
                add(0, 0, 0.1f, 0.1f, FromHex(0xC0506E));
                add(0, 0.12f, 0.13f, 0.025f, FromHex(0x8A5A3A));
                add(0, -0.12f, 0.13f, 0.025f, FromHex(0x8A5A3A));
                add(0.19f, 0, 0.01f, 0.15f, FromHex(0x6A6872), 14);
                break;
            case Trade::Smith: // an anvil
                add(0.02f, 0.06f, 0.17f, 0.05f, blackIron);
                add(0, -0.02f, 0.06f, 0.05f, blackIron);
                add(0, -0.1f, 0.12f, 0.03f, blackIron);
                break;
            case Trade::Herbs: // a leaf
                add(0, 0.02f, 0.1f, 0.1f, FromHex(0x5E9C48), 45);
                add(0, -0.1f, 0.01f, 0.08f, FromHex(0x3E7A3A));
                break;
            case Trade::Games: // two cards
                add(-0.07f, -0.01f, 0.1f, 0.15f, FromHex(0x3E4A7A), 14);
                add(0.05f, 0, 0.1f, 0.15f, FromHex(0xFFF8E8), -10);
                // Reaches 0.064, past the 0.055 of the cards, so the diamond lies on top of the
                // light one, whose middle is at z 0.05 too.
                sign.AddBlock(middle + Vector3{side * 0.056f, 0, 0.05f}, {0.008f, 0.05f, 0.05f}, FromHex(0xC8404A),
                              Vector3{45, 0, 0});
                break;
        }
    }
    return std::move(sign.mesh);
}

} // namespace world
