/*
 * Plays the guild menus by touch and by keyboard, and compares what the client shows and holds
 * with what the server has stored. A test first walks into the field and founds a guild, which
 * makes the player its leader. It then writes other members, points, applications or missions
 * straight into the server's database, opens a page, taps through it and reads the records back.
 * The client learns of its own guild only through answers to requests, so the helpers wait for
 * ActiveBondData to change before they go on.
 */
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/NpcShopMenuMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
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
#include <array>
#include <string>
#include <utility>
#include <vector>

namespace game {
namespace {

class GuildMenu : public MenuFixture {
protected:
    GuildMenu() : MenuFixture("guild") {}

    NetworkCommandBuffer& GetRequests() const { return *main->field->fieldContext.sendBuffer; }
    std::int32_t GetPlayerId() const { return main->field->fieldContext.saveData->GetPlayer().id; }
    const ActiveBondData& GetGuild() const { return main->field->fieldContext.userData->activeBondData; }

    // The end of the request is recognised by a changed ID, not by a nonzero one, so this also
    // works while another guild is active: a second call waits until the new guild has replaced
    // the first. The new guild is the active one on return.
    std::int32_t Found(const std::string& name) {
        const std::int32_t before = GetGuild().activeBondID;
        GetRequests().SendBondCreate(name);
        Wait([&] { return GetGuild().activeBondID != before; });
        return GetGuild().activeBondID;
    }
    server::Store OpenStore() const { return server::Store(services / "characters.db"); }
    // Creates a member without a client of its own. Join isn't given the name, so the status
    // record has to carry it, stored with the same id as both keys. The last argument of Join is a
    // default member record: no leader and no permissions.
    static void AddMember(server::Store& store, std::int32_t guild, std::int32_t id, const std::string& name) {
        PlayerStatusPacket status;
        status.name = name;
        store.Put(server::statusShelf, id, id, status);
        server::guilds.Join(store, guild, id, {});
    }

    // Changes the player's own role and permissions, and reactivates the guild so that the client learns of it.
    void SetOwnRole(std::int32_t guild, const server::GuildMember& role) {
        // Put replaces the whole record, so a role of {} takes away leadership and permissions
        // together.
        OpenStore().Put(server::guilds.members, guild, GetPlayerId(), role);
        // The same request works as a switch: sent for the active guild it deactivates it, and
        // sent again it activates it. The first round therefore waits for ID 0 and the second for
        // the guild. Without the wait for 0, the second condition would already hold with the old
        // data, and the client might still have its former role.
        for (const std::int32_t active : {0, guild}) {
            GetRequests().SendBondChangeActive(guild);
            Wait([&] { return GetGuild().activeBondID == active; });
        }
    }

    // Goes straight to the page through the scene director instead of tapping through the side
    // menu. The text should be one that appears only once the page has its data, because the
    // caller starts tapping as soon as this returns.
    void OpenPage(CommunityMenuMode page, const Label& text) {
        main->field->sceneDirector.TransitionCommunityMenuMode(page);
        Await(text);
        Pass();
    }
    // Waits until the player can walk again, so that the next OpenPage starts from the field and
    // not from a menu that is still closing.
    void CloseMenu() {
        Tap(closeText);
        Wait([&] { return IsWalking(); });
    }
    // The prompt must already be open. The result text usually contains a member's or guild's
    // name, so waiting for it also proves that the right one was affected.
    void Confirm(const Label& result) { // confirms the prompt, and reads the result
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Await(result);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Pass();
    }
};

TEST_F(GuildMenu, ManagesRolesAndMembers) {
    Walk();
    const std::int32_t guild = Found("みずうみの会");
    server::Store store = OpenStore();
    // Reads the record anew on each call and returns an empty optional for somebody who isn't a
    // member.
    const auto find = [&](std::int32_t id) { return store.Find(server::guilds.members, guild, id); };
    AddMember(store, guild, 9001, "トム");
    OpenPage(CommunityMenuMode::BondAppointLeader, BondMenuMsgNo::BOND_MENU_MSG_MEMBER_LIST_BUTTON_APPOINT);
    Picture("appoint");
    Tap(BondMenuMsgNo::BOND_MENU_MSG_MEMBER_LIST_BUTTON_APPOINT);
    Picture("appoint_question");
    Confirm(GetText(BondMenuMsgNo::BOND_MENU_MSG_INFO_CONTENT_APPOINT_LEADER, "トム"));
    // Tom was the only ordinary member, so once he is a leader nobody is left to appoint and the
    // page shows its empty text.
    Await(BondMenuMsgNo::BOND_MENU_MSG_MEMBER_LIST_EMPTY_APPOINT);
    EXPECT_EQ(find(9001)->role, BondRoleCategory::BOND_LEADER);
    Picture("appoint_empty");
    CloseMenu();

    OpenPage(CommunityMenuMode::BondDismissalLeader, "トム");
    TapRow("トム", 535);
    Confirm(GetText(BondMenuMsgNo::BOND_MENU_MSG_INFO_CONTENT_DISMISSAL_LEADER, "トム"));
    EXPECT_EQ(find(9001)->role, BondRoleCategory::BOND_MEMBER);
    CloseMenu();

    OpenPage(CommunityMenuMode::BondPermission, "トム");
    Picture("permission");
    Tap(BondMenuMsgNo::BOND_MENU_MSG_BUTTON_ADD_PERMISSION);
    BondModifyRoleEvent refusal; // an error whose usual message is about leaders, not permissions
    refusal.result = BondModifyRoleEvent::BondModifyRoleResult::ERROE_LEADER_OVER;
    // The menu is handed the refusal as its answer, but the request still reaches the server: the
    // permission of 1 expected below was stored although the client reported an error.
    TapAndAnswer(CommonMsgNo::COMMON_MSG_ALERT_YES, *main->field->sceneList.communityMenu, refusal);
    Await(BondMenuMsgNo::BOND_MENU_MSG_ERROR_CONTENT_CONNECT);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return !IsShown("トム"); });
    EXPECT_EQ(find(9001)->permission, 1);
    CloseMenu();

    OpenPage(CommunityMenuMode::BondRemoveMember, "トム");
    // The record is removed behind the client's back, so the open page still lists Tom and offers
    // the button. The server then has to notice that he is no longer a member.
    store.Remove(server::guilds.members, guild, 9001); // Tom leaves the guild meanwhile
    Tap(BondMenuMsgNo::BOND_MENU_MSG_MEMBER_LIST_BUTTON_REMOVE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(BondMenuMsgNo::BOND_MENU_MSG_ERROR_TITLE_TARGET_NOT_AFFILIATE);
    Picture("error");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    AddMember(store, guild, 9001, "トム");
    CloseMenu();
}

// The back button returns to the guild menu from each of its entries, also from the second one opened, after the menu
// has requested the list of guilds again.
TEST_F(GuildMenu, BackButtonReturnsFromEveryPage) {
    Walk();
    Found("みずうみの会");
    // None selects no page, so the pages are reached by tapping the entries, as the back button
    // needs a menu to return to.
    main->field->sceneDirector.TransitionCommunityMenuMode(CommunityMenuMode::None);
    Tap(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_BOND_TITLE);
    Tap(BondMenuMsgNo::BOND_MENU_MSG_BOND_EXTEND_COMMUNITY_TITLE);
    Pass(120);
    Tap(backText);
    Tap(BondMenuMsgNo::BOND_MENU_MSG_CHANGE);
    Tap(BondMenuMsgNo::BOND_MENU_MSG_BOND_LIST_BUTTON_DEACTIVE_BOND);
    // Declining keeps the guild active, and the page stays open for the back button.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    Picture("second_function");
    Tap(backText);
    // The title of the first entry is visible again, which shows that the second page has returned
    // to the guild menu too.
    EXPECT_TRUE(IsShown(BondMenuMsgNo::BOND_MENU_MSG_BOND_EXTEND_COMMUNITY_TITLE));
    CloseMenu();
}

TEST_F(GuildMenu, ShowsMoreFunctionsToLeaders) {
    Walk();
    const std::int32_t guild = Found("みずうみの会");
    // Builds the list of buttons directly from the field context, without opening a menu, so each
    // call reflects the player's role at that moment.
    const auto expect = [this](bool isLeader) {
        std::vector<std::int32_t> functions;
        for (const SideMenuButtonData& button : UICommunityMenu::CreateBondMenu(main->field->fieldContext))
            functions.push_back(button.tag);
        // The bool is compared as a number: a leader must have each of these functions exactly
        // once, so a duplicate fails as well, and a member must have none of them.
        for (const auto function : {CommunityMenuMode::BondRemoveMember, CommunityMenuMode::BondAppointLeader,
                                    CommunityMenuMode::BondApplicant, CommunityMenuMode::BondJoinSetting})
            EXPECT_EQ(std::ranges::count(functions, static_cast<std::int32_t>(function)), isLeader);
        // The member list is there for both roles, which shows that the menu of an ordinary member
        // is shorter but not empty.
        EXPECT_EQ(std::ranges::count(functions, static_cast<std::int32_t>(CommunityMenuMode::BondMemberList)), 1);
    };
    expect(true);
    SetOwnRole(guild, {});
    expect(false);
}

TEST_F(GuildMenu, MembersNeedPermissionToSpendThePointsOfTheGuild) {
    constexpr FieldMsgNo groupSupport{12001}, ownSupport{12005};
    Walk();
    const std::int32_t guild = Found("みずうみの会");
    // Each permission is given alone. With HideoutSupport the group's supports open but the
    // group's exchange doesn't, and with HideoutExchange it is the other way round, so mixing up
    // the two bits would fail in both rounds.
    for (const BondPermissionBit permission : {BondPermissionBit::HideoutSupport, BondPermissionBit::HideoutExchange}) {
        server::GuildMember member;
        member.permission = static_cast<std::uint8_t>(permission);
        SetOwnRole(guild, member);
        const bool maySupport = permission == BondPermissionBit::HideoutSupport;
        OpenPage(CommunityMenuMode::BondHideoutInfo, BondMenuMsgNo::BOND_MENU_MSG_ACTIVE_SUPPORT_EMPTY);
        Tap(BondMenuMsgNo::BOND_MENU_MSG_SIDE_MENU_SUPPORT);
        Tap(BondMenuMsgNo::BOND_MENU_MSG_SIDE_MENU_SUPPORT_GROUP);
        // A fixed pause instead of Await, because which text appears depends on the permission and
        // the absence of the other one is checked too.
        Pass();
        EXPECT_EQ(IsShown(groupSupport), maySupport);
        // Without the permission, the tap on the group's entry has no effect and the player's own
        // supports stay on the page.
        EXPECT_EQ(IsShown(ownSupport), !maySupport);
        Tap(backText);
        Tap(BondMenuMsgNo::BOND_MENU_MSG_SIDE_MENU_POINT_EXCHANGE);
        Tap(BondMenuMsgNo::BOND_MENU_MSG_SIDE_MENU_POINT_EXCHANGE_GROUP);
        Pass();
        // The berry pies belong to the group's exchange and the salves to the player's own. The
        // expectations are reversed compared with the supports, since the exchange permission is
        // held exactly when the support permission isn't.
        EXPECT_EQ(IsShown(GetText(world::BerryPie, 5)), !maySupport);
        EXPECT_EQ(IsShown(GetText(world::Salve, 3)), maySupport);
        Tap(backText);
        CloseMenu();
    }
}

// Text from other players isn't interpreted as markup, and may be long.
TEST_F(GuildMenu, ShowsTwoHundredMembersAndTheirMessages) {
    Walk();
    const std::int32_t guild = Found("大きな会");
    {
        // All 200 members are written between one Begin and End instead of one by one, and the
        // block closes this store before the client asks for the list.
        server::Store store = OpenStore();
        store.Begin();
        for (std::int32_t i = 1; i <= 200; ++i)
            AddMember(store, guild, 9000 + i, "仲間" + std::to_string(i));
        store.End(true);
    }
    OpenPage(CommunityMenuMode::BondMemberList, "仲間1");
    Picture("members");
    // Drags the list until the last member is visible. Each drag goes from y 150 to 650, upwards
    // on the screen, in six moves of one frame each, so that the list can follow the finger. If
    // the name never appears, the loop gives up after 60 drags and the expectation below fails.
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

    // Two texts contain tags, and the second also has an emoji and a backslash followed by the
    // letter n, which is not a line break. They must be found on the page character by character,
    // which fails if a tag is applied and swallowed. The last one is plain and is sent last, so it
    // serves as the sign that the page is filled.
    const std::string texts[] = {"<color=#ff0000>赤い</color>", "<size=90>😀 <x0> \\n", "みんな、元気ですか？"};
    for (const std::string& text : texts)
        GetRequests().SendBondNoteMessagePostReq(guild, text);
    OpenPage(CommunityMenuMode::BondMessage, texts[2]);
    Picture("notes");
    for (const std::string& text : texts)
        EXPECT_TRUE(IsShown(text)) << text;

    { // Messages that arrive while the menu is open count as read, too.
        // Tom writes from a client of his own while the page stays open; only his joining is
        // written directly to the store.
        Guest tom(world, "tom");
        server::Store store = OpenStore();
        server::guilds.Join(store, guild, tom.id, {});
        tom->requests.SendBondNoteMessagePostReq(guild, "ただいま！");
        tom->Finish();
        Await("ただいま！");
    }
    CloseMenu();
    Settle();
    ComeBack();
    EXPECT_EQ(GetGuild().activeBondID, guild);
    EXPECT_EQ(GetGuild().unReadMsg, 0);
}

TEST_F(GuildMenu, AcceptsApplications) {
    Walk();
    const std::int32_t guild = Found("みずうみの会");
    server::Store store = OpenStore();
    // Stores an application as if the player had sent it. The id also serves as the time, so a
    // higher id means a newer application: Mira with 9002 comes after Tom with 9001.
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
    // The y axis points upwards, so the greater y is the higher row.
    EXPECT_GT(driver->FindText("ミラ")->y, driver->FindText("トム")->y); // the newest message comes first
    Tap("トム");
    Picture("applicants");
    Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
    Tap(BondMenuMsgNo::BOND_MENU_MSG_APPLICANT_SORT_CATEGORY_OLD);
    Picture("applicants_sort");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_LT(driver->FindText("ミラ")->y, driver->FindText("トム")->y);
    // With the oldest application first, the button found is Tom's, as the name in the result
    // confirms. His application then leaves the list, so the denial button that remains is Mira's.
    Tap(BondMenuMsgNo::BOND_MENU_MSG_APPLICANT_APPROVAL_BUTTON_NAME);
    Confirm(GetText(BondMenuMsgNo::BOND_MENU_MSG_APPLICANT_APPROVAL_RESULT, "トム"));
    Tap(BondMenuMsgNo::BOND_MENU_MSG_APPLICANT_DENIAL_BUTTON_NAME);
    Confirm(GetText(BondMenuMsgNo::BOND_MENU_MSG_APPLICANT_REJECTION_RESULT, "ミラ"));
    Await(BondMenuMsgNo::BOND_MENU_MSG_MEMBER_LIST_EMPTY_APPLICANT);
    // Approval must create a member record, and denial must not, although both applications
    // disappear from the page.
    EXPECT_TRUE(store.Find(server::guilds.members, guild, 9001));
    EXPECT_FALSE(store.Find(server::guilds.members, guild, 9002));
    CloseMenu();

    OpenPage(CommunityMenuMode::BondJoinSetting, BondMenuMsgNo::BOND_MENU_MSG_CONFIG_BOND_AUTO_JOIN_ON);
    Picture("join_setting");
    // This page has no prompt: the tap alone changes the setting.
    Tap(BondMenuMsgNo::BOND_MENU_MSG_CONFIG_BOND_AUTO_JOIN_ON);
    EXPECT_TRUE(store.Get(server::guildShelf, 0, guild).takesAnybody);
    Tap(backText);
    CloseMenu();
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(GuildMenu, CanBeUsedWithKeyboard) {
    using enum engine::KeyCode;
    Walk();
    const std::int32_t guild = Found("みずうみの会");
    server::Store store = OpenStore();
    // Ten points are just enough for one support of the player's own; in BuysSupportWithPoints the
    // same purchase lowers 30 points to 20.
    store.Put(server::ownHideoutPointsShelf, GetPlayerId(), guild, 10);
    {
        // The menu is started directly, since the scene director would choose touch mode. The
        // block ends the use of this menu before the scene is destroyed below.
        KeyedMenu<CommunityMenuMain> menu(main->field->sceneList.communityMenu, *this);
        menu->Start(main->field->fieldContext, CommunityMenuMode::BondJoinSetting, InputControlType::Keyboard);
        menu.Await(BondMenuMsgNo::BOND_MENU_MSG_CONFIG_BOND_AUTO_JOIN_ON);
        menu.Press(DownArrow, Return);
        Settle();
        EXPECT_TRUE(store.Get(server::guildShelf, 0, guild).takesAnybody);
        Picture("keys_setting");
    }
    // Removes the first menu, so that the second one starts afresh on another page.
    main->field->sceneList.communityMenu.Destroy();
    KeyedMenu<CommunityMenuMain> menu(main->field->sceneList.communityMenu, *this);
    menu->Start(main->field->fieldContext, CommunityMenuMode::BondHideoutInfo, InputControlType::Keyboard);
    menu.Await(BondMenuMsgNo::BOND_MENU_MSG_SIDE_MENU_HIDEOUT_STATUS);
    menu.Press(DownArrow, Return); // opens the support page
    menu.Await(BondMenuMsgNo::BOND_MENU_MSG_SIDE_MENU_SUPPORT_GROUP);
    Picture("keys");
    menu.Press(Return);
    menu.Await(FieldMsgNo{12005});
    menu.Press(Return, G); // selects the maximum amount, then confirms
    menu.Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Picture("keys_support");
}

TEST_F(GuildMenu, BuysSupportWithPoints) {
    Walk();
    const std::int32_t guild = Found("みずうみの会"), player = GetPlayerId();
    server::Store store = OpenStore();
    store.Put(server::ownHideoutPointsShelf, player, guild, 30);
    OpenPage(CommunityMenuMode::BondHideoutInfo, BondMenuMsgNo::BOND_MENU_MSG_ACTIVE_SUPPORT_EMPTY);
    Picture("hideout");
    Tap(BondMenuMsgNo::BOND_MENU_MSG_SIDE_MENU_SUPPORT);
    Tap(BondMenuMsgNo::BOND_MENU_MSG_BUTTON_ACTIVATE_SUPPORT);
    Picture("support_time");
    // Accepts the amount that the dialog suggests, which costs 10 of the 30 points.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Picture("support");
    Tap(BondMenuMsgNo::BOND_MENU_MSG_BUTTON_SUPPORT_DECIDE);
    Confirm(BondMenuMsgNo::BOND_MENU_MSG_ALERT_CONTENT_RESULT_SUPPORT_CHANGE_SUCCESS);
    EXPECT_EQ(store.Get(server::ownHideoutPointsShelf, player, guild).Value, 20);
    EXPECT_EQ(store.GetAll(server::ownSupportsShelf, player).size(), 1u);
    Tap(backText);
    Tap(BondMenuMsgNo::BOND_MENU_MSG_SIDE_MENU_POINT_EXCHANGE);
    Await(GetText(world::Salve, 3));
    Picture("exchange");
    Tap(backText);
    CloseMenu();

    // The mission ends at the next midnight of the server's clock. The day is added in server time
    // and only then converted, because the record holds universal time.
    const DateTime today = main->field->fieldContext.serverDateTime.GetDate();
    server::GuildMission mission;
    mission.count = 100;
    mission.end.ticksOfUniversalTime =
        ServerTime::ServerTimeToUtcTime(DateTime(today.ticks + DateTime::TicksPerDay, today.kind)).ticks;
    store.Put(server::ownMissionsShelf, player, 101, mission);
    mission.count = 2; // two of the three required missions are complete
    store.Put(server::ownMissionsShelf, player, 105, mission);
    OpenPage(CommunityMenuMode::BondQuestPersonal, BondMenuMsgNo::BOND_MENU_MSG_BUTTON_QUEST_REWARD_RECEIVE);
    Picture("missions");
    Tap(BondMenuMsgNo::BOND_MENU_MSG_BUTTON_QUEST_REWARD_RECEIVE);
    Picture("mission_reward");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(BondMenuMsgNo::BOND_MENU_MSG_ALERT_CONTENT_RESULT_QUEST_REWARD_RECEIVE_SUCCESS);
    // Receiving the first reward counts as the third completed mission, so 105 is now achieved.
    // The number stays at 1: one reward was taken and another became available.
    EXPECT_EQ(GetGuild().bondQuestPersonalNotice.GetAchievedNum(), 1);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    TapRow(FieldMsgNo{12105}, 600);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(BondMenuMsgNo::BOND_MENU_MSG_ALERT_CONTENT_RESULT_QUEST_REWARD_RECEIVE_SUCCESS);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return GetGuild().bondQuestPersonalNotice.GetAchievedNum() == 0; });
    // 20 points were left after the support, so the two rewards together brought 20.
    EXPECT_EQ(store.Get(server::ownHideoutPointsShelf, player, guild).Value, 40);
    CloseMenu();
}

TEST_F(GuildMenu, LeadersChangeOnlyTheChosenMember) {
    constexpr std::int32_t tom = 9001, lou = 9002, ann = 9003;
    Walk();
    const std::int32_t guild = Found("みずうみの会");
    server::Store store = OpenStore();
    for (const auto& [id, name] : {std::pair(tom, "トム"), {lou, "ルウ"}, {ann, "アン"}})
        AddMember(store, guild, id, name);
    const auto find = [&](std::int32_t id) { return store.Get(server::guilds.members, guild, id); };
    // The order is Tom, Lou, Ann. Tom is never tapped, so his 0 shows that no other row was hit.
    const auto getPermissions = [&] {
        return std::array{find(tom).permission, find(lou).permission, find(ann).permission};
    };
    using Permissions = std::array<std::uint8_t, 3>;

    // Kept to show below that editing other members doesn't alter the leader's own flags in the
    // client.
    const std::int32_t ownPermissions = GetGuild().permissionFlags;
    OpenPage(CommunityMenuMode::BondPermission, "ルウ");
    // The rows have the same buttons, so the tap is aimed by the member's name. The change is a
    // switch: the same tap grants a permission or takes it away, as Lou's value going from 0 to 1
    // and back to 0 shows.
    const auto change = [this](const char* name) {
        TapRow(name, 535);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Settle();
    };
    change("ルウ");
    change("アン");
    EXPECT_EQ(getPermissions(), (Permissions{0, 1, 1}));
    change("ルウ");
    EXPECT_EQ(getPermissions(), (Permissions{0, 0, 1}));
    // From here the taps change the other permission, whose bit is 2. Lou goes from 0 to 2, and
    // Ann from 1 to 3, because her first bit must survive.
    Tap(BondMenuMsgNo::BOND_MENU_MSG_SIDE_MENU_PERMISSION_POINT_EXCHANGE);
    change("ルウ");
    change("アン"); // already has the other permission
    EXPECT_EQ(getPermissions(), (Permissions{0, 2, 3}));
    EXPECT_EQ(GetGuild().permissionFlags, ownPermissions);
    CloseMenu();

    OpenPage(CommunityMenuMode::BondAppointLeader, "ルウ");
    TapRow("ルウ", 535);
    Confirm(GetText(BondMenuMsgNo::BOND_MENU_MSG_INFO_CONTENT_APPOINT_LEADER, "ルウ"));
    // Compares each member's state with whether it is Lou, so one loop checks both that she was
    // changed and that the others were not.
    for (const std::int32_t id : {tom, lou, ann})
        EXPECT_EQ(find(id).role == BondRoleCategory::BOND_LEADER, id == lou) << id;
    CloseMenu();

    OpenPage(CommunityMenuMode::BondRemoveMember, "ルウ");
    TapRow("ルウ", 535);
    Confirm(GetText(BondMenuMsgNo::BOND_MENU_MSG_INFO_CONTENT_REMOVE_MEMBER, "ルウ"));
    for (const std::int32_t id : {tom, lou, ann})
        EXPECT_EQ(store.Find(server::guilds.members, guild, id).has_value(), id != lou) << id;
    CloseMenu();

    OpenPage(CommunityMenuMode::BondJoinSetting, BondMenuMsgNo::BOND_MENU_MSG_CONFIG_BOND_AUTO_JOIN_ON);
    // Turns the setting on and then off again, so both directions are seen in the stored guild.
    for (const std::int32_t setting : {BondMenuMsgNo::BOND_MENU_MSG_CONFIG_BOND_AUTO_JOIN_ON,
                                       BondMenuMsgNo::BOND_MENU_MSG_CONFIG_BOND_AUTO_JOIN_OFF}) {
        Tap(BondMenuMsgNo{setting});
        Settle();
        EXPECT_EQ(store.Get(server::guildShelf, 0, guild).takesAnybody,
                  setting == BondMenuMsgNo::BOND_MENU_MSG_CONFIG_BOND_AUTO_JOIN_ON);
    }
}

TEST_F(GuildMenu, SpendsThePointsOfTheGuildOrThePlayer) {
    constexpr std::int32_t supportCost = 30, salveCost = 5;
    Walk();
    const std::int32_t guild = Found("みずうみの会"), player = GetPlayerId(), salves = Count(world::Salve);
    server::Store store = OpenStore();
    // The guild's points come first and the player's own second. Checking them as a pair shows
    // that a purchase takes from one and leaves the other alone.
    const auto getPoints = [&] {
        return std::pair(store.Get(server::hideoutShelf, 0, guild).points,
                         store.Get(server::ownHideoutPointsShelf, player, guild).Value);
    };
    server::GuildHideout hideout;
    // Enough for six hours of support at 30 points each. Two hours for the first support cost 60,
    // and the remaining 120 pay for four hours of the second.
    hideout.points = 6 * supportCost;
    store.Put(server::hideoutShelf, 0, guild, hideout);
    store.Put(server::ownHideoutPointsShelf, player, guild, 50);
    OpenPage(CommunityMenuMode::BondHideoutInfo, BondMenuMsgNo::BOND_MENU_MSG_ACTIVE_SUPPORT_EMPTY);
    Tap(BondMenuMsgNo::BOND_MENU_MSG_SIDE_MENU_SUPPORT);
    Tap(BondMenuMsgNo::BOND_MENU_MSG_SIDE_MENU_SUPPORT_GROUP);
    Tap(BondMenuMsgNo::BOND_MENU_MSG_BUTTON_ACTIVATE_SUPPORT);
    EnterNumber(2);                                            // hours
    Tap(BondMenuMsgNo::BOND_MENU_MSG_BUTTON_ACTIVATE_SUPPORT); // the second support gets the other four hours
    EnterHighestNumber();
    Tap(BondMenuMsgNo::BOND_MENU_MSG_BUTTON_ACTIVATE_SUPPORT); // nothing is left for a third one
    Await(GetText(BondMenuMsgNo::BOND_MENU_MSG_ALERT_CONTENT_COST_NOT_ENOUGH, supportCost));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // While a support is being changed, its own cost counts as available again. The highest number
    // is therefore 2 although the points are used up, and the total stays at 180.
    Tap(BondMenuMsgNo::BOND_MENU_MSG_BUTTON_CHANGE_SUPPORT); // the first one can keep its own two hours
    Tap(BondMenuMsgNo::BOND_MENU_MSG_BUTTON_EXPAND_SUPPORT);
    EnterHighestNumber();
    Tap(BondMenuMsgNo::BOND_MENU_MSG_BUTTON_SUPPORT_DECIDE);
    Confirm(BondMenuMsgNo::BOND_MENU_MSG_ALERT_CONTENT_RESULT_SUPPORT_CHANGE_SUCCESS);
    EXPECT_EQ(getPoints(), std::pair(0, 50));
    EXPECT_EQ(store.GetAll(server::guildSupportsShelf, guild).size(), 2u);

    Tap(backText);
    Tap(BondMenuMsgNo::BOND_MENU_MSG_SIDE_MENU_POINT_EXCHANGE);
    // Four purchases of three salves each: 4 * 5 = 20 of the player's points are spent, leaving
    // 30, and 12 salves are added to those the player had before.
    TapRow(GetText(world::Salve, 3), 600);
    EnterNumber(4);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_INFO_SUCCESS);
    EXPECT_EQ(getPoints(), std::pair(0, 50 - 4 * salveCost));
    EXPECT_EQ(Count(world::Salve), salves + 3 * 4);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(backText);
    CloseMenu();

    const DateTime today = main->field->fieldContext.serverDateTime.GetDate();
    server::GuildMission mission; // of this week, which ends on Sunday
    mission.count = 100;
    // Finds the midnight after the coming Sunday. (day + 6) % 7 counts the days since Monday, with
    // Sunday as day 0: on a Monday it is 0 and 7 days are added, on a Wednesday it is 2 and 5 are
    // added, on a Sunday it is 6 and 1 is added.
    mission.end.ticksOfUniversalTime =
        ServerTime::ServerTimeToUtcTime(
            DateTime(today.ticks + (7 - (today.GetDayOfWeek() + 6) % 7) * DateTime::TicksPerDay, today.kind))
            .ticks;
    store.Put(server::guildMissionsShelf, guild, 1, mission);
    OpenPage(CommunityMenuMode::BondQuestGroup, BondMenuMsgNo::BOND_MENU_MSG_BUTTON_QUEST_REWARD_RECEIVE);
    Tap(BondMenuMsgNo::BOND_MENU_MSG_BUTTON_QUEST_REWARD_RECEIVE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(BondMenuMsgNo::BOND_MENU_MSG_ALERT_CONTENT_RESULT_QUEST_REWARD_RECEIVE_SUCCESS);
    // The reward of a group mission goes to the guild, from 0 to 100, while the player's 30 points
    // stay.
    EXPECT_EQ(getPoints(), std::pair(100, 50 - 4 * salveCost));
}

TEST_F(GuildMenu, SwitchesBetweenGuilds) {
    Walk();
    // The second guild founded becomes the active one, so the list has the lake guild left to
    // activate.
    const std::int32_t lake = Found("みずうみの会"), wood = Found("森の会");
    OpenPage(CommunityMenuMode::BondChange, "森の会");
    Picture("guilds");
    Tap(BondMenuMsgNo::BOND_MENU_MSG_BOND_LIST_BUTTON_ACTIVE_BOND);
    Confirm(GetText(BondMenuMsgNo::BOND_MENU_MSG_INFO_CONTENT_CHANGE_ACTIVE, "みずうみの会"));
    EXPECT_EQ(GetGuild().activeBondID, lake);
    // The menu may have closed by itself after the change or may still be open, so either state
    // ends the wait, and it is closed only if needed.
    Wait([&] { return IsWalking() || IsShown(closeText); });
    if (!IsWalking())
        CloseMenu();
    OpenPage(CommunityMenuMode::BondLeave, GetText(BondMenuMsgNo::BOND_MENU_MSG_ALERT_CONTENT_LEAVE, "みずうみの会"));
    Picture("leave");
    Confirm(GetText(BondMenuMsgNo::BOND_MENU_MSG_INFO_CONTENT_LEAVE, "みずうみの会"));
    // Leaving doesn't make the other guild active in its place. The player was the lake guild's
    // only member, so that guild is gone from the server, while the wood guild remains.
    EXPECT_FALSE(GetGuild().IsActiveBond());
    EXPECT_FALSE(OpenStore().Find(server::guildShelf, 0, lake));
    EXPECT_TRUE(OpenStore().Find(server::guildShelf, 0, wood));
}

} // namespace
} // namespace game
