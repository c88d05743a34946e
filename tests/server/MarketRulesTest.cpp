/*
 * Checks the rules of the market by sending requests for two logged-in players and comparing the
 * answers, the bags and the wallets. Selling, cancelling, collecting and trading in take two
 * steps: a first request names the item or offer, and a second one, the fix, yields the result.
 * The IDs that Sell returns feed Buy, Cancel and Collect. The tests edit tables, wallets and `now`
 * directly to reach limits such as a full bag or the end of an hour.
 */
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/shop/BazarMessages.h"
#include "server/ServiceFixture.h"
#include "world/tables/Ids.h"

#include <initializer_list>
#include <optional>

namespace game {
namespace {

// Mira sells on the market, and Tom buys.
class MarketRules : public ServiceFixture {
protected:
    using Canceling = BazarExhibitCancelEvent::BazarResultCode;
    using Fixed = BazarAccessEvent::BazarResultCode;

    // Items: a letter can only be sold to players, and a relic only to the market.
    static constexpr std::int32_t pear = 1, bow = 2, letter = 3, relic = 4;

    // Letter and relic each lack one of the two permissions, so the tests can tell the ban on
    // trade-ins from the ban on offers. Bow has a higher rank, which gives it another price. The
    // tags pay for offers: each offer costs one, however many pieces it holds.
    MarketRules() {
        for (const std::int32_t id : {pear, bow, letter, relic, std::int32_t{world::MarketTag}}) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            item.rareRank = id == bow ? 3 : 1;
            item.banTradeInBazar = id == letter;
            item.flags = (id == relic ? 0 : static_cast<int>(ItemFlag::BazarEnabled)) |
                         (id == bow ? 0 : static_cast<int>(ItemFlag::StackEnabled));
        }
        mira = &LogIn("mira");
        tom = &LogIn("tom");
        Give(*mira, world::MarketTag, 20);
    }

    // Returns the ID of the new offer, or 0 if the server refuses it.
    std::int64_t Sell(std::int64_t item, std::int32_t count, std::int32_t price) {
        // The answer to the first request is ignored, because the fix reports a failure as well.
        // On success, the new offer is expected at the end of ExhibitList.
        BazarExhibitItemReq request;
        request.ItemUniqueID = item;
        request.ItemStack = count;
        request.Price = price;
        Ask(*mira, request);
        const auto done = Ask<BazarExhibitItemFixEvent>(*mira, BazarExhibitItemFixReq());
        return done.result == Fixed::Success ? done.ExhibitList.back().ExhibitId : 0;
    }
    // Goes straight to the fix without asking for a quote, so the server has to check the whole
    // purchase in this single step.
    bool Buy(std::int64_t offer) {
        BazarExhibitBuyFixReq request;
        request.ExhibitID = offer;
        return Ask<BazarExhibitBuyFixEvent>(*tom, request).result == BazarExhibitBuyEvent::BazarResultCode::Success;
    }
    // Returns the code instead of a bool, because a full bag must be told apart from other
    // failures.
    Canceling Cancel(std::int64_t offer) {
        BazarExhibitCancelReq request;
        request.ExhibitID = offer;
        Ask(*mira, request);
        return Ask<BazarExhibitCancelFixEvent>(*mira, BazarExhibitCancelFixReq()).result;
    }
    // False also covers a price that would lift the seller's gold above the limit of its type.
    bool Collect(std::int64_t offer) {
        BazarCollectSoldPriceReq request;
        request.ExhibitID = offer;
        Ask(*mira, request);
        return Ask<BazarCollectSoldPriceFixEvent>(*mira, BazarCollectSoldPriceFixReq()).Result == Fixed::Success;
    }
    std::size_t CountOffers() {
        return Ask<BazarPersonalExhibitionEvent>(*mira, BazarPersonalExhibitionReq()).Items.size();
    }
    static std::int32_t GetGold(const server::Player& player) { return player.Get(server::walletShelf).gold; }

    server::Player *mira = nullptr, *tom = nullptr;
};

TEST_F(MarketRules, SoldAndReturnedPiecesKeepTheirQualities) {
    const auto giveBow = [this] {
        const std::int64_t id = Give(*mira, bow);
        ItemDataPacketParameter item = mira->Get(server::bagShelf, id);
        item.buildup = 7;
        item.Exp = 30;
        item.LimitBreak = 2;
        // Writing under the same ID replaces the bow that was just given instead of adding a
        // second one.
        mira->Put(server::bagShelf, item, id);
        return id;
    };
    // Counts the bows too, since the loop by itself would also pass for a bag without one.
    const auto expectBow = [](const server::Player& owner) {
        int bows = 0;
        for (const auto& [id, item] : owner.GetAll(server::bagShelf))
            if (item.itemId == bow) {
                EXPECT_EQ(item.buildup, 7);
                EXPECT_EQ(item.Exp, 30);
                EXPECT_EQ(item.LimitBreak, 2);
                ++bows;
            }
        EXPECT_EQ(bows, 1);
    };
    // The first bow goes to the market and comes back to Mira. The second is sold to Tom, which
    // leaves one bow with each of them.
    EXPECT_EQ(Cancel(Sell(giveBow(), 1, 500)), Canceling::Success);
    expectBow(*mira);
    EXPECT_TRUE(Buy(Sell(giveBow(), 1, 500)));
    expectBow(*tom);
    expectBow(*mira);
}

TEST_F(MarketRules, SellersGetThePriceOnceTheItemIsSold) {
    // The 300 gold are the price of all 4 pears together, not of each.
    const std::int64_t offer = Sell(Give(*mira, pear, 9), 4, 300), other = Sell(Give(*mira, bow), 1, 50);
    EXPECT_FALSE(Collect(offer)) << "before the sale";
    EXPECT_TRUE(Buy(offer));
    EXPECT_FALSE(Collect(other)) << "of another offer";
    constexpr std::int32_t most = 0x7FFF'FFFF;
    // 2147483647 - 299 + 300 would be one more than an int32 can hold, so the price stays on the
    // market. With one gold less in the wallet, the sum is exactly the maximum.
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.gold = most - 299; });
    EXPECT_FALSE(Collect(offer)) << "with too much gold";
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.gold = most - 300; });
    EXPECT_TRUE(Collect(offer));
    EXPECT_EQ(GetGold(*mira), most);
    // The collected offer is gone, and the unsold bow remains.
    EXPECT_EQ(CountOffers(), 1u);
}

TEST_F(MarketRules, EachPlaceCanBeUsedAgain) {
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.bazarQuota = 2; });
    const std::int64_t pears = Give(*mira, pear, 9);
    const std::int64_t first = Sell(pears, 1, 10), second = Sell(pears, 2, 20);
    // Both places are taken, so this is refused although 6 pears are left.
    EXPECT_EQ(Sell(pears, 3, 30), 0);
    EXPECT_EQ(Ask<BazarPersonalExhibitionEvent>(*mira, BazarPersonalExhibitionReq()).ExhibitQuota, 2);
    EXPECT_TRUE(Buy(first));
    EXPECT_EQ(Sell(pears, 3, 30), 0) << "before the price is collected";
    EXPECT_TRUE(Collect(first));
    EXPECT_NE(Sell(pears, 3, 30), 0);
    // The bag now holds 9 - 1 - 2 - 3 = 3 pears. Cancelling returns 2, and without them the next
    // offer of 4 would fail.
    EXPECT_EQ(Cancel(second), Canceling::Success);
    EXPECT_NE(Sell(pears, 4, 40), 0);
    EXPECT_EQ(Count(*mira).at(pear), 9 - 1 - 3 - 4);
}

TEST_F(MarketRules, OfferStaysWhileTheBagIsFull) {
    const std::int64_t offer = Sell(Give(*mira, bow), 1, 100);
    // The remaining tags fill one place, so a quota of 1 leaves none for the bow. The refused
    // cancellation must keep the offer, or the bow would be lost.
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    EXPECT_EQ(Cancel(offer), Canceling::BagIsFull);
    EXPECT_EQ(CountOffers(), 1u);
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.bagQuota = 2; });
    EXPECT_EQ(Cancel(offer), Canceling::Success);
    EXPECT_EQ(Count(*mira).at(bow), 1);
}

TEST_F(MarketRules, OffersAreSortedByPriceStackOrArrival) {
    const std::int64_t pears = Give(*mira, pear, 99);
    const std::int64_t a = Sell(pears, 5, 30), b = Sell(pears, 9, 10), c = Sell(pears, 1, 20);
    using enum SortCategoryParameter;
    // Prices 30, 10, 20 and stacks 5, 9, 1 make the six sorts give the six possible orders of
    // three offers, so a mix-up of key or direction fails. AscendPrice, for example, gives b (10),
    // c (20), a (30).
    const std::pair<SortCategoryParameter, std::vector<std::int64_t>> orders[] = {
        {AscendArrival, {a, b, c}}, {DescendArrival, {c, b, a}}, {AscendPrice, {b, c, a}},
        {DescendPrice, {a, c, b}},  {AscendStack, {c, a, b}},    {DescendStack, {b, a, c}}};
    for (const auto& [sort, order] : orders) {
        BazarSearchItemReq request;
        request.ItemMasterID = pear;
        request.Sort = sort;
        request.MaxNum = 10;
        std::vector<std::int64_t> found;
        for (const BazarItemParameter& offer : Ask<BazarSearchItemEvent>(*tom, request).Items)
            found.push_back(offer.ExhibitId);
        EXPECT_EQ(found, order) << static_cast<int>(sort);
    }
}

TEST_F(MarketRules, EveryItemOfATradeInIsPaid) {
    BazarTradeInPriceReq wanted;
    wanted.ItemMstIds = {pear, bow, letter, relic};
    std::map<std::int32_t, BazarTradeInPriceParameter> prices;
    for (const BazarTradeInPriceParameter& price : Ask<BazarTradeInPriceEvent>(*mira, wanted).TradeInPrices)
        prices[price.ItemMstId] = price;
    ASSERT_EQ(prices.size(), 4u);
    for (const auto& [item, price] : prices) {
        // Each item has a market price, even one that can't be offered or traded in. The refusal
        // shows in BanExhibit or in a trade-in price of 0. The quarter is an integer division, so
        // fractions are dropped.
        EXPECT_EQ(price.BanExhibit, item == relic) << item;
        EXPECT_EQ(price.TradeInPrice, item == letter ? 0 : price.BazarPrice / 4) << item;
        EXPECT_GT(price.BazarPrice, 0) << item;
    }
    EXPECT_NE(prices.at(pear).TradeInPrice, prices.at(bow).TradeInPrice);

    const std::int64_t pears = Give(*mira, pear, 9), bows = Give(*mira, bow), letters = Give(*mira, letter),
                       relics = Give(*mira, relic, 2), lost = Give(*mira, bow);
    // This second bow differs from the one in `bows` by its lock alone, so the lock is the reason
    // for its refusal below.
    ItemDataPacketParameter locked = mira->Get(server::bagShelf, lost);
    locked.Locked = true;
    mira->Put(server::bagShelf, locked, lost);
    const auto tradeIn = [&](const std::vector<std::pair<std::int64_t, std::int32_t>>& items) {
        BazarTradeInReq request;
        for (const auto& [id, count] : items) {
            // The list is optional: the first item creates it, and later ones are appended.
            auto& item = (request.tradeItems ? *request.tradeItems : request.tradeItems.emplace()).emplace_back();
            item.ItemUniqueId = id;
            item.Stack = count;
        }
        Ask(*mira, request);
        return Ask<BazarTradeInFixEvent>(*mira, BazarTradeInFixReq()).result == Fixed::Success;
    };
    // One bad entry refuses the whole list, including the pears that could be sold by themselves.
    EXPECT_FALSE(tradeIn({{pears, 1}, {letters, 1}}));
    EXPECT_FALSE(tradeIn({{pears, 1}, {lost, 1}})) << "with a locked item";
    // Each entry fits the stack of 9, but together they ask for 10, so counts for the same ID must
    // be added up.
    EXPECT_FALSE(tradeIn({{pears, 5}, {pears, 5}})) << "more than there are";
    EXPECT_TRUE(tradeIn({{pears, 4}, {bows, 1}, {relics, 2}}));
    EXPECT_EQ(GetGold(*mira), 1000 + 4 * prices.at(pear).TradeInPrice + prices.at(bow).TradeInPrice +
                                  2 * prices.at(relic).TradeInPrice);
    // With 5 of 9 pears left, the refused lists took none. The 20 tags show that trading in
    // doesn't cost any.
    EXPECT_EQ(Count(*mira), (Amounts{{pear, 5}, {bow, 1}, {letter, 1}, {world::MarketTag, 20}}));
    EXPECT_EQ(Sell(relics, 1, 10), 0);
    // This must be the row of pear, the first that the constructor adds. There are still 5 pears
    // in the bag, so a lack of them can't explain the refusal.
    world.tables.masterItemData->records[0].bazarCurrency = BazarPriceCategoryParameter::KariGold;
    EXPECT_EQ(Sell(pears, 1, 10), 0) << "on a market with another currency";
}

TEST_F(MarketRules, VillagersBuyEachFairOfferAfterAnHour) {
    constexpr std::int32_t worth = 20;
    const std::int64_t pears = Give(*mira, pear, 99);
    // Villagers compare the price of the whole stack with 3 pieces at 20 gold: 60 is still fair,
    // and 61 isn't.
    for (const std::int32_t price : {3 * worth, 3 * worth + 1, 2 * worth, 3 * worth})
        Sell(pears, 3, price);
    const auto getSold = [&] {
        std::vector<bool> sold;
        for (const auto& offer : Ask<BazarPersonalExhibitionEvent>(*mira, BazarPersonalExhibitionReq()).Items) {
            sold.push_back(offer.State == ExhibitStateCodeParameter::Sold);
            EXPECT_EQ(offer.BazarPrice, worth);
        }
        return sold;
    };
    // One tick before the full hour, nothing is sold. The next tick sells the first, third and
    // fourth offers, which stay in the list until they are collected, so the positions still
    // match.
    now.ticks += DateTime::TicksPerHour - 1;
    EXPECT_EQ(getSold(), (std::vector{false, false, false, false}));
    ++now.ticks;
    EXPECT_EQ(getSold(), (std::vector{true, false, true, true}));
}

TEST_F(MarketRules, VillagersOfferTheirGoodsOnceADay) {
    QuestRewardData& goods = world.tables.masterQuestRewardData->records.emplace_back();
    goods.id = world::FirstVillagersOffer;
    goods.rewardItemIds = {pear};
    goods.rewardItemNums = {6};
    goods.costGold = 90;
    const auto search = [this] {
        BazarSearchItemReq request;
        request.ItemMasterID = pear;
        request.MaxNum = 10;
        return Ask<BazarSearchItemEvent>(*tom, request).Items;
    };
    now = DateTime(2026, 7, 20, 12);
    for (int day = 0; day < 2; ++day) {
        const auto offers = search();
        ASSERT_EQ(offers.size(), 1u) << day;
        EXPECT_EQ(offers[0].ItemNum, 6);
        EXPECT_EQ(offers[0].Price, 90);
        EXPECT_TRUE(Buy(offers[0].ExhibitId));
        EXPECT_FALSE(Buy(offers[0].ExhibitId)) << "sold out";
        EXPECT_TRUE(search().empty());
        now.ticks += DateTime::TicksPerDay;
    }
    // Two days give 2 * 6 = 12 pears for 2 * 90 = 180 gold.
    EXPECT_EQ(Count(*tom).at(pear), 12);
    EXPECT_EQ(GetGold(*tom), 1000 - 180);
    // Nobody buys the goods of the third day. A day later there is still a single offer, so new
    // goods take the place of old ones instead of joining them.
    search();
    now.ticks += DateTime::TicksPerDay;
    EXPECT_EQ(search().size(), 1u) << "unsold goods are replaced";
}

TEST_F(MarketRules, ExactAmountsAreEnough) {
    // Removes the 20 tags of the fixture, so the one given next is the last.
    for (const auto& [uniqueId, item] : mira->GetAll(server::bagShelf))
        world.store.Remove(server::bagShelf, mira->id, uniqueId);
    Give(*mira, world::MarketTag);
    const std::int64_t offer = Sell(Give(*mira, pear, 2), 2, 1000);
    EXPECT_NE(offer, 0) << "with one tag, for all pieces";
    // An empty bag shows that the offer took both pears and the tag.
    EXPECT_EQ(Count(*mira), Amounts());
    EXPECT_TRUE(Buy(offer));
    EXPECT_EQ(GetGold(*tom), 0);
}

} // namespace
} // namespace game
