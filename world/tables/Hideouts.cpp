// Guilds: their levels, their recruitment board, and their clerk.

#include "data/master/guild/MasterBondLevelupData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapGimmickData.h"
#include "data/master/map/MasterMapTriggerData.h"
#include "data/master/social/MasterNoticeBoardData.h"
#include "world/tables/Music.h"
#include "world/tables/People.h"
#include "world/tables/Quests.h"
#include "world/tables/Script.h"

namespace world {
namespace {

using namespace game;
using Execute = ScriptEventExecuteType;

// Levels are counted from the order of the amounts: the row for level 1 gets 300, the one for
// level 6 gets 6000. Another amount at the end becomes level 7, while one put in the middle moves
// all later amounts up a level.
void AddHideoutGrowth(Tables& tables) {
    for (std::int32_t level = 1; const std::int32_t gold : {300, 700, 1200, 2000, 3500, 6000})
        Add(*tables.masterBondLevelupData, level++, {.needZell = gold});
}

// Adds the NPC Bram, the guilds' clerk in the west hall.
void AddBram(Tables& tables) {
    // Fields left out of the look, such as the hat and the eyes, keep the defaults of their type.
    // The ID Bram also ties this resident to the script below.
    AddResident(tables, Bram,
                {.position = {-5.9f, 0.02f, -17},
                 .rotation = 50,
                 .look = {.gender = GenderType::Male,
                          .hair = 6,
                          .top = 4,
                          .bottom = 2,
                          .age = 40,
                          .weight = 45,
                          .height = 30,
                          .hairColor = 0x9A5A34,
                          .cloth = 0x7A3E4E,
                          .sash = 0xE0C07A,
                          .bottomCloth = 0x4A3E46},
                 .work = "read"});
    Script script(tables, ScriptOf::Actor, Bram, Text("ブラム", "Bram"));
    // Answers are numbered from 1 in the order of the list, so a new option in the middle changes
    // the number of each later one and its branch has to follow. "Goodbye" is answer 5 and has no
    // branch. Answer 3 has two: with HasHall on, the player is taken to the hall at once; the
    // other asks first. After that second question, IsAnswer refers to its own two options, and
    // "Yes" warps with the same arguments as the first branch, so change both warps together.
    script.On(ScriptEventTiming::ActorActivate)
        .Ask(
            Text("ようこそ！ ギルドの帳面は、わしが番をしとる。", "Welcome to the west hall! I keep the guilds' book."),
            {Text("ギルドを作る・育てる", "Start or grow a guild"), Text("入れるギルドをさがす", "Find a guild for me"),
             Text("ギルドの館へ", "To the guild hall"), Text("ギルドって？", "What is a guild?"),
             Text("またね", "Goodbye")})
        .If(IsAnswer(1))
        .Do(Execute::Bond)
        .End()
        .If(IsAnswer(2))
        .Do(Execute::BondAutoRecruitment)
        .End()
        .If(IsAnswer(3))
        .And({ScriptEventConditionType::GlobalFlagOn, HasHall})
        .Do(Execute::PlayerWarp, GardenHall, 0, 2, 300, 180)
        .End()
        .If(IsAnswer(3)) // the client may not yet have been notified of a guild that has just accepted the player
        .Ask(Text("館は、ギルドの仲間のものじゃ。\nもう、どこかに入っとるのかい？",
                  "The halls belong to the guilds.\nHave you found yours?"),
             {Text("うん、入れてもらった", "Yes, they let me in"), Text("まだ、これから", "Not yet")})
        .If(IsAnswer(1))
        .Do(Execute::PlayerWarp, GardenHall, 0, 2, 300, 180)
        .End()
        .If(IsAnswer(2))
        .Tell(Text("なら、まずは仲間さがしじゃな。\n館は逃げやせんよ。",
                   "Then find your people first.\nThe hall will wait."))
        .End()
        .If(IsAnswer(4))
        .Tell(Text("ひとりでは食べきれないパイを、分けあう仲間じゃよ。\nさがすなら、村の掲示板も見てごらん。",
                   "People to share a pie with, if it's too big for one.\nHave a look at the notice board, too."));
}

// The guild halls. They only differ in their walls and the view from their windows.

constexpr std::int32_t hall = GardenHall; // this hall's name, script, gimmicks and triggers apply to all halls

// Both halls get a map row of their own but share everything that is keyed by `hall`. One trigger,
// one set of furniture and one script therefore serve both, and a change to any of them shows in
// the garden hall and the lake hall alike.
void AddHalls(Tables& tables) {
    for (const auto& [map, scene] : {std::pair{GardenHall, "hall_garden"}, {LakeHall, "hall_lake"}})
        Add(*tables.masterMapData, map,
            {.placeId = 1, // part of the village on the world map
             .nameId = hall,
             .scriptId = hall,
             .mapSettingData = {.filename = scene,
                                .collisionMin = {-32, -10, -32},
                                .collisionMax = {32, 30, 32},
                                .dayNightCycleFlags = darkHours},
             .mapGimmickId = hall,
             .mapTriggerId = hall,
             .fieldBGMId = HallMusic,
             .battleBGMId = BattleMusic});
    // The way out. The row is stored once under `hall`, which both maps name as their
    // mapTriggerId, so the two halls lead to the same spot in the village.
    Add(*tables.masterMapTriggerData, hall,
        {.triggerId = 1,
         .volumeType = TriggerVolumeType::CubeAxisY,
         .position = {0, 1, 9.7f},
         .radius = {0.9f, 2, 0.5f},
         .triggerType = MapTriggerType::Warp,
         .effectType = MapTriggerEffectType::Warp,
         .warpMapId = Village,
         .warpPosition = {-3.6f, 0.02f, -19.8f},
         .warpRotationY = 90});
}

// A furnishing consists of several pieces of furniture, which appear once the guild has made it. Its name lists them,
// because the crafting list shows nothing else.
void AddFurnishings(Tables& tables) {
    // The order of this list matters. The loop below hands out flags and gimmick IDs by counting,
    // so a furnishing or piece inserted anywhere but at the end shifts the numbers of those after
    // it. Add new ones last.
    const struct {
        Furnishing id;
        const char *name, *explanation;
        // Model, position in the hall, and turn around the vertical axis in degrees. Chairs at 180
        // face those at 0 across the table.
        std::vector<std::tuple<const char*, engine::Vector3, float>> pieces;
    } furnishings[] = {{HallHearth,
                        Text("冷えた手のためのストーブ", "Stove for cold hands"),
                        Text("冷えた手がいつのまにか集まる。", "Where cold hands meet."),
                        {{"oak_stove", {1.9f, 0, -8.6f}, 0}}},
                       {HallTables,
                        Text("食卓と、椅子四つ", "Long table, four chairs"),
                        Text("パイを分けあうのに、ちょうどいい。", "Made for sharing pies."),
                        {{"oak_table", {-0.6f, 0, -2}, 0},
                         {"oak_table", {0.6f, 0, -2}, 0},
                         {"oak_chair", {-0.6f, 0, -3.2f}, 0},
                         {"oak_chair", {0.6f, 0, -3.2f}, 0},
                         {"oak_chair", {-0.6f, 0, -0.8f}, 180},
                         {"oak_chair", {0.6f, 0, -0.8f}, 180}}},
                       {HallLibrary,
                        Text("本棚三つと、じゅうたん", "Three bookcases, a rug"),
                        Text("返すのを忘れた本も、ここにある。", "Some of these books are long overdue."),
                        {{"oak_bookcase", {-11.6f, 0, -5.2f}, 90},
                         {"oak_bookcase", {-11.6f, 0, -1.9f}, 90},
                         {"oak_bookcase", {-11.6f, 0, 1.9f}, 90},
                         {"oak_rug", {-9.2f, 0, 0}, 90}}},
                       {HallSofas,
                        Text("ソファ二つと、じゅうたん", "Two sofas, a rug"),
                        Text("一度すわると、話がはずむ。", "Sit down, and stay for a story."),
                        {{"oak_sofa", {8, 0, -2}, 0}, {"oak_sofa", {8, 0, 2}, 180}, {"oak_rug", {8, 0, 0}, 0}}},
                       {HallPlants,
                        Text("窓べの鉢植え四つ", "Four plants in pots"),
                        Text("水やりは、順番で。", "Everybody waters them in turn."),
                        {{"oak_plant", {-11.2f, 0, -8.2f}, 0},
                         {"oak_plant", {11.2f, 0, -8.2f}, 0},
                         {"oak_plant", {-11.2f, 0, 8.2f}, 0},
                         {"oak_plant", {11.2f, 0, 8.2f}, 0}}}};
    // The script belongs to `hall`, the scriptId of both maps. It is filled piece by piece in the
    // loop, next to the gimmick that each condition is about, so the two can't drift apart.
    Script script(tables, ScriptOf::Map, hall);
    script.On(ScriptEventTiming::MapGimmickCondition);
    // Both counters are raised before use, so they start one below the first value handed out. The
    // stove becomes gimmick HallPlans + 1 with flag HasHall + 1; the six pieces around the table
    // become HallPlans + 2 to HallPlans + 7 and share HasHall + 2.
    std::int32_t thing = HallPlans, flag = HasHall;
    for (const auto& [id, name, explanation, pieces] : furnishings) {
        Add(*tables.masterItemData, id,
            {.name = name, .explanation = explanation, .itemCategory = ItemCategory::Furniture});
        // Raised once for each furnishing, outside the loop over its pieces, so that all its
        // pieces depend on one flag and appear together.
        ++flag;
        for (const auto& [model, position, rotation] : pieces) {
            Add(*tables.masterMapGimmickData, hall,
                {.gimmickId = ++thing,
                 .modelPath = std::string("models/housing/furniture/") + model,
                 .position = position,
                 .rotation = {0, rotation, 0}});
            // Ties this piece to the flag of its furnishing: the gimmick is there while the flag
            // is on.
            script.If(IsWith(thing))
                .And({ScriptEventConditionType::GlobalFlagOn, flag})
                .Do(Execute::MapGimmickCondition, isThere);
        }
    }
    // The board takes the ID HallPlans itself, which the counter above skips. No condition in the
    // map's script names it, so it doesn't wait for a furnishing to be made. Using it opens the
    // guild's hideout screen.
    AddThing(tables, HallPlans, hall, "board_1", {-2, 0, -8}, 0);
    Script(tables, ScriptOf::Actor, HallPlans).On(ScriptEventTiming::ActorActivate).Do(Execute::BondHideout);
}

} // namespace

// The only function here that is visible outside. The steps refer to each other by constant IDs,
// such as GardenHall in the clerk's script, and not by the rows themselves.
void AddHideouts(Tables& tables) {
    AddHideoutGrowth(tables);
    AddBram(tables);
    AddHalls(tables);
    AddFurnishings(tables);
    Add(*tables.masterNoticeBoardData, 1,
        {.Title = Text("村の掲示板", "Village notices"), .LogMax = 50, .NameDisp = NameDispSetting::Select});
}

} // namespace world
