#include "core/const/ConfigTypes.h"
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

    void Write(std::string_view text) { // types a notice
        Tap("タップして入力");
        Type(text);
    }
};

TEST_F(NoticeBoard, KeepsANoticeOfEachPlayer) {
    Walk();
    constexpr server::Shelf<NoticeBoardTextParameter> notices{"notice boards"};
    {
        NoticeBoardTextParameter notice;
        notice.Text = "Lost: <color=#FF0000>one bell</color>";
        notice.Name = "トム";
        notice.CharacterId = 9001;
        notice.Created.emplace().ticksOfUniversalTime = DateTime::GetUtcNow().ticks;
        server::Store(services / "characters.db").Put(notices, 1, 1, notice);
    }
    main->field->sceneDirector.TransitionNoticeBoardMode(1);
    WaitFor([&] { return IsShown("村の掲示板"); });
    Pass();
    EXPECT_FALSE(IsShown("Lost: one bell"));
    Write("Found: one bell");
    driver->PressKey(engine::KeyCode::Escape); // closes the prompt without posting the notice
    Pass(60);
    EXPECT_FALSE(IsShown("はい"));
    Tap("Found: one bell"); // the text field still contains the notice
    Type("s");
    WaitFor([&] { return IsShown("はい"); });
    Pass(30);
    driver->PressKey(engine::KeyCode::DownArrow); // selects the option to post without a name
    driver->PressKey(engine::KeyCode::Return);
    WaitFor([&] { return IsShown("タップして入力"); }); // the line is cleared once the server has accepted the notice
    EXPECT_TRUE(IsShown("Found: one bells"));
    const auto posts = server::Store(services / "characters.db").GetAll(notices, 1);
    EXPECT_EQ(posts.rbegin()->second.Text, "Found: one bells");
    EXPECT_EQ(posts.rbegin()->second.Name, "");
    Picture("notices");
    Write("And another one");
    EXPECT_TRUE(IsShown("はれませんでした"));
    Tap("OK");
    Tap("閉じる");
    Wait([&] { return IsWalking(); });
}

TEST_F(NoticeBoard, BringsGuildsAndPlayersTogether) {
    Walk();
    main->field->fieldContext.saveData->configData.SetBondRecruitmentConfirm(true);
    constexpr std::int32_t guild = 900'001, tom = 9001;
    const std::string wanted = "We swim, and <color=#FF0000>we</color> sing. Bring a towel and a song!";
    {
        server::Store store(services / "characters.db");
        server::Guild lake;
        lake.name = "The Lake";
        store.Put(server::guildShelf, 0, guild, lake);
        server::guilds.Join(store, guild, tom, {});
        BondRecruitmentParameter recruitment;
        recruitment.BondId = guild;
        recruitment.BondName = lake.name;
        recruitment.Message = wanted;
        store.Put(server::recruitmentShelf, 0, guild, recruitment);
    }
    main->field->sceneDirector.TransitionNoticeBoardMode(1);
    Tap("仲間募集");
    WaitFor([&] { return IsShown("The Lake"); });
    Tap("The Lake");
    Picture("board");
    Tap("The Lake"); // a second tap keeps the notice open
    EXPECT_TRUE(IsShown(wanted));
    Tap("申しこむ");
    Picture("comment");
    Tap("いいえ");
    Tap("はい");
    WaitFor([&] { return IsShown("申しこみました"); });
    Tap("OK");
    Picture("applied");
    EXPECT_FALSE(IsShown("申しこむ"));
    Tap("閉じる");
    Wait([&] { return IsWalking(); });
}

TEST_F(NoticeBoard, LetsLeadersRecruit) {
    Walk();
    main->field->fieldContext.saveData->configData.SetBondRecruitmentConfirm(true);
    main->field->fieldContext.sendBuffer->SendBondCreate("Bells");
    WaitFor([&] { return main->field->fieldContext.userData->activeBondData.IsLeader(); });
    main->field->sceneDirector.TransitionNoticeBoardMode(1);
    Tap("仲間募集");
    WaitFor([&] { return IsShown("募集する"); });
    Picture("start");
    Tap("募集する");
    Tap("決定");
    EXPECT_TRUE(IsShown("ギルドのことを、何か書いてください。"));
    Tap("OK");
    TapAt(640, 356);
    Pass(30);
    Type("Ding");
    Tap("決定");
    WaitFor([&] { return IsShown("なおす"); });
    EXPECT_TRUE(IsShown("Ding"));
    Picture("recruiting");
    Tap("なおす");
    TapAt(640, 356);
    Pass(30);
    std::string longText;
    for (int i = 0; i < 170; ++i) // fits into the text field, but not into a message
        longText += "ﾄ";
    Type(longText);
    Tap("決定");
    EXPECT_TRUE(IsShown("文字が多すぎます。"));
    Tap("OK");
    Tap("キャンセル");
    Tap("募集をやめる");
    Tap("はい");
    WaitFor([&] { return IsShown("募集をやめました"); });
    Tap("OK");
    WaitFor([&] { return IsShown("募集する"); });
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(NoticeBoard, IsWorkedWithAKeyboard) {
    Walk();
    main->field->fieldContext.saveData->configData.SetBondRecruitmentConfirm(true);
    KeyedMenu<NoticeBoardMain> menu(main->field->sceneList.noticeBoard, *this);
    menu->Start(main->field->fieldContext, 1, InputControlType::Keyboard);
    menu.Await("仲間募集");
    menu.Press(engine::KeyCode::Return); // opens the notices
    menu.Await("村の掲示板");
    menu.Press(engine::KeyCode::Escape, engine::KeyCode::DownArrow, engine::KeyCode::Return);
    menu.Await("募集中のギルドは、ありません。");
    menu.Press(engine::KeyCode::Escape, engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
