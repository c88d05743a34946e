/*
 * Lets the player pick a block from a list menu, which opens on entry, is polled on update and
 * closes on exit. The choice travels through the shared general parameter, and both outcomes lead
 * back to the idle state.
 */
#include "field/housing/edit/state/HousingEditStateSelectUseBlock.h"

#include "data/rules/housing/HousingUtility.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "menus/housing/edit/LegacyUIHousingBlockListMenu.h"
#include "menus/housing/edit/LegacyUIHousingMenu.h"

namespace game {

void HousingEditStateSelectUseBlock::InitializeState() {
    _stateOwner.SetControl(HousingStateManager::Control::None);
    _generalParameter.housingMenu->blockListMenu->Open(_generalParameter.aHousingInventoryItem,
                                                       _generalParameter.selectedBlockData);
}

void HousingEditStateSelectUseBlock::Update() {
    LegacyUIHousingBlockListMenu& list = *_generalParameter.housingMenu->blockListMenu;
    list.Update();
    if (list.GetPushedCancel())
        return ChangeState(EditStateId::Idle, SoundConstant::SE_UI_SCREEN_CANCEL);
    if (!list.GetPushedDecision())
        return;
    // Written only after a decision, so cancelling keeps the previous block and its rotation. A
    // new choice starts from the initial rotation.
    _generalParameter.selectedBlockData = list.GetSelectedBlock();
    _generalParameter.blockRotationY = HousingUtility::ROTATE_INITIALIZE_VALUE;
    ChangeState(EditStateId::Idle);
}

void HousingEditStateSelectUseBlock::FinishState() { _generalParameter.housingMenu->blockListMenu->Close(); }

} // namespace game
