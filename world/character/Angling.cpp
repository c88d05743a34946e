// Fishing animations, with the rod in the right hand. Both arms present the catch.

#include "world/character/Poser.h"

#include <algorithm>

namespace world {
namespace {

// Angles in degrees: how far the right upper arm is raised and its elbow bent, the rod's elevation, and how far the
// back leans forward.
struct RodPose {
    // `forward` also drives the left arm, and `lean` also tilts the head: see HoldRod.
    float forward, elbow, rod, lean;
};
// Negative leans bend the back backwards. The rod of `raised` is at 130 degrees, so it tilts back
// past the vertical.
constexpr RodPose resting{16, 62, 32, 2}, raised{70, 95, 130, -6}, thrown{52, 18, 8, 12}, pulling{30, 82, 72, -14};

RodPose MixRods(const RodPose& a, const RodPose& b, float part) {
    return {std::lerp(a.forward, b.forward, part), std::lerp(a.elbow, b.elbow, part), std::lerp(a.rod, b.rod, part),
            std::lerp(a.lean, b.lean, part)};
}

// `shake` is an angle in degrees, added to the right arm and the rod.
void HoldRod(Poser& pose, const RodPose& rod, float phase, float shake = 0) {
    pose.Stand(phase);
    // Two bones share the lean, 60 and 40 percent, and shake in opposite directions, so the sway
    // of the lower one is countered above it.
    pose.Turn("Spine", {rod.lean * 0.6f, 0, shake});
    pose.Turn("Spine1", {rod.lean * 0.4f, 0, -shake});
    // Takes back half of the lean: with -14, the head gets 6 + 7 = 13 degrees.
    pose.Turn("Head", {6 - rod.lean * 0.5f, 0, 0});
    pose.PlaceArm("Right", rod.forward + shake, 4, rod.elbow);
    // The left elbow follows the right one, 6 degrees further, but stops at 80: `resting` gives
    // 68, `raised` would give 101.
    pose.PlaceArm("Left", rod.forward * 0.9f + 10, -12, std::min(rod.elbow + 6, 80.f));
    pose.Face("Weapon", {-rod.rod - shake, 0, 0});
}

// The catch is held across the right hand, in front of the chest, and supported by the left hand.
void ShowCatch(Poser& pose, float phase, float height) {
    pose.Stand(phase);
    // Moves at twice the pace of the head.
    const float lift = 2 * Wave(phase * 2);
    pose.Turn("Head", {-4, 6 * Wave(phase), 4});
    pose.PlaceArm("Right", height + lift, -36, 56);
    pose.PlaceArm("Left", height + lift - 4, -6, 60);
    pose.Face("Weapon", {0, 0, 3 * Wave(phase)});
}

} // namespace

std::vector<Clip> MakeAngling(const Model& skeleton) {
    return {Record(
                skeleton, "fish_cast", 1.3f,
                [](Poser& pose, float phase) {
                    // The three windows don't overlap, so each mix starts from a finished pose. At
                    // phase 0.535, halfway through `forth`, the rod is at (130 + 8) / 2 = 69
                    // degrees.
                    const float back = SmoothStep(0, 0.4f, phase), forth = SmoothStep(0.45f, 0.62f, phase),
                                rest = SmoothStep(0.75f, 1, phase);
                    HoldRod(pose, MixRods(MixRods(MixRods(resting, raised, back), thrown, forth), resting, rest), 0);
                },
                false),
            Record(skeleton, "fish_wait", 4, [](Poser& pose, float phase) { HoldRod(pose, resting, phase); }),
            Record(
                skeleton, "fish_reel", 1.2f,
                [](Poser& pose, float phase) {
                    // The pull reaches 0.76 at phase 0.4 and sinks to 0.4, so the clip ends with
                    // the rod at 48 degrees, not at rest.
                    HoldRod(pose, MixRods(resting, pulling, SmoothStep(0, 0.4f, phase) * (1 - 0.6f * phase)), 0);
                },
                false),
            Record(skeleton, "fish_fight", 0.8f,
                   [](Poser& pose, float phase) {
                       // With a wave between -1 and 1, the part stays between 0.5 and 1, so the
                       // rod never gets back to rest.
                       HoldRod(pose, MixRods(resting, pulling, 0.75f + 0.25f * Wave(phase)), 0, 3 * Wave(phase * 2));
                   }),
            Record(
                skeleton, "fish_pull", 1.1f,
                [](Poser& pose, float phase) {
                    // Starts from the pose that `fish_fight` swings towards, and keeps `raised`
                    // from the middle to the end.
                    HoldRod(pose, MixRods(pulling, raised, SmoothStep(0.15f, 0.5f, phase)), 0);
                },
                false),
            Record(skeleton, "fish_sigh", 3,
                   [](Poser& pose, float phase) {
                       // The negative elevation lowers the rod's tip.
                       HoldRod(pose, {6, 20, -18, 16 + 2 * Wave(phase)}, phase);
                       pose.Turn("Head", {22, 8 * Wave(phase), 0});
                   }),
            Record(skeleton, "fish_show", 3, [](Poser& pose, float phase) { ShowCatch(pose, phase, 26); }),
            Record(skeleton, "fish_show_small", 3, [](Poser& pose, float phase) { ShowCatch(pose, phase, 42); }),
            Record(skeleton, "fish_show_giant", 3, [](Poser& pose, float phase) {
                pose.Stand(phase);
                pose.Turn("Head", {-10, 0, 5 * Wave(phase)});
                // Both arms get the same angles, unlike in ShowCatch, and the weapon isn't turned.
                pose.PlaceArm("Right", 8, 78 + 6 * Wave(phase * 2), 20);
                pose.PlaceArm("Left", 8, 78 + 6 * Wave(phase * 2), 20);
            })};
}

} // namespace world
