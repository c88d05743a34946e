/*
 * Asks a map's script which condition applies to a character, and plays its enter event.
 * LoadRequest chooses the script by id, and the questions then run its commands at once and return
 * their answer, without Update. A missing script must give the answer 0 and still let the enter
 * event start and end.
 */
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/player/SaveData.h"
#include "field/FieldContext.h"
#include "field/NavigateInfo.h"
#include "field/quest/QuestManager.h"
#include "field/script/MapScriptPlayer.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MapScriptPlayer, ScriptDecidesWhichNpcsAppear) {
    MasterDatas masterDatas;
    SaveData saveData;
    NavigateInfo navigateInfo;
    FieldContext context;
    QuestManager quests(context, navigateInfo, masterDatas, saveData);
    MapScriptPlayer player(std::make_unique<ScriptEventPlayer>(context, quests, masterDatas, saveData));

    const auto answer = [](std::int32_t value) { // returns a command that sets the condition of character 7
        ScriptEventTimingCommandData command;
        command.conditionType = ScriptEventConditionType::CharacterId;
        command.compOperator = ScriptEventComparisonOperator::Equal;
        command.compValue = 7;
        command.executeType = ScriptEventExecuteType::MapNpcCondition;
        command.executeValue1 = value;
        return command;
    };
    ScriptEventData& script = masterDatas.masterMapScriptData->records.emplace_back();
    script.id = 5;
    // Both commands match character 7 and differ in their value, so the result shows which of them
    // counts.
    script.timings = {{ScriptEventTiming::MapNpcCondition, {answer(2), answer(1)}}};
    player.LoadRequest(5);
    EXPECT_EQ(player.GetNpcCondition(7), 2); // the first matching command counts
    // The commands ask for character 7, so character 8 gets no answer, which reads as 0. Gimmicks
    // are asked at another timing, for which the script has no commands.
    EXPECT_EQ(player.GetNpcCondition(8), 0);
    EXPECT_EQ(player.GetGimmickCondition(7), 0);

    player.LoadRequest(6); // script 6 doesn't exist
    EXPECT_EQ(player.GetNpcCondition(7), 0);
    // Even without a script the player counts as running after Enter and needs two updates to end.
    player.Enter();
    EXPECT_TRUE(player.IsRun());
    player.Update();
    player.Update();
    EXPECT_FALSE(player.IsRun());
}

} // namespace
} // namespace game
