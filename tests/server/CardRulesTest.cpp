/*
 * Plays card duels between two logged-in players through their messages. A match runs from an
 * invitation over its acceptance and the choice of decks to turns in which both play a card, and
 * then to an exit or a rematch. Requests go out with Tell, and Hear afterwards looks through what
 * a player has received, so the order of these calls matters. Apart from duels, the tests cover
 * the cards that a player gets for won battles.
 */
#include "data/master/card/MasterZephCardData.h"
#include "net/message/activity/ZephMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/ZephCards.h"
#include "world/supply/Encounters.h"

#include <set>

namespace game {
namespace {

using CardCode = ZephCardBattleOperationCode;
using CardOutcome = ZephCardBattleResult;
using CardIds = std::vector<std::int32_t>;

// Mira challenges Tom to a card duel. Cards with higher IDs are better, and a card's values differ by element.
class CardRules : public ServiceFixture {
protected:
    static constexpr std::int32_t cardCount = 60;

    // Card n has the values n to n + 3, so card 11 has 11, 12, 13 and 14. The common rarity keeps
    // the decks valid until a test changes it.
    CardRules() {
        for (std::int32_t id = 1; id <= cardCount; ++id) {
            ZephCardData& card = world.tables.masterZephCardData->records.emplace_back();
            card.id = card.fire = id;
            card.water = id + 1;
            card.earth = id + 2;
            card.wind = id + 3;
            card.rarity = RareClass::Normal;
            card.elementalType = ZephCardElementalType::Wind;
        }
    }

    // The argument inviter goes into targetCharacterId, which names the other player: the one
    // invited when an invitation is sent, the one who invited when it is answered.
    void Tell(server::Player& player, CardCode operation, const CardIds& cards = {}, std::int32_t inviter = 0,
              bool isAccepted = false, ZephCardBattleRule rule = ZephCardBattleRule::None) {
        ZephCardBattleReq request;
        request.Operation = operation;
        request.InviteParam->targetCharacterId = inviter;
        request.InviteParam->isAccept = isAccepted;
        request.InviteParam->gameRule = rule;
        request.CardId = cards;
        Ask(player, request);
    }
    // Returns the player's last event of this kind, if there was one since the last call.
    std::optional<ZephCardBattleEvent> Hear(const server::Player& player, CardCode operation) {
        std::optional<ZephCardBattleEvent> last;
        // Events of other operations are read and dropped here, so asking for one kind also gives
        // up earlier events of the others.
        for (const ZephCardBattleEvent& event : Receive<ZephCardBattleEvent>(player))
            if (event.Operation == operation)
                last = event;
        return last;
    }
    CardOutcome Invite(server::Player& from, const server::Player& to,
                       ZephCardBattleRule rule = ZephCardBattleRule::Open) {
        Tell(from, CardCode::SendBattleInvite, {}, to.id, false, rule);
        return Hear(from, CardCode::SendBattleInvite).value().Result;
    }
    // Returns the event with which the match starts for Mira.
    ZephCardBattleEvent Start(ZephCardBattleRule rule) {
        EXPECT_EQ(Invite(mira, tom, rule), CardOutcome::Success);
        Tell(tom, CardCode::BattleInviteResult, {}, mira.id, true);
        return ChooseDecks();
    }
    // Stands apart from Start because a rematch begins here, without a new invitation. The decks
    // are announced once both players have chosen.
    ZephCardBattleEvent ChooseDecks() {
        Tell(mira, CardCode::DeckSelection);
        EXPECT_FALSE(Hear(mira, CardCode::DeckSelection)) << "Tom hasn't chosen his deck yet";
        Tell(tom, CardCode::DeckSelection);
        return Hear(mira, CardCode::DeckSelection).value();
    }
    ZephCardBattleEvent Play(std::int32_t mirasCard, std::int32_t tomsCard) {
        Tell(mira, CardCode::CardSelection, {mirasCard});
        Tell(tom, CardCode::CardSelection, {tomsCard});
        return Hear(mira, CardCode::CardSelection).value();
    }
    void ShowNextTurn() {
        for (server::Player* const player : {&mira, &tom})
            Tell(*player, CardCode::BattleJudg);
    }

    // These initializers run before the body of the constructor, so both players log in before the
    // cards are in the table.
    server::Player &mira = LogIn("mira"), &tom = LogIn("tom");
    // The decks share no card, so a played card tells whose deck it came from. mirasDeck is also
    // what a player holds before choosing a deck: Tom plays its cards 2, 11 and 23 in tests where
    // he hasn't sent another. It has to be ascending, as it is compared with sorted cards.
    const CardIds mirasDeck{2, 11, 23, 24, 31}, tomsDeck{3, 4, 5, 22, 25};
};

TEST_F(CardRules, EachRuleChangesHowADuelIsPlayed) {
    Tell(tom, CardCode::UpdateCardDeck, tomsDeck);
    using enum ZephCardBattleRule;
    // With Reverse the lower card wins, so 5 beats 23. With Swap Mira holds Tom's deck, which is
    // why she chooses 5 and loses to her own 23.
    const struct {
        ZephCardBattleRule rule;
        std::int32_t mirasChoice, tomsChoice;
        CardIds played;
        bool isMiraBetter;
    } cases[] = {{Open, 23, 5, {23, 5}, true},
                 {Order, 23, 5, {2, 3}, false}, // the next cards, whatever the players choose
                 {Reverse, 23, 5, {23, 5}, false},
                 {Swap, 5, 23, {5, 23}, false}};
    for (const auto& [rule, mirasChoice, tomsChoice, played, isMiraBetter] : cases) {
        const ZephCardBattleEvent start = Start(rule);
        EXPECT_EQ(start.Decks.at(0).cardIds, rule == Swap ? tomsDeck : mirasDeck) << testing::PrintToString(rule);
        EXPECT_EQ(start.Decks.at(1).cardIds, rule == Swap ? mirasDeck : tomsDeck) << testing::PrintToString(rule);
        const ZephCardBattleEvent turn = Play(mirasChoice, tomsChoice);
        EXPECT_EQ(turn.CardIds, played) << testing::PrintToString(rule);
        EXPECT_EQ(turn.ActionParam.at(0).victoriesCount, isMiraBetter ? 1 : 0) << testing::PrintToString(rule);
        EXPECT_EQ(turn.ActionParam.at(1).victoriesCount, isMiraBetter ? 0 : 1) << testing::PrintToString(rule);
        // Leaves the match, so that both players are free for the invitation in the next Start.
        Tell(mira, CardCode::Exit);
    }
    std::set<CardIds> orders; // the cards are shuffled for each match
    for (int match = 0; match < 20; ++match) {
        CardIds cards = Start(Random).Decks.at(0).cardIds;
        // Stored before sorting, as the sorted cards are the same for each match. Five cards have
        // 120 orders, so 20 equal ones in a row are next to impossible in a fair shuffle.
        orders.insert(cards);
        std::ranges::sort(cards);
        EXPECT_EQ(cards, mirasDeck);
        Tell(mira, CardCode::Exit);
    }
    EXPECT_GT(orders.size(), 1u);
}

TEST_F(CardRules, PlayersSeeTheValuesAndTheTwoFieldBuffsOfATurn) {
    for (const auto& [id, type] :
         {std::pair{7, ZephCardAbilityType::Buff}, std::pair{8, ZephCardAbilityType::Debuff}}) {
        ZephCardFieldBuffData& buff = world.tables.masterZephCardFieldBuffData->records.emplace_back();
        buff.id = id;
        buff.zephCardAbilityType = type;
    }
    Start(ZephCardBattleRule::Open);
    const ZephCardBattleEvent turn = Play(11, 2);
    const std::int32_t players[] = {mira.id, tom.id}, cards[] = {11, 2};
    for (std::size_t side = 0; side < 2; ++side) {
        const ZephCardBattleActionParameter& action = turn.ActionParam.at(side);
        EXPECT_EQ(action.characterId, players[side]);
        EXPECT_EQ(action.fieldBuffIds, (CardIds{7, 8}));
        using enum ZephCardElementalType;
        std::map<ZephCardElementalType, std::int32_t> values;
        for (const ZephCardBattleActionEffectParameter& each : action.effect)
            values[each.elementalType] = each.value;
        const std::int32_t card = cards[side];
        EXPECT_EQ(values, (std::map<ZephCardElementalType, std::int32_t>{
                              {Fire, card}, {Water, card + 1}, {Earth, card + 2}, {Wind, card + 3}}));
    }
}

TEST_F(CardRules, RematchBeginsWithNewDecksAndIsNotAwaitedForever) {
    Start(ZephCardBattleRule::Open);
    // Mira wins with 11 against 2, 23 against 11 and 24 against 23. These three victories finish
    // the match, after which a rematch can be asked for.
    const auto win = [&] {
        for (const auto& [mirasCard, tomsCard] : {std::pair{11, 2}, std::pair{23, 11}, std::pair{24, 23}}) {
            Play(mirasCard, tomsCard);
            ShowNextTurn();
        }
    };
    win();
    // Before each request Mira must not have heard of a rematch: at first nobody has asked, and
    // then just she has. The event comes with Tom's consent.
    for (server::Player* const player : {&mira, &tom}) {
        EXPECT_FALSE(Hear(mira, CardCode::Retry));
        Tell(*player, CardCode::Retry, {}, 0, true);
    }
    EXPECT_TRUE(Hear(mira, CardCode::Retry));
    ChooseDecks();
    win();
    Tell(mira, CardCode::Retry, {}, 0, true);
    EXPECT_EQ(Invite(mira, tom), CardOutcome::Failure) << "Mira waits for Tom's answer";
    // Lets enough time pass for the server to give up waiting. Invite has already read Mira's
    // earlier events, so the cancellation that she hears below comes from this step.
    Update(61);
    for (server::Player* const player : {&mira, &tom})
        EXPECT_EQ(Hear(*player, CardCode::DeckSelection).value().Result, CardOutcome::BattleCancel);
    EXPECT_EQ(Invite(mira, tom), CardOutcome::Success);
}

TEST_F(CardRules, InvitationsAreForOnePlayerAndNeedTwoValidDecks) {
    server::Player& lou = LogIn("lou");
    EXPECT_EQ(Invite(mira, tom), CardOutcome::Success);
    EXPECT_EQ(Invite(tom, lou), CardOutcome::Failure) << "Tom has to answer first";
    // Lou accepts an invitation that was meant for Tom. Lou alone is told of a cancellation, and
    // Tom can still accept afterwards.
    Tell(lou, CardCode::BattleInviteResult, {}, mira.id, true);
    EXPECT_EQ(Hear(lou, CardCode::BattleInviteResult).value().Result, CardOutcome::BattleCancel);
    EXPECT_FALSE(Hear(mira, CardCode::BattleInviteResult));
    Tell(tom, CardCode::BattleInviteResult, {}, mira.id, true);
    EXPECT_TRUE(Hear(mira, CardCode::BattleInviteResult).value().InviteParam.isAccept);
    Tell(mira, CardCode::Exit);

    Tell(tom, CardCode::UpdateCardDeck, tomsDeck);
    // Card IDs begin at 1 and the records at 0, so card 3 is at index 2. Mira's and Lou's decks
    // hold none of these cards and stay valid.
    for (const std::int32_t id : {3, 4, 5}) // makes Tom's deck too expensive
        world.tables.masterZephCardData->records.at(static_cast<std::size_t>(id - 1)).rarity = RareClass::LegendRare;
    EXPECT_EQ(Invite(mira, tom), CardOutcome::TargetNoHaveDeck);
    EXPECT_EQ(Invite(tom, mira), CardOutcome::NoHaveDeck);
    EXPECT_EQ(Invite(lou, mira), CardOutcome::Success);
}

TEST_F(CardRules, EachWonBattleGivesANewCardUntilAllAreOwned) {
    const auto win = [&] {
        for (const auto hook : world.services.winBattle)
            hook(mira, world::Encounter());
        const auto news = Hear(mira, CardCode::UpdateCardInventory);
        return news ? news->CardIds : CardIds();
    };
    const std::size_t first = server::GetZephCards(mira).size();
    // The news lists the whole collection and not just the new card, so its size grows by one with
    // each win. A duplicate would make the set too small.
    for (std::size_t count = first + 1; count <= cardCount; ++count) {
        const CardIds cards = win();
        EXPECT_EQ(std::set(cards.begin(), cards.end()).size(), count);
    }
    EXPECT_EQ(win(), CardIds()) << "there is no other card";
    EXPECT_EQ(server::GetZephCards(mira).size(), cardCount);
    EXPECT_EQ(server::GetZephCards(tom).size(), first);
}

} // namespace
} // namespace game
