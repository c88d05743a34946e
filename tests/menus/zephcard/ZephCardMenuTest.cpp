/*
 * Operates the card menu and both sides of a duel invitation by taps, and compares the screen with
 * the user's data, the invitation list and the events that Tom receives. Deck tests change cards
 * in the editor and then check the saved deck, also after a new login. Invitation tests place Tom
 * beside the player and let one side invite while the other accepts, refuses, cancels or stays
 * silent. Between these rounds they wait until the player is walking again, because the next round
 * starts from the field.
 */
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/ZephCardMsgNo.h"
#include "data/master/card/MasterZephCardData.h"
#include "field/Guest.h"
#include "field/director/FieldSceneDirector.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuFixture.h"
#include "menus/zephcard/LegacyUIZephCardDeckList.h"
#include "menus/zephcard/ZephCardBattleInviteMenuMain.h"
#include "menus/zephcard/ZephCardMenuMain.h"
#include "net/message/activity/ZephMessages.h"

#include <algorithm>
#include <type_traits>

namespace game {
namespace {

using CardOperation = ZephCardBattleOperationCode;

class ZephCardMenuTest : public MenuFixture {
protected:
    // Cards are only available on certain days.
    ZephCardMenuTest() : MenuFixture("cards", false, {}, DateTime(2021, 4, 1, 12)) {}

    void OpenMenu() {
        main->field->sceneDirector.TransitionFieldMainMenuMode(true);
        Pass();
        TapRow(ZephCardMsgNo::ZEPH_CARD_SIDE_PANEL, 540, 0); // the last entry of the list
        Await(ZephCardMsgNo::ZEPH_CARD_MENU_CARD_LIST_TITLE);
        Pass();
    }
    // Takes the name from the loaded tables, so the same ID finds the right label in each
    // language.
    static const std::string& GetName(std::int32_t card) {
        return GlobalData::masterDatas->masterZephCardData->GetById(card)->name;
    }
    void TapButton(const Label& name) { TapRow(name, 600, 0); } // taps the button of a card
    // Doesn't wait for the field, because the menu may answer with a message and stay open.
    void GoBack() {
        driver->PressKey(engine::KeyCode::Escape);
        Pass(45);
    }
    void Read(const Label& title, const std::string& picture) { // waits for a message with this title; closes it
        Await(title);
        Pass();
        Picture(picture);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    }
    // Reads the client's copy without asking the server, so a change that was just sent may take a
    // while to show up here.
    const ZephCardInventory& GetCards() const { return main->field->fieldContext.userData->ZephCardInventroy; }
    // Adds a card as if the player had found it.
    void Find(std::int32_t card) {
        // This changes the server's record, so it has to happen before the menu loads the list of
        // cards.
        ChangeRecord(server::Shelf<IntegerParameter>{"zeph cards"}, card,
                     [&](IntegerParameter& record) { record.Value = card; });
    }

    std::int32_t GetId() const { return main->field->leaderCharacter->NetworkId(); }
    void MeetTom(Guest& tom) {
        // Puts Tom 1.2 units from the player along the z axis, so that his name is on the screen
        // to be tapped.
        tom->requests.SendMove(GetPlace() + engine::Vector3{0, 0, 1.2f}, 0, MoveInterpolation::Run);
        tom->Finish();
    }
    void InviteTom(const Label& rule) {
        Tap("tom");
        Tap(ZephCardMsgNo::ZEPH_CARD_BATTLE_TARGET_MENU_BUTTON);
        Await(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_RULE_LIST_TITLE);
        Picture("rules");
        const auto place = FindText(rule);
        // A failed ASSERT leaves just this helper, and the calling test goes on.
        ASSERT_TRUE(place);
        // The tap goes beside the title, not onto it: a title at y = 400 is tapped at y = 340.
        driver->Tap({600, place->y - 60});
        Pass();
        Picture("confirm");
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Pass();
    }
    // The result can be empty. Callers either poll, as expectNews does, or use at(0), which throws
    // if the event is missing.
    std::vector<ZephCardBattleEvent> Receive(Guest& tom, CardOperation operation) {
        std::vector<ZephCardBattleEvent> news = tom->Receive<ZephCardBattleEvent>();
        std::erase_if(news, [&](const ZephCardBattleEvent& event) { return event.Operation != operation; });
        return news;
    }
};

TEST_F(ZephCardMenuTest, SavesTheDeck) {
    Walk();
    // These cards are needed at the end, to push the deck over the cost limit.
    for (const std::int32_t expensive : {42, 43, 44})
        Find(expensive);
    OpenMenu();
    Picture("list");
    TapButton(GetName(2));
    Picture("card");
    TapButton(GetName(1));
    Picture("other_card");
    TapAt(600, 190); // taps the same card again
    Pass();
    // The second tap has closed the card's details, so the name is found in the list on the left.
    EXPECT_LT(FindText(GetName(1))->x, 700) << "it is only in the list";

    Tap(ZephCardMsgNo::ZEPH_CARD_MENU_SIDE_PANEL_DECK_EDIT);
    Picture("deck");
    TapButton(GetName(11)); // removes this card from the deck
    Picture("four_cards");
    Tap(ZephCardMsgNo::ZEPH_CARD_MENU_SIDE_PANEL_CARD_LIST);
    // A deck of four can't be saved. The editor stays open, so the next tap can fill the gap with
    // card 22.
    Read(ZephCardMsgNo::ZEPH_CARD_MENU_CONFIRM_DECK_NOT_COMPLETED_TITLE, "incomplete");
    TapButton(GetName(22));
    const ZephCardDeck before = GetCards().Decks.at(0);
    // The removal has happened only on the screen so far; the stored deck still has the card.
    EXPECT_TRUE(before.Contains(11));
    ZephCardDeck after = before;
    // Repeats the swap on a copy, to learn what the edited deck costs.
    EXPECT_TRUE(after.Remove(11) && after.Add(22));
    MasterZephCardData& cards = *GlobalData::masterDatas->masterZephCardData;
    auto& rarity = std::ranges::find(cards.records, 22, &ZephCardData::id)->rarity; // this is also the card's cost
    // A copy, while rarity itself refers to the table entry that is changed below.
    const auto usual = rarity;
    // Raises or lowers the cost of card 22 by whatever the deck is short of or over the limit. If
    // the limit were 15, the deck cost 11 and the card 2, the card would become 6 and the deck 15.
    // This tests that the limit itself is still allowed.
    rarity = static_cast<std::remove_cvref_t<decltype(rarity)>>(
        static_cast<std::int32_t>(usual) + LegacyUIZephCardDeckList::ZephCardMaxCostInDeck - after.GetTotalCost(cards));
    Tap(ZephCardMsgNo::ZEPH_CARD_MENU_SIDE_PANEL_CARD_LIST); // saves the deck, whose cost is exactly the limit
    Wait([&] { return !GetCards().Decks.at(0).Contains(11); });
    // Restored only after the saved deck has come back, so that the check of the cost sees the
    // changed value. The tables are global, and the rest of the test needs the usual costs.
    rarity = usual;
    EXPECT_TRUE(GetCards().Decks.at(0).Contains(22));
    GoBack();
    Wait([&] { return IsWalking(); });

    // A new login shows that the deck was stored by the server.
    ComeBack();
    OpenMenu();
    EXPECT_FALSE(GetCards().Decks.at(0).Contains(11));
    EXPECT_TRUE(GetCards().Decks.at(0).Contains(22));

    Tap(ZephCardMsgNo::ZEPH_CARD_MENU_SIDE_PANEL_DECK_EDIT);
    // A tap removes a card that is in the deck and adds one that isn't. So 22, 23 and 24 make room
    // for 42, 43 and 44, and the deck stays complete but becomes too expensive.
    for (const std::int32_t card : {22, 23, 24, 42, 43, 44})
        TapButton(GetName(card));
    GoBack();
    Read(ZephCardMsgNo::ZEPH_CARD_MENU_CONFIRM_DECK_COST_OVER_TITLE, "too_expensive");
    // Closing the message must lead back to the editor, not out of the menu with an invalid deck.
    EXPECT_FALSE(IsWalking());
}

TEST_F(ZephCardMenuTest, ClosesWhenCardsCannotBeLoaded) {
    Walk();
    main->field->sceneDirector.TransitionZephCardMenuMode();
    ZephCardBattleEvent refusal;
    refusal.Operation = CardOperation::ReceiveCardList;
    refusal.Result = ZephCardBattleResult::Failure;
    // Delivered right after the menu was opened, with no Pass between, so that the failure comes
    // before the real list.
    main->field->sceneList.ZephCardMenu->OnRecvZephCardBattleEvent(refusal);
    Wait([&] { return IsWalking(); });
    OpenMenu(); // the menu can be opened after the failure
}

TEST_F(ZephCardMenuTest, WorksInEnglish) {
    WalkInEnglish();
    Find(17);
    main->field->sceneDirector.TransitionZephCardMenuMode();
    Await(ZephCardMsgNo::ZEPH_CARD_MENU_CARD_LIST_TITLE);
    Pass();
    Picture("en_list");
    Tap(ZephCardMsgNo::ZEPH_CARD_MENU_SIDE_PANEL_DECK_EDIT);
    TapButton(GetName(11));
    Picture("en_deck");
    TapButton(GetName(22));
    TapButton(GetName(31)); // the last card, which is scrolled into view
    Picture("en_last_card");
    TapButton(GetName(25));
    // The deck must be complete and within the limit again by now, because no message is expected
    // on the way out.
    GoBack();
    Wait([&] { return IsWalking(); });
    Guest tom(world, "tom");
    MeetTom(tom);
    Tap("tom");
    Tap(ZephCardMsgNo::ZEPH_CARD_BATTLE_TARGET_MENU_BUTTON);
    Await(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_RULE_LIST_TITLE);
    Pass();
    Picture("en_rules");
    driver->Tap({600, FindText(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_RULE_LIST_CLOSE_TITLE)->y - 60});
    Pass();
    Picture("en_confirm");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Pass();
    Picture("en_waiting");
}

TEST_F(ZephCardMenuTest, PlayerCanInviteToADuel) {
    Walk();
    Guest tom(world, "tom");
    MeetTom(tom);
    // Stops receiving once something has arrived, so a later empty result can't replace the event.
    const auto expectNews = [&](CardOperation operation) {
        std::vector<ZephCardBattleEvent> news;
        Wait([&] {
            if (news.empty())
                news = Receive(tom, operation);
            return !news.empty();
        });
        return news.back();
    };
    InviteTom(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_RULE_LIST_OPEN_TITLE);
    Picture("waiting");
    EXPECT_EQ(expectNews(CardOperation::ReceiveBattleInviteInfo).InviteParam.gameRule, ZephCardBattleRule::Open);
    tom->requests.SendZephCardBattleInviteResultReq(GetId(), false);
    tom->Finish();
    Read(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_POPUP_REFUSED_TITLE, "refused");
    Wait([&] { return IsWalking(); });
    Pass(31 * 60); // until the cooldown is over

    InviteTom(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_RULE_LIST_RANDOM_TITLE);
    EXPECT_EQ(expectNews(CardOperation::ReceiveBattleInviteInfo).InviteParam.gameRule, ZephCardBattleRule::Random);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    // Imitates an acceptance that was already on its way when the player cancelled. The menu must
    // still report the cancellation and not start a duel.
    ZephCardBattleEvent late;
    late.Operation = CardOperation::BattleInviteResult;
    late.InviteParam.isAccept = true;
    main->field->sceneList.ZephCardBattleInviteMenu->OnRecvZephCardBattleInviteEvent(late);
    Read(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_POPUP_CANCEL_TITLE, "cancelled");
    const std::vector<ZephCardBattleEvent> withdrawal = Receive(tom, CardOperation::BattleInviteResult);
    ASSERT_EQ(withdrawal.size(), 1u) << "Tom must hear it at once, not after the invitation's time limit";
    EXPECT_EQ(withdrawal[0].Result, ZephCardBattleResult::BattleCancel);
    Wait([&] { return IsWalking(); });

    // Follows at once: unlike Tom's refusal, the player's own cancellation calls for no wait
    // before the next invitation.
    InviteTom(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_RULE_LIST_CLOSE_TITLE);
    Read(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_POPUP_REFUSED_TITLE, "no_answer"); // Tom doesn't respond for a minute
    Wait([&] { return IsWalking(); });

    InviteTom(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_RULE_LIST_CLOSE_TITLE);
    tom->requests.SendZephCardBattleInviteResultReq(GetId(), true);
    EXPECT_TRUE(expectNews(CardOperation::BattleInviteResult).InviteParam.isAccept);
    // After an acceptance the menu closes by itself, without a tap.
    Wait([&] { return !main->field->sceneList.IsZephCardBattleInviteMenuRun(); });
}

TEST_F(ZephCardMenuTest, PlayerCanRespondToAnInvitation) {
    Walk();
    Guest tom(world, "tom");
    MeetTom(tom);
    // Just sends the invitation and checks that the server took it. It is used alone while another
    // menu is open, when the invitation can't be shown yet.
    const auto send = [&] {
        tom->requests.SendZephCardBattleInviteReq(GetId(), ZephCardBattleRule::Random, false);
        EXPECT_EQ(Receive(tom, CardOperation::SendBattleInvite).at(0).Result, ZephCardBattleResult::Success);
    };
    // Must start while the player is walking, since the end of walking is the sign that the
    // invitation has opened.
    const auto invite = [&] {
        send();
        Wait([&] { return IsShown("tom") && !IsWalking(); });
        Pass();
    };
    invite();
    Picture("invited");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    Read(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_POPUP_REFUSE_TITLE, "declined");
    EXPECT_FALSE(Receive(tom, CardOperation::BattleInviteResult).at(0).InviteParam.isAccept);
    Wait([&] { return IsWalking(); });
    Pass(31 * 60); // until Tom's cooldown is over

    invite();
    tom->requests.SendZephCardBattleInviteCancelReq(); // Tom cancels while the player is deciding
    tom->Finish();
    Read(ZephCardMsgNo::ZEPH_CARD_INVITE_MENU_POPUP_REFUSED_TITLE, "called_off");
    Wait([&] { return IsWalking(); });

    OpenMenu();
    // A reference to the live list, so the counts below follow each change.
    const ZephCardBattleInviteList& invitations = main->field->others->zephCardBattleInviteList;
    send();
    // While the card menu is open, the invitation waits in the list. The cancellation must remove
    // it from there, or it would open once the player is back on the field.
    Wait([&] { return invitations.GetCount() == 1; });
    tom->requests.SendZephCardBattleInviteCancelReq(); // Tom cancels before the player can respond
    tom->Finish();
    Wait([&] { return invitations.GetCount() == 0; });
    GoBack();
    Wait([&] { return IsWalking(); });

    invite();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Pass();
    EXPECT_TRUE(Receive(tom, CardOperation::BattleInviteResult).at(0).InviteParam.isAccept);
    Wait([&] { return !main->field->sceneList.IsZephCardBattleAcceptInviteMenuRun(); });

    main->field->others->zephCardBattleInviteList.Add({GetId() + 1000}); // this player hasn't appeared on the map yet
    Pass();
    // The invitation is kept until its sender appears. A count of 1 also shows that the accepted
    // one has left the list.
    EXPECT_EQ(invitations.GetCount(), 1);
}

} // namespace
} // namespace game
