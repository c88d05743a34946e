/*
 * Shows the guide page for as long as the state is active: the room's controls are off, the page
 * is updated until it reports that it is finished, and it is destroyed when the state is left.
 */
#include "field/housing/edit/state/HousingEditStateHelp.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "field/FieldContext.h"
#include "field/housing/edit/HousingGeneralParameter.h"

namespace game {

void HousingEditStateHelp::InitializeState() {
    _stateOwner.SetControl(HousingStateManager::Control::None);
    FieldContext& context = _generalParameter.fieldContext;
    _page.StartGuide("/shop_game_guide/detail/?game_guide_id=24&is_webview=1", context, *context.authenticate);
    _page.SetTitle(GetText(HousingNpcuiMsgNo::HOUSING_EDIT_MENU_BUTTON_HELP));
}

void HousingEditStateHelp::Update() {
    _page.Update();
    if (_page.IsFinished())
        _stateOwner.ChangeState(EditStateId::Idle);
}

void HousingEditStateHelp::FinishState() { _page.Destroy(); }

} // namespace game
