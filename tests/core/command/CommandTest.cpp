/*
 * Runs commands, such as moves, delays and calls, in a container with a simulated clock, and
 * checks how they divide up the time of a frame. Each frame first advances the clock and then
 * updates the container, which drops finished commands. The later tests change the container while
 * it is updating or stopping its commands.
 */
#include "core/command/CommandContainer.h"
#include "core/command/Commands.h"
#include "core/command/TransformCommands.h"
#include "engine/app/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"

#include <gtest/gtest.h>

namespace game {
namespace {

class Commands : public testing::Test {
protected:
    Commands() {
        engine::SceneTree::Initialize();
        engine::Time::Reset(false);
        // Without this, the clock would shorten long frames, like the one of 5 seconds below.
        engine::Time::SetMaximumStep(10);
        target = engine::SceneObject::Create("target").GetTransform();
    }
    ~Commands() override { engine::SceneTree::Terminate(); }

    void Frame(float seconds) {
        engine::Time::Begin(seconds);
        container.Update();
    }
    float X() const { return target->GetLocalPosition().x; }

    CommandContainer container;
    engine::Ref<engine::Transform> target;
};

TEST_F(Commands, MoveCommandSupportsSpeedAndReverse) {
    auto move = std::make_shared<MoveToCommand>(1.f, engine::Vector3{8, 0, 0}, *target);
    container.Add(move);
    // 8 units in one second are 2 units per frame of 0.25 seconds.
    for (const float x : {2.f, 4.f, 6.f, 8.f}) {
        EXPECT_TRUE(container.IsRun());
        Frame(0.25f);
        EXPECT_EQ(X(), x);
    }
    EXPECT_FALSE(container.IsRun());

    target->SetLocalPosition({});
    move->SetSpeed(2);
    // At speed 2, a frame covers half of the duration. In reverse, the target runs from 8 back to
    // its start, so it is at 4 and then at 0.
    move->SetReverseTime(true);
    container.Add(move);
    Frame(0.25f);
    EXPECT_EQ(X(), 4);
    Frame(0.25f);
    EXPECT_EQ(X(), 0);
    EXPECT_FALSE(container.IsRun());

    container.Add(move);
    target->GetObject().DestroyImmediate();
    Frame(0.25f); // must not access the destroyed target
}

TEST_F(Commands, SequenceRunsCommandsInOrder) {
    int calls = 0;
    container.Add(std::make_shared<SequenceCommand>(std::vector<std::shared_ptr<ICommand>>{
        std::make_shared<MoveByCommand>(1.f, engine::Vector3{1, 0, 0}, *target),
        std::make_shared<CallFuncCommand>([&] { ++calls; }), std::make_shared<DelayTimeCommand>(1.f)}));
    // The move needs only 1 of the 5 seconds. The rest is dropped, and the next command starts in
    // the next frame.
    Frame(5);
    EXPECT_EQ(X(), 1);
    EXPECT_EQ(calls, 0);
    Frame(0.5f);
    EXPECT_EQ(calls, 1);
    Frame(0.5f);
    EXPECT_TRUE(container.IsRun());
    Frame(0.5f);
    EXPECT_FALSE(container.IsRun());
}

TEST_F(Commands, GroupKeepsTheEndStateOfShorterCommands) {
    container.Add(std::make_shared<GroupCommand>(
        std::vector<std::shared_ptr<ICommand>>{std::make_shared<MoveToCommand>(1.f, engine::Vector3{1, 0, 0}, *target),
                                               std::make_shared<DelayTimeCommand>(2.f)}));
    Frame(1);
    // The finished move is applied again in each frame while the group runs, so it overrides this
    // position.
    target->SetLocalPosition({7, 0, 0});
    Frame(0.5f);
    EXPECT_EQ(X(), 1);
    Frame(0.5f);
    EXPECT_FALSE(container.IsRun());
}

TEST_F(Commands, RepeatCarriesOverRemainingFrameTime) {
    auto move = std::make_shared<MoveToCommand>(1.f, engine::Vector3{1, 0, 0}, *target);
    auto repeat = std::make_shared<RepeatCommand>(move, 3);
    container.Add(repeat);
    int frames = 0;
    // Three repetitions of one second take 6 frames of 0.5 seconds.
    for (; container.IsRun(); ++frames)
        Frame(0.5f);
    EXPECT_EQ(frames, 6);
    container.Add(repeat);
    // One long frame completes two repetitions, and the remaining 0.5 seconds go into the third.
    Frame(2.5f);
    EXPECT_TRUE(container.IsRun());
    EXPECT_EQ(move->GetElapsedTime(), 0.5f);
    Frame(0.5f);
    EXPECT_FALSE(container.IsRun());

    // Commands without a duration are repeated once per frame.
    container.Add(std::make_shared<RepeatCommand>(std::make_shared<DelayTimeCommand>(0.f), 2));
    Frame(1);
    EXPECT_TRUE(container.IsRun());
    Frame(1);
    EXPECT_FALSE(container.IsRun());
}

TEST_F(Commands, TimerDropsTheExcessTimeOfAFrame) {
    int calls = 0;
    auto timer = std::make_shared<TimerCommand>();
    timer->SetInterval(1);
    timer->Callback = [&] { ++calls; };
    container.Add(timer);
    // The timer fires at 1.2 seconds and starts again from 0, not from 0.2. So it needs two frames
    // for each call.
    for (const int expected : {0, 1, 1, 2, 2, 3}) {
        Frame(0.6f);
        EXPECT_EQ(calls, expected);
    }
}

TEST_F(Commands, ContainerRemovesByTagAndAllowsCommandsToRemoveThemselves) {
    std::shared_ptr<ICommand> delays[3];
    const std::int32_t tags[] = {6, 1, 6};
    for (int i = 0; i < 3; ++i) {
        delays[i] = std::make_shared<DelayTimeCommand>(10.f);
        delays[i]->SetTag(tags[i]);
        container.Add(delays[i]);
    }
    EXPECT_EQ(container.GetRunCountByTag(6), 2);
    container.RemoveByTag(6);
    EXPECT_EQ(container.GetRunCount(), 1);
    EXPECT_FALSE(delays[0]->IsRun() || delays[2]->IsRun());

    int calls = 0;
    std::shared_ptr<CallFuncCommand> self;
    // The pointer is captured by reference, because it is assigned only after the lambda exists. A
    // copy would be null.
    self = std::make_shared<CallFuncCommand>([&] { container.Remove(*self); });
    container.Add(self);
    container.Add(std::make_shared<CallFuncCommand>([&] { ++calls; }));
    container.Add(std::make_shared<CallFuncCommand>([&] { container.RemoveAll(); }));
    Frame(0.1f);
    // The command after the removed one still ran in the same frame, so the removal didn't skip
    // it.
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(container.IsRun());
}

// A command that is stopped may stop others.
TEST_F(Commands, ContainerAllowsStoppedCommandsToRemoveOthers) {
    struct Leader : ICommand {
        void Stop() override {
            // Stops itself first, so that the nested removal finds this command no longer running.
            ICommand::Stop();
            container->RemoveByTag(6);
        }
        CommandContainer* container = nullptr;
    };
    std::shared_ptr<Leader> leaders[3];
    for (auto& leader : leaders) {
        leader = std::make_shared<Leader>();
        leader->container = &container;
        leader->SetTag(6);
        container.Add(std::make_shared<DelayTimeCommand>(10.f));
        container.Add(leader);
    }
    container.RemoveByTag(6);
    // The three delays between the leaders have a different tag, and must survive the nested
    // removals.
    EXPECT_EQ(container.GetRunCount(), 3);
    EXPECT_FALSE(leaders[0]->IsRun() || leaders[1]->IsRun() || leaders[2]->IsRun());
}

} // namespace
} // namespace game
