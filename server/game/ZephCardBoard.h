#pragma once

#include "menus/zephcard/ZephCardBattleUtility.h"
#include "menus/zephcard/ZephCardData.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <vector>

namespace server {

// The rules of a match with cards, without its players and their time. Each side holds the first three of the cards
// that it has left, and plays one of them in each turn. What lies on the field changes their values, and a card that
// fears the other one's element has only half of its own. Then the card wins that is better in more elements. In a
// draw both have won: so one of them has three victories when the cards run out, at the latest.
class ZephCardBoard {
public:
    using Cards = std::vector<std::int32_t>;

    struct Side {
        Cards cards;                     // that are left, as they are dealt
        game::ZephCardStatusData played; // in the last turn, with the values that decided it
        std::int32_t victories = 0;
    };

    // The decks are of blue and red, as all pairs here.
    ZephCardBoard(const game::MasterDatas& tables, game::ZephCardBattleRule rule, std::array<Cards, 2> decks);

    // What is played when the side wants that card: 0 for one that it doesn't hold.
    std::int32_t Choose(std::size_t side, std::int32_t card) const;
    void Play(std::array<std::int32_t, 2> cards, const std::vector<std::int32_t>& fieldBuffs);
    bool IsOver() const;
    bool HasWon(std::size_t side) const; // in a draw both have

    std::array<Side, 2> sides;

private:
    void ApplyFieldBuff(std::int32_t id, game::ZephCardStatusData& card) const;

    const game::MasterDatas& _tables;
    const game::ZephCardBattleRule _rule;
};

} // namespace server
