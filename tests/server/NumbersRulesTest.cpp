/*
 * Plays the numbers lottery through requests: players buy tickets for the draw of a day, the day
 * passes, and they claim prizes. Buying, listing and claiming go through AskFor, which acts for
 * the player that the fixture's pointer refers to. Winning numbers are written straight into the
 * store, so that the prizes are predictable. The clock decides which draws are open for sale or
 * for claims, and the tests rely on it starting on 15 July 2026. Two lotteries run side by side to
 * show that their limits, prices and prizes stay apart.
 */
#include "data/master/casino/MasterCasinoNumbersShopData.h"
#include "data/master/item/MasterItemData.h"
#include "net/message/activity/CasinoMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Numbers.h"

#include <utility>

namespace game {
namespace {

// Two numbers lotteries. The second one is cheaper, and has other prizes.
class NumbersRules : public ServiceFixture {
protected:
    using Code = CasinoNumbersOperationCode;
    using Digits = std::vector<std::uint8_t>;

    static constexpr std::int32_t lottery = 1, otherLottery = 2, doll = 1;

    NumbersRules() {
        ItemData& item = world.tables.masterItemData->records.emplace_back();
        item.id = doll;
        item.flags = static_cast<int>(ItemFlag::StackEnabled);
        item.bagSlotConsumption = 1;
        for (const std::int32_t id : {lottery, otherLottery}) {
            CasinoNumbersShopData& shop = world.tables.masterCasinoNumbersShopData->records.emplace_back();
            shop.id = id;
            // A player can buy three tickets per draw of each lottery; the fourth is refused.
            shop.residualNumber = 3;
            // The first lottery charges 10 medals plus 5 for each ticket the player already has in
            // this draw: 10, 15, 20. The other one stays at 1.
            shop.baseCostCasinoMedal = id == lottery ? 10 : 1;
            shop.increaseCostCasinoMedal = id == lottery ? 5 : 0;
        }
        const auto add = [this](std::int32_t id, NumbersMatchDigitType digits, std::int32_t medals, std::int32_t stones,
                                std::int32_t dolls) {
            CasinoNumbersRewardData& reward = world.tables.masterCasinoNumbersRewardData->records.emplace_back();
            reward.numbersId = id;
            reward.digitType = digits;
            reward.rewardCasinoMedal = medals;
            reward.rewardKariGold = stones;
            // Without dolls the row names no item at all.
            reward.rewardItemId = dolls == 0 ? 0 : doll;
            reward.itemNum = dolls;
        };
        add(lottery, NumbersMatchDigitType::NotMatch, 1, 0, 0);
        // Both rows for two digits pay out together: a winning ticket brings 100 medals, 3 stones
        // and 2 dolls.
        add(lottery, NumbersMatchDigitType::Two, 100, 0, 0);
        add(lottery, NumbersMatchDigitType::Two, 0, 3, 2);
        add(otherLottery, NumbersMatchDigitType::Two, 7000, 0, 0);
        CasinoNumbersBonusData& bonus = world.tables.masterCasinoNumbersBonusData->records.emplace_back();
        bonus.numbersId = lottery;
        // From four tickets sold in a draw on, the medals of the first lottery rise by 50 percent.
        // The other lottery has no such row.
        bonus.amountCondition = 4;
        bonus.effectType = NumbersBonusEffectType::RewardMedalUp;
        bonus.value = 50;
        mira = &LogIn("mira");
        SetMedals(100);
    }
    // Can be const because it changes the player pointed to, not the pointer. It follows the
    // pointer when a test switches to another player.
    void SetMedals(std::int32_t medals) const {
        ChangeWallet(*mira, [=](TradePacketParameter& wallet) { wallet.casinoMedal = medals; });
    }
    std::int32_t GetMedals() const { return mira->Get(server::walletShelf).casinoMedal; }
    static std::int32_t GetHeldTimes(std::int32_t day) { return server::GetHeldTimes(DateTime(2026, 7, day)); }
    // Sets the winning number of a day in July.
    void Draw(std::int32_t day, const Digits& number) {
        // Reads the stored draw first and replaces just the winning number, so that whatever else
        // was recorded for this draw is kept.
        for (const std::int32_t id : {lottery, otherLottery}) {
            const std::int64_t key = server::GetDrawKey(id, GetHeldTimes(day));
            server::NumbersDraw draw = world.store.Get(server::numbersDrawShelf, 0, key);
            draw.winningNumber = number;
            world.store.Put(server::numbersDrawShelf, 0, key, draw);
        }
    }
    // Day 0 sends no draw number and leaves the choice to the server, as the list requests do.
    // Purchases and claims name their day.
    CasinoNumbersEvent AskFor(Code operation, std::int32_t day = 0, const Digits& number = {},
                              std::int32_t id = lottery) {
        CasinoNumbersReq request;
        request.Operation = operation;
        request.NumbersId = id;
        request.HeldTimes = day == 0 ? 0 : GetHeldTimes(day);
        request.SelectedNumber = number;
        return Ask<CasinoNumbersEvent>(*mira, request);
    }

    server::Player* mira = nullptr;
};

TEST_F(NumbersRules, EachNumberCostsMoreUpToTheLimit) {
    using enum CasinoNumbersResult;
    // The cases build on each other, so their order matters: the three purchases use up the limit
    // that the last case runs into. That case repeats a number on purpose, since duplicates are
    // allowed and only the limit can refuse it.
    const struct {
        const char* what;
        std::int32_t day;
        Digits number;
        CasinoNumbersResult result;
        std::int32_t price;
    } cases[] = {
        {"yesterday's draw", 14, {1, 2, 3, 4}, OutOfPeriod, 0},
        {"tomorrow's draw", 16, {1, 2, 3, 4}, OutOfPeriod, 0},
        {"three digits", 15, {1, 2, 3}, Failure, 0},
        {"a digit that doesn't exist", 15, {1, 2, 3, 10}, Failure, 0},
        {"a number", 15, {1, 2, 3, 4}, Success, 10},
        {"the same number", 15, {1, 2, 3, 4}, Success, 15},
        {"another number", 15, {4, 3, 2, 1}, Success, 20},
        {"a fourth number", 15, {4, 3, 2, 1}, BuyLimitNumbers, 0},
    };
    std::int32_t sold = 0;
    for (const auto& [what, day, number, result, price] : cases) {
        const std::int32_t medals = GetMedals();
        const CasinoNumbersEvent answer = AskFor(Code::BuyNumber, day, number);
        EXPECT_EQ(answer.Result, result) << what;
        // Comparing the wallet before and after shows the price, and also that refused purchases
        // cost nothing.
        EXPECT_EQ(medals - GetMedals(), price) << what;
        sold += result == Success;
        // Refused purchases report 0 here instead of the number of tickets sold so far.
        EXPECT_EQ(answer.SumCount, result == Success ? sold : 0) << what;
    }
    EXPECT_EQ(AskFor(Code::GetBuyNumberList).NumberList.size(), 3u);
    EXPECT_EQ(AskFor(Code::BuyNumber, 15, {1, 1, 1, 1}, otherLottery).Result, Success); // each has its own limit
    now = DateTime(2026, 7, 16);
    const CasinoNumbersEvent next = AskFor(Code::GetBuyNumberList);
    EXPECT_TRUE(next.NumberList.empty());
    EXPECT_EQ(next.SumCount, 0);
    // The price starts over with the new draw: 9 medals are too few and 10 are enough, whereas a
    // fourth ticket at the old pace would cost 25.
    SetMedals(9);
    EXPECT_EQ(AskFor(Code::BuyNumber, 16, {1, 2, 3, 4}).Result, NotHaveCost);
    SetMedals(10);
    EXPECT_EQ(AskFor(Code::BuyNumber, 16, {1, 2, 3, 4}).Result, Success);
}

TEST_F(NumbersRules, EachTicketWinsOnceWithinAWeek) {
    using enum CasinoNumbersResult;
    for (const Digits& number : {Digits{9, 9, 3, 4}, Digits{9, 9, 3, 4}, Digits{1, 2, 3, 5}})
        AskFor(Code::BuyNumber, 15, number);
    // The helpers act for Tom until the pointer is put back. His ticket is the fourth of this
    // draw, which is what makes the bonus apply to Mira's prizes.
    server::Player* const own = std::exchange(mira, &LogIn("tom"));
    SetMedals(100);
    EXPECT_EQ(AskFor(Code::BuyNumber, 15, {0, 0, 0, 0}).SumCount, 4); // the tickets of all players count
    mira = own;
    for (const Digits& number : {Digits{9, 9, 3, 4}, Digits{7, 7, 7, 7}})
        AskFor(Code::BuyNumber, 15, number, otherLottery);
    EXPECT_EQ(AskFor(Code::GetReward, 15, {9, 9, 3, 4}).Result, OutOfPeriod); // before the draw
    Draw(15, {1, 2, 3, 4});
    // The last minute for claims on the draw of 15 July. At midnight, when 23 July begins, they
    // are refused.
    now = DateTime(2026, 7, 22, 23, 59);
    // Starting from nothing, the balances expected below are the winnings alone.
    SetMedals(0);
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.bagQuota = 0; });
    // A prize that doesn't fit is refused as a whole and the ticket stays valid: the first case
    // below still pays 150 medals in full.
    EXPECT_EQ(AskFor(Code::GetReward, 15, {9, 9, 3, 4}).Result, BagIsFull);
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    // Digits are compared from the end. 9934 shares 34 with 1234 and wins 100 * 1.5 = 150 medals.
    // 1235 differs in its last digit, so it gets the consolation despite the matching 123: 1 *
    // 1.5, rounded down to 1.
    const struct {
        Digits number;
        CasinoNumbersResult result;
        std::int32_t medals, dolls; // with the bonus for four tickets or more
    } cases[] = {{{9, 9, 3, 4}, Success, 150, 2},
                 {{9, 9, 3, 4}, Success, 300, 4}, // the other ticket
                 {{9, 9, 3, 4}, NotExchangeNumber, 300, 4},
                 {{5, 5, 3, 4}, NotExchangeNumber, 300, 4}, // not bought
                 {{1, 2, 3, 5}, Success, 301, 4}};
    for (const auto& [number, result, medals, dolls] : cases) {
        EXPECT_EQ(AskFor(Code::GetReward, 15, number).Result, result);
        EXPECT_EQ(GetMedals(), medals);
        EXPECT_EQ(Count(*mira)[doll], dolls);
        // Three stones come with every two dolls, so 4 dolls mean 6 stones. The bonus raises
        // medals only.
        EXPECT_EQ(mira->Get(server::walletShelf).kariGold, dolls / 2 * 3);
    }
    EXPECT_EQ(AskFor(Code::GetReward, 15, {9, 9, 3, 4}, otherLottery).Result, Success);
    // Exactly 7000 more: neither the bonus nor the prizes of the first lottery leak into this one.
    EXPECT_EQ(GetMedals(), 301 + 7000);
    now = DateTime(2026, 7, 23);
    EXPECT_EQ(AskFor(Code::GetReward, 15, {7, 7, 7, 7}, otherLottery).Result, OutOfPeriod);
    EXPECT_EQ(GetMedals(), 301 + 7000);
}

TEST_F(NumbersRules, PrizesAreShownBeforeConsolations) {
    // Only the ticket of 14 July ends in 34 and wins a real prize; the other two get the
    // consolation.
    const struct {
        std::int32_t day;
        Digits number;
    } tickets[] = {{13, {0, 0, 0, 0}}, {14, {0, 0, 3, 4}}, {15, {0, 0, 0, 0}}};
    for (const auto& [day, number] : tickets) {
        // Tickets are sold on the day of their draw only, so the clock moves along with the
        // purchases.
        now = DateTime(2026, 7, day, 12);
        AskFor(Code::BuyNumber, day, number);
        Draw(day, {1, 2, 3, 4});
    }
    now = DateTime(2026, 7, 18, 12);
    // Each pass claims what the list shows, which makes the server move on to the next draw. The
    // prize of the 14th comes first, then the consolations from old to new. With nothing left to
    // claim, yesterday's draw is shown, and the inner loop has no tickets to go through.
    for (const std::int32_t day : {14, 13, 15, 17}) {
        const CasinoNumbersEvent shown = AskFor(Code::GetExchangeNumberList);
        EXPECT_EQ(shown.HeldTimes, GetHeldTimes(day));
        for (const CasinoNumbersParameter& ticket : shown.NumberList)
            EXPECT_EQ(AskFor(Code::GetReward, day, ticket.number).Result, CasinoNumbersResult::Success) << day;
    }
    const Digits winning = AskFor(Code::GetExchangeNumberList).ResultNumber; // nobody has seen it before
    ASSERT_EQ(winning.size(), 4u);
    // The test never set a number for the 17th, so the server came up with one. It has to keep it,
    // or players would see different results for the same draw.
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(AskFor(Code::GetExchangeNumberList).ResultNumber, winning);
}

} // namespace
} // namespace game
