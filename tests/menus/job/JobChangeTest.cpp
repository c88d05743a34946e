#include "core/const/ConfigTypes.h"
#include "field/quest/QuestManager.h"
#include "menus/MenuFixture.h"
#include "menus/job/JobChangeMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class JobChange : public MenuFixture {
protected:
    void OpenMenu() { // opens the menu like the dialog of the NPC Aldo
        main->field->fieldContext.saveData->configData.SetFirstJobChangeConfirm(true);
        main->field->sceneDirector.TransitionJobChangeMenuMode();
        WaitFor([&] { return IsShown("ジョブを習う"); });
        Pass();
    }
    std::int32_t GetPlayerId() const { return main->field->fieldContext.saveData->GetPlayer().id; }
    void Teach(std::int32_t jobId, std::int32_t level) {
        ChangeRecord(server::statusShelf, GetPlayerId(), [&](PlayerStatusPacket& status) {
            JobHistoryParam& job = status.jobHistory.emplace_back();
            job.JobId = jobId;
            job.JobLv = level;
        });
    }
};

TEST_F(JobChange, MakesSomebodyElseOfThePlayer) {
    Walk();
    Teach(world::Warrior, 3);
    OpenMenu();
    Picture("job_root");
    Tap("ジョブを変える");
    WaitFor([&] { return IsShown("戦士"); });
    Pass();
    Picture("job_list");
    Tap("戦士");
    Picture("job_warrior");
    Tap("つばめ返し");
    Picture("job_skill");
    Tap("変える");
    EXPECT_TRUE(IsShown("戦士になりますか？"));
    Picture("job_confirm");
    Tap("いいえ");
    EXPECT_EQ(GetPlayer().growth.jobId, world::Novice);
    Tap("変える");
    Tap("はい");
    Wait([&] { return IsWalking(); });
    const auto expectWarrior = [&] {
        EXPECT_EQ(GetPlayer().growth.jobId, world::Warrior);
        EXPECT_EQ(GetPlayer().growth.baseLevel, 3);
        EXPECT_EQ(GetPlayer().baseParameter.power, 8 + 2 * 4);
        EXPECT_TRUE(GetPlayer().statusSkill.ContainsLearnSkill(world::SwallowsTurn));
    };
    expectWarrior();
    ComeBack();
    expectWarrior();

    // The player can change back to the previous job, which keeps its progress.
    OpenMenu();
    Tap("ジョブを変える");
    Tap("変える"); // there is only one other job
    Tap("はい");
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(GetPlayer().growth.jobId, world::Novice);
    EXPECT_EQ(GetPlayer().growth.baseLevel, 1);
}

TEST_F(JobChange, IsRefusedForWhatHasntBeenLearned) {
    Walk();
    NetworkCommandBuffer& requests = *main->field->fieldContext.sendBuffer;
    requests.SendChangeJob(world::Healer);
    requests.SendChangeJob(999);
    Pass(120);
    EXPECT_EQ(GetPlayer().growth.jobId, world::Novice);

    // The displayed list is older than the server's data.
    Teach(world::Warrior, 1);
    OpenMenu();
    Tap("ジョブを変える");
    WaitFor([&] { return IsShown("戦士"); });
    ChangeRecord(server::statusShelf, GetPlayerId(), [](PlayerStatusPacket& status) { status.jobHistory.pop_back(); });
    Tap("変える");
    Tap("はい");
    WaitFor([&] { return IsShown("いまは、そのジョブになれません。"); });
    Tap("OK");
    WaitFor([&] { return !IsShown("戦士"); });
    EXPECT_EQ(GetPlayer().growth.jobId, world::Novice);
}

TEST_F(JobChange, HasQuestsToLearnBy) {
    Walk();
    OpenMenu();
    Tap("ジョブを習う");
    WaitFor([&] { return IsShown("戦士"); });
    Pass();
    Picture("job_quests");
    EXPECT_TRUE(IsShown("癒し手")); // this job is still locked
    Tap("習う");
    WaitFor([&] { return IsShown("OK"); });
    Picture("job_quest_taken");
    Tap("OK");
    Wait([&] { return IsWalking(); });
    SaveData& saveData = *main->field->fieldContext.saveData;
    ASSERT_TRUE(saveData.IsQuestOffer(world::SwordLesson));

    OpenMenu();
    Tap("ジョブを習う");
    WaitFor([&] { return IsShown("癒し手"); });
    EXPECT_FALSE(IsShown("戦士")); // the current job isn't listed
    EXPECT_FALSE(IsShown("習う"));
    Tap("戻る");
    Tap("閉じる");
    Wait([&] { return IsWalking(); });

    GetPlayer().jobData.updateJobList = false; // cleared to detect the next update
    main->field->fieldContext.questManager->SetComplete(world::SwordLesson);
    WaitFor([&] { return GetPlayer().jobData.updateJobList; });
    ASSERT_EQ(GetStoredStatus(GetPlayerId()).jobHistory.size(), 2u);
    EXPECT_EQ(GetStoredStatus(GetPlayerId()).jobHistory[1].JobId, world::Warrior);
    main->field->fieldContext.questManager->SetComplete(world::HealingLesson); // never accepted, so it adds no job
    Pass(120);
    EXPECT_EQ(GetStoredStatus(GetPlayerId()).jobHistory.size(), 2u);

    // After the quest `HealingLesson`, the job can be changed anywhere.
    main->field->sceneDirector.TransitionJobChangeAnywhereMenuMode();
    WaitFor([&] { return IsShown("戦士"); });
    Pass();
    Picture("job_anywhere");
    Tap("ランク3");
    EXPECT_TRUE(IsShown("このランクのジョブは、まだありません"));
    Picture("job_none");
    Tap("閉じる");
    Wait([&] { return IsWalking(); });
}

TEST_F(JobChange, IsWorkedWithAKeyboard) {
    Walk();
    Teach(world::Warrior, 1);
    main->field->fieldContext.saveData->configData.SetFirstJobChangeConfirm(true);
    SceneSlot<JobChangeMenuMain>& slot = main->field->sceneList.jobChangeMenu;
    KeyedMenu<JobChangeMenuMain> menu(slot, *this);
    slot->Start(main->field->fieldContext, false, InputControlType::Keyboard);
    menu.Await("ジョブを変える");
    menu.Press(engine::KeyCode::Return);
    menu.Await("ランク1");
    menu.Press(engine::KeyCode::Return);
    menu.Await("戦士");
    menu.Press(engine::KeyCode::Escape);
    menu.Await("ランク1");
    menu.Press(engine::KeyCode::Return);
    menu.Await("戦士");
    menu.Press(engine::KeyCode::DownArrow);
    menu.Press(engine::KeyCode::Return);
    menu.Await("戦士になりますか？");
    menu.Press(engine::KeyCode::RightArrow);
    menu.Press(engine::KeyCode::Return);
    for (int i = 0; i < 200 && !slot->IsFinished(); ++i)
        menu.Update(5);
    EXPECT_TRUE(slot->IsFinished());
    EXPECT_EQ(GetPlayer().growth.jobId, world::Warrior);
}

} // namespace
} // namespace game
