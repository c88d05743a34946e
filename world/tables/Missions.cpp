// Daily, weekly and panel missions, monthly campaigns, and login bonuses.

#include "world/tables/Missions.h"

#include "core/util/DateTime.h"
#include "data/master/avatar/MasterCoordinateData.h"
#include "data/master/event/MasterCampaignData.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/event/MasterLoginBonusCardData.h"
#include "data/master/quest/MasterPanelMissionData.h"
#include "field/director/FieldSceneDirector.h"
#include "world/tables/Quests.h"

#include <iterator>

namespace world {
namespace {

using namespace game;

// The two share a number without a clash, since one is a key of `masterQuestRewardData` and the
// other of `masterIntervalQuestEventData`.
constexpr std::int32_t firstMissionReward = 60001, everyMonth = 60001; // everyMonth: ID of a recurring interval
// The ID of the third mission in `AddMissionList`, not the number of battles. IDs follow the order
// of the calls there, so a mission added before it means raising this number, or the campaign
// would point to another mission.
constexpr std::int32_t battlesOfTheDay = 3;

// A reward that is given each time the mission is completed.
QuestRewardData MakeMissionReward(std::int32_t gold, std::int32_t gems,
                                  std::initializer_list<std::pair<std::int32_t, std::int32_t>> items = {}) {
    // Starts from an ordinary reward and changes two fields. `maxCharge` 0 stands for no limit;
    // with 1, a daily mission would pay on one day only.
    QuestRewardData reward = MakeReward(gold, 0, items);
    reward.rewardGem = gems;
    reward.maxCharge = 0;
    return reward;
}

// For each day and week, adds as many missions as the client assigns at once (`MissionMax`). Missions for completing
// all others are fixed: the client always assigns them, too.
void AddMissionList(Tables& tables) {
    using What = MissionAchievementMissionCategory;
    using Flag = MissionAchievementFlag;
    // The number of missions so far. The twelve calls below give them the IDs 1 to 12.
    std::int32_t id = 0;
    // Adds a mission together with its reward, and returns the mission's row so that the caller
    // can extend it.
    const auto add = [&](Flag period, What what, std::int32_t option, std::int32_t count, const char* name,
                         const char* explanation, QuestRewardData reward) -> MissionAchievementData& {
        // Takes `id` before the increment, while the mission's row below takes it after: the first
        // mission has ID 1 and reward 60001, the twelfth has ID 12 and reward 60012.
        const std::int32_t rewardId = firstMissionReward + id++;
        const bool isForAll = what == What::DailyAllComplete || what == What::WeeklyAllComplete;
        Add(*tables.masterQuestRewardData, rewardId, std::move(reward));
        // 127 has the seven lowest bits set, one for each day of the week.
        return Add(*tables.masterMissionAchievementData, id,
                   {.missionCategory = what,
                    .name = name,
                    .explanation = explanation,
                    .occurrenceRatio = 100,
                    .targetCount = count,
                    .optionValue = option,
                    .questRewardId = rewardId,
                    .flags = Flags(period, isForAll ? Flag::Fixed : Flag::None),
                    .dayOfWeekFlags = 127});
    };
    add(Flag::Daily, What::Chat, 0, 1, Text("ひとこと、どうぞ", "Say something"),
        Text("チャットで1回発言する。", "Write in the chat."), MakeMissionReward(50, 0));
    add(Flag::Daily, What::HarvestCount, 0, 2, Text("きょうの収穫", "Today's harvest"),
        Text("採取を2回する。", "Gather twice."), MakeMissionReward(60, 0, {{HoneyBread, 1}}));
    // The row is extended right away, before the next mission is added, so nothing depends on the
    // reference outliving a growing table.
    MissionAchievementData& battles =
        add(Flag::Daily, What::BattleCount, 0, 3, Text("腕ならし", "Warming up"), Text("3回戦う。", "Fight 3 battles."),
            MakeMissionReward(80, 0, {{Salve, 1}}));
    // During the recurring interval, reward 60021 stands in for 60003: 160 gold and two salves
    // instead of 80 and one. The offset of 20 leaves 60013 to 60020 for further missions. If the
    // normal reward changes, this one must follow, as the campaign promises twice as much.
    battles.intervalRewards = {{everyMonth, firstMissionReward + 20}};
    Add(*tables.masterQuestRewardData, firstMissionReward + 20, MakeMissionReward(160, 0, {{Salve, 2}}));
    add(Flag::Daily, What::ItemSynthesisCount, 0, 1, Text("手を動かそう", "Busy hands"),
        Text("アイテム合成を1回する。", "Use item synthesis once."), MakeMissionReward(60, 0, {{MintTea, 1}}));
    add(Flag::Daily, What::QuestEvent, 0, 1, Text("ちょっと遠出", "A day out"),
        Text("ダンジョンを1つクリアする。", "Complete a dungeon."), MakeMissionReward(100, 0, {{Whetstone, 1}}));
    // The target of 5 is the number of other daily missions above and must change when one is
    // added or removed. The weekly counterpart at the end of the list counts its five in the same
    // way.
    add(Flag::Daily, What::DailyAllComplete, 0, 5, Text("いい一日", "A good day"),
        Text("きょうのミッションをすべて達成する。", "Complete all the day's missions."), MakeMissionReward(200, 5));
    add(Flag::Weekly, What::BattleCount, 0, 15, Text("場数をふむ", "Practice"), Text("15回戦う。", "Fight 15 battles."),
        MakeMissionReward(300, 0, {{StrongSalve, 2}}));
    // For this category the option is the ID of the monster that counts; the other missions here
    // pass 0.
    add(Flag::Weekly, What::KillByEnemyId, Capnap, 5, Text("おはよう係", "Wake-up service"),
        Text("カサネムを5匹起こす。", "Wake 5 Capnaps."), MakeMissionReward(300, 0, {{MorningDew, 3}}));
    add(Flag::Weekly, What::ItemSynthesisCount, 0, 5, Text("ものづくりの週", "Made by hand"),
        Text("アイテム合成を5回する。", "Use item synthesis 5 times."), MakeMissionReward(250, 0, {{Honey, 2}}));
    add(Flag::Weekly, What::BuildUpWeapon, 0, 3, Text("カン、カン、カン", "Clang, clang, clang"),
        Text("装備を3回強化する。", "Enhance equipment 3 times."), MakeMissionReward(250, 0, {{Whetstone, 3}}));
    add(Flag::Weekly, What::DailyCompleteCount, 0, 10, Text("こつこつと", "Bit by bit"),
        Text("デイリーミッションを10回達成する。", "Complete 10 daily missions."),
        MakeMissionReward(300, 5, {{MoonCocoa, 1}}));
    add(Flag::Weekly, What::WeeklyAllComplete, 0, 5, Text("いい一週間", "A good week"),
        Text("今週のミッションをすべて達成する。", "Complete all the week's missions."),
        MakeMissionReward(800, 20, {{QuestTicket, 1}}));
}

// Fills the interval `everyMonth`, on which the doubled battle reward depends, and adds the two
// campaigns that players can read about.
void AddCampaignList(Tables& tables) {
    // Numbers the months in one sequence, so that the turn of the year needs no special case. From
    // 24312 (January 2026) to 24479 (December 2039), this makes 168 rows under one key. After the
    // last one the interval no longer applies.
    for (std::int32_t month = 2026 * 12; month < 2040 * 12; ++month) {
        // For month 24323, 24323 / 12 = 2026 and 24323 % 12 + 1 = 12, so `begin` is 1 December
        // 2026. `next` comes from 24324 and is 1 January 2027.
        const DateTime begin(month / 12, month % 12 + 1, 1), next((month + 1) / 12, (month + 1) % 12 + 1, 1);
        IntervalQuestEventData& row = Add(*tables.masterIntervalQuestEventData, everyMonth);
        row.startTimeIntervalString = begin.ToText();
        // The last second of the month, in the example 23:59:59 on 31 December. Counting back from
        // the next month makes the length of this one irrelevant and keeps neighbouring rows from
        // overlapping.
        row.endTimeIntervalString = DateTime(next.ticks - DateTime::TicksPerSecond).ToText();
    }
    Add(*tables.masterCampaignData, 1,
        {.category = CampaignCategory::EquipBuildUpProbUp,
         .iconId = 1,
         .sortId = 1,
         .title = Text("ガリックの炉、絶好調", "Garrick's forge is glowing"),
         .explain = Text("炉が熱いと、装備の強化が\n大成功しやすくなる。",
                         "Enhancing equipment is a\ngreat success more often.")});
    // This row holds only the announcement. The amounts are in the `intervalRewards` of the
    // mission that `transitionArgs1` names.
    Add(*tables.masterCampaignData, 2,
        {.category = CampaignCategory::DailyRewardUp,
         .transitionArgs1 = battlesOfTheDay,
         .iconId = 2,
         .sortId = 2,
         .title = Text("腕ならし、報酬2倍", "Warming up pays double"),
         .explain = Text("デイリーミッション\n「腕ならし」の報酬が2倍。",
                         "The daily mission \"Warming\nup\" gives you twice as much.")});
}

void AddPanel(Tables& tables) {
    // `wholePanel` is a key in the same table as the rewards of the single fields, 1 to 9, so it
    // must stay outside their range.
    constexpr std::int32_t panel = 1, tag = 1, wholePanel = 100;
    // The texts and the reward of each field, in the order of `panelGoals`. In an entry of
    // `rewardItem`, the item comes first and the count last.
    const struct {
        const char *name, *hint;
        PanelMissionRewardData reward;
    } fields[] = {
        {Text("1回戦う。", "Fight\na battle."),
         Text("草原の魔物に近づこう。", "Walk up to a monster in the meadow."),
         {.rewardZell = 100}},
        {Text("フワリンを\n3匹倒す。", "Defeat\n3 Pufflings."),
         Text("草原の、敷物のそば。", "By the picnic rug in the meadow."),
         {.rewardItem = {{Salve, 0, 3}}}},
        {Text("採取を\n2回する。", "Gather\ntwice."),
         Text("光っているところを探そう。", "Look for a glimmer."),
         {.rewardItem = {{MintTea, 0, 2}}}},
        {Text("アイテム\n合成を\n1回する。", "Use item\nsynthesis."),
         Text("相棒に頼もう。", "Ask your partner."),
         {.rewardItem = {{Apple, 0, 3}}}},
        {Text("チャットで\n1回発言。", "Write in\nthe chat."),
         Text("「こんにちは」で十分。", "\"Hello\" will do."),
         {.rewardGem = 5}},
        {Text("装備を\n1回\n強化する。", "Enhance\nequipment."),
         Text("鍛冶屋のガリックへ。", "Garrick is the one with the hammer."),
         {.rewardItem = {{Whetstone, 0, 2}}}},
        {Text("スキルを\n1回\n強化する。", "Enhance\na skill."),
         Text("スキルのメニューから。", "In the skill menu."),
         {.rewardZell = 300}},
        {Text("カサネムを\n2匹\n起こす。", "Wake\n2 Capnaps."),
         Text("ささやきの森で寝ている。", "In Whispering Forest."),
         {.rewardItem = {{MoonCocoa, 0, 1}}}},
        {Text("ダンジョン\nを1つ\nクリア。", "Complete\na dungeon."),
         Text("クエストメニューから出発しよう。", "Set out from the quest menu."),
         {.rewardItem = {{QuestTicket, 0, 1}}}},
    };
    // This compares the lengths, not the order. The second field, 3 Pufflings, has to describe the
    // second goal, `KillByEnemyId` with `Puffling` and 3; otherwise players would read one goal
    // while the server counts another.
    static_assert(std::size(fields) == std::size(panelGoals));
    PanelMissionTagData first;
    first.tag = first.priority = tag;
    first.name = Text("はじめての\n冒険", "First\noutings");
    // Replaces the whole contents of the table, so a tag that was added earlier would be lost.
    tables.masterPanelMissionTagData->records = {first};
    Add(*tables.masterPanelMissionData, panel,
        {.name = Text("ブライトミアの歩きかた", "Around Brightmere"),
         .tag = tag,
         .rewardId = wholePanel,
         .bannerId = 1});
    for (std::int32_t block = 0; const auto& [name, hint, reward] : fields) {
        // Raised before its first use, so that the fields get the numbers 1 to 9, the same as
        // `block` in `panelGoals`.
        ++block;
        // Here the key is the panel, shared by all nine rows. The block's number then leads to the
        // texts and the reward, which have it as their key.
        Add(*tables.masterPanelMissionBlockData, panel, {.blockId = block, .rewardId = block});
        Add(*tables.masterPanelMissionBlockInfoData, block, {.name = name, .hint = hint});
        Add(*tables.masterPanelMissionRewardData, block, reward);
    }
    Add(*tables.masterPanelMissionRewardData, wholePanel, {.rewardGem = 30, .rewardItem = {{RevivalBell, 0, 2}}});
}

// Adds the figure that greets players, a reward for each stamp, and the layout of the card. The
// numbers in `loginPresents` decide how many rewards and stamps there are.
void AddLoginBonus(Tables& tables) {
    constexpr std::int32_t greeter = 3000, stamp = 80; // `greeter`: an ID that the client expects; `stamp`: pixels
    // A copy, so that taking off the hat below leaves Wren's own look as it is. Her row must be in
    // the table before this runs.
    CoordinateData look = *tables.masterCoordinateData->GetById(Wren);
    look.humanAvatar.headId = 0; // a hat would hide the face during a bow
    Add(*tables.masterCoordinateData, greeter, std::move(look));
    // The seven presents take consecutive IDs from `FirstLoginBonus` on, so the fourth, two mint
    // teas, is `FirstLoginBonus` + 3.
    for (std::int32_t id = FirstLoginBonus; const auto& [gold, gems, item, count] : loginPresents) {
        QuestRewardData reward = MakeMissionReward(gold, gems);
        // Item 0 marks a present of gold or gems alone. It gets no item list, rather than one with
        // an entry for item 0.
        if (item != 0)
            reward = MakeMissionReward(gold, gems, {{item, count}});
        Add(*tables.masterQuestRewardData, id++, std::move(reward));
    }
    // The base is where the first stamp goes, centred in its cell: (150 - 80) / 2 = 35, so x = 44
    // + 35 = 79 and y = 84 + 35 = 119. With four columns, the fifth stamp starts the second row at
    // 79, 269. Two rows end at 84 + 300 = 384, within the height of 400; an eighth present would
    // still fit, a ninth would not.
    Add(*tables.masterLoginBonusCardData, DailyCard,
        {.FileName = "017_login_1",
         .iamge_Width = 688,
         .image_Height = 400,
         .screen_baseX = loginCardLeft + (loginCardCell - stamp) / 2,
         .screen_baseY = loginCardTop + (loginCardCell - stamp) / 2,
         .screen_moveX = loginCardCell,
         .screen_moveY = loginCardCell,
         .columns = loginCardColumns,
         .max = static_cast<std::int32_t>(std::size(loginPresents)),
         .nextCard = 0,
         .prevCard = 0,
         .yobi = DailyCard});
}

// Adds the delivery that follows the lesson about the quest menu. `ShowQuestMenu` offers it; the
// script here covers the arrival at Garrick's.
void AddBalmForGarrick(Tables& tables) {
    AddQuest(tables, BalmForGarrick, QuestCategory::Sub, 140, Text("親方のやけど薬", "Balm for Garrick"),
             Text("鍛冶屋のガリックに、ヘイゼルの塗り薬を届けよう。", "Take Hazel's balm to Garrick, the smith."),
             MakeReward(60, 20, {{Salve, 1}}));
    // Step -1 belongs to the time before the delivery and points to Hazel; step 0 sends the player
    // to Garrick.
    AddStep(tables, BalmForGarrick, -1, Text("ヘイゼルが塗り薬を練っている。", "Hazel is stirring a balm."), Village,
            Hazel);
    AddStep(tables, BalmForGarrick, 0, Text("ガリックに塗り薬を届けよう。", "Take the balm to Garrick."), Village,
            Garrick);
    Script script(tables, ScriptOf::Quest, BalmForGarrick, Text("ガリック", "Garrick"));
    // Makes the quest's talk available only with Garrick, not with other villagers.
    script.On(ScriptEventTiming::QuestTalkCondition)
        .If(IsWith(Garrick))
        .Do(ScriptEventExecuteType::NpcTalkCondition, 1);
    // Ends the guided walk that `ShowQuestMenu` started with `QuestAutoRunTutorial`. This is the
    // first action of the talk, ahead of Garrick's words.
    CheckBag(script.On(ScriptEventTiming::Talk).Do(ScriptEventExecuteType::QuestAutoRunTutorialEnd), BalmForGarrick,
             Smithy)
        .Tell(Text("……ヘイゼルか。親指は平気だ。\n……薬は、もらっておく。",
                   "...From Hazel? My thumb is fine.\n...But leave it here."));
    Finish(script, BalmForGarrick);
}

} // namespace

// Appends the lesson about the quest menu to a script that the caller owns, followed by the offer
// of `BalmForGarrick` as an exercise.
void ShowQuestMenu(Script& script) {
    using Execute = ScriptEventExecuteType;
    // The tutorial reports its result as an answer, hence the cast for `IsAnswer`. For a player
    // who left it, the branch holds nothing but `End`, so neither the farewell nor the offer
    // follows. The other two branches exclude each other: with the balm delivered there is only a
    // farewell, otherwise the quest is offered first and the guided walk to it started after that.
    script.Always()
        .Do(Execute::QuestMenuTutorial)
        .If(IsAnswer(static_cast<std::int32_t>(TutorialResult::Left)))
        .End()
        .If(IsComplete(BalmForGarrick))
        .Say(Text("いい一日を！", "Have a good day!"))
        .End()
        .If(IsNotComplete(BalmForGarrick))
        .Tell(Text(
            "さあ、やってみましょう。この塗り薬をガリックに届けてください。\n道は、クエストメニューが教えてくれます。",
            "Now you try! Please take this balm to Garrick.\nThe quest menu knows the way."))
        .Do(Execute::QuestSetOffer, BalmForGarrick)
        .Do(Execute::QuestAutoRunTutorial, BalmForGarrick);
}

// Needs Wren's look in `masterCoordinateData`, which `AddLoginBonus` copies. The first two calls
// depend on each other's IDs: the missions use the interval `everyMonth`, and a campaign refers to
// the third mission.
void AddMissions(Tables& tables) {
    AddMissionList(tables);
    AddCampaignList(tables);
    AddPanel(tables);
    AddLoginBonus(tables);
    AddBalmForGarrick(tables);
}

} // namespace world
