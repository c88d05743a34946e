/*
 * Shows the choices a script offers, either directly or from a history of choice lists. Choosing,
 * entering a number and picking from a list share one scene slot and differ in their field state.
 * The history menu hands the chosen tag to the script result, or opens a shop and returns to
 * itself, passing the same history along each time.
 */
#include "data/master/event/MasterChoiceData.h"
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "field/scriptchoices/ScriptChoicesMenuMain.h"
#include "menus/choicehistory/HistoryScriptChoicesMenuDataStack.h"
#include "menus/choicehistory/HistoryScriptChoicesMenuMain.h"
#include "menus/npcshop/NpcShopMain.h"

namespace game {

void FieldSceneDirector::TransitionSelectChoiceMode(UIScriptChoices& choices) {
    Open(FieldState::SelectChoiceMode, _field->sceneList.scriptChoicesMenu, {.isSideMenu = false, .runsScripts = true})
        .Start(choices, _field->fieldContext);
}

void FieldSceneDirector::TransitionSelectNumberMode(UIScriptChoices& choices) {
    Open(FieldState::SelectNumberMode, _field->sceneList.scriptChoicesMenu, {.isSideMenu = false, .runsScripts = true})
        .Start(choices, _field->fieldContext);
}

void FieldSceneDirector::TransitionSelectListMode(UIScriptChoices& choices) {
    ImproveUISidePanelController& sidePanel = *_field->uiField->uiImproveSidePanel;
    // The side panel is locked and emptied before the list opens; the closing callback must unlock
    // it, or it would stay disabled.
    sidePanel.SetEnableControl(false);
    sidePanel.PopAll();
    // The captured reference names the HUD's own panel, not a local object, so it remains usable
    // after this method returns.
    Open(FieldState::SelectListMode, _field->sceneList.scriptChoicesMenu, {.isSideMenu = false, .runsScripts = true},
         [&sidePanel](const ScriptChoicesMenuMain&) { sidePanel.SetEnableControl(true); })
        .Start(choices, _field->fieldContext);
}

void FieldSceneDirector::TransitionHistoryScriptChoicesMenuMode(bool bootSystemMenu, std::int32_t scriptChoiceId) {
    const auto history = std::make_shared<HistoryScriptChoicesMenuDataStack>();
    // Starts a history with a single entry for the other overload to show.
    history->Push(scriptChoiceId, "");
    TransitionHistoryScriptChoicesMenuMode(bootSystemMenu, history);
}

// Opens the last list of choices in `history`. If a choice opens a shop, the list reopens when the shop closes.
void FieldSceneDirector::TransitionHistoryScriptChoicesMenuMode(
    bool bootSystemMenu, const std::shared_ptr<HistoryScriptChoicesMenuDataStack>& history) {
    // Copies the shared pointer, which keeps the history alive while the shop is open.
    const auto openShop = [=, this](std::int32_t shopId) {
        Open(FieldState::NpcShopMode, _field->sceneList.npcShopMenu, {}, [=, this](const NpcShopMain&) {
            TransitionHistoryScriptChoicesMenuMode(bootSystemMenu, history);
        }).Start(_field->fieldContext, shopId);
    };
    Open(FieldState::HistoryScriptChoicesMenuMode, _field->sceneList.historyScriptChoicesMenu, {},
         [=, this](const HistoryScriptChoicesMenuMain& menu) {
             // Null means nothing was chosen, and the script result is left unchanged.
             const ChoiceData* const choice = menu.GetResult();
             // A shop choice with values {301} opens shop 301 and sets no script result. One
             // without values falls through to the next branch and reports its tag.
             if (choice && choice->category == ScriptChoiceCategory::NpcShop && !choice->values.empty())
                 openShop(choice->values[0]);
             else if (choice)
                 _field->fieldContext.scriptResult.Set({choice->tag});
         })
        .Start(_field->fieldContext, history);
}

} // namespace game
