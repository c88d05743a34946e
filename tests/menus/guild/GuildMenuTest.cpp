#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/bond/ActiveBondData.h"
#include "field/Guest.h"
#include "menus/MenuFixture.h"
#include "menus/MenuTypes.h"
#include "menus/community/CommunityMenuMain.h"
#include "menus/community/UICommunityMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/ServerTime.h"
#include "net/message/bond/BondMessages.h"
#include "server/game/Characters.h"
#include "server/game/GuildHideouts.h"
#include "server/game/Guilds.h"

#include <algorithm>
#include <string>
#include <vector>

namespace game {
namespace {

class GuildMenu : public MenuFixture {
protected:
    GuildMenu() : MenuFixture("guild") {}

    NetworkCommandBuffer& GetRequests() const { return *main->field->fieldContext.sendBuffer; }
    std::int32_t GetPlayerId() const { return main->field->fieldContext.saveData->GetPlayer().id; }
    const ActiveBondData& GetGuild() const { return main->field->fieldContext.userData->activeBondData; }

    std::int32_t Found(const std::string& name) {
        const std::int32_t before = GetGuild().activeBondID;
        GetRequests().SendBondCreate(name);
        WaitFor([&] { return GetGuild().activeBondID != before; });
        return GetGuild().activeBondID;
    }
    server::Store OpenStore() const { return server::Store(services / "characters.db"); }
    static void AddMember(server::Store& store, std::int32_t guild, std::int32_t id, const std::string& name) {
        PlayerStatusPacket status;
        status.name = name;
        store.Put(server::statusShelf, id, id, status);
        server::guilds.Join(store, guild, id, {});
    }

    void OpenPage(CommunityMenuMode page, std::string_view text) {
        main->field->sceneDirector.TransitionCommunityMenuMode(page);
        WaitFor([&] { return IsShown(text); });
        Pass();
    }
    void CloseMenu() {
        Tap("閉じる");
        Wait([&] { return IsWalking(); });
    }
    void Confirm(std::string_view result) { // confirms the prompt, and reads the result
        Tap("はい");
        WaitFor([&] { return IsShown(result); });
        Tap("OK");
        Pass();
    }
};

TEST_F(GuildMenu, SaysWhoLeadsAndWhoBelongs) {
    Walk();
    const std::int32_t guild = Found("みずうみの会");
    server::Store store = OpenStore();
    const auto find = [&](std::int32_t id) { return store.Find(server::guilds.members, guild, id); };
    AddMember(store, guild, 9001, "トム");
    OpenPage(CommunityMenuMode::BondAppointLeader, "まかせる");
    Picture("appoint");
    Tap("まかせる");
    Picture("appoint_question");
    Confirm("トムもリーダーになりました。");
    WaitFor([&] { return IsShown("みんな、もうリーダーです。"); });
    EXPECT_EQ(find(9001)->role, BondRoleCategory::BOND_LEADER);
    Picture("appoint_empty");
    CloseMenu();

    OpenPage(CommunityMenuMode::BondDismissalLeader, "トム");
    TapRow("トム", 535);
    Confirm("トムはリーダーをおりました。");
    EXPECT_EQ(find(9001)->role, BondRoleCategory::BOND_MEMBER);
    CloseMenu();

    OpenPage(CommunityMenuMode::BondPermission, "トム");
    Picture("permission");
    Tap("まかせる");
    BondModifyRoleEvent refusal; // an error whose usual message is about leaders, not permissions
    refusal.result = BondModifyRoleEvent::BondModifyRoleResult::ERROE_LEADER_OVER;
    TapAndAnswer("はい", *main->field->sceneList.communityMenu, refusal);
    WaitFor([&] { return IsShown("サーバーにつながりません。"); });
    Tap("OK");
    WaitFor([&] { return !IsShown("トム"); });
    EXPECT_EQ(find(9001)->permission, 1);
    CloseMenu();

    OpenPage(CommunityMenuMode::BondRemoveMember, "トム");
    store.Remove(server::guilds.members, guild, 9001); // Tom leaves the guild meanwhile
    Tap("はずす");
    Tap("はい");
    WaitFor([&] { return IsShown("仲間ではありません"); });
    Picture("error");
    Tap("OK");
    AddMember(store, guild, 9001, "トム");
    CloseMenu();
}

// The back button returns to the guild menu from each of its entries, also from the second one opened, after the menu
// has requested the list of guilds again.
TEST_F(GuildMenu, LeadsOutOfASecondFunction) {
    Walk();
    Found("みずうみの会");
    main->field->sceneDirector.TransitionCommunityMenuMode(CommunityMenuMode::None);
    Tap("ギルド");
    Tap("ギルドを育てる");
    Pass(120);
    Tap("戻る");
    Tap("ギルドを選ぶ");
    Tap("お休み");
    Tap("いいえ");
    Picture("second_function");
    Tap("戻る");
    EXPECT_TRUE(IsShown("ギルドを育てる"));
    CloseMenu();
}

TEST_F(GuildMenu, OffersLeadersMore) {
    Walk();
    const std::int32_t guild = Found("みずうみの会");
    const auto expect = [this](bool isLeader) {
        std::vector<std::int32_t> functions;
        for (const SideMenuButtonData& button : UICommunityMenu::CreateBondMenu(main->field->fieldContext))
            functions.push_back(button.tag);
        for (const auto function : {CommunityMenuMode::BondRemoveMember, CommunityMenuMode::BondAppointLeader,
                                    CommunityMenuMode::BondApplicant, CommunityMenuMode::BondJoinSetting})
            EXPECT_EQ(std::ranges::count(functions, static_cast<std::int32_t>(function)), isLeader);
        EXPECT_EQ(std::ranges::count(functions, static_cast<std::int32_t>(CommunityMenuMode::BondMemberList)), 1);
    };
    expect(true);
    OpenStore().Put(server::guilds.members, guild, GetPlayerId(), {});
    for (const std::int32_t active : {0, guild}) { // reactivating the guild makes the server send the new role
        GetRequests().SendBondChangeActive(guild);
        WaitFor([&] { return GetGuild().activeBondID == active; });
    }
    expect(false);
}

// Text from other players isn't interpreted as markup, and may be long.
TEST_F(GuildMenu, ShowsTwoHundredMembersAndWhateverTheyWrite) {
    Walk();
    const std::int32_t guild = Found("大きな会");
    {
        server::Store store = OpenStore();
        store.Begin();
        for (std::int32_t i = 1; i <= 200; ++i)
            AddMember(store, guild, 9000 + i, "仲間" + std::to_string(i));
        store.End(true);
    }
    OpenPage(CommunityMenuMode::BondMemberList, "仲間1");
    Picture("members");
    for (int i = 0; i < 60 && !IsShown("仲間200"); ++i) {
        driver->Press({500, 150});
        for (float y = 150; y <= 650; y += 100) {
            driver->Move({500, y});
            driver->Skip(1);
        }
        driver->Release({500, 650});
        Pass(40);
    }
    EXPECT_TRUE(IsShown("仲間200"));
    Picture("members_end");
    CloseMenu();

    const std::string texts[] = {"<color=#ff0000>赤い</color>", "<size=90>😀 <x0> \\n", "みんな、元気ですか？"};
    for (const std::string& text : texts)
        GetRequests().SendBondNoteMessagePostReq(guild, text);
    OpenPage(CommunityMenuMode::BondMessage, texts[2]);
    Picture("notes");
    for (const std::string& text : texts)
        EXPECT_TRUE(IsShown(text)) << text;

    { // Messages that arrive while the menu is open count as read, too.
        Guest tom(world, "tom");
        server::Store store = OpenStore();
        server::guilds.Join(store, guild, tom.id, {});
        tom->requests.SendBondNoteMessagePostReq(guild, "ただいま！");
        tom->Finish();
        WaitFor([&] { return IsShown("ただいま！"); });
    }
    CloseMenu();
    Settle();
    ComeBack();
    EXPECT_EQ(GetGuild().activeBondID, guild);
    EXPECT_EQ(GetGuild().unReadMsg, 0);
}

TEST_F(GuildMenu, TakesInWhoWantsToJoin) {
    Walk();
    const std::int32_t guild = Found("みずうみの会");
    server::Store store = OpenStore();
    const auto apply = [&](std::int32_t id, const std::string& name, const std::string& message) {
        TradePacketParameter wallet;
        wallet.bondQuota = 1;
        store.Put(server::walletShelf, id, 0, wallet);
        BondApplicationParameter application;
        application.BondId = guild;
        application.ApplicatedTime.ticksOfUniversalTime = id;
        application.CharacterId = id;
        application.CharacterName = name;
        application.Message = message;
        store.Put(server::applicationsShelf, guild, id, application);
    };
    const std::string message = "はじめまして。つりと、朝のさんぽが好きです。みなさんと、のんびり遊びたいです。";
    apply(9001, "トム", message);
    apply(9002, "ミラ", "");
    OpenPage(CommunityMenuMode::BondApplicant, "トム");
    EXPECT_GT(driver->FindText("ミラ")->y, driver->FindText("トム")->y); // the newest message comes first
    Tap("トム");
    Picture("applicants");
    Tap("並べ替え");
    Tap("古い順");
    Picture("applicants_sort");
    Tap("決定");
    EXPECT_LT(driver->FindText("ミラ")->y, driver->FindText("トム")->y);
    Tap("入れる");
    Confirm("トムが仲間になりました。");
    Tap("ことわる");
    Confirm("ミラをことわりました。");
    WaitFor([&] { return IsShown("入りたい人は、いまはいません。"); });
    EXPECT_TRUE(store.Find(server::guilds.members, guild, 9001));
    EXPECT_FALSE(store.Find(server::guilds.members, guild, 9002));
    CloseMenu();

    OpenPage(CommunityMenuMode::BondJoinSetting, "だれでも");
    Picture("join_setting");
    Tap("だれでも");
    EXPECT_TRUE(store.Get(server::guildShelf, 0, guild).takesAnybody);
    Tap("戻る");
    CloseMenu();
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(GuildMenu, IsWorkedWithAKeyboard) {
    using enum engine::KeyCode;
    Walk();
    const std::int32_t guild = Found("みずうみの会");
    server::Store store = OpenStore();
    store.Put(server::ownHideoutPointsShelf, GetPlayerId(), guild, 10);
    {
        KeyedMenu<CommunityMenuMain> menu(main->field->sceneList.communityMenu, *this);
        menu->Start(main->field->fieldContext, CommunityMenuMode::BondJoinSetting, InputControlType::Keyboard);
        menu.Await("だれでも");
        menu.Press(DownArrow, Return);
        Settle();
        EXPECT_TRUE(store.Get(server::guildShelf, 0, guild).takesAnybody);
        Picture("keys_setting");
    }
    main->field->sceneList.communityMenu.Destroy();
    KeyedMenu<CommunityMenuMain> menu(main->field->sceneList.communityMenu, *this);
    menu->Start(main->field->fieldContext, CommunityMenuMode::BondHideoutInfo, InputControlType::Keyboard);
    menu.Await("ようす");
    menu.Press(DownArrow, Return); // opens the support page
    menu.Await("みんなの応援");
    Picture("keys");
    menu.Press(Return);
    menu.Await("自分のマグカップ");
    menu.Press(Return, G); // selects the maximum amount, then confirms
    menu.Await("はい");
    Picture("keys_support");
}

TEST_F(GuildMenu, HelpsForPoints) {
    Walk();
    const std::int32_t guild = Found("みずうみの会"), player = GetPlayerId();
    server::Store store = OpenStore();
    store.Put(server::ownHideoutPointsShelf, player, guild, 30);
    OpenPage(CommunityMenuMode::BondHideoutInfo, "いまの応援はありません。");
    Picture("hideout");
    Tap("応援");
    Tap("はじめる");
    Picture("support_time");
    Tap("決定");
    Picture("support");
    Tap("決める");
    Confirm("応援をかえました。");
    EXPECT_EQ(store.Get(server::ownHideoutPointsShelf, player, guild).Value, 20);
    EXPECT_EQ(store.GetAll(server::ownSupportsShelf, player).size(), 1u);
    Tap("戻る");
    Tap("交換");
    WaitFor([&] { return IsShown("きずぐすり ×3"); });
    Picture("exchange");
    Tap("戻る");
    CloseMenu();

    const DateTime today = main->field->fieldContext.serverDateTime.GetDate();
    server::GuildMission mission;
    mission.count = 100;
    mission.end.ticksOfUniversalTime =
        ServerTime::ServerTimeToUtcTime(DateTime(today.ticks + DateTime::TicksPerDay, today.kind)).ticks;
    store.Put(server::ownMissionsShelf, player, 101, mission);
    mission.count = 2; // two of the three required missions are complete
    store.Put(server::ownMissionsShelf, player, 105, mission);
    OpenPage(CommunityMenuMode::BondQuestPersonal, "受けとる");
    Picture("missions");
    Tap("受けとる");
    Picture("mission_reward");
    Tap("決定");
    WaitFor([&] { return IsShown("ごほうびを受けとりました。"); });
    EXPECT_EQ(GetGuild().bondQuestPersonalNotice.GetAchievedNum(), 1);
    Tap("OK");
    TapRow("たよれる仲間", 600);
    Tap("決定");
    WaitFor([&] { return IsShown("ごほうびを受けとりました。"); });
    Tap("OK");
    WaitFor([&] { return GetGuild().bondQuestPersonalNotice.GetAchievedNum() == 0; });
    EXPECT_EQ(store.Get(server::ownHideoutPointsShelf, player, guild).Value, 40);
    CloseMenu();
}

TEST_F(GuildMenu, LeadsFromOneGuildToAnother) {
    Walk();
    const std::int32_t lake = Found("みずうみの会"), wood = Found("森の会");
    OpenPage(CommunityMenuMode::BondChange, "森の会");
    Picture("guilds");
    Tap("選ぶ");
    Confirm("これからは「みずうみの会」で遊びます。");
    EXPECT_EQ(GetGuild().activeBondID, lake);
    WaitFor([&] { return IsWalking() || IsShown("閉じる"); });
    if (!IsWalking())
        CloseMenu();
    OpenPage(CommunityMenuMode::BondLeave, "「みずうみの会」をぬけますか？");
    Picture("leave");
    Confirm("「みずうみの会」をぬけました。");
    EXPECT_FALSE(GetGuild().IsActiveBond());
    EXPECT_FALSE(OpenStore().Find(server::guildShelf, 0, lake));
    EXPECT_TRUE(OpenStore().Find(server::guildShelf, 0, wood));
}

} // namespace
} // namespace game
