#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/casino/roulette/RouletteMain.h"

// The games of the casino.

namespace game {

void FieldSceneDirector::TransitionRouletteMode() {
    Open(FieldState::RouletteMode, _field->sceneList.roulette, {.isSideMenu = false}).Start(_field->fieldContext);
}

} // namespace game
namespace game { void FieldSceneDirector::TransitionBlackjackMode() {} } // until it comes
