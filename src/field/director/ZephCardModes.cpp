/*
 * Opens the card game's menu, its two invitation menus and the match itself as field states. Both
 * invitation menus end in a callback that reads the result from the menu and goes on to the match
 * only if it was accepted. The match turns the map's action points off while it runs.
 */
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "field/map/MapActionPointManager.h"
#include "menus/zephcard/ZephCardBattleAcceptInviteMenuMain.h"
#include "menus/zephcard/ZephCardBattleInviteMenuMain.h"
#include "menus/zephcard/ZephCardMenuMain.h"
#include "menus/zephcard/battle/ZephCardBattleMain.h"

// The card game. An accepted invitation starts a match.

namespace game {

void FieldSceneDirector::TransitionZephCardMenuMode() {
    Open(FieldState::ZephCardMenuMode, _field->sceneList.ZephCardMenu, {}).Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionZephCardBattleInviteMode(std::int32_t characterId, const std::string& name) {
    Open(FieldState::ZephCardBattleInviteMode, _field->sceneList.ZephCardBattleInviteMenu, {},
         [this](const ZephCardBattleInviteMenuMain& menu) {
             // A refused invitation opens nothing further. The result also serves as the invite
             // data that the match starts with.
             if (menu.GetInviteResult().isAccept)
                 TransitionZephCardBattleMode(menu.GetInviteResult());
         })
        .Start(characterId, name, _field->fieldContext);
}

void FieldSceneDirector::AcceptInviteZephCardBattleFromOPC(std::int32_t characterId, ZephCardBattleRule gameRule) {
    Open(FieldState::ZephCardBattleAcceptInviteMode, _field->sceneList.ZephCardBattleAcceptInviteMenu,
         {.isSideMenu = false},
         [this](const ZephCardBattleAcceptInviteMenuMain& menu) {
             // The invited side takes the same path to the match as the inviting side, but with
             // the result of its own menu.
             if (menu.GetAcceptInviteResult().isAccept)
                 TransitionZephCardBattleMode(menu.GetAcceptInviteResult());
         })
        .Start(characterId, gameRule, _field->fieldContext);
}

void FieldSceneDirector::TransitionZephCardBattleMode(const ZephCardBattleInviteData& inviteData) {
    Open(FieldState::ZephCardBattleMode, _field->sceneList.ZephCardBattle, {.isSideMenu = false},
         [this](const ZephCardBattleMain&) { _field->fieldContext.actionPointManager->SetActiveAll(true); })
        .Start(_field->fieldContext, inviteData);
    // Must stay paired with the callback above, which is what turns the action points on again.
    _field->fieldContext.actionPointManager->SetActiveAll(false);
}

} // namespace game
