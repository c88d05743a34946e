/*
 * Runs a tutorial in steps: when the title has gone, it shows the task, speaks the explanation and
 * hands its context to the target menu, then waits until the sequence reaches HasLearnt to report
 * success.
 */
#include "field/tutorial/TargetTutorialMain.h"

#include "field/FieldMain.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldQuestTitle.h"
#include "field/hud/UIFieldTargetMenu.h"

#include <utility>

namespace game {

TargetTutorialMain::TargetTutorialMain(FieldMain& field, TutorialType type, std::string table)
    : FieldTutorialMain(field, {.type = type, .category = QuestCategory::Sub}), _table(std::move(table)) {}

// The menu holds a pointer to the context in the base class, so it is cleared before the context
// is destroyed, even if the tutorial ends early.
TargetTutorialMain::~TargetTutorialMain() { _field.uiField->GetTargetMenu()->setTutorial(nullptr); }

void TargetTutorialMain::Start() { FieldTutorialMain::Start(_table, _table + "_msg_"); }

void TargetTutorialMain::UpdateStep() {
    if (context.sequence == Context::ShowTitle && !context.narrator.UpdateQuestTitle()) {
        context.narrator.ShowTask(1);
        context.narrator.Speak(3);
        context.LockOthers();
        _field.uiField->GetTargetMenu()->setTutorial(&context);
        _field.SetUIFieldControlEnabled(true);
        context.sequence = Context::UseMenu;
    } else if (context.sequence == Context::HasLearnt) {
        _field.uiField->GetTargetMenu()->setTutorial(nullptr);
        Succeed();
    }
}

} // namespace game
