/*
 * Builds the clips for everyday gestures, work loops and sitting. For each moment, MakeGestures
 * first puts the Poser into its standing pose and then lets one function change it according to
 * the phase, which runs from 0 to 1. The functions work through a few shared helpers for arms,
 * head, back and feet, and keep no state between moments. One-shot gestures scale their movement
 * with Swell, so they begin and end at rest, while most loops hold their working pose throughout.
 * Sitting is driven by a separate amount, so one function serves sitting down, staying seated and
 * standing up.
 */
#include "world/character/Poser.h"

#include <algorithm>

namespace world {
namespace {

// Rises from 0 to 1 and falls back. `in` and `out` are the fractions of the animation that this takes.
float Swell(float phase, float in = 0.2f, float out = 0.2f) {
    // The product reaches a full 1 only if `in` and `out` add up to no more than 1. With 0.35 for
    // both, as in Bow, it stays at 1 from phase 0.35 to 0.65.
    return SmoothStep(0, in, phase) * (1 - SmoothStep(1 - out, 1, phase));
}

struct Arm {
    float forward, out, elbow;
};
constexpr Arm atEase{2, 20, 16};

// Blends from `atEase`, not from the arms' current position. Halfway into a bow, forward is 2 + 28
// * 0.5 = 16 and out is 20 - 12 * 0.5 = 14.
void PlaceArms(Poser& pose, Arm left, Arm right, float amount = 1) {
    const auto place = [&](const char* side, Arm arm) {
        pose.PlaceArm(side, atEase.forward + (arm.forward - atEase.forward) * amount,
                      atEase.out + (arm.out - atEase.out) * amount, atEase.elbow + (arm.elbow - atEase.elbow) * amount);
    };
    place("Left", left);
    place("Right", right);
}
void PlaceArms(Poser& pose, Arm both, float amount = 1) { PlaceArms(pose, both, both, amount); }

// The two shares add up to 1, so callers give the whole turn of the head relative to the chest.
void TurnHead(Poser& pose, Vector3 degrees) {
    pose.Turn("Neck", degrees * 0.35f);
    pose.Turn("Head", degrees * 0.65f);
}
// Positive bends forward, negative leans back as in Stretch. The hips are not turned, so the legs
// are unaffected.
void Bend(Poser& pose, float degrees) {
    pose.Turn("Spine", {degrees * 0.6f, 0, 0});
    pose.Turn("Spine1", {degrees * 0.4f, 0, 0});
}

// Sets the pose at one moment of a hop: raises the feet by `height`, and lowers the hips towards them by `bend`, both
// in metres.
void Hop(Poser& pose, float height, float bend) {
    pose.hips.y += height - bend;
    for (const char* side : {"Left", "Right"}) {
        Vector3 ankle = pose.skeleton.GetPosition(pose.skeleton.Find(std::string(side) + "Foot"));
        ankle.y += height;
        // The foot's angle grows with the height and stops at 30 from 0.125 metres up; on the
        // ground it is 0.
        pose.PlaceFoot(side, ankle, 30 * std::min(height * 8, 1.f), 0);
    }
}

struct Seat {
    const char *sitDown, *sit, *standUp; // names of the animations
    float depth, lean;                   // how far the hips are lowered, in metres, and tilted back, in degrees
};
// The first seat is the ground. Its depth and tilt equal those used for `sit` in Fighting.cpp, as
// do the foot offsets in Sit, so change them together if the seated poses are to match.
constexpr Seat seats[] = {{"sit_down", "sit", "stand_up", 0.585f, 12},
                          {"chair_sit_down", "chair_sit", "chair_stand_up", 0.26f, 2}};

// `amount`: 0 stands, 1 sits.
void Sit(Poser& pose, const Seat& seat, float amount, float phase) {
    const float breath = Wave(phase);
    const float down = SmoothStep(0, 1, amount);
    // The sine is 0 at both ends and 1 halfway, so the hips swing back a further 0.14 metres only
    // while moving. The back bends up to 22 degrees more at the same time, as a counterweight.
    // Seated, 0.05 metres and 10 degrees remain.
    pose.hips += {0, -seat.depth * down, -0.14f * std::sin(down * fullTurn / 2) - 0.05f * down};
    pose.Turn("Hips", {-seat.lean * down, 0, 0});
    Bend(pose, 22 * std::sin(down * fullTurn / 2) + 10 * down + breath);
    TurnHead(pose, {-4 + breath, 0, 2 * breath});
    for (const float x : {-1.f, 1.f}) {
        const std::string side = x < 0 ? "Left" : "Right";
        Vector3 ankle = pose.skeleton.GetPosition(pose.skeleton.Find(side + "Foot"));
        // Scaled by `down`, the feet slide forward and slightly apart as the hips sink, without
        // leaving the floor.
        ankle += Vector3{0.03f * x, 0, 0.24f} * down;
        pose.PlaceFoot(side, ankle, 0, 0);
    }
    PlaceArms(pose, {38, 6, 42}, down);
    pose.PlaceSkirt(4 * down);
}

void Bow(Poser& pose, float phase) {
    const float amount = Swell(phase, 0.35f, 0.35f);
    Bend(pose, 38 * amount);
    TurnHead(pose, {14 * amount, 0, 0});
    PlaceArms(pose, {30, 8, 8}, amount);
}

// `jump` is the fraction of the current one of three jumps, 0.8 seconds each. Its sine arch gives
// 0.14 metres of height at the middle, with no crouch, and the full 0.05 metre crouch at take-off
// and landing, all scaled by `amount`.
void Rejoice(Poser& pose, float phase) {
    const float amount = Swell(phase, 0.12f, 0.15f), jump = phase * 3 - std::floor(phase * 3);
    Hop(pose, 0.14f * amount * std::sin(jump * fullTurn / 2), 0.05f * amount * (1 - std::sin(jump * fullTurn / 2)));
    PlaceArms(pose, {150 + 12 * Wave(phase * 3), 30, 20}, amount);
    TurnHead(pose, {-12 * amount, 0, 6 * amount * Wave(phase * 3)});
}

void Weep(Poser& pose, float phase) {
    const float amount = Swell(phase, 0.15f, 0.2f), sob = Wave(phase * 7);
    Bend(pose, (14 + 2 * sob) * amount);
    TurnHead(pose, {(24 + 3 * sob) * amount, 0, 4 * amount * Wave(phase * 2)});
    PlaceArms(pose, {58, 4, 128 + 4 * sob}, amount);
}

void Cheer(Poser& pose, float phase) {
    // Cutting off the negative half makes the fist rest between pumps. At full pump the right arm
    // goes from 130 to 160 and its elbow opens from 60 to 10.
    const float amount = Swell(phase, 0.15f, 0.2f), pump = std::max(Wave(phase * 3), 0.f);
    // Height 0 keeps the feet on the ground, so only the knees give.
    Hop(pose, 0, 0.03f * amount * pump);
    PlaceArms(pose, {10, 30, 60}, {130 + 30 * pump, 18, 60 - 50 * pump}, amount);
    TurnHead(pose, {-10 * amount, 10 * amount, 0});
}

// WaveHand has no strength to scale, so it is posed on a second Poser and blended in. Both use the
// same skeleton, which makes the rotations match by index. Only rotations are blended; the hips
// stay where standing put them.
void Greet(Poser& pose, float phase) {
    Poser waving(pose.skeleton);
    waving.WaveHand(phase);
    for (std::size_t i = 0; i < pose.rotations.size(); ++i)
        pose.rotations[i] = Slerp(pose.rotations[i], waving.rotations[i], Swell(phase, 0.12f, 0.15f));
}

// The cut at 0 lets the head dip and come back level, never tilting up between nods.
void Nod(Poser& pose, float phase) { TurnHead(pose, {22 * Swell(phase) * std::max(Wave(phase * 2), 0.f), 0, 0}); }
void Deny(Poser& pose, float phase) { TurnHead(pose, {4 * Swell(phase), 26 * Swell(phase) * Wave(phase * 3), 0}); }

void Clap(Poser& pose, float phase) {
    const float amount = Swell(phase, 0.12f, 0.15f), open = 0.5f + 0.5f * Wave(phase * 8);
    PlaceArms(pose, {44, -14 + 18 * open, 62}, amount);
    TurnHead(pose, {-4 * amount, 0, 5 * amount * Wave(phase * 2)});
}

void Ponder(Poser& pose, float phase) {
    const float amount = Swell(phase, 0.15f, 0.15f);
    PlaceArms(pose, {34, -16, 72}, {48, -8, 122}, amount);
    TurnHead(pose, {8 * amount, 8 * amount * Wave(phase), 9 * amount});
}

void Stretch(Poser& pose, float phase) {
    const float amount = Swell(phase, 0.3f, 0.3f);
    Bend(pose, -9 * amount);
    PlaceArms(pose, {165, 14, 18}, amount);
    TurnHead(pose, {-18 * amount, 0, 0});
}

// Looping work animations

void Hammer(Poser& pose, float phase) {
    // Three strokes, each a cosine over a skewed fraction. `raised` is 1 at the start, 0 about 68%
    // through, where the fraction to the power 1.8 is 0.5, and 1 again at the end, so strokes and
    // loops join up.
    const float raised = 0.5f + 0.5f * std::cos(std::pow(phase * 3 - std::floor(phase * 3), 1.8f) * fullTurn);
    Bend(pose, 12 - 5 * raised);
    PlaceArms(pose, {42, 0, 48}, {38 + 72 * raised, 10, 50 + 30 * raised});
    TurnHead(pose, {16 - 4 * raised, -4, 0});
}

void Knead(Poser& pose, float phase) {
    const float push = Wave(phase * 3);
    Bend(pose, 12 + 4 * push);
    PlaceArms(pose, {40 + 10 * push, -2, 46 - 12 * push}, {40 - 10 * push, -2, 46 + 12 * push});
    TurnHead(pose, {12, 6 * Wave(phase), 3 * push});
}

void Grind(Poser& pose, float phase) { // with a pestle
    Bend(pose, 8);
    // The right arm's two waves are a quarter apart, so the hand circles instead of swinging along
    // a line.
    PlaceArms(pose, {44, -10, 56}, {48 + 7 * Wave(phase * 4), -8 + 7 * Wave(phase * 4, 0.25f), 60});
    TurnHead(pose, {18, -6, 4 * Wave(phase)});
}

void Read(Poser& pose, float phase) { // reads a letter
    PlaceArms(pose, {36, -6, 78 + 2 * Wave(phase)}, {36, -6, 78 - 2 * Wave(phase)});
    TurnHead(pose, {18, 7 * Wave(phase * 2), 0});
}

void Strum(Poser& pose, float phase) {
    PlaceArms(pose, {30, 26, 92}, {28 + 9 * Wave(phase * 6), 2, 74});
    TurnHead(pose, {8, -14 + 4 * Wave(phase), 7 * Wave(phase * 2)});
    pose.Turn("Spine1", {0, 0, 3 * Wave(phase * 2)});
}

void KeepWatch(Poser& pose, float phase) { // hands behind the back
    Bend(pose, -4);
    PlaceArms(pose, {-26, 14, 30});
    // Looks to one side from phase 0.2 to 0.35, ahead from 0.45 to 0.55, to the other side from
    // 0.65 to 0.8, and ahead again from 0.9. Starting and ending at 0 keeps the loop smooth.
    const float glance = SmoothStep(0.1f, 0.2f, phase) - SmoothStep(0.35f, 0.45f, phase) -
                         SmoothStep(0.55f, 0.65f, phase) + SmoothStep(0.8f, 0.9f, phase);
    TurnHead(pose, {-2, 34 * glance, 0});
}

void Measure(Poser& pose, float phase) { // measures cloth held between both hands
    const float wide = 0.5f + 0.5f * Wave(phase * 2);
    PlaceArms(pose, {50, 2 + 34 * wide, 40});
    TurnHead(pose, {10, 16 * Wave(phase * 2, 0.2f), 6});
}

void Clasp(Poser& pose, float phase) { // hands in front of the belt
    Bend(pose, 6 + Wave(phase * 2));
    PlaceArms(pose, {26, -12, 46});
    TurnHead(pose, {2, 8 * Wave(phase, 0.1f), 3 * Wave(phase)});
}

// Loops despite using Swell, so the hand comes down between looks. The left arm blends from
// `atEase` to itself and stays put.
void PeerOut(Poser& pose, float phase) { // a hand over the eyes
    const float amount = Swell(phase, 0.2f, 0.25f);
    PlaceArms(pose, atEase, {88, 14, 118}, amount);
    TurnHead(pose, {-3 * amount, 26 * amount * Wave(phase), 0});
}

struct Gesture {
    const char* name;
    float seconds;
    void (*pose)(Poser&, float);
    bool loops = false;
};
// A new gesture needs only a function and a row here; clips come out in this order.
constexpr Gesture gestures[] = {
    {"bow", 2.2f, Bow},
    {"rejoice", 2.4f, Rejoice},
    {"weep", 4, Weep},
    {"cheer", 2.4f, Cheer},
    {"greet", 3, Greet},
    {"nod", 1.6f, Nod},
    {"deny", 1.8f, Deny},
    {"clap", 2.6f, Clap},
    {"ponder", 4, Ponder},
    {"stretch", 3, Stretch},
    {"hammer", 3, Hammer, true},
    {"knead", 3, Knead, true},
    {"grind", 4, Grind, true},
    {"read", 5, Read, true},
    {"strum", 4, Strum, true},
    {"guard", 8, KeepWatch, true},
    {"measure", 4, Measure, true},
    {"clasp", 5, Clasp, true},
    {"peer", 5, PeerOut, true},
};

} // namespace

std::vector<Clip> MakeGestures(const Model& skeleton) {
    std::vector<Clip> clips;
    for (const Gesture& gesture : gestures)
        clips.push_back(Record(
            skeleton, gesture.name, gesture.seconds,
            [&](Poser& pose, float phase) {
                // Has to come first, since the gestures change only parts of the pose and rely on
                // the rest already standing.
                pose.Stand(phase);
                gesture.pose(pose, phase);
            },
            gesture.loops));
    // The amount runs evenly from `from` to `to`, and Sit eases it. Equal ends mean a steady pose,
    // where only the breath moves, and that is the case that loops.
    const auto addSit = [&](const Seat& seat, const char* name, float seconds, float from, float to) {
        clips.push_back(Record(
            skeleton, name, seconds,
            [=](Poser& pose, float phase) {
                pose.Stand(phase);
                Sit(pose, seat, from + (to - from) * phase, phase);
            },
            from == to));
    };
    for (const Seat& seat : seats) {
        addSit(seat, seat.sitDown, 0.8f, 0, 1);
        addSit(seat, seat.sit, 4, 1, 1);
        addSit(seat, seat.standUp, 0.8f, 1, 0);
    }
    return clips;
}

} // namespace world
