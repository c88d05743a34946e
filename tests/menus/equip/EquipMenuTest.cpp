/*
 * Plays the equipment, dyeing and adjustment screens by tapping texts and fixed positions, then
 * compares three views of the result: the client's save data, the records in the server's database
 * and the character's model. The client shows some changes as previews before the server has
 * stored them, so the tests wait for a record or a button where the difference matters. Several
 * tests edit the database directly and call ComeBack so that the client takes over the changes, or
 * skip that call so that client and server disagree.
 */
#include "character/avatar/CharacterAvatarData.h"
#include "character/model/ModelObject.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/ConfigTypes.h"
#include "core/const/EquipmentTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "engine/net/RealtimePeer.h"
#include "field/Guest.h"
#include "menus/MenuFixture.h"
#include "net/message/item/RuneMessages.h"
#include "world/tables/Ids.h"

#include <string>

namespace game {
namespace {

class EquipMenu : public MenuFixture {
protected:
    EquipMenu() : MenuFixture("equip") {}

    // Needs a walking player, as the first tap is aimed at the field's menu button. The wait for
    // the adjustment entry ensures that the side menu is there before the wanted screen is tapped.
    void OpenScreen(const Label& screen) {
        TapAt(44, 312); // opens the main menu
        TapText(FieldMsgNo::SIDE_MENU_MAIN_CHARACTER);
        Await(StatusMenuMsgNo::STATUS_SIDE_MENU_AVATAR_ADJUST);
        Tap(screen);
    }
    // For slots, list entries and arrows, which are reached by position instead of by text. The 30
    // skipped steps let the screen react before the next tap or check.
    void ChooseAt(float x, float y) {
        TapAt(x, y);
        driver->Skip(30);
    }
    const SaveData& GetSave() const { return *main->field->fieldContext.saveData; }
    // Reads the client's own data, where 0 means an empty slot. A previewed item is reported too,
    // so this alone doesn't prove that the server has stored a change.
    std::int64_t GetWorn(EquipsIndex slot) const {
        return GetSave().GetPlayer().status->equipData.GetItemUniqueId(slot);
    }
};

TEST_F(EquipMenu, EquippedDyedAndMovedSwordIsSaved) {
    Walk();
    OpenScreen(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP);
    Picture("list");
    ChooseAt(930, 278); // selects the second item
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    const std::int64_t sword = Find(world::IronSword)->uniqueId;
    // Selecting the sword can already put its id in the slot as a preview. The button for taking
    // it off is awaited too, as the sign that it is really equipped.
    Wait([&] {
        return GetWorn(EquipsIndex::MainWeapon) == sword && IsShown(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETTACH_BUTTON);
    });

    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETAIL_BUTTON);
    Picture("details");
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DYEING_BUTTON);
    ChooseAt(800, 250); // previews the first dye
    Picture("dyes");
    constexpr world::Item violetDye{world::FirstDye + 5};
    EXPECT_TRUE(IsShown(violetDye));
    // The dye is taken from the client's bag while the list shows it, so the list has to notice
    // the change without being reopened.
    GetInventory().bag.RemoveItem(Find(violetDye)->uniqueId);
    driver->Skip(10);
    EXPECT_FALSE(IsShown(violetDye));
    ChooseAt(800, 250);
    // A preview is written into the item's own colours, so the red part 0xD2 of the first dye can
    // be read here although nothing has been confirmed.
    EXPECT_EQ(Find(world::IronSword)->dyeingColors[0].r, 0xD2);
    ChooseAt(828, 687); // returns to the previous page
    driver->Skip(60);
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DYEING_BUTTON);
    // Going back has to undo the preview, so the red part must differ from 0xD2 again when the
    // page is reopened.
    EXPECT_NE(Find(world::IronSword)->dyeingColors[0].r, 0xD2) << "It was only tried.";
    ChooseAt(1175, 224);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // Wait until the server has stored the colour. The client is paused meanwhile, and is notified of the used dye
    // afterwards.
    WaitForRecord(server::bagShelf, sword, [](const ItemDataPacketParameter& item) {
        // An item that has no stored colours has an empty Custom, so this is checked before the
        // first entry is read. SubColor starts with the red part of the first colour.
        return !item.Custom.empty() && item.Custom[0].SubColor.at(0) == 0xD2;
    });
    Wait([&] { return Find(world::FirstDye)->stack == 1; });
    driver->Skip(60);
    Tap(main->field->fieldContext.messageResource->statusMenuMessage.GetMessage(
        StatusMenuMsgNo::EQUIP_DETAIL_MENU_DYEING_BUTTON));
    ChooseAt(1175, 224); // the same dye, which isn't used up
    driver->Skip(60);
    EXPECT_EQ(Find(world::FirstDye)->stack, 1);

    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ADJUST_BUTTON); // opens the adjustment screen
    ChooseAt(235, 215);
    Picture("place");
    for (int i = 0; i < 5; ++i)
        ChooseAt(1220, 236); // moves the weapon with an arrow button
    Picture("moved");
    // The five taps together must move the sword by more than 0.0005. The same limit is used again
    // after ComeBack to show that the position was kept.
    EXPECT_GT(Find(world::IronSword)->accessoryPosition.x, 0.0005f);
    // The position is confirmed before the screen is left, because the checks after ComeBack
    // expect it to be stored.
    Tap(StatusMenuMsgNo::EQUIP_ADJUST_DECISION_BUTTON);
    Tap(backText);
    Wait([&] { return IsWalking(); });

    ComeBack();
    EXPECT_EQ(GetWorn(EquipsIndex::MainWeapon), sword);
    EXPECT_EQ(Find(world::IronSword)->dyeingColors[0].r, 0xD2);
    EXPECT_GT(Find(world::IronSword)->accessoryPosition.x, 0.0005f);
    EXPECT_TRUE(main->field->leaderCharacter->modelObject->HasWeapon(0));
}

// The player and the partner use the same items, and some items are removed while the menu shows them.
TEST_F(EquipMenu, ListFollowsChangedItems) {
    Walk();
    OpenScreen(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP);
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    const std::int64_t wooden = Find(world::WoodenSword)->uniqueId;
    Wait([&] { return GetWorn(EquipsIndex::MainWeapon) == wooden; });
    ChooseAt(305, 100); // selects the partner
    driver->Skip(60);
    ChooseAt(805, 278);
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    // The player is wearing this sword, so handing it to the partner has to be confirmed first.
    Await(StatusMenuMsgNo::STATUS_MENU_MSG_ALERT_PLAYER_EQUIP);
    Picture("question");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // Both characters are checked together: the sword must leave the player's slot and arrive in
    // the partner's, as one item can't be worn twice.
    Wait([&] {
        return GetWorn(EquipsIndex::MainWeapon) == 0 &&
               GetSave().GetPartner().status->equipData.GetItemUniqueId(EquipsIndex::MainWeapon) == wooden;
    });

    driver->Skip(60);
    ChooseAt(655, 320); // selects an accessory slot
    Picture("accessory");
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETAIL_BUTTON);
    EXPECT_TRUE(IsShown(closeText));
    // Removes the charm while its details are open. The screen then has to fall back to the empty
    // list, and without a selected item it must not offer to equip anything.
    GetInventory().bag.RemoveItem(Find(world::BellCharm)->uniqueId);
    driver->Skip(60);
    EXPECT_TRUE(IsShown(StatusMenuMsgNo::EQUIP_LIST_MENU_EMPTY));
    EXPECT_FALSE(IsShown(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON));

    Tap(StatusMenuMsgNo::EQUIP_LIST_MENU_SUB_TAB);
    ChooseAt(930, 278); // the second item, as the partner has equipped the first one
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    // The second set of equipment is kept apart in subEquipData but uses the same slot numbers, so
    // this main weapon doesn't replace the one in equipData.
    Wait([&] { return GetSave().GetPartner().status->subEquipData.GetItemUniqueId(EquipsIndex::MainWeapon) != 0; });
    Picture("sub");
    Tap(StatusMenuMsgNo::STATUS_SIDE_MENU_AVATAR_EQUIP);
    Picture("look");
    Tap(StatusMenuMsgNo::EQUIP_LIST_MENU_DRESSER_TAB);
    Await(StatusMenuMsgNo::EQUIP_LIST_MENU_EMPTY_DRESSER);

    Tap(StatusMenuMsgNo::STATUS_SIDE_MENU_AVATAR_ADJUST);
    ChooseAt(235, 215);
    Tap(StatusMenuMsgNo::STATUS_MENU_MSG_ADJUST_TAB_STANDARD_POSITION);
    Tap(StatusMenuMsgNo::STATUS_MENU_MSG_ADJUST_STANDARD_POSITION_HEAD);
    Picture("bones");
    EXPECT_TRUE(IsShown(StatusMenuMsgNo::EQUIP_ADJUST_CANCEL_BUTTON));
    // The sword being adjusted disappears while the list of bones is open, so the screen has to
    // replace its controls with the empty text.
    GetInventory().bag.RemoveItem(wooden);
    driver->Skip(30);
    EXPECT_TRUE(IsShown(StatusMenuMsgNo::EQUIP_ADJUST_EMPTY));
}

// Unequipping weapons also resets their appearance, if it is that of other items. To test both hands, a rune lets the
// partner wield two swords.
TEST_F(EquipMenu, UnequippedWeaponsResetTheirAppearance) {
    Walk();
    const std::int32_t partner = GetSave().GetPartner().id;
    // The swords are items the player already owns, whereas the ids of the looks are made up and
    // get their records in the loop below.
    const std::int64_t swords[] = {Find(world::WoodenSword)->uniqueId, Find(world::IronSword)->uniqueId},
                       looks[] = {777'001, 777'002};
    for (const std::int64_t look : looks)
        ChangeRecord(server::bagShelf, look, [=](ItemDataPacketParameter& item) {
            // The id inside the record repeats the key it is stored under, so that the equipment
            // lists below can refer to it.
            item.itemUniqueId = look;
            item.itemId = world::IronSword;
            item.itemStack = 1;
        });
    ChangeRecord(server::statusShelf, partner, [&](PlayerStatusPacket& status) {
        RuneParameter& rune = status.runeParam.emplace();
        rune.RuneId = world::OakRune;
        rune.Level = 1;
        rune.EquippedCharacterId = partner;
        rune.LearnSkillIds = {710, 711};
        for (std::size_t hand = 0; hand < 2; ++hand) {
            // The stored list may be shorter than the number of slots, so it is extended before
            // being indexed. In the second round the size already fits and nothing changes.
            status.avatarEquipItemUniqueIds.resize(static_cast<std::size_t>(EquipsIndex::Max));
            status.equipItemUniqueIds[hand] = swords[hand];
            status.avatarEquipItemUniqueIds[hand] = looks[hand];
        }
    });
    // The edits above went into the database, so the client has to load them before the menu can
    // show two swords with other looks.
    ComeBack();
    OpenScreen(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP);
    ChooseAt(305, 100); // selects the partner
    driver->Skip(60);
    Picture("two_looks");
    // A single tap and a single confirmation have to empty both hands, along with the looks that
    // belong to them.
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETTACH_BUTTON);
    EXPECT_TRUE(IsShown(StatusMenuMsgNo::STATUS_MENU_MSG_ALERT_REMOVE_WEAPON));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // The stored status is read just once below, without polling, so the exchange with the server
    // has to be over by then.
    Settle();
    const PlayerStatusPacket kept = GetStoredStatus(partner);
    const CharacterStatus& status = *GetSave().GetPartner().status;
    for (const EquipsIndex hand : {EquipsIndex::MainWeapon, EquipsIndex::SubWeapon}) {
        EXPECT_EQ(kept.equipItemUniqueIds.at(static_cast<std::size_t>(hand)), 0);
        EXPECT_EQ(kept.avatarEquipItemUniqueIds.at(static_cast<std::size_t>(hand)), 0);
        EXPECT_EQ(status.avatarData.GetItemUniqueId(hand), 0);
    }
    // This is the title shown when the server refuses a change, so its absence means that the
    // request was accepted.
    EXPECT_FALSE(IsShown(StatusMenuMsgNo::EQUIP_TEMPLATE_CONFIRM_FAILURE_APPLY_TITLE));
}

TEST_F(EquipMenu, ServerErrorsAreShown) {
    Walk();
    // Deletes the sword in the database but not in the client's bag. The menu therefore still
    // offers it, and the refusal has to come from the server.
    server::Store(services / "characters.db")
        .Remove(server::bagShelf, GetSave().GetPlayer().id, Find(world::WoodenSword)->uniqueId);
    OpenScreen(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP);
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    Await(StatusMenuMsgNo::EQUIP_TEMPLATE_CONFIRM_FAILURE_APPLY_TITLE);
    Picture("refused");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);

    ChooseAt(930, 278);
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    const std::int64_t sword = Find(world::IronSword)->uniqueId;
    Wait([&] {
        return GetWorn(EquipsIndex::MainWeapon) == sword && IsShown(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETTACH_BUTTON);
    });
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETAIL_BUTTON);
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DYEING_BUTTON);
    // The dye is deleted after the client has loaded it, so the client still lets the player
    // confirm a colour that the server can't accept.
    server::Store(services / "characters.db")
        .Remove(server::bagShelf, GetSave().GetPlayer().id, Find(world::FirstDye)->uniqueId);
    ChooseAt(1175, 224);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Settle();
    ChooseAt(828, 687); // returns to the previous page
    // A colour must be stored and must differ from the dye's. Requiring an entry keeps a record
    // without colours from passing as a refused dye.
    WaitForRecord(server::bagShelf, sword, [](const ItemDataPacketParameter& item) {
        return !item.Custom.empty() && item.Custom[0].SubColor.at(0) != 0xD2;
    });
    EXPECT_NE(Find(world::IronSword)->dyeingColors[0].r, 0xD2);
}

TEST_F(EquipMenu, LostConnectionKeepsEquipment) {
    Walk();
    OpenScreen(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP);
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    const std::int64_t wooden = Find(world::WoodenSword)->uniqueId, iron = Find(world::IronSword)->uniqueId;
    // The wooden sword must be equipped before the connection is lost, as it is what the player
    // should get back.
    Wait([&] { return GetWorn(EquipsIndex::MainWeapon) == wooden; });
    driver->Skip(60);
    ChooseAt(930, 278);
    EXPECT_EQ(GetWorn(EquipsIndex::MainWeapon), iron); // a preview that the server hasn't stored
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    Wait([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // Waiting for walking to stop comes first. Otherwise the next wait could pass on the state
    // before the reconnection, and the sword would be checked too early.
    Wait([&] { return !IsWalking(); });
    Wait([&] { return IsWalking(); });
    // The preview of the iron sword is dropped, and the slot returns to the last weapon that was
    // equipped before the disconnection.
    EXPECT_EQ(GetWorn(EquipsIndex::MainWeapon), wooden);
    OpenScreen(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP);
    EXPECT_TRUE(IsShown(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETTACH_BUTTON));
}

TEST_F(EquipMenu, DyesAndPositionsOfOtherPlayersAreShown) {
    Walk();
    Guest tom(world, "tom");
    ItemDataPacketParameter blade;
    blade.itemUniqueId = 777'001;
    blade.itemId = Find(world::IronSword)->itemId;
    blade.itemStack = 1;
    // The guest must own the blade on the server before asking to equip it, so the record is
    // stored before the requests are sent.
    server::Store(services / "characters.db").Put(server::bagShelf, tom.id, blade.itemUniqueId, blade);
    UniqueItemData sword;
    // Built from the same packet, so the item that the guest equips and customizes has the id of
    // the stored record.
    sword.FromPacket(blade);
    sword.dyeingColors[0] = {0xD2, 0x20, 0x20, 0xFF};
    sword.accessoryPosition = {0.1f, 0, 0};
    EquipData worn(static_cast<std::size_t>(EquipsIndex::Max));
    worn.ChangeEquip(EquipsIndex::MainWeapon, sword.uniqueId);
    tom->requests.SendChangeEquip(tom.id, worn, "", tom->config);
    tom->requests.SendCustomize(sword);
    tom->Finish();

    std::shared_ptr<Character> seen;
    // The order of the conditions matters: the character can be null until the client knows the
    // guest, and the model is examined after it is reported ready.
    Wait([&] {
        seen = main->field->fieldContext.characterManager->GetUserById(tom.id);
        return seen && seen->IsModelReady() &&
               seen->modelObject->HasWeapon(0) && // the sword appears later than the dye
               seen->avatarData->GetHumanAvatar()->mainWeapon.subColors[0] == sword.dyeingColors[0];
    });
    driver->Skip(60);
    Picture("other");
    // The 0.1 sent as the item's position has to arrive unchanged as the position of the sheathed
    // weapon on the other player's model.
    EXPECT_FLOAT_EQ(seen->modelObject->GetWeapon(0).fieldSheatheWeapon.position.x, 0.1f);
}

TEST_F(EquipMenu, WarehouseItemsCanBeWornAndThoseInTheBagLocked) {
    Walk();
    constexpr std::int64_t greatsword = 900'001, shield = 900'002;
    const std::int32_t player = GetSave().GetPlayer().id;
    GiveItem(shield, world::OakShield, 1);
    // This item goes to the storage shelf, while the shield is given to the player and worn, so
    // the first equip has to reach beyond the bag.
    ChangeRecord(server::storageShelf, greatsword, [](ItemDataPacketParameter& item) {
        item.itemUniqueId = greatsword;
        item.itemId = world::Greatsword;
        item.itemStack = item.buildup = 1;
    });
    ChangeRecord(server::statusShelf, player,
                 [](PlayerStatusPacket& status) { status.equipItemUniqueIds[1] = shield; });
    ComeBack();
    OpenScreen(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP);
    // Unlike GetWorn, this reads the status stored by the server, so previews don't count. Index 0
    // is the main hand and index 1 the other one.
    const auto getWorn = [&](std::size_t hand) { return GetStoredStatus(player).equipItemUniqueIds.at(hand); };
    Tap(StatusMenuMsgNo::EQUIP_LIST_MENU_CHANGE_INVENTORY_CURRENT_BAG);
    Picture("warehouse");
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    Wait([&] { return getWorn(0) == greatsword; });
    // The shield was put in this hand before the menu opened, so 0 shows that equipping the
    // greatsword took it off.
    EXPECT_EQ(getWorn(1), 0) << "It needs both hands.";

    Tap(StatusMenuMsgNo::EQUIP_LIST_MENU_CHANGE_INVENTORY_CURRENT_WAREHOUSE);
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    Wait([&] { return getWorn(0) != greatsword; });
    // The test doesn't assume which sword the list offers. It reads the id back, because the lock
    // is checked on that item's record.
    const std::int64_t sword = getWorn(0);
    Pass();
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETAIL_BUTTON);
    const engine::Vector2 dyeing = *FindText(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DYEING_BUTTON);
    // The same button is tapped twice: the first tap must store a locked item and the second an
    // unlocked one.
    for (const bool isLocked : {true, false}) {
        // The position is measured from the dyeing button's text: 460 to the left and 31 up.
        driver->Tap({dyeing.x - 460, dyeing.y - 31}); // the lock has no text
        Pass(45);
        Picture("lock");
        WaitForRecord(server::bagShelf, sword, [=](const auto& item) { return item.Locked == isLocked; });
        Pass();
    }
}

TEST_F(EquipMenu, SortsItemsAndDyesTheChosenColour) {
    constexpr std::int64_t tunic = 900'001;
    Walk();
    GiveItem(tunic, world::TravelTunic, 1);
    // Index 3 is the upper body slot that is chosen later in this test, so the tunic is already
    // worn when its details are opened.
    ChangeRecord(server::statusShelf, GetSave().GetPlayer().id,
                 [](PlayerStatusPacket& status) { status.equipItemUniqueIds.at(3) = tunic; });
    ComeBack();
    OpenScreen(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP);
    ChooseAt(655, 215); // selects the slot for headgear
    EXPECT_TRUE(IsShown(world::StrawHat));
    Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
    Tap(FieldMsgNo::FIELD_MSG_ITEM_SORT_RARE_RANK_DESC);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    ChooseAt(805, 278); // selects the first item
    Picture("sorted");
    // Sorting by descending rarity has to bring the pin to the front, so selecting the first entry
    // now shows it.
    EXPECT_TRUE(IsShown(world::MoonbellPin));

    ChooseAt(232, 425); // selects the slot for the upper body
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETAIL_BUTTON);
    Picture("two_colours");
    // Remembers the colours from before, to show at the end that dyeing the second one leaves the
    // first alone.
    const auto before = Find(world::TravelTunic)->dyeingColors;
    ChooseAt(1220, 245); // dyes the second colour
    ChooseAt(1175, 224);
    Picture("second_dye");
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    WaitForRecord(server::bagShelf, tunic, [](const ItemDataPacketParameter& item) {
        // A colour takes four values, so the first one fills indexes 0 to 3 and the red part of
        // the second is at index 4.
        return !item.Custom.empty() && item.Custom[0].SubColor.at(4) == 0xD2;
    });
    EXPECT_EQ(Find(world::TravelTunic)->dyeingColors[0], before[0]);
}

TEST_F(EquipMenu, HeadgearIsHiddenForOneCharacter) {
    Walk();
    OpenScreen(StatusMenuMsgNo::STATUS_SIDE_MENU_AVATAR_EQUIP);
    const auto getVisible = [&] { return GetSave().configData.GetHeadAvatarVisibleType(); };
    // The later values depend on this start: from visible for both, hiding one character's
    // headgear after the other passes through a single intermediate value.
    ASSERT_EQ(getVisible(), VisibleHeadAccessoryType::Visible);
    ChooseAt(305, 100); // selects the partner
    Pass();
    Tap(StatusMenuMsgNo::STATUS_MENU_MSG_EQUIP_HEAD_ON);
    // Hiding the partner's headgear leaves just the player's visible. Hiding that one as well has
    // to give Invisible.
    EXPECT_EQ(getVisible(), VisibleHeadAccessoryType::VisiblePlayer);
    ChooseAt(217, 100);
    Pass();
    Tap(StatusMenuMsgNo::STATUS_MENU_MSG_EQUIP_HEAD_ON);
    EXPECT_EQ(getVisible(), VisibleHeadAccessoryType::Invisible);
}

} // namespace
} // namespace game
