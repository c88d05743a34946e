/*
 * Opens an NPC shop or a lottery shop by its ID, ignoring the bool argument. Neither has a closing
 * callback; the choice history opens NPC shops itself to attach one.
 */
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/lotteryshop/LotteryShopMenuMain.h"
#include "menus/npcshop/NpcShopMain.h"

namespace game {

void FieldSceneDirector::TransitionNpcShopMode(bool, std::int32_t shopId) {
    Open(FieldState::NpcShopMode, _field->sceneList.npcShopMenu, {}).Start(_field->fieldContext, shopId);
}

void FieldSceneDirector::TransitionLotteryShopMenuMode(bool, std::int32_t lotteryId) {
    Open(FieldState::LotteryShopMenuMode, _field->sceneList.lotteryShopMenu, {}).Start(_field->fieldContext, lotteryId);
}

} // namespace game
