/*
 * Gives the editor states their shared helpers: message texts, state changes with a sound, and the
 * placing of the menu beside a block. They reach the interface through the shared room parameter,
 * so they need a running stage.
 */
#include "field/housing/edit/HousingEditStateBase.h"

#include "camera/CameraManager.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/housing/HousingBlock.h"
#include "field/housing/edit/CursorController.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "menus/housing/edit/LegacyUIHousingMenu.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"

namespace game {

std::string HousingEditStateBase::GetText(std::int32_t messageNo) const {
    return _generalParameter.fieldContext.messageResource->housingNpcuiMessage.GetMessage(messageNo);
}

void HousingEditStateBase::ChangeState(EditStateId next, std::int32_t sound) {
    // Played first, since the change may destroy this state object.
    SoundManager::PlaySE(sound);
    _stateOwner.ChangeState(next);
}

void HousingEditStateBase::PlaceSelectMenu(const HousingBlock& block) const {
    LegacyUIHousingSelectMenu& menu = _generalParameter.housingMenu->selectMenu;
    const UICoordinateSystem& screen = UIGlobal::uiScreen->getCoords();
    engine::Vector3 place;
    // Projects the block's target point into the view, then converts it to screen units. Y is
    // negated because the menu's vertical axis runs the other way.
    CameraManager::GetViewPosition(block.CalcUiTargetPoint(), place);
    menu.SetPosition(static_cast<float>(screen.convertFromViewportX(place.x)),
                     -static_cast<float>(screen.convertFromViewportY(place.y)));
    menu.SetCursorState(_generalParameter.cursorController->GetCursorState());
}

} // namespace game
