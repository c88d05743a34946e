#pragma once

#include "data/rules/casino/SlotUtility.h"
#include "server/game/World.h"

#include <cstdint>

namespace server {

// The player's progress at the slot machines, shared by all machines and kept between logins.
struct SlotPlay : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::uint8_t mode = 1;       // SlotUtility::Mode
    std::uint8_t won = 1;        // the mode that the last bonus has unlocked
    std::int32_t bonusGames = 0; // remaining games of the bonus
    bool isFree = false;         // the next game is free
};
constexpr Shelf<SlotPlay> slotPlayShelf{"slots"};

// The casino's opening hours by the server's clock, for all players (owner 0).
struct CasinoHours : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::int32_t closes = 5, opens = 6;
};
constexpr Shelf<CasinoHours> casinoHoursShelf{"casinohours"};

constexpr std::int32_t slotCost = 10, slotSeats = 5; // medals per game, and the number of seats, counted from 1

// The result of a game. It is determined when the game begins, and shown when the reels have stopped.
struct SlotGame {
    game::SlotUtility::PatternType type;
    std::int32_t payOut;          // medals
    game::SlotUtility::Mode mode; // the mode for this game; SlotPlay::mode is that of the next one
};
constexpr std::int32_t slotChances = 1000;
SlotGame PlaySlot(SlotPlay& play, std::int32_t chance); // chance: 0 to slotChances - 1, uniformly distributed

} // namespace server
