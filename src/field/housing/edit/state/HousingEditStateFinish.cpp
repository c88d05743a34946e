/*
 * Tells the player that editing is finished and, once this is confirmed, changes to the Invalid
 * state. FinishState leaves the room in its walkthrough form.
 */
#include "field/housing/edit/state/HousingEditStateFinish.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "menus/MenuOverlay.h"

namespace game {

void HousingEditStateFinish::InitializeState() {
    _stateOwner.SetControl(HousingStateManager::Control::None);
    _generalParameter.overlay->ShowPopupOk(GetText(HousingNpcuiMsgNo::HOUSING_EDIT_FIX_POPUP_TITLE_FINISH),
                                           GetText(HousingNpcuiMsgNo::HOUSING_EDIT_FIX_POPUP_MESSAGE_COMPLETE),
                                           [this] { _stateOwner.ChangeState(EditStateId::Invalid); });
}

void HousingEditStateFinish::FinishState() { // the whole room is visible until the player has left it
    _generalParameter.housingData.roomController->OnChangeWalkThrough();
    // Without this, the parts hidden for the editor's camera would remain hidden.
    _generalParameter.SetGridCulling(false);
}

} // namespace game
