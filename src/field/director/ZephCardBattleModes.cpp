/*
 * Opens the card match for an invitation from the field and switches the map's action points off
 * once it has started; the callback given to Open switches them on again.
 */
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "field/map/MapActionPointManager.h"
#include "menus/zephcard/battle/ZephCardBattleMain.h"

namespace game {

void FieldSceneDirector::TransitionZephCardBattleMode(const ZephCardBattleInviteData& inviteData) {
    Open(FieldState::ZephCardBattleMode, _field->sceneList.ZephCardBattle, {.isSideMenu = false},
         [this](const ZephCardBattleMain&) { _field->fieldContext.actionPointManager->SetActiveAll(true); })
        .Start(_field->fieldContext, inviteData);
    _field->fieldContext.actionPointManager->SetActiveAll(false);
}

} // namespace game
