/*
 * Checks what lotteries, prize boxes, login cards and gacha draws charge, give and refuse. The
 * base class adds two stackable items; the classes derived from it add what their kind of draw
 * needs and then log mira in, while tests on the base class itself have to do so after filling the
 * tables. A test usually changes the tables or the wallet, sets `now`, sends a request and
 * compares wallet, bag and events. The clock has to be set before the request, as draws, sales and
 * daily limits depend on it.
 */
#include "core/util/FlagUtil.h"
#include "data/master/MakePeriod.h"
#include "data/master/event/MasterLoginBonusCardData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterBoxGachaData.h"
#include "data/master/shop/MasterLotteryShopData.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/activity/ZephMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/shop/BoxGachaMessages.h"
#include "net/message/shop/GachaMessages.h"
#include "net/message/shop/ShopMessages.h"
#include "net/message/shop/WebApiResponse.h"
#include "server/ServiceFixture.h"
#include "server/game/Lotteries.h"
#include "server/game/Missions.h"
#include "server/game/Progress.h"
#include "world/tables/Ids.h"
#include "world/tables/PrizeDraws.h"

namespace game {
namespace {

class Prizes : public ServiceFixture {
protected:
    static constexpr std::int32_t lottery = 1, firstBox = 1, lastBox = 2, cake = 1, pie = 2;

    Prizes() {
        // The items are added in the order of their IDs, which records[pie - 1] in a later test
        // relies on.
        for (const std::int32_t id : {cake, pie}) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            item.flags = static_cast<int>(ItemFlag::StackEnabled);
        }
    }
    std::int32_t GetGold() const { return mira->Get(server::walletShelf).gold; }

    // Null until a derived constructor or the test logs her in, so GetGold must not be called
    // before that. Tests set it again after each new login.
    server::Player* mira = nullptr;
};

class LotteryPrizes : public Prizes {
protected:
    LotteryPrizes() {
        LotteryShopData& shop = world.tables.masterLotteryShopData->records.emplace_back();
        shop.id = lottery;
        // Five tickets can be bought for each draw, for one gold each.
        shop.residualNumber = 5;
        shop.costZell = 1;
        LotteryShopItemLineupData& lineup = world.tables.masterLotteryShopItemData->records.emplace_back();
        lineup.id = lottery;
        using enum ZephLotteryMatchDigitType;
        // By the number of right digits: none wins 1 gold, one wins 10 gold, two win 100 gold, and
        // three win 5 gems, 7 kariGold and 2 cakes.
        lineup.items = {{1, {}, NotMatch, 0, 0, 1},
                        {2, {}, One, 0, 0, 10},
                        {3, {}, Two, 0, 0, 100},
                        {4, {}, Three, 5, 7, 0, cake, 1, 2}};
        mira = &LogIn("mira");
    }
    // The count only matters for buying. Asking for the list of numbers also pays the tickets
    // whose draw has passed and removes them, which the tests use to trigger the payment.
    ZephLotteryEvent Play(ZephLotteryOperationCode operation, std::int32_t count = 1) {
        ZephLotteryReq request;
        request.OperationBinary = operation;
        request.ZephLotteryId = lottery;
        request.OrderCount.emplace().Value = count;
        return Ask<ZephLotteryEvent>(*mira, request);
    }
};

TEST_F(LotteryPrizes, CountDigitsFromTheLastOne) {
    constexpr server::Shelf<IntegerParameter> winningNumbers{"lottery draws"}; // by the lottery and the draw's time
    // A number that is already stored for the draw is used as it is, which makes the prizes
    // predictable. The key has to be the exact time of the draw, 21:00.
    world.store.Put(winningNumbers, lottery, DateTime(2026, 7, 15, 21).ticks, IntegerParameter(123'456));
    // The winning number is 123456, read from its end. In the last case, 777456 and 888456 match
    // three digits and win 10 + 100 gold each, 123450 matches none and wins 1, and 111116 matches
    // one and wins 10: 231 gold in all. The two tickets with three digits also bring 2 x 5 gems
    // and 2 x 2 cakes.
    const struct {
        std::vector<std::uint32_t> numbers;
        std::int32_t gold, gems, cakes;
    } cases[] = {
        {{123'457}, 1, 0, 0},                               // only the last digit is wrong
        {{999'996}, 10, 0, 0},                              //
        {{123'956}, 10 + 100, 0, 0},                        // the digits before a wrong one don't count
        {{777'456}, 10 + 100, 5, 2},                        // a ticket wins the prizes for fewer digits, too
        {{777'456, 888'456, 123'450, 111'116}, 231, 10, 4}, // several tickets
    };
    for (const auto& [numbers, gold, gems, cakes] : cases) {
        // Back to before the draw, since the case before this one left the clock at 21:00.
        now = DateTime(2026, 7, 15, 20, 59);
        server::LotteryTickets tickets;
        for (const std::uint32_t number : numbers) {
            tickets.numbers.emplace_back().number = number;
            tickets.numbers.back().playTime.ticksOfUniversalTime = world.GetRealTime().ticks;
        }
        // Replaces the tickets of this lottery directly, so nothing is paid for them and the gold
        // below changes by the prizes alone.
        mira->Put(server::ticketShelf, tickets, lottery);
        const TradePacketParameter before = mira->Get(server::walletShelf);
        const std::int32_t cakesBefore = Count(*mira)[cake];
        EXPECT_EQ(Play(ZephLotteryOperationCode::GetLotteryNumberList).NumberList.size(), numbers.size());
        EXPECT_EQ(GetGold(), before.gold); // until the draw
        // The very minute of the draw already counts as after it.
        now = DateTime(2026, 7, 15, 21);
        for (int i = 0; i < 2; ++i) // prizes are paid once
            EXPECT_TRUE(Play(ZephLotteryOperationCode::GetLotteryNumberList).NumberList.empty());
        const TradePacketParameter after = mira->Get(server::walletShelf);
        EXPECT_EQ(after.gold - before.gold, gold) << numbers[0];
        EXPECT_EQ(after.gem - before.gem, gems) << numbers[0];
        // Each ticket with three right digits wins 5 gems and 7 kariGold, so 10 gems go with 14
        // kariGold.
        EXPECT_EQ(after.kariGold - before.kariGold, gems / 5 * 7) << numbers[0];
        EXPECT_EQ(Count(*mira)[cake] - cakesBefore, cakes) << numbers[0];
    }
}

TEST_F(LotteryPrizes, SellAFewTicketsForEachDraw) {
    const auto buy = [&](DateTime time, std::int32_t count) {
        now = time;
        return Play(ZephLotteryOperationCode::PlayLottery, count);
    };
    // Three of the five are sold, which leaves 2. The next order for 3 fails as a whole instead of
    // selling the rest.
    EXPECT_EQ(buy({2026, 7, 14, 20, 59}, 3).ResidualNumber, 2);
    EXPECT_EQ(buy({2026, 7, 14, 20, 59}, 3).Result, ZephLotteryResult::Failure);
    EXPECT_EQ(buy({2026, 7, 14, 21, 1}, 4).ResidualNumber, 1); // these take part in tomorrow's draw
    // Midnight doesn't start a new count, only the draw at 21:00 does: of the five tickets, 4 were
    // sold the evening before, so 2 are too many and 1 is the last.
    EXPECT_EQ(buy({2026, 7, 15, 0, 1}, 2).Result, ZephLotteryResult::Failure);
    EXPECT_EQ(buy({2026, 7, 15, 0, 1}, 1).ResidualNumber, 0);
}

TEST_F(LotteryPrizes, AreThoseOfTheSameNumberForAll) {
    constexpr server::Shelf<IntegerParameter> winningNumbers{"lottery draws"};
    // The cakes get a level of their own, which has to arrive in the winner's bag.
    world.tables.masterLotteryShopItemData->records[0].items.back().buildUp = 3;
    // Adds to the tickets the player already has. The time decides which draw a ticket belongs to,
    // so `now` has to be set first.
    const auto giveTicket = [this](const server::Player& player, std::uint32_t number) {
        server::LotteryTickets tickets = player.Get(server::ticketShelf, lottery);
        tickets.numbers.emplace_back().number = number;
        tickets.numbers.back().playTime.ticksOfUniversalTime = world.GetRealTime().ticks;
        player.Put(server::ticketShelf, tickets, lottery);
    };
    now = DateTime(2026, 7, 15, 20);
    giveTicket(*mira, 100'000);
    // No number was stored beforehand. Asking after 21:00 makes the server draw one and keep it on
    // the shelf.
    now = DateTime(2026, 7, 15, 22);
    Play(ZephLotteryOperationCode::GetLotteryNumberList);
    const auto winning = world.store.Find(winningNumbers, lottery, DateTime(2026, 7, 15, 21).ticks);
    ASSERT_TRUE(winning);

    // The clock goes back so that the second player's ticket belongs to the same draw. It bears
    // the stored number and must win by it; a number drawn anew for each player would almost
    // always miss.
    now = DateTime(2026, 7, 15, 20);
    LogOut(*mira);
    mira = &LogIn("tom");
    giveTicket(*mira, static_cast<std::uint32_t>(winning->Value));
    now = DateTime(2026, 7, 15, 22);
    // Drops the events of the login, so that at(0) below is the payment.
    Receive<InventoryUpdateEvent>(*mira);
    Play(ZephLotteryOperationCode::GetLotteryNumberList);
    // All three digits match, which brings the gold for one and for two digits as well: 10 + 100.
    EXPECT_EQ(Receive<InventoryUpdateEvent>(*mira).at(0).inventoryGet.gold, 110);
    EXPECT_EQ(mira->GetAll(server::bagShelf).begin()->second.buildup, 3);
}

TEST_F(LotteryPrizes, ArePaidAtTheLogin) {
    LotteryShopData second = world.tables.masterLotteryShopData->records[0];
    second.id = lottery + 1;
    // Only the period is replaced; price, number of tickets and ID stay. This sale ends at 18:00,
    // three hours before the draw.
    static_cast<Period&>(second) = MakePeriod("2026/07/10", "2026/07/15 18:00");
    world.tables.masterLotteryShopData->records.push_back(second);
    LotteryShopItemLineupData lineup = world.tables.masterLotteryShopItemData->records[0];
    lineup.id = second.id;
    world.tables.masterLotteryShopItemData->records.push_back(lineup);
    const auto buy = [&](std::int32_t id) {
        ZephLotteryReq request;
        request.OperationBinary = ZephLotteryOperationCode::PlayLottery;
        request.ZephLotteryId = id;
        return Ask<ZephLotteryEvent>(*mira, request).Result;
    };
    now = DateTime(2026, 7, 15, 17);
    // Two tickets for each lottery make four, so the login has to bring at least 4 gold.
    for (int i = 0; i < 2; ++i)
        for (const std::int32_t id : {lottery, second.id})
            EXPECT_EQ(buy(id), ZephLotteryResult::Success);
    now = DateTime(2026, 7, 15, 19);
    EXPECT_EQ(buy(second.id), ZephLotteryResult::Failure); // its sale is over
    EXPECT_EQ(Play(ZephLotteryOperationCode::GetLotteryNumberList).NumberList.size(), 2u);
    const std::int32_t before = GetGold();
    // She leaves before the draw and returns after it, so only the login can have paid the
    // tickets. Those of the lottery whose sale has ended must be paid, too.
    LogOut(*mira);
    now = DateTime(2026, 7, 15, 22);
    mira = &LogIn("mira");
    EXPECT_GE(GetGold() - before, 4); // each ticket wins one gold or more
    for (const std::int32_t id : {lottery, second.id})
        EXPECT_TRUE(mira->Get(server::ticketShelf, id).numbers.empty());
    EXPECT_TRUE(FlagUtil::IsFlag(server::GetProgress(*mira).flags, world::LotteryWon)); // the ticket seller tells it
}

class BoxPrizes : public Prizes {
protected:
    // Two boxes. Only the last one can be filled again, and only the cakes have to be out before the next box opens.
    BoxPrizes() {
        BoxGachaGroupData& group = world.tables.masterBoxGachaData->records.emplace_back();
        for (const std::int32_t id : {firstBox, lastBox}) {
            BoxGachaData& box = group.datas.emplace_back();
            box.boxGachaId = id;
            box.startTimeIntervalString = box.endTimeIntervalString = "always";
            box.costZell = 10;
            box.completeGetGem = 50;
            box.completeGetItemId = pie;
            box.completeGetItemNum = 1;
            // Both boxes carry the flag, yet a refill needs more than that: the box also has to be
            // the last of its group and no longer full.
            box.flags = static_cast<int>(BoxGachaFlag::ResetGachaBox);
            BoxGachaItemLineupData& prizes = world.tables.masterBoxGachaItemData->records.emplace_back();
            prizes.id = id;
            for (std::int32_t i = 1; i <= 2; ++i) { // two cakes and 2 x 3 gold
                BoxGachaItemData& prize = prizes.items.emplace_back();
                prize.uniqueId = i;
                prize.maxBuyNum = 2;
                // The flag marks the main prize, here the cakes, which have to be out before the
                // next box opens. The gold may remain.
                prize.flags = static_cast<int>(i == 1 ? BoxGachaItemFlag::ResetReward : BoxGachaItemFlag::None);
                (i == 1 ? prize.itemId : prize.zell) = i == 1 ? cake : 3;
                // The comparison gives 1 for the cake and 0 for the gold, which comes without an
                // item.
                prize.itemNum = i == 1;
            }
        }
        mira = &LogIn("mira");
    }
    BoxGachaItemGetResult Draw(std::int32_t box, std::int32_t count) {
        BoxGachaItemGetReq request;
        request.BoxGachaId = box;
        request.OrderCount = count;
        return Ask<BoxGachaItemGetEvent>(*mira, request).Result;
    }
    bool Refill(std::int32_t box) {
        BoxGachaResetReq request;
        request.BoxGachaId = box;
        return Ask<BoxGachaResetEvent>(*mira, request).Result == BoxGachaResetResult::Success;
    }
    std::int32_t GetGems() const { return mira->Get(server::walletShelf).gem; }
};

TEST_F(BoxPrizes, RewardWhoEmptiesABoxOnce) {
    using enum BoxGachaItemGetResult;
    EXPECT_EQ(Draw(lastBox, 1), Null); // the first box still has prizes
    // Each box holds four prizes, so one is left. Drawing 2 is then refused as a whole, and the
    // reward for emptying the box waits for the last prize.
    EXPECT_EQ(Draw(firstBox, 3), Success);
    EXPECT_EQ(GetGems(), 0);
    EXPECT_EQ(Draw(firstBox, 2), EmptyGachaBox);
    EXPECT_EQ(Draw(firstBox, 1), Success);
    EXPECT_EQ(GetGems(), 50);
    // Only the four successful draws cost 10 gold each; the refused ones are free. The box gives
    // back 2 x 3 gold, so 966 remain.
    EXPECT_EQ(GetGold(), 1000 - 4 * 10 + 2 * 3);
    EXPECT_FALSE(Refill(firstBox));

    EXPECT_FALSE(Refill(lastBox)); // it is still full
    // The first box gave 2 cakes, and each round adds 2. Gems and pies stay at 100 and 2, as
    // emptying the refilled box again brings no second reward.
    for (const std::int32_t cakes : {4, 6}) {
        EXPECT_EQ(Draw(lastBox, 4), Success);
        EXPECT_EQ(Draw(lastBox, 1), EmptyGachaBox);
        EXPECT_EQ(GetGems(), 100);
        EXPECT_EQ(Count(*mira), (Amounts{{cake, cakes}, {pie, 2}}));
        EXPECT_TRUE(Refill(lastBox));
    }
}

TEST_F(BoxPrizes, CostAndRewardEverythingThatTheBoxNames) {
    BoxGachaData& box = world.tables.masterBoxGachaData->records[0].datas[0];
    static_cast<Period&>(box) = MakePeriod("2026/07/10", "2026/07/20");
    box.costKariGold = 2;
    box.costItemId = pie;
    box.costItemNum = 3;
    box.completeGetKariGold = 100;
    for (BoxGachaItemData& prize : world.tables.masterBoxGachaItemData->records[0].items) {
        // Two kinds with 20 each make 40 prizes, so draws of 30 and 10 empty the box exactly.
        prize.maxBuyNum = 20;
        prize.itemLevel = 4;
    }
    Give(*mira, pie, 200);
    // One short: 30 draws cost 60 and leave 19, but the next 10 cost 20.
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.kariGold = 79; });
    using enum BoxGachaItemGetResult;
    EXPECT_EQ(Draw(firstBox, 31), Null); // at most 30 at once
    EXPECT_EQ(Draw(firstBox, 30), Success);
    EXPECT_EQ(mira->Get(server::walletShelf).kariGold, 79 - 2 * 30);
    EXPECT_EQ(Count(*mira)[pie], 200 - 3 * 30);
    EXPECT_EQ(Draw(firstBox, 10), HaveNotCostItem); // an ether stone is missing
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.kariGold = 20; });
    // A day after the sale has ended, the box is closed even to someone who can pay. On the 19th
    // the same order succeeds.
    now = DateTime(2026, 7, 21);
    EXPECT_EQ(Draw(firstBox, 10), Null);
    now = DateTime(2026, 7, 19);
    EXPECT_EQ(Draw(firstBox, 10), Success);
    // The last 10 draws use up all 20, and the 100 are the reward for the emptied box.
    EXPECT_EQ(mira->Get(server::walletShelf).kariGold, 100);
    // The prize's level applies to the cakes alone; the pies, whether given by the test or won
    // with the empty box, have level 1.
    for (const auto& [id, item] : mira->GetAll(server::bagShelf))
        EXPECT_EQ(item.buildup, item.itemId == cake ? 4 : 1);
}

TEST_F(BoxPrizes, AreRareIfFewAreLeft) {
    std::vector<BoxGachaItemData>& prizes = world.tables.masterBoxGachaItemData->records[0].items;
    // One cake among 100,001 prizes. Each prize has to count, not each kind: if cake and gold were
    // equally likely, nearly every character would find the cake within 30 draws.
    prizes[0].maxBuyNum = 1;
    prizes[1].maxBuyNum = 100'000;
    std::int32_t lucky = 0;
    for (int i = 0; i < 10; ++i) {
        // A new character has a full box and enough gold for 30 draws, so no round depends on the
        // one before.
        LogOut(*mira);
        mira = &LogIn("mira " + std::to_string(i));
        EXPECT_EQ(Draw(firstBox, 30), BoxGachaItemGetResult::Success);
        lucky += Count(*mira)[cake];
    }
    EXPECT_LT(lucky, 5); // 0.003 on average
}

TEST_F(BoxPrizes, CanOnlyBeRefilledWhereTheBoxAllowsIt) {
    // This is the last box of the group, and it is emptied below, so only the cleared flag can
    // prevent the refill.
    world.tables.masterBoxGachaData->records[0].datas[1].flags = 0;
    EXPECT_EQ(Draw(firstBox, 4), BoxGachaItemGetResult::Success);
    EXPECT_EQ(Draw(lastBox, 4), BoxGachaItemGetResult::Success);
    EXPECT_FALSE(Refill(lastBox));
}

TEST_F(BoxPrizes, OpenTheNextBoxOnceTheMainPrizesAreOut) {
    // Writes what has been drawn from the first box directly, instead of drawing until both cakes
    // happen to be out.
    constexpr server::Shelf<BoxGachaItemListEvent> drawn{"prize box"};
    BoxGachaItemListEvent state;
    state.ItemStateList.emplace_back().gachaItemMstId = 1; // the cakes
    for (const std::int32_t cakes : {1, 2}) {
        // With one of the two cakes drawn, the next box stays closed. With both it opens, although
        // none of the gold is out.
        state.ItemStateList[0].Stack = cakes;
        mira->Put(drawn, state, firstBox);
        EXPECT_EQ(Draw(lastBox, 1), cakes == 2 ? BoxGachaItemGetResult::Success : BoxGachaItemGetResult::Null);
    }
}

TEST_F(BoxPrizes, GoToTheWarehouseWhenTheBagIsFull) {
    ChangeWallet(*mira, [](TradePacketParameter& wallet) {
        // Nothing fits into the bag, so the warehouse has to take everything. With one place the
        // whole draw is refused, and no gold is charged.
        wallet.bagQuota = 0;
        wallet.itemStorageQuota = 1;
    });
    EXPECT_EQ(Draw(firstBox, 4), BoxGachaItemGetResult::ItemBagOrStorageFull); // cakes and a pie need two places
    EXPECT_EQ(GetGold(), 1000);
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.itemStorageQuota = 2; });
    Receive<InventoryUpdateEvent>(*mira);
    EXPECT_EQ(Draw(firstBox, 4), BoxGachaItemGetResult::Success);
    // The stack of cakes and the pie for the emptied box arrive together, in the part of the event
    // that is about the warehouse.
    EXPECT_EQ(Receive<InventoryUpdateEvent>(*mira).at(0).Storage.value().ItemGet.itemDatas.size(), 2u);
    EXPECT_EQ(Count(*mira, server::storageShelf), (Amounts{{cake, 2}, {pie, 1}}));
    EXPECT_TRUE(Count(*mira).empty());
    EXPECT_EQ(GetGold(), 1000 - 4 * 10 + 2 * 3);
    EXPECT_EQ(GetGems(), 50);
}

TEST_F(Prizes, StampTheLoginCardOnceADay) {
    constexpr std::int32_t stamps = 3;
    LoginBonusCardData& card = world.tables.masterLoginBonusCardData->records.emplace_back();
    card.id = world::DailyCard;
    card.max = stamps;
    for (std::int32_t i = 0; i < stamps; ++i) {
        QuestRewardData& present = world.tables.masterQuestRewardData->records.emplace_back();
        // Each stamp has its own present, under IDs that follow one another: 10, 20 and 30 gold.
        present.id = world::FirstLoginBonus + i;
        present.rewardGold = 10 * (i + 1);
    }
    mira = &LogIn("mira");
    // The visits build on each other and have to stay in this order. A stamp is given once a day
    // and shown again, without gold, until she has entered a map. On the 31st she never does, but
    // the next day brings the third stamp all the same. Missed days don't matter: on 9 August the
    // full card is followed by a new one, which starts with stamp 1 and 10 gold.
    const struct {
        DateTime date;
        std::int32_t stamp, gold; // the stamp that is shown, or 0; the gold that is given
        bool isSeen;
    } visits[] = {
        {{2026, 7, 30, 23, 50}, 1, 10, false},
        {{2026, 7, 30, 23, 59}, 1, 0, true}, // shown again, as the connection
                                             // was lost
        {{2026, 7, 30, 23, 59}, 0, 0, true},
        {{2026, 7, 31, 0, 1}, 2, 20, false},
        {{2026, 8, 1, 12}, 3, 30, true},
        {{2026, 8, 9, 12}, 1, 10, true}, // a new card
        {{2026, 8, 9, 23, 59}, 0, 0, true},
    };
    for (const auto& [date, stamp, gold, isSeen] : visits) {
        now = date;
        const std::int32_t before = GetGold();
        const std::vector<LoginBonusParameter> bonus = server::GiveLoginBonus(*mira);
        EXPECT_EQ(bonus.empty() ? 0 : bonus[0].Contents.DaysCount, stamp) << date.ToText();
        EXPECT_EQ(GetGold() - before, gold) << date.ToText();
        // Entering a map is what tells the server that the bonus has been seen.
        if (isSeen)
            mira->EnterField();
    }
}

TEST_F(Prizes, KeepTheLoginBonusWhenTheBagIsFull) {
    LoginBonusCardData& card = world.tables.masterLoginBonusCardData->records.emplace_back();
    card.id = world::DailyCard;
    card.max = 1;
    QuestRewardData& present = world.tables.masterQuestRewardData->records.emplace_back();
    present.id = world::FirstLoginBonus;
    present.rewardItemIds = {pie};
    present.rewardItemNums = {3};
    // The pies have to take up a place, or they would fit even into a bag without any.
    world.tables.masterItemData->records[pie - 1].bagSlotConsumption = 1;
    mira = &LogIn("mira");
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.bagQuota = 0; });
    const std::vector<LoginBonusParameter> bonus = server::GiveLoginBonus(*mira);
    ASSERT_EQ(bonus.size(), 1u);
    // The bonus is shown with its item as usual, although the pies wait in the box of presents.
    EXPECT_EQ(bonus[0].Contents.ItemMstId, pie);
    EXPECT_EQ(bonus[0].Contents.ItemStack, 3);
    Update();
    constexpr server::Shelf<LoginBonusParameter> presents{"presents"};
    ASSERT_EQ(mira->GetAll(presents).size(), 1u);
    EXPECT_EQ(mira->GetAll(presents).begin()->second.Contents.ItemStack, 3);
}

class DrawnPrizes : public Prizes {
protected:
    DrawnPrizes() {
        for (const world::Chance& chance : world::starChances) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = chance.item;
            item.flags = static_cast<int>(ItemFlag::StackEnabled);
        }
        ItemData& ticket = world.tables.masterItemData->records.emplace_back();
        ticket.id = world::StarTicket;
        ticket.flags = static_cast<int>(ItemFlag::StackEnabled);
        // Sorts the whole table by ID, including the cake and the pie, before the login. The
        // references taken above may stand for other items afterwards.
        std::ranges::sort(world.tables.masterItemData->records, {}, &ItemData::id);
        mira = &LogIn("mira");
    }
    // The group is 0 for draws that are bought on their own. The gems in the answer are compared
    // with the wallet on each call, so refused purchases are checked as well.
    BuyGachaEvent Buy(std::int32_t draw, std::int32_t set = 1, std::int32_t group = 0) {
        BuyGachaReq request;
        request.GachaId = draw;
        request.GachaSetId = set;
        request.GroupGId = group;
        const BuyGachaEvent answer = Ask<BuyGachaEvent>(*mira, request);
        EXPECT_EQ(answer.AfterGem, mira->Get(server::walletShelf).gem);
        return answer;
    }
};

TEST_F(DrawnPrizes, HaveStepsAndLimits) {
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.gem = 100; });
    using enum WebApiResponse;
    // Each case starts with what the one before it left, so the order matters. The steps cost 15,
    // 20 and 30 gems, a hat 5 and the others 10: 100 falls to 35, then to 25 and to 5, which is
    // too little for another draw. Steps have to be bought within their group, in turn and once
    // each, and hats can be bought twice.
    const struct {
        const char* what;
        std::int32_t draw, group;
        WebApiResponse result;
        std::size_t prizes;
        std::int32_t gems; // that are left
    } cases[] = {
        {"the second step", world::SecondStep, world::StepGroup, ExceededRevolving, 0, 100},
        {"the first step alone", world::FirstStep, 0, InvalidId, 0, 100},
        {"the first step", world::FirstStep, world::StepGroup, Success, 2, 85},
        {"the first step again", world::FirstStep, world::StepGroup, ExceededRevolving, 0, 85},
        {"the second step in its turn", world::SecondStep, world::StepGroup, Success, 4, 65},
        {"the last step", world::LastStep, world::StepGroup, Success, 8, 35},
        {"the last step again", world::LastStep, world::StepGroup, ExceededRevolving, 0, 35},
        {"a hat", world::HatDraw, 0, Success, 1, 30},
        {"a second hat", world::HatDraw, 0, Success, 1, 25},
        {"a third hat", world::HatDraw, 0, ExceededRevolving, 0, 25},
        {"others", world::MoonDraw, 0, Success, 1, 15},
        {"more of them", world::MoonDraw, 0, Success, 1, 5},
        {"too many", world::MoonDraw, 0, NotEnoughGem, 0, 5},
    };
    for (const auto& [what, draw, group, result, prizes, gems] : cases) {
        const BuyGachaEvent answer = Buy(draw, 1, group);
        EXPECT_EQ(answer.Result, result) << what;
        EXPECT_EQ(answer.Rewards.size(), prizes) << what;
        EXPECT_EQ(answer.AfterGem, gems) << what;
    }
}

TEST_F(DrawnPrizes, IncludeSomethingToWearTheFirstTime) {
    // Enough for 20 purchases at 90 gems each. A refused one would have no rewards, and at(0)
    // would end the test.
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.gem = 90 * 20; });
    std::int32_t wearable = 0;
    for (int i = 0; i < 20; ++i) {
        const std::int32_t first = Buy(world::MoonDraw, 2).Rewards.at(0).RewardItem;
        const bool isWearable = std::ranges::count(world::wearableChances, first, &world::Chance::item) > 0;
        // Only the first purchase has to begin with something to wear; the later ones may do so by
        // chance.
        EXPECT_TRUE(isWearable || i > 0);
        wearable += isWearable;
    }
    // If each purchase were treated as the first, all 20 would count, far above this limit.
    EXPECT_LT(wearable, 15); // 1.6 on average
}

TEST_F(DrawnPrizes, CostATicketEachOrNineForTen) {
    // Ten draws cost 9 tickets and a single one costs 1, so 2 of the 12 are left, too few for
    // another ten.
    Give(*mira, world::StarTicket, 12);
    Amounts won{{world::StarTicket, 2}}; // the tickets that are left
    GachaExecReq3 request;
    request.GachaId = world::StarDraw;
    std::int32_t draws = 0;
    const auto draw = [&](std::int32_t set) {
        request.GachaRotationId = set;
        const GachaExecEvent answer = Ask<GachaExecEvent>(*mira, request);
        for (const GachaRewardParam& reward : answer.Rewards)
            won[reward.RewardItem] += reward.Quantity;
        draws = answer.GachaCount;
        return std::pair(answer.Result, answer.Rewards.size());
    };
    EXPECT_EQ(draw(2), std::pair(GachaResult::Success, std::size_t{10}));
    EXPECT_EQ(draw(1), std::pair(GachaResult::Success, std::size_t{1}));
    EXPECT_EQ(draws, 2); // of both kinds
    EXPECT_EQ(draw(2), std::pair(GachaResult::NotEnoughTicket, std::size_t{0}));
    // The bag has to hold exactly the announced rewards and the tickets left over, so a prize that
    // is missing or not announced would show.
    EXPECT_EQ(Count(*mira), won);
}

TEST_F(DrawnPrizes, AreFreeOnceADay) {
    BuyGachaReq request;
    request.GachaId = world::MorningDraw;
    request.GachaSetId = 1;
    request.RevolvingType = GachaRevolvingType::gacha_daily_free;
    using enum WebApiResponse;
    // The day of the calendar counts, not 24 hours: the draw is free again three minutes after the
    // first one, as midnight lies between them.
    for (const auto& [date, result] : {std::pair{DateTime(2026, 7, 31, 23, 58), Success},
                                       {DateTime(2026, 7, 31, 23, 59), NotEnoughFree},
                                       {DateTime(2026, 8, 1, 0, 1), Success},
                                       {DateTime(2026, 8, 1, 12), NotEnoughFree}}) {
        now = date;
        EXPECT_EQ(Ask<BuyGachaEvent>(*mira, request).Result, result) << date.ToText();
    }
}

} // namespace
} // namespace game
