#include "character/runtime/CharacterManager.h"
#include "core/const/ConfigTypes.h"
#include "field/Guest.h"
#include "field/MapManager.h"
#include "menus/MenuFixture.h"
#include "menus/MenuTypes.h"
#include "menus/community/CommunityMenuMain.h"
#include "menus/party/PartyRecruitInfo.h"
#include "menus/party/UIPartyRecruitData.h"
#include "net/ServerTime.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/social/PartyMessages.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace game {
namespace {

class PartyMenu : public MenuFixture {
protected:
    PartyMenu() : MenuFixture("party") {}

    void OpenPage(std::string_view page) {
        main->field->sceneDirector.TransitionCommunityMenuMode(CommunityMenuMode::None);
        Tap("パーティ");
        Tap(page);
    }
    void LeaveMenu() {
        Pass();
        TapText("閉じる");
        Wait([&] { return IsWalking(); });
    }
    void TapRow(std::string_view name, std::string_view button) { // taps a button at the lower right of the row
        WaitFor([&] { return IsShown(name); });
        ASSERT_TRUE(IsShown(button)) << button;
        const engine::Vector2 place = *driver->FindText(name);
        driver->Tap({610, place.y - 44});
        Pass(45);
    }
    const PartyInfo& GetParty() const { return main->field->fieldContext.userData->partyInfo; }
    std::int32_t GetId() const { return main->field->fieldContext.saveData->GetPlayer().id; }
    bool IsThere(const Guest& guest) const {
        return main->field->fieldContext.characterManager->GetUserById(guest.id) != nullptr;
    }
    static std::int32_t StartRecruit(Guest& leader, const std::string& message, std::uint8_t needCount) {
        PartyRecruitParameter recruit;
        recruit.Message = message;
        recruit.NeedCount = needCount;
        leader->requests.SendPartyStartRecruit(recruit);
        return leader->Receive<PartyListEvent>().at(0).RecruitDatas.at(0).PartyId;
    }
    static PartyListEvent Apply(Guest& guest, std::int32_t party) {
        guest->requests.SendPartyRecruitApplication(party);
        return guest->Receive<PartyListEvent>().at(0);
    }
    static void Go(Guest& guest, std::int32_t map) {
        guest->requests.SendReplaceField(map, {1, 0.02f, 20}, 0);
        guest->requests.SendEnterField(map);
        guest->Finish();
    }
};

// A player can join a party that recruits members, travel with it, and leave it after its leader has left.
TEST_F(PartyMenu, LeadsToCompanyForAJourney) {
    Walk();
    Guest tom(world, "tom"), lou(world, "lou"), nils(world, "nils");
    const std::int32_t party =
        StartRecruit(tom, "キノコの森へ、カサネムを起こしに行きませんか？はじめての人も歓迎！", 3);
    Pass(60);
    StartRecruit(nils, "", 3);
    const auto isOldestFirst = [&] {
        const auto older = driver->FindText("tomのパーティ"), newer = driver->FindText("nilsのパーティ");
        return older && newer && older->y > newer->y;
    };
    const auto endRecruit = [&] {
        nils->requests.SendPartyEndRecruit();
        nils->Receive<PartyListEvent>();
    };
    OpenPage("パーティをさがす");
    WaitFor([&] { return IsShown("tomのパーティ"); });
    EXPECT_FALSE(isOldestFirst());
    Picture("recruits");
    Tap("並べ替え");
    Picture("sort");
    Tap("古い順");
    Tap("決定");
    WaitFor(isOldestFirst);
    endRecruit();
    StartRecruit(nils, "", 4);
    Tap("更新");
    WaitFor([&] { return IsShown("あと4人"); });
    EXPECT_FALSE(isOldestFirst()); // the server uses its own order
    endRecruit();
    TapRow("tomのパーティ", "入る");
    Picture("join");
    Tap("いいえ");
    EXPECT_FALSE(GetParty().IsJoined());
    TapRow("tomのパーティ", "入る");
    Tap("はい");
    WaitFor([&] { return IsShown("tomのパーティに入りました！"); });
    Tap("OK");
    EXPECT_EQ(GetParty().currentPartyId, party);
    WaitFor([&] { return IsShown("募集中のパーティはありません。\n自分で募集してみませんか？"); }); // the list is empty
    Picture("no_recruits");
    Tap("戻る");
    Apply(lou, party);
    Apply(nils, party);
    Tap("メンバー");
    WaitFor([&] { return IsShown("4/8"); });
    Picture("members");
    TapRow("nils", "はずす");
    Picture("remove");
    Tap("はい"); // fails, as only the leader can remove members who are online
    WaitFor([&] { return IsShown("はずせませんでした"); });
    Tap("OK");
    LeaveMenu();

    main->field->MapChangeForEvent(122, {0, 0.02f, 20}, 0);
    for (Guest* const guest : {&tom, &lou, &nils})
        Go(*guest, 122);
    WaitFor([&] { return IsWalking() && IsThere(tom) && IsThere(lou) && IsThere(nils); });
    Pass(120);
    Picture("journey");

    tom->requests.SendPartyLeave(tom.id);
    tom->Finish();
    OpenPage("メンバー");
    WaitFor([&] { return IsShown("3/8"); });
    Tap("ぬける");
    Tap("はい");
    WaitFor([&] { return IsShown("また、いっしょに旅をしましょう。"); });
    Tap("OK");
    EXPECT_TRUE(IsShown("いまはひとり旅です。"));
    EXPECT_FALSE(GetParty().IsJoined());
    LeaveMenu();
    lou->requests.SendPartyList(lou->config);
    EXPECT_EQ(lou->Receive<PartyListEvent>().at(0).PartyMembers.size(), 2u);
}

TEST_F(PartyMenu, FindsMembersForAPartyOfOnesOwn) {
    Walk();
    Guest tom(world, "tom");
    OpenPage("メンバー募集");
    WaitFor([&] { return IsShown("だれでも歓迎！"); });
    EXPECT_TRUE(IsShown("あと7人"));
    Picture("recruit");
    Tap("書く");
    Picture("message");
    Tap("キャンセル");
    Tap("変える");
    Picture("number");
    Tap("決定");
    Tap("募集");
    WaitFor([&] { return IsShown("募集をはじめました。"); });
    Tap("OK");
    EXPECT_TRUE(IsShown("のこり60分"));
    Picture("recruiting");
    EXPECT_TRUE(GetParty().IsLeader());

    tom->requests.SendPartyGetRecruitListReq(0, 19, PartyRecruitListSortId::Update);
    Apply(tom, tom->Receive<PartyListEvent>().at(0).RecruitDatas.at(0).PartyId);
    Tap("終了");
    Tap("はい");
    WaitFor([&] { return IsShown("募集を終わりにしました。"); });
    Tap("OK");
    LeaveMenu();

    // The party still exists after a logout.
    ComeBack();
    WaitFor([&] { return GetParty().IsLeader(); });
    OpenPage("リーダー交代");
    WaitFor([&] { return IsShown("2/8"); });
    Picture("leader");
    Tap("まかせる");
    Tap("はい");
    WaitFor([&] { return IsShown("これからは、tomがリーダーです。"); });
    Tap("OK");
    WaitFor([&] { return IsShown("パーティをさがす"); });
    EXPECT_FALSE(IsShown("リーダー交代")); // only leaders have this entry
    LeaveMenu();
    EXPECT_FALSE(GetParty().IsLeader());
    EXPECT_TRUE(GetParty().IsJoined());
}

TEST_F(PartyMenu, AnswersInvitations) {
    Walk();
    Guest tom(world, "tom");
    WaitFor([&] { return IsShown("tom"); });
    Pass();
    TapAt(100, 229); // the name of the nearby player
    Tap("パーティにさそう");
    Picture("inviting");
    Tap("はい");
    WaitFor([&] { return IsShown("さそいを送りました。返事を待ちましょう。"); });
    Picture("invited");
    Tap("OK");
    Wait([&] { return IsWalking(); });
    Guest lou(world, "lou");
    lou->requests.SendPartyInvite(GetId()); // Lou and Tom invite the player at the same time
    tom->requests.SendPartyInvite(GetId());
    lou->Finish();
    tom->Finish();
    WaitFor([&] { return IsShown("louが、パーティにさそっています。"); });
    Picture("invitation");
    Tap("いいえ");
    WaitFor([&] { return IsShown("さそいをことわりました。"); });
    Tap("OK");
    WaitFor([&] { return IsShown("tomが、パーティにさそっています。"); });
    Tap("はい");
    WaitFor([&] { return IsShown("tomのパーティに入りました。"); });
    Tap("OK");
    Wait([&] { return IsWalking(); });
    EXPECT_TRUE(GetParty().IsJoined());
    EXPECT_FALSE(GetParty().IsLeader());
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(PartyMenu, IsWorkedWithAKeyboard) {
    Walk();
    Guest tom(world, "tom");
    StartRecruit(tom, "", 3);
    KeyedMenu<CommunityMenuMain> menu(main->field->sceneList.communityMenu, *this);
    menu->Start(main->field->fieldContext, CommunityMenuMode::None, InputControlType::Keyboard);
    menu.Await("フレンド");
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::DownArrow, engine::KeyCode::Return); // opens the party page
    menu.Await("メンバー募集");
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::Return);
    menu.Await("あと7人");
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::Return);
    EXPECT_TRUE(IsShown("あと何人、募集しますか？"));
    Picture("keyboard");
    menu.Press(engine::KeyCode::Escape, engine::KeyCode::Escape);
    menu.Await("パーティをさがす");
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::Return);
    menu.Await("tomのパーティ");
    Picture("keyboard_list");
    menu.Press(engine::KeyCode::Return, engine::KeyCode::Return);
    menu.Await("tomのパーティに入りました！");
    menu.Press(engine::KeyCode::Return);
    EXPECT_TRUE(GetParty().IsJoined());
}

struct PartyRecruits : testing::Test {
    static DateTimePacket MakeTime(std::int64_t minute) {
        DateTimePacket time;
        time.ticksOfUniversalTime = noon + minute * 60 * DateTime::TicksPerSecond;
        return time;
    }
    static DateTime GetTime(std::int64_t minute, std::int64_t ticks = 0) { // the server's time
        return DateTime(ServerTime::UtcTicksToServerTime(MakeTime(minute).ticksOfUniversalTime).ticks + ticks);
    }
    static inline const std::int64_t noon = DateTime(2026, 12, 24, 12).ticks;
};

TEST_F(PartyRecruits, KnowTheirTimeAndWhatWasEdited) {
    PartyListEvent event;
    PartyRecruitInfo info;
    info.FromPacket(event);
    EXPECT_TRUE(info.IsFull()); // a recruitment without data counts as full
    info.SetDefault(1);
    EXPECT_EQ(info.needCount, 7);
    EXPECT_FALSE(info.IsRecruiting(GetTime(0)) || info.IsRecruitEnd(GetTime(0)) || info.IsEdited());

    PartyRecruitParameter& recruit = event.RecruitDatas.emplace_back();
    recruit.PartyCount.emplace().value = 3;
    recruit.StartTime = MakeTime(0);
    recruit.EndTime = MakeTime(60);
    info.FromPacket(event);
    EXPECT_EQ(info.needCount, 5);
    EXPECT_TRUE(info.IsRecruiting(GetTime(60)));
    EXPECT_FALSE(info.IsRecruiting(GetTime(60, 1)));
    EXPECT_TRUE(info.IsRecruitEnd(GetTime(60, 1)));
    info.message = "moon";
    EXPECT_TRUE(info.IsEdited());
    info.message.clear();
    EXPECT_FALSE(info.IsEdited());

    const struct {
        std::int64_t seconds;
        std::int32_t minutes;
    } cases[] = {{90, 2}, {60, 1}, {1, 1}, {0, 0}, {-30, 0}, {-90, 0}};
    for (const auto& [seconds, minutes] : cases)
        EXPECT_EQ(PartyRecruitInfo::GetRemainedMinutes(GetTime(0, seconds * DateTime::TicksPerSecond), GetTime(0)),
                  minutes)
            << seconds;
}

TEST_F(PartyRecruits, AskForNoMoreThanThereIsRoomFor) {
    PartyListEvent event;
    event.RecruitDatas.resize(2);
    event.RecruitDatas[0].NeedCount = 7;
    event.RecruitDatas[0].PartyCount.emplace().value = 200;
    event.RecruitDatas[1].NeedCount = 7;
    event.RecruitDatas[1].PartyCount.emplace().value = 6;
    const auto rows = UIPartyRecruitData::CreateList(event, Message());
    EXPECT_EQ(rows[0].needCount, 0);
    EXPECT_EQ(rows[1].needCount, 2);
}

} // namespace
} // namespace game
