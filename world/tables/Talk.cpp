// Stamps and gestures of players, and the automatic lines of their partner.

#include "data/master/partner/MasterPartnerActionData.h"
#include "data/master/partner/MasterPartnerActionTalkData.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/master/social/MasterEmotionScriptData.h"
#include "data/master/social/MasterStampData.h"
#include "data/master/social/MasterTipsData.h"
#include "world/tables/Ids.h"
#include "world/tables/Tables.h"

namespace world {
namespace {

using namespace game;
using Trigger = PartnerActionTrigger;

// These have to match the row positions in `AddEmotions`, which numbers its gestures from 1: "Bow"
// is the second row, so 2, and "Stretch" the ninth, so 9. A gesture inserted in the middle shifts
// the later IDs, and the partner would then make the wrong gestures. Add new ones at the end.
constexpr std::int32_t bow = 2, nod = 3, clap = 5, rejoice = 6, cheer = 7, ponder = 8, stretch = 9; // IDs of emotions

// Adds the script that goes with a gesture, under the gesture's own ID. Effect and sound get the
// same time, 0.4, so that they start together; the play time of 2 leaves room for both.
void AddEmotionScript(Tables& tables, std::int32_t id, const char* effect, std::int32_t sound) {
    using Type = EmotionScriptExecuteType;
    constexpr float time = 0.4f, length = 2;
    constexpr std::int32_t hips = 3, number = 1;
    Add(*tables.masterEmotionScriptData, id,
        {.executeDatas = {
             {Type::PlayTime, {length}},
             {Type::PlayEffectTrace, {time, std::string(effect), hips, 0.f, 0.f, 0.f, 0.f, 0.f, 0.f, 1.f, number}},
             {Type::PlaySE, {time, sound, 0.f}}}});
}

void AddEmotions(Tables& tables) {
    // `effect` and `sound` come last and have defaults, so gestures without a script simply omit
    // them.
    const struct {
        const char *name, *icon, *command;
        std::int32_t group;
        const char* effect = nullptr; // an effect around the body
        std::int32_t sound = 0;
    } emotions[] = {{Text("手をふる", "Wave"), "wave", "/wave", 10157},
                    {Text("おじぎ", "Bow"), "bow", "/bow", 10162},
                    {Text("うなずく", "Nod"), "nod", "/yes", 10151},
                    {Text("首をふる", "Shake your head"), "deny", "/no", 10152},
                    {Text("拍手", "Clap"), "clap", "/clap", 10153},
                    {Text("大よろこび", "Rejoice"), "rejoice", "/happy", 10159, "field_lvup_2", 2104},
                    {Text("応援", "Cheer"), "cheer", "/cheer", 10176, "field_lvup_1", 1103},
                    {Text("考える", "Ponder"), "ponder", "/think", 10154},
                    {Text("のび", "Stretch"), "stretch", "/stretch", 10156},
                    {Text("泣く", "Weep"), "weep", "/cry", 10155}};
    // The ID is counted along with the rows and isn't written in them, so the order of the array
    // decides it.
    for (std::int32_t id = 1; const auto& [name, icon, command, group, effect, sound] : emotions) {
        // The script has the same ID as the gesture, and 0 stands for no script. "Rejoice" is row
        // 6 and has an effect, so it refers to script 6; "Bow" gets 0.
        Add(*tables.masterEmotionData, id,
            {.emotionName = name,
             .iconFileName = std::string("emotion_") + icon,
             .animGroupId = group,
             .command = command,
             .emotionScriptId = effect ? id : 0});
        // Tests the same condition as `emotionScriptId` above, so that a gesture doesn't refer to
        // a script without a row.
        if (effect)
            AddEmotionScript(tables, id, effect, sound);
        ++id;
    }
}

void AddStampRows(Tables& tables) {
    const char* const commands[] = {"hello", "thanks", "welldone", "ok", "sorry", "yay", "wow", "go", "night", "help"};
    // ID, file name and command all follow from the position: "welldone" is third, so it becomes
    // stamp 3 with the file "stamp_3" and the command "/welldone". The ten entries take the IDs 1
    // to 10. `AddWebShop` uses 11 for the stamp it sells, and `Add` accepts duplicate IDs, so an
    // eleventh entry here would collide with it.
    for (std::int32_t id = 1; const char* command : commands) {
        Add(*tables.masterStampData, id,
            {.category = 1, .fileName = "stamp_" + std::to_string(id), .command = std::string("/") + command});
        ++id;
    }
}

// The same line as a female and as a male partner says it.
struct PartnerLine {
    // Deliberately not `explicit`: the result of `Text` can be passed wherever a line is expected,
    // and both partners then say the same.
    PartnerLine(const char* text) : female(text), male(text) {}
    // For lines whose Japanese differs by speaker, for example in the word for "I". In English,
    // both get the same text.
    PartnerLine(const char* japaneseFemale, const char* japaneseMale, const char* english)
        : female(Text(japaneseFemale, english)), male(Text(japaneseMale, english)) {}

    // Plain pointers, so the texts have to outlive this object. `AddLine` copies them into the
    // table.
    const char *female, *male;
};

// Builds the partner's behaviour from three linked tables: action rows say when something happens,
// speak rows hold the words, and talk rows hold questions with their answers. The order of the
// calls is the order of the rows and therefore their priority, so lines for special cases have to
// be added before general ones with the same trigger.
class Partner {
public:
    explicit Partner(Tables& tables) : _tables(tables) {}

    // Adds a line with a probability in thousandths. Rows are evaluated in their order.
    void Says(Trigger trigger, std::int32_t chance, const PartnerLine& line, std::int32_t emotion = 0) {
        // The returned row stays as it is: without conditions, the line depends on its trigger and
        // its probability alone.
        AddAction(trigger, chance, line, emotion);
    }
    // Keeps the partner silent during tutorials, where the teacher speaks. Call this first: its rows have no line, and
    // take precedence over all later rows.
    void ListensInLessons() {
        // `always` is a probability in thousandths, the other constants are condition IDs.
        constexpr std::int32_t always = 1000, isMap = 51, isQuestFrom = 95, isQuestUpTo = 96;
        // `conditions` and `values` belong together by index: the first value is the operand of
        // the first condition. No action type or ID is set, which makes the row silent.
        Add(*_tables.masterPartnerActionData, ++_action,
            {.trigger = Trigger::ChangeMap, .probability = always, .conditions = {isMap}, .values = {Orchard}});
        // Each series of lessons is matched by a range of quest IDs, from its first quest up to
        // 199 beyond it. Lessons added within that range are covered without a change here.
        for (const std::int32_t first : {FirstSteps, FirstPresent})
            Add(*_tables.masterPartnerActionData, ++_action,
                {.trigger = Trigger::QuestOffer,
                 .probability = always,
                 .conditions = {isQuestFrom, isQuestUpTo},
                 .values = {first, first + 199}});
    }
    // Adds a line that requires this level of favour.
    void SaysFriend(std::int32_t favorability, Trigger trigger, const PartnerLine& line, std::int32_t emotion) {
        // There is no parameter for the chance, as the line is certain once the favour is high
        // enough. Several such lines for one trigger must therefore be added from the highest
        // level to the lowest.
        constexpr std::int32_t always = 1000, isFavorability = 1; // a probability in thousandths; a condition ID
        // The reference points into the table's vector, and the next insertion may move the rows.
        // Set the conditions before anything else is added.
        PartnerActionData& action = AddAction(trigger, always, line, emotion);
        action.conditions[0] = isFavorability;
        action.values[0] = favorability;
    }
    // Adds a line for entering that map.
    void SaysAt(std::int32_t map, std::int32_t chance, const PartnerLine& line, std::int32_t emotion = 0) {
        constexpr std::int32_t isMap = 51; // ID of a condition
        // The condition on the map is what separates this from a plain `Says` with `ChangeMap`,
        // which would apply to every map.
        PartnerActionData& action = AddAction(Trigger::ChangeMap, chance, line, emotion);
        action.conditions[0] = isMap;
        action.values[0] = map;
    }
    // Adds a line for entering a map where one of the player's quests requires battles, until the player has won the
    // first.
    void SaysOfFights(std::int32_t quest, std::int32_t map, const char* text) {
        // `always` is a probability in thousandths, the other constants are condition IDs.
        constexpr std::int32_t always = 1000, isMap = 51, isOffered = 81, hasCounted = 83;
        PartnerActionData& action = AddAction(Trigger::ChangeMap, always, text, cheer);
        // Three conditions, matched by index with the three values below: the player enters this
        // map, has this quest, and has 0 wins counted for it. With the first win the count is no
        // longer 0, and the line stops.
        action.conditions = {isMap, isOffered, hasCounted};
        action.values = {map, quest, 0};
    }
    // Adds a line for the offer of a calendar quest. These quests are offered automatically, the first one as soon as a
    // new player arrives.
    void SaysOfSongs(const char* text, std::int32_t emotion) {
        // `always` is a probability in thousandths, the other constants are condition IDs.
        constexpr std::int32_t always = 1000, isQuestFrom = 95, isQuestUpTo = 96;
        PartnerActionData& action = AddAction(Trigger::QuestOffer, always, text, emotion);
        // A range again, so that one line serves the whole calendar: from `SongOfTheYear` up to 99
        // IDs after it.
        action.conditions = {isQuestFrom, isQuestUpTo};
        action.values = {SongOfTheYear, SongOfTheYear + 99};
    }

    // Adds a line for the start or the end of a quest.
    void SaysOfQuest(Trigger trigger, std::int32_t quest, const char* text, std::int32_t emotion) {
        constexpr std::int32_t always = 1000, isQuest = 94; // a probability in thousandths; a condition ID
        // The same condition works for `QuestOffer` and `QuestComplete`, since both concern a
        // quest; the caller picks the moment by the trigger.
        PartnerActionData& action = AddAction(trigger, always, text, emotion);
        action.conditions[0] = isQuest;
        action.values[0] = quest;
    }

    // `text` is what the player can choose, and `reply` what the partner says then. Only the reply
    // goes through `AddLine` and is broken into lines, so keep `text` short.
    struct Answer {
        const char* text;
        PartnerLine reply;
        std::int32_t action = 0; // 2 opens the world map, 3 the status, 4 takes a photo
    };
    // Adds a question that the partner may ask in talk mode. It takes one action row, one talk row
    // with the choices, and a speak row each for the question and the replies.
    void Asks(std::int32_t chance, const char* text, std::initializer_list<Answer> answers) {
        // The question gets its line before its replies do. The action's ID is kept because the
        // talk row is stored under it, too: every question has its own action, so talk IDs can't
        // clash.
        const std::int32_t speak = AddLine(text, 0), id = ++_action;
        // Action type 2 makes `actionId` refer to a talk row, here the one with the same ID. In
        // `AddAction`, type 1 makes it refer to a speak row.
        Add(*_tables.masterPartnerActionData, id,
            {.trigger = Trigger::NaviTalkMode, .actionType = 2, .actionId = id, .probability = chance});
        PartnerActionTalkData step{.actionId = id, .speakId = speak};
        for (const Answer& answer : answers)
            step.choices.push_back(
                {.choice = answer.text, .action = answer.action, .speakId = AddLine(answer.reply, 0)});
        // Added last, as the row is moved into the table and has to have all its choices by then.
        Add(*_tables.masterPartnerTalkData, id, std::move(step));
    }

private:
    PartnerActionData& AddAction(Trigger trigger, std::int32_t chance, const PartnerLine& line, std::int32_t emotion) {
        const std::int32_t speak = AddLine(line, emotion);
        return Add(*_tables.masterPartnerActionData, ++_action,
                   {.trigger = trigger, .actionType = 1, .actionId = speak, .probability = chance});
    }
    // Returns the ID of the new line. Both versions have to fit into the speech balloon, three
    // lines of `balloonWidth`, even if they are the same text.
    std::int32_t AddLine(const PartnerLine& line, std::int32_t emotion) {
        Add(*_tables.masterPartnerSpeakData, ++_line,
            {.maleMsg = BreakLines(line.male, balloonWidth, 3),
             .femaleMsg = BreakLines(line.female, balloonWidth, 3),
             .emotionId = emotion});
        return _line;
    }

    Tables& _tables;
    // The last IDs used, raised before each row, so that IDs start at 1. A second `Partner` for
    // the same tables would start over and duplicate them; add all lines through one object.
    std::int32_t _line = 0, _action = 0;
};

void AddPartner(Tables& tables) {
    Partner partner(tables);
    partner.ListensInLessons();
    // The greetings show how chances add up when rows are tried in order: the first has 40%, the
    // second half of the remaining 60%, so 30%, and the third, with 1000, takes the last 30%. A
    // greeting added after it would never be reached.
    partner.Says(Trigger::Login, 400, Text("おかえり！ 待ってたよ。", "You're back! I've been waiting."), rejoice);
    partner.Says(Trigger::Login, 500, Text("きょうはどこへ行く？", "Where shall we go today?"));
    partner.Says(Trigger::Login, 1000, Text("いい風だね。\n出かけようか。", "Feel that wind?\nLet's be off!"));
    partner.Says(
        Trigger::TargetEnemy, 1000,
        Text("ぶつかると、戦いが始まるよ。\n準備はいい？", "Walk right into it, and the fight begins. Ready?"));
    // Has to precede the remark about the air in `Forest` below. Otherwise that remark would
    // replace the hint in a quarter of the visits, just when the player needs to know how to
    // fight.
    partner.SaysOfFights(BellInTheWood, Forest,
                         Text("カサネムにぶつかって！\nそれが戦いの合図だよ。",
                              "Walk right into a sleeping Capnap. That's how a fight begins!"));
    // The unary plus makes plain integers of both IDs, so that the braced list has a single
    // element type.
    for (const std::int32_t quest : {+LampOnThePier, +GuardsRule})
        partner.SaysOfFights(
            quest, Meadow, Text("魔物にぶつかると、\n戦いが始まるよ。", "Walk right into a monster to begin a fight."));
    partner.SaysAt(Forest, 250, {"わあ、空気がちがうね。", "へえ、空気がちがうね。", "Mm, the air is different here."});
    // In group content, no other character explains the task.
    partner.SaysAt(
        CupGate, 1000,
        Text("時間になったら、前に\n見える光に入ってね！", "When the clock runs out, step into the light ahead!"));
    partner.SaysAt(CupGround, 1000,
                   Text("相手チームより多く、\n魔物を倒そう！", "Let's beat more monsters than our rivals!"), cheer);
    partner.SaysAt(LanternPath, 1000,
                   Text("ちょうちんどろぼうだ！\n三組ともつかまえよう！",
                        "Lantern thieves! There are three gangs. Let's catch them all!"));
    partner.SaysAt(TeaCave, 1000,
                   Text("ロックじいは、洞くつの\nまんなかにいるよ。", "Old Quartz waits in the middle of the cave."));
    partner.SaysAt(
        PicnicMeadow, 1000,
        Text("まんなかでツユモチが\n踊ってる！ 行こう！", "Three Dewdrops dance in the middle. Go and join in!"));
    // One visit in five. No other line here is tied to `Cave`, so the partner is silent on the
    // rest.
    partner.SaysAt(Cave, 200, Text("帰り道は覚えてるからね。\n……たぶん。", "I know the way back. ...I think."), ponder);
    partner.Says(Trigger::Neglect, 500, Text("ふわあ……。\nちょっとひと休み？", "*yawn* ...Having a little rest?"),
                 stretch);
    partner.Says(Trigger::Neglect, 1000,
                 Text("しーっ。……いま、\n鈴の音がしなかった？", "Shh. ...Did you hear a bell just now?"));
    partner.SaysOfSongs(
        Text("クエストを見てみない？\nだれかが待ってるよ。", "Have a look at QUESTS! Somebody is waiting."), nod);
    partner.SaysOfQuest(Trigger::QuestOffer, LampOnThePier,
                        Text("鉄の剣と服があるよ。\nメニュー、キャラクター、\n「装備」で着がえて！",
                             "New sword and clothes! Tap MENU, Character, Gear."),
                        nod);
    // The general line comes after those for lessons, songs and `LampOnThePier`, which win for
    // their quests. Of the other offers, 70% get this line, and 30% pass without one.
    partner.Says(Trigger::QuestOffer, 700,
                 Text("まかせて！\nふたりなら、すぐだよ。", "We'll manage! It's quick work for two."), cheer);
    // The lines for single quests come first, the one for all quests last. As that one has a
    // probability of 1000, it would hide any line placed after it.
    const auto end = Trigger::QuestComplete;
    partner.SaysOfQuest(
        end, LampOnThePier,
        Text("やったね！\nトビンが話したそうだよ。", "We did it! ...Tobin looks as if he has something to tell us."),
        clap);
    partner.SaysOfQuest(end, BellInTheWood,
                        Text("やったね！\nオルラに聞いてみよう。", "We did it! ...Let's ask Orla who answered."), clap);
    partner.SaysOfQuest(end, SongOfTheCrystals,
                        Text("いいお話だったね。\n次は、だれを助けよう？", "What a tale! ...Who shall we help next?"),
                        clap);
    partner.Says(Trigger::QuestComplete, 1000,
                 Text("やったね！\nふたりなら、なんでもできるよ。", "We did it! What a team we are."), clap);
    partner.Says(Trigger::PlayerLevel, 1000, Text("強くなったね！", "You've grown stronger!"), clap);
    partner.Says(Trigger::GetItemHarvest, 300, Text("いいもの、見つけた！", "What a find!"));
    partner.Says(
        Trigger::GetItemDropChest, 400,
        {"わあ、宝物！\n見せて、見せて！", "おっ、宝物だ！\n見せて、見せて！", "What a treasure! Show me, show me!"});
    partner.Says(Trigger::ChangeEquipPlayer, 300, Text("似合ってる！", "That suits you!"), nod);
    // From the highest favour to the lowest: at 600, the partner complains about the full shelf;
    // at 250, that row fails and the next one applies; at 40, only the last line is left, which
    // has no condition. If the row for 100 came first, the one for 500 would never be reached.
    partner.SaysFriend(
        500, Trigger::PresentPartner,
        Text("また！？\nもう棚に置けないよ。\n……うれしいけど。", "Again?! My shelf is full. ...Not that I mind."),
        rejoice);
    partner.SaysFriend(100, Trigger::PresentPartner,
                       {"覚えててくれたんだ。\nこれ、好きなの。", "覚えててくれたんだ。\nこれ、好きなんだ。",
                        "You remembered! I love these."},
                       clap);
    partner.Says(Trigger::PresentPartner, 1000,
                 {"わたしに？\n……大事にするね。", "ぼくに？\n……大事にするよ。", "For me? ...I'll treasure it."}, bow);
    partner.Says(Trigger::NaviTouchPartner, 1000, Text("ん？ どうしたの？", "Hm? What is it?"));
    // The three questions share a trigger, so their chances depend on the order, too: 30% for this
    // one, 30% of the remaining 70%, or 21%, for the next, and 49% for the photo.
    partner.Asks(300, Text("湖と草原、どっちが好き？", "Which do you like better, the lake or the meadow?"),
                 {{Text("湖", "The lake"),
                   {"わたしも。\n水面が空みたいだもんね。", "ぼくも。\n水面が空みたいだよね。",
                    "Me too. It's like a second sky."}},
                  {Text("草原", "The meadow"),
                   Text("風の音がするから？\nわかるなあ。", "Because of the wind? I know what you mean.")}});
    // The 2 after the first reply opens the world map once the player has chosen it. The second
    // answer omits the number and just continues the talk.
    partner.Asks(300, Text("次は、どこへ行く？", "Where to next?"),
                 {{Text("地図を見よう", "Let's see the map"),
                   Text("はい、地図。\nさかさまだよ？", "Here. You're holding it upside down."), 2},
                  {Text("もう少しここに", "Let's stay a while"),
                   Text("うん。\n急がないのも、いいね。", "Yes. Let's not hurry.")}});
    partner.Asks(
        1000, Text("ねえ、ここで\n写真を撮らない？", "Shall we take a photo here?"),
        {{Text("撮ろう！", "Yes, let's!"), Text("もう少しこっち。\nはい、笑って！", "A little closer. Smile!"), 4},
         {Text("あとでね", "Later"), Text("約束だよ？", "Promise?")}});
}

void AddTips(Tables& tables) {                   // shown on loading screens
    constexpr std::size_t width = 32, lines = 4; // what fits beside the edge in portrait, and above the button
    std::int32_t id = 0;
    // Numbers the tips in the order of the calls. Just the tip is broken into lines; the title is
    // stored as it is.
    const auto add = [&](const char* title, const char* tip) {
        Add(*tables.masterTipsData, ++id, {.title = title, .tips = BreakLines(tip, width, lines)});
    };
    add(Text("歩く", "Walking"),
        Text("画面の下側（横画面では左側）を\nドラッグするか、W・A・S・Dを\n押すと、その方向へ歩きます。",
             "Drag over the lower half of the screen (the left half if it's wide), or press W, A, S or D, to walk that "
             "way."));
    add(Text("話す", "Talking"), Text("村の人に何度か話しかけると、\nちがう話が聞けるかもしれません。",
                                      "Talk to people more than once.\nThey may have something else to say."));
    add(Text("チャット", "The chat"), Text("縦画面でじゃまなときは、\n右上の▲を下へ引くとたためます。",
                                           "When it's in your way on an upright screen, pull its arrow down."));
    add(Text("相棒", "Your partner"),
        Text("相棒をタップすると、\nおしゃべりができます。\nたまには寄り道もいいものです。",
             "Tap your partner for a chat.\nNot every road has to lead somewhere."));
    add(Text("月鈴草", "Moonbells"),
        Text("月の光をためて咲く花。\n夜の草原では、足もとの音に耳をすませて。",
             "Flowers that save up moonlight.\nIn the meadow at night, listen to the ground."));
    add(Text("一日の長さ", "The length of a day"),
        Text("この世界の一日は、一時間。\n夕焼けを見のがしても、すぐにまた見られます。",
             "A day here lasts an hour.\nIf you miss the sunset, there will soon be another."));
    add(Text("ふるさとの石", "Home stones"), Text("ふるさとの石に触れておくと、\n倒れてもそこで目を覚まします。",
                                                  "Touch a home stone, and that is where you wake up after a fall."));
    add(Text("ミナのパン", "Mina's bread"),
        Text("一個で元気、二個でしあわせ、三個でお昼寝。",
             "One makes you strong, two make you happy, and three make you sleepy."));
}

} // namespace

// The four steps fill different tables and can run in any order. Run them once for each `Tables`,
// since a second run would add every row again under the same IDs.
void AddTalk(Tables& tables) {
    AddEmotions(tables);
    AddStampRows(tables);
    AddPartner(tables);
    AddTips(tables);
}

} // namespace world
