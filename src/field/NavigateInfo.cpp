/*
 * Stores one navigation target, a quest or a map, and turns it into a walk led by the partner and
 * an icon on the mini map. The Set methods by ID store the target, then remove the old marks and
 * end the walk; the Start methods go on to create the icon and begin a new walk. A quest's
 * destination isn't stored but looked up on each use, so it follows the quest's progress. At most
 * one icon is in use, at index 0.
 */
#include "field/NavigateInfo.h"

#include "app/GlobalData.h"
#include "character/navigate/NavigateManager.h"
#include "character/navigate/RouteTableManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/asset/IResource.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/player/SaveData.h"
#include "engine/scene/Template.h"
#include "field/FieldContext.h"
#include "field/FieldResource.h"
#include "field/MapManager.h"
#include "field/map/MapObjectResource.h"
#include "field/map/TriggerManager.h"
#include "field/map/TriggerVolume.h"
#include "field/quest/QuestManager.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"

#include <algorithm>

namespace game {

using engine::Vector3;

namespace {

constexpr Vector3 kAboveHead{0, 2, 0};

} // namespace

// Only stores the values: marks and walk stay as they are until CreateAnnounceIcon and
// StartNavigate are called. If both IDs were set, the quest would take precedence in those two.
void NavigateInfo::SetNavigate(std::int32_t questId, std::int32_t questState, std::int32_t mapId) {
    _navigateQuestId = questId;
    _navigateQuestState = questState;
    _navigateMapId = mapId;
}

void NavigateInfo::SetNavigateByQuestId(std::int32_t questId, NavigateQuestState questState) {
    // The map ID of 0 drops a map target, so quest and map replace each other. A quest ID of 0
    // leaves no target at all.
    SetNavigate(questId, static_cast<std::int32_t>(questState), 0);
    ResetAnnounce();
    SuspendNavigate();
}
void NavigateInfo::StartNavigateByQuestId(std::int32_t questId) {
    SetNavigateByQuestId(questId);
    CreateAnnounceIcon();
    StartNavigate();
}
void NavigateInfo::ClearNavigateByQuestId(std::int32_t questId) {
    if (_navigateQuestId == questId)
        SetNavigateByQuestId(0);
}

void NavigateInfo::SetNavigateByMapId(std::int32_t mapId) {
    SetNavigate(0, 0, mapId);
    ResetAnnounce();
    SuspendNavigate();
}
void NavigateInfo::StartNavigateByMapId(std::int32_t mapId) {
    SetNavigateByMapId(mapId);
    CreateAnnounceIcon();
    StartNavigate();
}
void NavigateInfo::ClearNavigateByMapId(std::int32_t mapId) {
    if (_navigateMapId == mapId)
        SetNavigateByMapId(0);
}

// Requires `_services`, which the callers check first. A progress entry whose `mapGoalId` is 0 is
// treated like a missing one, so callers need just one null check.
const QuestProgressData* NavigateInfo::GetQuestGoal() const {
    const QuestManager& quests = _services->questManager;
    const QuestProgressData* const progress =
        quests.GetProgressData(_navigateQuestId, quests.GetOfferQuest(_navigateQuestId) != nullptr);
    return progress && progress->mapGoalId != 0 ? progress : nullptr;
}

void NavigateInfo::StartNavigate() {
    if (!_services || !IsNavigate())
        return;
    NavigateManager& manager = _services->navigateManager;
    RouteTableManager& routes = _services->routeTableManager;
    // The partner is the one who leads, and the player the one who follows.
    const std::int32_t lead = GlobalData::saveData->GetPartner().id, follow = GlobalData::saveData->GetPlayer().id;
    const std::int32_t mapId = MapManager::GetInstance().mapId;
    if (_navigateQuestId == 0) {
        // A map target has no position of its own, so the origin of that map stands in for it.
        manager.SetNavigateByPosition(lead, follow, mapId, _navigateMapId, {}, routes);
    } else {
        const QuestProgressData* const goal = GetQuestGoal();
        // The quest's current step has no destination, so no walk begins.
        if (!goal)
            return;
        if (goal->goalType == QuestProgressGoalType::Trigger)
            manager.SetNavigateByTrigger(lead, follow, mapId, goal->mapGoalId, goal->goalObjectId, goal->goalOffset,
                                         routes);
        else if (goal->goalType == QuestProgressGoalType::Npc)
            manager.SetNavigateByCharacter(lead, follow, mapId, goal->mapGoalId, goal->goalObjectId, goal->goalOffset,
                                           routes);
        else if (goal->goalType == QuestProgressGoalType::World)
            manager.SetNavigateByPosition(lead, follow, mapId, goal->mapGoalId, goal->goalOffset, routes);
    }
    manager.BeginNavigate();
}

void NavigateInfo::SuspendNavigate() {
    if (_services)
        _services->navigateManager.EndNavigate();
}

void NavigateInfo::ResetAnnounce() {
    if (!_services)
        return;
    _services->icons.SetAnnounceIconSize(0);
    // Clears every character, because the new target has often been stored by now and no longer
    // tells which one was marked.
    for (const auto& character : _services->context.characterManager->characters)
        SetCharacterQuestOutsideOption(*character, QuestOutsideOption::None);
}

void NavigateInfo::CreateAnnounceIcon() {
    if (!_services || !IsNavigate())
        return;
    // Comes before the check of the goal, so that a quest without a destination doesn't keep the
    // icon of an earlier step.
    ResetAnnounce();
    const std::int32_t here = MapManager::GetInstance().mapId;
    const QuestProgressData* const goal = _navigateQuestId ? GetQuestGoal() : nullptr;
    if (_navigateQuestId && !goal)
        return;
    // The icon starts out hidden, and stays so if no route, exit or enabled trigger is found
    // below.
    _services->icons.SetAnnounceIconSize(1);
    // A map target has no quest mark. A quest that GetOfferQuest finds gets the progress mark, any
    // other the offer mark.
    const QuestOutsideOption type = !goal ? QuestOutsideOption::None
                                    : _services->questManager.GetOfferQuest(_navigateQuestId)
                                        ? QuestOutsideOption::ProgressAnnounce
                                        : QuestOutsideOption::OfferAnnounce;
    // The goal's type matters only on the goal's own map. With the player on map 10 and the goal
    // on map 12, the icon shows the exit towards 12, whatever the goal is.
    if (const std::int32_t mapId = goal ? goal->mapGoalId : _navigateMapId; mapId != here)
        ShowWayTo(mapId, type);
    else if (!goal)
        ShowIcon({}, type);
    else if (goal->goalType == QuestProgressGoalType::World)
        ShowIcon(goal->goalOffset, type);
    else if (goal->goalType == QuestProgressGoalType::Npc)
        ShowCharacter(goal->goalObjectId, type);
    else if (goal->goalType == QuestProgressGoalType::Trigger)
        ShowTrigger(goal->goalObjectId, type);
}

void NavigateInfo::ShowIcon(Vector3 position, QuestOutsideOption type) {
    // The mini map is flat, so the height is dropped.
    _services->icons.SetAnnounceIconToPosition(0, position.x, position.z, type);
}

void NavigateInfo::ShowCharacter(std::int32_t characterId, QuestOutsideOption type) {
    _services->icons.SetAnnounceIconByCharacterId(0, characterId, type);
    // The icon is set by ID in either case, but the mark above the head needs a character that is
    // present.
    if (const auto character = _services->context.characterManager->GetActorById(characterId))
        SetCharacterQuestOutsideOption(*character, type);
}

void NavigateInfo::ShowTrigger(std::int32_t triggerId, QuestOutsideOption type) {
    const auto& triggers = _services->context.mapObjectResource->masterTriggerData.records;
    // Triggers that are switched off are passed over. If several match, the first one gets the
    // icon.
    const auto trigger = std::ranges::find_if(triggers, [&](const MapTriggerData& data) {
        return data.triggerId == triggerId && _services->context.triggerManager->IsEnabled(data);
    });
    if (trigger != triggers.end())
        ShowIcon(trigger->position, type);
}

// Marks the exit to the next map on the route.
void NavigateInfo::ShowWayTo(std::int32_t mapId, QuestOutsideOption type) {
    const std::vector<std::int32_t> route =
        _services->routeTableManager.GetRoute(MapManager::GetInstance().mapId, mapId);
    // The route begins with the current map, so `route[1]` is the next one. For a route of 10, 11,
    // 12, the exit sought is the warp to 11. A shorter route has no next map, and nothing is
    // shown.
    if (route.size() < 2)
        return;
    const auto& triggers = _services->context.mapObjectResource->masterTriggerData.records;
    const auto warp = std::ranges::find_if(triggers, [&](const MapTriggerData& data) {
        return data.triggerType == MapTriggerType::Warp && data.warpMapId == route[1] &&
               _services->context.triggerManager->IsEnabled(data);
    });
    if (warp != triggers.end())
        ShowIcon(warp->position, type);
}

void NavigateInfo::SetCharacterQuestOutsideOption(Character& character, QuestOutsideOption option) const {
    character.outsideOption = option;
    // Removes the old effect first, so that repeated calls don't stack effects. With None, this is
    // all that has to happen.
    character.DestroyQuestAnnounceEffect();
    const std::shared_ptr<IResource>& resource = _services->fieldResource.questAnnounceEffectResource;
    if (option == QuestOutsideOption::None || !resource)
        return;
    const auto prefab = std::dynamic_pointer_cast<const engine::Template>(resource->GetResource());
    IEffect& effect = EffectManager::CreateEffect(prefab.get());
    effect.selfTransform->SetParent(&character.GetTransform(), false);
    // Set after the parent, since the position is relative to the character. The effect then moves
    // along with it.
    effect.selfTransform->SetLocalPosition(kAboveHead);
    effect.Play();
    // Kept on the character so that the next call can destroy it.
    character.questAnnounceEffect = effect;
}

} // namespace game
