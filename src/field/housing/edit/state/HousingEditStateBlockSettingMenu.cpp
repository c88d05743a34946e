/*
 * Edits the object at the selected cell while its settings menu is open. InitializeState remembers
 * the object's number and exports its data. Update then switches the fall flag directly on the
 * object, and FinishState passes the earlier export to RecordChange, so several switches during
 * one visit are recorded together.
 */
#include "field/housing/edit/state/HousingEditStateBlockSettingMenu.h"

#include "core/sound/SoundManager.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "menus/housing/edit/LegacyUIHousingBlockSettingMenu.h"
#include "menus/housing/edit/LegacyUIHousingMenu.h"

namespace game {

void HousingEditStateBlockSettingMenu::InitializeState() {
    _stateOwner.SetControl(HousingStateManager::Control::None);
    _targetBlockNumber = _generalParameter.FindBlockNumber(_generalParameter.selectedGrid);
    const HousingBlock* const block = _generalParameter.FindBlock(_targetBlockNumber);
    // Without an object the menu isn't opened. Update finds the same null and leaves the state,
    // and FinishState neither records nor closes anything.
    if (!block)
        return;
    _before = _generalParameter.Export(_targetBlockNumber);
    _generalParameter.housingMenu->blockSettingMenu->Open(block->GetMasterData(), block->GetFallOffFlag());
}

void HousingEditStateBlockSettingMenu::Update() {
    using SettingType = UIHousingBlockSettingData::SettingType;
    LegacyUIHousingBlockSettingMenu& menu = *_generalParameter.housingMenu->blockSettingMenu;
    HousingBlock* const block = _generalParameter.FindBlock(_targetBlockNumber);
    menu.Update();
    const SettingType pushed = menu.TakePushedSetting();
    // Closing comes first: if a setting was pushed in the same update, it is ignored.
    if (!block || menu.GetPushedClose()) {
        ChangeState(EditStateId::SelectLocatedBlock, SoundConstant::SE_UI_SCREEN_CANCEL);
    } else if (pushed == SettingType::Adjust) {
        ChangeState(EditStateId::BlockAdjustMenu);
    } else if (pushed == SettingType::Fall) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        block->SetFallOffFlag(!block->GetFallOffFlag());
        menu.SetFallOffFlag(block->GetFallOffFlag());
    }
}

void HousingEditStateBlockSettingMenu::FinishState() {
    if (!_generalParameter.FindBlock(_targetBlockNumber))
        return;
    _generalParameter.RecordChange(_targetBlockNumber, _before);
    _generalParameter.housingMenu->blockSettingMenu->Close();
}

} // namespace game
