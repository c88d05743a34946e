// The quests that unlock jobs, each with a villager as its teacher.

#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "world/tables/Ids.h"
#include "world/tables/Quests.h"
#include "world/tables/Script.h"

namespace world {
namespace {

using namespace game;
using Execute = ScriptEventExecuteType;

// The person and map become the goal of the quest's step 0. The same person is tested in the talk
// condition, so the journal and the script always point to one villager.
struct Teacher {
    std::int32_t person, map;
    const char* name;
};

// The greeting and the farewell are told one after the other in a single conversation. Only the
// description passes through BreakLines; the lines of the teacher carry their own line breaks.
struct LessonText {
    const char *title, *description, *journal; // texts of the quest
    const char *greeting, *farewell;           // lines of the teacher
};

// The lessons count up from here in the order of the calls in AddJobLessons, so the six of them
// take bits 41 to 46. The quests in JobWeapons.cpp count from 200.
constexpr std::int32_t firstLessonBit = 41; // first bit of these quests in the completion flags

// Returns the first step of the quest. Some teachers require level 3, which the game server checks, too.
const char* GetFirstStep(JobLesson id) {
    // This only picks the text of the journal. The level itself isn't tested in this function or
    // in the lesson's script.
    const bool needsPractice = id == SongLesson || id == ShieldLesson;
    return needsPractice ? Text("レベル3になったら、アルドに聞こう。", "Ask Aldo once you are level 3.")
                         : Text("アルドにジョブのことを聞こう。", "Ask Aldo about other jobs.");
}

// The lesson's ID serves as the ID of the quest, its scenario, its reward, its steps and its
// script. That shared number is what ties the records together, so it must be the same in each
// call below.
void AddLesson(Tables& tables, JobLesson id, std::int32_t clearBit, const Teacher& teacher, std::int32_t tool,
               const LessonText& text) {
    QuestData& quest = Add(*tables.masterQuestData, id,
                           {.messageName = Script::GetMessageName(ScriptOf::Quest, id),
                            .questCategory = QuestCategory::Job,
                            .questTitleName = text.title,
                            .questDescription = BreakLines(text.description, descriptionWidth, descriptionLines),
                            .clearBitNum = clearBit,
                            .scenarioId = id,
                            .flags = Flags(QuestFlag::Cancel),
                            .questRewardId = id});
    // The first lesson must stay out of this branch, as it would otherwise wait for its own
    // completion.
    if (id != SwordLesson) { // all other lessons require the first one
        // Both lists get one entry, an operator for each required quest. With a single quest there
        // is nothing to combine, hence None.
        quest.needClearQuestIds = {SwordLesson};
        quest.needClearQuestLogicalOperators = {QuestLogicalOperator::None};
    }
    // The four item lists run in parallel: entry 0 is one tool, entry 1 is three ether shards.
    // Another reward item needs an entry in each of them.
    Add(*tables.masterQuestRewardData, id,
        {.maxCharge = 1,
         .rewardGold = 120,
         .rewardExp = 10,
         .rewardItemIds = {tool, EtherShard},
         .rewardItemLevels = {0, 0},
         .rewardItemLimitBreaks = {0, 0},
         .rewardItemNums = {1, 3}});
    // Step -1 comes before the teacher's step and leads to Aldo for each lesson, because the texts
    // of GetFirstStep name him. Step 0 then leads to the teacher.
    AddStep(tables, id, -1, GetFirstStep(id), Meadow, Aldo);
    AddStep(tables, id, 0, text.journal, teacher.map, teacher.person);

    Script script(tables, ScriptOf::Quest, id, teacher.name);
    script.On(ScriptEventTiming::QuestTalkCondition).If(IsWith(teacher.person)).Do(Execute::NpcTalkCondition, 1);
    // The check of the bag precedes the teacher's lines, and Finish follows once both have been
    // told.
    CheckBag(script.On(ScriptEventTiming::Talk), id).Tell(text.greeting).Tell(text.farewell);
    Finish(script, id);
}

} // namespace

void AddJobLessons(Tables& tables) {
    // Each call below takes the current bit and moves on to the next. A lesson inserted in the
    // middle or moved would shift the bits of those after it, so new ones belong at the end.
    std::int32_t bit = firstLessonBit;
    // Takes bit 41 and is the one lesson without a required quest.
    AddLesson(tables, SwordLesson, bit++, {Garrick, Village, Text("ガリック", "Garrick")}, WoodenSword,
              {Text("剣のにぎりかた", "How to hold a sword"),
               Text("鍛冶屋のガリックに、剣のことを教わろう。", "Garrick the smith knows all about swords."),
               Text("村の鍛冶屋、ガリックと話そう。", "Talk to Garrick, the village smith."),
               Text("……剣か。持ってみろ。ちがう、それは刃だ。\nそう、そっちをにぎる。",
                    "...A sword? Hold this. No, that's the blade.\nYes. The other end."),
               Text("足をひらけ。息をはけ。……悪くない。\nきょうから戦士を名のっていい。アルドに言えば、なれる。",
                    "Feet apart. Breathe out. ...Not bad.\nCall yourself a warrior. Aldo will see to it.")});
    // The willow rod is also the tool of the magic lesson, so a player who finishes both is
    // rewarded with two.
    AddLesson(tables, HealingLesson, bit++, {Hazel, Village, Text("ヘイゼル", "Hazel")}, WillowRod,
              {Text("いたいの、とんでいけ", "Kiss it better"),
               Text("薬草師のヘイゼルに、癒しの手ほどきを受けよう。", "Hazel the herbalist teaches how to heal."),
               Text("村の薬草師、ヘイゼルと話そう。", "Talk to Hazel, the village herbalist."),
               Text("まず、相手の話を聞くこと。\n次に、うなずくこと。傷はそのあとです。",
                    "First you listen. Then you nod.\nOnly then do you look at the wound."),
               Text("はい、この杖を。ヤナギは、よくしなるでしょう？\n癒し手の手も、そうでありますように。",
                    "Take this rod. See how the willow bends?\nMay a healer's hands do the same.")});
    AddLesson(tables, MagicLesson, bit++, {Orla, Village, Text("オルラ", "Orla")}, WillowRod,
              {Text("火への、ていねいな頼みかた", "Asking a fire nicely"),
               Text("オルラは、あかりの火と話ができるらしい。", "They say that Orla talks to the flame in her lamp."),
               Text("湖へ続く道で、オルラと話そう。", "Talk to Orla, on the path to the lake."),
               Text("火はね、命令されるのがきらいなんだよ。\n「どうぞ」と「ありがとう」。それで、たいてい燃える。",
                    "A fire doesn't like being told what to do.\nSay please and thank you, and it usually burns."),
               Text("ほら、ついた。水も土も、おなじことさ。\nあんたはもう、りっぱな魔道士だよ。",
                    "There, it's lit! Water and earth are the same.\nYou are quite a magician already.")});
    AddLesson(tables, BowLesson, bit++, {Wren, Village, Text("レン", "Wren")}, ShortBow,
              {Text("いちばん速い手紙", "The fastest letter"),
               Text("配達人のレンは、川むこうへ矢で手紙を届ける。", "Wren sends letters across the river by arrow."),
               Text("ふるさとの石のそばで、レンと話そう。", "Talk to Wren, beside the home stone."),
               Text("橋がないとき、どうするかって？ 弓だよ！\n手紙を結んで、ひゅっ、と。",
                    "No bridge? Then I use my bow!\nTie the letter on, and off it goes."),
               Text("あの屋根の、風見鶏のしっぽ。……当たった！\n弓使いの目だね。はい、この弓はきみの。",
                    "See the tail of that weathercock? ...You hit it!\nAn archer's eye. Here, this bow is yours.")});
    // One of the two lessons whose first step mentions level 3. Its tool is a hat, as the reward
    // takes the ID of an item and not just that of a weapon.
    AddLesson(tables, SongLesson, bit++, {Nils, Village, Text("ニルス", "Nils")}, FeltHat,
              {Text("三十年まえの一曲", "A song from long ago"),
               Text("吟遊詩人のニルスに、人をはげます歌を習おう。", "Nils the bard knows songs that lift people up."),
               Text("古い木の下で、ニルスと話そう。", "Talk to Nils, under the old tree."),
               Text("歌は、うまくなくてもいい。\nとなりの人の足が、拍子をとればね。",
                    "A song needn't be good, my friend.\nIt only has to get the next person's foot tapping."),
               Text("おや、わたしの足が動いている。合格だよ。\nこの帽子をあげよう。歌のあとは、さかさにするんだ。",
                    "Look, my foot is tapping. You've passed.\nTake this hat. After a song, turn it over.")});
    // Aldo is the teacher here, so step -1 and step 0 both lead to him in the meadow.
    AddLesson(tables, ShieldLesson, bit++, {Aldo, Meadow, Text("アルド", "Aldo")}, PotLid,
              {Text("半歩まえに立つ", "Half a step ahead"),
               Text("見張りのアルドに、人を守るこつを聞こう。", "Aldo the guard knows how to protect people."),
               Text("草原の入口で、アルドと話そう。", "Talk to Aldo, where the meadow begins."),
               Text("守るのに、力はいらん。\n半歩だけ、まえに立て。それで、うしろは笑っていられる。",
                    "You don't have to be strong to protect people.\nStand half a step ahead, and they can smile."),
               Text("いい背中だ。これを持っていけ。\n鍋のふただが、おれはこれで熊を止めた。",
                    "A good, broad back. Take this along.\nIt's a pot lid, but it has stopped a bear.")});
}

} // namespace world
