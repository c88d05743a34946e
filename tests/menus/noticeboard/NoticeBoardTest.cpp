/*
 * Drives the notice board and its guild recruitment with taps and keys, and compares the screen
 * with the server's records. Notices, guilds and recruitments are prepared by writing to the
 * server's store in characters.db before the board is opened, or by sending requests as the
 * player. Where the saved result matters, the test reads the store again afterwards. Buttons are
 * tapped by their text, while the field for longer messages is tapped at a fixed position and
 * given some frames before the typing.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/NoticeBoardMsgNo.h"
#include "core/const/msgno/NoticeBoardRecruitBondMsgNo.h"
#include "data/master/social/MasterNoticeBoardData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "menus/MenuFixture.h"
#include "menus/noticeboard/NoticeBoardMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/social/CommunityMessages.h"
#include "server/game/Guilds.h"

namespace game {
namespace {

class NoticeBoard : public MenuFixture {
protected:
    NoticeBoard() : MenuFixture("noticeboard") {}

    // Finds the input line by the hint that it shows while empty, so it works only then. A line
    // that still holds text has to be tapped by that text. The prompt for posting opens after the
    // typing.
    void Write(std::string_view text) { // types a notice
        Tap(FieldMsgNo{101});
        Type(text);
    }
};

// Another player's notice is already on the board, so the refusal at the end has to come from the
// player's own first notice.
TEST_F(NoticeBoard, StoresOneNoticePerPlayer) {
    Walk();
    constexpr server::Shelf<NoticeBoardTextParameter> notices{"notice boards"};
    {
        NoticeBoardTextParameter notice;
        // The tags have to appear literally. If they were applied, the screen would show the plain
        // words, which a check below rules out.
        notice.Text = "Lost: <color=#FF0000>one bell</color>";
        notice.Name = "トム";
        notice.CharacterId = 9001;
        notice.Created.emplace().ticksOfUniversalTime = DateTime::GetUtcNow().ticks;
        server::Store(services / "characters.db").Put(notices, 1, 1, notice);
    }
    main->field->sceneDirector.TransitionNoticeBoardMode(1);
    Await(GlobalData::masterDatas->masterNoticeBoardData->GetById(1)->Title);
    Pass();
    EXPECT_FALSE(IsShown("Lost: one bell"));
    Write("Found: one bell");
    driver->PressKey(engine::KeyCode::Escape); // closes the prompt without posting the notice
    Pass(60);
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_YES));
    Tap("Found: one bell"); // the text field still contains the notice
    // Typing appends to the kept text, which gives "Found: one bells", and opens the prompt again.
    Type("s");
    Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Pass(30);
    driver->PressKey(engine::KeyCode::DownArrow); // selects the option to post without a name
    driver->PressKey(engine::KeyCode::Return);
    Await(FieldMsgNo{101}); // the line is cleared once the server has accepted the notice
    EXPECT_TRUE(IsShown("Found: one bells"));
    const auto posts = server::Store(services / "characters.db").GetAll(notices, 1);
    // The entries are sorted by key. The other player's notice has key 1, so the last entry is the
    // new one.
    EXPECT_EQ(posts.rbegin()->second.Text, "Found: one bells");
    EXPECT_EQ(posts.rbegin()->second.Name, "");
    Picture("notices");
    // The player's first notice is still on the board, so the second one is refused.
    Write("And another one");
    EXPECT_TRUE(IsShown(NoticeBoardMsgNo::NOTICE_BOARD_MSG_WRITE_FAIL_TITLE));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(closeText);
    Wait([&] { return IsWalking(); });
}

// Applies to a guild without adding a comment, and checks that the application can't be repeated.
TEST_F(NoticeBoard, PlayersCanApplyToGuilds) {
    Walk();
    main->field->fieldContext.saveData->configData.SetBondRecruitmentConfirm(true);
    constexpr std::int32_t guild = 900'001, tom = 9001;
    const std::string wanted = "We swim, and <color=#FF0000>we</color> sing. Bring a towel and a song!";
    {
        server::Store store(services / "characters.db");
        server::Guild lake;
        lake.name = "The Lake";
        // The guild has to be stored before Join adds a member to it.
        store.Put(server::guildShelf, 0, guild, lake);
        server::guilds.Join(store, guild, tom, {});
        BondRecruitmentParameter recruitment;
        recruitment.BondId = guild;
        recruitment.BondName = lake.name;
        recruitment.Message = wanted;
        store.Put(server::recruitmentShelf, 0, guild, recruitment);
    }
    main->field->sceneDirector.TransitionNoticeBoardMode(1);
    Tap(FieldMsgNo::FIELD_MSG_NOTICE_BOARD_BONDO);
    Await("The Lake");
    Tap("The Lake");
    Picture("board");
    Tap("The Lake"); // a second tap keeps the notice open
    // Here, too, the message is found with its tags, so they aren't applied.
    EXPECT_TRUE(IsShown(wanted));
    Tap(NoticeBoardRecruitBondMsgNo::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_BUTTON_NAME);
    Picture("comment");
    // NO declines to add a comment, and YES then sends the application.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(NoticeBoardRecruitBondMsgNo::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_FINISH_TITLE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("applied");
    EXPECT_FALSE(IsShown(NoticeBoardRecruitBondMsgNo::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_BUTTON_NAME));
    Tap(closeText);
    Wait([&] { return IsWalking(); });
}

// Signs a notice, and then applies with a comment to the lower one of two listed guilds. It takes
// two guilds to see that the application reaches the tapped row.
TEST_F(NoticeBoard, SignedNoticesAndApplicationsHaveTheEnteredText) {
    constexpr std::int32_t lake = 900'001, hill = 900'002;
    Walk();
    main->field->fieldContext.saveData->configData.SetBondRecruitmentConfirm(true);
    server::Store store(services / "characters.db");
    for (const auto& [guild, name] : {std::pair(lake, "The Lake"), {hill, "The Hill"}}) {
        server::Guild record;
        record.name = name;
        store.Put(server::guildShelf, 0, guild, record);
        server::guilds.Join(store, guild, 9001, {});
        BondRecruitmentParameter recruitment;
        recruitment.BondId = guild;
        recruitment.BondName = name;
        // The lake's recruitment starts a day after the hill's, so the lake is on top while the
        // latest comes first.
        recruitment.StartTime.ticksOfUniversalTime = DateTime(2026, 5, guild == lake ? 2 : 1).ticks;
        store.Put(server::recruitmentShelf, 0, guild, recruitment);
    }
    main->field->sceneDirector.TransitionNoticeBoardMode(1);
    Await(GlobalData::masterDatas->masterNoticeBoardData->GetById(1)->Title);
    Pass();
    Write("Found: one bell");
    Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Pass(30);
    driver->PressKey(engine::KeyCode::Return); // the first option signs it
    Await(FieldMsgNo{101});
    // The store was opened before the notice was posted, and this call reads what the server has
    // written since.
    const auto posts = store.GetAll(server::Shelf<NoticeBoardTextParameter>{"notice boards"}, 1);
    EXPECT_EQ(posts.rbegin()->second.Name, main->field->fieldContext.saveData->GetPlayer().name);

    Tap(FieldMsgNo::FIELD_MSG_NOTICE_BOARD_BONDO);
    Await("The Hill");
    // On the screen, y grows upwards, so the larger value belongs to the upper row. Both names
    // have to be visible, as the results are dereferenced.
    const auto isLakeFirst = [this] { return FindText("The Lake")->y > FindText("The Hill")->y; };
    EXPECT_TRUE(isLakeFirst()); // the latest one
    Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
    // Chooses another order, which puts the hill on top.
    Tap(NoticeBoardRecruitBondMsgNo{11});
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_FALSE(isLakeFirst());
    // Both rows have the same button text, and the search returns the upper one, the hill's. With
    // rows at heights 400 and 300, for example, the row height is 100, and a tap 100 below the
    // found button hits the lake's.
    const auto button = FindText(NoticeBoardRecruitBondMsgNo::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_BUTTON_NAME);
    const float rowHeight = FindText("The Hill")->y - FindText("The Lake")->y; // the upper row's button was found
    driver->Tap({button->x, button->y - rowHeight});
    Pass(45);
    // YES accepts adding a comment. The tap after it selects the text field, without which the
    // typed text would go nowhere.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    TapAt(640, 356);
    Pass(30);
    Type("Me, too!");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(NoticeBoardRecruitBondMsgNo::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_FINISH_TITLE);
    // An application here would mean that the tap had hit the upper row.
    EXPECT_TRUE(store.GetAll(server::applicationsShelf, hill).empty());
    const auto applications = store.GetAll(server::applicationsShelf, lake);
    ASSERT_EQ(applications.size(), 1u);
    EXPECT_EQ(applications.begin()->second.Message, "Me, too!");
}

// Runs a recruitment from start to end: an empty message is refused, a short one is posted and
// changed, one that is too long is refused, and the recruitment is closed.
TEST_F(NoticeBoard, LetsLeadersRecruit) {
    Walk();
    main->field->fieldContext.saveData->configData.SetBondRecruitmentConfirm(true);
    main->field->fieldContext.sendBuffer->SendBondCreate("Bells");
    // Only a leader can recruit, so the board is opened once the client knows about the guild.
    Wait([&] { return main->field->fieldContext.userData->activeBondData.IsLeader(); });
    main->field->sceneDirector.TransitionNoticeBoardMode(1);
    Tap(FieldMsgNo::FIELD_MSG_NOTICE_BOARD_BONDO);
    Await(NoticeBoardRecruitBondMsgNo::NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_START);
    Picture("start");
    Tap(NoticeBoardRecruitBondMsgNo::NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_START);
    // Confirms while the field is empty, which has to raise an alert instead of starting the
    // recruitment.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_TRUE(IsShown(NoticeBoardRecruitBondMsgNo::NOTICE_BOARD_RECRUIT_BOND_MSG_PLEASE_INPUT_MESSAGE));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    TapAt(640, 356);
    Pass(30);
    Type("Ding");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // The button for changes appears once the recruitment is running, so it serves as the sign of
    // success.
    Await(NoticeBoardRecruitBondMsgNo::NOTICE_BOARD_RECRUIT_BOND_MSG_CHANGE_BUTTON_NAME);
    EXPECT_TRUE(IsShown("Ding"));
    Picture("recruiting");
    Tap(NoticeBoardRecruitBondMsgNo::NOTICE_BOARD_RECRUIT_BOND_MSG_CHANGE_BUTTON_NAME);
    TapAt(640, 356);
    Pass(30);
    // The field opens with the current message, and the typed text is appended to it.
    Type(" dong");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await("Ding dong");
    Pass();
    Tap(NoticeBoardRecruitBondMsgNo::NOTICE_BOARD_RECRUIT_BOND_MSG_CHANGE_BUTTON_NAME);
    TapAt(640, 356);
    Pass(30);
    std::string longText;
    // These come on top of the nine characters of "Ding dong", so 179 are entered in all.
    for (int i = 0; i < 170; ++i) // fits into the text field, but not into a message
        longText += "ﾄ";
    Type(longText);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_TRUE(IsShown(FieldMsgNo::FIELD_MSG_ERROR_OVER_STRING));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // Gives up the change, which leads back to the running recruitment and its button for ending
    // it.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    Tap(NoticeBoardRecruitBondMsgNo::NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_END);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(NoticeBoardRecruitBondMsgNo::NOTICE_BOARD_RECRUIT_BOND_MSG_END_FINISH_TITLE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The start button returns, so the leader could recruit again.
    Await(NoticeBoardRecruitBondMsgNo::NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_START);
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(NoticeBoard, CanBeUsedWithKeyboard) {
    Walk();
    main->field->fieldContext.saveData->configData.SetBondRecruitmentConfirm(true);
    KeyedMenu<NoticeBoardMain> menu(main->field->sceneList.noticeBoard, *this);
    menu->Start(main->field->fieldContext, 1, InputControlType::Keyboard);
    menu.Await(FieldMsgNo::FIELD_MSG_NOTICE_BOARD_BONDO);
    menu.Press(engine::KeyCode::Return); // opens the notices
    menu.Await(GlobalData::masterDatas->masterNoticeBoardData->GetById(1)->Title);
    // Escape returns to the choice between notices and guilds, and one step down selects the
    // guilds. This test stores no recruitment, so the list is empty.
    menu.Press(engine::KeyCode::Escape, engine::KeyCode::DownArrow, engine::KeyCode::Return);
    menu.Await(NoticeBoardRecruitBondMsgNo::NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_LIST_EMPTY);
    // The first Escape leaves the list, the second one the menu. The frames after them let the
    // menu finish closing.
    menu.Press(engine::KeyCode::Escape, engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
