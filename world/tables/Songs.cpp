// The songs of the jukebox, and the person who sells their sheet music.

#include "world/tables/Songs.h"

#include "core/const/SoundConstant.h"
#include "core/util/DateTime.h"
#include "data/master/activity/MasterJukeboxData.h"
#include "data/master/event/MasterChoiceData.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "world/tables/Items.h"
#include "world/tables/Music.h"
#include "world/tables/People.h"
#include "world/tables/Quests.h"
#include "world/tables/Script.h"

namespace world {
namespace {

using namespace game;

// Sets up the jukebox and the ways to get its songs. A song number links the tables: it's the ID
// of the jukebox row, and added to firstSheet it's the ID of the sheet as an item, as a reward and
// as an article in a shop. Coda's script opens a list of choices, which leads to the two shops or
// to tales about songs. Songs with an interval belong to a season instead. The IDs here may repeat
// a number, since equal ones go to different tables.
constexpr std::int32_t songsOfWinter = 11300, songsOfSummer = 11301;                    // IDs of intervals
constexpr std::int32_t codasChoices = 11300, sheetChoices = 11301, taleChoices = 11302; // IDs of lists of choices
constexpr std::int32_t roadSheets = 11301, deedSheets = 11302;                          // IDs of shops
constexpr std::int32_t firstGift = 11300;                                               // ID of a reward

constexpr std::size_t conditionWidth = 38, conditionLines = 3;

void AddSong(Tables& tables, Song id, JukeboxData song, const char* name, const char* condition) {
    // The interval alone decides the category, so callers don't set it: 0 means a normal song, and
    // another value an event song. Whatever a caller passes for the fields assigned here is
    // overwritten.
    song.category = song.intervalId == 0 ? JukeboxCategory::Normal : JukeboxCategory::Event;
    song.sortOrder = id;
    song.loopCount = 1;
    song.titleName = name;
    song.condition = BreakLines(condition, conditionWidth, conditionLines);
    Add(*tables.masterJukeboxData, id, std::move(song));
}

void AddSongSheet(Tables& tables, Song song) {
    // Takes the title from the jukebox row, so AddSong must have run for this song before. The
    // reference stays valid below, because the new row goes to a different table.
    const JukeboxData& row = *tables.masterJukeboxData->GetById(song);
    Add(*tables.masterItemData, firstSheet + song,
        {.name = Text("楽譜「", "Sheet music: ") + row.titleName + Text("」", ""),
         .explanation = Text("ジュークボックスで聴けるようになる。", "The jukebox learns to play it."),
         .itemCategory = ItemCategory::Specialty,
         .flags = inBags | Flags(ItemFlag::StackEnabled, ItemFlag::UseEnabled),
         .rareRank = 2,
         .itemEffects = {{{.type = CommandEffectType::JukeboxId, .value1 = song}}}});
}

// Adds an interval that recurs each year, up to the last day of its final month.
void AddSeason(Tables& tables, std::int32_t id, std::int32_t firstMonth, std::int32_t months) {
    // Adds 15 rows under the same ID, one for each year.
    for (std::int32_t year = 2025; year < 2040; ++year) {
        // The month after the season, counted from zero. Winter gives 12 - 1 + 3 = 14, so it ends
        // a second before March of the following year; summer gives 6 - 1 + 3 = 8, a second before
        // September of the same year.
        const std::int32_t end = firstMonth - 1 + months;
        IntervalQuestEventData& row = Add(*tables.masterIntervalQuestEventData, id);
        row.startTimeIntervalString = DateTime(year, firstMonth, 1).ToText();
        row.endTimeIntervalString =
            DateTime(DateTime(year + end / 12, end % 12 + 1, 1).ticks - DateTime::TicksPerSecond).ToText();
    }
}

void AddJukebox(Tables& tables) {
    // Each song with this text needs a matching sell call in AddSheetShops, or players are told to
    // buy a sheet that Coda doesn't have. The six songs that use it are the six sold there.
    const char* const bought = Text("コーダから楽譜を買う。", "Coda sells it, on paper.");
    AddSong(tables, LakeSong, {.cueId = VillageMusic, .placeNameId = Village}, Text("湖の朝", "Morning at the lake"),
            Text("コーダに、はじめて会う。", "Coda gives it to everybody she meets."));
    AddSong(tables, MeadowSong, {.cueId = MeadowMusic, .placeNameId = Meadow}, Text("風を追って", "After the wind"),
            bought);
    AddSong(tables, ForestSong, {.cueId = ForestMusic, .placeNameId = Forest},
            Text("木々のないしょ話", "What trees whisper"), bought);
    AddSong(tables, CaveSong, {.cueId = CaveMusic, .placeNameId = Cave},
            Text("水晶の子守歌", "Lullaby of the crystals"),
            Text("月夜の地図で、宝を見つける。", "It lies with the treasures of moonlit maps."));
    AddSong(tables, BattleSong, {.cueId = BattleMusic, .usingScene = Text("戦闘中", "In battles")},
            Text("びっくりしたのは、おたがいさま", "We're both surprised"), bought);
    AddSong(tables, VictorySong,
            {.cueId = VictoryMusic, .usingScene = Text("ジュークボックスだけ", "Only on the jukebox")},
            Text("みんなのぶんのパン", "Bread for everybody"), bought);
    AddSong(tables, TitleSong,
            {.cueId = SoundConstant::BGM_TITLE, .usingScene = Text("旅のはじまり", "Where journeys begin")},
            Text("ブライトミア", "Brightmere"), bought);
    AddSong(tables, MirrorSong,
            {.cueId = SoundConstant::BGM_CHARACTER_CREATE, .usingScene = Text("鏡のまえ", "Before the mirror")},
            Text("なりたいわたし", "Who I want to be"), bought);
    // The intervals carry the IDs that the two seasonal songs below name in intervalId. Their
    // conditions tell the player to wait for the season, not to look for a sheet.
    AddSeason(tables, songsOfWinter, 12, 3);
    AddSeason(tables, songsOfSummer, 6, 3);
    AddSong(tables, SnowSong,
            {.cueId = SnowMusic,
             .intervalId = songsOfWinter,
             .usingScene = Text("冬のジュークボックス", "The jukebox in winter")},
            Text("はつゆき", "First snow"),
            Text("冬を待つ。雪といっしょにやって来る。", "Wait for winter. It comes with the snow."));
    AddSong(tables, LanternSong,
            {.cueId = LanternMusic,
             .intervalId = songsOfSummer,
             .usingScene = Text("カジノのリールのボーナス", "Bonuses of the reels")},
            Text("ちょうちんの夜", "Night of lanterns"),
            Text("夏を待つ。だれでも聴ける。", "Wait for summer. Everybody can listen."));
    // Runs over the song numbers, so each number from LakeSong to MirrorSong must have its jukebox
    // row by now. A new song within this range gets a sheet without further code.
    for (std::int32_t song = LakeSong; song <= MirrorSong; ++song)
        AddSongSheet(tables, static_cast<Song>(song));
}

void AddSheetShops(Tables& tables) {
    const auto sell = [&](std::int32_t shop, Song song, std::int32_t price) {
        // The sheet's item ID also serves as the ID of its reward and its shop row. The item
        // itself is added by AddSongSheet, so only songs with a sheet can be sold.
        const std::int32_t id = firstSheet + song;
        Add(*tables.masterQuestRewardData, id,
            {.rewardItemIds = {id},
             .rewardItemLevels = {1},
             .rewardItemLimitBreaks = {0},
             .rewardItemNums = {1},
             .costGold = price});
        Add(*tables.masterNpcShopData, id, {.shopId = shop, .quest_reward = id});
    };
    sell(roadSheets, MeadowSong, 150);
    sell(roadSheets, ForestSong, 200);
    sell(roadSheets, TitleSong, 300);
    sell(deedSheets, BattleSong, 250);
    sell(deedSheets, VictorySong, 250);
    sell(deedSheets, MirrorSong, 200);
    // The sheet that Coda gives away has no price and can be claimed once. Her script checks this
    // reward first, which is how she tells a first meeting from later ones.
    Add(*tables.masterQuestRewardData, firstGift,
        {.maxCharge = 1,
         .rewardItemIds = {firstSheet + LakeSong},
         .rewardItemLevels = {1},
         .rewardItemLimitBreaks = {0},
         .rewardItemNums = {1}});
}

void AddCodasChoices(Tables& tables) {
    using Leads = ScriptChoiceCategory;
    const auto add = [&](std::int32_t list, const char* name, const char* description, Leads category,
                         std::int32_t value) {
        ChoiceData choice;
        choice.name = name;
        choice.description = BreakLines(description, listWidth, listLines);
        choice.buttonName = category == Leads::None      ? Text("聞く", "Listen")
                            : category == Leads::NpcShop ? Text("見る", "Look")
                                                         : Text("選ぶ", "Choose");
        choice.category = category;
        // A choice that leads nowhere else carries a tag, which the script receives as the answer.
        // The other choices carry the ID of the shop or the list that they open.
        if (category == Leads::None)
            choice.tag = value;
        else
            choice.values = {value};
        // Returns the new row so that a caller can add to it at once, as the first call below does
        // with the title of the list.
        return &Add(*tables.masterChoiceData, list, std::move(choice));
    };
    add(codasChoices, Text("楽譜を買う", "Buy sheet music"),
        Text("ジュークボックスが、新しい歌をおぼえる。", "The jukebox learns new songs from it."),
        Leads::ScriptChoiceId, sheetChoices)
        ->titleName = Text("コーダの歌", "Coda's songs");
    add(codasChoices, Text("歌の話を聞く", "Ask about songs"),
        Text("どの歌にも、はじまりがある。", "Every song began somewhere."), Leads::ScriptChoiceId, taleChoices);
    add(sheetChoices, Text("道の歌", "Songs of the road"),
        Text("歩くはやさで書いてある。", "Written at the speed of walking."), Leads::NpcShop, roadSheets);
    add(sheetChoices, Text("できごとの歌", "Songs of deeds"), Text("すこし、はやい。", "They are a little faster."),
        Leads::NpcShop, deedSheets);
    // The lambda keeps its own counter, so the tales get the tags 1 to 5 in the order of the
    // calls. AddCoda tests the same numbers with IsAnswer: the fourth tale, about the lost sheet,
    // is answered under IsAnswer(4). Reordering these calls means reordering the answers there.
    auto tell = [&, tag = 0](const char* name, const char* description) mutable {
        add(taleChoices, name, description, Leads::None, ++tag);
    };
    tell(Text("湖の朝", "Morning at the lake"), Text("はじめの四つの音のこと。", "About its first four notes."));
    tell(Text("風を追って", "After the wind"), Text("草原で書いた歌。", "She wrote it in the meadow."));
    tell(Text("木々のないしょ話", "What trees whisper"), Text("森で書いた歌。", "She wrote it in the forest."));
    tell(Text("水晶の子守歌", "Lullaby of the crystals"), Text("なくした楽譜のこと。", "About a sheet that she lost."));
    tell(Text("みんなのぶんのパン", "Bread for everybody"), Text("おなかがすく歌。", "It makes you hungry."));
}

// Adds the NPC Coda, who sells sheet music.
void AddCoda(Tables& tables) {
    AddResident(tables, Coda,
                {.position = {7.4f, 0.02f, -7},
                 .rotation = -80,
                 .look = {.gender = GenderType::Female,
                          .hair = 4,
                          .top = 7,
                          .bottom = 1,
                          .hat = 1,
                          .age = 15,
                          .hairColor = 0x6A4A8C,
                          .eyes = 0x4A9A8A,
                          .cloth = 0xE8C46A,
                          .sash = 0x6A4A8C,
                          .bottomCloth = 0x4A5E7E,
                          .hatCloth = 0xE8C46A},
                 .work = "clasp",
                 .icon = MiniMapIconType::LocalShop});
    using Execute = ScriptEventExecuteType;
    // The script reaches the tables only when this object is destroyed at the end of the function.
    Script script(tables, ScriptOf::Actor, Coda, Text("コーダ", "Coda"));
    // Asks whether the gift is still to be had before offering it, since CanHaveReward tests the
    // result of the command just before it. The greeting ends the script, so the list of choices
    // has to wait for the next conversation.
    script.On(ScriptEventTiming::ActorActivate)
        .Do(Execute::CanGetQuestReward, firstGift)
        .If(CanHaveReward())
        .Say(Text("はじめまして！\nこの村の歌を、どうぞ。", "Nice to meet you!\nHave the village's song."))
        .Do(Execute::QuestReward, firstGift)
        .End();
    // Opens the first list; the second level follows from the choices themselves. Only the tales
    // come back as answers here. Each of the first four branches ends the script, and the fifth
    // needs no End because nothing follows it.
    KeepPresent(script)
        .Do(Execute::HistoryScriptChoices, codasChoices)
        .If(IsAnswer(1))
        .Tell(Text("はじめの四つの音は、お月さまが落とした鈴の音。\nよく聴くと、どの歌にもかくれているよ。",
                   "Its first four notes are the bell that the moon dropped.\nListen well: they hide in every song."))
        .End()
        .If(IsAnswer(2))
        .Tell(Text("風が速すぎて、まだ最後の小節を書けていないの。\nだから、はじめに戻るのよ。",
                   "The wind was too fast for me to write down the end.\nThat's why it goes back to the beginning."))
        .End()
        .If(IsAnswer(3))
        .Tell(Text("木はみんな、ちがう調子で歌うの。\nまんなかに座ると、ちょうどいい。",
                   "Each tree sings in a key of its own.\nSit down in the middle, and it's just right."))
        .End()
        .If(IsAnswer(4))
        .Tell(Text("あの楽譜は、宝物といっしょに埋めちゃった。\n月夜の地図をたどれば、見つかるはず。",
                   "I buried that sheet together with a treasure.\nFollow a moonlit map, and you'll find it."))
        .End()
        .If(IsAnswer(5))
        .Tell(Text("ミナのパンが焼けるのを待ちながら書いたの。\nだから、だんだん速くなる。",
                   "I wrote it while I waited for Mina's bread.\nThat's why it gets faster and faster."));
}

} // namespace

// Each step refers by ID to rows of the steps before it: the shops to the sheets, the choices to
// the shops, and Coda's script to the gift and the choices.
void AddSongs(Tables& tables) {
    AddJukebox(tables);
    AddSheetShops(tables);
    AddCodasChoices(tables);
    AddCoda(tables);
}

} // namespace world
