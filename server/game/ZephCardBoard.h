#pragma once

#include "data/rules/card/ZephCardBattleUtility.h"
#include "data/rules/card/ZephCardData.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <vector>

namespace server {

// Implements the rules of a card match, without players and timeouts. Each side holds the first three of its remaining
// cards, and plays one of them per turn. Field effects change the cards' values, and a card that is weak to the
// opposing card's element has only half of its value. The card that is better in more elements wins. In a draw, both
// sides score a win, so one of them has three wins by the time the cards run out, at the latest.
class ZephCardBoard {
public:
    using Cards = std::vector<std::int32_t>;

    struct Side {
        Cards cards;                     // the remaining cards, in the order in which they are dealt
        game::ZephCardStatusData played; // in the last turn, with the cards' final values
        std::int32_t victories = 0;
    };

    // `decks`: those of blue and red. Each pair in this class contains a value for blue, then one for red.
    ZephCardBoard(const game::MasterDatas& tables, game::ZephCardBattleRule rule, std::array<Cards, 2> decks);

    // Returns the card that is played when the side chooses `card`: with the rule Order, always the first card in its
    // hand, otherwise `card`. Returns 0 if `card` isn't in the hand.
    std::int32_t Choose(std::size_t side, std::int32_t card) const;
    void Play(std::array<std::int32_t, 2> cards, const std::vector<std::int32_t>& fieldBuffs);
    bool IsOver() const;
    bool HasWon(std::size_t side) const; // in a draw, true for both

    std::array<Side, 2> sides;

private:
    void ApplyFieldBuff(std::int32_t id, game::ZephCardStatusData& card) const;

    const game::MasterDatas& _tables;
    const game::ZephCardBattleRule _rule;
};

} // namespace server
