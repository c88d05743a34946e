/*
 * Switches the room between editing and walking through it, with one state for each direction.
 * Both ask first, and declining returns to the mode the player came from. OpenRoom shows all
 * blocks, lets them fall and creates their gimmicks and triggers; CloseRoom destroys the gimmicks,
 * puts the blocks back into edit mode and restores the culling.
 */
#include "field/housing/edit/state/HousingEditStateChangeMode.h"

#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "field/FieldContext.h"
#include "field/housing/HousingManager.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "menus/MenuOverlay.h"

#include <algorithm>
#include <vector>

namespace game {

void HousingEditStateChangeModeToWalkthroughMode::InitializeState() {
    _stateOwner.SetControl(HousingStateManager::Control::None);
    // Yes has no action of its own, because Update makes the switch.
    _generalParameter.overlay->ShowPopupYesNo(GetText(HousingNpcuiMsgNo::HOUSING_WALK_MODE),
                                              GetText(HousingNpcuiMsgNo::HOUSING_WALK_MODE_MESSAGE), {},
                                              [this] { _stateOwner.ChangeState(EditStateId::Idle); });
}

void HousingEditStateChangeModeToWalkthroughMode::Update() {
    const auto& blocks = _generalParameter.dicBlockInstance;
    // Waits as long as at least one block is loading. An empty room passes at once.
    if (std::ranges::any_of(blocks, [](const auto& block) { return block.second->IsLoading(); }))
        return;
    OpenRoom();
    _stateOwner.ChangeState(EditStateId::WalkThrough);
}

void HousingEditStateChangeModeToWalkthroughMode::OpenRoom() {
    FieldMain& field = *_generalParameter.fieldContext.field;
    const HousingManager& manager = *_generalParameter.fieldContext.housingManager;
    _generalParameter.housingData.roomController->OnChangeWalkThrough();
    std::vector<std::pair<std::int32_t, HousingBlock*>> blocks;
    for (const auto& [number, block] : _generalParameter.dicBlockInstance) {
        // Culling may have hidden some blocks, but all of them take part in walkthrough mode.
        block->SetActive(true);
        blocks.emplace_back(number, block.get());
    }
    // Drop the blocks onto each other, starting with the lowest.
    std::ranges::stable_sort(blocks, {}, [](const auto& entry) { return entry.second->GetGridPos().Y; });
    for (const auto& [number, block] : blocks)
        block->SetMode(HousingBlock::GameMode::WalkThrough);
    // A separate loop, so that gimmicks and triggers are created only after every block has
    // changed its mode and dropped. In the loop above, blocks higher up would still be waiting for
    // their turn.
    for (const auto& [number, block] : blocks) {
        manager.CreateBlockGimmick(*block, number, field);
        manager.CreateBlockTrigger(*block, number, field);
    }
}

void HousingEditStateChangeModeToEditMode::InitializeState() {
    _stateOwner.SetControl(HousingStateManager::Control::None);
    _generalParameter.overlay->ShowPopupYesNo(
        GetText(HousingNpcuiMsgNo::HOUSING_EDIT_MODE), GetText(HousingNpcuiMsgNo::HOUSING_EDIT_MODE_MESSAGE),
        [this] {
            CloseRoom();
            _stateOwner.ChangeState(EditStateId::Idle);
        },
        [this] { _stateOwner.ChangeState(EditStateId::WalkThrough); });
}

void HousingEditStateChangeModeToEditMode::CloseRoom() {
    for (const auto& [number, block] : _generalParameter.dicBlockInstance) {
        HousingManager::DestroyBlockGimmick(*block, number, *_generalParameter.fieldContext.field);
        block->SetMode(HousingBlock::GameMode::Edit);
    }
    _generalParameter.housingData.roomController->OnChangeEdit();
    // OpenRoom activated every block, so the culling has to be worked out again for the editor.
    _generalParameter.UpdateGridCulling();
}

} // namespace game
