// The roulette: the betting table, the wheel in its bowl, the ball, and screen effects. The client defines the height
// of the ball's track and the position of each number.

#include "data/rules/casino/RouletteUtility.h"
#include "world/things/Particles.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"
#include "world/tools/Model.h"
#include "world/ui/Sheets.h"

#include <array>
#include <cmath>
#include <string>
#include <utility>
#include <vector>

namespace world {
namespace {

using Roulette = game::RouletteUtility;

const Color line = FromHex(0xE8DDBE), wood = FromHex(0x8A4E32), darkWood = FromHex(0x5E3226), brass = FromHex(0xE2B25A),
            ivory = FromHex(0xFFFBF0);

enum class Reading { Wide, Upright }; // screen orientation for which the labels are rotated

// Builds meshes that are lit by their vertex colours only.
class RouletteBuilder {
public:
    // Adds a rectangle. Its corners are clockwise as seen from outside, starting at the lower left of the texture.
    void AddFace(const std::array<Vector3, 4>& corners, Color color, int picture = RoulettePlain,
                 Reading reading = Reading::Wide) {
        const Rect part = GetRoulettePicture(picture);
        const Vector2 places[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
        const Vector3 normal = Normalize(Cross(corners[1] - corners[0], corners[2] - corners[0]));
        // Every face has four vertices of its own, so neighbours can differ in normal, colour and
        // picture.
        const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
        for (std::size_t i = 0; i < 4; ++i) {
            // Upright starts one place further on, which turns the picture by a quarter: the first
            // corner gets {0, 1} instead of {0, 0}.
            const Vector2 at = places[(i + (reading == Reading::Upright ? 1 : 0)) % 4];
            mesh.vertices.push_back({.position = corners[i],
                                     .normal = normal,
                                     .uv = {part.x + at.x * part.width, part.y + at.y * part.height},
                                     .color = color});
        }
        mesh.AddTriangle(first, first + 1, first + 2);
        mesh.AddTriangle(first, first + 2, first + 3);
    }
    // `from` must be the smaller corner on both axes. Swapping the ends of one axis would turn the
    // face downwards.
    void AddFlat(Vector2 from, Vector2 to, float height, Color color, int picture = RoulettePlain,
                 Reading reading = Reading::Wide) {
        AddFace({{{from.x, height, from.y}, {from.x, height, to.y}, {to.x, height, to.y}, {to.x, height, from.y}}},
                color, picture, reading);
    }
    // Adds a surface of revolution. The profile consists of radius and height, from the top centre on.
    void AddRound(const std::vector<Vector2>& profile, Color color) {
        // A side spans fullTurn / 74. With the 37 pockets of a European wheel, the edges of the
        // pockets fall on edges of these sides, so rings and pockets share their corners.
        constexpr int sides = 74;
        for (std::size_t i = 0; i + 1 < profile.size(); ++i)
            for (int side = 0; side < sides; ++side) {
                const float from = Turn(side, sides), to = Turn(side + 1, sides);
                // The horizontal part of the slope sets the brightness: 1 for a flat ring and 0.72
                // for a vertical wall, plus or minus 0.1 for the lamps. Neighbouring points of a
                // profile must differ, or there is no direction to normalize.
                const Vector2 way = Normalize(profile[i + 1] - profile[i]);
                const float lamp = 0.1f * std::cos(2 * from + 0.6f); // light of two lamps
                AddFace({{At(profile[i], from), At(profile[i + 1], from), At(profile[i + 1], to), At(profile[i], to)}},
                        color * (0.72f + 0.28f * std::abs(way.x) + lamp));
            }
    }
    // The angle starts at the z axis and grows towards x: a quarter turn gives {radius, height,
    // 0}.
    static Vector3 At(Vector2 point, float turn) {
        return {point.x * std::sin(turn), point.y, point.x * std::cos(turn)};
    }
    static float Turn(int part, int parts) { return fullTurn * static_cast<float>(part) / static_cast<float>(parts); }

    Mesh mesh;
};

// Moves the table to its position: rotated by half a turn, with an offset from the centre of the bets.
Mesh Lay(RouletteBuilder&& table) {
    constexpr Vector3 beside{0.01f, 0, 0.05f};
    // Negating both x and z is a rotation, so the faces keep their winding; negating just one
    // would mirror the table and turn them inside out. A vertex at x 0.5 and z 0.2 ends up at
    // -0.49 and -0.15.
    for (Vertex& v : table.mesh.vertices)
        v.position = Vector3{beside.x - v.position.x, v.position.y, beside.z - v.position.z};
    // A member of a parameter is not moved implicitly, so without std::move the whole mesh would
    // be copied.
    return std::move(table.mesh);
}

// The numbers fill columns 0 to 11 and rows 0 to 2. The zero is in column -1, the other bets are
// in rows -1 and -2 and in column 12.
Vector2 OnCloth(float column, float row) { // position in cells, from the corner of the number 1
    const Vector3 at = Roulette::AREA_CENTER_OF_ONE - Roulette::AREA_CENTER;
    return {at.x + column * Roulette::AREA_WIDTH, at.z + row * Roulette::AREA_HEIGHT};
}

// Flat layers are stacked a thousandth of a unit or more apart, so that they don't flicker: cloth
// at -0.004, lines at -0.003, fields at -0.002, and the signs of MakeSigns at 0.
Mesh MakeTable() {
    constexpr float under = -0.004f, floor = -1;
    // The cloth reaches beyond the edges of the screen in both orientations.
    constexpr Vector2 half{1.9f, 1.1f}, rim{0.13f, 0.13f};
    RouletteBuilder table;
    const Vector2 out = half + rim;
    table.AddFlat(-out, out, under - 0.03f, darkWood);
    constexpr int steps = 24; // a grid, as the cloth is brighter in the middle
    for (int x = 0; x < steps; ++x)
        for (int z = 0; z < steps; ++z) {
            // Maps 0 to -half, 12 to the centre and 24 to +half. Neighbouring cells compute their
            // common corners from the same index, so no gaps open.
            const auto at = [&](int i, int k) {
                return Vector2{half.x * (2 * static_cast<float>(i) / steps - 1),
                               half.y * (2 * static_cast<float>(k) / steps - 1)};
            };
            const Vector2 from = at(x, z), to = at(x + 1, z + 1), middle = (from + to) / 2;
            // A face has a single colour, so the brightness changes in steps from cell to cell:
            // about 1.13 near the centre and 0.83 at the corners of the cloth.
            table.AddFlat(from, to, under, rouletteCloth * (1.13f - 0.14f * Length(middle)));
        }
    for (int side = 0; side < 4; ++side) {
        const Quaternion turn = Quaternion::Euler({0, 90 * static_cast<float>(side), 0});
        const bool isShort = side % 2 == 1;
        // Each side is built facing +z and then turned, so the short sides swap length and
        // distance: side 1 is 2.2 long and 1.9 away from the centre.
        const Vector2 in = isShort ? Vector2{half.y, half.x} : half, far = in + rim;
        // Adds a strip from `a` to `b`, where x is half the length and y the distance from the
        // centre. The lengths differ by as much as the distances do along the rim, so the strips
        // of two sides meet in a mitre. `low` is the height at `a` and may exceed `high`.
        const auto add = [&](Vector2 a, float low, Vector2 b, float high, Color color) {
            std::array<Vector3, 4> corners{{{-a.x, low, a.y}, {-b.x, high, b.y}, {b.x, high, b.y}, {a.x, low, a.y}}};
            for (Vector3& corner : corners)
                corner = turn * corner;
            table.AddFace(corners, color);
        };
        // Replaces real light, which these meshes don't get: the sides have a brightness of 1.1,
        // 0.98, 0.86 and 0.74.
        const float light = 1.1f - 0.12f * static_cast<float>(side);
        add(in, under, in + rim * 0.25f, 0.04f, wood * light * 0.8f);
        add(in + rim * 0.25f, 0.04f, in + rim * 0.75f, 0.045f, wood * light * 1.15f);
        add(in + rim * 0.75f, 0.045f, far, -0.02f, wood * light * 0.9f);
        add(far, -0.02f, far * 0.96f, -0.25f, darkWood * light);
        add(far * 0.8f, -0.25f, far * 0.7f, floor, darkWood * light * 0.7f);
    }
    // The outline is what remains visible of the lower rectangle around the upper one, 0.005 on
    // each side.
    const auto addBox = [&](float column, float row, Vector2 size) {
        const Vector2 from = OnCloth(column, row), to = OnCloth(column + size.x, row + size.y), edge{0.005f, 0.005f};
        table.AddFlat(from, to, -0.003f, line);
        table.AddFlat(from + edge, to - edge, -0.002f, rouletteCloth);
    };
    // Six boxes of two columns, like the three dozens of four, span the twelve columns of numbers.
    // The numbers need no boxes here, as their signs fill whole cells.
    for (float box = 0; box < 6; ++box)
        addBox(2 * box, -2, {2, 1});
    for (float dozen = 0; dozen < 3; ++dozen)
        addBox(4 * dozen, -1, {4, 1});
    for (float row = 0; row < 3; ++row)
        addBox(12, row, {1, 1});
    const Vector2 from = OnCloth(-1, 0), to = OnCloth(0, 3), edge{0.005f, 0.005f};
    table.AddFlat(from, to, -0.003f, line);
    table.AddFlat(from + edge, to - edge, -0.002f, GetRouletteColor(0));
    return Lay(std::move(table));
}

Mesh MakeSigns(Reading reading) {
    RouletteBuilder signs;
    // Centres a square sign in the cell that starts at `column` and `row`, so a smaller `size`
    // leaves an equal margin on all sides.
    const auto add = [&](float column, float row, int picture, float size = 1) {
        const Vector2 half{size / 2, size / 2}, middle{column + 0.5f, row + 0.5f};
        const Vector2 from = OnCloth(middle.x - half.x, middle.y - half.y),
                      to = OnCloth(middle.x + half.x, middle.y + half.y);
        signs.AddFlat(from, to, 0, Color::White(), picture, picture == RouletteRow ? Reading::Wide : reading);
    };
    // Numbers go up through the three rows before the next column starts: 5 is in column 1, row 1,
    // and 36 in column 11, row 2.
    for (int number = 1; number < Roulette::EUROPEAN_STYLE; ++number)
        add(static_cast<float>((number - 1) / 3), static_cast<float>((number - 1) % 3), number);
    add(-1, 1, 0, 0.9f);
    const int below[] = {RouletteLow, RouletteEven, RouletteRed, RouletteBlack, RouletteOdd, RouletteHigh};
    // The extra half column centres a sign in a box of two columns: box 1 covers columns 2 to 4,
    // and its sign is centred at 2.5 + 0.5 = 3. For the same reason the dozens, four columns wide,
    // add 1.5.
    for (int box = 0; box < 6; ++box)
        add(0.5f + 2 * static_cast<float>(box), -2, below[box], 0.92f);
    // Relies on the pictures of the three dozens having consecutive numbers.
    for (int dozen = 0; dozen < 3; ++dozen)
        add(1.5f + 4 * static_cast<float>(dozen), -1, RouletteFirstDozen + dozen, 0.92f);
    for (float row = 0; row < 3; ++row)
        add(12, row, RouletteRow, 0.6f);
    return Lay(std::move(signs));
}

// The client defines the height of the ball's centre. The surfaces below the ball are `ballRadius` lower.
constexpr float ballRadius = 0.03f, pocketFloor = 0.22f - ballRadius, pocketIn = 0.6f, pocketOut = 0.74f,
                wheelEdge = 0.87f;
// The slope is a straight cone that meets the pocket floor at a distance of 0.70276. It gives
// about 0.233 at the edge of the wheel and 0.327 at the brass ring.
float GetBowlHeight(float distance) { return pocketFloor + (distance - 0.70276f) * 0.25479f; }

Mesh MakeBowl() {
    RouletteBuilder bowl;
    // Starts 0.012 below the outer edge of the wheel, which has the same radius, so that the
    // rotating part lies above the bowl. Each further profile begins where the one before it ends,
    // which keeps the bowl closed.
    bowl.AddRound({{wheelEdge, GetBowlHeight(wheelEdge) - 0.012f}, {1.24f, GetBowlHeight(1.24f)}}, wood * 1.15f);
    bowl.AddRound({{1.24f, GetBowlHeight(1.24f)}, {1.27f, 0.42f}, {1.31f, 0.44f}}, brass);
    bowl.AddRound({{1.31f, 0.44f}, {1.4f, 0.42f}, {1.43f, 0.36f}, {1.36f, 0}, {0.9f, -0.2f}, {0.5f, -0.3f}, {0.5f, -2}},
                  darkWood * 1.2f);
    for (int i = 0; i < 8; ++i) { // the deflectors of the ball
        const float turn = RouletteBuilder::Turn(i, 8), width = 0.03f;
        // Here `side` is an angle, unlike in MakeWheel, where it is a length. The small lift keeps
        // the diamonds from coinciding with the slope.
        const auto at = [&](float distance, float side, float up) {
            return RouletteBuilder::At({distance, GetBowlHeight(distance) + up}, turn + side);
        };
        bowl.AddFace({{at(1, 0, 0.004f), at(1.05f, -width, 0.004f), at(1.1f, 0, 0.004f), at(1.05f, width, 0.004f)}},
                     brass * 1.1f);
    }
    return std::move(bowl.mesh);
}

Mesh MakeWheel() {
    RouletteBuilder wheel;
    // Half the angle of a pocket: each one reaches this far to both sides of its middle.
    constexpr float half = halfTurn / Roulette::EUROPEAN_STYLE;
    for (int pocket = 0; pocket < Roulette::EUROPEAN_STYLE; ++pocket) {
        const int number = Roulette::EUROPEAN_STYLE_LINE[static_cast<std::size_t>(pocket)];
        // Subtracting half a turn puts the first pocket on the negative z axis.
        const float turn = RouletteBuilder::Turn(pocket, Roulette::EUROPEAN_STYLE) - halfTurn;
        // The corners go from the inside out, so the lower edge of a picture points to the centre
        // of the wheel.
        const auto add = [&](Vector2 in, Vector2 out, Color color, int picture = RoulettePlain) {
            wheel.AddFace({{RouletteBuilder::At(in, turn - half), RouletteBuilder::At(out, turn - half),
                            RouletteBuilder::At(out, turn + half), RouletteBuilder::At(in, turn + half)}},
                          color, picture);
        };
        // A pocket consists of its floor, a low wall at the outside, and the field with the
        // number, which continues the slope of the bowl. White leaves the colours of the picture
        // unchanged.
        add({pocketIn, pocketFloor}, {pocketOut, pocketFloor}, GetRouletteColor(number) * 0.85f);
        add({pocketOut, pocketFloor}, {pocketOut, GetBowlHeight(pocketOut)}, brass * 0.8f);
        add({pocketOut, GetBowlHeight(pocketOut)}, {wheelEdge, GetBowlHeight(wheelEdge)}, Color::White(), number);
        constexpr float fin = 0.006f;
        // Dividing by the distance turns a length into an angle, so a fin is equally thick at both
        // ends. Adding `half` puts it on the border to the next pocket, and thus each border gets
        // one fin.
        const auto at = [&](float distance, float side, float up) {
            return RouletteBuilder::At({distance, pocketFloor + up}, turn + half + side / distance);
        };
        for (const float side : {-1.f, 1.f}) {
            const Vector3 low[] = {at(pocketIn, side * fin, 0), at(pocketOut, side * fin, 0)},
                          high[] = {at(pocketIn, 0, 0.03f), at(pocketOut, 0, 0.03f)};
            // The two slopes of a fin need opposite orders of corners for both to face outwards.
            // Their different brightness makes the ridge visible.
            if (side < 0)
                wheel.AddFace({{low[0], low[1], high[1], high[0]}}, brass * 1.05f);
            else
                wheel.AddFace({{high[0], high[1], low[1], low[0]}}, brass * 0.75f);
        }
    }
    // Rises towards the centre, from the height of the pocket floor at 0.64276 to about 0.303 at
    // 0.2. At 0.6 it is still 0.011 above the floor, and the last brass strip drops by that much.
    const auto cone = [](float distance) {
        return Vector2{distance, pocketFloor + (0.64276f - distance) * 0.2543167f};
    };
    wheel.AddRound(
        {{0, 0.62f}, {0.06f, 0.6f}, {0.07f, 0.56f}, {0.035f, 0.52f}, {0.05f, 0.4f}, {0.17f, 0.36f}, cone(0.2f)},
        brass * 1.1f);
    wheel.AddRound({cone(0.2f), cone(0.57f)}, wood * 1.2f);
    wheel.AddRound({cone(0.57f), cone(0.6f), {pocketIn, pocketFloor}}, brass);
    for (int arm = 0; arm < 4; ++arm) {
        const float turn = RouletteBuilder::Turn(arm, 4);
        // `up` is a height above the origin here, not above the pocket floor as for the fins.
        const auto at = [&](float distance, float side, float up) {
            return RouletteBuilder::At({distance, up}, turn + side / distance);
        };
        wheel.AddFace({{at(0.04f, -0.012f, 0.47f), at(0.26f, -0.016f, 0.43f), at(0.26f, 0.016f, 0.43f),
                        at(0.04f, 0.012f, 0.47f)}},
                      brass * 1.2f);
    }
    return std::move(wheel.mesh);
}

Mesh MakeBall() {
    RouletteBuilder ball;
    std::vector<Vector2> profile;
    // Half a circle from the lowest point to the highest, around the origin: step 5 gives a radius
    // of 0.03 at height 0.
    for (int i = 0; i <= 10; ++i) {
        const float turn = halfTurn * static_cast<float>(i) / 10;
        profile.push_back({ballRadius * std::sin(turn), -ballRadius * std::cos(turn)});
    }
    // Reversed, because AddRound expects the top first; otherwise the faces would point inwards.
    ball.AddRound({profile.rbegin(), profile.rend()}, ivory);
    return std::move(ball.mesh);
}

// Each mesh gets a node without a parent, so parts can move separately. All of them refer to one
// material, which is written once.
void AddRouletteModel(Files& files, const std::string& name, std::vector<Mesh> parts) {
    const std::string folder = "models/gimmick/" + name + "/",
                      material = R"({"shader": "Unlit", "properties": {"_MainTex": "ui/015_roulette"}})";
    Model model;
    for (Mesh& part : parts) {
        // The index of the mesh is the current count, so the node has to be added before its mesh.
        model.nodes.push_back({"Part", -1, {}, static_cast<int>(model.meshes.size()), -1, 13});
        model.meshes.push_back(std::move(part));
        model.materials.push_back(folder + "paint");
    }
    files.Add(folder + "model.glb", model.ToGlb());
    files.Add(folder + "paint.material", {material.begin(), material.end()});
}

} // namespace

void AddRoulette(Files& files) {
    // All nodes have the same name, so only their order tells the parts apart: the table, then the
    // signs for each orientation, which lie in the same place.
    AddRouletteModel(files, "casinoroulettetable_1",
                     {MakeTable(), MakeSigns(Reading::Wide), MakeSigns(Reading::Upright)});
    AddRouletteModel(files, "casinoroulette_1", {MakeBowl(), MakeWheel()}); // the wheel rotates
    AddRouletteModel(files, "casinoball_1", {MakeBall()});
    // Screen-space effects, where a unit is a hundred virtual pixels: won, lost, and no more bets.
    AddEffect(files, "system_casino_1",
              {Burst(pale, gold, 90, "[1.3, 4.7]"),
               Flash(gold, 4.7f),
               {Shower(gold, pale, "[8, 0.1, 0.1]", 0.2f, 2.5f, 40, "[0.1, 0.27]"), Sprite::Star}});
    AddEffect(files, "system_casino_2",
              {{Shower(sky, white, "[3.5, 0.1, 0.1]", 0.2f, 1, 26, "[0.04, 0.1]"), Sprite::Drop}});
    // Two rings make Flash choose random rotations, unlike the single glow of the first effect.
    AddEffect(files, "system_casino_3", {{Flash(gold, 4, 0.7f, 2), Sprite::Ring}, Burst(white, gold, 60, "[1, 3]")});
}

} // namespace world
