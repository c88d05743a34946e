// The casino in the east hall, and its staff.

#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapTriggerData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "world/tables/Music.h"
#include "world/tables/People.h"
#include "world/tables/Quests.h"
#include "world/tables/Script.h"

namespace world {
namespace {

using namespace game;
using Execute = ScriptEventExecuteType;

// Fills the game's tables with the casino: a map row, a door each way, four hosts with their looks
// and talks, and two medal rewards. AddCasino calls the helpers in turn, and all of them write to
// the same Tables object. A host takes an AddResident call for the figure in the hall and a Script
// for the talk, tied together by the same Host number. The talks start the games through Execute
// steps, so no game rules are computed here. OfferMedals extends a script that a caller has
// already begun, and it relies on the reward rows that AddPenny adds.
void AddDoor(Tables& tables, std::int32_t from, std::int32_t id, engine::Vector3 position, std::int32_t to,
             engine::Vector3 arrival, float rotation) {
    Add(*tables.masterMapTriggerData, from,
        {.triggerId = id,
         .volumeType = TriggerVolumeType::CubeAxisY,
         .position = position,
         .radius = {0.9f, 2, 0.7f},
         .triggerType = MapTriggerType::Warp,
         .effectType = MapTriggerEffectType::Warp,
         .warpMapId = to,
         .warpPosition = arrival,
         .warpRotationY = rotation});
}

// The map's own ID serves again as its name, NPC and trigger ID. The way out below is filed under
// CasinoHall too, which is what ties it to mapTriggerId; change one of them and the other must
// follow.
void AddCasinoHall(Tables& tables) {
    Add(*tables.masterMapData, CasinoHall,
        {.placeId = 1, // part of the village on the world map
         .nameId = CasinoHall,
         .mapSettingData = {.filename = "casino",
                            .collisionMin = {-32, -10, -32},
                            .collisionMax = {32, 30, 32},
                            .dayNightCycleFlags = darkHours},
         .mapNpcId = CasinoHall,
         .mapTriggerId = CasinoHall,
         .fieldBGMId = CasinoMusic,
         .battleBGMId = BattleMusic});
    // Arrival points are kept away from the door that leads back. Here the player lands at z 3
    // while the way out stands at z 9.7, and in the village at x 5.7 beside a door at x 7.9. That
    // 2.2 is more than the 0.9 of the trigger's radius, so arriving doesn't set off the return
    // warp.
    AddDoor(tables, Village, 3, {7.9f, 1, -18.9f}, CasinoHall, {0, 0.02f, 3}, 180);
    AddDoor(tables, CasinoHall, 1, {0, 1, 9.7f}, Village, {5.7f, 0.02f, -18.5f}, -90);
}

// AddResident wants a Person, while Script takes the Host itself. The cast keeps the number and
// checks nothing, so a new Host needs a value that is free among the people as well.
Person AsPerson(Host host) { return static_cast<Person>(host); }

// Adds the NPC Penny, who sells casino medals.
void AddPenny(Tables& tables) {
    // The gift is limited to one by maxCharge, and OfferMedals asks about that before paying. The
    // amounts here, 50 and 20, are also spoken in the dialogue in both languages, so change them
    // together. The second row sells at 200 gold for 20 medals, or 10 gold a medal.
    Add(*tables.masterQuestRewardData, FirstMedals, {.maxCharge = 1, .rewardCasinoMedal = 50});
    Add(*tables.masterQuestRewardData, MoreMedals, {.rewardCasinoMedal = 20, .costGold = 200});
    AddResident(tables, AsPerson(Penny),
                {.position = {3.6f, 0.02f, -6},
                 .rotation = -30,
                 .look = {.hair = 2,
                          .top = 6,
                          .bottom = 3,
                          .age = 10,
                          .hairColor = 0xE0B45A,
                          .eyes = 0x5A7AB0,
                          .cloth = 0x3E4A7A,
                          .sash = 0xE8BC5E,
                          .bottomCloth = 0x2E365E},
                 .work = "clasp",
                 .icon = MiniMapIconType::LocalShop,
                 .map = CasinoHall});
    // The script has a name here, unlike those of the other hosts, because OfferMedals takes it by
    // reference and goes on adding steps to it.
    Script script(tables, ScriptOf::Actor, Penny, Text("ペニー", "Penny"));
    // Answers count from 1 in the order of the list. Answer 2 explains the games and answer 3 has
    // nothing but its End, so the goodbye stays apart from what follows. Answer 1 has no branch:
    // asking for medals leads on to the steps that OfferMedals appends. A new choice placed before
    // the others would shift these numbers.
    script.On(ScriptEventTiming::ActorActivate)
        .Ask(Text("ようこそ、月のカジノへ！\nここでは、メダルで遊ぶのよ。", "Welcome! Here, we play for medals."),
             {Text("メダルをちょうだい", "I need medals"), Text("どんな遊びがあるの？", "What can I play?"),
              Text("またね", "Goodbye")})
        .If(IsAnswer(2))
        .Tell(Text("左はジャスパーのブラックジャック。\n右はロゼッタのルーレット。",
                   "Jasper deals blackjack, on your left.\nRosetta spins the roulette, on your right."))
        .Tell(Text("奥に並んでいるのが、オットーのスロット。\n勝ったメダルは、次の日もあなたのものよ。",
                   "Otto's slot machines stand at the back.\nWhat you win today is still yours tomorrow."))
        .End()
        .If(IsAnswer(3))
        .End();
    OfferMedals(script, Text("はじめての人には、\n五十枚のプレゼント！", "Fifty for beginners,\nwith my best wishes!"));
}

// Adds the NPC Jasper, the blackjack dealer.
void AddJasper(Tables& tables) {
    // Penny tells the player that Jasper is on the left and Rosetta on the right. That fits a
    // player who comes in turned by 180, with Jasper at x 5.6 and Rosetta at x -5.6. Whoever moves
    // them must change her words too.
    AddResident(tables, AsPerson(Jasper),
                {.position = {5.6f, 0.02f, -0.9f},
                 .look = {.gender = GenderType::Male,
                          .hair = 3,
                          .top = 4,
                          .bottom = 2,
                          .age = 15,
                          .height = 30,
                          .hairColor = 0x2E2A36,
                          .eyes = 0x3E9A6A,
                          .cloth = 0x2E7A5A,
                          .sash = 0xE8BC5E,
                          .bottomCloth = 0x2E2E3A},
                 .work = "clasp",
                 .map = CasinoHall});
    // Answer 1 starts the game and answer 2 explains it; a goodbye matches neither branch, so
    // nothing more is said. The rules are plain text here and must agree with what
    // Execute::Blackjack does. By these words a bet of 10 medals wins 10 more, or 15 for 21 with
    // the first two cards.
    Script(tables, ScriptOf::Actor, Jasper, Text("ジャスパー", "Jasper"))
        .On(ScriptEventTiming::ActorActivate)
        .Ask(Text("ブラックジャックを、一勝負いかがです？", "A game of blackjack, perhaps?"),
             {Text("遊ぶ", "Let's play"), Text("遊びかたを教えて", "How does it go?"), Text("またね", "Goodbye")})
        .If(IsAnswer(1))
        .Do(Execute::Blackjack)
        .End()
        .If(IsAnswer(2))
        .Tell(Text("カードの合計を、21に近づけてください。\n超えたら、負けです。",
                   "Get as close to 21 as you can.\nGo over it, and you have lost."))
        .Tell(Text("絵札は10、エースは1か11。\nわたしは、17になるまで引きます。",
                   "Picture cards are 10, an ace is 1 or 11.\nI draw until I have 17."))
        .Tell(Text("勝てば、賭けたメダルと同じ数が増えます。\n最初の二枚で21なら、1.5倍です！",
                   "Win, and I pay you as much as you bet.\nFor 21 with two cards, half as much again!"));
}

// Adds the NPC Rosetta, the roulette croupier.
void AddRosetta(Tables& tables) {
    AddResident(tables, AsPerson(Rosetta),
                {.position = {-5.6f, 0.02f, -1.3f},
                 .look = {.hair = 5,
                          .top = 5,
                          .bottom = 3,
                          .age = 20,
                          .height = 10,
                          .skin = brown,
                          .hairColor = 0x5A2E2E,
                          .eyes = 0xB06A3E,
                          .cloth = 0xB8434A,
                          .sash = 0xE8BC5E,
                          .bottomCloth = 0x7A2E3A},
                 .work = "clasp",
                 .map = CasinoHall});
    // Built like Jasper's talk, with the game under answer 1 and the help under answer 2. The help
    // describes the controls of the roulette screen, such as the arrows and the clear button, so
    // it has to change along with that screen.
    Script(tables, ScriptOf::Actor, Rosetta, Text("ロゼッタ", "Rosetta"))
        .On(ScriptEventTiming::ActorActivate)
        .Ask(Text("玉は恥ずかしがりや。どこに隠れると思う？", "The ball is shy. Where will it hide?"),
             {Text("ルーレットで遊ぶ", "Play roulette"), Text("遊びかたを教えて", "How does it go?"),
              Text("またね", "Goodbye")})
        .If(IsAnswer(1))
        .Do(Execute::Roulette)
        .End()
        .If(IsAnswer(2))
        .Tell(Text("矢印で枚数を選んで、\n好きな数字や色をタップしてね。",
                   "Choose a stake with the arrows,\nand tap a number or a colour."))
        .Tell(Text("線の上なら、となりの数字にもまとめて賭けられるわ。\n「取り消し」で、全部もどってくるの。",
                   "On a line, your medals cover both sides.\nClear gives you all of them back."))
        .Tell(Text("玉がそこに止まったら、何倍にもなるわよ。\n指をのせると、何倍か見えるから。\n"
                   "賭けないなら、指を横へすべらせてね。",
                   "If the ball agrees, they become many more.\nHold a finger there to see how many,\n"
                   "and slide it away if you don't want to bet."));
}

// Adds the NPC Otto, who looks after the slot machines.
void AddOtto(Tables& tables) {
    AddResident(tables, AsPerson(Otto),
                {.position = {-2.3f, 0.02f, -6.4f},
                 .rotation = 20,
                 .look = {.gender = GenderType::Male,
                          .hair = 6,
                          .top = 8,
                          .bottom = 2,
                          .age = 50,
                          .weight = 40,
                          .height = -20,
                          .hairColor = 0xC8C4CC,
                          .cloth = 0x8A5AA0,
                          .sash = 0xE8BC5E,
                          .bottomCloth = 0x4A3E5E},
                 .work = "clasp",
                 .map = CasinoHall});
    // Slot is started with an extra argument, which Blackjack and Roulette do without. The help
    // promises three taps for the reels and a machine that remembers its state, both of which are
    // up to the game and not to this script.
    Script(tables, ScriptOf::Actor, Otto, Text("オットー", "Otto"))
        .On(ScriptEventTiming::ActorActivate)
        .Ask(Text("ぴかぴかに磨いておいたよ。回していくかい？", "All polished! Care for a spin?"),
             {Text("スロットで遊ぶ", "Play the slots"), Text("遊びかたを教えて", "How does it go?"),
              Text("またね", "Goodbye")})
        .If(IsAnswer(1))
        .Do(Execute::Slot, 1)
        .End()
        .If(IsAnswer(2))
        .Tell(Text("画面をタップすれば、レバーが下りる。\nあと三回タップすると、左から順に止まるよ。",
                   "Tap the screen to pull the lever,\nand three times more to stop the reels."))
        .Tell(Text("ランプが光ったら、ボーナスだ！\n途中で帰っても、台は覚えているよ。",
                   "When the lamp shines, a bonus is yours!\nLeave if you must: the machine remembers."));
}

} // namespace

// Appends the medal steps to a talk that is already under way. The caller passes the welcome in
// the player's language, and it is heard just by somebody who can still have the first gift.
void OfferMedals(Script& script, const char* welcome) {
    // Always lifts the condition of the branch before it. CanGetQuestReward has to run ahead of
    // CanHaveReward, which tests its result. A newcomer hears the welcome, gets FirstMedals and
    // reaches End; for the others the second Always leads to the sale of MoreMedals.
    script.Always()
        .Do(Execute::CanGetQuestReward, FirstMedals)
        .If(CanHaveReward())
        .Say(welcome)
        .Do(Execute::QuestReward, FirstMedals)
        .End()
        .Always()
        .Offer(MoreMedals, Text("メダル二十枚で、いい？", "Twenty medals?"));
}

// A new host needs a call here, besides a function like those above.
void AddCasino(Tables& tables) {
    AddCasinoHall(tables);
    AddPenny(tables);
    AddJasper(tables);
    AddRosetta(tables);
    AddOtto(tables);
}

} // namespace world
