/*
 * Operates the skill menu by taps and keys and compares three things: the texts on the screen, the
 * client's character status and the status stored by the server. A test usually walks first,
 * prepares records, opens the menu and then waits for a result, as the server's answers take time.
 * Records changed behind the client's back are followed by ComeBack when the client should know
 * them, and are left unannounced when a refusal is wanted.
 */
#include "app/GlobalData.h"
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/JobChangeMsgNo.h"
#include "core/const/msgno/RuneMsgNo.h"
#include "core/const/msgno/SkillMenuMsgNo.h"
#include "data/player/GameConfigData.h"
#include "menus/MenuFixture.h"
#include "menus/skill/SkillMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterSkill.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class SkillMenu : public MenuFixture {
protected:
    // Waits for a Remove button as well as the page's title, so the list of skills is ready before
    // a test taps it. This needs at least one skill in the player's deck.
    void OpenMenu() {
        TapAt(44, 315);
        Pass();
        TapText(FieldMsgNo::SIDE_MENU_MAIN_SKILL);
        Wait([&] {
            return IsShown(SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_EDIT_PLAYER_DECK) &&
                   IsShown(SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_REMOVE);
        });
        Pass();
    }
    std::int32_t GetPlayerId() const { return main->field->fieldContext.saveData->GetPlayer().id; }
    // The skill must have been learned, because the result of GetSkill is dereferenced without a
    // check.
    std::int32_t GetLevel(const CharacterStatus& status, std::int32_t skill) const {
        return status.statusSkill.GetSkill(skill)->level;
    }
};

TEST_F(SkillMenu, ChangedDeckIsSaved) {
    Walk();
    OpenMenu();
    Picture("skill_deck");
    // This is a copy, since the menu changes the deck itself in the following steps.
    const std::vector<std::int32_t> before = GetPlayer().statusSkill.GetCurrentSkillDeck()->skillIds;
    Tap(SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_REMOVE); // removes the first skill
    EXPECT_EQ(GetPlayer().statusSkill.GetCurrentSkillDeck()->CountSkills(), 5);
    Picture("skill_few");
    // With 5 of 6 skills the menu can't be left. It shows a warning instead, and does the same
    // below when another page is chosen.
    Tap(backText);
    EXPECT_TRUE(IsShown(SkillMenuMsgNo::SKILL_MENU_MSG_DECK_CHECK_TITLE));
    Picture("skill_few_told");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_LEVELUP);
    EXPECT_TRUE(IsShown(SkillMenuMsgNo::SKILL_MENU_MSG_DECK_CHECK_TITLE));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_SET);
    EXPECT_EQ(GetPlayer().statusSkill.GetCurrentSkillDeck()->CountSkills(), 6);
    Tap(SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_LEVELUP); // sends the changes to the server
    const std::vector<std::int32_t> after = GetPlayer().statusSkill.GetCurrentSkillDeck()->skillIds;
    // If the deck were the same as before, the next wait would succeed at once on the old stored
    // deck and prove nothing about saving.
    EXPECT_NE(after, before);
    Wait([&] { return GetStoredStatus(GetPlayerId()).skillDecks[0].skillIds == after; });
    Tap(SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_EDIT_PARTNER_DECK);
    Picture("skill_partner");
    const std::int32_t partner = main->field->fieldContext.saveData->GetPartner().id;
    const std::vector<std::int32_t> partnersBefore = GetStoredStatus(partner).skillDecks[0].skillIds;
    Tap(SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_REMOVE);
    Tap(SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_SET);
    // Waits for a difference from the stored deck read above, so the partner's change must have
    // reached the server under the partner's own id.
    Wait([&] { return GetStoredStatus(partner).skillDecks[0].skillIds != partnersBefore; });
    Tap(backText);
    Wait([&] { return IsWalking(); });
    ComeBack();
    EXPECT_EQ(GetPlayer().statusSkill.GetCurrentSkillDeck()->skillIds, after);

    // The server rejects skills that haven't been learned, and notifies the client.
    SkillDeck invented = *GetPlayer().statusSkill.GetCurrentSkillDeck();
    invented.skillIds[0] = world::ArrowShower;
    // The client's deck is changed too. Otherwise it would still equal the old one, and the wait
    // below would end before the server has answered.
    GetPlayer().statusSkill.GetCurrentSkillDeck()->skillIds = invented.skillIds;
    main->field->fieldContext.sendBuffer->SendDeckChoice(GetPlayerId(), 0, 0, invented);
    Wait([&] { return GetPlayer().statusSkill.GetCurrentSkillDeck()->skillIds == after; });
}

TEST_F(SkillMenu, UpgradesSkills) {
    Walk();
    // The gold is written to the server's record, so the client learns of it only through the
    // ComeBack below.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.gold = 1000; });
    GiveItem(900001, world::EtherShard, 5);
    ComeBack();
    OpenMenu();
    Tap(SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_LEVELUP);
    Tap(world::Strike);
    Picture("skill_levelup");
    Tap(SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_LEVELUP);
    Await(SkillMenuMsgNo::SKILL_MENU_MSG_SKILL_LEVELUP_INPUT_NUMBER_CONTENT);
    Picture("skill_number");
    // Two levels are bought at once, which takes the skill to level 3. Their prices of 2 and 3
    // gold are shown as a sum of 5, and 995 of the 1000 gold remain.
    EnterNumber(2);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(costTitle);
    Picture("skill_cost");
    EXPECT_TRUE(IsShown(GetText(RuneMsgNo::RUNE_MENU_MATERIAL_ZELL_COST, 2 + 3))); // for both levels
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return GetLevel(GetPlayer(), world::Strike) == 3; });
    Picture("skill_better");
    Inventory& inventory = main->field->fieldContext.userData->inventory;
    EXPECT_EQ(inventory.gold.money, 1000 - 2 - 3);
    // The partner gets the new level as well, though the upgrade was made for the player.
    EXPECT_EQ(GetLevel(GetPartner(), world::Strike), 3);

    // The client isn't notified that the money is spent.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.gold = 1; });
    Pass();
    Tap(SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_LEVELUP);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER); // raises the skill by one level
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(FieldMsgNo::FIELD_MSG_ALERT_NOT_ENOUGH_MONEY);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(backText);
    Wait([&] { return IsWalking(); });
    ComeBack();
    // After coming back, the levels and the gold show that the refused upgrade changed nothing:
    // still level 3 and 1 gold.
    EXPECT_EQ(GetLevel(GetPlayer(), world::Strike), 3);
    EXPECT_EQ(GetLevel(GetPartner(), world::Strike), 3);
    EXPECT_EQ(main->field->fieldContext.userData->inventory.gold.money, 1);
}

TEST_F(SkillMenu, ShowsCombosAndJobSkills) {
    Walk();
    ChangeRecord(server::statusShelf, GetPlayerId(), [](PlayerStatusPacket& status) {
        // Adds one entry and then completes it through back(), so both lines must refer to the
        // same new skill. ComeBack has to follow before the menu is opened.
        status.haveSkills.emplace_back().skillId = world::SwallowsTurn;
        status.haveSkills.back().skillLevel = 1;
    });
    ComeBack();
    OpenMenu();
    Tap(SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_COMBO_LIST_2);
    Tap(world::MoonWaltz);
    Picture("skill_combo");
    Tap(SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_JOB_SKILL_2);
    Await(world::Novice);
    Pass();
    Tap(world::Novice);
    Picture("skill_jobs");
    Tap(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    Picture("skill_job_filter");
    // This filter option leaves no job skill in the list, so the message for an empty list is
    // expected.
    Tap(FieldMsgNo{6202});
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_SKILL_LIST_EMPTY);
    Tap(SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_EDIT_PLAYER_DECK);
    Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
    Picture("skill_sort");
    Tap(SkillMenuMsgNo{1312});
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // The chosen order is kept in the save data, not just in the open dialog.
    EXPECT_EQ(main->field->fieldContext.saveData->haveSkillSortType, HaveSkillSortType::IdDesc);
    Tap(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    Picture("skill_filter");
}

TEST_F(SkillMenu, HasSeveralDecksWithOldServers) {
    Walk();
    constexpr std::int32_t beforeSetsOfEquipment = 117;
    // The version has to be set before the menu is opened, as the test expects the menu to offer
    // several decks for it.
    GlobalData::gameConfigData->SetNetworkVersion(beforeSetsOfEquipment);
    StatusSkill& skills = GetPlayer().statusSkill;
    // The second deck gets the skills of the first. It needs a skill to remove, and a full deck to
    // be left without a warning.
    skills.skillDecks[1].skillIds = skills.skillDecks[0].skillIds;
    OpenMenu();
    EXPECT_TRUE(IsShown(GetText(SkillMenuMsgNo::SKILL_MENU_MSG_INFO_DECK_NAME, 1)));
    Picture("skill_several");
    TapAt(1126, 600); // the arrow to the next deck
    Pass();
    EXPECT_TRUE(IsShown(GetText(SkillMenuMsgNo::SKILL_MENU_MSG_INFO_DECK_NAME, 2)));
    Tap(SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_REMOVE);
    // Changing to another deck is refused as well while this one lacks a skill.
    TapAt(890, 600);
    Pass();
    EXPECT_TRUE(IsShown(SkillMenuMsgNo::SKILL_MENU_MSG_DECK_CHECK_TITLE));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_SET);
    Tap(backText);
    Wait([&] { return IsWalking(); });
    // Index 1 is the deck shown as number 2. The refused change has not moved the selection back
    // to the first deck.
    Wait([&] { return GetStoredStatus(GetPlayerId()).currentSkillDeckIndex == 1; });
}

TEST_F(SkillMenu, CanBeUsedWithKeyboard) {
    Walk();
    SceneSlot<SkillMenuMain>& slot = main->field->sceneList.skillMenu;
    KeyedMenu<SkillMenuMain> menu(slot, *this);
    // Starts the menu directly in keyboard mode instead of tapping through the side menu.
    slot->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Await(SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_EDIT_PLAYER_DECK);
    menu.Press(engine::KeyCode::Return);
    menu.Await(SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_REMOVE);
    // X opens the dialog for sorting, and Escape closes it again without leaving the list. The
    // Return after that removes the selected skill, so 5 remain.
    menu.Press(engine::KeyCode::X);
    EXPECT_TRUE(IsShown(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
    menu.Press(engine::KeyCode::Escape);
    menu.Press(engine::KeyCode::Return);
    EXPECT_EQ(GetPlayer().statusSkill.GetCurrentSkillDeck()->CountSkills(), 5);
    menu.Press(engine::KeyCode::Escape);
    menu.Await(SkillMenuMsgNo::SKILL_MENU_MSG_DECK_CHECK_TITLE);
    // The first Return closes the warning and the second sets a skill in the free slot, which
    // makes the deck complete and lets Escape leave the page.
    menu.Press(engine::KeyCode::Return);
    menu.Press(engine::KeyCode::Return);
    EXPECT_EQ(GetPlayer().statusSkill.GetCurrentSkillDeck()->CountSkills(), 6);
    menu.Press(engine::KeyCode::Escape);
    menu.Await(SkillMenuMsgNo::SKILL_MENU_MSG_SIDE_MENU_JOB_SKILL_2);
    menu.Press(engine::KeyCode::Escape);
    // Closing takes some updates, so the menu isn't finished right after the key.
    menu.Update(60);
    EXPECT_TRUE(slot->IsFinished());
}

} // namespace
} // namespace game
