#include "field/tutorial/AvatarTutorialFieldMain.h"

#include "engine/app/Time.h"
#include "field/FieldMain.h"
#include "field/hud/FieldSideMenus.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldQuestTitle.h"

namespace game {

AvatarTutorialFieldMain::AvatarTutorialFieldMain(FieldMain& field)
    : FieldTutorialMain(field, {.type = TutorialType::AvaterEquip, .category = QuestCategory::Sub, .title = 1}) {}

void AvatarTutorialFieldMain::Start(std::int32_t itemId) {
    context.arg1 = itemId;
    FieldTutorialMain::Start("avatar_tutorial1");
}

void AvatarTutorialFieldMain::UpdateStep() {
    constexpr float timeToLook = 3; // seconds
    switch (context.sequence) {
        case 0:
            if (context.narrator.UpdateQuestTitle())
                return;
            context.narrator.Speak(2);
            context.LockOthers();
            _field.uiField->uiSideMenus->SetEnabled(FieldSideMenus::MainMenu, true);
            context.AttachGuideByTransform(_field.uiField->uiSideMenus->GetTransform(FieldSideMenus::MainMenu));
            break;
        case SequenceEquippedItem:
            _finishTime += engine::Time::GetDelta();
            if (_finishTime < timeToLook)
                return;
            break;
        case SequenceClosePanel:
            CreateQuestTitle(UIFieldQuestTitleType::Clear);
            _field.SetUIFieldControlEnabled(false);
            break;
        case SequenceClearQuestTitle:
            if (!context.narrator.UpdateQuestTitle())
                Finish();
            return;
        default:
            return;
    }
    ++context.sequence;
}

void AvatarTutorialFieldMain::TransitionSuccess() {
    context.narrator.Speak(7);
    context.DetachGuide();
    context.sequence = SequenceEquippedItem;
}

} // namespace game
