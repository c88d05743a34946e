#pragma once

#include "net/message/activity/ZephMessages.h"
#include "server/game/World.h"

namespace server {

// The tickets that a player has bought for a lottery. They are removed when the prizes of their draw are paid.
struct LotteryTickets : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::vector<game::ZephLotteryParameter> numbers;
};
constexpr Shelf<LotteryTickets> ticketShelf{"lottery tickets"}; // by lottery ID

} // namespace server
