// The monsters: round, friendly-looking creatures, which share a small skeleton and its animations.

#include "world/character/Poser.h"
#include "world/things/Creatures.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"
#include "world/tools/Solid.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <string>
#include <vector>

namespace world {
namespace {

// Shapes six small monsters out of mathematical solids and writes their animation files. A maker
// function fills a Creature with joints and with coloured pieces that are bound to bones.
// AddMonsters turns the joints into a skeleton, samples the movements into clips, writes these to
// files and then hands skeleton and pieces to AddBody. A movement is a function from a phase of 0
// to 1 to a MonsterPose, which MakeClip samples at fixed keys. Bone numbers count from the node
// "Root", so the node order in MakeBones, the bone constants and the offset of 2 in MakeClip have
// to agree.
struct Creature {
    std::string name;
    Vector3 neck, top, side; // joints of the body, of its top, and of the right wing or foot
    std::vector<BodyPart> pieces;
    bool flies = false;
};

// Nodes store an offset from their parent, while the joints of a creature are measured from the
// model's origin. Top, Left and Right hang from Head, which sits at the neck joint, so the neck is
// subtracted: the puffling's Top gets 0.46 - 0.24 = 0.22. The number after a name is the index of
// the parent, so inserting a node shifts these as well.
Model MakeBones(const Creature& monster) {
    const Vector3 left{-monster.side.x, monster.side.y, monster.side.z};
    Model model;
    model.nodes = {{"Base", -1, {}},
                   {"Body", 0, {}},
                   {"Root", -1, {}},
                   {"Hips", 2, {}},
                   {"Neck", 3, monster.neck},
                   {"Head", 4, {}},
                   {"Top", 5, monster.top - monster.neck},
                   {"Left", 5, left - monster.neck},
                   {"Right", 5, monster.side - monster.neck}};
    // Base and Body come before the bones, which makes node 2 bone 0.
    model.firstBone = 2;
    return model;
}

Creature MakePuffling() {
    Creature monster{"puffling", {0, 0.24f, 0}, {0, 0.46f, 0}, {0.2f, 0.24f, 0}, {}};
    // The stem is bound to Top, whose joint lies near its lower end, so that it bends from the
    // head. Its finer cells of 0.01 suit a radius of 0.013 to 0.017, and its own bounds enclose
    // it, from 0.4 to 0.7 in height.
    monster.pieces = {{Ellipsoid({0, 0.25f, 0}, {0.19f, 0.19f, 0.18f}), FromHex(0xFFF3D6)},
                      {Cone({0, 0.44f, 0}, 0.017f, {0.02f, 0.66f, 0}, 0.013f),
                       FromHex(0x7EB05A),
                       Top,
                       0.01f,
                       {-0.05f, 0.4f, -0.05f},
                       {0.07f, 0.7f, 0.05f}}};
    std::vector<Solid> fluff{Ellipsoid({0.02f, 0.7f, 0}, {0.05f, 0.05f, 0.05f})};
    for (int i = 0; i < 22; ++i) { // tufts that are evenly distributed on a sphere
        // The heights are equal steps, and the half step keeps them off the poles: y runs from
        // 0.955 down to -0.955, so `out` doesn't become 0. Turning by 2.39996 radians, about 137.5
        // degrees, from one tuft to the next keeps them from lining up in columns.
        const float y = 1 - 2 * (static_cast<float>(i) + 0.5f) / 22, around = static_cast<float>(i) * 2.39996f;
        const float out = std::sqrt(1 - y * y);
        const Vector3 way{out * std::cos(around), y, out * std::sin(around)}, middle{0.02f, 0.7f, 0};
        // A tuft widens outwards and reaches 0.12 + 0.022 = 0.142 from the middle. The bounds of
        // the fluff extend 0.18 from the same middle, so longer tufts need larger bounds.
        fluff.push_back(Cone(middle, 0.006f, middle + way * 0.12f, 0.022f));
    }
    monster.pieces.push_back(
        {Join(fluff, 0.006f), FromHex(0xFFFFFF), Top, 0.0125f, {-0.16f, 0.52f, -0.18f}, {0.2f, 0.88f, 0.18f}});
    AddFace(monster.pieces, {0, 0.25f, 0}, 0.175f);
    AddFeet(monster.pieces, FromHex(0x7EB05A), 0.085f);
    return monster;
}

Creature MakeDewdrop() {
    Creature monster{"dewdrop", {0, 0.18f, 0}, {0, 0.42f, 0}, {0.2f, 0.2f, 0}, {}};
    // The wide blend of 0.06 melts the tip into the round body, which gives one drop instead of a
    // ball with a spike. The small white ellipsoid is a highlight on the upper front.
    monster.pieces = {
        {Join({Ellipsoid({0, 0.19f, 0}, {0.24f, 0.19f, 0.22f}), Cone({0, 0.26f, 0}, 0.13f, {0.03f, 0.5f, 0}, 0.012f)},
              0.06f),
         FromHex(0x8AD6F2)},
        {Ellipsoid({-0.1f, 0.33f, 0.12f}, {0.035f, 0.025f, 0.02f}), Color::White()}};
    AddFace(monster.pieces, {0, 0.2f, 0}, 0.21f);
    return monster;
}

Creature MakeCapnap() {
    Creature monster{"capnap", {0, 0.2f, 0}, {0, 0.38f, 0}, {0.2f, 0.2f, 0}, {}};
    // A solid is negative inside. The second one is negative above 0.36, so what they have in
    // common is the upper half of the ellipsoid, a dome from 0.36 to 0.62, with its rim rounded by
    // 0.03.
    const Solid cap = Common(
        Ellipsoid({0, 0.36f, 0}, {0.32f, 0.26f, 0.31f}), [](Vector3 p) { return 0.36f - p.y; }, 0.03f);
    monster.pieces = {{Join({Cone({0, 0.14f, 0}, 0.15f, {0, 0.34f, 0}, 0.13f)}), FromHex(0xF4E6CC)},
                      {cap, FromHex(0xD4584E), Top}};
    std::vector<Solid> dots;
    for (const Vector3 way : {Vector3{0, 1, 0.2f},
                              {0.7f, 0.6f, 0.5f},
                              {-0.75f, 0.55f, 0.4f},
                              {0.1f, 0.45f, 1},
                              {0.5f, 0.6f, -0.8f},
                              {-0.5f, 0.6f, -0.7f}})
        dots.push_back(
            Ellipsoid(Vector3{0, 0.36f, 0} + Normalize(way) * Vector3{0.315f, 0.255f, 0.305f}, {0.05f, 0.035f, 0.05f}));
    monster.pieces.push_back({Join(dots), FromHex(0xFFF3E0), Top});
    AddFace(monster.pieces, {0, 0.23f, 0}, 0.135f, 0.85f);
    AddFeet(monster.pieces, FromHex(0xD8C4A0), 0.075f);
    return monster;
}

Creature MakeBarkbit() {
    Creature monster{"barkbit", {0, 0.16f, 0}, {0.05f, 0.44f, 0}, {0.2f, 0.24f, 0}, {}};
    const Solid trunk = [](Vector3 p) { // with ridged bark
        // The factor 9 must stay a whole number, so that the ridges meet where the angle jumps
        // from half a turn to minus half a turn.
        const float ridge = 0.012f * std::cos(std::atan2(p.x, p.z) * 9);
        // The first term is the side: a radius of 0.19 with the ridges, which flares below a
        // height of 0.16. The second limits the height to 0.05 to 0.43, and the larger one wins,
        // so a point must satisfy both. Ridges make the value rise faster than the real distance;
        // the factor 0.9 counters that without moving the surface, where the value is 0.
        return std::max(Length(Vector2{p.x, p.z}) - 0.19f - ridge - 0.1f * std::max(0.16f - p.y, 0.f),
                        std::abs(p.y - 0.24f) - 0.19f) *
               0.9f;
    };
    // The pale disc covers the trunk's flat top at 0.43, and the ring rises slightly above the
    // disc to remain visible. The twig starts at x = 0.05 like the joint of Top, so it sways from
    // its root and takes the leaves along.
    monster.pieces = {{trunk, FromHex(0x9A6E4C)},
                      {Ellipsoid({0, 0.43f, 0}, {0.17f, 0.014f, 0.17f}), FromHex(0xE8C894)},
                      {Ring({0, 0.438f, 0}, {0.09f, 0.09f}, 0.012f), FromHex(0xB88A5A)},
                      {Strand({{{0.05f, 0.42f, 0}, 0.018f}, {{0.08f, 0.57f, 0}, 0.012f}}),
                       FromHex(0x7A9A4E),
                       Top,
                       0.01f,
                       {0, 0.4f, -0.05f},
                       {0.13f, 0.62f, 0.05f}},
                      {Join({Ellipsoid({0.14f, 0.57f, 0}, {0.07f, 0.02f, 0.04f}),
                             Ellipsoid({0.03f, 0.58f, 0}, {0.06f, 0.018f, 0.035f})}),
                       FromHex(0x8CC05A), Top}};
    AddFace(monster.pieces, {0, 0.26f, 0}, 0.195f);
    AddFeet(monster.pieces, FromHex(0x7A5438), 0.1f, 0.06f);
    return monster;
}

Creature MakeGlimmerbat() {
    Creature monster{"glimmerbat", {0, 0.95f, 0}, {0, 1.08f, 0}, {0.12f, 0.98f, -0.02f}, {}, true};
    monster.pieces = {{Ellipsoid({0, 0.95f, 0}, {0.15f, 0.15f, 0.14f}), FromHex(0x7E6AB8)},
                      {Mirror(Cone({0.075f, 1.05f, 0}, 0.04f, {0.12f, 1.19f, 0}, 0.006f)), FromHex(0x7E6AB8), Top},
                      {Ellipsoid({0, 1.1f, 0.03f}, {0.03f, 0.055f, 0.03f}), FromHex(0xA8F0FF), Top}};
    for (const float x : {-1.f, 1.f}) { // webbed fingers
        std::vector<Solid> wing;
        // The fingers start close to the wing's joint, so that flapping turns them at the
        // shoulder.
        for (const Vector2 tip : {Vector2{0.52f, 0.2f}, {0.56f, 0.02f}, {0.44f, -0.12f}, {0.28f, -0.16f}})
            wing.push_back(Cone({0.12f * x, 0.99f, -0.02f}, 0.024f, {tip.x * x, 0.99f + tip.y, -0.03f}, 0.022f));
        // The large blend of 0.12 fills the gaps between the fingers, which forms the web. Left is
        // the side with negative x, as in MakeBones; swapping the two would make the wings turn
        // around the opposite shoulder.
        monster.pieces.push_back({Join(wing, 0.12f), FromHex(0x9C8AD8), x < 0 ? Left : Right});
    }
    AddFace(monster.pieces, {0, 0.95f, 0}, 0.14f, 0.9f);
    return monster;
}

Creature MakeOldQuartz() {
    Creature monster{"old_quartz", {0, 0.2f, 0}, {0, 0.5f, 0}, {0.24f, 0.3f, 0}, {}};
    const auto crystal = [](Vector3 foot, Vector3 way, float length, float width) { // hexagonal
        // Brings a point into the crystal's own space, where its axis is y, so the formula below
        // can ignore the tilt.
        const Quaternion turn = Inverse(Quaternion::FromToRotation({0, 1, 0}, way));
        // The parameters are copied, because the solid is evaluated after this call has ended.
        return Solid([=](Vector3 p) {
            const Vector3 q = turn * (p - foot);
            float out = 0;
            for (int i = 0; i < 6; ++i) {
                const float angle = static_cast<float>(i) * fullTurn / 6;
                // The largest reach along six directions, 60 degrees apart, is the distance from
                // the axis to the side of a hexagon.
                out = std::max(out, q.x * std::cos(angle) + q.z * std::sin(angle));
            }
            // Sides, pointed tip and a foot 0.05 below the start. With a length of 0.4 and a width
            // of 0.08, the point is at 0.4 and its slopes begin at 0.4 - 0.8 * 0.08 = 0.336. The
            // slope's value grows by up to 1.28 per unit of distance; 0.75 brings that to 0.96, so
            // it doesn't overstate the distance.
            return std::max({out - width, out * 0.8f + q.y - length, -q.y - 0.05f}) * 0.75f;
        });
    };
    monster.pieces = {
        {Box({0, 0.24f, 0}, {0.23f, 0.2f, 0.2f}, 0.1f), FromHex(0x8A8698)},
        {Join({crystal({0, 0.36f, -0.02f}, {0, 1, 0}, 0.4f, 0.08f),
               crystal({-0.1f, 0.34f, 0}, {-0.4f, 1, 0}, 0.28f, 0.055f),
               crystal({0.12f, 0.34f, -0.03f}, {0.5f, 1, -0.1f}, 0.24f, 0.05f)}),
         FromHex(0xA8D8F4), Top},
        {Mirror(Strand({{{0.05f, 0.35f, 0.2f}, 0.014f}, {{0.13f, 0.33f, 0.19f}, 0.018f}})), FromHex(0xD8D4E4)}, // brows
        {Join(
             {Ellipsoid({0, 0.13f, 0.19f}, {0.1f, 0.05f, 0.04f}), Ellipsoid({0, 0.08f, 0.18f}, {0.06f, 0.05f, 0.035f})},
             0.02f),
         FromHex(0xD8D4E4)}};
    AddFace(monster.pieces, {0, 0.25f, 0}, 0.195f, 0.9f);
    AddFeet(monster.pieces, FromHex(0x6E6A7E), 0.12f, 0.07f);
    return monster;
}

// Here `hips` is a shift and the other vectors are turns in degrees, unlike in Creature, where
// `neck` and `top` are positions. The default is the resting pose.
struct MonsterPose {
    Vector3 hips = {}, hipsTurn = {}, neck = {}, top = {};
    float flap = 0; // of the wings
};
// Blends the angles themselves, not quaternions. That is what lets "spin" pass from 180 to 360
// degrees; as rotations, 0 and 360 would be the same and nothing would turn.
MonsterPose Mix(const MonsterPose& a, const MonsterPose& b, float part) {
    return {a.hips + (b.hips - a.hips) * part, a.hipsTurn + (b.hipsTurn - a.hipsTurn) * part,
            a.neck + (b.neck - a.neck) * part, a.top + (b.top - a.top) * part, a.flap + (b.flap - a.flap) * part};
}

// Samples the pose at 17 keys, including both ends. The tracks are filled by index: the position
// comes first, then the rotations in the order of `turns`, so both lists must change together.
Clip MakeClip(const std::string& name, float seconds, bool loops, const std::function<MonsterPose(float)>& pose) {
    constexpr int keys = 16, first = 2;
    Clip clip{name, loops, {}, {}};
    clip.tracks = {{Track::Position, first + Hips, {}}, {Track::Rotation, first + Hips, {}},
                   {Track::Rotation, first + Neck, {}}, {Track::Rotation, first + Top, {}},
                   {Track::Rotation, first + Left, {}}, {Track::Rotation, first + Right, {}}};
    for (int key = 0; key <= keys; ++key) {
        // The last key of a loop repeats the first, which closes it without a jump. Other clips
        // reach phase 1 and so end in their final pose.
        const MonsterPose wanted = pose(loops && key == keys ? 0 : static_cast<float>(key) / keys);
        clip.times.push_back(seconds * static_cast<float>(key) / keys);
        clip.tracks[0].values.insert(clip.tracks[0].values.end(), {wanted.hips.x, wanted.hips.y, wanted.hips.z});
        // Left and right get opposite angles, as the wings mirror each other.
        const Vector3 turns[] = {wanted.hipsTurn, wanted.neck, wanted.top, {0, 0, -wanted.flap}, {0, 0, wanted.flap}};
        for (std::size_t i = 0; i < std::size(turns); ++i) {
            const Quaternion q = Quaternion::Euler(turns[i]);
            clip.tracks[i + 1].values.insert(clip.tracks[i + 1].values.end(), {q.x, q.y, q.z, q.w});
        }
    }
    return clip;
}

// Returns the animation for idling, walking or running: hops of the given height, or flapping wings.
Clip Move(const Creature& monster, const std::string& name, float seconds, float height, float lean) {
    return MakeClip(name, seconds, true, [=, flies = monster.flies](float phase) {
        // Walkers leave the ground during the positive half of the wave and stay on it for the
        // other half. Flyers ignore `height` and hover up and down by 0.04. The shifted phases let
        // head and top trail the body.
        return MonsterPose{.hips = {0, flies ? 0.04f * Wave(phase) : height * std::max(Wave(phase), 0.f), 0},
                           .neck = {lean + lean * 0.8f * Wave(phase, 0.2f), 0, 4 * Wave(phase)},
                           .top = {-lean - 9 * Wave(phase, -0.1f), 0, 7 * Wave(phase, 0.1f)},
                           .flap = flies ? 38 * Wave(phase * 2) : 0};
    });
}

// Interpolates between the poses, at equal intervals.
Clip Fight(const Creature& monster, const std::string& name, float seconds, std::vector<MonsterPose> poses,
           bool loops = false) {
    return MakeClip("fight_" + name, seconds, loops, [=, flies = monster.flies](float phase) {
        // Six poses have five intervals, so phase 0.5 gives place 2.5, halfway from the third pose
        // to the fourth. At phase 1 the limit keeps `before` at the last pose but one, and the
        // part becomes 1. There must be at least two poses, or the subtraction wraps around.
        const float place = phase * static_cast<float>(poses.size() - 1);
        const auto before = std::min(static_cast<std::size_t>(place), poses.size() - 2);
        MonsterPose pose = Mix(poses[before], poses[before + 1], SmoothStep(0, 1, place - static_cast<float>(before)));
        pose.neck.z += 3 * Wave(phase);
        if (flies)
            pose.flap += 36 * Wave(phase * std::max(std::round(seconds * 2.5f), 1.f));
        return pose;
    });
}

std::vector<Clip> MakeFights(const Creature& monster) {
    const float ground = monster.flies ? -0.75f : 0; // height when defeated
    // Forward is positive z, and a positive turn around x leans forward, so `back` draws away from
    // the opponent and `butt` lunges at it.
    const MonsterPose ready{}, low{.hips = {0, -0.02f, 0}, .neck = {10, 0, 0}},
        back{.hips = {0, 0.03f, -0.12f}, .hipsTurn = {-18, 0, 0}, .neck = {-12, 0, 0}, .top = {-20, 0, 0}},
        leap{.hips = {0, 0.26f, 0.16f}, .hipsTurn = {22, 0, 0}, .neck = {14, 0, 0}, .top = {26, 0, 0}},
        butt{.hips = {0, 0.04f, 0.34f}, .hipsTurn = {34, 0, 0}, .neck = {20, 0, 0}, .top = {-26, 0, 0}},
        hurt{.hips = {0, 0.05f, -0.14f}, .hipsTurn = {-26, 0, 0}, .neck = {-16, 0, 8}, .top = {24, 0, 0}},
        hidden{.hips = {0, -0.03f, 0}, .neck = {30, 0, 0}, .top = {18, 0, 0}, .flap = 50},
        aside{.hips = {0.2f, 0.06f, -0.05f}, .hipsTurn = {0, 0, -24}},
        swaying{.hips = {0, 0.03f, 0}, .neck = {-8, 0, 12}, .top = {0, 0, 16}},
        swayingBack{.hips = {0, 0.03f, 0}, .neck = {-8, 0, -12}, .top = {0, 0, -16}},
        lying{.hips = {0, ground + 0.12f, -0.1f}, .hipsTurn = {-84, 0, 0}, .neck = {-6, 0, 0}, .top = {-30, 0, 0}},
        turned{.hips = {0, 0.2f, 0.1f}, .hipsTurn = {0, 180, 0}}, turnedAround{.hipsTurn = {0, 360, 0}};
    // Clips that follow each other share a pose at the seam: "guard_start" ends in `hidden`, where
    // "guard" begins and "guard_end" starts. Loops need the same first and last pose, since
    // MakeClip replaces the end with the start. A repeated pose is held, as in "hurt". The prefix
    // from Fight keeps "fight_run" apart from the plain "run".
    return {Fight(monster, "ready", 1.2f, {ready, low, ready}, true),
            Fight(monster, "run", 0.45f, {low, leap, low}, true),
            Fight(monster, "step_back", 0.5f, {ready, back, ready}),
            Fight(monster, "step_side", 0.6f, {ready, aside, ready}, true),
            Fight(monster, "hurt", 0.5f, {ready, hurt, hurt, ready}),
            Fight(monster, "hurt_much", 0.9f, {ready, hurt, back, hurt, low, ready}),
            Fight(monster, "guard_start", 0.25f, {ready, hidden}),
            Fight(monster, "guard", 1, {hidden, hidden, hidden}, true),
            Fight(monster, "guard_hit", 0.4f, {hidden, back, hidden}),
            Fight(monster, "guard_end", 0.3f, {hidden, ready}),
            Fight(monster, "dodge_start", 0.25f, {ready, low}),
            Fight(monster, "dodge", 0.7f, {low, aside, low}, true),
            Fight(monster, "dodge_hit", 0.6f, {low, aside, aside, low}),
            Fight(monster, "dodge_end", 0.25f, {low, ready}),
            Fight(monster, "fall", 0.8f, {ready, hurt, lying}),
            Fight(monster, "down", 2, {lying, lying, lying}, true),
            Fight(monster, "rise", 0.8f, {lying, low, ready}),
            Fight(monster, "strike", 0.8f, {ready, back, leap, butt, low, ready}),
            Fight(monster, "spin", 0.9f, {ready, low, turned, turnedAround}),
            Fight(monster, "shoot", 0.9f, {ready, back, back, butt, ready}),
            Fight(monster, "bash", 0.8f, {ready, back, leap, butt, ready}),
            Fight(monster, "cheer", 1, {ready, low, leap, low, ready}),
            Fight(monster, "chant_start", 0.4f, {ready, swaying}),
            Fight(monster, "chant", 1, {swaying, swayingBack, swaying}, true),
            Fight(monster, "cast", 0.8f, {swaying, back, butt, ready})};
}

} // namespace

void AddMonsters(Files& files) {
    for (const Creature& monster :
         {MakePuffling(), MakeDewdrop(), MakeCapnap(), MakeBarkbit(), MakeGlimmerbat(), MakeOldQuartz()}) {
        Model model = MakeBones(monster);
        std::vector<Clip> clips = MakeFights(monster);
        clips.insert(clips.end(), {Move(monster, "idle", 2.4f, 0, 0), Move(monster, "walk", 0.7f, 0.09f, 6),
                                   Move(monster, "run", 0.45f, 0.16f, 12)});
        for (const Clip& clip : clips) {
            // Replaces the previous clip, so a file contains the skeleton with a single animation.
            model.clips = {clip};
            files.Add("animations/actor/" + monster.name + "/common/" + clip.name + ".glb", model.ToGlb());
        }
        // Comes last, because it gives the model away.
        AddBody(files, monster.name, std::move(model), monster.pieces);
    }
}

} // namespace world
