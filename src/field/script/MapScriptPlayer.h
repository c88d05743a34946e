#pragma once

#include "field/script/ScriptEventPlayer.h"

#include <cstdint>
#include <memory>

namespace game {

class TriggerManager;
enum class ScriptEventTiming;

// The script of the map that the player is on. The field tells it what happens there, and asks it who is there.
class MapScriptPlayer {
public:
    explicit MapScriptPlayer(std::unique_ptr<ScriptEventPlayer> scriptEventPlayer);
    ~MapScriptPlayer();

    void LoadRequest(std::int32_t scriptId) { _scriptId = scriptId; } // of the map's row; after Destroy
    void Destroy();

    // These start a script, which takes the place of one that runs.
    void Enter();
    void TriggerInEvent(std::int32_t triggerId);
    void Update();
    bool IsRun() const;

    // Whether the script wants the gimmick or person on the map: 1 for no, more for yes, and 0 to leave that to their
    // row.
    std::int32_t GetGimmickCondition(std::int32_t gimmickId);
    std::int32_t GetNpcCondition(std::int32_t npcId);
    // Enables those triggers of maps that the script wants, and disables the others.
    void CreateNoOfferQuestTrigger(TriggerManager& triggerManager);

    void Refresh(); // called when walking begins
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
