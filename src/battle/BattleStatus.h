#pragma once

#include "battle/BattleChainStatus.h"
#include "battle/BattleStatusEffectList.h"

#include <cstdint>

namespace game {

enum class ElementalType;
struct PassiveBonus;

// What the client knows of a battler: the server decides, and this follows what it reports.
class BattleStatus {
public:
    void Clear(); // as the battle ends
    void Update(float deltaTime);
    // Adds what the buffs give to the character's numbers.
    void UpdateActiveBonus(PassiveBonus& bonus) const;

    void SetCurrentHitPoint(std::int32_t value);
    void AddCurrentHitPoint(std::int64_t value);
    void RefreshParameter() { currentHitPoint = currentMaxHitPoint; }
    bool IsCurrentHitPointEmpty() const { return currentHitPoint < 1; }
    void SetHate(std::int32_t value);
    void AddHate(std::int32_t value);

    BattleStatusEffectList buffStatus;
    ElementalType elementalType{};
    bool updateStatus = false; // the buffs have changed since the character's numbers were computed
    BattleChainStatus chainStatus;
    std::int32_t currentHitPoint = 0, currentMaxHitPoint = 0;
    std::int32_t hate = 0;
};

} // namespace game
