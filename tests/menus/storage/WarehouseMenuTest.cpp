/*
 * Moves items between bag and warehouse through the menu and checks both sides: the client's bag
 * with Count, the server's storage with CountStored. Tests prepare the storage by writing records
 * or quotas into characters.db, or by sending a move request without the menu. The client doesn't
 * learn of such changes by itself, which some tests use to let it ask for more than the server
 * accepts. A transfer runs through selecting rows, the decision button and a confirmation, and the
 * tests wait for its result because the answer arrives later.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/WarehouseMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/shop/MasterGoodsShopData.h"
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

// The helpers read the client's field context, so a test has to walk before it uses them.
class WarehouseMenus : public MenuFixture {
protected:
    WarehouseMenus() : MenuFixture("warehouse") {}

    // Skips the conversation with Tilda and returns when the first button is visible and the menu
    // has settled.
    void OpenMenu(const Label& firstButton = WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_RECEIVE_NAME) {
        main->field->sceneDirector.TransitionWarehouseMode(false, world::Tilda, 0);
        Await(firstButton);
        Pass();
    }
    // Hides the inherited function of the same name, so the call inside must name MenuFixture;
    // otherwise it would find this one, which takes a single argument.
    void TapRow(const Label& name) { MenuFixture::TapRow(name, 600); }
    void TapDecision() { // taps the button at the left of the list
        TapAt(252, 175);
        Pass(45);
    }
    // Adds up the stacks of an item in the server's database, so three salves in one record count
    // as 3. The result is 0 if none is stored.
    std::int32_t CountStored(std::int32_t item) {
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        std::int32_t count = 0;
        for (const auto& [id, each] : server::Store(services / "characters.db").GetAll(server::storageShelf, playerId))
            count += each.itemId == item ? each.itemStack : 0;
        return count;
    }
    void Reconnect() {
        world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
        TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
        // Waits for the walk to end before waiting for it to resume, as the player may still count
        // as walking just after the tap.
        Wait([&] { return !IsWalking(); });
        Wait([&] { return IsWalking(); });
    }
    // The player must own the item, because its unique id comes from the client's bag. The request
    // is only sent here; callers wait until the result is visible.
    void PutIn(std::int32_t item) { // stores an item without the menu
        ItemUniqueIdWithStackParameter one;
        one.ItemUniqueId = Find(item)->uniqueId;
        one.Stack = 1;
        main->field->fieldContext.sendBuffer->SendItemStorageMoveReq({one}, {});
    }
    // Even numbers become waistcoats and odd ones swords, so Fill(45) stores 23 waistcoats and 22
    // swords. The unique ids always start at 500'000'000, so a later call writes to the same
    // records again instead of adding to them.
    void Fill(int count) { // stores different items, the oldest first
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        server::Store store(services / "characters.db");
        store.Begin();
        for (int i = 0; i < count; ++i) {
            ItemDataPacketParameter item;
            item.itemUniqueId = 500'000'000 + i;
            item.itemId = i % 2 ? world::IronSword : world::Waistcoat;
            item.buildup = item.itemStack = 1;
            // Increasing ticks give the items a definite order by time.
            item.obtainedTime.ticksOfUniversalTime = i;
            store.Put(server::storageShelf, playerId, item.itemUniqueId, item);
        }
        store.End(true);
    }
};

// Reaches the menu through Tilda, stores a stack and a single item, logs in again and takes one of
// them back.
TEST_F(WarehouseMenus, StoredItemsAreSaved) {
    Walk();
    const std::int32_t salves = Count(world::Salve);
    Choose({world::Tilda, 1});
    Await(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_RECEIVE_NAME);
    Pass();
    Picture("root");
    Tap(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_SEND_NAME);
    Picture("send");
    TapRow(world::Salve);
    Picture("number");
    // A stack asks for the amount first; the single sword below is selected by the tap alone.
    EnterNumber(3);
    TapRow(world::WoodenSword);
    Picture("picked");
    TapDecision();
    EXPECT_TRUE(IsShown(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_SEND_TRADE_TITLE));
    Picture("send_trade");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::Salve) == salves - 3 && Count(world::WoodenSword) == 0; });
    // Slots are counted, not pieces: three salves and one sword fill 2 of 100.
    EXPECT_TRUE(IsShown(GetText(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_WAREHOUSE_COUNT, 2, 100)));
    Tap(backText);

    ComeBack(); // the server has stored the items
    EXPECT_EQ(CountStored(world::Salve), 3);
    EXPECT_EQ(Count(world::Salve), salves - 3);
    OpenMenu();
    Tap(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_RECEIVE_NAME);
    Picture("receive");
    TapRow(world::WoodenSword);
    TapDecision();
    // Cancelling the confirmation leads back to the list and keeps the selection, so the decision
    // button works again without another tap on the row.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    EXPECT_TRUE(IsShown(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_REMOVE)); // the sword is still selected
    TapDecision();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::WoodenSword) == 1; });
    Pass();
    EXPECT_FALSE(IsShown(world::WoodenSword));
    EXPECT_EQ(CountStored(world::WoodenSword), 0);
    Tap(backText);
    Tap(closeText);
    Wait([&] { return IsWalking(); });
}

// Lowers quotas behind the client's back, so that the client allows a selection and the server
// then refuses it. Each refusal must leave the items where they are.
TEST_F(WarehouseMenus, ExplainFullBagAndStorage) {
    Walk();
    const auto setRoom = [&](std::int32_t bag, std::int32_t warehouse) { // without notifying the client
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) {
            wallet.bagQuota = bag;
            wallet.itemStorageQuota = warehouse;
        });
    };
    Fill(2);
    // Gives the player a stool directly in the server's bag. ComeBack must follow, because PutIn
    // looks up the item on the client.
    ChangeRecord(server::bagShelf, 1'000'000, [](ItemDataPacketParameter& stool) {
        stool.itemUniqueId = 1'000'000;
        stool.itemId = world::MilkingStool;
        stool.itemStack = stool.buildup = 1;
    });
    // The two items from Fill occupy both places, so the stool goes into a full storage.
    setRoom(100, 2);
    ComeBack();
    PutIn(world::MilkingStool); // housing objects need no slot
    Wait([&] { return CountStored(world::MilkingStool) == 1; });
    // The client reads 100 places when the menu opens. After the list is open, the quota drops to
    // 2, and the refusal comes from the server.
    setRoom(100, 100);
    OpenMenu();
    Tap(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_SEND_NAME);
    setRoom(100, 2);
    TapRow(world::WoodenSword);
    TapDecision();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_ERROR_WAREHOUSE_FULL);
    Picture("full");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    EXPECT_EQ(Count(world::WoodenSword), 1);
    // The storage is full, so no more items can be selected.
    EXPECT_TRUE(IsShown(GetText(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_WAREHOUSE_COUNT, 2, 2)));
    TapRow(world::WoodenSword);
    EXPECT_FALSE(IsShown(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_REMOVE));
    Tap(backText);
    Tap(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_RECEIVE_NAME);
    // One slot is less than the bag already uses, so the server can't hand out the sword.
    setRoom(1, 2);
    TapRow(world::IronSword);
    TapDecision();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_ERROR_BAG_FULL);
    // Recognizes the shop by the name of goods 2. Closing the shop leads back to walking and not
    // to the warehouse, so the menu must be opened anew afterwards.
    const auto leaveShop = [&] {
        Await(GlobalData::masterDatas->masterGoodsShopData->GetById(2)->name);
        Pass();
        Tap(closeText);
        Wait([&] { return IsWalking(); });
    };
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    leaveShop();
    // The refused sword is still stored; the one in the bag is the player's own.
    EXPECT_EQ(CountStored(world::IronSword), 1);
    EXPECT_EQ(Count(world::IronSword), 1);
    Choose({world::Tilda, 1});
    Tap(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_SEND_NAME);
    Tap(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_STORAGE_EXTEND_NAME);
    leaveShop();

    // The shop has no larger storage, so the menu doesn't suggest buying one.
    Fill(302);
    // Raises the paid places to 300, the point where no larger storage is on offer.
    ChangeRecord(server::Shelf<IntegerParameter>{"paid places"}, static_cast<std::int64_t>(world::Places::Warehouse),
                 [](IntegerParameter& places) { places.Value = 300; });
    setRoom(100, 303);
    OpenMenu();
    Tap(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_SEND_NAME);
    // Fill(302) has overwritten the first two records, so there are 302 items and not 304, and the
    // stool again doesn't count.
    EXPECT_TRUE(IsShown(GetText(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_WAREHOUSE_COUNT, 302, 303)));
    // The client still believes in one free place, 302 of 303, and lets the sword be selected. The
    // server refuses, and the count changes to 302 of 302 without a question about the shop.
    setRoom(100, 302);
    TapRow(world::WoodenSword);
    TapDecision();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(GetText(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_WAREHOUSE_COUNT, 302, 302));
    EXPECT_EQ(Count(world::WoodenSword), 1);
}

// The client alone applies the limit here: maxNum changes in its bag, while the server's quota
// stays as it is.
TEST_F(WarehouseMenus, GiveWhatFitsIntoTheBag) {
    Walk();
    Fill(2);
    PutIn(world::Salve);
    Wait([&] { return CountStored(world::Salve) == 1; });
    // CountStored looks at the server. This gives the client time to take the salve out of its own
    // bag before the slots and salves are counted.
    Pass();
    ItemBag& bag = GetInventory().bag;
    bag.maxNum = bag.GetSlotConsumption(*main->field->fieldContext.masterDatas) + 1;
    const std::int32_t salves = Count(world::Salve), swords = Count(world::IronSword);
    OpenMenu();
    Tap(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_RECEIVE_NAME);
    TapRow(world::IronSword);
    TapRow(world::Waistcoat); // there is only one slot
    TapRow(world::Salve);     // joins a stack
    TapDecision();
    Picture("fitting");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::IronSword) == swords + 1; });
    EXPECT_EQ(Count(world::Salve), salves + 1);
    // The tap on the waistcoat had no effect, as the sword had already claimed the only slot. The
    // salve could still be added after it.
    EXPECT_EQ(CountStored(world::Waistcoat), 1);
}

// A refusal can't be waited for, so a salve is sent after the coin. Once it is stored, the coin's
// request has had its turn as well.
TEST_F(WarehouseMenus, AcceptOnlyStorableItems) {
    Walk();
    PutIn(world::HousingCoin);
    PutIn(world::Salve);
    Wait([&] { return CountStored(world::Salve) == 1; });
    EXPECT_EQ(CountStored(world::HousingCoin), 0);
}

// With 20 items a page, 45 items make pages of 20, 20 and 5, and the client holds just the items
// of the current page.
TEST_F(WarehouseMenus, ShowPagesThatTheServerSorts) {
    Walk();
    Fill(45);
    OpenMenu();
    Tap(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_RECEIVE_NAME);
    EXPECT_TRUE(IsShown("3") && IsShown("45/100"));
    const auto& warehouse = main->field->fieldContext.userData->warehouse;
    EXPECT_EQ(warehouse.items.size(), 20u);
    const std::int32_t swords = Count(world::IronSword);
    TapRow(world::IronSword); // this item stays selected on the other pages
    TapAt(560, 688);
    Pass();
    TapAt(560, 688);
    Wait([&] { return warehouse.items.size() == 5; });
    Pass();
    Picture("last_page");
    TapRow(world::Waistcoat);
    TapDecision();
    Picture("receive_trade");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::IronSword) == swords + 1 && Count(world::Waistcoat) == 1; });
    Pass();
    // One item from the first page and one from the last have left: 45 - 2 = 43, so the third page
    // keeps 43 - 40 = 3 items.
    EXPECT_EQ(warehouse.itemCount, 43);
    EXPECT_EQ(warehouse.items.size(), 3u); // still the last page

    // 22 waistcoats and 21 swords remain, and the swords are rarer. In ascending order the third
    // page would begin with a sword, so finding a waistcoat also shows that sorting leaves the
    // last page.
    for (const auto& [order, first] : {std::pair{FieldMsgNo::FIELD_MSG_ITEM_SORT_RARE_RANK_ASC, world::Waistcoat},
                                       {FieldMsgNo::FIELD_MSG_ITEM_SORT_RARE_RANK_DESC, world::IronSword}}) {
        Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
        Picture("sort");
        Tap(order);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Pass();
        EXPECT_EQ(warehouse.items.front()->itemId, first);
    }
    Tap(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    Tap(FieldMsgNo::FIELD_MSG_RARE_RANK_RARE);
    Picture("filter");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // The 21 remaining swords are the rare items; the count covers all pages, not just the one
    // shown.
    Wait([&] { return warehouse.itemCount == 21; });
    EXPECT_EQ(warehouse.items.front()->itemId, world::IronSword);
}

// A request without a response is executed once, or not at all.
TEST_F(WarehouseMenus, LostConnectionLosesNoItems) {
    Walk();
    const std::int32_t salves = Count(world::Salve);
    // First the connection is lost before the confirmation, so nothing was requested. Then it is
    // lost shortly after the confirmation, when the request may or may not have been executed.
    for (const bool isAsked : {false, true}) {
        OpenMenu();
        Tap(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_SEND_NAME);
        TapRow(world::MintTea);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        TapDecision();
        if (isAsked) {
            TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
            driver->Skip(3);
        }
        Reconnect();
        // The sum is 3 either way: 3 + 0 if the tea wasn't moved, 2 + 1 if it was. A lost or
        // doubled tea would change it.
        EXPECT_EQ(Count(world::MintTea) + CountStored(world::MintTea), 3);
        EXPECT_EQ(Count(world::Salve), salves);
    }
}

// Closing the menu discards the filter.
TEST_F(WarehouseMenus, LostConnectionClearsTheFilter) {
    Walk();
    Fill(4);
    const auto& warehouse = main->field->fieldContext.userData->warehouse;
    OpenMenu();
    Tap(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_RECEIVE_NAME);
    Tap(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    Tap(FieldMsgNo::FIELD_MSG_RARE_RANK_RARE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // Two of the four items are swords, which pass the filter for rare items.
    Wait([&] { return warehouse.itemCount == 2; });
    Reconnect();
    OpenMenu();
    Tap(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_RECEIVE_NAME);
    // Looks up the warehouse again rather than relying on the reference taken before the
    // connection was lost.
    EXPECT_EQ(main->field->fieldContext.userData->warehouse.itemCount, 4);
}

// The sword is selected in the menu and then stored by a separate request. The transfer must still
// work for the other two items, so the menu has to drop the sword from its selection.
TEST_F(WarehouseMenus, RemovedItemsAreDeselected) {
    Walk();
    OpenMenu();
    Tap(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_SEND_NAME);
    // Confirming the dialog without choosing another order is enough to rebuild the list.
    const auto sort = [&] { // sorting scrolls back to the top
        Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    };
    TapRow(world::WoodenSword);
    sort();
    for (const world::Item name : {world::Salve, world::MintTea}) {
        TapRow(name);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER); // confirms an amount of one
    }
    PutIn(world::WoodenSword);
    // Waits for the client's bag rather than the storage, because the menu builds its list from
    // what the client knows.
    Wait([&] { return Count(world::WoodenSword) == 0; });
    sort();
    TapDecision();
    Picture("what_is_left");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return CountStored(world::Salve) == 1 && CountStored(world::MintTea) == 1; });
}

// Visits the screens for their English texts and cancels each transfer, so no item moves.
TEST_F(WarehouseMenus, WorkInEnglish) {
    WalkInEnglish();
    Fill(3);
    OpenMenu(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_RECEIVE_NAME);
    Tap(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_RECEIVE_NAME);
    TapRow(world::IronSword);
    Picture("english_receive");
    TapDecision();
    EXPECT_TRUE(IsShown(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_RECEIVE_TRADE_TITLE));
    Picture("english_trade");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    Tap(backText);
    Picture("english_root");
    Tap(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_SEND_NAME);
    TapRow(world::Salve);
    Picture("english_number");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    Picture("english_send");
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(WarehouseMenus, CanBeUsedWithKeyboard) {
    Walk();
    KeyedMenu<WarehouseMenu> menu(main->field->sceneList.warehouseMenu, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Await(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_SEND_NAME);
    // The cursor starts on the button for receiving; one step down reaches the one for storing.
    menu.Press(engine::KeyCode::DownArrow, engine::KeyCode::Return);
    EXPECT_TRUE(IsShown(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_SEND_ITEM_LIST_TITLE));
    menu.Press(engine::KeyCode::X);
    EXPECT_TRUE(IsShown(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
    Picture("keys");
    // Each Escape closes one layer: first the sort dialog, then the list, then the menu itself.
    menu.Press(engine::KeyCode::Escape);
    EXPECT_TRUE(IsShown(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_SEND_ITEM_LIST_TITLE));
    menu.Press(engine::KeyCode::Escape);
    EXPECT_FALSE(IsShown(WarehouseMenuMsgNo::WAREHOUSE_MENU_MSG_SEND_ITEM_LIST_TITLE));
    menu.Press(engine::KeyCode::Escape);
    // The menu isn't finished at once after the last key, so it gets time to close.
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
