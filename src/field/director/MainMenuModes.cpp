/*
 * Opens the field's main menu and, once it closes, moves on to the entry the player chose.
 * Auto-run is remembered before the menu opens and resumed straight away only if no further menu
 * followed; otherwise the next menu's own closing callback has to do it. Other screens of the
 * director share this remember and resume pair.
 */
#include "character/input/CharacterInput.h"
#include "character/navigate/NavigateManager.h"
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "field/hud/UIField.h"
#include "field/info/OtherPlayers.h"
#include "menus/mainmenu/FieldMainMenuMain.h"

namespace game {

void FieldSceneDirector::TransitionFieldMainMenuMode(bool) {
    RememberAutoRun();
    Open(FieldState::FieldMainMenuMode, _field->sceneList.fieldMainMenu, {}, [this](const FieldMainMenuMain& menu) {
        // Must cover only this nested call: if the flag stayed set, menus opened later would keep
        // an outdated auto-run value.
        _isOpenedByMainMenu = true;
        const bool opened = TransitionMenuByMainMenuType(menu.GetResult());
        _isOpenedByMainMenu = false;
        if (!opened)
            ResumeAutoRun();
    }).Start(_field->fieldContext);
}

bool FieldSceneDirector::TransitionMenuByMainMenuType(FieldMainMenuResultType menuType) {
    using Entries = UIFieldMainMenuItemDataList;
    // False means nothing was opened, so the caller can resume auto-run itself.
    if (_field->others->matchingInfo.IsMatching() ||
        Entries::GetMenuTransitionEnabled(menuType, _field->fieldContext) != Entries::MenuTransitionResult::Success)
        return false;
    Entries::Open(menuType, *this);
    return true;
}

void FieldSceneDirector::ShowCameraSnapMenu() { _field->uiField->ShowCameraSnapMenu(); }

// Takes ownership of the scene but doesn't start it; the returned context is there for the caller
// to do so.
const FieldContext& FieldSceneDirector::PushMenu(std::unique_ptr<IScene> menu, const MenuScreen& screen) {
    SceneSlotBase& slot = _field->sceneList.menu;
    Push(FieldState::MenuMode, {&slot, screen, {}});
    slot.Set(std::move(menu));
    return _field->fieldContext;
}

void FieldSceneDirector::RememberAutoRun() {
    if (!_isOpenedByMainMenu) // otherwise, the main menu has already stored the state
        _prevNavigationAutoRun = _field->fieldContext.navigateManager->IsAutoRun();
}

void FieldSceneDirector::ResumeAutoRun() {
    NavigateManager& navigate = *_field->fieldContext.navigateManager;
    // All three conditions must hold, so a route that ended while the menu was open isn't taken up
    // again.
    if (!_prevNavigationAutoRun || !_field->IsAutoRunEnabled() || !navigate.IsNavigate())
        return;
    navigate.BeginNavigate();
    _field->leaderInput->OnPushedAutoRunButton();
}

} // namespace game
