#pragma once

#include "net/message/activity/CasinoMessages.h"
#include "server/game/World.h"

#include <cstdint>
#include <vector>

namespace server {

// The numbers lottery is drawn at the end of each day. Returns a key that combines the lottery and the day.
inline std::int64_t GetDrawKey(std::int32_t numbersId, std::int32_t heldTimes) {
    return std::int64_t{numbersId} * 1'000'000 + heldTimes;
}
std::int32_t GetHeldTimes(const game::DateTime& calendar); // returns the number of that day's draw

struct NumbersDraw : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::vector<std::uint8_t> winningNumber; // empty until the day is over
    std::int32_t soldCount = 0;
};
constexpr Shelf<NumbersDraw> numbersDrawShelf{"numbersdraw"}; // shared by all players, with owner 0

struct NumbersTickets : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::vector<game::CasinoNumbersParameter> tickets;
};
constexpr Shelf<NumbersTickets> numbersTicketsShelf{"numberstickets"}; // owned by the player

} // namespace server
