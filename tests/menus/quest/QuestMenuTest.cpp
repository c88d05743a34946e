/*
 * Plays through the quest menu in a running field: accepting and tracking quests, warps, dungeons
 * with their rewards, skipping a chapter, sorting, filters and keyboard control. A test usually
 * starts walking, changes the saved progress or the master data in place, acts through the menu,
 * and then compares the texts on screen with the state of the field. Tests about rewards also
 * change records on the test server, because client and server each hold their own view of the bag
 * and the gold. Where the exact result of the menu matters, the test starts it in its scene slot
 * by hand and reads the result from there. The parsing of banner links is tested without any
 * field.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/quest/QuestEventManager.h"
#include "field/MapManager.h"
#include "field/director/FieldSceneDirector.h"
#include "field/quest/MissionAchievementManager.h"
#include "field/quest/QuestManager.h"
#include "field/quest/TimedDungeon.h"
#include "menus/MenuFixture.h"
#include "menus/quest/QuestMenuMain.h"
#include "menus/quest/QuestRowBuilder.h"
#include "menus/quest/QuestSkipMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/ConnectionMessages.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <optional>

namespace game {
namespace {

// The helpers go through main->field at each call and cache nothing, so their answers follow map
// changes, purchases and reconnections.
class QuestMenuTest : public MenuFixture {
protected:
    // Taps the menu button by its position on the screen, then waits for the entry of the world
    // map as the sign that the menu is up. Without a page, the menu stays where it opens; with
    // one, the entry of that name is tapped once the menu has settled.
    void OpenMenu(const std::optional<Label>& page = {}) {
        TapAt(44, 505);
        Await(FieldMsgNo::FIELD_MSG_MENU_WORLD_MAP);
        Pass();
        if (page)
            Tap(*page);
    }
    FieldContext& GetContext() const { return main->field->fieldContext; }
    std::int32_t GetMap() const { return GetContext().mapManager->mapId; }
    std::int32_t GetGold() const { return GetContext().userData->inventory.gold.money; }
    // The save data counts completed quests by bit number and not by quest id, so the id is first
    // translated through the master data. The id must exist there, because the row is used without
    // a check.
    void Complete(std::int32_t questId) const {
        GetContext().saveData->SetQuestComplete(
            GetContext().masterDatas->masterQuestData->GetById(questId)->clearBitNum, true);
    }
    bool IsComplete(std::int32_t questId) const {
        return GetContext().saveData->IsQuestComplete(
            GetContext().masterDatas->masterQuestData->GetById(questId)->clearBitNum);
    }
};

// Follows a quest from the list to its goal on another map, then gives up the tracking again.
TEST_F(QuestMenuTest, NavigatesToQuestGoalsOnOtherMaps) {
    Walk();
    // A new player doesn't find BellInTheWood in the list, so the quest before it is marked as
    // complete first.
    Complete(world::LampOnThePier);
    GetContext().questManager->SetOffer(world::BellInTheWood);
    OpenMenu();
    Picture("quests");
    Tap(world::BellInTheWood);
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_INFO_TAB_QUEST_PROGRESS);
    // The goal counts from zero after the offer: 0 of 3.
    EXPECT_TRUE(IsShown("0/3"));
    Picture("quest_goals");
    TapText(QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_LIST_BUTTON_ORDER);
    Await(QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_AUTORUN);
    // The position is read before Pass lets the movement play. The y axis points up, so a greater
    // y afterwards means that the button has risen.
    const engine::Vector2 first = *FindText(QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_AUTORUN);
    Pass();
    // The button moves up from its row.
    EXPECT_GT(FindText(QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_AUTORUN)->y, first.y);
    Picture("quest_followed");
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_SIDE_MENU_ACHIEVE);
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_SIDE_MENU_QUEST); // reopens the page of quests
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_AUTORUN);
    // The new map id alone doesn't tell that the player can move again, so both conditions have to
    // hold.
    Wait([&] { return GetMap() == world::Forest && IsWalking(); });
    // The tracking must survive the change of the map, otherwise the walk would lose its goal on
    // the way.
    EXPECT_EQ(main->field->navigateInfo.GetNavigateQuestId(), world::BellInTheWood);
    OpenMenu();
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_LIST_BUTTON_CANCEL);
    TapText(closeText);
    Wait([&] { return IsWalking(); });
    // An id of 0 means that no quest is tracked.
    EXPECT_EQ(main->field->navigateInfo.GetNavigateQuestId(), 0);
}

// The same button is used twice, first without and then with the partner, so that the party is the
// one difference between refusal and warp.
TEST_F(QuestMenuTest, WarpsToTheTrackedQuestOnlyWithThePartner) {
    Walk();
    Complete(world::LampOnThePier);
    GetContext().questManager->SetOffer(world::BellInTheWood);
    OpenMenu();
    Tap(world::BellInTheWood);
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_LIST_BUTTON_ORDER);
    SaveData& progress = *GetContext().saveData;
    // This is a copy, so the party can be put back in its old order after the partner has been
    // removed from the save data.
    const auto party = progress.partyMemberIds;
    progress.RemovePartyMemberId(progress.GetPartner().id);
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_WINDOW_MOVE);
    Await(FieldMsgNo::FIELD_MSG_WARP_ALERT_NOT_PARTNER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    progress.partyMemberIds = party;
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_WINDOW_MOVE);
    // The text is built from the destination and a price of 0, so this wait fails if the menu
    // picks another map or asks for gold.
    Await(GetText(FieldMsgNo::FIELD_MSG_WARP_CONFIRM_PAY, GetText(world::Forest), 0));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK); // closes the message about the warp
    Wait([&] { return GetMap() == world::Forest && IsWalking(); });
    EXPECT_EQ(main->field->navigateInfo.GetNavigateQuestId(), world::BellInTheWood);

    // Another destination on the world map ends the tracking.
    OpenMenu(FieldMsgNo::FIELD_MSG_MENU_WORLD_MAP);
    Await(world::Forest);
    Pass();
    TapAt(1248, 162);                   // shows the whole map
    // Each tap waits for the map to settle first, since the second one depends on the selection
    // made by the first.
    for (int tap = 0; tap < 2; ++tap) { // selects the village, then goes there
        Pass();
        TapAt(480, 575);
    }
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // The goal is checked as soon as the menu has gone, without waiting for the arrival. Quest and
    // map are separate goals here: choosing the village clears the quest id and fills the map id.
    Wait([&] { return !main->field->sceneList.IsQuestMenuRun(); });
    EXPECT_EQ(main->field->navigateInfo.GetNavigateQuestId(), 0);
    EXPECT_EQ(main->field->navigateInfo.GetNavigateMapId(), world::Village);
    // Leaving the forest is enough; the test doesn't wait until the village itself is reached.
    Wait([&] { return GetMap() != world::Forest && IsWalking(); });
}

// The partner can also propose the world map while the quest menu is open.
TEST_F(QuestMenuTest, WorldMapCanOpenFromTheMenu) {
    Walk();
    // Both ways out of the map are tried, and each round must end in the field so that the next
    // one can open the menu again.
    for (const FieldMsgNo way : {closeText, backText}) {
        OpenMenu();
        main->field->sceneDirector.TransitionWorldMapMenuMode(false);
        Pass();
        Picture(way == closeText ? "map" : "map_again");
        TapText(way);
        Pass();
        // After one of the buttons, a menu can still be open behind the map. It has to be closed
        // as well before the player can walk.
        if (!IsWalking())
            TapText(closeText);
        Wait([&] { return IsWalking(); });
    }
}

TEST_F(QuestMenuTest, StatusMenuReplacesTheQuestMenu) {
    Walk();
    OpenMenu();
    main->field->sceneDirector.TransitionStatusMenuMode(false);
    Wait([&] { return main->field->GetState() == FieldState::StatusMenuMode; });
    // Once the field is in its new state, the quest menu must already have ended; it gets no
    // further frames for that.
    EXPECT_FALSE(main->field->sceneList.IsQuestMenuRun());
    Pass(120);
    TapText(closeText);
    Wait([&] { return IsWalking(); });
}

// Asks the row builder directly and doesn't open the menu, so the result doesn't depend on which
// rows fit on the screen.
TEST_F(QuestMenuTest, ListsAvailableQuests) {
    Walk();
    // Builds all rows anew at each call, so it sees quests completed in between. The row is
    // returned as a copy because the list ends with the call, and an empty result means that the
    // quest isn't listed.
    const auto find = [&](std::int32_t questId) -> std::optional<UIQuestItemData> {
        auto rows = QuestRowBuilder(GetContext(), 0).CreateQuests({});
        const auto row = std::ranges::find(rows, questId, [](const UIQuestItemData& each) { return each.GetId(); });
        return row == rows.end() ? std::nullopt : std::optional(*row);
    };
    EXPECT_TRUE(find(world::LampOnThePier) && !find(world::BellInTheWood) && !find(world::FlagForFinn));
    Complete(world::LampOnThePier);
    Complete(world::WarmBread);
    // A completed quest leaves the list, while its successor enters it. The flag
    // needQuestAllComplete separates quests that can be started from those that are merely
    // announced.
    EXPECT_TRUE(!find(world::LampOnThePier) && find(world::BellInTheWood)->needQuestAllComplete);
    EXPECT_FALSE(find(world::FlagForFinn)->needQuestAllComplete); // only one of the two required quests is complete
    Complete(world::DandelionCoat);
    EXPECT_TRUE(find(world::FlagForFinn)->needQuestAllComplete);
}

// The screen holds a part of the list, so the test can tell the order by which quest is in view.
TEST_F(QuestMenuTest, SortsAndFiltersQuests) {
    Walk();
    OpenMenu();
    EXPECT_TRUE(IsShown(world::LampOnThePier));
    Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
    // The choice takes effect with the confirmation that follows, not with this tap.
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_SORT_DEFAULT_DESC);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(world::GuardsRule); // the last quest comes first
    EXPECT_FALSE(IsShown(world::LampOnThePier));
    Tap(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_QUEST_FILTER_MAIN);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(world::LampOnThePier);
    // GuardsRule was in view before the filter was set, so its absence shows that the list was
    // built again without it.
    EXPECT_FALSE(IsShown(world::GuardsRule));
}

// Plays a dungeon twice: the first reward is delayed by a full bag, the second is interrupted by a
// lost connection. In both cases it must be paid exactly once.
TEST_F(QuestMenuTest, StartsADungeonAndGivesItsReward) {
    Walk();
    // The row is changed in the shared master data. The daily category is what lets the test
    // expect further down that the dungeon is closed after one run.
    QuestEventData& row = GlobalData::masterDatas->masterQuestEventData->records.front();
    row.questEventCategory = QuestEventCategory::DailyDungeon;
    OpenMenu(QuestMenuMsgNo::QUEST_MENU_MSG_SIDE_MENU_EVENT_QUEST);
    Picture("events");
    Tap(GlobalData::masterDatas->masterQuestEventData->GetById(1)->name);
    Picture("dungeon");
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_EVENT_START_BUTTON);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return GetMap() == world::Playground && IsWalking(); });
    Picture("dungeon_field");

    // With a full bag, the reward waits for a free slot.
    QuestEventManagerData& run = GetContext().questEventManager->EventData;
    // The amount is taken inside the dungeon, so the later differences contain the rewards and
    // nothing that was paid before.
    const std::int32_t gold = GetGold();
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    GetContext().sendBuffer->SendQuestRewardInventory(run.masterData->hollinRewardId, *GetContext().gameConfigData);
    Pass();
    EXPECT_EQ(GetGold(), gold); // there is no reward without a battle
    // Marks the run as won on both sides: the server's record of the run and the client's count of
    // defeated enemies. Setting them here replaces the battles.
    const auto win = [&] {
        ChangeRecord(server::Shelf<ByteParameter>{"rewarded run"}, 0, [](ByteParameter& state) { state.value = 1; });
        run.subduedEnemyCount = 4;
    };
    win();
    run.clearDropId = 0;
    Await(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Picture("dungeon_reward");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    // Moves the departure one day into the past instead of waiting for the time limit. The check
    // that follows must leave the player in the dungeon, because the reward is still due.
    run.previousDepertureTimeDate = DateTime(run.previousDepertureTimeDate.ticks - DateTime::TicksPerDay);
    GetContext().timedDungeon->CheckResumeQuestEvent();
    Pass();
    EXPECT_TRUE(IsWalking()) << "the time limit must not end the run before its reward";
    EXPECT_EQ(GetMap(), world::Playground);
    EXPECT_EQ(GetGold(), gold);
    static MissionAchievementData mission; // the manager keeps a pointer to it
    mission.missionCategory = MissionAchievementMissionCategory::QuestEvent;
    auto& missions = GetContext().missionManager->dailyDataList;
    // With a target of 2, one finished run leaves the mission open, so its count can be compared
    // with 1 afterwards.
    missions = {{.missionData = &mission, .targetCount = 2}};
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 100; });
    // Giving away one bread changes the bag after the quota has been raised. The test opens no
    // menu itself; it expects the button of the reward to appear again.
    const auto bread = GetContext().userData->inventory.bag.GetItemDataByMstId(world::HoneyBread);
    GetContext().sendBuffer->SendItemPresentInventory(0, bread->uniqueId, 1);
    // The id is copied now, because run refers to data that changes when the dungeon ends.
    const std::int32_t dungeon = run.questEventId;
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return GetMap() == world::Village && IsWalking(); });
    EXPECT_EQ(GetGold(), gold + 150);
    EXPECT_FALSE(run.isQuestEvent);
    EXPECT_FALSE(GetContext().questEventManager->offerQuestEventList.CheckOffer(row)) << "once a day";
    EXPECT_EQ(missions.at(0).count, 1);
    // The entry points to the mission of this test, so the list is emptied before the second run
    // can count for it.
    missions.clear();

    // On the next run, the connection is lost before the client can store the reward.
    GetContext().questEventManager->SetSelectedQuestEventId(dungeon);
    GetContext().timedDungeon->DepartToQuestEvent();
    Wait([&] { return GetMap() == world::Playground && IsWalking(); });
    win();
    // The run has to be in the save data before the progress is sent. After the reconnection, the
    // client can then continue with the reward instead of losing the run.
    GetContext().questEventManager->Save(*GetContext().saveData);
    main->field->SendStoryProgressUpdate();
    Await(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    GetContext().sendBuffer->SendQuestRewardInventory(run.masterData->hollinRewardId, *GetContext().gameConfigData);
    // One frame lets the request go out. The wait below then looks at the server's wallet, not at
    // the client's, to be sure that the reward is booked there.
    driver->Skip(1);
    WaitForRecord(server::walletShelf, 0, [&](const TradePacketParameter& own) { return own.gold == gold + 300; });
    ComeBack(FieldState::QuestEventClearMenu);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return GetMap() == world::Village && IsWalking(); });
    // Two runs give 2 * 150 = 300. A second payment for the interrupted run would make it 450.
    EXPECT_EQ(GetGold(), gold + 300);
}

// Creates one obstacle at a time and removes it before the next, so that each alert has a single
// possible cause.
TEST_F(QuestMenuTest, RefusesDungeonsAndQuestsThatCannotBeReached) {
    using No = QuestMenuMsgNo;
    // Closes the alert as well, because the next tap must reach the menu behind it.
    const auto expect = [&](const Label& text) {
        Await(text);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    };
    Walk();
    QuestEventManager& dungeons = *GetContext().questEventManager;
    QuestEventData& dungeon = GlobalData::masterDatas->masterQuestEventData->records.front();
    ASSERT_EQ(dungeon.id, 1);
    const std::string& name = dungeon.name;
    MasterDatas& tables = *GlobalData::masterDatas;
    const auto& rewards = tables.masterQuestRewardData->records;
    // A reward with a salve is used because the usual reward of this dungeon has none, which makes
    // the exchange visible. The table must contain such a row, as the result of the search is used
    // directly.
    const QuestRewardData& campaign = *std::ranges::find_if(
        rewards, [](const QuestRewardData& row) { return std::ranges::count(row.rewardItemIds, world::Salve) > 0; });
    // Pairs an interval with a reward. The first interval of the table serves as the period of the
    // campaign.
    dungeon.intervalRewards = {{tables.masterIntervalQuestEventData->records.front().id, campaign.id}};
    OpenMenu(No::QUEST_MENU_MSG_SIDE_MENU_EVENT_QUEST);
    EXPECT_FALSE(IsPartShown(world::Salve));
    Tap(name);
    EXPECT_TRUE(IsPartShown(world::Salve)) << "the reward of the campaign replaces the usual one";

    const auto leavePartner = [&] {
        SaveData& progress = *GetContext().saveData;
        progress.RemovePartyMemberId(progress.GetPartner().id);
    };
    const auto partyBefore = GetContext().saveData->partyMemberIds;
    leavePartner();
    Tap(No::QUEST_MENU_MSG_EVENT_START_BUTTON);
    expect(FieldMsgNo::FIELD_MSG_WARP_ALERT_NOT_PARTNER);
    GetContext().saveData->partyMemberIds = partyBefore;

    EnterFieldEvent place; // an activity, for example
    place.Flags = static_cast<int>(EnterFieldFlag::ForbiddenReplaceDungeon);
    // The event is handed to the manager directly, as if the player had entered such a place. The
    // empty event further down carries no flags and lifts the ban again.
    dungeons.OnRecvEnterFieldEvent(place);
    Tap(No::QUEST_MENU_MSG_EVENT_START_BUTTON);
    expect(GetText(No::QUEST_MENU_MSG_EVENT_FORBIDDEN_REPLACE_DUNGEON, name));
    dungeons.OnRecvEnterFieldEvent({});

    // Pretends that another dungeon is running: the page shows dungeon 1, the run has the id 2.
    // This blocks the start of the dungeon as well as the order of a quest.
    dungeons.EventData.isQuestEvent = true;
    dungeons.EventData.questEventId = 2;
    Tap(No::QUEST_MENU_MSG_EVENT_START_BUTTON);
    expect(No::QUEST_MENU_MSG_EVENT_NOT_ALLOWED_CHANGE_TITLE);
    Tap(No::QUEST_MENU_MSG_SIDE_MENU_QUEST);
    Tap(No::QUEST_MENU_MSG_QUEST_LIST_BUTTON_ORDER);
    expect(No::QUEST_MENU_MSG_EVENT_NOT_ALLOWED_ORDER_TITLE);
    dungeons.EventData = {};
    TapText(closeText);
    Wait([&] { return IsWalking(); });
    // The refused order must not have left a tracked quest behind.
    EXPECT_EQ(main->field->navigateInfo.GetNavigateQuestId(), 0);
    EXPECT_EQ(GetMap(), world::Village);
}

// The menu only returns a result if the dungeon is still open when the player confirms.
TEST_F(QuestMenuTest, DungeonCanCloseWhileItsPromptIsOpen) {
    Walk();
    SceneSlot<QuestMenuMain>& slot = main->field->sceneList.questMenu;
    const std::string& name = GlobalData::masterDatas->masterQuestEventData->GetById(1)->name;
    QuestEventManagerData& run = GetContext().questEventManager->EventData;
    // The same confirmation has three outcomes: outside, it departs; after the period has passed,
    // it returns nothing; inside the running dungeon, it leaves.
    const struct {
        bool isInside;
        int days; // between the prompt and the confirmation
        QuestEventResultType result;
    } cases[] = {{false, 0, QuestEventResultType::Deperture},
                 {false, 8, QuestEventResultType::None},
                 {true, 0, QuestEventResultType::Exit}};
    for (const auto& [isInside, days, result] : cases) {
        run.isQuestEvent = isInside;
        // The bool becomes the id: 1 for a run in the tested dungeon, 0 for none.
        run.questEventId = isInside;
        KeyedMenu<QuestMenuMain> menu(slot, *this);
        // Started with a selected dungeon and a pushed button, the menu goes straight to the
        // prompt, without any taps.
        slot->Start({.startType = QuestMenuStartType::Event, .firstSelectItemId = 1, .isPushedButton = true},
                    GetContext(), InputControlType::Keyboard);
        menu.Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
        driver->HoldKey(engine::KeyCode::Return);
        for (int frame = 0; frame < 60 && !slot->IsFinished(); ++frame) {
            // The key is down for two frames and then released, so the confirmation is a single
            // press. The loop ends early when the menu has its result, and after 60 frames at the
            // latest.
            if (frame == 2)
                driver->ReleaseKey(engine::KeyCode::Return);
            driver->Skip(1);
            // The shift has to come after the frame and before the update of the menu, so that the
            // menu reads the moved time.
            GetContext().serverDateTime.ticks += days * DateTime::TicksPerDay; // the field sets it again in each frame
            menu->Update();
        }
        if (days > 0)
            menu.Await(GetText(QuestMenuMsgNo::QUEST_MENU_MSG_EVENT_DIALOG_TIMEOUT_CONFIRMATION_SCRIPT, name));
        EXPECT_EQ(slot->result.questEventResultType, result);
        // The run is part of the shared manager, so it is cleared before the next case.
        run = {};
    }
}

TEST_F(QuestMenuTest, ChapterCanBeSkippedOnce) {
    Walk();
    const std::int32_t gold = GetGold();
    GetContext().questManager->SetOffer(world::LampOnThePier);
    const auto setBag = [this](std::int32_t slots) {
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) { wallet.bagQuota = slots; });
    };
    // The unique id is looked up once, when the lambda is created. After the item has become tea,
    // a search for the salve would no longer find this record, but the id still allows turning it
    // back.
    const auto setSalve = [this, id = Find(world::Salve)->uniqueId](std::int32_t itemId) {
        ChangeRecord(server::bagShelf, id, [=](ItemDataPacketParameter& item) { item.itemId = itemId; });
    };
    setSalve(world::MintTea); // otherwise the reward needs no free slot
    setBag(0);
    // The first quest fails because of the bag, the second because it has not been offered in this
    // test. Both must report a failure to the script and leave the quest open.
    for (const auto& [quest, text] :
         {std::pair{world::LampOnThePier, QuestMenuMsgNo::QUEST_SKIP_ALERT_MESSAGE_BAG_IS_FULL},
          {world::WarmBread, QuestMenuMsgNo::QUEST_SKIP_ALERT_MESSAGE_SKIP_FAILED}}) {
        main->field->sceneDirector.TransitionQuestSkip(quest, 0, 0, false);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Await(text);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Wait([&] { return IsWalking(); });
        EXPECT_EQ(GetContext().scriptResult.Pop(),
                  std::vector{static_cast<std::int32_t>(QuestSkipMenuResult::Failure)});
        EXPECT_FALSE(IsComplete(quest));
    }
    // Both changes are undone, so the same skip that failed before can succeed now.
    setBag(100);
    setSalve(world::Salve);
    main->field->sceneDirector.TransitionQuestSkip(world::LampOnThePier, 0, 0, false);
    Picture("skip");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return IsComplete(world::LampOnThePier) && IsWalking(); });
    EXPECT_FALSE(GetContext().saveData->IsQuestOffer(world::LampOnThePier));
    EXPECT_EQ(GetGold(), gold + 200);

    // A second skip of the same quest ends with a plain message and must pay nothing, so the gold
    // stays at 200 above the start.
    main->field->sceneDirector.TransitionQuestSkip(world::LampOnThePier, 0, 0, true);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    // After a reconnection, completion and gold must still be there, which shows that they are not
    // just kept by the running client.
    ComeBack();
    EXPECT_TRUE(IsComplete(world::LampOnThePier));
    EXPECT_EQ(GetGold(), gold + 200);
}

TEST_F(QuestMenuTest, CanBeUsedWithKeyboard) {
    Walk();
    SceneSlot<QuestMenuMain>& slot = main->field->sceneList.questMenu;
    KeyedMenu<QuestMenuMain> menu(slot, *this);
    slot->Start(QuestMenuStartInfo::InitByStartType(QuestMenuStartType::None, true), GetContext(),
                InputControlType::Keyboard);
    menu.Await(FieldMsgNo::FIELD_MSG_MENU_WORLD_MAP);
    menu.Press(engine::KeyCode::Return); // opens the page of quests
    menu.Await(world::LampOnThePier);
    menu.Press(engine::KeyCode::Return);
    // The result is filled as soon as the quest is chosen, while the menu is still open, so it can
    // be read before leaving.
    EXPECT_EQ(slot->result.questNavigateId, world::LampOnThePier);
    // Escape goes back step by step, so it takes several presses and some frames to leave the
    // menu.
    menu.Press(engine::KeyCode::Escape);
    menu.Press(engine::KeyCode::Escape);
    menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(slot->IsFinished());
}

TEST(QuestMenuStartInfoTest, ReadsBannerLinks) {
    using Type = QuestMenuStartType;
    // The action decides the type, and the number comes from a parameter that fits it. For events,
    // isQuest tells which one it was: quest=3001 sets it, daily_dungeon=2 doesn't. A value that is
    // no number gives 0, and an unknown action drops its number too: quest=1 is read as None with
    // the id 0.
    const struct {
        std::string_view query;
        Type type;
        std::int32_t id;
        bool isQuest;
    } cases[] = {{"action=navi_quest&quest=1002", Type::Quest, 1002, false},
                 {"action=navi_event&quest=3001", Type::Event, 3001, true},
                 {"action=navi_event&daily_dungeon=2", Type::Event, 2, false},
                 {"action=navi_achieve&achieve=x", Type::Achievement, 0, false},
                 {"action=elsewhere&quest=1", Type::None, 0, false},
                 {"", Type::None, 0, false}};
    for (const auto& [query, type, id, isQuest] : cases) {
        const QuestMenuStartInfo info = QuestMenuStartInfo::InitByQuery(query);
        EXPECT_EQ(info.startType, type) << query;
        EXPECT_EQ(info.firstSelectItemId, id) << query;
        EXPECT_EQ(info.isSelectItemQuest, isQuest) << query;
    }
}

} // namespace
} // namespace game
