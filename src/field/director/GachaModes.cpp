/*
 * Opens the box gacha menu for one boxGachaId, with default options and nothing to do when it
 * finishes.
 */
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/boxgacha/BoxGachaMenuMain.h"

namespace game {

void FieldSceneDirector::TransitionBoxGachaMenuMode(bool /*bootSystemMenu*/, std::int32_t boxGachaId) {
    Open(FieldState::BoxGachaMenuMode, _field->sceneList.boxGachaMenu, {}).Start(boxGachaId, _field->fieldContext);
}

} // namespace game
