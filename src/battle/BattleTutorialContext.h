#pragma once

#include "field/tutorial/TutorialGuide.h"
#include "field/tutorial/TutorialNarrator.h"

#include <cstddef>
#include <cstdint>

namespace game {

class BattleMain;

// Leads the player through one of the first battles. The battle tells it what happens; it locks all that the player
// could use but for what comes next, points to that, and explains. There is a long one, and a short one for the second
// battle.
class BattleTutorialContext {
public:
    BattleTutorialContext(BattleMain& battle, std::int32_t tutorialId); // begins to load

    bool IsReady() const { return _guide.IsReady() && _narrator.IsReady(); } // the entrance waits for it
    void Apply();
    void StartBattle() { _sequence = 1; } // the first step of either lesson
    void Update();                        // once a frame
    bool IsFinished() const;              // the result may be shown
    void Restore();                       // what it has changed for later battles and of the field

    void SelectSkill(std::int32_t skillId);
    void DrawSkill(std::int32_t skillId);
    void ReadySkill(std::int32_t skillId);
    void DeathTarget(); // an enemy
    void ResultBattle();

private:
    static constexpr std::int32_t SecondBattle = 2; // the short one's id

    bool IsShort() const { return _tutorialId == SecondBattle; }
    void UpdateLong();
    void UpdateShort();
    void LockAll();
    void Explain(std::int32_t message); // and waits until the player has read it
    bool IsRead();
    void TeachSkill();
    bool IsLastEnemyTaken() const;
    void SetSkillLock(std::size_t panel, bool lock);
    void UnlockSkills();
    void GoOnAt(std::initializer_list<std::int32_t> steps);
    void JudgeSkill(std::int32_t skillId);

    BattleMain& _battle;
    const std::int32_t _tutorialId;
    std::int32_t _sequence = 0; // the step
    float _wait = 0;            // seconds
    bool _hasPraised = false;
    std::int32_t _fallen = 0; // enemies
    TutorialGuide _guide;
    TutorialNarrator _narrator;
};

} // namespace game
