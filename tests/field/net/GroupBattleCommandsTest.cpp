/*
 * Checks the commands that time a group battle: one that plays a countdown effect shortly before
 * the start and one that waits for the end of a map change. The countdown tests set the server
 * clock by hand, so each update sees an exact number of seconds left. Progress is observed from
 * outside, by whether the container still runs and whether the effect's object exists in the
 * scene.
 */
#include "core/command/CommandContainer.h"
#include "core/resource/CachedBundles.h"
#include "engine/scene/SceneObject.h"
#include "field/FieldMain.h"
#include "field/net/GroupBattleCommands.h"
#include "ui/panel/PanelFixture.h"

namespace game {
namespace {

struct GroupBattleCommands : PanelFixture {
    GroupBattleCommands() {
        AddBundle("effects/count", {{"effects/count.template", R"({"children": [{"name": "Three, two, one"}]})"}});
    }

    // Advances the time to the given number of seconds before the battle.
    void Wait(float secondsLeft) {
        driver->Frames(1);
        // The clock must be set before the update, because the command decides from it whether to
        // start.
        context.serverDateTime =
            DateTime(noon.ticks - static_cast<std::int64_t>(secondsLeft * DateTime::TicksPerSecond));
        commands.Update();
    }
    static bool IsShown() { return engine::SceneObject::Find("Three, two, one") != nullptr; }

    const DateTime noon{2024, 5, 8, 12};
    FieldMain field;
    FieldContext& context = field.fieldContext;
    CommandContainer commands;
    // The server's time zone is nine hours ahead of UTC.
    std::shared_ptr<ICommand> countDown =
        std::make_shared<GroupBattlePlayEffectCommand>("count", noon.ticks - 9 * DateTime::TicksPerHour, context);
};

TEST_F(GroupBattleCommands, CountdownStartsOnTime) {
    context.serverDateTime = DateTime(2024, 5, 8, 11, 59);
    commands.Add(countDown);
    for (int frame = 0; frame < 60; ++frame)
        Wait(10);
    EXPECT_TRUE(commands.IsRun());
    // The effect must appear between 4.01 and 3.995 seconds before noon, so an early start fails
    // the first check and a late one the second.
    Wait(4.01f);
    EXPECT_FALSE(IsShown());
    Wait(3.995f);
    EXPECT_TRUE(IsShown());
}

TEST_F(GroupBattleCommands, CountdownIsSkippedWhenTooLate) {
    context.serverDateTime = DateTime(2024, 5, 8, 11, 59);
    commands.Add(countDown);
    for (int frame = 0; frame < 60; ++frame)
        Wait(10);
    Wait(3); // a long frame skips the start of the countdown
    EXPECT_FALSE(IsShown());
    commands.RemoveAll();
    commands.Add(countDown); // added after the battle has started
    Wait(2);
    EXPECT_FALSE(commands.IsRun());
}

TEST_F(GroupBattleCommands, WaitForTheMap) {
    field.PushState(FieldState::MapChangeRequest);
    commands.Add(std::make_shared<GroupBattleWaitMapChangeEndCommand>(field));
    // An update alone must not end the wait while the field is still in MapChangeRequest.
    commands.Update();
    EXPECT_TRUE(commands.IsRun());
    field.PopState();
    field.ReplaceState(FieldState::WalkNormal);
    commands.Update();
    EXPECT_FALSE(commands.IsRun());
}

} // namespace
} // namespace game
