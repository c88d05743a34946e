#include "core/const/ChatTypes.h"
#include "core/const/ConfigTypes.h"
#include "data/text/TextUtil.h"
#include "engine/net/RealtimePeer.h"
#include "field/Guest.h"
#include "menus/MenuFixture.h"
#include "menus/target/TargetOPCMenuMain.h"
#include "net/message/social/DealingMessages.h"

namespace game {
namespace {

// Tests trades with Tom, a simulated player on the same map, who sends requests without running a client.
class TradeMenus : public MenuFixture {
protected:
    TradeMenus() : MenuFixture("trade") {}

    void Meet() {
        Walk();
        guest.emplace(world, "tom");
        tom = guest->operator->();
        WaitFor([&] { return IsShown("tom"); });
        Pass();
    }
    void OpenTargetMenu() {
        TapAt(100, 229); // the name of the nearby player
        WaitFor([&] { return IsShown("取り引きする"); });
        Pass();
    }
    void TapRow(std::string_view name) { MenuFixture::TapRow(name, 456); }
    void TakeOne() { // taps the popup's button by position, as a covered button has the same text
        driver->Tap({790, 240});
        Pass(45);
    }
    DealingStateEvent AwaitTom(DealingState state) {
        DealingStateEvent last;
        WaitFor([&] {
            for (const DealingStateEvent& event : tom->Receive<DealingStateEvent>())
                last = event;
            return last.dealingState == state;
        });
        return last;
    }
    std::int32_t GetPlayerId() const { return main->field->fieldContext.saveData->GetPlayer().id; }

    FieldPlayer* tom = nullptr;
    std::optional<Guest> guest;
};

TEST_F(TradeMenus, GiveWhatBothHaveAgreedTo) {
    Meet();
    Guest lou(world, "lou");
    WaitFor([&] { return main->field->fieldContext.characterManager->GetUserById(lou.id) != nullptr; });
    OpenTargetMenu();
    Picture("target");
    lou->requests.SendDealingStart(GetPlayerId()); // Lou requests a trade, then cancels it
    lou->requests.SendDealingProgress(0, DealingState::Cancel);
    lou->Finish();
    Pass(30);
    Tap("取り引きする");
    EXPECT_TRUE(IsShown("tomさんの返事を待っています。"));
    Picture("asking");
    const std::int32_t dealing = AwaitTom(DealingState::ApprovalButton).DealingId;
    tom->requests.SendDealingProgress(dealing, DealingState::ApprovalButton);
    tom->Finish();
    WaitFor([&] { return IsShown("渡すものをえらぼう"); });
    Pass();
    Picture("choosing");
    TapRow("ゴールド");
    Picture("money");
    TakeOne();
    const std::int32_t gold = GetInventory().gold.money;
    std::int32_t offered = 0;
    WaitFor([&] {
        for (const DealingStateEvent& event : tom->Receive<DealingStateEvent>())
            offered = event.itemListFromPartner2->gold;
        return offered == 1;
    });
    Picture("offered");
    Tap("決定"); // the player offers nothing else
    WaitFor([&] { return IsShown("相手が選んでいます"); });
    AwaitTom(DealingState::ItemChoice);
    DealingTradePacketParameter2 offer;
    offer.gold = 30;
    tom->requests.SendDealingItemChoice(dealing, offer);
    tom->Finish();
    WaitFor([&] { return IsShown("30"); });
    tom->requests.SendDealingProgress(dealing, DealingState::ItemChoice);
    tom->Finish();
    WaitFor([&] { return IsShown("これでいい？"); });
    Picture("confirming");
    Tap("交換する");
    tom->requests.SendDealingProgress(dealing, DealingState::ExecuteButton);
    tom->Finish();
    WaitFor([&] { return IsShown("交換しました"); });
    Pass();
    Picture("done");
    Tap("OK");
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetInventory().gold.money, gold + 29);

    // The menu refuses another request during the cooldown.
    OpenTargetMenu();
    Tap("取り引きする");
    EXPECT_TRUE(IsShown("次にさそえるのは、60秒たってからです。"));
    Picture("too_early");
    Tap("OK");
    Tap("閉じる");
    Wait([&] { return IsWalking(); });
}

TEST_F(TradeMenus, EndWhenSomebodyLeaves) {
    Meet();
    const std::int32_t gold = GetInventory().gold.money;
    const auto ask = [&] {
        tom->requests.SendDealingStart(GetPlayerId());
        tom->Finish();
        WaitFor([&] { return IsShown("tomさんが、取り引きをしたいそうです。はじめますか？"); });
        Pass();
    };
    ask();
    Picture("asked");
    Tap("いいえ");
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(AwaitTom(DealingState::Cancel).CancelResponse, DealingCancelResponse::CancelRequest);

    Pass(31 * 60); // until Tom's cooldown is over
    ask();
    Tap("はい");
    EXPECT_TRUE(IsShown("相手が選んでいます"));
    Picture("waiting");
    driver->PressKey(engine::KeyCode::Escape);
    Tap("いいえ"); // the trade continues
    const std::int32_t dealing = AwaitTom(DealingState::ItemChoice).DealingId;
    tom->requests.SendDealingProgress(dealing, DealingState::ItemChoice);
    tom->Finish();
    WaitFor([&] { return IsShown("渡すものをえらぼう"); });
    Pass();
    TapRow("ゴールド");
    TakeOne();
    Tap("キャンセル");
    EXPECT_TRUE(IsShown("取り引きをやめる？"));
    Picture("leaving");
    Tap("いいえ");
    Tap("絞り込み"); // Tom leaves while the filter is open
    guest.reset();
    WaitFor([&] { return IsShown("相手がいなくなりました。"); });
    Pass();
    Picture("left");
    Tap("OK");
    Wait([&] { return IsWalking(); });

    guest.emplace(world, "tom"); // the next trade ends with a lost connection
    tom = guest->operator->();
    WaitFor([&] { return IsShown("tom"); });
    Pass();
    ask();
    Tap("はい");
    EXPECT_TRUE(IsShown("相手が選んでいます"));
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    WaitFor([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
    TapText("OK");
    // The device is signed in as another player, Tom, so the client can't reconnect.
    Wait([&] { return main->GetState() == GameMain::StateId::Title; });
    Enter(FieldState::WalkNormal);
    EXPECT_FALSE(IsShown("相手が選んでいます"));
    EXPECT_EQ(GetInventory().gold.money, gold);
}

// A player who has agreed can still cancel the trade. The client always sends the cancellation, as only the server can
// decide whether it arrives in time.
TEST_F(TradeMenus, CanBeLeftUntilBothHaveAgreed) {
    Meet();
    tom->requests.SendDealingStart(GetPlayerId());
    tom->Finish();
    WaitFor([&] { return IsShown("はい"); });
    Pass();
    Tap("はい");
    const std::int32_t dealing = AwaitTom(DealingState::ItemChoice).DealingId;
    tom->requests.SendDealingProgress(dealing, DealingState::ItemChoice);
    tom->Finish();
    WaitFor([&] { return IsShown("渡すものをえらぼう"); });
    Pass();
    Tap("決定");
    WaitFor([&] { return IsShown("これでいい？"); });
    Pass();
    Tap("交換する");
    driver->PressKey(engine::KeyCode::Escape); // activates the popup's button
    WaitFor([&] { return IsShown("取り引きをやめました"); });
    Pass();
    EXPECT_EQ(AwaitTom(DealingState::Cancel).CancelResponse, DealingCancelResponse::CancelRequest);
    Tap("OK");
    Wait([&] { return IsWalking(); });
}

// The client receives Tom's cancellation and Lou's request together.
TEST_F(TradeMenus, AreWithWhomTheQuestionNames) {
    Meet();
    Guest lou(world, "lou");
    WaitFor([&] { return main->field->fieldContext.characterManager->GetUserById(lou.id) != nullptr; });
    const std::string question = "さんが、取り引きをしたいそうです。はじめますか？";
    tom->requests.SendDealingStart(GetPlayerId());
    tom->Finish();
    WaitFor([&] { return IsShown("tom" + question); });
    tom->requests.SendDealingProgress(0, DealingState::Cancel);
    tom->Finish();
    lou->requests.SendDealingStart(GetPlayerId());
    lou->Finish();
    WaitFor([&] { return IsShown("lou" + question); });
    Pass(); // the old prompt closes
    Picture("lou_asks");
    EXPECT_FALSE(IsShown("tom" + question));
    Tap("はい");
    EXPECT_EQ(lou->Receive<DealingStateEvent>().back().dealingState, DealingState::ItemChoice);
    Tap("キャンセル");
    Tap("はい");
    Tap("OK");
    Wait([&] { return IsWalking(); });

    tom->requests.SendDealingStart(GetPlayerId()); // Tom's request arrives while the player is sending one
    tom->Finish();
    main->field->sceneDirector.TransitionTradeOPCMenuMode(true, guest->id, "tom");
    WaitFor([&] { return IsShown("tom" + question); });
    Tap("はい");
    const DealingStateEvent agreed = tom->Receive<DealingStateEvent>().back();
    EXPECT_EQ(agreed.dealingState, DealingState::ItemChoice);
    tom->requests.SendDealingProgress(agreed.DealingId, DealingState::ItemChoice);
    tom->Finish();
    WaitFor([&] { return IsShown("渡すものをえらぼう"); });
    tom->requests.SendDealingProgress(agreed.DealingId, DealingState::Cancel); // Tom cancels during the item selection
    tom->Finish();
    lou->requests.SendDealingStart(GetPlayerId());
    lou->Finish();
    WaitFor([&] { return IsShown("lou" + question); });
}

// Besides trading, the menu of a nearby player offers other actions, each of which shows its result.
TEST_F(TradeMenus, StandBesideWhatElseCanBeDone) {
    Meet();
    const auto choose = [&](std::string_view action, std::string_view answer, std::string_view picture) {
        OpenTargetMenu();
        Tap(action);
        if (IsShown("はい") && !IsShown(answer)) // confirms the prompt, if any
            Tap("はい");
        WaitFor([&] { return IsShown(answer); });
        Picture(std::string(picture));
    };
    const auto leave = [&] {
        Tap("OK");
        if (!IsWalking() && IsShown("閉じる"))
            Tap("閉じる");
        Wait([&] { return IsWalking(); });
    };
    choose("ギルドにさそう", "ギルドに誘えるのは、リーダーだけです。", "no_guild");
    leave();
    choose("フォローする", "フォロー", "follow");
    leave();
    choose("パーティにさそう", "さそいを送りました。返事を待ちましょう。", "party");
    leave();
    choose("ブロックする", "tomさん（ID " + std::to_string(guest->id) + "）をブロックしました", "blocked");
    leave();
    choose("ブロックする", "このプレイヤーは、もうブロックしています。", "blocked_before");
    leave();
    choose("決闘を申しこむ", "決闘", "duel");
}

// Colour tags in player names and chat messages are displayed literally.
TEST_F(TradeMenus, ShowNamesAsTheyAre) {
    Walk();
    const std::string name = "<color=#F00>tom", shown = TextUtil::EscapeTags(name);
    guest.emplace(world, name);
    tom = guest->operator->();
    WaitFor([&] { return IsShown(shown); });
    tom->requests.SendChat(ChatType::Say, name + "</color>! שלום 🦊", 0);
    tom->Finish();
    Pass();
    Picture("name");
    OpenTargetMenu();
    Picture("name_target");
    Tap("パーティにさそう");
    Picture("name_question");
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(TradeMenus, AreChosenWithAKeyboard) {
    Meet();
    KeyedMenu<TargetOPCMenuMain> menu(main->field->sceneList.targetOPCMenu, *this);
    menu->Start(main->field->fieldContext, guest->id, "tom", 1, InputControlType::Keyboard);
    menu.Await("取り引きする");
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::Return);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
    EXPECT_EQ(menu->GetResult(), TargetOPCMenuMain::MenuId::Trade);
}

} // namespace
} // namespace game
