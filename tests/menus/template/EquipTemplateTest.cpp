/*
 * Saves sets of equipment, appearance and runes, then equips, previews, renames, moves and deletes
 * them through the character menu. The tests usually save a set, take the items off and load the
 * game again, so that the items can come back only from the saved set. Checks compare the client's
 * state with the status stored by the server, because a change can show up in one before the
 * other. Many taps go to fixed positions, so the helpers and tests wait until a screen has settled
 * before they go on.
 */
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/quest/QuestEventManager.h"
#include "data/player/status/CharacterStatus.h"
#include "menus/MenuFixture.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "net/message/item/RuneMessages.h"
#include "world/tables/Ids.h"

#include <string>

namespace game {
namespace {

class EquipTemplates : public MenuFixture {
protected:
    // Expects the player to be walking with no menu open. The partner has to be chosen on the
    // equipment screen before the sets are opened, as the sets shown belong to the selected
    // character. The Add button tells that the list is ready.
    void OpenSets(const Label& screen, const Label& sets, bool ofPartner = false) {
        TapAt(44, 312); // opens the main menu
        Tap(FieldMsgNo::SIDE_MENU_MAIN_CHARACTER);
        Tap(screen);
        if (ofPartner) {
            TapAt(303, 100);
            driver->Skip(60);
        }
        Tap(sets);
        Await(StatusMenuMsgNo::AVATAR_TEMPLATE_ITEM_BUTTON_ADD);
    }
    // Closes just the list of sets. The equipment screen below stays open and can be used after
    // the pause.
    void CloseSets() {
        TapAt(802, 665);
        driver->Skip(45);
    }
    // Looks up the worn item in the client's own data, through the inventory and the item tables.
    // An empty string means that the slot holds nothing, so a test can wait for a name to appear.
    std::string GetWorn(EquipsIndex slot) const {
        const FieldContext& context = main->field->fieldContext;
        const ItemData* const item = context.saveData->GetPlayer().status->equipData.GetItemData(
            slot, context.userData->inventory, *context.masterDatas);
        return item ? item->name : "";
    }
};

TEST_F(EquipTemplates, SavedSetCanBeEquippedAfterARestart) {
    Walk();
    TapAt(44, 312);
    Tap(FieldMsgNo::SIDE_MENU_MAIN_CHARACTER);
    Tap(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP);
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON); // equips the first weapon of the list
    // The status and the button are updated separately, and the next steps need both: the name of
    // the weapon and a screen that has finished equipping it.
    Wait([&] {
        return !GetWorn(EquipsIndex::MainWeapon).empty() && IsShown(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETTACH_BUTTON);
    });
    const std::string weapon = GetWorn(EquipsIndex::MainWeapon);
    Picture("template_equipment");
    Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_OPEN_BUTTON);
    Tap(StatusMenuMsgNo::AVATAR_TEMPLATE_ITEM_BUTTON_ADD);
    Picture("template_save");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("template_list");
    CloseSets();
    // With the weapon taken off, the saved set is the only thing that still refers to it after the
    // restart.
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETTACH_BUTTON);
    Await(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    TapAt(64, 43); // closes all menus
    Wait([&] { return IsWalking(); });

    main->field->Logout();
    Wait([&] { return main->GetState() == GameMain::StateId::Title; });
    Walk();
    EXPECT_EQ(GetWorn(EquipsIndex::MainWeapon), "");
    const std::int32_t player = main->field->fieldContext.saveData->GetPlayer().id;
    // The stored status needs an entry for the new job before the change is requested. The set was
    // saved as a Novice, so wearing it as a Warrior has to change the job back as well.
    ChangeRecord(server::statusShelf, player, [](PlayerStatusPacket& status) {
        status.jobHistory.emplace_back().JobId = world::Warrior;
        status.jobHistory.back().JobLv = 4;
    });
    main->field->fieldContext.sendBuffer->SendChangeJob(world::Warrior);
    Wait([&] { return GetPlayer().growth.jobId == world::Warrior; });
    OpenSets(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP, StatusMenuMsgNo::EQUIP_TEMPLATE_OPEN_BUTTON);
    Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_DETAIL); // selects the set
    Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_DETAIL);
    Wait([&] { return IsPartShown(weapon + " +1"); });
    Picture("template_detail");
    // The flag is switched in the running game instead of visiting such a map. The reference
    // belongs to the current field, so it must not be used after a logout.
    bool& allowsJobChange = main->field->fieldContext.questEventManager->allowsJobChange;
    allowsJobChange = false; // some maps don't allow a job change
    Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_EQUIP);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(StatusMenuMsgNo::EQUIP_TEMPLATE_CONFIRM_DISABLE_JOB_CHANGE_BY_MAP_TITLE);
    Picture("template_job");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    // Answering No left the set unworn, so the same steps can be repeated, this time with the job
    // change allowed.
    allowsJobChange = true;
    Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_EQUIP);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return GetWorn(EquipsIndex::MainWeapon) == weapon; });
    EXPECT_EQ(GetPlayer().growth.jobId, world::Novice); // the job of the saved set
    EXPECT_EQ(GetPlayer().growth.baseLevel, 1);
    // The character on the map must take over the hit points computed for the new job and
    // equipment, and the server must have stored the job too.
    EXPECT_EQ(main->field->leaderCharacter->maxHitPoint, GetPlayer().parameter.equipParam.maxHitPoint);
    EXPECT_EQ(GetStoredStatus(player).jobId, world::Novice);
    Picture("template_worn");

    Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_DETAIL);
    Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_OVERWRITE); // the set stays selected
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_DELETE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // The only set is gone, so no Detail button may remain.
    Wait([&] { return !IsShown(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_DETAIL); });

    CloseSets();
    Tap(StatusMenuMsgNo::EQUIP_LIST_MENU_SUB_TAB);
    driver->Skip(45);
    Picture("template_sub");
    EXPECT_FALSE(IsShown(StatusMenuMsgNo::EQUIP_SUB_LIST_MENU_EMPTY));
}

TEST_F(EquipTemplates, SavedAppearanceCanBePreviewedAndEquipped) {
    Walk();
    const std::int32_t player = main->field->fieldContext.saveData->GetPlayer().id;
    // The first helper reads the client's state and the second the server's, where index 2 holds
    // the headgear. An ID of 0 means that no hat is worn. Comparing unique IDs shows that the very
    // same hat returns, not just one of its kind.
    const auto getHat = [&] { return GetPlayer().avatarData.GetItemUniqueId(EquipsIndex::Head); };
    const auto getKeptHat = [&] { return GetStoredStatus(player).avatarEquipItemUniqueIds.at(2); };
    TapAt(44, 312);
    Tap(FieldMsgNo::SIDE_MENU_MAIN_CHARACTER);
    Tap(StatusMenuMsgNo::STATUS_SIDE_MENU_AVATAR_EQUIP);
    TapAt(655, 215); // opens the headgear
    driver->Skip(45);
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    Wait([&] { return getHat() != 0 && IsShown(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETTACH_BUTTON); });
    const std::int64_t hat = getHat();
    Tap(StatusMenuMsgNo::AVATAR_TEMPLATE_OPEN_BUTTON);
    Tap(StatusMenuMsgNo::AVATAR_TEMPLATE_ITEM_BUTTON_ADD);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("look_list");
    CloseSets();
    // Closing the sets leads back to the overview of the appearance, so the headgear has to be
    // opened again.
    TapAt(655, 215);
    driver->Skip(45);
    Tap(StatusMenuMsgNo::EQUIP_DETAIL_MENU_DETTACH_BUTTON);
    Await(StatusMenuMsgNo::EQUIP_DETAIL_MENU_ATTACH_BUTTON);
    TapAt(64, 43); // closes all menus
    Wait([&] { return IsWalking(); });
    ComeBack();
    EXPECT_EQ(getHat(), 0);

    OpenSets(StatusMenuMsgNo::STATUS_SIDE_MENU_AVATAR_EQUIP, StatusMenuMsgNo::AVATAR_TEMPLATE_OPEN_BUTTON);
    Tap(StatusMenuMsgNo::AVATAR_TEMPLATE_ITEM_BUTTON_PREVIEW_TAP); // selects the set
    Tap(StatusMenuMsgNo::AVATAR_TEMPLATE_ITEM_BUTTON_PREVIEW_TAP);
    Wait([&] {
        return !IsShown(StatusMenuMsgNo::STATUS_SIDE_MENU_AVATAR_ADJUST);
    }); // the preview covers the equipment menu
    Picture("look_tried");
    // The preview changes only what is drawn. The hat must not count as worn until the set is
    // equipped.
    EXPECT_EQ(getHat(), 0);
    Tap(backText);
    Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_EQUIP);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // Waits for the server's copy first. The client's own copy is checked after the menus are
    // closed.
    Wait([&] { return getKeptHat() == hat; });
    Picture("look_worn");
    TapAt(64, 43);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(getHat(), hat);
}

// The partner's job and the ability to wield two swords depend on the partner's rune.
TEST_F(EquipTemplates, SavedSetIncludesTheRuneAndReportsMissingItems) {
    Walk();
    const std::int32_t partner = main->field->fieldContext.saveData->GetPartner().id;
    RuneParameter rune;
    rune.RuneId = world::OakRune;
    rune.Level = 1;
    rune.EquippedCharacterId = partner;
    rune.LearnSkillIds = {710, 711};
    const std::int64_t wooden = Find(world::WoodenSword)->uniqueId, iron = Find(world::IronSword)->uniqueId;
    // The rune and the partner's status are stored separately and have to agree: the rune names
    // the partner as its bearer, and the status holds the same rune. Places 0 and 1 of the
    // equipment are the first and second sword. The client loads these changes when it comes back.
    ChangeRecord(server::Shelf<RuneParameter>{"runes"}, rune.RuneId, [&](RuneParameter& kept) { kept = rune; });
    ChangeRecord(server::statusShelf, partner, [&](PlayerStatusPacket& status) {
        status.runeParam = rune;
        status.equipItemUniqueIds[0] = wooden;
        status.equipItemUniqueIds[1] = iron;
    });
    ComeBack();
    OpenSets(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP, StatusMenuMsgNo::EQUIP_TEMPLATE_OPEN_BUTTON, true);
    Tap(StatusMenuMsgNo::AVATAR_TEMPLATE_ITEM_BUTTON_ADD);
    Picture("partner_save");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("partner_list");
    TapAt(64, 43);
    Wait([&] { return IsWalking(); });

    const FieldContext& context = main->field->fieldContext;
    context.sendBuffer->SendRuneRemoveEquipRuneReq(world::OakRune, partner);
    // Taking off the rune also removes the second sword, because the partner can no longer wield
    // two. The set must therefore bring back the rune before the iron sword can be worn.
    Wait([&] { return !context.userData->runeList.IsEquip(partner); });
    EXPECT_EQ(GetStoredStatus(partner).equipItemUniqueIds[1], 0);
    OpenSets(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP, StatusMenuMsgNo::EQUIP_TEMPLATE_OPEN_BUTTON, true);
    // The first tap selects the set and the second opens its details, which offer the Equip
    // button.
    const auto wear = [&] {
        Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_DETAIL);
        Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_DETAIL);
        Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_EQUIP);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    };
    wear();
    Wait([&] { return GetPartner().equipData.GetItemUniqueId(EquipsIndex::SubWeapon) == iron; });
    EXPECT_TRUE(context.userData->runeList.IsEquip(partner));
    EXPECT_EQ(GetStoredStatus(partner).equipItemUniqueIds[1], iron);

    // Without the first sword, the second one can't be equipped.
    main->field->fieldContext.userData->inventory.bag.RemoveItem(wooden);
    // The wooden sword was removed from the client's bag alone, and the server still has it.
    // Accepting the warning about the lost item leads to a second one about the iron sword.
    // Refusing that one sends no change, so the stored first place still holds the wooden sword.
    driver->Skip(30);
    wear();
    Await(StatusMenuMsgNo::EQUIP_TEMPLATE_CONFIRM_LOST_TITLE);
    Picture("partner_lost");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(StatusMenuMsgNo::EQUIP_TEMPLATE_CONFIRM_UNSET_TITLE);
    Picture("partner_second");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    EXPECT_EQ(GetStoredStatus(partner).equipItemUniqueIds[0], wooden);
}

TEST_F(EquipTemplates, SavedSetsCanBeRenamedMovedAndDeleted) {
    Walk();
    // The sets are saved by request at places 0 to 3, which is quicker than through the menu.
    // Moving Hare to the front gives Hare, Wolf, Bears, Crane, and deleting Crane leaves the three
    // names that expectOrder checks.
    std::int32_t place = 0;
    for (const char* const name : {"Wolf", "Bear", "Crane", "Hare"})
        main->field->fieldContext.sendBuffer->SendSaveEquipTemplate(place++, name, EquipTemplateSaveSource::Player,
                                                                    EquipTemplateType::MainSub);
    Pass();
    const auto open = [&] {
        OpenSets(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP, StatusMenuMsgNo::EQUIP_TEMPLATE_OPEN_BUTTON);
    };
    const auto expectOrder = [&] {
        for (const char* const name : {"Hare", "Wolf", "Bears"})
            Await(name);
        // Heights grow upwards on the screen, so an earlier set has the larger y.
        EXPECT_GT(FindText("Hare")->y, FindText("Wolf")->y); // above it
        EXPECT_GT(FindText("Wolf")->y, FindText("Bears")->y);
        // IsShown compares whole labels, so the visible name Bears doesn't count as Bear.
        EXPECT_FALSE(IsShown("Bear") || IsShown("Crane"));
    };
    open();
    Tap("Crane");
    Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_OVERWRITE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap("Bear");
    Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_RENAME);
    TapAt(640, 356);
    Pass(30);
    Type("s"); // appends to the name
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await("Bears");
    Tap("Hare");
    Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_MOVE);
    Picture("template_move");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER); // to the first place
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap("Crane");
    Tap(StatusMenuMsgNo::EQUIP_TEMPLATE_BUTTON_DELETE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return !IsShown("Crane"); });
    Picture("template_order");
    expectOrder();
    TapAt(64, 43); // closes all menus
    Wait([&] { return IsWalking(); });
    ComeBack();
    // The same order after a new login shows that the server stored the rename, the move and the
    // deletion.
    open();
    expectOrder();
}

} // namespace
} // namespace game
