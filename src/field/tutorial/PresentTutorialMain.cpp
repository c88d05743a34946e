#include "field/tutorial/PresentTutorialMain.h"

#include "field/FieldMain.h"
#include "field/hud/FieldSideMenus.h"
#include "field/hud/UIField.h"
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
    switch (context.sequence) {
        case 0:
            if (context.narrator.UpdateQuestTitle())
                return;
            context.narrator.ShowTask(1);
            context.narrator.Speak(3);
            context.LockOthers();
            _field.uiField->uiSideMenus->SetEnabled(FieldSideMenus::SubMenu, true);
            context.AttachGuideByTransform(_field.uiField->uiSideMenus->GetTransform(FieldSideMenus::SubMenu));
            break;
        case 2: // the partner has it
            if (_field.sceneList.IsPartnerPresentRun())
                return;
            context.narrator.ShowTask(0);
            context.DetachGuide();
            _field.SetUIFieldControlEnabled(false);
            break;
        case 3:
            CreateQuestTitle(UIFieldQuestTitleType::Clear);
            break;
        case 4:
            if (context.narrator.UpdateQuestTitle())
                return;
            Finish();
            break;
        default:
            return;
    }
    ++context.sequence;
}

} // namespace game
