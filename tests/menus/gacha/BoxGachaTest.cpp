/*
 * Draws prizes from boxes that hold a limited number of them, and checks prices, limits, refilling
 * and where the prizes end up. Wallet, bag and storage are prepared in the stored records,
 * followed by a login where the client must see the change. The helpers then open a box group and
 * confirm the chain of prompts, and the tests compare gold, acorns and prizes with the numbers
 * from before. One test calculates draws without a running game, and another uses keys.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/BoxGachaMenuMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/RuneMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/shop/MasterBoxGachaData.h"
#include "menus/MenuFixture.h"
#include "menus/boxgacha/BoxGachaMenuMain.h"
#include "menus/boxgacha/UIBoxGachaData.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/shop/BoxGachaMessages.h"
#include "server/game/Inventory.h"
#include "world/tables/Prizes.h"

#include <algorithm>

namespace game {
namespace {

class BoxGacha : public MenuFixture {
protected:
    BoxGacha() : MenuFixture("boxgacha") {}

    // The button for a single draw serves as the sign that the lineup has arrived.
    void OpenMenu(std::int32_t group) {
        main->field->sceneDirector.TransitionBoxGachaMenuMode(false, group);
        Await(GetText(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_COUNT, 1));
        Pass();
    }
    // Takes the price from the first entry of the group, so it holds for the first box.
    static std::int32_t GetWonderPrice() { // of a draw, in gold
        return GlobalData::masterDatas->masterBoxGachaData->GetById(world::WonderBoxes)->datas.at(0).costZell;
    }
    void DrawOne() {
        Tap(GetText(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_COUNT, 1));
        // The prompt for a number doesn't appear in each case, so it is confirmed only if it is
        // there. The prompt with the cost follows either way.
        if (IsShown(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_INPUT_NUMBER_TITLE))
            Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Await(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_CONFIRM_TITLE);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    }
    // Thirty draws have a button of their own and skip the prompt for a number. The confirmation
    // must show thirty times the price of a single draw.
    void DrawMany() {
        Tap(GetText(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_COUNT, 30));
        Await(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_CONFIRM_TITLE);
        EXPECT_TRUE(IsShown(GetText(RuneMsgNo::RUNE_MENU_MATERIAL_ZELL_COST, 30 * GetWonderPrice())));
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    }
    template <class Change>
    void ChangeWallet(Change change) {
        // The record is changed on the server's side, so the client sees the new values after
        // logging in again.
        ChangeRecord(server::walletShelf, 0, change);
        ComeBack();
    }
};

TEST_F(BoxGacha, EmptyBoxUnlocksTheNext) {
    Walk();
    ChangeWallet([](TradePacketParameter& wallet) { wallet.gold = 20'000; });
    OpenMenu(world::WonderBoxes);
    EXPECT_TRUE(IsShown(GetText(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_LINEUP_CURRENT_LINEUP_BY_STEP, 1)) &&
                IsPartShown(world::SleepyHat) &&
                IsShown(GetText(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_LINEUP_TOTAL_LIMIT_BUY, 2, 2)));
    Picture("first_box");
    // Read before the first draw, as the price is compared below.
    const std::int32_t gold = GetInventory().gold.money;
    Tap(GetText(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_COUNT, 1));
    Picture("number");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Picture("cost");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_SENT_BAG_CONFIRM_TITLE);
    Picture("prize");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_LE(GetInventory().gold.money, gold - GetWonderPrice() + 150); // a prize may contain gold
    // Together with the single draw above, 31 of the 35 prizes are now gone.
    DrawMany();
    Await(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_SENT_BAG_CONFIRM_TITLE);
    Picture("prizes");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    if (!IsShown(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_NEXT_STEP_ALERT_TITLE)) { // the last four of 35 prizes
                                                                                          // may include the one that
                                                                                          // unlocks the next box
        for (int i = 0; i < 4 && !IsShown(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_NEXT_STEP_ALERT_TITLE); ++i) {
            // Four more draws empty the box at the latest, as 31 + 4 = 35. The loop ends earlier
            // if the next box is offered before that.
            DrawOne();
            Await(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_SENT_BAG_CONFIRM_TITLE);
            Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
            // This further prompt appears only after some draws. Left open, it would cover the
            // button for the next one.
            if (IsShown(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_SENT_BAG_COMPLETE_CONFIRM_TITLE))
                Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        }
    }
    EXPECT_TRUE(IsShown(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_NEXT_STEP_ALERT_TITLE));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_TRUE(IsShown(GetText(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_LINEUP_CURRENT_LINEUP_BY_STEP, 2)));
    EXPECT_EQ(Count(world::SleepyHat) + Count(world::TinSword), 2);
    Picture("second_box");
    Tap(closeText);
    Wait([&] { return IsWalking(); });

    ComeBack();
    OpenMenu(world::WonderBoxes);
    // The server has stored the progress.
    EXPECT_TRUE(IsShown(GetText(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_LINEUP_CURRENT_LINEUP_BY_STEP, 2)));
}

TEST_F(BoxGacha, EmptyBoxCanBeRefilled) {
    Walk();
    // Without gold, the draws below can be paid for only with acorns.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.gold = 0; });
    ComeBack();
    OpenMenu(world::AcornBoxes);
    Picture("acorn_box");
    Tap(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_LINEUP_RESET); // has no effect, as the box is full
    EXPECT_FALSE(IsShown(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_RESET_CONFIRM_TITLE));
    // The player starts with three acorns and pays one per draw, so the third draw uses the last.
    for (int i = 0; i < 3; ++i) {
        DrawOne();
        Await(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_SENT_BAG_CONFIRM_TITLE);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    }
    EXPECT_EQ(Count(world::LuckyAcorn), 0);
    Tap(GetText(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_COUNT, 1)); // has no effect, as the player can't pay
    EXPECT_FALSE(IsShown(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_CONFIRM_TITLE));
    Tap(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_LINEUP_RESET);
    Picture("fill");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_RESET_SUCCESS_ALERT_TITLE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // Both limits are back at their full numbers. Together they make the six prizes of this box.
    EXPECT_TRUE(IsShown(GetText(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_LINEUP_TOTAL_LIMIT_BUY, 1, 1)) &&
                IsShown(GetText(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_LINEUP_TOTAL_LIMIT_BUY, 5, 5)));
}

TEST_F(BoxGacha, ShowsPriceAndPrizesOfSeveralDraws) {
    Walk();
    // Seven acorns are one more than the box has prizes, so the box sets the limit and not the
    // purse.
    ChangeRecord(server::bagShelf, Find(world::LuckyAcorn)->uniqueId,
                 [](ItemDataPacketParameter& acorns) { acorns.itemStack = 7; });
    ComeBack();
    const std::int32_t loaves = Count(world::HoneyBread);
    auto& boxes = GlobalData::masterDatas->masterBoxGachaItemData->records;
    auto& prizes = std::ranges::find(boxes, world::AcornBox, &BoxGachaItemLineupData::id)->items;
    // Finds the first prize that can be drawn twice. The box must contain one, as the result is
    // used without a check.
    BoxGachaItemData& buttons = *std::ranges::find(prizes, 2, &BoxGachaItemData::maxBuyNum);
    buttons.itemId = 0; // this prize, which the box has twice, now seems to be gold
    buttons.zell = 70;
    OpenMenu(world::AcornBoxes);
    Tap(GetText(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_COUNT, 1));
    // Six is the highest number here, although the player could pay for seven draws.
    EnterHighestNumber();
    Await(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_CONFIRM_TITLE);
    Pass();
    EXPECT_TRUE(IsShown(GetText(FieldMsgNo::FIELD_MSG_MENU_ITEM_STACK, 6))); // acorns for the whole box
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_SENT_BAG_CONFIRM_TITLE);
    Pass();
    Picture("whole_box");
    EXPECT_TRUE(IsShown(GetText(FieldMsgNo::FIELD_MSG_MENU_ITEM_STACK, 6))); // three times two loaves
    // Equal gold prizes are added up, so both of them appear as a single amount of 140.
    EXPECT_TRUE(IsPartShown(GetText(RuneMsgNo::RUNE_MENU_MATERIAL_ZELL_COST, 2 * 70)));
    EXPECT_EQ(Count(world::HoneyBread), loaves + 6);
    // Six of the seven acorns were spent.
    EXPECT_EQ(Count(world::LuckyAcorn), 1);
}

// If the bag is full, prizes go into the item storage. If that is full, too, nothing is drawn or paid.
TEST_F(BoxGacha, PrizesGoToStorageIfTheBagIsFull) {
    Walk();
    // These ids run from 1,000,000 to 1,000,029, which leaves 1,000,030 free for the salve below.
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
    // With a quota of 1, the bag has no room for prizes, so they must go to storage. Its thirty
    // slots are still open except for the salve's, provided that the furniture isn't counted.
    ChangeWallet([](TradePacketParameter& wallet) {
        wallet.gold = 5'000;
        wallet.bagQuota = 1;
        wallet.itemStorageQuota = 30;
    });
    OpenMenu(world::WonderBoxes);
    const std::int32_t gold = GetInventory().gold.money;
    DrawMany();
    Await(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_SENT_WAREHOUSE_CONFIRM_TITLE);
    Picture("warehouse");
    // Checks the stored stack itself, which grows beyond the single salve from above.
    WaitForRecord(server::storageShelf, 1'000'030, // some prizes are always salves, which are added to this stack
                  [](const ItemDataPacketParameter& item) { return item.itemStack > 1; });
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    if (IsShown(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_NEXT_STEP_ALERT_TITLE))
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_LT(GetInventory().gold.money, gold);
    // The bag must not have received this prize, even if it was drawn.
    EXPECT_EQ(Count(world::TinSword), 0);
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    // Now the storage has no slots either, while the bag quota keeps its value of 1.
    ChangeWallet([](TradePacketParameter& wallet) {
        wallet.gold = 5'000;
        wallet.itemStorageQuota = 0;
    });
    main->field->sceneDirector.TransitionBoxGachaMenuMode(false, world::WonderBoxes);
    NetworkCommandBuffer& requests = *main->field->fieldContext.sendBuffer;
    Await(GetText(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_COUNT, 1));
    Pass();
    const std::int32_t before = GetInventory().gold.money;
    // These requests bypass the menu, which wouldn't offer them. Afterwards the gold and the three
    // acorns from the start must be untouched.
    requests.SendBoxGachaItemGet(world::AcornBox, 31); // more than the maximum
    requests.SendBoxGachaItemGet(999, 1);              // no such box
    requests.SendBoxGachaReset(world::WonderBox);      // can't be refilled
    Pass();
    EXPECT_EQ(GetInventory().gold.money, before);
    EXPECT_EQ(Count(world::LuckyAcorn), 3);
}

TEST(UIBoxGachaData, CalculatesRemainingAndAffordableDraws) {
    BoxGachaItemLineupData lineup;
    // Only the first prize has the flag that counts towards refilling. The box starts with 2 + 45
    // = 47 draws.
    lineup.items = {{.uniqueId = 1, .maxBuyNum = 2, .flags = 1}, {.uniqueId = 2, .maxBuyNum = 45}};
    BoxGachaData data;
    data.costZell = 10;
    data.costKariGold = 3;
    UIBoxGachaData box{.boxGachaData = &data, .boxGachaLineup = &lineup, .boxGachaItemList = BoxGachaItemListEvent()};
    BoxGachaItemMstIdWithStackParameter drawn;
    drawn.gachaItemMstId = 1;
    drawn.Stack = 1;
    // Two draws use up the flagged prize, so nothing remains of it, and 45 of the 47 draws are
    // left. The third reward has an unknown id and must not lower this number.
    box.AddReceivedReward(drawn);
    box.AddReceivedReward(drawn);
    drawn.gachaItemMstId = 99; // this prize isn't in the box
    box.AddReceivedReward(drawn);
    EXPECT_EQ(box.GetResetBuyLimitRemain(), 0);
    EXPECT_EQ(box.GetTotalBuyLimitRemain(), 45);
    Inventory inventory;
    inventory.gold.money = 5'000;
    inventory.kariGold.money = 89;
    // The price of 3 applies here and not the one of 10: 89 / 3 gives 29 draws, with 2 left over,
    // whereas 5,000 / 10 would give 500.
    EXPECT_EQ(box.GetExchangeCostCount(inventory), 29);
    EXPECT_TRUE(box.IsExchangeAvailable(29, inventory));
    EXPECT_FALSE(box.IsExchangeAvailable(UIBoxGachaData::ContinuousStack, inventory));
    inventory.kariGold.money = 5'000;
    // The balance would pay for 1,666 draws, but the result is capped at 100.
    EXPECT_EQ(box.GetExchangeCostCount(inventory), 100);
    EXPECT_TRUE(box.IsExchangeAvailable(45, inventory)); // all that are left
    EXPECT_FALSE(box.IsExchangeAvailable(46, inventory));
    data.costItemId = 7; // no price in item 7 is defined
    EXPECT_EQ(box.GetExchangeCostCount(inventory), 0);
    box.ResetBoxGacha();
    // A refill forgets the received prizes, so all 47 draws are back.
    EXPECT_EQ(box.GetTotalBuyLimitRemain(), 47);
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(BoxGacha, CanBeUsedWithKeyboard) {
    Walk();
    KeyedMenu<BoxGachaMenuMain> menu(main->field->sceneList.boxGachaMenu, *this);
    menu->Start(world::AcornBoxes, main->field->fieldContext, InputControlType::Keyboard);
    menu.Await(GlobalData::masterDatas->masterBoxGachaData->GetById(world::AcornBoxes)->datas[0].name);
    // The first key moves the selection to the draw button, and the second opens the prompt for a
    // number.
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::Return);
    EXPECT_TRUE(IsShown(BoxGachaMenuMsgNo::BOX_GACHA_MENU_MSG_EXCHANGE_INPUT_NUMBER_TITLE));
    // The first Escape closes the prompt and the second the menu behind it, so a single one
    // wouldn't finish the menu.
    menu.Press(engine::KeyCode::Escape, engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
