/*
 * Plays the party menu from start to end against a server, with guests as the other players. The
 * PartyMenu tests tap or press keys in the client, let guests send their requests directly, and
 * then compare the screen, the client's PartyInfo and what the server tells a guest. Requests are
 * answered later, so a test has to await a text or state before it relies on the result. The
 * PartyRecruits tests need neither menu nor server: they feed packets to the data classes and
 * check times, limits and changes.
 */
#include "character/runtime/CharacterManager.h"
#include "core/const/ConfigTypes.h"
#include "core/const/ContentConstants.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FieldOPCMsgNo.h"
#include "core/const/msgno/PartyMenuMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/social/PartyMemberList.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/Guest.h"
#include "field/MapManager.h"
#include "menus/MenuFixture.h"
#include "menus/MenuTypes.h"
#include "menus/community/CommunityMenuMain.h"
#include "menus/party/PartyRecruitInfo.h"
#include "menus/party/UIPartyMemberItemData.h"
#include "menus/party/UIPartyRecruitData.h"
#include "net/ServerTime.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/game/Parties.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <string>
#include <tuple>

namespace game {
namespace {

class PartyMenu : public MenuFixture {
protected:
    PartyMenu() : MenuFixture("party") {}

    // The mode is reset first, so the two taps start from the same state whatever page was open
    // before. The first tap opens the party entry of the side menu, the second the page in it.
    void OpenPage(const Label& page) {
        main->field->sceneDirector.TransitionCommunityMenuMode(CommunityMenuMode::None);
        Tap(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_PARTY_TITLE);
        Tap(page);
    }
    // Returns only once the player walks again, so that the next step doesn't meet a menu that is
    // still closing.
    void LeaveMenu() {
        Pass();
        TapText(closeText);
        Wait([&] { return IsWalking(); });
    }
    // Rows share the text of their button, so the button can't be found by its label alone. It is
    // tapped relative to the name, which is unique: y grows upwards, so 44 less is below the name.
    // The label is only checked to be shown somewhere. A failed assertion leaves this helper, not
    // the calling test.
    void TapRow(const Label& name, const Label& button) { // taps a button at the lower right of the row
        Await(name);
        ASSERT_TRUE(IsShown(button)) << button.Describe();
        const engine::Vector2 place = *FindText(name);
        driver->Tap({610, place.y - 44});
        Pass(45);
    }
    const PartyInfo& GetParty() const { return main->field->fieldContext.userData->partyInfo; }
    std::int32_t GetId() const { return main->field->fieldContext.saveData->GetPlayer().id; }
    std::string GetPlaceName(std::int32_t map) const {
        const FieldContext& context = main->field->fieldContext;
        return TextUtil::GetPlaceName(*context.masterDatas->masterMapData->GetById(map),
                                      context.messageResource->placeNameMessage);
    }
    // Tells whether the client has a character for the guest, which is more than the server
    // knowing where the guest is.
    bool IsThere(const Guest& guest) const {
        return main->field->fieldContext.characterManager->GetUserById(guest.id) != nullptr;
    }
    // Founds a party with the guest as its leader. The server chooses the id, so it is read from
    // the reply; at() throws if the reply has no recruitment.
    static std::int32_t StartRecruit(Guest& leader, const std::string& message, std::uint8_t needCount) {
        PartyRecruitParameter recruit;
        recruit.Message = message;
        recruit.NeedCount = needCount;
        leader->requests.SendPartyStartRecruit(recruit);
        return leader->Receive<PartyListEvent>().at(0).RecruitDatas.at(0).PartyId;
    }
    // Joins at once, without a confirmation by the leader. Reading the reply also makes sure that
    // the server has handled the request before the test goes on.
    static PartyListEvent Apply(Guest& guest, std::int32_t party) {
        guest->requests.SendPartyRecruitApplication(party);
        return guest->Receive<PartyListEvent>().at(0);
    }
    // Moves a guest as a client would: first the change of map, then the entry into it. The place
    // is one unit beside the one the player gets in the journey below, so they don't stand inside
    // each other.
    static void Go(Guest& guest, std::int32_t map) {
        guest->requests.SendReplaceField(map, {1, 0.02f, 20}, 0);
        guest->requests.SendEnterField(map);
        guest->Finish();
    }
};

// A player can join a party that recruits members, travel with it, and leave it after its leader has left.
TEST_F(PartyMenu, PlayerCanJoinAndLeaveAParty) {
    Walk();
    Guest tom(world, "tom"), lou(world, "lou"), nils(world, "nils");
    const std::int32_t party =
        StartRecruit(tom, "キノコの森へ、カサネムを起こしに行きませんか？はじめての人も歓迎！", 3);
    // Keeps the two recruitments apart in time, as the test sorts them by age.
    Pass(60);
    StartRecruit(nils, "", 3);
    // A higher y is further up the screen. The result is also false while either name is missing,
    // so Wait can poll this while the list is being rebuilt.
    const auto isOldestFirst = [&] {
        const auto older = FindText(GetText(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_PARTY_NAME, "tom")),
                   newer = FindText(GetText(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_PARTY_NAME, "nils"));
        return older && newer && older->y > newer->y;
    };
    // Nils has to end his recruitment before he starts another, and again before he applies to
    // Tom's party.
    const auto endRecruit = [&] {
        nils->requests.SendPartyEndRecruit();
        nils->Receive<PartyListEvent>();
    };
    OpenPage(PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE_PARTY_RECRUIT_LIST);
    Await(GetText(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_PARTY_NAME, "tom"));
    // Without a chosen order, the newer recruitment of Nils stands above Tom's.
    EXPECT_FALSE(isOldestFirst());
    Picture("recruits");
    Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
    Picture("sort");
    Tap(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_SORT_CATEGORY_OLD);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait(isOldestFirst);
    endRecruit();
    // The number 4 differs from the 3 of both earlier recruitments, so its appearance proves that
    // the list was fetched again.
    StartRecruit(nils, "", 4);
    Tap(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_UPDATE_BUTTON);
    Await(GetText(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_RECRUIT_COUNT, 4));
    EXPECT_FALSE(isOldestFirst()); // the server uses its own order
    // Leaves Tom's recruitment as the only one, which the check for an empty list after joining
    // relies on.
    endRecruit();
    TapRow(GetText(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_PARTY_NAME, "tom"),
           PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_JOIN_BUTTON);
    Picture("join");
    // The first attempt is declined to show that the tap on the button alone doesn't join the
    // party.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    EXPECT_FALSE(GetParty().IsJoined());
    TapRow(GetText(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_PARTY_NAME, "tom"),
           PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_JOIN_BUTTON);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(GetText(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_JOIN_ALERT_MESSAGE_SUCCESS,
                  GetText(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_PARTY_NAME, "tom")));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The id from Tom's reply shows that it is his party and not just any.
    EXPECT_EQ(GetParty().currentPartyId, party);
    Await(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_EMPTY); // the list is empty
    Picture("no_recruits");
    Tap(backText);
    // With Tom, the player, Lou and Nils the party has 4 of 8 members.
    Apply(lou, party);
    Apply(nils, party);
    Tap(PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE);
    Await("4/8");
    Picture("members");
    TapRow("nils", PartyMenuMsgNo::PARTY_MENU_MSG_MEMBER_REMOVE);
    Picture("remove");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES); // fails, as only the leader can remove members who are online
    Await(PartyMenuMsgNo::PARTY_MENU_MSG_REMOVE_FAILED_ALERT_TITLE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    LeaveMenu();

    // The player and the guests change maps separately, as the party doesn't take its members
    // along. The wait below therefore covers all four.
    main->field->MapChangeForEvent(122, {0, 0.02f, 20}, 0);
    for (Guest* const guest : {&tom, &lou, &nils})
        Go(*guest, 122);
    // Walking alone isn't enough: the guests' characters may appear after the player has arrived.
    Wait([&] { return IsWalking() && IsThere(tom) && IsThere(lou) && IsThere(nils); });
    Pass(120);
    Picture("journey");

    // The leader leaves while the player's menu is closed, so the page opened next has to show the
    // new count, 4 - 1 = 3.
    tom->requests.SendPartyLeave(tom.id);
    tom->Finish();
    OpenPage(PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE);
    Await("3/8");
    Tap(PartyMenuMsgNo::PARTY_MENU_MSG_MEMBER_LEAVE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(PartyMenuMsgNo{12});
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_TRUE(IsShown(PartyMenuMsgNo::PARTY_MENU_MSG_MEMBER_LIST_EMPTY));
    EXPECT_FALSE(GetParty().IsJoined());
    LeaveMenu();
    // Lou asks the server, as the player's client no longer sees this party. Without Tom and the
    // player, 4 - 2 = 2 members remain.
    lou->requests.SendPartyList(lou->config);
    EXPECT_EQ(lou->Receive<PartyListEvent>().at(0).PartyMembers.size(), 2u);
}

TEST_F(PartyMenu, PlayerCanRecruitMembers) {
    Walk();
    Guest tom(world, "tom");
    OpenPage(PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE_PARTY_RECRUIT_INFO);
    Await(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_MESSAGE_DEFAULT);
    // The default is the number of free slots: 8 less the player makes 7.
    EXPECT_TRUE(IsShown(GetText(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_COUNT_MESSAGE, 7)));
    Picture("recruit");
    Tap(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_EDIT_BUTTON);
    Picture("message");
    // Cancelling keeps the default message, and the number dialog is confirmed unchanged, so the
    // recruitment starts with the defaults.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    Tap(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_CHANGE_BUTTON);
    Picture("number");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_START_BUTTON);
    Await(PartyMenuMsgNo{2219});
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // Remaining minutes are rounded up, so 60 is still shown shortly after the start.
    EXPECT_TRUE(IsShown(GetText(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_REMAINED_TIME_MINUTES, 60)));
    Picture("recruiting");
    // Starting a recruitment without a party founds one, with the player as leader.
    EXPECT_TRUE(GetParty().IsLeader());

    // Tom learns the id of the party from the public list, as another player would, rather than
    // from the client under test.
    tom->requests.SendPartyGetRecruitListReq(0, 19, PartyRecruitListSortId::Update);
    Apply(tom, tom->Receive<PartyListEvent>().at(0).RecruitDatas.at(0).PartyId);
    // Ending the recruitment only closes the party to applications. Tom stays a member, which the
    // 2/8 after the logout confirms.
    Tap(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_END_BUTTON);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_END_ALERT_MESSAGE_SUCCESS);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    LeaveMenu();

    // The party still exists after a logout.
    ComeBack();
    // The party info arrives from the server after the login, so it can't be checked at once.
    Wait([&] { return GetParty().IsLeader(); });
    OpenPage(PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE_CHANGE_LEADER);
    Await("2/8");
    Picture("leader");
    Tap(PartyMenuMsgNo::PARTY_MENU_MSG_MEMBER_CHANGE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(GetText(PartyMenuMsgNo{2106}, "tom"));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Await(PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE_PARTY_RECRUIT_LIST);
    EXPECT_FALSE(IsShown(PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE_CHANGE_LEADER)); // only leaders have this entry
    LeaveMenu();
    // Handing over the lead takes away the role but not the membership.
    EXPECT_FALSE(GetParty().IsLeader());
    EXPECT_TRUE(GetParty().IsJoined());
}

TEST_F(PartyMenu, PlayerCanSendAndAcceptInvitations) {
    Walk();
    Guest tom(world, "tom");
    Await("tom");
    Pass();
    // The tap goes to a fixed place on the screen, so Tom's name must have appeared and settled
    // before. Lou enters later and can't be in the way.
    TapAt(100, 229); // the name of the nearby player
    Tap(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_INVITE_PARTY);
    Picture("inviting");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_SUCCESS_ALERT_CONTENT);
    Picture("invited");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    Guest lou(world, "lou");
    // The second invitation has to wait until the first is answered. Declining Lou's brings up
    // Tom's, so neither is lost or shown on top of the other.
    lou->requests.SendPartyInvite(GetId()); // Lou and Tom invite the player at the same time
    tom->requests.SendPartyInvite(GetId());
    lou->Finish();
    tom->Finish();
    Await(GetText(PartyMenuMsgNo::PARTY_JOIN_MENU_MSG_CONFIRM_CONTENT, "lou"));
    Picture("invitation");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    Await(PartyMenuMsgNo::PARTY_JOIN_MENU_MSG_CANCEL_ALERT_CONTENT);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Await(GetText(PartyMenuMsgNo::PARTY_JOIN_MENU_MSG_CONFIRM_CONTENT, "tom"));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(GetText(PartyMenuMsgNo::PARTY_JOIN_MENU_MSG_SUCCESS_ALERT_CONTENT, "tom"));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    EXPECT_TRUE(GetParty().IsJoined());
    // The player joins the inviter's party, so Tom leads it.
    EXPECT_FALSE(GetParty().IsLeader());
}

// Tom, Lou and Nils are in the party that the player leads.
TEST_F(PartyMenu, LeadersChooseWhomToRemoveOrPromote) {
    Walk();
    Guest tom(world, "tom"), lou(world, "lou"), nils(world, "nils");
    PartyRecruitParameter recruit;
    recruit.NeedCount = 3;
    // Sends the request directly, as the menu for it has its own test. The guests can't apply
    // before the reply has set currentPartyId, hence the wait.
    main->field->fieldContext.sendBuffer->SendPartyStartRecruit(recruit);
    Wait([&] { return GetParty().IsLeader(); });
    for (Guest* const guest : {&tom, &lou, &nils})
        Apply(*guest, GetParty().currentPartyId);
    OpenPage(PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE);
    Await("4/8");
    TapRow("lou", PartyMenuMsgNo::PARTY_MENU_MSG_MEMBER_REMOVE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // 4 members less Lou make 3. Unlike in the test above, the removal succeeds, as the player is
    // the leader here.
    EXPECT_TRUE(IsShown("3/8") && IsShown("tom") && IsShown("nils"));
    EXPECT_FALSE(IsShown("lou"));
    // Asks the server through a guest, so the result doesn't depend on what the client has stored.
    const auto getMembers = [](Guest& guest) {
        guest->requests.SendPartyList(guest->config);
        return guest->Receive<PartyListEvent>().at(0).PartyMembers;
    };
    // A guest without a party gets an empty list, so Lou was removed on the server and not just
    // from the page.
    EXPECT_TRUE(getMembers(lou).empty());
    Tap(backText);
    Tap(PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE_CHANGE_LEADER);
    TapRow("nils", PartyMenuMsgNo::PARTY_MENU_MSG_MEMBER_CHANGE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The comparison on the right gives 1 for Nils and 0 for the others, so this demands that he
    // is the leader and that nobody else is, the player included.
    for (const PartyMemberParameter& member : getMembers(tom))
        EXPECT_EQ(member.RoleTypeByte.value, member.CharacterId == nils.id) << member.CharacterName;
    LeaveMenu();
}

TEST_F(PartyMenu, ListsJobPlaceAndActionOfEachMember) {
    // Tom and Lou exist only in this list, so no guests have to be connected.
    constexpr std::int32_t tom = 900'001, lou = 900'002, meadow = 122;
    using Button = UIPartyMemberItemData::ButtonType;
    Walk();
    const FieldContext& context = main->field->fieldContext;
    const auto getJob = [&](std::int32_t id) { return context.masterDatas->masterJobData->GetById(id)->jobName; };
    PartyMemberList party;
    // The three rows differ in job, level and place, so a mix-up of rows or fields is noticed. Lou
    // has been away for 90 minutes and has map 0, which must give an empty place name and not a
    // failed lookup.
    party.partyMembers = {{tom, "tom", 3, 40, meadow, 0, PartyRoleType::Leader},
                          {GetId(), "me", 1, 7, MapConstant::MAP_HOUSING, 0, PartyRoleType::None},
                          {lou, "lou", 2, 25, 0, 90, PartyRoleType::None}};
    const auto rows = UIPartyMemberItemDataList::CreateForLeaveOrRemove(party, context);
    ASSERT_EQ(rows.size(), 3u);
    // The texts come from the master data, so the test holds for any wording. The button depends
    // on whose row it is: the player's own offers Leave, the others Remove, although the player
    // isn't the leader.
    const struct {
        std::string job, place;
        std::int32_t level, minutesAway;
        Button button;
    } expected[] = {{getJob(3), GetPlaceName(meadow), 40, 0, Button::Remove},
                    {getJob(1), GetPlaceName(MapConstant::MAP_HOUSING), 7, 0, Button::Leave},
                    {getJob(2), "", 25, 90, Button::Remove}};
    for (std::size_t i = 0; i < rows.size(); ++i) {
        const UIPartyMemberItemData& row = rows[i];
        const auto& [job, place, level, minutesAway, button] = expected[i];
        // Compares four fields at once; the order in both ties must be the same.
        EXPECT_EQ(std::tie(row.jobName, row.mapName, row.jobLevel, row.logOutMinute),
                  std::tie(job, place, level, minutesAway));
        EXPECT_EQ(row.buttonType, button) << i;
        EXPECT_EQ(row.roleType == PartyRoleType::Leader, i == 0);
    }

    // Only the leader can choose a successor.
    for (const PartyRoleType role : {PartyRoleType::None, PartyRoleType::Leader}) {
        // Sets the role straight in the client's data, as the button depends on the player's own
        // role and not on the roles in the list.
        main->field->fieldContext.userData->partyInfo = {.currentPartyId = 1, .currentRoleType = role};
        const auto others = UIPartyMemberItemDataList::CreateForChangeLeader(party, context);
        // The player's own row is left out, so 3 members give 2 rows and Lou moves from index 2 to
        // index 1.
        ASSERT_EQ(others.size(), 2u);
        EXPECT_EQ(others[1].characterId, lou);
        EXPECT_EQ(others[1].buttonType, role == PartyRoleType::Leader ? Button::Change : Button::Invisible);
    }
}

TEST_F(PartyMenu, RecruitmentHasTheEnteredMessageAndNumber) {
    Walk();
    Guest tom(world, "tom");
    // Joins both values into one text, such as "To the cave 2", so one comparison covers them.
    const auto read = [&] { // as other players see it
        tom->requests.SendPartyGetRecruitListReq(0, 19, PartyRecruitListSortId::Update);
        const PartyRecruitParameter recruit = tom->Receive<PartyListEvent>().at(0).RecruitDatas.at(0);
        return recruit.Message + " " + std::to_string(recruit.NeedCount);
    };
    // Typing appends to the message already in the field: "To the cave" and then "!" give "To the
    // cave!". The tap puts the focus into the field before the text is typed.
    const auto write = [&](const char* text) {
        Tap(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_EDIT_BUTTON);
        TapAt(640, 356);
        Pass(30);
        Type(text);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    };
    OpenPage(PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE_PARTY_RECRUIT_INFO);
    Await(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_MESSAGE_DEFAULT);
    // The default text shown before isn't part of the message, so the typed text stands alone
    // afterwards.
    write("To the cave");
    Tap(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_CHANGE_BUTTON);
    EnterNumber(2);
    Tap(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_START_BUTTON);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(read(), "To the cave 2");
    write("!");
    Tap(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_UPDATE_BUTTON);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // An update sends the new message and keeps the number entered before the start.
    EXPECT_EQ(read(), "To the cave! 2");

    // The party can't need more members than it has free slots.
    Guest lou(world, "lou");
    Apply(lou, GetParty().currentPartyId);
    write("!");
    Tap(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_UPDATE_BUTTON);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_CHANGE_BUTTON);
    // With the player and Lou in the party, the highest number is 8 - 2 = 6, where it would have
    // been 7 before Lou joined.
    EnterHighestNumber();
    EXPECT_TRUE(IsShown(GetText(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_COUNT_MESSAGE, 6)));
    LeaveMenu();
}

TEST_F(PartyMenu, ChosenPartyOfTheSecondPageIsJoined) {
    constexpr std::int32_t first = 900'000, count = 25, perPage = 20;
    Walk();
    Guest tom(world, "tom");
    {
        // Writes the parties straight into the server's database, as creating 25 through requests
        // would need many leaders. The block closes the store before the menu asks for the list.
        server::Store store(services / "characters.db");
        for (std::int32_t i = 1; i <= count; ++i) {
            PartyRecruitParameter recruit;
            recruit.PartyId = first + i;
            recruit.Message = "No. " + std::to_string(i);
            recruit.NeedCount = 3;
            // Party i ends i hours from now, so the end times all differ and No. 25 ends last.
            recruit.EndTime.emplace().ticksOfUniversalTime = DateTime::GetUtcNow().ticks + i * DateTime::TicksPerHour;
            store.Put(server::Shelf<PartyRecruitParameter>{"party recruits"}, 0, recruit.PartyId, recruit);
            server::parties.Join(store, recruit.PartyId, tom.id, {}); // only parties with a member online are listed
        }
    }
    KeyedMenu<CommunityMenuMain> menu(main->field->sceneList.communityMenu, *this);
    menu->Start(main->field->fieldContext, CommunityMenuMode::None, InputControlType::Keyboard);
    menu.Await(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_FRIEND);
    using enum engine::KeyCode;
    menu.Press(DownArrow, DownArrow, Return); // opens the party page
    menu.Await(PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE_PARTY_RECRUIT_LIST);
    menu.Press(DownArrow, DownArrow, Return);
    menu.Await("No. " + std::to_string(count)); // the latest first
    menu.Press(RightArrow);
    // The first page holds No. 25 to No. 6, so the second starts with 25 - 20 = 5.
    menu.Await("No. " + std::to_string(count - perPage));
    // Moves from the first row of the page to the second, opens the question and confirms it.
    menu.Press(DownArrow, Return, Return);
    Wait([&] { return GetParty().IsJoined(); });
    // The second row of the second page is No. 4: 900000 + 25 - 20 - 1 = 900004. An index that
    // ignored the page would join No. 24 instead.
    const std::int32_t chosen = first + count - perPage - 1;
    EXPECT_EQ(GetParty().currentPartyId, chosen);
    // Opens the store anew to see what the server has saved, not just what the client believes.
    EXPECT_TRUE(server::parties.GetMembers(server::Store(services / "characters.db"), chosen).contains(GetId()));
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(PartyMenu, CanBeUsedWithKeyboard) {
    Walk();
    Guest tom(world, "tom");
    StartRecruit(tom, "", 3);
    KeyedMenu<CommunityMenuMain> menu(main->field->sceneList.communityMenu, *this);
    menu->Start(main->field->fieldContext, CommunityMenuMode::None, InputControlType::Keyboard);
    menu.Await(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_FRIEND);
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::DownArrow, engine::KeyCode::Return); // opens the party page
    menu.Await(PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE_PARTY_RECRUIT_INFO);
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::Return);
    menu.Await(GetText(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_RECRUIT_COUNT_MESSAGE, 7));
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::Return);
    EXPECT_TRUE(IsShown(PartyMenuMsgNo{2215}));
    Picture("keyboard");
    // Goes back to the party page, where the selection is kept: a single DownArrow then reaches
    // the list of recruitments.
    menu.Press(engine::KeyCode::Escape, engine::KeyCode::Escape);
    menu.Await(PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE_PARTY_RECRUIT_LIST);
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::Return);
    menu.Await(GetText(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_PARTY_NAME, "tom"));
    Picture("keyboard_list");
    // The first Return picks Tom's row, the second accepts the question whether to join.
    menu.Press(engine::KeyCode::Return, engine::KeyCode::Return);
    menu.Await(GetText(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_JOIN_ALERT_MESSAGE_SUCCESS,
                       GetText(PartyMenuMsgNo::PARTY_MENU_MSG_PARTY_RECRUIT_LIST_PARTY_NAME, "tom")));
    menu.Press(engine::KeyCode::Return);
    EXPECT_TRUE(GetParty().IsJoined());
}

// Supplies times as minutes from a fixed noon, so the results don't depend on the clock of the
// machine.
struct PartyRecruits : testing::Test {
    static DateTimePacket MakeTime(std::int64_t minute) {
        DateTimePacket time;
        time.ticksOfUniversalTime = noon + minute * 60 * DateTime::TicksPerSecond;
        return time;
    }
    // Packets carry universal time, but PartyRecruitInfo is asked with server time, so the same
    // minute has to be converted. The extra ticks are added afterwards and allow a check just past
    // a limit.
    static DateTime GetTime(std::int64_t minute, std::int64_t ticks = 0) { // the server's time
        return DateTime(ServerTime::UtcTicksToServerTime(MakeTime(minute).ticksOfUniversalTime).ticks + ticks);
    }
    static inline const std::int64_t noon = DateTime(2026, 12, 24, 12).ticks;
};

TEST_F(PartyRecruits, CalculateRemainingTimeAndChanges) {
    PartyListEvent event;
    PartyRecruitInfo info;
    info.FromPacket(event);
    EXPECT_TRUE(info.IsFull()); // a recruitment without data counts as full
    info.SetDefault(1);
    // SetDefault takes the number of members: 8 - 1 = 7 are wanted.
    EXPECT_EQ(info.needCount, 7);
    EXPECT_FALSE(info.IsRecruiting(GetTime(0)) || info.IsRecruitEnd(GetTime(0)) || info.IsEdited());

    PartyRecruitParameter& recruit = event.RecruitDatas.emplace_back();
    recruit.PartyCount.emplace().value = 3;
    recruit.StartTime = MakeTime(0);
    recruit.EndTime = MakeTime(60);
    info.FromPacket(event);
    // The packet names no wanted number, so the free slots are used: 8 - 3 = 5.
    EXPECT_EQ(info.needCount, 5);
    // The end itself still belongs to the recruitment; a single tick later it is over.
    EXPECT_TRUE(info.IsRecruiting(GetTime(60)));
    EXPECT_FALSE(info.IsRecruiting(GetTime(60, 1)));
    EXPECT_TRUE(info.IsRecruitEnd(GetTime(60, 1)));
    info.message = "moon";
    EXPECT_TRUE(info.IsEdited());
    // Restoring the received message, which was empty, counts as unedited again. So the current
    // text is compared with the received one, and no flag remembers the change.
    info.message.clear();
    EXPECT_FALSE(info.IsEdited());

    // Started minutes count in full, so 90 seconds give 2 and 1 second gives 1. Times already past
    // give 0 and never a negative number.
    const struct {
        std::int64_t seconds;
        std::int32_t minutes;
    } cases[] = {{90, 2}, {60, 1}, {1, 1}, {0, 0}, {-30, 0}, {-90, 0}};
    for (const auto& [seconds, minutes] : cases)
        EXPECT_EQ(PartyRecruitInfo::GetRemainedMinutes(GetTime(0, seconds * DateTime::TicksPerSecond), GetTime(0)),
                  minutes)
            << seconds;
}

TEST_F(PartyRecruits, LimitWantedMembersToFreeSlots) {
    PartyListEvent event;
    event.RecruitDatas.resize(2);
    event.RecruitDatas[0].NeedCount = 7;
    // More members than the 8 slots must give 0, not 8 - 200 = -192 or a wrapped value. In the
    // second row 8 - 6 = 2 slots are free, so the 7 wanted members become 2.
    event.RecruitDatas[0].PartyCount.emplace().value = 200;
    event.RecruitDatas[1].NeedCount = 7;
    event.RecruitDatas[1].PartyCount.emplace().value = 6;
    const auto rows = UIPartyRecruitData::CreateList(event, Message());
    EXPECT_EQ(rows[0].needCount, 0);
    EXPECT_EQ(rows[1].needCount, 2);
}

} // namespace
} // namespace game
