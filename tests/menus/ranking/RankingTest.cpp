/*
 * Checks the ranking list from two sides: the request helper's line arithmetic and parsing on
 * their own, and the ranking page as a player sees it. The page tests write scores and names
 * straight into the server's character store, open the page through the notice board, and let
 * scrolling or key presses trigger the loading of more lines. Scores have to be stored under the
 * month of the fixture's date, and before the page asks for them.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/NoticeBoardMsgNo.h"
#include "data/master/social/MasterRankingData.h"
#include "engine/net/ServiceAddress.h"
#include "menus/MenuFixture.h"
#include "menus/noticeboard/NoticeBoardMain.h"
#include "menus/ranking/RankingListRequest.h"
#include "server/game/Characters.h"
#include "server/game/Rankings.h"

namespace game {
namespace {

TEST(RankingListRequest, RequestsMissingLines) {
    const auto expect = [](RankingListRequest::Lines lines, std::int32_t first, std::int32_t last) {
        EXPECT_EQ(lines.first, first);
        EXPECT_EQ(lines.last, last);
    };
    expect(RankingListRequest::GetBelow(0), 1, 20);
    expect(RankingListRequest::GetBelow(40), 41, 60);
    expect(RankingListRequest::GetAbove(41), 21, 40);
    expect(RankingListRequest::GetAbove(15), 1, 14);
}

TEST(RankingListRequest, RejectsTruncatedResponses) {
    const auto list = RankingListRequest::Parse(
        R"({"info":{"t":45,"s":"2026/12/01","e":"2027/01/01","l":"now","c":3,"v":"5"},"myrank":{"u":"7","l":2},)"
        R"("rank":[{"u":"9","p":12,"r":1,"n":"あいうえおかきくけこさしすせそた","l":1}]})");
    ASSERT_TRUE(list);
    EXPECT_EQ(list->TotalRankingDataAmount, 45);
    EXPECT_EQ(list->MyRanking.LineNumber, 2);
    ASSERT_EQ(list->RankingList.size(), 1u);
    EXPECT_EQ(list->RankingList[0].PlayerName, "あいうえおかきくけこさしすせそ"); // truncated to this length
    // Empty objects are accepted for info and myrank, as the last check shows. But rank must be
    // present and an array of objects, and a value of the wrong type, like the text "45" for t,
    // fails the whole response.
    for (const char* const broken :
         {"", "[]", R"({"info":{},"myrank":{}})", R"({"info":{},"myrank":{},"rank":[1]})",
          R"({"info":{"t":"45"},"myrank":{},"rank":[]})", R"({"info":{},"myrank":{},"rank":{}})"})
        EXPECT_FALSE(RankingListRequest::Parse(broken)) << broken;
    EXPECT_TRUE(RankingListRequest::Parse(R"({"info":{},"myrank":{},"rank":[]})"));
}

class RankingPage : public MenuFixture {
protected:
    static inline const DateTime date{2026, 4, 1, 12}; // rankings are monthly, so this isn't the end of a month

    RankingPage() : MenuFixture("ranking", false, {}, date) {}

    void Score(std::int32_t player, std::int32_t points, std::int64_t time = 0) {
        server::RankingScore score;
        score.points = points;
        score.time = time;
        // The key uses the same date as the fixture, so the score lands in the month that the page
        // displays.
        server::Store(services / "characters.db")
            .Put(server::rankingShelf, server::GetRankingMonth(1, date), player, score);
    }
    void AddOthers(std::int32_t count) { // each player has ten points less than the previous one
        server::Store store(services / "characters.db");
        // Digger 1 gets 9990 points and Digger 45 gets 9550, so without other scores, the number
        // in a name is also its line.
        for (std::int32_t i = 1; i <= count; ++i) {
            PlayerStatusPacket status;
            status.name = "Digger " + std::to_string(i);
            store.Put(server::statusShelf, 9000 + i, 9000 + i, status);
            Score(9000 + i, 10'000 - 10 * i);
        }
    }
    void Scroll(float from, float to) {
        driver->Press({400, from});
        for (int i = 1; i <= 10; ++i) {
            driver->Move({400, from + (to - from) * static_cast<float>(i) / 10});
            Pass(1);
        }
        Pass(10); // otherwise the list would keep scrolling
        driver->Release({400, to});
        Pass(10);
    }
    // y grows upwards, so a drag from 180 to 420 pulls the list up and reveals later lines. The
    // number of drags is limited, so a text that doesn't appear fails the test instead of blocking
    // it.
    void ScrollTo(const Label& text, bool isBelow = true) {
        for (int i = 0; i < 40 && !IsShown(text); ++i)
            isBelow ? Scroll(180, 420) : Scroll(420, 180);
        EXPECT_TRUE(IsShown(text)) << text.Describe();
    }
    void OpenRanking() {
        main->field->sceneDirector.TransitionNoticeBoardMode(1);
        Tap(GlobalData::masterDatas->masterRankingData->GetById(1)->categoryName);
        Pass(60);
    }
};

TEST_F(RankingPage, LoadsMoreLinesOnDemand) {
    Walk();
    AddOthers(45);
    const std::int32_t player = main->field->fieldContext.saveData->GetPlayer().id;
    Score(player, 9'695); // ranks the player after the 30th entry
    OpenRanking();
    Await("Digger 1");
    EXPECT_TRUE(IsShown("9695"));
    Picture("best");
    ScrollTo("Digger 21");
    ScrollTo("Digger 45");
    Picture("last");

    Tap(NoticeBoardMsgNo::RANKING_MSG_MY_RANK_BUTTON_MSG);
    Await("Digger 31");
    EXPECT_FALSE(IsShown("Digger 1"));
    Picture("mine");
    ScrollTo("Digger 12", false); // the client hasn't loaded these entries yet

    // The ranking changes meanwhile, so the list is reloaded.
    Score(9001, 20'000, date.ticks);
    // Loading further lines reveals the change, so scrolling goes on until the alert appears.
    ScrollTo(NoticeBoardMsgNo::RANKING_MSG_API_UPDATE_MSG);
    Picture("changed");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(NoticeBoardMsgNo::RANKING_MSG_POINT_TOP_BUTTON_MSG);
    Await("20000");
    Tap(closeText);
    Wait([&] { return IsWalking(); });

    // Without the service, the menu shows an error, and can be left.
    engine::ServiceAddress::Set("http://127.0.0.1:9");
    OpenRanking();
    Await(NoticeBoardMsgNo::RANKING_MSG_API_REQUEST_FAILED);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("unreachable");
    engine::ServiceAddress::Set(world.GetUrl());
    Tap(closeText);
    Wait([&] { return IsWalking(); });
}

TEST_F(RankingPage, CanBeUsedWithKeyboard) {
    Walk();
    AddOthers(25);
    KeyedMenu<NoticeBoardMain> board(main->field->sceneList.noticeBoard, *this);
    board->Start(main->field->fieldContext, 1, InputControlType::Keyboard);
    board.Await(GlobalData::masterDatas->masterRankingData->GetById(1)->categoryName);
    board.Press(engine::KeyCode::UpArrow, engine::KeyCode::Return); // selects the last page
    board.Await("Digger 1");
    for (int i = 0; i < 21; ++i)
        board.Press(engine::KeyCode::DownArrow);
    board.Await("Digger 21");
    board.Press(engine::KeyCode::Escape);
    board.Update(60);
    board.Press(engine::KeyCode::Escape);
    board.Update(200);
    EXPECT_TRUE(board->IsFinished());
}

} // namespace
} // namespace game
