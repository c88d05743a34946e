#pragma once

#include "engine/scene/Object.h"

#include <array>
#include <cstdint>
#include <memory>

namespace game {

class BattleEffectManager;
class Character;
class IEffect;

// A line that connects a character that prepares a skill with its target.
class TargetArrow {
public:
    void Create(std::shared_ptr<Character> from, std::shared_ptr<Character> to, BattleEffectManager& effectManager);
    void Update(); // removes the line if either character is destroyed
    void End();
    bool IsUsing() const { return _isUsing; }
    void SetActive(bool active);

    std::shared_ptr<Character> attacker, target;

private:
    bool _isUsing = false;
    engine::Ref<IEffect> _lineEffect;
};

class BattleTargetArrowManager {
public:
    explicit BattleTargetArrowManager(BattleEffectManager& effectManager) : _effectManager(effectManager) {}
    ~BattleTargetArrowManager() { EndAll(); }
    BattleTargetArrowManager(const BattleTargetArrowManager&) = delete;

    void CreateArrow(const std::shared_ptr<Character>& attacker, const std::shared_ptr<Character>& target);
    void DeleteArrow(std::int32_t attackerId);
    void Update(); // call once per frame
    void EndAll();
    void SetActiveAll(bool active); // shows or hides all arrows, for screenshots
    void Destroy() { EndAll(); }

private:
    std::array<TargetArrow, 12> _arrowList;
    BattleEffectManager& _effectManager;
};

} // namespace game
