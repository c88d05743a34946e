/*
 * Plays the slot machine on screen and compares three views of the medals: the header, the
 * client's inventory and the server's record. The fixture prepares wallet, mode and bonus games on
 * the server, then logs in again and moves to the casino. Sit, PullLever, StopReels and GetUp form
 * one round and have to be called in that order; Play combines the two in the middle. Other tests
 * interrupt a game by a logout, a lost connection or closing time, and the last ones check the
 * history graph and the English texts.
 */
#include "core/const/msgno/CasinoMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "engine/app/Application.h"
#include "engine/net/RealtimePeer.h"
#include "field/MapManager.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/MenuFixture.h"
#include "menus/casino/slot/CasinoSlotTypeA1.h"
#include "menus/casino/slot/SlotMain.h"
#include "menus/casino/slot/UISlotMenu.h"
#include "net/message/activity/CasinoMessages.h"
#include "server/game/Slots.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

using Machine = CasinoSlotTypeA1;
using Mode = SlotUtility::Mode;

constexpr std::uint8_t seat = 3;

class SlotMachines : public MenuFixture {
protected:
    // Opens the casino around the clock before the player enters, so the result does not depend on
    // the time of day.
    SlotMachines() : MenuFixture("slot") { SetHours(0, 0); }

    // Equal values keep the casino open, while 0 and 24 keep it closed all day. Closing time comes
    // first in the parameters.
    void SetHours(std::int32_t closes, std::int32_t opens) {
        server::CasinoHours hours;
        hours.closes = closes;
        hours.opens = opens;
        server::Store(services / "characters.db").Put(server::casinoHoursShelf, 0, 0, hours);
    }
    void WalkWithMedals(std::int32_t medals, Mode mode = Mode::Normal, std::int32_t bonusGames = 0) {
        Walk();
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) { wallet.casinoMedal = medals; });
        ChangeRecord(server::slotPlayShelf, 0, [=](server::SlotPlay& play) {
            play.mode = play.won = static_cast<std::uint8_t>(mode);
            play.bonusGames = bonusGames;
        });
        // The records were changed on the server, so the client needs a new login to take over the
        // wallet and the saved mode.
        ComeBack();
        main->field->MapChangeForEvent(world::CasinoHall, {0, 0.02f, 0}, 180);
        Wait([&] { return IsWalking() && main->field->fieldContext.mapManager->mapId == world::CasinoHall; });
    }
    server::SlotPlay GetPlay() {
        server::SlotPlay kept;
        // Reads the record through the same helper that edits it. The callback takes a constant
        // reference and just copies.
        ChangeRecord(server::slotPlayShelf, 0, [&](const server::SlotPlay& play) { kept = play; });
        return kept;
    }
    std::int32_t GetKeptMedals() {
        std::int32_t medals = 0;
        ChangeRecord(server::walletShelf, 0, [&](const TradePacketParameter& wallet) { medals = wallet.casinoMedal; });
        return medals;
    }
    std::int32_t GetMedals() const { return GetInventory().casinoMedal.money; }

    SlotMain& GetScene() const { return *main->field->sceneList.slotMain; }
    // The cast is unchecked and the scene must already have its machine, so this is for use after
    // sitting down.
    const Machine& GetMachine() const { return static_cast<const Machine&>(*GetScene().GetMachine()); }
    void Sit() {
        main->field->sceneDirector.TransitionSlotMode(seat);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Wait([&] { return GetScene().GetState() == SlotMain::State::Update; });
        Pass(20);
    }
    void TouchScreen() {
        driver->Tap({640, 60});
        driver->Skip(3);
    }
    void PullLever() { // taps repeatedly, as a fanfare may still be playing
        Wait([&] {
            TouchScreen();
            return GetMachine().GetState() != Machine::State::Wait;
        });
        // The lever is pulled at once, but the first reel can be stopped only when the machine no
        // longer waits.
        Wait([&] { return GetMachine().GetState() == Machine::State::Stop1 && !GetMachine().IsWait(); });
    }
    void StopReels() {
        // Taps once the machine accepts input, until all three reels have stopped. The comparisons
        // rely on the order in which the states are declared. A machine that is already back in
        // Wait counts as stopped too.
        Wait([&] {
            if (GetMachine().GetState() <= Machine::State::Stop3 && !GetMachine().IsWait())
                TouchScreen();
            return GetMachine().GetState() >= Machine::State::EndWait ||
                   GetMachine().GetState() == Machine::State::Wait;
        });
        Wait([&] { return GetMachine().GetState() == Machine::State::Wait; });
        Settle();
    }
    // The amount is measured after the stake has been taken, so it is the payout and not the net
    // result. If the header falls from 1,000 to 990 and ends at 1,005, this returns 15.
    std::int32_t Play() { // returns the change in medals
        const std::int32_t before = GetScene().GetMenu().medalHeader.GetDisPlayMedalNum();
        PullLever();
        // Equality is allowed, so a game that takes no stake passes as well.
        EXPECT_LE(GetScene().GetMenu().medalHeader.GetDisPlayMedalNum(), before);
        const std::int32_t left = GetScene().GetMenu().medalHeader.GetDisPlayMedalNum();
        StopReels();
        const std::int32_t now = GetScene().GetMenu().medalHeader.GetDisPlayMedalNum();
        // After each game, the header, the client and the server have to show the same amount.
        EXPECT_EQ(now, GetMedals());
        EXPECT_EQ(now, GetKeptMedals());
        return now - left;
    }
    void GetUp() {
        Tap(CasinoMsgNo::CASINO_GAME_EXIT);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Wait([&] { return IsWalking(); });
    }
};

TEST_F(SlotMachines, MedalsMatchTheServer) {
    WalkWithMedals(2000);
    Choose({world::Otto, 1});
    Await(CommonMsgNo::COMMON_MSG_ALERT_NO);
    Pass();
    Picture("question");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    Wait([&] { return IsWalking(); });
    Sit();
    Picture("ready");
    // Writing a text must not be taken for a pull of the lever.
    Write("I feel lucky.");
    EXPECT_EQ(GetMachine().GetState(), Machine::State::Wait);
    PullLever();
    Picture("turning");
    StopReels();
    bool hasWon = false, hasLost = false;
    // The outcome is not fixed, so the test plays until it has seen both a win and a loss. After
    // 150 games without both it fails.
    for (int game = 0; game < 150 && !(hasWon && hasLost); ++game) {
        const std::int32_t payOut = Play();
        if (payOut > 0 && !hasWon) {
            Pass(10);
            Picture("win");
        }
        (payOut > 0 ? hasWon : hasLost) = true;
    }
    EXPECT_TRUE(hasWon && hasLost);
    EXPECT_TRUE(IsShown(std::to_string(GetMedals() - 2000))) << "the counter's balance since the player sat down";
    for (const char* page : {"summary", "no_history", "graph"}) {
        Tap(CasinoMsgNo::SLOT_NEXT_BUTTON);
        Picture(page);
    }
    Tap(CasinoMsgNo::SLOT_NEXT_BUTTON);
    Tap(CasinoMsgNo::CASINO_GAME_EXIT);
    Picture("leaving");
    EXPECT_TRUE(IsShown(GetText(CasinoMsgNo::SLOT_POPUP_EXIT, GetMedals() - 2000)));
    driver->PressKey(engine::KeyCode::Escape); // selects "no" instead of opening another prompt
    Pass();
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_YES));
    // The machine still works after the player has decided to stay.
    Play();
    // Neither getting up nor a new login may change the amount.
    const std::int32_t medals = GetMedals();
    GetUp();
    EXPECT_EQ(GetMedals(), medals);
    ComeBack();
    EXPECT_EQ(GetMedals(), medals);
}

TEST_F(SlotMachines, BonusContinuesAfterALogin) {
    WalkWithMedals(1000, Mode::BonusWait, 3);
    Sit();
    // The bonus was won earlier but has yet to begin, and the number of games until then varies.
    // The limit keeps the test from running forever.
    for (int game = 0; game < 100 && GetMachine().GetMode() != Mode::Bonus; ++game)
        Play();
    ASSERT_EQ(GetMachine().GetMode(), Mode::Bonus);
    Pass(30);
    Picture("bonus_begins");
    EXPECT_GE(Play(), 50);
    Picture("bonus");
    PullLever(); // the reels are still spinning when the player logs out
    ComeBack();
    EXPECT_EQ(GetMedals(), GetKeptMedals());
    // Of three bonus games, one was played and one was just started. The second counts as used
    // although its reels never stopped.
    EXPECT_EQ(GetPlay().bonusGames, 1);
    Sit();
    // After the login the machine has to enter the bonus again before the last game can be played.
    for (int game = 0; game < 100 && GetMachine().GetMode() != Mode::Bonus; ++game)
        Play();
    EXPECT_GE(Play(), 50);
    // The third game was the last, so the machine returns to its normal mode.
    EXPECT_EQ(GetMachine().GetMode(), Mode::Normal);
    Tap(CasinoMsgNo::SLOT_NEXT_BUTTON);
    Tap(CasinoMsgNo::SLOT_NEXT_BUTTON);
    Picture("history");
    GetUp();
}

TEST_F(SlotMachines, LostConnectionCostsNoMedals) {
    WalkWithMedals(500);
    Sit();
    PullLever();
    // Read while the reels are still spinning. The server has already settled the game by then, so
    // this amount must also be the final one.
    const std::int32_t kept = GetKeptMedals();
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    Wait([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetMedals(), kept);
    Sit(); // the seat is available again
    Play();
    GetUp();
}

TEST_F(SlotMachines, ExplainWhyNoGameIsPossible) {
    // One medal less than a game costs. Sitting down is still possible, but playing is not.
    WalkWithMedals(server::slotCost - 1);
    SetHours(0, 24);
    main->field->sceneDirector.TransitionSlotMode(seat);
    Await(CasinoMsgNo::SLOT_POPUP_CLOSED);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    SetHours(0, 0);
    main->field->sceneDirector.TransitionSlotMode(seat);
    Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
    CasinoSlotEvent closing;
    closing.Operation = CasinoSlotOperationCode::OutsideBusinessHoursInfo;
    // Hands the closing notice directly to the scene while the question is still open.
    GetScene().OnRecvCasinoSlotEvent(closing); // before the player has sat down
    Await(CasinoMsgNo::SLOT_POPUP_CLOSING);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    Sit();
    // The attempt to play brings up the message, and closing it makes the player get up.
    TouchScreen();
    Await(CasinoMsgNo::CASINO_POPUP_NOT_ENOUGH_MEDAL_TITLE);
    Pass();
    Picture("poor");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    Sit();
    Tap(CasinoMsgNo::SLOT_HELP_BUTTON);
    Wait([&] { return GetScene().GetState() == SlotMain::State::Help; });
    SetHours(0, 24); // closes the casino, and therefore the help page
    Wait([&] { return GetScene().GetState() == SlotMain::State::EnterError; });
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
}

TEST_F(SlotMachines, DrawMedalHistoryGraph) {
    using Graph = LegacyUISlotSlumpGraph;
    Walk();
    const auto make = [&] {
        return Graph(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(),
                     *main->field->fieldContext.uiCreator);
    };
    Graph graph = make();
    // Rows count from the line of zero medals, so losses have negative rows.
    const auto isDrawn = [&](int column, int row) {
        return graph.GetPixel(Graph::GraphStartX + column, Graph::GraphStartY + row) == Graph::DotColor;
    };
    graph.AddDiff(-1500);
    // The values are balances, not changes. At the first scale, 64 rows stand for 3,000 medals, so
    // -1,500 lies at row -32.
    EXPECT_TRUE(isDrawn(0, -32));
    graph.AddDiff(1500);
    // The line climbs within column 1, which is filled from row -31 to 32.
    EXPECT_TRUE(isDrawn(1, 32) && isDrawn(1, -31) && !isDrawn(1, -32)); // the lines are joined without a gap
    graph.AddDiff(4500);                                                // exceeds the graph's height
    EXPECT_EQ(graph.GetDiffLine(), 6000);
    // With 6,000 medals per 64 rows the older points move as well: -1,500 to -16, 1,500 to 16, and
    // 4,500 to 48.
    EXPECT_TRUE(isDrawn(0, -16) && isDrawn(1, 16) && isDrawn(2, 48));
    graph.AddDiff(30'000); // outside of the graph even after scaling
    EXPECT_EQ(graph.GetDiffLine(), 9000);
    // At 9,000 medals per 64 rows this balance would lie at row 213, so the line is cut off at the
    // edge.
    EXPECT_TRUE(isDrawn(3, 85));

    // Starts with an empty graph at the first scale. The balances then alternate between 0 and
    // 3,000.
    graph = make();
    for (int game = 0; game < 256; ++game)
        graph.AddDiff(game % 2 ? 3000 : 0);
    EXPECT_EQ(graph.GetGameCount(), 256);
    graph.AddDiff(0);
    EXPECT_EQ(graph.GetGameCount(), 512); // two games per point of the graph
    // The 256 games now fill columns 0 to 127. Each shows the mean of its pair, 1,500, which is
    // row 32. Game 257 opens column 128, where the line falls to zero and passes row 1.
    EXPECT_TRUE(isDrawn(127, 32) && isDrawn(128, 1) && !isDrawn(129, 0));
    graph.AddDiff(0);
    // This game completes the pair of column 128, so the next column is still empty.
    EXPECT_FALSE(isDrawn(129, 0));
    graph.AddDiff(0);
    // The first game of a pair is already drawn, without waiting for the second.
    EXPECT_TRUE(isDrawn(129, 0));
}

TEST_F(SlotMachines, WorkInEnglish) {
    // The language has to be set before the login, so that all texts of the session are English.
    engine::Application::SetSystemLanguage(engine::SystemLanguage::English);
    WalkWithMedals(1000);
    main->field->sceneDirector.TransitionSlotMode(seat);
    Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Pass();
    Picture("en_question");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return GetScene().GetState() == SlotMain::State::Update; });
    Play();
    Picture("en_ready");
    Tap(CasinoMsgNo::SLOT_NEXT_BUTTON);
    Picture("en_summary");
    Tap(CasinoMsgNo::CASINO_GAME_EXIT);
    Picture("en_leaving"); // the test ends while this prompt is open
}

} // namespace
} // namespace game
