/*
 * Opens the three casino games as field scenes, each in its own state and scene slot and none as a
 * side menu. Open() returns the scene, which is then started; no callback is passed, so closing a
 * game has no follow-up here.
 */
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/casino/blackjack/BlackjackMain.h"
#include "menus/casino/roulette/RouletteMain.h"
#include "menus/casino/slot/SlotMain.h"

namespace game {

void FieldSceneDirector::TransitionBlackjackMode() {
    Open(FieldState::BlackjackMode, _field->sceneList.blackjack, {.isSideMenu = false}).Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionRouletteMode() {
    Open(FieldState::RouletteMode, _field->sceneList.roulette, {.isSideMenu = false}).Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionSlotMode(std::uint8_t seatId) {
    Open(FieldState::SlotMode, _field->sceneList.slotMain, {.isSideMenu = false}).Start(_field->fieldContext, seatId);
}

} // namespace game
