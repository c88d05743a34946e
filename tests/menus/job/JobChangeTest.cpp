/*
 * Plays the job change menu inside a running field scene and checks the outcome in two places: the
 * client's player and the status record stored by the server. A test first walks into the field,
 * then edits the server's record, and only then opens the menu. A job added this way appears in
 * the menu without a call of `ComeBack`, while changed equipment needs one first. Some tests edit
 * the record while a list is already on screen, so the client asks for something that the server
 * has to refuse.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/EquipmentTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/JobChangeMsgNo.h"
#include "field/quest/QuestManager.h"
#include "menus/MenuFixture.h"
#include "menus/job/JobChangeMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/RuneMessages.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace game {
namespace {

class JobChange : public MenuFixture {
protected:
    void OpenMenu() { // opens the menu like the dialog of the NPC Aldo
        // Set before the menu starts. The keyboard test bypasses this method and therefore sets
        // the same flag itself.
        main->field->fieldContext.saveData->configData.SetFirstJobChangeConfirm(true);
        main->field->sceneDirector.TransitionJobChangeMenuMode();
        // Returns only once the side menu is shown, so a caller can tap one of its entries right
        // away.
        Await(JobChangeMsgNo::JOBCHANGE_MENU_MSG_SIDE_MENU_JOB_QUEST);
        Pass();
    }
    std::int32_t GetPlayerId() const { return main->field->fieldContext.saveData->GetPlayer().id; }
    // Appends a job to the history in the server's record only. The current job stays the same,
    // and there is no check for duplicates: teaching the same job twice would leave two entries.
    void Teach(std::int32_t jobId, std::int32_t level) {
        ChangeRecord(server::statusShelf, GetPlayerId(), [&](PlayerStatusPacket& status) {
            JobHistoryParam& job = status.jobHistory.emplace_back();
            job.JobId = jobId;
            job.JobLv = level;
        });
    }
};

TEST_F(JobChange, ChangesJobAndKeepsProgress) {
    Walk();
    Teach(world::Warrior, 3);
    OpenMenu();
    Picture("job_root");
    Tap(JobChangeMsgNo::JOBCHANGE_MENU_MSG_SIDE_MENU_JOB_CHANGE_LIST);
    Await(world::Warrior);
    Pass();
    Picture("job_list");
    Tap(world::Warrior);
    Picture("job_warrior");
    Tap(world::SwallowsTurn);
    Picture("job_skill");
    Tap(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_CHANGE);
    EXPECT_TRUE(IsShown(GetText(JobChangeMsgNo::JOBCHANGE_MENU_MSG_ALERT_JOBCHANGE, GetText(world::Warrior))));
    Picture("job_confirm");
    // Declining must leave the job unchanged. It also leaves the job's page open, which is why the
    // button can be tapped again without choosing the job anew.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    EXPECT_EQ(GetPlayer().growth.jobId, world::Novice);
    Tap(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_CHANGE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // The menu closes after a successful change, so walking again is the sign that the player's
    // data can be checked.
    Wait([&] { return IsWalking(); });
    // Runs once right after the change and once after `ComeBack`, so the new job must be kept
    // beyond the current session.
    const auto expectWarrior = [&] {
        EXPECT_EQ(GetPlayer().growth.jobId, world::Warrior);
        EXPECT_EQ(GetPlayer().growth.baseLevel, 3);
        // Level 3 is two steps above level 1, so the expected power is 8 + 2 * 4 = 16.
        EXPECT_EQ(GetPlayer().baseParameter.power, 8 + 2 * 4);
        EXPECT_TRUE(GetPlayer().statusSkill.ContainsLearnSkill(world::SwallowsTurn));
    };
    expectWarrior();
    ComeBack();
    expectWarrior();

    // The player can change back to the previous job, which keeps its progress.
    OpenMenu();
    Tap(JobChangeMsgNo::JOBCHANGE_MENU_MSG_SIDE_MENU_JOB_CHANGE_LIST);
    Tap(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_CHANGE); // there is only one other job
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetPlayer().growth.jobId, world::Novice);
    // Each job has its own level: the 3 of the warrior must not carry over to the novice.
    EXPECT_EQ(GetPlayer().growth.baseLevel, 1);
}

// Only the rune lets the player wield two swords, and both hands may show the appearance of another item.
TEST_F(JobChange, SecondWeaponIsTakenOff) {
    Walk();
    Teach(world::Warrior, 3);
    // The order matters, as the IDs are copied into the equipment slots below: the first sword
    // goes to slot 0, the second to slot 1. Both items must already be in the inventory, because
    // the results of `Find` are dereferenced unchecked.
    const std::int64_t swords[] = {Find(world::WoodenSword)->uniqueId, Find(world::IronSword)->uniqueId},
                       look = 900'001;
    GiveItem(look, world::IronSword, 1);
    // Writing the record directly creates the whole starting state at once: a rune equipped by
    // this player, two worn swords and an appearance for the second one.
    ChangeRecord(server::statusShelf, GetPlayerId(), [&](PlayerStatusPacket& status) {
        RuneParameter& rune = status.runeParam.emplace();
        rune.RuneId = world::OakRune;
        rune.Level = 1;
        rune.EquippedCharacterId = GetPlayerId();
        rune.LearnSkillIds = {710, 711};
        // The list may be shorter than the number of slots, so it grows before index 1 is written.
        // The list of worn items isn't resized, so it must already have at least two entries.
        status.avatarEquipItemUniqueIds.resize(static_cast<std::size_t>(EquipsIndex::Max));
        status.avatarEquipItemUniqueIds[1] = look;
        std::ranges::copy(swords, status.equipItemUniqueIds.begin());
    });
    // The client has to load the new equipment before the menu opens, or it wouldn't know that a
    // second weapon is at stake.
    ComeBack();
    OpenMenu();
    Tap(JobChangeMsgNo::JOBCHANGE_MENU_MSG_SIDE_MENU_JOB_CHANGE_LIST);
    Await(world::Warrior);
    Pass();
    Tap(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_CHANGE);
    // This prompt differs from the usual one, as it warns that the second weapon will be taken
    // off.
    EXPECT_TRUE(
        IsShown(GetText(JobChangeMsgNo::JOBCHANGE_MENU_MSG_ALERT_JOBCHANGE_UNSET_SUBWEAPON, GetText(world::Warrior))));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return IsWalking(); });
    // The stored record shows what the server decided: the sword in slot 0 stays, while slot 1
    // loses both its weapon and its appearance. The last check makes sure that the client follows.
    const PlayerStatusPacket kept = GetStoredStatus(GetPlayerId());
    EXPECT_EQ(kept.jobId, world::Warrior);
    EXPECT_EQ(kept.equipItemUniqueIds.at(0), swords[0]);
    EXPECT_EQ(kept.equipItemUniqueIds.at(1), 0);
    EXPECT_EQ(kept.avatarEquipItemUniqueIds.at(1), 0);
    EXPECT_EQ(GetPlayer().equipData.GetItemUniqueId(EquipsIndex::SubWeapon), 0);
}

TEST_F(JobChange, RejectsLockedJobs) {
    Walk();
    // The requests bypass the menu, which wouldn't offer these jobs. The server must therefore
    // refuse them on its own, both a locked job and an ID that isn't in the player's history.
    NetworkCommandBuffer& requests = *main->field->fieldContext.sendBuffer;
    requests.SendChangeJob(world::Healer);
    requests.SendChangeJob(999);
    // A refusal changes nothing that could be awaited, so the test gives the server a fixed time
    // to answer.
    Pass(120);
    EXPECT_EQ(GetPlayer().growth.jobId, world::Novice);

    // The displayed list is older than the server's data.
    Teach(world::Warrior, 1);
    OpenMenu();
    Tap(JobChangeMsgNo::JOBCHANGE_MENU_MSG_SIDE_MENU_JOB_CHANGE_LIST);
    Await(world::Warrior);
    // Removes the last entry, which is the warrior added above. This must happen after the list is
    // shown, or the job couldn't be chosen at all.
    ChangeRecord(server::statusShelf, GetPlayerId(), [](PlayerStatusPacket& status) { status.jobHistory.pop_back(); });
    Tap(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_CHANGE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(JobChangeMsgNo::JOBCHANGE_MENU_MSG_ALERT_JOBCHANGE_FAILED);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // Confirming the failure must also remove the outdated job from the screen.
    Wait([&] { return !IsShown(world::Warrior); });
    EXPECT_EQ(GetPlayer().growth.jobId, world::Novice);
}

TEST_F(JobChange, RefusedLessonsAreNotKept) {
    Walk();
    OpenMenu();
    Tap(JobChangeMsgNo::JOBCHANGE_MENU_MSG_SIDE_MENU_JOB_QUEST);
    Await(world::Warrior);
    Pass();
    // The job is added only after the quest list is on screen. The client thus still offers the
    // lesson for a job that the server already counts as learned.
    Teach(world::Warrior, 1); // without notifying the client
    Tap(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_OFFER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    EXPECT_FALSE(main->field->fieldContext.saveData->IsQuestOffer(world::SwordLesson));
}

TEST_F(JobChange, QuestsUnlockJobs) {
    Walk();
    OpenMenu();
    Tap(JobChangeMsgNo::JOBCHANGE_MENU_MSG_SIDE_MENU_JOB_QUEST);
    Await(world::Warrior);
    Pass();
    Picture("job_quests");
    EXPECT_TRUE(IsShown(world::Healer)); // this job is still locked
    Tap(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_OFFER);
    Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("job_quest_taken");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    SaveData& saveData = *main->field->fieldContext.saveData;
    // The rest of the test completes this quest, so it makes no sense to go on without it.
    ASSERT_TRUE(saveData.IsQuestOffer(world::SwordLesson));

    OpenMenu();
    Tap(JobChangeMsgNo::JOBCHANGE_MENU_MSG_SIDE_MENU_JOB_QUEST);
    Await(world::Healer);
    EXPECT_FALSE(IsShown(world::Warrior)); // the current job isn't listed
    // A locked job is listed but can't be taken, so its page lacks the button.
    EXPECT_FALSE(IsShown(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_BUTTON_OFFER));
    Tap(backText);
    Tap(closeText);
    Wait([&] { return IsWalking(); });

    GetPlayer().jobData.updateJobList = false; // cleared to detect the next update
    main->field->fieldContext.questManager->SetComplete(world::SwordLesson);
    Wait([&] { return GetPlayer().jobData.updateJobList; });
    // Entry 0 is the job the player started with and entry 1 the new one. The size is asserted
    // first because the next line reads index 1.
    ASSERT_EQ(GetStoredStatus(GetPlayerId()).jobHistory.size(), 2u);
    EXPECT_EQ(GetStoredStatus(GetPlayerId()).jobHistory[1].JobId, world::Warrior);
    main->field->fieldContext.questManager->SetComplete(world::HealingLesson); // never accepted, so it adds no job
    // No update is expected here, so there is no flag to wait for, only time to let a wrong entry
    // arrive.
    Pass(120);
    EXPECT_EQ(GetStoredStatus(GetPlayerId()).jobHistory.size(), 2u);

    // After the quest `HealingLesson`, the job can be changed anywhere.
    main->field->sceneDirector.TransitionJobChangeAnywhereMenuMode();
    Await(world::Warrior);
    Pass();
    Picture("job_anywhere");
    Tap(JobChangeMsgNo::JOBCHANGE_MENU_MSG_SIDE_MENU_3RANK);
    EXPECT_TRUE(IsShown(JobChangeMsgNo::JOBCHANGE_MENU_MSG_JOB_LIST_EMPTY));
    Picture("job_none");
    Tap(closeText);
    Wait([&] { return IsWalking(); });
}

TEST_F(JobChange, CanBeUsedWithKeyboard) {
    Walk();
    Teach(world::Warrior, 1);
    main->field->fieldContext.saveData->configData.SetFirstJobChangeConfirm(true);
    SceneSlot<JobChangeMenuMain>& slot = main->field->sceneList.jobChangeMenu;
    KeyedMenu<JobChangeMenuMain> menu(slot, *this);
    // Starts the menu in its slot directly, as this is how the test can choose the keyboard as
    // input.
    slot->Start(main->field->fieldContext, false, InputControlType::Keyboard);
    menu.Await(JobChangeMsgNo::JOBCHANGE_MENU_MSG_SIDE_MENU_JOB_CHANGE_LIST);
    menu.Press(engine::KeyCode::Return);
    menu.Await(JobChangeMsgNo::JOBCHANGE_MENU_MSG_SIDE_MENU_1RANK);
    menu.Press(engine::KeyCode::Return);
    menu.Await(world::Warrior);
    // Escape goes back by one level, from the jobs to the ranks, and Return must then open the
    // same list again.
    menu.Press(engine::KeyCode::Escape);
    menu.Await(JobChangeMsgNo::JOBCHANGE_MENU_MSG_SIDE_MENU_1RANK);
    menu.Press(engine::KeyCode::Return);
    menu.Await(world::Warrior);
    menu.Press(engine::KeyCode::DownArrow);
    menu.Press(engine::KeyCode::Return);
    menu.Await(GetText(JobChangeMsgNo::JOBCHANGE_MENU_MSG_ALERT_JOBCHANGE, GetText(world::Warrior)));
    // The answer that confirms the change isn't selected at first, so the arrow has to move to it
    // before Return.
    menu.Press(engine::KeyCode::RightArrow);
    menu.Press(engine::KeyCode::Return);
    // Waits for the reply for at most 200 rounds. A menu that never finishes makes the expectation
    // below fail instead of blocking the test run.
    for (int i = 0; i < 200 && !slot->IsFinished(); ++i)
        menu.Update(5);
    EXPECT_TRUE(slot->IsFinished());
    EXPECT_EQ(GetPlayer().growth.jobId, world::Warrior);
}

} // namespace
} // namespace game
