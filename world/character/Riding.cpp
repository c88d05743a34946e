// Animations of riders, who sit astride.

#include "world/character/Poser.h"

namespace world {
namespace {

// Poses a rider. `speed` is 0 on a standing mount, and 1 on a running one, whose steps bend the rider's back.
void SitAstride(Poser& pose, float phase, float speed) {
    const float breath = Wave(phase), lean = 4 + 10 * speed;
    pose.hips += {0, 0.018f * speed * breath, 0};
    pose.Turn("Spine", {lean * 0.5f + speed * 3 * breath, 0, 0});
    pose.Turn("Spine1", {lean * 0.5f + breath, 0, 0});
    pose.Turn("Neck", {-lean * 0.5f, 0, 0});
    pose.Turn("Head", {-lean * 0.4f - speed * 2 * breath, (1 - speed) * 7 * Wave(phase, 0.2f), 0});
    for (const float x : {-1.f, 1.f}) {
        const std::string side = x < 0 ? "Left" : "Right";
        const Vector3 hip = pose.skeleton.GetPosition(pose.skeleton.Find(side + "UpLeg"));
        pose.PlaceFoot(side, hip + Vector3{0.27f * x, -0.44f, 0.17f}, 6 - 10 * speed, 0);
        pose.PlaceArm(side, 32 + 8 * speed + 2 * breath, 9, 38);
    }
    pose.PlaceSkirt(4);
    pose.PlaceHair(phase, 3 + 7 * speed, 14 * speed);
}

} // namespace

std::vector<Clip> MakeRiding(const Model& skeleton) {
    return {Record(skeleton, "ride_sit", 3, [](Poser& pose, float phase) { SitAstride(pose, phase, 0); }),
            Record(skeleton, "ride_run", 0.5f, [](Poser& pose, float phase) { SitAstride(pose, phase, 1); })};
}

} // namespace world
