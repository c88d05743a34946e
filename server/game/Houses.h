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
// Both belong to the player, and are numbered by the rooms' ids.
constexpr Shelf<game::HousingEditRoomParameter> roomShelf{"room"};
constexpr Shelf<Furniture> furnitureShelf{"furniture"};

using Rooms = std::map<std::int64_t, game::HousingEditRoomParameter>; // by their ids

// Whether the room may become as its owner wants it.
game::HousingEditResult CheckRoom(const Player& player, const game::HousingEditRoomParameter& room,
                                  const game::HousingEditRoomParameter& wanted);
// Changes a room to what its owner wants, or builds a new one if that has no id. `id` becomes that of the room.
game::HousingEditResult SaveRoom(Player& player, const game::HousingEditRoomParameter& wanted, std::int32_t& id);

// After a change by the owner, guests in the room load it anew, except those who trade or play with each other.
void ShowToGuests(Player& owner, std::int32_t roomId);

// Puts the player outside when the room is gone, or its owner lets nobody in any more.
void LeaveClosedHouse(Player& player);
// The room that the player comes to, with all that is in it.
void TellRoom(Player& player);
// Whether the player still comes to the room that TellRoom has told of, and nobody has changed it. Answers once for
// each TellRoom.
std::optional<bool> IsRoomAsTold(Player& player);

} // namespace server
