#include "core/const/ConfigTypes.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/graphics/Graphics.h"
#include "menus/MenuFixture.h"
#include "menus/synthesis/ItemSynthesisMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "server/game/Inventory.h"
#include "world/tables/Ids.h"

#include <string>

namespace game {
namespace {

class ItemSynthesis : public MenuFixture {
protected:
    ItemSynthesis() : MenuFixture("synthesis") {}

    void OpenMenu(std::string_view offer = "合成する") {
        TapAt(44, 410);
        Pass();
        TapText("アイテム合成");
        WaitFor([&] { return IsShown(offer); });
        Pass();
    }
    void ScrollTo(std::string_view recipe) { // scrolls until the recipe can be tapped
        const auto isSeen = [&] {
            const auto place = driver->FindText(recipe);
            return place && place->y > 100 && place->y < 540;
        };
        for (int i = 0; i < 40 && !isSeen(); ++i) {
            driver->Press({400, 200});
            for (float y = 200; y < 400; y += 25, driver->Skip(1))
                driver->Move({400, y});
            driver->Skip(10);
            driver->Release({400, 400});
            Pass(15);
        }
        WaitFor(isSeen);
    }
    template <class Change>
    void ChangeWallet(Change change) {
        ChangeRecord(server::walletShelf, 0, change);
    }
};

TEST_F(ItemSynthesis, MakesThingsThatTheServerKeeps) {
    Walk();
    OpenMenu();
    Picture("salve");
    Tap("合成する"); // this synthesis takes five minutes
    Tap("決定");
    EXPECT_TRUE(IsShown("使うもの"));
    Tap("キャンセル");
    EXPECT_EQ(Count(world::Salve), 10);
    Tap("合成する");
    Tap("決定");
    Picture("cost");
    Tap("決定");
    Tap("OK");
    WaitFor([&] { return IsShown("短縮する"); });
    EXPECT_EQ(Count(world::Salve), 8);
    Picture("running");
    Tap("やめる");
    Tap("はい");
    WaitFor([&] { return Count(world::Salve) == 10 && IsShown("合成する"); }); // cancelling returns all materials
    Tap("合成する");
    Tap("決定");
    Tap("決定");
    Tap("OK");
    WaitFor([&] { return IsShown("短縮する"); });

    TapAt(360, 84); // selects another slot, for an immediate synthesis
    ScrollTo("りんごジュース ×2");
    Tap("りんごジュース ×2");
    Tap("合成する");
    Tap("決定");
    Tap("決定");
    Tap("OK");
    WaitFor([&] { return IsShown("合成する"); });
    EXPECT_EQ(Count(world::AppleJuice), 2);
    EXPECT_EQ(Count(world::Apple), 6);
    TapText("戻る");
    Wait([&] { return IsWalking(); });

    main->field->Logout();
    Wait([&] { return main->GetState() == GameMain::StateId::Title; });
    Walk();
    EXPECT_EQ(Count(world::AppleJuice), 2);
    OpenMenu("短縮する");
    Tap("短縮する");
    Tap("決定");
    WaitFor([&] { return IsShown("受け取る"); });
    EXPECT_EQ(main->field->fieldContext.userData->inventory.gem.money, 90);

    TapAt(360, 84); // selects a recipe for this slot, but declines to start the synthesis
    ScrollTo("りんごジュース ×2");
    Tap("りんごジュース ×2");
    Tap("合成する");
    Tap("決定");
    Tap("キャンセル");
    TapAt(240, 84);
    Tap("受け取る");
    Tap("決定");
    WaitFor([&] { return IsShown("合成する"); });
    EXPECT_FALSE(IsShown("OK"));
    EXPECT_EQ(Count(world::StrongSalve), 1);
    EXPECT_EQ(Count(world::Apple), 6);
}

TEST_F(ItemSynthesis, TellsWhyItCantBe) {
    Walk();
    OpenMenu();
    ScrollTo("りんごジュース ×2");
    Tap("りんごジュース ×2");
    ChangeWallet([](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    Tap("合成する");
    Tap("決定");
    Tap("決定");
    WaitFor([&] { return IsShown("バッグがいっぱいです。荷物をへらしてから、もう一度どうぞ。"); });
    Picture("full");
    Tap("OK");
    EXPECT_EQ(Count(world::Apple), 9);

    // Apples are used up while the menu is open: it shows the new amounts, and offers nothing without enough materials.
    ChangeWallet([](TradePacketParameter& wallet) { wallet.bagQuota = 100; });
    const auto apples = main->field->fieldContext.userData->inventory.bag.GetItemDataByMstId(world::Apple);
    main->field->fieldContext.sendBuffer->SendItemPresentInventory(0, apples->uniqueId, 7);
    WaitFor([&] { return Count(world::Apple) == 2; });
    Pass();
    Picture("lacking");
    TapText("合成する");
    Pass();
    EXPECT_FALSE(IsShown("決定"));

    Tap("絞り込み");
    Tap("武器");
    Picture("filter");
    Tap("決定");
    EXPECT_TRUE(IsShown("鉄の剣") && !IsShown("りんごジュース ×2"));
    Picture("filtered");
    TapAt(188, 178); // opens the help on the recipe's result
    WaitFor([&] { return IsShown("作りかた"); });
    Pass();
    Picture("help");
    driver->PressKey(engine::KeyCode::Escape);
    Pass();
    EXPECT_TRUE(IsShown("合成する") && !IsShown("作りかた"));
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(ItemSynthesis, IsWorkedWithAKeyboard) {
    Walk();
    SceneSlot<ItemSynthesisMenuMain>& slot = main->field->sceneList.itemSynthesisMenu;
    KeyedMenu<ItemSynthesisMenuMain> menu(slot, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Await("合成する");
    menu.Press(engine::KeyCode::RightArrow);
    menu.Press(engine::KeyCode::Return); // moves from the slots to the recipes
    menu.Press(engine::KeyCode::X);
    EXPECT_TRUE(IsShown("並べ替え"));
    menu.Press(engine::KeyCode::Escape);
    menu.Press(engine::KeyCode::Return);
    menu.Press(engine::KeyCode::Return); // confirms an amount of one
    menu.Await("使うもの");
    menu.Press(engine::KeyCode::Return);
    menu.Await("OK");
    menu.Press(engine::KeyCode::Return);
    menu.Await("短縮する");
    EXPECT_EQ(Count(world::Salve), 8);
    menu.Press(engine::KeyCode::Escape);
    menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
