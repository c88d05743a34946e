/*
 * Sets up treasure hunts from three kinds of rows that are linked by numbers: the map items that
 * players use, the places of the treasures, and what lies in them. A map item carries a group,
 * which selects among the places with that group in `treasures`; the reward is stored under the ID
 * of the place plus `treasureRewards`. A new group thus needs a map item, places and rewards
 * together.
 */
#include "world/tables/Treasures.h"

#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "world/tables/Items.h"
#include "world/tables/Songs.h"

namespace world {
namespace {

using namespace game;

void AddTreasure(Tables& tables, const Treasure& treasure, std::int32_t gold,
                 std::initializer_list<std::pair<std::int32_t, std::int32_t>> items) {
    // The height is raised by 0.02 above the ground: treasure 5 lies on ground at 1.67 and is
    // placed at 1.69.
    Add(*tables.masterTreasureHuntMapData, treasure.id,
        {.lotteryGroup = treasure.group,
         .mapImageId = treasure.id,
         .mapId = treasure.map,
         .position = {treasure.x, treasure.y + 0.02f, treasure.z}});
    QuestRewardData reward{.rewardGold = gold};
    // The four lists are parallel, so each item has to add one entry to every list, even for the
    // fixed level 1 and limit break 0.
    for (const auto& [item, count] : items) {
        reward.rewardItemIds.push_back(item);
        reward.rewardItemLevels.push_back(1);
        reward.rewardItemLimitBreaks.push_back(0);
        reward.rewardItemNums.push_back(count);
    }
    Add(*tables.masterQuestRewardData, treasureRewards + treasure.id, std::move(reward));
}

} // namespace

void AddTreasures(Tables& tables) {
    // The group becomes `value1` of the item's effect and has to exist in `treasures`.
    const auto addMap = [&](std::int32_t id, std::int32_t group, std::int32_t rarity, const char* name,
                            const char* explanation) {
        Add(*tables.masterItemData, id,
            {.name = name,
             .explanation = explanation,
             .itemCategory = ItemCategory::Specialty,
             .flags = inBags | Flags(ItemFlag::StackEnabled, ItemFlag::UseEnabled),
             .rareRank = rarity,
             .itemEffects = {{{.type = CommandEffectType::TreasureHuntMap, .value1 = group}}}});
    };
    addMap(FinnsMap, 1, 1, Text("フィンの地図", "Finn's map"),
           Text("クレヨンのばつじるしが、宝のありか。", "The crayon cross marks the treasure."));
    addMap(FadedMap, 2, 3, Text("色あせた地図", "Faded map"),
           Text("折り目のほうが、道よりはっきりしている。", "The folds are clearer than the roads."));
    addMap(MoonlitMap, 3, 4, Text("月夜の地図", "Moonlit map"),
           Text("月にかざすと、ばつじるしが浮かぶ。", "Hold it up to the moon, and a cross appears."));
    // Indices start at 0 but IDs at 1, so `treasures[0]` is treasure 1.
    AddTreasure(tables, treasures[0], 80, {{PeppermintDrops, 5}, {GlassMarble, 2}});
    AddTreasure(tables, treasures[1], 120, {{FourLeafClover, 1}, {RedBerry, 6}});
    AddTreasure(tables, treasures[2], 300, {{Amber, 2}, {SilkThread, 1}});
    AddTreasure(tables, treasures[3], 350, {{ForestTonic, 2}, {SilverBirch, 2}});
    AddTreasure(tables, treasures[4], 800,
                {{Moonstone, 1}, {MoonScale, 2}, {firstSheet + CaveSong, 1}, {LakePendant, 1}});
    AddTreasure(tables, treasures[5], 900, {{StarFragment, 1}, {SunOpal, 1}, {firstSheet + CaveSong, 1}});
}

} // namespace world
