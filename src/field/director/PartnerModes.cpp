/*
 * Opens the partner's build-up and present menus. Neither passes a closing callback, and only the
 * build-up menu asks for the full screen.
 */
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/partner/PartnerBuildUpMenuMain.h"
#include "menus/partner/PartnerPresentMenuMain.h"

namespace game {

void FieldSceneDirector::TransitionPartnerBuildUpMode() {
    Open(FieldState::PartnerBuildup, _field->sceneList.partnerBuildupMenu, {.isFullScreen = true})
        .Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionPartnerPresentMenuMode() {
    Open(FieldState::PartnerPresent, _field->sceneList.partnerPresentMenu, {}).Start(_field->fieldContext);
}

} // namespace game
