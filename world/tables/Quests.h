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

// Returns a reward that can be received once, or once per period if the caller sets `chargeType`. Items are pairs of ID
// and count.
game::QuestRewardData MakeReward(std::int32_t gold, std::int32_t experience,
                                 std::initializer_list<std::pair<std::int32_t, std::int32_t>> items,
                                 std::int32_t title = 0);

// Adds a quest. `clearBit` is the flag of its completion. Its reward has the quest's ID.
game::QuestData& AddQuest(Tables& tables, std::int32_t id, game::QuestCategory category, std::int32_t clearBit,
                          const char* title, const char* description, game::QuestRewardData reward);

// Adds a step of a quest, with a person or an object in that map as its target.
game::QuestProgressData& AddStep(Tables& tables, std::int32_t quest, std::int32_t sequence, const char* journal,
                                 std::int32_t map, std::int32_t goal);

// Adds an interactive object to a map. There must be an actor script with the same ID.
void AddThing(Tables& tables, std::int32_t id, std::int32_t map, const char* model, engine::Vector3 position,
              float rotation = 0, bool isVisible = true);
constexpr std::int32_t isGone = 1, isThere = 2; // results of a map's script for the visibility of a person or an object

using RewardAnswer = game::QuestRewardMain::QuestRewardMenuResult;
Condition IsReward(RewardAnswer answer); // tests the result of CanGetQuestReward or QuestReward

// Ends the conversation with a request to make room if the bag is too full for the quest's reward. Shopkeepers still
// open their shop.
Script& CheckBag(Script& script, std::int32_t quest, Shop shop = {});
void Finish(Script& script, std::int32_t quest);
void FinishWith(Script& script, Cutscene scene, std::int32_t quest); // with a short pause after the scene
// Asks the player to make room if the bag is too full for a present. Call it after CanGetQuestReward.
Script& KeepPresent(Script& script);

// Offers one of the stories of Stories.cpp. The script ends after the offer, or if the player has accepted the story
// earlier. It continues if the story isn't available.
void OfferStory(Script& script, std::int32_t quest);

// The tutorial about the quest menu, given by the NPC Hazel, and a quest to try it with.
void ShowQuestMenu(Script& script);

// Offers casino medals: some for free to begin with, later for coins.
void OfferMedals(Script& script, const char* welcome);

void AddStories(Tables& tables);
// Adds a map that reuses the scene of an existing map, without its NPCs.
game::MapData& AddOuting(Tables& tables, std::int32_t id, const char* scene, std::int32_t music);
void AddGroupBattles(Tables& tables); // all content of the group finder
void AddChallenges(Tables& tables);   // dungeons with a time limit, some only open at certain times; achievements

} // namespace world
