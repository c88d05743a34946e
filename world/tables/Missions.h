#pragma once

#include "data/master/quest/MasterMissionAchievementData.h"
#include "world/tables/Ids.h"

#include <cstdint>

namespace world {

// What the fields of the panels ask for, by the numbers of the fields. The tables only have words for it, and the game
// server counts.
struct PanelGoal {
    std::int32_t block;
    game::MissionAchievementMissionCategory what;
    std::int32_t option; // a monster; 0 for any
    std::int32_t count;
};
using PanelDeed = game::MissionAchievementMissionCategory;
inline constexpr PanelGoal panelGoals[] = {
    {1, PanelDeed::BattleCount, 0, 1},           {2, PanelDeed::KillByEnemyId, Puffling, 3},
    {3, PanelDeed::HarvestCount, 0, 2},          {4, PanelDeed::ItemSynthesisCount, 0, 1},
    {5, PanelDeed::Chat, 0, 1},                  {6, PanelDeed::BuildUpWeapon, 0, 1},
    {7, PanelDeed::BuidUpSkill, 0, 1},           {8, PanelDeed::KillByEnemyId, Capnap, 2},
    {9, PanelDeed::QuestEvent, 0, 1},
};

} // namespace world
