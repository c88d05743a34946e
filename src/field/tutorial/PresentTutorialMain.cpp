/*
 * Frames the present lesson: after the title it explains the task, points to the side menu and
 * leaves the sequence to the menu, then succeeds once the sequence is HasLearnt and the present
 * scene has closed.
 */
#include "field/tutorial/PresentTutorialMain.h"

#include "field/FieldMain.h"
#include "field/hud/UIFieldQuestTitle.h"

namespace game {

PresentTutorialMain::PresentTutorialMain(FieldMain& field)
    : FieldTutorialMain(field, {.type = TutorialType::Present, .category = QuestCategory::Sub}) {}

void PresentTutorialMain::Start(std::int32_t tutorialId, std::int32_t presentItemId) {
    context.tutorialId = tutorialId;
    context.arg1 = presentItemId;
    FieldTutorialMain::Start("present_tutorial1");
}

void PresentTutorialMain::UpdateStep() {
    if (context.sequence == Context::ShowTitle && !context.narrator.UpdateQuestTitle()) {
        context.narrator.ShowTask(1);
        context.narrator.Speak(3);
        context.LockOthers();
        PointToSideMenu(FieldSideMenus::SubMenu);
        // From here UpdateStep does nothing until the sequence becomes HasLearnt.
        context.sequence = Context::UseMenu;
    } else if (context.sequence == Context::HasLearnt && !_field.sceneList.IsPartnerPresentRun()) {
        Succeed();
    }
}

} // namespace game
