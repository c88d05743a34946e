#pragma once

#include <cstdint>

namespace world {

// Cues of the music. They are below 1000, since all other sounds have higher IDs, and no two sounds can share one.
enum Music : std::int32_t {
    VillageMusic = 11,
    MeadowMusic,
    ForestMusic,
    CaveMusic,
    HallMusic,
    CasinoMusic,
    BattleMusic = 21,
    VictoryMusic,
    ReelsMusic = 31, // the slot machine, and its bonus
    SevensMusic,
    SnowMusic = 41,
    LanternMusic,
};

} // namespace world
