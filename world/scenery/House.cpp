/*
 * Assembles a timber-framed house from blocks, beams and faces that gather in one mesh. MakeHouse
 * creates a Cottage from a style, lets its methods add their parts, places the windows by the size
 * of the walls, then scales the vertices and moves the mesh out. The parts share the half sizes
 * and the heights of wall and ridge, with the origin at ground level in the middle and the door
 * towards positive z. They also share glow, which stays set for whatever is added next, so a
 * method that changes it puts it back to 0.
 */
#include "world/scenery/Carpenter.h"
#include "world/scenery/Furniture.h"
#include "world/scenery/Scenery.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

class Cottage : public Carpenter {
public:
    explicit Cottage(const HouseStyle& cottageStyle)
        : style(cottageStyle), width(style.width), depth(style.depth), wall(style.wall), ridge(wall + width * 0.87f) {}

    void AddWalls();
    void AddRoof();
    void AddDoor();
    void AddBraces();                           // on the sides and at the back
    void AddIvy();                              // up a corner at the back
    void AddWindow(Vector3 at, float turn = 0); // faces z before rotation

private:
    // Kept as a reference, so the style must outlive the Cottage.
    const HouseStyle& style;
    // Initialized in the order of declaration: ridge is computed from width and wall and has to
    // stay behind them.
    const float width, depth, wall, ridge; // half width, half depth, height of the walls, height of the ridge
};

void Cottage::AddWindow(Vector3 at, float turn) {
    const Quaternion rotation = Quaternion::Euler({0, turn, 0});
    const auto add = [&](Vector3 place, Vector3 half, Color color) {
        // The offset and the block turn by the same angle, so the parts keep their places relative
        // to each other when the window faces another way.
        AddBlock(at + rotation * place, half, color, {0, turn, 0});
    };
    const Color frame = FromHex(0x7A4E30);
    add({}, {0.31f, 0.34f, 0.03f}, frame);
    // Only the pane is lit. Its front lies at 0.045, before the frame at 0.03 and behind the bars
    // at 0.06, so no two surfaces coincide.
    glow = 1;
    add({0, 0, 0.015f}, {0.25f, 0.28f, 0.03f}, FromHex(0xFFE9A8));
    glow = 0;
    add({0, 0, 0.03f}, {0.018f, 0.28f, 0.03f}, frame);
    add({0, 0, 0.03f}, {0.25f, 0.018f, 0.03f}, frame);
    add({0, -0.41f, 0.1f}, {0.34f, 0.06f, 0.09f}, FromHex(0x9C6A42));
    // Built on the first call and shared by all windows, which is why the plants are copied before
    // they are moved.
    static const Mesh flowers =
        MakeFlowers(6, {0.3f, 0.075f, 0.09f}, {FromHex(0xF06A7E), FromHex(0xFFD25E), FromHex(0xF49AB8)});
    Mesh plants = flowers;
    for (Vertex& v : plants.vertices) {
        // The roots end up at -0.36, just under the rim of the box at -0.35.
        v.position = at + rotation * (v.position + Vector3{0, -0.36f, 0.1f});
        v.normal = rotation * v.normal;
    }
    mesh.Append(plants);
}

void Cottage::AddWalls() {
    const Color beam = style.beam;
    // Reaches from -0.65 to 0.25, so the base still meets ground that dips below the house.
    AddBlock({0, -0.2f, 0}, {width + 0.08f, 0.45f, depth + 0.08f}, FromHex(0xA8A29C));
    glow = Surface::plaster;
    AddBlock({0, wall / 2, 0}, {width, wall / 2, depth}, style.plaster);
    // The gables. Multiplying both x and z by side turns the triangle half round instead of
    // mirroring it, so its corners keep their winding and both gables face outwards.
    for (const float side : {-1.f, 1.f})
        AddFace(
            {{width * side, wall, depth * side}, {0, ridge - 0.1f, depth * side}, {-width * side, wall, depth * side}},
            style.plaster);
    glow = 0;
    for (const float side : {-1.f, 1.f}) {
        const float z = depth * side;
        AddBlock({0, wall, z}, {width - 0.08f, 0.07f, 0.04f}, beam); // ends below the roof
        AddBlock({0, 0.28f, z}, {width + 0.03f, 0.05f, 0.04f}, beam);
        // Stands from wall up to ridge - 0.2, short of the roof.
        AddBlock({0, (wall + ridge) / 2 - 0.1f, z}, {0.055f, (ridge - wall) / 2 - 0.1f, 0.035f}, beam);
        for (const float x : {-1.f, 1.f}) {
            AddBlock({x * (width - 0.04f), wall / 2 + 0.1f, z}, {0.08f, wall / 2 - 0.1f, 0.05f}, beam);
            AddBlock({x * 0.5f, wall + 0.42f, z}, {0.045f, 0.5f, 0.03f}, beam, x * 38);
        }
    }
    for (const float x : {-width, width})
        AddBlock({x, wall / 2, 0}, {0.03f, wall / 2, 0.06f}, beam);
}

void Cottage::AddBraces() {
    // Braces start above the low beam, whose top is at 0.33. With two storeys they end at 1.77,
    // under the beam at 1.88; with a wall of 1.6 they end at 1.52.
    const float low = 0.36f, high = std::min(wall, 1.85f) - 0.08f;
    for (const float side : {-1.f, 1.f}) {
        const float x = width * side;
        AddBeam({x, low, -depth + 0.1f}, {x, high, -0.1f}, 0.045f, style.beam);
        // A side window sits at half the depth towards the front, just where this brace would
        // cross.
        if (!style.hasSideWindows)
            AddBeam({x, low, depth - 0.1f}, {x, high, 0.1f}, 0.045f, style.beam);
        AddBeam({(width - 0.1f) * side, low, -depth}, {width * 0.62f * side, high, -depth}, 0.045f, style.beam);
        if (wall > 2.5f) // between the storeys
            AddBlock({x, 1.88f, 0}, {0.035f, 0.06f, depth}, style.beam);
    }
    if (wall > 2.5f)
        AddBlock({0, 1.88f, -depth}, {width, 0.06f, 0.04f}, style.beam);
}

void Cottage::AddIvy() {
    std::vector<Solid> leaves;
    // Seeded by the height of the wall, so a given style grows the same ivy each time.
    Dice dice(static_cast<std::uint32_t>(wall * 100));
    float x = width - 0.3f, z = 0.25f; // the middles of both sides, which wander as it grows
    for (float y = 0; y < wall * 0.85f; y += 0.17f) {
        x = std::clamp(x + dice.Roll(-0.22f, 0.16f), width * 0.45f, width);
        // z counts from the back wall, hence z - depth below. The clamps hold both strands near
        // their shared corner, away from the back windows at negative x.
        z = std::clamp(z + dice.Roll(-0.2f, 0.22f), 0.f, depth * 0.7f);
        leaves.push_back(Ellipsoid({x, y, -depth - 0.02f}, {dice.Roll(0.14f, 0.42f), dice.Roll(0.12f, 0.26f), 0.08f}));
        leaves.push_back(
            Ellipsoid({width + 0.02f, y, z - depth}, {0.08f, dice.Roll(0.12f, 0.26f), dice.Roll(0.12f, 0.36f)}));
    }
    const Solid ivy = Join(leaves, 0.04f);
    // The box covers just this back corner. Leaves that may wander or grow further need a larger
    // box, or they would be cut off.
    Mesh plant = MakeMesh(ivy, {0, -0.1f, -depth - 0.3f}, {width + 0.3f, wall + 0.2f, 0}, 0.15f);
    plant.Simplify(0.035f);
    ColorLeaves(plant, ivy, -0.5f, wall, FromHex(0x2F6B3C), FromHex(0x9CCB55));
    AddSprays(plant, 50, 0.14f);
    mesh.Append(plant);
}

// Overlapping rows of shingles on both slopes, without their hidden faces.
void Cottage::AddRoof() {
    const int rows = static_cast<int>(width * 4.75f), columns = static_cast<int>(depth * 7.1f);
    const float eaves = depth + 0.32f;
    // 0.33 is about 0.87 * 0.38, so the overhang continues the pitch of the gable and the slope
    // passes over the top edge of the wall.
    const Vector2 slope{width + 0.38f, ridge - wall + 0.33f};
    Dice dice(2);
    for (const float side : {-1.f, 1.f}) {
        // up runs along the slope to the ridge; out is square to it and points away from the house
        // on either side.
        const Vector3 up = Normalize(Vector3{-side * slope.x, slope.y, 0}), out{up.y * side, std::abs(up.x), 0};
        // along is 0 at the eaves and 1 at the ridge.
        const auto getCorner = [&](float along, float z) {
            return Vector3{side * slope.x * (1 - along), ridge - slope.y * (1 - along), z};
        };
        const auto addFace = [&](std::vector<Vector3> corners, Color color) {
            // The other slope is a mirror image, which flips the winding; reversing the corners
            // makes its faces point outwards again.
            if (side < 0)
                std::ranges::reverse(corners);
            AddFace(corners, color);
        };
        for (int row = 0; row < rows; ++row)
            for (int column = 0; column < columns; ++column) {
                const auto getZ = [&](int i) {
                    return (static_cast<float>(i) / static_cast<float>(columns) * 2 - 1) * eaves;
                };
                // Shingles are 1.25 rows long, so a quarter of each slips under the next row. With
                // a width of 2 there are 9 rows, and the last would end at 1.028, so its upper
                // edge is cut to 1 below.
                const float from = getZ(column) + 0.012f, to = getZ(column + 1) - 0.012f,
                            low = static_cast<float>(row) / static_cast<float>(rows),
                            high = low + 1.25f / static_cast<float>(rows);
                const Vector3 thick = out * dice.Roll(0.085f, 0.11f), thin = out * 0.03f;
                const Color tile = Lerp(style.darkTile, style.lightTile, dice.Roll());
                // Thick at the lower edge and thin at the upper one, so the upper edge stays
                // beneath the shingle that covers it.
                addFace({getCorner(low, from) + thick, getCorner(std::min(high, 1.f), from) + thin,
                         getCorner(std::min(high, 1.f), to) + thin, getCorner(low, to) + thick},
                        tile);
                addFace({getCorner(low, from), getCorner(low, from) + thick, getCorner(low, to) + thick,
                         getCorner(low, to)},
                        tile * Color{0.7f, 0.68f, 0.72f, 1});
            }
        // One sheet under the shingles, added once per winding: it shows below the overhang and
        // through the gaps of 0.024 between columns.
        const std::vector<Vector3> lining{getCorner(0, -eaves), getCorner(0, eaves), getCorner(1, eaves),
                                          getCorner(1, -eaves)};
        addFace(lining, style.beam);                                                              // underside
        addFace({lining.rbegin(), lining.rend()}, style.darkTile * Color{0.6f, 0.58f, 0.62f, 1}); // top side
        for (const float z : {-eaves, eaves}) {                                                   // bargeboards
            const Vector3 low = getCorner(0, z), high = getCorner(1, z);
            AddBeam(low + out * 0.06f, high + out * 0.06f, 0.062f, style.beam); // higher than the shingles
        }
    }
    // Covers the joint of the two slopes and sticks out 0.04 beyond them at both ends.
    AddBlock({0, ridge + 0.08f, 0}, {0.13f, 0.07f, depth + 0.36f}, style.darkTile * Color{0.85f, 0.85f, 0.88f, 1});
    const float x = width * 0.55f, top = ridge + 0.35f;
    // The foot is 1.15 below the ridge. With a width of 2 the slope under its middle is about 0.96
    // below, so the foot is hidden inside; a much wider house needs a longer shaft.
    AddBlock({x, top - 0.75f, -depth / 3}, {0.22f, 0.75f, 0.22f}, FromHex(0xB3A79E));
    AddBlock({x, top + 0.03f, -depth / 3}, {0.28f, 0.07f, 0.28f}, FromHex(0x8C827C));
}

void Cottage::AddDoor() {
    AddBlock({0, 0.78f, depth}, {0.43f, 0.8f, 0.05f}, FromHex(0x6E4630));
    // Planks are 0.164 wide at steps of 0.175, so the darker board behind shows as thin seams.
    for (int i = 0; i < 4; ++i)
        AddBlock({-0.2625f + 0.175f * static_cast<float>(i), 0.75f, depth + 0.03f}, {0.082f, 0.72f, 0.04f},
                 style.door * (i % 2 ? Color{0.9f, 0.92f, 0.92f, 1} : Color::White()));
    AddBlock({0.25f, 0.75f, depth + 0.08f}, {0.03f, 0.03f, 0.03f}, FromHex(0xEBC05A), 45);
    AddBlock({0, -0.02f, depth + 0.3f}, {0.6f, 0.08f, 0.28f}, FromHex(0xBDB5AC));
}

} // namespace

Mesh MakeHouse(const HouseStyle& style) {
    Cottage house(style);
    house.AddWalls();
    house.AddRoof();
    house.AddDoor();
    house.AddBraces();
    house.AddIvy();
    // A wall of 2 gets one row of windows, a wall of 3 a second one at 2.75.
    for (float y = 1.05f; y < style.wall; y += 1.7f)
        for (const float side : {-1.f, 1.f}) {
            // At least 1.05 from the middle keeps the flower boxes, 0.34 to each side, clear of
            // the door and its step.
            const float x = side * std::max(style.width * 0.6f, 1.05f);
            house.AddWindow({x, y, style.depth + 0.02f});
            // Once per storey, not once per side.
            if (side < 0)
                house.AddWindow({-style.width * 0.3f, y, -style.depth - 0.02f}, 180);
            if (style.hasSideWindows)
                house.AddWindow({side * (style.width + 0.02f), y, style.depth * 0.5f}, side * 90);
        }
    // Above the door, level with the second row.
    if (style.wall > 2.5f)
        house.AddWindow({0, 2.75f, style.depth + 0.02f});
    // Sizes up to here are unscaled, so parts added after this loop would keep their raw size.
    for (Vertex& v : house.mesh.vertices)
        v.position = v.position * houseScale;
    // A member is not moved out implicitly on return; without std::move the whole mesh would be
    // copied.
    return std::move(house.mesh);
}

} // namespace world
