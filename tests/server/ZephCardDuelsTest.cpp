/*
 * Lets two clients play card duels on a running server, from the invitation to the reward. The
 * helpers have to be called in the order of a match: Agree, ChooseDecks, then Play, with
 * AskForTurn between two turns but not after the last one. The server takes its time from the
 * fixture, so a time limit passes when AwaitLate moves the clock. Receiving consumes events, and
 * the helpers depend on that when they expect exactly one event for a step.
 */
#include "data/master/MasterDatas.h"
#include "data/master/card/MasterZephCardData.h"
#include "net/GameServerFixture.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/ZephMessages.h"

#include <functional>

namespace game {
namespace {

using Operation = ZephCardBattleOperationCode;
using Result = ZephCardBattleResult;

// Cards with higher IDs are better.
void AddDuelCards(MasterDatas& tables) {
    // All four values equal the ID, so the card with the higher ID wins a turn and equal cards
    // draw.
    for (std::int32_t id = 1; id <= 60; ++id) {
        ZephCardData& card = tables.masterZephCardData->records.emplace_back();
        card.id = id;
        card.rarity = RareClass::Normal;
        card.elementalType = ZephCardElementalType::Wind;
        card.fire = card.water = card.earth = card.wind = id;
    }
}

// Mira challenges Tom. Both have the same deck.
class ZephCardDuels : public testing::Test {
protected:
    ZephCardDuels() { Open(); }
    // Starts the server, or restarts it on the same folder, so that stored characters and cards
    // are still there. The clients are closed before the server they are connected to. The IDs are
    // looked up last, when both characters have entered.
    void Open() {
        mira.reset();
        tom.reset();
        server.reset();
        server::GameServerOptions options;
        options.addRows = AddDuelCards;
        options.clock = [this] { return time.load(); };
        server.emplace(folder, options);
        Enter(mira, "mira");
        Enter(tom, "tom");
        const server::Store store(folder / "characters.db");
        miraId = *store.FindCharacter("mira");
        tomId = *store.FindCharacter("tom");
    }
    void Enter(std::optional<FieldPlayer>& player, const char* name) {
        player.reset();
        player.emplace(*server, name).requests.SendEnterField(121);
        player->Finish();
    }

    // Takes all duel events that the client holds and keeps those of one operation. The others are
    // lost, so a test that needs them must ask for them first.
    static std::vector<ZephCardBattleEvent> Receive(FieldPlayer& player, Operation operation) {
        std::vector<ZephCardBattleEvent> events = player.Receive<ZephCardBattleEvent>();
        std::erase_if(events, [=](const ZephCardBattleEvent& event) { return event.Operation != operation; });
        return events;
    }
    static ZephCardBattleEvent ReceiveOne(FieldPlayer& player, Operation operation) {
        const auto events = Receive(player, operation);
        EXPECT_EQ(events.size(), 1u) << static_cast<int>(operation);
        // Returning an empty event lets the test go on after the failed count has been reported,
        // instead of reading past the end of the list.
        return events.empty() ? ZephCardBattleEvent() : events[0];
    }
    ZephCardBattleEvent AwaitLate(FieldPlayer& player, Operation operation) { // returns the event sent at the timeout
        // Requests sent so far have to be finished before the clock jumps, or they would count as
        // late themselves.
        player.Finish();
        time = time + 100;
        std::vector<ZephCardBattleEvent> events;
        EXPECT_TRUE(
            NetworkPlayer::WaitFor([&] { events = Receive(player, operation); }, [&] { return !events.empty(); }));
        return events.empty() ? ZephCardBattleEvent() : events[0];
    }
    static bool IsCalledOff(const ZephCardBattleEvent& event) { return event.Result == Result::BattleCancel; }
    std::size_t CountCards(FieldPlayer& player) {
        player.requests.SendZephCardBattleReceiveCardListReq();
        return ReceiveOne(player, Operation::ReceiveCardList).CardIds.size();
    }

    void Agree(ZephCardBattleRule rule = ZephCardBattleRule::Open) {
        mira->requests.SendZephCardBattleInviteReq(tomId, rule, false);
        mira->Finish();
        tom->requests.SendZephCardBattleInviteResultReq(miraId, true);
        const ZephCardBattleEvent answer = ReceiveOne(*tom, Operation::BattleInviteResult);
        EXPECT_TRUE(answer.Result == Result::Success && answer.InviteParam.isAccept);
        mira->Finish();
        // Drops what Mira has heard about the invitation, so that the later steps find just their
        // own events.
        mira->heard.clear();
    }
    void ChooseDecks() {
        for (FieldPlayer* const player : {&*mira, &*tom}) {
            player->requests.SendZephCardBattleDeckSelectionReq(0);
            player->Finish();
        }
        const ZephCardBattleEvent start = ReceiveOne(*mira, Operation::DeckSelection);
        // Mira has sent the invitation, so she is blue. The first entry of CardIds and of
        // ActionParam in the results of a turn is hers, too.
        EXPECT_EQ(start.BattleColor, ZephCardBattleColor::Blue);
        EXPECT_EQ(ReceiveOne(*tom, Operation::DeckSelection).BattleColor, ZephCardBattleColor::Red);
        cards = start.Decks.at(0).cardIds;
        EXPECT_EQ(cards, start.Decks.at(1).cardIds);
    }
    ZephCardBattleEvent Play(std::int32_t mirasCard, std::int32_t tomsCard) {
        mira->requests.SendZephCardBattleCardSelectionReq(mirasCard);
        mira->Finish();
        tom->requests.SendZephCardBattleCardSelectionReq(tomsCard);
        tom->Finish();
        // Both players are told the result. Tom's copy is removed here, so that it doesn't turn up
        // in a later check.
        Receive(*tom, Operation::CardSelection);
        return ReceiveOne(*mira, Operation::CardSelection);
    }
    void AskForTurn() {
        for (FieldPlayer* const player : {&*mira, &*tom}) {
            player->requests.SendZephCardBattleBattleJudgeReq();
            player->Finish();
        }
        EXPECT_EQ(ReceiveOne(*mira, Operation::BattleJudg).EndTime.ticksOfUniversalTime,
                  ReceiveOne(*tom, Operation::BattleJudg).EndTime.ticksOfUniversalTime);
    }
    static std::pair<int, int> GetVictories(const ZephCardBattleEvent& turn) {
        return {turn.ActionParam.at(0).victoriesCount, turn.ActionParam.at(1).victoriesCount};
    }

    // Members are destroyed from the last to the first: the clients before the server, and the
    // server before the time and the folder that it uses. Keep this order.
    TempFolder folder;
    std::atomic<double> time = 0;
    std::optional<RunningServer> server;
    std::optional<FieldPlayer> mira, tom;
    std::int32_t miraId = 0, tomId = 0;
    std::vector<std::int32_t> cards; // both players' cards, from the worst to the best
};

// Mira plays one rank higher in each turn and wins 3:0, which earns her a card. The draw in the
// second match earns each player one, so she ends with two more and Tom with one more. Both are
// compared with Mira's first count, which assumes that they start with equally many.
TEST_F(ZephCardDuels, GiveTheWinnerACard) {
    const std::size_t before = CountCards(*mira);
    Agree();
    ChooseDecks();
    EXPECT_EQ(GetVictories(Play(cards[1], cards[0])), std::pair(1, 0));
    AskForTurn();
    EXPECT_EQ(GetVictories(Play(cards[2], cards[1])), std::pair(2, 0));
    AskForTurn();
    EXPECT_EQ(GetVictories(Play(cards[3], cards[2])), std::pair(3, 0));
    EXPECT_EQ(CountCards(*mira), before + 1); // the card is added before the client requests it
    mira->requests.SendZephCardBattleRewardReq();
    EXPECT_NE(ReceiveOne(*mira, Operation::Reward).EndTime.ticksOfUniversalTime, 0);

    // The second match ends in a draw.
    mira->requests.SendZephCardBattleRetryReq(true);
    // A rematch needs both players, so Mira's wish alone brings no event yet.
    EXPECT_TRUE(Receive(*mira, Operation::Retry).empty());
    tom->requests.SendZephCardBattleRetryReq(true);
    ReceiveOne(*tom, Operation::Retry);
    ReceiveOne(*mira, Operation::Retry);
    ChooseDecks();
    for (std::size_t turn = 0; turn < 3; ++turn) {
        Play(cards[turn], cards[turn]);
        // The third draw makes it 3:3 and ends the match, so there is no further turn to ask for.
        if (turn < 2)
            AskForTurn();
    }
    tom->requests.SendZephCardBattleRetryReq(false);
    ReceiveOne(*tom, Operation::Exit);
    EXPECT_TRUE(IsCalledOff(ReceiveOne(*mira, Operation::DeckSelection)));
    Open();
    EXPECT_EQ(CountCards(*mira), before + 2);
    EXPECT_EQ(CountCards(*tom), before + 1);
}

// A player who leaves once both decks are chosen loses the match. Before that, neither player loses.
TEST_F(ZephCardDuels, EndWhenSomebodyLeaves) {
    // Each run plays the first one, two, three or all four steps before somebody leaves. With two
    // possible leavers and two ways of leaving, that makes 16 runs on the same server.
    const std::function<void()> steps[] = {
        [this] { Agree(); },
        [this] { ChooseDecks(); },
        [this] { Play(cards[0], cards[0]); },
        [this] { AskForTurn(); },
    };
    for (std::size_t count = 1; count <= std::size(steps); ++count)
        for (const bool isMira : {true, false})
            for (const bool isLost : {true, false}) {
                const std::string where = std::to_string(count) + (isMira ? " mira" : " tom") + (isLost ? " lost" : "");
                // These refer to the optionals and not to the players inside, because Enter
                // replaces the player.
                std::optional<FieldPlayer>&leaver = isMira ? mira : tom, &other = isMira ? tom : mira;
                // Cards won in earlier runs are kept, so both counts have to be taken anew each
                // time.
                const std::size_t leaversCards = CountCards(*leaver), othersCards = CountCards(*other);
                for (std::size_t i = 0; i < count; ++i)
                    steps[i]();
                if (isLost) {
                    Enter(leaver, isMira ? "mira" : "tom"); // logs in again: the server notices the lost connection
                } else {
                    leaver->requests.SendZephCardBattleExit();
                    ReceiveOne(*leaver, Operation::Exit);
                }
                EXPECT_TRUE(IsCalledOff(ReceiveOne(*other, Operation::DeckSelection))) << where;
                EXPECT_EQ(CountCards(*leaver), leaversCards) << where;
                EXPECT_EQ(CountCards(*other), othersCards + (count > 1 ? 1 : 0)) << where;
                // In the runs with a single step no deck has been received yet, so cards is empty
                // and card 1 is sent.
                other->requests.SendZephCardBattleCardSelectionReq(cards.empty() ? 1 : cards[0]); // the match is over
                EXPECT_TRUE(IsCalledOff(ReceiveOne(*other, Operation::DeckSelection))) << where;
            }
}

TEST_F(ZephCardDuels, PlayForPlayersWhoExceedTheTimeLimit) {
    Agree();
    mira->requests.SendZephCardBattleDeckSelectionReq(0);
    EXPECT_TRUE(IsCalledOff(AwaitLate(*mira, Operation::DeckSelection))); // cancelled, as Tom hasn't chosen a deck
    EXPECT_TRUE(IsCalledOff(ReceiveOne(*tom, Operation::DeckSelection)));

    Agree();
    ChooseDecks();
    for (const std::int32_t card : {cards[4], 999, cards[1], cards[2]}) // not dealt, unknown, accepted, too many
        mira->requests.SendZephCardBattleCardSelectionReq(card);
    const ZephCardBattleEvent turn = AwaitLate(*mira, Operation::CardSelection);
    EXPECT_EQ(turn.CardIds, (std::vector{cards[1], cards[0]})); // the server has played Tom's next card
    Receive(*tom, Operation::CardSelection);

    mira->requests.SendZephCardBattleBattleJudgeReq();
    // The next turn begins when both players have asked for it or the time is up. Mira alone has
    // asked so far.
    EXPECT_TRUE(Receive(*mira, Operation::BattleJudg).empty());
    mira->requests.SendZephCardBattleCardSelectionReq(cards[0]); // ignored: Tom's client still shows the previous turn
    const ZephCardBattleEvent next = AwaitLate(*mira, Operation::BattleJudg);
    tom->requests.SendZephCardBattleCardSelectionReq(cards[1]); // a card for the turn that is over
    EXPECT_TRUE(Receive(*tom, Operation::BattleJudg).empty());
    tom->requests.SendZephCardBattleBattleJudgeReq();
    // Tom asks late but gets the same end time as Mira, so the delay doesn't give him a longer
    // turn.
    EXPECT_EQ(ReceiveOne(*tom, Operation::BattleJudg).EndTime.ticksOfUniversalTime, next.EndTime.ticksOfUniversalTime);
    // Mira won the first turn with cards[1] against cards[0]. This draw gives a victory to each,
    // which makes 2:1.
    const ZephCardBattleEvent second = Play(cards[2], cards[2]);
    EXPECT_EQ(second.CardIds, (std::vector{cards[2], cards[2]}));
    EXPECT_EQ(GetVictories(second), std::pair(2, 1));

    AskForTurn();
    const ZephCardBattleEvent third = AwaitLate(*mira, Operation::CardSelection); // both players exceed the time limit
    // The server plays the first card that each player still has. Mira has kept cards[0], while
    // Tom's was played for him in the first turn, so his is cards[1], which wins and makes it 2:2.
    EXPECT_EQ(third.CardIds, (std::vector{cards[0], cards[1]}));
    EXPECT_EQ(GetVictories(third), std::pair(2, 2));
}

} // namespace
} // namespace game
