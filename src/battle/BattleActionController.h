#pragma once

#include "battle/script/SkillScriptCache.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace game {

class BattleMain;
class BattlePaletteController;
class BattleResource;
class Character;
class Message;
class SkillExecutor;
class SkillScriptPlayer;
class UILogWindowController;
enum class PartnerActionTrigger;
struct ActionData;
struct ParameterEffectInfo;
struct SkillData;

// Plays the actions that the server reports. Most run concurrently. A skill that pauses all others runs alone, while
// new actions are queued. Scripts differ in length, but hit points and deaths change in the server's order.
//
// Source files: BattleActionController.cpp (updates and finished actions), BattleActionStart.cpp (starting actions),
// BattleActionLog.cpp (messages to the player).
class BattleActionController {
public:
    BattleActionController(BattleMain& battle, UILogWindowController& log, const Message& fieldMessage);
    ~BattleActionController();
    BattleActionController(const BattleActionController&) = delete;

    void LoadScriptPack(BattleResource& resource) { skillScriptCache.LoadScriptPack(resource); }
    bool IsReadyScriptPack() const { return skillScriptCache.IsReadyScriptPack(); }
    bool LoadScript(SkillScriptPlayer& player, const std::string& fileName);
    void Clear(); // at the end of a battle, while its characters still exist

    void AddActionData(std::shared_ptr<ActionData> action);
    // Call once per frame. Removes dead enemies, unless `isDelete` is set: then the caller removes them with
    // AllEnemyDelete.
    void Update(BattlePaletteController& palette, bool isDelete);

    bool IsAllStop() const { return !allStopSkillExecutors.empty(); }
    bool IsEmptyAction() const;                             // nothing is playing or queued
    bool IsExistingEnemy() const;                           // a dead enemy is still playing its death animation
    void SetNoticeSkillExecutorEnd();                       // call when the server won't send the outstanding results
    bool IsSkillExecuteCharacter(const Character& c) const; // takes part in a running action
    std::int32_t GetActiveSkillCountByAttacker(const Character& c) const;
    // Returns the current actions of all characters except this attacker.
    std::vector<std::shared_ptr<ActionData>> GetEffectingActionDataList(std::int32_t attackerId) const;
    std::vector<std::int32_t> GetUsingSkillIDList(std::int32_t attackerId) const;

    void AllEnemyDelete();
    // Deletes the characters with these IDs. Those that are still in use stay in the battle and in `deleteList`, so
    // that the caller can try again.
    void LeaveCharacterDelete(std::vector<std::int32_t>& deleteList);
    // Returns false while an action needs the character, or while the HP gauge of a defeated enemy is still falling.
    bool DeleteCharacter(const std::shared_ptr<Character>& character, bool hasLeft = false);

    void NotifyPartner(PartnerActionTrigger trigger, std::int32_t arg1 = 0, std::int32_t arg2 = 0,
                       std::int32_t arg3 = 0) const;

private:
    using ActionPtr = std::shared_ptr<ActionData>;
    using CharacterPtr = std::shared_ptr<Character>;
    using Executors = std::vector<std::unique_ptr<SkillExecutor>>;

    bool IsAllStopUpdate() const;
    void UpdateAllStop(BattlePaletteController& palette);
    void UpdateExecutors(BattlePaletteController& palette);
    void Finish(SkillExecutor& executor, BattlePaletteController& palette);
    void ReactToCombo(const ActionData& action) const;
    bool UpdateSyncAction(const ActionData& action);
    void SyncActions();
    void DeleteDeadEnemys();
    void SkipSkillExecutor(std::int32_t attackerId);
    void StopOneShotKill();
    void StartNextAllStop();                           // starts the next queued skill that pauses all others
    CharacterPtr FindCharacter(std::int32_t id) const; // null if not found or destroyed

    void CreateAction(BattlePaletteController& palette, const ActionPtr& action);
    void StartSkill(BattlePaletteController& palette, const ActionPtr& action);
    void CancelSkill(std::int32_t attackerId);
    void ResumeBuffs(const ActionData& action);
    std::int32_t GetActionChainCardId(const ActionData& action) const;
    SkillExecutor* GetSuccessSkillExecutor(Executors& executors, const ActionData& action);
    SkillExecutor& CreateActionByNewSkillExecutor(const ActionPtr& action, const SkillData& skill);
    void CreateActionByActiveSkillExecutor(const ActionPtr& action, SkillExecutor& executor);
    void PutForward(const SkillExecutor& executor);
    void ShowPreparation(const CharacterPtr& attacker, const ActionData& action, const SkillData& skill);
    void PreCalculate(ActionData& action);
    void UseHitPoints(const ParameterEffectInfo& info, const CharacterPtr& character);

    void CalculateBattleData(const ActionData& action);
    void LogEffect(const ActionData& action, const ParameterEffectInfo& info, const CharacterPtr& target);

    BattleMain& _battle;
    UILogWindowController& _log;
    const Message& message;
    std::int32_t activeActionRevision = 0; // revision of the next action to be applied
    std::int32_t latestActionRevision = 0; // revision for the next new action
    bool comboSkip = false;                // skip the first of allStopSkillExecutors in its next update
    Executors skillExecutors;
    Executors allStopSkillExecutors;           // the first one is playing
    std::vector<ActionPtr> actionDatas;        // not started yet
    std::vector<ActionPtr> syncActionDataList; // finished, waiting for earlier actions
    SkillScriptCache skillScriptCache;
};

} // namespace game
