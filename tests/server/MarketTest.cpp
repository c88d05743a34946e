/*
 * Tests the market end to end: two clients send requests to a running server, and the tests check
 * the events they receive as well as the records in the database file. The fixture opens that file
 * itself, beside the server, to read results and to change wallets or items between requests.
 * Restart builds a new server on the same folder, so saved offers and bags outlive it. The server
 * takes its time from `now`, which PassHours moves to let offers expire or villagers act.
 */
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/GameServerFixture.h"
#include "net/message/shop/BazarMessages.h"
#include "server/game/Inventory.h"
#include "server/game/Market.h"

#include <functional>

namespace game {
namespace {

using Buying = BazarExhibitBuyEvent::BazarResultCode;
using Exhibiting = BazarExhibitItemEvent::BazarResultCode;
using Cancelling = BazarExhibitCancelEvent::BazarResultCode;
using Fixing = BazarAccessEvent::BazarResultCode;

// An offer uses up one soldTag. The last constant here and the one below are IDs of reward rows:
// the first row fills the bags at login, and the second describes what villagers offer.
constexpr std::int32_t soldApple = 1, soldSword = 2, keptLetter = 3, soldTag = 10800, sellersGift = 10;
constexpr std::int32_t villagersApples = 68001;

// Runs for each server that Restart creates, so the rows are there again after a restart.
void AddMarketRows(MasterDatas& tables) {
    for (const std::int32_t id : {soldApple, soldSword, keptLetter, soldTag}) {
        ItemData& item = tables.masterItemData->records.emplace_back();
        item.id = id;
        item.rareRank = 1; // worth 20 gold
        // The letter lacks both permissions, so it can neither be offered nor traded in.
        item.banTradeInBazar = id == keptLetter;
        item.flags = (id == keptLetter ? 0 : static_cast<int>(ItemFlag::BazarEnabled)) |
                     (id == soldSword ? 0 : static_cast<int>(ItemFlag::StackEnabled));
    }
    QuestRewardData& given = tables.masterQuestRewardData->records.emplace_back();
    given.id = sellersGift;
    // Enter asks for this gift at each login, and the counts in the tests hold only if a player
    // gets it once.
    given.maxCharge = 1;
    given.rewardItemIds = {soldApple, soldSword, keptLetter, soldTag};
    given.rewardItemNums = {50, 1, 1, 9};
    // Adding a row can move the earlier ones in memory, so `given` is complete before this line
    // and must not be used after it.
    QuestRewardData& offered = tables.masterQuestRewardData->records.emplace_back();
    offered.id = villagersApples;
    offered.rewardItemIds = {soldApple};
    offered.rewardItemNums = {2};
    offered.costGold = 40; // villagers never pay more than they ask themselves
}

// Runs the market services with a seller (Mira) and a buyer (Tom).
class MarketServices : public testing::Test {
protected:
    MarketServices() { Restart(); }

    // The players are bound to the server they log in to, so they have to go before it does. The
    // folder stays, and with it the database. The IDs are looked up last, because both characters
    // must exist by then.
    void Restart() {
        mira.reset();
        tom.reset();
        server.reset();
        server::GameServerOptions options;
        options.addRows = AddMarketRows;
        // Reads `now` at each call, so a running server notices PassHours without a restart.
        options.clock = [this] { return now.load(); };
        server.emplace(folder, options);
        Enter(mira, "mira");
        Enter(tom, "tom");
        const server::Store store = OpenStore();
        miraId = *store.FindCharacter("mira");
        tomId = *store.FindCharacter("tom");
    }
    // Also serves as a repeated login: the old connection is dropped first. Clearing `heard`
    // removes the events of the login, so the tests begin with those they cause themselves.
    void Enter(std::optional<FieldPlayer>& player, const char* name) {
        player.reset();
        player.emplace(*server, name).requests.SendEnterField(121);
        player->requests.SendQuestRewardInventory(sellersGift, player->config);
        player->Finish();
        player->heard.clear();
    }
    // Opens the file anew at each call, so the helpers below see what the server has saved, not
    // what it has answered.
    server::Store OpenStore() const { return server::Store(folder / "characters.db"); }
    std::int32_t GetGold(std::int32_t id) const { return OpenStore().Get(server::walletShelf, id).gold; }
    // Adds up the stacks of the item, so it doesn't matter how the pieces are spread over the bag.
    std::int32_t Count(std::int32_t id, std::int32_t itemId) const {
        std::int32_t count = 0;
        for (const auto& [uniqueId, item] : OpenStore().GetAll(server::bagShelf, id))
            count += item.itemId == itemId ? item.itemStack : 0;
        return count;
    }
    // Returns the first match, or 0 if the player has no such item.
    std::int64_t Find(std::int32_t id, std::int32_t itemId) const {
        for (const auto& [uniqueId, item] : OpenStore().GetAll(server::bagShelf, id))
            if (item.itemId == itemId)
                return uniqueId;
        return 0;
    }
    // Reads the whole wallet and writes it back. A change that the server makes in between would
    // be overwritten, so no request that touches this wallet may be pending.
    void ChangeWallet(std::int32_t id, const std::function<void(TradePacketParameter&)>& change) {
        server::Store store = OpenStore();
        TradePacketParameter wallet = store.Get(server::walletShelf, id);
        change(wallet);
        store.Put(server::walletShelf, id, 0, wallet);
    }

    // Sends the fix even after a refusal and expects both answers to agree, so a refused request
    // can't lead to an offer. Returns the first code, since it names the reason.
    Exhibiting Sell(std::int32_t itemId, std::int32_t count, std::int32_t price) {
        mira->requests.SendMarketExhibitItem(Find(miraId, itemId), count, price, false);
        const Exhibiting result = mira->Receive<BazarExhibitItemEvent>().at(0).Result;
        mira->requests.SendMarketExhibitFix();
        EXPECT_EQ(mira->Receive<BazarExhibitItemFixEvent>().at(0).result == Fixing::Success,
                  result == Exhibiting::Success);
        return result;
    }
    // Returns one page of up to 10 offers, counted from page 0, while TotalCount covers all pages.
    BazarSearchItemEvent Search(std::int32_t itemId, SortCategoryParameter sort = {}, std::int32_t page = 0) {
        tom->requests.SendMarketSearchItem(itemId, sort, page, 10);
        return tom->Receive<BazarSearchItemEvent>().at(0);
    }
    Buying Buy(std::int64_t id) {
        tom->requests.SendMarketBuyFix(id);
        return tom->Receive<BazarExhibitBuyFixEvent>().at(0).result;
    }
    // Sold and expired offers are included until the price is collected or the item is taken back.
    std::vector<BazarExhibitParameter> GetStall() {
        mira->requests.SendMarketPersonalExhibition();
        return mira->Receive<BazarPersonalExhibitionEvent>().at(0).Items;
    }
    // The clock counts seconds, so PassHours(49) adds 176,400. The server just reads it, so the
    // separate load and store here lose no update.
    void PassHours(double hours) { now = now + hours * 3600; }

    // The order matters, as members are destroyed from last to first: the players go before the
    // server, and the server before the clock and the folder it uses.
    TempFolder folder;
    std::atomic<double> now = 0;
    std::optional<RunningServer> server;
    std::optional<FieldPlayer> mira, tom;
    std::int32_t miraId = 0, tomId = 0;
};

TEST_F(MarketServices, SellFromOnePlayerToAnother) {
    EXPECT_EQ(Search(soldApple).TotalCount, 1); // offered by a villager
    ASSERT_EQ(Sell(soldApple, 5, 120), Exhibiting::Success);
    EXPECT_EQ(Count(miraId, soldApple), 45);
    EXPECT_EQ(Count(miraId, soldTag), 8);
    // With the highest price first, Items[0] is Mira's offer at 120, ahead of the villagers' at
    // 40.
    const BazarSearchItemEvent found = Search(soldApple, SortCategoryParameter::DescendPrice);
    ASSERT_EQ(found.Items.size(), 2u);
    EXPECT_EQ(found.Items[0].Price, 120);
    // An offer lasts 48 hours, given in minutes. The clock hasn't moved yet, so the full time is
    // left.
    EXPECT_EQ(found.Items[0].RemainingTime, 48 * 60);

    tom->requests.SendMarketBuy(found.Items[0].ExhibitId);
    const BazarExhibitBuyEvent quote = tom->Receive<BazarExhibitBuyEvent>().at(0);
    EXPECT_EQ(quote.TradeDisplay.ItemGet.itemDatas.at(0).itemStack, 5);
    EXPECT_EQ(quote.TradeDisplay.ItemLose.gold, 120);
    EXPECT_EQ(GetGold(tomId), 1000); // only a quote, so nothing is paid yet
    EXPECT_EQ(Buy(found.Items[0].ExhibitId), Buying::Success);
    EXPECT_EQ(GetGold(tomId), 880);
    // These are 50 apples from the gift and 5 from Mira.
    EXPECT_EQ(Count(tomId, soldApple), 55);
    EXPECT_EQ(Search(soldApple).TotalCount, 1);

    // The proceeds are kept for the seller, even if the server restarts, and longer than an offer lasts.
    Restart();
    PassHours(49);
    const auto stall = GetStall();
    ASSERT_EQ(stall.size(), 1u);
    EXPECT_EQ(stall[0].State, ExhibitStateCodeParameter::Sold);
    mira->requests.SendMarketExhibitCancel(stall[0].ExhibitId, 0);
    EXPECT_EQ(mira->Receive<BazarExhibitCancelEvent>().at(0).Result, Cancelling::AlreadyBought);
    tom->requests.SendMarketCollectSoldPrice(stall[0].ExhibitId); // the price belongs to Mira
    tom->requests.SendMarketCollectSoldPriceFix();
    tom->Finish();
    EXPECT_EQ(GetGold(tomId), 880);
    for (const std::int32_t gold : {1120, 1120}) { // the price is paid only once
        mira->requests.SendMarketCollectSoldPrice(stall[0].ExhibitId);
        mira->requests.SendMarketCollectSoldPriceFix();
        mira->Finish();
        EXPECT_EQ(GetGold(miraId), gold);
    }
    EXPECT_TRUE(GetStall().empty());
}

// If the response is lost, the client repeats the request, or receives the purchase at the next login.
TEST_F(MarketServices, LostResponseSellsOnlyOnce) {
    // Tom logs in again after no request (step 0), after a quote (step 1) or after the complete
    // purchase (steps 2 and 3).
    for (int step = 0; step < 4; ++step) {
        ASSERT_EQ(Sell(soldApple, 1, 100), Exhibiting::Success) << step;
        // The newest offer comes first, so this is Mira's and not the villagers'.
        const std::int64_t id = Search(soldApple, SortCategoryParameter::DescendArrival).Items.at(0).ExhibitId;
        const std::int32_t gold = GetGold(tomId), apples = Count(tomId, soldApple);
        if (step > 0)
            tom->requests.SendMarketBuy(id);
        if (step > 1)
            tom->requests.SendMarketBuyFix(id);
        if (step > 0)
            tom->Finish();
        Enter(tom, "tom");
        const bool isBought = step > 1;
        EXPECT_EQ(GetGold(tomId), gold - (isBought ? 100 : 0)) << step;
        EXPECT_EQ(Count(tomId, soldApple), apples + isBought) << step;
        // In steps 0 and 1 this request buys the apple. Later it must not charge again, so each
        // step ends with 100 gold less and 1 apple more.
        EXPECT_EQ(Buy(id), isBought ? Buying::AlreadyBought : Buying::Success) << step;
        EXPECT_EQ(GetGold(tomId), gold - 100) << step;
        EXPECT_EQ(Count(tomId, soldApple), apples + 1) << step;
        mira->requests.SendMarketCollectSoldPrice(id);
        mira->requests.SendMarketCollectSoldPriceFix();
        mira->Finish();
    }
    // Mira started with 1000 and was paid 4 * 100.
    EXPECT_EQ(GetGold(miraId), 1400);
}

TEST_F(MarketServices, RejectInvalidOffersAndPurchases) {
    ASSERT_EQ(Sell(soldSword, 1, 900), Exhibiting::Success);
    const std::int64_t sword = Search(soldSword).Items.at(0).ExhibitId;
    // First Tom is one gold short. Then he has the exact price but a bag of 4 places, which the
    // four items of his gift already fill. That refusal must leave his gold alone.
    ChangeWallet(tomId, [](TradePacketParameter& wallet) { wallet.gold = 899; });
    EXPECT_EQ(Buy(sword), Buying::NotEnoughMoney);
    ChangeWallet(tomId, [](TradePacketParameter& wallet) {
        wallet.gold = 900;
        wallet.bagQuota = 4;
    });
    EXPECT_EQ(Buy(sword), Buying::BagIsFull);
    EXPECT_EQ(GetGold(tomId), 900);
    EXPECT_EQ(Buy(sword + 1000), Buying::NoExhibit);

    // Invalid offers: more than the player has, a price of 0, or items that can't be traded.
    EXPECT_EQ(Sell(soldApple, 51, 10), Exhibiting::NotFoundItem);
    EXPECT_EQ(Sell(soldApple, 0, 10), Exhibiting::NotFoundItem);
    EXPECT_EQ(Sell(soldApple, 1, 0), Exhibiting::NotFoundItem);
    EXPECT_EQ(Sell(keptLetter, 1, 10), Exhibiting::NotFoundItem);
    // Of 9 tags, the sword took one, so the four refused offers cost none.
    EXPECT_EQ(Count(miraId, soldTag), 8);
    // The sword takes the only place, so apples and tags don't help.
    ChangeWallet(miraId, [](TradePacketParameter& wallet) { wallet.bazarQuota = 1; });
    EXPECT_EQ(Sell(soldApple, 1, 10), Exhibiting::SlotIsFull);

    PassHours(49);
    // Tom has the gold by now, but his bag is still full. To give this code, the server has to
    // look at the expiry before the bag.
    EXPECT_EQ(Buy(sword), Buying::Expiration);
    EXPECT_EQ(Search(soldSword).TotalCount, 0);
    EXPECT_EQ(GetStall().at(0).State, ExhibitStateCodeParameter::Expiration);
    tom->requests.SendMarketExhibitCancel(sword, 0); // Tom can't cancel Mira's offer
    EXPECT_EQ(tom->Receive<BazarExhibitCancelEvent>().at(0).Result, Cancelling::Unknown);
    mira->requests.SendMarketExhibitCancel(sword, 0);
    mira->requests.SendMarketExhibitCancelFix();
    // The second fix has nothing left to complete, and the count of 1 shows that the sword isn't
    // returned twice.
    mira->requests.SendMarketExhibitCancelFix();
    mira->Finish();
    EXPECT_EQ(Count(miraId, soldSword), 1);
    EXPECT_TRUE(GetStall().empty());

    // Pieces with abilities or cores can't be sold, and neither can those that the player needs.
    const auto sellChanged = [this](const std::function<void(ItemDataPacketParameter&)>& change) {
        // Changes the sword in the database, tries to sell it and puts the old record back for the
        // next case. This relies on the refusal: after a success, the sword would be in the bag
        // and on the market.
        server::Store store = OpenStore();
        const std::int64_t id = Find(miraId, soldSword);
        const ItemDataPacketParameter before = store.Get(server::bagShelf, miraId, id);
        ItemDataPacketParameter changed = before;
        change(changed);
        store.Put(server::bagShelf, miraId, id, changed);
        // The stall is empty by now, so the quota of 1 can't be the reason for a refusal.
        const Exhibiting result = Sell(soldSword, 1, 10);
        store.Put(server::bagShelf, miraId, id, before);
        return result;
    };
    EXPECT_EQ(sellChanged([](auto& sword) { sword.recycleAbilities.resize(1); }), Exhibiting::NotFoundItem);
    EXPECT_EQ(sellChanged([](auto& sword) { sword.Slot.emplace(1)[0].JewelUID = 4711; }), Exhibiting::EquipUseJewel);
    EXPECT_EQ(sellChanged([](auto& sword) { sword.Locked = true; }), Exhibiting::EquipNow);
}

TEST_F(MarketServices, VillagersBuyAndTradeInItems) {
    const auto tradeIn = [this](std::int32_t itemId, std::int32_t count) {
        ItemUniqueIdWithStackParameter item;
        item.ItemUniqueId = Find(miraId, itemId);
        item.Stack = count;
        mira->requests.SendMarketTradeIn({item});
        mira->requests.SendMarketTradeInFix();
        mira->requests.SendMarketTradeInFix(); // the sale is already complete
        return mira->Receive<BazarTradeInEvent>().at(0).result;
    };
    using Result = BazarTradeInEvent::BazarResultCode;
    EXPECT_EQ(tradeIn(soldApple, 4), Result::Success);
    // A trade-in pays a quarter of the worth, so 4 apples bring 4 * 20 / 4 = 20 gold. The repeated
    // fix adds nothing.
    EXPECT_EQ(GetGold(miraId), 1020);
    EXPECT_EQ(Count(miraId, soldApple), 46);
    EXPECT_EQ(tradeIn(soldApple, 47), Result::NotFoundItem);
    EXPECT_EQ(tradeIn(keptLetter, 1), Result::NotFoundItem);
    // At the largest int32 value, even the 5 gold for one apple would overflow, so the trade is
    // refused and the apple stays.
    ChangeWallet(miraId, [](TradePacketParameter& wallet) { wallet.gold = 0x7FFF'FFFF; });
    EXPECT_EQ(tradeIn(soldApple, 1), Result::NotFoundItem);
    EXPECT_EQ(Count(miraId, soldApple), 46);

    // After a while, villagers buy reasonably priced items.
    ASSERT_EQ(Sell(soldApple, 2, 40), Exhibiting::Success);
    // Two apples are worth 2 * 20 = 40, so this offer is 1 gold too dear for villagers, and the
    // one before is just fair.
    ASSERT_EQ(Sell(soldApple, 2, 41), Exhibiting::Success);
    EXPECT_EQ(GetStall().at(0).State, ExhibitStateCodeParameter::Exhibition);
    PassHours(1.1);
    EXPECT_EQ(GetStall().at(0).State, ExhibitStateCodeParameter::Sold);
    EXPECT_EQ(GetStall().at(1).State, ExhibitStateCodeParameter::Exhibition);
    PassHours(24); // villagers also replace their own offers once a day
    // After 25.1 hours, less than the 48 of an offer, Mira's apples at 41 are still there beside
    // the villagers' at 40. Her sold ones are no longer found.
    EXPECT_EQ(Search(soldApple, SortCategoryParameter::AscendPrice).Items.at(0).Price, 40);
    EXPECT_EQ(Search(soldApple).TotalCount, 2);
}

TEST_F(MarketServices, TakeEtherStonesFromSellersWithoutTags) {
    server::Store store = OpenStore();
    store.Remove(server::bagShelf, miraId, Find(miraId, soldTag));
    const auto sell = [this](std::int32_t stones, bool mayPayStones) {
        ChangeWallet(miraId, [=](TradePacketParameter& wallet) { wallet.kariGold = stones; });
        mira->requests.SendMarketExhibitItem(Find(miraId, soldApple), 1, 10, mayPayStones);
        mira->requests.SendMarketExhibitFix();
        return mira->Receive<BazarExhibitItemFixEvent>().at(0).result;
    };
    // Without a tag, an offer costs 10 stones. 25 are enough but need the seller's consent, 9 are
    // too few even with it, and 25 with consent leave 15.
    EXPECT_EQ(sell(25, false), Fixing::Failure);
    EXPECT_EQ(sell(9, true), Fixing::Failure);
    EXPECT_EQ(sell(25, true), Fixing::Success);
    EXPECT_EQ(store.Get(server::walletShelf, miraId).kariGold, 15);
}

// Every page can be found, in each order and with any number of offers. The search takes logarithmic time (see
// `MarketOrder`).
TEST_F(MarketServices, SearchFindsAnyPageOfAHundredThousandOffers) {
    constexpr std::int32_t all = 100'000;
    {
        server::Store store = OpenStore();
        store.Begin();
        for (std::int32_t i = 0; i < all; ++i) {
            server::MarketOffer offer;
            offer.item.itemId = soldSword;
            offer.item.itemStack = 1 + i % 7;
            offer.sellerId = 1'000'001;
            // The product is taken modulo 100,000. As 7 shares no factor with that, each price
            // from 1 to 100,000 occurs once: i = 14,286 gives 100,002 % 100,000 + 1 = 3. The
            // largest product, 699,993, fits an int32.
            offer.price = 1 + i * 7 % all;
            offer.end = DateTime::GetUtcNow().ticks + DateTime::TicksPerDay;
            store.Put(server::offerShelf, 0, 1'000'000 + i, offer);
        }
        store.End(true);
    }
    // The offers were written past the running server, so a new one has to load them.
    Restart();
    EXPECT_EQ(Search(soldSword).TotalCount, all);
    for (const std::int32_t page : {0, 1234, 9999}) {
        const auto cheap = Search(soldSword, SortCategoryParameter::AscendPrice, page).Items;
        const auto dear = Search(soldSword, SortCategoryParameter::DescendPrice, page).Items;
        const auto old = Search(soldSword, SortCategoryParameter::AscendArrival, page).Items;
        ASSERT_EQ(cheap.size(), 10u);
        for (std::size_t i = 0; i < cheap.size(); ++i) {
            // The rank within the whole order. Item 5 of page 1234 has place 12,345, so it costs
            // 12,346 in ascending and 87,655 in descending order, and the oldest offers have ID
            // 1,012,345 there.
            const auto place = page * 10 + static_cast<std::int32_t>(i);
            EXPECT_EQ(cheap[i].Price, place + 1);
            EXPECT_EQ(dear[i].Price, all - place);
            EXPECT_EQ(old[i].ExhibitId, 1'000'000 + place);
        }
    }
    // Page 9999 ends with the last offer, so this one starts just past it and must be empty.
    EXPECT_TRUE(Search(soldSword, {}, 10'000).Items.empty());
}

} // namespace
} // namespace game
