#pragma once

#include "net/message/activity/CasinoMessages.h"
#include "server/game/Store.h"

namespace server {

// The state of a player's blackjack table, which is kept while the player is away.
struct BlackjackTable : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::vector<game::CasinoCardParameter> shoe; // the last card is dealt first
    std::vector<game::CasinoCardParameter> player, dealer;
    std::int32_t stake = 0; // 0 when no game is in progress
    bool isDealersTurn = false;
};
constexpr Shelf<BlackjackTable> blackjackShelf{"blackjack"};

// The result of a game: the winner, and the medals won on top of the stake.
struct BlackjackOutcome {
    BlackjackOutcome(const std::vector<game::CasinoCardParameter>& player,
                     const std::vector<game::CasinoCardParameter>& dealer, std::int32_t stake);

    game::CasinoBlackjackResult result = game::CasinoBlackjackResult::DealerWin;
    std::int32_t won = 0;
};

} // namespace server
