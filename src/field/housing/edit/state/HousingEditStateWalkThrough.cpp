/*
 * Runs the room's walk mode. Entry swaps the editing tools for normal field control, and each
 * update runs the field, then the target menu, then the mode buttons. Those buttons lead to edit
 * mode, saving or leaving, and the exit puts the leader back to idle.
 */
#include "field/housing/edit/state/HousingEditStateWalkThrough.h"

#include "camera/CameraManager.h"
#include "character/input/CharacterInput.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/rules/housing/HousingUtility.h"
#include "field/FieldContext.h"
#include "field/FieldMain.h"
#include "field/housing/edit/CursorController.h"
#include "field/housing/edit/HousingEditCollider.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "field/hud/housing/LegacyUIHousingRoomName.h"
#include "field/hud/housing/LegacyUIHousingTargetMenu.h"
#include "menus/housing/edit/LegacyUIHousingGesture.h"
#include "menus/housing/edit/LegacyUIHousingMenu.h"

namespace game {

void HousingEditStateWalkThrough::InitializeState() {
    HousingGeneralParameter& room = _generalParameter;
    FieldMain& field = *room.fieldContext.field;
    for (const auto& character : room.fieldContext.characterManager->characters)
        character->SetActive(true);
    room.editCollider->SetActive(false);
    room.cursorController->Deselect();
    room.housingMenu->SetMenuType(HousingEditMenuMode::Walk);
    room.uiRoomName->SetChangeButtonActive(false);
    room.gesture->SetEnableHousingGesture(false);
    CameraManager::SetFieldCamera(false);
    field.leaderInput->SetEnabled(true);
}

void HousingEditStateWalkThrough::Update() {
    FieldMain& field = *_generalParameter.fieldContext.field;
    field.UpdateSurroundings();
    LegacyUIHousingTargetMenu& targetMenu = *_generalParameter.housingMenu->targetMenu;
    targetMenu.SetActive(true);
    targetMenu.Update();
    // Checked after both updates, so an action event that either of them starts hides the menu in
    // the same frame and skips the buttons below.
    if (field.GetState() == FieldState::ActionEvent) // for example, the player sits down
        return targetMenu.SetActive(false);
    using Button = LegacyUIHousingMenuButtons::MenuButton;
    const Button pushed = _generalParameter.housingMenu->buttons.GetPushedButtonType();
    // A leader who falls out of the room is put back on the grid. The buttons come first in the
    // chain, so this happens only in a frame without one of the three presses: at y = -21 the
    // leader is moved, at exactly -20 not.
    constexpr float lowestHeight = -20;
    if (pushed == Button::ChangeMode)
        ChangeState(EditStateId::ChangeModeToEditMode);
    else if (pushed == Button::Save)
        ChangeState(EditStateId::Save);
    else if (pushed == Button::Exit)
        ChangeState(EditStateId::FixEdit);
    else if (field.leaderCharacter->GetPosition().y < lowestHeight)
        field.leaderCharacter->SetPosition(HousingUtility::GRID_WORLD_POSITION);
}

void HousingEditStateWalkThrough::FinishState() { _generalParameter.fieldContext.field->StartLeaderIdle(); }

} // namespace game
