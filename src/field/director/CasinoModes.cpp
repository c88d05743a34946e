#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "field/map/MapActionPointManager.h"
#include "menus/casino/blackjack/BlackjackMain.h"
#include "menus/casino/roulette/RouletteMain.h"
#include "menus/casino/slot/SlotMain.h"
#include "ui/chat/UILogWindowController.h"

// The games of the casino.

namespace game {

void FieldSceneDirector::TransitionBlackjackMode() {
    Open(FieldState::BlackjackMode, _field->sceneList.blackjack, {.isSideMenu = false}).Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionRouletteMode() {
    Open(FieldState::RouletteMode, _field->sceneList.roulette, {.isSideMenu = false}).Start(_field->fieldContext);
}

void FieldSceneDirector::TransitionSlotMode(std::uint8_t seatId) {
    const FieldContext& context = _field->fieldContext;
    Open(FieldState::SlotMode, _field->sceneList.slotMain, {.isSideMenu = false}, [&context](const SlotMain&) {
        context.actionPointManager->SetActiveAll(true);
    }).Start(context, seatId);
    context.actionPointManager->SetActiveAll(false);
    context.uiLogWindowController->Show(true);
    context.uiLogWindowController->Close();
}

} // namespace game
