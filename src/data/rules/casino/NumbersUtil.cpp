/*
 * Handles lottery numbers as lists of digits, compares them with the winning number, and works out
 * ticket prices and prizes. Split stores the last digit at the end, which is where GetMatch starts
 * comparing.
 */
#include "data/rules/casino/NumbersUtil.h"

#include "data/master/MasterDatas.h"
#include "data/master/casino/MasterCasinoNumbersShopData.h"

#include <algorithm>

namespace game {

std::vector<std::uint8_t> NumbersUtil::Split(std::int32_t number) {
    std::vector<std::uint8_t> digits(DigitCount);
    // Filling from the back keeps leading zeros: 42 becomes 0, 0, 4, 2.
    for (auto digit = digits.rbegin(); digit != digits.rend(); ++digit, number /= 10)
        *digit = static_cast<std::uint8_t>(number % 10);
    return digits;
}

bool NumbersUtil::IsNumber(std::span<const std::uint8_t> digits) {
    return digits.size() == DigitCount && std::ranges::all_of(digits, [](std::uint8_t digit) { return digit <= 9; });
}

std::string NumbersUtil::Write(std::span<const std::uint8_t> digits) {
    std::string text;
    for (const std::uint8_t digit : digits)
        text += std::to_string(digit);
    return text;
}

NumbersMatchDigitType NumbersUtil::GetMatch(std::span<const std::uint8_t> digits,
                                            std::span<const std::uint8_t> winning) {
    const auto different = std::mismatch(digits.rbegin(), digits.rend(), winning.rbegin(), winning.rend()).first;
    const auto count = static_cast<std::int32_t>(different - digits.rbegin());
    // The count is cast directly, so the enum values must equal the number of matching digits.
    // 1234 against 9934 gives 2, while 1239 against 1234 gives NotMatch.
    return count == 0 ? NumbersMatchDigitType::NotMatch : static_cast<NumbersMatchDigitType>(count);
}

std::optional<std::int32_t> NumbersUtil::GetCost(const CasinoNumbersShopData& shop, std::int32_t ownedCount) {
    if (ownedCount >= shop.residualNumber)
        return std::nullopt;
    // With a base of 100 and an increase of 50, the third ticket costs 200.
    return shop.baseCostCasinoMedal + ownedCount * shop.increaseCostCasinoMedal;
}

// Adds the bonus of each threshold that soldCount has reached.
std::int32_t NumbersUtil::AddBonus(std::int32_t medals, const MasterDatas& masterDatas, std::int32_t numbersId,
                                   std::int32_t soldCount) {
    std::int32_t percent = 100;
    for (const CasinoNumbersBonusData& bonus : masterDatas.masterCasinoNumbersBonusData->records) {
        if (bonus.numbersId != numbersId)
            continue;
        // Stopping here relies on each lottery's records being sorted by rising amountCondition;
        // otherwise bonuses already reached could be skipped.
        if (soldCount < bonus.amountCondition)
            break;
        if (bonus.effectType == NumbersBonusEffectType::RewardMedalUp)
            percent += bonus.value;
    }
    // Bonuses add up before they are applied: 10 and 20 make 130 percent, so 55 medals become 71,
    // rounded down. The product is 64-bit so that it can't overflow before the division.
    return static_cast<std::int32_t>(std::int64_t{medals} * percent / 100);
}

} // namespace game
