/*
 * Plays the roulette table through its real menu, mostly against the test server, and checks that
 * the client's medal count agrees with the server's. The usual path is to set the wallet on the
 * server, log in again, walk to the casino hall, sit down, place bets by tapping the screen
 * positions of betting areas, and wait for the medal count to change. Bets leave the inventory's
 * count alone until the draw, so the tests can tell a bet on the table from a settled one. The
 * last but one test replaces the server by feeding events straight into a RouletteGame of its own.
 */
#include "camera/CameraManager.h"
#include "core/const/msgno/CasinoMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "data/rules/casino/RouletteUtility.h"
#include "engine/app/Application.h"
#include "engine/graphics/Camera.h"
#include "engine/net/RealtimePeer.h"
#include "field/Guest.h"
#include "field/MapManager.h"
#include "menus/MenuFixture.h"
#include "menus/casino/roulette/RouletteGame.h"
#include "net/NetworkCommandBuffer.h"
#include "net/ServerTime.h"
#include "net/message/activity/CasinoMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/chat/UILogWindowController.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

constexpr CasinoMsgNo betTitle = CasinoMsgNo::ROULETTE_TIMER_TITLE;

class Roulette : public MenuFixture {
protected:
    Roulette() : MenuFixture("roulette") {}

    // Writes the wallet on the server's side, so the client sees the new count only after ComeBack
    // has logged in again. The assertion ends just this helper when it fails; the calling test
    // still goes on.
    void WalkWithMedals(std::int32_t medals) {
        Walk();
        ChangeRecord(server::walletShelf, 0, [&](TradePacketParameter& wallet) { wallet.casinoMedal = medals; });
        ComeBack();
        ASSERT_EQ(GetMedals(), medals);
    }
    std::int32_t GetMedals() const { return GetInventory().casinoMedal.money; }
    // Opens the server's database anew on each call and reads the player's wallet, which gives a
    // count to compare with the client's copy from GetMedals.
    std::int32_t GetStoredMedals() const {
        return server::Store(services / "characters.db")
            .Get(server::walletShelf, main->field->fieldContext.saveData->GetPlayer().id)
            .casinoMedal;
    }

    // Does nothing if the player is already walking in the hall, so SitDown can follow an earlier
    // visit. Both conditions matter: the map id alone doesn't show that the player can move yet.
    void GoToCasino() {
        const auto isThere = [&] {
            return IsWalking() && main->field->fieldContext.mapManager->mapId == world::CasinoHall;
        };
        if (isThere())
            return;
        main->field->MapChangeForEvent(world::CasinoHall, {-5.6f, 0.02f, -2.5f}, 0);
        Wait(isThere);
        Pass();
    }
    // The first answer to Rosetta leads to the table. AwaitRound then holds the test until the
    // betting timer is shown, since the helpers that bet don't check for it themselves.
    void SitDown() {
        GoToCasino();
        Choose({world::Rosetta, 1});
        AwaitRound();
    }
    // Projects the spot on the table where chips for this bet lie into screen coordinates, so the
    // taps follow the camera and the game's own layout instead of fixed pixels.
    engine::Vector2 GetPlaceOf(BettingRule rule, std::int32_t index = 0) const { // screen position of the bet's chips
        const engine::Vector3 point = CameraManager::GetCamera().WorldToScreenPoint(
            RouletteUtility::GetCenterPositionByBettingRuleAndIndex(rule, index) +
            RouletteUtility::GetOffsetByBettingRuleForBetChip(rule) + engine::Vector3{0, 0, 0.01f});
        return {point.x, point.y};
    }
    void Point(BettingRule rule, std::int32_t index, const std::string& picture) { // shows the bet, then cancels it
        driver->Press(GetPlaceOf(rule, index));
        Pass(20);
        Picture(picture);
        driver->Move({640, 60});
        Pass(5);
        driver->Release({640, 60});
        Pass(20);
    }
    void Bet(BettingRule rule, std::int32_t index = 0) {
        driver->Tap(GetPlaceOf(rule, index));
        Pass(30);
    }
    // Covers every number exactly once: 1 to 36 each lie in one dozen, and 0 has its own bet.
    // Every draw therefore has one winning bet out of four, which limits the result to two
    // possible totals.
    void BetOnEverything() {
        for (const BettingRule dozen : {BettingRule::DozenFirst, BettingRule::DozenSecond, BettingRule::DozenThird})
            Bet(dozen);
        Bet(BettingRule::Single, 0);
    }
    void LowerStake(int steps) {
        for (int i = 0; i < steps; ++i) {
            TapAt(1040, 650);
            Pass(10);
        }
    }
    // Relies on the inventory's count staying unchanged while bets lie on the table. The bets must
    // not be able to break even: equal stakes on Red and Black would return the same count on any
    // number but 0, and the wait would miss the draw.
    void WaitForDraw(std::int32_t medals) {
        Wait([&] { return GetMedals() != medals; });
    }
    // Takes seven pictures: the start, the wheel, and then five more, numbered 0 to 4, with a
    // pause of 60 before each.
    void WatchRound(const std::string& name) { // takes screenshots of the visible part of a round
        Pass(20);
        Picture(name + "_start");
        Pass(60 * 3);
        Picture(name + "_wheel");
        for (int i = 0; i < 5; ++i) {
            Pass(60);
            Picture(name + "_" + std::to_string(i));
        }
    }
    // The pause after the title appears lets the table settle before the first tap.
    void AwaitRound(const Label& title = betTitle) {
        Await(title);
        Pass(40);
    }
    void Leave() {
        Tap(CasinoMsgNo::CASINO_GAME_EXIT);
        Picture("leave");
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Wait([&] { return IsWalking(); });
    }
};

TEST_F(Roulette, MedalsMatchBetsAndWins) {
    WalkWithMedals(500);
    const UILogWindowController& chat = *main->field->fieldContext.uiLogWindowController;
    // Sitting down shrinks the chat window, and leaving must restore the status it had before, so
    // that status is remembered here.
    const ChangingChatStatus chatBefore = chat.getChatStatus();
    SitDown();
    EXPECT_EQ(chat.getChatStatus(), ChangingChatStatus::Minimum);
    Picture("table");
    // Three steps bring the stake down to 5 medals, the value on which the totals after the draw
    // are based.
    LowerStake(3);
    Point(BettingRule::Red, 0, "red");
    Point(BettingRule::Corner, 11, "corner");
    // These bets are all cancelled below. If any of them survived the cancel button, the total
    // after the draw would not fit either expected value.
    for (int i = 0; i < 5; ++i)
        Bet(BettingRule::Single, 17);
    Bet(BettingRule::Red);
    Bet(BettingRule::Line, 3);
    Picture("bets");
    Tap(CasinoMsgNo::ROULETTE_CANCEL_BUTTON_TITLE);
    BetOnEverything();
    WaitForDraw(500);
    // Four bets of 5 cost 20 medals. A winning dozen pays 5 * 3 = 15 and leaves 495; a winning
    // zero pays 5 * 36 = 180 and leaves 660.
    EXPECT_TRUE(GetMedals() == 500 - 20 + 15 || GetMedals() == 500 - 20 + 180) << GetMedals();
    EXPECT_EQ(GetMedals(), GetStoredMedals());
    WatchRound("won");
    AwaitRound();
    Picture("next");

    std::int32_t medals = GetMedals();
    // A single number either loses the stake or pays 36 times as much, so the count changes
    // whatever is drawn. The picture's name "lost" just describes the likely case.
    Bet(BettingRule::Single, 7);
    WaitForDraw(medals);
    WatchRound("lost");
    medals = GetMedals();
    AwaitRound();
    // This bet is still open when the player leaves. It must cost nothing, neither in the client's
    // count nor after logging in again.
    Bet(BettingRule::Single, 7);
    Leave();
    EXPECT_EQ(chat.getChatStatus(), chatBefore);
    EXPECT_EQ(GetMedals(), medals);
    ComeBack();
    EXPECT_EQ(GetMedals(), medals);
}

// However the game is interrupted, the medals match the server's count.
TEST_F(Roulette, InterruptionKeepsTheServersMedalCount) {
    WalkWithMedals(100);
    SitDown();
    Bet(BettingRule::Red); // bets all medals
    // The first bet has used up all 100 medals, so this one brings up the message that is closed
    // below.
    Bet(BettingRule::Red);
    Picture("no_medals");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(CasinoMsgNo::ROULETTE_CANCEL_BUTTON_TITLE); // takes the medals back, so the player can bet them again
    EXPECT_TRUE(IsShown("100"));
    Bet(BettingRule::Black);
    EXPECT_FALSE(IsShown(CasinoMsgNo::CASINO_POPUP_NOT_ENOUGH_MEDAL_TITLE));
    // The table's display has already deducted the bet, while the inventory checked after the
    // disconnection still holds 100. The two counts differ until the draw.
    EXPECT_FALSE(IsShown("100"));
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("lost_connection");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetMedals(), 100);

    SitDown();
    LowerStake(1);
    Bet(BettingRule::Black);
    WaitForDraw(100);
    const std::int32_t medals = GetMedals();
    // One step down gives a stake of 25. Black pays double, so the count becomes 100 - 25 = 75 or
    // 100 - 25 + 50 = 125.
    EXPECT_TRUE(medals == 75 || medals == 125) << medals;
    ComeBack(); // logs in again before the ball has stopped
    EXPECT_EQ(GetMedals(), medals);
    GoToCasino(); // the table has been reset
    Picture("hall");
}

TEST_F(Roulette, IsPlayedWithOthers) {
    WalkWithMedals(300);
    Guest tom(world, "tom");
    {
        server::Store store(services / "characters.db");
        TradePacketParameter wallet = store.Get(server::walletShelf, tom.id);
        wallet.casinoMedal = 777;
        store.Put(server::walletShelf, tom.id, 0, wallet);
    }
    tom->requests.SendCasinoRouletteEnterReq();
    // The reply to entering names the room, which Tom's later bets and his exit have to refer to.
    const std::int32_t room = tom->Receive<CasinoRouletteEvent>().at(0).RoomInfo.roomId;
    const auto bet = [&](BettingRule rule, std::int32_t medals) {
        CasinoRouletteBetPointParameter point;
        point.rule = rule;
        point.betMedal = medals;
        tom->requests.SendCasinoRouletteBetReq(point, room);
        tom->Finish();
    };
    bet(BettingRule::Red, 137);
    SitDown();
    Picture("tom"); // Tom joined before the player
    {
        Guest ada(world, "ada"), ben(world, "ben");
        for (Guest* const guest : {&ada, &ben}) {
            (*guest)->requests.SendCasinoRouletteEnterReq();
            (*guest)->Finish();
        }
        Wait([&] { return IsShown("ada") && IsShown("ben"); });
        Picture("full");
    }
    Wait([&] { return !IsShown("ada") && !IsShown("ben"); }); // both players have disconnected
    bet(BettingRule::Black, 77);
    LowerStake(1);
    Bet(BettingRule::Black);
    // Tom started with 777 and has bet 137 and 77, so the table shows 777 - 137 - 77 = 563 before
    // the draw.
    Await("563"); // Tom's medals
    Picture("both");
    WaitForDraw(300);
    Await(CasinoMsgNo::ROULETTE_WAIT_NEXT_PLAY);
    Pass(15);
    Picture("reward");
    Tap(CasinoMsgNo::CASINO_GAME_EXIT); // the player can also leave during a round
    // Answering no keeps the player seated, which the wait for the next round below depends on.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    tom->requests.SendCasinoRouletteExitReq(room);
    tom->Finish();
    AwaitRound();
    EXPECT_FALSE(IsShown("tom"));
    Leave();
}

// The test acts as the table's server.
TEST_F(Roulette, HandlesWaitingAndServerErrors) {
    Walk();
    // This is a copy, so replacing its send buffer keeps this menu's requests away from the real
    // server without changing the field's own context. The buffer is declared outside the loop and
    // outlives each game that uses it.
    FieldContext context = main->field->fieldContext;
    NetworkCommandBuffer unsent;
    context.sendBuffer = &unsent;
    CasinoRouletteEvent event;
    event.Operation = CasinoRouletteOperationCode::Enter;
    for (const bool isRefused : {false, true}) {
        RouletteGame game(context);
        // The game here belongs to the test and not to the field, so nothing else updates it. Each
        // step advances the driver and then the game, and input needs such steps between press and
        // release to be noticed.
        const auto play = [&](int frames) {
            for (int i = 0; i < frames; ++i) {
                driver->Skip(1);
                game.Update();
            }
        };
        const auto await = [&](const Label& text) {
            // Gives up after 5000 steps, so a missing text fails the assertion instead of hanging
            // the test.
            for (int i = 0; i < 5000 && !IsShown(text); ++i) {
                game.OnRecvCasinoRouletteEvent(event); // ignored until the menu has sent its request
                play(1);
            }
            play(60);
            ASSERT_TRUE(IsShown(text)) << text.Describe();
        };
        event.Result = isRefused ? CasinoRouletteResult::FailureEnter : CasinoRouletteResult::Success;
        event.RoomInfo.roomState = CasinoRouletteRoomState::Reward;
        event.PlayerData.emplace(1).at(0).characterId = context.saveData->GetPlayer().id;
        if (isRefused) {
            await(CasinoMsgNo::ROULETTE_POPUP_FAILURE_ENTER_TITLE);
            Picture("refused");
            const engine::Vector2 button = *FindText(CommonMsgNo::COMMON_MSG_ALERT_OK);
            driver->Press(button);
            play(3);
            driver->Release(button);
        } else {
            await(CasinoMsgNo::ROULETTE_WAIT_PLAY_START);
            Picture("wait");
            CasinoRouletteEvent round = event;
            round.Operation = CasinoRouletteOperationCode::Retry;
            round.RoomInfo.rouletteBetTimeSeconds = 30;
            // Betting ends 30 seconds after the context's present server time. Moving that clock
            // on by the same 30 seconds below reaches the end at once, and the timer's title must
            // disappear.
            round.RoomInfo.endTime.ticksOfUniversalTime =
                ServerTime::ServerTimeToUtcTime(context.serverDateTime).ticks + 30 * DateTime::TicksPerSecond;
            game.OnRecvCasinoRouletteEvent(round);
            play(60);
            EXPECT_TRUE(IsShown(betTitle));
            context.serverDateTime.ticks += 30 * DateTime::TicksPerSecond; // the client was paused for 30 seconds
            play(5);
            EXPECT_FALSE(IsShown(betTitle));
            CasinoRouletteEvent exit = event;
            exit.Operation = CasinoRouletteOperationCode::Exit;
            game.OnRecvCasinoRouletteEvent(exit);
        }
        play(120);
        EXPECT_TRUE(game.IsFinished());
    }
}

TEST_F(Roulette, WorksInEnglish) {
    WalkInEnglish();
    ChangeRecord(server::walletShelf, 0, [&](TradePacketParameter& wallet) { wallet.casinoMedal = 40; });
    ComeBack();
    GoToCasino();
    // The second answer explains the rules on three pages, each closed with its own OK; the first
    // one, used by SitDown, opens the table.
    Touch(world::Rosetta, Answer{world::Rosetta, 2});
    Picture("english_question");
    Tap(Answer{world::Rosetta, 2});
    for (const std::string page : {"1", "2", "3"}) {
        Pass();
        Picture("english_rules_" + page);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    }
    SitDown();
    Bet(BettingRule::DozenFirst);
    Picture("english_bets");
    WaitForDraw(40);
    WatchRound("english");
    AwaitRound(); // taps are ignored while the screen fades, and the ball rolls for a random time
    // Repeats the steps of Leave so that the English dialog gets a picture name of its own.
    Tap(CasinoMsgNo::CASINO_GAME_EXIT);
    Picture("english_leave");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return IsWalking(); });
}

} // namespace
} // namespace game
