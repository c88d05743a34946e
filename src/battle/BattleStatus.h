#pragma once

#include "battle/BattleChainStatus.h"
#include "battle/BattleStatusEffectList.h"

#include <cstdint>

namespace game {

enum class ElementalType;
struct PassiveBonus;

// The client's copy of a battler's status, updated by the server's reports.
class BattleStatus {
public:
    void Clear(); // call at the end of the battle
    void Update(float deltaTime);
    // Adds the effects of buffs to the character's bonuses.
    void UpdateActiveBonus(PassiveBonus& bonus) const;

    void SetCurrentHitPoint(std::int32_t value);
    void AddCurrentHitPoint(std::int64_t value);
    void RefreshParameter() { currentHitPoint = currentMaxHitPoint; }
    bool IsCurrentHitPointEmpty() const { return currentHitPoint < 1; }
    void SetHate(std::int32_t value);
    void AddHate(std::int32_t value);

    BattleStatusEffectList buffStatus;
    ElementalType elementalType{};
    bool updateStatus = false; // buffs have changed since the character's parameters were calculated
    BattleChainStatus chainStatus;
    std::int32_t currentHitPoint = 0, currentMaxHitPoint = 0;
    std::int32_t hate = 0;
};

} // namespace game
