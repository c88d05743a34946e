#pragma once

#include "menus/casino/slot/SlotUtility.h"
#include "server/game/World.h"

#include <cstdint>

namespace server {

// How a player's games at the slot machines go on, at whichever machine and however long it takes.
struct SlotPlay : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::uint8_t mode = 1;       // SlotUtility::Mode
    std::uint8_t won = 1;        // the mode that the last bonus has brought
    std::int32_t bonusGames = 0; // that are left of the bonus
    bool isFree = false;         // the next game costs nothing
};
constexpr Shelf<SlotPlay> slotPlayShelf{"slots"};

// The casino's hours by the server's clock, for everybody (owner 0).
struct CasinoHours : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    std::int32_t closes = 5, opens = 6;
};
constexpr Shelf<CasinoHours> casinoHoursShelf{"casinohours"};

constexpr std::int32_t slotCost = 10, slotSeats = 5; // medals for a game, and the seats from 1 on

// What a game brings. It is all settled when the game begins, and shown when the reels have stopped.
struct SlotGame {
    game::SlotUtility::PatternType type;
    std::int32_t payOut;          // medals
    game::SlotUtility::Mode mode; // while the reels turn
};
constexpr std::int32_t slotChances = 1000;
SlotGame PlaySlot(SlotPlay& play, std::int32_t chance); // the chance: 0 to slotChances - 1, all equally likely

} // namespace server
