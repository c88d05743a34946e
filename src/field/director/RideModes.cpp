/*
 * Opens the ride start and ride harvest screens. Auto-run is remembered before the start screen
 * and resumed when it closes; harvesting doesn't touch the remembered value and has no closing
 * callback.
 */
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/ride/RideHarvestMain.h"
#include "menus/ride/RideStartMain.h"

namespace game {

void FieldSceneDirector::TransitionRideStartMode() {
    RememberAutoRun();
    Open(FieldState::RideStartMode, _field->sceneList.rideStart, {.isSideMenu = false}, [this](const RideStartMain&) {
        ResumeAutoRun();
    }).Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionRideHarvestMode(RideHarvestInfo& harvest) {
    Open(FieldState::RideHarvestMode, _field->sceneList.rideHarvest, {.isSideMenu = false})
        .Start(harvest, _field->fieldContext);
}

} // namespace game
