/*
 * Plays the script of a character that is activated or approached, and reads the outcome from a
 * work value of the map. The commands hold for character 7 alone, so a changed value also proves
 * that the right id reached the script. Start needs calls of Update to play, while ApproachEvent
 * has its effect at once. The engine and the map manager must exist before the character and the
 * scripts.
 */
#include "character/runtime/Character.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/player/SaveData.h"
#include "engine/app/Engine.h"
#include "field/FieldContext.h"
#include "field/MapManager.h"
#include "field/NavigateInfo.h"
#include "field/quest/QuestManager.h"
#include "field/script/ActorScriptPlayer.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(ActorScriptPlayer, PlaysTheScriptOfWhoeverIsActivated) {
    engine::Engine engine{{}};
    MapManager::CreateInstance();
    const auto getNote = [] { return MapManager::GetInstance().GetTmpWork(0); };
    MasterDatas masterDatas;
    SaveData saveData;
    NavigateInfo navigateInfo;
    FieldContext context;
    QuestManager quests(context, navigateInfo, masterDatas, saveData);
    ScriptEventPlayer scripts(context, quests, masterDatas, saveData);
    ActorScriptPlayer player(scripts);

    const auto note = [](std::int32_t value) { // sets the value if the script runs for character 7
        ScriptEventTimingCommandData command;
        command.conditionType = ScriptEventConditionType::CharacterId;
        command.compOperator = ScriptEventComparisonOperator::Equal;
        command.compValue = 7;
        command.executeType = ScriptEventExecuteType::SetMapTmpWork;
        // The first value stays 0 and names the work slot that getNote reads; the second is what
        // gets stored there.
        command.executeValue2 = value;
        return command;
    };
    ScriptEventData& script = masterDatas.masterActorScriptData->records.emplace_back();
    script.id = 5;
    script.timings = {{ScriptEventTiming::ActorActivate, {note(1)}}, {ScriptEventTiming::ActorApproach, {note(2)}}};
    Character actor(engine::SceneObject::Create("Actor"), CharacterType::NonPlayer);
    actor.SetNetworkId(7);
    actor.scriptId = 5;

    player.Start(actor);
    EXPECT_TRUE(player.IsRun());
    player.Destroy(); // stops the script before its first update
    player.Update();
    EXPECT_EQ(getNote(), 0);
    player.Start(actor);
    for (int i = 0; i < 5; ++i)
        player.Update();
    EXPECT_FALSE(player.IsRun());
    EXPECT_EQ(getNote(), 1);
    EXPECT_EQ(player.GetActorId(), 7);

    // The character and the script must both match those that were started; one of them isn't
    // enough.
    EXPECT_TRUE(player.IsActivate(7, 5));
    EXPECT_FALSE(player.IsActivate(8, 5));
    EXPECT_FALSE(player.IsActivate(7, 6));
    // Script 0 doesn't exist, so the value stays. With script 5 the approach commands store 2
    // without an Update.
    player.ApproachEvent(7, 0);
    EXPECT_EQ(getNote(), 1);
    player.ApproachEvent(7, 5);
    EXPECT_EQ(getNote(), 2);
    MapManager::DestroyInstance();
}

} // namespace
} // namespace game
