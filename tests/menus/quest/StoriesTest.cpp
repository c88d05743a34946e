/*
 * Plays quests in the running game and checks that they can be finished. StoriesTest takes
 * shortcuts: it changes maps by event, starts conversations through the quest manager and reports
 * victories without a fight. FirstStory instead goes through the touch driver, looking at the
 * screen and the game's state in each round to choose the next tap or drag. Tests that prepare
 * items or records call ComeBack before the first conversation. The steps within a test build on
 * each other, as quests finished earlier decide what a character says next.
 */
#include "battle/BattleMain.h"
#include "camera/CameraManager.h"
#include "character/navigate/WayPointManager.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "engine/graphics/Camera.h"
#include "field/MapManager.h"
#include "field/hud/UIField.h"
#include "field/quest/QuestManager.h"
#include "menus/MenuFixture.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "world/supply/Encounters.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <initializer_list>
#include <utility>
#include <vector>

namespace game {
namespace {

// Travel, conversation and battle helpers for tests that skip walking and fighting. Since GoTo
// also runs ExpectWays, a quest goal that cannot be reached is reported by a test that merely
// visits its map.
class StoriesTest : public MenuFixture {
protected:
    FieldContext& GetContext() const { return main->field->fieldContext; }
    // Waits for both the map's id and a walking player, so that callers can talk or fight right
    // afterwards. The current map may be given again, as one test does with the village to meet a
    // character who has returned.
    void GoTo(std::int32_t mapId) {
        main->field->MapChangeForEvent(mapId, {0, 0.02f, 12}, 0);
        Wait([&] { return GetContext().mapManager->mapId == mapId && IsWalking(); });
        Pass();
        ExpectWays();
    }
    // Checks the routes to all quest goals on this map. The partner must be able to find them.
    void ExpectWays() const {
        const Character& leader = *main->field->leaderCharacter;
        // Looks at the steps of all quests, not just the accepted ones. A step on this map is left
        // out if its goal needs an actor who is not present, whereas a World goal is a place and
        // needs none.
        for (const QuestProgressData& step : GetContext().masterDatas->masterQuestProgressData->records) {
            const auto actor = GetContext().characterManager->GetActorById(step.goalObjectId);
            if (step.mapGoalId != GetContext().mapManager->mapId ||
                (step.goalType != QuestProgressGoalType::World && !actor))
                continue;
            // The offset has two meanings: it is added to the position of the actor if there is
            // one, and is otherwise the position itself. With an actor at (5, 0, -3), an offset of
            // (0, 0, 1) leads to (5, 0, -2).
            const engine::Vector3 goal = actor ? actor->GetPosition() + step.goalOffset : step.goalOffset;
            // An empty route means that no way was found. The leader's own body size is used, so a
            // gap too narrow for the player does not count as a way.
            EXPECT_FALSE(GetContext()
                             .wayPointManager
                             ->GetRoute(leader.GetPosition() + engine::Vector3::Up(), goal, leader.GetBodySizeAtScale())
                             .empty())
                << step.journal;
            if (step.goalType == QuestProgressGoalType::World) {
                EXPECT_GE(CountParties(step), 2) << step.journal; // since defeated monsters take a while to respawn
            }
        }
    }
    // Checks the routes from the house of the NPC Orla, where the first quests start, to the gate, the smith and the
    // pier.
    void ExpectShortRoutes() const {
        using engine::Vector3;
        // Five starting points and three destinations make fifteen routes. The points cover
        // several sides of the house, because a detour may show up from one side only.
        for (const Vector3 from : {Vector3{-3, 1, 3}, {-4, 1, 2}, {0, 1, 0}, {5, 1, 2}, {-6, 1, -4}})
            for (const Vector3 to : {Vector3{0, 0, -22}, {5, 0, -3}, {1.5f, 0, 20}}) {
                // Heights are ignored here and in the limit below, so the raised starting points
                // do not lengthen the way.
                const auto getLength = [](Vector3 way) { return std::hypot(way.x, way.z); };
                float length = 0;
                Vector3 at = from;
                // The exchange moves `at` on to the new point and hands back the old one, so each
                // round adds one section. The first section leads from the starting point to the
                // route's first point.
                for (const Vector3 point : GetContext().wayPointManager->GetRoute(
                         from, to, main->field->leaderCharacter->GetBodySizeAtScale()))
                    length += getLength(point - std::exchange(at, point));
                // A route may be 30 percent longer than the straight line, plus 3 units that keep
                // short distances from failing over one corner. From (0, 1, 0) to (0, 0, -22) the
                // line is 22 long, so the route must stay below 22 * 1.3 + 3 = 31.6.
                EXPECT_LT(length, getLength(to - from) * 1.3f + 3) << from.x << ' ' << from.z;
            }
    }
    // Counts the groups of monsters that a quest requires near its goal.
    static std::ptrdiff_t CountParties(const QuestProgressData& step) {
        // A spawn point counts if it is on the goal's map, less than 8 units away and holds a
        // wanted party. Here goalOffset is taken as a position on the map. For a goal at x 10, z
        // 10, a spawn point at 15, 16 counts with a distance of about 7.8, but one at 16, 16 does
        // not with about 8.5.
        return std::ranges::count_if(world::GetSpawnPoints(), [&](const world::SpawnPoint& spawnPoint) {
            return spawnPoint.mapId == step.mapGoalId &&
                   std::hypot(spawnPoint.x - step.goalOffset.x, spawnPoint.z - step.goalOffset.z) < 8 &&
                   IsWanted(step, *world::FindEncounter(spawnPoint.encounter));
        });
    }
    // One matching monster makes the whole party wanted. A step without items counts defeats,
    // where enemy 0 stands for any monster; a step with items needs a monster that drops the first
    // of them. Further entries of either list are not considered. A step with neither items nor
    // counts makes at() throw.
    static bool IsWanted(const QuestProgressData& step, const world::Encounter& party) {
        return std::ranges::any_of(party.monsters, [&](std::int32_t monster) {
            const auto& drops = world::FindMonster(monster)->drops;
            return step.itemDatas.empty()
                       ? step.subCountDatas.at(0).enemyId == 0 || step.subCountDatas[0].enemyId == monster
                       : std::ranges::count(drops, step.itemDatas[0].itemId, &std::pair<std::int32_t, int>::first) > 0;
        });
    }
    // Reads all messages, selects these answers or yes, and accepts items, until the player can walk again.
    void TalkTo(std::int32_t actorId, std::initializer_list<std::int32_t> answers = {}) {
        // If the quest manager does not start a talk event for this actor, the ordinary
        // conversation is opened instead, so callers need not know which of the two to expect.
        const auto actor = GetListener(actorId);
        if (!GetContext().questManager->CallTalkEvent(actorId))
            main->field->TransitionActorMode(actor);
        // The order sets the priority: the search below takes the first label that is shown, so
        // the given answers win over a plain confirmation. Answers stay in the list after use and
        // need not come up in the order given.
        std::vector<Label> texts;
        for (const std::int32_t answer : answers)
            texts.emplace_back(Answer{actorId, answer});
        for (const CommonMsgNo yes :
             {CommonMsgNo::COMMON_MSG_ALERT_OK, CommonMsgNo::COMMON_MSG_ALERT_ENTER, CommonMsgNo::COMMON_MSG_ALERT_YES})
            texts.emplace_back(yes);
        // A conversation is over only after eight rounds in a row with nothing to tap, no script
        // and a walking player. A single quiet round may just be the pause between two messages,
        // so any activity sets the count back to 0.
        for (int quiet = 0, i = 0; quiet < 8; ++i) {
            // Ends a conversation that would go on forever. The assertion leaves only this method,
            // and the calling test continues with its next line.
            ASSERT_LT(i, 1000) << actorId;
            SkipCutscene();
            const auto text = std::ranges::find_if(texts, [this](const Label& each) { return IsShown(each); });
            if (text != texts.end())
                driver->Tap(*FindText(*text));
            Pass(10);
            quiet = text == texts.end() && IsWalking() && !main->field->IsScriptRun() ? quiet + 1 : 0;
        }
    }
    // Simulates a victory over these enemies, which the quest requires.
    void Win(std::int32_t questId, std::vector<std::int32_t> enemyIds) {
        // The request below is given only the kind of result, so the enemies must be in the
        // battle's result before it. An id is repeated for each enemy of its kind, as in {Capnap,
        // Puffling, Capnap}.
        main->field->sceneList.battle->GetResult().enemyIds = std::move(enemyIds);
        GetContext().questManager->CallBattleAfterResultRequest(0, static_cast<std::int32_t>(BattleResultType::Win));
        PassQuestSteps(questId, 2);
    }
    // Completion is looked up by the quest's clearBitNum from the master data and not by its id.
    // The check does not stop at the first failure, so one run names all unfinished quests.
    void ExpectComplete(std::initializer_list<std::int32_t> questIds) const {
        for (const std::int32_t id : questIds)
            EXPECT_TRUE(GetContext().saveData->IsQuestComplete(
                GetContext().masterDatas->masterQuestData->GetById(id)->clearBitNum))
                << id;
    }
};

// Follows several quests at once, with the conversations sorted by map to save journeys. Their
// order matters: a character met twice in a row continues with another quest, and moving a line
// can change which one is advanced.
TEST_F(StoriesTest, AllQuestsCanBeCompleted) {
    using namespace world;
    Walk();
    ExpectShortRoutes();
    // The materials are in the bag before the quests begin, so that no gathering is needed. The
    // first argument is the entry's key in the bag and must differ between the two items.
    GiveItem(900001, DandelionFluff, 4);
    GiveItem(900002, EtherShard, 2);
    ComeBack();
    TalkTo(Orla);
    TalkTo(Mina, {2});
    TalkTo(Lise, {3});
    EXPECT_EQ(GetContext().questManager->GetMainSequence(DandelionCoat), 1); // the player has all materials
    TalkTo(Lise);
    TalkTo(Wren, {4});
    TalkTo(Hazel);
    TalkTo(Wren, {4}); // Wren offers one quest per day
    EXPECT_FALSE(GetContext().saveData->IsQuestOffer(MorningPost));
    TalkTo(Well);

    GoTo(Meadow);
    TalkTo(Moonbell); // the first conversation is for the quest of the NPC Orla
    TalkTo(Moonbell); // the second conversation is for the quest of the NPC Nils
    TalkTo(Aldo);     // the NPC Aldo has already received his bread
    TalkTo(Aldo, {2, 8});
    // Three separate victories over one monster each, as opposed to a single battle against three.
    for (int i = 0; i < 3; ++i)
        Win(GuardsRule, {Puffling});
    TalkTo(Aldo);

    GoTo(Village);
    TalkTo(Orla);
    TalkTo(Mina);
    TalkTo(Nils);
    // The id follows the server's clock, so the test is not tied to one year: in 2026 it is
    // SongOfTheYear + 1.
    const std::int32_t song = SongOfTheYear + GetContext().serverDateTime.GetYear() - 2025; // each year has its song
    ExpectComplete({LampOnThePier, WarmBread, DandelionCoat, MorningPost, GuardsRule, song});
    GoTo(Village);                                           // the NPC Tobin has returned to the village
    EXPECT_FALSE(GetContext().saveData->IsQuestOffer(song)); // there is only one per year
    TalkTo(Finn);
    TalkTo(Lise);
    TalkTo(Finn);
    TalkTo(Tobin);

    GoTo(Forest);
    // Together the two battles bring three Capnaps, two here and one in the next; the Puffling is
    // there as a monster of another kind.
    Win(BellInTheWood, {Capnap, Puffling, Capnap});
    Win(BellInTheWood, {Capnap});
    TalkTo(BellStone);
    GoTo(Village);
    TalkTo(Tobin);
    TalkTo(Orla);
    GoTo(Cave);
    TalkTo(Crystal);
    GoTo(Village);
    TalkTo(Orla);
    EXPECT_EQ(GetContext().questManager->GetMainSequence(SongOfTheCrystals), 1); // only shards from Glimmerbats count
    GoTo(Cave);
    Win(SongOfTheCrystals, {Glimmerbat, Glimmerbat});
    GoTo(Village);
    TalkTo(Orla);
    ExpectComplete({FlagForFinn, BellInTheWood, SongOfTheCrystals});
}

TEST_F(StoriesTest, LessonsAndWeaponQuestsCanBeCompleted) {
    using namespace world;
    Walk();
    // Ids of weapons and weapon quests are laid out in blocks of ten per job. The loop below adds
    // 1 and 2 to the start of the Novice block to get its two quests.
    constexpr std::int32_t shiningWeapon = firstJobWeapon + 10 * Novice + 5,
                           weaponQuest = firstJobWeaponQuest + 10 * Novice;
    GiveItem(900001, shiningWeapon, 1);
    // The current level and the one in the job history are set together, so that the two agree.
    // This has to happen before ComeBack, like the gift above.
    ChangeRecord(server::statusShelf, GetContext().saveData->GetPlayer().id, [](PlayerStatusPacket& status) {
        status.jobLevel = status.jobHistory.at(0).JobLv = 3; // which some teachers require
    });
    ComeBack();
    // Aldo stands last because the loop moves to the meadow for him and does not return, while the
    // others are met on the starting map.
    for (const auto& [quest, person] :
         std::initializer_list<std::pair<std::int32_t, std::int32_t>>{{BalmForGarrick, Garrick},
                                                                      {SwordLesson, Garrick},
                                                                      {HealingLesson, Hazel},
                                                                      {MagicLesson, Orla},
                                                                      {BowLesson, Wren},
                                                                      {SongLesson, Nils},
                                                                      {weaponQuest + 1, Odo},
                                                                      {weaponQuest + 2, Odo},
                                                                      {ShieldLesson, Aldo}}) {
        if (person == Aldo)
            GoTo(Meadow);
        // Chooses the quest directly instead of through a conversation. The offer takes time to
        // become ready, and the talk must not begin before that.
        GetContext().questManager->SetOffer(quest);
        Wait([this] { return GetContext().questManager->IsOfferReady(); });
        TalkTo(person);
        ExpectComplete({quest});
    }
}

// The server has consumed the quest's materials when the connection is lost, so the quest must still end.
TEST_F(StoriesTest, QuestEndsIfConnectionIsLostAfterTheReward) {
    using namespace world;
    Walk();
    GiveItem(900001, DandelionFluff, 4);
    ComeBack();
    TalkTo(Lise, {3});
    // Sends the request for the reward past the quest manager, so the materials are taken without
    // the client having gone through the end of the quest.
    GetContext().sendBuffer->SendQuestRewardInventory(DandelionCoat, *GetContext().gameConfigData);
    // The falling count shows that the request has been carried out; reconnecting earlier would
    // test a different case.
    Wait([&] { return Count(DandelionFluff) < 4; });
    ComeBack();
    // The quest is still open although its materials are gone. The next conversation must complete
    // it without asking for them again.
    EXPECT_TRUE(GetContext().saveData->IsQuestOffer(DandelionCoat));
    TalkTo(Lise, {3});
    ExpectComplete({DandelionCoat});
    EXPECT_FALSE(GetContext().saveData->IsQuestOffer(DandelionCoat));
}

TEST_F(StoriesTest, ShopOpensEvenIfTheBagIsFull) {
    using namespace world;
    Walk();
    GiveItem(900001, DandelionFluff, 4);
    // The dandelion fluff already takes up the only slot that is left.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    ComeBack();
    TalkTo(Lise, {3});
    EXPECT_EQ(GetContext().questManager->GetMainSequence(DandelionCoat), 1);
    GetListener(Lise);
    // TalkTo does not fit here, as it returns only once the player can walk again, while this test
    // ends with the shop open.
    ASSERT_TRUE(GetContext().questManager->CallTalkEvent(Lise));
    Wait([&] { // the bag has no free slot for the reward, but the shop opens nevertheless
        if (const auto read = FindText(CommonMsgNo::COMMON_MSG_ALERT_OK))
            driver->Tap(*read);
        return main->field->sceneList.IsNpcShopRun();
    });
}

TEST_F(StoriesTest, QuestAsksAgainForSoldItems) {
    using namespace world;
    Walk();
    GiveItem(900001, DandelionFluff, 4);
    ComeBack();
    TalkTo(Lise, {3});
    EXPECT_EQ(GetContext().questManager->GetMainSequence(DandelionCoat), 1);
    // The bag is changed while the item menu is open, because the quest is expected to look at its
    // materials again once the menu closes.
    main->field->sceneDirector.TransitionItemMenuMode();
    Pass();
    // Only the client's bag is edited. The stack falls from 4 to 1, which is too little for the
    // quest, so its sequence must go back from 1 to 0.
    GetContext().userData->inventory.bag.GetItemData(900001)->stack = 1; // the player has sold the other items
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetContext().questManager->GetMainSequence(DandelionCoat), 0);
}

// Plays the first story as a new player does, by taps alone: reads, walks, fights and accepts rewards.
class FirstStory : public MenuFixture {
protected:
    FirstStory() : MenuFixture("story") {}

    FieldMain& GetField() const { return *main->field; }
    std::int32_t GetMap() const { return GetField().fieldContext.mapManager->mapId; }
    const Character& GetLeader() const { return *GetField().leaderCharacter; }

    // Handles the current battle, cutscene or message. Returns false if the player can walk.
    bool Answer() {
        // A battle is handled first and ends the call, so labels are searched only outside of
        // battles.
        if (GetField().sceneList.battle->GetState() == BattleState::Normal) {
            TapAt(640, 200); // starts the battle
            // Takes the three skills in turn, which lie on a slanted line: (64, 505), (168, 568)
            // and (272, 631), then the first again.
            const auto skill = static_cast<float>(_turn++ % 3);
            TapAt(64 + 104 * skill, 505 + 63 * skill);
            return true;
        }
        // Filled at the first call and kept, so the cutscenes are read only once. Earlier labels
        // win if several are shown.
        if (_answers.empty()) // to the questions in the first cutscenes, and then to messages
            for (const Label& answer :
                 {Label(ReadCutscene("op_01", 6)), Label(ReadCutscene("lamp_01", 3)),
                  Label(CommonMsgNo::COMMON_MSG_ALERT_ENTER), Label(CommonMsgNo::COMMON_MSG_ALERT_OK),
                  Label(CommonMsgNo::COMMON_MSG_ALERT_YES)})
                _answers.push_back(answer);
        for (const Label& answer : _answers)
            if (const auto place = FindText(answer)) {
                driver->Tap(*place);
                return true;
            }
        if (GetField().sceneList.IsCutsceneRun())
            TapAt(640, 600); // shows the next message
        // True can also mean that nothing was tapped but the game is still busy, so callers should
        // let time pass and ask again.
        return !IsWalking() || GetField().IsScriptRun();
    }

    // Walks around obstacles by dragging, until the player is interrupted.
    void SteerTo(engine::Vector3 place) {
        // Without a route the player heads straight for the place. This also serves SteerToMap,
        // whose target may lie beyond the walkable ground.
        auto route = GetField().fieldContext.wayPointManager->GetRoute(GetPlace() + engine::Vector3::Up(), place,
                                                                       GetLeader().GetBodySizeAtScale());
        if (route.empty())
            route = {place};
        const engine::Vector2 finger{500, 300};
        driver->Press(finger);
        driver->Skip(2);
        // Each point gets at most 60 rounds, so an obstacle cannot hold the player forever. Once
        // walking is interrupted, the remaining points are passed over and the finger is still
        // released. Stopping at 0.7 also keeps the division below away from a distance of zero.
        for (const engine::Vector3 point : route)
            for (int i = 0; i < 60 && IsWalking() && GetDistance(point) > 0.7f; ++i) {
                const engine::Vector3 way = (point - GetPlace()) / GetDistance(point);
                // Turns the direction on the map into a drag relative to the camera, which is read
                // in each round as it may turn. If it looks along z, a way along x moves the
                // finger to (600, 300), and a way along z to (500, 400).
                const engine::Vector3 ahead = CameraManager::GetCamera().GetTransform().GetForward();
                driver->Move(finger +
                             engine::Vector2{way.x * ahead.z - way.z * ahead.x, way.x * ahead.x + way.z * ahead.z} *
                                 100);
                driver->Skip(5);
            }
        driver->Release(finger);
        driver->Skip(2);
    }
    float GetDistance(engine::Vector3 place) const {
        return std::hypot(place.x - GetPlace().x, place.z - GetPlace().z);
    }
    // Returns the nearest monster of this name, if any.
    std::shared_ptr<Character> FindMonster(const std::string& name) const {
        std::shared_ptr<Character> nearest;
        // Monsters are compared by the name on display, which is why Hunt passes the text for its
        // monster. The result is null if there is none.
        for (const auto& each : GetField().fieldContext.characterManager->characters)
            if (each->IsEnemy() && each->GetDisplayName() == name &&
                (!nearest || GetDistance(each->GetPosition()) < GetDistance(nearest->GetPosition())))
                nearest = each;
        return nearest;
    }

    const QuestProgressData& GetStep(std::int32_t quest) const {
        const FieldContext& context = GetField().fieldContext;
        // The result is dereferenced, so the quest must still have a step; Play therefore checks
        // for completion first.
        return *context.questManager->GetProgressData(quest, context.saveData->IsQuestOffer(quest));
    }
    bool IsHunt(const QuestProgressData& step) const {
        // A step that counts defeats stays a hunt until the quest moves on. One that wants items
        // is a hunt only while some are lacking: with 2 of 3 in the bag the player fights on, with
        // 3 Play changes to Follow and delivers them.
        return !step.subCountDatas.empty() ||
               std::ranges::any_of(step.itemDatas, [this](const QuestProgressItemData& wanted) {
                   return Count(wanted.itemId) < wanted.count;
               });
    }
    // Prefers the minimap's way out if it is shown. Otherwise it relies on the order of the maps:
    // those with higher ids lie towards negative z, those with lower ids towards positive z.
    // Callers make sure that the map is a different one.
    void SteerToMap(std::int32_t map) {
        if (const auto wayOut = FindText(FieldMsgNo::FIELD_MSG_MENU_MINIMAP_ESCAPE))
            driver->Tap(*wayOut);
        else
            SteerTo({0, 0.02f, GetMap() < map ? -30.f : 30.f});
    }
    // Goes to the quest's next goal, and taps the character or object there.
    void Follow(const QuestProgressData& step) {
        const engine::Vector3 before = GetPlace();
        // Auto-run is tried first, and the steps below are for when its button is suspended. Each
        // call does just one thing, and Play calls again.
        if (!GetField().uiField->uiAutoRunButton->getSuspendFlag())
            return TapAt(150, 637);
        driver->Skip(10);
        if (Length(GetPlace() - before) > 0.01f) // auto-run is already moving the player to the goal
            return;
        if (GetMap() != step.mapGoalId)
            return SteerToMap(step.mapGoalId);
        const auto actor = GetField().fieldContext.characterManager->GetActorById(step.goalObjectId);
        // If this tap starts a conversation, the player no longer walks and the steering below is
        // skipped.
        if (actor && GetDistance(actor->GetPosition()) < 4)
            TapAt(100, 229);
        if (IsWalking()) // the goal is still out of reach
            SteerTo(actor ? actor->GetPosition() : step.goalOffset);
    }

    // Fights the monsters that drop the quest's items. If there are none, waits for them to respawn.
    void Hunt(const QuestProgressData& step, world::Monster monster, std::int32_t map) {
        const auto found = FindMonster(GetText(monster));
        // If the goal is on the hunting map, the player first comes within 4 units of it, so that
        // monsters elsewhere do not lure them away. Otherwise a matching monster on the current
        // map is taken before travelling on.
        if (step.mapGoalId == map && (GetMap() != map || GetDistance(step.goalOffset) > 4))
            Follow(step);
        else if (found)
            SteerTo(found->GetPosition());
        else if (GetMap() == map)
            driver->Skip(60);
        else
            SteerToMap(map);
    }

    // Opens the quest list, picks the quest by its title and starts auto-run for it. The title
    // must have appeared before its row can be tapped.
    void Begin(const Label& title) {
        TapAt(44, 505);
        Await(title);
        Pass();
        TapRow(title, 599);
        Tap(QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_AUTORUN);
    }
    // Plays until the quest is complete.
    void Play(std::int32_t quest, world::Monster monster = {}, std::int32_t map = 0) {
        // The default monster and map suit quests without a hunt. Completion is checked only when
        // Answer finds nothing left to do, so closing messages and rewards are dealt with before
        // the method returns.
        const std::int32_t end = GetField().fieldContext.masterDatas->masterQuestData->GetById(quest)->clearBitNum;
        for (int i = 0; i < 6000; ++i) {
            if (Answer())
                driver->Skip(10);
            else if (GetField().fieldContext.saveData->IsQuestComplete(end))
                return;
            else if (const QuestProgressData& step = GetStep(quest); IsHunt(step))
                Hunt(step, monster, map);
            else
                Follow(step);
        }
        // Saves the screen before the exception ends the test, as it shows where the story came to
        // a halt.
        Picture("stuck");
        throw std::runtime_error("Timed out waiting for the next step of the story");
    }

private:
    int _turn = 0;
    std::vector<Label> _answers;
};

// The opening cutscenes are worked through before the first quest is picked from the list. The
// later two quests name the monster and map for their hunts.
TEST_F(FirstStory, CanBeCompletedByTouch) {
    Enter(FieldState::CutsceneMode);
    Wait([&] { return !Answer(); });
    Begin(world::LampOnThePier);
    Play(world::LampOnThePier);
    Picture("lamp");
    Begin(world::BellInTheWood);
    Play(world::BellInTheWood, world::Capnap, world::Forest);
    Begin(world::SongOfTheCrystals);
    Play(world::SongOfTheCrystals, world::Glimmerbat, world::Cave);
    Picture("song");
}

} // namespace
} // namespace game
