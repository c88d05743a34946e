/*
 * Passes the events of the current map to the ScriptEventPlayer it owns, in two ways. Start begins
 * the script for a timing, and Update then carries it on. Execute runs the script for a timing and
 * returns a list of results at once. The gimmick, NPC and trigger queries read that list, while
 * Refresh and the Call methods ignore it. Both ways use _scriptId, so LoadRequest has to come
 * first.
 */
#include "field/script/MapScriptPlayer.h"

#include "data/master/event/ScriptEventTypes.h"
#include "field/map/TriggerManager.h"
#include "field/map/TriggerVolume.h"

namespace game {

// Takes ownership. The pointer must not be null, because the methods below use it without a test.
MapScriptPlayer::MapScriptPlayer(std::unique_ptr<ScriptEventPlayer> scriptEventPlayer)
    : _scriptEventPlayer(std::move(scriptEventPlayer)) {}

MapScriptPlayer::~MapScriptPlayer() = default;

// A TriggerId condition reads the script's second argument, so the trigger ID comes after a 0.
void MapScriptPlayer::Start(ScriptEventTiming timing, std::int32_t triggerId) {
    _scriptEventPlayer->StartScript(ScriptEventType::Map, _scriptId, timing, 0, triggerId);
}

const std::vector<std::int32_t>& MapScriptPlayer::Execute(ScriptEventTiming timing, std::int32_t arg1,
                                                          std::int32_t arg2) {
    return _scriptEventPlayer->ExecuteMapEvent(_scriptId, timing, arg1, arg2);
}

void MapScriptPlayer::Enter() { Start(ScriptEventTiming::MapOnEnter); }
void MapScriptPlayer::TriggerInEvent(std::int32_t triggerId) { Start(ScriptEventTiming::MapTriggerEvent, triggerId); }
void MapScriptPlayer::Destroy() { _scriptEventPlayer->Destroy(); }
void MapScriptPlayer::Update() { _scriptEventPlayer->Update(); }
bool MapScriptPlayer::IsRun() const { return _scriptEventPlayer->IsRun(); }

// Copies the first result out of the list, so {2, 1} gives 2. An empty list gives 0, the value for
// "no decision".
std::int32_t MapScriptPlayer::GetFirstResult(ScriptEventTiming timing, std::int32_t id) {
    const std::vector<std::int32_t>& results = Execute(timing, id);
    return results.empty() ? 0 : results.front();
}

std::int32_t MapScriptPlayer::GetGimmickCondition(std::int32_t gimmickId) {
    return GetFirstResult(ScriptEventTiming::MapGimmickCondition, gimmickId);
}
std::int32_t MapScriptPlayer::GetNpcCondition(std::int32_t npcId) {
    return GetFirstResult(ScriptEventTiming::MapNpcCondition, npcId);
}

void MapScriptPlayer::CreateNoOfferQuestTrigger(TriggerManager& triggerManager) {
    // Disabling comes first, or it would undo the triggers enabled below. IDs that match no map
    // trigger are skipped.
    triggerManager.SetEnabledAllByType(false, MapTriggerType::Map);
    for (const std::int32_t triggerId : Execute(ScriptEventTiming::MapTriggerCondition))
        if (TriggerVolume* trigger = triggerManager.GetByIdWithType(triggerId, MapTriggerType::Map))
            trigger->SetEnabled(true);
}

void MapScriptPlayer::Refresh() { Execute(ScriptEventTiming::MapOnRefresh); }
// The conditions EnemyPartyId and BattleResultType read these as the first and second argument, so
// their order matters.
void MapScriptPlayer::CallBattleAfterResultRequest(std::int32_t enemyPartyId, std::int32_t battleResultType) {
    Execute(ScriptEventTiming::BattleAfterResultRequest, enemyPartyId, battleResultType);
}
void MapScriptPlayer::CallDropChestAfterResultRequest() { Execute(ScriptEventTiming::DropChestAfterResultRequest); }
void MapScriptPlayer::CallHarvestAfterResultRequest(std::int32_t harvestId) {
    Execute(ScriptEventTiming::HarvestAfterResultRequest, harvestId);
}
void MapScriptPlayer::CallTreasureAfterResultRequest(std::int32_t treasureId) {
    Execute(ScriptEventTiming::TreasureAfterResultRequest, treasureId);
}
void MapScriptPlayer::CallFishingAfterResultRequest(std::int32_t fishingPointId) {
    Execute(ScriptEventTiming::FishingAfterResultRequest, fishingPointId);
}
void MapScriptPlayer::CallMiningAfterResultRequest(std::int32_t miningId) {
    Execute(ScriptEventTiming::MiningAfterResultRequest, miningId);
}
void MapScriptPlayer::CallJobWeaponBuildAfterResultRequest() {
    Execute(ScriptEventTiming::JobWeaponBuildAfterResultRequest);
}

} // namespace game
