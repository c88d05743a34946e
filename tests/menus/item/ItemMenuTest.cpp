#include "core/const/ConfigTypes.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "data/master/MasterDatas.h"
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
#include "world/tables/WebShop.h"

#include <string>

namespace game {
namespace {

class ItemMenu : public MenuFixture {
protected:
    ItemMenu() : MenuFixture("item") {}

    void OpenMenu() {
        TapAt(44, 312); // opens the main menu
        Tap("アイテム");
        WaitFor([&] { return IsShown("きずぐすり"); });
        Pass();
    }
    void TapRow(std::string_view name) { MenuFixture::TapRow(name, 600); }
};

TEST_F(ItemMenu, UsesItemsAndTheServerKeepsTheRest) {
    Walk();
    OpenMenu();
    Picture("use");
    const std::int32_t before = Find(world::Salve)->stack;
    TapRow("きずぐすり");
    Picture("confirm");
    Tap("キャンセル");
    Pass();
    EXPECT_EQ(Find(world::Salve)->stack, before);
    const std::int32_t player = main->field->fieldContext.saveData->GetPlayer().id;
    ChangeRecord(server::statusShelf, player, [](PlayerStatusPacket& status) { status.hitPoint = 1; });
    TapRow("きずぐすり");
    Tap("決定");
    WaitFor([&] { return Find(world::Salve)->stack == before - 1; });
    EXPECT_GT(GetStoredStatus(player).hitPoint, 1); // stored by the server for the next battle
    Pass();

    TapRow("月夜のココア");
    Picture("number");
    Tap("決定");
    Pass();
    Tap("決定");
    WaitFor([&] { return Find(world::MoonCocoa)->stack == 2; });
    EXPECT_EQ(main->field->fieldContext.userData->fieldBuff.buffList.size(), 1u);
    Pass();
    TapRow("レンの小包");
    Tap("決定");
    Pass();
    Tap("決定");
    WaitFor([&] { return IsShown("手に入るもの"); });
    Pass();
    Picture("parcel");
    EXPECT_EQ(Find(world::Parcel)->stack, 3);
    Tap("決定");
    Pass();
    Tap("ハウジング");
    Pass();
    Picture("housing");
    Tap("全部預ける");
    Tap("はい");
    Picture("store");
    Tap("決定");
    WaitFor([&] { return IsShown("倉庫に預けました。"); });
    Tap("OK");
    EXPECT_FALSE(Find(world::FlowerPot));
    Tap("装備");
    Pass();
    TapRow("木の剣");
    EXPECT_TRUE(Find(world::WoodenSword)->locked);
    Picture("equipment");
    Tap("戻る");
    WaitFor([&] { return IsWalking(); });

    ComeBack();
    EXPECT_EQ(Find(world::Salve)->stack, before - 1);
    EXPECT_EQ(Find(world::Parcel)->stack, 3);
    EXPECT_TRUE(Find(world::WoodenSword)->locked);
    EXPECT_FALSE(Find(world::FlowerPot));
}

TEST_F(ItemMenu, ShowsWhatTheServerChangesMeanwhile) {
    Walk();
    OpenMenu();
    ItemBag& bag = main->field->fieldContext.userData->inventory.bag;
    TapRow("月夜のココア");
    EXPECT_TRUE(IsShown("決定")); // the amount prompt is open
    bag.RemoveItem(Find(world::MoonCocoa)->uniqueId);
    Pass();
    EXPECT_FALSE(IsShown("決定") || IsShown("月夜のココア"));

    Tap("装備");
    Pass();
    TapRow("木の剣");
    const std::int64_t sword = Find(world::WoodenSword)->uniqueId;
    const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
    WaitFor([&] { // the client sends the lock while the menu is still open, as the player may quit there
        return server::Store(services / "characters.db").Get(server::bagShelf, playerId, sword).Locked;
    });
}

TEST_F(ItemMenu, SaysWhyThingsCantBeUsed) {
    Walk();
    UserData& user = *main->field->fieldContext.userData;
    const auto invent = [&](std::int32_t id) { // adds an item that the server doesn't have
        ItemDataPacketParameter item;
        item.itemId = id;
        item.itemUniqueId = 900'000 + id;
        item.itemStack = 1;
        user.inventory.bag.AddItem(item);
    };
    const std::int32_t cocoa = Find(world::MoonCocoa)->itemId;
    user.inventory.bag.RemoveItem(Find(world::MoonCocoa)->uniqueId);
    invent(cocoa);
    invent(world::TeaTimeStamp);
    user.usableStampData.AddUsableStampID(11);
    OpenMenu();
    const auto use = [&](std::string_view name, std::string_view answer) {
        TapRow(name);
        if (IsShown("決定"))
            Tap("決定");
        WaitFor([&] { return IsShown(answer); });
        Pass();
        Picture("refused");
        Tap("OK");
        Pass();
    };
    const std::string& refusal = main->field->fieldContext.messageResource->itemMenuMessage.GetMessage(
        ItemMenuMsgNo::ITEM_MENU_MSG_ALERT_MSG_USE_ITEM_FAILURE);
    const std::int32_t salves = Find(world::Salve)->stack;
    use("きずぐすり", refusal); // nobody is hurt
    EXPECT_EQ(Find(world::Salve)->stack, salves);
    use("月夜のココア", refusal);
    use("お茶のスタンプ", "すでに解放されています。");
    Tap("戻る");
    WaitFor([&] { return IsWalking(); });
}

TEST_F(ItemMenu, FollowsATreasureMapToItsChest) {
    const auto getHunt = [&]() -> const TreasureHuntInfo& { return main->field->fieldContext.treasureHuntInfo; };
    Walk();
    OpenMenu();
    TapRow("色あせた地図"); // follows this treasure map; removing it below lets the player follow another one
    Tap("はい");
    WaitFor([&] { return getHunt().IsTreasureMapActive(); });
    server::Store(services / "characters.db")
        .Remove(server::bagShelf, main->field->fieldContext.saveData->GetPlayer().id, Find(world::FadedMap)->uniqueId);
    ComeBack();
    OpenMenu();
    TapRow("フィンの地図");
    Tap("はい");
    WaitFor([&] { return getHunt().IsTreasureMapActive(); });
    Pass();
    Picture("map");
    TapAt(600, 700);
    Pass();
    Tap("閉じる");
    WaitFor([&] { return IsWalking(); });
    ComeBack();
    const TreasureHuntMapData* const place = getHunt().FindTreasureHuntMapData(*main->field->fieldContext.masterDatas);
    ASSERT_TRUE(place);
    main->field->MapChangeForEvent(place->mapId, place->position + engine::Vector3{2, 0, -3}, 0);
    Pass(10);
    Wait([&] { return IsWalking(); });
    Pass();

    const auto findChest = [&] {
        return main->field->fieldContext.actionPointManager->treasureHunts.GetById(getHunt().currentTreasureMapId);
    };
    WaitFor([&] { return findChest() && findChest()->CanActivate(); });
    Picture("chest");
    findChest()->OnActivate();
    Pass();
    Picture("reward");
    const std::int32_t maps = Find(world::FinnsMap)->stack;
    Tap("決定");
    WaitFor([&] { return !getHunt().IsTreasureMapActive() && IsWalking(); });
    EXPECT_EQ(Find(world::FinnsMap)->stack, maps - 1);
    EXPECT_FALSE(findChest());
}

TEST_F(ItemMenu, FollowsAnotherMapOnceTheFirstHasBeenInTheWarehouse) {
    const auto getHunt = [&]() -> const TreasureHuntInfo& { return main->field->fieldContext.treasureHuntInfo; };
    const auto follow = [&](const char* name, std::int32_t map) {
        OpenMenu();
        TapRow(name);
        Tap("はい");
        WaitFor([&] { return getHunt().currentTreasureMapItemId == map; });
        Pass();
        TapAt(600, 700);
        Pass();
        Tap("閉じる");
        WaitFor([&] { return IsWalking(); });
    };
    Walk();
    follow("色あせた地図", world::FadedMap);
    ItemUniqueIdWithStackParameter map;
    map.ItemUniqueId = Find(world::FadedMap)->uniqueId;
    map.Stack = Find(world::FadedMap)->stack;
    main->field->fieldContext.sendBuffer->SendItemStorageMoveReq({map}, {});
    WaitFor([&] { return !getHunt().IsTreasureMapActive(); });
    main->field->fieldContext.sendBuffer->SendItemStorageMoveReq({}, {map});
    WaitFor([&] { return Find(world::FadedMap) != nullptr; });
    follow("フィンの地図", world::FinnsMap);
}

TEST_F(ItemMenu, EndsWellWithAFullBagAndALostConnection) {
    Walk();
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    OpenMenu();
    const auto openParcel = [&] {
        TapRow("レンの小包");
        Tap("決定");
        Pass();
        Tap("決定");
    };
    openParcel();
    WaitFor([&] { return IsShown("いいえ"); });
    Picture("full");
    Tap("いいえ");
    EXPECT_EQ(Find(world::Parcel)->stack, 4);
    openParcel();
    Tap("はい"); // opens the shop, which closes the menu
    WaitFor([&] { return main->field->GetState() == FieldState::WebShopMode; });
    Picture("shop");
    Tap("閉じる");
    WaitFor([&] { return IsWalking(); });

    OpenMenu();
    TapRow("きずぐすり");
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    Tap("決定");
    Wait([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
    Tap("OK");
    Wait([&] { return !IsWalking(); });
    Wait([&] { return IsWalking(); });
    OpenMenu();
    TapRow("きずぐすり");
    ChangeRecord(server::statusShelf, main->field->fieldContext.saveData->GetPlayer().id,
                 [](PlayerStatusPacket& status) { status.hitPoint = 1; });
    const std::int32_t before = Find(world::Salve)->stack;
    Tap("決定");
    WaitFor([&] { return Find(world::Salve)->stack == before - 1; });
}

TEST_F(ItemMenu, ExplainsItemsAndTriesThemOn) {
    Walk();
    OpenMenu();
    TapAt(188, 178);
    WaitFor([&] { return IsShown("作れるもの"); });
    Pass();
    Picture("help");
    driver->MoveMouse({980, 360});
    driver->Scroll({0, -9});
    Pass();
    driver->Tap({766, driver->FindText("作れるもの")->y - 50}); // taps the resulting item
    Pass();
    EXPECT_TRUE(IsShown("作りかた"));
    driver->PressKey(engine::KeyCode::Escape);
    Pass();
    EXPECT_FALSE(IsShown("作りかた"));

    Tap("装備");
    TapAt(350, 610);
    WaitFor([&] { return IsShown("帽子：見せる"); });
    Pass();
    Picture("preview");
    const auto name = driver->FindText("ノア");
    TapAt(1232, 569);
    Pass(90);
    Picture("preview_partner");
    EXPECT_TRUE(!name && IsShown("ノア"));
    Tap("道具");
    Pass();
    EXPECT_FALSE(IsShown("帽子：見せる"));
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(ItemMenu, IsWorkedWithAKeyboard) {
    using enum engine::KeyCode;
    Walk();
    KeyedMenu<ItemMenuMain> menu(main->field->sceneList.itemMenu, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Update(60);
    EXPECT_TRUE(IsShown("大切なもの") && !IsShown("きずぐすり"));
    menu.Press(DownArrow);
    menu.Press(UpArrow);
    menu.Press(Return);
    EXPECT_TRUE(IsShown("きずぐすり"));
    menu.Press(Return);
    EXPECT_TRUE(IsShown("使うもの"));
    menu.Press(Escape);
    EXPECT_FALSE(IsShown("使うもの"));
    menu.Press(X);
    menu.Press(Return);
    EXPECT_TRUE(IsShown("決定"));
    menu.Press(Escape);
    menu.Press(Escape); // back to the choice of lists
    EXPECT_FALSE(IsShown("きずぐすり"));
    menu.Press(Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
