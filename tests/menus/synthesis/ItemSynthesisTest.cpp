/*
 * Plays through the item synthesis menu and compares the screen with the inventory after the
 * steps. The first test follows timed and immediate syntheses across slots and a new login, the
 * second covers refusals and the filter, and the third steers the menu by keys. The expected
 * numbers build on starting amounts of 10 salves and 9 apples and on what earlier steps used up,
 * so the order of steps matters.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemSynthesisMenuMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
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

    // The button to wait for depends on the slot shown first: a free slot offers Create, a running
    // one Shortening and a finished one Get. The default therefore fits only while that slot is
    // free.
    void OpenMenu(const Label& offer = ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE) {
        TapAt(44, 410);
        Pass();
        TapText(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_ITEM_SYNTHESIS);
        Await(offer);
        Pass();
    }
    void ScrollTo(const Label& recipe) { // scrolls until the recipe can be tapped
        // A label can be found while it lies outside the part of the list that takes taps, so its
        // height must also be between 100 and 540.
        const auto isSeen = [&] {
            const auto place = FindText(recipe);
            return place && place->y > 100 && place->y < 540;
        };
        // Drags from y = 200 up to 375 in eight moves, then rests before the release at 400 so
        // that the gesture ends without speed. The limit of 40 rounds ends the search for a recipe
        // that doesn't appear.
        for (int i = 0; i < 40 && !isSeen(); ++i) {
            driver->Press({400, 200});
            for (float y = 200; y < 400; y += 25, driver->Skip(1))
                driver->Move({400, y});
            driver->Skip(10);
            driver->Release({400, 400});
            Pass(15);
        }
        Wait(isSeen);
    }
    template <class Change>
    void ChangeWallet(Change change) {
        ChangeRecord(server::walletShelf, 0, change);
    }
};

TEST_F(ItemSynthesis, SynthesizedItemsAreSaved) {
    Walk();
    OpenMenu();
    TapAt(360, 84); // selects the second slot
    Pass();
    Picture("salve");
    Tap(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE); // this synthesis takes five minutes
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_TRUE(IsShown(costTitle));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    // Leaving at the cost prompt must keep the 10 salves, as materials are spent only after that
    // prompt is confirmed.
    EXPECT_EQ(Count(world::Salve), 10);
    Tap(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Picture("cost");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Await(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_SHORTENING);
    EXPECT_EQ(Count(world::Salve), 8);
    Picture("running");
    Tap(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CANCEL);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // The amount and the button are awaited together, because the next step needs both the
    // returned salves and a free slot.
    Wait([&] {
        return Count(world::Salve) == 10 &&
               IsShown(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE);
    }); // cancelling returns all materials
    Tap(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Await(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_SHORTENING);

    TapAt(240, 84); // selects another slot, for an immediate synthesis
    ScrollTo(GetText(world::AppleJuice, 2));
    // One synthesis turns 3 apples into 2 juices, so an amount of 2 makes 4 juices from 6 apples.
    const std::int32_t apples = Count(world::Apple);
    Tap(GetText(world::AppleJuice, 2));
    Tap(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE);
    EnterNumber(2);
    EXPECT_TRUE(IsShown("×4") && IsShown("×6")); // for both together
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Await(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE);
    EXPECT_EQ(Count(world::AppleJuice), 4);
    EXPECT_EQ(Count(world::Apple), apples - 6);
    TapText(backText);
    Wait([&] { return IsWalking(); });

    // After a new login, both the juices and the synthesis still running in the second slot must
    // come back from saved data.
    main->field->Logout();
    Wait([&] { return main->GetState() == GameMain::StateId::Title; });
    Walk();
    EXPECT_EQ(Count(world::AppleJuice), 4);
    OpenMenu();
    TapAt(360, 84);
    Tap(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_SHORTENING);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_GET);
    EXPECT_EQ(main->field->fieldContext.userData->inventory.gem.money, 90);

    TapAt(240, 84); // selects a recipe for this slot, but declines to start the synthesis
    ScrollTo(GetText(world::AppleJuice, 2));
    Tap(GetText(world::AppleJuice, 2));
    Tap(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE); // once, as few apples are left
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    TapAt(360, 84);
    Tap(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_GET);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE);
    // Collecting the salve must not start the recipe that was declined in the other slot. So no
    // further popup appears, and the 9 - 6 = 3 apples, just enough for one more synthesis, are
    // still there.
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_OK));
    EXPECT_EQ(Count(world::StrongSalve), 1);
    EXPECT_EQ(Count(world::Apple), 3);
}

TEST_F(ItemSynthesis, ExplainsWhySynthesisFails) {
    Walk();
    OpenMenu();
    ScrollTo(GetText(world::AppleJuice, 2));
    Tap(GetText(world::AppleJuice, 2));
    // The quota shrinks after the recipe was chosen, so the refusal appears only once the
    // synthesis has been confirmed. It must not cost any of the 9 apples.
    ChangeWallet([](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    Tap(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_ALERT_BAG_IS_FULL);
    Picture("full");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(Count(world::Apple), 9);

    // Apples are used up while the menu is open: it shows the new amounts, and offers nothing without enough materials.
    ChangeWallet([](TradePacketParameter& wallet) { wallet.bagQuota = 100; });
    const auto apples = main->field->fieldContext.userData->inventory.bag.GetItemDataByMstId(world::Apple);
    // Giving away 7 of the 9 apples leaves 2, one fewer than a synthesis needs. Tapping Create
    // must then open no prompt.
    main->field->fieldContext.sendBuffer->SendItemPresentInventory(0, apples->uniqueId, 7);
    Wait([&] { return Count(world::Apple) == 2; });
    Pass();
    Picture("lacking");
    TapText(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE);
    Pass();
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_ENTER));

    Tap(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    Tap(FieldMsgNo{1802});
    Picture("filter");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_TRUE(IsShown(world::IronSword) && !IsShown(GetText(world::AppleJuice, 2)));
    Picture("filtered");
    TapAt(188, 178); // opens the help on the recipe's result
    Await(FieldMsgNo::ITEM_HELP_MENU_MSG_ALCHEMY_METHOD_TITLE);
    Pass();
    Picture("help");
    driver->PressKey(engine::KeyCode::Escape);
    Pass();
    EXPECT_TRUE(IsShown(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE) &&
                !IsShown(FieldMsgNo::ITEM_HELP_MENU_MSG_ALCHEMY_METHOD_TITLE));
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(ItemSynthesis, CanBeUsedWithKeyboard) {
    Walk();
    SceneSlot<ItemSynthesisMenuMain>& slot = main->field->sceneList.itemSynthesisMenu;
    // The test starts the menu from its scene slot instead of calling OpenMenu, since it has to
    // pass the keyboard type itself.
    KeyedMenu<ItemSynthesisMenuMain> menu(slot, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Await(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE);
    menu.Press(engine::KeyCode::RightArrow);
    menu.Press(engine::KeyCode::Return); // moves from the slots to the recipes
    menu.Press(engine::KeyCode::X);
    EXPECT_TRUE(IsShown(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
    menu.Press(engine::KeyCode::Escape);
    menu.Press(engine::KeyCode::Return);
    menu.Press(engine::KeyCode::Return); // confirms an amount of one
    menu.Await(costTitle);
    menu.Press(engine::KeyCode::Return);
    menu.Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
    menu.Press(engine::KeyCode::Return);
    menu.Await(ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_SHORTENING);
    EXPECT_EQ(Count(world::Salve), 8);
    // Two presses are needed because the focus went one level down, from the slots to the recipes.
    // The updates then give the menu time to close.
    menu.Press(engine::KeyCode::Escape);
    menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
