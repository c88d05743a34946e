#pragma once

#include "field/script/ScriptEventPlayer.h"

#include <cstdint>
#include <memory>

namespace game {

class TriggerManager;
enum class ScriptEventTiming;

// Runs the script of the current map. The field reports events to it, and queries which characters and triggers the
// script enables.
class MapScriptPlayer {
public:
    explicit MapScriptPlayer(std::unique_ptr<ScriptEventPlayer> scriptEventPlayer);
    ~MapScriptPlayer();

    void LoadRequest(std::int32_t scriptId) { _scriptId = scriptId; } // scriptId: from MapData; call after Destroy
    void Destroy();

    // Enter and TriggerInEvent start a script, which replaces a running one.
    void Enter();
    void TriggerInEvent(std::int32_t triggerId);
    void Update();
    bool IsRun() const;

    // Returns the script's decision about a gimmick or NPC: 1 hides it, a greater value shows it, and 0 leaves the
    // decision to its table row.
    std::int32_t GetGimmickCondition(std::int32_t gimmickId);
    std::int32_t GetNpcCondition(std::int32_t npcId);
    // Enables the map triggers requested by the script, and disables the others.
    void CreateNoOfferQuestTrigger(TriggerManager& triggerManager);

    void Refresh(); // runs the map's refresh script; call it when the player starts walking, or returns from a menu
    void CallBattleAfterResultRequest(std::int32_t enemyPartyId, std::int32_t battleResultType);
    void CallDropChestAfterResultRequest();
    void CallHarvestAfterResultRequest(std::int32_t harvestId);
    void CallTreasureAfterResultRequest(std::int32_t treasureId);
    void CallFishingAfterResultRequest(std::int32_t fishingPointId);
    void CallMiningAfterResultRequest(std::int32_t miningId);
    void CallJobWeaponBuildAfterResultRequest();

private:
    void Start(ScriptEventTiming timing, std::int32_t triggerId = 0);
    const std::vector<std::int32_t>& Execute(ScriptEventTiming timing, std::int32_t arg1 = 0, std::int32_t arg2 = 0);
    std::int32_t GetFirstResult(ScriptEventTiming timing, std::int32_t id);

    std::unique_ptr<ScriptEventPlayer> _scriptEventPlayer;
    std::int32_t _scriptId = 0;
};

} // namespace game
