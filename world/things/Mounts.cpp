// The mounts, each in two variants.

#include "world/character/Poser.h"
#include "world/things/Creatures.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <string>
#include <vector>

namespace world {
namespace {

// These bones follow those that all creatures have.
enum MountBone { FrontLeg = Right + 1, OtherFrontLeg, BackLeg, OtherBackLeg, Seat, SecondSeat, mountBones };

// The roles vary by animal: `mark` colours the sheep's horns and legs, the hare's inner ears, the
// snail's shell and the goose's beak and legs. AddMounts fills the fields by position, so their
// order matters.
struct Palette {
    std::uint32_t body, face, mark, blanket;
};

// Positions are measured from the model's origin. A joint left at zero belongs to a part that the
// animal lacks, but its bone exists all the same. The makers fill this by position, with `pieces`
// empty at first.
struct MountBody {
    Vector3 neck, top, side; // joints of the head, of its ears or crest, and of the right wing
    Vector3 frontLeg, backLeg;
    // A second seat at height 0 means that there is none; AddBlanket relies on this.
    Vector3 seat, secondSeat;
    std::vector<BodyPart> pieces;
    // Also selects the gait: above 0.1, MakeMountClip moves the legs in pairs.
    float hop = 0; // height of its leaps while running
};

// Cell size for large shapes; AddPart uses it unless the caller asks for finer cells.
constexpr float coarse = 0.034f;
// Shared bounds of the pieces. They leave room for the tallest part, the goose's crest at about
// 1.59, and for the tails of snail and goose, which reach back to about -0.95. A larger animal
// needs larger bounds.
constexpr Vector3 lowest{-0.75f, -0.02f, -1.1f}, highest{0.75f, 1.7f, 1.1f};

// The order of the nodes must match MountBone, shifted by the two nodes before "Root". Wings hang
// from Hips here, not from Head as with the monsters, so they keep still when the head turns.
// Since Hips is at the origin, positions can be used unchanged, except for Top, which is a child
// of Head and needs the neck subtracted.
Model MakeMountBones(const MountBody& mount) {
    const auto mirror = [](Vector3 p) { return Vector3{-p.x, p.y, p.z}; };
    Model model;
    model.nodes = {{"Base", -1, {}},
                   {"Body", 0, {}},
                   {"Root", -1, {}},
                   {"Hips", 2, {}},
                   {"Neck", 3, mount.neck},
                   {"Head", 4, {}},
                   {"Top", 5, mount.top - mount.neck},
                   {"Left", 3, mirror(mount.side)},
                   {"Right", 3, mount.side},
                   {"FrontRightLeg", 3, mount.frontLeg},
                   {"FrontLeftLeg", 3, mirror(mount.frontLeg)},
                   {"BackRightLeg", 3, mount.backLeg},
                   {"BackLeftLeg", 3, mirror(mount.backLeg)},
                   {"Seat", 3, mount.seat},
                   {"SecondSeat", 3, mount.secondSeat}};
    model.firstBone = 2;
    return model;
}

void AddPart(MountBody& mount, Solid solid, std::uint32_t color, int bone, float cell = coarse) {
    mount.pieces.push_back({std::move(solid), FromHex(color), bone, cell, lowest, highest});
}
void AddLegs(MountBody& mount, Vector3 foot, float hip, float width, std::uint32_t color, bool isFront) {
    for (const float side : {1.f, -1.f}) {
        // The height of `foot` is ignored: the lower end is placed at 0.8 times the width, which
        // equals the cone's radius there, so the sole touches the ground at 0. `hip` is where the
        // shape ends, while the leg turns around the joint in MountBody. The top is drawn inwards
        // by a tenth.
        const Vector3 low{foot.x * side, width * 0.8f, foot.z}, high{foot.x * side * 0.9f, hip, foot.z};
        const int right = isFront ? FrontLeg : BackLeg;
        // The left leg's bone directly follows the right one in MountBone, for both pairs, hence
        // the `right + 1`.
        AddPart(
            mount,
            Join({Cone(high, width * 1.1f, low, width * 0.8f), Ellipsoid(low, Vector3{1, 0.75f, 1.2f} * width)}, 0.03f),
            color, side > 0 ? right : right + 1, 0.026f);
    }
}
// Adds a blanket that follows the shape of the back.
void AddBlanket(MountBody& mount, const Solid& body, std::uint32_t color) {
    // Half the length of the cloth: long enough for two riders or just for one. For the goose, the
    // middle is (0.14 - 0.36) / 2 = -0.11, so the cloth runs from -0.57 to 0.35 and lies under
    // both seats.
    const float length = mount.secondSeat.y > 0 ? 0.46f : 0.17f;
    const float middle = mount.secondSeat.y > 0 ? (mount.seat.z + mount.secondSeat.z) / 2 : mount.seat.z;
    const auto cloth = [&](float thickness, float half, float drop) {
        // Cuts a slice out of a slightly swollen copy of the back, so the cloth fits any shape.
        // The box's upper side stays 0.1 above the seat whatever the drop, and its lower side is
        // twice the drop below that: with a seat at 0.94 and a drop of 0.3, it spans 1.04 down to
        // 0.44.
        return Common(Grow(body, thickness), Box({0, mount.seat.y + 0.1f - drop, middle}, {0.6f, drop, half}, 0.04f),
                      0.01f);
    };
    AddPart(mount, cloth(0.018f, length, 0.3f), color, Hips, 0.026f);
    // The second layer is thicker, so it lies on top, but shorter and with a higher hem. The first
    // one therefore shows around it as a coloured border.
    AddPart(mount, cloth(0.03f, length - 0.04f, 0.24f), 0xFFE9A8, Hips, 0.026f);
}

MountBody MakeSheep(const Palette& colors) {
    MountBody mount{{0, 0.74f, 0.42f},
                    {0, 0.98f, 0.6f},
                    {},
                    {0.16f, 0.42f, 0.27f},
                    {0.16f, 0.42f, -0.3f},
                    {0, 0.94f, -0.04f},
                    {},
                    {},
                    0.05f};
    std::vector<Solid> wool{Ellipsoid({0, 0.62f, 0}, {0.3f, 0.27f, 0.46f})};
    for (int i = 0; i < 46; ++i) { // curls, evenly distributed
        // As the half step keeps y within 0.978 of the middle, no curl sits exactly on a pole, and
        // the constant turn of about 137.5 degrees spreads them around the axis.
        const float y = 1 - 2 * (static_cast<float>(i) + 0.5f) / 46, around = static_cast<float>(i) * 2.39996f;
        const float out = std::sqrt(1 - y * y);
        const Vector3 way{out * std::cos(around), y, out * std::sin(around)};
        // The curls are centred slightly inside the base ellipsoid, so that it fills the gaps
        // between them.
        wool.push_back(Ellipsoid(Vector3{0, 0.62f, 0} + way * Vector3{0.28f, 0.25f, 0.44f}, {0.085f, 0.085f, 0.085f}));
    }
    const Solid body = Join(wool, 0.02f);
    AddPart(mount, body, colors.body, Hips, 0.026f);
    // Uses a smooth ellipsoid instead of the wool, or the cloth would trace the curls. It must
    // cover them: they reach 0.28 + 0.085 = 0.365 sideways, 0.335 upwards and 0.525 lengthwise,
    // against radii of 0.38, 0.335 and 0.54.
    AddBlanket(mount, Ellipsoid({0, 0.62f, 0}, {0.38f, 0.335f, 0.54f}), colors.blanket);
    AddPart(mount, Ellipsoid({0, 0.8f, 0.6f}, {0.165f, 0.18f, 0.17f}), colors.face, Head, 0.022f);
    // The tuft is bound to Top and so bobs by itself, while horns and ears follow the head.
    AddPart(mount,
            Join({Ellipsoid({0, 0.98f, 0.56f}, {0.12f, 0.08f, 0.1f}),
                  Ellipsoid({0.08f, 0.95f, 0.52f}, {0.09f, 0.08f, 0.09f}),
                  Ellipsoid({-0.08f, 0.95f, 0.52f}, {0.09f, 0.08f, 0.09f})},
                 0.01f),
            colors.body, Top, 0.022f);
    AddPart(mount, Mirror(Ellipsoid({0.21f, 0.84f, 0.56f}, {0.1f, 0.035f, 0.05f})), colors.face, Head, 0.02f);
    AddPart(mount,
            Mirror(Strand({{{0.13f, 0.95f, 0.54f}, 0.035f},
                           {{0.24f, 0.99f, 0.5f}, 0.03f},
                           {{0.26f, 0.9f, 0.55f}, 0.022f},
                           {{0.22f, 0.87f, 0.6f}, 0.012f}})),
            colors.mark, Head, 0.018f);
    AddFace(mount.pieces, {0, 0.8f, 0.6f}, 0.16f, 1.1f);
    AddLegs(mount, {0.16f, 0, 0.27f}, 0.45f, 0.07f, colors.mark, true);
    AddLegs(mount, {0.16f, 0, -0.3f}, 0.45f, 0.07f, colors.mark, false);
    return mount;
}

MountBody MakeHare(const Palette& colors) {
    // The hop of 0.22 is above the limit of 0.1, so this mount bounds with its legs in pairs.
    MountBody mount{{0, 0.7f, 0.3f},
                    {0, 1.04f, 0.44f},
                    {},
                    {0.13f, 0.4f, 0.3f},
                    {0.24f, 0.4f, -0.26f},
                    {0, 0.84f, -0.06f},
                    {},
                    {},
                    0.22f};
    const Solid body =
        Join({Ellipsoid({0, 0.52f, -0.12f}, {0.29f, 0.31f, 0.42f}), Ellipsoid({0, 0.58f, 0.22f}, {0.2f, 0.22f, 0.24f})},
             0.1f);
    AddPart(mount, body, colors.body, Hips);
    AddBlanket(mount, body, colors.blanket);
    AddPart(mount, Ellipsoid({0, 0.46f, 0.36f}, {0.13f, 0.15f, 0.12f}), colors.face, Hips, 0.026f);
    AddPart(mount, Ellipsoid({0, 0.58f, -0.56f}, {0.12f, 0.12f, 0.11f}), colors.face, Hips, 0.026f);
    AddPart(mount, Ellipsoid({0, 0.9f, 0.46f}, {0.2f, 0.185f, 0.19f}), colors.body, Head, 0.024f);
    AddPart(mount,
            Mirror(Strand(
                {{{0.08f, 1.03f, 0.42f}, 0.05f}, {{0.12f, 1.25f, 0.36f}, 0.062f}, {{0.15f, 1.5f, 0.26f}, 0.03f}})),
            colors.body, Top, 0.022f);
    // The inner ears are thinner strands, moved forward by about 0.04 so that they emerge from the
    // front of the ears. Both are bound to Top; on different bones they would come apart when the
    // ears swing.
    AddPart(
        mount,
        Mirror(Strand(
            {{{0.085f, 1.09f, 0.455f}, 0.022f}, {{0.123f, 1.26f, 0.405f}, 0.034f}, {{0.148f, 1.44f, 0.305f}, 0.014f}})),
        colors.mark, Top, 0.018f);
    AddPart(mount, Mirror(Ellipsoid({0.07f, 0.84f, 0.63f}, {0.06f, 0.045f, 0.04f})), colors.face, Head, 0.018f);
    AddFace(mount.pieces, {0, 0.91f, 0.46f}, 0.19f, 1.2f);
    AddLegs(mount, {0.12f, 0, 0.34f}, 0.42f, 0.06f, colors.face, true);
    // AddLegs makes straight legs, so the thigh and the long, flat foot are built here. The bones
    // are chosen as there, with positive x on the right.
    for (const float side : {1.f, -1.f})
        AddPart(mount,
                Join({Ellipsoid({0.24f * side, 0.33f, -0.24f}, {0.12f, 0.22f, 0.21f}),
                      Ellipsoid({0.24f * side, 0.06f, -0.1f}, {0.08f, 0.055f, 0.22f})},
                     0.06f),
                colors.body, side > 0 ? BackLeg : OtherBackLeg, 0.026f);
    return mount;
}

MountBody MakeSnail(const Palette& colors) {
    // There are no legs, so their joints stay at zero. The neck's joint is low, at 0.3, which
    // makes the raised front part of the body move along with the head.
    MountBody mount{{0, 0.3f, 0.34f}, {0, 0.84f, 0.62f}, {}, {}, {}, {0, 1.08f, -0.16f}, {}, {}, 0.02f};
    // The spiral below repeats this centre and these radii, so they must change together.
    const Solid shell = Ellipsoid({0, 0.64f, -0.16f}, {0.3f, 0.43f, 0.46f});
    AddPart(mount,
            Strand({{{0, 0.05f, -0.92f}, 0.03f},
                    {{0, 0.13f, -0.5f}, 0.15f},
                    {{0, 0.15f, 0.1f}, 0.19f},
                    {{0, 0.2f, 0.42f}, 0.17f}}),
            colors.body, Hips);
    AddPart(mount,
            Join({Strand({{{0, 0.2f, 0.4f}, 0.16f}, {{0, 0.5f, 0.56f}, 0.13f}, {{0, 0.72f, 0.6f}, 0.15f}}),
                  Ellipsoid({0, 0.72f, 0.62f}, {0.19f, 0.17f, 0.18f})},
                 0.05f),
            colors.body, Head, 0.026f);
    AddPart(mount, shell, colors.mark, Hips);
    std::vector<std::pair<Vector3, float>> spiral;
    for (int i = 0; i <= 40; ++i) {
        // Winds 2.4 times around while the distance from the centre grows from 0.08 to 0.88 of the
        // shell's radius, in steps of 21.6 degrees.
        const float part = static_cast<float>(i) / 40, angle = part * 2.4f * fullTurn, out = 0.08f + 0.8f * part;
        const float y = out * std::sin(angle), z = out * std::cos(angle);
        // The root gives the x at which the ellipsoid's surface lies for this y and z: at the end,
        // 0.3 * sqrt(1 - 0.88 * 0.88) is about 0.14. So the strand is half sunk into the shell.
        // Beyond a distance of 1 there is no surface, and the maximum keeps the root defined.
        spiral.emplace_back(
            Vector3{0.3f * std::sqrt(std::max(1 - out * out, 0.f)), 0.64f + 0.43f * y, -0.16f + 0.46f * z}, 0.034f);
    }
    AddPart(mount, Mirror(Strand(spiral)), colors.face, Hips, 0.026f);
    AddBlanket(mount, shell, colors.blanket);
    // Stalks and eyes share the bone Top, so the eyes stay on the tips when the stalks sway.
    AddPart(mount, Mirror(Strand({{{0.08f, 0.84f, 0.62f}, 0.026f}, {{0.13f, 1.06f, 0.68f}, 0.018f}})), colors.body, Top,
            0.016f);
    AddPart(mount, Mirror(Ellipsoid({0.13f, 1.08f, 0.685f}, {0.042f, 0.042f, 0.042f})), colors.face, Top, 0.016f);
    AddFace(mount.pieces, {0, 0.72f, 0.62f}, 0.175f, 1.15f);
    return mount;
}

MountBody MakeGoose(const Palette& colors) {
    // The second seat, behind the first, makes AddBlanket choose the long cloth. With two legs,
    // the back joints repeat the front ones and no piece uses their bones.
    MountBody mount{{0, 0.72f, 0.5f},
                    {0, 1.42f, 0.66f},
                    {0.28f, 0.66f, 0.12f},
                    {0.14f, 0.32f, 0.02f},
                    {0.14f, 0.32f, 0.02f},
                    {0, 0.86f, 0.14f},
                    {0, 0.86f, -0.36f},
                    {},
                    0.06f};
    const Solid body = Join(
        {Ellipsoid({0, 0.56f, -0.1f}, {0.33f, 0.3f, 0.66f}), Cone({0, 0.66f, -0.6f}, 0.14f, {0, 0.86f, -0.92f}, 0.03f)},
        0.1f);
    AddPart(mount, body, colors.body, Hips);
    AddBlanket(mount, body, colors.blanket);
    AddPart(mount,
            Join({Strand({{{0, 0.62f, 0.42f}, 0.17f}, {{0, 0.92f, 0.62f}, 0.1f}, {{0, 1.24f, 0.62f}, 0.09f}}),
                  Ellipsoid({0, 1.32f, 0.66f}, {0.15f, 0.145f, 0.16f})},
                 0.05f),
            colors.body, Head, 0.026f);
    AddPart(mount,
            Join({Ellipsoid({0, 1.28f, 0.84f}, {0.075f, 0.03f, 0.1f}),
                  Ellipsoid({0, 1.25f, 0.82f}, {0.06f, 0.02f, 0.08f})}),
            colors.mark, Head, 0.016f);
    AddPart(mount, Strand({{{0, 1.45f, 0.64f}, 0.03f}, {{0.03f, 1.54f, 0.58f}, 0.022f}, {{0.02f, 1.58f, 0.5f}, 0.01f}}),
            colors.face, Top, 0.014f);
    AddPart(mount, Ring({0, 0.98f, 0.62f}, {0.12f, 0.12f}, 0.028f), colors.blanket, Head, 0.016f);
    // The wings are separate pieces, so they can flap; Left takes negative x, in line with the
    // mirrored joint.
    for (const float side : {-1.f, 1.f})
        AddPart(mount,
                Join({Ellipsoid({0.33f * side, 0.58f, -0.08f}, {0.06f, 0.18f, 0.36f}),
                      Ellipsoid({0.33f * side, 0.62f, -0.36f}, {0.045f, 0.1f, 0.26f})},
                     0.05f),
                colors.face, side < 0 ? Left : Right, 0.026f);
    AddFace(mount.pieces, {0, 1.34f, 0.66f}, 0.15f, 0.95f);
    // Uses the front bones, which step half a cycle apart because the hop of 0.06 is below the
    // limit for hares.
    AddLegs(mount, {0.14f, 0, 0.02f}, 0.36f, 0.055f, colors.mark, true);
    return mount;
}

// Animations

Clip MakeMountClip(const std::string& name, float seconds, const MountBody& mount, float speed) { // `speed` 0 is idle
    constexpr int keys = 24, first = 2;
    Clip clip{name, true, {}, {{Track::Position, first + Hips, {}}}};
    // The order must match `turns` below. The conversions to int give the list one type, since the
    // bones come from two enumerations.
    for (const int bone : {int{Hips}, int{Neck}, int{Top}, int{Left}, int{Right}, int{FrontLeg}, int{OtherFrontLeg},
                           int{BackLeg}, int{OtherBackLeg}})
        clip.tracks.push_back({Track::Rotation, first + bone, {}});
    for (int key = 0; key <= keys; ++key) {
        // The remainder turns the last key into phase 0, so the loop closes exactly.
        const float phase = static_cast<float>(key % keys) / keys, breath = Wave(phase);
        clip.times.push_back(seconds * static_cast<float>(key) / keys);
        // The body rises during half of the cycle, by up to 0.22 for a running hare and 0.03 for a
        // walking sheep. The legs swing by up to 34 degrees at full speed and rest when idle.
        const float leap = speed * mount.hop * std::max(breath, 0.f), swing = 34 * speed;
        // Hares move their legs in pairs, other mounts move them diagonally.
        const float other = mount.hop > 0.1f ? 0.06f : 0.5f, back = mount.hop > 0.1f ? 0.45f : 0.5f;
        const float flap = speed * 16 * Wave(phase * 2) + 3 * breath;
        clip.tracks[0].values.insert(clip.tracks[0].values.end(), {0, leap + (1 - speed) * 0.006f * breath, 0});
        // Terms with `speed` fade in with movement and those with 1 - speed fade out, so one
        // formula covers idling, walking and running. The legs have phases of 0, 0.5, 0.5 and 1 in
        // the diagonal gait, which joins front right with back left. A hare's are 0, 0.06, 0.45
        // and 0.51: front legs almost together, then the back ones.
        const Vector3 turns[] = {{speed * mount.hop * -40 * Wave(phase, 0.2f), 0, speed * 2 * breath},
                                 {speed * 6 * Wave(phase, 0.3f) + 2 * breath, (1 - speed) * 6 * breath, 0},
                                 {-speed * 14 + speed * 12 * Wave(phase, 0.1f), 0, 4 * Wave(phase, 0.2f)},
                                 {0, 0, -flap},
                                 {0, 0, flap},
                                 {swing * breath, 0, 0},
                                 {swing * Wave(phase, other), 0, 0},
                                 {swing * Wave(phase, back), 0, 0},
                                 {swing * Wave(phase, back + other), 0, 0}};
        for (std::size_t i = 0; i < std::size(turns); ++i) {
            const Quaternion q = Quaternion::Euler(turns[i]);
            clip.tracks[i + 1].values.insert(clip.tracks[i + 1].values.end(), {q.x, q.y, q.z, q.w});
        }
    }
    return clip;
}

} // namespace

// Goes through animals and looks: the maker builds joints and coloured pieces, MakeMountBones
// turns the joints into a skeleton, and AddBody receives both. A new animal needs a maker and a
// row in the table.
void AddMounts(Files& files) {
    // The colours are in the order of Palette: body, face, mark, blanket.
    const struct {
        std::string name;
        MountBody (*make)(const Palette&);
        Palette looks[2];
    } mounts[] = {
        {"sheep", MakeSheep, {{0xFFF8EA, 0xF2DCC4, 0x9A7A66, 0x7FB2D9}, {0xA67B5B, 0xF2DCC4, 0x5E4638, 0xE08A7A}}},
        {"hare", MakeHare, {{0xF3E3CC, 0xFFFFFF, 0xF5A9B0, 0x8C7BC4}, {0x6F7BB0, 0xDDE6FF, 0xB7C4F2, 0xF2C95C}}},
        {"snail", MakeSnail, {{0xF0D9A8, 0xFFF1CF, 0xD98A5C, 0x6FA77A}, {0xBFE3C8, 0xFFFFFF, 0x5F9EA8, 0xE78FA0}}},
        {"goose", MakeGoose, {{0xFFFFFF, 0xE9EEF5, 0xF2A23C, 0xD9605A}, {0xF5D77E, 0xFFF0B8, 0xE07A3C, 0x5C8FC9}}}};
    for (const auto& [name, make, looks] : mounts)
        for (int look = 0; look < 2; ++look) {
            // The makers use the palette for colours alone, so both looks have the same joints,
            // and the clips made for the first fit the second.
            const MountBody mount = make(looks[look]);
            Model model = MakeMountBones(mount);
            if (look == 0) // the variants share their animations
                for (const Clip& clip :
                     {MakeMountClip("idle", 2.8f, mount, 0), MakeMountClip("walk", 0.8f, mount, 0.6f),
                      MakeMountClip("run", 0.5f, mount, 1)}) {
                    // Holds one clip at a time, which gives a file for each animation.
                    model.clips = {clip};
                    files.Add("animations/actor/" + name + "/common/" + clip.name + ".glb", model.ToGlb());
                }
            // The second look is stored under its own name, such as "sheep2", while the clips
            // exist under "sheep". The model is moved away here, so the clips must be written
            // before.
            AddBody(files, look == 0 ? name : name + "2", std::move(model), mount.pieces);
        }
}

} // namespace world
