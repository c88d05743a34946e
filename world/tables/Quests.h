#pragma once

#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "menus/quest/QuestRewardMain.h"
#include "world/tables/Ids.h"
#include "world/tables/Script.h"

#include <initializer_list>
#include <utility>

namespace game {
struct MapData;
} // namespace game

namespace world {

// A reward that can be had once in each of its periods. Items are given as their kinds, and how many.
game::QuestRewardData MakeReward(std::int32_t gold, std::int32_t experience,
                                 std::initializer_list<std::pair<std::int32_t, std::int32_t>> items,
                                 std::int32_t title = 0);

// Quests finish with a bit of their own, and their reward has their number.
game::QuestData& AddQuest(Tables& tables, std::int32_t id, game::QuestCategory category, std::int32_t clearBit,
                          const char* title, const char* description, game::QuestRewardData reward);

// Where the quest goes on: at somebody or something in that map.
game::QuestProgressData& AddStep(Tables& tables, std::int32_t quest, std::int32_t sequence, const char* journal,
                                 std::int32_t map, std::int32_t goal);

// What stands in a map and can be touched: a script of the same number says what happens.
void AddThing(Tables& tables, std::int32_t id, std::int32_t map, const char* model, engine::Vector3 position,
              float rotation = 0, bool isVisible = true);
constexpr std::int32_t isGone = 1, isThere = 2; // what a map's script answers for somebody or something

using RewardAnswer = game::QuestRewardMain::QuestRewardMenuResult;
Condition IsReward(RewardAnswer answer); // to CanGetQuestReward or QuestReward

// Sends the player away to make room when the bag is too full for the quest's reward. Whoever keeps a shop opens it all
// the same.
Script& CheckBag(Script& script, std::int32_t quest, Shop shop = {});
void Finish(Script& script, std::int32_t quest);
void FinishWith(Script& script, Cutscene scene, std::int32_t quest); // and a look around before the reward
// For a present that somebody gives once, after CanGetQuestReward: it waits while the bag has no room for it.
Script& KeepPresent(Script& script);

// Somebody wants help with one of the stories in Stories.cpp. Once the player has agreed, or can't, the script ends
// there; otherwise it goes on.
void OfferStory(Script& script, std::int32_t quest);

// Hazel's way to sort out a day, and an errand to try it with.
void ShowQuestMenu(Script& script);

// Medals for the casino's games: some to begin with, later for coins.
void OfferMedals(Script& script, const char* welcome);

void AddStories(Tables& tables);
// A map that looks like a place that the player knows, without its people.
game::MapData& AddOuting(Tables& tables, std::int32_t id, const char* scene, std::int32_t music, bool isOutside);
void AddGroupBattles(Tables& tables); // and whatever else the group finder knows
void AddChallenges(Tables& tables);   // dungeons that are open for a time, and achievements

} // namespace world
