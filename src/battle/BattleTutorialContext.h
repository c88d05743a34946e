#pragma once

#include <cstdint>

namespace game {

class BattleMain;

// Leads the player through one of the first battles. The battle tells it what happens, and it locks and opens what the
// player can use, and shows what to do next.
class BattleTutorialContext {
public:
    virtual ~BattleTutorialContext() = default;

    virtual bool IsReady() const = 0; // the entrance waits for it
    virtual void Apply() = 0;
    virtual void StartBattle() = 0;
    virtual void Update(BattleMain& battle) = 0; // once a frame
    virtual bool IsFinished() const = 0;         // the result may be shown
    virtual void Restore() = 0;                  // what it has changed of the field

    virtual void SelectSkill(std::int32_t skillId) = 0;
    virtual void SelectTarget(std::int32_t targetId) = 0;
    virtual void DrawSkill(std::int32_t skillId) = 0;
    virtual void ReadySkill(std::int32_t skillId) = 0;
    virtual void DeathTarget(std::int32_t characterId) = 0;
    virtual void ResultBattle() = 0;
};

} // namespace game
