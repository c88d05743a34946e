// The tutorials of the NPC Rowan, and their map, the orchard. A tutorial is a quest, which starts when the player
// enters the orchard. Players who leave early can resume it by returning.

#include "core/const/ProgressFlags.h"
#include "data/master/avatar/MasterCoordinateData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapNpcData.h"
#include "data/master/map/MasterMapTriggerData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterShopBannerData.h"
#include "field/director/FieldSceneDirector.h"
#include "world/tables/Music.h"
#include "world/tables/People.h"
#include "world/tables/Script.h"

namespace world {
namespace {

using namespace game;
using Execute = ScriptEventExecuteType;

constexpr engine::Vector3 rowansPlace{1.8f, 0.02f, -9.2f};
constexpr engine::Vector3 pupilsPlace{0.9f, 0.02f, -7.7f}; // in front of the teacher Rowan, with an empty background
constexpr std::int32_t pupilsRotation = 175; // facing past the teacher, whom the player would hide otherwise
// Has to stay above the IDs of the other tutorials, because `GetNumber` compares IDs to find the
// range that a tutorial belongs to.
constexpr auto FirstFriend = static_cast<Lesson>(5400);
constexpr std::int32_t firstTrigger = 11; // the trigger of a tutorial has this ID + `GetNumber`

// Returns the tutorial's index in the scripts of the tutorials' map (`Orchard`), and among the flags of completed
// tutorials.
constexpr std::int32_t GetNumber(Lesson lesson) {
    // Three ranges of IDs become numbers from 0, 20 and 30: FirstSteps gives 0, FirstPresent 20
    // and FirstFriend 30. The first range therefore has room for 20 tutorials and the second for
    // 10. One more would get the number of another tutorial, and share its trigger and completion
    // flag.
    return lesson < FirstPresent  ? lesson - FirstSteps
           : lesson < FirstFriend ? 20 + lesson - FirstPresent
                                  : 30 + lesson - FirstFriend;
}

// Makes Rowan a resident, then gives the partner of the movement tutorial the same appearance by
// copying the finished row to another ID.
void AddRowan(Tables& tables) {
    constexpr std::int32_t runner = 150; // the client's appearance ID for the partner in the movement tutorial
    AddResident(tables, Rowan,
                {.position = rowansPlace,
                 .rotation = -60,
                 .look = {.hair = 3,
                          .top = 8,
                          .bottom = 2,
                          .hat = 2,
                          .age = 15,
                          .height = 30,
                          .skin = tanned,
                          .hairColor = 0xB5552E,
                          .eyes = 0x6A8A3E,
                          .cloth = 0x7A9E4E,
                          .sash = 0xD84A48,
                          .bottomCloth = 0x7A5E42,
                          .hatCloth = 0xE8C878}});
    // `AddResident` must have run, since the result of the lookup is dereferenced directly. The
    // row is copied by value, so that nothing refers into the table while `Add` changes it.
    CoordinateData look = *tables.masterCoordinateData->GetById(Rowan);
    Add(*tables.masterCoordinateData, runner, std::move(look));
}

// Adds the map with its exit and its events, and a second place for Rowan. The triggers that start
// the tutorials are added by `BeginLesson`, one for each quest.
void AddOrchard(Tables& tables) {
    Add(*tables.masterMapData, Orchard,
        {.placeId = 1, // part of the village on the world map
         .nameId = Orchard,
         .scriptId = Orchard,
         .mapSettingData = {.filename = "orchard",
                            .minimapName = "mini_orchard",
                            .collisionMin = {-21, -10, 24},
                            .collisionMax = {61, 30, 106},
                            .dayNightCycleFlags = darkHours},
         .mapNpcId = Orchard,
         .mapTriggerId = Orchard,
         .fieldBGMId = MeadowMusic,
         .battleBGMId = BattleMusic});
    // The way out on foot leads to the same spot as `GoHome`. Its trigger ID must stay below
    // `firstTrigger`, where the IDs of the tutorials begin.
    Add(*tables.masterMapTriggerData, Orchard,
        {.triggerId = 1,
         .volumeType = TriggerVolumeType::CubeAxisY,
         .position = {50, 3, 69},
         .radius = {2, 2, 2},
         .triggerType = MapTriggerType::Warp,
         .effectType = MapTriggerEffectType::Warp,
         .warpMapId = Village,
         .warpPosition = pupilsPlace,
         .warpRotationY = pupilsRotation});
    Script orchard(tables, ScriptOf::Map, Orchard);
    orchard.On(ScriptEventTiming::MapOnRefresh).Do(Execute::CreateOfferQuestTrigger);
    // The NPC Rowan joins tutorials that need a second character.
    constexpr std::int32_t isThere = 2;
    Add(*tables.masterMapNpcData, Orchard,
        {.npcId = Rowan,
         .nameId = Rowan,
         .avatarId = Rowan,
         .position = {36.6f, 2.02f, 73.2f},
         .rotationY = 147,
         .flags = Flags(MapNpcFlag::DisplayName),
         .scriptName = Script::GetMessageName(ScriptOf::Actor, Rowan),
         .scriptId = Rowan});
    // Holds when ChosenLesson is 30, the number of FirstFriend. Rowan's dialogue sets this flag
    // before it warps the player here, so the map finds the right value on arrival.
    orchard.On(ScriptEventTiming::MapNpcCondition)
        .If({.type = ScriptEventConditionType::GlobalFlagS8, .arg1 = ChosenLesson, .value = GetNumber(FirstFriend)})
        .Do(Execute::MapNpcCondition, isThere);
}

// Ends a visit to the orchard. Script arguments are integers, so positions are passed in
// hundredths: x 0.9 becomes 90, the height 0.02 is written as 2, and z -7.7 becomes -770. The
// rotation stays in whole degrees.
Script& GoHome(Script& script) {
    constexpr auto hundredths = [](float value) { return static_cast<std::int32_t>(value * 100); };
    return script.Do(Execute::PlayerWarp, Village, hundredths(pupilsPlace.x), 2, hundredths(pupilsPlace.z),
                     pupilsRotation);
}

// Adds the quest of a tutorial, which takes place in the orchard. Returns the script that runs when the player arrives
// there, for the caller to add the tutorial's events.
Script& BeginLesson(Tables& tables, Script& script, Lesson id, const char* title, const char* description) {
    // One number ties the parts of a tutorial together. FirstPresent has 20, so its completion
    // flag is 121, its trigger is 31, and ChosenLesson must be 20 for it to start.
    const std::int32_t number = GetNumber(id);
    Add(*tables.masterQuestData, id,
        {.messageName = Script::GetMessageName(ScriptOf::Quest, id),
         .questCategory = QuestCategory::Sub,
         .questTitleName = title,
         .questDescription = BreakLines(description, descriptionWidth, descriptionLines),
         .clearBitNum = 101 + number,
         .scenarioId = id,
         .flags = Flags(QuestFlag::Cancel)});
    // Both sequences get the same entry, so the journal sends the player to Rowan in the village
    // in either state. That is where a tutorial that was left early can be chosen again.
    for (const std::int32_t sequence : {-1, 0})
        Add(*tables.masterQuestProgressData, id,
            {.sequence = sequence,
             .journal = BreakLines(Text("ローワン：", "Rowan: ") + std::string(description), listWidth, 2),
             .mapGoalId = Village,
             .goalType = QuestProgressGoalType::Npc,
             .goalObjectId = Rowan});
    // Around the centre at 20, 65, a radius of 42 reaches from -22 to 62 and from 23 to 107. This
    // is one unit beyond the map's collision bounds on each side, so the player is inside on
    // arrival, wherever that is.
    Add(*tables.masterMapTriggerData, Orchard,
        {.triggerId = firstTrigger + number,
         .position = {20, 5, 65},
         .radius = {42, 20, 42}, // covers the whole orchard
         .triggerType = MapTriggerType::Quest,
         .questId = id});
    // The triggers of all tutorials fill the same space, so position can't tell them apart. This
    // condition enables only the one whose number the dialogue has stored in ChosenLesson.
    script.On(ScriptEventTiming::QuestEnterMapTriggerCondition)
        .If({.type = ScriptEventConditionType::GlobalFlagS8, .arg1 = ChosenLesson, .value = number})
        .Do(Execute::SetTrigger, firstTrigger + number);
    // The condition above is an event of its own. What the caller adds from here on belongs to the
    // arrival event, with Rowan as the speaker.
    return script.On(ScriptEventTiming::EnterMapTrigger).As(Text("ローワン", "Rowan"));
}

// Turns the check for owning enough into its opposite by replacing the comparison.
// `Lacks(Item(Apple), 3)` holds for 0, 1 or 2 apples, and no longer for 3.
Condition Lacks(Item item, std::int32_t count) {
    Condition condition = HasItem(item, count);
    condition.comparison = ScriptEventComparisonOperator::Less;
    return condition;
}

// Adds an early exit: if the condition holds, Rowan explains, the player goes home, and the script
// ends. `Always` then lifts the condition, so that commands chained to the result run for everyone
// else. The quest stays incomplete, so the player can try again.
Script& LeaveForFullBag(Script& script, const Condition& condition) {
    script.If(condition).Tell(Text("バッグがいっぱいだね。\n少し空けて、またおいで。",
                                   "Your bag is full. Make a little room,\nand come back."));
    return GoHome(script).End().Always();
}

// Tutorial commands leave their result where a question leaves its answer, so the same condition
// reads both.
Condition HasEnded(TutorialResult result) { return IsAnswer(static_cast<std::int32_t>(result)); }

// Completes the tutorial if the player has succeeded. Otherwise explains why not, unless the player chose to leave.
void EndLesson(Script& script, Lesson id, const std::string& notNow = {}) {
    // Only Learnt completes the quest. After any other result it stays open, and choosing it again
    // in the village repeats the tutorial.
    script.If(HasEnded(TutorialResult::Learnt)).Do(Execute::QuestSetComplete, id);
    // Without a text, NotNow leads home silently. FirstJuice and FirstFinery pass one, since
    // something the player can put right may keep them from starting.
    if (!notNow.empty())
        script.If(HasEnded(TutorialResult::NotNow)).Tell(notNow);
    // `Always` is needed because the last condition would otherwise still apply, and only players
    // with that result would be sent home.
    GoHome(script.Always());
}

// Each block builds one quest in the order in which it runs: arrival, a reward if the player lacks
// the items, exits for a full bag, the tutorial itself, and the ending. The exits must come before
// the tutorial command, which relies on the items or on free space.
void AddLessonQuests(Tables& tables) {
    constexpr std::int32_t appleJuiceRecipe = 5;
    // `most` becomes the row's maxCharge. It is 1 for FirstApples alone; the other rewards are
    // given by `QuestReward` whenever the items are missing, which can happen again on a later
    // visit.
    const auto addReward = [&](Lesson id, std::int32_t item, std::int32_t count, std::int32_t most) {
        Add(*tables.masterQuestRewardData, id,
            {.maxCharge = most,
             .rewardItemIds = {item},
             .rewardItemLevels = {1},
             .rewardItemLimitBreaks = {0},
             .rewardItemNums = {count}});
    };
    {
        Script steps(tables, ScriptOf::Quest, FirstSteps);
        BeginLesson(tables, steps, FirstSteps, Text("はじめの一歩", "First steps"),
                    Text("歩きかたと、まわりの見かた。", "How to walk, and how to look around."))
            .Do(Execute::MovementTutorial);
        EndLesson(steps, FirstSteps);
    }
    {
        addReward(FirstApples, Apple, 3, 1);
        Script apples(tables, ScriptOf::Quest, FirstApples);
        BeginLesson(tables, apples, FirstApples, Text("りんごのとりかた", "Picking apples"),
                    Text("見つけて、近づいて、ていねいに。", "Find them, go there, and be gentle."));
        // The apples need space, so this is checked before picking starts. The reward's ID goes to
        // the tutorial command, and the script itself doesn't give the reward.
        LeaveForFullBag(apples, {ScriptEventConditionType::ItemBagIsFull})
            .Do(Execute::HarvestTutorial, 1, Apple, FirstApples);
        EndLesson(apples, FirstApples);
    }
    {
        addReward(FirstJuice, Apple, 3, 0); // replaces apples that the player has eaten
        Script juice(tables, ScriptOf::Quest, FirstJuice);
        BeginLesson(tables, juice, FirstJuice, Text("しぼりたて", "Freshly pressed"),
                    Text("りんごから、ジュースを作る。", "Press apples into juice."))
            .If(Lacks(Item(Apple), 3))
            .Do(Execute::QuestReward, FirstJuice);
        // Repeats the condition of the reward to see whether it arrived. A player with 1 apple
        // should now have 4, so the condition fails and the script goes on. If there are still
        // fewer than 3, the bag had no room for them.
        LeaveForFullBag(juice, Lacks(Item(Apple), 3));
        // Having the apples isn't enough, because the juice needs space as well.
        LeaveForFullBag(juice, {ScriptEventConditionType::ItemBagIsFull})
            .Do(Execute::ItemSynthesisTutorial, 1, appleJuiceRecipe);
        EndLesson(juice, FirstJuice,
                  Text("今は作れないみたい。\n合成の枠を空けて、またおいで。",
                       "You can't make juice right now.\nFree a synthesis slot, and come back."));
    }
    {
        addReward(FirstFinery, BellCharm, 1, 0);
        Script finery(tables, ScriptOf::Quest, FirstFinery);
        BeginLesson(tables, finery, FirstFinery, Text("見た目のおしゃれ", "Looking your best"),
                    Text("強さはそのまま、見た目だけ着がえる。", "Change your look, and stay as strong."))
            .If(Lacks(BellCharm, 1))
            .Do(Execute::QuestReward, FirstFinery);
        // As with the apples, a charm that is still missing after the reward means that the bag
        // was full.
        LeaveForFullBag(finery, Lacks(BellCharm, 1)).Do(Execute::AvatarTutorial, BellCharm);
        EndLesson(finery, FirstFinery,
                  Text("そのおまもりは、ほかで使っているね。\nはずしてから、またおいで。",
                       "You're already using that charm.\nTake it off, and come back."));
        // When this quest is completed, a banner advertises the tailor's shop.
        Add(*tables.masterInGameAdvertisingData, FirstFinery,
            {.bannerId = 2,
             .transitionCategory = AdvertisingTransitionCategory::Url,
             .transitionPage = "/information/app/"});
    }
    {
        // This reward has an ID of its own instead of the quest's. The cast only satisfies the
        // parameter type of `addReward`; `QuestReward` below must be given the same number.
        constexpr std::int32_t gift = 63'000;
        addReward(static_cast<Lesson>(gift), PressedFlower, 1, 0);
        Script present(tables, ScriptOf::Quest, FirstPresent);
        BeginLesson(tables, present, FirstPresent, Text("はじめての贈りもの", "Your first present"),
                    Text("相棒に、ありがとうを渡す。", "Say thank you to your partner."))
            .If(Lacks(Item(PressedFlower), 1))
            .Do(Execute::QuestReward, gift);
        LeaveForFullBag(present, Lacks(Item(PressedFlower), 1)).Do(Execute::PresentTutorial, 1, PressedFlower);
        EndLesson(present, FirstPresent);
    }
    {
        Script friendship(tables, ScriptOf::Quest, FirstFriend);
        // Two tutorials run in a row, and the second only after success in the first. If the
        // player leaves the first, its result is still the latest one, so the flag isn't set and
        // `EndLesson` doesn't complete the quest either.
        BeginLesson(tables, friendship, FirstFriend, Text("はじめてのフレンド", "Your first friend"),
                    Text("会った人と、友だちになる。", "Make friends with those you meet."))
            .Do(Execute::LikeTutorial)
            .If(HasEnded(TutorialResult::Learnt))
            .Do(Execute::FriendTutorial)
            .If(HasEnded(TutorialResult::Learnt)) // from now on, the friends list contains Rowan
            .Do(Execute::SetGlobalFlagOn, GlobalFlag::FriendTutorialClearEnabled);
        EndLesson(friendship, FirstFriend);
    }
}

void AddRowansTalk(Tables& tables) {
    Script script(tables, ScriptOf::Actor, Rowan, Text("ローワン", "Rowan"));
    script.On(ScriptEventTiming::ActorActivate)
        .Ask(Text("何を覚えたい？ 果樹園で、いっしょにやってみよう。",
                  "What shall I show you? We'll try it in the orchard."),
             {Text("歩きかた", "How to walk"), Text("採取のしかた", "How to gather"),
              Text("作りかた", "How to make things"), Text("着こなし", "How to dress"),
              Text("贈りかた", "How to give presents"), Text("友だちの作りかた", "How to make friends"),
              Text("また今度", "Another time")});
    // Answers count from 1 in the order of the options above, so FirstSteps is 1 and FirstFriend
    // is 6. Both lists must keep the same order. The seventh answer matches no tutorial, and the
    // conversation just ends.
    for (std::int32_t answer = 0;
         const Lesson lesson : {FirstSteps, FirstApples, FirstJuice, FirstFinery, FirstPresent, FirstFriend}) {
        const Condition isChosen = IsAnswer(++answer);
        // A completed tutorial gets a farewell, and `End` keeps it from being offered again.
        // Otherwise the quest is offered and its number stored before the warp, since the orchard
        // reads it on arrival. The last condition also needs `isChosen`: a tutorial offered on an
        // earlier visit may still be open, and would otherwise react to a different answer.
        script.If(isChosen)
            .And(IsComplete(lesson))
            .Say(Text("もう一人前だよ。\nいっておいで！", "You know it by heart.\nOff you go!"))
            .End()
            .If(isChosen)
            .Do(Execute::QuestSetOffer, lesson)
            .Do(Execute::SetGlobalFlagS8, ChosenLesson, GetNumber(lesson))
            .If(IsOffered(lesson))
            .And(isChosen);
        if (lesson == FirstSteps) // the only tutorial that begins without dialogue
            script.Tell(
                Text("光る輪から、行きたい方へドラッグしてごらん。\nキーボードなら、W・A・S・Dだよ。\n輪をダブルタップ"
                     "すると、前が見えるよ。",
                     "Drag from the ring of light the way\nyou want to go, or press W, A, S or D.\n"
                     "Double-tap the ring to look ahead."));
        // Still under the condition that the tutorial is chosen and offered. In hundredths, the
        // position is 38, 2.02, 71, which is inside the quest triggers and under three units from
        // Rowan's place in the orchard.
        script.Do(Execute::PlayerWarp, Orchard, 3800, 202, 7100, 300);
    }
}

} // namespace

// The parts find each other by ID, such as Rowan, Orchard and the numbers from `GetNumber`, so a
// change to one of these has to reach all four functions.
void AddLessons(Tables& tables) {
    AddRowan(tables);
    AddOrchard(tables);
    AddLessonQuests(tables);
    AddRowansTalk(tables);
}

} // namespace world
