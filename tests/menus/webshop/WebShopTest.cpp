#include "app/GlobalData.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/player/UserData.h"
#include "engine/app/Application.h"
#include "engine/net/RealtimePeer.h"
#include "menus/MenuFixture.h"
#include "menus/webshop/WebShopMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "world/tables/Ids.h"
#include "world/tables/WebShop.h"

#include <chrono>
#include <string>
#include <thread>

namespace game {
namespace {

class WebShop : public MenuFixture {
protected:
    WebShop() : MenuFixture("webshop") {}

    void OpenMenu(WebShopBootType type, std::string_view first, std::int32_t productId = 0) {
        main->field->sceneDirector.TransitionWebShopMode(false, type, productId);
        WaitFor([&] { return IsShown(first); });
        Pass();
    }
    void GoToGoods() { // opens the page of goods from the gacha page, which comes first
        WaitFor([&] { return IsShown("くじ"); });
        Pass();
        driver->Tap({924, 60});
        WaitFor([&] { return IsShown("旅じたく"); });
        Pass();
    }
    void TapPrice(std::string_view product) { // taps the price, below the product's name and image
        WaitFor([&] { return IsShown(product); });
        const engine::Vector2 place = *driver->FindText(product);
        driver->Tap({place.x, place.y - 165});
        Pass();
    }
    void BuyGoods(std::string_view product) {
        TapPrice(product);
        Tap("はい");
        Pass();
    }
    void SetWallet(std::int32_t TradePacketParameter::*currency, std::int32_t amount) {
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) { wallet.*currency = amount; });
    }
    std::int32_t GetGems() const { return GetInventory().gem.money; }
};

TEST_F(WebShop, SellsThingsForGems) {
    Walk();
    const std::int32_t bread = Count(world::HoneyBread);
    TapAt(44, 312);
    Tap("ショップ");
    GoToGoods();
    Picture("goods");
    TapPrice("ピクニックのかご");
    Picture("confirm");
    EXPECT_TRUE(IsShown("無償ジェム：100 → 90"));
    Tap("いいえ");
    EXPECT_EQ(GetGems(), 100);
    BuyGoods("ピクニックのかご");
    WaitFor([&] { return IsShown("バッグに入れておきました。"); });
    Picture("bought");
    Tap("OK");
    EXPECT_EQ(Count(world::HoneyBread), bread + 5);
    EXPECT_EQ(GetGems(), 90);

    // A product that is limited to one per player is sold out after the purchase, and can't be bought again.
    BuyGoods("リーゼのよそゆき");
    Tap("OK");
    EXPECT_TRUE(IsShown("売り切れ"));
    TapPrice("リーゼのよそゆき");
    EXPECT_FALSE(IsShown("はい"));
    EXPECT_EQ(Count(world::LongGown), 1);
    EXPECT_EQ(GetGems(), 30);
    BuyGoods("鍛冶屋の包み"); // a campaign discounts this product
    Tap("OK");
    EXPECT_EQ(GetGems(), 10);

    // The player doesn't have enough gems.
    TapPrice("月のガラス20");
    EXPECT_TRUE(IsShown("ジェムが足りないようです。"));
    Tap("はい");
    WaitFor([&] { return IsShown("あと10必要です"); });
    Picture("too_few_gems");
    Tap("OK");
    EXPECT_EQ(GetGems(), 10);
    EXPECT_EQ(GetInventory().kariGold.money, 0);
    Tap("戻る"); // back to the previous menu
    Wait([&] { return IsWalking(); });

    ComeBack();
    EXPECT_EQ(Count(world::HoneyBread), bread + 5);
    EXPECT_EQ(GetGems(), 10);
    OpenMenu(WebShopBootType::Shop, "旅じたく");
    EXPECT_TRUE(IsShown("売り切れ"));
}

TEST_F(WebShop, SellsPlaces) {
    Walk();
    SetWallet(&TradePacketParameter::gem, 500);
    ComeBack();
    OpenMenu(WebShopBootType::Shop, "バッグ +5", 11);
    TapPrice("バッグ +5");
    EXPECT_TRUE(IsShown("バッグの広さ：150 → 155"));
    Picture("places");
    Tap("はい");
    WaitFor([&] { return IsShown("バッグの広さが、150から155になりました。"); });
    Tap("OK");
    EXPECT_EQ(GetInventory().bag.maxNum, 155);
    BuyGoods("月のガラス20");
    Tap("OK");
    EXPECT_EQ(GetInventory().kariGold.money, 20);
    const UserData& user = *main->field->fieldContext.userData;
    BuyGoods("ギルド枠 +1");
    WaitFor([&] { return IsShown("ギルド枠が、3から4になりました。"); });
    Tap("OK");
    for (int i = 0; i < 2; ++i) { // the first purchase reaches the limit, so the second one fails
        BuyGoods("ギルド枠 +1");
        Pass();
        Picture("guilds_" + std::to_string(i));
        Tap("OK");
    }
    EXPECT_EQ(user.bondSlot, 5);
    Tap("閉じる");
    Wait([&] { return IsWalking(); });
    OpenMenu(WebShopBootType::Shop, "倉庫 +50", 15);
    BuyGoods("倉庫 +50");
    WaitFor([&] { return IsShown("倉庫の広さが、100から150になりました。"); });
    Tap("OK");
    EXPECT_EQ(user.warehouse.capacity, 150);
    EXPECT_EQ(user.warehouse.paidCapacity, 50);
    BuyGoods("装備セット +5");
    WaitFor([&] { return IsShown("装備セットの枠が、10から15になりました。"); });
    Tap("OK");
    ComeBack();
    EXPECT_EQ(GetInventory().bag.maxNum, 155);
    EXPECT_EQ(main->field->fieldContext.userData->bondSlot, 5);
    EXPECT_EQ(main->field->fieldContext.userData->warehouse.capacity, 150);
    EXPECT_EQ(main->field->fieldContext.userData->warehouse.paidCapacity, 50);
}

TEST_F(WebShop, ExchangesOtherCurrencies) {
    Walk();
    SetWallet(&TradePacketParameter::kariGold, 40);
    SetWallet(&TradePacketParameter::likePoint, 4);
    ComeBack();
    OpenMenu(WebShopBootType::Change, "おうちコイン");
    Picture("exchange");
    EXPECT_FALSE(IsShown("嵐のランタン")); // the sale of this lantern is over
    const std::int32_t coins = Count(world::HousingCoin);
    TapPrice("おうちコイン");
    EXPECT_TRUE(IsShown("月のガラス：40 → 38"));
    Picture("exchange_confirm");
    Tap("はい");
    Picture("number");
    Tap("決定");
    Picture("total");
    Tap("はい");
    WaitFor([&] { return IsShown("「おうちコイン」と取りかえました。"); });
    Tap("OK");
    EXPECT_EQ(GetInventory().kariGold.money, 38);
    EXPECT_EQ(Count(world::HousingCoin), coins + 5);

    TapPrice("お茶のスタンプ"); // each player can buy only one
    Tap("はい");
    WaitFor([&] { return IsShown("「お茶のスタンプ」と取りかえました。"); });
    Tap("OK");
    EXPECT_TRUE(IsShown("売り切れ"));

    Tap("絞り込み");
    Picture("filter");
    Tap("染料");
    Tap("決定");
    EXPECT_FALSE(IsShown("おうちコイン"));
    Picture("filtered");

    // Switches to another category and back.
    driver->Tap({924, 60});
    WaitFor([&] { return IsShown("旅じたく"); });
    driver->Tap({1068, 60});
    Pass();
    EXPECT_FALSE(IsShown("旅じたく"));
}

// The server applies its own prices, limits and dates, whatever the client requests.
TEST_F(WebShop, IsNotTalkedIntoAnything) {
    Walk();
    SetWallet(&TradePacketParameter::gem, 100);
    SetWallet(&TradePacketParameter::kariGold, 20);
    ComeBack();
    NetworkCommandBuffer& requests = *main->field->fieldContext.sendBuffer;
    const std::int32_t stones = Count(world::MoonWhetstone), lanterns = Count(world::StormLantern),
                       porridge = Count(world::MorningPorridge);
    requests.SendTryBuyStore(3, "");                     // this product is sold only in a campaign
    requests.SendTryBuyStoreCampain(5, "", 7);           // campaign 7 belongs to another product
    requests.SendTryBuyStore(99, "");                    // there is no product 99
    requests.SendBuyThirdCurrencyShop(107);              // the sale is over
    requests.SendBuyThirdCurrencyShopWithStack(103, -3); // the player would receive money
    requests.SendBuyThirdCurrencyShopWithStack(103, 11); // exceeds the stock
    requests.SendBuyThirdCurrencyShopWithStack(103, 5);  // more than the player can pay
    requests.SendBuyThirdCurrencyShop(106);              // the player has no likes
    requests.SendBuyThirdCurrencyShopWithStack(103, 2);  // valid
    WaitFor([&] { return Count(world::MorningPorridge) == porridge + 2; });
    ComeBack();
    EXPECT_EQ(GetGems(), 100);
    EXPECT_EQ(GetInventory().kariGold.money, 10);
    EXPECT_EQ(Count(world::MoonWhetstone), stones);
    EXPECT_EQ(Count(world::LongGown), 0);
    EXPECT_EQ(Count(world::StormLantern), lanterns);
    EXPECT_EQ(Count(world::MorningPorridge), porridge + 2);

    // The player's bag is full.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    OpenMenu(WebShopBootType::Shop, "旅じたく");
    BuyGoods("リーゼのよそゆき");
    WaitFor([&] { return IsShown("受け取れませんでした。"); });
    Picture("bag_full");
    Tap("OK");
    driver->Tap({1068, 60});
    BuyGoods("お茶のスタンプ");
    WaitFor([&] { return IsShown("バッグがいっぱいです。荷物をへらして、もう一度どうぞ。"); });
    Tap("OK");
    EXPECT_EQ(GetGems(), 100);
    EXPECT_EQ(GetInventory().kariGold.money, 10);
}

// Whenever the connection is lost, the player either pays once and receives the product once, or neither.
TEST_F(WebShop, KeepsWhatWasPaidForWithoutAConnection) {
    Walk();
    const std::int32_t bread = Count(world::HoneyBread);
    const auto expectBought = [&](std::int32_t times) {
        Wait([&] { return !main->field->sceneList.webShop && IsWalking(); });
        Settle();
        EXPECT_EQ(Count(world::HoneyBread), bread + 5 * times);
        ComeBack();
        EXPECT_EQ(Count(world::HoneyBread), bread + 5 * times);
        EXPECT_EQ(GetGems(), 100 - 10 * times);
    };
    const auto cut = [&] {
        world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
        TapText("OK");
    };
    OpenMenu(WebShopBootType::Shop, "旅じたく");
    TapPrice("ピクニックのかご"); // the connection is lost before the request
    cut();
    expectBought(0);
    OpenMenu(WebShopBootType::Shop, "旅じたく");
    TapPrice("ピクニックのかご"); // the connection is lost before the response
    TapText("はい");
    driver->Skip(2);
    WaitForRecord(server::walletShelf, 0, [](const TradePacketParameter& wallet) { return wallet.gem == 90; });
    cut();
    expectBought(1);
    OpenMenu(WebShopBootType::Shop, "旅じたく");
    BuyGoods("ピクニックのかご"); // the connection is lost after the response
    cut();
    expectBought(2);
}

TEST_F(WebShop, ShowsOutfitsAndPages) {
    Walk();
    Picture("field");
    TapAt(60, 92); // taps the icon that opens the shop
    GoToGoods();
    Tap("試着する");
    Pass(120);
    Picture("preview");
    EXPECT_TRUE(IsShown("リーゼのよそゆき"));
    GlobalData::masterDatas->masterAvatarWeaponData->Unload(); // items that can't be loaded are omitted
    Tap("フェルトの帽子");
    Pass(120);
    Picture("preview_hat");
    Tap("閉じる");
    Pass();
    Tap("戻る");
    Pass();
    EXPECT_TRUE(IsShown("旅じたく"));
    Picture("after_preview");
    const engine::Vector2 picnic = *driver->FindText("ピクニックのかご");
    driver->Tap({picnic.x, picnic.y - 75});                              // the product's image opens a web page
    for (int i = 0; std::getenv("BRIGHTMERE_PICTURES") && i < 50; ++i) { // the page loads asynchronously
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        Pass(1);
    }
    Picture("page");
    EXPECT_TRUE(main->field->fieldContext.networkErrorCheckDisabled);
    TapAt(1145, 68); // closes the page
    Pass();
    EXPECT_FALSE(main->field->fieldContext.networkErrorCheckDisabled);
    TapPrice("旅じたく");
    EXPECT_TRUE(IsShown("はい"));
}

TEST_F(WebShop, OnlyExchangesWhileItsServiceIsAway) {
    Walk();
    engine::ServiceAddress::Set("http://127.0.0.1:9");
    OpenMenu(WebShopBootType::Shop, "おうちコイン");
    Picture("maintenance");
    driver->Tap({924, 60});
    Pass();
    EXPECT_TRUE(IsShown("おうちコイン"));
}

TEST_F(WebShop, SpeaksEnglish) {
    engine::Application::SetSystemLanguage(engine::SystemLanguage::English);
    Walk();
    OpenMenu(WebShopBootType::Shop, "Travel kit");
    Picture("english_goods");
    TapPrice("Bag +5");
    EXPECT_TRUE(IsShown("Places in your bag: 150 → 155"));
    Picture("english_places");
    Tap("Yes");
    WaitFor([&] { return IsShown("Your bag has 155 places now, not 150."); });
    Tap("OK");
    driver->Tap({1068, 60});
    TapPrice("Housing coin");
    Picture("english_exchange");
    Tap("Yes");
    WaitFor([&] { return IsShown("You don't have enough moonglass."); });
    Tap("OK");
    Tap("Filter");
    Picture("english_filter");
}

} // namespace
} // namespace game
