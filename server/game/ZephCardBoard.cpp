/*
 * Plays the rounds of a card game between two sides and counts their victories. Choose turns a
 * requested card into the one that the rule allows, and Play takes a card for each side, applies
 * field buffs and then the opponent's element, and compares the results. IsOver and HasWon read
 * the counts that Play has raised. The rule changes the game at three points: the decks at the
 * start, the choice of a card and the result of a round.
 */
#include "server/game/ZephCardBoard.h"

#include "data/master/MasterDatas.h"
#include "data/master/card/MasterZephCardData.h"

#include <algorithm>
#include <utility>

namespace server {
namespace {

using game::ZephCardBattleRule, game::ZephCardBattleUtility, game::ZephCardElementalType, game::ZephCardStatusData;

constexpr std::ptrdiff_t mostCardsInHand = 3;
constexpr std::int32_t highestCardValue = 99; // that a card can display
constexpr ZephCardElementalType cardElements[] = {ZephCardElementalType::Fire, ZephCardElementalType::Water,
                                                  ZephCardElementalType::Earth, ZephCardElementalType::Wind};

// The result isn't limited here; ApplyFieldBuff does that. An unknown formula leaves the value as
// it is.
std::int32_t ApplyFormula(const game::ZephCardAbilityEffectData& effect, std::int32_t value) {
    using Formula = game::ZephCardAbilityEffectFormulaType;
    switch (effect.formulaType) {
        case Formula::Add:
            return value + effect.formulaValue;
        case Formula::Mul:
            return value * effect.formulaValue;
        case Formula::Max:
            return std::max(value, effect.formulaValue);
        case Formula::Min:
            return std::min(value, effect.formulaValue);
    }
    return value;
}

} // namespace

ZephCardBoard::ZephCardBoard(const game::MasterDatas& tables, ZephCardBattleRule rule, std::array<Cards, 2> decks)
    : _tables(tables), _rule(rule) {
    // The sides keep their indexes and just play with each other's deck.
    if (_rule == ZephCardBattleRule::Swap)
        std::swap(decks[0], decks[1]);
    for (std::size_t side = 0; side < sides.size(); ++side)
        sides[side].cards = std::move(decks[side]);
}

// The hand is the front of the deck, up to three cards, or fewer when the deck is shorter. A card
// outside it gives 0. Under the Order rule any card in hand is accepted as a request, but the
// front one is played.
std::int32_t ZephCardBoard::Choose(std::size_t side, std::int32_t card) const {
    const Cards& cards = sides[side].cards;
    const auto end = cards.begin() + std::min(std::ssize(cards), mostCardsInHand);
    if (std::find(cards.begin(), end, card) == end)
        return 0;
    return _rule == ZephCardBattleRule::Order ? cards.front() : card;
}

// Doesn't check that the cards are in hand; that is up to Choose. An ID without a row is played as
// a default card.
void ZephCardBoard::Play(std::array<std::int32_t, 2> cards, const std::vector<std::int32_t>& fieldBuffs) {
    for (std::size_t side = 0; side < sides.size(); ++side) {
        ZephCardStatusData& card = sides[side].played;
        const game::ZephCardData* const row = _tables.masterZephCardData->GetById(cards[side]);
        card = row ? ZephCardStatusData(*row) : ZephCardStatusData();
        // Removes all cards with this ID from the deck, and the next ones move up into the hand.
        std::erase(sides[side].cards, cards[side]);
        for (const std::int32_t id : fieldBuffs)
            ApplyFieldBuff(id, card);
    }
    // Needs both cards complete, with their buffs, so it can't move into the loop above: side 0
    // would meet the opponent's card of the previous round.
    ZephCardBattleUtility::ApplyOpponentCardElementalType(sides[0].played, sides[1].played.elementalType);
    ZephCardBattleUtility::ApplyOpponentCardElementalType(sides[1].played, sides[0].played.elementalType);

    using Result = ZephCardBattleUtility::BattleResult;
    Result result = ZephCardBattleUtility::GetBattleResultAlreadyAppliedElementalType(sides[0].played, sides[1].played);
    if (_rule == ZephCardBattleRule::Reverse)
        result = ZephCardBattleUtility::GetReverseBattleResult(result);
    // The result is seen from side 0. A draw is neither Lose nor Win, so it counts as a victory
    // for both.
    sides[0].victories += result != Result::Lose;
    sides[1].victories += result != Result::Win;
}

void ZephCardBoard::ApplyFieldBuff(std::int32_t id, ZephCardStatusData& card) const {
    const game::ZephCardFieldBuffData* const buff = _tables.masterZephCardFieldBuffData->GetById(id);
    const game::ZephCardAbilityEffectData* const effect =
        buff ? _tables.masterZephCardAbilityEffectData->GetById(buff->zephCardAbilityId) : nullptr;
    // All and None act as wildcards for element and race. Otherwise both must match the card, and
    // the buff is skipped if one doesn't.
    if (!effect || (buff->elementalType != ZephCardElementalType::All && buff->elementalType != card.elementalType) ||
        (buff->racesValue != game::ZephCardRaceType::None && buff->racesValue != card.raceType))
        return;
    for (const ZephCardElementalType element : cardElements)
        if (effect->targetElementalType == element || effect->targetElementalType == ZephCardElementalType::All) {
            std::int32_t& value = *ZephCardBattleUtility::FindValue(card, element);
            // Limits the value after each buff, not once at the end, so the order of buffs can
            // matter: 98 with +5 becomes 99, and a following -3 gives 96 rather than 100.
            value = std::clamp(ApplyFormula(*effect, value), 0, highestCardValue);
        }
}

bool ZephCardBoard::IsOver() const {
    return std::ranges::any_of(sides,
                               [](const Side& side) { return side.victories >= ZephCardBattleUtility::CountMax; });
}

// Since draws count for both, the sides can reach the limit in the same round. With equal counts,
// this returns true for both.
bool ZephCardBoard::HasWon(std::size_t side) const {
    return IsOver() && sides[side].victories >= sides[1 - side].victories;
}

} // namespace server
