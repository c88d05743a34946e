#include "core/const/ConfigTypes.h"
#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FishingDictionaryMsgNo.h"
#include "core/const/msgno/RuneMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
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

    void OpenMenu(const Label& page) {
        TapAt(44, 410);
        Pass();
        Tap(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_BLACKSMITH_TITLE);
        Await(BlackSmithMsgNo::BASE_EQUIOPLIST);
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
    OpenMenu(BlackSmithMsgNo::TITLE_EQUIP_SLOT_EXPAND_2);
    Picture("equipment");
    TapRow(0); // a wooden sword, which has no closed slot
    EXPECT_FALSE(IsShown(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_SLOT_EXPAND_TOOL_LIST_TITLE));
    TapRow(ironSword);
    Picture("tools");
    TapRow(1); // selects the blue awl
    Picture("tool_cost");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    EXPECT_EQ(Count(world::BlueAwl), 2);
    TapRow(1);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::BlueAwl) == 1; });
    Pass(12);
    Picture("opened");
    EXPECT_EQ(GetInventory().gold.money, 950);
    EXPECT_TRUE(Find(world::IronSword)->itemSlotDatas[1].opened);
    ExpectSameAsServer();
    Pass();
    TapAt(260, 690); // returns to the equipment
    Pass();

    Tap(BlackSmithMsgNo::TITLE_EQUIP_SLOT_SET_CORE);
    TapRow(ironSword);
    Picture("slots");
    TapSlot(0);
    Picture("cores");
    TapRow(1); // selects the twin core, which needs two slots
    Await(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_CORE_DESELECT);
    Picture("twin");
    EXPECT_TRUE(IsPartShown("+45"));
    ExpectSameAsServer();
    TapRow(0); // replaces the twin core with another one
    Wait([&] { return IsPartShown("5/6"); });
    EXPECT_TRUE(IsShown(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_SET_CORE_OPNED));
    TapRow(0); // removes the core
    Await("6/6");
    TapRow(1);
    Await("0/1");
    TapAt(260, 690);
    Pass();

    TapRow(0); // opens the wooden sword, which has a single slot
    TapSlot(0);
    EXPECT_FALSE(IsShown(world::SunsetCore)); // the twin core needs two slots
    ExpectSameAsServer();
}

TEST_F(CorePages, MoveACoreFromOtherEquipment) {
    Walk();
    OpenMenu(BlackSmithMsgNo::TITLE_EQUIP_SLOT_CORE_LEVEL_UP);
    Picture("refine");
    // Refines cores of level 1 until two are left.
    for (int left = 6; left > 2; left -= 2) {
        TapRow(0);
        Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
        if (left == 6)
            Picture("chance");
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        if (left == 6)
            Picture("refine_cost");
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Await(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_CORE_LEVEL_UP_SUCCESS_ALERT_TITLE);
        if (left == 6)
            Picture("refined");
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    }
    EXPECT_EQ(GetInventory().gold.money, 920);
    ExpectSameAsServer();
    Pass(60);

    // Cores can be moved from one piece of equipment to another. So that the sword below can only get a used one, put
    // the last two cores of level 1 into other weapons.
    TapAt(60, 388);
    Await(BlackSmithMsgNo::BASE_EQUIOPLIST);
    Pass();
    for (const int row : {0, 2}) { // the wooden sword and the dagger
        TapRow(row);
        TapSlot(0);
        TapRow(0);
        Await(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_CORE_DESELECT);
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
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_CORE_DESELECT);
    Picture("moved");
    EXPECT_NE(Find(world::IronSword)->itemSlotDatas[0].uniqueId, 0);
    ExpectSameAsServer();
}

TEST_F(CorePages, AwakenEquipment) {
    Walk();
    OpenMenu(BlackSmithMsgNo::BLACKSMITH_MENU_MSG_TITLE_EQUIP_AWAKEN);
    Picture("awaken_equipment");
    TapAt(400, 184); // opens the item's details first
    Pass();
    Picture("awaken_look");
    TapRow(0);
    Picture("awaken");
    TapAt(1000, 582);
    Pass(45);
    Picture("awaken_cost");
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::GarricksPride) == 1; });
    Pass(12);
    Picture("awakened");
    EXPECT_EQ(Count(world::IronSword), 0);
    EXPECT_EQ(Count(world::IronOre), 5);
    EXPECT_EQ(GetInventory().gold.money, 850);
    ExpectSameAsServer();
}

TEST_F(CorePages, DeriveEquipmentAndPreviewTheResult) {
    Walk();
    main->field->sceneDirector.TransitionBlacksmithMode(false, BlackSmithBootType::EquipDerivation);
    Await(BlackSmithMsgNo::BASE_EQUIOPLIST);
    Pass();
    Picture("derive_equipment");
    TapRow(0);
    Picture("derive");
    TapAt(1000, 582);
    Pass(45);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::WoodenSword) == 0; });
    Pass(90);
    ExpectSameAsServer();
    Tap(BlackSmithMsgNo::BLACKSMITH_MENU_MSG_TITLE_EQUIP_DERIVATION_CHART);
    Picture("chart");
    Tap(BlackSmithMsgNo::BLACKSMITH_MENU_MSG_DERIVATION_CHART_LIST_SELECT);
    Picture("chart_next");
    EXPECT_TRUE(IsShown("4")); // the player has four pieces of ore, and now loses one
    main->field->fieldContext.sendBuffer->SendItemPresentInventory(0, Find(world::IronOre)->uniqueId, 1);
    Wait([&] { return !IsShown("4"); });
    TapAt(828, 530); // opens the help on a material
    Pass(90);
    Picture("chart_help");
}

TEST_F(CorePages, DerivedDaggerLosesTheAppearanceOfASword) {
    Walk();
    const FieldContext& context = main->field->fieldContext;
    EquipData weapons = GetPlayer().equipData, looks = GetPlayer().avatarData;
    weapons.ChangeEquip(EquipsIndex::MainWeapon, Find(world::WoodenSword)->uniqueId);
    looks.ChangeEquip(EquipsIndex::MainWeapon, Find(world::IronSword)->uniqueId);
    context.sendBuffer->SendChangeEquipAll(context.saveData->GetPlayer().id, weapons, GetPlayer().subEquipData, looks,
                                           "", *context.gameConfigData);
    Wait([&] { return GetPlayer().avatarData.itemUniqueIds[0] != 0; });
    main->field->sceneDirector.TransitionBlacksmithMode(false, BlackSmithBootType::EquipDerivation);
    Await(BlackSmithMsgNo::BASE_EQUIOPLIST);
    Pass();
    TapRow(0);
    TapAt(400, 320); // selects the dagger instead of the iron sword
    Pass();
    Picture("derive_dagger");
    TapAt(1000, 582);
    Pass(45);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::Dagger) == 2; });
    Pass(90);
    Picture("derived_dagger");
    EXPECT_EQ(GetInventory().bag.GetItemData(GetPlayer().equipData.itemUniqueIds[0])->itemId, world::Dagger);
    EXPECT_EQ(GetPlayer().avatarData.itemUniqueIds[0], 0);
    ExpectSameAsServer();
}

TEST_F(CorePages, CanBeUsedWithKeyboard) {
    Walk();
    SceneSlot<BlackSmithMenuMain>& slot = main->field->sceneList.blackSmith;
    KeyedMenu<BlackSmithMenuMain> menu(slot, *this);
    menu->Start(main->field->fieldContext, BlackSmithBootType::EquipBuildUp, InputControlType::Keyboard);
    using enum engine::KeyCode;
    menu.Update(120);
    menu.Press(DownArrow, DownArrow, DownArrow, Return, Return); // opens the cores, and selects the first sword
    EXPECT_TRUE(IsShown(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_SET_CORE_EQUIP_SLOT_LIST_TITLE));
    menu.Press(Return, Return); // selects the first slot, and the first core
    for (int i = 0; i < 10'000 && !IsPartShown("5/6"); ++i)
        menu.Update(2);
    Picture("keys");
    EXPECT_TRUE(IsPartShown("5/6"));
    menu.Press(X);
    EXPECT_TRUE(IsShown(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
    menu.Press(Escape, Escape); // returns to the slots
    EXPECT_FALSE(IsPartShown("5/6"));
    menu.Press(X, Escape); // slots can't be sorted, so the second key returns to the equipment
    EXPECT_FALSE(IsShown(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_SET_CORE_EQUIP_SLOT_LIST_TITLE));
    menu.Press(Escape, UpArrow, Return, DownArrow, Return, DownArrow); // goes to the second sword and the second tool
    menu.Press(Return, Return);
    for (int i = 0; i < 10'000 && Count(world::BlueAwl) > 1; ++i)
        menu.Update(2);
    menu.Update(120);
    menu.Press(DownArrow, Return); // selects the third tool
    EXPECT_TRUE(IsShown(GetText(FieldMsgNo::FIELD_MSG_MENU_ZELL_AND_STACK, 200)));
    menu.Press(Escape, Escape, Escape); // returns to the list of smithing pages
    EXPECT_FALSE(menu->IsFinished());
    menu.Press(Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
    ExpectSameAsServer();
}

TEST_F(CorePages, RemovedItemsOrLostConnectionCauseNoLoss) {
    Walk();
    OpenMenu(BlackSmithMsgNo::TITLE_EQUIP_SLOT_SET_CORE);
    TapRow(ironSword);
    TapSlot(0);
    // The sword is removed while the player is deciding.
    main->field->fieldContext.sendBuffer->SendItemPresentInventory(0, Find(world::IronSword)->uniqueId, 1);
    Await(BlackSmithMsgNo::BASE_EQUIOPLIST);
    Pass();
    EXPECT_FALSE(IsShown(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_SET_CORE_EQUIP_SLOT_LIST_TITLE));

    // The connection is lost before the response arrives.
    TapRow(0);
    TapSlot(0);
    TapText(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_CORE_SELECT);
    driver->Skip(2);
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return !main->field->sceneList.IsBlacksmithRun() && IsWalking(); });
    ExpectSameAsServer();
}

} // namespace
} // namespace game
