/*
 * Opens the market menu for one NPC and passes no closing callback, so nothing market-specific
 * follows here.
 */
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/market/MarketMenuMain.h"

namespace game {

void FieldSceneDirector::TransitionMarketMode(std::int32_t npcId, std::int32_t countryMessageId) {
    Open(FieldState::MarketMode, _field->sceneList.marketMenu, {}).Start(npcId, countryMessageId, _field->fieldContext);
}

} // namespace game
