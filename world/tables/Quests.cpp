// The main quests, their objects in the maps, and the scripts of the maps.

#include "world/tables/Quests.h"

#include "core/const/CharacterTypes.h"
#include "core/const/ProgressFlags.h"
#include "data/master/map/MasterMapGimmickData.h"
#include "data/master/social/MasterTrophyData.h"
#include "world/tables/Ids.h"

namespace world {
namespace {

using namespace game;
using Execute = ScriptEventExecuteType;

// The step sequence drives this quest: at 0 the player picks the moonbell, which sets 1, and at 1
// Orla takes it and the quest is finished. Sequence -1 is the hint that leads to Orla before that,
// and the script never tests for it. The reward is 200 gold, 50 experience, three salves and the
// title LampFriend.
void AddLampOnThePier(Tables& tables) {
    AddQuest(tables, LampOnThePier, QuestCategory::Main, 1, Text("桟橋のあかり", "The lamp on the pier"),
             Text("消えてしまった桟橋のあかりに、月鈴草の光を灯そう。",
                  "The lamp on the pier is dark. It wants the light of a moonbell."),
             MakeReward(200, 50, {{Salve, 3}}, LampFriend));
    AddStep(tables, LampOnThePier, -1, Text("オルラが困っているようだ。", "Orla seems to be worried."), Village, Orla);
    AddStep(tables, LampOnThePier, 0, Text("そよ風の草原で、月鈴草を摘もう。", "Pick a moonbell in Breeze Meadow."),
            Meadow, Moonbell)
        .goalOffset = {-0.2f, 0, -1.2f}; // behind the flower, so that the player doesn't hide it
    AddStep(tables, LampOnThePier, 1, Text("月鈴草をオルラに届けよう。", "Take the moonbell to Orla."), Village, Orla);

    // The script has the quest's ID, which is also the ID that AddQuest stores as `scenarioId`.
    Script quest(tables, ScriptOf::Quest, LampOnThePier);
    // Neither person nor flower is tied to a sequence here, so the talk script below must have an
    // answer for both of them at 0 and at 1.
    quest.On(ScriptEventTiming::QuestTalkCondition)
        .If(IsWith(Orla))
        .Or(IsWith(Moonbell))
        .Do(Execute::NpcTalkCondition, 1);
    // The branches go from the special case to the general one, and each closes with End. The
    // flower at sequence 0 comes first. The second flower branch therefore needs no test of the
    // sequence, and what remains after both is a talk with Orla. At 0 she gives a hint, so only a
    // player who has the moonbell gets past her branch to the reward.
    quest.On(ScriptEventTiming::Talk)
        .If(IsWith(Moonbell))
        .And(IsAt(0))
        .Do(Execute::CutScene, PickedMoonbell)
        .Do(Execute::FadeIn, 600)
        .Tell(Text("月鈴草を一輪、手に入れた。\nオルラが待っている。",
                   "You have a moonbell now.\nOrla is waiting for it."))
        .Do(Execute::QuestSetMainSequence, 1)
        .Do(Execute::SetNavigate, LampOnThePier)
        .End()
        .If(IsWith(Moonbell))
        .Tell(Text("一輪はもう摘んである。残りは、風に揺らしておこう。",
                   "You have one already. Leave the others to the wind."))
        .End()
        .As(Text("オルラ", "Orla"))
        .If(IsAt(0))
        .Tell(Text("月鈴草は、草原のまんなかに咲いているよ。\n耳をすませてごらん。",
                   "Moonbells grow in the middle of the meadow.\nJust listen for them."))
        .Do(Execute::SetNavigate, LampOnThePier)
        .End()
        .Always();
    // CheckBag comes before the thanks and the final scene, so that a player with a full bag
    // doesn't see them without getting the reward.
    CheckBag(quest, LampOnThePier)
        .Tell(Text("ああ、いい音だ。\nさっそく、桟橋のあかりを灯そうね。",
                   "Ah, what a lovely sound.\nLet's light the lamp at once."));
    FinishWith(quest, TobinCameHome, LampOnThePier);
}

// A delivery in two steps: Aldo gets the bread at sequence 0 and moves the quest to 1, then Mina
// gives the reward at 1. The completion flag is 2 because LampOnThePier has 1; with a shared flag,
// the two quests couldn't be told apart as completed.
void AddWarmBread(Tables& tables) {
    AddQuest(tables, WarmBread, QuestCategory::Sub, 2, Text("焼きたてのパン", "Warm bread"),
             Text("見張りのアルドに、ミナのパンを届けよう。", "Take Mina's bread to Aldo, who keeps watch."),
             MakeReward(80, 20, {{HoneyBread, 2}}, BreadRunner));
    AddStep(tables, WarmBread, -1, Text("ミナの店から、いい匂いがする。", "It smells good around Mina's shop."),
            Village, Mina);
    AddStep(tables, WarmBread, 0,
            Text("草原の入口にいるアルドに、パンを届けよう。", "Take the bread to Aldo, where the meadow begins."),
            Meadow, Aldo);
    AddStep(tables, WarmBread, 1, Text("アルドの伝言をミナに届けよう。", "Take Aldo's message to Mina."), Village,
            Mina);

    Script quest(tables, ScriptOf::Quest, WarmBread);
    // Unlike in LampOnThePier, each person is tied to one sequence here, Aldo to 0 and Mina to 1.
    // The talk script below relies on this and tests only for the person, so a change of the steps
    // must be made here too.
    quest.On(ScriptEventTiming::QuestTalkCondition)
        .If(IsWith(Aldo))
        .And(IsAt(0))
        .Do(Execute::NpcTalkCondition, 1)
        .If(IsWith(Mina))
        .And(IsAt(1))
        .Do(Execute::NpcTalkCondition, 1);
    // Aldo's branch closes with End, because everything after it is Mina's part and leads to the
    // reward.
    quest.On(ScriptEventTiming::Talk)
        .If(IsWith(Aldo))
        .Do(Execute::CutScene, AldosBreakfast)
        .Do(Execute::QuestSetMainSequence, 1)
        .Do(Execute::SetNavigate, WarmBread)
        .End()
        .Always();
    // Mina keeps the bakery, so a full bag opens her shop after the notice. Without the last
    // argument, the player couldn't reach her shop while the quest waits for room in the bag.
    CheckBag(quest.As(Text("ミナ", "Mina")), WarmBread, Bakery)
        .Tell(Text("「ごちそうさま」だって？ ふふ、あの人らしい。\nはい、これはあなたの分！",
                   "He said thank you? That's just like him.\nAnd this one is for you!"));
    Finish(quest, WarmBread);
}

// Each object needs two entries with the same ID: its record in the map, and an actor script that
// runs when it is touched. An ID that is used for one but not for the other breaks this pair.
void AddThings(Tables& tables) {
    const auto touch = ScriptEventTiming::ActorActivate;
    // Signs share their model and differ in place and text, so this adds the object and its script
    // together and keeps their IDs equal.
    const auto addSign = [&](Thing id, Map map, engine::Vector3 position, float rotation, const char* text) {
        AddThing(tables, id, map, "sign_1", position, rotation);
        Script(tables, ScriptOf::Actor, id).On(touch).Tell(text);
    };
    addSign(MeadowSign, Meadow, {1.8f, 0, 17}, 0,
            Text("北：ささやきの森\n南：ブライトミア村\n\n（小さな字で）花は摘んでもいいが、魔物はなでないこと。",
                 "North: Whispering Forest\nSouth: Brightmere\n\n(in small letters) Pick the flowers. Don't pat the "
                 "monsters."));
    addSign(MeadowNorthSign, Meadow, {2.6f, 0, -21}, 0,
            Text("この先、ささやきの森。\n\n（だれかの落書き）帰り道は、うしろにあります。",
                 "Ahead: Whispering Forest.\n\n(scratched in by somebody) The way home is behind you."));
    addSign(ForestSign, Forest, {1.8f, 0, 23}, 0,
            Text("北：水晶の洞くつ\n南：そよ風の草原\n\nしずかに歩けば、森もしずかに見ています。",
                 "North: Crystal Cave\nSouth: Breeze Meadow\n\nWalk softly, and the forest will watch softly."));

    AddThing(tables, HomeStone, Village, "home_stone_1", {5.6f, 0, -3.8f});
    // The stone passes its own ID as the home point, so a second stone would need its ID in both
    // places.
    Script(tables, ScriptOf::Actor, HomeStone).On(touch).Do(Execute::SetHomePoint, HomeStone);
    AddThing(tables, NoticeBoard, Village, "board_1", {-3.4f, 0, -13.5f}, 20);
    Script(tables, ScriptOf::Actor, NoticeBoard).On(touch).Do(Execute::Noticeboard, 1);
    AddThing(tables, Well, Village, "well_1", {3.2f, 0, -14});
    Script(tables, ScriptOf::Actor, Well)
        .On(touch)
        .Tell(Text("のぞきこむと、空がまるく映っている。\n底のほうで、だれかの願いごとがひとつ光った。",
                   "You look down and see a round piece of sky.\nAt the bottom, somebody's wish is glinting."));
    // The lit and the dark lamp stand at the same position, and the village's map script swaps
    // them when LampOnThePier is complete. This one starts invisible and the dark one visible, so
    // exactly one is seen before and after. If one is moved, the other must move with it.
    AddThing(tables, PierLamp, Village, "lamp_1", {0.9f, 0.35f, 21.5f}, 0, false);
    Script(tables, ScriptOf::Actor, PierLamp)
        .On(touch)
        .Tell(Text("月鈴草の光が、湖をやさしく照らしている。", "The light of the moonbell lies softly on the lake."));
    AddThing(tables, DarkPierLamp, Village, "lamp_2", {0.9f, 0.35f, 21.5f});
    Script(tables, ScriptOf::Actor, DarkPierLamp)
        .On(touch)
        .Tell(Text("あかりは消えている。ガラスの中は、空っぽだ。",
                   "The lamp is dark, and there is nothing in its glass."));
    // This flower is also the target of step 0 of LampOnThePier, whose quest script has its own
    // texts for it.
    AddThing(tables, Moonbell, Meadow, "moonbell_1", {2.5f, 0, 1.5f});
    Script(tables, ScriptOf::Actor, Moonbell)
        .On(touch)
        .Tell(Text("ちいさな花が、風に揺れて、りん、と鳴った。", "A little flower sways in the wind and rings."));
    AddThing(tables, BellStone, Forest, "", {13.9f, 0.85f, -18}); // the tallest of the old stones
    Script(tables, ScriptOf::Actor, BellStone)
        .On(touch)
        .Tell(Text("古い石に鈴のしるしが彫ってある。\n耳をあてると、ひんやりして、くすぐったい。",
                   "An old stone with the sign of a bell.\nYou put your ear to it. It's cold, and it tickles."));
    AddThing(tables, Crystal, Cave, "", {0, 0, -10.3f}); // on the crystal's side that faces the path
    Script(tables, ScriptOf::Actor, Crystal)
        .On(touch)
        .Tell(Text("水晶の奥で、だれかがこちらを見ている。\n……なんだ、自分の顔だ。",
                   "Somebody looks at you from inside the crystal.\n...Oh. It's you."));
}

// The map scripts change what a player sees according to that player's progress. A person or
// object that no condition matches gets no result from here and keeps the visibility from its own
// record.
void AddMapScripts(Tables& tables) {
    Script village(tables, ScriptOf::Map, Village);
    village.On(ScriptEventTiming::MapNpcCondition)
        .If(IsWith(Tobin))
        .And(IsComplete(LampOnThePier))
        .Do(Execute::MapNpcCondition, isThere);
    // Both lamps test the same quest, with opposite results. Before its completion neither branch
    // applies, and the flags from AddThings show the dark lamp. Afterwards PierLamp becomes
    // isThere and DarkPierLamp isGone.
    village.On(ScriptEventTiming::MapGimmickCondition)
        .If(IsWith(PierLamp))
        .And(IsComplete(LampOnThePier))
        .Do(Execute::MapGimmickCondition, isThere)
        .If(IsWith(DarkPierLamp))
        .And(IsComplete(LampOnThePier))
        .Do(Execute::MapGimmickCondition, isGone);
    const auto letQuestsLook = [](Script& map) { // re-evaluates quests with the player's current items
        map.On(ScriptEventTiming::MapOnRefresh).Do(Execute::CreateOfferQuestTrigger);
    };
    letQuestsLook(village);
    // The village is not in this list because its script exists already, and was given the same
    // refresh event just above.
    for (const Map id : {Meadow, Forest, Cave}) {
        Script map(tables, ScriptOf::Map, id);
        letQuestsLook(map);
    }
    // All features are unlocked on the first visit.
    village.On(ScriptEventTiming::MapOnEnter);
    // Each flag gets its own condition and command under the event opened above. On later visits
    // the flags are on and nothing is set again, while a flag added to this list would also reach
    // players who have been here before.
    for (const std::int32_t flag :
         {GlobalFlag::PresentMenuEnabled, GlobalFlag::SkillDeckMenuEnabled, GlobalFlag::SoloOrMultiMenuEnabled,
          GlobalFlag::PartnerMenuEnabled, GlobalFlag::QuestMenuEnabled, GlobalFlag::ItemSynthesisMenuEnabled,
          GlobalFlag::EquipMenuEnabled, GlobalFlag::WorldMapMenuEnabled, GlobalFlag::ConfigMenuEnabled,
          GlobalFlag::AvatarMenuEnabled, GlobalFlag::SubEquipMenuEnabled})
        village.If({ScriptEventConditionType::GlobalFlagOff, flag}).Do(Execute::SetGlobalFlagOn, flag);
    // The flag is set after the scene, so an opening that was broken off plays again on the next
    // visit. The tutorial has a condition of its own and doesn't depend on the opening: it starts
    // on each visit for as long as BalmForGarrick is on offer.
    village.If({ScriptEventConditionType::GlobalFlagOff, OpeningSeen})
        .Do(Execute::CutScene, Opening)
        .Do(Execute::SetGlobalFlagOn, OpeningSeen)
        .If(IsOffered(BalmForGarrick)) // restarts an interrupted tutorial
        .Do(Execute::QuestAutoRunTutorial, BalmForGarrick);
}

// LampFriend and BreadRunner are handed out by the rewards of LampOnThePier and WarmBread, so the
// texts on how to get them must fit those quests.
void AddTitles(Tables& tables) {
    const auto add = [&](Title id, std::int32_t rarity, const char* name, const char* way) {
        // The ID doubles as the sort order, so titles are listed in the order of their IDs.
        Add(*tables.masterTrophyData, id, {.rareRank = rarity, .sortOrder = id, .name = name, .rewardRoute = way});
    };
    add(Newcomer, 1, Text("村の新入り", "New in the village"),
        Text("旅を始めた人の証。", "For everybody who has set out."));
    add(LampFriend, 2, Text("あかりの友", "Friend of the lamp"),
        Text("桟橋のあかりを灯すともらえる。", "For lighting the lamp on the pier."));
    add(BreadRunner, 2, Text("パンより速い足", "Faster than bread"),
        Text("焼きたてのパンを届けるともらえる。", "For bringing warm bread."));
}

} // namespace

void AddThing(Tables& tables, std::int32_t id, std::int32_t map, const char* model, engine::Vector3 position,
              float rotation, bool isVisible) {
    // The record is filed under the map, and many objects share that key. The object's ID also
    // selects its name and its script. The rotation is about the vertical axis only, and the name
    // is displayed even for an object that starts invisible.
    Add(*tables.masterMapGimmickData, map,
        {.gimmickId = id,
         .modelPath = model,
         .modelCategory = ModelCategory::Gimmick,
         .nameId = id,
         .position = position,
         .rotation = {0, rotation, 0},
         .flags = Flags(MapGimmickFlag::DisplayName, isVisible ? MapGimmickFlag::Visible : MapGimmickFlag::None),
         .gimmickTriggerType = MapGimmickTriggerType::Talk,
         .scriptName = Script::GetMessageName(ScriptOf::Actor, id),
         .scriptId = id});
}

QuestRewardData MakeReward(std::int32_t gold, std::int32_t experience,
                           std::initializer_list<std::pair<std::int32_t, std::int32_t>> items, std::int32_t title) {
    QuestRewardData reward{.maxCharge = 1, .rewardGold = gold, .rewardExp = experience};
    // Without a title the list stays empty, rather than holding an ID of 0.
    if (title != 0)
        reward.rewardTrophyIds = {title};
    // The four lists run in parallel: the same index in each describes one item, so they must grow
    // together. {{Salve, 3}} gives the ID Salve, level 1, limit break 0 and count 3.
    for (const auto& [item, count] : items) {
        reward.rewardItemIds.push_back(item);
        reward.rewardItemLevels.push_back(1);
        reward.rewardItemLimitBreaks.push_back(0);
        reward.rewardItemNums.push_back(count);
    }
    return reward;
}

// Files the reward and the quest under the same ID, which is how the quest finds its reward. The
// reward is moved into its table. The description is broken into lines to fit its window, but the
// title is stored as it is and must be short enough. The returned record lets the caller set
// further fields.
QuestData& AddQuest(Tables& tables, std::int32_t id, QuestCategory category, std::int32_t clearBit, const char* title,
                    const char* description, QuestRewardData reward) {
    Add(*tables.masterQuestRewardData, id, std::move(reward));
    return Add(*tables.masterQuestData, id,
               {.messageName = Script::GetMessageName(ScriptOf::Quest, id),
                .questCategory = category,
                .questTitleName = title,
                .questDescription = BreakLines(description, descriptionWidth, descriptionLines),
                .clearBitNum = clearBit,
                .scenarioId = id,
                .flags = Flags(QuestFlag::Cancel),
                .questRewardId = id});
}

// All steps of a quest are filed under the quest's ID, and the sequence tells them apart. The goal
// type is Npc for objects too, such as Moonbell. The journal has room for two lines.
QuestProgressData& AddStep(Tables& tables, std::int32_t quest, std::int32_t sequence, const char* journal,
                           std::int32_t map, std::int32_t goal) {
    return Add(*tables.masterQuestProgressData, quest,
               {.sequence = sequence,
                .journal = BreakLines(journal, listWidth, 2),
                .mapGoalId = map,
                .goalType = QuestProgressGoalType::Npc,
                .goalObjectId = goal});
}

Condition IsReward(RewardAnswer answer) {
    return {.type = ScriptEventConditionType::QuestRewardResult, .value = static_cast<std::int32_t>(answer)};
}

// Asks for the reward's result without giving the reward, and stops the script only if the bag is
// full. Every other answer goes on, including AlreadyRewarded, which Finish needs to complete a
// quest after a lost connection. The script is returned after Always, so what the caller appends
// is no longer bound to the full bag.
Script& CheckBag(Script& script, std::int32_t quest, Shop shop) {
    script.Do(Execute::CanGetQuestReward, quest)
        .If(IsReward(RewardAnswer::BagIsFull))
        .Notify(Text("バッグがいっぱいです。\n少し空けてから、もう一度話しかけてください。",
                     "Your bag is full. Make a little room in it,\nand come back."));
    // This must stay before End, so that the shop belongs to the branch of the full bag. A default
    // Shop means that the person has none.
    if (shop != Shop{})
        script.Do(Execute::NpcShop, shop);
    return script.End().Always();
}

// Unlike CheckBag, this doesn't end the script: after the request, the conversation goes on with
// whatever the caller appends. It tests the latest answer and doesn't ask for one itself.
Script& KeepPresent(Script& script) {
    return script.If(IsReward(RewardAnswer::BagIsFull))
        .Tell(Text("贈りものがあるのに、バッグがいっぱい！\n少し空けて、また声をかけて。",
                   "I have a present for you, but your bag is full!\nMake a little room, and talk to me again."))
        .Always();
}

// Gives the reward and completes the quest. If the player already has the reward, the connection was lost between these
// steps, so this only completes the quest.
void Finish(Script& script, std::int32_t quest) {
    // The reward comes before the completion. With any answer that neither condition accepts, the
    // quest stays open and the player can come back for the reward.
    script.Do(Execute::QuestReward, quest)
        .If(CanHaveReward())
        .Or(IsReward(RewardAnswer::AlreadyRewarded))
        .Do(Execute::QuestSetComplete, quest);
}

void FinishWith(Script& script, Cutscene scene, std::int32_t quest) {
    // The wait is as long as the fade-in, so the reward follows when the picture is back. Change
    // both numbers together.
    Finish(script.Do(Execute::CutScene, scene).Do(Execute::FadeIn, 900).Do(Execute::Wait, 900), quest);
}

// The order is loose where only IDs are stored: Moonbell is the target of a quest step before
// AddThings creates it.
void AddQuests(Tables& tables) {
    AddTitles(tables);
    AddLampOnThePier(tables);
    AddWarmBread(tables);
    AddStories(tables);
    AddChallenges(tables);
    AddThings(tables);
    AddMapScripts(tables);
}

} // namespace world
