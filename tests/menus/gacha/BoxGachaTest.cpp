#include "core/const/ConfigTypes.h"
#include "data/master/MasterDatas.h"
#include "data/master/shop/MasterBoxGachaData.h"
#include "menus/MenuFixture.h"
#include "menus/boxgacha/BoxGachaMenuMain.h"
#include "menus/boxgacha/UIBoxGachaData.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/shop/BoxGachaMessages.h"
#include "server/game/Inventory.h"
#include "world/tables/Prizes.h"

namespace game {
namespace {

class BoxGacha : public MenuFixture {
protected:
    BoxGacha() : MenuFixture("boxgacha") {}

    void OpenMenu(std::int32_t group) {
        main->field->sceneDirector.TransitionBoxGachaMenuMode(false, group);
        WaitFor([&] { return IsShown("1回引く"); });
        Pass();
    }
    void DrawOne() {
        Tap("1回引く");
        if (IsShown("何回引きますか？"))
            Tap("決定");
        WaitFor([&] { return IsShown("宝箱を引く"); });
        Tap("決定");
    }
    void DrawMany() {
        Tap("30回引く");
        WaitFor([&] { return IsShown("宝箱を引く"); });
        Tap("決定");
    }
    template <class Change>
    void ChangeWallet(Change change) {
        ChangeRecord(server::walletShelf, 0, change);
        ComeBack();
    }
};

TEST_F(BoxGacha, EmptiesOneBoxAfterTheOther) {
    Walk();
    ChangeWallet([](TradePacketParameter& wallet) { wallet.gold = 20'000; });
    OpenMenu(world::WonderBoxes);
    EXPECT_TRUE(IsShown("箱の中身　その1") && IsShown("ねむりんぼうし ×1") && IsShown("のこり 2/2"));
    Picture("first_box");
    const std::int32_t gold = GetInventory().gold.money;
    Tap("1回引く");
    Picture("number");
    Tap("決定");
    Picture("cost");
    Tap("決定");
    WaitFor([&] { return IsShown("バッグに入りました"); });
    Picture("prize");
    Tap("決定");
    EXPECT_LE(GetInventory().gold.money, gold - 100 + 150); // a prize may contain gold
    DrawMany();
    WaitFor([&] { return IsShown("バッグに入りました"); });
    Picture("prizes");
    Tap("決定");
    if (!IsShown("次の箱へ")) { // the last four of 35 prizes may include the one that unlocks the next box
        for (int i = 0; i < 4 && !IsShown("次の箱へ"); ++i) {
            DrawOne();
            WaitFor([&] { return IsShown("バッグに入りました"); });
            Tap("決定");
            if (IsShown("からっぽのごほうび（バッグ）"))
                Tap("決定");
        }
    }
    EXPECT_TRUE(IsShown("次の箱へ"));
    Tap("OK");
    EXPECT_TRUE(IsShown("箱の中身　その2"));
    EXPECT_EQ(Count(world::SleepyHat) + Count(world::TinSword), 2);
    Picture("second_box");
    Tap("閉じる");
    Wait([&] { return IsWalking(); });

    ComeBack();
    OpenMenu(world::WonderBoxes);
    EXPECT_TRUE(IsShown("箱の中身　その2")); // the server has stored the progress
}

TEST_F(BoxGacha, IsFilledAgainOnceItIsEmpty) {
    Walk();
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.gold = 0; });
    ComeBack();
    OpenMenu(world::AcornBoxes);
    Picture("acorn_box");
    Tap("つめなおす"); // has no effect, as the box is full
    EXPECT_FALSE(IsShown("箱をつめなおす"));
    for (int i = 0; i < 3; ++i) {
        DrawOne();
        WaitFor([&] { return IsShown("バッグに入りました"); });
        Tap("決定");
    }
    EXPECT_EQ(Count(world::LuckyAcorn), 0);
    Tap("1回引く"); // has no effect, as the player can't pay
    EXPECT_FALSE(IsShown("宝箱を引く"));
    Tap("つめなおす");
    Picture("fill");
    Tap("はい");
    WaitFor([&] { return IsShown("つめなおしました"); });
    Tap("OK");
    EXPECT_TRUE(IsShown("のこり 1/1") && IsShown("のこり 5/5"));
}

// If the bag is full, prizes go into the item storage. If that is full, too, nothing is drawn or paid.
TEST_F(BoxGacha, FindsRoomForPrizes) {
    Walk();
    for (std::int64_t id = 1'000'000; id < 1'000'030; ++id) // furniture, which doesn't occupy storage slots
        ChangeRecord(server::storageShelf, id, [=](ItemDataPacketParameter& item) {
            item.itemUniqueId = id;
            item.itemId = world::MilkingStool;
            item.itemStack = 1;
        });
    ChangeRecord(server::storageShelf, 1'000'030, [](ItemDataPacketParameter& item) {
        item.itemUniqueId = 1'000'030;
        item.itemId = world::Salve;
        item.itemStack = item.buildup = 1;
    });
    ChangeWallet([](TradePacketParameter& wallet) {
        wallet.gold = 5'000;
        wallet.bagQuota = 1;
        wallet.itemStorageQuota = 30;
    });
    OpenMenu(world::WonderBoxes);
    const std::int32_t gold = GetInventory().gold.money;
    DrawMany();
    WaitFor([&] { return IsShown("倉庫に届きました"); });
    Picture("warehouse");
    WaitForRecord(server::storageShelf, 1'000'030, // some prizes are always salves, which are added to this stack
                  [](const ItemDataPacketParameter& item) { return item.itemStack > 1; });
    Tap("決定");
    if (IsShown("次の箱へ"))
        Tap("OK");
    EXPECT_LT(GetInventory().gold.money, gold);
    EXPECT_EQ(Count(world::TinSword), 0);
    Tap("閉じる");
    Wait([&] { return IsWalking(); });
    ChangeWallet([](TradePacketParameter& wallet) {
        wallet.gold = 5'000;
        wallet.itemStorageQuota = 0;
    });
    main->field->sceneDirector.TransitionBoxGachaMenuMode(false, world::WonderBoxes);
    NetworkCommandBuffer& requests = *main->field->fieldContext.sendBuffer;
    WaitFor([&] { return IsShown("1回引く"); });
    Pass();
    const std::int32_t before = GetInventory().gold.money;
    requests.SendBoxGachaItemGet(world::AcornBox, 31); // more than the maximum
    requests.SendBoxGachaItemGet(999, 1);              // no such box
    requests.SendBoxGachaReset(world::WonderBox);      // can't be refilled
    Pass();
    EXPECT_EQ(GetInventory().gold.money, before);
    EXPECT_EQ(Count(world::LuckyAcorn), 3);
}

TEST(UIBoxGachaData, KnowsWhatIsLeftAndWhatCanBePaid) {
    BoxGachaItemLineupData lineup;
    lineup.items = {{.uniqueId = 1, .maxBuyNum = 2, .flags = 1}, {.uniqueId = 2, .maxBuyNum = 45}};
    BoxGachaData data;
    data.costZell = 10;
    data.costKariGold = 3;
    UIBoxGachaData box{.boxGachaData = &data, .boxGachaLineup = &lineup, .boxGachaItemList = BoxGachaItemListEvent()};
    BoxGachaItemMstIdWithStackParameter drawn;
    drawn.gachaItemMstId = 1;
    drawn.Stack = 1;
    box.AddReceivedReward(drawn);
    box.AddReceivedReward(drawn);
    drawn.gachaItemMstId = 99; // this prize isn't in the box
    box.AddReceivedReward(drawn);
    EXPECT_EQ(box.GetResetBuyLimitRemain(), 0);
    EXPECT_EQ(box.GetTotalBuyLimitRemain(), 45);
    Inventory inventory;
    inventory.gold.money = 5'000;
    inventory.kariGold.money = 89;
    EXPECT_EQ(box.GetExchangeCostCount(inventory), 29);
    EXPECT_FALSE(box.IsExchangeAvailable(UIBoxGachaData::ContinuousStack, inventory));
    inventory.kariGold.money = 5'000;
    EXPECT_EQ(box.GetExchangeCostCount(inventory), 100);
    data.costItemId = 7; // no price in item 7 is defined
    EXPECT_EQ(box.GetExchangeCostCount(inventory), 0);
    box.ResetBoxGacha();
    EXPECT_EQ(box.GetTotalBuyLimitRemain(), 47);
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(BoxGacha, IsWorkedWithAKeyboard) {
    Walk();
    KeyedMenu<BoxGachaMenuMain> menu(main->field->sceneList.boxGachaMenu, *this);
    menu->Start(world::AcornBoxes, main->field->fieldContext, InputControlType::Keyboard);
    menu.Await("どんぐり小箱");
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::Return);
    EXPECT_TRUE(IsShown("何回引きますか？"));
    menu.Press(engine::KeyCode::Escape, engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
