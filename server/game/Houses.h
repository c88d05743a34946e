#pragma once

#include "net/message/activity/HousingMessages.h"
#include "server/game/Store.h"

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

// Puts the player outside when the room is gone, or its owner lets nobody in any more.
void LeaveClosedHouse(Player& player);
// The room that the player comes to, with all that is in it.
void TellRoom(Player& player);

} // namespace server
