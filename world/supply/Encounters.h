#pragma once

#include "data/player/status/CharacterStatusParameter.h"

#include <cstdint>
#include <span>
#include <utility>
#include <vector>

namespace world {

// The behaviour and drops of a monster of the sample world. Its appearance is in the master tables.
struct MonsterKind {
    std::int32_t id = 0; // of MasterEnemyData
    std::int32_t level = 1;
    game::CharacterStatusEquipParameter strength;
    float pause = 3;                                       // seconds between the monster's actions
    std::vector<std::pair<std::int32_t, int>> skills = {}; // skills, and the weight of each
    std::int32_t experience = 0, gold = 0;
    std::vector<std::pair<std::int32_t, int>> drops = {}; // items, and their drop rates in percent
};
const MonsterKind* FindMonster(std::int32_t id);

// A group of monsters that is fought in one battle.
struct Encounter {
    std::int32_t id = 0; // ID of the enemy party
    std::vector<std::int32_t> monsters;
    std::int32_t layout = 0;
    std::int32_t regulation = 0;        // BattleRegulationFlag flags
    std::int32_t seconds = 0;           // time limit, after which the battle is lost; 0 for none
    std::int32_t wait = 0;              // seconds in which others can join
    std::int32_t reward = 0;            // ID of MasterQuestRewardData
    std::int32_t friends = 0;           // ID of the MonsterKind that is called as reinforcement; 0 for none
    std::int32_t strength = 100;        // percent of the monsters' normal stats
    std::int32_t hitPointPercent = 100; // hit points, in percent of what `strength` yields
    bool isTutorial = false;            // a tutorial, which friends can't join
};
const Encounter* FindEncounter(std::int32_t id);

// A spawn point of monsters on a map.
struct SpawnPoint {
    std::int32_t mapId = 0;
    float x = 0, z = 0;
    std::int32_t encounter = 0;
};
std::span<const SpawnPoint> GetSpawnPoints();

} // namespace world
