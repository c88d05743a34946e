/*
 * Runs a tutorial as a state machine that Update advances by at most one state per frame: load,
 * create the title, run the derived class's steps, show the success title, release. Start
 * publishes the context to the field, so that menus can change its step between frames.
 */
#include "field/tutorial/FieldTutorialMain.h"

#include "character/input/CharacterInput.h"
#include "field/FieldMain.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldQuestTitle.h"

#include <utility>

namespace game {

FieldTutorialMain::FieldTutorialMain(FieldMain& field, const Settings& settings)
    : context(settings.type, field), _field(field), _settings(settings) {}

FieldTutorialMain::~FieldTutorialMain() {
    // Another tutorial's Start may have replaced the pointer, which must then stay.
    if (_field.fieldContext.tutorialContext == &context)
        _field.fieldContext.tutorialContext = nullptr;
}

void FieldTutorialMain::Start(const std::string& table, std::string voicePrefix) {
    _field.fieldContext.tutorialContext = &context;
    context.Load();
    context.narrator.Load(table, std::move(voicePrefix));
    _state = StateId::Load;
}

void FieldTutorialMain::Update() {
    switch (_state) {
        case StateId::Null:
            return;
        case StateId::Load:
            // Both must be loaded, since Init applies them without checking again.
            if (context.IsReady() && context.narrator.IsReady())
                _state = StateId::Init;
            return;
        case StateId::Init:
            context.narrator.Apply();
            context.Apply();
            CreateQuestTitle(UIFieldQuestTitleType::Start);
            _state = StateId::Update;
            return;
        case StateId::Update:
            UpdateStep();
            context.UpdateGuide();
            return;
        case StateId::Success:
            if (!context.narrator.UpdateQuestTitle())
                _state = StateId::Release;
            context.UpdateGuide();
            return;
        case StateId::Release:
            Destroy();
    }
}

void FieldTutorialMain::Destroy() {
    context.narrator.Destroy();
    context.Destroy();
    _field.leaderInput->SetEnabled(true);
    _state = StateId::Null;
}

void FieldTutorialMain::CreateQuestTitle(UIFieldQuestTitleType type) {
    // Subclasses that show the Clear title without Succeed report the result through here, too.
    if (type == UIFieldQuestTitleType::Clear)
        _field.sceneDirector.EndTutorial(TutorialResult::Learnt);
    context.narrator.CreateQuestTitle(_settings.category, type, _settings.title);
}

void FieldTutorialMain::PointToSideMenu(FieldSideMenus::MenuButton menu) {
    _field.uiField->uiSideMenus->SetEnabled(menu, true);
    context.AttachGuideByTransform(_field.uiField->uiSideMenus->GetTransform(menu));
}

void FieldTutorialMain::Succeed() {
    context.narrator.ShowTask(0);
    context.DetachGuide();
    _field.SetUIFieldControlEnabled(false);
    CreateQuestTitle(UIFieldQuestTitleType::Clear);
    // UpdateStep no longer runs from here on; Update only waits for the title, and then releases.
    _state = StateId::Success;
}

} // namespace game
