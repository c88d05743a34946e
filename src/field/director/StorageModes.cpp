/*
 * Opens the warehouse, the present box, the temporary reward box and the surprise present menu.
 * The warehouse can lead on to the web shop, and the present box takes care of auto-run; the
 * remaining menus have no closing step.
 */
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuTypes.h"
#include "menus/presentbox/PresentBoxMenuMain.h"
#include "menus/presentbox/SurpriseItemPresentMenuMain.h"
#include "menus/rewardbox/TemporaryRewardBoxMenuMain.h"
#include "menus/warehouse/WarehouseMenu.h"

namespace game {

// All NPCs give access to the same warehouse.
void FieldSceneDirector::TransitionWarehouseMode(bool /*bootSystemMenu*/, std::int32_t /*npcId*/,
                                                 std::int32_t /*countryMessageId*/) {
    Open(FieldState::Warehouse, _field->sceneList.warehouseMenu, {}, [this](const WarehouseMenu& menu) {
        if (menu.WantsWebShop())
            TransitionWebShopMode(false, WebShopBootType::Shop, 0);
    }).Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionPresentBoxMenuMode(bool /*bootSystemMenu*/) {
    // When the main menu opened this box, the value it stored is kept, so closing the box resumes
    // what ran before both menus.
    RememberAutoRun();
    Open(FieldState::PresentBoxMenuMode, _field->sceneList.presentBoxMenu, {}, [this](const PresentBoxMenuMain&) {
        ResumeAutoRun();
    }).Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionTemporaryRewardBoxMenuMode(bool /*bootSystemMenu*/) {
    Open(FieldState::TemporaryRewardBoxMenuMode, _field->sceneList.temporaryRewardBoxMenu, {})
        .Start(_field->fieldContext);
}

// Uses the same state and slot as the normal reward box; only the start call differs, which tells
// the scene that a reward notification led here.
void FieldSceneDirector::TransitionTemporaryRewardBoxMenuModeForAddRewardNotification() {
    Open(FieldState::TemporaryRewardBoxMenuMode, _field->sceneList.temporaryRewardBoxMenu, {})
        .StartForAddRewardNotification(_field->fieldContext);
}

// The presents come from the list kept with the other players' data, not from the caller.
void FieldSceneDirector::TransitionSurpriseItemPresentMenuMode() {
    Open(FieldState::SurpriseItemPresentMenuMode, _field->sceneList.surpriseItemPresentMenu, {.isSideMenu = false})
        .Start(_field->others->surpriseItemPresentList, _field->fieldContext);
}

} // namespace game
