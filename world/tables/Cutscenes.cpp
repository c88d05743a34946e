// The cutscenes of the story: their entries in the album, and their dialogue. The scripts in world/cutscene control the
// playback.

#include "data/master/event/MasterCutsceneData.h"
#include "world/tables/Ids.h"
#include "world/tables/Tables.h"

namespace world {
namespace {

using game::CutsceneCategory;

// The lines of a cutscene. IDs start at 1.
class Scene {
public:
    using Writer = std::source_location;

    // Starts a cutscene by making both of its halves: an empty list of lines in tables.cutscenes
    // and a row in the master data. _lines refers to the list inside the new entry, so the calls
    // chained to the constructor write straight into the tables. Finish the chain before
    // constructing another Scene, because a further emplace_back may move the entries of a
    // container such as std::vector.
    Scene(Tables& tables, Cutscene id, const char* name, game::CutsceneData row)
        : _lines(tables.cutscenes.emplace_back(name, std::vector<CutsceneLine>()).second) {
        // The same name stands beside the list of lines and in the row, which is what ties the two
        // together. It overwrites any scriptName that the caller has put in the row.
        row.scriptName = name;
        // Callers write descriptions without regard to width, and they are broken here. A row
        // without a description, such as AldosBreakfast, takes this path too, with its default
        // value.
        row.description = BreakLines(row.description, descriptionWidth, descriptionLines);
        // This has to come last, as the row is moved away and must have its script name and broken
        // description by then.
        Add(*tables.masterCutsceneData, id, std::move(row));
    }

    // Adds a line with a speaker and returns the scene, so that calls can be chained. The default
    // argument is evaluated where Say is called, so writer is the place of the text in
    // AddCutscenes and not a place in this class.
    Scene& Say(Person speaker, const std::string& text, Writer writer = Writer::current()) {
        constexpr std::size_t width = 42, lines = 3; // of the message window
        // The line gets no ID of its own, only its place in the list, so the order of the calls
        // matters. In Opening, Finn's question is the fifth call and has ID 5, and its answers
        // have 6 and 7. A line inserted earlier shifts the IDs of all that follow.
        _lines.push_back({BreakLines(text, width, lines, writer), speaker});
        return *this;
    }
    // The prompt stays visible while the player chooses. On wide screens, the options cover its first line.
    Scene& Ask(Person speaker, const std::string& text, Writer writer = Writer::current()) {
        // The empty first line counts towards the three that Say allows, so a question has two
        // left, or about 84 characters. The writer is passed on explicitly, as Say would otherwise
        // take this line for the origin of the text.
        return Say(speaker, "\n" + text, writer);
    }
    // Adds narration: a line for which no speaker is given, so that CutsceneLine keeps its default
    // there.
    Scene& Tell(const char* text, Writer writer = Writer::current()) {
        // Narration may be four characters wider than speech, so a text moved from Tell to Say can
        // need another line.
        constexpr std::size_t width = 46, lines = 3;
        _lines.push_back({BreakLines(text, width, lines, writer)});
        return *this;
    }
    // Adds one option for the player. In this table, the options directly follow the Ask they
    // belong to, one call for each, in the order in which they are numbered.
    Scene& Answer(const char* text) {
        // An option isn't passed through BreakLines, so nothing here wraps it or limits its
        // length. Keep it to a few words. It has the same form as narration, a text without a
        // speaker, so the entry itself doesn't tell the two apart.
        _lines.push_back({text});
        return *this;
    }

private:
    // Owned by the tables. The Scene itself is a temporary that disappears at the end of its
    // statement, while the lines remain.
    std::vector<CutsceneLine>& _lines;
};

} // namespace

// Each statement builds one whole cutscene through a temporary Scene. The list of lines is flat:
// where a question has several answers, the lines after them are stored once, in sequence, and any
// branching is up to the playback.
void AddCutscenes(Tables& tables) {
    // The meaning of categoryID depends on the category: here it is the ID of a map, in the
    // MainQuest rows below that of a quest. This row also names a flag of its own, where the quest
    // rows have small numbers.
    Scene(tables, Opening, "op_01",
          {.category = CutsceneCategory::Map,
           .categoryID = Village,
           .globalFlag = OpeningSeen,
           .titleName = Text("湖のある村", "A village by the lake"),
           .description = Text("旅のはじまり。消えたあかりと、戻らない舟。",
                               "A lamp gone dark, and a boat that hasn't come home.")})
        .Tell(Text("道は、どこかで終わる。\nたとえば、湖のほとりで。",
                   "Every road ends somewhere.\nThis one ends at a lake."))
        .Tell(Text("その村は、地図のすみっこにあった。\n名前は、ブライトミア。",
                   "The village stood in the corner of the map,\nand its name was Brightmere."))
        .Tell(Text("ふたりで朝から歩いて、くつには砂。\nパンの匂いが、風にまじってきた。",
                   "The two of you had walked since dawn,\nwhen the wind began to smell of bread."))
        .Say(Finn, Text("ねえ、旅の人！ 北の道から来たの？", "Hey, traveller! Did you come down the north road?"))
        .Ask(Finn, Text("湖が見えたでしょ。舟は？\n父ちゃんの舟、見なかった？",
                        "Then you saw the lake from up there! Was there a boat? My dad's boat?"))
        .Answer(Text("舟は見なかったよ", "I saw no boat"))
        .Answer(Text("どんな舟？", "What does it look like?"))
        .Say(Finn, Text("そっかあ……。\nでも、きっともうすぐだよね！", "Oh... But it can't be long now, can it?"))
        .Say(Finn, Text("青くて、ちっちゃくて、\n世界一かっこいい舟だよ！",
                        "It's blue, it's tiny, and it's the finest boat in the whole world!"))
        .Say(Orla,
             Text("これ、フィン。お客さんに、\nまず息をつかせておあげ。", "Finn! Let our guest catch a breath first."))
        .Say(Orla, Text("ようこそ、ブライトミア村へ。\nわたしはオルラ。ゆっくりしておいき。",
                        "Welcome to Brightmere. I'm Orla. Stay as long as you like."))
        .Tell(Text("桟橋のあかりは、消えたままだった。\n湖の上には、霧が出はじめていた。",
                   "The lamp on the pier was dark.\nOut on the lake, the fog was coming in."));

    // Within a quest, globalFlag rises from scene to scene, starting at -1 for the conversation
    // that opens it. It isn't a running index: the lamp has -1, 0 and 1, the bell -1, 1 and 2, and
    // the song -1, 0 and 2. Don't renumber them to close the gaps.
    Scene(tables, AskedForMoonbell, "lamp_01",
          {.category = CutsceneCategory::MainQuest,
           .categoryID = LampOnThePier,
           .globalFlag = -1,
           .titleName = Text("月鈴草の話", "About moonbells"),
           .description = Text("オルラが、夜の光をためる花のことを話してくれた。",
                               "Orla told you of a flower that saves up the moonlight.")})
        .Say(Orla, Text("油はあるんだよ。でもね、あのあかりは、\n油では灯らないのさ。",
                        "We've oil enough. But that lamp doesn't burn oil."))
        .Ask(Orla, Text("月鈴草といってね。月の夜に光をためて、\n風が吹くと、りん、と鳴る花だよ。",
                        "It wants a moonbell: a flower that saves up moonlight, and rings in the wind."))
        .Answer(Text("行ってくる！", "I'll go!"))
        .Answer(Text("花が、鳴るの？", "A flower that rings?"))
        .Say(Orla, Text("ふふ。耳で探すんだよ。\n目で探すと、いつまでも見つからないからね。",
                        "Look for it with your ears, dear. With your eyes, you'd never be done."))
        .Say(Orla, Text("草原は、北の道の先だよ。\n気をつけて行っておいで。",
                        "The meadow lies north of here. Take care, now."));

    // The voice on the lake is quoted in narration instead of using Say, so the line carries no
    // speaker. Who it was comes out in TobinCameHome, when Tobin mentions the bell in the fog.
    Scene(tables, PickedMoonbell, "lamp_02",
          {.category = CutsceneCategory::MainQuest,
           .categoryID = LampOnThePier,
           .globalFlag = 0,
           .titleName = Text("りん、と鳴る", "It rings"),
           .description = Text("草原で摘んだ一輪の音が、湖の沖まで届いた。",
                               "One flower rang in the meadow, and somebody heard it.")})
        .Tell(Text("月鈴草が、りん、と鳴った。\n……そっと一輪、摘んだ。",
                   "The moonbell rang, very softly.\n...You picked one."))
        .Tell(Text("そのころ、湖のずっと沖で、\nだれかが、ふと顔を上げた。",
                   "At that moment, far out on the lake,\nsomebody lifted his head."))
        .Tell(Text("「……いま、鈴の音がしなかったか？」", "\"...Was that a bell, just now?\""));

    // Tobin's line about the bell answers the last line of PickedMoonbell. Change them together,
    // or the two scenes no longer fit.
    Scene(tables, TobinCameHome, "lamp_03",
          {.category = CutsceneCategory::MainQuest,
           .categoryID = LampOnThePier,
           .globalFlag = 1,
           .titleName = Text("おかえり", "Home"),
           .description = Text("桟橋にあかりが灯り、トビンの舟が帰ってきた。",
                               "The lamp shone on the pier again, and Tobin found home.")})
        .Say(Orla, Text("さあ、灯すよ。\nみんな、ちょっとだけ静かにね。",
                        "Here goes. Hush now, everybody, just for a moment."))
        .Tell(Text("あかりは、月の色をしていた。\n……霧のむこうから、櫂の音がする。",
                   "The light was the colour of the moon.\n...And out of the fog came the sound of oars."))
        .Say(Finn, Text("父ちゃん！ 父ちゃんだ！\nおかえり！", "Dad! It's Dad! You're home!"))
        .Say(Tobin, Text("ただいま。……霧の中で、鈴が鳴ったんだ。\nそれから、あかりが見えた。",
                         "I am. ...There was a bell in the fog, and then I saw the light."))
        .Say(Orla, Text("ほらね。あかりは、油じゃなくて、\n待つ人で灯るのさ。",
                        "You see? It was never the oil. It's the waiting that keeps a lamp alight."));

    // The Japanese texts bring their own line breaks, while most of the English speech relies on
    // BreakLines. Tobin's first English line has 72 characters, for example, and needs at least
    // two lines of 42.
    Scene(tables, AskedForBell, "bell_01",
          {.category = CutsceneCategory::MainQuest,
           .categoryID = BellInTheWood,
           .globalFlag = -1,
           .titleName = Text("霧の夜の道しるべ", "A bell to steer by"),
           .description = Text("トビンが、だれも見たことのない鈴の話をした。",
                               "Tobin told you of a bell that nobody has ever seen.")})
        .Say(Tobin, Text("だれも見たことがない鈴なんだ。\nおやじも、じいさまも、音をたよりに帰ってきた。",
                         "Nobody has ever seen it. My father steered by its sound, and so did his."))
        .Say(Tobin, Text("だれかが上で居眠りしているなら、\nやさしく起こしてやってくれ。",
                         "If somebody has gone to sleep on it, wake them gently, will you?"));

    // The first English text already fills the three lines that Tell allows, with two breaks of
    // its own. A longer version would have to become a second Tell, which shifts the IDs after it.
    Scene(tables, BellRang, "bell_02",
          {.category = CutsceneCategory::MainQuest,
           .categoryID = BellInTheWood,
           .globalFlag = 1,
           .titleName = Text("石が鳴る", "The stone rings"),
           .description = Text("森の石が鳴り、北の岩の奥で、何かが答えた。",
                               "A stone rang in the forest, and something answered.")})
        .Tell(Text("手のひらの下で、石がふるえた。\n……りん。森じゅうの葉が、いっせいに耳をすます。",
                   "The stone trembled under your hand.\n...Ding. Every leaf in the forest\nstopped to listen."))
        .Tell(Text("もっと北の、ずっと深いところから、\n小さな音が、返事をした。",
                   "And from the north, from somewhere\ndeep below, something small rang back."));

    // The last line sends the player to Orla, who opens the next quest in AskedForSong. It is the
    // link between the two stories.
    Scene(tables, BellWasHeard, "bell_03",
          {.category = CutsceneCategory::MainQuest,
           .categoryID = BellInTheWood,
           .globalFlag = 2,
           .titleName = Text("湖まで届いた音", "Heard on the lake"),
           .description =
               Text("森の鈴が湖に届き、魚までうっとりした。", "The bell rang out to the lake, and the fish listened.")})
        .Say(Tobin, Text("聞こえたよ、湖のまんなかで！\nおかげで、魚までうっとりさ。",
                         "I heard it out on the lake! Even the fish were listening."))
        .Say(Finn, Text("ねえ、もうひとつ鳴ったよ！\nちっちゃいのが、返事した！",
                        "And then there was another one! A tiny one! It answered!"))
        .Say(Tobin, Text("……それは、洞くつの水晶だな。\n水晶のことなら、オルラが詳しい。",
                         "...That must be the crystals in the cave. Ask Orla. She knows about them."));

    // Orla says here that she has never heard the end of the tune. SongWasWhole depends on this,
    // since there she recognises it as a lullaby.
    Scene(tables, AskedForSong, "song_01",
          {.category = CutsceneCategory::MainQuest,
           .categoryID = SongOfTheCrystals,
           .globalFlag = -1,
           .titleName = Text("母さんの鼻歌", "A tune from long ago"),
           .description =
               Text("オルラは、洞くつの歌を知っていた。半分だけ。", "Orla knew the song from the cave. Half of it.")})
        .Say(Orla, Text("この節、知っているよ。母さんが、\nよく口ずさんでいた。水晶に習ったんだって。",
                        "I know that tune. My mother used to hum it. The crystals taught her, she said."))
        .Say(Orla, Text("でもね、いつも途中で眠ってしまって、\n終わりを聞いたことがないのさ。",
                        "But I always fell asleep halfway. I've never heard how it ends."));

    // The narration tells the player what to look for, the shards, and who carries them off, the
    // glimmerbats. It has to agree with what the quest asks for.
    Scene(tables, CrystalSang, "song_02",
          {.category = CutsceneCategory::MainQuest,
           .categoryID = SongOfTheCrystals,
           .globalFlag = 0,
           .titleName = Text("ひとふしだけ", "A single line"),
           .description =
               Text("大きな水晶が歌いだし、途中で黙りこんだ。", "The great crystal began to sing, and stopped.")})
        .Tell(Text("水晶が、ひとふし歌って、黙りこんだ。\n続きは、こぼれたかけらのなからしい。",
                   "The crystal sang one line, and stopped.\nThe rest must be in the shards that broke off."))
        .Tell(Text("かけらは、キラコウモリのお気に入り。\nいくつか、巣に持ち帰っている。",
                   "Glimmerbats are fond of shards,\nand like to take them home."));

    // Ends the main story: the closing narration takes up the lamp, the boat and the bells, one
    // for each of the three quests above.
    Scene(tables, SongWasWhole, "song_03",
          {.category = CutsceneCategory::MainQuest,
           .categoryID = SongOfTheCrystals,
           .globalFlag = 2,
           .titleName = Text("湖の子守歌", "A lullaby for the lake"),
           .description = Text("三つの鈴が、ひとつの歌になった。", "Three bells became one song.")})
        .Say(Orla, Text("……ああ、子守歌だ。湖に落ちた鈴が、\n姉さんたちを呼んでいたんだよ。",
                        "...Ah. It's a lullaby. The bell in the lake was calling its sisters."))
        .Say(Orla, Text("森の鈴と、洞くつの水晶と。\nもう、さびしくないねえ。",
                        "And now they sing to it, from the forest and the cave. It won't be lonely any more."))
        .Say(Finn, Text("ふわあ……。\nこの歌、ねむくなるね……。", "*yawn* ...That song makes me all sleepy..."))
        .Say(Tobin, Text("いい歌ってのは、そういうもんだ。\nありがとうな、旅の人。",
                         "That's how you know it's a good one. Thank you, traveller."))
        .Tell(Text("あかりは灯り、舟は帰り、鈴は歌う。\n湖のほとりのお話は、これでおしまい。",
                   "The lamp shines, the boat is home, the bells\nsing. And that is the end of this tale."))
        .Tell(Text("旅の人は、もうしばらく村にいるという。\n……つづきは、あなたしだい。",
                   "They say the traveller is staying a while.\n...What comes next is up to you."));

    // This cutscene isn't in the album, because the player's character takes part in it.
    Scene(tables, AldosBreakfast, "bread_01", {.category = CutsceneCategory::SubQuest})
        .Say(Aldo, Text("この匂い……ミナのパンか！\nこれだけを楽しみに、ずっと立っていたんだ。",
                        "That smell... Mina's bread! I've been standing here for hours, just for this."))
        .Ask(Aldo, Text("半分、食べていくか？", "Will you have half?"))
        .Answer(Text("いただきます！", "Yes, please!"))
        .Answer(Text("ぜんぶどうぞ", "It's all yours"))
        .Say(Aldo, Text("うまいだろう。……この道が平和なのは、\nミナのパンのおかげだな。",
                        "Good, eh? ...If this road is quiet, that's Mina's doing."))
        .Say(Aldo, Text("いいやつだ。魔物も、おまえさんには\nかみつかないだろうよ。",
                        "How kind! Even the monsters won't have the heart to bite you."))
        .Say(Aldo, Text("ミナに、ごちそうさまと伝えてくれ。", "Say thank you to Mina for me, will you?"));

    // The cutscenes of a hunt, which occurs repeatedly, by chance.
    Scene(tables, HatsBegin, "hats_01", {.category = CutsceneCategory::SubQuest})
        .Tell(Text("森のどこかで、だれかが言い争っている。\n……帽子のことらしい。",
                   "Somewhere in the wood, somebody is arguing.\n...About hats, by the sound of it."));
    // Like HatsBegin, this row gives only a category, and everything else but the script name and
    // the broken description keeps the defaults of CutsceneData. The row is added all the same, so
    // the cutscene has an ID.
    Scene(tables, HatsEnd, "hats_02", {.category = CutsceneCategory::SubQuest})
        .Tell(Text("やっと、しずかになった。\n切り株の上に、お礼が置いてある。",
                   "It's quiet at last.\nSomebody has left a thank-you on a stump."));
}

} // namespace world
