/*
 * Tests the rules for counting a hand, and then whole games at the casino table against the
 * server. The shoe is stacked in the server's record before a bet, so every hand and every payout
 * is known in advance. Wallet changes are also made on the server, and the player logs in again to
 * receive them. Further tests cover repeated games, running out of medals, English texts, and
 * games that the player leaves or that lose the connection.
 */
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "core/const/msgno/CasinoMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "data/rules/casino/BlackjackHandSum.h"
#include "engine/app/Application.h"
#include "engine/net/RealtimePeer.h"
#include "field/MapManager.h"
#include "menus/MenuFixture.h"
#include "server/game/Blackjack.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <vector>

namespace game {
namespace {

std::vector<CasinoCardParameter> MakeCards(const std::vector<std::int32_t>& numbers) {
    std::vector<CasinoCardParameter> cards;
    for (const std::int32_t number : numbers) {
        cards.emplace_back().number = number;
        // The size already includes the new card, so the suits run 2, 3, 4, 1 and then repeat.
        // They stay within 1 to 4.
        cards.back().suit = static_cast<CasinoCardSuit>(cards.size() % 4 + 1);
    }
    return cards;
}

// The hard sum counts each ace as one, and the soft sum counts a single ace as eleven. Ace and
// king give 11 and 21. Two aces and a nine also give 11 and 21, as a second eleven would exceed
// 21.
TEST(BlackjackHandSum, CountsOneAceAsElevenWhereItCan) {
    // The soft sum is -1 if the hand has no ace or if the eleven would go past 21. Ace, king and
    // queen make 21 hard, but 31 soft, so no soft sum remains.
    constexpr std::int32_t ace = 1, queen = 12, king = 13, none = -1;
    const struct {
        std::vector<std::int32_t> hand;
        std::int32_t hard, soft;
    } sums[] = {{{}, 0, none},          {{ace, king}, 11, 21},       {{ace, king, queen}, 21, none},
                {{ace, ace}, 2, 12},    {{ace, ace, 9}, 11, 21},     {{10, 6, king}, 26, none},
                {{ace, 5, ace}, 7, 17}, {{ace, 10, 10, 5}, 26, none}};
    for (const auto& [hand, hard, soft] : sums) {
        const BlackjackHandSum sum(MakeCards(hand));
        EXPECT_EQ(sum.hard, hard) << testing::PrintToString(hand);
        EXPECT_EQ(sum.soft, soft) << testing::PrintToString(hand);
    }
}

class BlackjackGames : public MenuFixture {
protected:
    BlackjackGames() : MenuFixture("blackjack") {}

    std::int32_t GetMedals() const { return GetInventory().casinoMedal.money; }
    // Reads the server's database, whereas GetMedals reads what the client believes. Comparing
    // both shows whether they agree.
    std::int32_t GetStoredMedals() {
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        return server::Store(services / "characters.db").Get(server::walletShelf, playerId).casinoMedal;
    }
    std::int32_t GetMap() const { return main->field->fieldContext.mapManager->mapId; }

    void WalkToTheTable(std::int32_t medals) {
        Walk();
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) { wallet.casinoMedal = medals; });
        // The wallet was changed on the server behind the client's back, and a new login brings
        // the new amount to the client.
        ComeBack();
        main->field->MapChangeForEvent(world::CasinoHall, {0, 0.02f, 6}, 180);
        Wait([&] { return IsWalking() && GetMap() == world::CasinoHall; });
        SitDown();
    }
    void SitDown() {
        Choose({world::Jasper, 1});
        Await(CasinoMsgNo::CASINO_GAME_EXIT);
        Pass(60);
    }
    // Each tap adds one chip, whose value depends on the player's medals: with 100 medals a single
    // tap stakes 100.
    void Bet(int times = 1) {
        for (int i = 0; i < times; ++i) {
            TapAt(640, 547);
            Pass(5);
        }
    }
    // Stacks the next cards: two for the player, two for the dealer, and then those to be drawn.
    void StackShoe(std::vector<std::int32_t> numbers) {
        // The parameter is a copy, so it can be padded and reversed here.
        numbers.resize(60, 2); // enough for several games
        // The cards are dealt from the end of the shoe. For 10, 6, 9, 8, 5 the shoe ends in 5, 8,
        // 9, 6, 10, so the player's first 10 is on top.
        std::ranges::reverse(numbers);
        ChangeRecord(server::blackjackShelf, 0,
                     [&](server::BlackjackTable& table) { table.shoe = MakeCards(numbers); });
    }
    void WaitForResult() {
        Wait([&] {
            driver->Tap({640, 300}); // closes the message
            return IsShown(CasinoMsgNo::BLACKJACK_BUTTON_RESULT_NEGATIVE);
        });
    }
};

TEST_F(BlackjackGames, PlayerWithoutMedalsCanStartFromTheVillage) {
    Walk();
    main->field->leaderCharacter->SetPosition({4.6f, 0.02f, -15.4f});
    main->field->leaderCharacter->SetRotation(engine::Quaternion::Euler({0, -48, 0}));
    CameraManager::GetCameraField().SetCameraHeadOnPosition();
    Pass(90);
    Picture("door");
    // Standing at this spot is enough to change the map; nothing has to be tapped.
    main->field->leaderCharacter->SetPosition({7.7f, 0.02f, -18.7f});
    Wait([&] { return IsWalking() && GetMap() == world::CasinoHall; });
    Pass(60);
    Picture("hall");
    Touch(world::Penny, Answer{world::Penny, 1});
    Picture("penny");
    Tap(Answer{world::Penny, 1});
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // The player came without medals, so these 50 are a gift from the conversation.
    Wait([&] { return GetMedals() == 50; });
    Wait([&] {
        driver->Tap({640, 300});
        return IsWalking();
    });
    SitDown();
    Picture("bet");
    // The player holds 16 against the dealer's 17, and has to draw the 5 to win with 21.
    StackShoe({10, 6, 9, 8, 5});
    driver->Press({640, 120}); // with 50 medals, a chip is worth 25
    driver->Skip(62);          // holding a chip for a second adds one, and releasing it adds none
    driver->Release({640, 120});
    Pass(5);
    Picture("staked");
    Tap(CasinoMsgNo::BLACKJACK_BUTTON_BET_POSITIVE);
    Await(CasinoMsgNo::BLACKJACK_BUTTON_GAME_POSITIVE);
    Picture("turn");
    Tap(CasinoMsgNo::BLACKJACK_BUTTON_GAME_POSITIVE);
    // The won stake of 25 is added to the 50 medals.
    Wait([&] { return GetMedals() == 75; });
    Pass(60);
    Picture("won");
    WaitForResult();
    Picture("again");
    Tap(CasinoMsgNo::CASINO_GAME_EXIT);
    Picture("leave");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return IsWalking(); });
    Pass(60);
    Picture("back");
}

TEST_F(BlackjackGames, CanBePlayedRepeatedly) {
    WalkToTheTable(100);
    // The games take their cards one after another from the same shoe, so a hand that uses more or
    // fewer cards than planned shifts all later ones.
    StackShoe({1, 13, 10, 7,      // player: blackjack
               10, 9, 10, 9,      // player and dealer: 19, a draw
               10, 6, 10, 7, 9,   // player: bust
               10, 8, 10, 6, 3}); // dealer: draws to 19
    Bet();
    Tap(CasinoMsgNo::BLACKJACK_BUTTON_BET_POSITIVE);
    WaitForResult();
    // A blackjack pays one and a half times the stake: 100 + 150 = 250.
    EXPECT_EQ(GetMedals(), 250);
    Picture("blackjack");
    // This button starts the next game with the same stake, which is why no bet is placed before
    // the cards appear.
    Tap(CasinoMsgNo::BLACKJACK_BUTTON_RESULT_NEGATIVE);
    Await(CasinoMsgNo::BLACKJACK_BUTTON_GAME_NEGATIVE);
    Tap(CasinoMsgNo::BLACKJACK_BUTTON_GAME_NEGATIVE);
    WaitForResult();
    EXPECT_EQ(GetMedals(), 250);
    Tap(CasinoMsgNo::BLACKJACK_BUTTON_RESULT_NEGATIVE);
    Await(CasinoMsgNo::BLACKJACK_BUTTON_GAME_POSITIVE);
    Tap(CasinoMsgNo::BLACKJACK_BUTTON_GAME_POSITIVE);
    WaitForResult();
    // The player draws a 9 to 16 and reaches 25, which costs the stake of 100.
    EXPECT_EQ(GetMedals(), 150);
    Picture("bust");
    // This button returns to the betting screen instead. The bet cannot be confirmed there until a
    // chip has been placed.
    Tap(CasinoMsgNo::BLACKJACK_BUTTON_RESULT_POSITIVE);
    EXPECT_FALSE(IsShown(CasinoMsgNo::BLACKJACK_BUTTON_BET_POSITIVE));
    Bet(3);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK); // closes the message that all medals are already staked
    Tap(CasinoMsgNo::BLACKJACK_BUTTON_BET_POSITIVE);
    Await(CasinoMsgNo::BLACKJACK_BUTTON_GAME_NEGATIVE);
    // The player stands on 18, and the dealer draws 3 to 16 and wins with 19. All 150 medals were
    // staked, so none are left.
    Tap(CasinoMsgNo::BLACKJACK_BUTTON_GAME_NEGATIVE);
    Wait([&] {
        driver->Tap({640, 300});
        return IsShown(CasinoMsgNo::CASINO_POPUP_NOT_ENOUGH_MEDAL_TITLE);
    });
    EXPECT_EQ(GetMedals(), 0);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // Without medals the player has to leave the table once the message is closed.
    Wait([&] { return IsWalking(); });
}

TEST_F(BlackjackGames, WorkInEnglish) {
    // Set before the login, so the whole session uses English texts.
    engine::Application::SetSystemLanguage(engine::SystemLanguage::English);
    WalkToTheTable(1'000);
    StackShoe({1, 6, 10, 10, 5});
    Picture("english_bet");
    Bet();
    Picture("english_staked");
    Tap(CasinoMsgNo::BLACKJACK_BUTTON_BET_POSITIVE);
    Await(CasinoMsgNo::BLACKJACK_BUTTON_GAME_POSITIVE);
    Picture("english_turn");
    Tap(CasinoMsgNo::BLACKJACK_BUTTON_GAME_NEGATIVE);
    // The player stands with ace and 6, at most 17, against the dealer's 20. One tap had staked
    // all 1,000 medals.
    Wait([&] { return GetMedals() == 0; });
    Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("english_lost");
}

// If the player leaves or loses the connection, the dealer finishes the game with the player's current hand.
TEST_F(BlackjackGames, InterruptedGameIsFinishedByTheDealer) {
    WalkToTheTable(100);
    // The player stands at 20 while the dealer has 16 and must draw the 8, which makes 24. Each
    // finished game therefore adds 100 medals. The shoe is stacked anew each time, since the
    // previous game has used its cards.
    const auto begin = [&] {
        StackShoe({10, 10, 10, 6, 8});
        Bet();
        Tap(CasinoMsgNo::BLACKJACK_BUTTON_BET_POSITIVE);
        Await(CasinoMsgNo::BLACKJACK_BUTTON_GAME_NEGATIVE);
    };
    begin();
    for (const bool isAsked : {true, false}) { // the first key press opens the prompt, and the second answers no
        driver->PressKey(engine::KeyCode::Escape);
        Pass(45);
        EXPECT_EQ(IsShown(CasinoMsgNo::CASINO_GAME_EXIT_POPUP_TITLE), isAsked);
    }
    Tap(CasinoMsgNo::CASINO_GAME_EXIT);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return IsWalking(); });
    // The player left in the middle of the game, yet the win is paid.
    EXPECT_EQ(GetMedals(), 200);

    SitDown();
    begin();
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    // The game was also finished after the lost connection, and the player is back in the same
    // hall.
    EXPECT_EQ(GetMedals(), 300);
    EXPECT_EQ(GetMap(), world::CasinoHall);

    SitDown();
    begin();
    ComeBack();
    EXPECT_EQ(GetMedals(), 400);
    // After a new login, the client and the database have to agree on the third win.
    EXPECT_EQ(GetStoredMedals(), 400);
}

} // namespace
} // namespace game
