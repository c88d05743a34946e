#pragma once

#include "world/tables/Ids.h"
#include "world/tables/Tables.h"

namespace world {

// The songs of the jukebox. Some must be unlocked with sheet music, which is an item.
enum Song : std::int32_t {
    LakeSong = 1,
    MeadowSong,
    ForestSong,
    CaveSong,
    BattleSong,
    VictorySong,
    TitleSong,
    MirrorSong,
    SnowSong,
    LanternSong,
};
constexpr std::int32_t firstSheet = 11300;          // the ID of a song's sheet music is this plus the song's ID
constexpr Person Coda = static_cast<Person>(12129); // sells the sheet music

void AddSongs(Tables& tables); // must be called after AddPeople

} // namespace world
