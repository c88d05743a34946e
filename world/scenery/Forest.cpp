// Whispering Forest: old trees, moss and mushrooms. The road leads from the meadow in the south to the rocks in the
// north, where the cave begins.

#include "engine/math/Noise.h"
#include "world/scenery/Animals.h"
#include "world/scenery/Carpenter.h"
#include "world/scenery/Furniture.h"
#include "world/scenery/Land.h"
#include "world/scenery/Maps.h"
#include "world/scenery/Trees.h"

#include <algorithm>
#include <cmath>
#include <tuple>

namespace world {
namespace {

const std::vector<Vector2> forestRoad{{0, 45},  {0, 28},   {0, 20},  {6, 11}, {2, 1},
                                      {-6, -6}, {-4, -17}, {0, -28}, {0, -40}};
constexpr Vector2 ring{10.5f, -6}, oldStones{12, -18}, hollow{-13, 4.5f};

// Derives height, cover and colour from x and z alone. MakeForest hands it to the site, and props
// rely on getting the same height each time they ask, so it must keep no state.
GroundPoint GetForestGround(float x, float z) {
    GroundPoint point;
    const float toRoad = GetDistanceToLine(forestRoad, x, z), out = Length(Vector2{x, z * 0.93f});
    const float noise = engine::PerlinNoise(x * 0.09f + 20, z * 0.09f + 90);
    // The rock of the cave rises behind the northern border.
    const float rock = SmoothStep(-27, -39, z - 0.05f * x * x * SmoothStep(30, 0, std::abs(x)) * 0.2f);
    // Hills count where noise exceeds 0.3, and a rim rises between 22 and 42 units out. Both
    // shrink to nothing within 1 unit of the road and 3 of the mushroom ring, so these stay level.
    // The rock is added separately, with a gap for the cave: at x 0 its factor is 0 down to z -34
    // and reaches 1 at z -35.1, where 1.1 * 5 gives 5.5. The last term, far out, lifts the road as
    // well.
    point.height = (std::max(noise - 0.3f, 0.f) * 2.6f + SmoothStep(22, 42, out) * (2 + 8 * noise)) *
                       SmoothStep(1, 7, toRoad) * SmoothStep(3, 6, Length(Vector2{x - ring.x, z - ring.y})) +
                   rock * 12 * SmoothStep(2.6f, 5.5f, std::abs(x) + std::max(-34 - z, 0.f) * 5) +
                   SmoothStep(45, 110, out) * 10;
    // Noise shifts the edge of the road so that it isn't an even band. With noise 0.5, `path` is
    // the distance less 0.7: earth is full up to 0.55 from the middle line and gone at 1.1.
    const float path = toRoad - 1 + 0.6f * engine::PerlinNoise(x * 0.9f, z * 0.9f);
    const float earth = SmoothStep(0.4f, -0.15f, path),
                litter = SmoothStep(0.52f, 0.68f, engine::PerlinNoise(x * 0.4f + 7, z * 0.4f + 3)) * 0.7f;
    const float patches = engine::PerlinNoise(x * 0.35f + 50, z * 0.35f + 50);
    // The strongest of the three counts, not their sum, so overlaps can't exceed Cover::earth.
    // MakeForest reads this value to keep ferns off bare ground.
    point.cover = std::max({earth, litter, rock}) * Cover::earth;
    point.color = Lerp(FromHex(0x47793E), FromHex(0x86AC4E), SmoothStep(0.25f, 0.75f, patches));
    point.color = Lerp(point.color, FromHex(0x9C7E4E), litter);
    point.color = Lerp(point.color, FromHex(0xBFA274), earth);
    point.color = Lerp(point.color, FromHex(0x8E8A90), rock * 0.85f);
    return point;
}

// A hollow stump with a door and windows.
Mesh MakeHollowTree() {
    Carpenter home;
    std::vector<Solid> wooden{Strand({{{0, -0.5f, 0}, 1.9f}, {{0, 0.9f, 0}, 1.45f}, {{0.1f, 2.6f, 0}, 1.3f}})};
    // Seven roots, 0.9 radians apart, nearly close the circle. The offset puts the first at 0.45
    // and the last at 5.85, which is -0.43, so the door at turn 0 falls between two roots.
    for (int i = 0; i < 7; ++i) {
        const float turn = static_cast<float>(i) * 0.9f + 0.45f;
        wooden.push_back(Strand({{{std::sin(turn) * 0.8f, 0.6f, std::cos(turn) * 0.8f}, 0.4f},
                                 {{std::sin(turn) * 2, 0.15f, std::cos(turn) * 2}, 0.26f},
                                 {{std::sin(turn) * 2.9f, -0.3f, std::cos(turn) * 2.9f}, 0.1f}}));
    }
    // A solid is a function that is negative inside, so this one holds everything below a jagged
    // rim at 3.1, give or take 0.47. The factors 4 and 11 must stay whole numbers: atan2 jumps
    // from pi to -pi at the back, where other factors would tear a step into the rim.
    const Solid top = [](Vector3 p) {
        return p.y - 3.1f - 0.35f * std::sin(std::atan2(p.x, p.z) * 4) - 0.12f * std::sin(std::atan2(p.x, p.z) * 11);
    };
    Mesh stump = MakeMesh(Cut(Common(Join(wooden, 0.25f), top), Ellipsoid({0, 3.6f, 0}, {0.95f, 1, 0.95f}), 0.1f),
                          {-3.2f, -0.4f, -3.2f}, {3.2f, 4, 3.2f}, 0.24f);
    stump.Simplify(0.015f);
    ColorBark(stump, FromHex(0x5A4232), FromHex(0xA07C56), 1.6f);
    // Replaces the carpenter's whole mesh, so it has to come before the door and the windows are
    // added.
    home.mesh = stump;
    // Walks inward from 2.6 in steps of 0.02 until it meets wood and returns that distance. `turn`
    // is in degrees. Nothing else ends the walk, so `y` must be a height at which the trunk
    // exists. The rim and the hollow at the top are not considered.
    const auto findBark = [wood = Join(wooden, 0.25f)](float turn, float y) {
        const Vector3 out = Quaternion::Euler({0, turn, 0}) * Vector3::Forward();
        float reach = 2.6f;
        while (wood(out * reach + Vector3{0, y, 0}) > 0)
            reach -= 0.02f;
        return reach;
    };
    const float sill = findBark(0, 0.5f);
    // The frame is centred on the bark. The door after it is smaller but sits 0.05 further out, so
    // its front at sill + 0.18 stands clear of the frame's at sill + 0.13.
    home.AddBody(Ellipsoid({0, 0.66f, sill}, {0.6f, 0.86f, 0.13f}), {-0.8f, -0.3f, sill - 0.3f},
                 {0.8f, 1.7f, sill + 0.3f}, 0.09f, FromHex(0xC9A26C));
    home.AddBody(Ellipsoid({0, 0.64f, sill + 0.05f}, {0.47f, 0.72f, 0.13f}), {-0.7f, -0.2f, sill - 0.3f},
                 {0.7f, 1.6f, sill + 0.4f}, 0.09f, FromHex(0xB8434A));
    home.AddBlock({0.26f, 0.66f, sill + 0.17f}, {0.035f, 0.035f, 0.03f}, FromHex(0xEBC05A), 45);
    for (const auto& [turn, y, size] : {std::tuple(42.f, 1.5f, 0.25f), {-45, 1.7f, 0.25f}, {4, 2.25f, 0.3f}}) {
        Carpenter window; // round, and set into a bulge of the bark that shelters it
        // A torus around the z axis; both arguments are multiples of `size`. At size 0.25, 1.3 and
        // 0.42 give a tube of 0.105 around a circle of 0.325, whose outer edge at 0.43 fits the
        // box of 0.5 below. The inner function copies its values, since it outlives the call that
        // made it.
        const auto getRing = [size = size](float radius, float depth) {
            return [=](Vector3 p) {
                const Vector2 off{Length(Vector2{p.x, p.y}) - size * radius, p.z};
                return Length(off) - size * depth;
            };
        };
        const float reach = size * 2;
        // The field takes a surface kind here instead of a brightness. It holds for whatever is
        // added next, so it goes back to 0 before the wooden ring.
        window.glow = Surface::bark;
        window.AddBody(getRing(1.3f, 0.42f), {-reach, -reach, -reach}, {reach, reach, reach}, 0.07f, FromHex(0x8E6C4A));
        window.glow = 0;
        window.AddBody(getRing(1, 0.17f), {-reach, -reach, -reach}, {reach, reach, reach}, 0.05f, FromHex(0xD8B47C));
        std::vector<Vector3> pane;
        for (int i = 0; i < 20; ++i)
            pane.push_back({-std::sin(fullTurn * static_cast<float>(i) / 20) * size,
                            std::cos(fullTurn * static_cast<float>(i) / 20) * size, 0.01f});
        window.glow = 1;
        window.AddFace(pane, FromHex(0xFFE9A8));
        window.glow = 0;
        window.AddBlock({0, 0, 0.02f}, {0.018f, size, 0.02f}, FromHex(0x7A4E30));
        window.AddBlock({0, 0, 0.02f}, {size, 0.018f, 0.02f}, FromHex(0x7A4E30));
        const Quaternion rotation = Quaternion::Euler({0, turn, 0});
        const float bark = findBark(turn, y);
        // The window was built around the origin, facing +z. It is moved up and out to the bark
        // first and then turned around the trunk's axis; in the other order it would not follow
        // its turn around the trunk. Normals are directions, so they only turn.
        for (Vertex& v : window.mesh.vertices) {
            v.position = rotation * (v.position + Vector3{0, y, bark + 0.02f});
            v.normal = rotation * v.normal;
        }
        home.mesh.Append(window.mesh);
    }
    return std::move(home.mesh);
}

// Returns a mushroom. `glow` is the emission of its cap at night; the stem has half of it.
Mesh MakeMushroom(Color cap, float glow) {
    // A part takes the glow that is set when it is added, so the stem comes before the full value,
    // and the spots at the end share the cap's.
    Carpenter mushroom;
    mushroom.glow = glow * 0.5f;
    mushroom.AddBody(Strand({{{0, -0.1f, 0}, 0.1f}, {{0.02f, 0.25f, 0}, 0.065f}, {{0, 0.48f, 0}, 0.075f}}),
                     {-0.2f, -0.1f, -0.2f}, {0.2f, 0.6f, 0.2f}, 0.1f, FromHex(0xF6EEDC));
    mushroom.glow = glow;
    mushroom.AddBody(Common(
                         Ellipsoid({0, 0.42f, 0}, {0.36f, 0.3f, 0.36f}),
                         [](Vector3 p) {
                             // Negative above a shallow cone, so Common keeps the upper part of
                             // the ellipsoid. The underside rises from 0.42 at the middle to about
                             // 0.456 at the rim.
                             return 0.42f + 0.1f * Length(Vector2{p.x, p.z}) - p.y;
                         },
                         0.03f),
                     {-0.45f, 0.3f, -0.45f}, {0.45f, 0.8f, 0.45f}, 0.13f, cap);
    for (int i = 0; i < 7; ++i) {
        const float turn = static_cast<float>(i) * 1.05f, lean = i == 6 ? 0.f : 0.95f;
        const Vector3 out{std::sin(turn) * std::sin(lean), std::cos(lean), std::cos(turn) * std::sin(lean)};
        // 57 turns radians into degrees closely enough for spots. The radii of 0.35 and 0.29 below
        // are 0.01 less than the cap's, so the spots are mostly sunk into it.
        const Quaternion tilt = Quaternion::Euler({lean * 57, turn * 57, 0});
        for (const float third : {0.f, 60.f, 120.f}) // three crossed segments approximate a round spot
            mushroom.AddBlock(Vector3{0, 0.42f, 0} + out * Vector3{0.35f, 0.29f, 0.35f}, {0.052f, 0.015f, 0.03f},
                              FromHex(0xFFF8EC), (tilt * Quaternion::Euler({0, third, 0})).EulerAngles());
    }
    return std::move(mushroom.mesh);
}

// Appends eight leaves of four vertices to `mesh`, so that one mesh can hold many ferns. `ground`
// is the colour of the soil at `root`: the foot of each leaf takes it, slightly darkened, and
// blends in.
void AddFern(Mesh& mesh, Dice& dice, Vector3 root, float size, Color ground) {
    for (int leaf = 0; leaf < 8; ++leaf) {
        const float turn = static_cast<float>(leaf) * 0.785f + dice.Roll(0, 0.5f),
                    reach = size * dice.Roll(0.5f, 0.75f);
        const Vector3 out{std::sin(turn), 0, std::cos(turn)}, across{out.z * 0.09f * size, 0, -out.x * 0.09f * size};
        const Vector3 middle = root + out * (reach * 0.55f) + Vector3{0, size * 0.42f, 0},
                      tip = root + out * reach + Vector3{0, size * 0.22f, 0};
        // Must be read before the vertices are pushed, since the triangles count from it in a mesh
        // that already holds other leaves.
        const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
        const Color green = Lerp(FromHex(0x4E8A3E), FromHex(0x9CC456), dice.Roll());
        for (const auto& [position, color] : {std::pair(root, ground * Color{0.7f, 0.75f, 0.7f, 1}),
                                              {middle - across, green},
                                              {middle + across, green * Color{0.85f, 0.9f, 0.85f, 1}},
                                              {tip, green}}) {
            Vertex v;
            v.position = position;
            v.normal = Vector3::Up();
            v.color = color;
            mesh.vertices.push_back(v);
        }
        mesh.AddTriangle(first, first + 1, first + 2);
        mesh.AddTriangle(first + 1, first + 3, first + 2);
    }
}

// A semicircle of standing stones. The tallest has a bell carved into it.
void AddOldStones(Site& site) {
    Dice dice(31);
    // Stones stand every 42 degrees from 6 to 216, and `facing` turns each towards the centre. The
    // third, at 6 + 84 = 90 degrees, is the tall one.
    for (int i = 0; i < 6; ++i) {
        // Shorter stones would count as low objects, which are never faded out for the camera, and could hide players.
        const float turn = 6 + static_cast<float>(i) * 42, angle = turn / toDegrees,
                    height = i == 2 ? 2.3f : dice.Roll(1.4f, 1.9f);
        const Vector3 at{oldStones.x + std::sin(angle) * 2.9f, 0, oldStones.y + std::cos(angle) * 2.9f};
        const float facing = turn + 180;
        Carpenter carved;
        // The box reaches from 0.6 below the ground up to `height`: for 2, its middle is 0.7 and
        // its half height 1.3.
        carved.AddBody(Roughen(Box({0, height / 2 - 0.3f, 0}, {0.5f, height / 2 + 0.3f, 0.26f}, 0.14f), 0.04f, 5),
                       {-0.8f, -0.5f, -0.6f}, {0.8f, height + 0.3f, 0.6f}, 0.14f,
                       Lerp(FromHex(0x9A96A0), FromHex(0xB8B4AE), dice.Roll()));
        for (Vertex& v : carved.mesh.vertices) {
            // The index shifts the noise, so the stones differ. Upward faces gather moss sooner:
            // an upright one needs noise above 0.48, a level top only above 0.28.
            const float moss = engine::PerlinNoise(v.position.x * 3 + static_cast<float>(i) * 5, v.position.y * 2.5f);
            v.color = Lerp(v.color * Lerp(Color{0.8f, 0.8f, 0.84f, 1}, Color::White(), moss), FromHex(0x8DB04E),
                           0.75f * SmoothStep(0.48f, 0.6f, moss + 0.2f * v.normal.y));
        }
        // The bell is added after the loop above, or moss would be painted on it too.
        if (i == 2) {
            carved.glow = 1;
            const Solid bell =
                Join({Cone({0, 1.58f, 0}, 0.11f, {0, 1.3f, 0}, 0.17f), Ellipsoid({0, 1.2f, 0}, {0.27f, 0.07f, 0.2f}),
                      Ellipsoid({0, 1.08f, 0}, {0.06f, 0.06f, 0.2f}), Ellipsoid({0, 1.74f, 0}, {0.04f, 0.06f, 0.2f})},
                     0.05f);
            carved.AddBody(
                [bell](Vector3 p) {
                    // Scaling z by 3 flattens the bell to a third of its depth around z 0.24. The
                    // ellipsoids' 0.2 becomes 0.067, so they end at 0.307 and stand out from the
                    // stone's face at 0.26.
                    return bell({p.x, p.y, (p.z - 0.24f) * 3});
                },
                {-0.4f, 0.95f, 0.1f}, {0.4f, 1.9f, 0.4f}, 0.03f, FromHex(0xA8F0E4));
        }
        site.Place(carved.mesh, at, facing, 1, Color::White(), 1.1f);
        site.AddTrunk(at.x, at.z, 0.55f);
    }
    site.AddLamp({oldStones.x, site.GetHeight(oldStones.x, oldStones.y) + 1.3f, oldStones.y}, 4.5f, 0.5f);
}

void AddFallenTree(Site& site) {
    // A fallen tree, from its roots to a rock. It bends over the road, well above the camera of those who walk below.
    const Vector3 from{-10.5f, site.GetHeight(-10.5f, -9.5f), -9.5f}, to{1.2f, 3.2f, -13.2f}, top{-4.6f, 5.3f, -11.4f};
    // These points are in world coordinates, so the finished mesh goes in through Add and not
    // Place. Apart from `from`, their heights are fixed; the mesh boxes, ivy hooks and leaf tufts
    // below repeat them and must change with them.
    std::vector<Solid> wooden{Strand({{from - Vector3{0.2f, 0.5f, 0}, 0.72f},
                                      {{-10.2f, 1.3f, -9.6f}, 0.52f},
                                      {{-8.8f, 3.4f, -10.1f}, 0.42f},
                                      {{-6.9f, 4.9f, -10.7f}, 0.36f},
                                      {top, 0.33f},
                                      {{-1.8f, 4.8f, -12.3f}, 0.29f},
                                      {to, 0.24f}}),
                              Cone({-6.9f, 4.9f, -10.7f}, 0.17f, {-6.3f, 6.5f, -9.8f}, 0.05f),
                              Cone({-3.2f, 5.1f, -11.9f}, 0.14f, {-2.1f, 6.4f, -12.6f}, 0.05f)};
    for (int i = 0; i < 6; ++i) { // roots
        const float turn = static_cast<float>(i) * 1.05f + 0.4f;
        const auto getPoint = [&](float out, float lift) {
            const float x = from.x + std::sin(turn) * out, z = from.z + std::cos(turn) * out;
            return Vector3{x, site.GetHeight(x, z) + lift, z};
        };
        wooden.push_back(
            Strand({{getPoint(0.3f, 0.5f), 0.3f}, {getPoint(1, 0.08f), 0.18f}, {getPoint(1.6f, -0.2f), 0.1f}}));
    }
    Mesh trunk = MakeMesh(Join(wooden, 0.12f), {-12.5f, from.y - 0.6f, -15}, {2.2f, 6.9f, -7.6f}, 0.2f);
    trunk.Simplify(0.015f);
    ColorBark(trunk, FromHex(0x5A4434), FromHex(0x94704E), 3);
    // It still has leaves at its branches, and ivy hangs from it.
    std::vector<Solid> tufts{Ellipsoid({-6.3f, 6.4f, -9.8f}, {0.75f, 0.5f, 0.7f}),
                             Ellipsoid({-5.8f, 6.1f, -9.9f}, {0.5f, 0.4f, 0.5f}),
                             Ellipsoid({-2, 6.4f, -12.7f}, {0.7f, 0.45f, 0.6f})};
    Dice ivy(8);
    // Hooks follow two straight lines near the trunk, up to `top` and on to `to`. `part` runs from
    // 0.1 to 0.925 and is 0.5 at the top: i 13 gives 0.529, which is 6% along the second line.
    for (int i = 0; i < 26; ++i) {
        const float part = 0.1f + 0.033f * static_cast<float>(i);
        const Vector3 hook = part < 0.5f ? Lerp({-8.8f, 3.4f, -10.1f}, top, part * 2) : Lerp(top, to, part * 2 - 1);
        const float length = i % 3 ? ivy.Roll(0.12f, 0.3f) : ivy.Roll(0.45f, 1.1f); // cushions and strands
        // A strand hangs down: with length 1 its middle is 0.5 below the hook, so it spans from
        // 0.5 above to 1.5 below. Cushions sit 0.2 above the hook.
        tufts.push_back(
            Ellipsoid(hook + Vector3{0, 0.2f - length * 0.7f * static_cast<float>(i % 3 == 0), ivy.Roll(-0.25f, 0.25f)},
                      {i % 3 ? 0.3f : 0.11f, length, i % 3 ? 0.24f : 0.11f}));
    }
    const Solid leaves = Join(tufts, 0.08f);
    Mesh green = MakeMesh(leaves, {-11.5f, 1, -15}, {2.2f, 7.2f, -8}, 0.17f);
    green.Simplify(0.04f);
    ColorLeaves(green, leaves, 3, 6.8f, FromHex(0x2C6238), FromHex(0x9CC850));
    AddSprays(green, 120, 0.18f);
    trunk.Append(green);
    site.Add(trunk);
    site.AddTrunk(from.x, from.z, 0.9f);
    Dice dice(2);
    const Mesh rock = MakeRock(dice);
    site.Place(rock, {to.x, 0.6f, to.z}, 30, 3.1f, Color::White(), 2.6f);
    site.AddTrunk(to.x, to.z, 1.5f);
    site.AddShade(-4.5f, -11.5f, 3.5f, 0.35f);
}

// The cave's entrance, in the rock at the northern end.
void AddCaveMouth(Site& site) {
    Dice dice(12);
    const std::array rocks = MakeStones(dice);
    // Fifteen stones form an arch, 3.3 wide to each side and 3.6 high: i 0 is at x 3.3, i 7 at the
    // top. Place adds the ground's height to y, so it is subtracted here to keep the arch even.
    for (int i = 0; i < 15; ++i) {
        const float turn = halfTurn * static_cast<float>(i) / 14, x = std::cos(turn) * 3.3f, y = std::sin(turn) * 3.6f;
        site.Place(rocks[i % 3], {x, y - site.GetHeight(x, -31), -31 - dice.Roll(0, 0.6f)}, dice.Roll(0, 360),
                   dice.Roll(2.2f, 3.1f), {0.86f, 0.86f, 0.92f, 1});
    }
    Carpenter dark;
    dark.AddBody(Ellipsoid({0, 0.6f, -33.2f}, {3.2f, 3.1f, 0.5f}), {-3.6f, -1, -34}, {3.6f, 4, -32.4f}, 0.4f,
                 FromHex(0x1E2238));
    site.Add(dark.mesh);
    site.AddHouse({0, 0, -30.6f}, {2.6f, 4, 0.5f}, 0); // keeps the camera of arriving players out of the rock
    Carpenter crystals;                                // the first crystals, outside the cave
    crystals.glow = 0.9f;
    // Values are x, z and height. A crystal of height 0.8 spans from -0.16 to 0.8 without asking
    // for the ground, so these spots must stay near the level road. The tilt depends on the sign
    // of x, which mirrors the two sides.
    for (const auto& [x, z, height] : {std::array{-2.4f, -29.8f, 0.8f},
                                       {-2.7f, -29.5f, 0.5f},
                                       {2.5f, -30, 1.f},
                                       {2.2f, -29.7f, 0.45f},
                                       {2.85f, -29.5f, 0.6f}})
        crystals.AddBlock({x, height * 0.4f, z}, {height * 0.15f, height * 0.6f, height * 0.15f}, FromHex(0x8AE0EC),
                          Vector3{x * 5, 40, x * -6});
    site.Add(crystals.mesh);
}

} // namespace

// Order matters: landmarks come first, since isOpen asks the site for free ground, then plants
// from large to small. From the mushroom ring on, one Dice serves the planting, so an extra roll
// or a changed test shifts whatever is rolled after it.
Site MakeForest() {
    Site site(&GetForestGround);
    AddFallenTree(site);
    AddOldStones(site);
    AddCaveMouth(site);
    site.Place(MakeHollowTree(), {hollow.x, 0, hollow.y}, 95, 1, Color::White(), 3.6f);
    site.AddTrunk(hollow.x, hollow.y, 1.9f);
    site.AddLamp(site.GetPlace({hollow.x, 0, hollow.y}, 95, {0, 1.6f, 2.6f}), 5.5f, 0.9f);
    AddLantern(site, -2.2f, 23.5f, 0);
    AddLantern(site, 3.4f, 5.8f, 0);
    AddLantern(site, -7.6f, -10.5f, 0);
    AddLantern(site, 2.1f, -25.6f, 180);
    site.PlaceThing(MakeBench(), {8.6f, 0, 8}, -60, {0.8f, 0.3f});

    AddButterfly(site, {4.6f, 1, 6}, FromHex(0x8FC4F4), 6);
    AddButterfly(site, {-2, 1.1f, -9}, FromHex(0xF7D45A), 7);
    AddButterfly(site, {9, 1, -5}, FromHex(0xB49AF0), 8);

    const Mesh yellow = MakeMushroom(FromHex(0xE2B04A), 0), pale = MakeMushroom(FromHex(0x8EC8E8), 0.9f),
               brown = MakeMushroom(FromHex(0xB07A48), 0);
    Dice dice(44);
    for (int i = 0; i < 13; ++i) { // the mushroom ring
        const float turn = static_cast<float>(i) / 13 * fullTurn;
        const Vector3 at{ring.x + std::sin(turn) * 2.6f, 0, ring.y + std::cos(turn) * 2.6f};
        site.Place(pale, at, turn * 57, dice.Roll(0.7f, 1.25f), Color::White(), 0.5f);
    }
    site.AddLamp({ring.x, site.GetHeight(ring.x, ring.y) + 0.8f, ring.y}, 5, 0.55f);

    const Mesh giants[] = {MakeGiant(1), MakeGiant(5), MakeGiant(9)};
    // `room` is the distance to the road only. The rest is fixed: 4.2 clears the mushrooms at 2.6,
    // 4.5 clears the stones at 2.9, and a strip 2 wide on each side leads from the hollow tree
    // towards the road.
    const auto isOpen = [&](float x, float z, float room) {
        return GetDistanceToLine(forestRoad, x, z) > room && Length(Vector2{x - ring.x, z - ring.y}) > 4.2f &&
               Length(Vector2{x - oldStones.x, z - oldStones.y}) > 4.5f &&
               Length(Vector2{x - hollow.x, z - hollow.y}) > 4.5f &&
               GetDistanceToLine({{hollow.x, hollow.y}, {0, 2}}, x, z) > 2 && site.IsFree(x, z);
    };
    std::vector<Vector2> planted;
    const auto isAlone = [&](float x, float z, float room) {
        return std::ranges::none_of(planted, [&](const Vector2& other) {
            return Length(Vector2{x, z} - other) < room;
        });
    };
    const auto isSteep = [&](float x, float z) { // roots would float above steep ground
        return std::abs(site.GetHeight(x + 1, z) - site.GetHeight(x - 1, z)) > 1.3f ||
               std::abs(site.GetHeight(x, z + 1) - site.GetHeight(x, z - 1)) > 1.3f;
    };
    // These are tries, not trees: a point that fails a test is dropped and not rolled again. Every
    // third try also stands for giants[0], so the rays fall beside that kind.
    for (int i = 0; i < 500; ++i) {
        const float x = dice.Roll(-32, 32), z = dice.Roll(-29, 33), size = dice.Roll(0.8f, 1.25f);
        if (!isOpen(x, z, 3) || !isAlone(x, z, 4.8f) || isSteep(x, z))
            continue;
        planted.push_back({x, z});
        site.Place(giants[i % 3], {x, 0, z}, dice.Roll(0, 360), size, {dice.Roll(0.9f, 1.1f), 1, 0.95f, 1});
        site.AddShade(x, z, 2.9f * size, 0.32f);
        site.AddTrunk(x, z, 0.62f * size);
        if (i % 3 == 0)
            site.AddRay({x + 3, 9, z + 1}, {x + 4.6f, site.GetHeight(x, z), z - 1.5f}, dice.Roll(0.8f, 1.8f));
    }
    Forester forester(site);
    for (int i = 0; i < 700; ++i) {
        const float turn = dice.Roll(0, fullTurn), out = dice.Roll(24, 70), x = std::sin(turn) * out,
                    z = std::cos(turn) * out;
        // Keep trees away from behind the old stones, where only their crowns would be visible.
        const Vector2 fromStones = Vector2{x, z} - oldStones;
        // Pushes points closer than 9 to the stones outward: at 6 the factor is 1.5 and lands on
        // 9, while beyond 9 it stays 1.
        const Vector2 place = oldStones + fromStones * std::max(9 / Length(fromStones), 1.f);
        if (isOpen(x, z, 4) && isAlone(x, z, 2.2f) && z > -34)
            forester.Plant(dice, place.x, place.y, 0.65f, out > 34 ? 2 : 1.2f);
    }
    const std::array stones = MakeStones(dice);
    // Odd i set a stone, even ones three mushrooms. Among even numbers i % 4 is 0 or 2, so brown
    // and yellow take turns.
    for (int i = 0; i < 90; ++i) {
        const float x = dice.Roll(-28, 28), z = dice.Roll(-28, 28), size = dice.Roll(0.3f, 1.6f);
        if (!isOpen(x, z, 2))
            continue;
        if (i % 2) {
            site.Place(stones[i % 3], {x, 0.02f, z}, dice.Roll(0, 360), size, {0.9f, 1, 0.88f, 1}, size);
            if (size > 0.7f)
                site.AddTrunk(x, z, 0.45f * size);
        } else {
            for (int cap = 0; cap < 3; ++cap)
                site.Place(i % 4 ? yellow : brown, {x + dice.Roll(-0.5f, 0.5f), 0, z + dice.Roll(-0.5f, 0.5f)},
                           dice.Roll(0, 360), dice.Roll(0.4f, 1), Color::White(), 0.4f);
        }
    }
    Mesh ferns;
    for (int i = 0; i < 900; ++i) {
        const float x = dice.Roll(-31, 31), z = dice.Roll(-31, 31);
        // AddFern doesn't ask the site itself, so height and colour come from this point. The
        // limit on cover keeps ferns off road, litter and rock.
        if (const GroundPoint ground = site.GetPoint(x, z); isOpen(x, z, 1.7f) && ground.cover < 0.2f)
            AddFern(ferns, dice, {x, ground.height, z}, dice.Roll(0.5f, 1.1f), ground.color);
    }
    site.AddGrass(ferns);

    // The first point is repeated at the end to close the line. At both ends of the road it steps
    // out into a bay 5.2 wide and 2 deep.
    site.AddFence({{-2.6f, 31}, {2.6f, 31},   {2.6f, 29},  {12, 26.5f}, {22, 20},     {27, 9},      {27, -9},
                   {22, -20},   {12, -26.5f}, {2.6f, -29}, {2.6f, -31}, {-2.6f, -31}, {-2.6f, -29}, {-12, -26.5f},
                   {-22, -20},  {-27, -9},    {-27, 9},    {-22, 20},   {-12, 26.5f}, {-2.6f, 29},  {-2.6f, 31}});
    site.Sow(13, 15000, forestRoad, {FromHex(0xFFFFFF), FromHex(0xBFA8FF), FromHex(0x8FB4F0)}, 0.9f);
    return site;
}

} // namespace world
