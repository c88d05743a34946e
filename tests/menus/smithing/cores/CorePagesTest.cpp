#include "core/const/ConfigTypes.h"
#include "data/player/SaveData.h"
#include "engine/graphics/Graphics.h"
#include "engine/net/RealtimePeer.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/MenuFixture.h"
#include "menus/MenuTypes.h"
#include "menus/smithing/BlackSmithMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "server/game/Inventory.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class CorePages : public MenuFixture {
protected:
    CorePages() : MenuFixture("cores") {}

    void OpenMenu(std::string_view page) {
        TapAt(44, 410);
        Pass();
        Tap("鍛冶");
        WaitFor([&] { return IsShown("装備を選ぶ"); });
        Pass();
        Tap(page);
    }
    void TapRow(int row) { // taps the button of this row; the list isn't scrolled
        TapAt(600, 226 + 136 * static_cast<float>(row));
        Pass(45);
    }
    void TapSlot(int slot) { // taps this slot in the side panel
        TapAt(1205, 434 + 60 * static_cast<float>(slot));
        Pass(45);
    }
    // Compares the slots and levels of all items on the client and the server.
    void ExpectSameAsServer() const {
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        const server::Store store(services / "characters.db");
        const auto bag = store.GetAll(server::bagShelf, playerId);
        EXPECT_EQ(store.Get(server::walletShelf, playerId).gold, GetInventory().gold.money);
        ASSERT_EQ(bag.size(), GetInventory().bag.items.size());
        for (const auto& item : GetInventory().bag.items) {
            UniqueItemData kept;
            kept.FromPacket(bag.at(item->uniqueId));
            EXPECT_EQ(kept.stack, item->stack);
            EXPECT_EQ(kept.buildup, item->buildup);
            ASSERT_EQ(kept.itemSlotDatas.size(), item->itemSlotDatas.size());
            for (std::size_t i = 0; i < kept.itemSlotDatas.size(); ++i) {
                EXPECT_EQ(kept.itemSlotDatas[i].uniqueId, item->itemSlotDatas[i].uniqueId);
                EXPECT_EQ(kept.itemSlotDatas[i].opened, item->itemSlotDatas[i].opened);
                EXPECT_EQ(kept.itemSlotDatas[i].slotType, item->itemSlotDatas[i].slotType);
            }
        }
    }
};

constexpr int ironSword = 1; // row in the equipment list

TEST_F(CorePages, OpenSlotsAndFillThem) {
    Walk();
    OpenMenu("スロット");
    Picture("equipment");
    TapRow(0); // a wooden sword, which has no closed slot
    EXPECT_FALSE(IsShown("スロットの道具"));
    TapRow(ironSword);
    Picture("tools");
    TapRow(1); // selects the blue awl
    Picture("tool_cost");
    Tap("キャンセル");
    EXPECT_EQ(Count(world::BlueAwl), 2);
    TapRow(1);
    TapText("決定");
    WaitFor([&] { return Count(world::BlueAwl) == 1; });
    Pass(12);
    Picture("opened");
    EXPECT_EQ(GetInventory().gold.money, 950);
    EXPECT_TRUE(Find(world::IronSword)->itemSlotDatas[1].opened);
    ExpectSameAsServer();
    Pass();
    TapAt(260, 690); // returns to the equipment
    Pass();

    Tap("コア");
    TapRow(ironSword);
    Picture("slots");
    TapSlot(0);
    Picture("cores");
    TapRow(1); // selects the twin core, which needs two slots
    WaitFor([&] { return IsShown("はずす"); });
    Picture("twin");
    EXPECT_TRUE(IsShown("最大HP+45"));
    ExpectSameAsServer();
    TapRow(0); // replaces the twin core with another one
    WaitFor([&] { return IsShown("5/6"); });
    EXPECT_TRUE(IsShown("あき"));
    TapRow(0); // removes the core
    WaitFor([&] { return IsShown("6/6"); });
    TapRow(1);
    WaitFor([&] { return IsShown("0/1"); });
    TapAt(260, 690);
    Pass();

    TapRow(0); // opens the wooden sword, which has a single slot
    TapSlot(0);
    EXPECT_FALSE(IsShown("夕ぐれのコア")); // the twin core needs two slots
    ExpectSameAsServer();
}

TEST_F(CorePages, MoveACoreFromOtherEquipment) {
    Walk();
    OpenMenu("コア強化");
    Picture("refine");
    // Refines cores of level 1 until two are left.
    for (int left = 6; left > 2; left -= 2) {
        TapRow(0);
        WaitFor([&] { return IsShown("はい"); });
        if (left == 6)
            Picture("chance");
        Tap("はい");
        if (left == 6)
            Picture("refine_cost");
        Tap("決定");
        WaitFor([&] { return IsShown("強化できました！"); });
        if (left == 6)
            Picture("refined");
        Tap("OK");
    }
    EXPECT_EQ(GetInventory().gold.money, 920);
    ExpectSameAsServer();
    Pass(60);

    // Cores can be moved from one piece of equipment to another. So that the sword below can only get a used one, put
    // the last two cores of level 1 into other weapons.
    TapAt(60, 388);
    WaitFor([&] { return IsShown("装備を選ぶ"); });
    Pass();
    for (const int row : {0, 2}) { // the wooden sword and the dagger
        TapRow(row);
        TapSlot(0);
        TapRow(0);
        WaitFor([&] { return IsShown("はずす"); });
        TapAt(260, 690);
        Pass();
    }
    TapRow(ironSword);
    TapSlot(0);
    Picture("other_cores");
    TapRow(0);
    Picture("other_equipment");
    TapRow(0);
    Picture("move");
    Tap("はい");
    WaitFor([&] { return IsShown("はずす"); });
    Picture("moved");
    EXPECT_NE(Find(world::IronSword)->itemSlotDatas[0].uniqueId, 0);
    ExpectSameAsServer();
}

TEST_F(CorePages, AwakenEquipment) {
    Walk();
    OpenMenu("覚醒");
    Picture("awaken_equipment");
    TapAt(400, 184); // opens the item's details first
    Pass();
    Picture("awaken_look");
    TapRow(0);
    Picture("awaken");
    TapAt(1000, 582);
    Pass(45);
    Picture("awaken_cost");
    TapText("決定");
    WaitFor([&] { return Count(world::GarricksPride) == 1; });
    Pass(12);
    Picture("awakened");
    EXPECT_EQ(Count(world::IronSword), 0);
    EXPECT_EQ(Count(world::IronOre), 5);
    EXPECT_EQ(GetInventory().gold.money, 850);
    ExpectSameAsServer();
}

TEST_F(CorePages, DeriveEquipmentAndSeeWhatComesOfIt) {
    Walk();
    main->field->sceneDirector.TransitionBlacksmithMode(false, BlackSmithBootType::EquipDerivation);
    WaitFor([&] { return IsShown("装備を選ぶ"); });
    Pass();
    Picture("derive_equipment");
    TapRow(0);
    Picture("derive");
    TapAt(1000, 582);
    Pass(45);
    TapText("決定");
    WaitFor([&] { return Count(world::WoodenSword) == 0; });
    Pass(90);
    ExpectSameAsServer();
    Tap("派生図");
    Picture("chart");
    Tap("この先の派生");
    Picture("chart_next");
    EXPECT_TRUE(IsShown("4")); // the player has four pieces of ore, and now loses one
    main->field->fieldContext.sendBuffer->SendItemPresentInventory(0, Find(world::IronOre)->uniqueId, 1);
    WaitFor([&] { return !IsShown("4"); });
    TapAt(828, 530); // opens the help on a material
    Pass(90);
    Picture("chart_help");
}

TEST_F(CorePages, TakeTheLookOfASwordOffADagger) {
    Walk();
    const FieldContext& context = main->field->fieldContext;
    EquipData weapons = GetPlayer().equipData, looks = GetPlayer().avatarData;
    weapons.ChangeEquip(EquipsIndex::MainWeapon, Find(world::WoodenSword)->uniqueId);
    looks.ChangeEquip(EquipsIndex::MainWeapon, Find(world::IronSword)->uniqueId);
    context.sendBuffer->SendChangeEquipAll(context.saveData->GetPlayer().id, weapons, GetPlayer().subEquipData, looks,
                                           "", *context.gameConfigData);
    WaitFor([&] { return GetPlayer().avatarData.itemUniqueIds[0] != 0; });
    main->field->sceneDirector.TransitionBlacksmithMode(false, BlackSmithBootType::EquipDerivation);
    WaitFor([&] { return IsShown("装備を選ぶ"); });
    Pass();
    TapRow(0);
    TapAt(400, 320); // selects the dagger instead of the iron sword
    Pass();
    Picture("derive_dagger");
    TapAt(1000, 582);
    Pass(45);
    TapText("決定");
    WaitFor([&] { return Count(world::Dagger) == 2; });
    Pass(90);
    Picture("derived_dagger");
    EXPECT_EQ(GetInventory().bag.GetItemData(GetPlayer().equipData.itemUniqueIds[0])->itemId, world::Dagger);
    EXPECT_EQ(GetPlayer().avatarData.itemUniqueIds[0], 0);
    ExpectSameAsServer();
}

TEST_F(CorePages, AreWorkedWithAKeyboard) {
    Walk();
    SceneSlot<BlackSmithMenuMain>& slot = main->field->sceneList.blackSmith;
    KeyedMenu<BlackSmithMenuMain> menu(slot, *this);
    menu->Start(main->field->fieldContext, BlackSmithBootType::EquipBuildUp, InputControlType::Keyboard);
    using enum engine::KeyCode;
    menu.Update(120);
    menu.Press(DownArrow, DownArrow, DownArrow, Return, Return); // opens the cores, and selects the first sword
    EXPECT_TRUE(IsShown("コアのスロット"));
    menu.Press(Return, Return); // selects the first slot, and the first core
    for (int i = 0; i < 10'000 && !IsShown("5/6"); ++i)
        menu.Update(2);
    Picture("keys");
    EXPECT_TRUE(IsShown("5/6"));
    menu.Press(X);
    EXPECT_TRUE(IsShown("並べ替え"));
    menu.Press(Escape, Escape); // returns to the slots
    EXPECT_FALSE(IsShown("5/6"));
    menu.Press(X, Escape); // slots can't be sorted, so the second key returns to the equipment
    EXPECT_FALSE(IsShown("コアのスロット"));
    menu.Press(Escape, UpArrow, Return, DownArrow, Return, DownArrow); // goes to the second sword and the second tool
    menu.Press(Return, Return);
    for (int i = 0; i < 10'000 && Count(world::BlueAwl) > 1; ++i)
        menu.Update(2);
    menu.Update(120);
    menu.Press(DownArrow, Return); // selects the third tool
    EXPECT_TRUE(IsShown("200ゴールド"));
    menu.Press(Escape, Escape, Escape); // returns to the list of smithing pages
    EXPECT_FALSE(menu->IsFinished());
    menu.Press(Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
    ExpectSameAsServer();
}

TEST_F(CorePages, LoseNothingByAccident) {
    Walk();
    OpenMenu("コア");
    TapRow(ironSword);
    TapSlot(0);
    // The sword is removed while the player is deciding.
    main->field->fieldContext.sendBuffer->SendItemPresentInventory(0, Find(world::IronSword)->uniqueId, 1);
    WaitFor([&] { return IsShown("装備を選ぶ"); });
    Pass();
    EXPECT_FALSE(IsShown("コアのスロット"));

    // The connection is lost before the response arrives.
    TapRow(0);
    TapSlot(0);
    TapText("選ぶ");
    driver->Skip(2);
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    TapText("OK");
    Wait([&] { return !main->field->sceneList.IsBlacksmithRun() && IsWalking(); });
    ExpectSameAsServer();
}

} // namespace
} // namespace game
