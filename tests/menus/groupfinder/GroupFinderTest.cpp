#include "core/const/ConfigTypes.h"
#include "data/player/quest/QuestEventManager.h"
#include "field/Guest.h"
#include "field/MapManager.h"
#include "field/info/OtherPlayers.h"
#include "field/tutorial/QuestAutoRunTutorialMain.h"
#include "menus/MenuFixture.h"
#include "menus/groupfinder/GroupBattleRankingData.h"
#include "menus/quest/QuestMenuMain.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/battle/GroupMessages.h"
#include "ui/chat/UILogWindowController.h"
#include "world/tables/Ids.h"

#include <utility>
#include <vector>

namespace game {
namespace {

// When a group is removed, so are its queued events, except for responses, since the client waits for them.
TEST(GroupFinderInfoList, KeepsAnswers) {
    using Operation = GroupFinderOperationCode;
    using Result = GroupFinderMatchResult;
    struct Waiting final : IGroupFinderEventReceiver {
        bool OnRecvGroupFinderEvent(const GroupFinderEvent& event) override {
            heard.push_back(event.Operation);
            if (event.Operation == Operation::GroupStateInfo && event.Result == Result::CancelOwn)
                list.SetCancel();
            return false;
        }
        GroupFinderInfoList list;
        std::vector<Operation> heard;
    };
    const auto hear = [](std::initializer_list<std::pair<Operation, Result>> events) {
        Waiting waiting;
        for (const auto& [operation, result] : events) {
            GroupFinderEvent event;
            event.Operation = operation;
            event.Result = result;
            waiting.list.OnRecvGroupFinderEvent(event);
        }
        waiting.list.ExecuteRecvEvent(waiting);
        return waiting.heard;
    };
    const std::pair news{Operation::GroupStateInfo, Result::AddMember},
        end{Operation::GroupStateInfo, Result::CancelParty};
    EXPECT_EQ(hear({news, end, news}), std::vector{Operation::GroupStateInfo});
    EXPECT_EQ(hear({news, {Operation::EntryGroupFinderByParty, Result::PartyJoinSuccess}, end}),
              (std::vector{Operation::EntryGroupFinderByParty, Operation::GroupStateInfo}));
    EXPECT_EQ(
        hear({{Operation::GroupStateInfo, Result::CancelOwn}, news, {Operation::FixGroupCancel, Result::CancelOwn}}),
        (std::vector{Operation::GroupStateInfo, Operation::FixGroupCancel}));
}

class GroupFinder : public MenuFixture {
protected:
    GroupFinder() : MenuFixture("groupfinder") {}

    void OpenMenu() {
        TapAt(44, 505);
        Tap("グループ検索");
        WaitFor([&] { return IsShown("おまかせコース"); });
        Pass();
    }
    void Apply(std::string_view kind) {
        OpenMenu();
        Tap(kind);
        Tap("参加する");
        Tap("決定");
        Wait([&] { return IsWalking(); });
    }
    // Joins the party of Tom, who then selects a contest.
    void ComeAlong(Guest& tom) {
        tom->requests.SendPartyInvite(main->field->fieldContext.saveData->GetPlayer().id);
        tom->Finish();
        Tap("はい");
        Tap("OK");
        Wait([&] { return IsWalking(); });
        tom->requests.SendGroupFinderEntryApply(world::TumbleCup);
        tom->Finish();
        WaitFor([&] { return IsShown("OK"); });
        Pass();
        Picture("party");
        Tap("OK");
        Wait([&] { return IsWalking(); });
    }
    std::int32_t GetMap() const { return main->field->fieldContext.mapManager->mapId; }
    void AwaitMap(std::int32_t map) {
        Wait([&] { return GetMap() == map && IsWalking(); });
        Pass();
    }
    GroupFinderInfoList& GetGroup() const { return main->field->others->groupFinderInfoList; }
};

TEST_F(GroupFinder, LeadsToADungeonAndBack) {
    Walk();
    const std::int32_t home = GetMap();
    OpenMenu();
    Picture("roulette");
    Tap("ダンジョン");
    EXPECT_TRUE(IsShown("ちょうちん道"));
    Picture("list");
    Tap("ごほうび");
    EXPECT_TRUE(IsShown("お茶会の招待状 ×1"));
    Picture("reward");
    Tap("ボス");
    Picture("not_yet");
    Tap("参加する"); // has no effect, as the player's level is too low
    EXPECT_FALSE(IsShown("キャンセル"));
    TapText("閉じる");
    Wait([&] { return IsWalking(); });

    Apply("ダンジョン");
    EXPECT_TRUE(GetGroup().IsActive());
    Picture("waiting");
    WaitFor([&] { return IsShown("行く！"); });
    Pass();
    Picture("confirm");
    Tap("やめておく");
    Picture("refused");
    GroupFinderEvent late; // the response to an earlier request
    late.Operation = GroupFinderOperationCode::FixGroup;
    late.Result = GroupFinderMatchResult::Failure;
    GetGroup().OnRecvGroupFinderEvent(late);
    Pass();
    EXPECT_TRUE(IsShown("今回は、やめておきました。"));
    Tap("OK");
    Wait([&] { return IsWalking(); });
    EXPECT_FALSE(GetGroup().IsActive());
    Pass(60 * 61); // the cooldown takes a minute
    Apply("ダンジョン");
    Tap("行く！");
    AwaitMap(world::LanternPath);
    Picture("dungeon");
    ComeBack(); // the dungeon continues after a login
    EXPECT_EQ(GetMap(), world::LanternPath);
    WaitFor([&] { return GetGroup().CanContentExit(); });
    Tap("出る");
    Picture("exit");
    const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
    const std::int64_t feather = Find(world::WindFeather)->uniqueId;
    GroupFinderEvent won; // arrives while the exit prompt is still open
    won.Operation = GroupFinderOperationCode::InfoRewardItem;
    won.GetItems.gold = 70;
    GetGroup().OnRecvGroupFinderEvent(won);
    TapText("決定");
    const server::Store store(services / "characters.db");
    for (int i = 0; i < 600 && store.Find(server::bagShelf, playerId, feather); ++i)
        driver->Skip(1);
    // The server stores the exit before the map changes, so that it still counts if the connection is lost now.
    WaitForRecord(server::placeShelf, 0, [&](const server::Place& place) { return place.mapId == home; });
    WaitFor([&] { return IsShown("70ゴールド"); });
    Picture("won");
    Tap("決定");
    AwaitMap(home);
}

// During the tutorial about following a quest, the quest menu points to the next button and locks the others. In a
// dungeon, where no quest can be followed, it locks nothing.
TEST_F(GroupFinder, TakesWhoIsGuidedElsewhere) {
    Walk();
    main->field->questAutoRunTutorial = std::make_unique<QuestAutoRunTutorialMain>(*main->field, world::LampOnThePier);
    bool& isInDungeon = main->field->fieldContext.questEventManager->EventData.isQuestEvent;
    isInDungeon = true; // no quest can be followed there
    TapAt(44, 505);
    Tap("閉じる");
    WaitFor([&] { return IsWalking(); });
    isInDungeon = false;
    TapAt(44, 505);
    Pass(120);
    Tap("閉じる");
    EXPECT_FALSE(IsWalking());
    TapRow("桟橋のあかり", 600);
    Tap("グループ検索");
    Tap("ダンジョン");
    Tap("参加する");
    Tap("決定");
    WaitFor([&] { return IsWalking(); });
    EXPECT_TRUE(GetGroup().IsActive());
}

TEST_F(GroupFinder, LeadsThroughAContest) {
    Walk();
    const std::int32_t home = GetMap();
    Apply("対抗戦");
    Tap("行く！");
    AwaitMap(world::CupGate);
    Picture("contest_gate");
    Pass(60 * 26);
    main->field->MapChangeForGroupBattleEnter();
    AwaitMap(world::CupGround);
    Picture("contest");
    ComeBack(); // the contest also continues after a login
    EXPECT_EQ(GetMap(), world::CupGround);
    for (int i = 0; i < 5 && !main->field->sceneList.groupBattleRankingMenu; ++i)
        Pass(60 * 60);
    WaitFor([&] { return IsShown("絞り込み"); });
    Pass();
    Picture("ranking");
    Tap("絞り込み");
    Picture("filter");
    Tap("キャンセル");
    Tap("閉じる");
    Picture("prize");
    Tap("決定");
    WaitFor([&] { return IsShown("OK"); });
    Tap("OK");
    Pass();
    Picture("ranking_after");
    AwaitMap(home);
}

// If the other party members refuse to come along, the client stops waiting for them. The message about this stays open
// until the player, who may be away, closes it.
TEST_F(GroupFinder, LeavesTimeToReadThatNobodyComes) {
    Walk();
    Guest tom(world, "tom");
    ComeAlong(tom);
    Tap("行く！");
    tom->requests.SendGroupFinderFixCancel(world::TumbleCup);
    tom->Finish();
    WaitFor([&] { return IsShown("OK"); });
    Pass(60 * 120);
    EXPECT_TRUE(main->field && main->field->GetState() == FieldState::GroupAttendConfirmMode);
}

TEST_F(GroupFinder, TakesAPartyToAContest) {
    Walk();
    const std::int32_t home = GetMap();
    Guest tom(world, "tom");
    ComeAlong(tom);
    EXPECT_EQ(GetGroup().GetPlayerNum(), 2);
    WaitFor([&] { return IsShown("行く！"); });
    tom->requests.SendGroupFinderFixEntry(world::TumbleCup);
    tom->Finish();
    Tap("行く！");
    AwaitMap(world::CupGate);
    const auto follow = [&] { // moves Tom to the map that the server has chosen
        bool hasLeft = false;
        WaitFor([&] { return hasLeft |= !tom->Receive<ExitFieldEvent>().empty(); });
        tom->requests.SendEnterField(0);
        tom->requests.SendEnterField(tom->Receive<EnterFieldEvent>().back().mapId);
        tom->Finish();
    };
    follow();
    WaitFor([&] { return main->field->fieldContext.characterManager->GetUserById(tom.id) != nullptr; });
    Pass(60 * 26);
    tom->requests.SendGroupBattleEnterBattleMapReq();
    main->field->MapChangeForGroupBattleEnter();
    AwaitMap(world::CupGround);
    follow();
    for (int i = 0; i < 5 && !main->field->sceneList.groupBattleRankingMenu; ++i)
        Pass(60 * 60);
    WaitFor([&] { return IsShown("絞り込み"); });
    Pass();
    Picture("party_ranking");
    tom->requests.SendGroupBattleRankingReq();
    const GroupBattleEvent end = tom->Receive<GroupBattleEvent>().back();
    ASSERT_TRUE(end.Ranking);
    for (const GroupBattleRankingParameter& each : *end.Ranking)
        EXPECT_EQ(each.IsPlayerGroup, each.PlayerId > 0) << each.PlayerName;
    Tap("閉じる");
    Tap("決定");
    Tap("OK");
    AwaitMap(home);
    EXPECT_TRUE(main->field->fieldContext.userData->partyInfo.IsJoined());
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(GroupFinder, IsWorkedWithAKeyboard) {
    Walk();
    SceneSlot<QuestMenuMain>& slot = main->field->sceneList.questMenu;
    main->field->fieldContext.uiLogWindowController->Show(false); // otherwise the chat would receive the keys
    KeyedMenu<QuestMenuMain> menu(slot, *this);
    slot->Start(QuestMenuStartInfo::InitByStartType(QuestMenuStartType::GroupFinder, true), main->field->fieldContext,
                InputControlType::Keyboard);
    menu.Await("ダンジョン");
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::Return); // selects the entry below the roulette
    menu.Await("ちょうちん道");
    menu.Press(engine::KeyCode::Return);
    Picture("keyed");
    menu.Await("キャンセル");
    menu.Press(engine::KeyCode::Escape);
    EXPECT_FALSE(IsShown("キャンセル"));
    for (int i = 0; i < 6 && !slot->IsFinished(); ++i)
        menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(slot->IsFinished());
}

TEST(GroupBattleRanking, SharesRanks) {
    GroupBattleEvent event;
    event.Ranking.emplace();
    for (const std::int32_t points : {80, 50, 100, 80})
        event.Ranking->emplace_back().TotalPoint = points;
    std::vector<std::pair<std::int32_t, std::int32_t>> ranks;
    for (const GroupBattleRankingData& row : GroupBattleRankingItemDataList(event).records)
        ranks.emplace_back(row.Point, row.Rank);
    EXPECT_EQ(ranks, (std::vector<std::pair<std::int32_t, std::int32_t>>{{100, 1}, {80, 2}, {80, 2}, {50, 4}}));
}

} // namespace
} // namespace game
