// The quests that follow the first one, and other requests of the villagers.

#include "battle/BattleResult.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "net/message/item/TradeMessages.h"
#include "world/tables/Ids.h"
#include "world/tables/Quests.h"

#include <array>

namespace world {
namespace {

using namespace game;
using Execute = ScriptEventExecuteType;
using Timing = ScriptEventTiming;

// Positions of hunts. Players who come along the road from the south see the monsters ahead or to the left, where
// neither the chat nor the map covers them.
constexpr engine::Vector3 pufflings{2, 0.02f, 9.5f}, capnaps{-5, 0.2f, 18}, glimmerbats{9, 0.02f, 0.8f};

// Sets a target position for a step that has no person or object.
void LeadTo(QuestProgressData& step, engine::Vector3 place) {
    // For a World target, goalOffset holds the position itself rather than a distance from a
    // person. StandBesideGoals skips such steps because it handles only the Npc type, so the
    // position stays as given here.
    step.goalType = QuestProgressGoalType::World;
    step.goalObjectId = 0;
    step.goalOffset = place;
}

// Advances to the next step, and sets the navigation to it.
Script& GoOn(Script& script, std::int32_t quest, std::int32_t sequence) {
    // The sequence is set first, so that the navigation is set when the new step is already
    // current. Returning the script lets callers chain End() for the same condition.
    return script.Do(Execute::QuestSetMainSequence, sequence).Do(Execute::SetNavigate, quest);
}

// Meant for events after a battle. Without it, a lost battle would count towards the hunts as
// well.
Condition HasWon() {
    return {.type = ScriptEventConditionType::BattleResultType,
            .value = static_cast<std::int32_t>(BattleResultType::Win)};
}
// Compares with "at least", so a count that overshoots still passes: with 3 wanted, a count of 4
// is enough.
Condition HasCounted(std::int32_t count) {
    return {.type = ScriptEventConditionType::SubCount,
            .comparison = ScriptEventComparisonOperator::GEqual,
            .value = count};
}

// Adds a step to collect an item that monsters drop at a position. Once the player has enough of it, from any source,
// the target is the NPC who wants it; if some of it is spent, the target is the position again. If `thief` is set, to a
// monster's ID, `count` of these monsters must also be defeated, regardless of the player's items.
void Collect(Script& script, QuestProgressData& step, engine::Vector3 place, std::int32_t item, std::int32_t count,
             std::int32_t thief = 0) {
    LeadTo(step, place);
    // The same item and count are used in the conditions below, so what the step asks for and what
    // moves it on can't drift apart.
    step.itemDatas = {{item, count}};
    if (thief != 0) {
        step.subCountDatas = {{QuestProgressSubCountTarget::KillCount, thief, count}};
        // This event only counts. It doesn't move to the next step, because the items are needed
        // too; the loop below checks both together.
        script.On(Timing::BattleAfterResultRequest)
            .If(IsAt(step.sequence))
            .And(HasWon())
            .Do(Execute::AddKillNum, 0, thief);
    }
    // Checks the items when the player starts walking, and after a chest has been opened, because the player then
    // continues walking without the first event.
    for (const Timing timing : {Timing::QuestEnterMapTriggerCondition, Timing::DropChestAfterResultRequest}) {
        // The quest needs a step numbered one higher than this one, as the script moves there.
        // With DandelionFluff and a count of 4, a player at step 0 with 4 tufts goes to step 1,
        // and a player at step 1 with 3 tufts goes back to 0. "Has" and "has less" exclude each
        // other, so one event can't do both.
        script.On(timing).If(IsAt(step.sequence)).And(HasItem(item, count));
        // Extends the condition opened in the line above, so it must come before the next Do. The
        // way back further down doesn't look at this count.
        if (thief != 0)
            script.And(HasCounted(count));
        script.Do(Execute::QuestSetMainSequence, step.sequence + 1)
            .If(IsAt(step.sequence + 1))
            .And(HasLessOf(item, count))
            .Do(Execute::QuestSetMainSequence, step.sequence);
    }
}

// Step -1 leads to the villager with the request, before the quest is accepted. Then the steps run
// 0 (wake the Capnaps), 1 (touch the stone) and 2 (return to Tobin). A battle event leaves step 0,
// and talking leaves the other two.
void AddBellInTheWood(Tables& tables) {
    // Used for both the goal of the step and the condition that ends it, which must agree.
    constexpr std::int32_t sleepers = 3;
    QuestData& quest = AddQuest(tables, BellInTheWood, QuestCategory::Main, 3, Text("森の鈴", "The bell in the wood"),
                                Text("森の鈴が鳴らなくなった。だれかが鈴の上で寝ているらしい。",
                                     "The bell in the forest has gone quiet. Somebody is asleep on it."),
                                MakeReward(400, 200, {{MoonCocoa, 3}, {Whetstone, 3}}));
    quest.flags |= Flags(QuestFlag::KeyQuest);
    // The two lists belong together by position, with one operator for each required quest. The
    // first operator is None, as there's nothing before it to combine with.
    quest.needClearQuestIds = {LampOnThePier};
    quest.needClearQuestLogicalOperators = {QuestLogicalOperator::None};
    AddStep(tables, BellInTheWood, -1, Text("トビンが湖を見つめている。", "Tobin is gazing at the lake."), Village,
            Tobin);
    QuestProgressData& search =
        AddStep(tables, BellInTheWood, 0,
                Text("ささやきの森で、居眠りカサネムを起こそう。", "Wake the sleeping Capnaps in Whispering Forest."),
                Forest, 0);
    LeadTo(search, capnaps);
    search.subCountDatas = {{QuestProgressSubCountTarget::KillCount, Capnap, sleepers}};
    // An offset that isn't zero also keeps StandBesideGoals from choosing its own place for this
    // step.
    AddStep(tables, BellInTheWood, 1,
            Text("鈴のしるしの石に触れてみよう。", "Touch the stone with the sign of a bell."), Forest, BellStone)
        .goalOffset = {-0.6f, 0, 0}; // towards the centre of the stone circle
    AddStep(tables, BellInTheWood, 2, Text("トビンに鈴の話をしよう。", "Tell Tobin about the bell."), Village, Tobin);

    Script script(tables, ScriptOf::Quest, BellInTheWood);
    // The kills are added first and compared afterwards, in a second condition, so the battle that
    // brings the count to 3 also moves the quest on. Swapping the two would delay the step until
    // after another victory.
    script.On(Timing::BattleAfterResultRequest)
        .If(IsAt(0))
        .And(HasWon())
        .Do(Execute::AddKillNum, 0, Capnap)
        .If(IsAt(0))
        .And(HasCounted(sleepers));
    GoOn(script, BellInTheWood, 1);
    // Decides who has something to say at which step: the stone only at step 1, Tobin only at step
    // 2. The Talk event below relies on this and checks just whom the player is with, not the
    // step.
    script.On(Timing::QuestTalkCondition)
        .If(IsWith(BellStone))
        .And(IsAt(1))
        .Do(Execute::NpcTalkCondition, 1)
        .If(IsWith(Tobin))
        .And(IsAt(2))
        .Do(Execute::NpcTalkCondition, 1);
    // Both partners share this one Talk event. The stone's part finishes with End, so that Tobin's
    // ending, which follows without a condition, isn't played at the stone.
    script.On(Timing::Talk).If(IsWith(BellStone)).Do(Execute::CutScene, BellRang).Do(Execute::FadeIn, 600);
    GoOn(script, BellInTheWood, 2).End().Always();
    FinishWith(CheckBag(script.As(Text("トビン", "Tobin")), BellInTheWood), BellWasHeard, BellInTheWood);
}

// Touching the crystal leads from step 0 to 1, Collect leads from 1 to 2 and, if shards are spent,
// back to 1, and Orla ends the quest at step 2.
void AddSongOfTheCrystals(Tables& tables) {
    // Also the number of Glimmerbats to defeat, since Collect uses one count for both the item and
    // the thief.
    constexpr std::int32_t shards = 2;
    QuestData& quest = AddQuest(
        tables, SongOfTheCrystals, QuestCategory::Main, 4, Text("水晶の歌", "The song of the crystals"),
        Text("鈴に答えた歌をたどって、洞くつの奥へ。", "Something answers the bells. Follow its song into the cave."),
        MakeReward(800, 600, {{StrongSalve, 3}, {MoonWhetstone, 2}}, BellFriend));
    quest.flags |= Flags(QuestFlag::KeyQuest);
    quest.needClearQuestIds = {BellInTheWood};
    quest.needClearQuestLogicalOperators = {QuestLogicalOperator::None};
    AddStep(tables, SongOfTheCrystals, -1, Text("オルラが耳をすませている。", "Orla is listening to something."),
            Village, Orla);
    AddStep(tables, SongOfTheCrystals, 0,
            Text("水晶の洞くつで、大きな水晶に触れよう。", "Touch the great crystal in the cave."), Cave, Crystal)
        .goalOffset = {-1.3f, 0, 0.4f}; // beside the target, so that the player stops in front of it

    Script script(tables, ScriptOf::Quest, SongOfTheCrystals);
    // Collect reads the sequence from the row that AddStep returns, so its events belong to step 1
    // and move on to step 2, which is added right after.
    Collect(script,
            AddStep(tables, SongOfTheCrystals, 1,
                    Text("橋のそばのキラコウモリから、かけらを取り返そう。",
                         "Get the shards back from the Glimmerbats by the bridge."),
                    Cave, 0),
            glimmerbats, EtherShard, shards, Glimmerbat);
    AddStep(tables, SongOfTheCrystals, 2,
            Text("エーテル石のかけらを、オルラに届けよう。", "Take the ether shards to Orla."), Village, Orla)
        .itemDatas = {{EtherShard, shards}};
    // Orla's condition asks for the shards again, although reaching step 2 required them. Collect
    // checks them only when the player starts walking or has opened a chest, so they may have been
    // spent since then.
    script.On(Timing::QuestTalkCondition)
        .If(IsWith(Crystal))
        .And(IsAt(0))
        .Do(Execute::NpcTalkCondition, 1)
        .If(IsWith(Orla))
        .And(IsAt(2))
        .And(HasItem(EtherShard, shards))
        .Do(Execute::NpcTalkCondition, 1);
    // As in AddBellInTheWood, the object's part ends the event, and what follows Always belongs to
    // the person who receives the player, here Orla.
    script.On(Timing::Talk).If(IsWith(Crystal)).Do(Execute::CutScene, CrystalSang).Do(Execute::FadeIn, 600);
    GoOn(script, SongOfTheCrystals, 1).End().Always().As(Text("オルラ", "Orla"));
    FinishWith(CheckBag(script, SongOfTheCrystals), SongWasWhole, SongOfTheCrystals);
}

// Lise takes the fluff as the cost of the reward. The one constant therefore feeds the cost, the
// collecting step, the delivery step and the talk condition; if they differed, a player could
// reach the end without being able to pay.
void AddDandelionCoat(Tables& tables) {
    constexpr std::int32_t fluff = 4;
    QuestRewardData reward = MakeReward(150, 40, {{StrawHat, 1}, {Linen, 2}});
    // The three cost lists are parallel, like the item lists of a reward: four tufts of level 1.
    reward.costItemIds = {DandelionFluff};
    reward.costItemLevels = {1};
    reward.costItemNums = {fluff};
    AddQuest(tables, DandelionCoat, QuestCategory::Sub, 5, Text("綿毛の上着", "A coat of fluff"),
             Text("リーゼの新作に、フワリンの綿毛が足りない。", "Lise's new coat still needs some Puffling fluff."),
             std::move(reward));
    AddStep(tables, DandelionCoat, -1, Text("リーゼが型紙とにらめっこ。", "Lise frowns at a pattern."), Village, Lise);

    Script script(tables, ScriptOf::Quest, DandelionCoat, Text("リーゼ", "Lise"));
    // No thief is given, so no kills are counted, and fluff that the player already owns is
    // enough.
    Collect(script,
            AddStep(tables, DandelionCoat, 0,
                    Text("草原の敷物のそばで、フワリンの綿毛を集めよう。",
                         "Collect Puffling fluff around the picnic rug in the meadow."),
                    Meadow, 0),
            pufflings, DandelionFluff, fluff);
    AddStep(tables, DandelionCoat, 1, Text("綿毛をリーゼに届けよう。", "Take the fluff to Lise."), Village, Lise)
        .itemDatas = {{DandelionFluff, fluff}};
    // There's no check of the step, only of the fluff. Lise therefore accepts it as soon as the
    // player has four tufts, even if Collect hasn't yet moved the quest from step 0 to 1.
    script.On(Timing::QuestTalkCondition)
        .If(IsWith(Lise))
        .And(HasItem(DandelionFluff, fluff))
        .Do(Execute::NpcTalkCondition, 1);
    CheckBag(script.On(Timing::Talk), DandelionCoat, Tailor)
        .Tell(Text("なんて軽いの！ これなら、着たまま飛べそうね。\n……飛ばないでね？ はい、お礼の帽子！",
                   "So light! You could fly in a coat like this.\n...Please don't. And here's a hat for you!"));
    Finish(script, DandelionCoat);
}

// No items are collected: the flag exists only as the step number. Talking to Lise moves the quest
// from 0 to 1, and talking to Finn at step 1 ends it.
void AddFlagForFinn(Tables& tables) {
    QuestData& quest =
        AddQuest(tables, FlagForFinn, QuestCategory::Sub, 6, Text("フィンの旗", "A flag for Finn"),
                 Text("いつか乗る舟のために、まず旗から。", "Finn has no boat yet. But he'll need a flag for it."),
                 MakeReward(100, 60, {{FinnsMap, 1}, {PeppermintDrops, 3}}));
    // Both quests must be complete, as And joins the second to the first. FindErrand lists the
    // same two for the dialogue, so change both places together.
    quest.needClearQuestIds = {WarmBread, DandelionCoat};
    quest.needClearQuestLogicalOperators = {QuestLogicalOperator::None, QuestLogicalOperator::And};
    AddStep(tables, FlagForFinn, -1,
            Text("ミナとリーゼを手伝うと、\nフィンが話してくれる。", "Help Mina and Lise, and Finn will tell you."),
            Village, Finn);
    AddStep(tables, FlagForFinn, 0, Text("リーゼにきれいな布を頼もう。", "Ask Lise for a nice piece of cloth."),
            Village, Lise);
    AddStep(tables, FlagForFinn, 1, Text("フィンに旗を渡そう。", "Give Finn his flag."), Village, Finn);

    Script script(tables, ScriptOf::Quest, FlagForFinn);
    script.On(Timing::QuestTalkCondition)
        .If(IsWith(Lise))
        .And(IsAt(0))
        .Do(Execute::NpcTalkCondition, 1)
        .If(IsWith(Finn))
        .And(IsAt(1))
        .Do(Execute::NpcTalkCondition, 1);
    // The speaker is set before each part: Lise speaks only under her condition, and Finn speaks
    // after the End that closes her part.
    script.On(Timing::Talk)
        .As(Text("リーゼ", "Lise"))
        .If(IsWith(Lise))
        .Tell(Text("提督さんの旗ですって？ それは一大事！\n綿毛の上着の残りで、魚のもようを縫いましょう。",
                   "A flag for an admiral? That comes first!\nI've some fluff left. It'll make a fine fish."));
    GoOn(script, FlagForFinn, 1).End().Always();
    CheckBag(script.As(Text("フィン", "Finn")), FlagForFinn)
        .Tell(Text("わあ、魚だ！ きょうから、この棒は舟だよ。\nはい、船長の地図。宝物は、はんぶんこね！",
                   "Wow, a fish! Now this stick is a boat.\nHere's the captain's map. We'll share the treasure!"));
    Finish(script, FlagForFinn);
}

// Counts victories rather than defeated monsters, so it uses AddSubCount and BattleCount where the
// hunts use AddKillNum and KillCount.
void AddGuardsRule(Tables& tables) {
    constexpr std::int32_t battles = 3;
    AddQuest(tables, GuardsRule, QuestCategory::Job, 7, Text("見張りの心得", "The rule of the guard"),
             Text("三度勝って、三度あやまる。それがアルドの流儀。",
                  "Win three times, and say sorry three times. Aldo's way."),
             MakeReward(120, 300, {{Whetstone, 3}}));
    AddStep(tables, GuardsRule, -1, Text("アルドが見習いを探している。", "Aldo is looking for an apprentice."), Meadow,
            Aldo);
    QuestProgressData& practice = AddStep(
        tables, GuardsRule, 0,
        Text("草原の敷物のそばで、戦闘に勝とう。", "Win battles around the picnic rug in the meadow."), Meadow, 0);
    // Only the navigation points here. The battle event below doesn't check the place, so a
    // victory elsewhere counts too. DandelionCoat uses the same position, so one trip can serve
    // both quests.
    LeadTo(practice, pufflings);
    practice.subCountDatas = {{QuestProgressSubCountTarget::BattleCount, 0, battles}};
    AddStep(tables, GuardsRule, 1, Text("アルドに報告しよう。", "Report to Aldo."), Meadow, Aldo);

    Script script(tables, ScriptOf::Quest, GuardsRule, Text("アルド", "Aldo"));
    // Adds one for each victory and then compares, so the third victory itself leads on to Aldo.
    script.On(Timing::BattleAfterResultRequest)
        .If(IsAt(0))
        .And(HasWon())
        .Do(Execute::AddSubCount, 0, 1)
        .If(IsAt(0))
        .And(HasCounted(battles));
    GoOn(script, GuardsRule, 1);
    script.On(Timing::QuestTalkCondition).If(IsWith(Aldo)).And(IsAt(1)).Do(Execute::NpcTalkCondition, 1);
    CheckBag(script.On(Timing::Talk), GuardsRule)
        .Tell(Text("三度勝って、三度あやまった。いい見張りだ。\nあと三十年で、パンを届けてもらえるぞ。",
                   "Three wins, and three apologies. A fine guard.\nIn thirty years they'll bring you bread, too."));
    Finish(script, GuardsRule);
}

// The quest can be done again, which takes the Daily charge type on the reward and the Repeat flag
// on the quest. FindErrand has a matching `enough` line for a player who has already had the
// reward.
void AddMorningPost(Tables& tables) {
    QuestRewardData reward = MakeReward(100, 50, {{MintTea, 1}, {Parcel, 1}});
    reward.chargeType = QuestRewardChargeType::Daily;
    AddQuest(tables, MorningPost, QuestCategory::Daily, 8, Text("朝の便", "The morning post"),
             Text("レンの手紙を、ヘイゼルに届けよう。毎日、一通だけ。",
                  "Take a letter from Wren to Hazel. There's one every day."),
             std::move(reward))
        .flags |= Flags(QuestFlag::Repeat);
    AddStep(tables, MorningPost, -1,
            Text("レンのかばんから、手紙がはみ出している。", "Wren's bag is bursting with letters."), Village, Wren);
    AddStep(tables, MorningPost, 0, Text("ヘイゼルに手紙を届けよう。", "Take the letter to Hazel."), Village, Hazel);

    Script script(tables, ScriptOf::Quest, MorningPost, Text("ヘイゼル", "Hazel"));
    // No step is checked, because step 0 is the only one after accepting.
    script.On(Timing::QuestTalkCondition).If(IsWith(Hazel)).Do(Execute::NpcTalkCondition, 1);
    CheckBag(script.On(Timing::Talk), MorningPost, Herbs)
        .Tell(Text("まあ、また妹から。「元気？」とだけ書いてあります。\nわたしの返事も、いつも「元気」なんですよ。",
                   "From my sister again. She writes \"How are you?\"\nAnd I always write \"Fine.\""));
    Finish(script, MorningPost);
}

// Adds the quest that is offered automatically during the given calendar year.
void AddSongOfTheYear(Tables& tables, std::int32_t year) {
    // The number shifts both the ID and the position argument: 2026 gives SongOfTheYear + 1 and
    // 21, and 2035 gives SongOfTheYear + 10 and 30. The IDs in between must stay free, as
    // AddTables throws if two quests share one.
    const std::int32_t number = year - 2025, id = SongOfTheYear + number;
    IntervalQuestEventData& row = Add(*tables.masterIntervalQuestEventData, id);
    // From the first to the last second of the year, so the periods of two years neither overlap
    // nor leave out a day.
    row.startTimeIntervalString = std::to_string(year) + "/01/01 00:00:00";
    row.endTimeIntervalString = std::to_string(year) + "/12/31 23:59:59";
    QuestRewardData reward = MakeReward(200, 100, {{MoonCocoa, 2}, {MoonbellPetal, 1}});
    reward.rewardGem = 10;
    // The title is a temporary string that is gone after this statement, so its pointer must not
    // be kept. The intervalId at the end ties the quest to the period added above; the two share
    // one ID.
    AddQuest(tables, id, QuestCategory::Event, 20 + number,
             (Text("ニルスの歌　", "Nils' song of ") + std::to_string(year)).c_str(),
             Text("ニルスの新曲に、足りない音を探そう。毎年、一曲。",
                  "Nils writes a song each year. Help him find the last notes."),
             std::move(reward))
        .intervalId = id;
    // There's no step -1, since no villager has to be asked for this quest.
    AddStep(tables, id, 0, Text("井戸の音を聞こう。", "Listen to the well."), Village, Well);
    AddStep(tables, id, 1, Text("草原で、月鈴草の音を聞こう。", "Listen to the moonbells in the meadow."), Meadow,
            Moonbell);
    AddStep(tables, id, 2, Text("ニルスに歌って聞かせよう。", "Sing it to Nils."), Village, Nils);

    Script script(tables, ScriptOf::Quest, id);
    script.On(Timing::QuestTalkCondition)
        .If(IsWith(Well))
        .And(IsAt(0))
        .Do(Execute::NpcTalkCondition, 1)
        .If(IsWith(Moonbell))
        .And(IsAt(1))
        .Do(Execute::NpcTalkCondition, 2) // takes precedence over LampOnThePier
        .If(IsWith(Nils))
        .And(IsAt(2))
        .Do(Execute::NpcTalkCondition, 1);
    // Well and moonbell each say their line, move the quest on by one step and end the event. Only
    // the talk with Nils gets as far as the ending.
    script.On(Timing::Talk).If(IsWith(Well)).Tell(Text("ぽちゃん。……低い「ソ」だ。", "Plop. ...That was a low G."));
    GoOn(script, id, 1)
        .End()
        .If(IsWith(Moonbell))
        .Tell(Text("りん。……高い「ミ」。もうひとつ、りん。", "Ding. ...A high E. And once more: ding."));
    GoOn(script, id, 2).End().Always();
    CheckBag(script.As(Text("ニルス", "Nils")), id)
        .Tell(Text("ぽちゃん、りん、りん……それだ！ 名曲だ！\n来年には、忘れているだろうがね。",
                   "Plop, ding, ding... That's it! A masterpiece!\nI'll have forgotten it by next year."));
    Finish(script, id);
}

// The dialogue and conditions of a villager's request.
struct Errand {
    // The key by which FindErrand looks up the entry.
    std::int32_t quest;
    const char* request;                    // shown as a prompt
    const char* thanks;                     // after accepting; null if a cutscene replaces it
    const char* reminder;                   // while the quest is in progress
    // Unused places stay 0, which OfferStory skips. More than two required quests need a larger
    // array.
    std::array<std::int32_t, 2> after = {}; // required quests
    // Setting it also changes how OfferStory decides on an offer: by whether the reward is still
    // available, not by whether the quest is complete.
    const char* enough = nullptr;           // said when a repeatable quest isn't available yet
    // The default value means that there's no cutscene.
    Cutscene scene = {};                    // shown after accepting
};

// The list is built anew on each call, because Text picks the language at that moment. AddTables
// makes the Japanese tables first and then the English ones, so a static list would keep the
// Japanese lines for both.
Errand FindErrand(std::int32_t quest) {
    const Errand errands[] = {
        {BellInTheWood,
         Text("霧の夜は、森の鈴をたよりに帰るんだ。それが、\nこのごろ鳴らない。見てきてくれるか？",
              "In fog I steer by a bell in the forest. It has\nstopped ringing. Would you see why?"),
         nullptr,
         Text("森は、草原の北だ。", "The forest is north of the meadow."),
         {},
         nullptr,
         AskedForBell},
        {SongOfTheCrystals,
         Text("しっ、聞こえるかい？ 森の鈴に、だれかが\n洞くつの奥から歌で答えているよ。たどってみるかい？",
              "Shh! Something answers the bell with a song, from deep\ninside the cave. Would you follow it?"),
         nullptr,
         Text("水晶とコウモリに、\nたずねてごらん。", "Ask the crystal, then ask the bats."),
         {BellInTheWood},
         nullptr,
         AskedForSong},
        {DandelionCoat,
         Text("空気みたいに軽い上着を縫いたいの！\nフワリンの綿毛を四つ、集めてきてくれない？",
              "I want to sew a coat as light as air!\nWould you bring me four tufts of Puffling fluff?"),
         Text("ふわふわの、お願いね！", "The fluffy ones, please!"),
         Text("綿毛を四つ、お願いね！", "Four tufts, please!")},
        {FlagForFinn,
         Text("ぼくの舟には、旗がいるんだ。……舟はまだないけど！\nリーゼにたのんでくれる？",
              "My boat needs a flag! I don't have a boat yet.\nCan you ask Lise for one?"),
         Text("やったあ！", "Hooray!"),
         Text("旗、まだかなあ。", "Is my flag done yet?"),
         {WarmBread, DandelionCoat}},
        {GuardsRule,
         Text("見張りの心得を教えよう。三度勝って、三度あやまる。\nやってみるか？",
              "A guard wins three times, and says sorry each time.\nDo you want to try?"),
         Text("では、行ってこい。", "Off you go, then."), Text("あやまるのを忘れずに。", "Don't forget to say sorry.")},
        {MorningPost,
         Text("助かる！ きょうは足が四本ほしいくらいなんだ。\nこの手紙をヘイゼルに届けてくれる？",
              "I need four legs today!\nWould you take this letter to Hazel?"),
         Text("話が早いね！", "That was quick!"),
         Text("手紙は、ヘイゼルへ！", "The letter is for Hazel!"),
         {},
         Text("きょうの便は、もう出たよ！", "Today's post has already gone!")},
    };
    // The quest must be one of those listed, as there's no entry to fall back on. The result is a
    // copy, since the list ends with this call.
    return *std::ranges::find(errands, quest, &Errand::quest);
}

} // namespace

// Appends the whole exchange to the caller's event. The order matters: first a quest in progress,
// then one that can't be offered, and last the question itself. The earlier cases end the event,
// so a player with a running quest gets a reminder and isn't asked again.
void OfferStory(Script& script, std::int32_t quest) {
    const Errand errand = FindErrand(quest);
    // If the player already has the reward, completes the quest without checking the required items, which may be
    // spent.
    script.If(IsOffered(quest))
        .Do(Execute::CanGetQuestReward, quest)
        .If(IsOffered(quest))
        .And(IsReward(RewardAnswer::AlreadyRewarded))
        .Do(Execute::QuestSetComplete, quest);
    // Checks again whether the quest is in progress, because the lines above may just have
    // completed it. In that case the reminder is skipped.
    script.If(IsOffered(quest)).Say(errand.reminder).Do(Execute::SetNavigate, quest).End().Always();
    // A repeatable quest may have been completed on an earlier day, so completion says nothing
    // about today. The reward is queried instead, and Always then drops the condition, so the
    // question follows for everybody left. Other quests are offered only until they're complete.
    if (errand.enough)
        script.Do(Execute::CanGetQuestReward, quest)
            .If(IsReward(RewardAnswer::AlreadyRewarded))
            .Say(errand.enough)
            .End()
            .Always();
    else
        script.If(IsNotComplete(quest));
    // Each required quest narrows the condition opened above. FlagForFinn adds two of them,
    // WarmBread and DandelionCoat, while GuardsRule adds none.
    for (const std::int32_t before : errand.after)
        if (before != 0)
            script.And(IsComplete(before));
    script.Ask(errand.request).If(IsYes());
    if (errand.scene != Cutscene{})
        script.Do(Execute::CutScene, errand.scene).Do(Execute::FadeIn, 600);
    // Accepts the quest before navigating to it, so that there's a current step to lead to.
    script.Do(Execute::QuestSetOffer, quest).Do(Execute::SetNavigate, quest);
    if (errand.thanks)
        script.Say(errand.thanks);
    // Either answer ends the event here. Whatever the caller adds afterwards, such as small talk,
    // is therefore for players who weren't asked, and Always frees it from the conditions above.
    script.End()
        .If(IsAnswer(1)) // the player has answered No
        .End()
        .Always();
}

void AddStories(Tables& tables) {
    AddBellInTheWood(tables);
    AddSongOfTheCrystals(tables);
    AddDandelionCoat(tables);
    AddFlagForFinn(tables);
    AddGuardsRule(tables);
    AddMorningPost(tables);
    // Adds ten quests, for 2026 up to and including 2035. Each has its own period, so no more than
    // one is offered at a time.
    for (std::int32_t year = 2026; year < 2036; ++year)
        AddSongOfTheYear(tables, year);
}

} // namespace world
