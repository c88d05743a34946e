/*
 * Tests the ticket shop of the NPC Vera: buying, the limits of a sale, the prizes and the
 * keyboard. The tests prepare the stored tickets through ChangeTickets, open the shop and compare
 * the inventory before and after. Prizes of past draws are paid out when the shop is opened, so
 * tickets must be backdated, and the old amounts noted, before OpenShop.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/LotteryShopMenuMsgNo.h"
#include "core/const/msgno/MarketMenuMsgNo.h"
#include "data/master/MakePeriod.h"
#include "data/master/MasterDatas.h"
#include "data/master/shop/MasterLotteryShopData.h"
#include "menus/MenuFixture.h"
#include "menus/lotteryshop/LotteryShopMenuMain.h"
#include "server/game/Lotteries.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace game {
namespace {

class LotteryShop : public MenuFixture {
protected:
    LotteryShop() : MenuFixture("lottery") {}

    // When this returns, prizes that were due are already in the inventory, and the page of the
    // lottery has settled.
    void OpenShop() {
        Choose({world::Vera, 1});
        Await(GlobalData::masterDatas->masterLotteryShopData->GetById(world::ShootingStars)->name);
        Pass();
    }
    void CloseShop() {
        TapText(closeText);
        Wait([&] { return IsWalking() && !main->field->IsScriptRun(); });
    }
    std::int32_t GetGold() const { return GetInventory().gold.money; }
    // Gives the callback the stored record by reference. Callbacks that only copy numbers out use
    // it for reading.
    template <class Change>
    void ChangeTickets(Change change) {
        ChangeRecord(server::ticketShelf, world::ShootingStars, change);
    }
};

TEST_F(LotteryShop, SoldTicketsTakePartInTheDraw) {
    Walk();
    OpenShop();
    Picture("shop");
    TapText(LotteryShopMenuMsgNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_COUNT);
    Pass();
    Picture("number");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Picture("price");
    // The price was shown but not accepted, so the full 1000 gold must still be there.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    EXPECT_EQ(GetGold(), 1000);
    Tap(LotteryShopMenuMsgNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_COUNT);
    EnterNumber(3);
    EXPECT_TRUE(IsPartShown("90")); // the price of all three
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(LotteryShopMenuMsgNo::LOTTERY_SHOP_MENU_MSG_EXCHANGE_SUCCESS_ALERT_TITLE);
    Picture("bought");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // Three tickets at 30 gold cost 90, and 1000 - 90 = 910.
    EXPECT_EQ(GetGold(), 910);
    Tap(LotteryShopMenuMsgNo::LOTTERY_SHOP_MENU_MSG_LOTTERY_LIST_TITLE);
    std::string number;
    // The shop chooses the numbers, so the third one is read from the stored record. With fewer
    // than three tickets, at() throws.
    ChangeTickets([&](server::LotteryTickets& tickets) { number = std::to_string(tickets.numbers.at(2).number); });
    EXPECT_TRUE(IsShown(number));
    Picture("tickets");
    Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
    Picture("sort");
    Tap(LotteryShopMenuMsgNo::LOTTERY_SHOP_MENU_MSG_TICKET_NUMBER_ASC);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    CloseShop();

    // After the next evening's draw, the ticket has won at least a consolation prize, which the shopkeeper Vera pays
    // out.
    ChangeTickets([](server::LotteryTickets& tickets) {
        for (ZephLotteryParameter& ticket : tickets.numbers)
            ticket.playTime.ticksOfUniversalTime -= DateTime::TicksPerDay;
    });
    // Gold and drops are added up because the prize depends on the numbers drawn: without a
    // matching digit it is drops, otherwise it includes gold. The sum grows in both cases.
    const std::int32_t before = GetGold() + Count(world::PeppermintDrops);
    OpenShop();
    EXPECT_GT(GetGold() + Count(world::PeppermintDrops), before);
    Tap(LotteryShopMenuMsgNo::LOTTERY_SHOP_MENU_MSG_LOTTERY_LIST_TITLE);
    // Tickets that were paid out leave the list.
    EXPECT_TRUE(IsShown(LotteryShopMenuMsgNo::LOTTERY_SHOP_MENU_MSG_TICKET_EMPTY));
    CloseShop();
    Touch(world::Vera, CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
}

TEST_F(LotteryShop, SellsOnlyTheTicketsThatAreLeft) {
    using No = LotteryShopMenuMsgNo;
    Walk();
    const std::int64_t now = DateTime::GetUtcNow().ticks;
    ChangeTickets([=](server::LotteryTickets& tickets) { // the player can buy 20 a day
        // With 17 tickets from today, 3 are left to buy. Each one is a tick older than the one
        // before, so 100001 is the newest of them.
        for (std::uint32_t i = 1; i <= 17; ++i) {
            tickets.numbers.emplace_back().number = 100'000 + i;
            tickets.numbers.back().playTime.ticksOfUniversalTime = now - i;
        }
    });
    // A reference into the shared table, so a change to it is seen by the shop at once.
    LotteryShopData& lottery =
        *std::ranges::find(GlobalData::masterDatas->masterLotteryShopData->records, world::ShootingStars, &IdData::id);
    OpenShop();
    // Replaces only the period and keeps the rest of the lottery. The shop is already open at this
    // point, so it is the exchange button that has to notice the end of the sale.
    const Period always = std::exchange(static_cast<Period&>(lottery), MakePeriod("2020/01/01", "2020/02/01"));
    Tap(No::LOTTERY_SHOP_MENU_MSG_EXCHANGE_COUNT);
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_ENTER)) << "after the end of the sale";
    CloseShop();
    // Must be restored before the shop is opened again, or the purchase below would be refused
    // too.
    static_cast<Period&>(lottery) = always;
    GetInventory().gold.money = 90; // exactly enough for the last three
    OpenShop();
    Tap(No::LOTTERY_SHOP_MENU_MSG_EXCHANGE_COUNT);
    TapAt(640, 356); // opens the number pad
    // Both the gold (90 / 30) and the daily limit (20 - 17) allow exactly 3 tickets.
    Tap(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_MAX);
    Tap(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_DECISION);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(No::LOTTERY_SHOP_MENU_MSG_EXCHANGE_SUCCESS_ALERT_TITLE);
    std::vector<std::uint32_t> numbers;
    ChangeTickets([&](server::LotteryTickets& tickets) {
        for (const ZephLotteryParameter& ticket : tickets.numbers)
            numbers.push_back(ticket.number);
    });
    // The loop below reads up to index 19, so the test stops here if the purchase didn't bring the
    // count from 17 to 20.
    ASSERT_EQ(numbers.size(), 20u);
    // New tickets are appended, so the last three entries are those just bought, and the success
    // window must name them.
    for (std::size_t i = 17; i < 20; ++i)
        EXPECT_TRUE(IsPartShown(std::to_string(numbers[i]))) << i;
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(No::LOTTERY_SHOP_MENU_MSG_EXCHANGE_COUNT);
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_ENTER)) << "without any ticket left";
    Tap(No::LOTTERY_SHOP_MENU_MSG_LOTTERY_LIST_TITLE);
    EXPECT_TRUE(IsShown("100001")); // the newest tickets come first
    Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
    Tap(No::LOTTERY_SHOP_MENU_MSG_TICKET_NUMBER_DESC);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_TRUE(IsShown(std::to_string(std::ranges::max(numbers))));
    // In descending order this ticket is far down among the 20 rows, out of sight.
    EXPECT_FALSE(IsShown("100001"));
    CloseShop();
}

// Adds a ticket for each combination of the last four digits, so that the number of prizes matches the listed odds,
// whatever number is drawn.
TEST_F(LotteryShop, PrizesMatchDisplayedOdds) {
    constexpr std::int32_t ends = 10'000;
    Walk();
    // The prizes include 9000 drops. Without enough slots in the bag, part of them couldn't be
    // counted there.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 1000; });
    ChangeTickets([](server::LotteryTickets& tickets) {
        for (std::uint32_t end = 0; end < ends; ++end) {
            ZephLotteryParameter& ticket = tickets.numbers.emplace_back();
            // Gives 100000 to 109999. If the drawn number ends in 1234, one ticket matches four
            // digits, 10 end in 234, 100 in 34 and 1000 in 4, while 9000 miss the last digit.
            ticket.number = 100'000 + end;
            // Two days back, so that the draw for these tickets is certainly over.
            ticket.playTime.ticksOfUniversalTime = DateTime::GetUtcNow().ticks - 2 * DateTime::TicksPerDay;
        }
    });
    const std::int32_t gold = GetGold(), gems = GetInventory().gem.money;
    const std::int32_t cocoa = Count(world::MoonCocoa), drops = Count(world::PeppermintDrops);
    OpenShop();
    using No = LotteryShopMenuMsgNo;
    const Label consolation = GetText(No::LOTTERY_SHOP_MENU_MSG_LINEUP_DIGIT_NOT_MATCH);
    // Scrolls until each line of the odds has come into view, with at most 20 drags for each. If
    // the last one never appears, the check after the loop fails.
    for (const Label& chance : {Label(No::LOTTERY_SHOP_MENU_MSG_LINEUP_DIGIT_TWO),
                                Label(No::LOTTERY_SHOP_MENU_MSG_LINEUP_DIGIT_ONE), consolation})
        for (int i = 0; i < 20 && !IsPartShown(chance); ++i) {
            driver->Press({400, 200});
            // Moves 25 units in each frame, from 200 to 375, so that the menu sees a drag and not
            // a jump.
            for (float y = 200; y < 400; y += 25, driver->Skip(1))
                driver->Move({400, y});
            driver->Release({400, 400});
            Pass(15);
        }
    EXPECT_TRUE(IsPartShown(consolation));
    Picture("chances");
    // A ticket also gets the prizes for fewer matching digits. The one with four matches is
    // therefore among the 10 counted here, which bring 3 fragments each.
    EXPECT_EQ(Count(world::StarFragment), ends / 1000 * 3);
    EXPECT_EQ(Count(world::MoonCocoa) - cocoa, ends / 100 * 2);
    // Only tickets whose last digit is wrong get the consolation prize: 9 of 10, with one drop
    // each.
    EXPECT_EQ(Count(world::PeppermintDrops) - drops, ends * 9 / 10);
    // The prize for four digits brings 300 gems in any case, so only a larger gain can come from
    // the first prize.
    const bool isFirst = GetInventory().gem.money - gems > 300; // whether a ticket won the first prize (1 in 100,000)
    EXPECT_EQ(GetInventory().gem.money - gems, ends / 10'000 * 300 + isFirst * 3000);
    // Without the first prize this is 20,000 + 10 * 3000 + 100 * 500 + 1000 * 60 = 160,000 gold.
    EXPECT_EQ(GetGold() - gold,
              ends / 10'000 * 20'000 + ends / 1000 * 3000 + ends / 100 * 500 + ends / 10 * 60 + isFirst * 100'000);
    CloseShop();
}

TEST_F(LotteryShop, CanBeUsedWithKeyboard) {
    using enum engine::KeyCode;
    Walk();
    KeyedMenu<LotteryShopMenuMain> menu(main->field->sceneList.lotteryShopMenu, *this);
    menu->Start(main->field->fieldContext, world::ShootingStars, InputControlType::Keyboard);
    menu.Await(LotteryShopMenuMsgNo::LOTTERY_SHOP_MENU_MSG_LOTTERY_LIST_TITLE);
    // The first Return opens the page of the lottery, the second one the input of the number of
    // tickets.
    menu.Press(Return);
    menu.Await(GlobalData::masterDatas->masterLotteryShopData->GetById(world::ShootingStars)->name);
    Picture("keys");
    menu.Press(Return);
    menu.Await(LotteryShopMenuMsgNo::LOTTERY_SHOP_MENU_MSG_INPUT_NUMBER_TITLE);
}

} // namespace
} // namespace game
