/*
 * Plays through the web shop against a test server, from the tap on a product to the changes in
 * the player's bag and wallet. The helpers build on one another: OpenMenu or GoToGoods brings up a
 * page, TapPrice opens a product's confirmation, and BuyGoods also accepts it. Wallets are set up
 * in the server's records, and ComeBack follows before the shop opens; many results are checked
 * again after another ComeBack. Further tests send requests past the menu, cut the connection at
 * chosen moments, or take the web service away.
 */
#include "app/GlobalData.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ShopMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/shop/MasterGoodsShopData.h"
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

// IDs of products
enum Goods : std::int32_t {
    // The values must match the records of masterGoodsShopData, where GetText looks up the names.
    // Counting on from 1 makes smithsParcel 3 and outfit 5, the numbers that the server test
    // sends.
    picnicBasket = 1,
    travelKit,
    smithsParcel,
    moonglass,
    outfit,
    bagSlots = 11,
    guildSlots,
    storageSlots = 15,
    equipSets = 17,
};
using game::GetText;
// The using-declaration above keeps the other overloads visible, since this function alone would
// hide them from ordinary lookup in this namespace.
std::string GetText(Goods id) { return GlobalData::masterDatas->masterGoodsShopData->GetById(id)->name; }

class WebShop : public MenuFixture {
protected:
    WebShop() : MenuFixture("webshop") {}

    // Goes straight to a page through the scene director. The first label must be something that
    // this page shows, because its appearance is taken as the sign that the page has loaded.
    void OpenMenu(WebShopBootType type, const Label& first, std::int32_t productId = 0) {
        main->field->sceneDirector.TransitionWebShopMode(false, type, productId);
        Await(first);
        Pass();
    }
    void GoToGoods() { // opens the page of goods from the gacha page, which comes first
        Await(ShopMsgNo::SHOP_CATEGORY_GACHA);
        Pass();
        // Pages are switched by fixed positions: x is 780 for gachas, 924 for goods and 1068 for
        // exchanges. The other tests rely on the same places.
        driver->Tap({924, 60});
        Await(travelKit);
        Pass();
    }
    void TapPrice(const Label& product) { // taps the price, below the product's name and image
        Await(product);
        const engine::Vector2 place = *FindText(product);
        // Subtracting from y moves down the screen here. The image lies 75 below the name and the
        // price 165 below it.
        driver->Tap({place.x, place.y - 165});
        Pass();
    }
    // Leaves the dialog with the outcome open, so the caller has to close it before the next
    // purchase.
    void BuyGoods(const Label& product) {
        TapPrice(product);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Pass();
    }
    // Writes to the server's record and not to the client's inventory, which is why the tests call
    // ComeBack before they open the shop. The member pointer picks the currency.
    void SetWallet(std::int32_t TradePacketParameter::*currency, std::int32_t amount) {
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) { wallet.*currency = amount; });
    }
    std::int32_t GetGems() const { return GetInventory().gem.money; }
};

TEST_F(WebShop, SellsThingsForGems) {
    Walk();
    const std::int32_t bread = Count(world::HoneyBread);
    TapAt(44, 312);
    Tap(FieldMsgNo::SIDE_MENU_MAIN_SHOP);
    GoToGoods();
    Picture("goods");
    // The basket costs 10 of the 100 gems that the player starts with. Answering No must leave all
    // 100, and only the later Yes turns them into 90 gems and five more loaves.
    TapPrice(picnicBasket);
    Picture("confirm");
    EXPECT_TRUE(IsPartShown("100 → 90"));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    EXPECT_EQ(GetGems(), 100);
    BuyGoods(picnicBasket);
    Await(ShopMsgNo::SHOP_INFO_SUCCESSED_SHOP);
    Picture("bought");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(Count(world::HoneyBread), bread + 5);
    EXPECT_EQ(GetGems(), 90);

    // A product that is limited to one per player is sold out after the purchase, and can't be bought again.
    BuyGoods(outfit);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_TRUE(IsShown(ShopMsgNo::SHOP_DISABLE_SOLDOUT));
    // A sold-out product must not even ask for confirmation.
    TapPrice(outfit);
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_YES));
    EXPECT_EQ(Count(world::LongGown), 1);
    // The outfit cost 60 of the 90 gems, and the tap after it cost nothing. The discounted parcel
    // then takes 20 of the remaining 30.
    EXPECT_EQ(GetGems(), 30);
    BuyGoods(smithsParcel); // a campaign discounts this product
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetGems(), 10);

    // The player doesn't have enough gems.
    TapPrice(moonglass);
    EXPECT_TRUE(IsShown(GetLine(GetText(ShopMsgNo::SHOP_SHOP_CONFIRM_BOTH_LACK), 3)));
    // Yes can be tapped although the confirmation already tells of the shortage. It must lead to
    // another message and leave both currencies as they were.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(GetText(ShopMsgNo::SHOP_DIALOG_LACK_OF_VALUE_MSG, 10));
    Picture("too_few_gems");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetGems(), 10);
    EXPECT_EQ(GetInventory().kariGold.money, 0);
    Tap(backText); // back to the previous menu
    Wait([&] { return IsWalking(); });

    ComeBack();
    EXPECT_EQ(Count(world::HoneyBread), bread + 5);
    EXPECT_EQ(GetGems(), 10);
    OpenMenu(WebShopBootType::Shop, travelKit);
    // The outfit's limit has to outlast the visit, so a newly opened shop must still show it as
    // sold out.
    EXPECT_TRUE(IsShown(ShopMsgNo::SHOP_DISABLE_SOLDOUT));
}

TEST_F(WebShop, SellsBagAndStorageSlots) {
    Walk();
    SetWallet(&TradePacketParameter::gem, 500);
    ComeBack();
    OpenMenu(WebShopBootType::Shop, bagSlots, 11);
    TapPrice(bagSlots);
    EXPECT_TRUE(IsPartShown("150 → 155"));
    Picture("places");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(GetText(ShopMsgNo::SHOP_INFO_EXPAND_BAG, 150, 155));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetInventory().bag.maxNum, 155);
    BuyGoods(moonglass);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // Moonglass is paid for in gems and brings 20 kariGold.
    EXPECT_EQ(GetInventory().kariGold.money, 20);
    // This reference belongs to the current field's user data. The checks after ComeBack therefore
    // fetch the data through main->field again.
    const UserData& user = *main->field->fieldContext.userData;
    BuyGoods(guildSlots);
    Await(GetText(ShopMsgNo::SHOP_INFO_EXPAND_BOND, 3, 4));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    for (int i = 0; i < 2; ++i) { // the first purchase reaches the limit, so the second one fails
        BuyGoods(guildSlots);
        Pass();
        Picture("guilds_" + std::to_string(i));
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    }
    // The slots went from 3 to 4 before the loop and to 5 in its first pass. The refused purchase
    // must not add a sixth.
    EXPECT_EQ(user.bondSlot, 5);
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    OpenMenu(WebShopBootType::Shop, storageSlots, 15);
    BuyGoods(storageSlots);
    Await(GetText(ShopMsgNo::SHOP_INFO_EXPAND_WAREHOUSE, 100, 150));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(user.warehouse.capacity, 150);
    // The capacity of 150 includes the 100 places from before, while paidCapacity counts only the
    // 50 that were bought.
    EXPECT_EQ(user.warehouse.paidCapacity, 50);
    BuyGoods(equipSets);
    Await(GetText(ShopMsgNo::SHOP_INFO_EXPAND_TEMPLATE_EQUIP, 10, 15));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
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
    OpenMenu(WebShopBootType::Change, world::HousingCoin);
    Picture("exchange");
    EXPECT_FALSE(IsShown(world::StormLantern)); // the sale of this lantern is over
    const std::int32_t coins = Count(world::HousingCoin);
    TapPrice(world::HousingCoin);
    EXPECT_TRUE(IsPartShown("40 → 38"));
    Picture("exchange_confirm");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Picture("number");
    // One exchange costs 2 kariGold and brings 5 coins. Three cost 6, which takes 40 down to 34,
    // and bring 15 coins.
    EnterNumber(3);
    Picture("total");
    EXPECT_TRUE(IsPartShown("40 → 34") &&
                IsPartShown(GetLine(GetText(ShopMsgNo::SHOP_CHANGE_CONFIRM_TOTAL_AND_POSSESSION, 6), 0)));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(GetText(ShopMsgNo::SHOP_INFO_CHANGE_SUCCESS, GetText(world::HousingCoin)));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetInventory().kariGold.money, 34);
    EXPECT_EQ(Count(world::HousingCoin), coins + 15);

    TapPrice(world::TeaTimeStamp); // each player can buy only one
    // No number is asked for here, so Yes leads straight to the result.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(GetText(ShopMsgNo::SHOP_INFO_CHANGE_SUCCESS, GetText(world::TeaTimeStamp)));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_TRUE(IsShown(ShopMsgNo::SHOP_DISABLE_SOLDOUT));

    Tap(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    Picture("filter");
    Tap(FieldMsgNo::FIELD_MSG_ITEM_SUB_CATEGORY_COSUME_DYEING);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // The coins aren't in the chosen subcategory, so the filter has to hide them.
    EXPECT_FALSE(IsShown(world::HousingCoin));
    Picture("filtered");

    // Switches to another category and back.
    driver->Tap({924, 60});
    Await(travelKit);
    driver->Tap({1068, 60});
    Pass();
    EXPECT_FALSE(IsShown(travelKit));
}

TEST_F(WebShop, OffersOnlyWhatIsLeftAndAffordable) {
    Walk();
    // Four portions of porridge at 5 take 73 kariGold down to 53. That would pay for ten more, but
    // the limit of ten per player leaves six, so the highest number is 6 and 23 remain. With the
    // flowers the wallet is what limits: 7 likes pay for two at 3 each, and 1 is left.
    SetWallet(&TradePacketParameter::kariGold, 73);
    SetWallet(&TradePacketParameter::likePoint, 7);
    ComeBack();
    // Takes whatever the dialog offers as its highest number, so the counts checked afterwards
    // show how that number was worked out.
    const auto buyMost = [&](auto item) {
        TapPrice(item);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        EnterHighestNumber();
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Await(GetText(ShopMsgNo::SHOP_INFO_CHANGE_SUCCESS, GetText(item)));
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    };
    OpenMenu(WebShopBootType::Change, world::MorningPorridge, 103);
    const std::int32_t porridge = Count(world::MorningPorridge), flowers = Count(world::PressedFlower);
    TapPrice(world::MorningPorridge); // for five ether stones, ten for each player
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    EnterNumber(4);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(GetText(ShopMsgNo::SHOP_INFO_CHANGE_SUCCESS, GetText(world::MorningPorridge)));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    buyMost(world::MorningPorridge);
    EXPECT_EQ(Count(world::MorningPorridge), porridge + 10);
    EXPECT_TRUE(IsShown(ShopMsgNo::SHOP_DISABLE_SOLDOUT));
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    OpenMenu(WebShopBootType::Change, world::PressedFlower, 106);
    buyMost(world::PressedFlower); // for three likes
    EXPECT_EQ(Count(world::PressedFlower), flowers + 2);
    EXPECT_EQ(GetInventory().likePoint.money, 1);
    EXPECT_EQ(GetInventory().kariGold.money, 23);
}

// The server applies its own prices, limits and dates, whatever the client requests.
TEST_F(WebShop, ServerAppliesItsOwnPricesAndLimits) {
    Walk();
    SetWallet(&TradePacketParameter::gem, 100);
    // At 5 for each portion, 20 kariGold pay for four at most. Five would cost 25 and must be
    // refused, while the valid request for two leaves 10.
    SetWallet(&TradePacketParameter::kariGold, 20);
    ComeBack();
    // Writing to the send buffer goes past the menu, which would not offer these purchases.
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
    // The valid request is sent last, so that its arrival marks the point where the earlier ones
    // have had their turn. Without this wait, the checks below could pass before the server had
    // answered anything.
    Wait([&] { return Count(world::MorningPorridge) == porridge + 2; });
    ComeBack();
    EXPECT_EQ(GetGems(), 100);
    EXPECT_EQ(GetInventory().kariGold.money, 10);
    EXPECT_EQ(Count(world::MoonWhetstone), stones);
    // The gown comes with product 5, so 0 shows that the borrowed campaign bought nothing.
    EXPECT_EQ(Count(world::LongGown), 0);
    EXPECT_EQ(Count(world::StormLantern), lanterns);
    EXPECT_EQ(Count(world::MorningPorridge), porridge + 2);

    // The player's bag is full.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    OpenMenu(WebShopBootType::Shop, travelKit);
    BuyGoods(outfit);
    Await(ShopMsgNo::SHOP_ALERT_IMPOSSIBLE_TO_ACQUIRE);
    Picture("bag_full");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    driver->Tap({1068, 60});
    BuyGoods(world::TeaTimeStamp);
    Await(ShopMsgNo::SHOP_ERROR_CHANGE_FAILED_BAG_IS_FULL);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetGems(), 100);
    EXPECT_EQ(GetInventory().kariGold.money, 10);
}

// Whenever the connection is lost, the player either pays once and receives the product once, or neither.
TEST_F(WebShop, LostConnectionPaysAndDeliversOnce) {
    Walk();
    const std::int32_t bread = Count(world::HoneyBread);
    // The argument is the total for the whole test, not for the last step: after two purchases
    // there are ten more loaves and 80 gems. Counting before and after ComeBack catches a
    // difference between what the client shows and what the server has kept.
    const auto expectBought = [&](std::int32_t times) {
        Wait([&] { return !main->field->sceneList.webShop && IsWalking(); });
        Settle();
        EXPECT_EQ(Count(world::HoneyBread), bread + 5 * times);
        ComeBack();
        EXPECT_EQ(Count(world::HoneyBread), bread + 5 * times);
        EXPECT_EQ(GetGems(), 100 - 10 * times);
    };
    // Ends the connection as if the server had closed it, then confirms the message. The shop is
    // expected to close after this, which expectBought waits for.
    const auto cut = [&] {
        world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
        TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    };
    OpenMenu(WebShopBootType::Shop, travelKit);
    TapPrice(picnicBasket); // the connection is lost before the request
    cut();
    expectBought(0);
    OpenMenu(WebShopBootType::Shop, travelKit);
    TapPrice(picnicBasket); // the connection is lost before the response
    // BuyGoods would not do here, because its last Pass could let the response in before the cut.
    TapText(CommonMsgNo::COMMON_MSG_ALERT_YES);
    driver->Skip(2);
    // Watches the server's own record: once it holds 90 gems, the payment has been made, whether
    // or not the client knows of it.
    WaitForRecord(server::walletShelf, 0, [](const TradePacketParameter& wallet) { return wallet.gem == 90; });
    cut();
    expectBought(1);
    OpenMenu(WebShopBootType::Shop, travelKit);
    BuyGoods(picnicBasket); // the connection is lost after the response
    cut();
    expectBought(2);
}

TEST_F(WebShop, ShowsOutfitPreviewsAndWebPages) {
    Walk();
    Picture("field");
    TapAt(60, 92); // taps the icon that opens the shop
    GoToGoods();
    // The preview covers the goods on this page, so the outfit has to appear in it.
    Tap(ShopMsgNo::SHOP_TITLE_PREVIEW_AVATAR);
    Pass(120);
    Picture("preview");
    EXPECT_TRUE(IsShown(outfit));
    GlobalData::masterDatas->masterAvatarWeaponData->Unload(); // items that can't be loaded are omitted
    Tap(world::FeltHat);
    Pass(120);
    Picture("preview_hat");
    Tap(CommonMsgNo::COMMON_MSG_CLOSE);
    Pass();
    Tap(backText);
    Pass();
    EXPECT_TRUE(IsShown(travelKit));
    Picture("after_preview");
    const engine::Vector2 picnic = *FindText(picnicBasket);
    driver->Tap({picnic.x, picnic.y - 75});                              // the product's image opens a web page
    // Without the environment variable the loop ends at once. With it, up to 50 turns of 100
    // milliseconds give the page about five seconds to load for the picture.
    for (int i = 0; std::getenv("BRIGHTMERE_PICTURES") && i < 50; ++i) { // the page loads asynchronously
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        Pass(1);
    }
    Picture("page");
    EXPECT_TRUE(main->field->fieldContext.networkErrorCheckDisabled);
    TapAt(1145, 68); // closes the page
    Pass();
    // The check for network errors must be on again after the page closes, or it would stay off
    // for the rest of the visit.
    EXPECT_FALSE(main->field->fieldContext.networkErrorCheckDisabled);
    TapPrice(travelKit);
    EXPECT_TRUE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_YES));
}

TEST_F(WebShop, OffersOnlyExchangesWithoutItsWebService) {
    Walk();
    // Set before the menu opens, so that the shop has no service from the start. Goods are
    // requested, but the exchange page is what must appear.
    engine::ServiceAddress::Set("http://127.0.0.1:9");
    OpenMenu(WebShopBootType::Shop, world::HousingCoin);
    Picture("maintenance");
    driver->Tap({924, 60});
    Pass();
    // The tap on the goods page must have no effect, and the exchanges stay in view.
    EXPECT_TRUE(IsShown(world::HousingCoin));
}

// The service still answers the check for maintenance, but no longer lists goods and gachas.
TEST_F(WebShop, ShowsTicketGachasAndNoGoodsWithoutTheirLists) {
    Walk();
    OpenMenu(WebShopBootType::Change, world::HousingCoin);
    // Changed only after the menu has opened, so that its first check has already succeeded and
    // just the later requests for lists fail.
    engine::ServiceAddress::Set("http://127.0.0.1:9");
    driver->Tap({924, 60});
    Await(ShopMsgNo::SHOP_CATEGORY_SHOP);
    Pass();
    Picture("no_goods");
    // The goods page stays empty without an error dialog.
    EXPECT_FALSE(IsShown(travelKit) || IsShown(CommonMsgNo::COMMON_MSG_ALERT_OK));
    driver->Tap({780, 60});
    // Gachas that are paid for with tickets must still be offered when the service's list is
    // lacking.
    Await(GetText(ShopMsgNo::GACHA_NUM, 1));
    Picture("ticket_gachas");
}

TEST_F(WebShop, WorksInEnglish) {
    WalkInEnglish();
    OpenMenu(WebShopBootType::Shop, travelKit);
    Picture("english_goods");
    TapPrice(bagSlots);
    EXPECT_TRUE(IsPartShown("150 → 155"));
    Picture("english_places");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(GetText(ShopMsgNo::SHOP_INFO_EXPAND_BAG, 150, 155));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    driver->Tap({1068, 60});
    TapPrice(world::HousingCoin);
    Picture("english_exchange");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // This player was given no kariGold, so accepting the exchange must end in this error.
    Await(ShopMsgNo::SHOP_ERROR_CHANGE_FAILED_NOT_ENOUGH_KARIGOLD);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    Picture("english_filter");
}

} // namespace
} // namespace game
