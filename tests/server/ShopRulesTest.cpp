#include "data/master/MakePeriod.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/shop/ShopMessages.h"
#include "net/message/shop/WebApiResponse.h"
#include "server/ServiceFixture.h"
#include "world/tables/WebShop.h"

namespace game {
namespace {

// Articles that are sold for a time, or only a few times.
class ShopRules : public ServiceFixture {
protected:
    static constexpr std::int32_t summerSale = 1, monthly = 2, shop = 5;

    ShopRules() {
        for (const std::int32_t id : {summerSale, monthly}) {
            QuestRewardData& goods = world.tables.masterQuestRewardData->records.emplace_back();
            goods.id = id;
            goods.chargeType = QuestRewardChargeType::Month;
            goods.maxCharge = 3;
            goods.costGold = 10;
            goods.rewardGem = 1;
            NpcShopData& article = world.tables.masterNpcShopData->records.emplace_back();
            article.id = id;
            article.shopId = shop;
            article.quest_reward = id;
            if (id == summerSale)
                static_cast<Period&>(article) = MakePeriod("2026/07/10", "2026/08/20 18:00");
        }
        mira = &LogIn("mira");
    }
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
    for (const auto& [date, isOnSale] : {std::pair(DateTime(2026, 7, 9, 23, 59), false),
                                         {DateTime(2026, 7, 10), true},
                                         {DateTime(2026, 8, 20, 17, 59), true},
                                         {DateTime(2026, 8, 20, 18, 1), false}}) {
        now = date;
        EXPECT_EQ(Buy(summerSale), isOnSale) << date.ToText();
        EXPECT_TRUE(Buy(monthly)) << date.ToText();
    }
}

TEST_F(ShopRules, ShowWhatIsLeftAndUntilWhen) {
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
        EXPECT_FALSE(Buy(monthly, 2)) << date.ToText();
        NpcShopChargeReq request;
        request.ShopID = shop;
        std::map<std::int32_t, DateTime> shown;
        for (const RewardWithChargeParameter& charge : Ask<NpcShopChargeEvent>(*mira, request).ShowCase) {
            shown[charge.QuestRewardID] = ServerTime::UtcTicksToServerTime(charge.TimeLimit.ticksOfUniversalTime);
            EXPECT_EQ(charge.NowCharge, charge.QuestRewardID == monthly ? 2 : 0) << date.ToText();
            EXPECT_EQ(charge.MaxCharge, 3);
        }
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
        for (const std::int32_t product : {ThreeTimes, Campaign}) {
            QuestRewardData& goods = world.tables.masterQuestRewardData->records.emplace_back();
            goods.id = world::firstWebShopReward + product;
            goods.rewardKariGold = 1;
        }
        mira = &LogIn("mira");
        ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.gem = 10'000; });
    }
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
    for (int i = 0; i < 20; ++i)
        EXPECT_EQ(Buy(BagPlaces), Success) << i;
    EXPECT_EQ(Buy(BagPlaces), AcquisitionUpperLimit);
    EXPECT_EQ(GetWallet().bagQuota, before.bagQuota + 100);
    EXPECT_EQ(GetWallet().gem, before.gem - 20 * 15);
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
    EXPECT_EQ(Buy(ThreeTimes, 0, 2), InvalidQuantity);
    for (const WebApiResponse result : {Success, Success, Success, AcquisitionUpperLimit})
        EXPECT_EQ(Buy(ThreeTimes), result);
    EXPECT_EQ(GetWallet().gem, 10'000 - 3 * 25);
    EXPECT_EQ(Buy(Campaign), InvalidDiscountId);
    EXPECT_EQ(Buy(Campaign, 7), Success);
    EXPECT_EQ(GetWallet().gem, 10'000 - 3 * 25 - 20);
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.gem = 19; });
    EXPECT_EQ(Buy(Campaign, 7), NotEnoughGem);
    EXPECT_EQ(GetWallet().kariGold, 4);
}

} // namespace
} // namespace game
