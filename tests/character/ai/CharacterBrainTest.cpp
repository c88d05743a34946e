/*
 * Builds small behaviour graphs, loads them into the partner's brain and checks how the partner
 * then acts. A graph holds values and nodes, where a node has a type, fields that refer to values
 * by index, and links that compare two values and lead to another node. Think writes the graph as
 * bytes and loads it, and Run or Frame lets the brain work on it. The process type and the
 * partner's next position show which node is active.
 */
#include "character/ai/CharacterBrain.h"
#include "character/navigate/WayPointManager.h"
#include "character/runtime/CharacterFixture.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/SceneConstants.h"
#include "cutscene/emotion/EmotionController.h"
#include "field/MapManager.h"
#include "world/character/Graph.h"

namespace game {
namespace {

using engine::Vector3;
using world::Graph;

// The AI controls the partner, which follows the player.
class CharacterBrainTest : public CharacterFixture {
protected:
    CharacterBrainTest() {
        MapManager::CreateInstance();
        // The characters were added by the member initialisers, so the list is complete when it is
        // copied here.
        manager.characters = characters;
        AddSurface({}, {90, 0, 0}, LayerNumber::Ground);
    }
    ~CharacterBrainTest() override { MapManager::DestroyInstance(); }

    // Returns false if the brain refuses the graph, which the last test depends on.
    bool Think(const Graph& graph) { return partner->CreatePartnerBrain(graph.Write(), field); }
    // Returns whether the variable `index` of this graph has the given value.
    bool IsValue(const Graph& graph, std::int16_t index, std::int32_t value) {
        // The check works on a copy, so the added constants and nodes don't change the caller's
        // graph. Node 0 leads to node 1 when the two values are equal, and node 1 looks at the
        // player, so the comparison can be read from the process type.
        Graph test = graph;
        test.nodes = {{0, {}, {{4, index, test.AddValue(100, value), 1}}}, {1, {test.AddValue(0, 2)}, {}}};
        EXPECT_TRUE(Think(test));
        Frame();
        return partner->GetBrain()->GetProcessType() == AINodeData::ProcessLookAtPlayer;
    }

    std::shared_ptr<Character> player = Add(CharacterType::Player, PlayerId);
    std::shared_ptr<Character> partner = Add(CharacterType::FollowingCharacter, PartnerId, {0, 0, 5});
    CharacterManager manager;
    WayPointManager wayPoints;
    EmotionController emotions;
    AIField field{manager, wayPoints, emotions};
};

TEST_F(CharacterBrainTest, FollowsTheLeader) {
    Graph graph;
    const std::int16_t leader = graph.AddValue(0, 2), run = graph.AddValue(4, 2);
    const std::int16_t near = graph.AddFraction(2), far = graph.AddFraction(3.5f);
    // Node 0 looks at the player and changes to node 1 beyond 3.5 units, while node 1 runs and
    // changes back within 2 units. The gap between the limits keeps the partner from switching
    // back and forth near a single distance. It starts 5 units away, so it runs first.
    graph.nodes = {{1, {leader}, {{2, leader, far, 1}}}, {2, {leader, near, run}, {{1, leader, near, 0}}}};
    ASSERT_TRUE(Think(graph));
    Run(0.2f);
    EXPECT_EQ(partner->GetBrain()->GetProcessType(), AINodeData::ProcessTracePlayer);
    EXPECT_TRUE(partner->IsNextMotionState(CharacterMotionStateType::Run));
    Run(3);
    // The partner stops shortly after it has come within 2 units, which explains the tolerance
    // around 1.9.
    EXPECT_NEAR(Length(partner->GetPosition() - player->GetPosition()), 1.9f, 0.3f);
    EXPECT_TRUE(partner->IsNextMotionState(CharacterMotionStateType::Idle));

    partner->SetBrainEnabled(false);
    player->SetPosition({9, 0, 0});
    partner->StartMoveRamble(5); // a partner with a brain doesn't wander, even if the brain is disabled
    const Vector3 place = partner->GetPosition();
    Run(9);
    EXPECT_EQ(partner->GetPosition(), place);
}

TEST_F(CharacterBrainTest, FollowsAgainAfterAnEmotion) {
    constexpr std::int32_t idle = 10101, run = 10103, wave = 500;
    AddModel(*partner);
    AddMotion(*partner, idle, true);
    AddMotion(*partner, run, true);
    AddMotion(*partner, wave);
    Graph graph;
    const std::int16_t leader = graph.AddValue(0, 2), running = graph.AddValue(4, 2), near = graph.AddFraction(2);
    // Node 0 runs to the player and node 1 looks at the player, with no way back. Arriving at node
    // 1 after the emotion therefore proves that the running was taken up again.
    graph.nodes = {{2, {leader, near, running}, {{1, leader, near, 1}}}, {1, {leader}, {}}};
    ASSERT_TRUE(Think(graph));
    Run(0.2f);
    ASSERT_TRUE(partner->PlayEmotion(wave));
    Run(0.5f);
    EXPECT_TRUE(partner->IsEmotion());
    Run(3);
    EXPECT_EQ(partner->GetBrain()->GetProcessType(), AINodeData::ProcessLookAtPlayer);
}

TEST_F(CharacterBrainTest, EvaluatesArithmeticFunctions) {
    Graph graph;
    const std::int16_t seven = graph.AddValue(4, 7), half = graph.AddFraction(2.5f), zero = graph.AddValue(100, 0);
    // Type 6 calculates with whole numbers and type 7 with fractions, and the result is cut to a
    // whole number for the comparison.
    const auto apply = [&](std::uint8_t function, std::int16_t a, std::int16_t b, std::uint8_t type = 6) {
        return graph.AddFunction(type, function, a, b);
    };
    graph.parameters = {0};
    // Values are cut towards 0, so -1.7 gives -1. Type 6 cuts its operands first: 2.5 - 7 becomes
    // 2 - 7 = -5. Type 7 cuts just the result: 2.5 * 2.5 = 6.25 gives 6, and 7 / 2.5 = 2.8 gives
    // 2. Division by zero and the unknown function 0 both give 0.
    const std::pair<std::int16_t, std::int32_t> cases[] = {
        {half, 2},
        {graph.AddFraction(-1.7f), -1},
        {apply(2, seven, half), 9},
        {apply(3, half, seven), -5},
        {apply(4, half, half, 7), 6},
        {apply(5, seven, half, 7), 2},
        {apply(5, seven, zero), 0},
        {apply(5, seven, zero, 7), 0},
        {apply(0, seven, seven), 0},
        {graph.AddValue(3, 0), 1},
        {graph.AddValue(3, 5), 0},
    };
    partner->inBattleForSymbol = true;
    for (const auto& [index, value] : cases)
        EXPECT_TRUE(IsValue(graph, index, value)) << index;
    // Makes sure that IsValue can fail, as the checks above would otherwise prove nothing.
    EXPECT_FALSE(IsValue(graph, seven, 8));
}

TEST_F(CharacterBrainTest, LeavingANodeStopsItsInnerNodes) {
    Graph graph;
    const std::int16_t goal = graph.AddPlace({0, 0, 20}), other = graph.AddPlace({0, 0, -20}),
                       walk = graph.AddValue(4, 1);
    // The value `second` serves twice: as the running time of node 0 and as the stopping distance
    // of the two walks.
    const std::int16_t flag = graph.AddValue(4, 0), one = graph.AddValue(100, 1), second = graph.AddFraction(1);
    graph.nodes = {{7, {second}, {{3, 0, 0, 2}}, 1},      // runs the inner nodes for a second
                   {2, {goal, second, walk}, {}},         // walks to `goal`
                   {9, {one, flag}, {{4, flag, one, 3}}}, // sets `flag`
                   {2, {other, second, walk}, {}}};
    ASSERT_TRUE(Think(graph));
    Run(0.9f);
    // The outer node still has a tenth of a second left, so its inner node is in control.
    EXPECT_EQ(partner->GetNextPosition(), Vector3(0, 0, 20));
    Run(0.3f);
    // After a second node 0 ends, the flag is set and its link leads on to the last node. The
    // inner walk must have stopped, or it would still set the old goal.
    EXPECT_EQ(partner->GetNextPosition(), Vector3(0, 0, -20));
    partner->SetBrainRootNode();
    // Returning to the root starts the inner walk at once, without waiting for a frame.
    EXPECT_EQ(partner->GetNextPosition(), Vector3(0, 0, 20));
}

TEST_F(CharacterBrainTest, RejectsInvalidGraphs) {
    Graph good;
    good.AddValue(0, 2);
    good.nodes = {{1, {0}, {}}};
    ASSERT_TRUE(Think(good));
    // Applies one change to a copy of the valid graph, so a refusal can be put down to that
    // change.
    const auto refuses = [&](auto&& change) {
        Graph graph = good;
        change(graph);
        return !Think(graph);
    };
    // The graph has one node and one value, so index 1 is already out of range for the root and
    // for a field, as is 7 for a link's goal. Link type 9 doesn't exist.
    EXPECT_TRUE(refuses([](Graph& graph) { graph.root = 1; }));
    EXPECT_TRUE(refuses([](Graph& graph) { graph.nodes[0].fields[0] = 1; }));
    EXPECT_TRUE(refuses([](Graph& graph) { graph.nodes[0].links = {{1, 0, 0, 7}}; }));
    EXPECT_TRUE(refuses([](Graph& graph) { graph.nodes[0].links = {{9, 0, 0, 0}}; }));
    // The new function gets index 1, after the value at index 0, so its two operands refer to the
    // function itself.
    EXPECT_TRUE(refuses([](Graph& graph) { graph.AddFunction(6, 2, 1, 1); })); // a function that depends on itself
    std::vector<std::uint8_t> file = good.Write();
    // Cuts the file at each possible length, so a file that ends too early is refused wherever the
    // cut falls.
    for (std::size_t size = 0; size < file.size(); ++size)
        EXPECT_FALSE(partner->CreatePartnerBrain(std::span(file).first(size), field)) << size;
    Frame();
    // A refused file also ends the graph that was loaded before, so the brain has nothing to do.
    EXPECT_EQ(partner->GetBrain()->GetProcessType(), AINodeData::ProcessNon);
    // This graph is accepted, and the frame that follows has to finish instead of entering the
    // node without end.
    EXPECT_FALSE(refuses([](Graph& graph) { graph.nodes[0].inner = 0; })); // a node that contains itself
    Frame();
}

} // namespace
} // namespace game
