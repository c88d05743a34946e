#pragma once

#include "net/message/activity/HousingMessages.h"
#include "server/game/Store.h"

#include <cstdint>
#include <map>
#include <optional>
#include <vector>

namespace server {

class Player;

struct Furniture : game::ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::vector<game::HousingEditObjectParameter> objects;
};
// Both are a player's, by the rooms' ids.
constexpr Shelf<game::HousingEditRoomParameter> roomShelf{"room"};
constexpr Shelf<Furniture> furnitureShelf{"furniture"};

using Rooms = std::map<std::int64_t, game::HousingEditRoomParameter>; // by their ids

// Whether the room may become as its owner wants it.
game::HousingEditResult CheckRoom(const Player& player, const game::HousingEditRoomParameter& room,
                                  const game::HousingEditRoomParameter& wanted);
// Makes it so, or builds one without an id. `id` becomes that of the room.
game::HousingEditResult SaveRoom(Player& player, const game::HousingEditRoomParameter& wanted, std::int32_t& id);

// The owner has changed it: guests who are there come in anew, but not out of a trade or a game with each other.
void ShowToGuests(Player& owner, std::int32_t roomId);

// Puts the player outside when the room is gone, or its owner lets nobody in any more.
void LeaveClosedHouse(Player& player);
// The room that the player comes to, with all that is in it.
void TellRoom(Player& player);
// Whether the player still comes to that room, and nobody has changed it. Answers once for each time that it was told.
std::optional<bool> IsRoomAsTold(Player& player);

} // namespace server
