#include "field/Guest.h"
#include "field/director/FieldSceneDirector.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuFixture.h"
#include "menus/zephcard/ZephCardBattleInviteMenuMain.h"
#include "menus/zephcard/ZephCardMenuMain.h"
#include "net/message/activity/ZephMessages.h"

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
        TapRow("ゼフカード", 540, 0); // the last entry of the list
        WaitFor([&] { return IsShown("もっているカード"); });
        Pass();
    }
    void TapButton(std::string_view name) { TapRow(name, 600, 0); } // taps the button of a card
    void GoBack() {
        driver->PressKey(engine::KeyCode::Escape);
        Pass(45);
    }
    void Read(std::string_view title, const std::string& picture) { // waits for a message with this title; closes it
        WaitFor([&] { return IsShown(title); });
        Pass();
        Picture(picture);
        Tap("OK");
    }
    const ZephCardInventory& GetCards() const { return main->field->fieldContext.userData->ZephCardInventroy; }
    // Adds a card as if the player had found it.
    void Find(std::int32_t card) {
        ChangeRecord(server::Shelf<IntegerParameter>{"zeph cards"}, card,
                     [&](IntegerParameter& record) { record.Value = card; });
    }

    std::int32_t GetId() const { return main->field->leaderCharacter->NetworkId(); }
    void MeetTom(Guest& tom) {
        tom->requests.SendMove(GetPlace() + engine::Vector3{0, 0, 1.2f}, 0, MoveInterpolation::Run);
        tom->Finish();
    }
    void InviteTom(std::string_view rule) {
        Tap("tom");
        Tap("カードで対戦");
        WaitFor([&] { return IsShown("どのルールで遊ぶ？"); });
        Picture("rules");
        const auto place = driver->FindText(rule);
        ASSERT_TRUE(place);
        driver->Tap({600, place->y - 60});
        Pass();
        Picture("confirm");
        Tap("OK");
        Pass();
    }
    std::vector<ZephCardBattleEvent> Receive(Guest& tom, CardOperation operation) {
        std::vector<ZephCardBattleEvent> news = tom->Receive<ZephCardBattleEvent>();
        std::erase_if(news, [&](const ZephCardBattleEvent& event) { return event.Operation != operation; });
        return news;
    }
};

TEST_F(ZephCardMenuTest, ShowsCardsAndKeepsADeck) {
    Walk();
    for (const std::int32_t expensive : {42, 43, 44})
        Find(expensive);
    OpenMenu();
    Picture("list");
    TapButton("パン屋のミナ");
    Picture("card");
    TapButton("ちいさなフィン");
    Picture("other_card");
    TapAt(600, 190); // taps the same card again
    Pass();
    EXPECT_LT(driver->FindText("ちいさなフィン")->x, 700) << "it is only in the list";

    Tap("デッキ");
    Picture("deck");
    TapButton("鍛冶屋ガリック"); // removes this card from the deck
    Picture("four_cards");
    Tap("カード");
    Read("カードが足りません", "incomplete");
    TapButton("フワリン");
    const ZephCardDeck before = GetCards().Decks.at(0);
    EXPECT_TRUE(before.Contains(11));
    Tap("カード"); // saves the deck
    WaitFor([&] { return !GetCards().Decks.at(0).Contains(11); });
    EXPECT_TRUE(GetCards().Decks.at(0).Contains(22));
    GoBack();
    WaitFor([&] { return IsWalking(); });

    ComeBack();
    OpenMenu();
    EXPECT_FALSE(GetCards().Decks.at(0).Contains(11));
    EXPECT_TRUE(GetCards().Decks.at(0).Contains(22));

    Tap("デッキ");
    for (const char* const name : {"フワリン", "ツユモチ", "カサネム", "雲のこクジラ", "ロックじい", "湖のぬし"})
        TapButton(name);
    GoBack();
    Read("コストが高すぎます", "too_expensive");
    EXPECT_FALSE(IsWalking());
}

TEST_F(ZephCardMenuTest, ClosesWhenTheServerKnowsNoCards) {
    Walk();
    main->field->sceneDirector.TransitionZephCardMenuMode();
    ZephCardBattleEvent refusal;
    refusal.Operation = CardOperation::ReceiveCardList;
    refusal.Result = ZephCardBattleResult::Failure;
    main->field->sceneList.ZephCardMenu->OnRecvZephCardBattleEvent(refusal);
    WaitFor([&] { return IsWalking(); });
    OpenMenu(); // the menu can be opened after the failure
}

TEST_F(ZephCardMenuTest, SpeaksEnglish) {
    engine::Application::SetSystemLanguage(engine::SystemLanguage::English);
    Walk();
    Find(17);
    main->field->sceneDirector.TransitionZephCardMenuMode();
    WaitFor([&] { return IsShown("Your cards"); });
    Pass();
    Picture("en_list");
    Tap("Deck");
    TapButton("Garrick the smith");
    Picture("en_deck");
    TapButton("Puffling");
    TapButton("Cloud sheep"); // the last card, which is scrolled into view
    Picture("en_last_card");
    TapButton("Barkbit");
    GoBack();
    WaitFor([&] { return IsWalking(); });
    Guest tom(world, "tom");
    MeetTom(tom);
    Tap("tom");
    Tap("Card duel");
    WaitFor([&] { return IsShown("Which rules?"); });
    Pass();
    Picture("en_rules");
    driver->Tap({600, driver->FindText("Closed")->y - 60});
    Pass();
    Picture("en_confirm");
    Tap("OK");
    Pass();
    Picture("en_waiting");
}

TEST_F(ZephCardMenuTest, InvitesSomebodyToADuel) {
    Walk();
    Guest tom(world, "tom");
    MeetTom(tom);
    const auto expectNews = [&](CardOperation operation) {
        std::vector<ZephCardBattleEvent> news;
        WaitFor([&] {
            if (news.empty())
                news = Receive(tom, operation);
            return !news.empty();
        });
        return news.back();
    };
    InviteTom("オープン");
    Picture("waiting");
    EXPECT_EQ(expectNews(CardOperation::ReceiveBattleInviteInfo).InviteParam.gameRule, ZephCardBattleRule::Open);
    tom->requests.SendZephCardBattleInviteResultReq(GetId(), false);
    tom->Finish();
    Read("また今度", "refused");
    WaitFor([&] { return IsWalking(); });
    Pass(31 * 60); // until the cooldown is over

    InviteTom("ランダム");
    Tap("キャンセル");
    ZephCardBattleEvent late;
    late.Operation = CardOperation::BattleInviteResult;
    late.InviteParam.isAccept = true;
    main->field->sceneList.ZephCardBattleInviteMenu->OnRecvZephCardBattleInviteEvent(late);
    Read("さそいをやめました", "cancelled");
    EXPECT_EQ(expectNews(CardOperation::BattleInviteResult).Result, ZephCardBattleResult::BattleCancel);
    WaitFor([&] { return IsWalking(); });

    InviteTom("クローズ");
    Read("また今度", "no_answer"); // Tom doesn't respond for a minute
    WaitFor([&] { return IsWalking(); });

    InviteTom("クローズ");
    tom->requests.SendZephCardBattleInviteResultReq(GetId(), true);
    EXPECT_TRUE(expectNews(CardOperation::BattleInviteResult).InviteParam.isAccept);
    WaitFor([&] { return !main->field->sceneList.IsZephCardBattleInviteMenuRun(); });
}

TEST_F(ZephCardMenuTest, AnswersAnInvitation) {
    Walk();
    Guest tom(world, "tom");
    MeetTom(tom);
    const auto send = [&] {
        tom->requests.SendZephCardBattleInviteReq(GetId(), ZephCardBattleRule::Random, false);
        EXPECT_EQ(Receive(tom, CardOperation::SendBattleInvite).at(0).Result, ZephCardBattleResult::Success);
    };
    const auto invite = [&] {
        send();
        WaitFor([&] { return IsShown("tom") && !IsWalking(); });
        Pass();
    };
    invite();
    Picture("invited");
    Tap("キャンセル");
    Read("ことわりました", "declined");
    EXPECT_FALSE(Receive(tom, CardOperation::BattleInviteResult).at(0).InviteParam.isAccept);
    WaitFor([&] { return IsWalking(); });
    Pass(31 * 60); // until Tom's cooldown is over

    invite();
    tom->requests.SendZephCardBattleInviteCancelReq(); // Tom cancels while the player is deciding
    tom->Finish();
    Read("また今度", "called_off");
    WaitFor([&] { return IsWalking(); });

    OpenMenu();
    const ZephCardBattleInviteList& invitations = main->field->others->zephCardBattleInviteList;
    send();
    WaitFor([&] { return invitations.GetCount() == 1; });
    tom->requests.SendZephCardBattleInviteCancelReq(); // Tom cancels before the player can respond
    tom->Finish();
    WaitFor([&] { return invitations.GetCount() == 0; });
    GoBack();
    WaitFor([&] { return IsWalking(); });

    invite();
    Tap("OK");
    Pass();
    EXPECT_TRUE(Receive(tom, CardOperation::BattleInviteResult).at(0).InviteParam.isAccept);
    WaitFor([&] { return !main->field->sceneList.IsZephCardBattleAcceptInviteMenuRun(); });

    main->field->others->zephCardBattleInviteList.Add({GetId() + 1000}); // this player hasn't appeared on the map yet
    Pass();
    EXPECT_EQ(invitations.GetCount(), 1);
}

} // namespace
} // namespace game
