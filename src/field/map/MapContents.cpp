/*
 * Fills the current map with its triggers, NPCs, gimmicks and action points, combining table rows
 * with the state of scripts and quests. The refresh methods compare each row with the existing
 * characters: they remove what should be hidden, add what is missing and update whether it can be
 * talked to. The methods for action points skip IDs that are already in the manager's lists, so
 * both kinds can be called again on the same map. RemoveCharacterForWalk empties those lists,
 * after which the points are created anew.
 */
#include "field/map/MapContents.h"

#include "app/GlobalData.h"
#include "character/load/CharacterLoader.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterModuleLookAtIK.h"
#include "core/const/CharacterTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterFishingData.h"
#include "data/master/activity/MasterMiningData.h"
#include "data/master/avatar/MasterCoordinateData.h"
#include "data/master/map/MasterMapGimmickData.h"
#include "data/master/map/MasterMapNpcData.h"
#include "data/master/map/MasterMapTriggerData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"
#include "field/housing/HousingManager.h"
#include "field/info/OtherPlayers.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "field/map/MapObjectResource.h"
#include "field/map/MapTriggerCreator.h"
#include "field/map/TriggerManager.h"
#include "field/quest/QuestManager.h"
#include "field/script/ActorScriptPlayer.h"
#include "field/script/MapScriptPlayer.h"

namespace game {
namespace {

// The visibility set by the map's script; Auto leaves it to the character's row.
enum class VisualOption { Auto = 0, Invisible = 1, Visible = 2 };

// The script's choice overrides the row: Visible shows a character whose row hides it. A value
// outside of the enum counts as hidden.
bool IsShown(std::int32_t condition, bool isVisible) {
    const auto option = static_cast<VisualOption>(condition);
    return option == VisualOption::Auto ? isVisible : option == VisualOption::Visible;
}

} // namespace

MapContents::MapContents(FieldMain& field) : _field(field), _context(field.fieldContext) {}

void MapContents::CreateMapTriggers() {
    if (_context.housingManager->IsActive()) // in a house, the room's furniture has the triggers
        return;
    // The creator is a temporary that lives for this one call. Its dependencies are dereferenced
    // here, so they must all exist by then.
    MapTriggerCreator{_field,
                      *_context.questManager,
                      *_context.mapScriptPlayer,
                      _field.others->matchingInfo,
                      *_context.characterManager,
                      *GlobalData::fieldResource,
                      *_context.triggerManager}
        .CreateMapTriggers(*_context.mapObjectResource);
}

// A quest's talk is enough by itself, even if the character can't be activated. Only without one
// do the character's state and its script count.
bool MapContents::HasTalk(const Character& character, std::int32_t id) const {
    return _context.questManager->IsTalk(id) ||
           (character.CanActivate() && _context.sceneList->actorScriptPlayer->IsActivate(id, character.scriptId));
}

// Goes through the rows rather than the existing characters, so a gimmick that a script has just
// made visible is found and created.
void MapContents::GimmickRefresh() {
    CharacterManager& characters = *_context.characterManager;
    for (const MapGimmickData& gimmick : _context.mapObjectResource->masterGimmickData.records) {
        std::shared_ptr<Character> character = characters.GetGimmickById(gimmick.gimmickId);
        if (!IsShown(_context.mapScriptPlayer->GetGimmickCondition(gimmick.gimmickId),
                     gimmick.HasFlag(MapGimmickFlag::Visible))) {
            characters.RemoveCharacter(character);
            continue;
        }
        // An existing gimmick is kept as it is, apart from its talk state.
        if (!character) {
            character =
                characters.AddFieldGimmick(gimmick.position, gimmick.rotation, gimmick, *_context.messageResource);
            character->SetField();
            // A gimmick without a model path still becomes a character, but nothing is loaded for
            // it.
            character->useModelObject = !gimmick.modelPath.empty();
            if (character->useModelObject)
                _context.characterLoader->CreateCharacter(character, character->avatarData, characters);
        }
        // Recalculated for existing gimmicks too, since quests and scripts can change the result
        // between two calls.
        character->talkEnabled = HasTalk(*character, gimmick.gimmickId);
    }
}

// Works like GimmickRefresh, except that AddNpc may return null, in which case the row is skipped.
void MapContents::NpcRefresh() {
    CharacterManager& characters = *_context.characterManager;
    for (const MapNpcData& npc : _context.mapObjectResource->masterNpcData.records) {
        std::shared_ptr<Character> character = characters.GetNonPlayerById(npc.npcId);
        if (!IsShown(_context.mapScriptPlayer->GetNpcCondition(npc.npcId), npc.HasFlag(MapNpcFlag::Visible))) {
            characters.RemoveCharacter(character);
            continue;
        }
        if (!character)
            character = AddNpc(npc);
        if (character)
            character->talkEnabled = HasTalk(*character, npc.npcId);
    }
}

// Creates the NPC of a row, either with the look and name of an entry in npcPcList or with those
// of the row, and sets up its movement, gaze and body. Returns null if the character manager
// didn't create one.
std::shared_ptr<Character> MapContents::AddNpc(const MapNpcData& npc) {
    const MasterDatas& masterDatas = *_context.masterDatas;
    CharacterManager& characters = *_context.characterManager;
    std::shared_ptr<Character> character;
    // Needs the row's flag, the player's setting, a coordinate row for the avatar and a list entry
    // for its gender. If one of them is missing, the NPC is created in the normal way below.
    if (npc.HasFlag(MapNpcFlag::NpcPc) && _context.saveData->configData.IsNpcPcEnabled())
        if (const CoordinateData* look = masterDatas.masterCoordinateData->GetById(npc.avatarId))
            if (const auto player = _context.npcPcList.TryGetNpcPc(npc.npcPcIndex, look->humanAvatar.gender)) {
                character = characters.AddFieldNPC(npc.position, npc.rotationY, npc, masterDatas, player->humanAvatar,
                                                   *look, player->name);
                character->isNpcPcModel = true;
            }
    if (!character)
        character = characters.AddFieldNPC(npc.position, npc.rotationY, npc, masterDatas, *_context.messageResource);
    if (!character)
        return nullptr;
    // 0 means that the NPC doesn't ramble.
    if (npc.fieldAIId != 0)
        character->StartMoveRamble(static_cast<float>(npc.fieldAIId));
    // The target is set only on creation; NpcRefresh doesn't update it for existing NPCs.
    if (character->lookAt)
        character->lookAt->SetLookAtCharacter(_field.leaderCharacter);
    character->SetField();
    // An NPC without an avatar gets neither a model nor the body settings that go with one.
    character->useModelObject = npc.avatarId != 0;
    if (character->useModelObject) {
        character->bodyWeight = 1;
        character->bodyHitLayer = CharacterLayerMask::Player;
    }
    return character;
}

void MapContents::CreateMapFishings() {
    // Without the required network version, no fishing spots are created at all.
    if (!_context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::FishingVer))
        return;
    MapActionPointManager& points = *_context.actionPointManager;
    for (const FishingData& fishing :
         _context.masterDatas->masterFishingData->GetListByMapId(_context.mapManager->mapId)) {
        // Keeps the existing spot when called again, since the manager would add a second one with
        // the same ID.
        if (points.fishings.GetById(fishing.fishingId))
            continue;
        // The icon's flag also decides whether the spot gets a model. For mining, these are two
        // separate flags.
        const auto point =
            points.CreateFishing({fishing.fishingId, fishing.position, fishing.rotationY,
                                  _context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FISHING)},
                                 fishing.IsIconVisible());
        point->SetIconVisible(fishing.IsIconVisible());
        // The point stores only the address of the row, so the row must outlive it. OnActivate
        // dereferences both this and the field, so neither call may be left out.
        point->SetFishingData(fishing);
        point->SetField(_field);
    }
}

void MapContents::CreateMapMiningEvents() {
    if (!_context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::MiningVer))
        return;
    MapActionPointManager& points = *_context.actionPointManager;
    for (const MiningData& mining :
         _context.masterDatas->masterMiningData->GetListByMapId(_context.mapManager->mapId)) {
        if (points.miningEvents.GetById(mining.miningId))
            continue;
        // A mining point may have a model without an icon, or an icon without a model.
        const auto point =
            points.CreateMiningEvent({mining.miningId, mining.position, mining.rotationY,
                                      _context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MINING)},
                                     mining.IsObjectVisible());
        point->SetIconVisible(mining.IsIconVisible());
        // Stored as an address, as for fishing, so the row must stay in place while the point can
        // be used.
        point->SetMiningData(mining);
        point->SetField(_field);
    }
}

void MapContents::CreateActionEventTalk() {
    MapActionPointManager& points = *_context.actionPointManager;
    const MapObjectResource& objects = *_context.mapObjectResource;
    for (const MapTriggerData& trigger : objects.masterTriggerData.records) {
        // Only action events that start by talking become action points, and none are added while
        // the player is in a house.
        if (trigger.triggerType != MapTriggerType::CharacterActionEvent ||
            trigger.triggerStartType != MapTriggerStartType::Talk || points.actionEvents.GetById(trigger.triggerId) ||
            _context.housingManager->IsActive())
            continue;
        // The trigger's ID becomes the point's objectId, which it later passes to the field when
        // the action starts.
        const auto point = points.CreateActionEvent(
            {trigger.triggerId, trigger.position, trigger.rotationY,
             _context.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ACTION_EVENT)});
        // The rows are copied into the point. If an ID has no row, the point stores no action, and
        // that character does nothing when it is used.
        point->SetLeaderActionEventData(objects.masterActionEventData.GetById(trigger.leaderActionId));
        point->SetPartnerActionEventData(objects.masterActionEventData.GetById(trigger.partnerActionId));
        point->SetField(_field);
    }
    // Covers all action events, not just the new ones, so that points from an earlier call also
    // get the current leader and follower. This makes it necessary to call the method again when
    // either of them changes.
    for (std::int32_t i = 0; i < points.actionEvents.GetCount(); ++i) {
        points.actionEvents.GetByIndex(i)->SetLeaderCharacter(_field.leaderCharacter);
        points.actionEvents.GetByIndex(i)->SetPartnerCharacter(_context.characterManager->GetFollowingCharacter());
    }
}

void MapContents::RemoveCharacterForWalk() {
    CharacterManager& characters = *_context.characterManager;
    characters.RemoveAllPet();
    characters.RemoveAllPerson();
    characters.RemoveAllEnemy();
    characters.RemoveAllNonPlayer();
    characters.RemoveAllUnknown();
    // Destroys the points of all kinds, which also releases the leader and partner that the action
    // events hold.
    _context.actionPointManager->Clear();
}

} // namespace game
