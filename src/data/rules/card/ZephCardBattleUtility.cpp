/*
 * Decides duels by comparing the four element values of two cards, and changes those values
 * beforehand. The comparisons read the values as they stand, so an effect or a weakness counts
 * only if it was applied to the card first. Both kinds of change find their field through
 * FindValue, which shares one member table with the full comparison. No state is kept here:
 * changes go straight into the caller's card data.
 */
#include "data/rules/card/ZephCardBattleUtility.h"

#include "core/util/DateTime.h"
#include "data/rules/card/ZephCardData.h"

namespace game {
namespace {

using CardResult = ZephCardBattleUtility::BattleResult;
using CardElement = ZephCardElementalType;

// FindValue indexes this table with the element's number minus 1, so the order must follow the
// enum from Fire to Wind.
constexpr std::int32_t ZephCardStatusData::*cardValues[] = {&ZephCardStatusData::fire, &ZephCardStatusData::water,
                                                            &ZephCardStatusData::earth, &ZephCardStatusData::wind};

CardResult CompareCardValues(std::int32_t lhs, std::int32_t rhs) {
    return lhs < rhs ? CardResult::Lose : lhs > rhs ? CardResult::Win : CardResult::Draw;
}

} // namespace

bool ZephCardBattleUtility::IsPlayedOn(const DateTime& date) {
    return date.GetYear() == 2021 && date.GetMonth() == 4 && date.GetDay() == 1;
}

// The weaknesses form a cycle: Fire, Water, Earth, Wind and back to Fire, each weak against the
// next.
CardElement ZephCardBattleUtility::GetWeakElementalType(CardElement type) {
    switch (type) {
        case CardElement::Fire:
            return CardElement::Water;
        case CardElement::Water:
            return CardElement::Earth;
        case CardElement::Earth:
            return CardElement::Wind;
        case CardElement::Wind:
            return CardElement::Fire;
        default:
            return CardElement::None;
    }
}

CardResult ZephCardBattleUtility::GetBattleResultAlreadyAppliedElementalType(const ZephCardStatusData& lhs,
                                                                             const ZephCardStatusData& rhs) {
    std::int32_t left = 0, right = 0;
    // A tie in an element counts for both sides, so it never decides the duel. Values 5, 3, 2, 4
    // against 4, 3, 6, 1 give 3 to 2, and lhs wins.
    for (const auto value : cardValues) {
        left += lhs.*value >= rhs.*value;
        right += lhs.*value <= rhs.*value;
    }
    return CompareCardValues(left, right);
}

CardResult ZephCardBattleUtility::GetIsFireResultAlreadyAppliedElementalType(const ZephCardStatusData& lhs,
                                                                             const ZephCardStatusData& rhs) {
    return CompareCardValues(lhs.fire, rhs.fire);
}
CardResult ZephCardBattleUtility::GetIsWaterResultAlreadyAppliedElementalType(const ZephCardStatusData& lhs,
                                                                              const ZephCardStatusData& rhs) {
    return CompareCardValues(lhs.water, rhs.water);
}
CardResult ZephCardBattleUtility::GetIsEarthResultAlreadyAppliedElementalType(const ZephCardStatusData& lhs,
                                                                              const ZephCardStatusData& rhs) {
    return CompareCardValues(lhs.earth, rhs.earth);
}
CardResult ZephCardBattleUtility::GetIsWindResultAlreadyAppliedElementalType(const ZephCardStatusData& lhs,
                                                                             const ZephCardStatusData& rhs) {
    return CompareCardValues(lhs.wind, rhs.wind);
}

// Turns the result into the other side's view; a draw stays a draw.
CardResult ZephCardBattleUtility::GetReverseBattleResult(CardResult result) {
    return result == CardResult::Win    ? CardResult::Lose
           : result == CardResult::Lose ? CardResult::Win
                                        : CardResult::Draw;
}

ZephCardBattleColor ZephCardBattleUtility::GetReverseBattleColor(ZephCardBattleColor color) {
    using Color = ZephCardBattleColor;
    return color == Color::Blue ? Color::Red : color == Color::Red ? Color::Blue : Color::None;
}

std::int32_t* ZephCardBattleUtility::FindValue(ZephCardStatusData& status, CardElement type) {
    // The range check comes before the subtraction, so None never reaches the table. The pointer
    // refers into status and is valid only as long as that object.
    return type >= CardElement::Fire && type <= CardElement::Wind
               ? &(status.*cardValues[static_cast<std::size_t>(type) - 1])
               : nullptr;
}

void ZephCardBattleUtility::ApplyStatus(ZephCardStatusData& status, const ZephCardBattleActionEffectParameter& effect) {
    // The effect replaces the value instead of adding to it. An effect without one of the four
    // elements changes nothing.
    if (std::int32_t* const value = FindValue(status, effect.elementalType))
        *value = effect.value;
}

bool ZephCardBattleUtility::ApplyOpponentCardElementalType(ZephCardStatusData& status, CardElement type) {
    std::int32_t* const value = FindValue(status, status.elementalType);
    // The null check is needed because a card without an element has None as its weakness, which
    // would match an opponent of type None. Halving rounds up, so 5 becomes 3 and 1 stays 1. Each
    // further call halves again.
    if (!value || type != GetWeakElementalType(status.elementalType))
        return false;
    *value = (*value + 1) / 2;
    return true;
}

} // namespace game
