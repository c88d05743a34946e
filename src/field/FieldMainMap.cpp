#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "character/load/CharacterLoader.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterModuleLookAtIK.h"
#include "core/const/CharacterTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundCueSheet.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterFishingData.h"
#include "data/master/activity/MasterMiningData.h"
#include "data/master/avatar/MasterCoordinateData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterMapGimmickData.h"
#include "data/master/map/MasterMapNpcData.h"
#include "data/master/map/MasterMapTriggerData.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "field/FieldWorld.h"
#include "field/MapManager.h"
#include "field/MapRenderSetting.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapTriggerCreator.h"
#include "field/script/ActorScriptPlayer.h"
#include "net/message/ConnectionMessages.h"
#include "platform/effect/component/DistanceCulling.h"

// Who and what is on the map.

namespace game {
namespace {

constexpr std::int32_t kEffectLayer = 12, kMapLayer = 11, kGimmickLayer = 13, kCharacterLayer = 14;
constexpr float kEffectDistance = 30;

// What the map's script says of somebody, before the row has its say.
enum class VisualOption { Auto = 0, Invisible = 1, Visible = 2 };

bool IsShown(std::int32_t condition, bool isVisible) {
    const auto option = static_cast<VisualOption>(condition);
    return option == VisualOption::Auto ? isVisible : option == VisualOption::Visible;
}

} // namespace

void FieldMain::CreateMapTriggers() {
    if (housingManager.IsActive()) // they belong to the furniture
        return;
    MapTriggerCreator{*this,
                      _world->questManager,
                      _world->mapScriptPlayer,
                      matchingInfo,
                      _world->characterManager,
                      *GlobalData::fieldResource,
                      _world->triggerManager}
        .CreateMapTriggers(_world->mapObjectResource);
}

// The treasure that the player hunts, if it lies on this map.
const TreasureHuntMapData* FieldMain::FindTreasureOnMap() const {
    if (!fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::TreasureHuntVer))
        return nullptr;
    const TreasureHuntMapData* treasure =
        fieldContext.treasureHuntInfo.FindTreasureHuntMapData(*fieldContext.masterDatas);
    return treasure && treasure->mapId == fieldContext.mapManager->mapId ? treasure : nullptr;
}

void FieldMain::CreateTreasureHuntTriggers() {
    if (const TreasureHuntMapData* treasure = FindTreasureOnMap())
        MapTriggerCreator::CreateTreasureHuntTrigger(*treasure, fieldContext.actionPointManager->treasureHunts,
                                                     *fieldContext.triggerManager);
}

void FieldMain::RemoveTreasureHunt() {
    const TreasureHuntMapData* treasure = FindTreasureOnMap();
    if (!treasure)
        return;
    fieldContext.triggerManager->RemoveByIdWithType(treasure->id, MapTriggerType::Activation);
    fieldContext.actionPointManager->treasureHunts.RemoveById(treasure->id);
}

void FieldMain::TreasureHuntRefresh() {
    const TreasureHuntMapData* treasure = FindTreasureOnMap();
    MapActionPointManager& points = *fieldContext.actionPointManager;
    if (!treasure || points.treasureHunts.GetById(treasure->id))
        return;
    const auto map = fieldContext.treasureHuntInfo.FindTreasureHuntMapItem(*fieldContext.userData);
    const ItemData* item = map ? fieldContext.masterDatas->masterItemData->GetById(map->itemId) : nullptr;
    const auto point = points.CreateTreasureHunt(
        {treasure->id, treasure->position, treasure->rotationY,
         fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_TREASURE_POINT_NAME)},
        item ? RareClass{item->rareRank} : RareClass::Normal);
    point->SetField(*this);
    point->SetActive(false);
}

bool FieldMain::HasTalk(const Character& character, std::int32_t id) const {
    return questManager->IsTalk(id) ||
           (character.CanActivate() && sceneList.actorScriptPlayer->IsActivate(id, character.scriptId));
}

void FieldMain::GimmickRefresh() {
    CharacterManager& characters = _world->characterManager;
    for (const MapGimmickData& gimmick : _world->mapObjectResource.masterGimmickData.records) {
        CharacterPtr character = characters.GetGimmickById(gimmick.gimmickId);
        if (!IsShown(mapScriptPlayer->GetGimmickCondition(gimmick.gimmickId),
                     gimmick.HasFlag(MapGimmickFlag::Visible))) {
            characters.RemoveCharacter(character);
            continue;
        }
        if (!character) {
            character =
                characters.AddFieldGimmick(gimmick.position, gimmick.rotation, gimmick, *fieldContext.messageResource);
            character->SetField();
            character->useModelObject = !gimmick.modelPath.empty();
            if (character->useModelObject)
                _world->characterLoader.CreateCharacter(character, character->avatarData, characters);
        }
        character->talkEnabled = HasTalk(*character, gimmick.gimmickId);
    }
}

void FieldMain::NpcRefresh() {
    CharacterManager& characters = _world->characterManager;
    for (const MapNpcData& npc : _world->mapObjectResource.masterNpcData.records) {
        CharacterPtr character = characters.GetNonPlayerById(npc.npcId);
        if (!IsShown(mapScriptPlayer->GetNpcCondition(npc.npcId), npc.HasFlag(MapNpcFlag::Visible))) {
            characters.RemoveCharacter(character);
            continue;
        }
        if (!character)
            character = AddNpc(npc);
        if (character)
            character->talkEnabled = HasTalk(*character, npc.npcId);
    }
}

FieldMain::CharacterPtr FieldMain::AddNpc(const MapNpcData& npc) {
    const MasterDatas& masterDatas = *fieldContext.masterDatas;
    CharacterManager& characters = _world->characterManager;
    CharacterPtr character;
    if (npc.HasFlag(MapNpcFlag::NpcPc) && fieldContext.saveData->configData.IsNpcPcEnabled())
        if (const CoordinateData* look = masterDatas.masterCoordinateData->GetById(npc.avatarId))
            if (const auto player = fieldContext.npcPcList.TryGetNpcPc(npc.npcPcIndex, look->humanAvatar.gender)) {
                character = characters.AddFieldNPC(npc.position, npc.rotationY, npc, masterDatas, player->humanAvatar,
                                                   *look, player->name);
                character->isNpcPcModel = true;
            }
    if (!character)
        character =
            characters.AddFieldNPC(npc.position, npc.rotationY, npc, masterDatas, *fieldContext.messageResource);
    if (!character)
        return nullptr;
    if (npc.fieldAIId != 0)
        character->StartMoveRamble(static_cast<float>(npc.fieldAIId));
    if (character->lookAt)
        character->lookAt->SetLookAtCharacter(leaderCharacter);
    character->SetField();
    character->useModelObject = npc.avatarId != 0;
    if (character->useModelObject) {
        character->bodyWeight = 1;
        character->bodyHitLayer = CharacterLayerMask::Player;
    }
    return character;
}

void FieldMain::CreateMapFishings() {
    if (!fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::FishingVer))
        return;
    MapActionPointManager& points = _world->actionPointManager;
    for (const FishingData& fishing :
         fieldContext.masterDatas->masterFishingData->GetListByMapId(fieldContext.mapManager->mapId)) {
        if (points.fishings.GetById(fishing.fishingId))
            continue;
        const auto point =
            points.CreateFishing({fishing.fishingId, fishing.position, fishing.rotationY,
                                  fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FISHING)},
                                 fishing.IsIconVisible());
        point->SetIconVisible(fishing.IsIconVisible());
        point->SetFishingData(fishing);
        point->SetField(*this);
    }
}

void FieldMain::CreateMapMiningEvents() {
    if (!fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::MiningVer))
        return;
    MapActionPointManager& points = _world->actionPointManager;
    for (const MiningData& mining :
         fieldContext.masterDatas->masterMiningData->GetListByMapId(fieldContext.mapManager->mapId)) {
        if (points.miningEvents.GetById(mining.miningId))
            continue;
        const auto point = points.CreateMiningEvent(
            {mining.miningId, mining.position, mining.rotationY,
             fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MINING)},
            mining.IsObjectVisible());
        point->SetIconVisible(mining.IsIconVisible());
        point->SetMiningData(mining);
        point->SetField(*this);
    }
}

// Places where the player's characters can do something, such as a bench.
void FieldMain::CreateActionEventTalk() {
    MapActionPointManager& points = _world->actionPointManager;
    const MapObjectResource& objects = _world->mapObjectResource;
    for (const MapTriggerData& trigger : objects.masterTriggerData.records) {
        if (trigger.triggerType != MapTriggerType::CharacterActionEvent ||
            trigger.triggerStartType != MapTriggerStartType::Talk || points.actionEvents.GetById(trigger.triggerId) ||
            housingManager.IsActive())
            continue;
        const auto point = points.CreateActionEvent(
            {trigger.triggerId, trigger.position, trigger.rotationY,
             fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ACTION_EVENT)});
        point->SetLeaderActionEventData(objects.masterActionEventData.GetById(trigger.leaderActionId));
        point->SetPartnerActionEventData(objects.masterActionEventData.GetById(trigger.partnerActionId));
        point->SetField(*this);
    }
    for (std::int32_t i = 0; i < points.actionEvents.GetCount(); ++i) {
        points.actionEvents.GetByIndex(i)->SetLeaderCharacter(leaderCharacter);
        points.actionEvents.GetByIndex(i)->SetPartnerCharacter(_world->characterManager.GetFollowingCharacter());
    }
}

// Those who come anew with each map
void FieldMain::RemoveCharacterForWalk() {
    CharacterManager& characters = _world->characterManager;
    characters.RemoveAllPet();
    characters.RemoveAllPerson();
    characters.RemoveAllEnemy();
    characters.RemoveAllNonPlayer();
    characters.RemoveAllUnknown();
    _world->actionPointManager.Clear();
}

// What is drawn

// A room is seen as a whole.
void FieldMain::ApplyShadow() {
    const ConfigData& config = fieldContext.saveData->configData;
    if (housingManager.IsActive())
        config.ApplyShadowFar(fieldContext.mapManager->GetLight());
    else
        config.ApplyShadow(fieldContext.mapManager->GetLight());
}

void FieldMain::SetCullingMask() {
    const ConfigData& config = fieldContext.saveData->configData;
    CameraManager::SetCullingNum(kGimmickLayer);
    CameraManager::SetCullingNum(kCharacterLayer);
    if (config.IsEffectVisible())
        CameraManager::SetCullingNum(kEffectLayer);
    if (config.IsMapVisible())
        CameraManager::SetCullingNum(kMapLayer);
}

void FieldMain::SetCullingDistanceEnabled(bool enabled) {
    CameraManager::SetCullingDistance(kEffectLayer, enabled ? kEffectDistance : 0);
    CameraManager::SetCullingDistance(kCharacterLayer,
                                      enabled ? _world->characterManager.GetLoadModelDistanceMax() : 0);
    if (const MapRenderSetting* const map = fieldContext.mapManager->settings.Get())
        if (auto* const scenery = map->GetObject().GetComponent<DistanceCulling>())
            scenery->SetCullingEnabled(enabled);
}

// Scripts

bool FieldMain::IsScriptRun() const { return questManager->IsRun() || mapScriptPlayer->IsRun(); }

bool FieldMain::ScriptUpdate() { return QuestScriptUpdate() || MapScriptUpdate(); }
bool FieldMain::QuestScriptUpdate() { return UpdateScripts(*questManager); }
bool FieldMain::MapScriptUpdate() { return UpdateScripts(*mapScriptPlayer); }

// A script that begins or ends changes who is on the map, so walking begins anew.
template <class Player>
bool FieldMain::UpdateScripts(Player& player) {
    const bool wasRunning = player.IsRun();
    player.Update();
    SendStoryProgressUpdate();
    if (player.IsRun() == wasRunning)
        return wasRunning;
    if (_state == FieldState::WalkNormal)
        SetState(FieldState::WalkStart);
    return true;
}

// Music

void FieldMain::LoadBgm(std::int32_t fieldBGMId, std::int32_t battleBGMId) {
    const auto load = [](std::int32_t cueId, std::shared_ptr<IResource>& music) {
        const SoundCueSheet& sheet = SoundManager::bgmCueSheet;
        const SoundCueInfo* cue = sheet.GetCueInfo(cueId);
        ResourceManager::UnloadImmidiate(
            std::exchange(music, cue ? ResourceManager::LoadSound(sheet.path + cue->cueName) : nullptr));
    };
    load(fieldBGMId, _fieldBgm);
    load(battleBGMId, _battleBgm);
}

bool FieldMain::IsBGMReady() const {
    return (!_fieldBgm || _fieldBgm->IsReady()) && (!_battleBgm || _battleBgm->IsReady());
}

void FieldMain::UnloadBgm() {
    ResourceManager::UnloadImmidiate(std::exchange(_fieldBgm, nullptr));
    ResourceManager::UnloadImmidiate(std::exchange(_battleBgm, nullptr));
}

} // namespace game
