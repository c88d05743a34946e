#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "field/scriptchoices/ScriptChoicesMenuMain.h"

namespace game {

void FieldSceneDirector::TransitionSelectChoiceMode(UIScriptChoices& choices) {
    Open(FieldState::SelectChoiceMode, _field->sceneList.scriptChoicesMenu,
         {.isSideMenu = false, .sendsProgress = true, .runsScripts = true})
        .Start(choices);
}

void FieldSceneDirector::TransitionSelectNumberMode(UIScriptChoices& choices) {
    Open(FieldState::SelectNumberMode, _field->sceneList.scriptChoicesMenu,
         {.isSideMenu = false, .sendsProgress = true, .runsScripts = true})
        .Start(choices);
}

void FieldSceneDirector::TransitionSelectListMode(UIScriptChoices& choices) {
    ImproveUISidePanelController& sidePanel = *_field->uiField->uiImproveSidePanel;
    sidePanel.SetEnableControl(false);
    sidePanel.PopAll();
    Open(FieldState::SelectListMode, _field->sceneList.scriptChoicesMenu,
         {.isSideMenu = false, .sendsProgress = true, .runsScripts = true},
         [&sidePanel](const ScriptChoicesMenuMain&) { sidePanel.SetEnableControl(true); })
        .Start(choices);
}

} // namespace game
