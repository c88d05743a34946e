/*
 * Runs a change of appearance from the field and back, as a chain of field states. Entering hides
 * the field and starts the scene, which is then updated each frame; finishing pops its state,
 * refreshes the avatar and reloads the map. A restore state waits for the map and shows the field
 * again, and after the beauty salon or a used item a further state re-enters the map. _noUseItem,
 * set by the item menu, tells whether an item was involved.
 */
#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/avatar/UpdateAvatar.h"
#include "character/input/CharacterInput.h"
#include "character/load/CharacterLoader.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterRideController.h"
#include "charcreate/CharacterCreateMain.h"
#include "charcreate/CreateCharacterUpdater.h"
#include "core/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "field/FieldResult.h"
#include "field/MapManager.h"
#include "field/director/FieldSceneDirector.h"
#include "field/housing/HousingManager.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIField.h"
#include "field/map/TriggerManager.h"
#include "field/quest/TimedDungeon.h"
#include "net/field/NetworkControllerForField.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/menu/UIFade.h"

#include <utility>

// Changes to the appearance and name. Their stage replaces the map, which is restored afterwards.

namespace game {

namespace {

using Type = CharacterCreateType;

bool IsBeautySalon(Type type) { return type == Type::BeautySalonForPlayer || type == Type::BeautySalonForPartner; }

// Keeps the server connection served during the two states here that can last many frames.
void UpdateNetwork(FieldMain& field) {
    field.ReceivePacketNoStateChange();
    field.UpdateNetwork();
}

void SetRideReserve(const FieldContext& context, bool enabled) {
    for (const auto& character : context.characterManager->characters)
        if (character->rideController)
            character->rideController->SetEnableReserve(enabled);
}

} // namespace

void FieldSceneDirector::TransitionCharacterCreateMode(CharacterCreateType type, bool oddEyeMode, bool hairSplitMode) {
    const FieldContext& context = _field->fieldContext;
    // FinishCharacterCreateMode() pops this state again. What is switched off below must be
    // switched on again in StateCharacterCreateRestoreMapMode() or by starting to walk.
    _field->PushState(FieldState::CharacterCreateMode);
    context.uiField->CloseCameraSnapMenu();
    CameraManager::active = false;
    _field->ChangeVRMode(FieldStereoCameraType::None);
    context.uiLogWindowController->Show(false);
    _field->uiCommon->HideButtons();
    _field->leaderInput->SetEnabled(false);
    context.triggerManager->SetEffectVisibleAll(false);
    _field->uiCommon->setSuspendImmediately();
    context.uiField->setSuspendImmediately();
    SetRideReserve(context, false);
    // The leader is only deactivated, since the restore state activates the same object again; the
    // others lose their models.
    for (const auto& character : context.characterManager->characters)
        if (character == _field->leaderCharacter)
            character->SetActive(false);
        else
            context.characterManager->DestroyModel(*character);
    _field->SetCharactersVisible(false);
    _field->housingManager->ShowRoom(false);
    _field->fieldContext.timedDungeon->HideQuestEventPanel();
    context.characterLoader->StopModels();

    // The beauty salon doesn't consume an item.
    const std::shared_ptr<UniqueItemData> useItem = IsBeautySalon(type) ? nullptr : _noUseItem;
    // _noUseItem stays set while the scene runs; FinishCharacterCreateMode() reads and clears it.
    SceneSlot<CharacterCreateMain>& slot = _field->sceneList.characterCreate;
    slot.Set(std::make_unique<CharacterCreateMain>());
    // hairSplitMode takes effect only if the network version passes the check as well; oddEyeMode
    // is handed on as it is.
    slot->Start(
        type, oddEyeMode,
        hairSplitMode && context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::AvatarHairCustomVer),
        _field->MakeCharacterUpdater(type, useItem),
        {*context.canvasOrientation, *context.mapManager, *context.masterDatas, *context.saveData, context.userData,
         context.messageResource->commonMessage, *context.uiCreator, nullptr, _field->uiCommon->uiLoadingScreen, true});
    context.fade->ForceFadeIn();
}

void FieldSceneDirector::StateCharacterCreateMode() {
    CharacterCreateMain& scene = *_field->sceneList.characterCreate;
    scene.Update();
    // Checked right after Update(), so a scene that ends in this frame gets no further network
    // update here.
    if (scene.IsFinished())
        FinishCharacterCreateMode();
    else if (_field->netField->HasLogoutEvent() && _field->ChangeStateError())
        return; // the account is used on another device; sending the new appearance would disconnect it
    else if (!scene.IsCreateRun()) // while saving, the scene itself receives the server's events
        UpdateNetwork(*_field);
}

void FieldSceneDirector::FinishCharacterCreateMode() {
    const FieldContext& context = _field->fieldContext;
    // Both values are read before Take() empties the slot, because its result is dropped and the
    // scene goes with it.
    const Type type = _field->sceneList.characterCreate->GetBootType();
    const bool hasLoggedIn = _field->sceneList.characterCreate->HasLoggedIn();
    _field->sceneList.characterCreate.Take();
    _field->PopState();
    if (hasLoggedIn) // the scene has logged in again, so the field has missed events of the server
        return _field->Leave(FieldExitResult::Reconnect);

    const auto refresh = [&](const CharacterData& character) {
        _field->fieldContext.updateAvatar->UpdateHumanAvatarByCharacterId(character.id, *context.masterDatas,
                                                                          *context.saveData, *context.userData);
    };
    if (type == Type::PartnerCoordinate || type == Type::BeautySalonForPartner || type == Type::DefaultPartner)
        refresh(context.saveData->GetPartner());
    else if (type == Type::BeautySalonForPlayer)
        refresh(context.saveData->GetPlayer());

    // Clearing the item while reading it keeps a later change without an item from counting as
    // paid.
    const bool isPaid = std::exchange(_noUseItem, nullptr) != nullptr;
    if (IsBeautySalon(type)) {
        _field->fieldContext.storeReviewInfo.SetChangeLook(type, *context.saveData);
        context.uiField->uiImproveSidePanel->SetEnableControl(true);
    }
    // The states form a stack, so the one pushed last runs first. From WalkNormal, a salon visit
    // gives WalkNormal, CharacterCreateAfterWarpMode, CharacterCreateRestoreMapMode: the map is
    // restored, then entered again from WalkNormal. Without salon or item only the restore state
    // is pushed.
    if (IsBeautySalon(type) || isPaid)
        _field->PushState(FieldState::CharacterCreateAfterWarpMode);
    _field->PushState(FieldState::CharacterCreateRestoreMapMode);
    // Loads the current map again; StateCharacterCreateRestoreMapMode() polls IsReady() until it
    // is there.
    context.mapManager->Load(context.mapManager->mapId, context.GetCurrentDayNightTime(), *context.masterDatas);
}

void FieldSceneDirector::StateCharacterCreateRestoreMapMode() {
    const FieldContext& context = _field->fieldContext;
    UpdateNetwork(*_field);
    // The network update above runs on every frame of this wait.
    if (!context.mapManager->IsReady())
        return;
    context.mapManager->ApplyRenderSetting(context.saveData->configData);
    context.mapManager->DestroyMap();
    _field->housingManager->ShowRoom(true);
    context.uiLogWindowController->Show(true);
    _field->leaderInput->SetEnabled(true);
    context.triggerManager->SetEffectVisibleAll(true);
    _field->uiCommon->resume();
    SetRideReserve(context, true);
    // Covers the screen before the leader, the characters and the camera come back below.
    context.fade->ForceFadeOut();
    _field->leaderCharacter->SetActive(true);
    _field->SetCharactersVisible(true);
    CameraManager::active = true;
    _field->SetCullingMask();
    _field->PopState();
    // After PopState() this is the state underneath. There are three cases: walking is started, a
    // pending re-entry leaves the screen faded out, and any other state just fades in.
    if (_field->GetState() == FieldState::WalkNormal) // starting to walk restores the rest of the field
        _field->TransitionWalkStart();
    else if (_field->GetState() != FieldState::CharacterCreateAfterWarpMode)
        context.fade->FadeIn();
}

// Enters the map again at the same position, so that other players see the change.
void FieldSceneDirector::StateCharacterCreateAfterWarpMode() {
    const engine::Transform& place = _field->leaderCharacter->GetTransform();
    // Popped first, so that the warp starts from the state underneath and this state runs only
    // once.
    _field->PopState();
    if (_field->GetState() == FieldState::WalkNormal) // make the field visible again, in case the warp is rejected
        _field->TransitionWalkStart();
    // Only the y angle of the leader's rotation is passed on, along with the current map and
    // position.
    _field->MapChangeForEvent(_field->fieldContext.saveData->fieldData.mapId, place.GetPosition(),
                              place.GetEulerAngles().y);
}

} // namespace game
