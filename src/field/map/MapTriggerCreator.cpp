/*
 * Turns the rows of a map's tables into trigger volumes and hands them to the TriggerManager,
 * which owns them from then on. For ordinary triggers, Create picks the class and its dependencies
 * from the row's type, and AddTrigger sets what the types have in common: ID, shape, position and
 * effect. Ambient sounds and treasures have their own static functions, which bypass both steps
 * and take the manager as an argument.
 */
#include "field/map/MapTriggerCreator.h"

#include "core/asset/IResource.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "engine/scene/Template.h"
#include "field/FieldResource.h"
#include "field/map/AmbientTrigger.h"
#include "field/map/MapObjectResource.h"
#include "field/map/MapTriggers.h"
#include "field/map/TriggerManager.h"

namespace game {
namespace {

// Selects the triggers that CreateMapTriggers holds back for its second pass.
bool IsWayOut(const MapTriggerData& data) {
    return data.triggerType == MapTriggerType::Warp || data.triggerType == MapTriggerType::GroupBattleWarp;
}

} // namespace

void MapTriggerCreator::CreateMapTriggers(const MapObjectResource& objects) const {
    // TriggerManager tests volumes in the order they were added and stops at the first one that
    // returns true. With the rows Warp, Quest, the quest volume is added first, so if a character
    // enters both in the same frame, the quest is handled before the warp can be.
    for (const bool waysOut : {false, true})
        for (const MapTriggerData& data : objects.masterTriggerData.records)
            if (IsWayOut(data) == waysOut)
                if (std::unique_ptr<TriggerVolume> trigger = Create(data, objects))
                    AddTrigger(std::move(trigger), data);
}

// Returns null for a row that gets no volume, which CreateMapTriggers then skips.
std::unique_ptr<TriggerVolume> MapTriggerCreator::Create(const MapTriggerData& data,
                                                         const MapObjectResource& objects) const {
    switch (data.triggerType) {
        case MapTriggerType::Quest:
            return std::make_unique<QuestTrigger>(questManager, matchingInfo, data.questId);
        case MapTriggerType::Map:
            return std::make_unique<MapTrigger>(mapScriptPlayer);
        case MapTriggerType::Actor:
            return std::make_unique<ActorTrigger>(field, characterManager, data.actorId);
        case MapTriggerType::Matching:
            return std::make_unique<MatchingTrigger>(matchingInfo);
        case MapTriggerType::PartyMatching:
            return std::make_unique<PartyMatchingTrigger>(matchingInfo);
        case MapTriggerType::CharacterActionEvent: {
            // For this type, actorId is the ID of a row in the action event table, not that of a
            // character.
            const MapActionEventData* action = objects.masterActionEventData.GetById(data.actorId);
            if (data.triggerStartType != MapTriggerStartType::Approach || !action)
                return nullptr; // the player starts all other kinds of action at an action point
            return std::make_unique<CharacterActionEventTrigger>(field, *action);
        }
        case MapTriggerType::GroupBattleWarp:
            return std::make_unique<GroupBattleWarpTrigger>(field);
        case MapTriggerType::Warp:
            return std::make_unique<WarpTrigger>(field, data.warpMapId, data.warpPosition, data.warpRotationY);
        default:
            return nullptr;
    }
}

void MapTriggerCreator::AddTrigger(std::unique_ptr<TriggerVolume> trigger, const MapTriggerData& data) const {
    trigger->SetTriggerId(data.triggerId);
    trigger->SetVolumeType(data.volumeType);
    trigger->SetPosition(data.position);
    trigger->SetRadius(data.radius);
    // These stay inactive until they are enabled through the manager, so walking into one before
    // that has no effect.
    if (data.triggerType == MapTriggerType::Quest || data.triggerType == MapTriggerType::Map)
        trigger->SetEnabled(false);
    const auto mark = [&](const std::shared_ptr<IResource>& effect, engine::Vector3 position, float rotationY,
                          engine::Vector3 scale) {
        // The prefab is null if there is no resource or if it isn't a Template.
        const auto prefab = std::dynamic_pointer_cast<const engine::Template>(effect ? effect->GetResource() : nullptr);
        trigger->SetEffect(prefab.get(), position, rotationY, scale);
    };
    switch (data.effectType) {
        case MapTriggerEffectType::Warp:
            mark(fieldResource.warpEffectResource, data.position, data.rotationY, engine::Vector3::One());
            break;
        case MapTriggerEffectType::Warp2:
            mark(fieldResource.warp2EffectResource, data.position, data.rotationY, engine::Vector3::One());
            break;
        case MapTriggerEffectType::Matching: // the effect fills the volume from the bottom
            // The radius is half the volume's size. With position y 5 and radius (3, 2, 3), the
            // effect starts at y 3 and is scaled to (6, 4, 6).
            mark(fieldResource.matchingEffectResource, data.position - engine::Vector3{0, data.radius.y, 0}, 0,
                 data.radius * 2);
            break;
        case MapTriggerEffectType::None:
            break;
    }
    // This comes last, because the local pointer is empty after the move.
    triggerManager.Add(std::move(trigger));
}

void MapTriggerCreator::CreateMapAmbients(const MapObjectResource& objects, const Sound3dListener& listener,
                                          TriggerManager& triggerManager) {
    // The volume takes its settings from the row passed to its constructor, so AddTrigger isn't
    // needed.
    for (const MapAmbientData& data : objects.masterAmbientData.records)
        triggerManager.Add(std::make_unique<AmbientTrigger>(data, listener));
}

void MapTriggerCreator::CreateTreasureHuntTrigger(const TreasureHuntMapData& treasure,
                                                  const MapActionPointList& treasureHunts,
                                                  TriggerManager& triggerManager) {
    // The volume stores the treasure's ID rather than its action point, which it looks up whenever
    // it is hit. The two can therefore be created in either order.
    auto trigger = std::make_unique<ActivationTrigger>(treasure.id, treasureHunts);
    trigger->SetTriggerId(treasure.id);
    trigger->SetVolumeType(TriggerVolumeType::Sphere);
    trigger->SetPosition(treasure.position);
    trigger->SetRadius(ActivationTrigger::DistatnceDefault);
    triggerManager.Add(std::move(trigger));
}

} // namespace game
