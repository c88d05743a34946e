#include "data/master/MakePeriod.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "net/message/item/TradeMessages.h"
#include "server/ServiceFixture.h"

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

} // namespace
} // namespace game
