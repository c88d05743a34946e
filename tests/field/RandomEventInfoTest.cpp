/*
 * Tests how a random event is offered on a map, counts kills and leads to its reward. The master
 * data gets one event and one enemy to hunt, and a fake field records what the event asks of it.
 * Tests change the clock and the map id, call Enter to arrive on the map, and then pass in battle
 * results.
 */
#include "character/runtime/CharacterFixture.h"
#include "character/runtime/CharacterManager.h"
#include "cutscene/emotion/EmotionController.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/event/MasterRandomEventData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/MapManager.h"
#include "field/NavigateInfo.h"
#include "field/RandomEventField.h"
#include "field/RandomEventInfo.h"
#include "field/quest/QuestManager.h"

namespace game {
namespace {

// The ticker keeps only the latest text, while the log grows with each cutscene and reward, so
// that it also shows their order.
struct EventField : RandomEventField, PartnerTalkField {
    void SetClientSystemMessage(std::string text) override { ticker = std::move(text); }
    void TransitionCutsceneMode(std::int32_t id) override { log += "scene" + std::to_string(id) + " "; }
    void OpenQuestReward(std::int32_t id) override { log += "reward" + std::to_string(id) + " "; }
    bool IsBattleRun() const override { return false; }
    void PlayBattleTalk(const PartnerTalk&) override {}
    void PlayTalk(const std::shared_ptr<Character>&, const PartnerTalk&, std::function<void()>) override {}
    std::int32_t GetTreasureCount() const override { return 0; }
    void OpenWorldMap() override {}
    void OpenStatusMenu() override {}
    void EnterScreenshotMode() override {}
    std::string ticker, log;
};

class RandomEvents : public CharacterFixture {
protected:
    RandomEvents() {
        MapManager::CreateInstance();
        GlobalData::saveData->fieldData.mapId = 7;
        context.characterManager = &characterManager;
        context.userData = &userData;
        context.messageResource = &messages;
        context.serverDateTime = DateTime(2026, 12, 23, 12);
        RandomEventData& event = masterDatas.masterRandomEventData->records.emplace_back();
        event.occurrenceRatio = 100;
        // Enter(9) is one minute short of this; Enter(1) after it makes ten.
        event.occurrenceMinite = 10;
        event.questRewardId = 3;
        event.startCutsceneId = 1;
        event.clearCutsceneId = 2;
        // The tests expect the kills so far in place of the first tag and the number needed in
        // place of the second, as in "0/3".
        event.serverMessage = "<x2>/<x3>";
        RandomEventEnemyData& wolf = masterDatas.masterRandomEventEnemyData->records.emplace_back();
        // The same number as the map id above; map 8 has no such row.
        wolf.id = 7;
        wolf.enemyId = 50;
        wolf.weight = 1;
        // Equal limits leave no room for chance: the hunt needs exactly 3 kills.
        wolf.minKillNum = wolf.maxKillNum = 3;
        masterDatas.masterEnemyData->records.emplace_back().id = 50;
        info.emplace(field, context, partner);
    }
    ~RandomEvents() override {
        // The event info goes first, so that it never outlives the master data and the MapManager.
        info.reset();
        GlobalData::masterDatas.reset();
        MapManager::DestroyInstance();
    }
    bool Enter(int minutesLater) {
        context.serverDateTime.ticks += minutesLater * 60 * DateTime::TicksPerSecond;
        info->SetMapEnter();
        return info->UpdateRandomEventForWalkStart();
    }

    // Creates the global data and keeps a reference to it. It must stand before quests, whose
    // initializer uses that reference.
    MasterDatas& masterDatas = *(GlobalData::masterDatas = std::make_unique<MasterDatas>());
    FieldContext context;
    CharacterManager characterManager;
    UserData userData;
    FieldMessageResource messages;
    NavigateInfo navigateInfo;
    QuestManager quests{context, navigateInfo, masterDatas, *GlobalData::saveData};
    EmotionController emotions;
    EventField field;
    PartnerAction partner{field, context, quests, emotions};
    std::optional<RandomEventInfo> info;
};

TEST_F(RandomEvents, OfferAndRewardAHunt) {
    EXPECT_FALSE(Enter(9)); // too early for an event
    ASSERT_TRUE(Enter(1));
    EXPECT_FALSE(info->UpdateRandomEventForWalkStart()); // an event is offered only once per map
    EXPECT_EQ(field.ticker, "0/3");
    // Enemy 51 isn't hunted, so this battle adds two kills, not three.
    const std::int32_t two[] = {50, 51, 50};
    EXPECT_FALSE(info->UpdateRandomEventForBattleResult(two));
    EXPECT_EQ(field.ticker, "2/3");
    // Two more kills would make 4, but the ticker stops at the 3 needed.
    EXPECT_TRUE(info->UpdateRandomEventForBattleResult(two));
    EXPECT_EQ(field.ticker, "3/3");
    // With the hunt complete, one more call still has something to do even without kills; the call
    // after it has nothing left.
    EXPECT_TRUE(info->UpdateRandomEventForBattleResult({}));
    EXPECT_FALSE(info->UpdateRandomEventForBattleResult({}));
    EXPECT_EQ(field.log, "scene1 scene2 reward3 ");
    EXPECT_EQ(field.ticker, "");
    EXPECT_FALSE(info->IsOffer());
}

TEST_F(RandomEvents, EndWhenThePlayerLeavesTheMap) {
    ASSERT_TRUE(Enter(10));
    GlobalData::saveData->fieldData.mapId = 8; // no event is offered there
    EXPECT_FALSE(Enter(10));
    EXPECT_FALSE(info->IsOffer());
    EXPECT_EQ(field.ticker, "");
    GlobalData::saveData->fieldData.mapId = 7;
    // No more time passes here: the ten minutes added on arrival at map 8 are enough for a new
    // offer.
    EXPECT_TRUE(Enter(0));
}

} // namespace
} // namespace game
