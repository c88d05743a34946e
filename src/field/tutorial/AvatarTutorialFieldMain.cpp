/*
 * Waits for the title to end, then speaks and points to the main menu. From there the status menu
 * drives progress through the Transition methods, and TransitionSuccess hands control back to
 * UpdateStep for a short pause before success.
 */
#include "field/tutorial/AvatarTutorialFieldMain.h"

#include "engine/app/Time.h"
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
        case Context::ShowTitle:
            if (context.narrator.UpdateQuestTitle())
                return;
            context.narrator.Speak(2);
            context.LockOthers();
            PointToSideMenu(FieldSideMenus::MainMenu);
            break;
        case SequenceEquippedItem:
            _finishTime += engine::Time::GetDelta();
            // The time adds up over frames, and only in this step, so the 3 seconds start after
            // TransitionSuccess.
            if (_finishTime < timeToLook)
                return;
            break;
        case SequenceClosePanel:
            return Succeed();
        default:
            return;
    }
    // Only cases that break get here: 0 becomes 1, and 2 becomes 3.
    ++context.sequence;
}

void AvatarTutorialFieldMain::TransitionSuccess() {
    context.narrator.Speak(7);
    context.DetachGuide();
    context.sequence = SequenceEquippedItem;
}

} // namespace game
