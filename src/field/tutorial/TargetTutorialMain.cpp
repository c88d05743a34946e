#include "field/tutorial/TargetTutorialMain.h"

#include "field/FieldMain.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldQuestTitle.h"

#include <utility>

namespace game {

TargetTutorialMain::TargetTutorialMain(FieldMain& field, TutorialType type, std::string table)
    : FieldTutorialMain(field, {.type = type, .category = QuestCategory::Sub}), _table(std::move(table)) {}

TargetTutorialMain::~TargetTutorialMain() { _field.uiField->GetTargetMenu()->setTutorial(nullptr); }

void TargetTutorialMain::Start() { FieldTutorialMain::Start(_table, _table + "_msg_"); }

void TargetTutorialMain::UpdateStep() {
    switch (context.sequence) {
        case 0:
            if (context.narrator.UpdateQuestTitle())
                return;
            context.narrator.ShowTask(1);
            context.narrator.Speak(3);
            context.LockOthers();
            _field.uiField->GetTargetMenu()->setTutorial(&context);
            _field.SetUIFieldControlEnabled(true);
            break;
        case 2: // it is done
            context.narrator.ShowTask(0);
            _field.uiField->GetTargetMenu()->setTutorial(nullptr);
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
