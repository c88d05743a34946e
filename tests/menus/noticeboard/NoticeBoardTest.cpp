#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "menus/PlayedMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/social/CommunityMessages.h"
#include "server/game/Guilds.h"

namespace game {
namespace {

class NoticeBoard : public PlayedMenu {
protected:
    NoticeBoard() : PlayedMenu("noticeboard") {}

    void Type(float x, float y, std::string_view text) {
        TapAt(x, y);
        Pass(30);
        driver->Type(text);
        driver->HoldKey(engine::KeyCode::Return);
        driver->Type("\n");
        driver->ReleaseKey(engine::KeyCode::Return);
        Pass(30);
    }
};

TEST_F(NoticeBoard, KeepsANoticeOfEachPlayer) {
    Walk();
    {
        constexpr server::Shelf<NoticeBoardTextParameter> notices{"notice boards"};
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
    Picture("notices");
}

TEST_F(NoticeBoard, BringsGuildsAndPlayersTogether) {
    Walk();
    main->field->fieldContext.saveData->configData.SetBondRecruitmentConfirm(true);
    constexpr std::int32_t guild = 900'001, tom = 9001;
    {
        server::Store store(services / "characters.db");
        server::Guild lake;
        lake.name = "The Lake";
        store.Put(server::guildShelf, 0, guild, lake);
        server::guilds.Join(store, guild, tom, {});
        BondRecruitmentParameter recruitment;
        recruitment.BondId = guild;
        recruitment.BondName = lake.name;
        recruitment.Message = "We swim, and <color=#FF0000>we</color> sing. Bring a towel and a song!";
        store.Put(server::recruitmentShelf, 0, guild, recruitment);
    }
    main->field->sceneDirector.TransitionNoticeBoardMode(1);
    Tap("仲間募集");
    WaitFor([&] { return IsShown("The Lake"); });
    Tap("The Lake");
    Picture("board");
    Tap("申しこむ");
    Picture("comment");
    Tap("いいえ");
    Tap("はい");
    WaitFor([&] { return IsShown("申しこみました"); });
    Tap("OK");
    Picture("applied");
    EXPECT_FALSE(IsShown("申しこむ"));
}

} // namespace
} // namespace game
