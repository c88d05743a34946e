// The stories, the things in the maps that belong to them, and what the maps do by themselves.

#include "core/const/CharacterTypes.h"
#include "core/const/ProgressFlags.h"
#include "data/master/map/MasterMapGimmickData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/social/MasterTrophyData.h"
#include "world/tables/Ids.h"
#include "world/tables/Script.h"

namespace world {
namespace {

using namespace game;
using Execute = ScriptEventExecuteType;

constexpr std::int32_t isThere = 2; // what a map's script answers for somebody or something

void AddThing(Tables& tables, std::int32_t id, std::int32_t map, const char* model, engine::Vector3 position,
              float rotation = 0, bool isVisible = true) {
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

// Quests finish with a bit of their own.
void AddQuest(Tables& tables, Quest id, QuestCategory category, std::int32_t clearBit, const char* title,
              const char* description, const QuestRewardData& reward) {
    Add(*tables.masterQuestData, id,
        {.messageName = Script::GetMessageName(ScriptOf::Quest, id),
         .questCategory = category,
         .questTitleName = title,
         .questDescription = description,
         .clearBitNum = clearBit,
         .scenarioId = id,
         .flags = Flags(QuestFlag::Cancel),
         .questRewardId = id});
    Add(*tables.masterQuestRewardData, id, reward);
}

void AddStep(Tables& tables, Quest id, std::int32_t sequence, const char* journal, std::int32_t map,
             std::int32_t goal) {
    Add(*tables.masterQuestProgressData, id,
        {.sequence = sequence,
         .journal = journal,
         .mapGoalId = map,
         .goalType = QuestProgressGoalType::Npc,
         .goalObjectId = goal});
}

void AddLampOnThePier(Tables& tables) {
    AddQuest(tables, LampOnThePier, QuestCategory::Main, 1, Text("桟橋のあかり", "The lamp on the pier"),
             Text("消えてしまった桟橋のあかりに、月鈴草の光を灯そう。",
                  "The lamp on the pier has gone out. Bring it the light of a moonbell."),
             {.rewardGold = 200,
              .rewardExp = 50,
              .rewardTrophyIds = {LampFriend},
              .rewardItemIds = {Salve},
              .rewardItemLevels = {1},
              .rewardItemLimitBreaks = {0},
              .rewardItemNums = {3}});
    AddStep(tables, LampOnThePier, -1, Text("オルラが困っているようだ。", "Orla seems to be worried."), Village, Orla);
    AddStep(tables, LampOnThePier, 0, Text("そよ風の草原で、月鈴草を摘もう。", "Pick a moonbell in Breeze Meadow."),
            Meadow, Moonbell);
    AddStep(tables, LampOnThePier, 1, Text("月鈴草を、オルラに届けよう。", "Take the moonbell to Orla."), Village,
            Orla);

    Script quest(tables, ScriptOf::Quest, LampOnThePier);
    quest.On(ScriptEventTiming::QuestTalkCondition)
        .If(IsWith(Orla))
        .Or(IsWith(Moonbell))
        .Do(Execute::NpcTalkCondition, 1);
    quest.On(ScriptEventTiming::Talk)
        .If(IsWith(Moonbell))
        .And(IsAt(0))
        .Do(Execute::CutScene, PickedMoonbell)
        .Do(Execute::FadeIn, 600)
        .Do(Execute::QuestSetMainSequence, 1)
        .Do(Execute::SetNavigate, LampOnThePier)
        .End()
        .If(IsWith(Moonbell))
        .Tell(Text("もう一輪持っている。あとは、風に揺らしておこう。",
                   "You have one already. Leave the others to the wind."))
        .End()
        .As(Text("オルラ", "Orla"))
        .If(IsAt(0))
        .Tell(Text("月鈴草は、草原のまんなかに咲いているよ。\n耳をすませてごらん。",
                   "Moonbells grow in the middle of the meadow.\nJust listen for them."))
        .End()
        .Always()
        .Tell(
            Text("ああ、いい音だ。さっそく桟橋に灯そうね。", "Ah, what a lovely sound. Let's light the lamp at once."))
        .Do(Execute::CutScene, TobinCameHome)
        .Do(Execute::FadeIn, 900)
        .Do(Execute::Wait, 900)
        .Do(Execute::QuestReward, LampOnThePier)
        .Do(Execute::QuestSetComplete, LampOnThePier);
}

void AddWarmBread(Tables& tables) {
    AddQuest(tables, WarmBread, QuestCategory::Sub, 2, Text("焼きたてのパン", "Warm bread"),
             Text("見張りのアルドに、ミナのパンを届けよう。", "Take Mina's bread to Aldo, who keeps watch."),
             {.rewardGold = 80,
              .rewardExp = 20,
              .rewardTrophyIds = {BreadRunner},
              .rewardItemIds = {HoneyBread},
              .rewardItemLevels = {1},
              .rewardItemLimitBreaks = {0},
              .rewardItemNums = {2}});
    AddStep(tables, WarmBread, -1, Text("ミナの店から、いい匂いがする。", "It smells good around Mina's shop."),
            Village, Mina);
    AddStep(tables, WarmBread, 0,
            Text("草原の入口にいるアルドに、パンを届けよう。", "Take the bread to Aldo, where the meadow begins."),
            Meadow, Aldo);
    AddStep(tables, WarmBread, 1, Text("アルドのことづてを、ミナに伝えよう。", "Take Aldo's message to Mina."), Village,
            Mina);

    Script quest(tables, ScriptOf::Quest, WarmBread);
    quest.On(ScriptEventTiming::QuestTalkCondition)
        .If(IsWith(Aldo))
        .And(IsAt(0))
        .Do(Execute::NpcTalkCondition, 1)
        .If(IsWith(Mina))
        .And(IsAt(1))
        .Do(Execute::NpcTalkCondition, 1);
    quest.On(ScriptEventTiming::Talk)
        .If(IsWith(Aldo))
        .As(Text("アルド", "Aldo"))
        .Tell(Text("この匂い……ミナのパンか！\n朝から、これだけを楽しみに立っていたんだ。",
                   "That smell... Mina's bread!\nI've been standing here since dawn for this."))
        .Ask(Text("半分、食べていくか？", "Will you have half?"),
             {Text("いただきます！", "Yes, please!"), Text("ぜんぶどうぞ", "It's all yours")})
        .If(IsAnswer(1))
        .Say(Text("うまいだろう。ミナに、ごちそうさまと。", "Good, eh? Say thank you to Mina."))
        .If(IsAnswer(2))
        .Say(Text("いいやつだ。ミナに、ごちそうさまと。", "How kind! Say thank you to Mina."))
        .Always()
        .Do(Execute::QuestSetMainSequence, 1)
        .Do(Execute::SetNavigate, WarmBread)
        .End()
        .Always();
    quest.As(Text("ミナ", "Mina"))
        .Tell(Text("「ごちそうさま」だって？ ふふ、あの人らしい。\nはい、これはあなたの分！",
                   "He said thank you? That's just like him.\nAnd this one is for you!"))
        .Do(Execute::QuestReward, WarmBread)
        .Do(Execute::QuestSetComplete, WarmBread);
}

void AddThings(Tables& tables) {
    const auto touch = ScriptEventTiming::ActorActivate;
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
    Script(tables, ScriptOf::Actor, HomeStone).On(touch).Do(Execute::SetHomePoint, HomeStone);
    AddThing(tables, NoticeBoard, Village, "board_1", {-3.4f, 0, -13.5f}, 20);
    Script(tables, ScriptOf::Actor, NoticeBoard).On(touch).Do(Execute::Noticeboard, 1);
    AddThing(tables, Well, Village, "well_1", {3.2f, 0, -14});
    Script(tables, ScriptOf::Actor, Well)
        .On(touch)
        .Tell(Text("のぞきこむと、空がまるく映っている。\n底のほうで、だれかの願いごとがひとつ光った。",
                   "You look down and see a round piece of sky.\nAt the bottom, somebody's wish is glinting."));
    AddThing(tables, PierLamp, Village, "lamp_1", {0.9f, 0.35f, 21.5f}, 0, false);
    Script(tables, ScriptOf::Actor, PierLamp)
        .On(touch)
        .Tell(Text("月鈴草の光が、湖をやさしく照らしている。", "The light of the moonbell lies softly on the lake."));
    AddThing(tables, Moonbell, Meadow, "moonbell_1", {2.5f, 0, 1.5f});
    Script(tables, ScriptOf::Actor, Moonbell)
        .On(touch)
        .Tell(Text("ちいさな花が、風に揺れて、りん、と鳴った。", "A little flower sways in the wind and rings."));
    AddThing(tables, Crystal, Cave, "", {0, 0, -12});
    Script(tables, ScriptOf::Actor, Crystal)
        .On(touch)
        .Tell(Text("水晶の奥で、だれかがこちらを見ている。\n……なんだ、自分の顔だ。",
                   "Somebody looks at you from inside the crystal.\n...Oh. It's you."));
}

void AddMapScripts(Tables& tables) {
    Script village(tables, ScriptOf::Map, Village);
    village.On(ScriptEventTiming::MapNpcCondition)
        .If(IsWith(Tobin))
        .And(IsComplete(LampOnThePier))
        .Do(Execute::MapNpcCondition, isThere);
    village.On(ScriptEventTiming::MapGimmickCondition)
        .If(IsWith(PierLamp))
        .And(IsComplete(LampOnThePier))
        .Do(Execute::MapGimmickCondition, isThere);
    // Whoever comes here for the first time can use everything.
    village.On(ScriptEventTiming::MapOnEnter);
    for (const std::int32_t flag :
         {GlobalFlag::PresentMenuEnabled, GlobalFlag::SkillDeckMenuEnabled, GlobalFlag::SoloOrMultiMenuEnabled,
          GlobalFlag::PartnerMenuEnabled, GlobalFlag::QuestMenuEnabled, GlobalFlag::ItemSynthesisMenuEnabled,
          GlobalFlag::EquipMenuEnabled, GlobalFlag::WorldMapMenuEnabled, GlobalFlag::ConfigMenuEnabled,
          GlobalFlag::AvatarMenuEnabled, GlobalFlag::SubEquipMenuEnabled})
        village.If({ScriptEventConditionType::GlobalFlagOff, flag}).Do(Execute::SetGlobalFlagOn, flag);
    village.If({ScriptEventConditionType::GlobalFlagOff, OpeningSeen})
        .Do(Execute::CutScene, Opening)
        .Do(Execute::SetGlobalFlagOn, OpeningSeen);
}

// Names that a player can go by.
void AddTitles(Tables& tables) {
    const auto add = [&](Title id, std::int32_t rarity, const char* name, const char* way) {
        Add(*tables.masterTrophyData, id, {.rareRank = rarity, .sortOrder = id, .name = name, .rewardRoute = way});
    };
    add(Newcomer, 1, Text("村の新入り", "New in the village"),
        Text("旅をはじめた人のあかし。", "For everybody who has set out."));
    add(LampFriend, 2, Text("灯りの友", "Friend of the lamp"),
        Text("桟橋の灯りをともすと、もらえる。", "For lighting the lamp on the pier."));
    add(BreadRunner, 2, Text("パンより速い足", "Faster than bread"),
        Text("あたたかいパンを届けると、もらえる。", "For bringing warm bread."));
}

} // namespace

void AddQuests(Tables& tables) {
    AddTitles(tables);
    AddLampOnThePier(tables);
    AddWarmBread(tables);
    AddThings(tables);
    AddMapScripts(tables);
}

} // namespace world
