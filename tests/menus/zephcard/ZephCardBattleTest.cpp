/*
 * Plays whole card duels between the real client and Tom, and checks how many cards the player
 * owns afterwards. The player acts through taps, Tom through requests, and AwaitTom keeps both in
 * step by waiting for the events that reach Tom. A duel runs through Meet, ChooseDecks and one
 * PlayTurn per turn to AwaitRematch. ChooseDecks fills the cards that later turns play for Tom, so
 * it has to come first, and the tom member lives on between duels until a test resets it.
 */
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/ZephCardMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/card/MasterZephCardData.h"
#include "engine/app/Application.h"
#include "field/Guest.h"
#include "menus/MenuFixture.h"
#include "net/message/activity/ZephMessages.h"

namespace game {
namespace {

// The server gives each card the value of its ID, without modifiers on the board. So the initial deck is sorted from
// the worst card to the best.
void MakeCardsPlain(MasterDatas& tables) {
    // With equal values on all four sides, the higher ID wins on whichever element is compared:
    // card 23 beats card 22. The common element keeps pairings such as water against fire from
    // shifting the values.
    for (ZephCardData& card : tables.masterZephCardData->records) {
        card.elementalType = ZephCardElementalType::Wind;
        card.fire = card.water = card.earth = card.wind = card.id;
    }
    for (ZephCardAbilityEffectData& effect : tables.masterZephCardAbilityEffectData->records)
        effect.formulaValue = 0;
}

// Runs card duels between the player and Tom, a player without a client, who sends the invitations.
class ZephCardBattles : public MenuFixture {
protected:
    using Operation = ZephCardBattleOperationCode;

    ZephCardBattles() : MenuFixture("zephcard_duel", false, MakeCardsPlain) {}

    // Creates Tom for the first duel and again after a reset. The client must show him before he
    // sends the invitation, which the tap on OK then accepts.
    void Agree(ZephCardBattleRule rule = ZephCardBattleRule::Open) {
        if (!tom) {
            tom.emplace(world, "tom");
            Await("tom");
        }
        (*tom)->requests.SendZephCardBattleInviteReq(main->field->fieldContext.saveData->GetPlayer().id, rule, false);
        (*tom)->Finish();
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    }
    // Goes on to the deck selection. A test that needs Tom to leave before that point calls Agree
    // alone.
    void Meet(ZephCardBattleRule rule = ZephCardBattleRule::Open) {
        Agree(rule);
        Await(choose);
        Pass();
    }
    // Needs Tom to be present. If several matching events arrive together, the last one is
    // returned.
    ZephCardBattleEvent AwaitTom(Operation operation) {
        ZephCardBattleEvent found;
        Wait([&] {
            for (const ZephCardBattleEvent& event : (*tom)->Receive<ZephCardBattleEvent>())
                if (event.Operation == operation)
                    found = event;
            return found.Operation == operation;
        });
        return found;
    }
    void ChooseDecks() {
        (*tom)->requests.SendZephCardBattleDeckSelectionReq(0);
        (*tom)->Finish();
        Tap(choose);
        // The first deck in Tom's event is his own, not the player's. A missing deck makes at()
        // throw here instead of giving the turns wrong cards.
        cards = AwaitTom(Operation::DeckSelection).Decks.at(0).cardIds;
    }
    void ChooseCard(int place) { // selects a card in the hand, counted from the left
        Wait([&] {
            // Place 0 is tapped at x = 464, place 1 at 640 and place 2 at 816. The tap is repeated
            // until the play button appears, but not after that, so a selected card isn't tapped
            // again.
            if (!IsShown(play))
                TapAt(640 + 176 * static_cast<float>(place - 1), 500);
            Pass(20);
            return IsShown(play);
        });
    }
    // Plays until the turn is decided. The game continues automatically.
    void PlayTurn(int place, std::int32_t tomsCard) {
        ChooseCard(place);
        Tap(play);
        (*tom)->requests.SendZephCardBattleCardSelectionReq(tomsCard);
        // The judgement is requested only after the selection event has reached Tom.
        AwaitTom(Operation::CardSelection);
        (*tom)->requests.SendZephCardBattleBattleJudgeReq();
        (*tom)->Finish();
    }
    void Snap(const std::string& name) { // takes a screenshot in the next frame
        driver->Frames(1);
        TakePicture(*driver, "zephcard_duel_" + name);
    }
    void AwaitRematch(const std::string& result) {
        // The limit of 200 lets a stuck duel fail at the check below instead of running forever.
        // The numbered pictures document the way to the result.
        for (int moment = 0; moment < 200 && !IsShown(rematch); ++moment) {
            Picture(result + std::to_string(moment));
            Pass();
        }
        EXPECT_TRUE(IsShown(rematch));
        Pass();
    }
    std::size_t CountCards() { return UserCards().size(); }
    // Asks the server for the current list first, since the client's own copy may be older than
    // the last duel.
    const std::vector<std::int32_t>& UserCards() {
        main->field->fieldContext.sendBuffer->SendZephCardBattleReceiveCardListReq();
        Settle();
        return main->field->fieldContext.userData->ZephCardInventroy.haveCardID;
    }

    std::optional<Guest> tom;
    std::vector<std::int32_t> cards;
    static constexpr ZephCardMsgNo choose = ZephCardMsgNo::ZEPH_CARD_BATTLE_DECK_SELECT_BUTTON,
                                   play = ZephCardMsgNo::ZEPH_CARD_BATTLE_CEAD_SELECT_BUTTON,
                                   rematch = ZephCardMsgNo::ZEPH_CARD_BATTLE_POPUP_RETRY_CHECK_TITLE,
                                   off = ZephCardMsgNo::ZEPH_CARD_BATTLE_POPUP_BATTLE_CANCEL_TITLE;
};

TEST_F(ZephCardBattles, AreWonLostAndDrawn) {
    Walk();
    const std::size_t before = CountCards();
    Meet();
    Picture("deck");
    ChooseDecks();
    ChooseCard(2);
    Picture("chosen");
    // Place 2 is still selected from above, so PlayTurn doesn't tap it again. Played cards leave
    // the hand, so the player uses the third, fourth and fifth card against Tom's first, second
    // and third, and wins each turn.
    PlayTurn(2, cards[0]);
    PlayTurn(2, cards[1]);
    PlayTurn(2, cards[2]);
    AwaitRematch("won");
    Picture("rematch");
    EXPECT_EQ(CountCards(), before + 1);

    (*tom)->requests.SendZephCardBattleRetryReq(true);
    (*tom)->Finish();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    ChooseDecks();
    // Place 0 is the worst card left. The player's first, second and third card meet Tom's second,
    // third and fourth, so each turn is lost.
    for (const std::size_t turn : {0, 1, 2})
        PlayTurn(0, cards[turn + 1]);
    AwaitRematch("lost");
    EXPECT_EQ(CountCards(), before + 1); // only the card won in the first duel: a defeat yields none

    (*tom)->requests.SendZephCardBattleRetryReq(true);
    (*tom)->Finish();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    ChooseDecks();
    // Both play their first, second and third card, which have equal values.
    for (const std::size_t turn : {0, 1, 2})
        PlayTurn(0, cards[turn]);
    AwaitRematch("drawn");
    EXPECT_EQ(CountCards(), before + 2); // a draw counts as a victory for both
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    Wait([&] { return IsWalking(); });
    tom.reset();
    // After a new login the count must be the same, so the cards were kept by the server and not
    // just by the client.
    ComeBack();
    EXPECT_EQ(CountCards(), before + 2);
}

TEST_F(ZephCardBattles, ShowEachPlayersOwnCards) {
    Walk();
    const std::vector<std::int32_t> deck{2, 22, 23, 24, 31};
    // The deck must be stored before the duel begins. It is sorted by ID, so place 1 in the hand
    // is card 22.
    ChangeRecord(server::Shelf<ZephCardBattleDeckParameter>{"zeph decks"}, 0,
                 [&](ZephCardBattleDeckParameter& own) { own.cardIds = deck; });
    Meet();
    ChooseDecks();
    ASSERT_NE(cards, deck) << "Tom has another deck";
    ChooseCard(1);
    Tap(play);
    (*tom)->requests.SendZephCardBattleCardSelectionReq(cards[0]);
    // Tom's event lists his own card first and the player's second, here cards[0] and 22.
    EXPECT_EQ(AwaitTom(Operation::CardSelection).CardIds, (std::vector{cards[0], deck[1]}));
}

TEST_F(ZephCardBattles, EndWhenSomebodyLeaves) {
    Walk();
    const std::size_t before = CountCards();
    Agree();
    tom.reset(); // Tom leaves while the player's client is still loading, or just before that
    // Depending on when Tom left, the deck selection may still open. Choosing a deck then takes
    // the client on to the cancellation message.
    Wait([&] {
        if (IsShown(choose) && !IsShown(off))
            Tap(choose);
        return IsShown(off);
    });
    Pass();
    Picture("off");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    // No deck was chosen by both, so the departure brings no victory and no card.
    EXPECT_EQ(CountCards(), before);

    Meet(ZephCardBattleRule::Close);
    ChooseDecks();
    ChooseCard(1);
    Picture("closed");
    Tap(play);
    tom.reset(); // Tom leaves, and so loses the match
    Await(off);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    // This time the match was under way, so Tom's departure counts as a victory and yields a card.
    EXPECT_EQ(CountCards(), before + 1);

    Meet(ZephCardBattleRule::Random);
    Picture("random");
    ChooseDecks();
    ComeBack(); // simulates that the device was switched off
    EXPECT_EQ(AwaitTom(Operation::DeckSelection).Result, ZephCardBattleResult::BattleCancel);
    EXPECT_EQ(CountCards(), before + 1);
    // Tom is still the same guest, so this also shows that the cancelled match no longer binds
    // either player.
    Meet();
}

// Takes screenshots of each phase of a turn.
TEST_F(ZephCardBattles, WorkInEnglish) {
    // Set before Walk, so that the client starts in English. The helpers find buttons by message
    // number and work in either language.
    engine::Application::SetSystemLanguage(engine::SystemLanguage::English);
    Walk();
    Meet();
    Picture("english_deck");
    ChooseDecks();
    ChooseCard(0);
    Picture("english_chosen");
    // The steps of PlayTurn are done singly here, to leave time for pictures before Tom's card and
    // during the turn.
    Tap(play);
    Picture("english_waiting");
    (*tom)->requests.SendZephCardBattleCardSelectionReq(cards[2]);
    (*tom)->Finish();
    for (int moment = 0; moment < 12; ++moment) {
        driver->Skip(20);
        Snap("english_turn_" + std::to_string(moment));
    }
    tom.reset();
    Await(ZephCardMsgNo::ZEPH_CARD_BATTLE_POPUP_BATTLE_CANCEL_TITLE);
    Pass();
    Picture("english_off");
}

} // namespace
} // namespace game
