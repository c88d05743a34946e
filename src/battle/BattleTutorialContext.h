#pragma once

#include "field/tutorial/TutorialGuide.h"
#include "field/tutorial/TutorialNarrator.h"

#include <cstddef>
#include <cstdint>

namespace game {

class BattleMain;

// Runs the tutorial of the first battles. The battle reports events; this class locks all input except the next step,
// highlights that, and explains it. The first battle has a long tutorial, the second a short one.
class BattleTutorialContext {
public:
    BattleTutorialContext(BattleMain& battle, std::int32_t tutorialId); // starts loading

    bool IsReady() const { return _guide.IsReady() && _narrator.IsReady(); } // the intro waits for this
    void Apply();
    void StartBattle() { _sequence = 1; } // the first step of both tutorials
    void Update();                        // call once per frame
    bool IsFinished() const;              // whether the battle's result can be displayed
    void Restore(); // call after the battle: enables the start button, hides the task, shows the chat log

    void SelectSkill(std::int32_t skillId);
    void DrawSkill(std::int32_t skillId);
    void ReadySkill(std::int32_t skillId);
    void DeathTarget(); // call when an enemy was defeated
    void ResultBattle();

private:
    static constexpr std::int32_t SecondBattle = 2; // ID of the short tutorial

    bool IsShort() const { return _tutorialId == SecondBattle; }
    void UpdateLong();
    void UpdateShort();
    void LockAll();
    void Explain(std::int32_t message); // shows the message; then call IsRead() in each frame until it returns true
    bool IsRead();
    void TeachSkill();
    bool IsLastEnemyTaken() const;
    void SetSkillLock(std::size_t panel, bool lock);
    void UnlockSkills();
    void GoOnAt(std::initializer_list<std::int32_t> steps);
    void JudgeSkill(std::int32_t skillId);

    BattleMain& _battle;
    const std::int32_t _tutorialId;
    std::int32_t _sequence = 0; // current step
    float _wait = 0;            // seconds
    bool _hasPraised = false;
    std::int32_t _fallen = 0; // number of defeated enemies
    TutorialGuide _guide;
    TutorialNarrator _narrator;
};

} // namespace game
