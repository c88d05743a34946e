#include "core/const/ConfigTypes.h"
#include "engine/app/Application.h"
#include "engine/net/RealtimePeer.h"
#include "menus/MenuFixture.h"
#include "menus/warehouse/WarehouseMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "world/tables/Ids.h"
#include "world/tables/WebShop.h"

#include <string>

namespace game {
namespace {

class WarehouseMenus : public MenuFixture {
protected:
    WarehouseMenus() : MenuFixture("warehouse") {}

    void OpenMenu(std::string_view firstButton = "ひきだす") {
        main->field->sceneDirector.TransitionWarehouseMode(false, world::Tilda, 0);
        WaitFor([&] { return IsShown(firstButton); });
        Pass();
    }
    void TapRow(std::string_view name) { MenuFixture::TapRow(name, 600); }
    void TapDecision() { // taps the button at the left of the list
        TapAt(252, 175);
        Pass(45);
    }
    std::int32_t CountStored(std::int32_t item) {
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        std::int32_t count = 0;
        for (const auto& [id, each] : server::Store(services / "characters.db").GetAll(server::storageShelf, playerId))
            count += each.itemId == item ? each.itemStack : 0;
        return count;
    }
    void Reconnect() {
        world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
        TapText("OK");
        Wait([&] { return !IsWalking(); });
        Wait([&] { return IsWalking(); });
    }
    void PutIn(std::int32_t item) { // stores an item without the menu
        ItemUniqueIdWithStackParameter one;
        one.ItemUniqueId = Find(item)->uniqueId;
        one.Stack = 1;
        main->field->fieldContext.sendBuffer->SendItemStorageMoveReq({one}, {});
    }
    void Fill(int count) { // stores different items, the oldest first
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        server::Store store(services / "characters.db");
        store.Begin();
        for (int i = 0; i < count; ++i) {
            ItemDataPacketParameter item;
            item.itemUniqueId = 500'000'000 + i;
            item.itemId = i % 2 ? world::IronSword : world::Waistcoat;
            item.buildup = item.itemStack = 1;
            item.obtainedTime.ticksOfUniversalTime = i;
            store.Put(server::storageShelf, playerId, item.itemUniqueId, item);
        }
        store.End(true);
    }
};

TEST_F(WarehouseMenus, KeepWhatThePlayerPutsIn) {
    Walk();
    const std::int32_t salves = Count(world::Salve);
    Touch(world::Tilda, "倉庫をひらく");
    Pass();
    Tap("倉庫をひらく");
    WaitFor([&] { return IsShown("ひきだす"); });
    Pass();
    Picture("root");
    Tap("あずける");
    Picture("send");
    TapRow("きずぐすり");
    Picture("number");
    Tap("決定");
    TapRow("木の剣");
    Picture("picked");
    TapDecision();
    EXPECT_TRUE(IsShown("倉庫にあずける"));
    Picture("send_trade");
    Tap("決定");
    WaitFor([&] { return Count(world::Salve) == salves - 1 && Count(world::WoodenSword) == 0; });
    EXPECT_TRUE(IsShown("倉庫 2/100"));
    Tap("戻る");

    ComeBack(); // the server has stored the items
    EXPECT_EQ(CountStored(world::Salve), 1);
    EXPECT_EQ(Count(world::Salve), salves - 1);
    OpenMenu();
    Tap("ひきだす");
    Picture("receive");
    TapRow("木の剣");
    TapDecision();
    Tap("キャンセル");
    EXPECT_TRUE(IsShown("はずす")); // the sword is still selected
    TapDecision();
    Tap("決定");
    WaitFor([&] { return Count(world::WoodenSword) == 1; });
    Pass();
    EXPECT_FALSE(IsShown("木の剣"));
    EXPECT_EQ(CountStored(world::WoodenSword), 0);
    Tap("戻る");
    Tap("閉じる");
    Wait([&] { return IsWalking(); });
}

TEST_F(WarehouseMenus, SayWhenThereIsNoRoom) {
    Walk();
    const auto setRoom = [&](std::int32_t bag, std::int32_t warehouse) { // without notifying the client
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) {
            wallet.bagQuota = bag;
            wallet.itemStorageQuota = warehouse;
        });
    };
    Fill(2);
    ChangeRecord(server::bagShelf, 1'000'000, [](ItemDataPacketParameter& stool) {
        stool.itemUniqueId = 1'000'000;
        stool.itemId = world::MilkingStool;
        stool.itemStack = stool.buildup = 1;
    });
    setRoom(100, 2);
    ComeBack();
    PutIn(world::MilkingStool); // housing objects need no slot
    WaitFor([&] { return CountStored(world::MilkingStool) == 1; });
    setRoom(100, 100);
    OpenMenu();
    Tap("あずける");
    setRoom(100, 2);
    TapRow("木の剣");
    TapDecision();
    Tap("決定");
    WaitFor([&] { return IsShown("倉庫がいっぱいです。ショップで枠をふやしますか？"); });
    Picture("full");
    Tap("いいえ");
    EXPECT_EQ(Count(world::WoodenSword), 1);
    EXPECT_TRUE(IsShown("倉庫 2/2")); // the storage is full, so no more items can be selected
    Tap("戻る");
    Tap("ひきだす");
    setRoom(1, 2);
    TapRow("鉄の剣");
    TapDecision();
    Tap("決定");
    WaitFor([&] { return IsShown("バッグがいっぱいです。ショップで枠をふやしますか？"); });
    const auto leaveShop = [&] {
        WaitFor([&] { return IsShown("旅じたく"); });
        Pass();
        Tap("閉じる");
        Wait([&] { return IsWalking(); });
    };
    Tap("はい");
    leaveShop();
    EXPECT_EQ(CountStored(world::IronSword), 1);
    EXPECT_EQ(Count(world::IronSword), 1);
    Touch(world::Tilda, "倉庫をひらく");
    Pass();
    Tap("倉庫をひらく");
    Tap("あずける");
    Tap("倉庫の\n枠を増やす");
    leaveShop();

    // The shop has no larger storage, so the menu doesn't suggest buying one.
    Fill(302);
    ChangeRecord(server::Shelf<IntegerParameter>{"paid places"}, static_cast<std::int64_t>(world::Places::Warehouse),
                 [](IntegerParameter& places) { places.Value = 300; });
    setRoom(100, 303);
    OpenMenu();
    Tap("あずける");
    EXPECT_TRUE(IsShown("倉庫 302/303"));
    setRoom(100, 302);
    TapRow("木の剣");
    TapDecision();
    Tap("決定");
    WaitFor([&] { return IsShown("倉庫 302/302"); });
    EXPECT_EQ(Count(world::WoodenSword), 1);
}

TEST_F(WarehouseMenus, TakeOnlyWhatMayLeaveThePlayer) {
    Walk();
    PutIn(world::HousingCoin);
    PutIn(world::Salve);
    WaitFor([&] { return CountStored(world::Salve) == 1; });
    EXPECT_EQ(CountStored(world::HousingCoin), 0);
}

TEST_F(WarehouseMenus, ShowPagesThatTheServerSorts) {
    Walk();
    Fill(45);
    OpenMenu();
    Tap("ひきだす");
    EXPECT_TRUE(IsShown("3") && IsShown("45/100"));
    const auto& warehouse = main->field->fieldContext.userData->warehouse;
    EXPECT_EQ(warehouse.items.size(), 20u);
    const std::int32_t swords = Count(world::IronSword);
    TapRow("鉄の剣"); // this item stays selected on the other pages
    TapAt(560, 688);
    Pass();
    TapAt(560, 688);
    WaitFor([&] { return warehouse.items.size() == 5; });
    Pass();
    Picture("last_page");
    TapRow("しごとのベスト");
    TapDecision();
    Picture("receive_trade");
    Tap("決定");
    WaitFor([&] { return Count(world::IronSword) == swords + 1 && Count(world::Waistcoat) == 1; });
    Pass();
    EXPECT_EQ(warehouse.itemCount, 43);

    Tap("並べ替え");
    Picture("sort");
    Tap("決定");
    Pass();
    Tap("絞り込み");
    Tap("レア");
    Picture("filter");
    Tap("決定");
    WaitFor([&] { return warehouse.itemCount == 21; });
    EXPECT_EQ(warehouse.items.front()->itemId, world::IronSword);
}

// A request without a response is executed once, or not at all.
TEST_F(WarehouseMenus, LoseNothingWithTheConnection) {
    Walk();
    const std::int32_t salves = Count(world::Salve);
    for (const bool isAsked : {false, true}) {
        OpenMenu();
        Tap("あずける");
        TapRow("ミントのお茶");
        Tap("決定");
        TapDecision();
        if (isAsked) {
            TapText("決定");
            driver->Skip(3);
        }
        Reconnect();
        EXPECT_EQ(Count(world::MintTea) + CountStored(world::MintTea), 3);
        EXPECT_EQ(Count(world::Salve), salves);
    }
}

// Closing the menu discards the filter.
TEST_F(WarehouseMenus, ShowAllAfterALostConnection) {
    Walk();
    Fill(4);
    const auto& warehouse = main->field->fieldContext.userData->warehouse;
    OpenMenu();
    Tap("ひきだす");
    Tap("絞り込み");
    Tap("レア");
    Tap("決定");
    WaitFor([&] { return warehouse.itemCount == 2; });
    Reconnect();
    OpenMenu();
    Tap("ひきだす");
    EXPECT_EQ(main->field->fieldContext.userData->warehouse.itemCount, 4);
}

TEST_F(WarehouseMenus, ForgetWhatIsGoneOfWhatWasPicked) {
    Walk();
    OpenMenu();
    Tap("あずける");
    const auto sort = [&] { // sorting scrolls back to the top
        Tap("並べ替え");
        Tap("決定");
    };
    TapRow("木の剣");
    sort();
    for (const char* const name : {"きずぐすり", "ミントのお茶"}) {
        TapRow(name);
        Tap("決定"); // confirms an amount of one
    }
    PutIn(world::WoodenSword);
    WaitFor([&] { return Count(world::WoodenSword) == 0; });
    sort();
    TapDecision();
    Picture("what_is_left");
    Tap("決定");
    WaitFor([&] { return CountStored(world::Salve) == 1 && CountStored(world::MintTea) == 1; });
}

TEST_F(WarehouseMenus, SpeakEnglish) {
    engine::Application::SetSystemLanguage(engine::SystemLanguage::English);
    Walk();
    Fill(3);
    OpenMenu("Take out");
    Tap("Take out");
    TapRow("Iron sword");
    Picture("english_receive");
    TapDecision();
    EXPECT_TRUE(IsShown("Out of the warehouse"));
    Picture("english_trade");
    Tap("Cancel");
    Tap("Back");
    Picture("english_root");
    Tap("Put in");
    TapRow("Salve");
    Picture("english_number");
    Tap("Cancel");
    Picture("english_send");
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(WarehouseMenus, AreWorkedWithAKeyboard) {
    Walk();
    KeyedMenu<WarehouseMenu> menu(main->field->sceneList.warehouseMenu, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Await("あずける");
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::Return);
    EXPECT_TRUE(IsShown("バッグの中身"));
    menu.Press(engine::KeyCode::X);
    EXPECT_TRUE(IsShown("並べ替え"));
    Picture("keys");
    menu.Press(engine::KeyCode::Escape);
    EXPECT_TRUE(IsShown("バッグの中身"));
    menu.Press(engine::KeyCode::Escape);
    EXPECT_FALSE(IsShown("バッグの中身"));
    menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
