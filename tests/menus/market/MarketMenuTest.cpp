/*
 * Drives the market menu of a running client against a test server, using taps, keys and direct
 * changes to stored records, then checks gold, item counts and shown texts. The tests buy, sell,
 * trade in and take back offers, and a guest client, Tom, acts as the competing buyer. Wallet
 * changes go to the server's record, so the client still offers a deal that the server then
 * refuses. Steps build on the page which the previous step left open, so their order matters. The
 * last test needs no client and feeds times straight to the search limiter.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/MarketMenuMsgNo.h"
#include "core/const/msgno/RuneMsgNo.h"
#include "engine/net/RealtimePeer.h"
#include "field/Guest.h"
#include "menus/MenuFixture.h"
#include "menus/market/MarketMenuMain.h"
#include "menus/market/MarketSearchLimiter.h"
#include "net/message/shop/BazarMessages.h"
#include "server/game/Market.h"
#include "world/tables/Ids.h"

#include <string>

namespace game {
namespace {

// The services start at noon, as villagers replace their offers at midnight.
class MarketMenu : public MenuFixture {
protected:
    // Stored offers derive their end from this time too: one day of ticks added to it ends them at
    // noon on the next day, well after the test.
    static inline const DateTime today{2026, 5, 6, 12};
    MarketMenu() : MenuFixture("market", false, {}, today) {}

    // Skips the walk and the talk with the NPC by changing the field's mode directly. The sell
    // entry of the root page is the sign that the menu is ready for taps.
    void OpenMenu() {
        main->field->sceneDirector.TransitionMarketMode(world::Tansy, 10001);
        Await(MarketMenuMsgNo::MARKET_MENU_MSG_SIDE_MENU_EXHIBIT);
        Pass();
    }
    void TapButton(const Label& name) { TapRow(name, 600); }
    void TapYes() { // confirms a popup, whatever its text is
        // The position is fixed and nothing is looked up, so a missing popup is noticed only by a
        // later step that waits for a result.
        TapAt(800, 481);
        Pass();
    }
    // Waits for this very message before tapping OK, so that another error can't be dismissed by
    // mistake.
    void CloseMessage(const Label& text) {
        Await(text);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    }
    std::int32_t GetGold() const { return GetInventory().gold.money; }
    // Changes only the server's wallet record. The client keeps the gold it already shows, which
    // is why the menu still lets the player try a purchase that the record no longer allows.
    void SetWallet(std::int32_t gold, std::int32_t room) {
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) {
            wallet.gold = gold;
            wallet.bagQuota = room;
        });
    }
    // Must start on the root page: it goes through the buying page and a category to the salve's
    // name, and ends in the list of its offers.
    void LookForSalves() {
        Tap(MarketMenuMsgNo::MARKET_MENU_MSG_SIDE_MENU_BUY);
        Tap(MarketMenuMsgNo::MARKET_MENU_MSG_SIDE_MENU_USE_ITEM_2);
        TapButton(world::Salve);
        Await(MarketMenuMsgNo::MARKET_MENU_ITEM_LIST_TITLE);
        Pass();
    }
};

// Buys items, from the dialog of the NPC Tansy to the bag, including possible errors.
TEST_F(MarketMenu, BuysOffersOfOtherPlayers) {
    Walk();
    // Starts the dialog and taps through its messages until the first answer is offered or the
    // player walks again. After 200 rounds it gives up, so a stuck dialog fails in the caller's
    // next step instead of hanging.
    const auto talk = [this] {
        main->field->TransitionActorMode(GetListener(world::Tansy));
        // The loop ends as soon as the player is walking, so the dialog needs time to begin first.
        Pass(30);
        for (int i = 0; i < 200 && !IsShown(Answer{world::Tansy, 1}) && !IsWalking(); ++i) {
            for (const std::string& text :
                 {GetText(CommonMsgNo::COMMON_MSG_ALERT_OK), GetText(CommonMsgNo::COMMON_MSG_ALERT_ENTER)})
                if (IsShown(text))
                    driver->Tap(*driver->FindText(text));
            Pass(10);
        }
    };
    talk(); // the first dialog only greets a new player
    // The greeting leaves three market tags in the bag. Waiting for them and for the walking state
    // ensures that the second talk starts from a finished first one.
    Wait([&] { return IsWalking() && Count(world::MarketTag) == 3; });
    talk();
    Tap(Answer{world::Tansy, 1});
    Await(MarketMenuMsgNo::MARKET_MENU_MSG_SIDE_MENU_EXHIBIT);
    Pass();
    Picture("root");
    Tap(MarketMenuMsgNo::MARKET_MENU_MSG_SIDE_MENU_BUY);
    Picture("categories");
    Tap(MarketMenuMsgNo::MARKET_MENU_MSG_SIDE_MENU_WEAPON);
    Picture("weapons");
    Tap(FieldMsgNo::FIELD_MSG_ITEM_SUB_CATEGORY_DAGGER);
    TapAt(250, 200); // previews the item
    Pass(120);
    Picture("preview");
    TapAt(250, 200);
    Pass();
    const std::int32_t gold = GetGold();
    // The gold stays as it is and the bag shrinks to one slot, so lack of room is the only new
    // reason for a refusal.
    SetWallet(gold, 1);
    TapButton(world::Dagger);
    Await(MarketMenuMsgNo::MARKET_MENU_ITEM_LIST_TITLE);
    Pass();
    // The first tap chose the dagger's name and opened its offers. This one chooses an offer in
    // that list.
    TapButton(world::Dagger);
    TapYes();
    CloseMessage(MarketMenuMsgNo::MARKET_MENU_ERROR_CONTENT_2);
    Tap(backText);
    Tap(backText); // returns to the weapon categories
    EXPECT_TRUE(IsShown(FieldMsgNo::FIELD_MSG_ITEM_SUB_CATEGORY_TWO_HAND_SWORD));
    // Two more steps back lead from the weapon categories to the root page, where LookForSalves()
    // has to begin.
    Tap(backText);
    Tap(backText);

    LookForSalves();
    Picture("offers");
    // Each order is checked by the price of its first offer. Ascending comes last on purpose: the
    // purchases below rely on the cheapest offer, for 24 gold, being on top.
    for (const auto& [order, price] : {std::pair{MarketMenuMsgNo::MARKET_MENU_SORT_PRICE_DESC, 270},
                                       {MarketMenuMsgNo::MARKET_MENU_SORT_PRICE_ASC, 24}}) {
        Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
        Tap(order);
        Picture("sort");
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Await(MarketMenuMsgNo::MARKET_MENU_ITEM_LIST_TITLE);
        Pass();
        TapButton(world::Salve); // the first offer
        const auto shown = FindText(GetText(FieldMsgNo::FIELD_MSG_ITEM_INFO_CONTENT_MONEY, price));
        ASSERT_TRUE(shown);
        const bool isAverage = price == 24; // so it is found on the left first
        // A price of 270 occurs only beside the price heading, so it isn't left of it. The 24 is
        // also the average, and that text is found first, to the left of the heading.
        EXPECT_EQ(shown->x < FindText(FieldMsgNo::FIELD_MSG_ITEM_INFO_HEAD_PRICE)->x, isAverage);
        // Closes the offer without buying it, so that the next round can tap the sort button.
        driver->PressKey(engine::KeyCode::Escape);
        Pass();
    }
    const std::int32_t salves = Count(world::Salve);
    const auto choose = [this] { // selects the first offer, for 24 gold
        TapButton(world::Salve);
        TapYes();
    };
    // One gold less than the price of 24, with plenty of room, so only the gold can be the reason.
    // The error appears straight after TapYes(), before the final confirmation.
    SetWallet(23, 100);
    choose();
    CloseMessage(MarketMenuMsgNo::MARKET_MENU_ERROR_CONTENT_3);
    // Restores the amount that the client still shows. The expected balance after the purchase is
    // counted from it.
    SetWallet(gold, 100);
    choose();
    Picture("buy");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::Salve) == salves + 1; });
    EXPECT_EQ(GetGold(), gold - 24);
    Pass();

    // Another player buys the salve first.
    TapButton(world::Salve);
    Picture("offer");
    // The player has to pass this step while the offer still exists. Tom buys it in between, so
    // that the failure comes from the final confirmation.
    TapYes();
    {
        Guest tom(world, "tom");
        // Tom searches in the same ascending order as the player's list, so his first result is
        // the offer that the player has open.
        tom->requests.SendMarketSearchItem(world::Salve, SortCategoryParameter::AscendPrice, 0, 10);
        tom->requests.SendMarketBuyFix(tom->Receive<BazarSearchItemEvent>().at(0).Items.at(0).ExhibitId);
        // Confirms that Tom really got the offer, as otherwise the error expected below could have
        // another cause.
        EXPECT_EQ(tom->Receive<BazarExhibitBuyFixEvent>().at(0).result, BazarExhibitBuyEvent::BazarResultCode::Success);
    }
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    CloseMessage(MarketMenuMsgNo::MARKET_MENU_ERROR_CONTENT_5);
    EXPECT_EQ(GetGold(), gold - 24);

    // The connection is lost with the last response. The paid item arrives nevertheless.
    Tap(backText);
    // Opening the list anew from the names drops the offer that Tom bought, so the first row is
    // one that still exists.
    TapButton(world::Salve);
    Await(MarketMenuMsgNo::MARKET_MENU_ITEM_LIST_TITLE);
    Pass();
    choose(); // selects the remaining offer
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The device is signed in as another player, Tom, so the client can't reconnect.
    Wait([&] { return main->GetState() == GameMain::StateId::Title; });
    Enter(FieldState::WalkNormal);
    // Leaves out the first purchase, of one salve for 24 gold, so that only the interrupted one
    // counts.
    const std::int32_t paid = gold - 24 - GetGold(), gained = Count(world::Salve) - salves - 1;
    // Gold and salves have to change together: nothing for nothing, five for 120 or three for 80.
    // Paying 120 and gaining nothing, for example, fails.
    EXPECT_TRUE((paid == 0 && gained == 0) || (paid == 120 && gained == 5) || (paid == 80 && gained == 3))
        << paid << " for " << gained;
    // The menu must open again after the lost connection and the new sign-in.
    OpenMenu();
}

TEST_F(MarketMenu, SellsToPlayersAndToTheMarket) {
    Walk();
    // One tag is used up by the exhibit below, which leaves one of these two. The moonstone serves
    // later as the rare item of the trade-in.
    GiveItem(1'000'000, world::MarketTag, 2);
    GiveItem(1'000'001, world::Moonstone, 1);
    ComeBack();
    OpenMenu();
    Tap(MarketMenuMsgNo::MARKET_MENU_MSG_SIDE_MENU_EXHIBIT);
    Picture("stall");
    TapAt(600, 226);
    Pass();
    Picture("bag");
    const std::int32_t salves = Count(world::Salve), gold = GetGold();
    TapButton(world::Salve);
    Picture("info");
    TapYes();
    // Sets the number of stall places in the server's record only, so the client still goes on to
    // the price page when there are none.
    const auto setPlaces = [this](std::int32_t count) {
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) { wallet.bazarQuota = count; });
    };
    setPlaces(0);
    TapYes(); // confirms the suggested price
    CloseMessage(MarketMenuMsgNo::MARKET_MENU_ERROR_CONTENT_1);
    setPlaces(5);
    TapButton(world::Salve);
    TapYes();
    // With the highest price entered, a count of three exceeds the limit and the pad refuses the
    // digit. The price has to come first, since the refusal depends on the product of both.
    TapAt(640, 316); // opens the number pad for the price
    for (const Label& key :
         {Label(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_MAX), Label(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_DECISION)})
        Tap(key);
    TapAt(640, 368);
    Tap("3"); // that many pieces would cost more than anybody can have
    CloseMessage(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_OVER);
    Tap(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_DECISION);
    // Lowers the price to 45 before entering the count again. Three pieces now make 45 × 3 = 135,
    // which the pad accepts.
    TapAt(640, 316);
    for (const Label& key : {Label("4"), Label("5"), Label(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_DECISION)})
        Tap(key);
    TapAt(640, 368);
    for (const Label& key : {Label("3"), Label(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_DECISION)})
        Tap(key);
    EXPECT_TRUE(IsShown(GetText(FieldMsgNo::FIELD_MSG_MARKET_TOTAL_PRICE, 135)));
    Picture("price");
    TapYes();
    Picture("exhibit");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // The pieces leave the bag when they are exhibited, not when they are sold.
    Wait([&] { return Count(world::Salve) == salves - 3; });
    EXPECT_EQ(Count(world::MarketTag), 1);
    Pass();
    Picture("exhibited");
    {
        Guest tom(world, "tom");
        // The latest offers come first here, so the first result is the one the player has just
        // made. Its price is that of the whole stack, 135, not of a single piece.
        tom->requests.SendMarketSearchItem(world::Salve, SortCategoryParameter::DescendArrival, 0, 10);
        const BazarItemParameter offer = tom->Receive<BazarSearchItemEvent>().at(0).Items.at(0);
        EXPECT_EQ(offer.Price, 135);
        tom->requests.SendMarketBuyFix(offer.ExhibitId);
        tom->Finish();
    }
    TapButton(world::Salve); // tries to cancel the offer, which is already sold
    CloseMessage(MarketMenuMsgNo::MARKET_MENU_ERROR_CONTENT_6);
    Await(world::Salve); // until the list is reloaded
    Pass();
    Picture("sold");
    TapButton(world::Salve);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // The money is paid only when the player taps the sold offer, and the full 135 arrives.
    Wait([&] { return GetGold() == gold + 135; });
    Pass();

    // The market accepts several items at once.
    Tap(backText);
    Tap(MarketMenuMsgNo::MARKET_MENU_MSG_SIDE_MENU_TRADEIN);
    TapButton(world::Salve);
    Picture("number");
    EnterNumber(3);
    TapButton(world::MintTea);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Picture("trade_in");
    TapButton(world::MintTea); // removes the tea from the selection
    // A single piece asks for no number, so the selection can be submitted at once.
    TapButton(world::Moonstone);
    Tap(MarketMenuMsgNo::MARKET_MENU_MSG_TRADEIN_DECIDE);
    Await(MarketMenuMsgNo::MARKET_MENU_MSG_ALERT_TRADEIN_RAREITEM_TEXT); // since one of the items is rare
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    TapButton(world::Moonstone); // removes it from the selection
    TapButton(world::Earthworm);
    EnterNumber(4);
    Tap(MarketMenuMsgNo::MARKET_MENU_MSG_TRADEIN_DECIDE);
    Picture("trade_in_confirm");
    // Three salves at 6 gold and four earthworms at 2 make 18 + 8 = 26. The tea and the moonstone
    // were removed and must not add to it.
    constexpr std::int32_t pay = 3 * 6 + 4 * 2;
    EXPECT_TRUE(IsShown(GetText(RuneMsgNo::RUNE_MENU_MATERIAL_ZELL_COST, pay)) && IsShown("×3") && IsShown("×4"));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return GetGold() == gold + 135 + pay; });
    // Three salves went to the stall and three to the market. The tea keeps its three pieces, as
    // it was deselected in time.
    EXPECT_EQ(Count(world::Salve), salves - 6);
    EXPECT_EQ(Count(world::MintTea), 3);
    EXPECT_EQ(Count(world::Earthworm), 1);
    Pass();

    TapButton(world::BreadDough); // the next sale has only what is selected anew
    EnterNumber(1);
    Tap(MarketMenuMsgNo::MARKET_MENU_MSG_TRADEIN_DECIDE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::BreadDough) == 1; });
    // If the earlier selection were kept, this sale would take another three salves and the last
    // earthworm.
    EXPECT_EQ(Count(world::Salve), salves - 6);
    EXPECT_EQ(Count(world::Earthworm), 1);
}

TEST_F(MarketMenu, StallReturnsTheChosenOfferAndTakesEtherStones) {
    Walk();
    const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
    {
        // Writes the offers straight into the server's store, under the player's own ID as seller.
        // This must precede OpenMenu(), so that the stall already has them when it is requested.
        server::Store store(services / "characters.db");
        std::int64_t id = 1'000'000;
        // The tea is the middle one of three, so returning the first or last offer instead of the
        // chosen one would be noticed.
        for (const std::int32_t item : {world::Whetstone, world::MintTea, world::HoneyBread}) {
            server::MarketOffer offer;
            offer.item.itemId = item;
            offer.item.itemStack = 3;
            offer.item.buildup = 1;
            offer.sellerId = playerId;
            offer.price = 9'000; // too much for villagers
            offer.end = today.ticks + DateTime::TicksPerDay;
            store.Put(server::offerShelf, 0, id++, offer);
        }
    }
    OpenMenu();
    Tap(MarketMenuMsgNo::MARKET_MENU_MSG_SIDE_MENU_EXHIBIT);
    const std::int32_t teas = Count(world::MintTea), salves = Count(world::Salve);
    TapButton(world::MintTea);
    Picture("return");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::MintTea) == teas + 3; });
    Pass();
    EXPECT_TRUE(IsShown(world::Whetstone) && IsShown(world::HoneyBread));
    EXPECT_FALSE(IsShown(world::MintTea));

    // Without a market tag, the menu has to ask for ether stones instead, which the rest of this
    // test is about.
    ASSERT_EQ(Count(world::MarketTag), 0);
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.kariGold = 25; });
    // The client doesn't learn of the changed record by itself, so its own copy is set to the same
    // 25. The exhibit costs 10 and leaves 15.
    GetInventory().kariGold.money = 25;
    TapButton(MarketMenuMsgNo::MARKET_MENU_EXHIBIT_EMPTY);
    TapButton(world::Salve);
    TapYes();
    TapYes(); // confirms the suggested price
    Picture("stones");
    Tap(MarketMenuMsgNo::MARKET_MENU_BUTTON_USE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::Salve) == salves - 1; });
    EXPECT_EQ(GetInventory().kariGold.money, 15);
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(MarketMenu, CanBeUsedWithKeyboard) {
    using engine::KeyCode;
    Walk();
    { // adds more than a page of offers
        server::Store store(services / "characters.db");
        for (std::int64_t i = 0; i < 25; ++i) {
            server::MarketOffer offer;
            offer.item.itemId = world::HoneyBread;
            offer.item.itemStack = 1;
            offer.sellerId = 1'000'001;
            // Each price tells the offer's position. With the latest first, the first one costs
            // 124 and the 21st, with i = 4, costs 104.
            offer.price = 100 + static_cast<std::int32_t>(i);
            offer.end = today.ticks + DateTime::TicksPerDay;
            store.Put(server::offerShelf, 0, 1'000'000 + i, offer);
        }
    }
    // The test itself starts and updates the menu here, rather than the field, because it has to
    // choose the keyboard as input.
    KeyedMenu<MarketMenuMain> menu(main->field->sceneList.marketMenu, *this);
    menu->Start(world::Tansy, -1, main->field->fieldContext, InputControlType::Keyboard);
    menu.Await(MarketMenuMsgNo::MARKET_MENU_MSG_SIDE_MENU_EXHIBIT);
    menu.Press(KeyCode::Return); // opens the player's own stall
    menu.Await(MarketMenuMsgNo::MARKET_MENU_SLOT_LIST_TITLE);
    menu.Press(KeyCode::Return);
    menu.Await(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_EXHIBIT);
    menu.Press(KeyCode::X);
    EXPECT_TRUE(IsShown(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
    menu.Press(KeyCode::Escape, KeyCode::Escape); // returns to the stall
    menu.Await(MarketMenuMsgNo::MARKET_MENU_SLOT_LIST_TITLE);
    menu.Press(KeyCode::Escape, KeyCode::DownArrow, KeyCode::DownArrow, KeyCode::Return); // opens the buying page
    menu.Press(KeyCode::Return);                                                          // opens the consumables
    menu.Await(MarketMenuMsgNo::MARKET_MENU_ITEM_NAME_TITLE);
    // Five steps down select the honey bread, whose offers were stored above.
    menu.Press(KeyCode::DownArrow, KeyCode::DownArrow, KeyCode::DownArrow, KeyCode::DownArrow, KeyCode::DownArrow);
    Picture("keys_names");
    menu.Press(KeyCode::Return);
    menu.Await(MarketMenuMsgNo::MARKET_MENU_ITEM_LIST_TITLE);
    Picture("keys_offers");
    menu.Press(KeyCode::RightArrow);
    // The page number shows that the new page has arrived. Pages hold ten offers, so the top of
    // the third is the 21st.
    menu.Await("2");
    Picture("keys_page");
    menu.Press(KeyCode::RightArrow);
    menu.Await("3");
    menu.Press(KeyCode::Return); // the 21st offer, as the latest come first
    EXPECT_TRUE(IsShown(GetText(FieldMsgNo::FIELD_MSG_ITEM_INFO_CONTENT_MONEY, 104)));
    menu.Press(KeyCode::Escape, KeyCode::Escape); // returns to the names
    menu.Await(MarketMenuMsgNo::MARKET_MENU_ITEM_NAME_TITLE);
    menu.Press(KeyCode::Return);
    menu.Await(MarketMenuMsgNo::MARKET_MENU_ITEM_LIST_TITLE);
    menu.Press(KeyCode::Return); // the first offer, as the list starts at its first page again
    EXPECT_TRUE(IsShown(GetText(FieldMsgNo::FIELD_MSG_ITEM_INFO_CONTENT_MONEY, 124)));
    menu.Press(KeyCode::Escape);
    driver->HoldKey(KeyCode::LeftArrow);
    // Nothing is checked afterwards: the point is that the client can shut down with a request
    // still open.
    menu.Update(2); // the client ends while the menu is requesting a page
}

// The limit allows eleven searches in three seconds.
TEST(MarketSearch, HasARateLimit) {
    MarketSearchLimiter limiter;
    // All eleven searches share the time 1, well within three seconds, so the twelfth is the first
    // one to be refused.
    for (int i = 0; i < 11; ++i)
        EXPECT_TRUE(limiter.Search(1)) << i;
    EXPECT_FALSE(limiter.Search(1));
    float now = 1;
    // These frames cover 29 seconds, and each attempt in them is refused.
    for (int frame = 0; frame < 290; ++frame) {
        now += 0.1f;
        limiter.Update(now, 0.1f);
        ASSERT_FALSE(limiter.Search(now)) << now; // repeated attempts don't extend the wait
    }
    // Two more seconds make 31 since the first refusal, so the block lasts about 30 seconds. The
    // margins on both sides absorb the rounding of the added floats.
    for (int frame = 0; frame < 20; ++frame)
        limiter.Update(now += 0.1f, 0.1f);
    EXPECT_TRUE(limiter.Search(now));
}

} // namespace
} // namespace game
