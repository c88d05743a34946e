/*
 * Tests the numbers lottery, from the counting of matching digits to buying tickets and collecting
 * prizes. The fixture writes medals, draws and tickets into the server's store, opens the menu
 * through the scene director, and the tests compare the wallet with the expected amount
 * afterwards. Some requests also go straight to the send buffer, past the menu, to see that the
 * server itself refuses them. The last two tests drive the menu with keys through KeyedMenu
 * instead of taps.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CasinoMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/casino/MasterCasinoNumbersShopData.h"
#include "data/rules/casino/NumbersUtil.h"
#include "menus/MenuFixture.h"
#include "menus/numbersshop/NumbersShopMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "server/game/Numbers.h"
#include "world/tables/Ids.h"

#include <map>

namespace game {
namespace {

using Match = NumbersMatchDigitType;
using Digits = std::vector<std::uint8_t>;

constexpr std::int32_t lottery = 1;

// Matches count from the last digit, so the first digit that differs has 9 choices and those
// before it 10 each. One match gives 10 × 10 × 9 = 900 numbers, two give 10 × 9 = 90, and the 9000
// that don't match differ in the last digit already.
TEST(NumbersUtil, WinningChancesAreCorrect) {
    const Digits winning{1, 2, 3, 4};
    std::map<Match, int> counts;
    for (std::int32_t number = 0; number <= NumbersUtil::NumberMax; ++number)
        ++counts[NumbersUtil::GetMatch(NumbersUtil::Split(number), winning)];
    EXPECT_EQ(counts,
              (std::map<Match, int>{
                  {Match::One, 900}, {Match::Two, 90}, {Match::Three, 9}, {Match::Four, 1}, {Match::NotMatch, 9000}}));
    EXPECT_EQ(NumbersUtil::GetMatch(Digits{1, 2, 3, 5}, winning), Match::NotMatch); // compared from the last digit
    EXPECT_EQ(NumbersUtil::Write(NumbersUtil::Split(7)), "0007");
    EXPECT_FALSE(NumbersUtil::IsNumber(Digits{1, 2, 3, 10}));
}

class NumbersShop : public MenuFixture {
protected:
    NumbersShop() : MenuFixture("numbers") {}

    // The record is changed after the first Walk, and ComeBack then makes the client load the new
    // amount.
    void WalkWithMedals(std::int32_t medals) {
        Walk();
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) { wallet.casinoMedal = medals; });
        ComeBack();
    }
    std::int32_t GetMedals() const { return GetInventory().casinoMedal.money; }
    // Takes the day from the client's copy of the server time; tests subtract whole days from it
    // to name earlier draws.
    std::int32_t GetToday() const { return server::GetHeldTimes(main->field->fieldContext.serverDateTime); }

    void Open(NumbersShopMenuMain::Mode mode) {
        FieldSceneDirector& director = main->field->sceneDirector;
        if (mode == NumbersShopMenuMain::Mode::Buy)
            director.TransitionNumbersShopMenuModeInBuyMode(lottery);
        else
            director.TransitionNumbersShopMenuModeInExchangeMode(lottery);
    }
    // Buys with the number already set in the dialog, without opening the keypad. The shop page
    // must be open, and the wallet must cover the next price.
    void BuyOne() {
        Tap(CasinoMsgNo::NUMBERS_SHOP_INFOMATION_EXCHANGE_BUTTON);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Await(CasinoMsgNo::NUMBERS_ALERT_BUY_SUCCESS_TITLE);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    }
    // Stores a draw of some days ago, and the player's numbers for it.
    void HoldDraw(const Digits& winning, std::initializer_list<Digits> numbers, std::int32_t days = 1) {
        // The draw and the tickets share this key of lottery and day, which ties a ticket to its
        // winning number.
        const std::int64_t key = server::GetDrawKey(lottery, GetToday() - days);
        server::NumbersDraw draw;
        draw.winningNumber = winning;
        // Six sold tickets bring the 5 percent bonus contained in the expected prizes, such as
        // 1050 for 1000.
        draw.soldCount = 6;
        server::Store(services / "characters.db").Put(server::numbersDrawShelf, 0, key, draw);
        ChangeRecord(server::numbersTicketsShelf, key, [&](server::NumbersTickets& owned) {
            for (const Digits& number : numbers)
                owned.tickets.emplace_back().number = number;
        });
    }
};

TEST_F(NumbersShop, SellsTicketsUpToTheLimit) {
    WalkWithMedals(101);
    Open(NumbersShopMenuMain::Mode::Buy);
    Await(GetText(CasinoMsgNo::NUMBERS_SHOP_INFOMATION_EXCHANGE_COST, 10, 5));
    Pass(60);
    Picture("shop");
    Tap(CasinoMsgNo::NUMBERS_SHOP_INFOMATION_EXCHANGE_BUTTON);
    Tap("0000"); // opens the keypad
    Tap(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_AUTO);
    Picture("keypad");
    Tap(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_DECISION);
    // Cancelling drops the number chosen on the keypad: the dialog opened next offers 0000 again.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    Tap(CasinoMsgNo::NUMBERS_SHOP_INFOMATION_EXCHANGE_BUTTON);
    Picture("choosing");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_TRUE(IsShown(GetText(CasinoMsgNo{400}, "0000", 10)));
    Picture("asking");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    EXPECT_EQ(GetMedals(), 101);
    // The price rises by 5 with each ticket: 10, 15, 20, 25 and 30 make 100, so 101 medals pay for
    // the limit of five tickets and leave 1.
    for (const std::int32_t left : {91, 76, 56, 31, 1}) {
        BuyOne();
        EXPECT_EQ(GetMedals(), left);
    }
    EXPECT_TRUE(IsShown(CasinoMsgNo::NUMBERS_ALERT_BUY_LIMIT_TITLE));
    Tap(CasinoMsgNo::NUMBERS_SHOP_INFOMATION_EXCHANGE_BUTTON);
    EXPECT_TRUE(IsShown(CasinoMsgNo::NUMBERS_ALERT_BUY_LIMIT_MESSAGE));
    Picture("limit");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(CasinoMsgNo{304});
    Pass();
    Picture("numbers");
    Tap(CasinoMsgNo{305});
    Pass();
    // The sum is 5 because the five tickets just bought are the only ones sold for this draw.
    EXPECT_TRUE(IsShown(GetText(CasinoMsgNo::NUMBERS_BONUS_LIST_CURRENT_SUM, 5)));
    Picture("bonus");
    Tap(closeText);
    Wait([&] { return IsWalking(); });

    ComeBack(); // the paid ticket is kept, and nothing is paid twice
    EXPECT_EQ(GetMedals(), 1);
    Open(NumbersShopMenuMain::Mode::Buy);
    Await(CasinoMsgNo::NUMBERS_ALERT_BUY_LIMIT_TITLE);
}

TEST_F(NumbersShop, RejectsPlayersWithoutMedals) {
    // Enough for the first ticket at 10 but, with 14 left, not for the second at 15.
    WalkWithMedals(24);
    Open(NumbersShopMenuMain::Mode::Buy);
    Await(GetText(CasinoMsgNo::NUMBERS_SHOP_INFOMATION_EXCHANGE_COST, 10, 5));
    Pass(60);
    BuyOne();
    Tap(CasinoMsgNo::NUMBERS_SHOP_INFOMATION_EXCHANGE_BUTTON);
    EXPECT_TRUE(IsShown(CasinoMsgNo::NUMBERS_ALERT_NOT_HAVE_COST_TITLE));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The server validates every request, too.
    NetworkCommandBuffer& requests = *main->field->fieldContext.sendBuffer;
    // These requests skip the menu's own checks. The next ticket costs 15 while 14 medals are
    // left, 44 is no digit, and the third request names yesterday; the wallet must stay at 14.
    requests.SendCasinoNumbersBuyNumber(lottery, {1, 2, 3, 4}, GetToday());
    requests.SendCasinoNumbersBuyNumber(lottery, {1, 2, 3, 44}, GetToday());
    requests.SendCasinoNumbersBuyNumber(lottery, {1, 2, 3, 4}, GetToday() - 1);
    requests.SendCasinoNumbersGetReward(lottery, {0, 0, 0, 0}, GetToday()); // there is no prize before the draw
    Pass();
    EXPECT_EQ(GetMedals(), 14);
}

TEST_F(NumbersShop, PaysEachPrizeOnce) {
    WalkWithMedals(0);
    HoldDraw({1, 2, 3, 4}, {{5, 5, 5, 5}}, 2); // a losing number, which mustn't hide later wins
    // Against 1234, the number 9234 matches in its last three digits, 0004 in one and 7777 in
    // none, so the list has two prizes and a miss.
    HoldDraw({1, 2, 3, 4}, {{9, 2, 3, 4}, {0, 0, 0, 4}, {7, 7, 7, 7}});
    Open(NumbersShopMenuMain::Mode::Exchange);
    Await("9234");
    Pass(60);
    EXPECT_TRUE(IsShown(CasinoMsgNo{326}) && IsShown(CasinoMsgNo::NUMBERS_REWARD_LIST_LINEUP_DIGIT_ONE) &&
                IsShown(CasinoMsgNo::NUMBERS_EXCHANGE_LIST_LINEUP_DIGIT_MISS));
    Picture("prizes");
    // Several rows can carry the same button text, so the tap takes its height from the number of
    // the wanted row.
    driver->Tap({600, driver->FindText("9234")->y});
    Pass(45);
    Picture("prize");
    EXPECT_TRUE(IsPartShown("1050"));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(CasinoMsgNo::NUMBERS_ALERT_EXCHANGE_SUCCESS_TITLE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetMedals(), 1050); // 1000, and a bonus of 5 percent for the number of tickets sold
    EXPECT_EQ(Count(world::MoonWhetstone), 2);
    Picture("taken");
    driver->Tap({600, driver->FindText("9234")->y}); // has no button any more
    Pass(45);
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_ENTER));
    // Asks for the paid prize again without the menu, so the server has to know that this ticket
    // was paid. The draw was stored for yesterday, hence the day before today.
    main->field->fieldContext.sendBuffer->SendCasinoNumbersGetReward(lottery, {9, 2, 3, 4}, GetToday() - 1);
    Pass();
    EXPECT_EQ(GetMedals(), 1050);
    Tap(CasinoMsgNo{303});
    Pass();
    Picture("list");
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    // After this the amount comes from the server's store, which mustn't hold a second payment
    // either.
    ComeBack();
    EXPECT_EQ(GetMedals(), 1050);
}

TEST_F(NumbersShop, PaysTwoTicketsWithTheSameNumber) {
    WalkWithMedals(0);
    HoldDraw({1, 2, 3, 4}, {{9, 2, 3, 4}, {9, 2, 3, 4}});
    Open(NumbersShopMenuMain::Mode::Exchange);
    Await("9234");
    Pass(60);
    // Both rows read 9234, so a search for the text can't tell them apart. The height is taken
    // once, before a payment changes the list, and the other row is reached at a distance of 88.
    const float first = driver->FindText("9234")->y;
    for (const float y : {first, first - 88}) {
        driver->Tap({600, y});
        Pass(45);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Await(CasinoMsgNo::NUMBERS_ALERT_EXCHANGE_SUCCESS_TITLE);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    }
    // Two tickets at 1050 each. If payments were remembered by number instead of by ticket, the
    // second would be refused and the wallet would stop at 1050.
    EXPECT_EQ(GetMedals(), 2100);
    EXPECT_FALSE(IsShown(CasinoMsgNo::NUMBERS_EXCHANGE_LIST_EXCHANGE_BUTTON));
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(NumbersShop, CanBeUsedWithKeyboard) {
    // Exactly the price of the first ticket; with less, Return would bring the alert about missing
    // medals instead of the number entry.
    WalkWithMedals(10);
    KeyedMenu<NumbersShopMenuMain> menu(main->field->sceneList.numbersShopMenu, *this);
    menu->Start(NumbersShopMenuMain::Mode::Buy, lottery, main->field->fieldContext, InputControlType::Keyboard);
    menu.Await(CasinoMsgNo{301});
    menu.Update(100);
    menu.Press(engine::KeyCode::Return);
    menu.Update(100);
    menu.Await(GetText(CasinoMsgNo::NUMBERS_SHOP_INFOMATION_EXCHANGE_COST, 10, 5));
    menu.Press(engine::KeyCode::Return);
    EXPECT_TRUE(IsShown(CasinoMsgNo::NUMBERS_INPUT_POPUP_TITLE));
    menu.Press(engine::KeyCode::Escape, engine::KeyCode::Escape); // returns to the first page
    EXPECT_FALSE(IsShown(GetText(CasinoMsgNo::NUMBERS_SHOP_INFOMATION_EXCHANGE_COST, 10, 5)));
    menu.Press(engine::KeyCode::Escape);
    menu.Update(200);
    EXPECT_TRUE(menu->IsFinished());
}

TEST_F(NumbersShop, CursorSkipsHeadings) {
    WalkWithMedals(0);
    HoldDraw({1, 2, 3, 4}, {{9, 2, 3, 4}, {0, 0, 0, 4}});
    KeyedMenu<NumbersShopMenuMain> menu(main->field->sceneList.numbersShopMenu, *this);
    menu->Start(NumbersShopMenuMain::Mode::Exchange, lottery, main->field->fieldContext, InputControlType::Keyboard);
    menu.Await(CasinoMsgNo{302});
    menu.Update(100);
    menu.Press(engine::KeyCode::Return);
    menu.Await("9234");
    menu.Update(100);
    // One step down leads from 9234 over the heading to 0004; the first Return opens the prize and
    // the second takes it. If the cursor had stayed on 9234, the wallet would hold 1050
    // afterwards.
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::Return, engine::KeyCode::Return);
    menu.Await(CasinoMsgNo::NUMBERS_ALERT_EXCHANGE_SUCCESS_TITLE);
    EXPECT_EQ(GetMedals(), 31); // the prize for the number 0004
}

} // namespace
} // namespace game
