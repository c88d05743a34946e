/*
 * Tests the triggers that map rows create and what they do as characters move. A test adds rows,
 * turns them into triggers with CreateTriggers() and moves the player along x with Walk(), which
 * updates the triggers once and returns what the fake field has noted. Effects that do not reach
 * the field are read from the shared matching, quest and script objects that the triggers were
 * created with. Most effects depend on entering or leaving an area, so the order of the walks
 * matters. The last test needs no fixture and checks how loud and from which side a sound is
 * heard.
 */
#include "character/runtime/CharacterManager.h"
#include "core/resource/LoadedFile.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/Sound3dListener.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "engine/app/Engine.h"
#include "engine/scene/Template.h"
#include "field/FieldContext.h"
#include "field/FieldResource.h"
#include "field/MatchingInfo.h"
#include "field/NavigateInfo.h"
#include "field/map/AmbientTrigger.h"
#include "field/map/FakeMapField.h"
#include "field/map/MapActionPointManager.h"
#include "field/map/MapObjectResource.h"
#include "field/map/MapTriggerCreator.h"
#include "field/map/MapTriggers.h"
#include "field/map/TriggerManager.h"
#include "field/quest/QuestManager.h"
#include "field/script/MapScriptPlayer.h"
#include "net/message/ConnectionMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

class MapTriggers : public testing::Test {
protected:
    MapTriggers() {
        SoundManager::Initialize();
        resources.matchingEffectResource =
            std::make_shared<LoadedFile>(std::make_shared<engine::Template>("MatchingMark"));
    }
    // Runs before the members are destroyed, so the triggers go while the player and the objects
    // they work with still exist.
    ~MapTriggers() override { triggers.RemoveAll(); }

    // Row ids count from 1 in the order of the calls, and tests use these numbers with
    // SetEnabled() and GetById(). The area is centered at x and reaches 1 unit to each side. Tests
    // finish a row before adding the next, so no reference has to outlast another insertion.
    MapTriggerData& AddRow(MapTriggerType type, float x = 0) {
        MapTriggerData& row = objects.masterTriggerData.records.emplace_back();
        row.triggerId = static_cast<std::int32_t>(objects.masterTriggerData.records.size());
        row.triggerType = type;
        row.position = {x, 0, 0};
        row.radius = {1, 1, 1};
        return row;
    }
    void CreateTriggers() {
        MapTriggerCreator{field, quests, mapScript, matching, characters, resources, triggers}.CreateMapTriggers(
            objects);
    }
    static std::shared_ptr<Character> AddCharacter(CharacterType type = CharacterType::Unknown) {
        return std::make_shared<Character>(engine::SceneObject::Create("Character"), type);
    }
    // Text is taken from the field on each call, so a result covers this step only. Calling it
    // twice with the same x means staying in place, which differs from entering again.
    std::string Walk(float x) {
        player->SetPosition({x, 0, 0});
        triggers.Update(player);
        return field.Take();
    }

    // Declared first, and so destroyed last, because the player and the effects are scene objects.
    // The player comes last, as creating it needs the engine.
    engine::Engine engine{{}};
    MasterDatas masterDatas;
    SaveData saveData;
    NavigateInfo navigateInfo;
    FieldContext context;
    QuestManager quests{context, navigateInfo, masterDatas, saveData};
    MapScriptPlayer mapScript{std::make_unique<ScriptEventPlayer>(context, quests, masterDatas, saveData)};
    MatchingInfo matching;
    CharacterManager characters;
    FieldResource resources;
    MapObjectResource objects;
    FakeMapField field;
    TriggerManager triggers;
    std::shared_ptr<Character> player = AddCharacter();
};

TEST_F(MapTriggers, WarpsRunLastAndSkipOtherTriggers) {
    MapTriggerData& warp = AddRow(MapTriggerType::Warp);
    warp.warpMapId = 30;
    warp.warpPosition = {4, 0, 0};
    warp.warpRotationY = 90;
    AddRow(MapTriggerType::GroupBattleWarp, 5);
    MapTriggerData& sit = AddRow(MapTriggerType::CharacterActionEvent, 1);
    sit.actorId = 8;
    MapTriggerData& talk = AddRow(MapTriggerType::CharacterActionEvent);
    talk.actorId = 8;
    talk.triggerStartType = MapTriggerStartType::Talk;
    objects.masterActionEventData.records.emplace_back().actionEventId = 8;
    CreateTriggers();
    // Four rows give three triggers, as the action row that starts by talking creates none. The
    // warp was added first but is no longer at index 0.
    ASSERT_EQ(triggers.GetCount(), 3);
    EXPECT_EQ(triggers.GetByIndex(0).GetTriggerType(), MapTriggerType::CharacterActionEvent);
    // Position 0 is in the warp's area and on the edge of the action's area around 1. The action
    // takes the first update for itself, so the warp reports the player's arrival in the second.
    // The third finds nothing new, since the player has not left.
    EXPECT_EQ(Walk(0), "act 0 8 0\n");
    EXPECT_EQ(Walk(0), "map 30 4 90\n");
    EXPECT_EQ(Walk(0), "");
    EXPECT_EQ(Walk(5), "group battle\n");
}

TEST_F(MapTriggers, ActorScriptStartsOnlyWhenThePlayerEnters) {
    AddRow(MapTriggerType::Actor).actorId = 3;
    CreateTriggers();
    // Entering while no character has the network id 3 does nothing. The actor is looked up on a
    // later entry, so it may join after the triggers were created.
    EXPECT_EQ(Walk(0), "");
    const std::shared_ptr<Character> actor = AddCharacter(CharacterType::Gimmick);
    actor->SetNetworkId(3);
    actor->SetPosition({7, 0, 0});
    characters.characters = {player, actor};
    Walk(5);
    EXPECT_EQ(Walk(0), ""); // the actor has no script
    actor->scriptId = 1;
    // The script is set while the player stands inside, which starts nothing. It takes leaving to
    // 5 and coming back; the 7 in the text matches the actor's x, not the player's.
    EXPECT_EQ(Walk(0), "");
    Walk(5);
    EXPECT_EQ(Walk(0), "actor 7\n");
}

TEST_F(MapTriggers, MatchingContinuesWithinAnyMatchingArea) {
    AddRow(MapTriggerType::PartyMatching).effectType = MapTriggerEffectType::Matching;
    AddRow(MapTriggerType::Matching, 1);
    CreateTriggers();
    const engine::SceneObject* mark = engine::SceneObject::Find("MatchingMark");
    ASSERT_TRUE(mark);
    // The mark is placed at the bottom of the area, 1 below its center, and scaled to 2, the full
    // width for a radius of 1.
    EXPECT_EQ(mark->GetTransform().GetPosition(), engine::Vector3(0, -1, 0));
    EXPECT_EQ(mark->GetTransform().GetLocalScale(), engine::Vector3(2, 2, 2));
    // The party area covers -1 to 1 and the other 0 to 2, so 0.5 is in both, and the type is that
    // of the first row. At 1.5 the player has left the party area, but the other one keeps the
    // matching going. At 5 neither does.
    Walk(0.5f);
    Walk(0.5f);
    EXPECT_EQ(matching.GetMatchingType(), MatchingType::Party);
    Walk(1.5f);
    EXPECT_TRUE(matching.IsMatching());
    Walk(5);
    EXPECT_FALSE(matching.IsMatching());
}

TEST_F(MapTriggers, LeavingTheAreaEndsMatchingStartedByTheGuide) {
    AddRow(MapTriggerType::Matching);
    CreateTriggers();
    triggers.Update(AddCharacter()); // any character can be the leader
    EXPECT_TRUE(matching.IsMatching());
    // Matching already runs when the player enters, yet the player's leaving must still end it.
    Walk(0);
    Walk(5);
    EXPECT_FALSE(matching.IsMatching());
}

TEST_F(MapTriggers, QuestTriggersWaitDuringMatching) {
    masterDatas.masterQuestData->records.emplace_back().id = 5;
    saveData.offerQuests = {{.questId = 5}};
    quests.LoadOfferQuest();
    AddRow(MapTriggerType::Quest).questId = 5;
    CreateTriggers();
    // Quest triggers are created disabled, so without this the first check would pass even if
    // matching did not hold the quest back.
    triggers.SetEnabled(1, true);
    matching.MatchingStart(MatchingType::Assistant);
    Walk(0);
    EXPECT_FALSE(quests.IsRun());
    matching.MatchingAbort();
    // The player leaves and enters again, so that the trigger gets a new arrival after matching
    // has ended.
    Walk(5);
    Walk(0);
    EXPECT_TRUE(quests.IsRun());
}

TEST_F(MapTriggers, MapScriptEnablesTriggers) {
    AddRow(MapTriggerType::Map);
    AddRow(MapTriggerType::Map, 10);
    AddRow(MapTriggerType::Quest);
    CreateTriggers();
    for (int i = 0; i < 3; ++i)
        EXPECT_FALSE(triggers.GetByIndex(i).IsEnabled());
    ScriptEventTimingCommandData enable;
    enable.conditionType = ScriptEventConditionType::AlwaysTrue;
    enable.executeType = ScriptEventExecuteType::SetTrigger;
    // The command enables the trigger with id 2 when the script's trigger conditions are
    // evaluated.
    enable.executeValue1 = 2;
    ScriptEventData& script = masterDatas.masterMapScriptData->records.emplace_back();
    script.id = 5;
    script.timings = {{ScriptEventTiming::MapTriggerCondition, {enable}}};
    mapScript.LoadRequest(5);
    triggers.SetEnabled(1, true);
    triggers.SetEnabled(3, true);
    // Trigger 1 was enabled by hand and is turned off again, as no command of the script names it.
    // Only triggers of type Map are reset this way, so the quest trigger keeps its state.
    mapScript.CreateNoOfferQuestTrigger(triggers);
    EXPECT_FALSE(triggers.GetById(1)->IsEnabled());
    EXPECT_TRUE(triggers.GetById(2)->IsEnabled());
    EXPECT_TRUE(triggers.GetById(3)->IsEnabled()); // trigger 3 belongs to a quest
    triggers.SetEnabled(3, false);
    Walk(10);
    EXPECT_TRUE(mapScript.IsRun());
}

TEST_F(MapTriggers, TreasureAppearsWhenThePlayerIsNear) {
    MapActionPointManager points;
    resources.treasureResources[0] = std::make_shared<LoadedFile>(std::make_shared<engine::Template>("Chest"));
    points.Init(resources);
    TreasureHuntMapData treasure;
    treasure.id = 6;
    MapTriggerCreator::CreateTreasureHuntTrigger(treasure, points.treasureHunts, triggers);
    // The trigger exists before its chest, and walking in without one must do no harm. The chest
    // created next is found by the shared id 6.
    Walk(0);
    const auto chest = points.CreateTreasureHunt({.id = 6}, RareClass::Normal);
    chest->SetActive(false);
    // A distance of exactly 15 activates the chest, while 15.1 does not.
    Walk(15.1f);
    EXPECT_FALSE(chest->CanActivate());
    Walk(15);
    EXPECT_TRUE(chest->CanActivate());
    points.Destroy();
}

TEST_F(MapTriggers, DoorStaysOpenWhileACharacterIsNear) {
    MapActionPointManager points;
    const auto door = points.CreateActionGimmick({.id = 1});
    triggers.Add(std::make_unique<ActionPointTrigger>(door));
    Walk(0);
    EXPECT_TRUE(door->IsOpened());
    Walk(5);
    EXPECT_FALSE(door->IsOpened());
    // Once the manager has destroyed its points, entering the area no longer opens the door,
    // although this test still holds it.
    points.Destroy();
    Walk(0);
    EXPECT_FALSE(door->IsOpened());
}

TEST(AmbientTrigger, VolumeDependsOnDistanceAndDirection) {
    // The sounds are at the origin. Up to 2 units the distance takes nothing away; from there to
    // 10 the volume falls with the square of the rest: at 6 it is ((10 - 6) / (10 - 2))² = 0.25.
    // At exactly 10 the sound still counts as heard, at volume 0. Listeners face z, so one at z =
    // 1 has the source behind, which leaves 0.3. A pan of -1 is a sound from the left.
    Sound3dEmitter bell;
    bell.minExtent = {2, 360, 0};
    bell.maxExtent = {10, 360, 0};
    // The order of the copies matters: horn takes the distances of bell before its angles are
    // narrowed, and sea takes the narrowed angles. The cases below refer to these three objects
    // without copying them.
    Sound3dEmitter horn = bell; // directed towards z
    horn.minExtent.y = 60;
    horn.maxExtent.y = 180;
    Sound3dEmitter sea = horn; // also audible outside its cone
    sea.outsideVolume = 0.5f;
    const struct {
        const char* name;
        const Sound3dEmitter& emitter;
        engine::Vector3 listener;
        bool isHeard;
        float volume, pan;
    } cases[] = {
        {"near, to the right of it", bell, {2, 0, 0}, true, 1, -1},
        {"half way, to the left", bell, {-6, 0, 0}, true, 0.25f, 1},
        {"at the edge", bell, {10, 0, 0}, true, 0, -1},
        {"farther away", bell, {10.1f, 0, 0}, false, 0, 0},
        {"with the back to it", bell, {0, 0, 1}, true, 0.3f, 0},
        {"before the horn", horn, {0, 0, 1}, true, 0.3f, 0},
        {"behind the horn", horn, {0, 0, -1}, false, 0, 0},
        {"behind the sea", sea, {0, 0, -1}, true, 0.75f, 0},
    };
    for (const auto& [name, emitter, position, isHeard, volume, pan] : cases) {
        Sound3dListener listener;
        listener.position = position;
        EXPECT_EQ(AmbientTrigger::IsHeard(emitter, listener), isHeard) << name;
        const AmbientTrigger::Hearing hearing = AmbientTrigger::GetHearing(emitter, listener);
        EXPECT_NEAR(hearing.volume, volume, 1e-5f) << name;
        EXPECT_NEAR(hearing.pan, pan, 1e-5f) << name;
    }
}

} // namespace
} // namespace game
