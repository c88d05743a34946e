/*
 * Takes the player's input while no object is selected or being placed. Update first lets
 * OpenState turn a pushed button into a change of state, and handles the locate mode, grid, undo
 * and redo only if none was pushed. SelectGrid passes the chosen cell to SelectLocatedGrid or
 * SelectNewGrid, depending on whether an object is there. In the Default locate mode these store
 * the cell in selectedGrid, where the next state finds it; in the continuous modes they delete or
 * create directly and stay in this state.
 */
#include "field/housing/edit/state/HousingEditStateIdle.h"

#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/sound/SoundManager.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/rules/housing/HousingUtility.h"
#include "field/FieldContext.h"
#include "field/housing/edit/CursorController.h"
#include "field/housing/edit/HousingEditCollider.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "field/hud/housing/LegacyUIHousingRoomName.h"
#include "menus/housing/edit/LegacyUIHousingGesture.h"
#include "menus/housing/edit/LegacyUIHousingMenu.h"

namespace game {

void HousingEditStateIdle::InitializeState() {
    HousingGeneralParameter& room = _generalParameter;
    for (const auto& character : room.fieldContext.characterManager->characters)
        character->SetActive(false);
    room.editCollider->SetActive(true);
    room.housingMenu->SetMenuType(HousingEditMenuMode::Edit);
    room.uiRoomName->SetChangeButtonActive(true);
    room.gesture->SetEnableHousingGesture(true);
    CameraManager::SetHousingEditCamera(false);
    // Selecting the invalid position also closes a radial menu that the previous state has left
    // open.
    SelectGrid(HousingGridPosition::invalidPosition);
    // The locate mode is kept in the shared parameters and outlives this state, so the camera flag
    // has to be derived from it on each entry.
    enableControlDraggingCamera = room.locateMode == EditLocateMode::Default;
}

void HousingEditStateIdle::Update() {
    if (OpenState())
        return;
    HousingGeneralParameter& room = _generalParameter;
    const LegacyUIHousingMenu& menu = *room.housingMenu;
    if (menu.continuousToggle.GetPushedToggle()) {
        ChangeLocateMode();
    } else if (menu.heightSlider.GetPushedSwitch()) {
        SelectGrid(HousingGridPosition::invalidPosition);
        // Cycles from Y to Z, from Z to X, and from X back to Y, so three pushes lead back to the
        // first grid.
        room.SetGridType(room.gridType == HousingEditGridType::Y   ? HousingEditGridType::Z
                         : room.gridType == HousingEditGridType::Z ? HousingEditGridType::X
                                                                   : HousingEditGridType::Y);
    } else if (menu.heightSlider.GetPushedToggle()) {
        room.SetGridCulling(!room.gridCulling);
    } else if (menu.undoRedoButton.GetUndoButtonPushedFlag()) {
        room.commandList.Undo(room);
    } else if (menu.undoRedoButton.GetRedoButtonPushedFlag()) {
        room.commandList.Redo(room);
    } else {
        // Nothing was pushed, so the sound below must not play.
        return;
    }
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
}

bool HousingEditStateIdle::OpenState() {
    using Button = LegacyUIHousingMenuButtons::MenuButton;
    const LegacyUIHousingMenu& menu = *_generalParameter.housingMenu;
    EditStateId next = EditStateId::Invalid;
    // The block button comes first, then the room name, then the menu buttons. These are compared
    // with a single pushed type, so at most one pair matches; otherwise `next` stays Invalid and
    // Update goes on with the other controls.
    if (menu.currentBlockButton.GetPushedFlag())
        next = EditStateId::SelectUseBlock;
    else if (_generalParameter.uiRoomName->GetPushedChangeButton())
        next = EditStateId::RoomNameChangeMenu;
    else
        for (const auto& [button, state] :
             {std::pair{Button::ChangeMode, EditStateId::ChangeModeToWalkthroughMode},
              std::pair{Button::AllDelete, EditStateId::BlockDeleteMenu},
              std::pair{Button::Exterior, EditStateId::ExteriorSettingMenu}, std::pair{Button::Help, EditStateId::Help},
              std::pair{Button::Save, EditStateId::Save}, std::pair{Button::Exit, EditStateId::FixEdit},
              std::pair{Button::RoomSize, EditStateId::RoomSizeSettingMenu},
              std::pair{Button::BundleLocateMenu, EditStateId::BlueprintMenu}})
            if (menu.buttons.GetPushedButtonType() == button)
                next = state;
    if (next == EditStateId::Invalid)
        return false;
    ChangeState(next);
    return true;
}

void HousingEditStateIdle::ChangeLocateMode() {
    // A reference, so the assignment changes the shared mode that SelectGrid reads. The order is
    // Default, ContinuousLocate, ContinuousDelete, and Default again.
    EditLocateMode& mode = _generalParameter.locateMode;
    mode = mode == EditLocateMode::Default            ? EditLocateMode::ContinuousLocate
           : mode == EditLocateMode::ContinuousLocate ? EditLocateMode::ContinuousDelete
                                                      : EditLocateMode::Default;
    enableControlDraggingCamera = mode == EditLocateMode::Default;
    SelectGrid(HousingGridPosition::invalidPosition);
}

void HousingEditStateIdle::SelectGrid(const HousingGridPosition& cell) {
    HousingGeneralParameter& room = _generalParameter;
    // The invalid position stands for "nothing selected" and must return here, before a block is
    // looked up by cell.
    if (cell.IsInvalidValue()) {
        room.selectedGrid = cell;
        room.cursorController->Deselect();
        if (LegacyUIHousingSelectMenu& ring = room.housingMenu->selectMenu; ring.IsOpen())
            ring.StartCloseAnimation();
        return;
    }
    // An empty cell gives a number for which FindBlock returns null. It then counts as a place for
    // a new object, except in ContinuousDelete, where touching it has no effect.
    if (const std::int32_t number = room.FindBlockNumber(cell); room.FindBlock(number))
        SelectLocatedGrid(cell, number);
    else if (room.locateMode != EditLocateMode::ContinuousDelete && room.CanLocateSelectedBlock())
        SelectNewGrid(cell);
}

void HousingEditStateIdle::SelectLocatedGrid(const HousingGridPosition& cell, std::int32_t number) {
    HousingGeneralParameter& room = _generalParameter;
    if (room.locateMode == EditLocateMode::ContinuousLocate)
        return;
    room.selectedGrid = cell;
    if (room.locateMode == EditLocateMode::Default)
        return ChangeState(EditStateId::SelectLocatedBlock);
    // Continuous deletion skips portals, so that a quick series of touches cannot remove them.
    if (HousingUtility::IsWarpPointObject(room.FindBlock(number)->GetMasterData().id))
        return;
    room.DeleteBlock(number);
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
}

void HousingEditStateIdle::SelectNewGrid(const HousingGridPosition& cell) {
    HousingGeneralParameter& room = _generalParameter;
    room.selectedGrid = cell;
    if (room.locateMode == EditLocateMode::Default)
        return ChangeState(EditStateId::SelectNewBlock);
    // Unlike the Default mode, no preview is shown, so the limit and the fit are both checked
    // here. The shape is rotated first, because the object is created with blockRotationY and may
    // cover other cells than in its unrotated form.
    const HousingObjectData& object = *room.selectedBlockData->objData;
    if (!room.CheckLocateLimit(object.category, object.id) ||
        !room.editChecker.CheckLocatable(cell, HousingUtility::RotationShape(object.shapeData, room.blockRotationY)))
        return;
    room.CreateBlock(object.id, cell, room.blockRotationY);
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
}

} // namespace game
