#pragma once

#include "core/const/CharacterTypes.h"
#include "world/tables/Ids.h"
#include "world/tables/Tables.h"

namespace world {

constexpr std::uint32_t fair = 0xFFD5AD, tanned = 0xE8A97B, brown = 0xB5744A;

// The appearance of a character. `hair`, `top`, `bottom` and `hat` are IDs of parts, as defined in Looks.cpp.
struct Look {
    game::GenderType gender = game::GenderType::Female;
    std::int32_t hair = 1, top = 7, bottom = 1, hat = 0;
    std::int8_t age = 0, weight = 0, height = 0;
    std::uint32_t skin = fair, hairColor = 0x8C5A38, eyes = 0x4A7A5A;
    std::uint32_t cloth = 0x5E7FB8, sash = 0xC0504A, bottomCloth = 0x6A5A4A, hatCloth = 0xC0504A;
};

struct Resident {
    engine::Vector3 position;
    float rotation = 0;
    Look look;
    std::string model; // below models/actor, for non-humans
    std::string work;  // an animation of Motions.cpp; empty for idling
    game::MiniMapIconType icon{};
    bool isVisible = true; // unless the map's script overrides it
    bool walks = false;
    bool isLikePlayers = false; // uses another player's name and appearance if the client's settings allow it
    std::int32_t map = Village;
};

// Adds a person to a map. Players can talk to them, so there must be an actor script with the same ID.
void AddResident(Tables& tables, Person id, const Resident& resident);

} // namespace world
