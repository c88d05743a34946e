/*
 * Checks three shops through their requests: articles for gold with monthly limits, products for
 * gems, and sets that cost ether stones or likes. Each fixture fills its tables, logs in Mira and
 * offers a Buy method that sends one purchase and returns its result. The tests move `now` to open
 * and close sales, and compare the wallet, the bag and the shop's own lists after purchases that
 * succeed and purchases that are refused. Purchases within a test build on each other, so their
 * order matters.
 */
#include "data/master/MakePeriod.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterEtherStoneShopData.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "data/rules/housing/HousingUtility.h"
#include "net/message/item/ItemStorageMessages.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/shop/ShopMessages.h"
#include "net/message/shop/WebApiResponse.h"
#include "server/ServiceFixture.h"
#include "server/game/WebShop.h"
#include "world/tables/WebShop.h"

namespace game {
namespace {

// Articles that are sold for a time, or only a few times.
class ShopRules : public ServiceFixture {
protected:
    // The first two are IDs of articles and also of their goods, so article 1 sells goods 1.
    static constexpr std::int32_t summerSale = 1, monthly = 2, shop = 5;

    ShopRules() {
        for (const std::int32_t id : {summerSale, monthly}) {
            QuestRewardData& goods = world.tables.masterQuestRewardData->records.emplace_back();
            goods.id = id;
            // Together with maxCharge, this allows three purchases in a calendar month, and the
            // count starts again on the first.
            goods.chargeType = QuestRewardChargeType::Month;
            goods.maxCharge = 3;
            goods.costGold = 10;
            goods.rewardGem = 1;
            NpcShopData& article = world.tables.masterNpcShopData->records.emplace_back();
            article.id = id;
            article.shopId = shop;
            article.quest_reward = id;
            // Only the sale gets a period; the monthly article keeps the default one, which the
            // tests expect to be open on all their dates. The cast assigns just the Period part
            // and leaves the IDs set above as they are.
            if (id == summerSale)
                static_cast<Period&>(article) = MakePeriod("2026/07/10", "2026/08/20 18:00");
        }
        mira = &LogIn("mira");
    }
    // Any refusal gives false, whatever its reason, so the tests must rule out the other reasons
    // themselves.
    bool Buy(std::int32_t article, std::int32_t count = 1) {
        InventoryUpdateReq request;
        request.tradeType = TradeType::QuestReward;
        request.tradeId = article;
        request.tradeNum = count;
        return Ask<InventoryUpdateEvent>(*mira, request).responseCode == InventoryUpdateResponseCode::Success;
    }

    server::Player* mira = nullptr;
};

TEST_F(ShopRules, SellOnlyDuringASale) {
    // The dates lie just inside and just outside the period. July and August each see one
    // successful purchase from the sale and two of the monthly article, fewer than the three
    // allowed, so a refusal can only come from the period.
    for (const auto& [date, isOnSale] : {std::pair(DateTime(2026, 7, 9, 23, 59), false),
                                         {DateTime(2026, 7, 10), true},
                                         {DateTime(2026, 8, 20, 17, 59), true},
                                         {DateTime(2026, 8, 20, 18, 1), false}}) {
        now = date;
        EXPECT_EQ(Buy(summerSale), isOnSale) << date.ToText();
        // Serves as the control: it shows that the shop itself still sells on a date when the sale
        // is closed.
        EXPECT_TRUE(Buy(monthly)) << date.ToText();
    }
}

TEST_F(ShopRules, ShowWhatIsLeftAndUntilWhen) {
    // An article is shown with the earlier of two ends, that of the month and that of its sale. On
    // July 31 the month ends first, on August 1 the sale does, and in December the sale is over
    // and its article isn't listed.
    const struct {
        DateTime date;
        std::map<std::int32_t, DateTime> ends; // by article
    } visits[] = {
        {{2026, 7, 31, 23, 59}, {{summerSale, {2026, 8, 1}}, {monthly, {2026, 8, 1}}}},
        {{2026, 8, 1}, {{summerSale, {2026, 8, 20, 18}}, {monthly, {2026, 9, 1}}}},
        {{2026, 12, 31, 23, 59}, {{monthly, {2027, 1, 1}}}},
    };
    for (const auto& [date, ends] : visits) {
        now = date;
        EXPECT_TRUE(Buy(monthly, 2)) << date.ToText();
        // Only one of three is left, so a request for two is refused as a whole. It uses nothing
        // up: NowCharge is still 2 below.
        EXPECT_FALSE(Buy(monthly, 2)) << date.ToText();
        NpcShopChargeReq request;
        request.ShopID = shop;
        std::map<std::int32_t, DateTime> shown;
        for (const RewardWithChargeParameter& charge : Ask<NpcShopChargeEvent>(*mira, request).ShowCase) {
            // The event carries universal time, while the expected ends are in the server's
            // calendar.
            shown[charge.QuestRewardID] = ServerTime::UtcTicksToServerTime(charge.TimeLimit.ticksOfUniversalTime);
            EXPECT_EQ(charge.NowCharge, charge.QuestRewardID == monthly ? 2 : 0) << date.ToText();
            EXPECT_EQ(charge.MaxCharge, 3);
        }
        // Must be checked before the loop, where shown[article] would add a missing article. With
        // equal sizes, an article that isn't expected can't go unnoticed either.
        ASSERT_EQ(shown.size(), ends.size()) << date.ToText();
        for (const auto& [article, end] : ends)
            EXPECT_EQ(shown[article].ToText(), end.ToText()) << date.ToText() << " " << article;
    }
}

// The shop for gems, whose products and prices are those of the sample world.
class GemShopRules : public ServiceFixture {
protected:
    enum Product : std::int32_t {
        ThreeTimes = 2,
        Campaign = 3,
        BagPlaces = 11,
        WarehousePlaces = 14,
        ManyWarehousePlaces = 15
    };

    GemShopRules() {
        // The reward of a product has the ID firstWebShopReward plus that of the product. Each of
        // these two brings one kariGold, so the balance counts the purchases. The products that
        // add places are sold without such a row.
        for (const std::int32_t product : {ThreeTimes, Campaign}) {
            QuestRewardData& goods = world.tables.masterQuestRewardData->records.emplace_back();
            goods.id = world::firstWebShopReward + product;
            goods.rewardKariGold = 1;
        }
        mira = &LogIn("mira");
        // Enough gems that purchases fail because of their limits, except where a test lowers the
        // amount.
        ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.gem = 10'000; });
    }
    // A campaign of 0 means that none is named, which ThreeTimes accepts and Campaign refuses.
    WebApiResponse Buy(Product product, std::int32_t campaign = 0, std::int32_t count = 1) {
        BuyStoreReq request;
        request.ProductId = product;
        request.DiscountId = campaign;
        request.Quantity = count;
        return Ask<BuyStoreEvent>(*mira, request).Result;
    }
    TradePacketParameter GetWallet() const { return mira->Get(server::walletShelf); }

    server::Player* mira = nullptr;
};

TEST_F(GemShopRules, SellPlacesUpToTheirLimit) {
    using enum WebApiResponse;
    const TradePacketParameter before = GetWallet();
    // Twenty purchases of five places each reach the limit of 100, for 15 gems apiece. The next
    // one is refused, and neither places nor gems change.
    for (int i = 0; i < 20; ++i)
        EXPECT_EQ(Buy(BagPlaces), Success) << i;
    EXPECT_EQ(Buy(BagPlaces), AcquisitionUpperLimit);
    EXPECT_EQ(GetWallet().bagQuota, before.bagQuota + 100);
    EXPECT_EQ(GetWallet().gem, before.gem - 20 * 15);
    // Five times 50 and ten times five make 300, the limit that both warehouse products share.
    for (int i = 0; i < 5; ++i)
        EXPECT_EQ(Buy(ManyWarehousePlaces), Success) << i; // 50 each
    for (int i = 0; i < 10; ++i)
        EXPECT_EQ(Buy(WarehousePlaces), Success) << i;      // five each
    EXPECT_EQ(Buy(WarehousePlaces), AcquisitionUpperLimit); // both products count together
    EXPECT_EQ(Buy(ManyWarehousePlaces), AcquisitionUpperLimit);
    EXPECT_EQ(GetWallet().itemStorageQuota, before.itemStorageQuota + 300);
}

TEST_F(GemShopRules, HaveTheirOwnPricesAndLimits) {
    using enum WebApiResponse;
    // Quantity is limited for each purchase, apart from the total: two at once are refused
    // although three may be bought one by one.
    EXPECT_EQ(Buy(ThreeTimes, 0, 2), InvalidQuantity);
    for (const WebApiResponse result : {Success, Success, Success, AcquisitionUpperLimit})
        EXPECT_EQ(Buy(ThreeTimes), result);
    EXPECT_EQ(GetWallet().gem, 10'000 - 3 * 25);
    EXPECT_EQ(Buy(Campaign), InvalidDiscountId);
    // The campaign's price is 20 gems, so 9,925 become 9,905.
    EXPECT_EQ(Buy(Campaign, 7), Success);
    EXPECT_EQ(GetWallet().gem, 10'000 - 3 * 25 - 20);
    // One gem less than the price.
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.gem = 19; });
    EXPECT_EQ(Buy(Campaign, 7), NotEnoughGem);
    // Three from ThreeTimes and one from Campaign; the refused purchases brought none.
    EXPECT_EQ(GetWallet().kariGold, 4);
}

// The client shows the new number of places without asking again.
TEST_F(GemShopRules, TellTheNumberOfPlacesNowAndLater) {
    using Quota = std::optional<QuotaParameter> FreeAndPaidQuotaParameter::*;
    // `total` is what the client shows after the purchase. For the warehouse it includes the free
    // places, 100 + 5 = 105, but for housing it counts only the paid ones, so product 18 gives 10.
    // `quota` selects the member of the server's answer to compare.
    const struct {
        std::int32_t product, added, total;
        Quota quota;
        std::int32_t free;
    } cases[] = {
        {11, 5, 155, nullptr, 0},
        {12, 1, 4, &FreeAndPaidQuotaParameter::bondAffiliation, 0},
        {13, 1, 4, nullptr, 0},
        {14, 5, 105, &FreeAndPaidQuotaParameter::storageAffiliation, 100},
        {16, 5, 15, &FreeAndPaidQuotaParameter::templateAvatarSetAffiliation, 10},
        {17, 5, 15, &FreeAndPaidQuotaParameter::templateEquipSetAffiliation, 10},
        {18, 10, 10, &FreeAndPaidQuotaParameter::housingBlockAffiliation, HousingUtility::LOCATABLE_LIMIT_BLOCK},
        {19, 5, 5, &FreeAndPaidQuotaParameter::housingFurnitureAffiliation, HousingUtility::LOCATABLE_LIMIT_FURNITURE},
    };
    for (const auto& [product, added, total, quota, free] : cases) {
        BuyStoreReq request;
        request.ProductId = product;
        request.Quantity = 1;
        const BuyStoreEvent bought = Ask<BuyStoreEvent>(*mira, request);
        EXPECT_EQ(bought.Result, WebApiResponse::Success) << product;
        EXPECT_EQ(bought.AddDummyItemState, added) << product;
        EXPECT_EQ(bought.AfterDummyItemState, total) << product;
        EXPECT_EQ(bought.AfterGem, GetWallet().gem) << product;
        // Rows with 0 have no quota to compare. Some have a null `quota`, which must not be used
        // below.
        if (free == 0)
            continue;
        const QuotaParameter places = (server::GetPlaces(*mira).*quota).value();
        EXPECT_EQ(places.freeNum, free) << product;
        EXPECT_EQ(places.paidNum, added) << product;
        EXPECT_GE(places.paidLimitNum, 20) << product;
    }
    // The warehouse reports its places in a message of its own, which must agree with the purchase
    // of product 14 above.
    const ItemStorageNumEvent warehouse = Ask<ItemStorageNumEvent>(*mira, ItemStorageNumReq());
    EXPECT_EQ(warehouse.MaxStorageNum, 105);
    EXPECT_EQ(warehouse.MaxPaidStorageNum, 5);
    EXPECT_EQ(warehouse.PaidStorageLimit, 300);
}

TEST_F(GemShopRules, ShowEtherStonesAtOnce) {
    // Removes earlier updates, so that the first one below belongs to the purchase.
    Receive<InventoryUpdateEvent>(*mira);
    Buy(ThreeTimes);
    EXPECT_EQ(Receive<InventoryUpdateEvent>(*mira).at(0).inventoryGet.kariGold, 1);
}

// The shop for ether stones and likes
class ExchangeShopRules : public ServiceFixture {
protected:
    using Result = InventoryUpdateResponseCode;

    enum Product : std::int32_t { TeaSet = 1, SummerHat };
    static constexpr std::int32_t tea = 1, cup = 2, hat = 3;

    ExchangeShopRules() {
        for (const std::int32_t id : {tea, cup, hat}) {
            world.tables.masterItemData->records.emplace_back().id = id;
            world.tables.masterItemData->records.back().flags = static_cast<int>(ItemFlag::StackEnabled);
        }
        EtherStoneShopData& set = world.tables.masterEtherStoneShopData->records.emplace_back();
        set.id = TeaSet;
        set.moneyCategory = EtherStoneShopMoneyCategory::Like;
        set.price = 4;
        // At most five sets per player. Each costs four likes and holds three teas and a cup.
        set.maxNum = 5;
        set.items = {{tea, 3}, {cup, 1}};
        EtherStoneShopData& summer = world.tables.masterEtherStoneShopData->records.emplace_back();
        static_cast<Period&>(summer) = MakePeriod("2026/07/10", "2026/08/20 18:00");
        summer.id = SummerHat;
        // Paid from another balance than the tea set. No maxNum is given, and the tests reach the
        // end of the money before any limit.
        summer.moneyCategory = EtherStoneShopMoneyCategory::KariGold;
        summer.price = 2;
        summer.items = {{hat, 1}};
        mira = &LogIn("mira");
        ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.kariGold = wallet.likePoint = 100; });
    }
    BuyThirdCurrencyShopEvent Buy(Product product, std::int32_t count) {
        BuyThirdCurrencyShopReq request;
        request.ProductId = product;
        request.TradeNum.emplace().Value = count;
        return Ask<BuyThirdCurrencyShopEvent>(*mira, request);
    }
    std::map<std::int32_t, std::int32_t> List() { // how many of each product were bought
        std::map<std::int32_t, std::int32_t> counts;
        const auto shop = Ask<ReferenceThirdCurrencyShopEvent>(*mira, ReferenceThirdCurrencyShopReq());
        for (const ThirdCurrencyShopRowParameter& row : shop.ProductIdWithCountArray)
            counts[row.MstId] = row.Count;
        // Both lists must name the same number of products. A product with two rows would be
        // merged in the map and show up here.
        EXPECT_EQ(shop.ProductIds.size(), counts.size());
        return counts;
    }

    server::Player* mira = nullptr;
};

TEST_F(ExchangeShopRules, SellWholeSetsDuringTheirSale) {
    // Three sets cost 3 * 4 = 12 likes, which leaves 88, and the other balance stays untouched.
    const BuyThirdCurrencyShopEvent bought = Buy(TeaSet, 3);
    EXPECT_EQ(bought.Result, Result::Success);
    EXPECT_EQ(bought.AfterLikePoint, 88);
    EXPECT_EQ(bought.AfterKariGold, 100);
    // Three more would make six, above the limit of five. The request is refused instead of being
    // cut down to two.
    EXPECT_EQ(Buy(TeaSet, 3).Result, Result::AcquisitionUpperLimit);
    EXPECT_EQ(Buy(SummerHat, 0).Result, Result::InvalidQuantity);
    // 51 hats cost 102, two more than Mira has. The 96 after the next purchase shows that this one
    // took nothing.
    EXPECT_EQ(Buy(SummerHat, 51).Result, Result::NotEnoughKariGold);
    EXPECT_EQ(Buy(SummerHat, 2).AfterKariGold, 96);
    // Three sets give 3 * 3 teas and three cups.
    EXPECT_EQ(Count(*mira), (Amounts{{tea, 9}, {cup, 3}, {hat, 2}}));
    EXPECT_EQ(List(), (std::map<std::int32_t, std::int32_t>{{TeaSet, 3}, {SummerHat, 2}}));
    // Once the sale is over, the hat can't be bought and disappears from the list, even though
    // Mira has bought two.
    now = DateTime(2026, 8, 20, 18, 1);
    EXPECT_EQ(Buy(SummerHat, 1).Result, Result::NotFoundShopId);
    EXPECT_EQ(List(), (std::map<std::int32_t, std::int32_t>{{TeaSet, 3}}));
}

} // namespace
} // namespace game
