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

// Plays the actions that the server reports. Most play side by side; a skill that stops all others plays alone, and
// what comes meanwhile waits. Scripts take different times, but hit points and deaths change in the order of the
// server.
//
// The sources: the frame and what is over (BattleActionController.cpp), how actions start (BattleActionStart.cpp), and
// what they tell the player (BattleActionLog.cpp).
class BattleActionController {
public:
    BattleActionController(BattleMain& battle, UILogWindowController& log, const Message& fieldMessage);
    ~BattleActionController();
    BattleActionController(const BattleActionController&) = delete;

    void LoadScriptPack(BattleResource& resource) { skillScriptCache.LoadScriptPack(resource); }
    bool IsReadyScriptPack() const { return skillScriptCache.IsReadyScriptPack(); }
    bool LoadScript(SkillScriptPlayer& player, const std::string& fileName);
    void Clear(); // as a battle ends, while those who fought are still there

    void AddActionData(std::shared_ptr<ActionData> action);
    // Once a frame. With `isDelete`, dead enemies stay for AllEnemyDelete.
    void Update(BattlePaletteController& palette, bool isDelete);

    bool IsAllStop() const { return !allStopSkillExecutors.empty(); }
    bool IsEmptyAction() const;       // nothing plays, and nothing is to start
    bool IsExistingEnemy() const;     // a dead enemy is still falling
    void SetNoticeSkillExecutorEnd(); // the server won't send the results that actions still wait for
    bool IsSkillExecuteCharacter(const Character& c) const; // takes part in an action that plays
    std::int32_t GetActiveSkillCountByAttacker(const Character& c) const;
    // What everybody but this attacker does at the moment.
    std::vector<std::shared_ptr<ActionData>> GetEffectingActionDataList(std::int32_t attackerId) const;
    std::vector<std::int32_t> GetUsingSkillIDList(std::int32_t attackerId) const;

    void AllEnemyDelete();
    void LeaveCharacterDelete(std::vector<std::int32_t>& deleteList); // keeps those that can't go yet
    // False while an action needs it, or while the gauge of an enemy that hasn't left alive still runs down.
    bool DeleteCharacter(const std::shared_ptr<Character>& character, bool hasLeft = false);

    void TellPartner(PartnerActionTrigger trigger, std::int32_t arg1 = 0, std::int32_t arg2 = 0,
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
    void StartNextAllStop();                           // the next of the skills that stop all others, if there is one
    CharacterPtr FindCharacter(std::int32_t id) const; // null for one that is gone, too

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
    std::int32_t activeActionRevision = 0; // the revision of the next action whose results count
    std::int32_t latestActionRevision = 0; // the revision that the next action gets
    bool comboSkip = false;                // the skill that stops all others is to end soon
    Executors skillExecutors;
    Executors allStopSkillExecutors;           // the first one plays
    std::vector<ActionPtr> actionDatas;        // to be started
    std::vector<ActionPtr> syncActionDataList; // have ended, and wait for earlier ones
    SkillScriptCache skillScriptCache;
};

} // namespace game
