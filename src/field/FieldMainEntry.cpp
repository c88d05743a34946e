/*
 * Takes the player from one map to another, including the login. A warp pushes MapChangeRequest
 * and asks the server; after the fade-out, StateMapChange walks through the steps in _mode: drop
 * the old map, load the new one, log in or reuse the connection, wait for the leader, settle
 * quests, apply the map, and run its script until walking starts. _startFieldId is the target and
 * saveData->fieldData.mapId the loaded map. Their difference decides what gets loaded, until
 * EnterNewMap makes them equal. If the server names another map, the steps go back to
 * MapChangeStart.
 */
#include "app/GlobalData.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "character/ai/AIField.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterModuleLookAtIK.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/resource/ResourceManager.h"
#include "core/stream/DataFile.h"
#include "core/util/DateTime.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapPosData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/graphics/Graphics.h"
#include "field/FieldMain.h"
#include "field/FieldWorld.h"
#include "field/MapManager.h"
#include "field/housing/HousingManager.h"
#include "field/hud/LegacyUIShopBanner.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldMiniMap.h"
#include "field/hud/UIFieldMiniMapNameFrame.h"
#include "field/hud/nameplate/UIFieldCharacterManager.h"
#include "field/info/OtherPlayers.h"
#include "field/map/MapTriggerCreator.h"
#include "net/NetworkClient.h"
#include "net/NetworkControllers.h"
#include "net/PeerConnection.h"
#include "net/ServerTime.h"
#include "net/auth/Authenticate.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/HousingMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/item/ItemRecords.h"
#include "net/message/item/TradeMessages.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/menu/UILoadingScreen.h"
#include "ui/panel/message/UIPopupMessageManager.h"

// Entering a map: login, the server's initial data, and loading the map.

namespace game {
namespace {

// In a group battle, distinguishes the members of the player's party, `partyId`, from opponents by colour. Outside of
// group battles, `partyId` is 0.
void ShowPartyColors(const UIField& hud, std::int32_t partyId) {
    hud.uiMiniMap->setPartyMemberIconColorEnabled(partyId);
    hud.uiFieldCharacterManager->setPartyMemberNameColorEnabled(partyId);
}

// Processes the server's response to a warp request, if it has arrived. Returns false if the request was rejected.
bool TakeWarpResponse(NetworkControllerForField& net, FieldNetworkReceiver& receiver, WarpMenuResult& journey) {
    // No answer yet also gives true, so callers can ask on every frame and go on waiting. A
    // rejection clears `journey`, or the confirmation of a warp that never took place would appear
    // after the next map change.
    const auto answer = net.netWalk.PopReplaceFieldEvent(net.packetError);
    if (answer && !answer->success)
        journey.Clear();
    else if (answer && journey.IsWarp())
        receiver.UpdateWalletGold(answer->AfterGold);
    return !answer || answer->success;
}

} // namespace

using Version = NetworkVersionConstant;

// Warps. The client sends a request, and the field waits until the server removes the player from the map.

void FieldMain::TransitionMapChangeRequestMode() {
    // The state is pushed, not replaced, so a rejected request can return to the previous one with
    // PopState(). Each such path also calls StartEnterField() to undo the StartExitField() here.
    PushState(FieldState::MapChangeRequest);
    netField->StartExitField();
}

void FieldMain::MapChangeForEvent(std::int32_t mapId, engine::Vector3 position, float rotationY) {
    others->requestAssistantState.Clear();
    TransitionMapChangeRequestMode();
    netField->SendReplaceField(mapId, position, rotationY);
}

// Used for warps that are confirmed after arrival. An unknown position is ignored.
void FieldMain::MapChangeForWarp(const WarpData& warpData) {
    const MapPosData* place = fieldContext.masterDatas->masterMapPosData->GetById(warpData.warpMapPosId);
    if (!place)
        return;
    // Both maps are noted now, because ShowWarpAlert names them after the old map has gone.
    _world->warpMenuResult.Set(fieldContext.mapManager->mapId, place->warpMapId);
    MapChangeForEvent(place->warpMapId, place->warpPosition, place->warpRotationY);
}

void FieldMain::MapChangeForHousingRoom(std::int32_t characterId, std::int32_t roomId, std::int32_t portalId) {
    others->requestAssistantState.Clear();
    TransitionMapChangeRequestMode();
    netField->SendTryEnterHouseRoom(characterId, roomId, portalId);
}

void FieldMain::ExitHousingRoom() {
    // Leaving a house uses the same request as entering one, with zero for all three IDs.
    if (housingManager->IsActive())
        MapChangeForHousingRoom(0, 0, 0);
}

// If the player may enter, the server removes them from the map next, as with all warps. Only a rejection is handled
// here.
void FieldMain::OnRecvTryEnterHouseRoomEvent(EnterHouseRoomResult result) {
    housingManager->OnRecvTryEnterHouseRoomEvent(result);
    // Success needs no action here. The state test drops a rejection that arrives when the request
    // is no longer pending, since PopState() would then remove an unrelated state.
    if (result == EnterHouseRoomResult::Success || _state != FieldState::MapChangeRequest)
        return;
    // The request state has to go first, so that the error dialog opens on top of the state the
    // player came from.
    PopState();
    netField->StartEnterField();
    sceneDirector.TransitionHousingRoomEnterError(result);
}

void FieldMain::MapChangeForGroupBattleEnter() {
    TransitionMapChangeRequestMode();
    netField->SendGroupBattleEnterBattleMapReq();
}

// Asks for a warp to the spot where the leader already stands. If the target is the loaded map,
// StateMapChange skips LoadNewMap and enters it again.
void FieldMain::MapChangeInPlace() {
    MapChangeForEvent(fieldContext.saveData->fieldData.mapId, leaderCharacter->GetPosition(),
                      leaderCharacter->GetRotationY());
}

void FieldMain::MapChangeToWarpPoint() {
    const MapData* map = fieldContext.mapManager->mapData;
    // Does nothing if no map is loaded or the map has no valid warp position.
    if (const MapPosData* place =
            map ? fieldContext.masterDatas->masterMapPosData->GetById(map->warpMapPosId) : nullptr)
        MapChangeForEvent(place->warpMapId, place->warpPosition, place->warpRotationY);
}

void FieldMain::MapChangeToRespawnPoint() {
    const FieldData& place = fieldContext.saveData->fieldData;
    MapChangeForEvent(place.respawnMapId, place.respawnPosition, place.respawnRotationY);
}

// Brings the player back to where the duel was started from, or to the respawn point if no return
// position is stored, which a map ID of 0 indicates.
void FieldMain::ExitPvPField() {
    PvPManager& pvp = _world->pvpManager;
    std::int32_t mapId;
    engine::Vector3 position;
    float rotationY;
    pvp.GetWarpInfo(mapId, position, rotationY);
    if (mapId == 0)
        return MapChangeToRespawnPoint();
    // The return position is already in the locals, so it can be erased and saved before the warp.
    // Otherwise it would remain stored after it has been used.
    pvp.InitWarpInfo();
    pvp.Save();
    MapChangeForEvent(mapId, position, rotationY);
}

// If the current map was only open for a limited time that is over, leaves it and returns true.
bool FieldMain::ExitIntervalQuestMap() {
    // An intervalId of 0 marks a map without a time limit. For other maps, the absence of an
    // active interval at the server's time means that the period is over.
    const MapData* map = fieldContext.mapManager->mapData;
    if (!map || map->intervalId == 0 ||
        fieldContext.masterDatas->masterIntervalQuestEventData->GetActiveInterval(map->intervalId,
                                                                                  fieldContext.serverDateTime.ticks))
        return false;
    MapChangeToRespawnPoint();
    return true;
}

// Waits for the server's decision. The request can end in three ways: a rejection, an assistance
// request whose battle has finished, or a packet that changes the state and so starts the map
// change.
void FieldMain::StateMapChangeRequest() {
    netField->ExpectEvent();
    ReceivePacketNoStateChange();
    UpdateNetwork();
    // The packets above may already have popped this state. Going on would then pop a second one
    // below.
    if (ChangeStateError() || _state != FieldState::MapChangeRequest) // a rejected house entry ends this state
        return;
    UpdateCharacter();
    if (!TakeWarpResponse(*netField, _world->netReceiver, _world->warpMenuResult)) {
        PopState();
        netField->StartEnterField();
        return;
    }
    if (AssistantRequestState& help = others->requestAssistantState;
        help.isMove && help.GetState() == AssistantRequestState::StateId::targetFinished) {
        help.isMove = false; // the battle is over, so the player can no longer help
        PopState();
        netField->StartEnterField();
        return;
    }
    // Packets that can change the state come last, after the checks that may still cancel the
    // warp.
    ReceivePacketStateChange();
}

// Starts the fade-out once, in Start mode, and then waits for it while the characters go on being
// updated. The old map is taken apart only after that, out of the player's sight.
void FieldMain::StateMapChangeRequestForExitField() {
    UpdateNetwork();
    if (_mode == FieldMode::Start) {
        MapOut();
        _world->fade->FadeOut();
        _mode = FieldMode::WaitFadeOut;
    }
    UpdateCharacter();
    if (!_world->fade->IsPlaying())
        SetState(FieldState::MapChange);
}

void FieldMain::MapOut() {
    _world->navigateManager.MapOut();
    StartLeaderIdle();
    HideFieldUI();
    fieldContext.uiLogWindowController->Show(false);
    uiCommon->HideButtons();
}

// Map change

void FieldMain::StateMapChange() {
    // Runs one step per call, chosen by _mode; a step sets the next mode when it is done. Steps
    // that wait for the server or for files leave _mode alone and are called again. The network is
    // updated before each step, so a step sees the latest events.
    UpdateNetwork();
    switch (_mode) {
        case FieldMode::Start:
            LeaveOldMap();
            _mode = FieldMode::MapChangeStart;
            return;
        case FieldMode::MapChangeStart:
            // The loaded map can be kept if it is also the target, as after a reconnection. The
            // files are then skipped and just the login follows.
            if (_startFieldId == fieldContext.saveData->fieldData.mapId) {
                if (housingManager->IsActiveHousingMap(_startFieldId)) // the room can differ on the same map
                    _world->triggerManager.RemoveAll();
                _mode = FieldMode::LoginStart;
            } else {
                LoadNewMap();
                _mode = FieldMode::MapChangeReadWait;
            }
            // The matching Pop is called in UpdateWaitPlayerEntrant, once the leader has loaded.
            ConfigData::PushFrameRateForLoadRequest();
            return;
        case FieldMode::MapChangeReadWait:
            // Don't wait for missing way points, since the map works without them.
            if (fieldContext.mapManager->IsReady() && _world->music.IsBGMReady() &&
                _world->mapObjectResource.IsReady() && !_world->wayPointManager.IsLoading())
                _mode = FieldMode::LoginStart;
            return;
        case FieldMode::LoginStart:
            return UpdateLoginStart();
        case FieldMode::LoginConnectWait:
            return UpdateLoginConnectWait();
        case FieldMode::LoginReadWait:
            return UpdateLoginReadWait();
        case FieldMode::MapChangeWaitPlayerEntrant:
            return UpdateWaitPlayerEntrant();
        case FieldMode::QuestWait:
            return UpdateQuestWait();
        case FieldMode::MapChangeSetting:
            return UpdateMapChangeSetting();
        case FieldMode::MapChangeLoadGimmick:
            return UpdateLoadGimmick();
        // Handles MapChangeInEvent, the last step, which UpdateLoadGimmick sets, as well as modes
        // without a case of their own.
        default:
            return UpdateMapChangeInEvent();
    }
}

// Removes what belongs to the stay on the old map: the leader, partners, room objects, other
// players' requests and the running auto battle. It also runs when the target is the same map, so
// nothing here may depend on a new map being loaded.
void FieldMain::LeaveOldMap() {
    emotionController.Stop();
    CameraManager::active = false;
    CameraManager::ClearCullingMask();
    StopVR();
    // The field lets go of the leader before the character manager removes it, so that
    // leaderCharacter doesn't keep pointing to a removed character.
    SetLeaderCharacter(nullptr);
    _world->leaderInput.OnChangeMap();
    _world->characterManager.RemoveLeader();
    _world->characterManager.RemoveAllPartner();
    housingManager->DestroyRoomGimmicks(*this);
    _world->mapContents.RemoveCharacterForWalk();
    // An offer whose isMove is set is the reason for this warp, so it has to survive the map
    // change.
    if (!others->requestAssistantState.isMove) // the server cancels an offer to help when the map changes
        others->requestAssistantState.Clear();
    ForgetOthers();
    rideHarvestInfo.Clear();
    _world->partnerAction.ClearTalkReserveQueue();
    _checkAutoDropChestId = 0;
    _bigdataRequestTime = BigdataRequestTime;
    AutoBattleData& autoBattle = fieldContext.userData->autoBattleData;
    autoBattle.SetIsRun(false);
    autoBattle.SetTargetCache(nullptr);
    autoBattle.SetSearchServerDateTime(fieldContext.serverDateTime);
    // The loading screen covers the picture from here on, so the fade can be lifted at once.
    uiCommon->uiLoadingScreen->resumeLoadingScreenNoHide();
    _world->fade->ForceFadeIn();
}

// Clears the old map's objects, then requests the files of the new one. The requests finish later:
// MapChangeReadWait polls them. The member fieldData.mapId isn't changed here, so IsNewMap() stays
// true until the map has really been entered.
void FieldMain::LoadNewMap() {
    const MasterDatas& masterDatas = *fieldContext.masterDatas;
    ShowPartyColors(*uiField, 0);
    MapManager& maps = *fieldContext.mapManager;
    _world->characterManager.ResetLoadModelDistance();
    _world->triggerManager.RemoveAll();
    _world->characterManager.RemoveAllGimmick();
    _world->characterManager.RemoveAllHousingGimmick();
    _world->characterLoader.ClearCache();
    _world->mapObjectResource.Destroy();
    _world->mapScriptPlayer.Destroy();
    _world->wayPointManager.Finalization();
    maps.ChangeMap(_startFieldId, fieldContext.GetCurrentDayNightTime(), masterDatas);
    // mapData can be null, and then script, music, objects, way points and mini map are not
    // requested.
    if (const MapData* map = maps.mapData) {
        _world->mapScriptPlayer.LoadRequest(map->scriptId);
        _world->music.LoadBgm(map->fieldBGMId, map->battleBGMId);
        _world->mapObjectResource.LoadRequest(*map, masterDatas);
        _world->wayPointManager.LoadFile(map->mapSettingData.waypointName);
        uiField->uiMiniMap->loadMinimap(*map);
    }
    // Quest events and the duel exit button are looked up by display ID, while the files are
    // loaded by _startFieldId itself.
    const std::int32_t mapId = FieldData::GetDisplayId(_startFieldId);
    uiField->SetQuestEventFlag(masterDatas.masterQuestEventData->ExistQuestEventId(mapId));
    uiField->SetPvPExitButtonEnable(PvPManager::IsPvPExitButtonEnabled(mapId));
    // The housing mode ends only when the target isn't a house, so it stays on for a warp from one
    // house map to another.
    if (!housingManager->IsActiveHousingMap(_startFieldId))
        housingManager->EndHousing();
    uiField->SetHousingActive(housingManager->IsVisitMode());
    uiField->SetShowDungeonExitButton(true);
    ResourceManager::StartProgress();
}

// Reuses a working connection by just sending the enter request. Otherwise it discards everything
// tied to the old connection and starts a new login.
void FieldMain::UpdateLoginStart() {
    if (netField && netField->HasLogoutEvent() && ChangeStateError()) // the account is used on another device
        return;
    fieldContext.connectingIcon->Show();
    // Both tests are needed: a connection can still be open although an error has occurred on it.
    if (netField && netField->IsConnect() && !netField->ErrorHasOccurred()) {
        SendStoryProgressUpdate();
        netField->SendEnterField(_startFieldId);
        _mode = FieldMode::LoginReadWait;
        return;
    }
    netField.reset();
    // The pointer refers to a member of netField, so it has to be cleared whenever netField is
    // destroyed.
    fieldContext.sendBuffer = nullptr;
    _services->networkClient.Destroy();
    // Room data that arrived over the old connection must not be mixed with what the server sends
    // after the new login.
    housingManager->ClearMergeData();
    _netLogin = std::make_unique<NetworkControllerLogin>();
    _netLogin->StartLogin(_services->networkClient, _serverDestination, _services->authenticate,
                          *fieldContext.gameConfigData);
    _mode = FieldMode::LoginConnectWait;
}

void FieldMain::UpdateLoginConnectWait() {
    _netLogin->Update();
    if (!_netLogin->IsFinished())
        return;
    // Moving the controller out of the member releases it on every path below, whether the login
    // worked or not.
    const std::unique_ptr<NetworkControllerLogin> login = std::move(_netLogin);
    if (login->loginEvent)
        return OnRecvLoginEvent(*login);
    // OnRecvLoginEvent resets titleStartTime to 0 after a successful login. A value other than 0
    // therefore means that no login has succeeded since the title screen, and there is nothing to
    // reconnect to.
    const bool isFirstSinceTitle = GlobalData::titleStartTime != 0;
    if (!isFirstSinceTitle) { // the client is reconnecting, and the previous server may be unavailable
        SetStartFieldParameterRandom(_startFieldId);
        return _world->lostConnection.ShowReconnectAlert();
    }
    _world->lostConnection.ShowPeerErrorAlert(FieldExitResult::LoginFailed);
}

// Sets up the field connection after a successful login. On failure it shows an alert and leaves
// netField empty.
void FieldMain::OnRecvLoginEvent(NetworkControllerLogin& login) {
    const LoginEvent& event = *login.loginEvent;
    // The login also fails if the client can't work with the server's network version, even when
    // the result itself is Success.
    if (event.result != LoginResponseCode::Success ||
        !GlobalData::gameConfigData->SetNetworkVersion(event.NetworkVersion)) {
        // Only outdated resources have their own message, since the player can fix that by
        // updating. Other failures share the general alert.
        if (event.result != LoginResponseCode::ResourceVersionLowerThanServer)
            return _world->lostConnection.ShowPeerErrorAlert(FieldExitResult::LoginResponseFailed);
        return _world->lostConnection.ShowErrorAlert(
            FieldExitResult::LoginResponseFailed,
            fieldContext.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_RESOURCE_UPDATED));
    }
    // Events that arrived along with the login response are passed on, or they would be lost with
    // the login controller.
    netField = std::make_unique<NetworkControllerForField>(_services->networkClient, std::move(login.receiveEventList));
    // Both receivers of the buffer have to be set again each time netField is replaced.
    fieldContext.sendBuffer = &netField->sendBuffer;
    fieldContext.uiLogWindowController->SetSendBuffer(netField->sendBuffer);
    netField->SendEnterField(_startFieldId);
    // exchange() sends the start times once and leaves 0 behind, so a later login doesn't report
    // them again. The 0 in titleStartTime also makes UpdateLoginConnectWait treat the next failure
    // as a failed reconnection.
    netField->SendKPIAppStartStatesRequest(std::exchange(GlobalData::appStartTime, 0),
                                           std::exchange(GlobalData::titleStartTime, 0));
    fieldContext.userData->ClearForLogin();
    // The previous connection may have been lost during the map change, so outstanding responses will never arrive.
    others->requestAssistantState.Clear();
    inventoryRequests.clear();
    ForgetOthers();
    uiField->RefreshBuffs();
    fieldContext.saveData->webTopicList.Init();
    fieldContext.saveData->comebackTopicList.Init();
    _world->netReceiver.UpdateLoginBonusItems(event.BonusItems);
    // The time is optional in the response; without it, the clock keeps its previous setting.
    if (event.ServerTime)
        _services->serverTime.SetServerDateTimeFromTicks(event.ServerTime->ticksOfUniversalTime);
    RequestAccount();
    _mode = FieldMode::LoginReadWait;
}

// Requests the account data that the client needs after each login. Requests that an older server
// doesn't know are left out, and some are replaced by an older one.
void FieldMain::RequestAccount() {
    NetworkCommandBuffer& server = netField->sendBuffer;
    const auto knows = [&](std::int32_t version) {
        return fieldContext.gameConfigData->IsNetworkVersionLater(version);
    };
    if (knows(Version::SendFreePaidBondAffiliationNumVer))
        server.SendGetFreeAndPaidQuotaReq();
    else
        server.SendBondMyList();
    server.SendComposeList();
    if (!knows(Version::SendFreePaidStorageAffiliationNumVer))
        server.SendItemStorageNumReq();
    if (knows(Version::StampSortingVer))
        server.SendGetStampSorting();
    if (knows(Version::EmotionSortingVer))
        server.SendGetEmotionSorting();
    if (knows(Version::SaveSystemConfigDataVer))
        server.SendGetSystemConfigData(ConfigData::RequestSystemConfigDataTypes);
    if (knows(Version::EquipTemplateVer))
        server.SendRuneGetRuneListReq();

    // Clearing the list first makes IsReady() wait for the new answer, which
    // UpdateWaitPlayerEntrant depends on.
    fieldContext.npcPcList.Clear();
    server.SendNpcPc(NpcPcList::GetIndexes());

    const auto request = [&](InventoryType type, std::int32_t version, bool& received) {
        // An older server doesn't know this request, so no answer will come and the inventory
        // counts as received at once. Otherwise the flag starts as false, and
        // UpdateWaitPlayerEntrant waits until both inventories have arrived.
        received = !knows(version);
        ItemDividedTransParameter inventory;
        inventory.inventoryType = type;
        if (!received)
            server.SendGetInventory(std::move(inventory));
    };
    request(InventoryType::Bag, Version::SendBagDividedVer, recvInventoryBag);
    request(InventoryType::Storage, Version::UserCourseStorageExtensionEquipVer, recvInventoryStorage);
}

// Waits for the answer to the enter request. The two events that destroy netField are handled
// first, and their branches return at once because the lines below use it.
void FieldMain::UpdateLoginReadWait() {
    if (ChangeStateError())
        return;
    netField->ExpectEvent();
    if (const auto event = netField->PopLocationEvent())
        return OnRecvLocationEvent(*event);
    if (TakeHouseExitForce())
        return;
    _world->netChatUpdater.Update();
    _world->netPartyUpdater.Update();
    if (const auto event = netField->PopEnterFieldEvent())
        return OnRecvEnterFieldEvent(*event);
    // When all the data of a room is there, asks to enter it. StartApply() follows immediately, so
    // that the request isn't sent again on the next call.
    if (housingManager->CanApply()) {
        netField->SendEnterRoom();
        housingManager->StartApply();
    }
}

// Either accepts the player on the map or gives a reason to load again. The event is taken by
// value because the lambda below changes it.
void FieldMain::OnRecvEnterFieldEvent(EnterFieldEvent event) {
    using Flag = EnterFieldFlag;
    // Old servers send some flags as separate fields. Set the field and the flag to the same value.
    const auto agree = [&](bool& value, Flag flag) {
        // With a newer server a set bit raises the field: `value` false and the bit set gives
        // true. With an older one, a field that is true sets the bit. A value is not cleared in
        // either direction.
        const auto bit = static_cast<std::int32_t>(flag);
        if (fieldContext.gameConfigData->IsNetworkVersionLater(Version::GroupFinder))
            value = value || event.Flags & bit;
        else if (value)
            event.Flags |= bit;
    };
    agree(event.allowJobChangeAnywhere, Flag::AllowJobChangeAnywhere);
    agree(event.sendOtherPartner, Flag::SendOtherPartner);

    UserData& userData = *fieldContext.userData;
    if (event.entered) {
        netField->StartEnterField();
        if (!housingManager->IsActiveHousingMap(_startFieldId)) { // the player may have left a house
            housingManager->EndHousing();
            uiField->SetHousingActive(false);
        }
        userData.channelId = event.channelId;
        uiField->setChannelMode(event.channelId, userData.channelType);
        if (fieldContext.gameConfigData->IsNetworkVersionLater(Version::RideCharacterVer))
            userData.rideList.OnRecvEnterFieldEvent(event);
        if (fieldContext.gameConfigData->IsNetworkVersionLater(Version::GroupFinder))
            others->groupFinderInfoList.OnRecvEnterFieldEvent(event);
        _world->questEventManager.OnRecvEnterFieldEvent(event);
        // The characters are still missing at this point; the next step waits for them.
        _mode = FieldMode::MapChangeWaitPlayerEntrant;
        return;
    }
    // The server wants the player on another map, for example because the target can't be entered.
    if (event.mapId != _startFieldId) {
        std::int32_t& loadedMapId = fieldContext.saveData->fieldData.mapId;
        // Say map 5 was loaded, 7 is the target and the server answers 5. LoadNewMap has already
        // cleared map 5, so the loaded ID becomes 7 and the target 5. MapChangeStart then sees a
        // difference and loads map 5 again; with equal IDs it would skip that.
        if (loadedMapId == event.mapId) // store a different ID to force a reload
            loadedMapId = _startFieldId;
        _startFieldId = event.mapId;
    } else if (event.EnableEnterRoom) { // the server has sent the room's contents
        if (housingManager->StartHousingLogin())
            uiField->SetHousingActive(housingManager->IsVisitMode());
        // _mode stays at LoginReadWait, where the room's contents are applied and the enter
        // request is sent again.
        return;
    } else { // the room has changed while the client was loading it: load it again
        housingManager->ClearMergeData();
    }
    _mode = FieldMode::MapChangeStart;
}

// The map is on another host. With netField gone, LoginStart can't reuse the connection and logs
// in there, with the target map unchanged.
void FieldMain::OnRecvLocationEvent(const LocationEvent& event) {
    netField.reset();
    fieldContext.sendBuffer = nullptr;
    _serverDestination.host = event.host;
    _mode = FieldMode::LoginStart;
}

// If the house's owner has removed all visitors, restarts the login and returns true.
bool FieldMain::TakeHouseExitForce() {
    // After a return value of true, netField is null, so callers have to return without using it.
    if (!netField->PopHouseExitForceEvent())
        return false;
    netField->netWalk.PopExitFieldEvent(netField->packetError);
    netField.reset();
    fieldContext.sendBuffer = nullptr;
    // Marks the target as the loaded map, so that MapChangeStart goes straight to the login.
    fieldContext.saveData->fieldData.mapId = _startFieldId;
    _mode = FieldMode::Start;
    return true;
}

// Waits until the server has sent the characters on the map, and the player's character has loaded.
void FieldMain::UpdateWaitPlayerEntrant() {
    if (TakeHouseExitForce())
        return;
    const CharacterPtr leader = _world->characterManager.GetLeaderCharacter();
    const bool isLeaderThere = !Character::IsNullOrDestroy(leader);
    const bool hasInventory = recvInventoryBag && recvInventoryStorage;
    // Tell the connection to expect data only while something is missing; once everything has
    // arrived, silence from the server is normal.
    if (!hasInventory || !isLeaderThere || !fieldContext.npcPcList.IsReady())
        netField->ExpectEvent();
    // The inventories come first: no character is created from the walk events until both have
    // arrived.
    if (!hasInventory) {
        ChangeStateError();
        return;
    }
    _world->netChatUpdater.Update();
    if (ChangeStateError())
        return;
    // The leader appears through the walk events, so these are updated until it exists.
    if (!isLeaderThere) {
        // The server may have moved the player before it responded to the player's own warp request.
        TakeWarpResponse(*netField, _world->netReceiver, _world->warpMenuResult);
        return _world->netWalkUpdater.Update();
    }
    UpdateCharacterAndLoad();
    UILoadingScreen& loadingScreen = *uiCommon->uiLoadingScreen;
    // The leader exists but can't be shown yet. If the loading screen was suspended, just its
    // progress bar comes back.
    if (!leader->IsModelAndMotionReady() || !fieldContext.npcPcList.IsReady()) {
        if (loadingScreen.getSuspendFlag())
            loadingScreen.resumeLoadingScreenOnlyProgressBar();
        return;
    }
    // From here on, leaderCharacter is set again after LeaveOldMap cleared it.
    SetLeaderCharacter(leader);
    fieldContext.uiLogWindowController->Show(true);
    CheckOfferOrCancelIntervalQuest();
    fieldContext.connectingIcon->Hide();
    PvPManager& pvp = _world->pvpManager;
    const std::int32_t displayId = FieldData::GetDisplayId(_startFieldId);
    // The player has left the duel without ExitPvPField, so the stored return position is stale
    // and is erased.
    if (!PvPManager::IsPvPMap(displayId) && pvp.IsPvPActive()) {
        pvp.InitWarpInfo();
        pvp.Save();
    } else if (!pvp.IsPvPActive()) {
        // Story progress that arrived during the map change may have cleared the return position of the duel.
        pvp.Load(displayId);
    }
    fieldContext.saveData->configData.PopFrameRateForLoadRequest();
    if (fieldContext.groupBattleInfo.IsActive()) {
        ShowPartyColors(*uiField, fieldContext.userData->partyInfo.currentPartyId);
        if (!fieldContext.groupBattleInfo.IsInLobbyMap()) // in the battle itself, show opponents from far away
            _world->characterManager.SetLoadModelDistance(CharacterManager::LoadModelDistanceFar);
    }
    _mode = FieldMode::QuestWait;
}

// Brings the daily, weekly and event quests in line with the calendar at the server's time:
// withdraws offers whose period is over and offers quests whose period is running. UpdateQuestWait
// then waits until the quest manager is done.
void FieldMain::CheckOfferOrCancelIntervalQuest() {
    const MasterIntervalQuestEventData& calendar = *fieldContext.masterDatas->masterIntervalQuestEventData;
    const SaveData& saveData = *fieldContext.saveData;
    const std::int64_t now = fieldContext.serverDateTime.ticks;
    for (const QuestData& quest : fieldContext.masterDatas->masterQuestData->records) {
        if (quest.questCategory != QuestCategory::Daily && quest.questCategory != QuestCategory::Weekly &&
            quest.questCategory != QuestCategory::Event)
            continue;
        if (saveData.IsQuestOffer(quest.id)) {
            // Both tests are needed, as an interval can have several periods. If last week's has
            // ended but this week's is active, the quest must stay on offer.
            if (calendar.IsEndIntervalAny(quest.intervalId, now) && !calendar.GetActiveInterval(quest.intervalId, now))
                _world->questManager.Cancel(quest.id);
        } else if ((quest.IsRepeat() || !saveData.IsQuestComplete(quest.clearBitNum)) &&
                   calendar.GetActiveInterval(quest.intervalId, now)) {
            _world->questManager.SetOffer(quest.id);
        }
    }
}

// Holds back the map until the offers are ready and the quest manager has nothing left to run,
// because the objects placed on the map can depend on quest progress.
void FieldMain::UpdateQuestWait() {
    _world->netChatUpdater.Update();
    if (!_world->questManager.IsOfferReady()) {
        ChangeStateError();
        return;
    }
    _world->questManager.Update();
    SendStoryProgressUpdate();
    if (!ChangeStateError() && !_world->questManager.IsRun())
        _mode = FieldMode::MapChangeSetting;
}

// Puts the loaded files to use. On the same map the existing objects stay, and just the banners,
// the house and the warp message are brought up to date.
void FieldMain::UpdateMapChangeSetting() {
    _world->netChatUpdater.Update();
    if (ChangeStateError())
        return;
    uiField->uiShopBanner->UpdateBannerList(*fieldContext.masterDatas->masterShopBannerData,
                                            fieldContext.serverDateTime.ticks);
    // This is still true for a new map, because EnterNewMap updates the loaded ID only in the next
    // step.
    if (IsNewMap()) {
        fieldContext.mapManager->DestroyMap();
        _world->mapObjectResource.Apply();
        _world->characterLoader.StopModels(); // fade in without waiting for the characters' models
        _world->mapContents.GimmickRefresh();
        MapTriggerCreator::CreateMapAmbients(_world->mapObjectResource, fieldContext.soundListener,
                                             _world->triggerManager);
        fieldContext.treasureHuntInfo.CreateTreasureHuntTriggers(fieldContext);
    }
    if (housingManager->IsActive()) {
        housingManager->Apply(*fieldContext.masterDatas);
        // A player can choose the room's name, so tags in it must appear as text and not as
        // formatting.
        uiField->uiMiniMap->GetNameFrame().setPlaceName(
            TextUtil::EscapeTags(housingManager->GetHousingData().roomName));
    }
    if (_world->warpMenuResult.IsWarp())
        ShowWarpAlert();
    _mode = FieldMode::MapChangeLoadGimmick;
}

// Waits for the models, the room and the answer to the warp message, then places the leader, sets
// up the camera and starts the map's script. Everything after the waits runs once, because _mode
// changes at the end.
void FieldMain::UpdateLoadGimmick() {
    _world->netChatUpdater.Update();
    if (ChangeStateError())
        return;
    _world->characterLoader.Update();
    UILoadingScreen& loadingScreen = *uiCommon->uiLoadingScreen;
    // BuildRoom() isn't called while characters are loading, so the room starts to build only
    // after the loader is idle.
    if (_world->characterLoader.GetRunCount() > 0 || !BuildRoom()) {
        if (loadingScreen.getSuspendFlag())
            loadingScreen.resumeLoadingScreenOnlyProgressBar();
        return;
    }
    // UpdateWarpAlert clears the result when the player answers, and so the next call gets past
    // this line.
    if (_world->warpMenuResult.IsWarp())
        return UpdateWarpAlert();
    SetLeaderCharacter(_world->characterManager.GetLeaderCharacter());
    if (housingManager->IsActive()) {
        if (housingManager->IsVisitMode())
            housingManager->InstantActivateRoom();
        fieldContext.sendBuffer->SendEnterRoom();
        // The position inside a room is set on the client, so it has to be sent to the server as a
        // teleport afterwards.
        housingManager->SetEnterRoomPosition(*leaderCharacter);
        leaderCharacter->SetUseCapsuleCast(true);
        _world->netWalkUpdater.SendMoveForTeleportation(leaderCharacter->GetPosition(),
                                                        leaderCharacter->GetRotationY());
    } else if (_isLogin) {
        // The position saved at the last logout may be inside something that has since been placed
        // there.
        CharacterMoveCalculator::LeaveObstacles(*leaderCharacter);
    }
    SetUpCamera();
    // EnterNewMap makes IsNewMap() false. Code that needs to know whether the map is new has to
    // come before this call.
    if (IsNewMap())
        EnterNewMap();
    housingManager->CreateRoomGimmicks(*this);
    // The entrance to the battle stays closed unless a group battle is active and has started.
    if (!fieldContext.groupBattleInfo.IsActive() || !fieldContext.groupBattleInfo.IsBattleStarted())
        _world->triggerManager.SetEnabledAllByType(false, MapTriggerType::GroupBattleWarp);
    loadingScreen.setSuspend();
    // The screen turns black before the loading screen goes, so the unfinished map isn't visible.
    _world->fade->ForceFadeOut();
    _mode = FieldMode::MapChangeInEvent;
    // If the map's period is already over, a warp away has been requested, and its script must not
    // start.
    if (!ExitIntervalQuestMap())
        _world->mapScriptPlayer.Enter();
}

// Advances the loading of the room on each call and returns true when it is complete. Without a
// house there is nothing to wait for, and the result is true.
bool FieldMain::BuildRoom() {
    if (housingManager->IsActive())
        housingManager->LoadUpdate();
    return !housingManager->IsActive() || housingManager->IsReady();
}

// Compares the target with the map that was last entered, not with the one whose files are loaded.
bool FieldMain::IsNewMap() const { return _startFieldId != fieldContext.saveData->fieldData.mapId; }

void FieldMain::SetUpCamera() {
    CameraField& camera = CameraManager::GetCameraField();
    camera.Init();
    camera.SetCharacter(leaderCharacter);
    camera.SetDistanceTargetByConfig(fieldContext.saveData->configData.GetCameraDistance());
    // Switches the camera back on after LeaveOldMap turned it off, now that it has the new leader
    // as its target.
    CameraManager::active = true;
    SetCullingMask();
    SetCullingDistanceEnabled(true);
    CameraManager::SetFieldCamera(false);
    CameraManager::SetClipEnabled(false);
    CameraManager::SetAdjustEnabled(false);
    if (_world->pvpManager.NeedsUpdate())
        camera.SetCameraHeadOnPosition();
    // The input keeps its own angle. It has to be copied after the camera has its final direction,
    // or the first touch would turn the view back.
    leaderInput->SetCameraTouchEulerAngle(camera.GetNormalEulerAngle());
}

void FieldMain::EnterNewMap() {
    MapManager& maps = *fieldContext.mapManager;
    maps.ApplyRenderSetting(fieldContext.saveData->configData);
    ApplyShadow();
    maps.hasActionEventNotify = _world->mapObjectResource.HasActionEventNotify();
    _world->mapContents.CreateMapTriggers();
    // The new map counts as loaded from here on, which ends IsNewMap().
    fieldContext.saveData->fieldData.mapId = _startFieldId;
    // The partner comments on a change of map, but not on the first map after the login.
    // exchange() clears the flag for the maps that follow.
    if (!std::exchange(_isLogin, false))
        _world->partnerAction.Action(PartnerActionTrigger::ChangeMap);
    _world->randomEventInfo.SetMapEnter();
    navigateInfo.ClearNavigateByMapId(maps.mapId);
}

// Lets the map's script, quests and missions run behind the black screen, and starts walking when
// nothing is left to do.
void FieldMain::UpdateMapChangeInEvent() {
    _world->mapScriptPlayer.Update();
    _world->questManager.Update();
    _world->missionManager.Update();
    SendStoryProgressUpdate();
    _world->netChatUpdater.Update();
    if (ChangeStateError())
        return;
    UpdateCharacterAndLoad();
    // Wait until the renderer has no outstanding work, so that the map doesn't appear with parts
    // missing.
    const bool isDrawn = engine::Graphics::GetStatistics().waiting == 0;
    // The script may have opened another state, such as a cutscene. Walking must not replace it,
    // so this step continues after that state has ended.
    if (!isDrawn || _world->mapScriptPlayer.IsRun() || _world->questManager.IsRun() || _state != FieldState::MapChange)
        return;
    CameraManager::SetFieldCamera(false);
    _world->questEventManager.EventData.isQuestEvent =
        fieldContext.masterDatas->masterQuestEventData->ExistQuestEventId(fieldContext.mapManager->mapId);
    SetState(FieldState::WalkStart);
}

// Called when walking starts: the story may have changed the characters on the map.
void FieldMain::MapRefresh() {
    uiField->SetShowDungeonExitButton(true);
    _world->mapContents.NpcRefresh();
    _world->mapContents.GimmickRefresh();
    fieldContext.treasureHuntInfo.TreasureHuntRefresh(fieldContext);
    const SaveData& saveData = *fieldContext.saveData;
    // Only members without a character are added, so repeated calls don't create duplicates.
    for (std::int32_t i = 0; i < saveData.GetPartyMemberCount(); ++i)
        if (const std::int32_t id = saveData.GetPartyMemberId(i); !_world->characterManager.GetUserById(id))
            AddPartyMember(id);
    _world->mapScriptPlayer.Refresh();
    navigateInfo.CreateAnnounceIcon();
    navigateInfo.StartNavigate();
}

// Creates the character of a party member next to the leader and fills in its look, voice,
// behaviour and status. Does nothing if the member has no data or there is no leader to follow.
void FieldMain::AddPartyMember(std::int32_t id) {
    SaveData& saveData = *fieldContext.saveData;
    const CharacterData* data = saveData.GetCharacterData(id);
    if (!data || !leaderCharacter)
        return;
    const CharacterPtr member = _world->characterManager.AddFollowingCharacter(
        leaderCharacter->GetPosition(), 0, id,
        std::make_shared<CharacterHumanAvatarData>(std::make_shared<HumanAvatarData>(data->humanAvatar)), data->name);
    _world->updateAvatar.UpdateHumanAvatarByCharacter(member, false, *fieldContext.masterDatas, saveData,
                                                      *fieldContext.userData);
    member->voiceType = data->voiceType;
    if (member->lookAt)
        member->lookAt->SetLookAtCharacter(leaderCharacter);
    // Without loaded AI data the member exists but gets no brain here.
    if (GlobalData::partnerAIData)
        LoadDataFile(GlobalData::partnerAIData.get(), [&](std::span<const std::uint8_t> graph) {
            return member->CreatePartnerBrain(
                graph, AIField{_world->characterManager, _world->wayPointManager, emotionController});
        });
    member->SetField();
    member->SetUseCapsuleCast(housingManager->IsActive());
    AdjustFollowCharacterPosition(*member, leaderCharacter->GetPosition(), leaderCharacter->GetRotation());
    if (data->status) {
        // The parameters have to be calculated before the maximum hit points are copied from them,
        // and both precede RefreshParameter() below.
        data->status->CalculateParameterAll(*fieldContext.masterDatas, saveData, fieldContext.userData->inventory,
                                            *fieldContext.gameConfigData);
        member->maxHitPoint = data->status->parameter.equipParam.maxHitPoint;
    }
    member->characterStatus = data->status;
    member->RefreshParameter();
    // A member who joins while the leader is riding has to be given the ride separately.
    if (leaderCharacter->IsRideAttached())
        RefreshPartyMemberRide(member, *leaderCharacter);
}

// Confirmation of warps chosen in a menu

void FieldMain::ShowWarpAlert() {
    using No = FieldMsgNo;
    const FieldMessageResource& messages = *fieldContext.messageResource;
    const WarpMenuResult& journey = _world->warpMenuResult;
    // Gives an empty name for a map that isn't in the master data, so the message still appears.
    const auto getName = [&](std::int32_t mapId) {
        const MapData* map = fieldContext.masterDatas->masterMapData->GetById(FieldData::GetDisplayId(mapId));
        return map ? TextUtil::GetPlaceName(*map, messages.placeNameMessage) : std::string();
    };
    // The chat stays hidden until UpdateWarpAlert shows it again.
    fieldContext.uiLogWindowController->Show(false);
    const std::string text = TextUtil::Replace(messages.fieldMessage.GetMessage(No::FIELD_MSG_WARP_INFO_DONE),
                                               getName(journey.beforeWarpMapID), getName(journey.afterWarpMapID));
    _world->warpAlert.Show(*this, "", text);
}

// Called on each frame while the message is open. Clearing the result lets UpdateLoadGimmick
// continue, and keeps the message from appearing again on the next map.
void FieldMain::UpdateWarpAlert() {
    if (!_world->warpAlert.IsAnswered())
        return;
    _world->warpAlert.Hide();
    _world->warpMenuResult.Clear();
    fieldContext.uiLogWindowController->Show(true);
}

} // namespace game
