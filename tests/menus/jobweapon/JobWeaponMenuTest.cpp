/*
 * Plays the services of the smith from his dialog in the field to the stored result: receiving,
 * upgrading and returning weapons, exchanging abilities and taking quests. A test usually prepares
 * the server's records, calls `ComeBack` so that the client loads them, asks the smith for a page
 * and taps through it. Afterwards it compares items, gold, abilities or quests. Where a record
 * changes without `ComeBack`, the client may keep showing old data, and the server has to refuse
 * the request. Rows are tapped at fixed screen positions, so these tests depend on the layout of
 * the pages.
 */
#include "app/GlobalData.h"
#include "core/const/ConfigTypes.h"
#include "core/const/ProgressFlags.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/JobWeaponMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/master/job/MasterJobWeaponPassiveData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/graphics/Graphics.h"
#include "menus/MenuFixture.h"
#include "menus/MenuTypes.h"
#include "menus/jobweapon/JobWeaponMenuMain.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"
#include "server/game/JobWeapons.h"
#include "world/tables/Ids.h"

#include <array>
#include <string>

namespace game {
namespace {

constexpr std::int32_t noviceWeapon = world::firstJobWeapon + 10 * world::Novice; // add the weapon's level to this ID

class JobWeaponMenu : public MenuFixture {
protected:
    JobWeaponMenu() : MenuFixture("jobweapon") {}

    // The values are the numbers of the answers in the smith's dialog, which is why they start at
    // 1 and their order matters.
    enum Request { ShowWeapon = 1, Quests, OtherAbilities, Tale };
    // Opens the dialog and picks the answer. The character is placed beside the smith only once,
    // then the loop taps at him until the answer appears, at most 200 times.
    void AskOdo(Request request) {
        const Label answer = Answer{world::Odo, request};
        main->field->leaderCharacter->SetPosition({-1, 0.02f, -20}); // next to the smith Odo
        for (int i = 0; i < 200 && !IsShown(answer); ++i) {
            // The character may still be walking into view, which takes long on a busy machine.
            Pass(90);
            TapAt(180, 229);
        }
        Tap(answer);
    }
    // Rows are 136 apart. `top` is the height of the first button, which depends on the page: 226
    // for lists of weapons, 327 for pages of abilities. Row 1 of the latter is thus tapped at 327
    // + 136 = 463.
    void TapRow(int row, int top = 226) { // taps the button of this row
        TapAt(599, static_cast<float>(top + 136 * row));
        Pass();
    }
    // Returns a copy, so a result can still be compared after the inventory has changed or was
    // loaded again. A missing weapon gives an empty list, just like a weapon without abilities.
    std::vector<JobWeaponAbilityParameter> GetAbilities(std::int32_t weapon) const {
        const auto item = GetInventory().bag.GetItemDataByMstId(weapon);
        return item ? item->jobWeaponAbilities : std::vector<JobWeaponAbilityParameter>();
    }
};

TEST_F(JobWeaponMenu, SmithAcceptsARefusalWithoutConfirmation) {
    Walk();
    // The offer concerns this crystal. It must still be there after the refusal.
    GiveItem(1'000'000, world::BlueCrystal, 1);
    ComeBack();
    AskOdo(Tale);
    constexpr Answer no{world::Odo, 7};
    Await(no);
    Picture("tale");
    Tap(no);
    EXPECT_TRUE(IsWalking()); // declining the offer needs no further confirmation
    EXPECT_EQ(Count(world::BlueCrystal), 1);

    const SaveData& saveData = *main->field->fieldContext.saveData;
    // Both characters need the last level, as a single one who can still learn would be enough for
    // the offer. Each limit is the number of levels of the character's own job.
    for (const std::int32_t id : {saveData.GetPlayer().id, saveData.GetPartner().id})
        ChangeRecord(server::statusShelf, id, [](PlayerStatusPacket& status) {
            status.jobLevel = static_cast<std::int32_t>(
                GlobalData::masterDatas->masterJobStatusData->GetById(status.jobId)->levels.size());
        });
    AskOdo(Tale);
    // The test expects that something doesn't appear, so it can only let some time pass before it
    // looks.
    Pass(120);
    Picture("tale_at_the_last_level");
    EXPECT_FALSE(IsWalking() ||
                 IsShown(CommonMsgNo::COMMON_MSG_ALERT_NO)); // he offers no tale, as nobody could learn from it
}

TEST_F(JobWeaponMenu, WeaponsCanBeReceivedUpgradedAndReturned) {
    Walk();
    AskOdo(ShowWeapon);
    // The player owns no job weapon at first, so the page for upgrades is empty and the weapon
    // must be received first.
    Await(JobWeaponMsgNo::JOBWEAPON_MENU_WEAPON_ITEM_LIST_EMPTY_BUILDUP);
    Tap(JobWeaponMsgNo::JOBWEAPON_SIDE_PANEL_RECEIVE);
    Picture("receive");
    TapRow(0);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    // The first tap only opens a prompt. Declining it gives no weapon and leaves the row in place
    // for the second attempt.
    EXPECT_EQ(Count(noviceWeapon + 1), 0);
    TapRow(0);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(Count(noviceWeapon + 1), 1);

    Tap(JobWeaponMsgNo::JOBWEAPON_SIDE_PANEL_BUILDUP);
    Picture("build");
    TapRow(0);
    Picture("groups");
    // Row 1 is the second group, B. The learned ability is checked for this group below.
    TapRow(1, 327);
    Picture("group");
    EXPECT_TRUE(IsPartShown("+6%"));
    Tap(JobWeaponMsgNo::JOBWEAPON_MENU_INFO_BUTTON_BUILD); // opens the confirmation prompt
    Picture("confirm");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("built");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // An upgrade replaces the weapon by the one of the next level, so the old ID must be gone.
    EXPECT_EQ(Count(noviceWeapon + 1), 0);
    EXPECT_EQ(Count(noviceWeapon + 2), 1);
    // The player starts with 1000 gold. Receiving the weapon is free and the upgrade costs 150,
    // which leaves 850.
    EXPECT_EQ(GetInventory().gold.money, 850);
    EXPECT_EQ(Count(world::IronOre), 5);
    EXPECT_EQ(Count(world::OakTwig), 5);
    const auto learned = GetAbilities(noviceWeapon + 2);
    // Level 2 brings exactly one ability. The assertion protects the access to index 0 here and
    // below.
    ASSERT_EQ(learned.size(), 1u);
    EXPECT_EQ(learned[0].abilityGroupId, static_cast<std::int32_t>(JobWeaponAbilityGroup::B));
    Picture("lacking");
    TapRow(0);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK); // the materials don't suffice for the next level

    ComeBack();
    ASSERT_EQ(GetAbilities(noviceWeapon + 2).size(), 1u);
    // The effect must be the same after loading, so the server has to store the very ability that
    // it showed to the player.
    EXPECT_EQ(GetAbilities(noviceWeapon + 2)[0].abilityEffectId, learned[0].abilityEffectId);

    // The quest to upgrade the weapon ends when the weapon is returned. Those of other jobs go on.
    SaveData& saveData = *main->field->fieldContext.saveData;
    // Quest IDs are ten apart for each job, and the 1 selects the first quest of that job.
    const auto getQuest = [](std::int32_t job) { return world::firstJobWeaponQuest + 10 * job + 1; };
    for (const std::int32_t job : {world::Novice, world::Warrior})
        saveData.SetQuestOffer(getQuest(job));

    AskOdo(ShowWeapon);
    Tap(JobWeaponMsgNo::JOBWEAPON_SIDE_PANEL_DISCARD);
    Picture("discard");
    TapRow(0);
    // Returning a weapon takes two confirmations and then a page with the cost, which has its own
    // button to finish the trade.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(costTitle);
    Pass();
    Picture("trade");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(Count(noviceWeapon + 2), 0);
    EXPECT_EQ(Count(world::IronOre), 5); // returning a weapon doesn't consume the materials of its next level
    EXPECT_FALSE(saveData.IsQuestOffer(getQuest(world::Novice)));
    EXPECT_TRUE(saveData.IsQuestOffer(getQuest(world::Warrior)));
    Tap(JobWeaponMsgNo::JOBWEAPON_SIDE_PANEL_RECEIVE);
    // After the return, the job starts over with the weapon of level 1, although the returned one
    // had level 2.
    Await(GetText(world::Item(noviceWeapon + 1)));
}

TEST_F(JobWeaponMenu, ExplainsWhyAnActionFails) {
    Walk();
    // The fixed unique ID lets the test change this very item in the server's records below.
    GiveItem(900001, noviceWeapon + 1, 1);
    ComeBack();
    AskOdo(ShowWeapon);
    // Goes through the whole upgrade up to the final confirmation and expects the given refusal.
    // Everything before it must still succeed, so the obstacle only shows when the server checks
    // the request. Afterwards the weapon and the displayed gold must be unchanged, which also
    // allows the next attempt to start from the list.
    const auto build = [&](const Label& refusal) {
        TapRow(0);
        TapRow(0, 327);
        Tap(JobWeaponMsgNo::JOBWEAPON_MENU_INFO_BUTTON_BUILD);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Await(refusal);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        EXPECT_EQ(Count(noviceWeapon + 1), 1);
        EXPECT_EQ(GetInventory().gold.money, 1000);
    };
    const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
    // Writes the item into equipment slot 0. An ID of 0 empties the slot again.
    const auto wear = [&](std::int64_t item) {
        ChangeRecord(server::statusShelf, playerId,
                     [&](PlayerStatusPacket& status) { status.equipItemUniqueIds.at(0) = item; });
    };
    const auto lock = [&](bool isLocked) {
        ChangeRecord(server::bagShelf, 900001, [&](ItemDataPacketParameter& item) { item.Locked = isLocked; });
    };
    // Each obstacle is removed before the next one is set, as otherwise an earlier reason could
    // hide the one that is tested.
    wear(900001);
    build(JobWeaponMsgNo::JOBWEAPON_POPUP_MESSAGE_BUILD_EQUIPPED);
    wear(0);
    lock(true);
    build(JobWeaponMsgNo::JOBWEAPON_POPUP_MESSAGE_BUILD_LOCKED);
    lock(false);
    // Creates a list with a single slot that holds a jewel. Resetting it afterwards makes the
    // weapon usable again.
    ChangeRecord(server::bagShelf, 900001, [](ItemDataPacketParameter& item) { item.Slot.emplace(1)[0].JewelUID = 5; });
    build(JobWeaponMsgNo::JOBWEAPON_POPUP_MESSAGE_BUILD_CORE_EQUIPPED);
    ChangeRecord(server::bagShelf, 900001, [](ItemDataPacketParameter& item) { item.Slot.reset(); });

    // The gold is spent while the player is still choosing.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.gold = 149; });
    build(JobWeaponMsgNo::JOBWEAPON_POPUP_MESSAGE_RECV_FAILURE);
    // A full weapon can't take another ability.
    TapText(JobWeaponMsgNo::JOBWEAPON_SIDE_PANEL_DISCARD);
    Pass();
    // The weapon has to be returned first, because a job that already owns one can't receive
    // another.
    TapRow(0);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The new quota leaves no room for another item. It is set only now, so that it can't disturb
    // the trade before.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    Tap(JobWeaponMsgNo::JOBWEAPON_SIDE_PANEL_RECEIVE);
    TapRow(0);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(JobWeaponMsgNo::JOBWEAPON_POPUP_MESSAGE_RECV_BAG_IS_FULL);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(Count(noviceWeapon + 1), 0);
}

TEST_F(JobWeaponMenu, KeepsDrawnAbilityUntilThePlayerDecides) {
    Walk();
    // Abilities can be selected again from level 4 on. Such a weapon has three abilities, one for
    // each upgrade so far.
    GiveItem(900001, noviceWeapon + 4, 1);
    GiveItem(900002, world::EtherShard, 7);
    ChangeRecord(server::jobWeaponShelf, 900001, [](JobWeaponParameter& weapon) {
        weapon.uniqueId = 900001;
        weapon.abilities.emplace(3);
        for (std::int32_t i = 0; i < 3; ++i) {
            JobWeaponAbilityParameter& ability = (*weapon.abilities)[static_cast<std::size_t>(i)];
            // The entries get the groups 10, 20 and 30 with the categories 1, 4 and 6. The effect
            // follows from the category: 4 gives 50001 + 10 * 4 = 50041.
            ability.abilityGroupId = 10 * (i + 1);
            ability.abilityCategoryId = std::array{1, 4, 6}[static_cast<std::size_t>(i)];
            ability.abilityEffectId = 50'001 + 10 * ability.abilityCategoryId;
        }
    });
    ComeBack();
    const auto draw = [&] { // changes the second ability of group A, which has only one alternative left
        AskOdo(OtherAbilities);
        TapRow(0);
        Picture("abilities");
        // The row selects which ability is replaced, here the second. The next page selects the
        // group to draw from, here the first one, so the new ability may belong to another group
        // than the old one.
        TapRow(1, 327);
        Picture("selection_groups");
        TapRow(0, 327);
        Picture("pool");
        Tap(JobWeaponMsgNo::JOBWEAPON_MENU_INFO_BUTTON_RESELECTION);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        // The first confirmation starts the draw. The second prompt asks whether to keep the
        // result, and the helper stops there so that each test step can answer differently.
        Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Pass();
    };
    // Counted after the shards were given, as only the difference matters below.
    const std::int32_t shards = Count(world::EtherShard);
    draw();
    Picture("drawn");
    ComeBack(); // the player hasn't accepted or declined the new ability yet, so nothing is paid
    EXPECT_EQ(GetInventory().gold.money, 1000);
    EXPECT_EQ(Count(world::EtherShard), shards);
    EXPECT_EQ(GetAbilities(noviceWeapon + 4).at(1).abilityCategoryId, 4);
    // Leaving the open choice must not block the weapon, so a new draw has to be possible.
    draw();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetInventory().gold.money, 700); // the player has paid 300 for the choice
    // The price is due for the draw itself, even if the player keeps the old ability: 1000 - 300 =
    // 700 gold and one shard less.
    EXPECT_EQ(Count(world::EtherShard), shards - 1);
    EXPECT_EQ(GetAbilities(noviceWeapon + 4).at(1).abilityCategoryId, 4);

    Tap(JobWeaponMsgNo::JOBWEAPON_MENU_INFO_BUTTON_RESELECTION); // draws another ability without returning to the smith
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The second draw costs another 300, so 400 of the 700 remain.
    EXPECT_EQ(GetInventory().gold.money, 400);
    Picture("changed");
    const auto abilities = GetAbilities(noviceWeapon + 4);
    // Only the second ability may change. The weapon already has category 1, which leaves 2 as the
    // sole alternative and makes the drawn result predictable. Its group changes from 20 to 10
    // with it.
    EXPECT_EQ(abilities.at(0).abilityCategoryId, 1);
    EXPECT_EQ(abilities.at(1).abilityCategoryId, 2);
    EXPECT_EQ(abilities.at(1).abilityGroupId, 10);
    EXPECT_EQ(abilities.at(2).abilityCategoryId, 6);
    // One less than the price of 300, while the client still shows 400 and lets the player try.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.gold = 299; });
    Tap(JobWeaponMsgNo::JOBWEAPON_MENU_INFO_BUTTON_RESELECTION);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(JobWeaponMsgNo::JOBWEAPON_POPUP_MESSAGE_RECV_FAILURE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    ComeBack();
    // Neither the refused draw nor loading the data again may change the accepted ability.
    EXPECT_EQ(GetAbilities(noviceWeapon + 4).at(1).abilityEffectId, abilities.at(1).abilityEffectId);
}

TEST_F(JobWeaponMenu, QuestsAwakenAWeapon) {
    Walk();
    GiveItem(900001, noviceWeapon + 1, 1);
    const SaveData& saveData = *main->field->fieldContext.saveData;
    const std::int32_t quest = world::firstJobWeaponQuest + 10 * world::Novice + 1;
    AskOdo(Quests);
    Await(GetText(JobWeaponMsgNo::JOBWEAPON_MENU_QUEST_LIST_ITEM_NAME, GetText(world::Novice)));
    Pass();
    Picture("quest_unmet");
    // The quest is listed before the player meets its conditions, but it can't be taken yet.
    EXPECT_FALSE(IsShown(JobWeaponMsgNo::JOBWEAPON_MENU_QUEST_LIST_ITEM_BUTTON_RECEIVE));
    EXPECT_FALSE(IsShown(JobWeaponMsgNo::JOBWEAPON_SIDE_PANEL_AWAKE_QUEST)); // the player has no weapon to awaken yet
    // The level is kept in two places, in the history entry of the job and as the current level.
    // Both are set to 70 so that they agree.
    ChangeRecord(server::statusShelf, saveData.GetPlayer().id,
                 [](PlayerStatusPacket& status) { status.jobHistory.at(0).JobLv = status.jobLevel = 70; });
    // Loads the new level and the weapon given at the start, so that the quest can now be taken.
    ComeBack();
    AskOdo(Quests);
    Tap(JobWeaponMsgNo::JOBWEAPON_MENU_QUEST_LIST_ITEM_BUTTON_RECEIVE);
    Picture("quest_confirm");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("quest_taken");
    EXPECT_TRUE(saveData.IsQuestOffer(quest));
    TapText(closeText);
    Wait([&] { return IsWalking(); });

    // This upgrade to level 2 fulfills the quest that was just taken.
    AskOdo(ShowWeapon);
    TapRow(0);
    TapRow(0, 327);
    Tap(JobWeaponMsgNo::JOBWEAPON_MENU_INFO_BUTTON_BUILD);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    TapText(closeText);
    Wait([&] { return IsWalking(); });
    // The character still stands next to the smith, so a tap on the same point as in `AskOdo` is
    // enough. This time he ends the quest instead of offering his usual answers.
    Pass(90);
    TapAt(180, 229); // talks to the smith Odo
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return !saveData.IsQuestOffer(quest); });
    // Finishing the quest sets this flag, and the page with the awakening quests can be opened
    // afterwards.
    EXPECT_TRUE(saveData.IsGlobalFlag(GlobalFlag::JobWeaponAwakeQuestEnabled));
    Wait([&] { return IsWalking(); });
    AskOdo(Quests);
    Tap(JobWeaponMsgNo::JOBWEAPON_SIDE_PANEL_AWAKE_QUEST);
    Picture("quest_awake");
    EXPECT_TRUE(IsShown(GetText(JobWeaponMsgNo::JOBWEAPON_MENU_AWAKE_QUEST_LIST_ITEM_NAME, GetText(world::Novice))));
}

TEST_F(JobWeaponMenu, QuestsAppearEvenAfterEarlyUpgrades) {
    Walk();
    const SaveData& saveData = *main->field->fieldContext.saveData;
    const std::int32_t quest = world::firstJobWeaponQuest + 10 * world::Novice + 1;
    // The weapon already has the last level, so no upgrade can follow while a quest is active. The
    // quests must still appear and end one after the other.
    GiveItem(900001, noviceWeapon + 5, 1);
    ChangeRecord(server::statusShelf, saveData.GetPlayer().id,
                 [](PlayerStatusPacket& status) { status.jobHistory.at(0).JobLv = status.jobLevel = 70; });
    ComeBack();
    for (const std::int32_t each : {quest, quest + 1}) {
        AskOdo(Quests);
        // No button is tapped to take the quest: opening the page must be enough. Both conditions
        // are needed, as the menu can only be closed once its button is shown.
        Wait([&] { return saveData.IsQuestOffer(each) && IsShown(closeText); });
        TapText(closeText);
        Wait([&] { return IsWalking(); });
        Pass(90);
        TapAt(180, 229); // talks to the smith Odo
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        // The quest ends before the dialog is over. The second wait makes sure that the next round
        // can talk to the smith again.
        Wait([&] { return !saveData.IsQuestOffer(each); });
        Wait([&] { return IsWalking(); });
    }
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(JobWeaponMenu, CanBeUsedWithKeyboard) {
    Walk();
    SceneSlot<JobWeaponMenuMain>& slot = main->field->sceneList.jobWeaponMenu;
    KeyedMenu<JobWeaponMenuMain> menu(slot, *this);
    menu->Start(main->field->fieldContext, JobWeaponMenuMode::Build, InputControlType::Keyboard);
    menu.Await(JobWeaponMsgNo::JOBWEAPON_SIDE_PANEL_RECEIVE);
    Picture("keys_root");
    // The page for upgrades is selected first, so one step down reaches the page for receiving a
    // weapon.
    menu.Press(engine::KeyCode::DownArrow);
    menu.Press(engine::KeyCode::Return); // opens the selected page
    menu.Await(GetText(world::Item(noviceWeapon + 1)));
    menu.Press(engine::KeyCode::Return);
    menu.Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // Unlike in the job change menu, the confirming answer is already selected, so Return alone
    // accepts it.
    menu.Press(engine::KeyCode::Return);
    menu.Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
    menu.Press(engine::KeyCode::Return);
    EXPECT_EQ(Count(noviceWeapon + 1), 1);
    menu.Press(engine::KeyCode::Escape); // returns to the menu's first page
    // The selection is still on the second entry, so one step up leads back to the upgrades. The
    // first Return then opens this page and the second one chooses the weapon.
    menu.Press(engine::KeyCode::UpArrow);
    menu.Press(engine::KeyCode::Return);
    menu.Press(engine::KeyCode::Return);
    // Waits for the name of the last group, C, so that the list is complete before the selection
    // moves.
    menu.Await(
        GetText(JobWeaponMsgNo::JOBWEAPON_MENU_PASSIVE_GROUP, GetText(JobWeaponMsgNo::JOBWEAPON_MENU_PASSIVE_GROUP_C)));
    // Moves to the second group, whose page must list the ability with the ID 5.
    menu.Press(engine::KeyCode::DownArrow);
    Picture("keys_groups");
    menu.Press(engine::KeyCode::Return);
    menu.Await(GlobalData::masterDatas->masterJobWeaponPassiveData->GetById(5)->name);
    menu.Press(engine::KeyCode::Escape);
    menu.Await(
        GetText(JobWeaponMsgNo::JOBWEAPON_MENU_PASSIVE_GROUP, GetText(JobWeaponMsgNo::JOBWEAPON_MENU_PASSIVE_GROUP_C)));
    // The first Escape leads from the groups to the weapons, the second to the first page. Only
    // from there does another Escape close the menu.
    menu.Press(engine::KeyCode::Escape);
    menu.Press(engine::KeyCode::Escape);
    menu.Await(JobWeaponMsgNo::JOBWEAPON_SIDE_PANEL_DISCARD);
    menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
