/*
 * Checks how a blend parameter is turned into clip weights, and how enabling or disabling blend
 * trees affects the clips. The fixture sets up an animated object with four clips, and each test
 * fills the list through Add, passes it to graph.Create and then reads weights with GetWeights.
 * The graph has one switch for everything and one per tree, and a clip plays when both are on. All
 * records use the same parameter type, so a single value drives every tree.
 */
#include "character/animation/AnimationPlayableGraph.h"
#include "core/BuildBytes.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/assets/TextAsset.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "platform/animation/AnimationGroupList.h"
#include "platform/animation/AnimationSystem.h"

namespace game {
namespace {

constexpr auto MoveElapsedTime = AnimationBlendParameterType::MoveElapsedTime;

// Groups 1 to 4 play the clips "1" to "4".
class BlendedMotions : public testing::Test {
protected:
    // The scene tree has to exist before the object is created, and the clips are added before the
    // groups that refer to them by name. The asset holds three integers, the last being the group
    // count of 4, and then one entry per group that ties an ID to a clip name.
    BlendedMotions() {
        engine::SceneTree::Initialize();
        AnimationSystem::commonGroups = &noGroups;
        auto& object = engine::SceneObject::Create("Pet");
        object.AddComponent<engine::ClipPlayer>();
        animation.Create(object);
        for (const char* name : names)
            animation.AddClip(name, std::make_shared<engine::AnimationClip>());
        const engine::TextAsset groups(BuildBytes([&](ByteArrayOutputStream& out) {
            for (const std::int32_t value : {AnimationGroupList::Signature, AnimationGroupList::Version, 4})
                out.WriteInt(value);
            for (std::int32_t id = 1; const char* name : names) {
                out.WriteInt(id++);
                out.WriteCompressedUTF8(name);
                out.WriteInt(0);
                out.WriteBool(true);
            }
        }));
        animation.ApplyAnimGroup(&groups);
    }
    ~BlendedMotions() override { engine::SceneTree::Terminate(); }

    void Add(std::int32_t tree, std::int32_t group, float threshold,
             AnimationBlendTreeType type = AnimationBlendTreeType::Simple1D) {
        AnimationPlayableData& data = list.records.emplace_back();
        data.id = tree;
        data.blendTreeType = type;
        data.animGroupId = group;
        data.blendParamType1 = MoveElapsedTime;
        data.position.x = threshold;
    }
    // Returns the weights of all clips, 0 for those that aren't playing.
    std::vector<float> GetWeights(float value) {
        // The new value takes effect in Update, so the weights are read after it.
        graph.SetBlendParam(MoveElapsedTime, value);
        graph.Update();
        std::vector<float> weights;
        for (const char* name : names)
            weights.push_back(animation.IsEnabled(name) ? animation.GetWeight(name) : 0);
        return weights;
    }

    static constexpr const char* names[] = {"1", "2", "3", "4"};
    AnimationGroupList noGroups; // replaces the animation groups that all characters share
    AnimationSystem animation;
    AnimationPlayableList list;
    AnimationPlayableGraph graph;
};

using Weights = std::vector<float>;

TEST_F(BlendedMotions, InterpolateWeightsBetweenThresholds) {
    // Group 9 lies between thresholds 2 and 3 and must be skipped, leaving groups 2 and 3 as
    // neighbours. At 2.5 they get 0.5 each.
    for (const auto& [group, threshold] : {std::pair{1, 1.f}, {2, 2.f}, {9, 2.5f}, {3, 3.f}, {4, 5.f}})
        Add(7, group, threshold); // the model has no animation group 9
    graph.Create(list, animation);
    EXPECT_EQ(GetWeights(2), (Weights{0, 0, 0, 0}));
    graph.SetEnabled(7, true);
    EXPECT_EQ(animation.GetLayer("1"), AnimationPlayableGraph::BlendTreeMotionLayer);
    // Values outside the thresholds give the nearest end clip full weight, here and at 9. Between
    // two thresholds the weight is split by distance: 1.25 is a quarter of the way from 1 to 2,
    // which gives 0.75 and 0.25.
    EXPECT_EQ(GetWeights(0), (Weights{1, 0, 0, 0}));
    EXPECT_EQ(GetWeights(4), (Weights{0, 0, 0.5f, 0.5f}));
    EXPECT_EQ(GetWeights(1.25f), (Weights{0.75f, 0.25f, 0, 0}));
    EXPECT_EQ(GetWeights(2), (Weights{0, 1, 0, 0}));
    EXPECT_EQ(GetWeights(2.5f), (Weights{0, 0.5f, 0.5f, 0}));
    EXPECT_EQ(GetWeights(9), (Weights{0, 0, 0, 1}));
}

TEST_F(BlendedMotions, CanBeDisabledByTreeOrAllTogether) {
    Add(7, 1, 0);
    Add(7, 2, 1);
    // A Direct clip takes the parameter itself as its weight, limited to 1: 0.25 gives 0.25 and 3
    // gives 1. It takes no share from clips 1 and 2, so the weights of a tree can add up to more
    // than 1.
    Add(7, 3, 0, AnimationBlendTreeType::Direct);
    Add(8, 4, 0); // tree 8 has a single clip
    graph.Create(list, animation);
    // Clip 3 already plays outside the graph. While the whole graph is off, enabling tree 7 must
    // leave the clip on layer 0.
    animation.SetEnabled("3", true);
    graph.SetEnabled(false);
    graph.SetEnabled(7, true);
    EXPECT_EQ(animation.GetLayer("3"), 0);
    // The request for tree 7 was remembered, so turning the graph on moves its clip to the other
    // layer without a second call.
    graph.SetEnabled(true);
    EXPECT_EQ(animation.GetLayer("3"), 1);
    EXPECT_EQ(GetWeights(0.25f), (Weights{0.75f, 0.25f, 0.25f, 0}));
    graph.SetEnabled(8, true);
    EXPECT_EQ(GetWeights(3), (Weights{0, 1, 1, 1}));
    graph.SetEnabled(7, false);
    EXPECT_EQ(GetWeights(3), (Weights{0, 0, 0, 1}));
    // Destroying the graph also stops tree 8, which was still enabled, and puts its clip back on
    // layer 0.
    graph.Destroy();
    EXPECT_EQ(GetWeights(3), (Weights{0, 0, 0, 0}));
    EXPECT_EQ(animation.GetLayer("4"), 0);
}

} // namespace
} // namespace game
