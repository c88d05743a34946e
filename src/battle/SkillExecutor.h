#pragma once

#include "battle/script/SkillScriptPlayer.h"

#include <cstdint>
#include <memory>

namespace game {

class BattleActionController;
class BattleMain;
class BattlePaletteController;
class Character;
struct ActionData;
struct ActionResultData;
struct SkillData;

// Plays one action through the script of its skill: loads the script, plays its first part, waits for the server's
// result, plays the second part, and applies everything that the script omitted. The action ends even if its script
// fails.
class SkillExecutor {
public:
    enum class StateId {
        Init = 0,
        WaitLoading = 1,
        ExecuteStartSkill = 2,
        WaitActivate = 3,
        ExecuteArriveAll = 4,
        WaitEnd = 5,
        Revision = 6,
        End = 7,
    };
    static constexpr float SkillEffectMaxAge = 600; // time limit in seconds for each of the script's two parts

    SkillExecutor(BattleMain& battle, std::shared_ptr<ActionData> action, const SkillData& skill);
    ~SkillExecutor();

    // Call this when the server has confirmed the action. `action` contains the new data.
    void Activate(std::shared_ptr<ActionData> action, std::int32_t cutin);
    void Update(BattleActionController& controller, BattlePaletteController& palette);
    void End(const BattleActionController& controller); // call before the executor is removed

    bool IsEnd() const { return state == StateId::End; }
    void Skip() { skip = true; } // applies the remaining results immediately
    bool IsSkip() const { return skip; }
    StateId GetState() const { return state; }
    void SetNoticeEndScript() { state = StateId::Revision; }
    bool IsCast() const { return state == StateId::WaitActivate; }
    bool IsEffect() const { return state == StateId::ExecuteArriveAll; }
    bool CheckCharacterExists(const Character& c) const; // whether the character takes part in the action

    SkillScriptPlayer scriptPlayer;
    std::shared_ptr<ActionData> actionData;
    const SkillData& skillData;
    std::int32_t cutinIndex = -1; // returned by SkillCutinStart(), for SkillCutinEnd()
    bool waitingFlag = true;      // waiting for the server's confirmation

private:
    void Init();
    bool ArePresent() const;
    bool IsAttackerDead() const;
    bool IsTargetDead() const;
    void SetExecuting();

    // These return false when there is nothing left to do in this frame.
    bool ModeInit(BattleActionController& controller);
    bool ModeWaitLoading();
    bool ModeExecuteStartSkill();
    bool ModeWaitActivate(BattlePaletteController& palette);
    bool ModeExecuteArriveAll();
    void ModeRevision(const BattleActionController& controller);

    bool ExecuteScript(); // returns true while the script is running
    void Revise(const ActionResultData& result, const std::shared_ptr<Character>& character);

    BattleMain& _battle;
    float startTime = 0; // start of the script's current part, in game time
    bool skip = false;
    bool cutOff = true; // the script hasn't finished
    StateId state = StateId::Init;
};

} // namespace game
