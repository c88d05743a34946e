#pragma once

#include <cstdint>

// The numbers by which rows name each other, as docs/world.md deals them out. Names, looks and scripts of people and
// things have the same ones.
namespace world {

enum Map : std::int32_t { Village = 121, Meadow = 122, Forest = 123, Cave = 124 };

enum Person : std::int32_t {
    Orla = 12101,
    Tobin,
    Mina,
    Garrick,
    Lise,
    Finn,
    Hazel,
    Aldo,
    Wren,
    Nils,
};

enum Thing : std::int32_t {
    HomeStone = 12151,
    NoticeBoard,
    Well,
    PierLamp,
    Moonbell = 12251,
    MeadowSign,
    MeadowNorthSign,
    ForestSign = 12351,
    Crystal = 12451,
};

enum Quest : std::int32_t { LampOnThePier = 1001, WarmBread = 2001 };

// Items: what is used from 1001, materials from 2001, weapons from 3001, clothes from 4001.
enum Item : std::int32_t {
    Salve = 1001,
    HoneyBread = 1011,
};

enum Shop : std::int32_t { Bakery = 1, Smithy, Tailor, Herbs };

} // namespace world
