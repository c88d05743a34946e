/*
 * These tests run a real game server and let several network players on it send card deck and duel
 * requests, then check the events that come back. Helpers such as ChangeDeck and Invite send one
 * request and return the result in the reply. The duel rules depend on time, so the server reads
 * its clock from a field that the tests move forward by hand. A duel invitation involves two
 * players, and a change made by one is checked in the events of the other.
 */
#include "data/master/MasterDatas.h"
#include "data/master/card/MasterZephCardData.h"
#include "net/GameServerFixture.h"
#include "net/ServerTime.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/ZephMessages.h"
#include "net/message/social/DealingMessages.h"

#include <algorithm>
#include <atomic>
#include <deque>

namespace game {
namespace {

using Operation = ZephCardBattleOperationCode;
using Result = ZephCardBattleResult;

class ZephCards : public testing::Test {
protected:
    // A player that is already in the world. The player is declared before the id, because Enter,
    // which returns the id, needs the constructed player.
    struct Traveller {
        Traveller(const RunningServer& server, const std::string& name) : player(server, name) {}
        FieldPlayer* operator->() { return &player; }
        // Returns the last event of this kind since the last call, if any.
        std::optional<ZephCardBattleEvent> Receive(Operation operation) {
            // Events with another operation code are skipped, and a later match replaces an
            // earlier one. An empty result means that no such event arrived, so the helpers below
            // call value(), which throws and fails the test if a reply is missing.
            std::optional<ZephCardBattleEvent> last;
            for (ZephCardBattleEvent& event : player.Receive<ZephCardBattleEvent>())
                if (event.Operation == operation)
                    last = std::move(event);
            return last;
        }

        FieldPlayer player;
        std::int32_t id = player.Enter();
    };

    Traveller& Add(const std::string& name) { return travellers.emplace_back(server, name); }

    std::vector<std::int32_t> GetCards(Traveller& traveller) {
        traveller->requests.SendZephCardBattleReceiveCardListReq();
        return traveller.Receive(Operation::ReceiveCardList).value().CardIds;
    }
    std::vector<std::int32_t> GetDeck(Traveller& traveller) {
        traveller->requests.SendZephCardBattleReceiveCardDeckReq();
        return traveller.Receive(Operation::ReceiveCardDeck).value().Decks.at(0).cardIds;
    }
    Result ChangeDeck(Traveller& traveller, const std::vector<std::int32_t>& cards, std::int32_t number = 0) {
        traveller->requests.SendZephCardBattleUpdateCardDeckReq(cards, number);
        return traveller.Receive(Operation::UpdateCardDeck).value().Result;
    }
    // The result tells only whether the server has accepted the invitation. The invited player's
    // answer arrives later, as a separate event.
    Result Invite(Traveller& from, std::int32_t id, ZephCardBattleRule rule = ZephCardBattleRule::Close) {
        from->requests.SendZephCardBattleInviteReq(id, rule, false);
        return from.Receive(Operation::SendBattleInvite).value().Result;
    }
    server::GameServerOptions MakeOptions() {
        server::GameServerOptions options;
        options.addRows = [](MasterDatas& tables) { // cards 1 to 3 add five to a deck's cost, all others one
            for (std::int32_t id = 1; id <= 60; ++id) {
                ZephCardData card;
                card.id = id;
                // The record sets no cost: the rarity alone makes the first three cards expensive.
                card.rarity = id <= 3 ? RareClass::LegendRare : RareClass::Normal;
                tables.masterZephCardData->records.push_back(card);
            }
        };
        // The server reads the current value at each call, so adding to the field is enough to
        // make time pass.
        options.clock = [this] { return time.load(); };
        options.date = DateTime(2021, 4, 1, 12);
        return options;
    }
    // The event that notifies both the inviter and the invited player.
    static constexpr Operation answer = Operation::BattleInviteResult;

    // Atomic, because the running server reads it while a test changes it. It is declared before
    // the server, so it exists before the server starts and until the server is gone.
    std::atomic<double> time = 1000;
    TempFolder folder;
    RunningServer server{folder, MakeOptions()};
    // Declared last, so the players are destroyed before the server. A deque keeps references to
    // its elements valid when another one is added at the end, and the tests hold such references.
    std::deque<Traveller> travellers;
};

TEST_F(ZephCards, RejectInvalidDecks) {
    Traveller& mira = Add("mira");
    const std::vector<std::int32_t> cards = GetCards(mira), first = GetDeck(mira);
    ASSERT_GT(cards.size(), first.size());
    for (const std::int32_t id : first)
        EXPECT_TRUE(std::ranges::count(cards, id)) << id;
    EXPECT_EQ(ChangeDeck(mira, first), Result::Success);

    // The five last cards above id 3 cost one each, so this deck costs 5 and the failures below
    // can't come from the cost.
    std::vector<std::int32_t> cheap;
    std::ranges::copy_if(cards, std::back_inserter(cheap), [](std::int32_t id) { return id > 3; });
    const std::vector<std::int32_t> good(cheap.end() - 5, cheap.end());
    // Replaces the third card only, so a copy of the first card makes a duplicate and the deck
    // still has five cards.
    const auto with = [&](std::int32_t card) {
        std::vector<std::int32_t> deck = good;
        deck[2] = card;
        return deck;
    };
    EXPECT_EQ(ChangeDeck(mira, good), Result::Success);
    EXPECT_EQ(ChangeDeck(mira, with(60)), Result::Failure) << "it isn't hers";
    EXPECT_EQ(ChangeDeck(mira, with(good[0])), Result::Failure) << "twice the same";
    // The table has records for ids 1 to 60 only, so no card has the id 0.
    EXPECT_EQ(ChangeDeck(mira, with(0)), Result::Failure);
    EXPECT_EQ(ChangeDeck(mira, {good[0], good[1]}), Result::Failure);
    EXPECT_EQ(ChangeDeck(mira, good, 1), Result::Failure) << "there is only one";
    // Three cards at five and two at one make 17. The last deck of this test has two at five and
    // three at one, which makes 13 and is still accepted.
    EXPECT_EQ(ChangeDeck(mira, {1, 2, 3, good[0], good[1]}), Result::DeckCostOver);
    // The rejected decks must not have replaced the last accepted one.
    EXPECT_EQ(GetDeck(mira), good);
    EXPECT_EQ(ChangeDeck(mira, {1, 2, good[0], good[1], good[2]}), Result::Success) << "exactly the highest cost";
}

TEST_F(ZephCards, PlayersCanInviteAndAcceptADuel) {
    Traveller &mira = Add("mira"), &tom = Add("tom"), &lou = Add("lou");
    EXPECT_EQ(Invite(mira, 12345), Result::Failure) << "nobody";
    EXPECT_EQ(Invite(mira, tom.id, ZephCardBattleRule::None), Result::Failure);

    // Expects that Tom is free. In the event that he receives, the target is the inviter, not
    // himself.
    const auto invite = [&] {
        EXPECT_EQ(Invite(mira, tom.id), Result::Success);
        const auto invitation = tom.Receive(Operation::ReceiveBattleInviteInfo);
        ASSERT_TRUE(invitation);
        EXPECT_EQ(invitation->InviteParam.targetCharacterId, mira.id);
        EXPECT_EQ(invitation->InviteParam.gameRule, ZephCardBattleRule::Close);
    };
    // A refusal still has the result Success. Only isAccept tells it from an acceptance.
    const auto expectNo = [&] {
        const auto news = mira.Receive(answer);
        ASSERT_TRUE(news);
        EXPECT_EQ(news->Result, Result::Success);
        EXPECT_FALSE(news->InviteParam.isAccept);
    };
    const auto expectOff = [](Traveller& who) {
        const auto news = who.Receive(answer);
        ASSERT_TRUE(news);
        EXPECT_EQ(news->Result, Result::BattleCancel);
    };
    invite();
    EXPECT_EQ(Invite(lou, tom.id), Result::TargetOtherBattle) << "he is thinking about it";
    // A pending invitation also blocks trading with the invited player.
    lou->requests.SendDealingStart(tom.id);
    EXPECT_EQ(lou->Receive<DealingRefusalEvent>().at(0).response, DealingResponse::PartnerNotAvailable);
    tom->requests.SendZephCardBattleInviteResultReq(lou.id, true); // this invitation doesn't exist
    expectOff(tom);
    tom->requests.SendZephCardBattleInviteResultReq(mira.id, false);
    // Tom's request causes an event for Mira, so his side is finished before her events are read.
    tom->Finish();
    expectNo();
    EXPECT_EQ(Invite(mira, tom.id), Result::TargetOtherBattle) << "he has just said no";
    // The refusal came at 1000, when a new invitation was still rejected. At 1030 the same
    // invitation succeeds.
    time += 30;

    invite();
    mira->requests.SendZephCardBattleInviteCancelReq();
    mira->Finish();
    expectOff(tom);
    tom->requests.SendZephCardBattleInviteResultReq(mira.id, true); // the invitation is already cancelled
    expectOff(tom);

    invite();
    time += 61; // Tom doesn't respond in time
    // Nobody sends a request that would trigger the timeout event, so it must be waited for. The
    // condition only looks at what Mira has heard: calling Receive here would take the event away
    // from expectNo.
    ASSERT_TRUE(NetworkPlayer::WaitFor([&] { mira->Finish(); },
                                       [&] {
                                           return std::ranges::any_of(mira->heard, [](const auto& event) {
                                               return event.GetEventCode() == EventCode::ZephCardBattle;
                                           });
                                       }));
    // For the inviter a timeout looks like a refusal, while the invited player is told that the
    // invitation is cancelled.
    expectNo();
    expectOff(tom);

    invite();
    tom->requests.SendZephCardBattleInviteResultReq(mira.id, true);
    for (Traveller* const each : {&tom, &mira}) {
        const auto news = each->Receive(answer);
        ASSERT_TRUE(news);
        EXPECT_EQ(news->Result, Result::Success);
        EXPECT_TRUE(news->InviteParam.isAccept);
        const DateTime end = ServerTime::UtcTicksToServerTime(news->EndTime.ticksOfUniversalTime);
        EXPECT_EQ(end.ToText().substr(0, 7), "2021/04") << "by the server's own calendar";
    }
    EXPECT_EQ(Invite(lou, mira.id), Result::TargetOtherBattle);
    mira->requests.SendZephCardBattleInviteCancelReq(); // sent before Mira has received Tom's response
    mira->Finish();
    // After the acceptance, the cancellation reaches Tom as a DeckSelection event and no longer as
    // the answer to an invitation. Mira can be invited again at once, without any time passing.
    EXPECT_EQ(tom.Receive(Operation::DeckSelection).value().Result, Result::BattleCancel);
    EXPECT_EQ(Invite(lou, mira.id), Result::Success);
}

TEST_F(ZephCards, InviterIsNotifiedWhenTheInvitedPlayerLeaves) {
    Traveller &mira = Add("mira"), &tom = Add("tom");
    EXPECT_EQ(Invite(mira, tom.id), Result::Success);
    // Destroys Tom, who was added last, so his reference must not be used from here on.
    travellers.pop_back();
    std::optional<ZephCardBattleEvent> news;
    // The server may need a moment to notice that he has left, so Mira's events are read
    // repeatedly until the answer is there.
    ASSERT_TRUE(NetworkPlayer::WaitFor([&] { news = mira.Receive(answer); }, [&] { return news.has_value(); }));
    EXPECT_EQ(news->Result, Result::Success);
    EXPECT_FALSE(news->InviteParam.isAccept);
}

} // namespace
} // namespace game
