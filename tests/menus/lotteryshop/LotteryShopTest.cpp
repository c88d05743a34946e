#include "core/const/ConfigTypes.h"
#include "data/master/MasterDatas.h"
#include "data/master/shop/MasterLotteryShopData.h"
#include "menus/MenuFixture.h"
#include "menus/lotteryshop/LotteryShopMenuMain.h"
#include "server/game/Lotteries.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class LotteryShop : public MenuFixture {
protected:
    LotteryShop() : MenuFixture("lottery") {}

    void OpenShop() {
        Touch(world::Vera, "くじを見る");
        Tap("くじを見る");
        WaitFor([&] { return IsShown("流れ星くじ"); });
        Pass();
    }
    void CloseShop() {
        TapText("閉じる");
        WaitFor([&] { return IsWalking() && !main->field->IsScriptRun(); });
    }
    std::int32_t GetGold() const { return GetInventory().gold.money; }
    template <class Change>
    void ChangeTickets(Change change) {
        ChangeRecord(server::ticketShelf, world::ShootingStars, change);
    }
};

TEST_F(LotteryShop, SellsTicketsThatTakePart) {
    Walk();
    OpenShop();
    Picture("shop");
    TapText("買う");
    Pass();
    Picture("number");
    Tap("決定");
    Picture("price");
    Tap("キャンセル");
    EXPECT_EQ(GetGold(), 1000);
    Tap("買う");
    Tap("決定");
    Tap("決定");
    WaitFor([&] { return IsShown("あなたの番号"); });
    Picture("bought");
    Tap("OK");
    EXPECT_EQ(GetGold(), 970);
    Tap("持っている\nくじ");
    std::string number;
    ChangeTickets([&](server::LotteryTickets& tickets) { number = std::to_string(tickets.numbers.at(0).number); });
    EXPECT_TRUE(IsShown(number));
    Picture("tickets");
    Tap("並べ替え");
    Picture("sort");
    Tap("番号の小さい順");
    Tap("決定");
    CloseShop();

    // After the next evening's draw, the ticket has won at least a consolation prize, which the shopkeeper Vera pays
    // out.
    ChangeTickets([](server::LotteryTickets& tickets) {
        tickets.numbers.at(0).playTime.ticksOfUniversalTime -= DateTime::TicksPerDay;
    });
    const std::int32_t before = GetGold() + Count(world::PeppermintDrops);
    OpenShop();
    EXPECT_GT(GetGold() + Count(world::PeppermintDrops), before);
    Tap("持っている\nくじ");
    EXPECT_TRUE(IsShown("くじを持っていません。"));
    CloseShop();
    Touch(world::Vera, "OK");
    Tap("OK");
    WaitFor([&] { return IsWalking(); });
}

// Adds a ticket for each combination of the last four digits, so that the number of prizes matches the listed odds,
// whatever number is drawn.
TEST_F(LotteryShop, DrawsByTheChancesThatItShows) {
    constexpr std::int32_t ends = 10'000;
    Walk();
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 1000; });
    ChangeTickets([](server::LotteryTickets& tickets) {
        for (std::uint32_t end = 0; end < ends; ++end) {
            ZephLotteryParameter& ticket = tickets.numbers.emplace_back();
            ticket.number = 100'000 + end;
            ticket.playTime.ticksOfUniversalTime = DateTime::GetUtcNow().ticks - 2 * DateTime::TicksPerDay;
        }
    });
    const std::int32_t gold = GetGold(), gems = GetInventory().gem.money;
    const std::int32_t cocoa = Count(world::MoonCocoa), drops = Count(world::PeppermintDrops);
    OpenShop();
    for (const char* chance :
         {"４等　下２けた（100枚に1枚）", "５等　下１けた（10枚に1枚）", "残念賞　下１けたがちがう（10枚に9枚）"})
        for (int i = 0; i < 20 && !IsShown(chance); ++i) {
            driver->Press({400, 200});
            for (float y = 200; y < 400; y += 25, driver->Skip(1))
                driver->Move({400, y});
            driver->Release({400, 400});
            Pass(15);
        }
    EXPECT_TRUE(IsShown("残念賞　下１けたがちがう（10枚に9枚）"));
    Picture("chances");
    EXPECT_EQ(Count(world::StarFragment), ends / 1000 * 3);
    EXPECT_EQ(Count(world::MoonCocoa) - cocoa, ends / 100 * 2);
    EXPECT_EQ(Count(world::PeppermintDrops) - drops, ends * 9 / 10);
    const bool isFirst = GetInventory().gem.money - gems > 300; // whether a ticket won the first prize (1 in 100,000)
    EXPECT_EQ(GetInventory().gem.money - gems, ends / 10'000 * 300 + isFirst * 3000);
    EXPECT_EQ(GetGold() - gold,
              ends / 10'000 * 20'000 + ends / 1000 * 3000 + ends / 100 * 500 + ends / 10 * 60 + isFirst * 100'000);
    CloseShop();
}

TEST_F(LotteryShop, IsWorkedWithAKeyboard) {
    using enum engine::KeyCode;
    Walk();
    KeyedMenu<LotteryShopMenuMain> menu(main->field->sceneList.lotteryShopMenu, *this);
    menu->Start(main->field->fieldContext, world::ShootingStars, InputControlType::Keyboard);
    menu.Await("持っている\nくじ");
    menu.Press(Return);
    menu.Await("流れ星くじ");
    Picture("keys");
    menu.Press(Return);
    menu.Await("何枚？");
}

} // namespace
} // namespace game
