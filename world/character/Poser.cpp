/*
 * Computes poses of the human skeleton and samples them into animation clips. A Poser holds a
 * rotation per bone, relative to its parent, and a movable hip position; the Get functions combine
 * these along the chain of parents. The functions for limbs work from the current state of the
 * bones above, so hips and spine come first, then feet and arms, and the skirt after the legs.
 * Stand is a whole pose in this order, WaveHand changes it, and Record calls such a pose function
 * for each key.
 */
#include "world/character/Poser.h"

#include <algorithm>

namespace world {

Poser::Poser(const Model& model) : skeleton(model), rotations(model.nodes.size()) {
    hips = skeleton.nodes[skeleton.Find("Hips")].position;
}

void Poser::Turn(const std::string& bone, Vector3 degrees) {
    rotations[skeleton.Find(bone)] = Quaternion::Euler(degrees);
}

void Poser::Face(const std::string& bone, Vector3 degrees) {
    SetWorldRotation(skeleton.Find(bone), Quaternion::Euler(degrees));
}

Quaternion Poser::GetWorldRotation(int node) const {
    Quaternion result;
    // Climbs to the root, putting each parent's rotation in front. A node of -1 skips the loop, so
    // a root bone needs no special case in SetWorldRotation.
    for (; node >= 0; node = skeleton.nodes[node].parent)
        result = rotations[node] * result;
    return result;
}
Vector3 Poser::GetWorldPosition(int node) const {
    Vector3 result;
    for (int parent; node >= 0; node = parent) {
        parent = skeleton.nodes[node].parent;
        // A pose can shift the hips, so their current position replaces the one in the skeleton.
        const Vector3 own = skeleton.nodes[node].name == "Hips" ? hips : skeleton.nodes[node].position;
        result = own + (rotations[node] * result);
    }
    return result;
}
void Poser::SetWorldRotation(int node, Quaternion rotation) {
    // Takes the parents' rotation out of the wanted one. Parents turned later would carry this
    // bone along and spoil the result.
    rotations[node] = Inverse(GetWorldRotation(skeleton.nodes[node].parent)) * rotation;
}

void Poser::PlaceFoot(const std::string& side, Vector3 target, float pitch, float toes) {
    const int thigh = skeleton.Find(side + "UpLeg"), shin = skeleton.Find(side + "Leg"),
              foot = skeleton.Find(side + "Foot");
    const Vector3 hip = GetWorldPosition(thigh);
    const float a = Length(skeleton.nodes[shin].position), b = Length(skeleton.nodes[foot].position);
    Vector3 way = target - hip;
    // Stops just short of the full reach, so the knee keeps a slight bend. With both bones 0.4
    // long, a target 1 away is brought to 0.7984.
    const float length = std::min(Length(way), (a + b) * 0.998f);
    way = Normalize(way);
    // The law of cosines gives how far along the way the knee lies: with bones of 0.4 and a length
    // of 0.6 it is 0.3, and the knee stands out by 0.26. The target must not coincide with the
    // hip, as the length is a divisor.
    const float along = (a * a - b * b + length * length) / (2 * length);
    // The part of forward at right angles to the way, so the knee bends to the front.
    const Vector3 front = Normalize(Vector3::Forward() - way * Dot(way, Vector3::Forward()));
    const Vector3 knee = hip + way * along + front * std::sqrt(std::max(a * a - along * along, 0.f));
    SetWorldRotation(thigh, Quaternion::FromToRotation(skeleton.nodes[shin].position, knee - hip));
    SetWorldRotation(shin, Quaternion::FromToRotation(skeleton.nodes[foot].position, hip + way * length - knee));
    // `pitch` is relative to the world, whatever the shin does; `toes` is relative to the foot.
    SetWorldRotation(foot, Quaternion::Euler({pitch, 0, 0}));
    rotations[skeleton.Find(side + "ToeBase")] = Quaternion::Euler({toes, 0, 0});
}

void Poser::PlaceArm(const std::string& side, float forward, float out, float elbow) {
    const float x = side == "Left" ? -1.f : 1.f;
    const auto direction = [&](float f, float o) {
        const float a = f * fullTurn / 360, b = o * fullTurn / 360;
        return Vector3{std::sin(b) * x, -std::cos(b) * std::cos(a), std::cos(b) * std::sin(a)};
    };
    AimArm(side, direction(forward, out), direction(forward + elbow, out * 0.45f), 0, 14 + elbow * 0.45f);
}

void Poser::AimArm(const std::string& side, Vector3 upper, Vector3 lower, float twist, float fingers) {
    const float x = side == "Left" ? -1.f : 1.f;
    const int arm = skeleton.Find(side + "Arm"), forearm = skeleton.Find(side + "ForeArm");
    // Both directions are relative to the chest, so the arms follow the turns of the spine, and
    // the forearm does not inherit the turn of the upper arm.
    const Quaternion chest = GetWorldRotation(skeleton.nodes[arm].parent);
    const Vector3 rest = Normalize(skeleton.nodes[forearm].position);
    SetWorldRotation(arm, chest * Quaternion::FromToRotation(rest, upper));
    // Half the twist goes into the forearm and the hand adds the other half: -80 becomes -40 in
    // each.
    SetWorldRotation(forearm, chest * Quaternion::FromToRotation(rest, lower) * Quaternion::AngleAxis(twist / 2, rest));
    rotations[skeleton.Find(side + "Hand")] = Quaternion::AngleAxis(twist / 2, rest);
    for (const char* finger : {"Index", "Middle", "Ring", "Pinky"})
        for (const char* joint : {"1", "2"})
            Turn(side + "Hand" + finger + joint, {0, 0, -x * fingers});
}

void Poser::PlaceSkirt(float lag) {
    const Quaternion left = rotations[skeleton.Find("LeftUpLeg")], right = rotations[skeleton.Find("RightUpLeg")];
    for (int i = 0; i < skirtChains; ++i) {
        const float angle = fullTurn * static_cast<float>(i) / skirtChains;
        const Vector3 out{std::sin(angle), 0, std::cos(angle)};
        float push = 0;
        for (const float side : {-1.f, 1.f}) {
            const Vector3 leg = (side < 0 ? left : right) * Vector3{0, -1, 0};
            // This is 1 for chains at the leg's own side, 0.75 in front and behind, and 0 at the
            // opposite side.
            const float near = std::clamp(0.75f + out.x * side, 0.f, 1.f); // influence of the leg at this side
            push = std::max(push, Dot(leg, out) * near);
        }
        // `push` is the sine of the leg's lean towards the chain, weighted by `near`: 0.5 gives 30
        // degrees. It starts at 0, so a leg leaning away does not pull the chain inwards.
        const float degrees = std::asin(std::clamp(push, 0.f, 0.9f)) * 360 / fullTurn;
        const Vector3 axis = Cross(Vector3{0, -1, 0}, out);
        const std::string name = "PhysicalBottom" + std::to_string(i + 1);
        rotations[skeleton.Find(name + "_1")] = Quaternion::AngleAxis(degrees * 0.85f + lag, axis);
        rotations[skeleton.Find(name + "_2")] = Quaternion::AngleAxis(degrees * -0.25f + lag, axis);
    }
}

void Poser::PlaceHair(float phase, float swing, float back) {
    for (int i = 1; i <= 4; ++i) {
        const float late = static_cast<float>(i) * -0.09f;
        Turn("PhysicalBackHair" + std::to_string(i),
             {back + swing * 0.6f * Wave(phase * 2, late), 0, swing * Wave(phase, late)});
    }
    for (const char* side : {"PhysicalHairLeft", "PhysicalHairRight"})
        for (int i = 1; i <= 2; ++i)
            Turn(side + std::to_string(i),
                 {back * 0.4f + swing * 0.5f * Wave(phase * 2, static_cast<float>(i) * -0.12f), 0, 0});
}

void Poser::Stand(float phase) {
    const float breath = Wave(phase * 2), shift = Wave(phase);
    // Adds to the current position, so a second call on the same Poser would shift the hips
    // further.
    hips += {0.012f * shift, -0.006f + 0.002f * breath, 0};
    Turn("Hips", {0, 2 * shift, -1.5f * shift});
    Turn("Spine", {-0.8f * breath, 0, 1.2f * shift});
    Turn("Spine1", {-1.2f * breath, 0, shift});
    Turn("Neck", {0.8f * breath, 0, 0});
    Turn("Head", {1.2f * breath, 5 * Wave(phase, 0.1f), 3 * Wave(phase, 0.2f)});
    for (const float side : {-1.f, 1.f}) {
        const std::string name = side < 0 ? "Left" : "Right";
        // Taken from the skeleton, not from the pose, so the feet stay put while the hips sway.
        Vector3 ankle = skeleton.GetPosition(skeleton.Find(name + "Foot"));
        ankle.x += side * 0.012f;
        PlaceFoot(name, ankle, 0, 0);
        PlaceArm(name, 2 + 1.5f * breath, 20 + breath, 16 + 2 * breath);
    }
    PlaceSkirt(1 + breath);
    PlaceHair(phase, 2.5f, 0);
}

void Poser::WaveHand(float phase) {
    Stand(phase);
    const float wave = Wave(phase * 5);
    Turn("Head", {-2, 4, -7 + 1.5f * wave});
    AimArm("Right", Normalize(Vector3{0.86f, -0.28f, 0.3f}), Normalize(Vector3{0.28f + 0.24f * wave, 1, 0.2f}), -80, 3);
}

Clip Record(const Model& skeleton, const std::string& name, float seconds,
            const std::function<void(Poser&, float)>& pose, bool loops) {
    Clip clip{name, loops, {}, {}};
    // Takes 15 steps a second but at least 16: 2 seconds give 30 steps and 31 keys, half a second
    // gives 16 steps.
    const int count = std::max(static_cast<int>(std::lround(seconds * 15)), 16);
    clip.tracks.push_back({Track::Position, skeleton.Find("Hips"), {}});
    for (int i = skeleton.firstBone + 1; i < static_cast<int>(skeleton.nodes.size()); ++i)
        clip.tracks.push_back({Track::Rotation, i, {}});
    for (int key = 0; key <= count; ++key) {
        const float phase = static_cast<float>(key) / static_cast<float>(count);
        // A new Poser for each key keeps changes such as the hip shift in Stand from adding up.
        Poser poser(skeleton);
        pose(poser, loops && key == count ? 0 : phase); // a loop ends with its first pose
        clip.times.push_back(phase * seconds);
        clip.tracks[0].values.insert(clip.tracks[0].values.end(), {poser.hips.x, poser.hips.y, poser.hips.z});
        for (std::size_t i = 1; i < clip.tracks.size(); ++i) {
            const Quaternion q = poser.rotations[clip.tracks[i].node];
            clip.tracks[i].values.insert(clip.tracks[i].values.end(), {q.x, q.y, q.z, q.w});
        }
    }
    return clip;
}

} // namespace world
