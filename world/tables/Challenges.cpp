// Dungeons with a time limit, and achievements.

#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/master/social/MasterTrophyData.h"
#include "net/message/item/TradeMessages.h"
#include "world/tables/Ids.h"
#include "world/tables/Music.h"
#include "world/tables/Quests.h"

namespace world {
namespace {

using namespace game;

// Fills the tables for dungeons with a time limit, for achievements and for two titles, all
// reached through AddChallenges. Dungeons get their maps from AddOuting first, then a local helper
// stores a reward and an event row that points to it. Achievements go through a similar helper
// that numbers them as they come. IDs in both lists follow from the order of the calls, so a new
// entry belongs at the end if the existing ones are to keep theirs. One achievement gives a title,
// which AddTitlesOfStories describes under the same ID.
constexpr std::int32_t evenings = 2; // ID of a recurring interval
// With bit 0 as Sunday, oddDays sets bits 1, 3 and 5: Monday, Wednesday and Friday. Taking these
// from everyDay leaves 0b1010101, which is Sunday, Tuesday, Thursday and Saturday. The two sets
// share no day and together fill the week.
constexpr std::int32_t everyDay = 0b1111111, oddDays = 0b0101010, evenDays = everyDay & ~oddDays; // bit 0 is Sunday

// Three maps serve five dungeons: the Playground and the Glitter Cave are used twice, with other
// goals and rewards.
void AddDungeons(Tables& tables) {
    AddOuting(tables, Playground, "meadow", MeadowMusic);
    AddOuting(tables, SleepersWood, "forest", ForestMusic);
    AddOuting(tables, GlitterCave, "cave", CaveMusic);

    // Add returns the row inside the table, so the assignments below fill the stored entry. The
    // evening runs from 18:00:00 to 23:59:59, and the text of the bats' ball names the same
    // starting hour in Japan time.
    IntervalQuestEventData& evening = Add(*tables.masterIntervalQuestEventData, evenings);
    evening.startTimeIntervalString = "2020/01/01 18:00:00";
    evening.endTimeIntervalString = "2039/12/31 23:59:59";

    std::int32_t id = 0;
    // Stores the reward before the dungeon that refers to it. The reward ID is taken while id
    // still has its old value: the first dungeon gets reward 20101 and then ID 1, the fifth gets
    // 20105 and ID 5. The 20101 block must stay free of other rewards. Both rows are taken by
    // value, so they can be changed here and then moved into the tables.
    const auto add = [&](QuestEventData dungeon, QuestRewardData reward) {
        constexpr std::int32_t rewards = 20'101; // the first ID of the dungeons' rewards in MasterQuestRewardData
        // Overwrites whatever limit MakeReward may have set, so a limit given by a caller would be
        // lost.
        reward.maxCharge = 0;
        dungeon.hollinRewardId = rewards + id;
        Add(*tables.masterQuestRewardData, dungeon.hollinRewardId, std::move(reward));
        // Position and rotation are the same for all the dungeons and replace anything the caller
        // set, so a map used here has to suit this spot.
        dungeon.position = {0, 0.02f, 25};
        dungeon.rotationY = 180;
        Add(*tables.masterQuestEventData, ++id, std::move(dungeon));
    };
    using Category = QuestEventCategory;
    add({.questEventCategory = Category::WeeklyDungeon,
         .questEventRank = QuestEventRank::Beginner,
         .questEventType = QuestEventType::WindElemental,
         .name = Text("フワリンの原っぱ", "Pufflings' Playground"),
         .explanation =
             Text("風の日の運動会。\nかけっこより\n追いかけっこ。", "Sports day for Pufflings.\nCatch as catch can."),
         .mapId = Playground,
         .targetEnemyId = Puffling,
         .targetCount = 4,
         .limitTime = 600},
        MakeReward(150, 80, {{DandelionFluff, 3}, {PeppermintDrops, 2}}));
    // The first pass adds Sleepers' Wood for the odd days and the second Glitter Cave for the even
    // ones, giving them IDs 2 and 3. Swapping the days in the list would swap these IDs. As the
    // two sets complete each other, there is one of the pair for any day of the week.
    for (const std::int32_t days : {oddDays, evenDays}) {
        const bool isOdd = days == oddDays;
        add({.questEventCategory = Category::WeeklyDungeon,
             .questEventRank = isOdd ? QuestEventRank::Middle : QuestEventRank::Upper,
             .questEventType = isOdd ? QuestEventType::EarthElemental : QuestEventType::NoneElemental,
             .name = isOdd ? Text("ねむりの森", "Sleepers' Wood") : Text("きらきら洞", "Glitter Cave"),
             .explanation =
                 isOdd ? Text("カサネムが寝坊している。\n起こすのも、やさしさ。",
                              "The Capnaps have overslept.\nSomebody has to wake them.")
                       : Text("コウモリたちが、\n光りものを交換する日。", "The bats meet here\nto swap shiny things."),
             .mapId = isOdd ? SleepersWood : GlitterCave,
             .targetEnemyId = isOdd ? Capnap : Glimmerbat,
             .targetCount = 4,
             .limitTime = 900,
             .dayOfWeekFlags = days},
            isOdd ? MakeReward(300, 250, {{SoftHide, 2}, {Whetstone, 3}})
                  : MakeReward(600, 600, {{EtherShard, 3}, {BlueCrystal, 1}}));
    }
    // All weekdays are set, so it is the interval that narrows this one down to the evening. It
    // shares its map and enemy with the even days' dungeon but asks for 6 bats instead of 4.
    add({.questEventCategory = Category::SupriseDungeon,
         .questEventRank = QuestEventRank::Super,
         .questEventType = QuestEventType::FireElemental,
         .name = Text("コウモリの夜会", "Bats' ball"),
         .explanation =
             Text("日本時間の夕方六時から。\n正装は、逆立ちで。", "From 18:00, Japan time.\nCome upside down."),
         .mapId = GlitterCave,
         .targetEnemyId = Glimmerbat,
         .targetCount = 6,
         .limitTime = 900,
         .intervalMstId = evenings,
         .dayOfWeekFlags = everyDay},
        MakeReward(900, 900, {{BlueCrystal, 2}, {MoonCocoa, 2}}));
    // The text promises once a day, yet no number in this row says so, and the helper sets
    // maxCharge to 0. The daily category is what sets it apart from the others.
    add({.questEventCategory = Category::DailyDungeon,
         .questEventRank = QuestEventRank::Beginner,
         .questEventType = QuestEventType::WaterElemental,
         .name = Text("ツユモチの水くみ", "Fetching water"),
         .explanation = Text("ツユモチから朝つゆを。一日に一度だけ。", "Dew from the Dewdrops, once a day."),
         .mapId = Playground,
         .targetEnemyId = Dewdrop,
         .targetCount = 1,
         .limitTime = 600},
        MakeReward(100, 60, {{MorningDew, 3}, {GlassBottle, 1}}));
}

// Icon goes on counting from the last number given: Hands is 2, Sword 3 and Pot 4, then Day is 20,
// Woods 21 and Crystal 22. A name put in the middle would move those after it to other pictures.
void AddAchieved(Tables& tables) {
    using Category = AchievementCategory;
    using Item = AchieveData::RewardItemData;
    // Numbers of the icons in world/things/Skills.cpp, minus 1.
    enum Icon { Book = 1, Hands, Sword, Pot, Face = 8, Grass = 19, Day, Woods, Crystal };
    std::int32_t id = 0;
    // The meaning of which depends on the category: a map for ARRIVAL_BEGIN_MAP, an enemy for
    // ENEMY_MASTERID, and 0 for the totals. Item and title may be left out, but the row still
    // holds one item entry, empty in that case.
    const auto add = [&](const char* title, const char* description, Icon icon, Category what, std::int32_t which,
                         std::int32_t count, std::int32_t gold, std::int32_t gems, Item item = {},
                         std::int32_t name = 0) {
        // Counts up before use, so the first achievement is 1 and its place in the sorting is 1 as
        // well. The order of the calls below is therefore also the order for sorting.
        ++id;
        Add(*tables.masterAchieveData, id,
            {.BeforeTitle = title,
             .AfterTitle = title,
             .BeforeDescription = description,
             .AfterDescription = description,
             .ReferParam = what,
             .iconId = icon,
             .sortId = id,
             .ConditionIDAry = {which},
             .ConditionCount = count,
             .rewardZell = gold,
             .rewardGem = gems,
             .rewardTitleID = name,
             .rewardItemDataAry = {item}});
    };
    add(Text("はじめまして", "Hello there"), Text("最初の日をすごす。", "Spend your first day."), Day,
        Category::LOGIN_TOTAL, 0, 1, 100, 0, {AppleJuice, 3});
    // Measures the same total as the achievement before it, with a goal of 7 instead of 1. Battles
    // and main quests have such pairs too.
    add(Text("なじみの顔", "A familiar face"), Text("ブライトミアに7日来る。", "Visit Brightmere on 7 different days."),
        Face, Category::LOGIN_TOTAL, 0, 7, 300, 10);
    add(Text("草のなかへ", "Into the grass"), Text("そよ風の草原を歩く。", "Walk in Breeze Meadow."), Grass,
        Category::ARRIVAL_BEGIN_MAP, Meadow, 1, 0, 0, {Salve, 3});
    add(Text("木の葉のひそひそ話", "What the leaves say"), Text("ささやきの森に入る。", "Enter Whispering Forest."),
        Woods, Category::ARRIVAL_BEGIN_MAP, Forest, 1, 0, 0, {MintTea, 2});
    add(Text("地面の下の星空", "Stars below the ground"), Text("水晶の洞くつに入る。", "Enter Crystal Cave."), Crystal,
        Category::ARRIVAL_BEGIN_MAP, Cave, 1, 0, 5, {EtherShard, 1});
    add(Text("物語のはじまり", "Once upon a time"), Text("メインクエストを1つクリアする。", "Complete a main quest."),
        Book, Category::MAINQUEST_CLEAR, 0, 1, 200, 0);
    add(Text("めでたし、めでたし", "Happily ever after"),
        Text("メインクエストを3つクリアする。", "Complete 3 main quests."), Book, Category::MAINQUEST_CLEAR, 0, 3, 500,
        20, {MoonCocoa, 3});
    add(Text("ご近所さん", "A good neighbour"), Text("サブクエストを3つクリアする。", "Complete 3 side quests."), Hands,
        Category::SUBQUEST_CLEAR, 0, 3, 300, 5);
    add(Text("はじめての勝負", "Sorry about that"), Text("戦闘に1回勝つ。", "Win a battle."), Sword,
        Category::BATTLE_TOTAL, 0, 1, 50, 0, {Salve, 2});
    add(Text("たのもしい背中", "Somebody to hide behind"), Text("戦闘に20回勝つ。", "Win 20 battles."), Sword,
        Category::BATTLE_TOTAL, 0, 20, 400, 10, {Whetstone, 3});
    // The empty braces stand for no item and are needed to reach the last parameter, the title.
    // The 10 is repeated in the description here and in the title's rewardRoute, in both
    // languages.
    add(Text("目ざまし時計", "The alarm clock"), Text("カサネムを10匹起こす。", "Wake 10 Capnaps."), Sword,
        Category::ENEMY_MASTERID, Capnap, 10, 300, 0, {}, Sleepwaker);
    add(Text("味見は3回まで", "Three tastes at most"), Text("アイテム合成を10回する。", "Use item synthesis 10 times."),
        Pot, Category::COMPOSITE_TOTAL, 0, 10, 200, 5, {Honey, 2});
}

// The ID of a title is its sorting number too. None of the achievements above gives BellFriend,
// which belongs to the crystals' song.
void AddTitlesOfStories(Tables& tables) {
    Add(*tables.masterTrophyData, BellFriend,
        {.rareRank = 3,
         .sortOrder = BellFriend,
         .name = Text("鈴の聞き手", "Listener to the bells"),
         .rewardRoute = Text("水晶の歌を最後まで聞くともらえる。", "For hearing the crystals' song.")});
    Add(*tables.masterTrophyData, Sleepwaker,
        {.rareRank = 2,
         .sortOrder = Sleepwaker,
         .name = Text("目ざまし時計", "The alarm clock"),
         .rewardRoute = Text("カサネムを10匹起こすともらえる。", "For waking 10 Capnaps.")});
}

} // namespace

// Adds an outdoor or cave map whose scene name also names its waypoints. NPC and trigger IDs are
// not set; a caller who needs them can fill them in through the returned row, which AddDungeons
// has no use for.
MapData& AddOuting(Tables& tables, std::int32_t id, const char* scene, std::int32_t music) {
    MapData& row = Add(*tables.masterMapData, id,
                       {.nameId = id,
                        .mapSettingData = {.filename = scene, .waypointName = scene, .dayNightCycleFlags = darkHours},
                        .fieldBGMId = music,
                        .battleBGMId = BattleMusic});
    // Has to come after Add, since it works on the settings of the row already in the table.
    SetMiniMap(row.mapSettingData, scene, true);
    return row;
}

void AddChallenges(Tables& tables) {
    AddDungeons(tables);
    AddAchieved(tables);
    AddTitlesOfStories(tables);
    AddGroupBattles(tables);
}

} // namespace world
