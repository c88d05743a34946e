#pragma once

#include "engine/math/Vector.h"

#include <deque>
#include <functional>

namespace game {

class Character;

// What a character does in a battle while nothing happens to it: it faces its target, takes small steps about its
// place, and goes back there when a skill has led it away.
class CharacterModuleIdleAction {
public:
    static constexpr float MoveRange = 0.5f; // how far its steps lead

    explicit CharacterModuleIdleAction(Character& character) : c(character) {}
    virtual ~CharacterModuleIdleAction() = default;

    void SetOrgPosition(engine::Vector3 position) { OrgPosition = position; }
    void Update(float deltaTime);

protected:
    struct CmdNode {
        float CmdTime = 0;                                      // seconds
        bool (CharacterModuleIdleAction::*CmdFunc)() = nullptr; // true once it is done
    };

    virtual void addNextCommnads() = 0; // when nothing is left to do, at its place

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
    float actionTime = 0; // seconds left for the command
    CmdNode cmdCurrent;
    engine::Vector3 OrgPosition; // its place in the battle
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
