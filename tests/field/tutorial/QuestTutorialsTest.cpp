#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "engine/app/Time.h"
#include "field/tutorial/QuestAutoRunTutorialMain.h"
#include "field/tutorial/QuestMenuTutorialMain.h"
#include "field/tutorial/TutorialFixture.h"
#include "ui/panel/message/UIPopupMessageManager.h"

namespace game {
namespace {

// Runs the tutorial of the quest menu, which the player starts by talking to the NPC Hazel.
class QuestTutorials : public TutorialFixture {
protected:
    QuestTutorials() : TutorialFixture("quest_lessons") {}

    void OpenQuestMenu() { // taps the buttons that the tutorial points to
        TapAt(44, 410);
        Pass();
        Picture("entry");
        TapAt(90, 130);
    }
    bool IsReading() const { return main->field->fieldContext.tutorialContext && GetLesson().sequence < 11; }
    // Checks that only a tap or a timeout turns the page of an explanation.
    void Stay() {
        const std::int32_t page = GetLesson().sequence;
        const float begin = engine::Time::Get();
        const float shown =
            main->field->fieldContext.uiPopupMessageManager->getNonSpeakerPopupMessage()->getPassedTime();
        driver->MoveMouse({400, 300});
        driver->Scroll({0, -3});
        driver->Skip(2);
        driver->PressKey(engine::KeyCode::J);
        driver->PressKey(engine::KeyCode::Escape);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
        EXPECT_TRUE(GetLesson().sequence == page ||
                    shown + engine::Time::Get() - begin >= UIPopupMessageManager::CLOSE_TIME_DEFAULT);
    }
    QuestMenuTutorialMain& AskHazel() { // starts the tutorial, which opens the quest menu
        main->field->leaderCharacter->SetPosition({-6.8f, 0.02f, -9.6f});
        Pass();
        TapAt(100, 229); // the name of the nearby character
        Tap(Answer{world::Hazel, 2});
        Wait([&] { return main->field->GetState() == FieldState::QuestMenuTutorialMode; });
        QuestMenuTutorialMain& lesson = *main->field->sceneList.questMenuTutorial;
        Wait([&] { return lesson.context.sequence == 3; });
        Pass();
        Picture("begin");
        TapAt(700, 200); // a tap anywhere turns the page
        Wait([&] { return lesson.IsOpenQuestMenu(); });
        Pass();
        Picture("open");
        TapEverythingElse();
        OpenQuestMenu();
        Wait([&] { return lesson.context.sequence == 6; });
        return lesson;
    }
};

TEST_F(QuestTutorials, TeachTheQuestMenuAndAutoRun) {
    Walk();
    AskHazel();
    ComeBack(); // logs in again while the menu is open
    AskHazel();
    Leave();
    AwaitVillage();
    EXPECT_FALSE(main->field->questAutoRunTutorial);
    AskHazel();
    Stay();
    while (IsReading()) {
        const std::int32_t page = GetLesson().sequence;
        TapAt(700, 200);
        Pass(10);
        if (IsReading()) {
            EXPECT_GT(GetLesson().sequence, page);
            Picture("menu" + std::to_string(GetLesson().sequence));
        }
    }

    Wait([&] { // reads the teacher's messages first
        if (const auto ok = FindText(CommonMsgNo::COMMON_MSG_ALERT_OK))
            driver->Tap(*ok);
        return main->field->questAutoRunTutorial != nullptr;
    });
    Wait([&] { return IsWalking() && main->field->questAutoRunTutorial; });
    ComeBack(); // the tutorial continues after a login
    Wait([&] { return main->field->questAutoRunTutorial != nullptr; });
    Pass(120);
    Picture("point");
    OpenQuestMenu();
    Pass(120);
    Picture("order");
    TapRow(world::BalmForGarrick, 600);
    Pass();
    Picture("back");
    TapText(closeText);
    Wait([&] { return IsWalking() && !main->field->questAutoRunTutorial; });
    EXPECT_EQ(main->field->navigateInfo.GetNavigateQuestId(), world::BalmForGarrick);
}

} // namespace
} // namespace game
