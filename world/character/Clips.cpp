/*
 * Turns procedural poses into the idle, wave, walk and run clips, and builds a smile clip from
 * explicit key frames. `MakeHumanClips` gives `Record` a function of the phase for each clip.
 * Walking and running share `PoseGait`, which derives the whole body from the phase and a `Gait`,
 * so the two differ only in their constants.
 */
#include "world/character/Poser.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

// The parameters of a walk cycle. Angles are in degrees, lengths in metres.
struct Gait {
    float seconds; // of one cycle: two steps
    float stride;  // distance that a foot moves back on the ground
    float stance;  // fraction of the cycle in which the foot is on the ground
    float lift;    // height of the ankle during the swing
    float lean, bob, sway;
    float armSwing, elbow, armOut;
    float hairSwing;
};
constexpr Gait walkGait{0.96f, 0.46f, 0.6f, 0.075f, 3, 0.012f, 0.012f, 26, 14, 14, 5};
constexpr Gait runGait{0.62f, 0.62f, 0.36f, 0.17f, 13, 0.03f, 0.008f, 48, 82, 16, 12};

void PoseGait(Poser& pose, const Gait& gait, float phase) {
    const float weight = Wave(phase, 0.05f); // 1: the weight is on the right foot
    pose.hips +=
        {gait.sway * weight, -0.012f - gait.lean * 0.0012f + gait.bob * std::cos(phase * 2 * fullTurn + 2.4f), 0};
    // The twists along the spine add up to zero at the head (-6 + 5 + 6 - 3 - 2), and so do the
    // rolls, so the head keeps facing ahead while hips and chest turn against each other.
    pose.Turn("Hips", {gait.lean * 0.4f, -6 * std::cos(phase * fullTurn), -2.f * weight});
    pose.Turn("Spine", {gait.lean * 0.4f, 5 * std::cos(phase * fullTurn), 1.5f * weight});
    pose.Turn("Spine1", {gait.lean * 0.2f, 6 * std::cos(phase * fullTurn), 1.5f * weight});
    pose.Turn("Neck", {-gait.lean * 0.4f, -3 * std::cos(phase * fullTurn), 0});
    pose.Turn("Head", {-gait.lean * 0.4f, -2 * std::cos(phase * fullTurn), -weight});
    for (const float side : {-1.f, 1.f}) {
        const std::string name = side < 0 ? "Left" : "Right";
        float own = phase + (side < 0 ? 0.5f : 0.f); // the foot touches down at 0
        own -= std::floor(own);
        const Vector3 rest = pose.skeleton.GetPosition(pose.skeleton.Find(name + "Foot"));
        Vector3 ankle{rest.x * 0.85f, rest.y, 0};
        float pitch = 0, toes = 0;
        if (own < gait.stance) {
            const float part = own / gait.stance;
            // The foot moves back at a constant speed, as the ground does under a moving body:
            // 0.46 m in 0.6 * 0.96 s when walking, about 0.8 m/s.
            ankle.z = gait.stride * (0.5f - part);
            pitch = -14 * (1 - SmoothStep(0, 0.2f, part)) + 34 * SmoothStep(0.6f, 1, part);
            toes = -30 * SmoothStep(0.6f, 1, part);
            ankle.y += 0.06f * SmoothStep(0.6f, 1, part) + 0.008f * (1 - SmoothStep(0, 0.2f, part));
        } else {
            const float part = (own - gait.stance) / (1 - gait.stance), way = SmoothStep(-0.15f, 1.05f, part);
            ankle.z = gait.stride * (way - 0.5f);
            ankle.y += gait.lift * std::sin(part * fullTurn / 2) + 0.06f * (1 - part) + 0.008f * part;
            // Pitch, toes and the added ankle height start from the values at the end of the
            // stance (34, -30, 0.06) and end at those of touchdown (-14, 0, 0.008). Change both
            // branches together, or the foot jerks.
            pitch = 34 + (-14 - 34) * SmoothStep(0.1f, 1, part) +
                    gait.lift * 180 * std::sin(part * fullTurn / 2) * (1 - part);
            toes = -30 * (1 - SmoothStep(0, 0.3f, part));
        }
        pose.PlaceFoot(name, ankle, pitch, toes);
        // -1 when this side's foot touches down in front, so each arm swings against its own leg.
        const float swing = std::cos((own + 0.5f) * fullTurn);
        pose.PlaceArm(name, gait.armSwing * swing + gait.elbow * -0.12f, gait.armOut,
                      gait.elbow + gait.armSwing * 0.35f * (1 + swing));
    }
    pose.PlaceSkirt(gait.hairSwing * 0.3f * (1 + Wave(phase * 2)));
    pose.PlaceHair(phase, gait.hairSwing, gait.lean * 1.1f);
}

} // namespace

std::vector<Clip> MakeHumanClips(const Model& skeleton) {
    return {
        Record(skeleton, "idle", 4, [](Poser& pose, float phase) { pose.Stand(phase); }),
        Record(skeleton, "wave", 4, [](Poser& pose, float phase) { pose.WaveHand(phase); }),
        Record(skeleton, "walk", walkGait.seconds, [](Poser& pose, float phase) { PoseGait(pose, walkGait, phase); }),
        Record(skeleton, "run", runGait.seconds, [](Poser& pose, float phase) { PoseGait(pose, runGait, phase); })};
}

Clip MakeSmile(const Model& skeleton, const Mesh& mesh) {
    Clip clip{"smile", true, {0, 1.4f, 1.46f, 1.52f, 1.62f, 3.1f, 3.16f, 3.2f, 3.28f, 4}, {}};
    Track track{Track::Morphs, skeleton.Find("Body"), {}};
    // One entry for each time above, giving two blinks. The values are stored key by key, with one
    // per morph in the mesh's order.
    for (const float closed : {0.f, 0.f, 1.f, 1.f, 0.f, 0.f, 1.f, 1.f, 0.f, 0.f})
        for (const Morph& morph : mesh.morphs)
            track.values.push_back(morph.name == "blink" ? closed : morph.name == "smile" ? 0.6f : 0);
    clip.tracks.push_back(std::move(track));
    return clip;
}

} // namespace world
