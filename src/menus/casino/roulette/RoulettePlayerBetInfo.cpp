/*
 * Keeps a player's chips in one stack per bet area and recounts them when asked. AddBetChips
 * splits an amount into chips, and CheckBetChipEnableConvert takes resting chips off a stack and
 * adds their sum again through it. Other code reads the first chip of a stack unchecked, so no
 * stack may stay empty.
 */
#include "menus/casino/roulette/RoulettePlayerBetInfo.h"

#include "data/rules/casino/RouletteUtility.h"
#include "platform/math/MathHelper.h"

#include <algorithm>

namespace game {

std::int32_t RoulettePlayerBetInfo::GetBetMedal() const {
    std::int32_t sum = 0;
    for (const auto& [area, stack] : _stacks)
        for (const RouletteBetChip& chip : stack)
            sum = MathHelper::SafeAdd(sum, chip.GetBetPoint().betMedal);
    return sum;
}

bool RoulettePlayerBetInfo::GetIsAnimation() const {
    return std::ranges::any_of(
        _stacks, [](const auto& entry) { return std::ranges::any_of(entry.second, &RouletteBetChip::GetIsAnimation); });
}

void RoulettePlayerBetInfo::AddBetChips(const CasinoRouletteBetPointParameter& betPoint) {
    constexpr std::size_t highestStack = 10'000; // protects against invalid server data
    const auto counts = CasinoUtility::GetBetPatternByMedalNum(betPoint.betMedal);
    // Goes from the last chip type to the first, so within one call the higher types lie lower in
    // the stack.
    for (std::size_t type = counts.size(); type-- > 0;) {
        CasinoRouletteBetPointParameter chip = betPoint;
        chip.betMedal = CasinoUtility::GetValueByChipType(static_cast<CasinoChipType>(type));
        for (std::int32_t i = 0; i < counts[type]; ++i) {
            // Looked up only once there is a chip to add, so an amount without chips leaves no
            // empty stack behind.
            std::vector<RouletteBetChip>& stack = _stacks[{betPoint.rule, betPoint.index}];
            if (stack.size() == highestStack)
                return;
            stack.emplace_back(chip, static_cast<std::int32_t>(stack.size()));
        }
    }
}

void RoulettePlayerBetInfo::CheckBetChipEnableConvert() {
    constexpr std::int32_t fewest = 4;
    for (auto& [area, stack] : _stacks) {
        // Only the chips below the first moving one are exchanged. If four of five rest and their
        // sum needs one chip, the moving chip drops to position 0 and the new one gets position 1.
        const auto moving = std::ranges::find_if(stack, &RouletteBetChip::GetIsAnimation);
        const auto count = static_cast<std::int32_t>(moving - stack.begin());
        CasinoRouletteBetPointParameter sum = stack[0].GetBetPoint();
        sum.betMedal = 0;
        for (auto chip = stack.begin(); chip != moving; ++chip)
            sum.betMedal += chip->GetBetPoint().betMedal;
        if (count < fewest || CasinoUtility::GetMinBetChipCountByMedalNum(sum.betMedal) >= count)
            continue;
        stack.erase(stack.begin(), moving);
        for (std::size_t i = 0; i < stack.size(); ++i)
            stack[i].SetNewPositionCount(static_cast<std::int32_t>(i));
        // The area is already in the map, so this inserts no entry while the loop runs.
        AddBetChips(sum);
    }
}

void RoulettePlayerBetInfo::ClearBetChipWithNotHitBetInfo(std::int32_t rouletteResult) {
    std::erase_if(_stacks, [&](const auto& entry) {
        return !RouletteUtility::GetIsHit(entry.second[0].GetBetPoint(), rouletteResult);
    });
}

} // namespace game
