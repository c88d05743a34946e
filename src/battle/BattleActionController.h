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
struct ActionData;
struct ParameterEffectInfo;
struct SkillData;

// Plays the actions that the server reports. Most play side by side; a skill that stops all others plays alone, and
// what comes meanwhile waits. Scripts take different times, but hit points and deaths change in the order of the
// server.
//
// The sources: the frame (BattleActionController), how actions start (BattleActionStart), what they tell the player
// (BattleActionLog).
class BattleActionController {
public:
    BattleActionController(BattleMain& battle, UILogWindowController& log, const Message& fieldMessage);
    ~BattleActionController();
    BattleActionController(const BattleActionController&) = delete;

    void LoadScriptPack(BattleResource& resource) { skillScriptCache.LoadScriptPack(resource); }
    bool IsReadyScriptPack() const { return skillScriptCache.IsReadyScriptPack(); }
    bool LoadScript(SkillScriptPlayer& player, const std::string& fileName);
    void Clear(); // for the next battle

    void AddActionData(std::shared_ptr<ActionData> action);
    // Once a frame. With `isDelete`, dead enemies stay for AllEnemyDelete.
    void Update(BattlePaletteController& palette, bool isDelete);

    bool IsAllStop() const { return !allStopSkillExecutors.empty(); }
    bool IsEmptyAction() const;                             // nothing plays, and nothing is to start
    bool IsExistingEnemy() const;                           // a dead one is still falling
    void SetNoticeSkillExecutorEnd();                       // what still waits for its result won't get one
    bool IsSkillExecuteCharacter(const Character& c) const; // an action that plays has to do with it
    std::int32_t GetActiveSkillCountByAttacker(const Character& c) const;
    // What others do at the moment.
    std::vector<std::shared_ptr<ActionData>> GetEffectingActionDataList(std::int32_t attackerId) const;
    std::vector<std::int32_t> GetUsingSkillIDList(std::int32_t attackerId) const;

    void AllEnemyDelete();
    void LeaveCharacterDelete(std::vector<std::int32_t>& deleteList); // keeps those that can't go yet
    // False while an action needs it, or while the gauge of an enemy still runs down.
    bool DeleteCharacter(const std::shared_ptr<Character>& character);

private:
    using Executors = std::vector<std::unique_ptr<SkillExecutor>>;

    bool IsAllStopUpdate() const;
    void UpdateAllStop(BattlePaletteController& palette);
    void UpdateExecutors(BattlePaletteController& palette);
    void FinishExecutor(SkillExecutor& executor, BattlePaletteController& palette);
    void ReactToCombo(const SkillExecutor& executor);
    bool UpdateSyncAction(const ActionData& action);
    void SyncActions();
    void DeleteDeadEnemys();
    void SkipSkillExecutor(std::int32_t attackerId);
    void StopOneShotKill();

    void CreateAction(BattlePaletteController& palette, const std::shared_ptr<ActionData>& action);
    void StartSkill(BattlePaletteController& palette, const std::shared_ptr<ActionData>& action);
    void ResumeBuffs(const ActionData& action);
    std::int32_t GetActionChainCardId(const ActionData& action) const;
    SkillExecutor* GetSuccessSkillExecutor(Executors& executors, const ActionData& action);
    SkillExecutor& CreateActionByNewSkillExecutor(const std::shared_ptr<ActionData>& action, const SkillData& skill);
    void CreateActionByActiveSkillExecutor(const std::shared_ptr<ActionData>& action, const SkillData& skill,
                                           SkillExecutor& executor);
    void ShowPreparation(const std::shared_ptr<Character>& attacker, const std::shared_ptr<Character>& target,
                         const ActionData& action, const SkillData& skill);
    void PreCalculate(ActionData& action);

    void CalculateBattleData(const ActionData& action, const std::shared_ptr<Character>& attacker);
    void LogEffect(const ActionData& action, const ParameterEffectInfo& info,
                   const std::shared_ptr<Character>& attacker, const std::shared_ptr<Character>& target);

    BattleMain& _battle;
    UILogWindowController& _log;
    const Message& message;
    std::int32_t activeActionRevision = 0; // the next whose results count
    std::int32_t latestActionRevision = 0; // the next to be given
    bool comboSkip = false;                // the skill that stops all others is to end soon
    Executors skillExecutors;
    Executors allStopSkillExecutors;                             // the first one plays
    std::vector<std::shared_ptr<ActionData>> actionDatas;        // to be started
    std::vector<std::shared_ptr<ActionData>> syncActionDataList; // have ended, and wait for earlier ones
    SkillScriptCache skillScriptCache;
};

} // namespace game
