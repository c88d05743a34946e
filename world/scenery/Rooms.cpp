// Player housing: walls, floors and ceilings in two styles and three sizes, and the landscape outside. A room's floor
// is at height 0, centred at the origin. In the middle of each wall is a doorway, where corridors to other rooms end.

#include "world/scenery/Rooms.h"

#include "core/const/SceneConstants.h"
#include "engine/math/Noise.h"
#include "world/scenery/Carpenter.h"
#include "world/scenery/Furniture.h"
#include "world/scenery/Land.h"
#include "world/scenery/Maps.h"
#include "world/scenery/Trees.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <cmath>
#include <functional>

namespace world {
namespace {

struct RoomSize {
    const char* name;
    Vector3 half; // half width and half depth, but the full height
    float eaves;  // height at which the roof begins
};
// Halls and their decoration take the second entry by its index, so the order matters. The names
// become part of the folder names.
constexpr RoomSize roomSizes[] = {{"s", {6, 12, 6}, 3.9f}, {"m", {12, 18, 9}, 4.8f}, {"l", {18, 24, 12}, 5.7f}};

struct RoomStyle {
    const char* name;
    Color wall, panel, beam, frame, door;
    bool isTiled = false;
    bool isDim = false; // with pools of light below the lamps, and parquet that shows them
};
const RoomStyle roomStyles[] = {
    {"oak", FromHex(0xF8E9CC), FromHex(0xB98E5E), FromHex(0x86603F), FromHex(0xCDA571), FromHex(0x5E86B8)},
    {"lake", FromHex(0xE4F0EE), FromHex(0xF4EFE4), FromHex(0x9FB2B6), FromHex(0xFBF8F0), FromHex(0x3E9094), true}};
const RoomStyle casinoStyle = {.name = "casino",
                               .wall = FromHex(0x52639A),
                               .panel = FromHex(0x9A6448),
                               .beam = FromHex(0x5E3A38),
                               .frame = FromHex(0xE8BC5E),
                               .door = FromHex(0xB8434A),
                               .isDim = true};

// `doorHalf` is half the width of a doorway, and `niche` is how far it reaches out of the room.
// The walls, their colliders, the floor's collider and the free strips in the landscape all rely
// on these values.
constexpr float doorHalf = 0.9f, doorHeight = 2.4f, niche = 1.3f, thickness = 0.25f;

// The result ends with a slash, so that file names can be appended directly: "wall" and "oak_s"
// give "models/housing/room_wall/oak_s/".
std::string GetRoomFolder(const char* part, const std::string& name) {
    return std::string("models/housing/room_") + part + "/" + name + "/";
}

// Calls `add` with the position of each lamp below the roof.
void ForEachLamp(const RoomSize& size, const std::function<void(float x, float z)>& add) {
    // Two rows at a quarter and three quarters of the depth. The medium room has lamps at x = -9,
    // -3, 3 and 9, so eight in all. MakeRoof hangs the lamps and LightDimRoom places the light
    // through this one function, which keeps the pools below the lamps.
    for (float x = -size.half.x + 3; x < size.half.x; x += 6)
        for (const float z : {-size.half.z / 2, size.half.z / 2})
            add(x, z);
}

void LightRoom(Model& part) {
    // The light is stored per vertex in uv.x: 0.62 up to a height of 1.5, falling to 0.3 at 7. A
    // tall face needs vertices in between to show this gradient.
    for (Mesh& mesh : part.meshes)
        for (Vertex& v : mesh.vertices) // darker towards the top, as the lamps are below
            v.uv.x = 0.62f - 0.32f * SmoothStep(1.5f, 7, v.position.y);
}

// The same, for a room with pools of light.
void LightDimRoom(Model& part, const RoomSize& size) {
    for (Mesh& mesh : part.meshes)
        for (Vertex& v : mesh.vertices) {
            // Below a lamp the sum is 0.22 + 0.95 = 1.17. Midway between two lamps, 3 from each,
            // it is only about 0.31. The limit of 1.3 applies where pools overlap.
            float light = 0.22f;
            ForEachLamp(size, [&](float x, float z) {
                const float out = Length(Vector2{v.position.x - x, v.position.z - z});
                light += 0.95f * SmoothStep(3.4f, 0.3f, out) * SmoothStep(6, 2.5f, v.position.y);
            });
            v.uv.x = std::min(light, 1.3f);
        }
}

// Adds a part of a room as a separate file, whose meshes include their colliders.
void AddRoomPart(Files& files, const std::string& folder, Model model) {
    const std::string paint = indoorPaint;
    // Lights the part here, so the functions that make parts leave uv.x alone and AddHall has to
    // do the same for its own.
    LightRoom(model);
    // One material entry per mesh, colliders included, as the two lists are parallel. The parts
    // arrive without materials.
    for (std::size_t i = 0; i < model.meshes.size(); ++i)
        model.materials.push_back(folder + "paint");
    files.Add(folder + "model.glb", model.ToGlb());
    files.Add(folder + "paint.material", {paint.begin(), paint.end()});
}

// Builds a wall as seen from inside: x is along it, and z points out of the room.
class WallBuilder : public Carpenter {
public:
    // Keeps a reference to the style, which must outlive the builder. `half` is half the length of
    // the wall, not of the room's width in general.
    WallBuilder(const RoomStyle& style, float half, float height) : _style(style), _half(half), _height(height) {}

    void Build() {
        // Windows are 3.6 apart on both sides of the door and end at least 1 before the corner. A
        // wall with a half length of 6 has them at -3.4 and 3.4, one of 9 also at -7 and 7.
        std::vector<float> windows;
        for (float x = 3.4f; x < _half - 1; x += 3.6f)
            windows.insert(windows.end(), {x, -x});
        // The sweep below runs from left to right and depends on this order.
        std::ranges::sort(windows);
        // Everything left of `from` is finished. For a half length of 6, the wall is filled up to
        // -4.15, then below and above the window up to -2.65, then up to the door at -0.9, and
        // likewise on the other side.
        float from = -_half;
        const auto addUpTo = [&](float to) {
            Fill(from, to, 0, _height);
            from = to;
        };
        for (const float x : windows) {
            // True just once, at the first window right of the middle, as `from` is positive
            // afterwards. The doorway is left open only if there is such a window, so a wall needs
            // a half length above 4.4.
            if (from < 0 && x > 0) {
                addUpTo(-doorHalf);
                Fill(-doorHalf, doorHalf, doorHeight, _height);
                from = doorHalf;
            }
            addUpTo(x - windowHalf);
            Fill(from, x + windowHalf, 0, windowLow);
            Fill(from, x + windowHalf, windowHigh, _height);
            from = x + windowHalf;
            AddWindow(x);
        }
        addUpTo(_half);
        AddWood();
        AddDoorway();
    }

    // Returns the colliders of the wall and its doorway. `hasLintel`: also keeps the camera out of the wall above the
    // doorway. Colliders in the ground layer must be upright, as the camera would rise above them.
    Mesh MakeSolid(bool hasLintel) const {
        Carpenter solid;
        // Adds an upright face from `low` to the top of the wall. The calls below follow the inner
        // surface from left to right, into the niche and out again, so that these faces all turn
        // the same side to the room.
        const auto add = [&](Vector2 from, Vector2 to, float low = 0) {
            solid.AddFace({{from.x, low, from.y}, {to.x, low, to.y}, {to.x, _height, to.y}, {from.x, _height, from.y}},
                          Color::White());
        };
        add({-_half, 0}, {-doorHalf, 0});
        add({-doorHalf, 0}, {-doorHalf, niche});
        add({-doorHalf, niche}, {doorHalf, niche});
        add({doorHalf, niche}, {doorHalf, 0});
        add({doorHalf, 0}, {_half, 0});
        // The wall above the doorway, which closes the gap between the two halves from the lintel
        // upwards.
        add({-doorHalf, 0}, {doorHalf, 0}, doorHeight);
        if (hasLintel)
            solid.AddFace({{-doorHalf, doorHeight, 0},
                           {doorHalf, doorHeight, 0},
                           {doorHalf, doorHeight, niche},
                           {-doorHalf, doorHeight, niche}},
                          Color::White());
        // A member of a local object isn't moved by itself on return, so without std::move the
        // mesh would be copied.
        return std::move(solid.mesh);
    }

private:
    // Half the width, then the lower and upper edge of the opening, which is therefore 1.5 wide
    // and 1.7 high.
    static constexpr float windowHalf = 0.75f, windowLow = 0.95f, windowHigh = 2.65f;

    void Fill(float from, float to, float low, float high) {
        // The part above a window in a wall of height 12 becomes pieces from 2.65 to 5.65, 8.65,
        // 11.65 and 12. The inner surface is at z = 0, where the colliders stand too, and the
        // thickness extends outwards.
        for (float y = low; y < high; y += 3) { // subdivided for the light gradient towards the top
            const float top = std::min(y + 3, high);
            AddBlock({(from + to) / 2, (y + top) / 2, thickness / 2}, {(to - from) / 2, (top - y) / 2, thickness / 2},
                     _style.wall);
        }
    }

    void AddWindow(float x) {
        const float middle = (windowLow + windowHigh) / 2, half = (windowHigh - windowLow) / 2;
        for (const float side : {-1.f, 1.f}) {
            // The frame spans z from -0.05 to 0.25, so it stands out into the room and ends level
            // with the outer side of the wall.
            AddBlock({x + side * windowHalf, middle, 0.1f}, {0.05f, half + 0.05f, 0.15f}, _style.frame);
            AddBlock({x, middle + side * half, 0.1f}, {windowHalf + 0.05f, 0.05f, 0.15f}, _style.frame);
        }
        AddBlock({x, middle, 0.14f}, {0.025f, half, 0.03f}, _style.frame);
        AddBlock({x, middle + 0.25f, 0.14f}, {windowHalf, 0.025f, 0.03f}, _style.frame);
        AddBlock({x, windowLow - 0.03f, -0.04f}, {windowHalf + 0.12f, 0.03f, 0.14f}, _style.frame);
        const Color petals[] = {FromHex(0xF06A7E), FromHex(0xFFD25E), FromHex(0xF8F4EC)};
        AddBlock({x, windowLow - 0.04f, 0.4f}, {0.6f, 0.12f, 0.13f}, _style.panel); // flowers outside
        // Odd numbers are leaves, slightly higher than the five blossoms between them, whose
        // colours repeat after three: red, yellow, white, red, yellow.
        for (int i = 0; i < 9; ++i)
            AddBlock({x - 0.52f + 0.13f * static_cast<float>(i), windowLow + 0.13f + 0.05f * static_cast<float>(i % 2),
                      0.4f},
                     Vector3::One() * 0.07f, i % 2 ? FromHex(0x6EAC52) : petals[i / 2 % 3], Vector3{30, 20, 45});
    }

    void AddWood() {
        // Adds a strip on each side of the doorway. With a half length of 6, its centre is at 3.45
        // and its half length 2.55, so it runs from 0.9 to 6. It stands out by `depth` and reaches
        // 0.04 into the wall, so there is no gap behind it.
        const auto alongWall = [&](float y, float halfHeight, float depth, Color color) {
            for (const float side : {-1.f, 1.f})
                AddBlock({side * (_half + doorHalf) / 2, y, -depth / 2 + 0.02f},
                         {(_half - doorHalf) / 2, halfHeight, depth / 2 + 0.02f}, color);
        };
        alongWall(0.42f, 0.42f, 0.02f, _style.panel);
        alongWall(0.07f, 0.07f, 0.05f, _style.beam);
        alongWall(0.85f, 0.03f, 0.05f, _style.frame);
        for (float x = doorHalf + 0.45f; x < _half; x += 0.6f)
            for (const float side : {-1.f, 1.f})
                AddBlock({x * side, 0.45f, -0.01f}, {0.02f, 0.36f, 0.02f}, _style.beam * 1.1f);
        // Posts at 1.65, 5.25, 8.85 and so on. They use the same spacing of 3.6 as the windows in
        // Build, so that they stay between them; the banners of a guild hall hang at these
        // positions too.
        for (float x = 1.65f; x < _half; x += 3.6f)
            for (const float side : {-1.f, 1.f})
                AddBlock({x * side, _height / 2, 0}, {0.09f, _height / 2, 0.06f}, _style.beam);
        // The beams sit at the heights where Fill divides a wall that starts at the floor, and so
        // cover its seams.
        for (float y = 3; y < _height; y += 3)
            AddBlock({0, y, 0}, {_half, 0.09f, 0.055f}, _style.beam);
    }

    // A niche with a closed door at its end, which is visible until a corridor is attached.
    void AddDoorway() {
        for (const float side : {-1.f, 1.f}) {
            AddBlock({side * (doorHalf + 0.06f), doorHeight / 2, 0.04f}, {0.08f, doorHeight / 2, 0.12f}, _style.beam);
            AddBlock({side * (doorHalf + 0.06f), doorHeight / 2, niche / 2}, {0.06f, doorHeight / 2, niche / 2},
                     _style.panel);
        }
        AddBlock({0, doorHeight + 0.08f, 0.04f}, {doorHalf + 0.2f, 0.1f, 0.14f}, _style.beam);
        AddBlock({0, doorHeight + 0.03f, niche / 2}, {doorHalf, 0.04f, niche / 2}, _style.panel);
        // The boards of MakeFloor end at the wall, so the niche gets its own visible floor here.
        AddBlock({0, -0.04f, niche / 2}, {doorHalf, 0.045f, niche / 2}, _style.frame);
        AddBlock({0, doorHeight / 2, niche + 0.06f}, {doorHalf, doorHeight / 2, 0.05f}, _style.beam);
        // Eight planks in steps of 0.22, each 0.21 wide, from -0.875 to 0.875. This just fits the
        // doorway and leaves narrow gaps, through which the dark block behind shows.
        for (int i = 0; i < 8; ++i)
            AddBlock({-0.77f + 0.22f * static_cast<float>(i), 1.12f, niche}, {0.105f, 1.12f, 0.03f},
                     _style.door * (i % 2 ? Color{0.92f, 0.92f, 0.92f, 1} : Color::White()));
        for (const float side : {-1.f, 1.f})
            AddBlock({side * 0.12f, 1.05f, niche - 0.05f}, {0.03f, 0.03f, 0.03f}, FromHex(0xEBC05A), 45);
    }

    const RoomStyle& _style;
    const float _half, _height;
};

// Turns around the origin first and moves afterwards, so `place` is where the middle of the wall's
// foot ends up.
void TurnMesh(Mesh& mesh, float turn, Vector3 place) {
    const Quaternion rotation = Quaternion::Euler({0, turn, 0});
    for (Vertex& v : mesh.vertices) {
        v.position = place + rotation * v.position;
        v.normal = rotation * v.normal;
    }
}

// The client expects the four sides as direct children of the model's root.
Model MakeWalls(const RoomStyle& style, const RoomSize& size) {
    Model model;
    int turn = 0;
    for (const char* const side : {"north", "east", "south", "west"}) {
        // Walls with an odd number run along the depth of the room, so their length and their
        // distance from the centre swap. This has to be read before `turn` is incremented below.
        const bool isAcross = turn % 2 == 1;
        const float half = isAcross ? size.half.z : size.half.x, out = isAcross ? size.half.x : size.half.z;
        const float angle = 90.f * static_cast<float>(turn++);
        const Vector3 place = Quaternion::Euler({0, angle, 0}) * Vector3{0, 0, out};
        WallBuilder wall(style, half, size.half.y);
        wall.Build();
        // Three meshes per side, in an order on which the nodes below rely: the visible wall, the
        // collider with the lintel and the one without it.
        for (Mesh mesh : {wall.mesh, wall.MakeSolid(true), wall.MakeSolid(false)}) {
            TurnMesh(mesh, angle, place);
            mesh.Simplify(0.001f);
            model.meshes.push_back(std::move(mesh));
        }
        // Index of the first of the three meshes, and of the side's own node, which becomes the
        // parent of both colliders. The second side, for example, has node 3 and the meshes 3 to
        // 5.
        const int first = static_cast<int>(model.meshes.size()) - 3, node = static_cast<int>(model.nodes.size());
        model.nodes.push_back({side, -1, {}, first, -1, game::LayerNumber::Map});
        model.nodes.push_back({std::string("Solid") + side, node, {}, first + 1, game::LayerNumber::Wall});
        // Only the ground layer keeps the camera from passing through while the player sits.
        model.nodes.push_back({std::string("Edge") + side, node, {}, first + 2, game::LayerNumber::Ground});
    }
    return model;
}

// Floorboards, or tiles in two colours. The floor extends into the doorways.
Model MakeFloor(const RoomStyle& style, const RoomSize& size) {
    Carpenter floor, solid;
    Dice dice(3);
    const Vector3 half = size.half;
    const auto add = [&](float x, float z, float width, float depth, Color color) {
        floor.AddFace({{x, 0, z}, {x, 0, z + depth}, {x + width, 0, z + depth}, {x + width, 0, z}}, color * 1.28f);
    };
    if (!style.isTiled) {
        constexpr float board = 0.4f;
        // The tolerance of 0.01 prevents an extra row behind the wall when the steps of 0.4 add up
        // to slightly less than the depth.
        for (float z = -half.z; z < half.z - 0.01f; z += board)
            for (float x = -half.x; x < half.x;) {
                // The last board of a row is cut off at the wall. Dim rooms have short boards
                // because the light is stored per vertex, and long ones would blur the pools.
                const float length = std::min(style.isDim ? 0.8f : dice.Roll(1.4f, 3.2f), half.x - x),
                            shade = dice.Roll(0.84f, 1.02f);
                add(x, z, length - 0.012f, board - 0.012f, style.panel * Color{shade, shade, shade * 0.98f, 1});
                x += length;
            }
    } else {
        constexpr float tile = 0.6f;
        // Counts in whole numbers and multiplies, so errors don't add up. The tiles fit without
        // cutting: the small room has 20 by 20, the medium one 40 columns and 30 rows.
        for (int row = 0; static_cast<float>(row) * tile < half.z * 2 - 0.01f; ++row)
            for (int column = 0; static_cast<float>(column) * tile < half.x * 2 - 0.01f; ++column) {
                const float shade = dice.Roll(0.95f, 1);
                add(static_cast<float>(column) * tile - half.x, static_cast<float>(row) * tile - half.z, tile - 0.012f,
                    tile - 0.012f,
                    ((row + column) % 2 ? style.frame : FromHex(0xA8C8CA)) * Color{shade, shade, shade, 1});
            }
    }
    floor.AddBlock({0, -0.07f, 0}, {half.x, 0.06f, half.z}, style.beam); // visible in the floor's gaps and from below
    // One rectangle that is larger by the niche on all sides, so there is ground in the doorways.
    // It has no gaps, unlike the visible boards.
    const float x = half.x + niche, z = half.z + niche;
    solid.AddFace({{-x, 0, -z}, {-x, 0, z}, {x, 0, z}, {x, 0, -z}}, Color::White());
    Model model;
    // The numbers refer to the order of the meshes below, and the collider is a child of the
    // visible floor.
    model.nodes = {{"Floor", -1, {}, 0, -1, game::LayerNumber::Map, false},
                   {"SolidFloor", 0, {}, 1, game::LayerNumber::Ground}};
    model.meshes = {std::move(floor.mesh), std::move(solid.mesh)};
    return model;
}

// Removes triangles that face up or sideways, so that the room is visible from above.
void KeepLowerSide(Mesh& mesh) {
    std::vector<std::uint32_t> left;
    // Looks only at the first corner of each triangle, so it suits flat faces, whose corners share
    // a normal. The vertices left without a triangle are dropped at the end.
    for (std::size_t i = 0; i < mesh.indices.size(); i += 3)
        if (mesh.vertices[mesh.indices[i]].normal.y < -0.6f)
            left.insert(left.end(), &mesh.indices[i], &mesh.indices[i] + 3);
    mesh.indices = std::move(left);
    mesh.DropUnusedVertices();
}

// Returns a gabled roof, whose eaves are below the top of the walls. Players who need the full height for building can
// select the flat glass roof instead.
Model MakeRoof(const RoomStyle& style, const RoomSize& size) {
    Carpenter roof;
    const Vector3 half = size.half;
    // The roof rises by 0.72 per unit of depth. In the medium room the ridge is at 4.8 + 6.48 =
    // 11.28, below the top of the walls at 18.
    const float ridge = size.eaves + half.z * 0.72f;
    for (const float side : {-1.f, 1.f}) {
        std::vector<Vector3> slope{{-half.x, size.eaves, half.z * side},
                                   {half.x, size.eaves, half.z * side},
                                   {half.x, ridge, 0},
                                   {-half.x, ridge, 0}};
        if (side < 0)
            std::ranges::reverse(slope);
        roof.AddFace(slope, style.wall);
        for (float x = -half.x + 0.75f; x < half.x; x += 1.5f)
            roof.AddBeam({x, size.eaves - 0.05f, half.z * side}, {x, ridge - 0.08f, 0}, 0.08f, style.panel);
    }
    roof.AddBlock({0, ridge - 0.12f, 0}, {half.x, 0.13f, 0.11f}, style.beam);
    // Has to run before the lamps are added, as it would remove their sides and tops.
    KeepLowerSide(roof.mesh);
    // In the medium room this is (6.48 + 1.3) / 4 = 1.945. The cord starts at 4.8 - 0.65 = 4.15
    // and ends at 8.04, the height of the slope above a lamp, since the lamps hang midway between
    // eaves and ridge.
    const float cord = (ridge - size.eaves + 1.3f) / 4; // half its length; the top is midway between eaves and ridge
    const auto addLamp = [&](float x, float z) {
        roof.AddBlock({x, size.eaves - 0.65f + cord, z}, {0.012f, cord, 0.012f}, FromHex(0x4A4A58));
        roof.AddBlock({x, size.eaves - 0.66f, z}, {0.14f, 0.03f, 0.14f}, FromHex(0xE0B45A));
        // The glow applies to blocks added while it is set, so it is reset at once to keep the
        // next cord dark.
        roof.glow = 1;
        roof.AddBlock({x, size.eaves - 0.82f, z}, {0.1f, 0.13f, 0.1f}, FromHex(0xFFF0C0), Vector3{0, 45, 0});
        roof.glow = 0;
    };
    ForEachLamp(size, addLamp);
    Model model;
    model.nodes = {{"Roof", -1, {}, 0, -1, game::LayerNumber::Map}};
    model.meshes = {std::move(roof.mesh)};
    return model;
}

Model MakeGlassRoof(const RoomStyle& style, const RoomSize& size) {
    Carpenter roof;
    const Vector3 half = size.half;
    // Bars only, level with the top of the walls. Both spacings divide all three room sizes, so
    // the last bar lies on the opposite wall.
    for (float x = -half.x; x <= half.x; x += 1.5f)
        roof.AddBlock({x, half.y, 0}, {0.04f, 0.06f, half.z}, style.frame);
    for (float z = -half.z; z <= half.z; z += 3)
        roof.AddBlock({0, half.y, z}, {half.x, 0.09f, 0.06f}, style.frame);
    Model model;
    model.nodes = {{"Roof", -1, {}, 0, -1, game::LayerNumber::Map}};
    model.meshes = {std::move(roof.mesh)};
    return model;
}

// Landscape

struct RoomView {
    const char* name;
    bool hasLake;
};

// The ground is flat up to the room's walls, and slightly lower than its floor.
Model MakeLandscape(const RoomView& view, const RoomSize& size) {
    const Vector2 half{size.half.x, size.half.z};
    const auto getWay = [half](float x, float z) { // distance from the walls
        return Length(Vector2{std::max(std::abs(x) - half.x, 0.f), std::max(std::abs(z) - half.y, 0.f)});
    };
    // Negative on land and positive in the lake, which lies on the side of positive z. The sine
    // lets the shore swing by 1.5 around a distance of 11 from the wall.
    const auto getShore = [half](float x, float z) { return z - half.y - 11 - 1.5f * std::sin(x * 0.2f); };
    const bool hasLake = view.hasLake;
    const auto getGround = [=](float x, float z) {
        const float noise = engine::PerlinNoise(x * 0.06f + 40, z * 0.06f + 12), way = getWay(x, z);
        GroundPoint point;
        // Level at -0.16 up to 10 from the walls, then hills that grow in two stages, up to 45 and
        // from 50 on.
        point.height = -0.16f + SmoothStep(10, 45, way) * (0.5f + 5 * noise) + SmoothStep(50, 120, way) * 14 * noise;
        point.color = GetGrassColor(x, z);
        if (hasLake) {
            // `far` raises the land again on the opposite side of the lake, so that the water ends
            // at hills instead of at the edge of its mesh.
            const float shore = getShore(x, z), far = SmoothStep(60, 110, shore);
            point.height = std::lerp(point.height, -2.4f, SmoothStep(-2.5f, 6, shore)) + far * (4 + 16 * noise);
            const float sand = SmoothStep(-3.5f, -1, shore) * (1 - far);
            point.cover = sand * Cover::earth;
            point.color = Lerp(point.color, FromHex(0xE9D6A6), sand);
        }
        return point;
    };
    Site site(getGround);
    const float reach = std::max(half.x, half.y);
    site.SetPlace({}, reach + 20);
    site.KeepFree({}, half + Vector2{0.3f, 0.3f}, 0);
    // These two strips keep plants out of the doorways, one across the room and one along it, each
    // as long as the niches reach.
    site.KeepFree({}, {half.x + niche + 0.2f, doorHalf}, 0);
    site.KeepFree({}, {doorHalf, half.y + niche + 0.2f}, 0);
    if (hasLake) {
        Mesh water;
        constexpr int columns = 40, rows = 24;
        constexpr float height = -0.7f;
        for (int row = 0; row <= rows; ++row)
            for (int column = 0; column <= columns; ++column) {
                const float t = static_cast<float>(row) / rows, s = static_cast<float>(column) / columns * 2 - 1;
                // The rows are dense at the near shore, where the depth changes quickly: the first
                // step is about 0.5, the last about 8. The mesh starts 7 from the wall, where the
                // ground is still above the water, and ends at 110 below the hills.
                const float x = s * 150, z = half.y + 7 + 8 * t + 95 * t * t;
                Vertex v;
                v.position = {x, height, z};
                v.normal = Vector3::Up();
                // From 0 at the shore to 1 at a depth of 1.6. It sets both the colour and the
                // opacity, so the edge of the water fades out. The bed at -2.4 is 1.7 deep and
                // therefore fully opaque.
                const float deep = std::clamp((height - getGround(x, z).height) / 1.6f, 0.f, 1.f);
                v.color = Lerp(FromHex(0x6FD0C8), FromHex(0x1F7FA8), deep);
                v.color.a = deep;
                water.vertices.push_back(v);
            }
        AddGridTriangles(water, columns + 1, rows + 1);
        site.SetWater(std::move(water));
        site.Place(MakeBoat(FromHex(0xE8624E)), {3, 0.5f, half.y + 15}, 40);
        for (std::uint32_t i = 0; i < 7; ++i)
            site.Place(MakeReeds(i), {-half.x - 4 + 5.3f * static_cast<float>(i), 0.2f, half.y + 10.4f}, 0);
    }
    Forester forester(site);
    Dice dice(hasLake ? 31 : 14);
    for (int i = 0; i < 150; ++i) {
        const float turn = dice.Roll(0, fullTurn), out = reach + dice.Roll(8, 75);
        const float x = std::sin(turn) * out, z = std::cos(turn) * out;
        // `out` is measured from the centre, so the distance from the walls is checked separately,
        // and the beach stays free. Refused spots aren't replaced.
        if (getWay(x, z) > 7 && !(hasLake && getShore(x, z) > -4))
            forester.Plant(dice, x, z, hasLake ? 0.6f : 0.3f);
    }
    for (std::uint32_t i = 0; i < 14; ++i) {
        // Fourteen steps of 0.449 are about a full turn.
        const float turn = static_cast<float>(i) * 0.449f;
        const float x = std::sin(turn) * (half.x + 3.5f), z = std::cos(turn) * (half.y + 3.5f);
        // The bushes stand on an ellipse, which cuts across the corners of the room. In the medium
        // one, the point at 45 degrees is (10.96, 8.84), inside the walls, so such bushes are left
        // out.
        if (getWay(x, z) > 1.5f)
            site.Place(MakeBush(i, i % 2 ? FromHex(0xF49AB8) : FromHex(0xFFF2D0)), {x, 0, z}, turn * 90, 1.2f);
    }
    // Only the garden has this fence, on the side where the other view has its lake.
    for (float x = -half.x - 6; !hasLake && x <= half.x + 6; x += 3)
        site.Lay(MakeFence(3), {x, 0, half.y + 6.5f}, 0);
    site.Sow(hasLake ? 5 : 6, 9000, {{-half.x, 0}, {half.x, 0}},
             {FromHex(0xFFFFFF), FromHex(0xFFD25E), FromHex(0xF49AB8), FromHex(0xBFA8FF)});

    // The landscape isn't walkable, and has no sky, which belongs to the map.
    Model model = site.MakeModel();
    // AddHall builds on this model and adds one sky of its own, so a sky left in here would appear
    // twice.
    std::erase_if(model.nodes, [](const Node& node) { return node.solidLayer >= 0 || node.name == "Sky"; });
    return model;
}

Model MakeRoomSky() {
    Model sky;
    sky.nodes = {{"Sky", -1, {}, 0, -1, game::LayerNumber::Map, false}};
    sky.meshes = {MakeSky()};
    sky.materials = {"sky"};
    return sky;
}

// The carpet, the banners and the emblem of a guild hall, which is otherwise empty until its guild furnishes it. They
// are in the colours of its style.
Model MakeGuildDecoration(const RoomStyle& style) {
    const Color gold = FromHex(0xE8BC5E), cloth = style.door * Color{0.9f, 0.86f, 0.92f, 1};
    // The same size that AddHall uses. The two must agree, or the banners and the emblem would
    // leave the walls.
    const Vector3 half = roomSizes[1].half;
    Carpenter hall;
    const auto addCarpet = [&](float left, float right, float from, float to, Color color) {
        // Slightly above the floor, as faces at the same height would flicker. The strips of the
        // seam and the cloth don't overlap, so they can share one height.
        constexpr float height = 0.012f;
        hall.AddFace({{left, height, from}, {left, height, to}, {right, height, to}, {right, height, from}},
                     color * 1.28f);
    };
    constexpr float carpetHalf = 1.25f, seam = 0.12f, north = -7.2f, south = 8.4f;
    for (const float side : {-carpetHalf, carpetHalf - seam})
        addCarpet(side, side + seam, north, south, gold);
    for (const float end : {north, south - seam})
        addCarpet(seam - carpetHalf, carpetHalf - seam, end, end + seam, gold);
    addCarpet(seam - carpetHalf, carpetHalf - seam, north + seam, south - seam, cloth * 1.1f);
    const auto addBanner = [&](Vector3 at, float turn) { // hangs in front of a post, between two windows
        const Quaternion rotation = Quaternion::Euler({0, turn, 0});
        // Adds one layer of a banner as a pentagon with its tip at the bottom. `out` is its
        // distance from the wall; the layers differ by 0.01, so that each one lies visibly on the
        // one before, and all are in front of the posts, which stand out by 0.06.
        const auto add = [&](float wide, float high, float low, float tip, float out, Color color) {
            std::vector<Vector3> corners;
            for (const Vector2 corner :
                 {Vector2{-wide, high}, Vector2{wide, high}, Vector2{wide, low}, Vector2{0, tip}, Vector2{-wide, low}})
                corners.push_back(at + rotation * Vector3{-corner.x, corner.y, out});
            hall.AddFace(corners, color);
        };
        add(0.46f, 4.35f, 2.35f, 1.85f, 0.1f, gold);
        add(0.4f, 4.35f, 2.4f, 1.95f, 0.11f, cloth);
        add(0.13f, 3.55f, 3.2f, 3.07f, 0.12f, gold);
        hall.AddBlock(at + rotation * Vector3{0, 4.38f, 0.1f}, {0.56f, 0.035f, 0.035f}, style.beam,
                      Vector3{0, turn, 0});
    };
    // Positions of posts from AddWood. The shorter walls leave out their outer pair at 8.85, which
    // is almost in the corner.
    for (const float x : {-8.85f, -5.25f, 5.25f, 8.85f}) {
        addBanner({x, 0, -half.z}, 0);
        addBanner({x, 0, half.z}, 180);
    }
    for (const float z : {-5.25f, 5.25f}) {
        addBanner({-half.x, 0, z}, 90);
        addBanner({half.x, 0, z}, -90);
    }
    // The corners alternate between the two radii. Equal radii give a disc with 24 corners instead
    // of a star.
    const auto addSun = [&](int points, float radius, float inner, float out, Color color) {
        std::vector<Vector3> corners;
        for (int i = 0; i < points * 2; ++i) {
            const float turn = fullTurn * static_cast<float>(i) / static_cast<float>(points * 2);
            corners.push_back(Vector3{0, 3.6f, out - half.z} +
                              Vector3{-std::sin(turn), std::cos(turn), 0} * (i % 2 ? inner : radius));
        }
        for (std::size_t i = 0; i < corners.size(); ++i) // as a fan around its middle, because a star isn't convex
            hall.AddFace({{0, 3.6f, out - half.z}, corners[i], corners[(i + 1) % corners.size()]}, color);
    };
    addSun(12, 0.72f, 0.5f, 0.09f, gold);
    addSun(12, 0.42f, 0.42f, 0.1f, cloth);
    addSun(12, 0.26f, 0.26f, 0.11f, FromHex(0xFFE6A0));
    Model decoration;
    decoration.nodes = {{"Decoration", -1, {}, 0, -1, game::LayerNumber::Map, false}};
    decoration.meshes = {std::move(hall.mesh)};
    return decoration;
}

// Adds a room that is a separate map, with its surroundings.
void AddHall(Files& files, const std::string& name, const RoomStyle& style, const RoomView& view,
             const Model& furniture = {}) {
    const RoomSize& size = roomSizes[1];
    Model hall = MakeLandscape(view, size);
    const auto add = [&](Model part, const char* material) {
        // The indices in a part count from its own start, so they are shifted by what the hall
        // already holds. Negative values mean none and stay as they are. Both counts must be taken
        // before anything is appended.
        const auto nodes = static_cast<int>(hall.nodes.size()), meshes = static_cast<int>(hall.meshes.size());
        for (Node& node : part.nodes) {
            node.parent += node.parent < 0 ? 0 : nodes;
            node.mesh += node.mesh < 0 ? 0 : meshes;
            hall.nodes.push_back(std::move(node));
        }
        for (Mesh& mesh : part.meshes) {
            hall.meshes.push_back(std::move(mesh));
            hall.materials.emplace_back(material);
        }
    };
    // The furniture comes first, so that the floor below carpets isn't drawn.
    for (Model part : {furniture, MakeWalls(style, size), MakeFloor(style, size), MakeRoof(style, size)}) {
        if (style.isDim)
            LightDimRoom(part, size);
        else
            LightRoom(part);
        add(std::move(part), "paint");
    }
    add(MakeRoomSky(), "sky");
    // The life comes from an empty site on flat ground, as nothing is placed there.
    AddLand(files, name, hall, Site([](float, float) { return GroundPoint(); }).MakeLife().ToGlb(),
            LandLight::BehindWindows);
    const std::string paint =
        style.isDim ? R"({"shader": "field/Solid", "properties": {"_Lamp": [1, 0.74, 0.46, 0.95], "_Indoors": 1}})"
                    : indoorPaint;
    // A hall has a folder for each of three times of day, and the same paint goes into all of
    // them.
    for (const char* const time : {"", "_eve", "_night"})
        files.Add("models/map/" + name + time + "/paint.material", {paint.begin(), paint.end()});
}

} // namespace

void AddRooms(Files& files) {
    for (const RoomSize& size : roomSizes) {
        // Each size gets walls, a floor and a ceiling per style, but just one glass roof and two
        // landscapes, as these don't depend on the style.
        for (const RoomStyle& style : roomStyles) {
            const std::string name = std::string(style.name) + "_" + size.name;
            AddRoomPart(files, GetRoomFolder("wall", name), MakeWalls(style, size));
            AddRoomPart(files, GetRoomFolder("floor", name), MakeFloor(style, size));
            AddRoomPart(files, GetRoomFolder("ceiling", name), MakeRoof(style, size));
        }
        AddRoomPart(files, GetRoomFolder("ceiling", std::string("glass_") + size.name),
                    MakeGlassRoof(roomStyles[1], size));
        for (const RoomView& view : {RoomView{"garden", false}, {"lake", true}}) {
            const std::string folder = GetRoomFolder("landscape", std::string(view.name) + "_" + size.name);
            Model land = MakeLandscape(view, size);
            // The materials are named without a folder at first. The prefix has to match the
            // folder given to AddLandMaterials below.
            for (std::string& material : land.materials)
                material = folder + material;
            files.Add(folder + "body.glb", land.ToGlb()); // must sort first: the client loads this file
            AddLandMaterials(files, folder, "{}", LandLight::BehindWindows);
        }
    }
    AddHall(files, "hall_garden", roomStyles[0], {"garden", false}, MakeGuildDecoration(roomStyles[0]));
    AddHall(files, "hall_lake", roomStyles[1], {"lake", true}, MakeGuildDecoration(roomStyles[1]));
    AddHall(files, "casino", casinoStyle, {"lake", true}, MakeCasino());
    // The map for player housing holds only the sky, because its rooms and landscapes are the
    // separate files added above.
    AddLand(files, "housing", MakeRoomSky(), Site([](float, float) { return GroundPoint(); }).MakeLife().ToGlb());
}

} // namespace world
