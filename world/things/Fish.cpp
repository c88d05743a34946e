// The fish of the lake, the fishing rod, and the treasure chest that is sometimes caught. A fish's body is along x with
// its nose at the right, and is held by a hand below its centre.

#include "world/character/Poser.h"
#include "world/tables/Ids.h"
#include "world/things/Creatures.h"
#include "world/things/ModelPainter.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

namespace world {
namespace {

// Bones count from the model's firstBone, not from node 0. With firstBone 2 in MakeFishBones, bone
// 2 is node 4, the Tail.
constexpr int fishTail = 2; // index of the tail bone

// Decides which shapes AddPattern cuts out of the skin. Plain adds none, so the mark colour of
// such a fish has no effect.
enum class Pattern { Plain, Stripes, Spots, Back };

// Lengths in metres, for a fish of the usual size.
struct FishLook {
    // Only the length is in metres. Height and width are fractions of it: 0.07 long with height
    // 0.24 gives a body 0.0168 m high.
    float length, height, width; // of the body, without the tail
    // Colours as 0xRRGGBB. The fin colour is also used for the tail and the whiskers.
    std::uint32_t body, belly, fins;
    Pattern pattern = Pattern::Plain;
    std::uint32_t mark = 0xFFFFFF;
    float tail = 0.3f; // relative to the length
    // isLong swaps the trunk of two ellipsoids for a winding strand, whose thickness comes from
    // the height alone.
    bool hasWhiskers = false, isLong = false;
};

// The fish in the order of their IDs.
constexpr FishLook looks[] = {
    {0.07f, 0.24f, 0.14f, 0xB8D4DC, 0xF6FBFF, 0xD8ECF2},
    {0.38f, 0.38f, 0.24f, 0xC98A4A, 0xF6DFB4, 0xA8642E, Pattern::Spots, 0xE8B878},
    {0.11f, 0.26f, 0.26f, 0x9A9488, 0xE2DACA, 0x7A7468, Pattern::Spots, 0x6A655C},
    {0.26f, 0.34f, 0.18f, 0x7EA04E, 0xF2E6A8, 0xD86A3A, Pattern::Stripes, 0x4E6A32},
    {0.24f, 0.24f, 0.15f, 0xCFD8E4, 0xFFFFFF, 0xA8B4C4},
    {0.6f, 0.24f, 0.28f, 0x6A6478, 0xD8CCDA, 0x544E62, Pattern::Plain, 0, 0.25f, true},
    {0.42f, 0.25f, 0.17f, 0xC8A06A, 0xFBEBCB, 0xB07A44, Pattern::Spots, 0x8A4A32},
    {0.34f, 0.24f, 0.16f, 0x5A7AC8, 0xF7B89A, 0x4A62A8, Pattern::Spots, 0xDCE8FF},
    {0.18f, 0.5f, 0.2f, 0x3A4470, 0x8FA0E0, 0xFFE08A, Pattern::Back, 0xFFE08A},
    {0.9f, 0.16f, 0.7f, 0x6A7EB4, 0xE6EEFF, 0x5668A0, Pattern::Spots, 0xFFF3C0, 0.5f},
    {0.7f, 0.09f, 0.08f, 0x5E6E3E, 0xE8DC9A, 0x4E5C34, Pattern::Back, 0x46522E, 0.12f, false, true},
    {0.22f, 0.7f, 0.1f, 0xD8B088, 0xF8E8CC, 0xB88A60, Pattern::Spots, 0x8A5A3A, 0.2f},
    {0.95f, 0.17f, 0.13f, 0x5A7A56, 0xEFE8C0, 0xA86A3A, Pattern::Spots, 0xC8D88A, 0.22f},
    {0.16f, 0.8f, 0.75f, 0xC0485A, 0xFBDCD8, 0x9A3446, Pattern::Spots, 0x8A2A3C, 0.18f},
    {0.16f, 0.13f, 0.1f, 0xD88AB0, 0xFFF0F6, 0xC06A94, Pattern::Stripes, 0x9A4A74, 0.16f, true, true},
    {0.5f, 0.95f, 0.2f, 0xF2B04A, 0xFFF0C0, 0xE8803A, Pattern::Back, 0xE8803A, 0.14f},
    {0.14f, 0.6f, 0.4f, 0xF0743A, 0xFFD49A, 0xFFB07A, Pattern::Plain, 0, 0.7f},
    {1.7f, 0.16f, 0.15f, 0x5E6A54, 0xD8DCC4, 0x4A5642, Pattern::Back, 0x7EA04E, 0.22f, true},
    {0.65f, 0.24f, 0.16f, 0xE88A7E, 0xFFE6DC, 0xC8685E, Pattern::Spots, 0xFFF3A8},
    {0.28f, 0.42f, 0.2f, 0x8A9A5A, 0xF2EFCB, 0x6A7A44, Pattern::Back, 0x5A6A38},
    {0.45f, 0.34f, 0.22f, 0x4A5A6E, 0xC4D4E4, 0x384658, Pattern::Stripes, 0xF2E06A},
    {0.55f, 0.3f, 0.21f, 0xF4F2EC, 0xFFFFFF, 0xE0DCD4, Pattern::Spots, 0x2E3038, 0.34f, true},
    {1.6f, 0.42f, 0.4f, 0xCFE0F2, 0xFFFFFF, 0xB4CCE4, Pattern::Plain, 0, 0.3f},
    {2.f, 0.26f, 0.22f, 0x2E4A7E, 0xF2D88A, 0xE0B84A, Pattern::Back, 0xF2CB6C, 0.3f, true},
};
// AddFish gives out IDs by counting rows from FirstFish, so a missing or extra row would leave an
// ID without a fish or go past LastFish. The order of the rows matters just as much, but is not
// checked here.
static_assert(std::size(looks) == LastFish - FirstFish + 1);

// Turns one row of the table into coloured parts. Each part is a Solid, a function from a point to
// a number that MakeMesh later samples. Parts are sized from _half and _thick, so one set of
// factors serves fish from 0.07 m to 2 m. Make hands its parts away, so use a builder for one call
// only.
class FishBuilder {
public:
    explicit FishBuilder(const FishLook& look) : _look(look), _half(look.length / 2) {
        // Half sizes, to match the radii that the solids take. For length 0.38, height 0.38 and
        // width 0.24 they are 0.0722 and 0.0456. The x is left at 0 because _half serves for it.
        _thick = {0, look.length * look.height / 2, look.length * look.width / 2};
    }

    std::vector<BodyPart> Make() {
        const Color fins = FromHex(_look.fins);
        const Solid body = MakeTrunk();
        Add(body, FromHex(_look.body));
        // The belly is a slightly thicker copy of the trunk, cut by a box that reaches from -1.5
        // to -0.4 of the half height. Without the growth its surface would coincide with the
        // body's and the two colours would fight.
        Add(Common(Grow(body, _half * 0.012f), Box({0, -_thick.y * 0.95f, 0}, {_half, _thick.y * 0.55f, _half}, 0), 0),
            FromHex(_look.belly));
        AddPattern(body);
        // A slim fish would get a tiny tail from its height alone, so the spread is at least 0.3
        // of the half length. At height 0.09 that limit applies.
        const float root = -_half * 0.92f, reach = _look.length * _look.tail, spread = std::max(_thick.y, _half * 0.3f);
        // The tail starts inside the trunk, which reaches back to about -_half, so no gap opens
        // when the tail bone turns.
        const Vector3 joint{-_half * 0.72f, 0, 0};
        std::vector<Solid> tail;
        for (const float side : {1.f, -1.f})
            tail.push_back(Cone(joint, spread * 0.3f, {root - reach * 0.8f, side * spread * 0.7f, 0}, spread * 0.34f));
        // The two lobes are joined while still round and flattened afterwards. This is the only
        // part on the tail bone; the rest stays with the hips.
        Add(Flat(Join(tail, spread * 0.1f)), fins, fishTail);
        // The centre is just above the back, so the lower half of this fin is sunk in the body. It
        // is 0.06 of _half thick, a little more than the mesh cell of 0.056, and would risk
        // vanishing if made thinner.
        Add(Ellipsoid({-_half * 0.1f, _thick.y * 1.02f, 0}, {_half * 0.42f, _thick.y * 0.36f, _half * 0.03f}), fins);
        Add(Mirrored(
                Ellipsoid({_half * 0.25f, -_thick.y * 0.35f, _thick.z * 1.05f},
                          {_half * 0.22f, std::max(_thick.y * 0.14f, _half * 0.03f), _thick.z * 0.3f + _half * 0.03f})),
            fins);
        AddFace();
        // A member is not moved by a plain return, so without std::move the whole list would be
        // copied.
        return std::move(_pieces);
    }

private:
    Solid MakeTrunk() const {
        if (_look.isLong)
            return Strand({{{-_half, 0, 0}, _thick.y * 0.35f},
                           {{-_half * 0.4f, _thick.y * 0.5f, 0}, _thick.y * 0.9f},
                           {{_half * 0.3f, -_thick.y * 0.3f, 0}, _thick.y},
                           {{_half * 0.9f, 0, 0}, _thick.y * 0.9f}});
        // The front ellipsoid spans -0.76 to 1 of _half and the rear one -1.02 to -0.18. They
        // overlap widely, and the nose ends exactly at _half.
        return Join({Ellipsoid({_half * 0.12f, 0, 0}, {_half * 0.88f, _thick.y, _thick.z}),
                     Ellipsoid({-_half * 0.6f, 0, 0}, {_half * 0.42f, _thick.y * 0.4f, _thick.z * 0.4f})},
                    _half * 0.12f);
    }
    // Adds the mirror image on the other side of the fish.
    static Solid Mirrored(Solid solid) {
        // Both sides read the solid at positive z, so it must be placed there. Anything modelled
        // at negative z would not appear.
        return [solid = std::move(solid)](Vector3 p) { return solid({p.x, p.y, std::abs(p.z)}); };
    }

    static Solid Flat(Solid solid) { // flattens a round solid to a fin
        constexpr float thinner = 2.5f;
        // Stretching z before the lookup squeezes the shape: a point at z 0.01 is looked up at
        // 0.025. The result can then change 2.5 times as fast along z, and the division keeps it
        // from overstating the distance to the surface.
        return [solid = std::move(solid)](Vector3 p) { return solid({p.x, p.y, p.z * thinner}) / thinner; };
    }

    // The marks run right through the fish along z, and only their overlap with the thickened skin
    // is kept, so one shape colours both sides.
    void AddPattern(const Solid& body) {
        const Color mark = FromHex(_look.mark);
        // Grown more than the belly, 0.016 against 0.012, so a mark lies on top where the two
        // meet.
        const Solid skin = Grow(body, _half * 0.016f);
        std::vector<Solid> marks;
        // Stripes are centred at 0.45, 0.13, -0.19 and -0.51 of _half. They reach down to -0.35 of
        // the half height, just short of the belly's edge at -0.4.
        if (_look.pattern == Pattern::Stripes)
            for (int i = 0; i < 4; ++i)
                marks.push_back(Box({_half * (0.45f - 0.32f * static_cast<float>(i)), _thick.y * 0.45f, 0},
                                    {_half * 0.06f, _thick.y * 0.8f, _half}, 0));
        if (_look.pattern == Pattern::Spots)
            for (int i = 0; i < 9; ++i) {
                // Nine spots run from 0.5 back to -0.54 of _half. Height repeats every three spots
                // and size every two, so the same pair returns only after six and the row looks
                // irregular.
                const float along = 0.5f - 0.13f * static_cast<float>(i);
                const float size = _half * (i % 2 ? 0.06f : 0.085f);
                marks.push_back(Ellipsoid({_half * along,
                                           _thick.y * (i % 3 == 0   ? 0.7f
                                                       : i % 3 == 1 ? 0.3f
                                                                    : 0.02f),
                                           0},
                                          {size, size, _half}));
            }
        // The box starts at 0.55 of the half height, so only the top of the fish is coloured.
        if (_look.pattern == Pattern::Back)
            marks.push_back(Box({0, _thick.y * 1.1f, 0}, {_half, _thick.y * 0.55f, _half}, 0));
        // Plain leaves the list empty, and then there is nothing to join.
        if (!marks.empty())
            Add(Common(skin, Join(marks), 0), mark);
    }

    void AddFace() {
        // The eye follows the height within limits. At height 0.95 it is capped at 0.12 of _half,
        // and at 0.09 it is raised from about 0.022 to 0.05.
        const float eye = std::max(std::min(_thick.y, _half * 0.5f) * 0.24f, _half * 0.05f);
        const float x = _half * 0.66f;
        // At x 0.66 the front ellipsoid is (0.66 - 0.12) / 0.88 = 0.61 of the way to its nose, and
        // 1 - 0.61 * 0.61 is about 0.62. Change this together with x or MakeTrunk, or the eyes
        // will sink in or float.
        const float out = _look.isLong ? _thick.y * 0.85f : _thick.z * std::sqrt(0.62f); // half the head's width
        const Vector3 place{x, _thick.y * 0.2f, out};
        Add(Mirrored(Ellipsoid(place, {eye, eye, eye * 0.6f})), Color::White(), Hips, 0.35f);
        // The pupil reaches 0.75 of an eye outwards and the white only 0.6, so the pupil shows in
        // front.
        Add(Mirrored(Ellipsoid(place + Vector3{eye * 0.2f, 0, eye * 0.35f}, {eye * 0.62f, eye * 0.7f, eye * 0.4f})),
            FromHex(0x2A2A38), Hips, 0.35f);
        Add(Mirrored(Ellipsoid(place + Vector3{-eye * 0.4f, -eye * 1.7f, 0}, {eye * 0.8f, eye * 0.45f, eye * 0.5f})),
            FromHex(0xF79AA8), Hips, 0.35f);
        if (_look.hasWhiskers)
            Add(Mirrored(Strand({{{_half * 0.9f, -_thick.y * 0.2f, _thick.z * 0.3f}, _half * 0.014f},
                                 {{_half * 0.98f, -_thick.y * 0.8f, _thick.z * 0.9f}, _half * 0.01f}})),
                FromHex(_look.fins), Hips, 0.5f);
    }

    // All parts share one box, which must hold the tail, fins and whiskers. With tail 0.3 it runs
    // from -0.9 to 0.55 of the length. The cell grows with the length too, so small and large fish
    // get similar detail; a fineness below 1 means smaller cells for small features.
    void Add(Solid solid, Color color, int bone = Hips, float fineness = 1) {
        const float reach = _look.length * (0.6f + _look.tail), up = std::max(_thick.y * 1.6f, _half * 0.4f);
        _pieces.push_back({std::move(solid),
                           color,
                           bone,
                           _look.length * 0.028f * fineness,
                           {-reach, -up, -std::max(_thick.z * 1.8f, _half * 0.2f)},
                           {_half * 1.1f, up, std::max(_thick.z * 1.8f, _half * 0.2f)}});
    }

    // A reference, so the row must outlive the builder. The rows of looks do.
    const FishLook& _look;
    const float _half;
    Vector3 _thick;
    std::vector<BodyPart> _pieces;
};

// Takes the parts by value, so the caller's list stays where it was.
std::vector<BodyPart> Move(std::vector<BodyPart> pieces, Vector3 way) {
    for (BodyPart& piece : pieces) {
        // The old solid is moved into the new function before the assignment replaces it.
        // Subtracting the way from the point shifts the shape by plus that way, and the box has to
        // follow.
        piece.solid = [solid = std::move(piece.solid), way](Vector3 p) { return solid(p - way); };
        piece.from += way;
        piece.to += way;
    }
    return pieces;
}

Model MakeFishBones(float tailRoot) {
    Model model;
    // Each node has a name, the index of its parent and an offset from it. Tail hangs on Hips, so
    // a turn of the body carries the tail along.
    model.nodes = {{"Base", -1, {}}, {"Body", 0, {}}, {"Root", -1, {}}, {"Hips", 2, {}}, {"Tail", 3, {tailRoot, 0, 0}}};
    model.firstBone = 2;
    return model;
}

Clip MakeSwimming(const std::string& name, float seconds, float turn) {
    // These are node indices, as the tracks need, not bone indices like fishTail.
    constexpr int keys = 12, body = 3, tail = 4;
    Clip clip{name, true, {}, {{Track::Rotation, body, {}}, {Track::Rotation, tail, {}}}};
    for (int key = 0; key <= keys; ++key) {
        // The last key wraps to phase 0 and repeats the first pose exactly, so the loop closes
        // without a jump.
        const float phase = static_cast<float>(key % keys) / keys;
        clip.times.push_back(seconds * static_cast<float>(key) / keys);
        // The body turns by only 0.3 of the tail's angle, and the tail's wave is shifted so that
        // the two do not swing in step.
        const Quaternion turns[] = {Quaternion::Euler({0, turn * 0.3f * Wave(phase), 0}),
                                    Quaternion::Euler({0, turn * Wave(phase, -0.2f), 0})};
        for (std::size_t i = 0; i < 2; ++i)
            clip.tracks[i].values.insert(clip.tracks[i].values.end(), {turns[i].x, turns[i].y, turns[i].z, turns[i].w});
    }
    return clip;
}

// The model is a copy, so each file holds just its own clip and the caller's model is unchanged.
void AddMotion(Files& files, const std::string& name, Model model, const Clip& clip) {
    model.clips = {clip};
    files.Add("animations/actor/" + name + "/common/" + clip.name + ".glb", model.ToGlb());
}

// The image in the album.
void AddFishPicture(Files& files, int id, const std::vector<BodyPart>& pieces) {
    constexpr int size = 112;
    const Quaternion rising = Quaternion::Euler({0, 0, -28});
    Mesh fish;
    for (const BodyPart& piece : pieces) {
        Mesh mesh = MakeMesh(piece.solid, piece.from, piece.to, piece.cell);
        for (Vertex& v : mesh.vertices) {
            // The tilt comes before FrameMesh, so the frame is fitted to the tilted fish. Normals
            // turn as well, to keep the shading in line with the shape.
            v.position = rising * v.position;
            v.normal = rising * v.normal;
            // The parts are merged into one mesh, so each vertex has to carry its part's colour.
            v.color = piece.color;
        }
        fish.Append(mesh);
    }
    Portrait portrait = FrameMesh(fish);
    portrait.Draw(fish);
    Picture picture(size, size);
    portrait.PaintInto(picture, {0, 0, 1, 1});
    picture.AddEdge(size / 50.f);
    const std::string name = "equip_itemicon_" + std::to_string(id);
    files.Add("ui/equip_itemicon/" + name + "/" + name + ".png", picture.ToPng());
}

// The rod points forward from the hand, like weapons, and bends where it is thin.
void AddRod(Files& files) {
    constexpr float length = 1.5f;
    // Bone indices for nodes 3, 4 and 5. The joints lie at z 0.5 and 1, where the pieces below
    // change bones.
    constexpr int handle = 1, middle = 2, tip = 3;
    Model model;
    model.nodes = {
        {"Base", -1, {}},        {"Body", 0, {}}, {"Root", -1, {}}, {"Hips", 2, {}}, {"Middle", 3, {0, 0, 0.5f}},
        {"Tip", 4, {0, 0, 0.5f}}};
    model.firstBone = 2;
    // Both joints turn by the same angle and the second hangs on the first, so the tip bends twice
    // as far: 2 degrees in idle make 4 at the tip.
    const auto bend = [&](const std::string& name, float seconds, bool loops, auto angle) {
        constexpr int keys = 16;
        Clip clip{name, loops, {}, {{Track::Rotation, 4, {}}, {Track::Rotation, 5, {}}}};
        for (int key = 0; key <= keys; ++key) {
            // The phase reaches 1 here and does not wrap, so the angle of a looping clip must be
            // the same at 0 and 1.
            const float phase = static_cast<float>(key) / keys;
            clip.times.push_back(seconds * phase);
            const Quaternion q = Quaternion::Euler({angle(phase), 0, 0});
            for (Track& track : clip.tracks)
                track.values.insert(track.values.end(), {q.x, q.y, q.z, q.w});
        }
        AddMotion(files, "fishing_rod", model, clip);
    };
    bend("idle", 2, true, [](float) { return 2.f; });
    // The factor (1 - phase) fades the swing out, so the cast ends at 2, the angle of idle.
    bend("cast", 1.3f, false, [](float phase) { return 2 - 26 * Wave(phase * 1.4f) * (1 - phase); });
    bend("wait", 4, true, [](float phase) { return 3 + Wave(phase); });
    bend("end", 1.2f, false, [](float phase) { return 3 + 12 * std::sin(phase * fullTurn / 2); });
    bend("hit", 0.8f, true, [](float phase) { return 26 + 7 * Wave(phase * 2); });
    // Falls from 30 to 0, passing 7 halfway instead of 15 because of the sine.
    bend("land", 1.1f, false, [](float phase) { return 30 * (1 - phase) - 8 * std::sin(phase * fullTurn / 2); });
    const Vector3 low{-0.08f, -0.1f, -0.25f}, high{0.08f, 0.08f, length + 0.05f};
    // Neighbouring pieces overlap by 0.02 m, which keeps the rod closed when a joint bends.
    const auto piece = [&](float from, float to, float thick, float thin, std::uint32_t color, int bone) {
        return BodyPart{Cone({0, 0, from}, thick, {0, 0, to}, thin), FromHex(color), bone, 0.012f, low, high};
    };
    // The model is given away here, so this must stay after the calls of bend, which copy it.
    AddBody(files, "fishing_rod", std::move(model),
            {piece(-0.2f, 0.12f, 0.017f, 0.017f, 0x8A5A38, handle),
             piece(0.1f, 0.52f, 0.012f, 0.01f, 0xC98B56, handle),
             piece(0.5f, 1.02f, 0.01f, 0.008f, 0xD8A870, middle),
             piece(1, length, 0.008f, 0.006f, 0xF2E2C0, tip),
             {Ring({0, -0.05f, 0.06f}, {0.03f, 0.03f}, 0.014f), FromHex(0xB8434A), handle, 0.01f, low, high}});
}

void AddTreasure(Files& files) {
    // Only the hips carry parts here, so the tail bone can sit at 0.
    Model model = MakeFishBones(0);
    const Vector3 low{-0.2f, -0.2f, -0.2f}, high{0.2f, 0.2f, 0.2f};
    // The chest is modelled from y -0.1 upwards, and Move lifts it to stand on 0. The lid is an
    // ellipsoid whose lower half is cut off at 0.04, where the box below ends.
    AddBody(files, "fishing_treasure", std::move(model),
            Move({{Box({0, -0.03f, 0}, {0.15f, 0.07f, 0.1f}, 0.015f), FromHex(0x9A6A42), Hips, 0.016f, low, high},
                  {Common(Ellipsoid({0, 0.04f, 0}, {0.17f, 0.09f, 0.11f}),
                          Box({0, 0.1f, 0}, {0.15f, 0.06f, 0.1f}, 0.01f), 0),
                   FromHex(0xA87648), Hips, 0.016f, low, high},
                  {Box({0, 0, 0.1f}, {0.025f, 0.03f, 0.012f}, 0.005f), FromHex(0xF2CB6C), Hips, 0.01f, low, high},
                  {Ellipsoid({0.1f, 0.1f, 0.05f}, {0.06f, 0.02f, 0.03f}), FromHex(0x6FA77A), Hips, 0.01f, low, high}},
                 {0, 0.1f, 0}));
}

} // namespace

void AddFish(Files& files) {
    constexpr float fist = 0.045f; // would hide small fish, which are therefore held in front of it
    // The swimming clips hold rotations only, so one pair serves every length. The real place of
    // the tail joint is in each fish's own model.
    const Model moving = MakeFishBones(0);
    AddMotion(files, "fish", moving, MakeSwimming("idle", 1.6f, 18));
    AddMotion(files, "fish", moving, MakeSwimming("fish_wriggle", 0.5f, 26));
    for (int id = FirstFish; const FishLook& look : looks) {
        const std::vector<BodyPart> pieces = FishBuilder(look).Make();
        AddFishPicture(files, id, pieces);
        // The first fish is 0.0049 m thick on each side, so it moves 0.0401 m forward. The second
        // has 0.0456, more than the fist, and stays at 0.
        const float ahead = std::max(fist - look.length * look.width / 2, 0.f);
        // The joint is at -0.42 of the length, which is -0.84 of _half and inside the trunk.
        // Raising the body by 0.45 of its height leaves its underside slightly below the origin,
        // so the hand touches it.
        AddBody(files, "fish_" + std::to_string(id), MakeFishBones(-look.length * 0.42f),
                Move(pieces, {0, look.length * look.height * 0.45f, ahead}));
        // Must run once for every row, so a continue added above would shift the IDs that follow.
        ++id;
    }
    AddRod(files);
    AddTreasure(files);
}

} // namespace world
