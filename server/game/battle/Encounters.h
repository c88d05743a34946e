#pragma once

#include "data/player/status/CharacterStatusParameter.h"

#include <cstdint>
#include <span>
#include <utility>
#include <vector>

namespace server {

// How a monster of the sample world fights, and what it leaves behind. How it looks is in the master tables.
struct MonsterKind {
    std::int32_t id = 0; // of MasterEnemyData
    std::int32_t level = 1;
    game::CharacterStatusEquipParameter strength;
    float pause = 3;                                       // seconds between what it does
    std::vector<std::pair<std::int32_t, int>> skills = {}; // and how often it chooses each
    std::int32_t experience = 0, gold = 0;
    std::vector<std::pair<std::int32_t, int>> drops = {}; // items, and in how many of a hundred battles
};
const MonsterKind* FindMonster(std::int32_t id);

// Whom one fights at once.
struct Encounter {
    std::int32_t id = 0; // the enemy party
    std::vector<std::int32_t> monsters;
    std::int32_t layout = 0;
    std::int32_t regulation = 0; // BattleRegulationFlag bits
    std::int32_t seconds = 0;    // after which the battle is lost; 0 for no limit
    std::int32_t wait = 0;       // seconds in which others can come along
    std::int32_t reward = 0;     // of MasterQuestRewardData
    std::int32_t friends = 0;    // the kind of monster that comes when one calls for help
    std::int32_t strength = 100; // percent of the monsters' own
    std::int32_t patience = 100; // their hit points, in percent of what `strength` leaves them
    bool isLesson = false;       // in which friends would be in the way
};
const Encounter* FindEncounter(std::int32_t id);

// Where monsters wait to be met.
struct Haunt {
    std::int32_t mapId = 0;
    float x = 0, z = 0;
    std::int32_t encounter = 0;
};
std::span<const Haunt> GetHaunts();

} // namespace server
