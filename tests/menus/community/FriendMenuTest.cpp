/*
 * Tests the friend list and its neighbours, the block list, the contacts, the talk window and the
 * comeback mail, by operating the menu and comparing what it shows with the client's data and the
 * server's records. Other people are either guests, who send and receive messages themselves, or
 * mere records that the fixture writes to the server's database. Such records are written while
 * the client is in the world, and ComeBack() follows before the menu is expected to list them. The
 * order of the rows is also tested on its own, without a menu.
 */
#include "core/const/ChatTypes.h"
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "field/Guest.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuFixture.h"
#include "menus/MenuTypes.h"
#include "menus/community/CommunityMenuMain.h"
#include "menus/community/UICommunityFriendListData.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/game/Friends.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"

#include <algorithm>
#include <array>
#include <iterator>
#include <string>
#include <tuple>
#include <utility>
#include <vector>

namespace game {
namespace {

using FriendRow = UICommunityFriendListData;

// Checks the comparison in both directions of both dates. Friends with equal dates are ordered by
// their other date in the same direction, and then by ascending ID: for InOutDateDesc, 5 precedes
// 4 due to its later message, and 6 precedes 7 due to its ID. Dates don't matter for the rest, so
// 2 precedes 3 although it was seen earlier, and the follower comes last.
TEST(FriendListSort, SortsFriendsByDateBeforeOthersById) {
    using enum CommunityFirendSortFilterType;
    const auto make = [](std::int32_t id, FriendState state, std::int64_t seen, std::int64_t message = 0) {
        FriendRow row;
        row.FriendID = id;
        row.friendState = state;
        row.LastPlayDate.ticks = seen;
        row.LastMsgDate = message;
        return row;
    };
    std::vector<FriendRow> rows = {make(1, FriendState::Follower, 9),  make(2, FriendState::Follow, 1),
                                   make(3, FriendState::Follow, 9),    make(4, FriendState::Friend, 5, 1),
                                   make(5, FriendState::Friend, 5, 2), make(6, FriendState::Friend, 7, 1),
                                   make(7, FriendState::Friend, 7, 1)};
    const std::pair<CommunityFirendSortFilterType, std::vector<std::int32_t>> orders[] = {
        {InOutDateDesc, {6, 7, 5, 4, 2, 3, 1}},
        {InOutDateAsc, {4, 5, 6, 7, 2, 3, 1}},
        {LastMsgDateDesc, {5, 6, 7, 4, 2, 3, 1}},
        {LastMsgDateAsc, {4, 6, 7, 5, 2, 3, 1}}};
    for (const auto& [type, expected] : orders) {
        // The rows aren't reset, so each sort begins with the order of the previous one. As this
        // sort isn't stable, the expected order only results if IsBefore() decides every pair.
        std::ranges::sort(
            rows, [&](const auto& a, const auto& b) { return UICommunityFriendListSort::IsBefore(a, b, type); });
        std::vector<std::int32_t> order;
        for (const FriendRow& row : rows)
            order.push_back(row.FriendID);
        EXPECT_EQ(order, expected) << static_cast<int>(type);
    }
}

class FriendMenu : public MenuFixture {
protected:
    FriendMenu() : MenuFixture("friends") {}

    const FieldContext& GetContext() const { return main->field->fieldContext; }
    std::int32_t GetPlayerId() const { return GetContext().saveData->GetPlayer().id; }
    // Opens the menu through the scene director instead of a button. The label of the sort button
    // tells that the list has appeared, and the additional Pass() comes before any tap.
    void OpenMenu() {
        main->field->sceneDirector.TransitionCommunityMenuMode(CommunityMenuMode::None);
        Await(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_LIST_SORT);
        Pass();
    }
    // Taps a row's button, at the right below the name.
    void TapRow(const Label& name) {
        // FindText() is dereferenced below, so the name has to be on the screen first.
        Await(name);
        const engine::Vector2 place = *FindText(name);
        // The y axis points up, so subtracting moves the tap down from the name. The x coordinate
        // is fixed, as the buttons of all rows are in one column.
        driver->Tap({532, place.y - 47});
        Pass(45);
    }
    // For actions that end with a second alert: the answer is tapped first, then the OK button of
    // the alert that reports the result. Actions without that alert need Tap() alone.
    void Confirm(const Label& answer) {
        Tap(answer);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    }
    void CloseMenu() {
        TapText(closeText);
        Wait([&] { return IsWalking(); });
    }
    // Adds friends who only exist in the server's data. The client isn't notified.
    void AddFriends(int count, std::int64_t seen) {
        server::Store store(services / "characters.db");
        // One transaction encloses all the records, so a thousand friends aren't written one by
        // one.
        store.Begin();
        for (int i = 0; i < count; ++i)
            AddFriend(store, "No. " + std::to_string(i), seen);
        store.End(true);
    }
    // Creates the character first, as its ID is only known once FindCharacter() can look it up.
    // The status and the time of the last visit are stored under this ID, and then both sides of
    // the friendship. The ID is returned so that a test can call Befriend() again with other
    // values.
    std::int32_t AddFriend(server::Store& store, const std::string& name, std::int64_t seen) {
        store.AddCharacter(name, name, server::Friendship());
        PlayerStatusPacket status;
        status.characterId = *store.FindCharacter(name);
        status.name = name;
        const std::int32_t id = status.characterId;
        store.Put(server::statusShelf, id, id, status);
        DateTimePacket time;
        time.ticksOfUniversalTime = seen;
        store.Put(server::lastSeenShelf, id, 0, time);
        Befriend(store, id);
        return id;
    }
    // Stores the relation once for each side, under swapped keys but with the same number. The
    // second record mirrors the first: with followsBack = false, the player has follows = true and
    // isFollowed = false, and the other side has the opposite. Unread messages belong to the
    // player's record only, so they are cleared before the second one is stored. The player's ID
    // comes from the client's data, so the player must have entered the world.
    void Befriend(server::Store& store, std::int32_t id, std::int32_t unread = 0, bool followsBack = true) {
        server::Friendship friendship;
        friendship.id = store.MakeNumber();
        friendship.follows = true;
        friendship.isFollowed = followsBack;
        friendship.unread = unread;
        store.Put(server::friendShelf, GetPlayerId(), id, friendship);
        friendship.unread = 0;
        std::swap(friendship.follows, friendship.isFollowed);
        store.Put(server::friendShelf, id, GetPlayerId(), friendship);
    }
    // Returns the names of the people in the list who are visible, from top to bottom.
    std::vector<std::string> GetOrder(const std::vector<std::string>& names) {
        std::vector<std::string> shown;
        // Hidden names are dropped before sorting, since the sort dereferences the position of
        // each name. This also lets a test pass all names and see which ones a filter has left.
        std::ranges::copy_if(names, std::back_inserter(shown),
                             [this](const std::string& name) { return IsShown(name); });
        // Larger y values are higher on the screen, hence the descending order.
        std::ranges::sort(shown, std::greater(), [this](const std::string& name) { return FindText(name)->y; });
        return shown;
    }
};

TEST_F(FriendMenu, SavesMessagesAndBlocksPlayers) {
    Walk();
    OpenMenu();
    EXPECT_TRUE(IsShown("0/1000"));
    Picture("empty");
    CloseMenu();

    Guest tom(world, "tom");
    tom->requests.SendMoodChange("<color=#FF0000>Hey</color> you! שלום 🦊");
    tom->requests.SendMoodChange("Longer than the game lets anybody write it"); // exceeds the limit, and is ignored
    // Tom follows the player, who is then told about the new follower and can follow back from the
    // list.
    tom->requests.SendFriendAttract(GetPlayerId());
    tom->Finish();
    Await(FriendListMenuMsgNo::COMMUNITY_ALERT_NEW_FOLLOWER_TITLE);
    Picture("new_follower");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    OpenMenu();
    TapRow("tom");
    Picture("follower");
    Confirm(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_FOLLOW);
    EXPECT_TRUE(IsShown("1/1000"));
    Picture("list");

    TapRow("tom");
    Picture("friend");
    Tap(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_TALK);
    Await(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_TALK_BUTTON_CANCEL);
    Pass();
    // This is the number of the friendship, not of a character. Both sides send their messages
    // with it, along with the ID of the recipient. Tom is the only friend so far, so he is the
    // first entry.
    const std::int32_t friendId = GetContext().userData->friendListData.friendList.at(0).Param.BaseParam.FriendId;
    GetContext().sendBuffer->SendFriendTalk(friendId, tom.id, "こんにちは！");
    // The player's message has to arrive before Tom answers, which keeps the order of the talk
    // fixed.
    Await("こんにちは！");
    for (const char* const line : {"<color=#FF0000>Hi!</color>", "<x0> שלום 🦊 \xF3\xB0\x80\x80",
                                   "The lake, the lake, the lake, the lake, the lake, the lake!"})
        tom->requests.SendFriendTalk(friendId, GetPlayerId(), line);
    tom->Finish();
    // The tags are part of the expected text, so the message must keep them as they were typed.
    Await("<color=#FF0000>Hi!</color>");
    Pass();
    Picture("talk");
    Tap(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_TALK_BUTTON_CANCEL);
    EXPECT_TRUE(IsShown("1/1000"));
    CloseMenu();

    ComeBack();
    OpenMenu();
    TapRow("tom");
    Tap(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_TALK);
    // Nobody has sent this message again, so it must have been kept since the first visit.
    Await("こんにちは！");
    Tap(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_TALK_BUTTON_CANCEL);

    TapRow("tom");
    Tap(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_BLOCK);
    Picture("block");
    Confirm(CommonMsgNo::COMMON_MSG_ALERT_YES);
    EXPECT_TRUE(IsShown("0/1000"));
    Tap(FriendListMenuMsgNo::COMMUNITY_SIDE_PANEL_BLOCK);
    Picture("blocked");
    EXPECT_TRUE(IsShown("1/50"));
    tom->requests.SendLike(GetPlayerId()); // requests of a blocked player have no effect
    tom->requests.SendFriendAttract(GetPlayerId());
    tom->requests.SendPartyInvite(GetPlayerId());
    tom->requests.SendChat(ChatType::Say, "Hey!", 0);
    tom->Finish();
    // Nothing announces an ignored request, so the client gets time to receive a wrong result
    // before the lists are checked.
    Pass();
    EXPECT_TRUE(GetContext().saveData->contactListData.contactList.empty());
    EXPECT_TRUE(GetContext().userData->friendListData.friendList.empty());
    EXPECT_EQ(main->field->others->partyInviteList.GetCount(), 0);
    for (const LogWindowMessage& line : GetContext().saveData->chatLogMessages.records)
        EXPECT_EQ(line.msg.find("Hey!"), std::string::npos);
    // Tom is now a row of the block list, where the button lifts the block.
    TapRow("tom");
    Confirm(CommonMsgNo::COMMON_MSG_ALERT_YES);
    EXPECT_TRUE(IsShown("0/50"));
    Tap(FriendListMenuMsgNo::COMMUNITY_SIDE_PANEL_CONTACT);
    Picture("contacts");
    CloseMenu();
}

TEST_F(FriendMenu, ListsAThousandFriendsAndSendsComebackMail) {
    Walk();
    // An absence of 31 days is long enough for the comeback mail, so all thousand friends are
    // offered there as well.
    AddFriends(1000, DateTime::GetUtcNow().ticks - 31 * DateTime::TicksPerDay);
    ComeBack();
    OpenMenu();
    EXPECT_TRUE(IsShown("1000/1000"));
    Picture("thousand");
    Tap(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_LIST_SORT);
    Picture("sort");
    Tap(FriendListMenuMsgNo::COMMUNITY_MENU_MSG_LIST_SORT_IN_OUT_DATE_ASC);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_LIST_FILTER);
    Picture("filter");
    // Switches off those who don't follow back. All friends here do, so nobody is lost.
    Tap(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_LIST_FILTER_FOLLOW);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(FriendListMenuMsgNo::COMEBACK_MAIL_SIDE_PANEL_BUTTON);
    EXPECT_TRUE(IsShown("1000"));
    // In the comeback list, the row's button selects the friend, and then changes to the cancel
    // label that is checked below.
    TapRow("No. 0");
    Picture("comeback");
    EXPECT_TRUE(IsShown(FriendListMenuMsgNo::COMEBACK_MAIL_LIST_BUTTON_CANCEL));
    // The send button is located by position. With one friend selected, only he gets a letter and
    // leaves the list, so 999 remain.
    driver->Tap({532, 37});
    Await(FriendListMenuMsgNo::COMEBACK_MAIL_POPUP_SEND_MESSAGE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(FriendListMenuMsgNo::COMEBACK_MAIL_POPUP_SUCCESS_TITLE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_TRUE(IsShown("999"));
    CloseMenu();
}

// Ann, Lou and Tom are friends of the player, and Cleo and Nils were met recently.
TEST_F(FriendMenu, ActionsConcernTheChosenPlayer) {
    // Names the server's shelf of blocked players, so that the test can look up single pairs of
    // IDs.
    constexpr server::Shelf<ByteParameter> blocked{"blocked"};
    Walk();
    server::Store store(services / "characters.db");
    const std::int32_t ann = AddFriend(store, "ann", DateTime::GetUtcNow().ticks);
    // Unlike Ann, these four are connected. Lou has to be, as the invitations are checked on her
    // side.
    Guest tom(world, "tom"), lou(world, "lou"), cleo(world, "cleo"), nils(world, "nils");
    Befriend(store, tom.id);
    Befriend(store, lou.id);
    // Reads the server's record anew at each call, so it shows the effect of the latest action
    // rather than what the menu displays.
    const auto follows = [&](std::int32_t id) { return store.Get(server::friendShelf, GetPlayerId(), id).follows; };
    ComeBack();
    // The first element is a full tuple because it determines the type of the list; the second one
    // is converted to it.
    for (const auto& [name, id, day] : {std::tuple("cleo", cleo.id, 1), {"nils", nils.id, 2}})
        GetContext().saveData->contactListData.AddContact({id, name, ContactType::Trade, DateTime(2026, 5, day)});
    GetContext().sendBuffer->SendBondCreate("Bells");
    // An invitation to the bond requires that the player has one, so the test waits until the
    // client knows about its new role.
    Wait([&] { return GetContext().userData->activeBondData.IsLeader(); });
    OpenMenu();
    // Runs an action from a row's popup up to the final OK. It suits actions that ask for a
    // confirmation; following has no such question and is tapped directly.
    const auto act = [&](const char* name, std::int32_t action) {
        TapRow(name);
        Tap(FriendListMenuMsgNo{action});
        Confirm(CommonMsgNo::COMMON_MSG_ALERT_YES);
    };
    act("lou", FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_INVITE_PARTY);
    act("lou", FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_INVITE_GUILD);
    // Exactly one event of each kind must have reached Lou, although two invitations were sent to
    // her.
    EXPECT_EQ(lou->Receive<PartyInfoEvent>().size(), 1u);
    EXPECT_EQ(lou->Receive<BondInviteEvent>().size(), 1u);
    act("lou", FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_UNFOLLOW);
    EXPECT_TRUE(IsShown("2/1000"));
    // Only Lou's record may have changed. She still follows the player, so her row remains in the
    // list and can be tapped again.
    EXPECT_EQ((std::array{follows(ann), follows(tom.id), follows(lou.id)}), (std::array{true, true, false}));
    // This succeeds because the friendship so far was written straight to the database. It is the
    // first follow request for Lou, so the next one comes too early.
    TapRow("lou");
    Confirm(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_FOLLOW);
    act("lou", FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_UNFOLLOW);
    TapRow("lou");
    Tap(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_FOLLOW); // fails, as the same player can be followed once a minute
    Await(GetText(FieldMsgNo::FIELD_MSG_MENU_POPUP_DISABLE_ADD_FRIENDLIST_MESSAGE, 60));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_FALSE(follows(lou.id));
    act("tom", FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_BLOCK);
    act("lou", FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_BLOCK);
    Tap(FriendListMenuMsgNo::COMMUNITY_SIDE_PANEL_BLOCK);
    TapRow("lou");
    Confirm(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // Tom and Lou were both blocked and only Lou was released, so a mix-up of rows would show
    // here.
    EXPECT_TRUE(store.Find(blocked, GetPlayerId(), tom.id));
    EXPECT_FALSE(store.Find(blocked, GetPlayerId(), lou.id));
    EXPECT_FALSE(store.Find(blocked, GetPlayerId(), ann));

    Tap(FriendListMenuMsgNo::COMMUNITY_SIDE_PANEL_CONTACT);
    EXPECT_EQ(GetOrder({"cleo", "nils"}), (std::vector<std::string>{"nils", "cleo"})); // the latest first
    TapRow("nils");
    Confirm(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_FOLLOW);
    EXPECT_TRUE(follows(nils.id));
    act("nils", FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_BLOCK);
    EXPECT_TRUE(store.Find(blocked, GetPlayerId(), nils.id));
    EXPECT_FALSE(store.Find(blocked, GetPlayerId(), cleo.id));
    CloseMenu();
}

TEST_F(FriendMenu, ListCanBeSortedAndFiltered) {
    Walk();
    const std::int64_t now = DateTime::GetUtcNow().ticks;
    {
        server::Store store(services / "characters.db");
        AddFriend(store, "ann", now - 50 * DateTime::TicksPerDay);
        AddFriend(store, "ben", now - 40 * DateTime::TicksPerDay);
        // AddFriend() has already stored a mutual friendship; this call replaces it under the same
        // keys.
        Befriend(store, AddFriend(store, "cleo", now), 0, false); // doesn't follow back
        Befriend(store, AddFriend(store, "dora", now - 2 * DateTime::TicksPerDay), 17);
    }
    ComeBack();
    OpenMenu();
    using Names = std::vector<std::string>;
    const Names all{"ann", "ben", "cleo", "dora"};
    EXPECT_TRUE(IsShown("4/1000"));
    // Cleo was seen last of all but doesn't follow back, so she comes after the friends in either
    // direction.
    EXPECT_EQ(GetOrder(all), (Names{"dora", "ben", "ann", "cleo"}));
    Tap(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_LIST_SORT);
    Tap(FriendListMenuMsgNo::COMMUNITY_MENU_MSG_LIST_SORT_IN_OUT_DATE_ASC);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_EQ(GetOrder(all), (Names{"ann", "ben", "dora", "cleo"}));
    Tap(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_LIST_FILTER);
    Tap(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_LIST_FILTER_FOLLOW); // hides them
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_EQ(GetOrder(all), (Names{"ann", "ben", "dora"}));

    EXPECT_TRUE(IsShown("17"));
    TapRow("dora");
    Tap(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_TALK);
    Tap(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_TALK_BUTTON_CANCEL);
    // Opening the talk is enough to mark the messages as read, in the menu, in the client's data
    // and, as checked below, on the server.
    EXPECT_FALSE(IsShown("17"));
    EXPECT_EQ(GetContext().userData->friendListData.GetTotalUnreadMsgNum(), 0);
    server::Store store(services / "characters.db");
    const auto get = [&](const char* name) {
        return store.Get(server::friendShelf, GetPlayerId(), store.FindCharacter(name).value());
    };
    EXPECT_EQ(get("dora").unread, 0);

    Tap(FriendListMenuMsgNo::COMEBACK_MAIL_SIDE_PANEL_BUTTON);
    // Dora was here two days ago, which is too recent for a letter, and Cleo has just been seen.
    EXPECT_EQ(GetOrder(all), (Names{"ann", "ben"}));
    driver->Tap({532, 37}); // sends a letter to all, as none was selected
    Await(FriendListMenuMsgNo::COMEBACK_MAIL_POPUP_SEND_ALL_MESSAGE);
    Confirm(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // Names before "c" are Ann and Ben, the two who were listed. The others must have no time of a
    // letter.
    for (const std::string& name : all)
        EXPECT_EQ(get(name.c_str()).mailTime > 0, name < "c") << name;
    CloseMenu();
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(FriendMenu, CanBeUsedWithKeyboard) {
    using enum engine::KeyCode;
    Walk();
    KeyedMenu<CommunityMenuMain> menu(main->field->sceneList.communityMenu, *this);
    // Starts the menu directly, since the usual way through the scene director can't choose the
    // type of input.
    menu->Start(GetContext(), CommunityMenuMode::None, InputControlType::Keyboard);
    menu.Await(FieldMsgNo{11004});
    menu.Press(Return);
    menu.Await("0/1000");
    menu.Press(X);
    EXPECT_TRUE(IsShown(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_LIST_FILTER));
    Picture("keys");
    // The popup's title button is hidden while the submenu is open, so its return below proves
    // that only the submenu was closed.
    EXPECT_FALSE(IsShown(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_TITLE));
    driver->Press({88, 680}); // the side panel's back button only closes the submenu
    // The press and the release need separate updates, so that the menu sees the button held
    // before it is let go.
    menu.Update(2);
    driver->Release({88, 680});
    menu.Update(60);
    EXPECT_TRUE(IsShown(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_TITLE));
    menu.Press(X);
    // The X above has opened the submenu again, so the keys start from there and go back step by
    // step.
    menu.Press(Escape, Escape, Escape); // leaves the list and the menu
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
