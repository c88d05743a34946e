#include "world/character/Character.h"

#include <algorithm>
#include <cmath>
#include <functional>

namespace world {
namespace {

constexpr float fullTurn = 6.2831853f;

float Wave(float phase, float shift = 0) { return std::sin((phase + shift) * fullTurn); }

// What a gait looks like at one moment of its round. Angles are in degrees, lengths in metres.
struct Gait {
    float seconds; // of one round: two steps
    float stride;  // how far a foot goes back on the ground
    float stance;  // the part of the round for which it stands
    float lift;    // of the ankle in its swing
    float lean, bob, sway;
    float armSwing, elbow, armOut;
    float hairSwing;
};
constexpr Gait walkGait{0.96f, 0.46f, 0.6f, 0.075f, 3, 0.012f, 0.012f, 26, 14, 14, 5};
constexpr Gait runGait{0.62f, 0.62f, 0.36f, 0.17f, 13, 0.03f, 0.008f, 48, 82, 16, 12};

// A pose in the making: turns of the bones against their parents.
class Poser {
public:
    explicit Poser(const Model& skeleton) : _skeleton(skeleton), rotations(skeleton.nodes.size()) {
        hips = skeleton.nodes[skeleton.Find("Hips")].position;
    }

    void Turn(const std::string& bone, Vector3 degrees) {
        rotations[_skeleton.Find(bone)] = Quaternion::Euler(degrees);
    }

    Quaternion GetWorldRotation(int node) const {
        Quaternion result;
        for (; node >= 0; node = _skeleton.nodes[node].parent)
            result = rotations[node] * result;
        return result;
    }
    Vector3 GetWorldPosition(int node) const {
        Vector3 result;
        for (int parent; node >= 0; node = parent) {
            parent = _skeleton.nodes[node].parent;
            const Vector3 own = _skeleton.nodes[node].name == "Hips" ? hips : _skeleton.nodes[node].position;
            result = own + (rotations[node] * result);
        }
        return result;
    }
    void SetWorldRotation(int node, Quaternion rotation) {
        rotations[node] = Inverse(GetWorldRotation(_skeleton.nodes[node].parent)) * rotation;
    }

    // The foot's joint goes there, with the knee in front, and the sole is pitched by so much.
    void PlaceFoot(const std::string& side, Vector3 target, float pitch, float toes) {
        const int thigh = _skeleton.Find(side + "UpLeg"), shin = _skeleton.Find(side + "Leg"),
                  foot = _skeleton.Find(side + "Foot");
        const Vector3 hip = GetWorldPosition(thigh);
        const float a = Length(_skeleton.nodes[shin].position), b = Length(_skeleton.nodes[foot].position);
        Vector3 way = target - hip;
        const float length = std::min(Length(way), (a + b) * 0.998f);
        way = Normalize(way);
        const float along = (a * a - b * b + length * length) / (2 * length);
        const Vector3 front = Normalize(Vector3::Forward() - way * Dot(way, Vector3::Forward()));
        const Vector3 knee = hip + way * along + front * std::sqrt(std::max(a * a - along * along, 0.f));
        SetWorldRotation(thigh, Quaternion::FromToRotation(_skeleton.nodes[shin].position, knee - hip));
        SetWorldRotation(shin, Quaternion::FromToRotation(_skeleton.nodes[foot].position, hip + way * length - knee));
        SetWorldRotation(foot, Quaternion::Euler({pitch, 0, 0}));
        rotations[_skeleton.Find(side + "ToeBase")] = Quaternion::Euler({toes, 0, 0});
    }

    // `forward` and `out` are the upper arm's angles from hanging down, `elbow` how far the forearm bends forward.
    void PlaceArm(const std::string& side, float forward, float out, float elbow) {
        const float x = side == "Left" ? -1.f : 1.f;
        const auto direction = [&](float f, float o) {
            const float a = f * fullTurn / 360, b = o * fullTurn / 360;
            return Vector3{std::sin(b) * x, -std::cos(b) * std::cos(a), std::cos(b) * std::sin(a)};
        };
        AimArm(side, direction(forward, out), direction(forward + elbow, out * 0.45f), 0, 14 + elbow * 0.45f);
    }

    // Directions as seen from the chest. The hand turns about the forearm, and the fingers bend.
    void AimArm(const std::string& side, Vector3 upper, Vector3 lower, float twist, float fingers) {
        const float x = side == "Left" ? -1.f : 1.f;
        const int arm = _skeleton.Find(side + "Arm"), forearm = _skeleton.Find(side + "ForeArm");
        const Quaternion chest = GetWorldRotation(_skeleton.nodes[arm].parent);
        const Vector3 rest = Normalize(_skeleton.nodes[forearm].position);
        SetWorldRotation(arm, chest * Quaternion::FromToRotation(rest, upper));
        SetWorldRotation(forearm,
                         chest * Quaternion::FromToRotation(rest, lower) * Quaternion::AngleAxis(twist / 2, rest));
        rotations[_skeleton.Find(side + "Hand")] = Quaternion::AngleAxis(twist / 2, rest);
        for (const char* finger : {"Index", "Middle", "Ring", "Pinky"})
            for (const char* joint : {"1", "2"})
                Turn(side + "Hand" + finger + joint, {0, 0, -x * fingers});
    }

    // The chains of the skirt give way to the legs.
    void PlaceSkirt(float lag) {
        const Quaternion left = rotations[_skeleton.Find("LeftUpLeg")], right = rotations[_skeleton.Find("RightUpLeg")];
        for (int i = 0; i < skirtChains; ++i) {
            const float angle = fullTurn * static_cast<float>(i) / skirtChains;
            const Vector3 out{std::sin(angle), 0, std::cos(angle)};
            float push = 0;
            for (const float side : {-1.f, 1.f}) {
                const Vector3 leg = (side < 0 ? left : right) * Vector3{0, -1, 0};
                const float near = std::clamp(0.75f + out.x * side, 0.f, 1.f); // to this leg
                push = std::max(push, Dot(leg, out) * near);
            }
            const float degrees = std::asin(std::clamp(push, 0.f, 0.9f)) * 360 / fullTurn;
            const Vector3 axis = Cross(Vector3{0, -1, 0}, out);
            const std::string name = "PhysicalBottom" + std::to_string(i + 1);
            rotations[_skeleton.Find(name + "_1")] = Quaternion::AngleAxis(degrees * 0.85f + lag, axis);
            rotations[_skeleton.Find(name + "_2")] = Quaternion::AngleAxis(degrees * -0.25f + lag, axis);
        }
    }

    const Model& _skeleton;
    std::vector<Quaternion> rotations;
    Vector3 hips;
};

void PlaceHair(Poser& pose, float phase, float swing, float back) {
    for (int i = 1; i <= 4; ++i) {
        const float late = static_cast<float>(i) * -0.09f;
        pose.Turn("PhysicalBackHair" + std::to_string(i),
                  {back + swing * 0.6f * Wave(phase * 2, late), 0, swing * Wave(phase, late)});
    }
    for (const char* side : {"PhysicalHairLeft", "PhysicalHairRight"})
        for (int i = 1; i <= 2; ++i)
            pose.Turn(side + std::to_string(i),
                      {back * 0.4f + swing * 0.5f * Wave(phase * 2, static_cast<float>(i) * -0.12f), 0, 0});
}

void PoseGait(Poser& pose, const Gait& gait, float phase) {
    const float weight = Wave(phase, 0.05f); // 1 over the right foot
    pose.hips +=
        {gait.sway * weight, -0.012f - gait.lean * 0.0012f + gait.bob * std::cos(phase * 2 * fullTurn + 2.4f), 0};
    pose.Turn("Hips", {gait.lean * 0.4f, -6 * std::cos(phase * fullTurn), -2.f * weight});
    pose.Turn("Spine", {gait.lean * 0.4f, 5 * std::cos(phase * fullTurn), 1.5f * weight});
    pose.Turn("Spine1", {gait.lean * 0.2f, 6 * std::cos(phase * fullTurn), 1.5f * weight});
    pose.Turn("Neck", {-gait.lean * 0.4f, -3 * std::cos(phase * fullTurn), 0});
    pose.Turn("Head", {-gait.lean * 0.4f, -2 * std::cos(phase * fullTurn), -weight});
    for (const float side : {-1.f, 1.f}) {
        const std::string name = side < 0 ? "Left" : "Right";
        float own = phase + (side < 0 ? 0.5f : 0.f); // the foot comes down at 0
        own -= std::floor(own);
        const Vector3 rest = pose._skeleton.GetPosition(pose._skeleton.Find(name + "Foot"));
        Vector3 ankle{rest.x * 0.85f, rest.y, 0};
        float pitch = 0, toes = 0;
        if (own < gait.stance) {
            const float part = own / gait.stance;
            ankle.z = gait.stride * (0.5f - part);
            pitch = -14 * (1 - SmoothStep(0, 0.2f, part)) + 34 * SmoothStep(0.6f, 1, part);
            toes = -30 * SmoothStep(0.6f, 1, part);
            ankle.y += 0.06f * SmoothStep(0.6f, 1, part) + 0.008f * (1 - SmoothStep(0, 0.2f, part));
        } else {
            const float part = (own - gait.stance) / (1 - gait.stance), way = SmoothStep(-0.15f, 1.05f, part);
            ankle.z = gait.stride * (way - 0.5f);
            ankle.y += gait.lift * std::sin(part * fullTurn / 2) + 0.06f * (1 - part) + 0.008f * part;
            pitch = 34 + (-14 - 34) * SmoothStep(0.1f, 1, part) +
                    gait.lift * 180 * std::sin(part * fullTurn / 2) * (1 - part);
            toes = -30 * (1 - SmoothStep(0, 0.3f, part));
        }
        pose.PlaceFoot(name, ankle, pitch, toes);
        const float swing = std::cos((own + 0.5f) * fullTurn);
        pose.PlaceArm(name, gait.armSwing * swing + gait.elbow * -0.12f, gait.armOut,
                      gait.elbow + gait.armSwing * 0.35f * (1 + swing));
    }
    pose.PlaceSkirt(gait.hairSwing * 0.3f * (1 + Wave(phase * 2)));
    PlaceHair(pose, phase, gait.hairSwing, gait.lean * 1.1f);
}

void PoseIdle(Poser& pose, float phase) {
    const float breath = Wave(phase * 2), shift = Wave(phase);
    pose.hips += {0.012f * shift, -0.006f + 0.002f * breath, 0};
    pose.Turn("Hips", {0, 2 * shift, -1.5f * shift});
    pose.Turn("Spine", {-0.8f * breath, 0, 1.2f * shift});
    pose.Turn("Spine1", {-1.2f * breath, 0, shift});
    pose.Turn("Neck", {0.8f * breath, 0, 0});
    pose.Turn("Head", {1.2f * breath, 5 * Wave(phase, 0.1f), 3 * Wave(phase, 0.2f)});
    for (const float side : {-1.f, 1.f}) {
        const std::string name = side < 0 ? "Left" : "Right";
        Vector3 ankle = pose._skeleton.GetPosition(pose._skeleton.Find(name + "Foot"));
        ankle.x += side * 0.012f;
        pose.PlaceFoot(name, ankle, 0, 0);
        pose.PlaceArm(name, 2 + 1.5f * breath, 20 + breath, 16 + 2 * breath);
    }
    pose.PlaceSkirt(1 + breath);
    PlaceHair(pose, phase, 2.5f, 0);
}

// Greets with the right hand.
void PoseWave(Poser& pose, float phase) {
    PoseIdle(pose, phase);
    const float wave = Wave(phase * 5);
    pose.Turn("Head", {-2, 4, -7 + 1.5f * wave});
    pose.AimArm("Right", Normalize(Vector3{0.86f, -0.28f, 0.3f}), Normalize(Vector3{0.28f + 0.24f * wave, 1, 0.2f}),
                -80, 3);
}

Clip Record(const Model& skeleton, const std::string& name, float seconds,
            const std::function<void(Poser&, float)>& pose) {
    Clip clip{name, true, {}, {}};
    const int count = std::max(static_cast<int>(std::lround(seconds * 15)), 16);
    clip.tracks.push_back({Track::Position, skeleton.Find("Hips"), {}});
    for (int i = skeleton.firstBone + 1; i < static_cast<int>(skeleton.nodes.size()); ++i)
        clip.tracks.push_back({Track::Rotation, i, {}});
    for (int key = 0; key <= count; ++key) {
        const float phase = static_cast<float>(key) / static_cast<float>(count);
        Poser poser(skeleton);
        pose(poser, key == count ? 0 : phase); // ends as it begins
        clip.times.push_back(phase * seconds);
        clip.tracks[0].values.insert(clip.tracks[0].values.end(), {poser.hips.x, poser.hips.y, poser.hips.z});
        for (std::size_t i = 1; i < clip.tracks.size(); ++i) {
            const Quaternion q = poser.rotations[clip.tracks[i].node];
            clip.tracks[i].values.insert(clip.tracks[i].values.end(), {q.x, q.y, q.z, q.w});
        }
    }
    return clip;
}

} // namespace

std::vector<Clip> MakeHumanClips(const Model& skeleton) {
    return {
        Record(skeleton, "idle", 4, PoseIdle), Record(skeleton, "wave", 4, PoseWave),
        Record(skeleton, "walk", walkGait.seconds, [](Poser& pose, float phase) { PoseGait(pose, walkGait, phase); }),
        Record(skeleton, "run", runGait.seconds, [](Poser& pose, float phase) { PoseGait(pose, runGait, phase); })};
}

Clip MakeSmile(const Model& skeleton, const Mesh& mesh) {
    Clip clip{"smile", true, {0, 1.4f, 1.46f, 1.52f, 1.62f, 3.1f, 3.16f, 3.2f, 3.28f, 4}, {}};
    Track track{Track::Morphs, skeleton.Find("Body"), {}};
    for (const float closed : {0.f, 0.f, 1.f, 1.f, 0.f, 0.f, 1.f, 1.f, 0.f, 0.f})
        for (const Morph& morph : mesh.morphs)
            track.values.push_back(morph.name == "blink" ? closed : morph.name == "smile" ? 0.6f : 0);
    clip.tracks.push_back(std::move(track));
    return clip;
}

} // namespace world
