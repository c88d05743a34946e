// The villagers, and their general dialogue. Their lines for quests are in Quests.cpp.

#include "world/tables/People.h"

#include "charcreate/CharacterCreateType.h"
#include "data/master/avatar/MasterCoordinateData.h"
#include "data/master/map/MasterMapNpcData.h"
#include "data/player/CharacterCustom.h"
#include "world/tables/Ids.h"
#include "world/tables/Quests.h"

namespace world {
namespace {

using namespace game;
using Execute = ScriptEventExecuteType;

// Places the villagers and writes what they say. For each one, AddPeople calls AddResident, which
// stores the appearance and the place on a map, and then builds a Script with the dialogue; the
// person's ID joins the two. A dialogue runs from top to bottom. A branch that reaches End goes no
// further, so the order of the conditions matters, and a menu answer without a branch falls
// through to the lines below. AddResident also serves residents whose dialogue is written
// elsewhere.
constexpr Person Ilo{12131}; // not used in other files

// Splits a colour written as 0xRRGGBB. The casts keep the lowest eight bits of each shifted value:
// 0x2E6A8E gives 0x2E, then 0x6A from 0x2E6A, then 0x8E, or 46, 106 and 142. Anything above 24
// bits is dropped, and the colour is opaque.
engine::Color32 Dye(std::uint32_t rgb) {
    return {static_cast<std::uint8_t>(rgb >> 16), static_cast<std::uint8_t>(rgb >> 8), static_cast<std::uint8_t>(rgb),
            255};
}

// Turns the short description of a resident into the full avatar. The look has fewer colours than
// the avatar has places for them, so several places share one.
HumanAvatarData MakeAvatar(const Look& look) {
    HumanAvatarData avatar;
    avatar.gender = look.gender;
    // The look has no face to choose, so all residents have this one.
    avatar.faceId = 1;
    avatar.hairId = look.hair;
    avatar.topId = look.top;
    avatar.bottomId = look.bottom;
    avatar.headId = look.hat;
    // These three are passed on as they are, without a check of their range. They are not years or
    // centimetres: the oldest resident has the age 60, and Finn, a child, has the age -60 and the
    // height -90.
    avatar.age = look.age;
    avatar.weight = look.weight;
    avatar.height = look.height;
    avatar.skinColor = Dye(look.skin);
    // The eyebrows follow the hair, and below, both eyes have one colour.
    avatar.hairColor = avatar.eyebrowColor = Dye(look.hairColor);
    avatar.leftEyeColor = avatar.rightEyeColor = Dye(look.eyes);
    // The order counts: the first colour is that of the cloth, the second that of the sash.
    avatar.topSubColors = {Dye(look.cloth), Dye(look.sash)};
    // Both places get the same colour, so that the second does not keep a default that clashes
    // with the first. The hat below is treated alike, even for residents whose look names no hat.
    avatar.bottomSubColors = {Dye(look.bottomCloth), Dye(look.bottomCloth)};
    avatar.headSubColors = {Dye(look.hatCloth), Dye(look.hatCloth)};
    return avatar;
}

// Alternates between two lines. The map's first temporary variable (`MapTempWork`) contains the next line, and is
// shared by all NPCs of the map.
void Chat(Script& script, const char* first, const char* second) {
    // The index of the variable is left at its default here, while the commands below write to
    // index 0. Both have to mean the same variable, or the lines would stop alternating.
    const auto getTurn = [](std::int32_t turn) {
        return Condition{.type = ScriptEventConditionType::MapTempWork, .value = turn};
    };
    // With 0 in the variable, the first line is told and 1 is stored for the next talk. End keeps
    // the second line from following at once. As the variable is shared, a talk with Tobin that
    // stores 1 makes Finn begin with his second line, if his dialogue gets as far as his Chat.
    script.If(getTurn(0)).Tell(first).Do(Execute::SetMapTmpWork, 0, 1).End();
    // Stores 0 again, so the next talk starts over. This part has no End, so anything added to the
    // script after Chat would follow the second line but not the first. Call Chat last.
    script.Always().Tell(second).Do(Execute::SetMapTmpWork, 0, 0);
}

} // namespace

// Writes two rows for a resident: the appearance, under the person's ID, and the place, under the
// ID of the map. The dialogue is not added here; it needs a Script for the same person.
void AddResident(Tables& tables, Person id, const Resident& resident) {
    // An empty model stays empty instead of becoming the bare folder "actor/". The work is treated
    // alike below: "clasp" becomes "npc/clasp", while Finn, Poppy and Ilo name no work and get an
    // empty path.
    const std::string model = resident.model.empty() ? "" : "actor/" + resident.model;
    // The avatar is stored whether or not there is a model. None of the residents in AddPeople
    // names one, so they all rely on their look.
    Add(*tables.masterCoordinateData, id,
        {.modelPath = model,
         .motionPath = model,
         .animationGroupPath = resident.work.empty() ? "" : "npc/" + resident.work,
         .humanAvatar = MakeAvatar(resident.look)});
    // Residents of one map are added under the same map ID, and npcId tells them apart. The avatar
    // ID must be the one of the row above. The script's name is made from the same kind and ID
    // that the resident's Script is built with, so the two have to change together. Where a flag
    // does not apply, None takes its place and adds nothing. The AI is a plain yes or no: walking
    // gives 1, standing still 0.
    Add(*tables.masterMapNpcData, resident.map,
        {.npcId = id,
         .nameId = id,
         .avatarId = id,
         .position = resident.position,
         .rotationY = resident.rotation,
         .flags = Flags(MapNpcFlag::DisplayName, resident.isVisible ? MapNpcFlag::Visible : MapNpcFlag::None,
                        resident.isLikePlayers ? MapNpcFlag::NpcPc : MapNpcFlag::None),
         .iconType = resident.icon,
         .fieldAIId = resident.walks,
         .scriptName = Script::GetMessageName(ScriptOf::Actor, id),
         .scriptId = id});
}

// Adds the residents one after another. Each named Script has a block of its own, which ends its
// life before the next resident begins and lets every block use the same variable name.
void AddPeople(Tables& tables) {
    // All scripts below start at this timing, when the player talks to the resident.
    const auto talk = ScriptEventTiming::ActorActivate;

    // The oldest resident, who looks after the lamp on the pier.
    AddResident(tables, Orla,
                {.position = {-1.9f, 0.02f, 3.6f},
                 .rotation = 160,
                 .look = {.hair = 4,
                          .top = 5,
                          .bottom = 3,
                          .age = 60,
                          .height = -35,
                          .hairColor = 0xD8D4DC,
                          .cloth = 0x6A5A8C,
                          .sash = 0xB8A4D8,
                          .bottomCloth = 0x54466E},
                 .work = "clasp"});
    {
        // Orla has no menu at the start. What she says depends on how far the player's quests have
        // come.
        Script script(tables, ScriptOf::Actor, Orla, Text("オルラ", "Orla"));
        script.On(talk);
        // Comes before the lines about the lamp to get the first chance. Those lines end in a part
        // for everybody else, so a story offered after them would be reached only through a
        // refusal.
        OfferStory(script, SongOfTheCrystals);
        // Once the lamp is lit, she gives her thanks and the talk ends. Otherwise she explains the
        // trouble and asks for help. A yes plays the scene, fades in, and offers the quest before
        // the navigation is set to it; its End keeps the words for a refusal from following.
        script.If(IsComplete(LampOnThePier))
            .Tell(Text("桟橋のあかりを、見てくれたかい？\nあんたの摘んだ月鈴草が、よく光っているよ。",
                       "Have you seen the lamp on the pier?\nYour moonbell shines so brightly."))
            .End()
            .Always()
            .Tell(Text("おや、さっそく来てくれたね。\nいい風の日に着いたもんだ。",
                       "There you are! You came on a fine wind."))
            .Tell(Text("困ったことに、桟橋のあかりが消えてしまってね。\nトビンの舟が、まだ湖から戻らないんだ。",
                       "The lamp on our pier has gone out,\nand Tobin's boat is still on the lake."))
            .Ask(Text("草原へ行って、月鈴草を一輪、\n摘んできてくれないかい？",
                      "Would you go to the meadow\nand fetch me a moonbell?"))
            .If(IsYes())
            .Do(Execute::CutScene, AskedForMoonbell)
            .Do(Execute::FadeIn, 600)
            .Do(Execute::QuestSetOffer, LampOnThePier)
            .Do(Execute::SetNavigate, LampOnThePier)
            .End()
            .Always()
            .Say(Text("いいんだよ。\n気が向いたら、おいで。", "Never mind. Come back when you like."));
    }

    // The fisherman, in oilskins. He appears once the quest `LampOnThePier` is complete.
    AddResident(tables, Tobin,
                {.position = {2.8f, 0.35f, 20.5f},
                 .rotation = 60,
                 .look = {.gender = GenderType::Male,
                          .hair = 6,
                          .top = 4,
                          .bottom = 2,
                          .hat = 1,
                          .age = 20,
                          .weight = 10,
                          .height = 25,
                          .skin = tanned,
                          .hairColor = 0x6A4A34,
                          .cloth = 0xE8B840,
                          .sash = 0x2E6A8E,
                          .bottomCloth = 0x44586E,
                          .hatCloth = 0xE8B840},
                 .work = "peer",
                 .icon = MiniMapIconType::Fishing,
                 .isVisible = false});
    {
        // No branch tests LampOnThePier, although his lines speak of the light: he starts
        // invisible, and his dialogue takes for granted that the quest is complete.
        Script script(tables, ScriptOf::Actor, Tobin, Text("トビン", "Tobin"));
        script.On(talk);
        // Has to come before Chat, which has a line for every turn and would leave no room for the
        // story.
        OfferStory(script, BellInTheWood);
        // His small talk for whenever the story has not ended the dialogue. The turn it reads may
        // have been set in a talk with Finn.
        Chat(script,
             Text("霧のむこうに、あかりが見えたんだ。\n……帰る場所があるってのは、いいもんだな。",
                  "I saw the light through the fog.\n...It's good to have a place to come home to."),
             Text("この湖の魚は、夕方によく釣れる。\n急がないのがコツだ。",
                  "The fish here bite best in the evening.\n"
                  "The trick is not to hurry."));
    }

    // The baker.
    AddResident(tables, Mina,
                {.position = {-6.8f, 0.02f, 2.5f},
                 .rotation = 70,
                 .look = {.hair = 5,
                          .top = 6,
                          .bottom = 1,
                          .hat = 3,
                          .hairColor = 0xB8643C,
                          .eyes = 0x6A4A2A,
                          .cloth = 0x6E9EC0,
                          .sash = 0xB8434A,
                          .bottomCloth = 0x5A86AC,
                          .hatCloth = 0xF2E2C0},
                 .work = "knead",
                 .icon = MiniMapIconType::LocalShop});
    {
        // Mina is a shopkeeper who also has a quest, so her script begins with a menu and goes on
        // to the states of the quest.
        Script script(tables, ScriptOf::Actor, Mina, Text("ミナ", "Mina"));
        // Answers 1 and 3 are handled first, so buying and leaving work in every state of the
        // quest. The empty branch for answer 3 is needed, as a goodbye would otherwise fall
        // through to the request. Answer 2 goes on: with the quest accepted, she hurries the
        // player and sets the navigation again; with the quest complete, she says thanks;
        // otherwise she asks. A no simply ends the talk, because nothing follows the last branch.
        script.On(talk)
            .Ask(Text("いらっしゃい！ 焼きたてだよ。", "Come in, come in! It's fresh from the oven."),
                 {Text("パンを買う", "Buy bread"), Text("何か手伝う？", "Can I help you?"), Text("またね", "Goodbye")})
            .If(IsAnswer(1))
            .Do(Execute::NpcShop, Bakery)
            .End()
            .If(IsAnswer(3))
            .End()
            .If(IsOffered(WarmBread))
            .Say(Text("冷めないうちに、お願いね！", "Hurry, before it gets cold!"))
            .Do(Execute::SetNavigate, WarmBread)
            .End()
            .If(IsComplete(WarmBread))
            .Say(Text("ふふ、きょうはもう大丈夫。ありがとう！", "Not today, dear. Thank you!"))
            .End()
            .Always()
            .Ask(Text("助かる！ 草原の入口で見張りをしているアルドに、\nパンを届けてくれる？",
                      "Aldo keeps watch where the meadow begins,\nwithout his bread. Would you take it to him?"))
            .If(IsYes())
            .Do(Execute::QuestSetOffer, WarmBread)
            .Do(Execute::SetNavigate, WarmBread)
            .Say(Text("はい、あつあつよ。気をつけて！", "Here you are, piping hot. Careful!"));
    }

    // The smith.
    AddResident(tables, Garrick,
                {.position = {7.8f, 0.02f, -11},
                 .rotation = -80,
                 .look = {.gender = GenderType::Male,
                          .hair = 6,
                          .top = 8,
                          .bottom = 2,
                          .age = 50,
                          .weight = 60,
                          .height = 10,
                          .skin = tanned,
                          .hairColor = 0x8E4A2E,
                          .cloth = 0x5A4438,
                          .sash = 0x3A3436,
                          .bottomCloth = 0x4A4642},
                 .work = "hammer",
                 .icon = MiniMapIconType::LocalShop});
    {
        // Garrick has no quest here, so his script is a menu and nothing more.
        Script script(tables, ScriptOf::Actor, Garrick, Text("ガリック", "Garrick"));
        // Each of the first five answers opens one service. Answer 6, to leave, needs no branch
        // because nothing comes after the menu. The same goes for the missing End of answer 5. If
        // lines are added below, both answers need an End, or they would run into them.
        script.On(talk)
            .Ask(Text("……用か？ 鉄は熱いうちに、話は短いうちに、だ。", "...What is it? Make it short, the iron's hot."),
                 {Text("武器を買う", "Buy weapons"), Text("砥石と道具を買う", "Buy whetstones and tools"),
                  Text("強化", "Enhance"), Text("限界突破", "Limit break"), Text("派生", "Reforge"),
                  Text("帰る", "Leave")})
            .If(IsAnswer(1))
            .Do(Execute::NpcShop, Smithy)
            .End()
            .If(IsAnswer(2))
            .Do(Execute::NpcShop, SmithyTools)
            .End()
            .If(IsAnswer(3))
            .Do(Execute::BuildUp)
            .End()
            .If(IsAnswer(4))
            .Do(Execute::OverLimit)
            .End()
            .If(IsAnswer(5))
            .Do(Execute::BlackSmithEquipDerivation);
    }

    // The tailor.
    AddResident(tables, Lise,
                {.position = {6.9f, 0.02f, 2},
                 .rotation = -80,
                 .look = {.hair = 2,
                          .top = 5,
                          .bottom = 3,
                          .height = 20,
                          .hairColor = 0x2E3048,
                          .eyes = 0x5A6AB0,
                          .cloth = 0xB05A7E,
                          .sash = 0xF2E2C0,
                          .bottomCloth = 0x8C3E62},
                 .work = "measure",
                 .icon = MiniMapIconType::LocalShop});
    {
        // Lise's menu handles the shop, the wardrobe and the goodbye; her story follows after it.
        Script script(tables, ScriptOf::Actor, Lise, Text("リーゼ", "Lise"));
        // Answer 3, the offer to help, has no branch and is the one that goes on to the story. The
        // empty branch for answer 4 keeps a goodbye from being taken for an offer of help.
        script.On(talk)
            .Ask(Text("まあ、その肩幅……腕が鳴るわ！ きょうは何にする？",
                      "Oh, those shoulders... What will it be today?"),
                 {Text("服を買う", "Buy clothes"), Text("衣装だんすを開く", "Open the wardrobe"),
                  Text("何か手伝う？", "Can I help you?"), Text("またね", "Goodbye")})
            .If(IsAnswer(1))
            .Do(Execute::NpcShop, Tailor)
            .End()
            .If(IsAnswer(2))
            .Do(Execute::DresserMenu)
            .End()
            .If(IsAnswer(4))
            .End();
        // Reached with answer 3 alone, since the other three answers have ended the talk by now.
        OfferStory(script, DandelionCoat);
        // The reply to an offer of help when the story has not ended the talk. It has no condition
        // of its own, so it must stay after OfferStory.
        script.Say(Text("いるだけで絵になるわ！", "Just look pretty, dear!"));
    }

    // The fisherman's son.
    AddResident(tables, Finn,
                {.position = {2.4f, 0.02f, 3.4f},
                 .look = {.gender = GenderType::Male,
                          .hair = 3,
                          .top = 8,
                          .bottom = 2,
                          .age = -60,
                          .height = -90,
                          .hairColor = 0xD8A04A,
                          .eyes = 0x3E7EB0,
                          .cloth = 0x5E9C48,
                          .sash = 0xE07A3A,
                          .bottomCloth = 0x7A6248}});
    {
        // Finn's dialogue has no menu and follows the quest of the lamp, like Orla's.
        Script script(tables, ScriptOf::Actor, Finn, Text("フィン", "Finn"));
        // As long as the lamp is out, this is all he says. End matters here: the lines below say
        // that his father is home, which would contradict it.
        script.On(talk)
            .If(IsNotComplete(LampOnThePier))
            .Say(Text("父ちゃん、おそいなあ。\nここで待ってるんだ。", "Dad's so late...\nI'll wait for him here."))
            .End();
        // Stands between the waiting and the small talk, so the flag comes up only after the lamp
        // is lit, and before Chat takes over.
        OfferStory(script, FlagForFinn);
        // Shares its turn with Tobin's small talk, so the first talk with Finn can begin with
        // either line.
        Chat(script,
             Text("父ちゃんが帰ってきた！ ねえ、きみが助けてくれたの？", "Dad's home! Hey, was that you who helped?"),
             Text("大きくなったら、ぼくも舟に乗るんだ！", "When I'm big, I'll have a boat too!"));
    }

    // The herbalist.
    AddResident(tables, Hazel,
                {.position = {-7.6f, 0.02f, -10},
                 .rotation = 80,
                 .look = {.hair = 1,
                          .top = 7,
                          .bottom = 3,
                          .hat = 3,
                          .age = 25,
                          .skin = brown,
                          .hairColor = 0x3A2A26,
                          .eyes = 0x7A9A3A,
                          .cloth = 0x7E9E5E,
                          .sash = 0xF2C86A,
                          .bottomCloth = 0x5A7A4A,
                          .hatCloth = 0x8CB06A},
                 .work = "grind",
                 .icon = MiniMapIconType::LocalShop});
    {
        // Hazel sells medicine and also shows the player the quests.
        Script script(tables, ScriptOf::Actor, Hazel, Text("ヘイゼル", "Hazel"));
        // Answer 2 has no branch and falls through to the quest menu. Buying ends in the shop, and
        // the empty branch for answer 3 stops a goodbye from opening the menu.
        script.On(talk)
            .Ask(Text("すり傷？ それとも、ため息？\nどちらにも効くお茶がありますよ。",
                      "A scratch, or a sigh?\nI have a tea that helps with both."),
                 {Text("薬を買う", "Buy medicine"), Text("何をすればいい？", "What could I do today?"),
                  Text("またね", "Goodbye")})
            .If(IsAnswer(1))
            .Do(Execute::NpcShop, Herbs)
            .End()
            .If(IsAnswer(3))
            .End();
        // Must stay last, as it is where answer 2 arrives. A line added before it would be heard
        // by everyone who asks what to do.
        ShowQuestMenu(script);
    }

    // The guard, who gives the battle tutorials.
    AddResident(tables, Aldo,
                {.position = {2.2f, 0.02f, 22},
                 .rotation = 200,
                 .look = {.gender = GenderType::Male,
                          .hair = 3,
                          .top = 4,
                          .bottom = 2,
                          .age = 30,
                          .weight = 20,
                          .height = 50,
                          .skin = tanned,
                          .hairColor = 0x5A5660,
                          .cloth = 0x3A4E7A,
                          .sash = 0xB8434A,
                          .bottomCloth = 0x3A3E4A},
                 .work = "guard",
                 .map = Meadow});
    {
        // Aldo has two menus, one after the other, and a story behind the second.
        Script script(tables, ScriptOf::Actor, Aldo, Text("アルド", "Aldo"));
        // IsAnswer refers to the latest question, so the answers to the first menu must all be
        // handled before the second is asked. Answer 2, the lesson, is the one left over and goes
        // on to it. There the count starts again at 1: answers 1 to 3 start a fight, answer 5
        // leaves, and answer 4, the rule of the guard, falls through to the story. For a new
        // choice in the middle of a list, the numbers after it have to move up.
        script.On(talk)
            .Ask(Text("この先は草原だ。魔物は、たいてい昼寝中だ。", "Most monsters out there are having a nap."),
                 {Text("ジョブチェンジしたい", "I want to change jobs"), Text("けいこをつけて", "Give me a lesson"),
                  Text("だれかを助けたい", "I want to help somebody"), Text("気をつけるよ", "I'll be careful")})
            .If(IsAnswer(1))
            .Do(Execute::JobChange)
            .End()
            .If(IsAnswer(3))
            .Do(Execute::ReceiveAssistant)
            .End()
            .If(IsAnswer(4))
            .End()
            .Always()
            .Ask(Text("どのけいこにする？", "What shall it be?"),
                 {Text("戦いかた", "How to fight"), Text("いい瞬間のねらいかた", "The right moment"),
                  Text("3連戦", "Three fights in a row"), Text("見張りの心得", "The rule of the guard"),
                  Text("やめておく", "Not today")})
            .If(IsAnswer(1))
            .Do(Execute::BattleTutorial, FirstLesson, 1)
            .End()
            .If(IsAnswer(2))
            .Do(Execute::BattleTutorial, SecondLesson, 2)
            .End()
            .If(IsAnswer(3))
            .Do(Execute::StartBattle, FirstRound)
            .End()
            .If(IsAnswer(5))
            .End();
        // Reached by one path: answer 2 in the first menu and answer 4 in the second.
        OfferStory(script, GuardsRule);
        // What he says about the rule when the story has not ended the talk.
        script.Say(Text("もう、立派な見張りだ。", "You're a fine guard already."));
    }

    // The courier.
    AddResident(tables, Wren,
                {.position = {7, 0.02f, -4.6f},
                 .rotation = -60,
                 .look = {.hair = 3,
                          .top = 8,
                          .bottom = 2,
                          .hat = 1,
                          .height = 5,
                          .skin = brown,
                          .hairColor = 0x2A2624,
                          .eyes = 0x8A5A2A,
                          .cloth = 0xC8703A,
                          .sash = 0x3E7E8E,
                          .bottomCloth = 0x5A4A3E,
                          .hatCloth = 0xC8703A},
                 .work = "read",
                 .icon = MiniMapIconType::Warp});
    {
        // Wren's menu joins several services of the village with a story of her own.
        Script script(tables, ScriptOf::Actor, Wren, Text("レン", "Wren"));
        // Answers 1 to 3 open the travel menu, the warehouse and the market; the last two commands
        // are also given Wren's own ID. The empty branch for answer 5 ends the talk, which leaves
        // answer 4 for the story.
        script.On(talk)
            .Ask(Text("手紙でも、荷物でも、きみでも、どこへでも届けるよ！",
                      "A letter, a parcel or yourself? I deliver it all!"),
                 {Text("出かける", "Travel"), Text("倉庫を開く", "Open the warehouse"),
                  Text("市場を見る", "Visit the market"), Text("何か手伝う？", "Can I help you?"),
                  Text("またね", "Goodbye")})
            .If(IsAnswer(1))
            .Do(Execute::WarpMenu)
            .End()
            .If(IsAnswer(2))
            .Do(Execute::Warehouse, Wren)
            .End()
            .If(IsAnswer(3))
            .Do(Execute::Market, Wren, 10001)
            .End()
            .If(IsAnswer(5))
            .End();
        // Unlike with Lise and Aldo, no line follows. If the story adds nothing that fits, an
        // offer to help ends the talk without a reply.
        OfferStory(script, MorningPost);
    }

    // The bard, who has stayed for thirty years.
    AddResident(tables, Nils,
                {.position = {-4.8f, 0.02f, -6.5f},
                 .rotation = 60,
                 .look = {.gender = GenderType::Male,
                          .hair = 6,
                          .top = 7,
                          .bottom = 2,
                          .hat = 1,
                          .age = 80,
                          .weight = -20,
                          .hairColor = 0xE8E4DC,
                          .eyes = 0x4A6A9A,
                          .cloth = 0x4E7E74,
                          .sash = 0xD8A04A,
                          .bottomCloth = 0x5E5266,
                          .hatCloth = 0x4E7E74},
                 .work = "strum"});
    {
        // Nils can tell the story of the lamp in place of the quest, which lets a player skip it.
        Script script(tables, ScriptOf::Actor, Nils, Text("ニルス", "Nils"));
        // Answers 1 and 2 open a menu each; answer 3 asks for a tale. While the lamp quest is not
        // complete, he offers to sing about it, and accepting that skips the quest. Asking for
        // another tale leads to the one about the moon. With the quest complete, the second
        // question is left out: the answer is still the 3 from the first menu, so the test for 1
        // fails and the tale of the moon follows here too.
        script.On(talk)
            .Ask(Text("一曲いかがかな？ それとも、仲間をお探しかな？",
                      "A song, my friend? Or are you looking for company?"),
                 {Text("曲を選ぶ", "Choose a song"), Text("ギルドを作る", "Start a guild"),
                  Text("話を聞く", "Tell me a tale")})
            .If(IsAnswer(1))
            .Do(Execute::JukeboxMenu)
            .End()
            .If(IsAnswer(2))
            .Do(Execute::Bond)
            .End()
            .If(IsNotComplete(LampOnThePier))
            .Ask(Text("桟橋のあかりの物語はどうだね？ 歌い終わるころには、\nあかりは灯って、トビンも家にいる。",
                      "How about the lamp on the pier? By the end of it,\nthe lamp is lit, and Tobin is home."),
                 {Text("歌って！", "Sing it!"), Text("べつの話がいい", "Another tale, please")})
            .If(IsAnswer(1))
            .Do(Execute::QuestSkip, LampOnThePier)
            .End()
            .Always()
            .Tell(Text("昔むかし、お月さまが、湖に鈴をひとつ落としたそうな。\n水の底で鳴るたびに、岸に花が咲いた。\n"
                       "……それが月鈴草さ。ほんとうかって？ 花に聞いてごらん。",
                       "Once upon a time, the moon dropped a bell into this lake.\nEach time it rang in the deep, a "
                       "flower opened on the shore.\n...Those are the moonbells. Is it true? Ask the flowers."));
    }

    // The hairdresser.
    AddResident(tables, Poppy,
                {.position = {-6.2f, 0.02f, -2.4f},
                 .rotation = 85,
                 .look = {.hair = 2,
                          .top = 6,
                          .bottom = 1,
                          .hairColor = 0xE08AA0,
                          .eyes = 0x5A9AA0,
                          .cloth = 0x9A78B8,
                          .sash = 0xF2D06A,
                          .bottomCloth = 0x7E5E9C},
                 .icon = MiniMapIconType::LocalShop});
    {
        // Poppy opens the same editor for the player and for the partner; the argument decides
        // whose appearance is changed.
        Script script(tables, ScriptOf::Actor, Poppy, Text("ポピー", "Poppy"));
        // The casts are there because the command takes its arguments as plain integers. Answer 3
        // matches no branch, and since nothing follows, the talk just ends.
        script.On(talk)
            .Ask(Text("はい、こちらの鏡へどうぞ！ きょうは、だれを変身させる？",
                      "Have a seat by the mirror! Who would like to be somebody new today?"),
                 {Text("自分", "I would"), Text("相棒", "My partner would"), Text("またね", "Goodbye")})
            .If(IsAnswer(1))
            .Do(Execute::CharacterCreate, static_cast<std::int32_t>(CharacterCreateType::BeautySalonForPlayer))
            .End()
            .If(IsAnswer(2))
            .Do(Execute::CharacterCreate, static_cast<std::int32_t>(CharacterCreateType::BeautySalonForPartner));
    }

    // The tinker, who recycles old equipment.
    AddResident(tables, Pim,
                {.position = {5.6f, 0.02f, -13},
                 .rotation = -30,
                 .look = {.gender = GenderType::Male,
                          .hair = 6,
                          .top = 8,
                          .bottom = 2,
                          .hat = 1,
                          .age = 35,
                          .weight = -20,
                          .height = -20,
                          .hairColor = 0xC8A068,
                          .eyes = 0x4A6A7A,
                          .cloth = 0xB8863C,
                          .sash = 0x5A7A6A,
                          .bottomCloth = 0x6A5644,
                          .hatCloth = 0x5A7A6A},
                 .work = "clasp",
                 .icon = MiniMapIconType::LocalShop});
    {
        // Pim has one service and an explanation of it, both in one menu.
        Script script(tables, ScriptOf::Actor, Pim, Text("ピム", "Pim"));
        // Answer 2 explains what the rework does and then ends the talk, so the player has to
        // speak to him again to use it. Answer 3 needs no branch as long as this is the end of the
        // script.
        script.On(talk)
            .Ask(Text("それ、捨てる気かい？ まだ、別の何かになれるのに！",
                      "You weren't going to throw that away, were you? It could still be something else!"),
                 {Text("装備を作り直す", "Rework equipment"), Text("何か、って？", "Such as what?"),
                  Text("またね", "Goodbye")})
            .If(IsAnswer(1))
            .Do(Execute::EquipRecycleMenu)
            .End()
            .If(IsAnswer(2))
            .Tell(Text("古い剣は火花に、古い服は糸になる。\nそれで、新しいほうにアビリティをひとつ足すのさ。",
                       "Old swords turn into sparks, old clothes into thread.\nWith those, I give the new ones one "
                       "more ability."));
    }

    // The pedlar, who travels from village to village.
    AddResident(tables, Kit,
                {.position = {-4.9f, 0.02f, 7},
                 .rotation = 70,
                 .look = {.gender = GenderType::Male,
                          .hair = 3,
                          .top = 7,
                          .bottom = 2,
                          .hat = 1,
                          .weight = -30,
                          .height = 25,
                          .skin = brown,
                          .hairColor = 0x2E2620,
                          .eyes = 0x6A8A4A,
                          .cloth = 0x4E8A78,
                          .sash = 0xE89A3E,
                          .bottomCloth = 0x7A6A52,
                          .hatCloth = 0xC8603E},
                 .work = "clasp",
                 .icon = MiniMapIconType::LocalShop});
    {
        // Kit's menu has a farewell, unlike those that end in silence.
        Script script(tables, ScriptOf::Actor, Kit, Text("キット", "Kit"));
        // End after the shop keeps the farewell from following a purchase. What remains for the
        // last part is answer 2.
        script.On(talk)
            .Ask(Text("お金？ 重いから、すぐ手ばなす主義でね。\nいいものと、いいものを、とりかえっこしよう！",
                      "Money? Too heavy to keep! I'd rather hand it over,\nor swap one good thing for another."),
                 {Text("交換する", "Exchange"), Text("またね", "Goodbye")})
            .If(IsAnswer(1))
            .Do(Execute::NpcShop, Pack)
            .End()
            .Always()
            .Say(Text("風の向くまま、また来るよ！", "See you when the wind brings me back!"));
    }

    // The lottery seller.
    AddResident(tables, Vera,
                {.position = {4.4f, 0.02f, 1.6f},
                 .rotation = -110,
                 .look = {.hair = 4,
                          .top = 5,
                          .bottom = 1,
                          .hat = 2,
                          .age = 70,
                          .weight = 20,
                          .height = -60,
                          .hairColor = 0xD8D4E0,
                          .eyes = 0x6A5AA8,
                          .cloth = 0x6E5AA8,
                          .sash = 0xF2D25E,
                          .bottomCloth = 0x4A3E78,
                          .hatCloth = 0xF2D25E},
                 .work = "clasp",
                 .icon = MiniMapIconType::LocalShop});
    {
        // Vera first looks for news of a prize, and offers the lottery only when there is none.
        Script script(tables, ScriptOf::Actor, Vera, Text("ヴェラ", "Vera"));
        // The flag is cleared in the same talk that tells of the prize, so the news comes once for
        // each time it is set. Without that, this branch would be taken in every talk, and its End
        // would keep the player from the lottery for good. The next talk finds the flag off and
        // goes on to the question. Answer 2 has nothing to do and ends there.
        script.On(talk)
            .If({ScriptEventConditionType::GlobalFlagOn, LotteryWon})
            .Tell(Text("おめでとう、くじの賞品が出たよ！\nバッグかプレゼントBOXを見てごらん。",
                       "Congratulations, dear, you have won a prize!\nLook in your bag, or in the present box."))
            .Do(Execute::SetGlobalFlagOff, LotteryWon)
            .End()
            .Always()
            .Ask(Text("夜になると、番号がひとつ、空から降ってくるんだよ。\nあんたの番号かもしれないね。",
                      "Every night, one number falls from the sky.\nIt could be yours, dear."),
                 {Text("くじを見る", "See the lottery"), Text("またね", "Goodbye")})
            .If(IsAnswer(1))
            .Do(Execute::LotteryShop, ShootingStars);
    }

    // A traveller, who can have another player's appearance.
    AddResident(tables, Ilo,
                {.position = {4.6f, 0.02f, 14},
                 .rotation = 235,
                 .look = {.gender = GenderType::Male,
                          .hair = 2,
                          .top = 7,
                          .bottom = 2,
                          .hairColor = 0x9A6A48,
                          .cloth = 0x7A9A5E,
                          .sash = 0xD8C08A,
                          .bottomCloth = 0x5E5448},
                 .walks = true, // only for residents without longer dialogues
                 .isLikePlayers = true,
                 .map = Meadow});
    // With one line and no condition, a temporary Script in a single chain is enough. He is the
    // one resident here who walks about, so his dialogue is kept this short.
    Script(tables, ScriptOf::Actor, Ilo, Text("イロ", "Ilo"))
        .On(talk)
        .Say(Text("風に帽子を取られたよ。\nもう三つめだ。", "The wind has got my hat.\nThat's the third."));
}

} // namespace world
