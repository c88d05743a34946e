/*
 * Uses, sorts, locks, stores and previews items in the item menu, and checks the outcome in the
 * client's inventory and in the server's records. Using an item changes the client's stack once
 * the server has answered, so the tests wait for the new value instead of reading it at once. Some
 * cases are set up by changing records directly on the server; for items, ComeBack then makes the
 * client fetch its bag again. Treasure maps lead out of the menu to a chest in the field, and the
 * last test feeds key presses to the menu instead of taps.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterJukeboxData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/net/RealtimePeer.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "menus/MenuFixture.h"
#include "menus/item/ItemMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "world/tables/Ids.h"
#include "world/tables/Songs.h"
#include "world/tables/WebShop.h"

#include <string>

namespace game {
namespace {

class ItemMenu : public MenuFixture {
protected:
    ItemMenu() : MenuFixture("item") {}

    // Needs a Salve in the first list and on the screen, as its name is the sign that the menu is
    // ready.
    void OpenMenu() {
        TapAt(44, 312); // opens the main menu
        Tap(FieldMsgNo::SIDE_MENU_MAIN_ITEM);
        Await(world::Salve);
        Pass();
    }
    void TapRow(const Label& name) { MenuFixture::TapRow(name, 600); }
};

TEST_F(ItemMenu, UsedItemsAreRemovedOnTheServer) {
    Walk();
    OpenMenu();
    Picture("use");
    const std::int32_t before = Find(world::Salve)->stack;
    TapRow(world::Salve);
    Picture("confirm");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    Pass();
    EXPECT_EQ(Find(world::Salve)->stack, before);
    const std::int32_t player = main->field->fieldContext.saveData->GetPlayer().id;
    // Leaves something to heal, as the server refuses a Salve at full health.
    ChangeRecord(server::statusShelf, player, [](PlayerStatusPacket& status) { status.hitPoint = 1; });
    TapRow(world::Salve);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Find(world::Salve)->stack == before - 1; });
    EXPECT_GT(GetStoredStatus(player).hitPoint, 1); // stored by the server for the next battle
    Pass();

    TapRow(world::MoonCocoa);
    Picture("number");
    EnterNumber(2);
    Pass();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // Two of three are used at once, and both together give one buff.
    Wait([&] { return Find(world::MoonCocoa)->stack == 1; });
    EXPECT_EQ(main->field->fieldContext.userData->fieldBuff.buffList.size(), 1u);
    Pass();
    TapRow(world::Parcel);
    EnterNumber(2);
    Pass();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(gainTitle);
    Pass();
    Picture("parcel");
    EXPECT_EQ(Find(world::Parcel)->stack, 2);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Pass();
    Tap(ItemMenuMsgNo::ITEM_MENU_MSG_SIDE_MENU_HOUSING_ITEM);
    Pass();
    Picture("housing");
    Tap(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_WAREHOUSE_DEPOSIT_BUNDLE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Picture("store");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(ItemMenuMsgNo::ITEM_MENU_MSG_POPUP_MSG_WAREHOUSE_DEPOSIT);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_FALSE(Find(world::FlowerPot));
    Tap(ItemMenuMsgNo::ITEM_MENU_MSG_SIDE_MENU_EQUIP);
    Pass();
    TapRow(world::WoodenSword);
    EXPECT_TRUE(Find(world::WoodenSword)->locked);
    Picture("equipment");
    Tap(backText);
    Wait([&] { return IsWalking(); });

    // The item checks above read the client's copy. After coming back, the bag comes from the
    // server, so the same checks show that the changes were stored.
    ComeBack();
    EXPECT_EQ(Find(world::Salve)->stack, before - 1);
    EXPECT_EQ(Find(world::Parcel)->stack, 2);
    EXPECT_TRUE(Find(world::WoodenSword)->locked);
    EXPECT_FALSE(Find(world::FlowerPot));
}

TEST_F(ItemMenu, KeepsTheChosenOrder) {
    Walk();
    OpenMenu();
    // The position of one name stands for the whole order: sorting has to move it, and reopening
    // the menu has to show it at the same place.
    const auto before = FindText(world::Salve);
    Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
    Tap(FieldMsgNo::FIELD_MSG_ITEM_SORT_RARE_RANK_DESC);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    const auto sorted = FindText(world::Salve);
    EXPECT_NE(sorted, before);
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    TapAt(44, 312); // opens the main menu
    Tap(FieldMsgNo::SIDE_MENU_MAIN_ITEM);
    // Doesn't use OpenMenu, which waits for the Salve, because sorting may have moved that name
    // out of view.
    Await(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
    Pass();
    EXPECT_EQ(FindText(world::Salve), sorted);
}

TEST_F(ItemMenu, FollowsServerChangesWhileOpen) {
    Walk();
    OpenMenu();
    ItemBag& bag = main->field->fieldContext.userData->inventory.bag;
    TapRow(world::MoonCocoa);
    EXPECT_TRUE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_ENTER)); // the amount prompt is open
    // Takes the item from the client's bag while its prompt is open, as happens when the server
    // removes it. The menu has to close the prompt and drop the row by itself.
    bag.RemoveItem(Find(world::MoonCocoa)->uniqueId);
    Pass();
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_ENTER) || IsShown(world::MoonCocoa));

    Tap(ItemMenuMsgNo::ITEM_MENU_MSG_SIDE_MENU_EQUIP);
    Pass();
    TapRow(world::WoodenSword);
    const std::int64_t sword = Find(world::WoodenSword)->uniqueId;
    const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
    // Reads the server's record anew on each call, so Wait can poll it. A tap on the row switches
    // the lock, and the second tap has to reach the server too.
    const auto isLocked = [&] {
        return server::Store(services / "characters.db").Get(server::bagShelf, playerId, sword).Locked;
    };
    Wait(isLocked); // the client sends the lock while the menu is still open, as the player may quit there
    TapRow(world::WoodenSword);
    Wait([&] { return !isLocked(); });
}

TEST_F(ItemMenu, UnlocksASongOnce) {
    // A sheet's item id is the id of its song added to firstSheet.
    constexpr auto sheet = static_cast<world::Item>(world::firstSheet + world::MirrorSong);
    Walk();
    // One sheet unlocks the song; the second shows that a repeated use is refused and costs
    // nothing.
    GiveItem(1'000'000, sheet, 2);
    ComeBack();
    OpenMenu();
    TapRow(sheet);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    const std::string& title =
        main->field->fieldContext.masterDatas->masterJukeboxData->GetById(world::MirrorSong)->titleName;
    Await(GetText(ItemMenuMsgNo::ITEM_MENU_MSG_POPUP_MSG_JUKEBOX_UNLOCK, title));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    TapRow(sheet);
    EXPECT_TRUE(IsShown(ItemMenuMsgNo::ITEM_MENU_MSG_POPUP_MSG_UNLOCKED));
    EXPECT_EQ(Count(sheet), 1);
}

TEST_F(ItemMenu, StoresAllFurnitureAtOnce) {
    Walk();
    // Each stool gets its own unique id, which makes 55 stacks of 1 instead of one stack of 55.
    for (std::int64_t id = 1'000'000; id < 1'000'055; ++id) // more than fit into one request
        GiveItem(id, world::MilkingStool, 1);
    ComeBack();
    OpenMenu();
    Tap(ItemMenuMsgNo::ITEM_MENU_MSG_SIDE_MENU_HOUSING_ITEM);
    Tap(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_WAREHOUSE_DEPOSIT_BUNDLE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(ItemMenuMsgNo::ITEM_MENU_MSG_POPUP_MSG_WAREHOUSE_DEPOSIT);
    EXPECT_FALSE(Find(world::MilkingStool));
}

TEST_F(ItemMenu, ExplainsWhyItemsCannotBeUsed) {
    Walk();
    UserData& user = *main->field->fieldContext.userData;
    const auto invent = [&](std::int32_t id) { // adds an item that the server doesn't have
        ItemDataPacketParameter item;
        item.itemId = id;
        item.itemUniqueId = 900'000 + id;
        item.itemStack = 1;
        user.inventory.bag.AddItem(item);
    };
    // The cocoa is replaced by one with another unique id, which the server doesn't know and so
    // refuses. Its item id is read before the removal, as Find has nothing to return afterwards.
    const std::int32_t cocoa = Find(world::MoonCocoa)->itemId;
    user.inventory.bag.RemoveItem(Find(world::MoonCocoa)->uniqueId);
    invent(cocoa);
    invent(world::TeaTimeStamp);
    user.usableStampData.AddUsableStampID(11);
    OpenMenu();
    // An item may be refused at the first tap or after the prompt, so the prompt is confirmed if
    // there is one. The refusal must be a window with an OK button.
    const auto use = [&](const Label& name, const Label& answer) {
        TapRow(name);
        if (IsShown(CommonMsgNo::COMMON_MSG_ALERT_ENTER))
            Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Await(answer);
        Pass();
        Picture("refused");
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Pass();
    };
    // The Salve can't go through the helper above, as its refusal is an announcement without an OK
    // button.
    const std::int32_t salves = Find(world::Salve)->stack;
    TapRow(world::Salve);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await("回復の必要はありません。"); // the server announces the reason
    Picture("announced");
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_OK));
    EXPECT_EQ(Find(world::Salve)->stack, salves);
    use(world::MoonCocoa, ItemMenuMsgNo::ITEM_MENU_MSG_ALERT_MSG_USE_ITEM_FAILURE);
    use(world::TeaTimeStamp, ItemMenuMsgNo::ITEM_MENU_MSG_POPUP_MSG_UNLOCKED);
    Tap(backText);
    Wait([&] { return IsWalking(); });
}

TEST_F(ItemMenu, TreasureMapLeadsToItsChest) {
    // Asks the field anew each time, so the result stays right after ComeBack.
    const auto getHunt = [&]() -> const TreasureHuntInfo& { return main->field->fieldContext.treasureHuntInfo; };
    Walk();
    OpenMenu();
    TapRow(world::FadedMap); // follows this treasure map; removing it below lets the player follow another one
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return getHunt().IsTreasureMapActive(); });
    server::Store(services / "characters.db")
        .Remove(server::bagShelf, main->field->fieldContext.saveData->GetPlayer().id, Find(world::FadedMap)->uniqueId);
    ComeBack();
    OpenMenu();
    TapRow(world::FinnsMap);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return getHunt().IsTreasureMapActive(); });
    Pass();
    Picture("map");
    TapAt(600, 700);
    Pass();
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    ComeBack();
    const TreasureHuntMapData* const place = getHunt().FindTreasureHuntMapData(*main->field->fieldContext.masterDatas);
    ASSERT_TRUE(place);
    // Arrives a little beside the chest, about 3.6 units away by the offset of 2 and -3. The pass
    // comes before the wait because the player may still count as walking just after the request.
    main->field->MapChangeForEvent(place->mapId, place->position + engine::Vector3{2, 0, -3}, 0);
    Pass(10);
    Wait([&] { return IsWalking(); });
    Pass();

    // Looked up anew on each call, as the chest may appear some time after the map change and is
    // gone once the hunt has ended.
    const auto findChest = [&] {
        return main->field->fieldContext.actionPointManager->treasureHunts.GetById(getHunt().currentTreasureMapId);
    };
    Wait([&] { return findChest() && findChest()->CanActivate(); });
    Picture("chest");
    findChest()->OnActivate();
    Pass();
    Picture("reward");
    const std::int32_t maps = Find(world::FinnsMap)->stack;
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return !getHunt().IsTreasureMapActive() && IsWalking(); });
    EXPECT_EQ(Find(world::FinnsMap)->stack, maps - 1);
    EXPECT_FALSE(findChest());
}

TEST_F(ItemMenu, StoringATreasureMapEndsItsHunt) {
    const auto getHunt = [&]() -> const TreasureHuntInfo& { return main->field->fieldContext.treasureHuntInfo; };
    const auto follow = [&](const Label& name, std::int32_t map) {
        OpenMenu();
        TapRow(name);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Wait([&] { return getHunt().currentTreasureMapItemId == map; });
        Pass();
        TapAt(600, 700);
        Pass();
        Tap(closeText);
        Wait([&] { return IsWalking(); });
    };
    Walk();
    follow(world::FadedMap, world::FadedMap);
    ItemUniqueIdWithStackParameter map;
    map.ItemUniqueId = Find(world::FadedMap)->uniqueId;
    map.Stack = Find(world::FadedMap)->stack;
    // Moves the whole stack into the storage, which ends the hunt. The first list of the request
    // goes into the storage and the second one out of it.
    main->field->fieldContext.sendBuffer->SendItemStorageMoveReq({map}, {});
    Wait([&] { return !getHunt().IsTreasureMapActive(); });
    main->field->fieldContext.sendBuffer->SendItemStorageMoveReq({}, {map});
    Wait([&] { return Find(world::FadedMap) != nullptr; });
    follow(world::FinnsMap, world::FinnsMap);
}

TEST_F(ItemMenu, LosesNothingWithFullBagOrLostConnection) {
    Walk();
    // The bag already holds more than one place allows, so it counts as full and can't take what
    // the parcel contains.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    OpenMenu();
    const auto openParcel = [&] {
        TapRow(world::Parcel);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Pass();
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    };
    openParcel();
    Await(CommonMsgNo::COMMON_MSG_ALERT_NO);
    Picture("full");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    EXPECT_EQ(Find(world::Parcel)->stack, 4);
    openParcel();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES); // opens the shop, which closes the menu
    Wait([&] { return main->field->GetState() == FieldState::WebShopMode; });
    Picture("shop");
    Tap(closeText);
    Wait([&] { return IsWalking(); });

    OpenMenu();
    TapRow(world::Salve);
    // Cuts the connection while the prompt is open, so the confirmation can't reach the server.
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // First waits for the reconnection to begin; otherwise the second wait could pass at once, on
    // the state from before it.
    Wait([&] { return !IsWalking(); });
    Wait([&] { return IsWalking(); });
    OpenMenu();
    TapRow(world::Salve);
    ChangeRecord(server::statusShelf, main->field->fieldContext.saveData->GetPlayer().id,
                 [](PlayerStatusPacket& status) { status.hitPoint = 1; });
    const std::int32_t before = Find(world::Salve)->stack;
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Find(world::Salve)->stack == before - 1; });
}

TEST_F(ItemMenu, ShowsItemHelpAndPreviews) {
    Walk();
    OpenMenu();
    TapAt(188, 178);
    Await(FieldMsgNo::ITEM_HELP_MENU_MSG_ALCHEMY_DESTINATION_TITLE);
    Pass();
    Picture("help");
    // The pointer has to be over the page for the wheel to scroll it. The item's position is then
    // derived from the title, as scrolling has moved both.
    driver->MoveMouse({980, 360});
    driver->Scroll({0, -9});
    Pass();
    driver->Tap(
        {766, FindText(FieldMsgNo::ITEM_HELP_MENU_MSG_ALCHEMY_DESTINATION_TITLE)->y - 50}); // the resulting item
    Pass();
    EXPECT_TRUE(IsShown(FieldMsgNo::ITEM_HELP_MENU_MSG_ALCHEMY_METHOD_TITLE));
    driver->PressKey(engine::KeyCode::Escape);
    Pass();
    EXPECT_FALSE(IsShown(FieldMsgNo::ITEM_HELP_MENU_MSG_ALCHEMY_METHOD_TITLE));

    Tap(ItemMenuMsgNo::ITEM_MENU_MSG_SIDE_MENU_EQUIP);
    TapAt(350, 610);
    Await(StatusMenuMsgNo::STATUS_MENU_MSG_EQUIP_HEAD_ON);
    Pass();
    Picture("preview");
    // The name must appear through the switch to the partner, so it may not be on the screen
    // before.
    const auto name = driver->FindText("ノア");
    TapAt(1232, 569);
    Pass(90);
    Picture("preview_partner");
    EXPECT_TRUE(!name && IsShown("ノア"));
    Tap(ItemMenuMsgNo::ITEM_MENU_MSG_SIDE_MENU_USE_ITEM_2);
    Pass();
    EXPECT_FALSE(IsShown(StatusMenuMsgNo::STATUS_MENU_MSG_EQUIP_HEAD_ON));
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(ItemMenu, CanBeUsedWithKeyboard) {
    using enum engine::KeyCode;
    Walk();
    KeyedMenu<ItemMenuMain> menu(main->field->sceneList.itemMenu, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Update(60);
    // With keys, the menu begins at the choice of lists, and the items appear after Return.
    EXPECT_TRUE(IsShown(ItemMenuMsgNo::ITEM_MENU_MSG_SIDE_MENU_VALUABLE_ITEM_2) && !IsShown(world::Salve));
    menu.Press(DownArrow);
    menu.Press(UpArrow);
    menu.Press(Return);
    EXPECT_TRUE(IsShown(world::Salve));
    menu.Press(Return);
    EXPECT_TRUE(IsShown(costTitle));
    // Each Escape closes one layer: the prompt here, later the list, and at last the menu itself.
    menu.Press(Escape);
    EXPECT_FALSE(IsShown(costTitle));
    menu.Press(X);
    menu.Press(Return);
    EXPECT_TRUE(IsShown(CommonMsgNo::COMMON_MSG_MENU_CONFIRM));
    menu.Press(Escape);
    menu.Press(Escape); // back to the choice of lists
    EXPECT_FALSE(IsShown(world::Salve));
    menu.Press(Escape);
    // Closing takes some time, so the menu is updated further before it is asked whether it has
    // finished.
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
