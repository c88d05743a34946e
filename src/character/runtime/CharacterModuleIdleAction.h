#pragma once

#include "engine/math/Vector.h"

#include <deque>
#include <functional>

namespace game {

class Character;

// Idle behaviour in a battle: the character faces its target, takes small steps around its position, and returns there
// after a skill.
class CharacterModuleIdleAction {
public:
    static constexpr float MoveRange = 0.5f; // maximum distance of its steps

    explicit CharacterModuleIdleAction(Character& character) : c(character) {}
    virtual ~CharacterModuleIdleAction() = default;

    void SetOrgPosition(engine::Vector3 position) { OrgPosition = position; }
    void Update(float deltaTime);

protected:
    struct CmdNode {
        float CmdTime = 0;                                      // seconds
        bool (CharacterModuleIdleAction::*CmdFunc)() = nullptr; // returns true when finished
    };

    virtual void addNextCommnads() = 0; // called when the queue is empty and the character is at its default position

    bool CMD_Wait();
    bool CMD_StepLeft();
    bool CMD_StepRight();
    bool CMD_StepBack();

    std::deque<CmdNode> cmdQueue;

private:
    bool IsBusy() const;
    bool IsAwayFromHome() const;
    void Refill();
    bool CMD_GotoOrgPosition() { return moveCharacter(OrgPosition); }
    bool Step(engine::Vector3 direction);
    bool moveCharacter(engine::Vector3 point);

    Character& c;
    float actionTime = 0; // seconds left for the current command
    CmdNode cmdCurrent;
    engine::Vector3 OrgPosition; // the character's default position in the battle
};

class PlayerBattleIdleAction final : public CharacterModuleIdleAction {
public:
    using CharacterModuleIdleAction::CharacterModuleIdleAction;

private:
    void addNextCommnads() override;
};

class EnemyBattleIdleAction final : public CharacterModuleIdleAction {
public:
    using CharacterModuleIdleAction::CharacterModuleIdleAction;

private:
    void addNextCommnads() override;
};

} // namespace game
