/*
 * Adds up a hand in one pass, then decides whether one ace can count 11.
 */
#include "data/rules/casino/BlackjackHandSum.h"

#include "net/message/activity/CasinoMessages.h"

#include <algorithm>

namespace game {

BlackjackHandSum::BlackjackHandSum(const std::vector<CasinoCardParameter>& hand) {
    constexpr std::int32_t picture = 10, aceMore = 10;
    bool hasAce = false;
    for (const CasinoCardParameter& card : hand) {
        hard += std::min(card.number, picture);
        hasAce |= card.number == 1;
    }
    // Ace and 6 give 7 or 17; with another 10, only 17 remains.
    if (hasAce && hard + aceMore <= BlackjackNum)
        soft = hard + aceMore;
}

} // namespace game
