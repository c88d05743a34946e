#pragma once

#include "net/message/activity/CasinoMessages.h"
#include "server/game/Store.h"

namespace server {

// What lies on a player's table, also while the player is away.
struct BlackjackTable : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::vector<game::CasinoCardParameter> shoe; // the next card is the last one
    std::vector<game::CasinoCardParameter> player, dealer;
    std::int32_t stake = 0; // 0 when no game is going on
    bool isDealersTurn = false;
};
constexpr Shelf<BlackjackTable> blackjackShelf{"blackjack"};

// Who has won with these hands, and how many medals that brings beyond the stake.
struct BlackjackOutcome {
    BlackjackOutcome(const std::vector<game::CasinoCardParameter>& player,
                     const std::vector<game::CasinoCardParameter>& dealer, std::int32_t stake);

    game::CasinoBlackjackResult result = game::CasinoBlackjackResult::DealerWin;
    std::int32_t won = 0;
};

} // namespace server
