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
#include "net/message/social/FriendMessages.h"
#include "server/game/Friends.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"

#include <algorithm>
#include <string>
#include <vector>

namespace game {
namespace {

using FriendRow = UICommunityFriendListData;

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
    void OpenMenu() {
        main->field->sceneDirector.TransitionCommunityMenuMode(CommunityMenuMode::None);
        Await(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_LIST_SORT);
        Pass();
    }
    // Taps a row's button, at the right below the name.
    void TapRow(const Label& name) {
        Await(name);
        const engine::Vector2 place = *FindText(name);
        driver->Tap({532, place.y - 47});
        Pass(45);
    }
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
        store.Begin();
        for (int i = 0; i < count; ++i) {
            const std::string name = "No. " + std::to_string(i);
            store.AddCharacter(name, name, server::Friendship());
            PlayerStatusPacket status;
            status.characterId = *store.FindCharacter(name);
            status.name = name;
            const std::int32_t id = status.characterId;
            store.Put(server::statusShelf, id, id, status);
            DateTimePacket time;
            time.ticksOfUniversalTime = seen;
            store.Put(server::lastSeenShelf, id, 0, time);
            server::Friendship friendship;
            friendship.id = store.MakeNumber();
            friendship.follows = friendship.isFollowed = true;
            store.Put(server::friendShelf, GetPlayerId(), id, friendship);
            store.Put(server::friendShelf, id, GetPlayerId(), friendship);
        }
        store.End(true);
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
    const std::int32_t friendId = GetContext().userData->friendListData.friendList.at(0).Param.BaseParam.FriendId;
    GetContext().sendBuffer->SendFriendTalk(friendId, tom.id, "こんにちは！");
    Await("こんにちは！");
    for (const char* const line : {"<color=#FF0000>Hi!</color>", "<x0> שלום 🦊 \xF3\xB0\x80\x80",
                                   "The lake, the lake, the lake, the lake, the lake, the lake!"})
        tom->requests.SendFriendTalk(friendId, GetPlayerId(), line);
    tom->Finish();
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
    Pass();
    EXPECT_TRUE(GetContext().saveData->contactListData.contactList.empty());
    EXPECT_TRUE(GetContext().userData->friendListData.friendList.empty());
    EXPECT_EQ(main->field->others->partyInviteList.GetCount(), 0);
    for (const LogWindowMessage& line : GetContext().saveData->chatLogMessages.records)
        EXPECT_EQ(line.msg.find("Hey!"), std::string::npos);
    TapRow("tom");
    Confirm(CommonMsgNo::COMMON_MSG_ALERT_YES);
    EXPECT_TRUE(IsShown("0/50"));
    Tap(FriendListMenuMsgNo::COMMUNITY_SIDE_PANEL_CONTACT);
    Picture("contacts");
    CloseMenu();
}

TEST_F(FriendMenu, ListsAThousandFriendsAndSendsComebackMail) {
    Walk();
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
    Tap(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_LIST_FILTER_FOLLOW);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(FriendListMenuMsgNo::COMEBACK_MAIL_SIDE_PANEL_BUTTON);
    EXPECT_TRUE(IsShown("1000"));
    TapRow("No. 0");
    Picture("comeback");
    EXPECT_TRUE(IsShown(FriendListMenuMsgNo::COMEBACK_MAIL_LIST_BUTTON_CANCEL));
    driver->Tap({532, 37});
    Await(FriendListMenuMsgNo::COMEBACK_MAIL_POPUP_SEND_MESSAGE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(FriendListMenuMsgNo::COMEBACK_MAIL_POPUP_SUCCESS_TITLE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_TRUE(IsShown("999"));
    CloseMenu();
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(FriendMenu, CanBeUsedWithKeyboard) {
    using enum engine::KeyCode;
    Walk();
    KeyedMenu<CommunityMenuMain> menu(main->field->sceneList.communityMenu, *this);
    menu->Start(GetContext(), CommunityMenuMode::None, InputControlType::Keyboard);
    menu.Await(FieldMsgNo{11004});
    menu.Press(Return);
    menu.Await("0/1000");
    menu.Press(X);
    EXPECT_TRUE(IsShown(FriendListMenuMsgNo::FRIEND_LIST_MENU_MSG_LIST_FILTER));
    Picture("keys");
    EXPECT_FALSE(IsShown(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_TITLE));
    driver->Press({88, 680}); // the side panel's back button only closes the submenu
    menu.Update(2);
    driver->Release({88, 680});
    menu.Update(60);
    EXPECT_TRUE(IsShown(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_TITLE));
    menu.Press(X);
    menu.Press(Escape, Escape, Escape); // leaves the list and the menu
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
