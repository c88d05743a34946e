#pragma once

#include "data/master/quest/MasterMissionAchievementData.h"
#include "world/tables/Ids.h"

#include <cstdint>

namespace world {

// The goal of a mission on a mission panel. `block` is the mission's ID. The tables only contain descriptions of the
// goals; the game server tracks the progress.
struct PanelGoal {
    std::int32_t block;
    game::MissionAchievementMissionCategory what;
    std::int32_t option; // a monster's ID; 0 for any
    std::int32_t count;
};
using PanelDeed = game::MissionAchievementMissionCategory;
inline constexpr PanelGoal panelGoals[] = {
    {1, PanelDeed::BattleCount, 0, 1},  {2, PanelDeed::KillByEnemyId, Puffling, 3},
    {3, PanelDeed::HarvestCount, 0, 2}, {4, PanelDeed::ItemSynthesisCount, 0, 1},
    {5, PanelDeed::Chat, 0, 1},         {6, PanelDeed::BuildUpWeapon, 0, 1},
    {7, PanelDeed::BuidUpSkill, 0, 1},  {8, PanelDeed::KillByEnemyId, Capnap, 2},
    {9, PanelDeed::QuestEvent, 0, 1},
};

// The reward for a stamp on the login card.
struct LoginPresent {
    std::int32_t gold, gems, item, count;
};
inline constexpr LoginPresent loginPresents[] = {
    {200, 0, 0, 0}, {0, 0, Salve, 3},     {300, 0, 0, 0}, {0, 0, MintTea, 2},
    {0, 5, 0, 0},   {0, 0, Whetstone, 2}, {0, 20, 0, 0},
};
inline constexpr std::int32_t loginCardColumns = 4;
inline constexpr std::int32_t loginCardLeft = 44, loginCardTop = 84, loginCardCell = 150; // in pixels

} // namespace world
