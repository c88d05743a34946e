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
// Records of the player's rooms and their furniture, keyed by room ID.
constexpr Shelf<game::HousingEditRoomParameter> roomShelf{"room"};
constexpr Shelf<Furniture> furnitureShelf{"furniture"};

using Rooms = std::map<std::int64_t, game::HousingEditRoomParameter>; // by room ID

// Checks whether the owner may change `room` to `wanted`.
game::HousingEditResult CheckRoom(const Player& player, const game::HousingEditRoomParameter& room,
                                  const game::HousingEditRoomParameter& wanted);
// Saves the owner's changes to a room, or builds a new one if `wanted` has no ID. Sets `id` to that of the room.
game::HousingEditResult SaveRoom(Player& player, const game::HousingEditRoomParameter& wanted, std::int32_t& id);

// After a change by the owner, lets the clients of guests reload the room, except those of guests who trade or play
// with each other.
void ShowToGuests(Player& owner, std::int32_t roomId);

// Moves the player outside if the room was removed, or its owner has closed it for visitors.
void LeaveClosedHouse(Player& player);
// Sends the room that the player enters, with all its contents.
void SendRoomContents(Player& player);
// Returns true if the player is still entering the room last sent by SendRoomContents, and it hasn't changed since.
// Returns a value only once for each SendRoomContents.
std::optional<bool> IsSentRoomCurrent(Player& player);

} // namespace server
