/*
 * Runs the room editor from the request for the player's housing items to the return of the
 * objects to the field. Start sends the request and waits in Connection; the reply fills the stock
 * and leads to Init, which takes over the blocks, builds the Stage and restores a draft. From then
 * on, Update drives the state manager, and touches, slider moves and server events are passed to
 * its current state. The editor ends when that state becomes Invalid or when the owner calls
 * Destroy. All parts share the HousingGeneralParameter, which outlives the Stage.
 */
#include "field/housing/edit/HousingEditModeMain.h"

#include "camera/CameraManager.h"
#include "camera/activity/CameraHousingEdit.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/master/housing/MasterHousingRoomUnlockData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/rules/housing/HousingUtility.h"
#include "data/text/FieldMessageResource.h"
#include "engine/graphics/Camera.h"
#include "field/FieldContext.h"
#include "field/FieldMain.h"
#include "field/housing/HousingManager.h"
#include "field/housing/edit/CursorController.h"
#include "field/housing/edit/HousingEditCollider.h"
#include "field/housing/edit/HousingEditDraft.h"
#include "field/housing/edit/HousingEditStateBase.h"
#include "field/hud/housing/LegacyUIHousingRoomName.h"
#include "field/hud/housing/LegacyUIHousingTargetMenu.h"
#include "menus/MenuOverlay.h"
#include "menus/housing/edit/LegacyUIHousingGesture.h"
#include "menus/housing/edit/LegacyUIHousingMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/HousingEditMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <algorithm>
#include <utility>

namespace game {

// The editor's display and the handlers of its input.
struct HousingEditModeMain::Stage {
    Stage(HousingGeneralParameter& room, UICanvas& canvas, UIControllableObserverListner& listener)
        : observer(UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIControllableObserver>(canvas, listener))),
          overlay(room.fieldContext, true),
          collider(room),
          cursor(room),
          roomName(canvas, *room.fieldContext.uiCreator, room.fieldContext.messageResource->housingNpcuiMessage),
          menu(room, *room.fieldContext.field),
          gesture(*room.camera, *room.fieldContext.saveData, *room.fieldContext.uiCreator),
          stateManager(room) {
        // The room only borrows these pointers; they are valid as long as the stage exists. They
        // are set after all members are constructed, so no member may use them in its constructor.
        room.overlay = &overlay;
        room.editCollider = &collider;
        room.cursorController = &cursor;
        room.uiRoomName = &roomName;
        room.housingMenu = &menu;
        room.gesture = &gesture;
    }
    ~Stage() {
        // Ends the current state first, while the widgets and the pointers in the room can still
        // be used.
        stateManager.ChangeState(HousingStateManager::EditStateId::Invalid);
        gesture.Destroy();
        roomName.Destroy();
        observer->setDestroyImmediately();
    }

    std::shared_ptr<UIControllableObserver> observer;
    MenuOverlay overlay;
    HousingEditCollider collider;
    CursorController cursor;
    LegacyUIHousingRoomName roomName;
    LegacyUIHousingMenu menu;
    LegacyUIHousingGesture gesture;
    // Declared last, so it is constructed after the other members and destroyed before them.
    HousingStateManager stateManager;
};

// The constructor and destructor are defined here because the unique_ptr to Stage needs the
// complete type, which the header only declares.
HousingEditModeMain::HousingEditModeMain() = default;
// Does nothing if the editor has already ended, since the state is then Null.
HousingEditModeMain::~HousingEditModeMain() { Destroy(); }

void HousingEditModeMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&HousingEditModeMain::OnRecvHousingItemListEvent, &HousingEditModeMain::OnRecvHousingCreateRoomEvent,
            &HousingEditModeMain::OnRecvHousingFixEditRoomEvent, &HousingEditModeMain::OnRecvHousingFlagUnLockEvent>(
        event);
}

void HousingEditModeMain::Start(FieldContext& fieldContext) {
    _generalParam = std::make_unique<HousingGeneralParameter>(fieldContext);
    // Room sizes that cost nothing count as unlocked. Each grade is converted to a flag and added
    // to the bits that are already set.
    for (const HousingRoomUnlockElem& size :
         fieldContext.masterDatas->masterHousingRoomUnlockData
             ->recordLists[static_cast<std::size_t>(HousingUnlockCategory::RoomGrade)])
        if (size.unlockData->unlockCost < 1)
            _generalParam->housingData.unlockRoomSize |= static_cast<std::int32_t>(
                HousingUtility::HousingRoomGradeToSizeFlag(static_cast<HousingRoomGrade>(size.unlockDataValue)));
    // Set before the request is sent, because the reply is ignored in any other state. The screen
    // stays dark until Init or Destroy fades it in.
    _state = StateId::Connection;
    fieldContext.fade->ForceFadeOut();
    fieldContext.connectingIcon->Show();
    fieldContext.sendBuffer->SendHousingItemListReq();
}

void HousingEditModeMain::OnRecvHousingItemListEvent(const HousingItemListEvent& event) {
    // Without this check, a second reply would add the stock again and rebuild the stage during
    // editing.
    if (_state != StateId::Connection)
        return;
    const MasterDatas& tables = *_generalParam->fieldContext.masterDatas;
    std::vector<HousingBlockItemData>& inventory = _generalParam->aHousingInventoryItem;
    for (const ItemMstIdWithStackParameter& line : event.HousingItemList) {
        const ItemData* const item = tables.masterItemData->GetById(line.ItemMstId);
        // The first effect of a housing item holds the id of the object that it places. Items
        // without master data, or without such an object, are left out of the stock.
        const HousingObjectData* const object =
            item ? tables.masterHousingObjectData->GetById(item->itemEffects[0].value1) : nullptr;
        if (object)
            inventory.push_back({line.Stack, item, object});
    }
    // Brings stacks of the same object next to each other, but doesn't merge them.
    std::ranges::sort(inventory, {}, [](const HousingBlockItemData& item) { return item.objData->id; });
    Init();
}

void HousingEditModeMain::Init() {
    HousingGeneralParameter& room = *_generalParam;
    FieldContext& context = room.fieldContext;
    // Comes first, as the later steps, above all the restoring of a draft, work on the blocks and
    // the saved objects that it registers.
    TakeOverRoom();
    const HousingGridPosition& length = room.editChecker.GetGridLength();
    room.baseGridPos = {length.X / 2, 0, length.Z / 2};
    // Must be set before the stage is created, because the constructor of Stage dereferences it
    // for the gestures.
    room.camera = &CameraManager::GetCameraHousingEdit();
    room.camera->Init();
    room.UpdateCameraLimit();
    room.camera->SetCameraFocusPosition(HousingUtility::GRID_WORLD_POSITION);

    _stage =
        std::make_unique<Stage>(room, UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *this);
    // The callbacks use _stage, which owns the widgets that hold them, so they must not be called
    // once it is gone.
    _stage->menu.heightSlider.valueChanged = [this](std::int32_t layer) { OnChangeLayer(layer); };
    _stage->gesture.tapCallBack = [this](const LegacyUITapEvent& event) { SelectGrid(event.position); };
    // A drag selects cells only if the current state has turned camera control off; without a
    // state, it moves the camera.
    _stage->gesture.dragCallBack = [this](const LegacyUIDragEvent& event) {
        const HousingEditStateBase* const state = _stage->stateManager.GetState();
        if (state && !state->enableControlDraggingCamera)
            SelectGrid(event.position);
        else
            _stage->gesture.ControlCamera(event, _generalParam->gridType);
    };
    LocateObjects();
    // Runs before the first state starts, so that Idle already finds the restored room.
    HousingEditDraft::Restore(room);
    _stage->stateManager.ChangeState(HousingStateManager::EditStateId::Idle);
    context.connectingIcon->Hide();
    context.fade->FadeIn();
    // Set last, so Update does nothing until the stage is complete.
    _state = StateId::Update;
}

void HousingEditModeMain::TakeOverRoom() {
    HousingGeneralParameter& room = *_generalParam;
    // Empties the field's list at once; from here on the room parameter owns the blocks, until
    // Destroy gives them back.
    for (auto& block : std::exchange(room.housingData.instancedBlockList, {})) {
        // The id must be read before the block is moved away, and the number before AddBlock, as
        // Export finds the new block under this value of the counter.
        const std::int32_t objectId = block->GetMasterData().id, number = room.blockCounter;
        room.AddBlock(std::move(block));
        // Kept as the server's version of the object, under its cell number. Portal ids start at 1
        // and the flags at 0, so portal 1 reads entry 0; other objects never reach that lookup.
        const HousingEditObjectData object = room.Export(number);
        // The server doesn't know the default portals until they are saved.
        if (!HousingUtility::IsWarpPointObject(objectId) ||
            room.housingData.isPortalLocated[static_cast<std::size_t>(objectId) - 1])
            room.exEditObjects.emplace(
                HousingUtility::GridPositionToObjPosNumber(object.gridPos, room.editChecker.GetGridLength()), object);
    }
}

void HousingEditModeMain::Update() {
    if (_state != StateId::Update)
        return;
    _stage->roomName.SetRoomName(_generalParam->housingData.roomName);
    _stage->stateManager.Update();
    // A state ends the editor by changing to Invalid. The stage is destroyed only here, after the
    // state manager's update has returned, and nothing may use it afterwards.
    if (_stage->stateManager.GetCurrentState() == HousingStateManager::EditStateId::Invalid)
        Destroy();
}

// Ends edit mode, and returns the room's objects to the field as they are now, including unsaved changes.
void HousingEditModeMain::Destroy() {
    if (_state == StateId::Null)
        return;
    FieldContext& context = _generalParam->fieldContext;
    // While the reply is outstanding there is no stage and no block has been taken over, so only
    // the icon and the fade need to be undone.
    if (std::exchange(_state, StateId::Null) == StateId::Connection) {
        context.connectingIcon->Hide();
        context.fade->FadeIn();
        return;
    }
    // Must be read before the reset, because the destructor of Stage itself changes the state to
    // Invalid.
    const bool isOver = _stage->stateManager.GetCurrentState() == HousingStateManager::EditStateId::Invalid;
    // Goes before the blocks are handed back, so the ending state still finds them in the room.
    _stage.reset();
    if (isOver)
        HousingEditDraft::Forget(*_generalParam);
    else // the field closes the editor before the player has left it
        HousingEditDraft::Keep(*_generalParam);
    // Keep has to run before this loop, which leaves null pointers in the map until it is cleared.
    for (auto& [number, block] : _generalParam->dicBlockInstance) {
        HousingManager::DestroyBlockGimmick(*block, number, *context.field);
        _generalParam->housingData.instancedBlockList.push_back(std::move(block));
    }
    _generalParam->dicBlockInstance.clear();
    CameraManager::SetFieldCamera(false);
    for (const auto& character : context.characterManager->characters)
        character->SetActive(true);
}

void HousingEditModeMain::OnApplicationPause(bool paused) {
    // The client may not return from a pause, so the edits are stored now. If it does and the
    // player leaves normally, Destroy discards this draft.
    if (paused && _stage)
        HousingEditDraft::Keep(*_generalParam);
}

// Touch input

void HousingEditModeMain::SelectGrid(engine::Vector2 touch) {
    HousingEditStateBase* const state = _stage->stateManager.GetState();
    const auto cell = _stage->collider.RayCast(CameraManager::GetCamera().ScreenPointToRay(touch));
    // A touch beside the plane leaves the selection as it is.
    if (cell && state)
        state->SelectGrid(*cell);
}

bool HousingEditModeMain::OnPointerClickField(engine::Vector2 touch) {
    return _stage && _stage->stateManager.GetCurrentState() == HousingStateManager::EditStateId::WalkThrough &&
           _stage->menu.targetMenu->OnPointerClick(touch);
}

// Moves the selection to the new layer. In the modes that fill or clear each selected cell immediately, clears the
// selection instead.
void HousingEditModeMain::OnChangeLayer(std::int32_t layer) {
    HousingGeneralParameter& room = *_generalParam;
    // Without a real change, neither the sound nor the selection should react.
    if (layer == room.GetLayer())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_SLIDERMOVE);
    // Precedes MoveToLayer, which gets only the cell and takes the layer from the room.
    room.SetLayer(layer);
    HousingEditStateBase* const state = _stage->stateManager.GetState();
    if (!room.selectedGrid.IsInvalidValue() && state)
        state->SelectGrid(room.locateMode == EditLocateMode::Default ? room.MoveToLayer(room.selectedGrid)
                                                                     : HousingGridPosition::invalidPosition);
}

// Layout

void HousingEditModeMain::LocateObjects() {
    _stage->roomName.LocateObjects();
    _stage->menu.LocateObjects();
    _stage->overlay.LocateObjects();
}

void HousingEditModeMain::CalledChangedScreenSize() {
    // Before Init there is nothing to arrange, and Init does the first layout itself.
    if (_stage)
        LocateObjects();
}

void HousingEditModeMain::TotalizedEnableStatedChanged(bool enable) {
    if (_stage)
        _stage->stateManager.SetUiEnabled(enable);
}

// Server events

void HousingEditModeMain::OnRecvHousingCreateRoomEvent(const HousingCreateRoomEvent& event) {
    // Replies are handled by whichever state is current when they arrive, and are dropped if there
    // is none. The same holds for the two handlers below.
    if (_stage && _stage->stateManager.GetState())
        _stage->stateManager.GetState()->OnRecvHousingCreateRoomEvent(event);
}
void HousingEditModeMain::OnRecvHousingFixEditRoomEvent(const HousingFixEditRoomEvent& event) {
    if (_stage && _stage->stateManager.GetState())
        _stage->stateManager.GetState()->OnRecvHousingFixEditRoomEvent(event);
}
void HousingEditModeMain::OnRecvHousingFlagUnLockEvent(const HousingFlagUnLockEvent& event) {
    if (_stage && _stage->stateManager.GetState())
        _stage->stateManager.GetState()->OnRecvHousingFlagUnLockEvent(event);
}

} // namespace game
