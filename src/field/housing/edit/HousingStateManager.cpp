/*
 * Runs the editor as one active state at a time, on top of a room that is updated every frame.
 * ChangeState ends the active state, creates the next one from a table and initialises it at once,
 * often from within a function of the state that is ending. Ended states are therefore parked in a
 * list and destroyed at the start of the next Update. Which controls work depends on both the
 * state's own choice and a switch for the whole UI.
 */
#include "field/housing/edit/HousingStateManager.h"

#include "camera/CameraManager.h"
#include "field/housing/edit/HousingEditCollider.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "field/housing/edit/state/HousingEditStateBlockAdjustSettings.h"
#include "field/housing/edit/state/HousingEditStateBlockDeleteMenu.h"
#include "field/housing/edit/state/HousingEditStateBlockSettingMenu.h"
#include "field/housing/edit/state/HousingEditStateBlueprintMenu.h"
#include "field/housing/edit/state/HousingEditStateChangeMode.h"
#include "field/housing/edit/state/HousingEditStateExteriorSettingMenu.h"
#include "field/housing/edit/state/HousingEditStateFinish.h"
#include "field/housing/edit/state/HousingEditStateFixEdit.h"
#include "field/housing/edit/state/HousingEditStateHelp.h"
#include "field/housing/edit/state/HousingEditStateIdle.h"
#include "field/housing/edit/state/HousingEditStateMoveLocatedBlock.h"
#include "field/housing/edit/state/HousingEditStateRoomNameChangeMenu.h"
#include "field/housing/edit/state/HousingEditStateRoomSizeSettingMenu.h"
#include "field/housing/edit/state/HousingEditStateSelectLocatedBlock.h"
#include "field/housing/edit/state/HousingEditStateSelectNewBlock.h"
#include "field/housing/edit/state/HousingEditStateSelectUseBlock.h"
#include "field/housing/edit/state/HousingEditStateWalkThrough.h"
#include "menus/MenuOverlay.h"
#include "menus/housing/edit/LegacyUIHousingGesture.h"
#include "menus/housing/edit/LegacyUIHousingMenu.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace game {
namespace {

using StateId = HousingStateManager::EditStateId;
using StatePointer = std::unique_ptr<HousingEditStateBase>;

template <class State>
StatePointer MakeEditState(HousingStateManager& owner, HousingGeneralParameter& room) {
    return std::make_unique<State>(owner, room);
}

// Maps each ID to a function that creates its state; Invalid has no entry, which is how the editor
// closes. Save and FixEdit share a class, which can tell them apart by GetCurrentState, as the ID
// is set before the state is created.
constexpr struct {
    StateId id;
    StatePointer (*make)(HousingStateManager&, HousingGeneralParameter&);
} editStates[] = {
    {StateId::WalkThrough, MakeEditState<HousingEditStateWalkThrough>},
    {StateId::SelectUseBlock, MakeEditState<HousingEditStateSelectUseBlock>},
    {StateId::Idle, MakeEditState<HousingEditStateIdle>},
    {StateId::SelectNewBlock, MakeEditState<HousingEditStateSelectNewBlock>},
    {StateId::SelectLocatedBlock, MakeEditState<HousingEditStateSelectLocatedBlock>},
    {StateId::MoveLocatedBlock, MakeEditState<HousingEditStateMoveLocatedBlock>},
    {StateId::BlockSettingMenu, MakeEditState<HousingEditStateBlockSettingMenu>},
    {StateId::BlockAdjustMenu, MakeEditState<HousingEditStateBlockAdjustSettings>},
    {StateId::BlockDeleteMenu, MakeEditState<HousingEditStateBlockDeleteMenu>},
    {StateId::ExteriorSettingMenu, MakeEditState<HousingEditStateExteriorSettingMenu>},
    {StateId::BlueprintMenu, MakeEditState<HousingEditStateBlueprintMenu>},
    {StateId::RoomSizeSettingMenu, MakeEditState<HousingEditStateRoomSizeSettingMenu>},
    {StateId::RoomNameChangeMenu, MakeEditState<HousingEditStateRoomNameChangeMenu>},
    {StateId::ChangeModeToWalkthroughMode, MakeEditState<HousingEditStateChangeModeToWalkthroughMode>},
    {StateId::ChangeModeToEditMode, MakeEditState<HousingEditStateChangeModeToEditMode>},
    {StateId::Save, MakeEditState<HousingEditStateFixEdit>},
    {StateId::FixEdit, MakeEditState<HousingEditStateFixEdit>},
    {StateId::Help, MakeEditState<HousingEditStateHelp>},
    {StateId::Finish, MakeEditState<HousingEditStateFinish>},
};

} // namespace

HousingStateManager::HousingStateManager(HousingGeneralParameter& generalParameter)
    : _generalParameter(generalParameter) {}
// Defined here because destroying the states needs the complete HousingEditStateBase, which the
// header only declares.
HousingStateManager::~HousingStateManager() = default;

void HousingStateManager::ChangeState(EditStateId next) {
    // FinishState still sees its own ID in GetCurrentState. It must not call ChangeState, which
    // would find the same state active and finish it again.
    if (_stateTask) {
        _stateTask->FinishState();
        _finished.push_back(std::move(_stateTask));
    }
    _currentState = next;
    // Only these two states switch the mode; others leave it, so that ReturnToMode can go back.
    // From Idle through Help it leads to Idle again.
    if (next == EditStateId::Idle || next == EditStateId::WalkThrough)
        _isEditMode = next == EditStateId::Idle;
    // Reset before InitializeState, so that a state can restrict the controls there.
    SetControl(Control::All);
    const auto state = std::ranges::find(editStates, next, [](const auto& entry) { return entry.id; });
    if (state == std::end(editStates))
        return;
    _stateTask = state->make(*this, _generalParameter);
    // The state is already stored and this is the last step, so InitializeState may itself call
    // ChangeState.
    _stateTask->InitializeState();
}

void HousingStateManager::ReturnToMode() { ChangeState(_isEditMode ? EditStateId::Idle : EditStateId::WalkThrough); }

void HousingStateManager::SetControl(Control control) {
    _control = control;
    ApplyControl();
}
void HousingStateManager::SetUiEnabled(bool enabled) {
    _isUiEnabled = enabled;
    ApplyControl();
}
// Combines both settings without overwriting either, so the state's choice returns when the UI is
// enabled again. With Camera, gestures work but the menu doesn't.
void HousingStateManager::ApplyControl() {
    _generalParameter.gesture->SetEnableControl(_isUiEnabled && _control != Control::None);
    _generalParameter.housingMenu->SetEnableControl(_isUiEnabled && _control == Control::All);
}

void HousingStateManager::Update() {
    // By now the functions that ended these states have returned, so they can be destroyed.
    _finished.clear();
    UpdateRoom();
    // The state is checked after the overlay's update, since the editor may have been closed
    // during it. The room above is updated even while a dialog pauses the state.
    if (_generalParameter.overlay->Update() && _stateTask)
        _stateTask->Update();
}

void HousingStateManager::UpdateRoom() {
    for (const auto& [number, block] : _generalParameter.dicBlockInstance)
        block->Update();
    HousingRoom& shell = *_generalParameter.housingData.roomController;
    shell.LoadUpdate();
    shell.Update(CameraManager::GetCameraPosition());
    _generalParameter.gesture->UpdateModelGesture();
    _generalParameter.editCollider->Update();
    _generalParameter.housingMenu->Update();
}

} // namespace game
