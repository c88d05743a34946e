// The casino hall, and a separate room far away from it for the games. Players never walk there: the games supply their
// own tables and cameras.

#include "core/const/SceneConstants.h"
#include "data/rules/casino/CasinoUtility.h"
#include "world/scenery/Carpenter.h"
#include "world/scenery/Rooms.h"

#include <cmath>
#include <vector>

namespace world {
namespace {

const Color felt = FromHex(0x3E9A6A), mahogany = FromHex(0x8A4E3A), brass = FromHex(0xE8BC5E),
            velvet = FromHex(0xB8434A), midnight = FromHex(0x3E4A7A), cream = FromHex(0xFBF2DC);
constexpr float tableHeight = 0.92f;

// Builds furniture and rooms out of slabs and blocks, all in the one inherited mesh. Methods that
// raise `glow` set it back to 0 before they return, so the next part doesn't shine. Stools, the
// shades of lamps and the slabs of the card table have absolute heights that ignore at.y, so
// furniture with them must be built on a floor at height 0, and moved afterwards if it's needed
// elsewhere.
class CasinoBuilder : public Carpenter {
public:
    // A semicircular table, with its straight side towards the dealer.
    void AddCardTable(Vector3 at) {
        AddSlab(GetHalfRound(at, 1.5f), tableHeight - 0.1f, tableHeight, mahogany);
        AddSlab(GetHalfRound(at, 1.34f), tableHeight, tableHeight + 0.012f, felt);
        AddSlab(GetHalfRound(at, 0.5f), 0, tableHeight - 0.1f, mahogany * 0.85f);
        // Three players sit at -50, 0 and 50 degrees. Along each direction come the cards at 0.85,
        // the chips at 1.12, still on the table, which ends at 1.3 straight ahead, and the stool
        // at 2.
        for (const float turn : {-50.f, 0.f, 50.f}) {
            const Vector3 out = Quaternion::Euler({0, turn, 0}) * Vector3{0, 0, 1};
            for (const float side : {-0.1f, 0.1f}) // two cards for each player
                AddBlock(at + out * 0.85f + Vector3{side, tableHeight + 0.02f, 0}, {0.07f, 0.004f, 0.1f}, cream,
                         Vector3{0, side * 120, 0});
            AddChips(at + out * 1.12f + Vector3{0, tableHeight, 0}, 5);
            AddStool(at + out * 2);
        }
        AddBlock(at + Vector3{0.75f, tableHeight + 0.07f, 0}, {0.1f, 0.07f, 0.14f}, midnight); // the card shoe
        AddLamp(at + Vector3{0, 0, 0.4f});
    }

    void AddRouletteTable(Vector3 at) {
        AddBlock(at + Vector3{0, tableHeight - 0.05f, 0}, {1.75f, 0.06f, 0.85f}, mahogany);
        AddBlock(at + Vector3{0, tableHeight + 0.01f, 0}, {1.62f, 0.012f, 0.72f}, felt);
        for (const float x : {-1.2f, 1.2f})
            AddBlock(at + Vector3{x, tableHeight / 2 - 0.05f, 0}, {0.12f, tableHeight / 2 - 0.05f, 0.5f},
                     mahogany * 0.85f);
        for (int column = 0; column < 8; ++column)
            for (int row = 0; row < 3; ++row)
                AddBlock(at + Vector3{-0.25f + 0.23f * static_cast<float>(column), tableHeight + 0.02f,
                                      -0.24f + 0.24f * static_cast<float>(row)},
                         {0.1f, 0.006f, 0.105f}, (column + row) % 2 ? velvet : FromHex(0x3A3644));
        const Vector3 wheel = at + Vector3{-1, tableHeight, 0};
        AddSlab(GetRound(wheel, 0.52f), wheel.y, wheel.y + 0.12f, mahogany);
        constexpr int pockets = 24;
        // Each pocket takes 15 degrees. At radius 0.36 that is 0.094, just more than the 0.092 of
        // a block. Pocket 0 has the colour of the felt and the others alternate, so both its
        // neighbours, 1 and 23, are velvet.
        for (int i = 0; i < pockets; ++i) {
            const float turn = 360.f / pockets * static_cast<float>(i);
            AddBlock(wheel + Quaternion::Euler({0, turn, 0}) * Vector3{0, 0.13f, 0.36f}, {0.046f, 0.012f, 0.08f},
                     i == 0  ? felt
                     : i % 2 ? velvet
                             : FromHex(0x3A3644),
                     Vector3{0, turn, 0});
        }
        AddSlab(GetRound(wheel, 0.24f), wheel.y + 0.12f, wheel.y + 0.15f, brass);
        AddSlab(GetRound(wheel, 0.05f), wheel.y + 0.15f, wheel.y + 0.3f, brass);
        AddChips(at + Vector3{0.6f, tableHeight, 0.5f}, 8);
        AddChips(at + Vector3{0.75f, tableHeight, 0.52f}, 4);
        for (const float x : {-0.4f, 0.5f, 1.4f})
            AddStool(at + Vector3{x, 0, 1.35f});
        AddLamp(at + Vector3{-0.9f, 0, 0});
        AddLamp(at + Vector3{0.9f, 0, 0});
    }

    // The front is at +z, where the stool stands. The screen and the signs reach a little further
    // forward than the cabinet's face at 0.24, to 0.255 and 0.27, so that neither is hidden.
    void AddSlotMachine(Vector3 at, Color paint) {
        AddBlock(at + Vector3{0, 0.4f, 0}, {0.42f, 0.4f, 0.34f}, paint * 0.8f);
        AddBlock(at + Vector3{0, 1.15f, -0.05f}, {0.42f, 0.36f, 0.29f}, paint);
        AddBlock(at + Vector3{0, 0.82f, 0.1f}, {0.44f, 0.04f, 0.34f}, brass);
        AddBlock(at + Vector3{0.48f, 1.2f, 0}, {0.025f, 0.2f, 0.025f}, brass);
        AddBlock(at + Vector3{0.48f, 1.44f, 0}, {0.06f, 0.06f, 0.06f}, velvet, Vector3{0, 45, 45});
        glow = 0.7f;
        AddBlock(at + Vector3{0, 1.15f, 0.245f}, {0.34f, 0.2f, 0.01f}, cream);
        const Color signs[] = {velvet, brass, midnight};
        for (int reel = 0; reel < 3; ++reel)
            AddBlock(at + Vector3{-0.22f + 0.22f * static_cast<float>(reel), 1.15f, 0.26f}, {0.06f, 0.06f, 0.01f},
                     signs[reel], 45);
        glow = 1;
        AddBlock(at + Vector3{0, 1.62f, -0.05f}, {0.34f, 0.1f, 0.2f}, FromHex(0xFFE08A));
        glow = 0;
        AddStool(at + Vector3{0, 0, 1});
    }

    // The counter where medals are sold.
    void AddCounter(Vector3 at) {
        AddBlock(at + Vector3{0, 0.5f, 0}, {1.6f, 0.5f, 0.35f}, mahogany);
        AddBlock(at + Vector3{0, 1.03f, 0}, {1.72f, 0.04f, 0.45f}, brass);
        for (int i = 0; i < 5; ++i)
            AddBlock(at + Vector3{-1.2f + 0.6f * static_cast<float>(i), 0.5f, 0.36f}, {0.22f, 0.32f, 0.02f}, velvet);
        // The product and remainder come before the sum, which gives uneven piles of 4, 7, 10 and
        // 6 chips.
        for (int pile = 0; pile < 4; ++pile)
            AddChips(at + Vector3{0.6f + 0.2f * static_cast<float>(pile), 1.07f, 0.1f}, 4 + pile * 3 % 7);
    }

    // The emblem: a medal in the shape of a moon.
    void AddEmblem(Vector3 at) {
        // The corners start at the top and go towards -x, so that the normal points to +z. The
        // lambda holds `at` by reference, so changing at.x below shifts the last disc, which
        // leaves a crescent of the others on the +x side.
        const auto addDisc = [&](float radius, float depth, Color color) {
            std::vector<Vector3> disc;
            for (int i = 0; i < 28; ++i) {
                const float turn = fullTurn * static_cast<float>(i) / 28;
                disc.push_back(at + Vector3{-std::sin(turn) * radius, std::cos(turn) * radius, depth});
            }
            AddFace(disc, color);
        };
        glow = 0.9f;
        addDisc(0.85f, 0, brass);
        addDisc(0.74f, 0.02f, FromHex(0xFFE6A0));
        glow = 0.3f;
        at.x -= 0.34f;
        addDisc(0.58f, 0.04f, midnight);
        glow = 0;
    }

    // Three layers lie 0.004 above each other, so that they don't flicker, and each upper one
    // leaves a border of the one below. Both halves must exceed 0.35, the margin of the innermost
    // layer.
    void AddRug(Vector3 at, Vector2 half, Color color) {
        const auto add = [&](Vector2 size, float height, Color paint) { // in pieces, for the pools of lamplight
            // There are more pieces than units of length, so each is shorter than 1: a half size
            // of 1.3 gives int(2.6) + 1 = 3 columns of 0.867.
            const int columns = static_cast<int>(size.x * 2) + 1, rows = static_cast<int>(size.y * 2) + 1;
            const Vector2 piece = size * Vector2{2 / static_cast<float>(columns), 2 / static_cast<float>(rows)};
            for (int row = 0; row < rows; ++row)
                for (int column = 0; column < columns; ++column) {
                    const Vector3 corner = at + Vector3{-size.x + piece.x * static_cast<float>(column), height,
                                                        -size.y + piece.y * static_cast<float>(row)};
                    // AddFace darkens red to 0.78 at height 0, and 0.78 * 1.28 is about 1, which
                    // restores the brightness.
                    AddFace({corner, corner + Vector3{0, 0, piece.y}, corner + Vector3{piece.x, 0, piece.y},
                             corner + Vector3{piece.x, 0, 0}},
                            paint * 1.28f);
                }
        };
        add(half, 0.008f, brass);
        add(half - Vector2{0.1f, 0.1f}, 0.012f, color);
        add(half - Vector2{0.35f, 0.35f}, 0.016f, color * 1.12f);
    }

    // Adds the walls and the floor of the room with the roulette and card tables. The cameras look down on the tables,
    // so the carpet is visible. Behind the slot machine that the player uses, the hall goes on, with others in the
    // light of lamps.
    void AddSecretRoom() {
        const Vector3 middle = game::CasinoUtility::SecretRoomCenterPos + Vector3{0, -1, 0};
        const Vector2 half{15, 33};
        constexpr float tile = 1.25f, lampStep = 5;
        // The lamps form a grid with a spacing of 5. The remainder is the signed distance to the
        // nearest one, from -2.5 to 2.5, so 4 becomes -1. The limits of SmoothStep are reversed:
        // full light up to 0.2 and none from 2.6 on.
        const auto getLamplight = [&](Vector3 at) {
            const Vector2 off{std::remainder(at.x - middle.x, lampStep), std::remainder(at.z - middle.z - 2, lampStep)};
            return SmoothStep(2.6f, 0.2f, Length(off));
        };
        for (float x = -half.x; x < half.x; x += tile)
            for (float z = -half.y; z < half.y; z += tile) {
                const Vector3 at = middle + Vector3{x + tile / 2, 0, z + tile / 2};
                // An index rather than an iterator, because adding vertices can move them in
                // memory.
                const auto first = static_cast<std::ptrdiff_t>(mesh.vertices.size());
                AddFlat(at, tile / 2, midnight * 0.7f);
                AddFlat(at + Vector3{0, 0.01f, 0}, tile / 4, Lerp(midnight, velvet, 0.35f) * 0.72f, true);
                AddFlat(at + Vector3{0, 0.02f, 0}, tile / 14, brass * 0.8f, true);
                for (auto v = mesh.vertices.begin() + first; v != mesh.vertices.end(); ++v)
                    v->color = v->color *
                               Lerp(Color{0.7f, 0.75f, 0.95f, 1}, Color{2, 1.85f, 1.5f, 1}, getLamplight(v->position));
            }
        const Color paints[] = {velvet, felt, FromHex(0x8A5AA0), midnight * 1.3f, brass * 0.8f};
        for (int i = 0; i < 18; ++i) {
            // Built at the origin because the stool's height is absolute, then moved as a whole.
            CasinoBuilder machine;
            machine.AddSlotMachine({}, paints[i * 2 % 5]);
            const Vector3 at = middle + Vector3{-9.6f + 2.4f * static_cast<float>(i % 9), 0, i < 9 ? 24.5f : 29};
            // Negating both x and z is a half turn, not a mirroring, so the triangles keep their
            // winding.
            for (Vertex& v : machine.mesh.vertices) { // facing the player
                v.position = at + Vector3{-v.position.x, v.position.y, -v.position.z};
                v.normal = {-v.normal.x, v.normal.y, -v.normal.z};
            }
            mesh.Append(machine.mesh);
        }
        // Each wall is made as if it were at +z, then turned by a multiple of 90 degrees. Walls 0
        // and 2 are 33 from the middle and reach 15 to each side; for 1 and 3 the two are swapped.
        for (int wall = 0; wall < 4; ++wall) {
            const bool isAcross = wall % 2 == 1;
            const float length = isAcross ? half.y : half.x, out = isAcross ? half.x : half.y;
            const auto add = [&](float x, float low, float high, float halfWidth, float depth, Color color) {
                const float turn = 90.f * static_cast<float>(wall);
                AddBlock(middle + Quaternion::Euler({0, turn, 0}) * Vector3{x, (low + high) / 2, out},
                         {halfWidth, (high - low) / 2, depth}, color, Vector3{0, turn, 0});
            };
            add(0, 0, 7, length, 0.1f, midnight * 0.8f);
            add(0, 0, 1.1f, length, 0.16f, mahogany * 0.7f);
            add(0, 1.1f, 1.2f, length, 0.2f, brass * 0.8f);
            // Pillars every 3, starting 1.5 from the corner: 10 on the short walls and 22 on the
            // long ones.
            for (float x = -length + 1.5f; x < length; x += 3) {
                add(x, 1.2f, 7, 0.16f, 0.16f, mahogany * 0.7f);
                glow = 1;
                add(x, 2.6f, 3.1f, 0.14f, 0.3f, FromHex(0xFFE6A8));
                glow = 0;
            }
        }
    }

private:
    // Returns parts + 1 points, both ends included. The angle starts at +z and grows towards +x,
    // and the y of each point holds z.
    static std::vector<Vector2> GetArc(Vector3 at, float radius, float from, float to, int parts) {
        std::vector<Vector2> arc;
        for (int i = 0; i <= parts; ++i) {
            const float turn = from + (to - from) * static_cast<float>(i) / static_cast<float>(parts);
            arc.push_back({at.x + std::sin(turn) * radius, at.z + std::cos(turn) * radius});
        }
        return arc;
    }
    static std::vector<Vector2> GetRound(Vector3 at, float radius) {
        std::vector<Vector2> round = GetArc(at, radius, 0, fullTurn, 24);
        // The last point coincides with the first. AddSlab closes the outline itself, and a side
        // without width would have no normal.
        round.pop_back();
        return round;
    }
    static std::vector<Vector2> GetHalfRound(Vector3 at, float radius) {
        // From -90 to 90 degrees, so the arc bulges towards +z, and the side with which AddSlab
        // closes it is the straight one, 0.2 behind `at`.
        return GetArc(at - Vector3{0, 0, 0.2f}, radius, -1.5707963f, 1.5707963f, 18);
    }

    // The outline must be convex and run from +z towards +x, as in GetArc, so that the sides face
    // outwards and the top upwards. `low` and `high` are absolute, and there is no bottom face.
    void AddSlab(const std::vector<Vector2>& outline, float low, float high, Color color) {
        std::vector<Vector3> top;
        for (std::size_t i = 0; i < outline.size(); ++i) {
            const Vector2 a = outline[i], b = outline[(i + 1) % outline.size()];
            AddFace({{a.x, low, a.y}, {b.x, low, b.y}, {b.x, high, b.y}, {a.x, high, a.y}}, color * 0.9f);
            top.push_back({a.x, high, a.y});
        }
        AddFace(top, color);
    }

    // One formula gives both shapes: x = half yields the corners of a square, and z = half the
    // middles of its edges, which form a diamond. Either way the corners run in the order that
    // faces up.
    void AddFlat(Vector3 at, float half, Color color, bool isDiamond = false) {
        const float x = isDiamond ? 0 : half, z = isDiamond ? half : 0;
        AddFace({at + Vector3{-half, 0, -x}, at + Vector3{-x, 0, z + x}, at + Vector3{half, 0, x},
                 at + Vector3{x, 0, -z - x}},
                color * 1.28f);
    }

    // Chips are 0.016 thick but 0.018 apart, which leaves a thin gap. i / 2 is an integer
    // division, so the colour changes after every second chip.
    void AddChips(Vector3 at, int count) {
        const Color colors[] = {velvet, midnight, brass};
        for (int i = 0; i < count; ++i)
            AddSlab(GetRound(at, 0.055f), at.y + 0.018f * static_cast<float>(i),
                    at.y + 0.018f * static_cast<float>(i) + 0.016f, colors[i / 2 % 3]);
    }

    void AddStool(Vector3 at) {
        AddSlab(GetRound(at, 0.2f), 0, 0.03f, brass);
        AddSlab(GetRound(at, 0.04f), 0.03f, 0.56f, brass);
        AddSlab(GetRound(at, 0.22f), 0.56f, 0.66f, velvet);
    }

    void AddLamp(Vector3 at) {
        AddBlock(at + Vector3{0, 4, 0}, {0.015f, 1.2f, 0.015f}, brass);
        AddSlab(GetRound(at, 0.42f), 2.72f, 2.8f, FromHex(0x2E7A5A));
        AddSlab(GetRound(at, 0.2f), 2.8f, 2.95f, FromHex(0x2E7A5A));
        glow = 1;
        AddSlab(GetRound(at, 0.34f), 2.66f, 2.72f, FromHex(0xFFF0C0));
        glow = 0;
    }
};

} // namespace

// Collects the furniture of the hall, the secret room, and plain boxes around the furniture in
// three meshes, because each becomes a node with its own settings.
Model MakeCasino() {
    CasinoBuilder hall, games;
    Carpenter solid;
    const auto keepOut = [&](Vector3 at, Vector2 half) {
        solid.AddBlock(at + Vector3{0, 1.5f, 0}, {half.x, 2, half.y}, Color::White());
    };
    constexpr Vector3 cards{5.6f, 0, 0.2f}, roulette{-5.6f, 0, 0.2f}, counter{6.2f, 0, -7};
    hall.AddRug({0, 0, 1.5f}, {1.3f, 7.2f}, velvet * 0.75f);
    hall.AddRug(cards, {3.4f, 3.1f}, felt * 0.62f);
    hall.AddRug(roulette, {3.4f, 3.1f}, felt * 0.62f);
    hall.AddCardTable(cards);
    // The offset arc makes the table span -0.2 to 1.3 in z, so the box is shifted by 0.55 to
    // enclose it, from -0.25 to 1.35.
    keepOut(cards + Vector3{0, 0, 0.55f}, {1.5f, 0.8f});
    hall.AddRouletteTable(roulette);
    keepOut(roulette, {1.75f, 0.85f});
    hall.AddCounter(counter);
    keepOut(counter, {1.75f, 0.5f});
    const Color paints[] = {velvet, midnight, felt, FromHex(0x8A5AA0), velvet};
    for (int i = 0; i < 5; ++i)
        hall.AddSlotMachine({-9.6f + 1.5f * static_cast<float>(i), 0, -8.3f}, paints[i]);
    keepOut({-6.6f, 0, -8.3f}, {3.5f, 0.6f});
    hall.AddEmblem({0, 3.55f, -8.8f});
    games.AddSecretRoom();

    Model casino;
    casino.nodes = {{"Tables", -1, {}, 0, -1, game::LayerNumber::Map},
                    {"SecretRoom", -1, {}, 1, -1, game::LayerNumber::Map, false},
                    {"SolidTables", -1, {}, 2, game::LayerNumber::CharacterWall}};
    // This order must match the numbers 0, 1 and 2 in the nodes above.
    casino.meshes = {std::move(hall.mesh), std::move(games.mesh), std::move(solid.mesh)};
    return casino;
}

} // namespace world
