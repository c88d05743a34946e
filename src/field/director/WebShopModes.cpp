/*
 * Opens the web shop and closes the shop banner on the field. Every entry ends in
 * TransitionWebShopModeWithParam, whose closing callback restores the characters and refreshes the
 * number of free gachas.
 */
#include "field/AccountRequests.h"
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "field/hud/LegacyUIShopBanner.h"
#include "field/hud/UIField.h"
#include "menus/webshop/WebShopMenu.h"

namespace game {

void FieldSceneDirector::TransitionWebShopMode(bool bootSystemMenu, WebShopBootType type, std::int32_t viewProductId) {
    TransitionWebShopModeWithParam(bootSystemMenu, {type, viewProductId});
}

// Hides other players while the shop is open.
void FieldSceneDirector::TransitionWebShopModeWithParam(bool /*bootSystemMenu*/,
                                                        const WebShopMenuStartParameter& parameter) {
    _field->uiField->uiShopBanner->StartCloseAnimation();
    // Undone in the closing callback, unless the field is then in a tutorial state.
    _field->SetCharactersVisible(false);
    Open(FieldState::WebShopMode, _field->sceneList.webShop, {}, [this](const WebShopMenu&) {
        if (!IsTutorial(_field->GetState())) // tutorials keep other players hidden
            _field->SetCharactersVisible(true);
        // Cleared before the new count is requested, so the reset can't overwrite the answer.
        _field->uiField->SetFreeGachaCount(0);
        _field->fieldContext.accountRequests->StartGetFreeGachaNum();
    }).Start(parameter, _field->fieldContext);
}

} // namespace game
