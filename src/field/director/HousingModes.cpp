/*
 * Opens the housing menu, the edit mode and the room menu, and moves the player when they finish.
 * The housing menu can lead to another room or to the web shop. Leaving the edit mode exits the
 * room, while the room menu does so just when IsRoomExit is true.
 */
#include "data/rules/housing/HousingUtility.h"
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "field/housing/HousingManager.h"
#include "field/housing/edit/HousingEditModeMain.h"
#include "field/hud/UIField.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuTypes.h"
#include "menus/housing/HousingMenuMain.h"
#include "menus/housing/HousingRoomMenuMain.h"

namespace game {

void FieldSceneDirector::TransitionHousingMenuMode() { OpenHousingMenu(false); }
void FieldSceneDirector::TransitionHousingRoomSearch() { OpenHousingMenu(true); }

void FieldSceneDirector::OpenHousingMenu(bool bootRoomSearch) {
    Open(FieldState::HousingMenuMode, _field->sceneList.housingMenu, {}, [this](const HousingMenuMain& menu) {
        const HousingMenuMain::Result& result = menu.GetResult();
        // A characterId of 0 means that no room was chosen. If one was chosen but CanChangeRoom
        // refuses, the shop flag is still checked, and without it nothing happens.
        if (result.characterId != 0 && _field->housingManager->CanChangeRoom())
            _field->MapChangeForHousingRoom(result.characterId, result.roomId, HousingUtility::ENTRANCE_PORTAL_ID);
        else if (result.gotoWebChangeShop)
            TransitionWebShopMode(false, WebShopBootType::Change, 0);
    }).Start(_field->fieldContext, bootRoomSearch);
}

void FieldSceneDirector::TransitionHousingEditMode() {
    Open(FieldState::HousingEditMode, _field->sceneList.housingEditMode, {.isSideMenu = false},
         [this](const HousingEditModeMain&) {
             // Brings the field UI back before the player leaves the room, as a counterpart to the
             // HideFieldUI call after Start.
             _field->uiField->resume();
             _field->uiField->stopFullScreen();
             _field->ExitHousingRoom();
         })
        .Start(_field->fieldContext);
    _field->HideFieldUI(); // otherwise, new notices would appear over the room
}

// The callback is attached before the caller picks a form of the menu, so the exit check applies
// to all of them. The caller has to start the returned scene.
HousingRoomMenuMain& FieldSceneDirector::OpenHousingRoomMenu() {
    return Open(FieldState::HousingRoomMenu, _field->sceneList.housingRoomMenu, {.isSideMenu = false},
                [this](const HousingRoomMenuMain& menu) {
                    if (menu.IsRoomExit())
                        _field->ExitHousingRoom();
                });
}

void FieldSceneDirector::TransitionHousingRoomLikeMenu() {
    OpenHousingRoomMenu().StartRoomLike(_field->fieldContext, _field->others->roomLikeTargetList);
}
void FieldSceneDirector::TransitionHousingRoomFavoriteMenu() {
    OpenHousingRoomMenu().StartRoomFavorite(_field->fieldContext);
}
void FieldSceneDirector::TransitionHousingRoomExitMenu() { OpenHousingRoomMenu().StartRoomExit(_field->fieldContext); }
void FieldSceneDirector::TransitionHousingRoomExitForce() {
    OpenHousingRoomMenu().StartRoomExitForce(_field->fieldContext);
}
void FieldSceneDirector::TransitionHousingRoomEnterError(EnterHouseRoomResult result) {
    OpenHousingRoomMenu().StartRoomEnterError(_field->fieldContext, result);
}

} // namespace game
