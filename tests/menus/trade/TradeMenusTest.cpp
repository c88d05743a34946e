/*
 * Tests trading and the other actions offered for a nearby player, with the client on one side and
 * simulated players on the other. Those players send requests and read the events the server
 * returns, while the real menu is operated by taps. A trade runs through a request, an answer, the
 * choice of items by both, a confirmation by both and the result. Its number comes from an event
 * and has to be passed back with the guest's later messages. The tests cover a full exchange, the
 * ways a trade can end early, and requests that overlap.
 */
#include "core/const/ChatTypes.h"
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FieldOPCMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "core/const/msgno/PartyMenuMsgNo.h"
#include "core/const/msgno/TradeMenuMsgNo.h"
#include "data/text/TextUtil.h"
#include "engine/net/RealtimePeer.h"
#include "field/Guest.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuFixture.h"
#include "menus/target/TargetOPCMenuMain.h"
#include "net/message/social/DealingMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/game/Inventory.h"
#include "world/tables/Ids.h"

#include <tuple>

namespace game {
namespace {

// Tests trades with Tom, a simulated player on the same map, who sends requests without running a client.
class TradeMenus : public MenuFixture {
protected:
    TradeMenus() : MenuFixture("trade") {}

    // The player enters the map before Tom appears, and Tom's name on the screen shows that the
    // client knows him. The pointer is taken from the guest, so it has to be set again whenever
    // the guest is replaced.
    void Meet() {
        Walk();
        guest.emplace(world, "tom");
        tom = guest->operator->();
        Await("tom");
        Pass();
    }
    void OpenTargetMenu() {
        TapAt(100, 229); // the name of the nearby player
        Await(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_TRADE);
        Pass();
    }
    // Hides the fixture's version with two parameters and fixes the second one for the lists in
    // these menus.
    void TapRow(const Label& name) { MenuFixture::TapRow(name, 456); }
    void TakeOne() { // taps the popup's button by position, as a covered button has the same text
        driver->Tap({790, 240});
        Pass(45);
    }
    // Reads new events until the latest one has the wanted state. Earlier events are dropped, so a
    // state that was already followed by another isn't noticed, and a caller who needs the details
    // of a step must take them from the returned event.
    DealingStateEvent AwaitTom(DealingState state) {
        DealingStateEvent last;
        Wait([&] {
            for (const DealingStateEvent& event : tom->Receive<DealingStateEvent>())
                last = event;
            return last.dealingState == state;
        });
        return last;
    }
    std::int32_t GetPlayerId() const { return main->field->fieldContext.saveData->GetPlayer().id; }

    // Points into the guest and doesn't own the player. It is invalid once the guest is reset,
    // until it is assigned again.
    FieldPlayer* tom = nullptr;
    std::optional<Guest> guest;
};

TEST_F(TradeMenus, ExchangeTheAgreedItems) {
    Meet();
    Guest lou(world, "lou");
    Wait([&] { return main->field->fieldContext.characterManager->GetUserById(lou.id) != nullptr; });
    OpenTargetMenu();
    Picture("target");
    lou->requests.SendDealingStart(GetPlayerId()); // Lou requests a trade, then cancels it
    lou->requests.SendDealingProgress(0, DealingState::Cancel);
    lou->Finish();
    Pass(30);
    // Lou's request was withdrawn before it could be answered, so the open menu must still work
    // and ask about Tom.
    Tap(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_TRADE);
    EXPECT_TRUE(IsShown(GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_ASK_CONTENT, "tom")));
    Picture("asking");
    // The server assigns the number of the trade, and Tom needs it for his answers.
    const std::int32_t dealing = AwaitTom(DealingState::ApprovalButton).DealingId;
    tom->requests.SendDealingProgress(dealing, DealingState::ApprovalButton);
    tom->Finish();
    Await(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CHOOSE);
    Pass();
    Picture("choosing");
    TapRow(TradeMenuMsgNo::TRADE_MENU_MSG_LIST_MONEY);
    Picture("money");
    EnterNumber(25);
    const std::int32_t gold = GetInventory().gold.money;
    std::int32_t offered = 0;
    // The offer is read from Tom's events, which shows that the chosen amount reached him and not
    // just the player's own screen. If several events have arrived, the last one counts.
    Wait([&] {
        for (const DealingStateEvent& event : tom->Receive<DealingStateEvent>())
            offered = event.itemListFromPartner2->gold;
        return offered == 25;
    });
    const std::int32_t salves = Count(world::Salve);
    TapRow(world::Salve);
    EnterNumber(2);
    std::vector<DealingItemDataPacketParameter> goods;
    Wait([&] {
        for (const DealingStateEvent& event : tom->Receive<DealingStateEvent>())
            goods = event.itemListFromPartner2->itemDatas;
        return !goods.empty();
    });
    EXPECT_EQ(goods.at(0).itemId, world::Salve);
    EXPECT_EQ(goods[0].itemStack, 2);
    Picture("offered");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER); // the player offers nothing else
    Await(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_OPC_CHOOSES);
    // Tom is told that the player has finished choosing. His own offer may still follow, as the
    // two sides choose independently.
    AwaitTom(DealingState::ItemChoice);
    // Tom has no client that could earn items, so the stones are written straight into his stored
    // bag. The stack holds 5 and he offers 4, which also tests the splitting of a stack.
    ItemDataPacketParameter stone;
    stone.itemUniqueId = 1'000'000;
    stone.itemId = world::Moonstone;
    stone.itemStack = 5;
    stone.buildup = 1;
    server::Store(services / "characters.db").Put(server::bagShelf, guest->id, stone.itemUniqueId, stone);
    DealingTradePacketParameter2 offer;
    offer.gold = 30;
    // An offer names an item by its unique ID and the amount. The server has to find out from
    // Tom's bag what kind of item it is, and the client then shows a Moonstone.
    offer.itemDatas.emplace_back().itemUniqueId = stone.itemUniqueId;
    offer.itemDatas[0].itemStack = 4;
    tom->requests.SendDealingItemChoice(dealing, offer);
    tom->Finish();
    Await("30");
    EXPECT_TRUE(IsShown(world::Moonstone));
    // Sending the offer doesn't end Tom's choice. Only this message does, and the confirmation
    // then opens because the player has already finished.
    tom->requests.SendDealingProgress(dealing, DealingState::ItemChoice);
    tom->Finish();
    Await(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CONFIRM_TITLE);
    Picture("confirming");
    ASSERT_TRUE(IsShown(world::Salve) && IsShown(world::Moonstone));
    EXPECT_LT(FindText(world::Salve)->x, FindText(world::Moonstone)->x) << "The player's own offer is on the left.";
    Tap(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CONFIRM_BUTTON);
    // The exchange needs the agreement of both sides, so the result appears only after Tom's
    // message.
    tom->requests.SendDealingProgress(dealing, DealingState::ExecuteButton);
    tom->Finish();
    Await(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_DONE_TITLE);
    Pass();
    Picture("done");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    // The player gave 25 and got 30, so 5 more than before remain. The amounts of both items must
    // change by what was agreed as well.
    EXPECT_EQ(GetInventory().gold.money, gold - 25 + 30);
    EXPECT_EQ(Count(world::Salve), salves - 2);
    EXPECT_EQ(Count(world::Moonstone), 4);
    const auto& contacts = main->field->fieldContext.saveData->contactListData.contactList;
    ASSERT_FALSE(contacts.empty());
    // A completed trade adds the partner at the end of the contact list.
    EXPECT_EQ(contacts.back().PartnerId, guest->id);
    EXPECT_EQ(contacts.back().Type, ContactType::Trade);

    // The menu refuses another request during the cooldown.
    OpenTargetMenu();
    Tap(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_TRADE);
    EXPECT_TRUE(IsShown(GetText(FieldOPCMsgNo::FIELD_MSG_MENU_POPUP_DISABLE_TRADE_MESSAGE, 60)));
    Picture("too_early");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(closeText);
    Wait([&] { return IsWalking(); });
}

TEST_F(TradeMenus, EndWhenSomebodyLeaves) {
    Meet();
    // None of the trades in this test is completed, so the gold must be the same at the end, even
    // though some was put on offer.
    const std::int32_t gold = GetInventory().gold.money;
    // Waits for the prompt that names Tom, so that the next tap answers his request.
    const auto ask = [&] {
        tom->requests.SendDealingStart(GetPlayerId());
        tom->Finish();
        Await(GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_ASKED_CONTENT, "tom"));
        Pass();
    };
    ask();
    Picture("asked");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    Wait([&] { return IsWalking(); });
    // Tom must learn that the player refused, and not merely that the trade is over.
    EXPECT_EQ(AwaitTom(DealingState::Cancel).CancelResponse, DealingCancelResponse::CancelRequest);

    Pass(31 * 60); // until Tom's cooldown is over
    ask();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    EXPECT_TRUE(IsShown(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_OPC_CHOOSES));
    Picture("waiting");
    // Escape asks before it ends the trade, and No returns to waiting.
    driver->PressKey(engine::KeyCode::Escape);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO); // the trade continues
    const std::int32_t dealing = AwaitTom(DealingState::ItemChoice).DealingId;
    tom->requests.SendDealingProgress(dealing, DealingState::ItemChoice);
    tom->Finish();
    Await(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CHOOSE);
    Pass();
    TapRow(TradeMenuMsgNo::TRADE_MENU_MSG_LIST_MONEY);
    TakeOne();
    // The same holds while items are being chosen: the trade ends only if the prompt is confirmed.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    EXPECT_TRUE(IsShown(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CONFIRM_CANCEL_TITLE));
    Picture("leaving");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    Tap(FieldMsgNo::FIELD_MSG_FILTER_BUTTON); // Tom leaves while the filter is open
    // Destroying the guest takes Tom off the map. The message must get through although the filter
    // covers the trade menu, and the pointer to Tom can't be used until he is created again.
    guest.reset();
    Await(TradeMenuMsgNo::TRADE_MENU_MSG_CANCEL_PARTNER_IS_NOT_EXISTING);
    Pass();
    Picture("left");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });

    guest.emplace(world, "tom"); // the next trade ends with a lost connection
    tom = guest->operator->();
    Await("tom");
    Pass();
    ask();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    EXPECT_TRUE(IsShown(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_OPC_CHOOSES));
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    // The lost connection is reported by the field itself, so the open trade menu must not get in
    // the way of the alert.
    Wait([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The device is signed in as another player, Tom, so the client can't reconnect.
    Wait([&] { return main->GetState() == GameMain::StateId::Title; });
    Enter(FieldState::WalkNormal);
    // After signing in again, nothing of the interrupted trade may be left on the screen.
    EXPECT_FALSE(IsShown(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_OPC_CHOOSES));
    EXPECT_EQ(GetInventory().gold.money, gold);
}

// A player who has agreed can still cancel the trade. The client always sends the cancellation, as only the server can
// decide whether it arrives in time.
TEST_F(TradeMenus, CanBeLeftUntilBothHaveAgreed) {
    Meet();
    tom->requests.SendDealingStart(GetPlayerId());
    tom->Finish();
    Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Pass();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    const std::int32_t dealing = AwaitTom(DealingState::ItemChoice).DealingId;
    tom->requests.SendDealingProgress(dealing, DealingState::ItemChoice);
    tom->Finish();
    Await(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CHOOSE);
    Pass();
    // Tom has already finished choosing, so the confirmation opens as soon as the player does.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CONFIRM_TITLE);
    Pass();
    Tap(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CONFIRM_BUTTON);
    // Tom hasn't agreed yet, so the cancellation arrives in time. It has to reach him as a request
    // to cancel.
    driver->PressKey(engine::KeyCode::Escape); // activates the popup's button
    Await(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CANCELED_TITLE);
    Pass();
    EXPECT_EQ(AwaitTom(DealingState::Cancel).CancelResponse, DealingCancelResponse::CancelRequest);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
}

// Lou's request arrives while the menu still shows the end of the trade with Tom.
TEST_F(TradeMenus, OneTradeCanFollowAnotherWithoutLeavingTheMenu) {
    Meet();
    Guest lou(world, "lou");
    Wait([&] { return main->field->fieldContext.characterManager->GetUserById(lou.id) != nullptr; });
    const std::int32_t gold = GetInventory().gold.money;
    // Sums up the gifts over both rounds, so the gold must have grown by 30 after Tom's trade and
    // by 34 after Lou's.
    std::int32_t gained = 0;
    for (const auto& [other, name, gift] : {std::tuple{&*guest, "tom", 30}, {&lou, "lou", 4}}) {
        FieldPlayer& player = *other->operator->();
        player.requests.SendDealingStart(GetPlayerId());
        player.Finish();
        Await(GetText(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_ASKED_CONTENT, name));
        Pass();
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        // The tap on Yes must already have brought the event, as back() needs at least one.
        const std::int32_t dealing = player.Receive<DealingStateEvent>().back().DealingId;
        DealingTradePacketParameter2 offer;
        offer.gold = gift;
        // The guest offers and finishes choosing in one go, before the player has chosen anything.
        player.requests.SendDealingItemChoice(dealing, offer);
        player.requests.SendDealingProgress(dealing, DealingState::ItemChoice);
        player.Finish();
        Await(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CHOOSE);
        Pass();
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER); // the player offers nothing
        Await(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CONFIRM_TITLE);
        Pass();
        Tap(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CONFIRM_BUTTON);
        player.requests.SendDealingProgress(dealing, DealingState::ExecuteButton);
        player.Finish();
        Await(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_DONE_TITLE);
        // The result popup stays open at the end of a round. The next request therefore meets a
        // menu that is still in use, and the popup is closed only after the loop.
        gained += gift;
        EXPECT_EQ(GetInventory().gold.money, gold + gained) << name;
        EXPECT_EQ(main->field->fieldContext.saveData->contactListData.contactList.back().PartnerId, other->id);
    }
    Pass();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
}

// The client receives Tom's cancellation and Lou's request together.
TEST_F(TradeMenus, TradeStartsWithThePlayerNamedInThePrompt) {
    Meet();
    Guest lou(world, "lou");
    Wait([&] { return main->field->fieldContext.characterManager->GetUserById(lou.id) != nullptr; });
    const auto ask = [](const char* name) { return GetText(FieldMsgNo{1605}, name); };
    // The first prompt is left unanswered on purpose. Tom then withdraws and Lou asks, so the
    // prompt has to change its name and its trade together.
    tom->requests.SendDealingStart(GetPlayerId());
    tom->Finish();
    Await(ask("tom"));
    tom->requests.SendDealingProgress(0, DealingState::Cancel);
    tom->Finish();
    lou->requests.SendDealingStart(GetPlayerId());
    lou->Finish();
    Await(ask("lou"));
    Pass(); // the old prompt closes
    Picture("lou_asks");
    EXPECT_FALSE(IsShown(ask("tom")));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // The answer must go to Lou. If the client still held Tom's trade, she wouldn't be asked to
    // choose items.
    EXPECT_EQ(lou->Receive<DealingStateEvent>().back().dealingState, DealingState::ItemChoice);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });

    tom->requests.SendDealingStart(GetPlayerId()); // Tom's request arrives while the player is sending one
    tom->Finish();
    // Opens the trade as if the player had chosen Tom in his menu. His own request is already on
    // its way, so the menu has to show his question instead of waiting for an answer.
    main->field->sceneDirector.TransitionTradeOPCMenuMode(true, guest->id, "tom");
    Await(ask("tom"));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    const DealingStateEvent agreed = tom->Receive<DealingStateEvent>().back();
    EXPECT_EQ(agreed.dealingState, DealingState::ItemChoice);
    tom->requests.SendDealingProgress(agreed.DealingId, DealingState::ItemChoice);
    tom->Finish();
    Await(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_CHOOSE);
    tom->requests.SendDealingProgress(agreed.DealingId, DealingState::Cancel); // Tom cancels during the item selection
    tom->Finish();
    lou->requests.SendDealingStart(GetPlayerId());
    // Tom's cancellation during the choice must leave the menu ready to show a new request.
    lou->Finish();
    Await(ask("lou"));
}

// Besides trading, the menu of a nearby player offers other actions, each of which shows its result.
TEST_F(TradeMenus, NearbyPlayerMenuOffersOtherActions) {
    Meet();
    // Some actions ask first and others answer at once. An answer can have a Yes button itself, so
    // Yes is tapped only while the expected answer isn't shown yet.
    const auto choose = [&](const Label& action, const Label& answer, std::string_view picture) {
        OpenTargetMenu();
        Tap(action);
        if (IsShown(CommonMsgNo::COMMON_MSG_ALERT_YES) && !IsShown(answer)) // confirms the prompt, if any
            Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Await(answer);
        Picture(std::string(picture));
    };
    // Some results lead back to the map and others to the menu of the player, which then has to be
    // closed too.
    const auto leave = [&] {
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        if (!IsWalking() && IsShown(closeText))
            Tap(closeText);
        Wait([&] { return IsWalking(); });
    };
    choose(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_INVITE_GUILD,
           FieldMsgNo::FIELD_MSG_MENU_POPUP_DISABLE_INVITE_GUILD_MESSAGE, "no_guild");
    leave();
    choose(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_FRIEND, FieldMsgNo::FIELD_MSG_FRIEND_REGIST_1, "follow");
    EXPECT_TRUE(main->field->others->followTargetList.IsContains(guest->id));
    leave();
    // The same action is repeated because the second attempt must be refused with a different
    // message. Blocking is tested in the same way below.
    choose(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_FRIEND,
           GetText(FieldMsgNo::FIELD_MSG_MENU_POPUP_DISABLE_ADD_FRIENDLIST_MESSAGE, 60), "follow_again");
    leave();
    choose(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_INVITE_PARTY,
           PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_SUCCESS_ALERT_CONTENT, "party");
    EXPECT_FALSE(tom->Receive<PartyInfoEvent>().empty());
    leave();
    choose(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_BLOCK,
           GetText(FriendListMenuMsgNo::COMMUNITY_POPUP_BLOCK_RESULT_TITLE, "tom", guest->id), "blocked");
    leave();
    choose(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_BLOCK,
           FriendListMenuMsgNo::COMMUNITY_ALERT_BLOCK_ALREADY_BLOCK_MESSAGE, "blocked_before");
    leave();
    choose(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_DUEL, FieldMsgNo::FIELD_MSG_DUEL_REQUEST_TITLE, "duel");
}

// Colour tags in player names and chat messages are displayed literally.
TEST_F(TradeMenus, ShowTagsInNamesLiterally) {
    Walk();
    // The escaped form is what the label contains, so the lookup has to use it instead of the raw
    // name.
    const std::string name = "<color=#F00>tom", shown = TextUtil::EscapeTags(name);
    guest.emplace(world, name);
    tom = guest->operator->();
    Await(shown);
    // The message also mixes in right-to-left text and an emoji, which the picture shows next to
    // the literal tags.
    tom->requests.SendChat(ChatType::Say, name + "</color>! שלום 🦊", 0);
    tom->Finish();
    Pass();
    Picture("name");
    OpenTargetMenu();
    Picture("name_target");
    Tap(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_INVITE_PARTY);
    Picture("name_question");
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(TradeMenus, CanBeUsedWithKeyboard) {
    Meet();
    KeyedMenu<TargetOPCMenuMain> menu(main->field->sceneList.targetOPCMenu, *this);
    // The test supplies the player's ID and name itself, as no tap on the map selected him.
    menu->Start(main->field->fieldContext, guest->id, "tom", 1, InputControlType::Keyboard);
    menu.Await(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_TRADE);
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::Return);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
    // The menu only reports which action was chosen. It doesn't start the trade here.
    EXPECT_EQ(menu->GetResult(), TargetOPCMenuMain::MenuId::Trade);
}

} // namespace
} // namespace game
