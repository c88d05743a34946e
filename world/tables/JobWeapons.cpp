// The weapons of the jobs, which awaken step by step.

#include "core/const/ProgressFlags.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/job/MasterJobWeaponItemData.h"
#include "data/master/job/MasterJobWeaponPassiveData.h"
#include "data/master/job/MasterJobWeaponQuestData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "world/tables/Ids.h"
#include "world/tables/Items.h"
#include "world/tables/People.h"
#include "world/tables/Quests.h"
#include "world/tables/Script.h"

#include <algorithm>

namespace world {
namespace {

using namespace game;
using Parameter = AbilityEffectParameter;
using Group = JobWeaponAbilityGroup;

// AddWeapon looks up its stages and upgrade steps with level - 1, so both arrays need an entry for
// each level up to this one.
constexpr std::int32_t levels = 5;
// GetEffect reserves ten IDs for an ability, so this must stay below 10.
constexpr std::int32_t strengths = 5; // the highest strength of an ability

// Each job has a block of ten IDs, and consecutive levels have consecutive IDs. AddWeapon relies
// on that when it names id + 1 as the next stage.
std::int32_t GetWeapon(std::int32_t job, std::int32_t level) { return firstJobWeapon + 10 * job + level; }
// The type is added to a block of ten per job. AddQuest also derives the completion bit from this
// ID.
std::int32_t GetQuest(std::int32_t job, JobWeaponQuestData::QuestType type) {
    return firstJobWeaponQuest + 10 * job + static_cast<std::int32_t>(type);
}
// Defense (3) at strength 2 gives 50'032. The highest ID is 50'075, for Experience (7) at strength
// 5.
std::int32_t GetEffect(std::int32_t ability, std::int32_t strength) { return 50'000 + 10 * ability + strength; }
// Own abilities share a table with the common ones, whose IDs are 1 to 7, so they start at 100 to
// keep apart.
std::int32_t GetOwnAbility(std::int32_t job) { return 100 + job; }
// Lies above the range of GetEffect, which ends at 50'075, as both kinds of effect are added
// through AddPercentage.
std::int32_t GetOwnEffect(std::int32_t job) { return 50'500 + job; }

// The values are the IDs of the abilities and also enter the IDs of their effects. AddJobWeapons
// loops from Attack to Experience, so they must stay without gaps, with those two at the ends.
enum Ability : std::int32_t { Attack = 1, Magic, Defense, MagicDefense, HitPoints, Money, Experience };

void AddAbilities(Tables& tables) {
    // The step is the percentage gained per strength. A step of 2 gives 2, 4, 6, 8 and 10 percent;
    // a step of 3 gives 3 to 15.
    const auto add = [&](Ability id, Group group, Parameter parameter, std::int32_t step, const char* name) {
        Add(*tables.masterJobWeaponPassiveData, id, {.groupId = group, .name = name});
        // Strengths start at 1, so the ID ending in 0 of each block stays free.
        for (std::int32_t strength = 1; strength <= strengths; ++strength)
            AddPercentage(tables, GetEffect(id, strength), parameter, step * strength);
    };
    // Group A holds the attacks, B the defences and hit points, and C the gains from battles.
    add(Attack, Group::A, Parameter::PhysicalAttack, 2, Text("攻撃", "Attack "));
    add(Magic, Group::A, Parameter::MagicAttack, 2, Text("魔法攻撃", "Magic attack "));
    add(Defense, Group::B, Parameter::PhysicalDefense, 2, Text("防御", "Defence "));
    add(MagicDefense, Group::B, Parameter::MagicDefense, 2, Text("魔法防御", "Magic defence "));
    add(HitPoints, Group::B, Parameter::MaxHP, 2, Text("最大HP", "Max. HP "));
    add(Money, Group::C, Parameter::BattleMoney, 3, Text("戦闘のゴールド", "Gold from battles "));
    add(Experience, Group::C, Parameter::BattleExp, 3, Text("戦闘の経験値", "Experience "));
}

// One row per job, from which all five stages of its weapon, its abilities and both of its quests
// are made.
struct Kind {
    std::int32_t job;
    ItemCategory category;
    std::int32_t look; // the ID of the model in Looks.cpp
    // The values at level 1. AddWeapon multiplies them by the level, so an attack of 18 becomes 90
    // at level 5.
    std::int32_t attack, magicAttack;
    Ability talent; // the ability in which the weapon is strongest
    const char* name;
    // The job's own ability raises this parameter by ownPercent. Only the weapon of the last level
    // refers to it.
    Parameter ownParameter;
    std::int32_t ownPercent;
    const char *ownName, *ownExplanation;
};

// Adds one stage of a weapon as three linked parts under the same ID: the item, the row with the
// cost of its next upgrade and, from level 4, the cost of choosing its abilities again.
void AddWeapon(Tables& tables, const Kind& kind, std::int32_t level) {
    // The prefix is put directly before the weapon's name, as in "Sleeping First Sword". This is
    // why the English prefixes end with a space.
    const struct {
        const char *prefix, *explanation;
    } stages[] = {
        {Text("ねむる", "Sleeping "),
         Text("小さな寝息が聞こえる。起こすなら、そっと。", "It snores softly. If you wake it, do it gently.")},
        {Text("寝ぼけた", "Drowsy "), Text("あくびをして、また目をとじた。", "It yawned, and closed its eyes again.")},
        {Text("めざめた", "Waking "),
         Text("おはよう、と言われた気がする。", "You could swear that it said good morning.")},
        {Text("うたう", "Singing "), Text("ごきげんな日は、鼻歌まじり。", "On good days it hums.")},
        {Text("かがやく", "Shining "),
         Text("もう、ねむらない。あなたがいるから。", "It doesn't sleep any more. It has you.")},
    };
    constexpr std::int32_t oneHand = 160, bothHands = 176; // ItemEquipFlag
    const bool isLarge = kind.category == ItemCategory::TwoHandSword || kind.category == ItemCategory::Bow;
    const std::int32_t id = GetWeapon(kind.job, level);
    // The level must be from 1 to 5; any other would read outside the array.
    const auto& [prefix, explanation] = stages[level - 1];
    AddEquipment(tables, id,
                 {.name = std::string(prefix) + kind.name,
                  .explanation = explanation,
                  .itemCategory = kind.category,
                  .equipFlags = isLarge ? bothHands : oneHand,
                  .rareRank = level,
                  .status = {.attack = kind.attack * level, .magicAttack = kind.magicAttack * level},
                  .maleEquipDisplayId = kind.look,
                  .femaleEquipDisplayId = kind.look,
                  .noteIntervalMsTime = 1200,
                  .noteAnimationMsTime = 600});
    // A job's weapon is bound to its owner: it can't be sold or used as a material.
    ItemData& item = *std::ranges::find(tables.masterItemData->records, id, &ItemData::id);
    // Replaces the flags as a whole, so none of the drop, trade, bazaar and warehouse flags of
    // inBags is set. AddEquipment must come first, since the lookup expects to find the new
    // record.
    item.flags = Flags(ItemFlag::AvatarEnabled, ItemFlag::SubEquipEnabled);
    item.gainExp = 0;
    item.banTradeInBazar = true;

    JobWeaponItemData row{.level = static_cast<std::uint8_t>(level), .equippedJobId = kind.job};
    // The last stage has no successor and carries the job's own ability instead. Each earlier one
    // names the next ID as the result of its upgrade.
    if (level == levels)
        row.jobUniqueAbilityEffectId = GetOwnEffect(kind.job);
    else
        row.buildedItemMstId = id + 1;
    // Each entry is the price of leaving that level. A weapon at level 2 needs a buildup of 5, 400
    // gold, two soft hides and one ether shard to reach level 3. The empty last entry leaves the
    // costs of level 5 at zero, as it can't be upgraded.
    const struct {
        std::int32_t buildup, gold, item1, count1, item2, count2;
    } steps[] = {{1, 150, IronOre, 2, OakTwig, 3},
                 {5, 400, SoftHide, 2, EtherShard, 1},
                 {12, 1000, EtherShard, 4, MoonbellPetal, 2},
                 {20, 2500, BlueCrystal, 3, MoonbellPetal, 4},
                 {}};
    const auto& step = steps[level - 1];
    row.needBuildup = step.buildup;
    row.costZell = step.gold;
    row.costItemId1 = step.item1;
    row.costItemNum1 = step.count1;
    row.costItemId2 = step.item2;
    row.costItemNum2 = step.count2;
    Add(*tables.masterJobWeaponItemData, id, row);
    // Only levels 4 and 5 get a row: 300 gold and one ether shard, then 600 gold and two.
    if (level >= 4)
        Add(*tables.masterJobWeaponReselectionMaterialData, id,
            {.costZell = 300 * (level - 3), .costItemId1 = EtherShard, .costItemNum1 = level - 3});
}

// Adds one quest of a job's weapon: its link to the job, its texts, reward, two journal steps and
// script. The same ID connects them, as with the lessons in JobLessons.cpp.
void AddQuest(Tables& tables, const Kind& kind, JobWeaponQuestData::QuestType type, const char* title,
              const char* description, const char* journal, const QuestRewardData& reward) {
    const bool isFirst = type == JobWeaponQuestData::QuestType::Buildup;
    const std::int32_t id = GetQuest(kind.job, type);
    // The key is the job and not the quest, so each job has two rows under the same ID, told apart
    // by their type.
    Add(*tables.masterJobWeaponQuestData, kind.job, {.questId = id, .questType = type});
    // The completion bit works out as 200 + 10 * job + type, which gives each quest its own. A
    // change to GetQuest would therefore change the bits, too.
    Add(*tables.masterQuestData, id,
        {.messageName = Script::GetMessageName(ScriptOf::Quest, id),
         .questCategory = QuestCategory::Sub,
         .questTitleName = std::string(kind.name) + title,
         .questDescription = BreakLines(description, descriptionWidth, descriptionLines),
         .clearBitNum = 200 + id - firstJobWeaponQuest,
         .scenarioId = id,
         .flags = Flags(QuestFlag::Cancel),
         .questRewardId = id});
    Add(*tables.masterQuestRewardData, id, reward);
    // Step 0 lasts until the weapon has reached the wanted level, step 1 until it has been shown.
    // Both lead to Odo, who does the upgrades as well.
    for (const auto& [sequence, text] :
         {std::pair{0, journal}, {1, Text("武器が目をさました。オドに見せよう。", "It woke up! Show it to Odo.")}})
        Add(*tables.masterQuestProgressData, id,
            {.sequence = sequence,
             .journal = text,
             .mapGoalId = Village,
             .goalType = QuestProgressGoalType::Npc,
             .goalObjectId = Odo});

    using Execute = ScriptEventExecuteType;
    Script quest(tables, ScriptOf::Quest, id, Text("オド", "Odo"));
    // The first quest wants the weapon at level 2, the second at level 5.
    const std::int32_t wanted = isFirst ? 2 : levels;
    // Moves the journal to step 1 right after an upgrade. It tests just the wanted level; a weapon
    // that is already beyond it is left to the talk condition below.
    quest.On(ScriptEventTiming::JobWeaponBuildAfterResultRequest)
        .If(HasItem(GetWeapon(kind.job, wanted)))
        .Do(Execute::QuestSetMainSequence, 1);
    // Tests for the weapon, as the client may not have been notified of the upgrade yet.
    quest.On(ScriptEventTiming::QuestTalkCondition);
    // The first quest accepts levels 2 to 5, so that a weapon enhanced further in the meantime
    // still counts. For the second one the loop runs once, for level 5.
    for (std::int32_t level = wanted; level <= levels; ++level)
        quest.If(IsWith(Odo)).And(HasItem(GetWeapon(kind.job, level))).Do(Execute::NpcTalkCondition, 1);
    // Asks first whether the reward can be given. With a full bag, Odo says so and the branch ends
    // there, before the lines that precede Finish, so the player can come back later.
    quest.On(ScriptEventTiming::Talk)
        .Do(Execute::CanGetQuestReward, id)
        .If(IsReward(RewardAnswer::BagIsFull))
        .Tell(Text("バッグがいっぱいじゃないか。\n空けたら、また見せにおいで。",
                   "Your bag is full, my friend.\nMake some room, and show me again."))
        .End()
        .Always()
        .Tell(isFirst ? Text("おお、目が開いたな！\n……うん、いい目をしとる。",
                             "Oh, its eyes are open!\n...Yes. It has kind eyes.")
                      : Text("もう、わしの棚には帰ってこんな。\n……いや、ほこりが入っただけさ。",
                             "It won't come back to my shelf now.\n...No, no. It's only dust in my eye."));
    Finish(quest, id);
    // Belongs to both types of quest, so completing the second sets the same flag once more.
    quest.Do(Execute::SetGlobalFlagOn, GlobalFlag::JobWeaponAwakeQuestEnabled);
}

void AddQuests(Tables& tables, const Kind& kind) {
    using Type = JobWeaponQuestData::QuestType;
    // Each list has exactly one entry, as these quests give a single kind of item. They give no
    // experience.
    const auto makeReward = [](std::int32_t gold, std::int32_t item, std::int32_t count) {
        return QuestRewardData{.maxCharge = 1,
                               .rewardGold = gold,
                               .rewardItemIds = {item},
                               .rewardItemLevels = {1},
                               .rewardItemLimitBreaks = {0},
                               .rewardItemNums = {count}};
    };
    // The title is added to the name of the weapon, as in "First Sword, wake up", so it starts
    // with the comma.
    AddQuest(tables, kind, Type::Buildup, Text("、起きる", ", wake up"),
             Text("ねむる武器を強化して起こそう。", "Enhance a sleeping weapon to wake it."),
             Text("オドのところで、武器を強化しよう。", "Enhance the weapon at Odo's."),
             makeReward(500, EtherShard, 5));
    AddQuest(tables, kind, Type::Awake, Text("、かがやく", ", shine on"),
             Text("うたう武器に、最後の目ざめを。", "A singing weapon is about to shine."),
             Text("オドのところで、武器を輝かせよう。", "Make the weapon shine at Odo's."),
             makeReward(2000, StarFragment, 1));
}

// Adds an exchange offered by the NPC Odo: experience for a crystal.
void AddOdosTale(Tables& tables) {
    // The cost lists run in parallel, like those of the rewards. The script of Odo offers this row
    // by its ID. The crystals are also needed for the last upgrade, which takes three.
    Add(*tables.masterQuestRewardData, OdosTale,
        {.rewardExp = 350'000, .costItemIds = {BlueCrystal}, .costItemLevels = {1}, .costItemNums = {1}});
}

// Handles the dialogue option that starts the quests of the player's job weapon, for players whose weapon has already
// reached the level at which the client stops offering them.
void TakeUpWeaponQuests(Script& script, std::int32_t answer) {
    using Type = ScriptEventConditionType;
    using QuestType = JobWeaponQuestData::QuestType;
    constexpr std::int32_t practised = 70; // the job level that all of these quests require
    // Adds one rule for a job and a quest: it applies if the player has the weapon at the given
    // level or above. The tests for the weapon come first, joined by Or, and the other conditions
    // follow, joined by And.
    const auto takeUp = [&](std::int32_t job, std::int32_t level, QuestType type, const Condition& condition) {
        const std::int32_t quest = GetQuest(job, type);
        script.If(HasItem(GetWeapon(job, level)));
        // The level is raised before it is compared, so the weapon tested above isn't repeated.
        // From level 2 this adds levels 3, 4 and 5; from level 5 it adds nothing.
        while (++level <= levels)
            script.Or(HasItem(GetWeapon(job, level)));
        // Besides the answer, this requires the job to be the current one, at level 70 or higher.
        // The last two conditions keep a quest that is complete or already taken from being set
        // again.
        script.And(IsAnswer(answer))
            .And({.type = Type::CurrentJobWithCharacter, .value = job})
            .And({.type = Type::CurrentJobLevelWithCharacter,
                  .comparison = ScriptEventComparisonOperator::GEqual,
                  .value = practised})
            .And(condition)
            .And(IsNotComplete(quest))
            .And({Type::QuestIsNotOffer, quest})
            .Do(ScriptEventExecuteType::QuestSetOffer, quest);
    };
    // These are the jobs of the table in AddJobWeapons. A job added there needs to be added here,
    // too.
    for (const std::int32_t job : {Novice, Warrior, Healer, Magician, Archer, Bard, Guardian}) {
        // The first quest has no further condition, so AlwaysTrue fills the place.
        takeUp(job, 2, QuestType::Buildup, {Type::AlwaysTrue});
        // The second quest requires the first to be complete, so a player with a shining weapon
        // still takes them one after the other.
        takeUp(job, levels, QuestType::Awake, IsComplete(GetQuest(job, QuestType::Buildup)));
    }
}

// Adds the NPC Odo, who looks after the weapons of the jobs.
void AddOdo(Tables& tables) {
    using Execute = ScriptEventExecuteType;
    AddResident(tables, Odo,
                {.position = {-2.1f, 0.02f, -20},
                 .rotation = 75,
                 .look = {.gender = GenderType::Male,
                          .hair = 3,
                          .top = 4,
                          .bottom = 2,
                          .age = 75,
                          .weight = 35,
                          .height = -10,
                          .skin = tanned,
                          .hairColor = 0xC8C4C0,
                          .eyes = 0x5A6A8A,
                          .cloth = 0x7A4A3E,
                          .sash = 0xD8B45A,
                          .bottomCloth = 0x4E4A46},
                 .work = "guard",
                 .icon = MiniMapIconType::LocalShop});
    Script script(tables, ScriptOf::Actor, Odo, Text("オド", "Odo"));
    // The answers are numbered from 1 in the order of these options. Moving an option means
    // changing the numbers in the tests below and in the call of TakeUpWeaponQuests.
    script.On(ScriptEventTiming::ActorActivate)
        .Ask(Text("しーっ、みんな寝とる。おまえさんの武器かい？", "Shh, they're asleep. Have you come for yours?"),
             {Text("武器を見せて", "Show me my weapon"), Text("武器のクエスト", "Weapon quests"),
              Text("アビリティを選び直す", "Choose other abilities"), Text("昔話を聞く", "Tell me a tale"),
              Text("またね", "Goodbye")})
        .If(IsAnswer(1))
        .Do(Execute::JobWeaponMenu)
        .End();
    // Must come before the quest menu is opened for the same answer, so that the quests are
    // already taken by then. Its rules don't end the script, which goes on to the menu.
    TakeUpWeaponQuests(script, 2);
    // Answers 2, 3 and 5 each end the script, which leaves only answer 4, the tale, for the part
    // after Always. That part first turns away players who can't gain from it, then makes the
    // offer to those with a crystal, and otherwise hints at where to find one.
    script.If(IsAnswer(2))
        .Do(Execute::JobWeaponQuestMenu)
        .End()
        .If(IsAnswer(3))
        .Do(Execute::JobWeaponReselectionMenu)
        .End()
        .If(IsAnswer(5))
        .End()
        .Always()
        .Do(Execute::CanGetQuestReward, OdosTale)
        .If(IsReward(RewardAnswer::AlreadyRewarded)) // nobody can gain experience any more
        .Tell(Text("おまえさんに教えることは、もうないのう。\n青い水晶は、とっておきなさい。",
                   "I know no tale that could teach you anything.\nKeep your blue crystals."))
        .End()
        .If(HasItem(BlueCrystal))
        .Offer(
            OdosTale,
            Text("わしの話は長いぞ。聞くと寝てしまって、三十年ぶんの修行を夢に見る。夜の灯りに、水晶がほしいんじゃ。",
                 "It's a long one. You'll doze off and dream thirty years of practice. I need a crystal for "
                 "my night light."))
        .If(IsAnswer(4)) // no quest was offered
        .Tell(Text("夜の灯りに、青い水晶がほしいんじゃ。\n洞くつのロックじいが持っとるそうな。",
                   "If only I had a blue crystal for a night light!\nOld Quartz in the cave has some."));
}

} // namespace

void AddJobWeapons(Tables& tables) {
    AddAbilities(tables);
    enum Look { Sword = 1, Rod, Bow };
    // The two numbers after the look are the attack and magic attack at level 1, followed by the
    // talent. The number after the parameter is the percentage of the job's own ability, from 12
    // to 20.
    const Kind kinds[] = {
        {Novice, ItemCategory::Sword, Sword, 11, 5, Experience, Text("はじめの剣", "First Sword"), Parameter::BattleExp,
         15, Text("まっさらな心", "Open mind"), Text("戦いから、もっと多くを学ぶ。", "Learns much more from battles.")},
        {Warrior, ItemCategory::TwoHandSword, Sword, 18, 0, Attack, Text("一番乗りの大剣", "Greatsword of the Front"),
         Parameter::PhysicalAttack, 15, Text("いちばん前", "Front row"),
         Text("だれよりも先に、力いっぱい。", "First to arrive, and hits much harder.")},
        {Healer, ItemCategory::Rod, Rod, 4, 14, MagicDefense, Text("子もり歌の杖", "Cradle Rod"),
         Parameter::MagicDefense, 20, Text("ぬくもり", "Warm hands"),
         Text("いやな魔法は、手のなかで溶ける。", "Bad magic melts in these hands.")},
        {Magician, ItemCategory::Rod, Rod, 3, 17, Magic, Text("知りたがりの杖", "Curious Rod"), Parameter::MagicAttack,
         15, Text("なぜなぜ", "But why?"),
         Text("たずねるたび、魔法がつよくなる。", "Each question makes the magic stronger.")},
        {Archer, ItemCategory::Bow, Bow, 17, 2, Attack, Text("遠目の弓", "Farsighted Bow"), Parameter::PhysicalAttack,
         12, Text("葉っぱの右", "Right of the leaf"),
         Text("そこ、と思ったところに当たる。", "Hits exactly where you look.")},
        {Bard, ItemCategory::Sword, Sword, 9, 9, Money, Text("鼻歌の細剣", "Humming Blade"), Parameter::BattleMoney, 20,
         Text("アンコール", "Encore"), Text("拍手のぶんだけ、帽子が重くなる。", "The hat gets heavier with applause.")},
        {Guardian, ItemCategory::Sword, Sword, 10, 3, Defense, Text("留守番の剣", "Doorkeeper's Sword"),
         Parameter::PhysicalDefense, 20, Text("動かぬ山", "Unmoved"),
         Text("押しても、引いても、そこにいる。", "Push or pull, it stays where it is.")},
    };
    for (const Kind& kind : kinds) {
        for (std::int32_t level = 1; level <= levels; ++level)
            AddWeapon(tables, kind, level);
        // Sets the range of strengths for each ability: 3 to 5 for the talent, 1 to 3 for the
        // others. The Warrior's weapon thus gets 6 to 10 percent of physical attack (effects
        // 50'013 to 50'015), but 2 to 6 percent of magic attack.
        for (std::int32_t ability = Attack; ability <= Experience; ++ability)
            Add(*tables.masterJobWeaponPassiveEffectData, kind.job,
                {.categoryId = ability,
                 .minPassiveId = GetEffect(ability, ability == kind.talent ? 3 : 1),
                 .maxPassiveId = GetEffect(ability, ability == kind.talent ? strengths : 3)});
        // The weapon's unique ability, and its entry with the same name in the list of the weapon's abilities.
        Add(*tables.masterJobWeaponUniqueAbilityData, kind.job,
            {.jobWeaponUniqueAbilityId = GetOwnAbility(kind.job),
             .name = kind.ownName,
             .explanation = kind.ownExplanation});
        // The separate group keeps this ability apart from the common ones in groups A to C.
        Add(*tables.masterJobWeaponPassiveData, GetOwnAbility(kind.job),
            {.groupId = Group::JobOnly, .name = kind.ownName});
        // This is the effect that AddWeapon enters in the row of the last level, so both must use
        // GetOwnEffect.
        AddPercentage(tables, GetOwnEffect(kind.job), kind.ownParameter, kind.ownPercent);
        AddQuests(tables, kind);
    }
    // The tale and Odo are added once, after the loop, as all jobs share them.
    AddOdosTale(tables);
    AddOdo(tables);
}

} // namespace world
