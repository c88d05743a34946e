/*
 * Opens the numbers shop for buying or for exchanging.
 */
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/numbersshop/NumbersShopMenuMain.h"

namespace game {

void FieldSceneDirector::TransitionNumbersShopMenuModeInBuyMode(std::int32_t numbersId) {
    Open(FieldState::NumbersMode, _field->sceneList.numbersShopMenu, {})
        .Start(NumbersShopMenuMain::Mode::Buy, numbersId, _field->fieldContext);
}

// Shares its state and scene slot with the buy mode, so code that checks only the field state
// can't tell the two apart; only the mode passed to Start differs.
void FieldSceneDirector::TransitionNumbersShopMenuModeInExchangeMode(std::int32_t numbersId) {
    Open(FieldState::NumbersMode, _field->sceneList.numbersShopMenu, {})
        .Start(NumbersShopMenuMain::Mode::Exchange, numbersId, _field->fieldContext);
}

} // namespace game
