/*
 * Tests the wardrobe: storing items in it, the reasons for refusing them, the limit on equal
 * items, and wearing stored appearances. Tests tap through the menus, or steer a DresserMenuMain
 * by keyboard with KeyedMenu. To set up a case, some tests put items only into the client's bag,
 * while those that really store an item wait for the result before they go on. Storing takes an
 * item out of the bag, but looks and saved sets still refer to it by the same unique ID.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/EquipmentTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/DresserMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "menus/MenuFixture.h"
#include "menus/dresser/DresserMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/auth/Authenticate.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "world/tables/Ids.h"

#include <string>

namespace game {
namespace {

class DresserMenu : public MenuFixture {
protected:
    DresserMenu() : MenuFixture("dresser") {}

    void TapRow(const Label& name) { // taps the button of this row
        // Has to come first, as FindText gives nothing to dereference while the name isn't shown.
        // The button is at x = 600, and its y is 42 less than that of the name: a name at y = 300
        // leads to a tap at y = 258.
        Await(name);
        driver->Tap({600, FindText(name)->y - 42});
        Pass(45);
    }
};

TEST_F(DresserMenu, StoredItemsCanBeWorn) {
    Walk();
    main->field->sceneDirector.TransitionDresserMenu();
    Await(DresserMsgNo::DRESSER_MENU_TITLE);
    Pass();
    Picture("list");
    TapText(world::IronSword); // previews the sword
    Pass(200);
    Picture("preview");
    TapRow(world::IronSword);
    Pass();
    TapRow(world::WoodenSword);
    Picture("chosen");
    // Counted before the trade. The first storage takes one sword from the bag, and the refused
    // second one takes none: of two swords, one is left after both attempts.
    const std::int32_t woodenSwords = Count(world::WoodenSword);
    Tap(DresserMsgNo::DRESSER_MENU_DECISION);
    Picture("confirm");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Picture("trade");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(DresserMsgNo::DRESSER_MENU_POPUP_TITLE_COMPLETE);
    EXPECT_EQ(Count(world::IronSword), 0);
    EXPECT_EQ(Count(world::WoodenSword), woodenSwords - 1);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    if (woodenSwords > 1) { // each appearance can be stored only once
        TapRow(world::WoodenSword);
        Tap(DresserMsgNo::DRESSER_MENU_DECISION);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Await(DresserMsgNo::DRESSER_MENU_POPUP_TITLE_REGISTERED);
        Picture("registered");
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        EXPECT_EQ(Count(world::WoodenSword), woodenSwords - 1);
    }
    TapText(closeText);
    Wait([&] { return IsWalking(); });
}

TEST_F(DresserMenu, ExplainsWhyItemsCannotBeStored) {
    Walk();
    ItemBag& bag = GetInventory().bag;
    bag.items.clear();
    // Returns the new last entry of the bag, so that callers can give it the property that matters
    // for their case. The unique ID is derived from the kind, so adding one kind twice would give
    // two items the same ID.
    const auto add = [&](std::int32_t kind) -> UniqueItemData& { // only on the client
        ItemDataPacketParameter packet;
        packet.itemUniqueId = 900'000 + kind;
        packet.itemId = kind;
        packet.itemStack = packet.buildup = 1;
        bag.AddItem(packet);
        return *bag.items.back();
    };
    add(world::IronSword).itemSlotDatas.resize(1);
    bag.items.back()->itemSlotDatas[0].uniqueId = 5; // a core
    // The hat is worn by the partner and not by the player, and it has to be refused all the same.
    GetPartner().equipData.ChangeEquip(EquipsIndex::Head, add(world::StrawHat).uniqueId);
    add(world::OakShield).recycleAbilities.resize(1);
    add(world::Dagger).buildup = 2;
    main->field->sceneDirector.TransitionDresserMenu();
    Await(DresserMsgNo::DRESSER_MENU_TITLE);
    Pass();
    for (const auto& [item, reason] : {std::pair{world::IronSword, DresserMsgNo::DRESSER_MENU_POPUP_MSG_CORE},
                                       {world::StrawHat, DresserMsgNo::DRESSER_MENU_POPUP_MSG_EQUIP},
                                       {world::OakShield, DresserMsgNo::DRESSER_MENU_POPUP_MSG_RECYCLE_ABILITY}}) {
        TapRow(item);
        EXPECT_TRUE(IsShown(reason)) << item;
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    }
    // Unlike the items above, the dagger can be selected. The question about its level comes only
    // with the decision.
    TapRow(world::Dagger);
    Tap(DresserMsgNo::DRESSER_MENU_DECISION);
    EXPECT_TRUE(IsShown(DresserMsgNo::DRESSER_MENU_POPUP_MSG_CONFIRM_BUILDUP)) << "The dresser doesn't keep its level.";
}

// The wardrobe takes as many of a kind as a character can wear.
TEST_F(DresserMenu, LimitsEqualItemsToThoseWornAtOnce) {
    Walk();
    ItemBag& bag = GetInventory().bag;
    for (const auto& [item, most] : {std::pair{world::BellCharm, 3}, {world::StrawHat, 1}}) {
        bag.items.clear();
        // Adds one item more than the limit. For the charms, i runs from 0 to 3, which makes four
        // items with the IDs 900'000 to 900'003.
        for (std::int32_t i = 0; i <= most; ++i) { // only on the client
            ItemDataPacketParameter packet;
            packet.itemUniqueId = 900'000 + i;
            packet.itemId = item;
            packet.itemStack = packet.buildup = 1;
            bag.AddItem(packet);
        }
        // Each kind gets a menu of its own, which is destroyed at the end of the pass, before the
        // next pass clears the bag.
        KeyedMenu<DresserMenuMain> menu(main->field->sceneList.dresserMenu, *this);
        menu->Start(main->field->fieldContext, InputControlType::Keyboard);
        menu.Await(DresserMsgNo::DRESSER_MENU_TITLE);
        for (std::int32_t i = 0; i <= most; ++i) {
            // Checked before each press, so the message must stay away while the permitted number
            // is selected. Only the last press, the fourth for the charms, may bring it up.
            EXPECT_FALSE(IsShown(DresserMsgNo::DRESSER_MENU_POPUP_MSG_SELECTED)) << item << ' ' << i;
            menu.Press(engine::KeyCode::Return, engine::KeyCode::DownArrow);
        }
        Picture("limit");
        EXPECT_TRUE(IsShown(DresserMsgNo::DRESSER_MENU_POPUP_MSG_SELECTED)) << item;
    }
}

// While the menu for sorting and filtering is open, only its list accepts input.
TEST_F(DresserMenu, MouseSelectsSortOrFilter) {
    Walk();
    KeyedMenu<DresserMenuMain> menu(main->field->sceneList.dresserMenu, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Await(DresserMsgNo::DRESSER_MENU_TITLE);
    menu.Press(engine::KeyCode::X);
    Picture("keys_sort_or_filter");
    driver->Tap({420, 572}); // the first item; a button below the list has the same text
    menu.Update(60);
    Picture("keys_sort");
    EXPECT_TRUE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_CANCEL));
}

// Appearances from the wardrobe and from saved sets persist across logins, although the client only downloads the
// wardrobe's contents when a menu needs them.
TEST_F(DresserMenu, AppearancesPersistAcrossLogins) {
    Walk();
    // Follows the unique ID of the worn head item to the item's data and returns its kind, or 0 if
    // there is none. Once the hat is in the wardrobe, the client must know the wardrobe's contents
    // to find it, so the ID alone is not enough.
    const auto getHat = [&] {
        const FieldContext& context = main->field->fieldContext;
        const CharacterData& player = context.saveData->GetPlayer();
        const ItemData* const item = CharacterStatusUtil::GetEquipItemData(
            player.status->avatarData.GetItemUniqueId(EquipsIndex::Head), EquipsIndex::Head,
            context.userData->inventory, player.inventory, *context.masterDatas);
        return item ? item->id : 0;
    };
    const auto openLooks = [&] {
        TapAt(44, 312); // opens the main menu
        Tap(FieldMsgNo::SIDE_MENU_MAIN_CHARACTER);
        Tap(StatusMenuMsgNo::STATUS_SIDE_MENU_AVATAR_EQUIP);
        Pass();
    };
    const auto openHats = [&] {
        Tap(StatusMenuMsgNo::EQUIP_LIST_MENU_DRESSER_TAB);
        TapAt(655, 215);
        Pass();
    };
    const auto loginAnew = [&] {
        TapAt(64, 43); // closes all menus
        Wait([&] { return IsWalking(); });
        main->field->Logout();
        Wait([&] { return main->GetState() == GameMain::StateId::Title; });
        Walk();
    };
    const auto hat = main->field->fieldContext.userData->inventory.bag.GetItemDataByMstId(world::StrawHat);
    // Moves the hat by a request instead of through the menu. Once the bag holds no more hats, the
    // wardrobe is the only place from which this one can be worn.
    main->field->fieldContext.sendBuffer->SendItemDresserMoveReq({hat->uniqueId, hat->uniqueId, 1});
    Wait([&] { return Count(world::StrawHat) == 0; });
    openLooks();
    openHats();
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    // Waits for the look as well as for the button, because the next taps save the current look as
    // a set, which needs to include the hat.
    Wait([&] { return getHat() == world::StrawHat && IsShown(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETTACH_BUTTON); });
    Picture("worn");
    Tap(StatusMenuMsgNo::AVATAR_TEMPLATE_OPEN_BUTTON);
    Tap(StatusMenuMsgNo::AVATAR_TEMPLATE_ITEM_BUTTON_ADD);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    loginAnew();
    // No menu has been opened since the login, so the wardrobe's contents must have been fetched
    // for the look alone.
    EXPECT_EQ(getHat(), world::StrawHat);

    openLooks();
    openHats();
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETTACH_BUTTON);
    Await(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON); // the hat can be put on again
    loginAnew();
    EXPECT_EQ(getHat(), 0);
    openLooks();
    Tap(StatusMenuMsgNo::AVATAR_TEMPLATE_OPEN_BUTTON);
    Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_EQUIP); // selects the set
    Picture("looks");
    Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_EQUIP);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return getHat() == world::StrawHat; });
    Pass();
    Picture("look_worn");
    loginAnew();
    EXPECT_EQ(getHat(), world::StrawHat);
}

// The set was saved before its item went into the wardrobe, from which both characters can wear it.
TEST_F(DresserMenu, SavedAppearanceCanBeWornByBothCharacters) {
    Walk();
    const FieldContext& context = main->field->fieldContext;
    const std::int32_t player = context.saveData->GetPlayer().id, partner = context.saveData->GetPartner().id;
    // Remembered now, since the bag can no longer be searched for the hat once it is in the
    // wardrobe.
    const std::int64_t hat = context.userData->inventory.bag.GetItemDataByMstId(world::StrawHat)->uniqueId;
    const auto getHat = [&](std::int32_t id) { return GetStoredStatus(id).avatarEquipItemUniqueIds.at(2); };
    const auto wear = [&](std::int64_t id) {
        // A copy of the present look in which only the head item changes, so the other slots are
        // kept. An ID of 0 takes the hat off.
        EquipData looks = GetPlayer().avatarData;
        looks.ChangeEquip(EquipsIndex::Head, id);
        context.sendBuffer->SendChangeAvatarEquip(player, looks, context.authenticate->GetAuthToken(),
                                                  *context.gameConfigData);
    };
    wear(hat);
    // The order matters: the set is saved while the hat is worn, and the hat is taken off before
    // it is moved.
    context.sendBuffer->SendSaveEquipTemplate(0, "hat", EquipTemplateSaveSource::Player, EquipTemplateType::Avatar);
    wear(0);
    context.sendBuffer->SendItemDresserMoveReq({hat, hat, 1});
    Wait([&] { return Count(world::StrawHat) == 0; });

    TapAt(44, 312); // opens the main menu
    Tap(FieldMsgNo::SIDE_MENU_MAIN_CHARACTER);
    Tap(StatusMenuMsgNo::STATUS_SIDE_MENU_AVATAR_EQUIP);
    for (const std::int32_t id : {player, partner}) {
        if (id == partner)
            TapAt(303, 100);
        Pass(60);
        Tap(StatusMenuMsgNo::AVATAR_TEMPLATE_OPEN_BUTTON);
        Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_EQUIP); // selects the set
        Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_EQUIP);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Wait([&] { return getHat(id) == hat; });
        Pass(60);
    }
    Picture("both");
    EXPECT_EQ(getHat(player), hat);

    TapAt(802, 665); // back to the current equipment
    Pass(45);
    Tap(StatusMenuMsgNo::EQUIP_LIST_MENU_DRESSER_TAB);
    TapAt(655, 215);
    Pass(45);
    Picture("both_hats");
    // The partner is still selected after the loop, so this may take off the partner's hat only.
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETTACH_BUTTON);
    Wait([&] { return getHat(partner) == 0; });
    EXPECT_EQ(getHat(player), hat);
}

} // namespace
} // namespace game
