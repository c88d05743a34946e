#include "core/const/ConfigTypes.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/player/KeyConfig.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/graphics/Graphics.h"
#include "engine/net/RealtimePeer.h"
#include "field/PlayedField.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "menus/item/ItemMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "world/tables/Ids.h"
#include "world/tables/WebShop.h"

#include <cstdlib>
#include <stdexcept>
#include <string>

namespace game {
namespace {

class ItemMenu : public PlayedField {
protected:
    void OpenMenu() {
        TapAt(44, 312); // the button of the main menu
        TapText("アイテム");
        WaitFor([&] { return IsShown("きずぐすり"); });
        Pass();
    }
    void Pass(int frames = 60) { driver->Skip(frames); }
    void TapText(std::string_view text) {
        WaitFor([&] { return IsShown(text); });
        PlayedField::TapText(text);
        Pass(30);
    }
    template <class Condition>
    void WaitFor(Condition condition) { // an answer of the server, which is near
        Wait(condition, 2000);
        if (HasFatalFailure())
            throw std::runtime_error("It doesn't come.");
    }
    bool IsShown(std::string_view text) const { return driver->FindText(text).has_value(); }
    std::shared_ptr<UniqueItemData> Find(std::string_view name) const {
        for (const auto& item : main->field->fieldContext.userData->inventory.bag.items)
            if (item->GetItemData(*main->field->fieldContext.masterDatas)->name == name)
                return item;
        return nullptr;
    }
    // The button in the row of an item that is seen.
    void TapRow(std::string_view name) {
        const auto place = driver->FindText(name);
        ASSERT_TRUE(place) << name;
        driver->Tap({600, place->y - 44});
        Pass(30);
    }
    void ScrollTo(std::string_view name) {
        const auto isSeen = [&] {
            const auto place = driver->FindText(name);
            return place && place->y > 150;
        };
        for (int i = 0; i < 40 && !isSeen(); ++i) {
            driver->Press({400, 200});
            for (float y = 200; y < 450; y += 25, driver->Skip(1))
                driver->Move({400, y});
            driver->Skip(10); // it stops there
            driver->Release({400, 450});
            Pass(30);
        }
    }
    // With BRIGHTMERE_PICTURES set to a folder, the pictures stay there to be looked at, wide and upright.
    void Picture(const std::string& name) {
        const char* folder = std::getenv("BRIGHTMERE_PICTURES");
        if (!folder)
            return;
        driver->Frames(1);
        driver->Picture(folder + ("/item_" + name) + ".png");
        driver->ResizeScreen(720, 1280);
        Pass(30);
        driver->Frames(1);
        driver->Picture(folder + ("/item_" + name) + "_upright.png");
        driver->ResizeScreen(1280, 720);
        Pass(30);
    }
};

TEST_F(ItemMenu, UsesItemsAndTheServerKeepsTheRest) {
    Walk();
    OpenMenu();
    Picture("use");
    const std::int32_t before = Find("きずぐすり")->stack;
    TapRow("きずぐすり");
    Picture("confirm");
    TapText("キャンセル");
    Pass();
    EXPECT_EQ(Find("きずぐすり")->stack, before);
    server::Store store(services / "characters.db");
    const std::int32_t player = main->field->fieldContext.saveData->GetPlayer().id;
    PlayerStatusPacket hurt = store.Get(server::statusShelf, player, player);
    hurt.hitPoint = 1;
    store.Put(server::statusShelf, player, player, hurt);
    TapRow("きずぐすり");
    TapText("決定");
    WaitFor([&] { return Find("きずぐすり")->stack == before - 1; });
    EXPECT_GT(store.Get(server::statusShelf, player, player).hitPoint, 1); // for the next battle
    Pass();

    ScrollTo("月夜のココア");
    TapRow("月夜のココア");
    Picture("number");
    TapText("決定");
    Pass();
    TapText("決定");
    WaitFor([&] { return Find("月夜のココア")->stack == 2; });
    EXPECT_EQ(main->field->fieldContext.userData->fieldBuff.buffList.size(), 1u);
    Pass();
    ScrollTo("レンの小包");
    TapRow("レンの小包");
    TapText("決定");
    Pass();
    TapText("決定");
    WaitFor([&] { return IsShown("手に入るもの"); });
    Pass();
    Picture("parcel");
    EXPECT_EQ(Find("レンの小包")->stack, 3);
    TapText("決定");
    Pass();
    TapText("ハウジング");
    Pass();
    Picture("housing");
    TapText("全部預ける");
    TapText("はい");
    Picture("store");
    TapText("決定");
    WaitFor([&] { return IsShown("倉庫に預けました。"); });
    TapText("OK");
    EXPECT_FALSE(Find("植木ばち"));
    TapText("装備");
    Pass();
    TapRow("木の剣");
    EXPECT_TRUE(Find("木の剣")->locked);
    Picture("equipment");
    TapText("戻る");
    WaitFor([&] { return IsWalking(); });

    main->field->Logout();
    Wait([&] { return main->GetState() == GameMain::StateId::Title; });
    Walk();
    EXPECT_EQ(Find("きずぐすり")->stack, before - 1);
    EXPECT_EQ(Find("レンの小包")->stack, 3);
    EXPECT_TRUE(Find("木の剣")->locked);
    EXPECT_FALSE(Find("植木ばち"));
}

TEST_F(ItemMenu, ShowsWhatTheServerChangesMeanwhile) {
    Walk();
    OpenMenu();
    ItemBag& bag = main->field->fieldContext.userData->inventory.bag;
    ScrollTo("月夜のココア");
    TapRow("月夜のココア");
    EXPECT_TRUE(IsShown("決定")); // how many?
    bag.RemoveItem(Find("月夜のココア")->uniqueId);
    Pass();
    EXPECT_FALSE(IsShown("決定") || IsShown("月夜のココア"));

    TapText("装備");
    Pass();
    TapRow("木の剣");
    const std::int64_t sword = Find("木の剣")->uniqueId;
    bag.ChangeItem(Find("木の剣")->ToPacket()); // which says nothing of the new lock
    Pass(5);
    EXPECT_TRUE(Find("木の剣")->locked);
    TapText("戻る");
    WaitFor([&] { return IsWalking(); });
    const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
    EXPECT_TRUE(server::Store(services / "characters.db").Get(server::bagShelf, playerId, sword).Locked);
}

TEST_F(ItemMenu, SaysWhyThingsCantBeUsed) {
    Walk();
    UserData& user = *main->field->fieldContext.userData;
    const auto invent = [&](std::int32_t id) { // the server knows nothing of it
        ItemDataPacketParameter item;
        item.itemId = id;
        item.itemUniqueId = 900'000 + id;
        item.itemStack = 1;
        user.inventory.bag.AddItem(item);
    };
    const std::int32_t cocoa = Find("月夜のココア")->itemId;
    user.inventory.bag.RemoveItem(Find("月夜のココア")->uniqueId);
    invent(cocoa);
    invent(world::TeaTimeStamp);
    user.usableStampData.AddUsableStampID(11);
    OpenMenu();
    const auto use = [&](std::string_view name, std::string_view answer) {
        ScrollTo(name);
        TapRow(name);
        if (IsShown("決定"))
            TapText("決定");
        WaitFor([&] { return IsShown(answer); });
        Pass();
        Picture("refused");
        TapText("OK");
        Pass();
    };
    use("月夜のココア", "使えませんでした。アイテムは残っています。");
    use("お茶のスタンプ", "すでに解放されています。");
    TapText("戻る");
    WaitFor([&] { return IsWalking(); });
}

TEST_F(ItemMenu, FollowsATreasureMapToItsChest) {
    const auto getHunt = [&]() -> const TreasureHuntInfo& { return main->field->fieldContext.treasureHuntInfo; };
    Walk();
    OpenMenu();
    ScrollTo("色あせた地図"); // which is given away then, and keeps nobody from following another one
    TapRow("色あせた地図");
    TapText("はい");
    WaitFor([&] { return getHunt().IsTreasureMapActive(); });
    server::Store(services / "characters.db")
        .Remove(server::bagShelf, main->field->fieldContext.saveData->GetPlayer().id, Find("色あせた地図")->uniqueId);
    main->field->Logout();
    Wait([&] { return main->GetState() == GameMain::StateId::Title; });
    Walk();
    OpenMenu();
    ScrollTo("フィンの地図");
    TapRow("フィンの地図");
    TapText("はい");
    WaitFor([&] { return getHunt().IsTreasureMapActive(); });
    Pass();
    Picture("map");
    TapAt(600, 700);
    Pass();
    TapText("閉じる");
    WaitFor([&] { return IsWalking(); });
    main->field->Logout();
    Wait([&] { return main->GetState() == GameMain::StateId::Title; });
    Walk();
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
    const std::int32_t maps = Find("フィンの地図")->stack;
    TapText("決定");
    WaitFor([&] { return !getHunt().IsTreasureMapActive() && IsWalking(); });
    EXPECT_EQ(Find("フィンの地図")->stack, maps - 1);
    EXPECT_FALSE(findChest());
}

TEST_F(ItemMenu, FollowsAnotherMapOnceTheFirstHasBeenInTheWarehouse) {
    const auto getHunt = [&]() -> const TreasureHuntInfo& { return main->field->fieldContext.treasureHuntInfo; };
    const auto follow = [&](const char* name, std::int32_t map) {
        OpenMenu();
        ScrollTo(name);
        TapRow(name);
        TapText("はい");
        WaitFor([&] { return getHunt().currentTreasureMapItemId == map; });
        Pass();
        TapAt(600, 700);
        Pass();
        TapText("閉じる");
        WaitFor([&] { return IsWalking(); });
    };
    Walk();
    follow("色あせた地図", world::FadedMap);
    ItemUniqueIdWithStackParameter map;
    map.ItemUniqueId = Find("色あせた地図")->uniqueId;
    map.Stack = Find("色あせた地図")->stack;
    main->field->fieldContext.sendBuffer->SendItemStorageMoveReq({map}, {});
    WaitFor([&] { return !getHunt().IsTreasureMapActive(); });
    main->field->fieldContext.sendBuffer->SendItemStorageMoveReq({}, {map});
    WaitFor([&] { return Find("色あせた地図") != nullptr; });
    follow("フィンの地図", world::FinnsMap);
}

TEST_F(ItemMenu, EndsWellWithAFullBagAndALostConnection) {
    Walk();
    const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
    server::Store store(services / "characters.db");
    game::TradePacketParameter wallet = store.Get(server::walletShelf, playerId);
    wallet.bagQuota = 1;
    store.Put(server::walletShelf, playerId, 0, wallet);
    OpenMenu();
    ScrollTo("レンの小包");
    const auto openParcel = [&] {
        TapRow("レンの小包");
        TapText("決定");
        Pass();
        TapText("決定");
    };
    openParcel();
    WaitFor([&] { return IsShown("いいえ"); });
    Picture("full");
    TapText("いいえ");
    EXPECT_EQ(Find("レンの小包")->stack, 4);
    openParcel();
    TapText("はい"); // to the shop, which leads out of the menu
    WaitFor([&] { return main->field->GetState() == FieldState::WebShopMode; });
    Picture("shop");
    TapText("閉じる");
    WaitFor([&] { return IsWalking(); });

    OpenMenu();
    TapRow("きずぐすり");
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    TapText("決定");
    Wait([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
    TapText("OK");
    Wait([&] { return !IsWalking(); });
    Wait([&] { return IsWalking(); });
    OpenMenu();
    TapRow("きずぐすり");
    const std::int32_t before = Find("きずぐすり")->stack;
    TapText("決定");
    WaitFor([&] { return Find("きずぐすり")->stack == before - 1; });
}

TEST_F(ItemMenu, ExplainsItemsAndTriesThemOn) {
    Walk();
    OpenMenu();
    TapAt(188, 178);
    WaitFor([&] { return IsShown("作れるもの"); });
    Pass();
    Picture("help");
    TapAt(766, 473); // what it is made into
    EXPECT_TRUE(IsShown("作りかた"));
    driver->PressKey(engine::KeyCode::Escape);
    Pass();
    EXPECT_FALSE(IsShown("作りかた"));

    TapText("装備");
    TapAt(350, 610);
    WaitFor([&] { return IsShown("帽子：見せる"); });
    Pass();
    Picture("preview");
    const auto name = driver->FindText("ノア");
    TapAt(1232, 569);
    Pass(90);
    Picture("preview_partner");
    EXPECT_TRUE(!name && IsShown("ノア"));
    TapText("道具");
    Pass();
    EXPECT_FALSE(IsShown("帽子：見せる"));
}

// No phone of today has one, so nothing but this asks for it.
TEST_F(ItemMenu, IsWorkedWithAKeyboard) {
    Walk();
    KeyConfig::SetMappingForKeyboard(KeyActionType::CommonStartChatInput, engine::KeyCode::None); // the field walks
    ItemMenuMain menu;
    menu.Start(main->field->fieldContext, InputControlType::Keyboard);
    const auto update = [&](int frames) {
        engine::Graphics::SetScreenSeen(false);
        for (int i = 0; i < frames && !menu.IsFinished(); ++i) {
            driver->Frames(1);
            menu.Update();
        }
        engine::Graphics::SetScreenSeen(true);
    };
    const auto press = [&](engine::KeyCode key) {
        driver->HoldKey(key);
        update(2);
        driver->ReleaseKey(key);
        update(30);
    };
    update(60);
    EXPECT_TRUE(IsShown("大切なもの") && !IsShown("きずぐすり"));
    press(engine::KeyCode::DownArrow);
    press(engine::KeyCode::UpArrow);
    press(engine::KeyCode::Return);
    EXPECT_TRUE(IsShown("きずぐすり"));
    press(engine::KeyCode::Return);
    EXPECT_TRUE(IsShown("使うもの"));
    press(engine::KeyCode::Escape);
    EXPECT_FALSE(IsShown("使うもの"));
    press(engine::KeyCode::X);
    press(engine::KeyCode::Return);
    EXPECT_TRUE(IsShown("決定"));
    press(engine::KeyCode::Escape);
    press(engine::KeyCode::Escape); // to the choice of a list
    EXPECT_FALSE(IsShown("きずぐすり"));
    press(engine::KeyCode::Escape);
    update(60);
    EXPECT_TRUE(menu.IsFinished());
}

} // namespace
} // namespace game
