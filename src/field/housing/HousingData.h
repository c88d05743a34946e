#pragma once

#include "core/const/HousingTypes.h"
#include "field/housing/HousingBlock.h"
#include "field/housing/HousingBlockResources.h"
#include "field/housing/HousingRoom.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace game {

// The room that the player is in. Everything created for it is destroyed with it, except for the models of its blocks,
// which are shared by the whole house.
struct HousingData {
    std::int32_t ownerCharacterId = 0;
    bool isFavorite = false; // whether the room is one of the player's favourites
    std::int32_t currentRoomId = 0;
    std::int32_t floor = 0, number = 0; // position in the house
    bool isEntrance = false;
    std::int32_t roomPoint = 0;
    // East, west, south and north: whether the owner has placed a portal there, and the ID of the room behind it (0:
    // none).
    std::array<bool, 4> isPortalLocated{};
    std::array<std::int32_t, 4> nextRoomIds{};
    HousingRoomSizeFlag roomSize = HousingRoomSizeFlag::S;
    std::int32_t unlockRoomSize = 0; // HousingRoomSizeFlag bits
    std::int32_t enterFlag = 0;      // HousingEnterFlag bits
    std::int32_t bgmId = 0;
    std::string roomName = {};
    HousingRoomId roomId = {};
    std::unique_ptr<HousingBlockResources> blockResources = nullptr;
    std::vector<std::unique_ptr<HousingBlock>> instancedBlockList = {};
    std::unique_ptr<HousingRoom> roomController = nullptr; // null while there is no room
};

} // namespace game
