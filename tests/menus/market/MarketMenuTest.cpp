#include "core/const/ConfigTypes.h"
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

class MarketMenu : public MenuFixture {
protected:
    MarketMenu() : MenuFixture("market") {}

    void OpenMenu() {
        main->field->sceneDirector.TransitionMarketMode(world::Tansy, 10001);
        WaitFor([&] { return IsShown("店を\n出す"); });
        Pass();
    }
    void TapButton(std::string_view name) { TapRow(name, 600); }
    void TapYes() { // confirms a popup, whatever its text is
        TapAt(800, 481);
        Pass();
    }
    void TellAndGoOn(std::string_view text) {
        WaitFor([&] { return IsShown(text); });
        Tap("OK");
    }
    std::int32_t GetGold() const { return GetInventory().gold.money; }
    void SetWallet(std::int32_t gold, std::int32_t room) {
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) {
            wallet.gold = gold;
            wallet.bagQuota = room;
        });
    }
    void LookForSalves() {
        Tap("買う");
        Tap("道具");
        TapButton("きずぐすり");
        WaitFor([&] { return IsShown("見つかった品"); });
        Pass();
    }
};

// Buys items, from the dialog of the NPC Tansy to the bag, including possible errors.
TEST_F(MarketMenu, BuysWhatOthersSell) {
    Walk();
    const auto talk = [this] {
        main->field->TransitionActorMode(GetListener(world::Tansy));
        Pass(30);
        for (int i = 0; i < 200 && !IsShown("市を見る") && !IsWalking(); ++i) {
            for (const std::string_view text : {"OK", "決定"})
                if (IsShown(text))
                    driver->Tap(*driver->FindText(text));
            Pass(10);
        }
    };
    talk(); // the first dialog only greets a new player
    WaitFor([&] { return IsWalking() && Count(world::MarketTag) == 3; });
    talk();
    Tap("市を見る");
    WaitFor([&] { return IsShown("店を\n出す"); });
    Pass();
    Picture("root");
    Tap("買う");
    Picture("categories");
    Tap("武器");
    Picture("weapons");
    Tap("短剣");
    TapAt(250, 200); // previews the item
    Pass(120);
    Picture("preview");
    TapAt(250, 200);
    Pass();
    const std::int32_t gold = GetGold();
    SetWallet(gold, 1);
    TapButton("短剣");
    WaitFor([&] { return IsShown("見つかった品"); });
    Pass();
    TapButton("短剣");
    TapYes();
    TellAndGoOn("バッグがいっぱいか、これ以上持てないものです。");
    Tap("戻る");
    Tap("戻る"); // returns to the weapon categories
    EXPECT_TRUE(IsShown("両手剣"));
    Tap("戻る");
    Tap("戻る");

    LookForSalves();
    Picture("offers");
    Tap("並べ替え");
    Tap("安い順");
    Picture("sort");
    Tap("決定");
    WaitFor([&] { return IsShown("見つかった品"); });
    Pass();
    const std::int32_t salves = Count(world::Salve);
    const auto choose = [this] { // selects the first offer, for 24 gold
        TapButton("きずぐすり");
        TapYes();
    };
    SetWallet(23, 100);
    choose();
    TellAndGoOn("ゴールドがたりません。");
    SetWallet(gold, 100);
    choose();
    Picture("buy");
    Tap("決定");
    WaitFor([&] { return Count(world::Salve) == salves + 1; });
    EXPECT_EQ(GetGold(), gold - 24);
    Pass();

    // Another player buys the salve first.
    TapButton("きずぐすり");
    Picture("offer");
    TapYes();
    {
        Guest tom(world, "tom");
        tom->requests.SendMarketSearchItem(world::Salve, SortCategoryParameter::AscendPrice, 0, 10);
        tom->requests.SendMarketBuyFix(tom->Receive<BazarSearchItemEvent>().at(0).Items.at(0).ExhibitId);
        EXPECT_EQ(tom->Receive<BazarExhibitBuyFixEvent>().at(0).result, BazarExhibitBuyEvent::BazarResultCode::Success);
    }
    Tap("決定");
    TellAndGoOn("もう売れたか、店をしまったあとでした。");
    EXPECT_EQ(GetGold(), gold - 24);

    // The connection is lost with the last response. The paid item arrives nevertheless.
    Tap("戻る");
    TapButton("きずぐすり");
    WaitFor([&] { return IsShown("見つかった品"); });
    Pass();
    choose(); // selects the remaining offer
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    TapText("決定");
    WaitFor([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
    TapText("OK");
    // The device is signed in as another player, Tom, so the client can't reconnect.
    Wait([&] { return main->GetState() == GameMain::StateId::Title; });
    Enter(FieldState::WalkNormal);
    const std::int32_t paid = gold - 24 - GetGold(), gained = Count(world::Salve) - salves - 1;
    EXPECT_TRUE((paid == 0 && gained == 0) || (paid == 120 && gained == 5) || (paid == 80 && gained == 3))
        << paid << " for " << gained;
    OpenMenu();
}

TEST_F(MarketMenu, SellsToOthersAndToTheMarket) {
    Walk();
    ChangeRecord(server::bagShelf, 1'000'000, [](ItemDataPacketParameter& tags) {
        tags.itemUniqueId = 1'000'000;
        tags.itemId = world::MarketTag;
        tags.itemStack = 2;
        tags.buildup = 1;
    });
    ComeBack();
    OpenMenu();
    Tap("店を\n出す");
    Picture("stall");
    TapAt(600, 226);
    Pass();
    Picture("bag");
    const std::int32_t salves = Count(world::Salve), gold = GetGold();
    TapButton("きずぐすり");
    Picture("info");
    TapYes();
    const auto setPlaces = [this](std::int32_t count) {
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) { wallet.bazarQuota = count; });
    };
    setPlaces(0);
    TapYes(); // confirms the suggested price
    TellAndGoOn("店の場所は、ぜんぶふさがっています。");
    setPlaces(5);
    TapButton("きずぐすり");
    TapYes();
    TapAt(640, 316); // opens the number pad for the price
    for (const char* const key : {"4", "5", "ENTER"})
        Tap(key);
    TapAt(640, 368);
    for (const char* const key : {"3", "ENTER"})
        Tap(key);
    EXPECT_TRUE(IsShown("ぜんぶで135ゴールド"));
    Picture("price");
    TapYes();
    Picture("exhibit");
    Tap("決定");
    WaitFor([&] { return Count(world::Salve) == salves - 3; });
    EXPECT_EQ(Count(world::MarketTag), 1);
    Pass();
    Picture("exhibited");
    {
        Guest tom(world, "tom");
        tom->requests.SendMarketSearchItem(world::Salve, SortCategoryParameter::DescendArrival, 0, 10);
        const BazarItemParameter offer = tom->Receive<BazarSearchItemEvent>().at(0).Items.at(0);
        EXPECT_EQ(offer.Price, 135);
        tom->requests.SendMarketBuyFix(offer.ExhibitId);
        tom->Finish();
    }
    TapButton("きずぐすり"); // tries to cancel the offer, which is already sold
    TellAndGoOn("いまは、取り引きできません。もう売れたか、身につけているか、鍵がかかっています。");
    WaitFor([&] { return IsShown("きずぐすり"); }); // until the list is reloaded
    Pass();
    Picture("sold");
    TapButton("きずぐすり");
    Tap("決定");
    WaitFor([&] { return GetGold() == gold + 135; });
    Pass();

    // The market accepts several items at once.
    Tap("戻る");
    Tap("市に\n売る");
    TapButton("きずぐすり");
    Picture("number");
    Tap("決定");
    TapButton("ミントのお茶");
    Tap("決定");
    Picture("trade_in");
    TapButton("ミントのお茶"); // removes the tea from the selection
    Tap("まとめて売る");
    Picture("trade_in_confirm");
    Tap("決定");
    WaitFor([&] { return GetGold() == gold + 141; });
    EXPECT_EQ(Count(world::Salve), salves - 4);
    EXPECT_EQ(Count(world::MintTea), 3);
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(MarketMenu, IsWorkedWithAKeyboard) {
    using engine::KeyCode;
    Walk();
    { // adds more than a page of offers
        server::Store store(services / "characters.db");
        for (std::int64_t i = 0; i < 25; ++i) {
            server::MarketOffer offer;
            offer.item.itemId = world::HoneyBread;
            offer.item.itemStack = 1;
            offer.sellerId = 1'000'001;
            offer.price = 100 + static_cast<std::int32_t>(i);
            offer.end = DateTime::GetUtcNow().ticks + DateTime::TicksPerDay;
            store.Put(server::offerShelf, 0, 1'000'000 + i, offer);
        }
    }
    KeyedMenu<MarketMenuMain> menu(main->field->sceneList.marketMenu, *this);
    menu->Start(world::Tansy, -1, main->field->fieldContext, InputControlType::Keyboard);
    menu.Await("店を\n出す");
    menu.Press(KeyCode::Return); // opens the player's own stall
    menu.Await("あなたの店");
    menu.Press(KeyCode::Return);
    menu.Await("店に出すもの");
    menu.Press(KeyCode::X);
    EXPECT_TRUE(IsShown("並べ替え"));
    menu.Press(KeyCode::Escape, KeyCode::Escape); // returns to the stall
    menu.Await("あなたの店");
    menu.Press(KeyCode::Escape, KeyCode::DownArrow, KeyCode::DownArrow, KeyCode::Return); // opens the buying page
    menu.Press(KeyCode::Return);                                                          // opens the consumables
    menu.Await("何をさがす？");
    menu.Press(KeyCode::DownArrow, KeyCode::DownArrow, KeyCode::DownArrow, KeyCode::DownArrow, KeyCode::DownArrow);
    Picture("keys_names");
    menu.Press(KeyCode::Return);
    menu.Await("見つかった品");
    Picture("keys_offers");
    menu.Press(KeyCode::RightArrow);
    menu.Await("2");
    Picture("keys_page");
    driver->HoldKey(KeyCode::LeftArrow);
    menu.Update(2); // the client ends while the menu is requesting a page
}

// The limit allows eleven searches in three seconds.
TEST(MarketSearch, IsLimited) {
    MarketSearchLimiter limiter;
    for (int i = 0; i < 11; ++i)
        EXPECT_TRUE(limiter.Search(1)) << i;
    EXPECT_FALSE(limiter.Search(1));
    float now = 1;
    for (int frame = 0; frame < 290; ++frame) {
        now += 0.1f;
        limiter.Update(now, 0.1f);
        ASSERT_FALSE(limiter.Search(now)) << now; // repeated attempts don't extend the wait
    }
    for (int frame = 0; frame < 20; ++frame)
        limiter.Update(now += 0.1f, 0.1f);
    EXPECT_TRUE(limiter.Search(now));
}

} // namespace
} // namespace game
