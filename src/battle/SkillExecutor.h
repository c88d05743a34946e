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

// Plays one action through the script of its skill. It loads the script, plays the first part, waits until the server
// has said how the action ends, plays the second part, and does what the script left out. Whatever goes wrong with a
// script, the action ends.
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
    static constexpr float SkillEffectMaxAge = 600; // seconds that each part may take

    SkillExecutor(BattleMain& battle, std::shared_ptr<ActionData> action, const SkillData& skill);
    ~SkillExecutor();

    // The action has succeeded, as the new data says.
    void Activate(std::shared_ptr<ActionData> action, std::int32_t cutin);
    void Update(BattleActionController& controller, BattlePaletteController& palette);
    void End(const BattleActionController& controller); // before it is removed

    bool IsEnd() const { return state == StateId::End; }
    void Skip() { skip = true; } // the rest happens at once
    bool IsSkip() const { return skip; }
    StateId GetState() const { return state; }
    void SetNoticeEndScript() { state = StateId::Revision; }
    bool IsCast() const { return state == StateId::WaitActivate; }
    bool IsEffect() const { return state == StateId::ExecuteArriveAll; }
    bool CheckCharacterExists(const Character& c) const; // takes part in the action

    SkillScriptPlayer scriptPlayer;
    std::shared_ptr<ActionData> actionData;
    const SkillData& skillData;
    std::int32_t cutinIndex = -1; // of the battle screen
    bool waitingFlag = true;      // for the server to say that it succeeds

private:
    void Init();
    bool ArePresent() const;
    bool IsAttackerDead() const;
    bool IsTargetDead() const;
    void SetExecuting();

    // False when there is nothing more to do in this frame.
    bool ModeInit(BattleActionController& controller);
    bool ModeWaitLoading();
    bool ModeExecuteStartSkill();
    bool ModeWaitActivate(BattlePaletteController& palette);
    bool ModeExecuteArriveAll();
    void ModeRevision(const BattleActionController& controller);

    bool ExecuteScript(); // true while there is more to come
    void Revise(const ActionResultData& result, const std::shared_ptr<Character>& character);

    BattleMain& _battle;
    float startTime = 0; // of the part that plays, by the game's clock
    bool skip = false;
    bool cutOff = true; // the script hasn't come to its end
    StateId state = StateId::Init;
};

} // namespace game
