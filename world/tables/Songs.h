#pragma once

#include "world/tables/Ids.h"
#include "world/tables/Tables.h"

namespace world {

// The songs of the jukebox. Some of them are on sheets, which are items.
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
constexpr std::int32_t firstSheet = 11300;          // an item, to which the song's number comes
constexpr Person Coda = static_cast<Person>(12129); // who has them

void AddSongs(Tables& tables); // once there are people

} // namespace world
