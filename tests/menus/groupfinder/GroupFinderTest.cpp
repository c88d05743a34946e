/*
 * Plays the group finder from the menu to the way home, as a single player and in a party. An
 * application leaves the player walking until a confirmation prompt arrives; accepting it changes
 * the map, and the end of the content leads back to the map where the player started. A Guest acts
 * as the second party member by sending requests of its own. Two tests need no running game: one
 * checks the event queue and the other the ranks.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/GroupBattleMsgNo.h"
#include "core/const/msgno/GroupFinderMenuMsgNo.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/const/msgno/RuneMsgNo.h"
#include "data/master/activity/MasterGroupFinderData.h"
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
TEST(GroupFinderInfoList, KeepsQueuedResponsesWhenAGroupIsRemoved) {
    using Operation = GroupFinderOperationCode;
    using Result = GroupFinderMatchResult;
    // Records the operations in the order of delivery. On its own cancellation it calls SetCancel
    // from within the callback, so the group is removed while ExecuteRecvEvent is still working
    // through the queue.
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
    // Queues all events before delivering any, as a removal can only drop what is still waiting.
    // Each call starts with a fresh list.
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
    // Of three state events only one is heard, since the end of the group clears the news around
    // it.
    EXPECT_EQ(hear({news, end, news}), std::vector{Operation::GroupStateInfo});
    // The news before the end is dropped, but the response queued between them stays and is heard
    // first.
    EXPECT_EQ(hear({news, {Operation::EntryGroupFinderByParty, Result::PartyJoinSuccess}, end}),
              (std::vector{Operation::EntryGroupFinderByParty, Operation::GroupStateInfo}));
    // Here the removal happens during delivery: the first event triggers SetCancel, which drops
    // the news behind it but leaves the response to the cancellation.
    EXPECT_EQ(
        hear({{Operation::GroupStateInfo, Result::CancelOwn}, news, {Operation::FixGroupCancel, Result::CancelOwn}}),
        (std::vector{Operation::GroupStateInfo, Operation::FixGroupCancel}));
}

// The helpers that apply or join return once the player can walk again, so a test can go on with
// the field or wait for the prompt.
class GroupFinder : public MenuFixture {
protected:
    GroupFinder() : MenuFixture("groupfinder") {}

    // Returns a reference into the master table, and needs an id that the table contains.
    static const std::string& GetName(world::GroupContent content) {
        return GlobalData::masterDatas->masterGroupFinderData->GetById(content)->contentName;
    }

    // Has to start from the field, where the tapped button is. The name of an entry shows that the
    // menu has been filled.
    void OpenMenu() {
        TapAt(44, 505);
        Tap(QuestMenuMsgNo::QUEST_MENU_MSG_SIDE_MENU_GROUP_FINDER);
        Await(GetName(world::GroupContent::Surprise));
        Pass();
    }
    // Taps no row, so it applies for the content that is selected when the list of this kind
    // opens. The confirmation prompt comes later and is left to the caller.
    void Apply(const Label& kind) {
        OpenMenu();
        Tap(kind);
        Tap(GroupFinderMenuMsgNo::GROUP_FINDER_LIST_BUTTON_ENTRY_APPLY);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Wait([&] { return IsWalking(); });
    }
    // Joins the party of Tom, who then selects a contest.
    void JoinContestOf(Guest& tom) {
        // Tom sends the invitation, so he leads the party, and the player only answers prompts.
        tom->requests.SendPartyInvite(main->field->fieldContext.saveData->GetPlayer().id);
        tom->Finish();
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Wait([&] { return IsWalking(); });
        // Tom's application also covers the player, who gets a message about it without having
        // opened the menu.
        tom->requests.SendGroupFinderEntryApply(world::TumbleCup);
        tom->Finish();
        Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Pass();
        Picture("party");
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Wait([&] { return IsWalking(); });
    }
    std::int32_t GetMap() const { return main->field->fieldContext.mapManager->mapId; }
    // Waits for both conditions, since the next steps operate the field and the map id alone
    // doesn't show that the player can move.
    void AwaitMap(std::int32_t map) {
        Wait([&] { return GetMap() == map && IsWalking(); });
        Pass();
    }
    // Goes through main->field on each call, so tests needn't hold a reference across a login or a
    // map change.
    GroupFinderInfoList& GetGroup() const { return main->field->others->groupFinderInfoList; }
};

// Looks through the menu first, then applies twice: the first prompt is refused to check the
// cancellation and the cooldown, and the second leads into the dungeon, through a new login and
// out again with a reward.
TEST_F(GroupFinder, PlayerCanCompleteADungeon) {
    Walk();
    const std::int32_t home = GetMap();
    OpenMenu();
    Picture("roulette");
    Tap(GroupFinderMenuMsgNo::GROUP_FINDER_MENU_ROOT_DUNGEON);
    EXPECT_TRUE(IsShown(GetName(world::LanternWalk)));
    Picture("list");
    Tap(GroupFinderMenuMsgNo::GROUP_FINDER_LIST_TAB_REWARD);
    EXPECT_TRUE(IsPartShown(world::TeaInvitation));
    Picture("reward");
    Tap(GroupFinderMenuMsgNo{3});
    Picture("not_yet");
    Tap(GroupFinderMenuMsgNo::GROUP_FINDER_LIST_BUTTON_ENTRY_APPLY); // has no effect, as the player's level is too low
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_CANCEL));
    TapText(closeText);
    Wait([&] { return IsWalking(); });

    Apply(GroupFinderMenuMsgNo::GROUP_FINDER_MENU_ROOT_DUNGEON);
    EXPECT_TRUE(GetGroup().IsActive());
    Picture("waiting");
    Await(GroupFinderMenuMsgNo::GROUP_FINDER_CONFIRM_BUTTON_ENTRY);
    Pass();
    Picture("confirm");
    Tap(GroupFinderMenuMsgNo::GROUP_FINDER_CONFIRM_BUTTON_CANCEL);
    Picture("refused");
    // The event goes straight into the list, as if it came from the server. The failure must not
    // replace the message that the player has cancelled.
    GroupFinderEvent late; // the response to an earlier request
    late.Operation = GroupFinderOperationCode::FixGroup;
    late.Result = GroupFinderMatchResult::Failure;
    GetGroup().OnRecvGroupFinderEvent(late);
    Pass();
    EXPECT_TRUE(IsShown(GroupFinderMenuMsgNo::GROUP_FINDER_POPUP_MESSAGE_FIX_CANCEL_OWN));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    EXPECT_FALSE(GetGroup().IsActive());
    // At 60 steps a second this is 61 seconds, one more than the cooldown, so the second
    // application is accepted.
    Pass(60 * 61); // the cooldown takes a minute
    Apply(GroupFinderMenuMsgNo::GROUP_FINDER_MENU_ROOT_DUNGEON);
    Tap(GroupFinderMenuMsgNo::GROUP_FINDER_CONFIRM_BUTTON_ENTRY);
    AwaitMap(world::LanternPath);
    Picture("dungeon");
    ComeBack(); // the dungeon continues after a login
    EXPECT_EQ(GetMap(), world::LanternPath);
    // The exit isn't available right after entering, so the button is tapped only once the group
    // allows it.
    Wait([&] { return GetGroup().CanContentExit(); });
    Tap(FieldMsgNo::FIELD_MSG_MENU_MINIMAP_ESCAPE);
    Picture("exit");
    // Both ids are read before leaving, because the loop below looks for the feather's record
    // until it is gone.
    const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
    const std::int64_t feather = Find(world::WindFeather)->uniqueId;
    // The 70 gold must survive the open prompt and appear in the message awaited after the exit.
    GroupFinderEvent won; // arrives while the exit prompt is still open
    won.Operation = GroupFinderOperationCode::InfoRewardItem;
    won.GetItems.gold = 70;
    GetGroup().OnRecvGroupFinderEvent(won);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // Reads the server's own records, as the client's state wouldn't show what has been stored.
    const server::Store store(services / "characters.db");
    // Advances one step at a time, for at most 600 steps, to catch the moment when the feather has
    // left the bag. The player's place is then checked before the map change is awaited.
    for (int i = 0; i < 600 && store.Find(server::bagShelf, playerId, feather); ++i)
        driver->Skip(1);
    // The server stores the exit before the map changes, so that it still counts if the connection is lost now.
    WaitForRecord(server::placeShelf, 0, [&](const server::Place& place) { return place.mapId == home; });
    Await(GetText(FieldMsgNo::FIELD_MSG_MENU_ZELL_AND_STACK, 70));
    Picture("won");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    AwaitMap(home);
}

// During the tutorial about following a quest, the quest menu points to the next button and locks the others. In a
// dungeon, where no quest can be followed, it locks nothing.
TEST_F(GroupFinder, WorksDuringTheQuestTutorial) {
    Walk();
    // Puts the tutorial directly into the field, so its earlier steps needn't be played.
    main->field->questAutoRunTutorial = std::make_unique<QuestAutoRunTutorialMain>(*main->field, world::LampOnThePier);
    // A reference into the field's event data, so the assignments below switch the running game
    // between the two cases.
    bool& isInDungeon = main->field->fieldContext.questEventManager->EventData.isQuestEvent;
    isInDungeon = true; // no quest can be followed there
    TapAt(44, 505);
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    isInDungeon = false;
    // With the flag cleared, the same tap on the close button has no effect and the menu stays
    // open.
    TapAt(44, 505);
    Pass(120);
    Tap(closeText);
    EXPECT_FALSE(IsWalking());
    // Only after choosing the quest's row does the test go on to the group finder, which must then
    // work up to a complete application.
    TapRow(world::LampOnThePier, 600);
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_SIDE_MENU_GROUP_FINDER);
    Tap(GroupFinderMenuMsgNo::GROUP_FINDER_MENU_ROOT_DUNGEON);
    Tap(GroupFinderMenuMsgNo::GROUP_FINDER_LIST_BUTTON_ENTRY_APPLY);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return IsWalking(); });
    EXPECT_TRUE(GetGroup().IsActive());
}

TEST_F(GroupFinder, PlayerCanCompleteAGroupBattle) {
    Walk();
    const std::int32_t home = GetMap();
    Apply(GroupFinderMenuMsgNo::GROUP_FINDER_MENU_ROOT_GROUP_BATTLE);
    Tap(GroupFinderMenuMsgNo::GROUP_FINDER_CONFIRM_BUTTON_ENTRY);
    AwaitMap(world::CupGate);
    Picture("contest_gate");
    // Waits 26 seconds at the gate before asking for the contest map. The request is a direct
    // call, so the player needn't be moved anywhere.
    Pass(60 * 26);
    main->field->MapChangeForGroupBattleEnter();
    AwaitMap(world::CupGround);
    Picture("contest");
    ComeBack(); // the contest also continues after a login
    EXPECT_EQ(GetMap(), world::CupGround);
    // Allows up to five minutes, checked once a minute, for the contest to end. If the ranking
    // hasn't opened by then, the Await below doesn't find its button.
    for (int i = 0; i < 5 && !main->field->sceneList.groupBattleRankingMenu; ++i)
        Pass(60 * 60);
    Await(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    Pass();
    Picture("ranking");
    // The player has no points, but a villager has scored for the same side.
    EXPECT_FALSE(IsShown(GetText(GroupBattleMsgNo::GROUP_BATTLE_RANKING_PLAYER_TEAM_POINT, 0)));
    EXPECT_TRUE(IsShown(GetText(GroupBattleMsgNo::GROUP_BATTLE_RANKING_POINT, 0)));
    Tap(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    Picture("filter");
    // The names show that the filter works: Mina is the villager on the player's side, while Aldo
    // is on the other and must disappear.
    driver->Tap({448, 360}); // only the player's side, which has one villager
    Pass();
    driver->Tap({800, 240});
    Pass();
    EXPECT_TRUE(IsShown("Mina"));
    EXPECT_FALSE(IsShown("Aldo"));
    Tap(CommonMsgNo::COMMON_MSG_CLOSE);
    Picture("prize");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Pass();
    Picture("ranking_after");
    // No further tap is needed: once the last message is closed, the player is brought home.
    AwaitMap(home);
}

// If the other party members refuse to come along, the client stops waiting for them. The message about this stays open
// until the player, who may be away, closes it.
TEST_F(GroupFinder, MessageAboutRefusingMembersStaysOpen) {
    Walk();
    Guest tom(world, "tom");
    JoinContestOf(tom);
    // The player accepts and Tom refuses, so the message comes from his answer and not from the
    // player's own.
    Tap(GroupFinderMenuMsgNo::GROUP_FINDER_CONFIRM_BUTTON_ENTRY);
    tom->requests.SendGroupFinderFixCancel(world::TumbleCup);
    tom->Finish();
    Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // Two minutes without input must not close the message. The check of main->field comes first
    // because the state is read through it.
    Pass(60 * 120);
    EXPECT_TRUE(main->field && main->field->GetState() == FieldState::GroupAttendConfirmMode);
}

// Both members have to act at each stage: confirm, follow to the gate and ask for the contest map.
// The client does this for the player, and the test sends the matching requests for Tom.
TEST_F(GroupFinder, PartyCanEnterAGroupBattle) {
    Walk();
    const std::int32_t home = GetMap();
    Guest tom(world, "tom");
    JoinContestOf(tom);
    // Counts the player and Tom, even before either has confirmed.
    EXPECT_EQ(GetGroup().GetPlayerNum(), 2);
    Await(GroupFinderMenuMsgNo::GROUP_FINDER_CONFIRM_BUTTON_ENTRY);
    tom->requests.SendGroupFinderFixEntry(world::TumbleCup);
    tom->Finish();
    Tap(GroupFinderMenuMsgNo::GROUP_FINDER_CONFIRM_BUTTON_ENTRY);
    AwaitMap(world::CupGate);
    // Tom has no client that reacts to a map change. He waits for the event that takes him off the
    // old map, asks to enter with 0, and then enters the map named in the latest answer. It has to
    // run after each change, or he stays behind.
    const auto follow = [&] { // moves Tom to the map that the server has chosen
        bool hasLeft = false;
        Wait([&] { return hasLeft |= !tom->Receive<ExitFieldEvent>().empty(); });
        tom->requests.SendEnterField(0);
        tom->requests.SendEnterField(tom->Receive<EnterFieldEvent>().back().mapId);
        tom->Finish();
    };
    follow();
    // Tom must be visible to the player at the gate, which shows that both have reached the same
    // map.
    Wait([&] { return main->field->fieldContext.characterManager->GetUserById(tom.id) != nullptr; });
    Pass(60 * 26);
    tom->requests.SendGroupBattleEnterBattleMapReq();
    main->field->MapChangeForGroupBattleEnter();
    AwaitMap(world::CupGround);
    follow();
    for (int i = 0; i < 5 && !main->field->sceneList.groupBattleRankingMenu; ++i)
        Pass(60 * 60);
    Await(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    Pass();
    Picture("party_ranking");
    // Tom asks for the ranking himself, so the server's answer can be checked entry by entry and
    // not only on the screen.
    tom->requests.SendGroupBattleRankingReq();
    const GroupBattleEvent end = tom->Receive<GroupBattleEvent>().back();
    ASSERT_TRUE(end.Ranking);
    // Entries with a positive id must be on Tom's side and all others on the opposite one. This
    // shows that the party wasn't split between the sides.
    for (const GroupBattleRankingParameter& each : *end.Ranking)
        EXPECT_EQ(each.IsPlayerGroup, each.PlayerId > 0) << each.PlayerName;
    Tap(CommonMsgNo::COMMON_MSG_CLOSE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    AwaitMap(home);
    // The end of the group battle must not dissolve the party.
    EXPECT_TRUE(main->field->fieldContext.userData->partyInfo.IsJoined());
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(GroupFinder, CanBeUsedWithKeyboard) {
    Walk();
    SceneSlot<QuestMenuMain>& slot = main->field->sceneList.questMenu;
    main->field->fieldContext.uiLogWindowController->Show(false); // otherwise the chat would receive the keys
    KeyedMenu<QuestMenuMain> menu(slot, *this);
    // Starts the scene directly with the group finder page, because opening it by a tap would
    // choose touch mode.
    slot->Start(QuestMenuStartInfo::InitByStartType(QuestMenuStartType::GroupFinder, true), main->field->fieldContext,
                InputControlType::Keyboard);
    menu.Await(GroupFinderMenuMsgNo::GROUP_FINDER_MENU_ROOT_DUNGEON);
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::Return); // selects the entry below the roulette
    menu.Await(GetName(world::LanternWalk));
    menu.Press(engine::KeyCode::Return);
    Picture("keyed");
    menu.Await(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    // The first Escape closes only the entry prompt. The loop then goes back page by page, with at
    // most six more presses, until the menu is finished.
    menu.Press(engine::KeyCode::Escape);
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_CANCEL));
    for (int i = 0; i < 6 && !slot->IsFinished(); ++i)
        menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(slot->IsFinished());
}

// Rows are sorted by points from high to low, and a rank is one more than the number of rows with
// more points. Both rows with 80 get rank 2, and 50 gets rank 4 because three rows are ahead of
// it, so rank 3 is left out.
TEST(GroupBattleRanking, EqualPointsShareARank) {
    GroupBattleEvent event;
    // Ranking is optional and has to be created before rows can be added.
    event.Ranking.emplace();
    for (const std::int32_t points : {80, 50, 100, 80})
        event.Ranking->emplace_back().TotalPoint = points;
    std::vector<std::pair<std::int32_t, std::int32_t>> ranks;
    // The loop binds to a member of a temporary list, which keeps the whole list alive until the
    // loop ends.
    for (const GroupBattleRankingData& row : GroupBattleRankingItemDataList(event).records)
        ranks.emplace_back(row.Point, row.Rank);
    EXPECT_EQ(ranks, (std::vector<std::pair<std::int32_t, std::int32_t>>{{100, 1}, {80, 2}, {80, 2}, {50, 4}}));
}

} // namespace
} // namespace game
