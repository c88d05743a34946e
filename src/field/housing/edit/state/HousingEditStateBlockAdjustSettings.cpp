/*
 * Lets the player shift one block with a window and shows the result live. The state on entry is
 * kept, and leaving records the whole adjustment as a single undo step, however often the value
 * changed in between.
 */
#include "field/housing/edit/state/HousingEditStateBlockAdjustSettings.h"

#include "camera/activity/CameraHousingEdit.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "menus/housing/edit/LegacyUIHousingBlockSettingsAdjustWindow.h"
#include "menus/housing/edit/LegacyUIHousingMenu.h"

namespace game {

void HousingEditStateBlockAdjustSettings::InitializeState() {
    _stateOwner.SetControl(HousingStateManager::Control::Camera);
    _targetBlockNumber = _generalParameter.FindBlockNumber(_generalParameter.selectedGrid);
    const HousingBlock* const block = _generalParameter.FindBlock(_targetBlockNumber);
    // With no block at the selected cell the number is -1, which no block has. The window stays
    // closed, and the first Update goes back to the settings menu.
    if (!block)
        return;
    _before = _generalParameter.Export(_targetBlockNumber);
    const HousingObjectData& object = block->GetMasterData();
    _generalParameter.housingMenu->blockAdjustWindow->Open(
        block->GetAdjustValue(), {object.adjustLimitX, object.adjustLimitY, object.adjustLimitZ});
    _generalParameter.camera->SetCameraFocusPosition(block->CalcUiTargetPoint());
}

void HousingEditStateBlockAdjustSettings::Update() {
    LegacyUIHousingBlockSettingsAdjustWindow& window = *_generalParameter.housingMenu->blockAdjustWindow;
    HousingBlock* const block = _generalParameter.FindBlock(_targetBlockNumber);
    window.Update();
    // Applied directly, without a command, so that dragging doesn't fill the undo history.
    if (block)
        block->SetAdjustValue(window.GetValue());
    if (!block || window.GetPushedFlagCloseButton())
        _stateOwner.ChangeState(EditStateId::BlockSettingMenu);
}

// Runs on every change to another state, not only through the close button, so the adjustment is
// recorded either way.
void HousingEditStateBlockAdjustSettings::FinishState() {
    if (!_generalParameter.FindBlock(_targetBlockNumber))
        return;
    _generalParameter.RecordChange(_targetBlockNumber, _before);
    _generalParameter.housingMenu->blockAdjustWindow->Close();
}

} // namespace game
