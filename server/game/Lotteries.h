#pragma once

#include "net/message/activity/ZephMessages.h"
#include "server/game/World.h"

namespace server {

// What a player has bought of a lottery, until its evening is over.
struct LotteryTickets : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::vector<game::ZephLotteryParameter> numbers;
};
constexpr Shelf<LotteryTickets> ticketShelf{"lottery tickets"}; // by the lotteries' ids

} // namespace server
