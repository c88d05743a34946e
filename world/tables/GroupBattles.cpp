// Multiplayer content: group dungeons, the Tumble Cup between two teams, and a map for duels.

#include "core/const/SoundConstant.h"
#include "data/master/activity/MasterGroupBattleIntervalData.h"
#include "data/master/activity/MasterGroupFinderConditionData.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/activity/MasterGroupFinderIntervalData.h"
#include "data/master/activity/MasterGroupFinderRewardData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapTriggerData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/social/MasterTrophyData.h"
#include "net/message/item/TradeMessages.h"
#include "world/tables/Ids.h"
#include "world/tables/Items.h"
#include "world/tables/Music.h"
#include "world/tables/Quests.h"

namespace world {
namespace {

using namespace game;

// The reward of a content has the ID `firstReward` + content ID, or `firstReward` + 20 if the content was picked at
// random.
constexpr std::int32_t firstReward = 62010;
// Builds the group contents from three sets of rows that refer to each other by ID: maps with
// their triggers, conditions and opening times, and the contents with their rewards. AddContents
// joins them, and the ID of a content also serves as its banner, as the key of its reward row and
// as the offset for its help page and quest reward. A player who enters gets to the content's map.
// The reward row then lists one route for direct entry and, where the random choice can lead
// there, a second one.
constexpr std::int32_t firstPage = 720;                   // help pages have this ID + that of the content
// The two live in different tables, cupHours among the group battle intervals and picnicTime among
// the group finder intervals, although a content keeps either in the same field intervalId.
constexpr std::int32_t cupHours = 1, picnicTime = 2;      // IDs of time intervals
// These start at 1 because AddContents takes a conditionId of 0 as not set.
constexpr std::int32_t everybody = 1, afterTheMeadow = 2; // IDs of requirements for taking part

void AddGrounds(Tables& tables) {
    // The plus signs turn the enumerators into plain integers, so the list has a single element
    // type whatever enums they come from.
    for (const std::int32_t map : {+DuelGround, +CupGate, +CupGround}) {
        MapData& row = AddOuting(tables, map, "fairground", MeadowMusic);
        row.mapSettingData.waypointName = "";
        // Only the gate has a trigger, the way into the battle. Its ID is that of the map, and the
        // trigger row below must use the same key.
        row.mapTriggerId = map == CupGate ? map : 0;
    }
    MapData& path = AddOuting(tables, LanternPath, "forest", ForestMusic);
    path.warpMapPosId = Village;
    path.mapTriggerId = LanternPath;
    // This is the one outing here with battle music of its own.
    AddOuting(tables, TeaCave, "cave", CaveMusic).battleBGMId = SoundConstant::BGM_EVENT_BATTLE_02;
    AddOuting(tables, PicnicMeadow, "meadow", MeadowMusic);
    // Names no target map, unlike the exit on the lantern path below, which has a fixed
    // destination.
    Add(*tables.masterMapTriggerData, CupGate,
        {.triggerId = 1,
         .volumeType = TriggerVolumeType::CubeAxisY,
         .position = {0, 1, 17}, // visible from the arrival point
         .radius = {2.5f, 2, 1},
         .triggerType = MapTriggerType::GroupBattleWarp,
         .effectType = MapTriggerEffectType::Warp});
    // An exit to the village behind the arrival point, for players without a Wind feather, the item that takes them
    // home.
    Add(*tables.masterMapTriggerData, LanternPath,
        {.triggerId = 1,
         .volumeType = TriggerVolumeType::CubeAxisY,
         .position = {0, 1, 28.5f},
         .radius = {2.5f, 2, 1},
         .triggerType = MapTriggerType::Warp,
         .effectType = MapTriggerEffectType::Warp,
         .warpMapId = Village,
         .warpPosition = {0, 0.02f, -2}});
}

void AddConditions(Tables& tables) {
    Add(*tables.masterGroupFinderConditionData, everybody, {.elems = {{.minLevel = 1, .maxLevel = 9999}}});
    // Both parts of the single element belong together: the quest LampOnThePier and at least level
    // 3.
    Add(*tables.masterGroupFinderConditionData, afterTheMeadow,
        {.elems = {{.clearQuestId = LampOnThePier, .minLevel = 3, .maxLevel = 9999}}});
    // One bit for each of the seven days, all of them set.
    GroupBattleIntervalElemData allDay{.dayOfWeekFlags = 0b1111111};
    allDay.startTimeIntervalString = "00:00";
    // The part before the point counts days, so this is 24 hours after the start of the day, and
    // the interval has no gap at midnight.
    allDay.endTimeIntervalString = "1.00:00:00";
    Add(*tables.masterGroupBattleIntervalData, cupHours, {.elems = {allDay}});
    GroupFinderIntervalData& years = Add(*tables.masterGroupFinderIntervalData, picnicTime);
    years.startTimeIntervalString = "2020/01/01 00:00:00";
    years.endTimeIntervalString = "2039/12/31 23:59:59";
}

// Sets how often a reward can be had, such as Weekly and 3 for the tea party. Both values replace
// whatever the given reward contains.
void AddReward(Tables& tables, std::int32_t id, QuestRewardChargeType period, std::int32_t times,
               QuestRewardData reward) {
    reward.chargeType = period;
    reward.maxCharge = times;
    Add(*tables.masterQuestRewardData, id, std::move(reward));
}

void AddContents(Tables& tables) {
    using Category = GroupFinderContentCategory;
    // Fills in what contents have in common. The last argument holds just the exceptions, and a 0
    // in its conditionId or maxPlayerNum means the default: open to everybody, and four players.
    const auto add = [&](GroupContent id, Category category, const char* name, std::int32_t map,
                         GroupFinderData content) {
        content.contentCategory = category;
        content.contentName = name;
        content.bannerId = id;
        content.conditionId = content.conditionId != 0 ? content.conditionId : everybody;
        // This is the key of a row in masterGroupFinderRewardData, not yet a quest reward. The
        // routes in that row lead to the quest rewards.
        content.rewardId = id;
        // 0: the client shows its common help page for all group battles.
        content.informationId = category != Category::GroupBattle ? firstPage + id : 0;
        // One player is enough for any content, so nobody has to wait for a full group.
        content.minPlayerNum = 1;
        content.maxPlayerNum = content.maxPlayerNum != 0 ? content.maxPlayerNum : 4;
        content.mapId = map;
        Add(*tables.masterGroupFinderData, id, std::move(content));
    };
    add(LanternWalk, Category::Dungeon, Text("ちょうちん道", "The lantern walk"), LanternPath, {});
    // Each invitation is a prize of other contents: the lantern walk, the random choice and a win
    // in the cup.
    add(TeaParty, Category::BossBattle, Text("ロックじいのお茶会", "Old Quartz's tea party"), TeaCave,
        {.conditionId = afterTheMeadow, .needItemId = TeaInvitation, .needItemCount = 1});
    add(Picnic, Category::Event, Text("ツユモチのピクニック", "The Dewdrops' picnic"), PicnicMeadow,
        {.intervalId = picnicTime});
    // Players arrive at the gate, not on the battleground itself. The trigger at the gate takes
    // them on.
    add(TumbleCup, Category::GroupBattle, Text("ころころ杯", "The Tumble Cup"), CupGate,
        {.intervalId = cupHours, .maxPlayerNum = 8});
    // Has no map, since the content picked from the list below brings its own.
    add(Surprise, Category::Roulette, Text("おまかせコース", "Wherever the wind blows"), 0, {});
    Add(*tables.masterGroupFinderRouletteData, Surprise, {.rouletteContentIds = {LanternWalk, Picnic}});

    using Period = QuestRewardChargeType;
    AddReward(tables, firstReward + LanternWalk, Period::Daily, 1,
              MakeReward(200, 150, {{TeaInvitation, 1}, {StrongSalve, 2}}));
    AddReward(tables, firstReward + TeaParty, Period::Weekly, 3,
              MakeReward(800, 700, {{BlueCrystal, 2}, {MintTea, 3}}));
    AddReward(tables, firstReward + Picnic, Period::Daily, 2, MakeReward(150, 100, {{MorningDew, 3}, {HoneyBread, 2}}));
    // The shared reward for a random pick, with ID 62030. Content IDs must stay below 20 to keep
    // clear of it.
    AddReward(tables, firstReward + 20, Period::Daily, 3, MakeReward(250, 200, {{TeaInvitation, 1}, {Whetstone, 2}}));
    // The first route keeps the default ID and stands for direct entry. The second carries the ID
    // of Surprise and leads to the shared reward. The tea party has no second route because the
    // random choice doesn't include it, so this test and rouletteContentIds must change together.
    for (const std::int32_t id : {+LanternWalk, +TeaParty, +Picnic}) {
        GroupFinderRewardData& row = Add(*tables.masterGroupFinderRewardData, id);
        row.routes.emplace_back().questRewardId = firstReward + id;
        if (id != TeaParty) {
            row.routes.emplace_back().id = Surprise;
            row.routes.back().questRewardId = firstReward + 20;
        }
    }
    GroupFinderRewardData& cup = Add(*tables.masterGroupFinderRewardData, TumbleCup);
    cup.routes.emplace_back().questRewardId = CupForWinners;
    // Winners also get the trophy CupHolder, whose row AddGroupBattles adds.
    AddReward(tables, CupForWinners, Period::Daily, 3,
              MakeReward(400, 200, {{TeaInvitation, 1}, {MoonCocoa, 1}}, CupHolder));
    AddReward(tables, CupForEverybody, Period::Daily, 3, MakeReward(150, 120, {{AppleJuice, 3}}));
}

} // namespace

void AddGroupBattles(Tables& tables) {
    AddGrounds(tables);
    AddConditions(tables);
    AddContents(tables);
    // Contents and rewards above already mention this item, but they store only its ID, so it can
    // follow them.
    Add(*tables.masterItemData, TeaInvitation,
        {.name = Text("お茶会の招待状", "Tea invitation"),
         .explanation = Text("ロックじいの字は、石のようにかたい。", "Old Quartz writes as if he were carving stone."),
         .itemCategory = ItemCategory::Specialty,
         .flags = inBags | Flags(ItemFlag::StackEnabled),
         .rareRank = 2});
    Add(*tables.masterTrophyData, CupHolder,
        {.rareRank = 3,
         .sortOrder = CupHolder,
         .name = Text("ころころ名人", "Tumble champion"),
         .rewardRoute = Text("ころころ杯で勝つともらえる。", "For winning the Tumble Cup.")});
}

} // namespace world
