// Mining animations, with the pick in both hands.

#include "world/character/Poser.h"

namespace world {
namespace {

// Angles in degrees: how far the upper arms are raised and the elbows bent, the pick's elevation, and how far the back
// leans forward.
struct PickPose {
    float forward, elbow, pick, lean;
};
constexpr PickPose carriedPick{24, 50, 40, 0}, raisedPick{128, 48, 125, -12}, struckPick{46, 18, -14, 26};

PickPose MixPicks(const PickPose& a, const PickPose& b, float part) {
    return {std::lerp(a.forward, b.forward, part), std::lerp(a.elbow, b.elbow, part), std::lerp(a.pick, b.pick, part),
            std::lerp(a.lean, b.lean, part)};
}

void HoldPick(Poser& pose, const PickPose& pick) {
    pose.Stand(0);
    pose.Turn("Spine", {pick.lean * 0.5f, 0, 0});
    pose.Turn("Spine1", {pick.lean * 0.5f, 0, 0});
    pose.Turn("Head", {4 - pick.lean * 0.4f, 0, 0});
    pose.PlaceArm("Right", pick.forward, -14, pick.elbow);
    pose.PlaceArm("Left", pick.forward + 4, -22, pick.elbow);
    pose.Face("Weapon", {-pick.pick, 0, 0});
}

} // namespace

// The pick hits in the middle of the loop, when the client shows the sparks.
std::vector<Clip> MakeDigging(const Model& skeleton) {
    return {Record(
                skeleton, "dig_start", 0.9f,
                [](Poser& pose, float phase) {
                    HoldPick(pose, MixPicks(carriedPick, raisedPick, SmoothStep(0.2f, 1, phase)));
                },
                false),
            Record(skeleton, "dig", 1.2f, [](Poser& pose, float phase) {
                const float blow = SmoothStep(0.24f, 0.42f, phase) * (1 - SmoothStep(0.56f, 0.96f, phase));
                HoldPick(pose, MixPicks(raisedPick, struckPick, blow));
            })};
}

} // namespace world
