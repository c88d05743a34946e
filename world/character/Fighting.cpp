// Battle animations. Each consists of a few key poses, with interpolation between them.

#include "world/character/Poser.h"

#include <algorithm>

namespace world {
namespace {

// PlaceArm receives these three values, with the breath added to `forward` alone.
struct ArmPose {
    float forward = 0, out = 0, elbow = 0;
};
// The defaults are the ready stance itself, so the poses below name only what differs from it:
// `lifted` keeps sink 0.045, step 0.13 and head -6 this way. Changing a default therefore shifts
// the poses that leave that field out. Designated initialisers have to follow the order of
// declaration here.
struct FightPose {
    ArmPose left{34, 24, 70}, right{40, 12, 74};
    float bend = 10, turn = -24; // of the back, in degrees
    float sink = 0.045f;         // how far the hips are lowered, in metres
    // Applied to the hips but not to the feet, so the body shifts over feet that stay planted.
    float go = 0;                // forward movement, in metres
    float step = 0.13f;          // in metres: the left foot is ahead by this distance, the right one behind
    // Raises hips and feet by the same amount, so it does not bend the legs.
    float hop = 0;               // in metres
    float sit = 0;               // 1: sitting on the ground
    float head = -6;             // pitch; negative is up
};
// `phase` is a fraction of the animation's length: 0.25 in a clip of 0.8 seconds is reached after
// 0.2 seconds.
struct FightKey {
    float phase;
    FightPose pose;
};

constexpr FightPose ready, low{.bend = 16, .sink = 0.08f};
constexpr FightPose lifted{.left = {50, 20, 60}, .right = {150, 20, 80}, .bend = -4, .turn = -44, .go = -0.04f},
    struck{.left = {-20, 30, 40},
           .right = {46, -22, 12},
           .bend = 26,
           .turn = 30,
           .sink = 0.1f,
           .go = 0.12f,
           .step = 0.24f};
constexpr FightPose hurt{.left = {10, 40, 50}, .right = {6, 40, 40}, .bend = -14, .turn = 0, .go = -0.07f, .head = 12};
constexpr FightPose shielded{
    .left = {62, -26, 84}, .right = {58, -20, 88}, .bend = 18, .turn = 0, .sink = 0.12f, .step = 0.16f, .head = 8};
constexpr FightPose ducked{.left = {-14, 40, 40},
                           .right = {20, 44, 50},
                           .bend = 34,
                           .turn = 36,
                           .sink = 0.2f,
                           .go = -0.05f,
                           .step = 0.2f,
                           .head = -16};
constexpr FightPose praying{
    .left = {56, -18, 78}, .right = {58, -18, 80}, .bend = 2, .turn = 0, .sink = 0.01f, .step = 0.05f, .head = 8};
constexpr FightPose casting{.left = {84, 16, 10},
                            .right = {96, 4, 8},
                            .bend = 8,
                            .turn = 0,
                            .sink = 0.05f,
                            .go = 0.05f,
                            .step = 0.18f,
                            .head = -6};
constexpr FightPose tired{
    .left = {40, 8, 34}, .right = {40, 8, 34}, .bend = 34, .turn = 0, .sink = 0, .step = 0, .sit = 1, .head = 30};
constexpr FightPose drawing{.left = {88, 10, 4}, .right = {74, 34, 128}, .bend = 2, .turn = 40, .step = 0.18f};
// Differs from `drawing` mainly in the right arm: out goes from 34 to 62 and elbow from 128 to
// 100. fight_shoot passes between the two in 0.05 of 1.1 seconds, about 0.055 seconds, which makes
// the release a snap.
constexpr FightPose loosed{.left = {90, 12, 4}, .right = {52, 62, 100}, .bend = 0, .turn = 46, .step = 0.18f};
constexpr FightPose turned{
    .left = {60, 60, 10}, .right = {70, 60, 8}, .bend = 10, .turn = 180, .sink = 0.06f, .hop = 0.05f};
// 336 is -24 + 360, the facing of the ready stance after one full turn. Angles are mixed as plain
// numbers, so writing -24 here would make the body turn back from 180 instead of completing the
// circle.
constexpr FightPose turnedAround{.left = {30, 30, 40}, .right = {46, 30, 20}, .bend = 14, .turn = 336, .sink = 0.08f};
constexpr FightPose bashing{
    .left = {82, -4, 54}, .right = {6, 24, 40}, .bend = 24, .turn = 26, .sink = 0.1f, .go = 0.16f, .step = 0.26f};
constexpr FightPose cheering{.left = {150, 26, 20},
                             .right = {158, 20, 14},
                             .bend = -8,
                             .turn = 0,
                             .sink = 0,
                             .step = 0.08f,
                             .hop = 0.08f,
                             .head = -14};
constexpr FightPose running{.left = {30, 30, 80}, .right = {-10, 34, 70}, .bend = 26, .sink = 0.07f, .step = 0.2f};

struct Motion {
    const char* name;
    float seconds;
    std::vector<FightKey> keys;
    bool loops = false;
};

ArmPose Mix(ArmPose a, ArmPose b, float part) {
    const auto mix = [=](float from, float to) { return from + (to - from) * part; };
    return {mix(a.forward, b.forward), mix(a.out, b.out), mix(a.elbow, b.elbow)};
}

// Goes through the plain numbers by member pointer. A new float in FightPose must be added to this
// list, or mixed poses silently keep its default. As an example, 0.4 of the way from `ready` to
// `low` gives bend 10 + 6 * 0.4 = 12.4.
FightPose Mix(const FightPose& a, const FightPose& b, float part) {
    FightPose pose;
    for (float FightPose::*const value : {&FightPose::bend, &FightPose::turn, &FightPose::sink, &FightPose::go,
                                          &FightPose::step, &FightPose::hop, &FightPose::sit, &FightPose::head})
        pose.*value = a.*value + (b.*value - a.*value) * part;
    pose.left = Mix(a.left, b.left, part);
    pose.right = Mix(a.right, b.right, part);
    return pose;
}

// Needs at least one key, and keys sorted by rising phase. Takes the first key at or after
// `phase`; before the first key or past the last one, the nearest pose is held.
FightPose GetPose(const std::vector<FightKey>& keys, float phase) {
    const auto next = std::ranges::find_if(keys, [=](const FightKey& key) { return key.phase >= phase; });
    if (next == keys.begin() || next == keys.end())
        return next == keys.end() ? keys.back().pose : next->pose;
    // `next` is not the first key here, so stepping back is valid. In fight_hurt, phase 0.1 lies
    // midway between the keys at 0 and 0.2, so bend is halfway from 10 to -14, at -2. Two
    // neighbouring keys with the same pose hold it still.
    const FightKey& before = *(next - 1);
    return Mix(before.pose, next->pose, SmoothStep(before.phase, next->phase, phase));
}

// Spreads one pose over the skeleton. Bend is shared 0.2, 0.5 and 0.3 between hips and the two
// spine bones, and turn 0.6, 0.2 and 0.2, so each adds up to the whole. `up` fades out the
// standing share of the hips as `sit` grows, leaving a backward tilt of 12 degrees.
void Take(Poser& pose, const FightPose& wanted, float phase) {
    const float breath = Wave(phase * 2), up = 1 - wanted.sit;
    pose.hips += {0, wanted.hop - wanted.sink - 0.585f * wanted.sit + 0.004f * breath, wanted.go - 0.05f * wanted.sit};
    pose.Turn("Hips", {wanted.bend * 0.2f * up - 12 * wanted.sit, wanted.turn * 0.6f, 0});
    pose.Turn("Spine", {wanted.bend * 0.5f, wanted.turn * 0.2f, 0});
    pose.Turn("Spine1", {wanted.bend * 0.3f + breath, wanted.turn * 0.2f, 0});
    // Keep the eyes on the opponent.
    const float back = wanted.turn > 90 ? 0 : -wanted.turn;
    // Neck and head undo 0.9 of the body's turn: at -24 they turn 9.6 and 12 degrees the other
    // way. Past 90 degrees `back` is 0 and the head goes round with the body, as in fight_spin.
    // They also undo 0.6 of the bend while standing, but none when seated, so the head hangs.
    pose.Turn("Neck", {wanted.head * 0.4f - wanted.bend * 0.3f * up, back * 0.4f, 0});
    pose.Turn("Head", {wanted.head * 0.6f - wanted.bend * 0.3f * up, back * 0.5f, 0});
    for (const float x : {-1.f, 1.f}) {
        const std::string side = x < 0 ? "Left" : "Right";
        // Foot targets start from the skeleton's own foot position, not from the moved hips, which
        // is why sinking or leaning leaves the feet in place.
        Vector3 ankle = pose.skeleton.GetPosition(pose.skeleton.Find(side + "Foot"));
        ankle += Vector3{0.03f * x, wanted.hop, -x * wanted.step + 0.24f * wanted.sit};
        pose.PlaceFoot(side, ankle, 0, 0);
        const ArmPose& arm = x < 0 ? wanted.left : wanted.right;
        pose.PlaceArm(side, arm.forward + breath, arm.out, arm.elbow);
    }
    pose.PlaceSkirt(3 + breath);
    pose.PlaceHair(phase, 4, wanted.bend * 0.3f);
}

// Clips meant to follow each other share their border pose: fight_guard_start ends in `shielded`,
// where fight_guard, fight_guard_hit and fight_guard_end begin. `low`, `tired` and `praying` link
// their groups likewise. Looping entries start and end in the same pose, so the repeat shows no
// jump. Keep both when editing keys.
const std::vector<Motion>& GetMotions() {
    // In fight_spin the keys at 0.7 and 0.71 are 0.01 seconds apart, so the drop from 336 to 30
    // degrees passes almost at once; a wider gap would show the body unwinding.
    static const std::vector<Motion> motions = {
        {"fight_ready", 2, {{0, ready}, {0.5f, Mix(ready, low, 0.4f)}, {1, ready}}, true},
        {"fight_step_back", 0.5f, {{0, ready}, {0.3f, Mix(low, hurt, 0.3f)}, {0.7f, low}, {1, ready}}},
        {"fight_step_side", 0.6f, {{0, ready}, {0.5f, low}, {1, ready}}, true},
        {"fight_hurt", 0.5f, {{0, ready}, {0.2f, hurt}, {0.5f, hurt}, {1, ready}}},
        {"fight_hurt_much", 0.9f, {{0, ready}, {0.12f, hurt}, {0.4f, Mix(hurt, low, 0.4f)}, {0.7f, low}, {1, ready}}},
        {"fight_guard_start", 0.25f, {{0, ready}, {1, shielded}}},
        {"fight_guard", 1, {{0, shielded}, {0.5f, Mix(shielded, low, 0.15f)}, {1, shielded}}, true},
        {"fight_guard_hit", 0.4f, {{0, shielded}, {0.25f, Mix(shielded, hurt, 0.35f)}, {1, shielded}}},
        {"fight_guard_end", 0.3f, {{0, shielded}, {1, ready}}},
        {"fight_dodge_start", 0.25f, {{0, ready}, {1, low}}},
        {"fight_dodge", 0.7f, {{0, low}, {0.5f, Mix(low, ducked, 0.3f)}, {1, low}}, true},
        {"fight_dodge_hit", 0.6f, {{0, low}, {0.25f, ducked}, {0.6f, ducked}, {1, low}}},
        {"fight_dodge_end", 0.25f, {{0, low}, {1, ready}}},
        {"fight_fall", 0.9f, {{0, ready}, {0.2f, hurt}, {1, tired}}},
        {"fight_down", 3, {{0, tired}, {0.5f, tired}, {1, tired}}, true},
        {"fight_rise", 0.9f, {{0, tired}, {1, ready}}},
        {"fight_strike", 0.8f, {{0, ready}, {0.25f, lifted}, {0.42f, struck}, {0.65f, struck}, {1, ready}}},
        {"fight_chant_start", 0.4f, {{0, ready}, {1, praying}}},
        {"fight_chant", 1.6f, {{0, praying}, {0.5f, Mix(praying, casting, 0.12f)}, {1, praying}}, true},
        {"fight_cast", 0.9f, {{0, praying}, {0.25f, casting}, {0.65f, casting}, {1, ready}}},
        {"fight_spin",
         1,
         {{0, ready}, {0.2f, lifted}, {0.45f, turned}, {0.7f, turnedAround}, {0.71f, struck}, {1, ready}}},
        {"fight_shoot",
         1.1f,
         {{0, ready}, {0.3f, drawing}, {0.6f, drawing}, {0.65f, loosed}, {0.8f, loosed}, {1, ready}}},
        {"fight_bash", 0.7f, {{0, ready}, {0.25f, shielded}, {0.45f, bashing}, {0.65f, bashing}, {1, ready}}},
        {"fight_cheer", 1.1f, {{0, ready}, {0.2f, low}, {0.45f, cheering}, {0.7f, cheering}, {1, ready}}},
    };
    return motions;
}

} // namespace

std::vector<Clip> MakeFighting(const Model& skeleton) {
    std::vector<Clip> clips;
    for (const Motion& motion : GetMotions())
        clips.push_back(Record(
            skeleton, motion.name, motion.seconds,
            [&](Poser& pose, float phase) { Take(pose, GetPose(motion.keys, phase), phase); }, motion.loops));
    // Running is computed from the phase instead of keys, so it stands outside the table and comes
    // last in the result.
    clips.push_back(Record(
        skeleton, "fight_run", 0.6f,
        [](Poser& pose, float phase) {
            FightPose step = running;
            // A negative step puts the right foot ahead, so the changing sign swaps the legs.
            step.step *= Wave(phase);
            // The absolute value keeps the feet from going below the ground and lifts the body on
            // both halves of the wave, by at most 0.04 metres.
            step.hop = 0.04f * std::abs(Wave(phase, 0.25f));
            Take(pose, step, phase);
        },
        true));
    return clips;
}

} // namespace world
