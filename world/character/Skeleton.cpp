/*
 * Builds the node tree of a human in its rest pose, with arms hanging obliquely, and returns it as
 * a model without meshes. Joints are written as positions relative to the root, and the builder
 * turns them into offsets from their parents. Since an offset needs the parent's position, parents
 * have to be added before their children, and the index that Add returns is passed on as the next
 * parent. The right side is at positive x and the front at positive z.
 */
#include "world/character/Character.h"

#include <cmath>

namespace world {
namespace {

class SkeletonBuilder {
public:
    int Add(const std::string& name, int parent, Vector3 place) { // position relative to the root
        // Spine, for example, is placed at height 0.79 below Hips at 0.7, so its stored offset is
        // 0.09 upwards.
        model.nodes.push_back({name, parent, parent < 0 ? place : place - model.GetPosition(parent)});
        return static_cast<int>(model.nodes.size()) - 1;
    }

    void AddArm(const std::string& side, float x, int chest) {
        // `x` is -1 for the left side and 1 for the right one, and mirrors the joints through
        // their x coordinates.
        const int shoulder = Add(side + "Shoulder", chest, {0.03f * x, 1.0f, 0});
        const int arm = Add(side + "Arm", shoulder, {0.1f * x, 0.99f, 0});
        const int forearm = Add(side + "ForeArm", arm, {0.225f * x, 0.865f, 0});
        const int hand = Add(side + "Hand", forearm, {0.34f * x, 0.75f, 0});
        const int base = Add(side + "FingerBase", hand, {0.372f * x, 0.718f, 0});
        static constexpr const char* fingers[] = {"Index", "Middle", "Ring", "Pinky"};
        for (int i = 0; i < 4; ++i) {
            // The fingers lie from front to back at z = 0.024, 0.008, -0.008 and -0.024.
            const float z = 0.024f - 0.016f * static_cast<float>(i);
            const std::string name = side + "Hand" + fingers[i];
            const int first = Add(name + "1", base, {0.382f * x, 0.708f, z});
            Add(name + "2", first, {0.398f * x, 0.692f, z});
        }
        const int thumb = Add(side + "HandThumb1", hand, {0.352f * x, 0.745f, 0.022f});
        Add(side + "HandThumb2", thumb, {0.362f * x, 0.727f, 0.04f});
        Add(x > 0 ? "Weapon" : "Weapon1", hand, {0.372f * x, 0.718f, 0});
    }

    void AddLeg(const std::string& side, float x, int hips) {
        const int thigh = Add(side + "UpLeg", hips, {0.062f * x, 0.67f, 0});
        const int shin = Add(side + "Leg", thigh, {0.064f * x, 0.37f, 0.006f});
        const int foot = Add(side + "Foot", shin, {0.066f * x, 0.075f, -0.008f});
        Add(side + "ToeBase", foot, {0.07f * x, 0.025f, 0.085f});
    }

    void AddHair(int head) {
        int tail = Add("PhysicalBackHair1", head, {0, 1.345f, -0.15f});
        tail = Add("PhysicalBackHair2", tail, {0, 1.29f, -0.235f});
        // `tail` holds the last joint added, so the four joints form one chain down the back.
        tail = Add("PhysicalBackHair3", tail, {0, 1.15f, -0.265f});
        Add("PhysicalBackHair4", tail, {0, 1.02f, -0.255f});
        for (const float x : {-1.f, 1.f}) {
            const std::string name = x < 0 ? "PhysicalHairLeft" : "PhysicalHairRight";
            const int lock = Add(name + "1", head, {0.14f * x, 1.26f, 0.055f});
            Add(name + "2", lock, {0.15f * x, 1.15f, 0.06f});
        }
        Add("PhysicalHairFront", head, {0, 1.36f, 0.1f});
    }

    void AddSkirt(int hips) {
        for (int i = 0; i < skirtChains; ++i) {
            // The chains stand evenly around the hips. The first has angle 0, which is straight
            // ahead, and the next ones follow towards the right. Names count from 1.
            const float angle = fullTurn * static_cast<float>(i) / skirtChains;
            const Vector3 out{std::sin(angle), 0, std::cos(angle)};
            const std::string name = "PhysicalBottom" + std::to_string(i + 1);
            const int upper = Add(name + "_1", hips, out * 0.09f + Vector3{0, skirtTop - 0.03f, 0});
            Add(name + "_2", upper, out * 0.15f + Vector3{0, skirtTop - 0.15f, 0});
        }
    }

    Model model;
};

} // namespace

Model MakeHumanSkeleton() {
    SkeletonBuilder builder;
    const int group = builder.Add("Base", -1, {});
    builder.Add("Body", group, {});
    // Root starts a second tree after Base and Body, so firstBone is 2. Nodes added before this
    // line would shift it.
    builder.model.firstBone = builder.Add("Root", -1, {});
    const int hips = builder.Add("Hips", builder.model.firstBone, {0, 0.7f, 0});
    const int spine = builder.Add("Spine", hips, {0, 0.79f, 0});
    const int chest = builder.Add("Spine1", spine, {0, 0.9f, 0});
    const int neck = builder.Add("Neck", chest, {0, 1.04f, -0.005f});
    const int head = builder.Add("Head", neck, {0, 1.1f, 0});
    for (const float x : {-1.f, 1.f}) {
        const std::string side = x < 0 ? "Left" : "Right";
        builder.AddArm(side, x, chest);
        builder.AddLeg(side, x, hips);
    }
    builder.AddHair(head);
    builder.AddSkirt(hips);
    return builder.model;
}

} // namespace world
