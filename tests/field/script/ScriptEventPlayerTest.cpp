#include "data/master/MasterDatas.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/player/SaveData.h"
#include "data/player/quest/QuestManager.h"
#include "field/FieldContext.h"
#include "field/NavigateInfo.h"
#include "field/script/ScriptEventPlayer.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using Condition = ScriptEventConditionType;
using Execute = ScriptEventExecuteType;
using Logical = ScriptEventLogicalOperator;

// One command of a map's script. A condition compares the number of the map, which is 20.
struct MapCommand {
    std::int32_t label = 0;
    Logical logical = Logical::None;
    std::int32_t map = 0; // 0: no condition
    Execute execute = Execute::None;
    std::int32_t value = 0;
};

std::vector<std::int32_t> RunMapScript(const std::vector<MapCommand>& commands) {
    MasterDatas masterDatas;
    SaveData saveData;
    NavigateInfo navigateInfo;
    FieldContext context;
    QuestManager questManager(context, navigateInfo, masterDatas, saveData);
    ScriptEventTimingData timing{ScriptEventTiming::MapTriggerCondition, {}};
    for (const MapCommand& command : commands) {
        ScriptEventTimingCommandData data;
        data.label = command.label;
        data.logicalOperator = command.logical;
        data.conditionType = command.map ? Condition::MapId : Condition::None;
        data.compOperator = ScriptEventComparisonOperator::Equal;
        data.compValue = command.map;
        data.executeType = command.execute;
        data.executeValue1 = command.value;
        timing.commands.push_back(data);
    }
    ScriptEventData& script = masterDatas.masterMapScriptData->records.emplace_back();
    script.id = 1;
    script.timings.push_back(timing);
    ScriptEventPlayer player(questManager, masterDatas, saveData);
    return player.ExecuteMapEvent(1, ScriptEventTiming::MapTriggerCondition, 20, 0);
}

TEST(ScriptEventPlayer, ActsWhileItsConditionsHold) {
    constexpr auto Answer = Execute::SetTrigger;
    const struct {
        const char* name;
        std::vector<MapCommand> commands;
        std::vector<std::int32_t> answers;
    } cases[] = {
        {"nothing holds at first", {{.execute = Answer, .value = 1}}, {}},
        {"a condition holds for what follows",
         {{.map = 20, .execute = Answer, .value = 1},
          {.execute = Answer, .value = 2},
          {.map = 21},
          {.execute = Answer, .value = 3}},
         {1, 2}},
        {"and", {{.map = 20}, {.logical = Logical::And, .map = 21, .execute = Answer, .value = 1}}, {}},
        {"and after nothing", {{.map = 21}, {.logical = Logical::And, .map = 20, .execute = Answer, .value = 1}}, {}},
        {"or", {{.map = 20}, {.logical = Logical::Or, .map = 21, .execute = Answer, .value = 1}}, {1}},
        {"a label leads on, past conditions",
         {{.map = 20, .execute = Execute::MoveLabel, .value = 7},
          {.map = 21},
          {.execute = Answer, .value = 1},
          {.label = 7, .execute = Answer, .value = 2},
          {.execute = Answer, .value = 3}},
         {2, 3}},
        {"a label behind is never reached",
         {{.label = 7, .map = 20}, {.execute = Execute::MoveLabel, .value = 7}, {.execute = Answer, .value = 1}},
         {}},
        {"the end",
         {{.map = 20, .execute = Answer, .value = 1}, {.execute = Execute::ScriptEnd}, {.execute = Answer, .value = 2}},
         {1}},
        {"a wait ends what is asked at once",
         {{.map = 20, .execute = Execute::Wait, .value = 9}, {.execute = Answer, .value = 2}},
         {}},
    };
    for (const auto& test : cases)
        EXPECT_EQ(RunMapScript(test.commands), test.answers) << test.name;
}

} // namespace
} // namespace game
