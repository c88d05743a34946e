#pragma once

#include "menus/casino/roulette/RouletteBetChip.h"

#include <cstdint>
#include <map>
#include <utility>
#include <vector>

namespace game {

// The chips of one player at the roulette table.
class RoulettePlayerBetInfo {
public:
    // The chips of each bet, from the bottom up.
    using Stacks = std::map<std::pair<BettingRule, std::int32_t>, std::vector<RouletteBetChip>>;

    RoulettePlayerBetInfo(std::int32_t characterID, std::int32_t positionID)
        : _characterID(characterID), _positionID(positionID) {}

    std::int32_t GetCharacterID() const { return _characterID; }
    std::int32_t GetPositionID() const { return _positionID; } // the player's seat, which determines the chip colour
    std::int32_t GetBetMedal() const;
    const Stacks& GetStacks() const { return _stacks; } // contains only areas with chips
    bool GetIsAnimation() const;

    void AddBetChips(const CasinoRouletteBetPointParameter& betPoint); // uses the smallest number of chips
    void CheckBetChipEnableConvert(); // in stacks of four or more, replaces small chips with fewer larger ones
    void Clear() { _stacks.clear(); }
    void ClearBetChipWithNotHitBetInfo(std::int32_t rouletteResult);

    template <class Call>
    void ForEachChip(Call call) {
        for (auto& [area, stack] : _stacks)
            for (RouletteBetChip& chip : stack)
                call(chip);
    }

private:
    std::int32_t _characterID, _positionID;
    Stacks _stacks;
};

} // namespace game
