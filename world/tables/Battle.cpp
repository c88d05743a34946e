// Jobs, skills and monsters.

#include "data/master/MasterConsecutiveBattleData.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/avatar/MasterCoordinateData.h"
#include "data/master/equip/MasterComplexWeaponFamilyData.h"
#include "data/master/event/MasterRandomEventData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/job/MasterJobSkillData.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/skill/MasterCardData.h"
#include "data/master/skill/MasterChainData.h"
#include "data/master/skill/MasterSkillLevelUpData.h"
#include "data/master/skill/MasterWeaponFamilyRelationData.h"
#include "world/tables/Ids.h"
#include "world/tables/Tables.h"

namespace world {
namespace {

using namespace game;

// Weapon families; 0 means all of them.
constexpr std::int32_t swords = 1, rods = 2, bows = 3;
// Job families, in the order of their names in field.txt.
constexpr std::int32_t warriors = 3, healers = 6, magicians = 7, guardians = 9, archers = 15, bards = 16;

// Limits for `BreakLines`, in half-width characters and lines.
constexpr std::size_t rowWidth = 34, rowLines = 3; // for lists of jobs and skills
// Narrower than `rowWidth`, but skills share the limit of `rowLines`. An attack's first line, from
// `DescribeAttack`, counts towards those three lines, which leaves two for its description.
constexpr std::size_t skillWidth = 30;             // for a skill's text beside a button

// Links the family numbers above to item categories and to jobs. `AddJob` passes a weapon family
// as `weaponLimit`, and `SkillKind::jobs` passes a job family as `jobLimit`, so a number used
// there needs its rows here. The two kinds of family are numbered separately: 3 means bows in one
// and warriors in the other.
void AddFamilies(Tables& tables) {
    // A family may have several rows under the same key. Jobs limited to `swords` thus get
    // one-handed swords, two-handed swords and blades with a single number.
    const std::pair<std::int32_t, ItemCategory> weapons[] = {{swords, ItemCategory::Sword},
                                                             {swords, ItemCategory::TwoHandSword},
                                                             {swords, ItemCategory::Blade},
                                                             {rods, ItemCategory::Rod},
                                                             {bows, ItemCategory::Bow}};
    for (const auto& [family, category] : weapons)
        Add(*tables.masterWeaponFamilyRelationData, family, {.itemCategory = category});
    Add(*tables.masterComplexWeaponFamilyData, swords, {.elems = {{ItemCategory::Sword, ItemCategory::Sword}}});
    // Each family holds exactly one job here, so a skill limited to a family belongs to that job
    // alone. Families 1 and 2 have no named constant because no skill below is limited to them.
    const std::pair<std::int32_t, std::int32_t> jobs[] = {
        {1, Novice},           {2, Companion},        {warriors, Warrior}, {healers, Healer},
        {magicians, Magician}, {guardians, Guardian}, {archers, Archer},   {bards, Bard}};
    for (const auto& [family, job] : jobs)
        Add(*tables.masterJobFamilyRelationData, family, {.jobId = job});
}

// Describes the requirements of a job. The game server checks the same ones.
std::string GetNeed(std::int32_t job) {
    // These are the two jobs to which `AddJob` gives rank 2, so keep both conditions in step. The
    // result is only text: changing it doesn't change what the server demands.
    if (job == Bard || job == Guardian)
        return Text("\n条件：戦士を習得、レベル3以上", "\nLearn Warrior, and reach level 3.");
    // The other texts start with a line break because `AddJob` appends them directly to the
    // explanation. Warrior adds nothing, as it is the job that the others build on.
    return job == Warrior ? "" : Text("\n条件：戦士を習得", "\nLearn Warrior first.");
}

// `growth` is added at each level.
void AddJob(Tables& tables, std::int32_t id, const char* name, const char* explanation, std::int32_t weapons,
            CharacterStatusBaseParameter growth, std::vector<JobSkillLevelData> skills) {
    // The same ID is the key of the job, its status and its skills, so a job needs all three rows.
    // The requirements go only into the quest explanation, not into the plain one. A `weapons` of
    // 0 leaves the choice of weapon free.
    Add(*tables.masterJobData, id,
        {.jobName = name,
         .jobExplanation = BreakLines(explanation, rowWidth, rowLines),
         .jobQuestExplanation = BreakLines(explanation + GetNeed(id), rowWidth, rowLines),
         .levelFreeRevive = 10,
         .rank = id == Bard || id == Guardian ? 2 : 1,
         .weaponLimit = weapons});
    // All 70 levels of a job are collected in one row, unlike the levels of skills, which get a
    // row each.
    JobStatusData status;
    for (std::int32_t level = 1; level <= 70; ++level) {
        // Level 1 has the first value without any growth, hence `level - 1`. A Warrior's life
        // grows by 8, so it is 30 at level 1 and 30 + 8 * 9 = 102 at level 10.
        const auto grow = [&](std::int32_t first, std::int32_t each) { return first + each * (level - 1); };
        // The second number rises with the square of the level: 35 at level 1, 80 at level 2,
        // 1,520 at level 10 and 73,520 at level 70. All jobs start with the same status, 30 life
        // and 8 of everything else, and differ only by their growth.
        status.levels.push_back({level,
                                 20 + 15 * level * level,
                                 {.life = grow(30, growth.life),
                                  .power = grow(8, growth.power),
                                  .vitality = grow(8, growth.vitality),
                                  .magicPower = grow(8, growth.magicPower),
                                  .magicVitality = grow(8, growth.magicVitality)}});
    }
    // `status` and `skills` are moved into the tables, so neither may be read after this.
    Add(*tables.masterJobStatusData, id, std::move(status));
    Add(*tables.masterJobSkillData, id, {.levels = std::move(skills)});
}

// Each job's skill list gives a level and the skills that come with it. A listed skill must either
// have no job limit in `AddSkills` or be limited to that job's family, so change both places
// together.
void AddJobs(Tables& tables) {
    // Shared by Novice and Companion. It holds only skills whose `jobs` is 0, as a skill limited
    // to a family would shut out at least one of the two. `AddJob` takes its list by value, so the
    // first call leaves this one intact for the second.
    const std::vector<JobSkillLevelData> first{
        {1, {Strike, Guard, SpinningStrike, FirstAid, Sidestep, Encourage}}, {3, {Breeze}}, {5, {WarmLight}}};
    AddJob(tables, Novice, Text("見習い", "Novice"),
           Text("何にでもなれる。\nまだ、何でもないから。", "Can become anything, having nothing to unlearn."), 0,
           {.life = 5, .power = 2, .vitality = 2, .magicPower = 2, .magicVitality = 2}, first);
    AddJob(tables, Companion, Text("相棒", "Companion"),
           Text("となりにいる。\nそれがいちばん強い。", "Stays at your side, which is the strongest thing to do."), 0,
           {.life = 5, .power = 2, .vitality = 2, .magicPower = 2, .magicVitality = 2}, first);
    AddJob(tables, Warrior, Text("戦士", "Warrior"),
           Text("剣をとり、みんなの前に立つ。", "Takes up a sword and stands in front of everybody."), swords,
           {.life = 8, .power = 4, .vitality = 3, .magicPower = 1, .magicVitality = 1},
           {{1, {Strike, Guard, SpinningStrike, SwallowsTurn}}, {3, {RallyingCry}}, {5, {MoonlitStrike}}});
    AddJob(tables, Healer, Text("癒し手", "Healer"), Text("傷と、ため息をなおす。", "Cures wounds, even sighs."), rods,
           {.life = 5, .power = 1, .vitality = 2, .magicPower = 3, .magicVitality = 4},
           {{1, {Strike, FirstAid, WarmLight, SoftRain}}, {3, {WakingCall}}, {5, {Encourage}}});
    // Uses the same weapon family as the Healer. Of these skills, Ember, Droplet and Pebble are
    // limited to magicians, while Sidestep and Breeze are shared with other jobs.
    AddJob(
        tables, Magician, Text("魔道士", "Magician"),
        Text("火も水も、\nていねいに頼めば聞いてくれる。", "Fire and water do what they are asked, if asked politely."),
        rods, {.life = 3, .power = 1, .vitality = 1, .magicPower = 5, .magicVitality = 3},
        {{1, {Ember, Droplet, Sidestep}}, {5, {Pebble, Breeze}}});
    AddJob(tables, Archer, Text("弓使い", "Archer"), Text("遠くのものがよく見える。", "Sees what is far away."), bows,
           {.life = 5, .power = 4, .vitality = 2, .magicPower = 2, .magicVitality = 1},
           {{1, {Strike, Sidestep, LongShot, PinningShot}}, {3, {BurrShot}}, {5, {ArrowShower}}});
    AddJob(tables, Bard, Text("吟遊詩人", "Bard"),
           Text("歌えば、足どりが軽くなる。", "A song, and everybody's step is lighter."), 0,
           {.life = 4, .power = 2, .vitality = 2, .magicPower = 3, .magicVitality = 3},
           {{1, {Strike, Encourage, Lullaby}}, {3, {MerryTune}}, {5, {WarmLight}}});
    // Shares the Warrior's weapons, but gains more life and vitality and less power per level: at
    // level 10 it has 30 + 10 * 9 = 120 life, against the Warrior's 102.
    AddJob(tables, Guardian, Text("盾守", "Guardian"),
           Text("みんなより、半歩まえに立つ。", "Stands half a step ahead of everybody."), swords,
           {.life = 10, .power = 2, .vitality = 5, .magicPower = 1, .magicVitality = 3},
           {{1, {Strike, Guard, ShieldBash, OverHere}}, {3, {BehindMe}}, {5, {SoapBubble}}});
}

// The calls below fill these fields by position, so inserting or moving one silently shifts the
// numbers in all of them. For example, `0, 0, 0, 2600, 1500` in Guard means no job limit, no
// value, no cast time, an effect of 2600 ms and a cooldown of 1500 ms.
struct SkillKind {
    const char* script = ""; // name of a file in world/skills, without the extension
    ShowSkillCategory category{};
    SelectType target{};
    ElementalType element{};
    // `jobs` is a job family, not a job ID, and 0 lets every job use the skill. `value` is the
    // strength that a skill begins with; 0 also means that it can't be improved.
    std::int32_t jobs = 0, value = 0;
    // Calls may leave out numbers from the end. FirstAid gives only a cast time of 700, and so
    // keeps the default effect and cooldown.
    std::int32_t cast = 500, effect = 1300, cooldown = 2500; // milliseconds
    ActiveSkillType type = ActiveSkillType::None;            // None: determined by the category
};

// Returns the new row, so that callers can set the few fields that `SkillKind` lacks, such as
// `detailExplanation` or `allStopMsTime`. They do so within the same statement, before another row
// is added.
SkillData& AddSkill(Tables& tables, std::int32_t id, const char* name, const char* explanation, const SkillKind& kind) {
    SkillData& skill = Add(*tables.masterCardData, id);
    skill.name = name;
    skill.explanation = BreakLines(explanation, skillWidth, rowLines);
    skill.rareRank = 1;
    skill.showSkillCategory = kind.category;
    // An explicit type wins. Otherwise the two attack categories map to their own types, and
    // heals, buffs and debuffs all become `Support`. That is why Guard, Sidestep and Escape, which
    // are buffs by category, have to name their types.
    skill.activeSkillType = kind.type != ActiveSkillType::None                   ? kind.type
                            : kind.category == ShowSkillCategory::PhysicalAttack ? ActiveSkillType::PhysicalAttack
                            : kind.category == ShowSkillCategory::MagicAttack    ? ActiveSkillType::MagicalAttack
                                                                                 : ActiveSkillType::Support;
    skill.selectType = kind.target;
    skill.elementalType = kind.element;
    skill.jobLimit = kind.jobs;
    // Players can improve their attack and healing skills, which begin at four fifths of `attackValue`. Set it so that
    // they begin at `kind.value`.
    const bool grows = id < Bonk && id != Chain && id != MoonWaltz && kind.value > 0;
    // 1 is the key under which `AddSkills` stores the level steps, and 0 stands for no steps. The
    // test above relies on the order of IDs: a monster's skill with an ID below `Bonk` would count
    // as a player's skill and be stored too strong.
    skill.levelupId = grows ? 1 : 0;
    // Multiplying first matters, as `5 / 4` alone would be 1 in integers. Strike's 100 is stored
    // as 125, four fifths of which is 100 again. Values that aren't multiples of 4 are rounded
    // down: 90 becomes 112, so FirstAid begins at 89.6. Chain and Moon waltz keep their 120 and
    // 260.
    skill.attackValue = grows ? kind.value * 5 / 4 : kind.value;
    skill.readyMsTime = 800;
    skill.castMsTime = kind.cast;
    skill.effectMsTime = kind.effect;
    skill.cooldownMsTime = kind.cooldown;
    skill.effectScriptName = kind.script;
    skill.activeEffect = 1; // 0 marks passive skills
    return skill;
}

using Show = ShowSkillCategory;
using Element = ElementalType;
// Sides are relative to whoever uses the skill: for a monster, `enemy` is one of the players, and
// `aFriend` is another monster.
constexpr SelectType enemy = SelectType::EnemySingle, enemies = SelectType::EnemyOverall, self = SelectType::FriendMy,
                     friends = SelectType::FriendOverall, aFriend = SelectType::FriendPartner;

// Returns a line with an attack's targets and element, to precede the description. Empty for other skills.
std::string DescribeAttack(const SkillKind& kind) {
    // A heal with an element, such as Soft rain with water, gets no line either, since only the
    // category counts.
    if (kind.category != Show::PhysicalAttack && kind.category != Show::MagicAttack)
        return {};
    const bool hitsAll = kind.target == enemies;
    // Indexed by the number of the element, so the order must match `ElementalType`: none, fire,
    // water, earth, wind. A new element needs an entry here before an attack can use it.
    const char* const elements[] = {"", Text("火属性で", " with fire"), Text("水属性で", " with water"),
                                    Text("地属性で", " with earth"), Text("風属性で", " with wind")};
    const std::string element = elements[static_cast<std::size_t>(kind.element)];
    // The element stands before the verb in Japanese and after it in English, so each language
    // leaves one of the outer parts empty. Ember gives "Hits one enemy with fire." or
    // "火属性で敵1体を攻撃。". The longest English line, "Hits all enemies with earth.", has 28 characters
    // and so fits into `skillWidth`.
    return Text("", hitsAll ? "Hits all enemies" : "Hits one enemy") + element +
           Text(hitsAll ? "敵全体を攻撃。" : "敵1体を攻撃。", ".") + '\n';
}

void AddSkills(Tables& tables) {
    // Puts the line about targets and element before the description, so the texts below needn't
    // repeat them. The joined string lives only until the end of this statement, so `AddSkill`
    // must not keep the pointer.
    const auto add = [&](std::int32_t id, const char* name, const char* explanation,
                         const SkillKind& kind) -> SkillData& {
        return AddSkill(tables, id, name, (DescribeAttack(kind) + explanation).c_str(), kind);
    };
    // If a friend uses one of these skills at the same time, the given skill turns into Moon waltz.
    const auto addWaltz = [](SkillData& skill) {
        // These are the skills that count when the friend uses them. The list is longer than the
        // set of skills passed to `addWaltz`: Strike, Spinning strike and Arrow shower can set off
        // the waltz for a friend, but never turn into it themselves.
        skill.matchComboTrigger = {Strike,   SpinningStrike, MoonlitStrike, SwallowsTurn,
                                   LongShot, ArrowShower,    ShieldBash};
        skill.matchComboDerive = MoonWaltz;
    };
    add(Strike, Text("えいっ", "Strike"), Text("まっすぐ打つ。", "Straight ahead."),
        {"strike", Show::PhysicalAttack, enemy, Element::None, 0, 100});
    // The cast time of 0 makes it work as a reaction. It answers an attack that has been
    // announced, for which `AddMonsterSkills` guarantees a cast time of at least 1200 ms.
    add(Guard, Text("ふんばる", "Guard"),
        Text("次の一撃を軽くする。\nおなかに力を。", "Softens the next hit.\nBrace yourself!"),
        {"guard", Show::Buff, self, Element::None, 0, 0, 0, 2600, 1500, ActiveSkillType::Defense})
        .detailExplanation =
        Text("敵が「攻撃！」と言ったら、すぐに使う。\n早すぎると、腕がしびれるだけ。",
             "When an enemy shouts \"Attack!\", use it.\nToo early, and only your arms get tired.");
    add(Sidestep, Text("ひらり", "Sidestep"),
        Text("次の一撃をかわす。", "Dodges the next hit.\nYou just aren't there."),
        {"sidestep", Show::Buff, self, Element::None, 0, 0, 0, 2200, 2500, ActiveSkillType::Avoid});
    add(Escape, Text("逃げる", "Escape"),
        Text("戦闘から逃げる。\nあしたがある。", "Gets you out of the battle.\nThere is always tomorrow."),
        {"escape", Show::Buff, friends, Element::None, 0, 0, 1500, 800, 1000, ActiveSkillType::Escape});
    // Players don't learn this one: no job lists it. `AddChains` names it as the partner's attack,
    // and its 120 is stored unchanged because `AddSkill` excludes it from growing.
    add(Chain, Text("つづけて！", "Chain"), Text("相棒と息を合わせる。", "Keep time with your partner."),
        {"chain", Show::PhysicalAttack, enemy, Element::None, 0, 120});
    add(Aftereffect, Text("じわじわ", "Little by little"), Text("まだ、つづいている。", "It isn't over yet."),
        {"", Show::Buff, self});
    add(FirstAid, Text("手当て", "First aid"),
        Text("傷ついた仲間のHPを回復。\nいたいの、とんでいけ。", "Heals whoever is hurt most.\nKiss it better."),
        {"first_aid", Show::Heal, aFriend, Element::None, 0, 90, 700});
    add(Encourage, Text("がんばれ！", "Encourage"), Text("みんなの攻撃が上がる。", "Everybody hits harder."),
        {"encourage", Show::Buff, friends, Element::None, 0, 0, 600, 1300, 6000})
        .detailExplanation = Text("はじめに一度。声は大きいほうがいい。", "Once, at the beginning. Louder is better.");
    // Weaker than Strike per enemy, 80 against 100, with twice the cooldown, 5000 ms against 2500.
    // It pays off from two enemies on.
    add(SpinningStrike, Text("ぐるぐる斬り", "Spinning strike"),
        Text("目がまわるまえに、止まること。", "Stop before you get dizzy."),
        {"spinning_strike", Show::PhysicalAttack, enemies, Element::None, 0, 80, 600, 1500, 5000});
    // `add` returns the row, and `addWaltz` completes it. The 210 is stored as 262, rounded down
    // from 262.5.
    addWaltz(add(MoonlitStrike, Text("月あかり斬り", "Moonlit strike"),
                 Text("剣がしずかに光る。", "The blade shines quietly."),
                 {"moonlit_strike", Show::PhysicalAttack, enemy, Element::Wind, warriors, 210, 800, 1600, 7000}));
    add(WarmLight, Text("ひだまり", "Warm light"), Text("みんなのHPを回復する。", "Restores everybody's HP."),
        {"warm_light", Show::Heal, friends, Element::None, 0, 110, 1100, 1500, 6000});
    add(Ember, Text("ひのこ", "Ember"), Text("小さいけれど、あつい。", "Small, but hot."),
        {"ember", Show::MagicAttack, enemy, Element::Fire, magicians, 140, 900});
    add(Droplet, Text("しずく", "Droplet"), Text("つめたいのが、首すじに。", "Cold, and down the neck."),
        {"droplet", Show::MagicAttack, enemy, Element::Water, magicians, 140, 900});
    add(Pebble, Text("こいし", "Pebble"), Text("山の、いちばん小さい子。", "The mountain's youngest."),
        {"pebble", Show::MagicAttack, enemy, Element::Earth, magicians, 150, 900});
    // Has no job limit, unlike the other magic attacks here, because Novice and Companion learn it
    // as well as the Magician.
    add(Breeze, Text("そよ風", "Breeze"), Text("帽子を、おさえて。", "Hold on to your hat."),
        {"breeze", Show::MagicAttack, enemies, Element::Wind, 0, 110, 1000, 1500, 5000});
    addWaltz(add(LongShot, Text("とおあて", "Long shot"), Text("あの、葉っぱの右。", "See that leaf? Beside it."),
                 {"long_shot", Show::PhysicalAttack, enemy, Element::None, archers, 150, 700, 1400, 3000}));
    add(Lullaby, Text("こもりうた", "Lullaby"),
        Text("敵の攻撃が下がる。ときどき、あくびも。", "Enemies hit less hard, and some of them yawn."),
        {"lullaby", Show::Debuff, enemies, Element::None, bards, 0, 1200, 1600, 8000});

    // Melee
    addWaltz(add(SwallowsTurn, Text("つばめ返し", "Swallow's turn"),
                 Text("いって、かえって、二回。", "There and back makes two."),
                 {"swallows_turn", Show::PhysicalAttack, enemy, Element::None, warriors, 75, 500, 1500, 3500}));
    add(RallyingCry, Text("かちどき", "Rallying cry"),
        Text("次の3回の攻撃が強くなる。", "Your next three attacks hit much harder."),
        {"rallying_cry", Show::Buff, self, Element::None, warriors, 0, 400, 1200, 8000});
    // Ranged
    add(ArrowShower, Text("矢の雨", "Arrow shower"), Text("傘では防げない。", "Umbrellas are no help."),
        {"arrow_shower", Show::PhysicalAttack, enemies, Element::None, archers, 90, 1000, 1700, 6000});
    add(PinningShot, Text("影ぬい", "Pinning shot"),
        Text("影を地面にとめる。本人も動けない。", "Pins down a shadow, and whoever belongs to it."),
        {"pinning_shot", Show::PhysicalAttack, enemy, Element::None, archers, 70, 600, 1400, 6000});
    add(BurrShot, Text("くっつき虫", "Burr shot"), Text("ちくちくがしばらくつづく。", "It itches for a while."),
        {"burr_shot", Show::PhysicalAttack, enemy, Element::Earth, archers, 60, 600, 1400, 5000});
    // Healing
    add(WakingCall, Text("朝ですよ！", "Rise and shine"), Text("倒れた仲間を起こす。", "Wakes a fallen friend."),
        {"waking_call", Show::Heal, aFriend, Element::None, healers, 0, 1600, 1600, 9000});
    // Its value is 0, so it has no level steps although it heals.
    add(SoftRain, Text("こぬか雨", "Soft rain"),
        Text("悪いものを流し、HPを少しずつ回復する。", "Washes off bad effects, and heals little by little."),
        {"soft_rain", Show::Heal, friends, Element::Water, healers, 0, 1000, 1500, 7000});
    // Defence
    addWaltz(add(ShieldBash, Text("ごつん", "Shield bash"), Text("相手の守りを崩す。", "Dents their defence."),
                 {"shield_bash", Show::PhysicalAttack, enemy, Element::None, guardians, 90, 500, 1300, 3000}));
    add(OverHere, Text("こっちだよ！", "Over here!"),
        Text("敵の目を引きつけ、守りを固める。", "Draws all enemies to you, and raises your defence."),
        {"over_here", Show::Buff, self, Element::None, guardians, 0, 300, 1200, 6000});
    add(SoapBubble, Text("しゃぼんの膜", "Soap bubble"),
        Text("みんなへの次の一撃を消してしまう。", "The next hit on each of you does nothing at all."),
        {"soap_bubble", Show::Buff, friends, Element::None, guardians, 0, 900, 1400, 9000});
    add(BehindMe, Text("うしろにいて", "Behind me"),
        Text("みんなが受けるダメージを減らす。", "Everybody is hurt less."),
        {"behind_me", Show::Buff, friends, Element::None, guardians, 0, 700, 1300, 8000});
    add(MerryTune, Text("ゆかいな曲", "Merry tune"), Text("みんなの準備が早くなる。", "Everybody gets ready faster."),
        {"merry_tune", Show::Buff, friends, Element::None, bards, 0, 900, 1600, 8000});
    // Has no job limit, since it replaces skills of warriors, archers and guardians alike. The
    // stop of 3200 ms covers exactly its cast time and effect, 600 + 2600, so change these numbers
    // together.
    add(MoonWaltz, Text("月のワルツ", "Moon waltz"),
        Text("息のあった二人だけの、とっておき。", "For two who keep time with each other."),
        {"moon_waltz", Show::PhysicalAttack, enemies, Element::Wind, 0, 260, 600, 2600, 3000})
        .allStopMsTime = 3200;
    // Four levels increase a skill's strength by one percent, so there are many levels, and a few coins buy a dozen at
    // once.
    for (std::int32_t level = 1; level <= 99; ++level) {
        // All steps share the key 1, which is the `levelupId` of every skill that grows. Each step
        // costs as many zell as its level, so all 99 together cost 4,950.
        SkillLevelUpData& step = Add(*tables.masterSkillLevelUpData, 1, {.level = level, .zell = level});
        // Only levels 20, 40, 60 and 80 also take shards: 1, 2, 3 and 4 of them, 10 in total. The
        // two lists belong together by index, so they must have the same length.
        if (level % 20 == 0) {
            step.materialItemIds = {EtherShard};
            step.materialItemNums = {level / 20};
        }
    }
}

// Unlike the players' skills, these go to `AddSkill` directly, without the line about targets and
// element. Their values are stored as they stand, so Bonk's 100 remains 100.
void AddMonsterSkills(Tables& tables) {
    const auto add = [&](std::int32_t id, const char* name, const char* explanation, SkillKind kind) {
        // Only raises short times: Bonk's default of 500 becomes 1200, while Crystal rain keeps
        // its 2400. `kind` is taken by value so that it can be changed here.
        kind.cast = std::max(kind.cast, 1200); // gives players time to react
        AddSkill(tables, id, name, explanation, kind);
    };
    add(Bonk, Text("ぽこん", "Bonk"), Text("とびはねて、ぶつかる。", "Hops, and lands on you."),
        {"bonk", Show::PhysicalAttack, enemy, Element::None, 0, 100});
    add(PollenSneeze, Text("くしゅん！", "Pollen sneeze"), Text("綿毛が鼻に入る。", "Fluff gets up your nose."),
        {"pollen_sneeze", Show::MagicAttack, enemies, Element::Wind, 0, 60, 1600});
    // Several monsters borrow a script from another skill, here that of the players' Droplet. A
    // change to such a script affects both sides.
    add(DewShot, Text("つゆ玉", "Dew shot"), Text("ぴしゃっ。", "Splash."),
        {"droplet", Show::MagicAttack, enemy, Element::Water, 0, 100, 1300});
    add(DewKiss, Text("ぷるぷる", "Dew kiss"), Text("友だちをひんやり癒す。", "Cools a friend's bruises."),
        {"first_aid", Show::Heal, aFriend, Element::Water, 0, 90, 1300});
    add(SleepySpores, Text("ねむねむ胞子", "Sleepy spores"), Text("まぶたが重くなる。", "Your lids grow heavy."),
        {"sleepy_spores", Show::Debuff, enemies, Element::Earth, 0, 0, 1800});
    add(CapToss, Text("かさアタック", "Cap toss"), Text("帽子ではない。頭である。", "It isn't a hat. It's the head."),
        {"bonk", Show::PhysicalAttack, enemy, Element::Earth, 0, 110});
    add(Nibble, Text("がぶり", "Nibble"), Text("まちがえた、らしい。", "By mistake, it says."),
        {"nibble", Show::PhysicalAttack, enemy, Element::Earth, 0, 120});
    add(RootTangle, Text("根っこ結び", "Root tangle"), Text("足もとに気をつけて。", "Mind your feet."),
        {"root_tangle", Show::PhysicalAttack, enemy, Element::Earth, 0, 70, 1500});
    add(WingFlurry, Text("ぱたぱた", "Wing flurry"), Text("三回はたく。", "Three slaps in a row."),
        {"wing_flurry", Show::PhysicalAttack, enemy, Element::Wind, 0, 110});
    add(Shimmer, Text("きらめき", "Shimmer"), Text("どれが本物？", "Which one is real?"),
        {"sidestep", Show::Buff, self, Element::Wind, 0, 0, 1200});
    add(StoneFist, Text("いわげんこつ", "Stone fist"),
        Text("おじいさんは、手かげんしない。", "Grandpa doesn't hold back."),
        {"nibble", Show::PhysicalAttack, enemy, Element::Earth, 0, 130, 1800});
    // The slowest cast of all these skills, twice the minimum, gives players the longest warning
    // before an attack on the whole group.
    add(CrystalRain, Text("水晶の雨", "Crystal rain"), Text("きれい。でも、いたい。", "Pretty, but it hurts."),
        {"crystal_rain", Show::MagicAttack, enemies, Element::Earth, 0, 80, 2400, 1800});
    add(HardenUp, Text("かちこち", "Harden up"), Text("もう、てこでも動かない。", "Nothing will move him now."),
        {"harden_up", Show::Buff, self, Element::Earth, 0, 0, 1200});
    add(CallFriends, Text("おーい！", "Call friends"), Text("だれか来るかもしれない。", "Somebody might come."),
        {"call_friends", Show::Buff, self, Element::None, 0, 0, 1500});
}

// Consecutive hits on the same enemy trigger an attack by the partner.
void AddChains(Tables& tables) {
    // Every job needs its own chain, even though all of them are the same apart from the ID. A new
    // job must be added to this list, too.
    for (const std::int32_t job : {Novice, Companion, Warrior, Healer, Magician, Archer, Bard, Guardian}) {
        ChainData chain;
        // Each count has its own row. Counts 3 and 5 carry the effect and the partner's attack; 1,
        // 2 and 4 have 0 for both and only encourage the player to go on. Changing the target or
        // letting 10 seconds pass ends the chain.
        for (std::int32_t count = 1; count <= 5; ++count)
            chain.chainCounts.push_back(
                {.chainId = job,
                 .chainCount = count,
                 .increaseByUseSkillType = ChainResponseSkill::AttackOnly,
                 .stopByTargetChange = true,
                 .stopByTimeCoursePeriodMs = 10'000,
                 .chainEffectId = count == 3 || count == 5 ? 1 : 0,
                 .cardId = count == 3 || count == 5 ? Chain : 0,
                 .explanation = count == 3 || count == 5
                                    ? Text("  相棒がつづく！", "  Your partner joins in!")
                                    : Text("  同じ相手をねらって、つなげよう", "  Keep hitting the same one")});
        Add(*tables.masterChainData, job, std::move(chain));
    }
}

void AddTrials(Tables& tables) {
    // The three parties are fought one after another within one battle entry.
    Add(*tables.masterConsecutiveBattleData, 1, {.enemyPartys = {{FirstRound}, {SecondRound}, {ThirdRound}}});
    QuestRewardData thanks;
    thanks.rewardGold = 150;
    thanks.rewardItemIds = {StrongSalve, RevivalBell};
    // The reward lists belong together by index and must be equally long: two StrongSalve, then
    // one RevivalBell, both at level 1. This line fills two of the lists at once.
    thanks.rewardItemLevels = thanks.rewardItemLimitBreaks = {1, 1};
    thanks.rewardItemNums = {2, 1};
    Add(*tables.masterQuestRewardData, AldosThanks, std::move(thanks));
}

// A hunt that is offered occasionally to players in the forest.
void AddHunt(Tables& tables) {
    // `questRewardId` must match the key of the reward added below, or the hunt would point to a
    // reward that doesn't exist.
    Add(*tables.masterRandomEventData, 1,
        {.missionCategory = RandomEventMissionCategory::Kill,
         .occurrenceRatio = 50,
         .occurrenceMinite = 20,
         .questRewardId = PeaceOfHats,
         .startCutsceneId = HatsBegin,
         .clearCutsceneId = HatsEnd,
         .serverMessage = Text("帽子げんかを止めよう：<x0> <x2>/<x3>", "Stop the quarrel about hats: <x0> <x2>/<x3>")});
    // The key is the map, so the hunt takes place in the forest. Capnap is the only candidate
    // there, which makes its weight irrelevant until another row is added. The number to beat lies
    // between 2 and 4.
    Add(*tables.masterRandomEventEnemyData, Forest, {.enemyId = Capnap, .weight = 1, .minKillNum = 2, .maxKillNum = 4});
    Add(*tables.masterQuestRewardData, PeaceOfHats,
        {.rewardGold = 80,
         .rewardItemIds = {BerryPie},
         .rewardItemLevels = {1},
         .rewardItemLimitBreaks = {1},
         .rewardItemNums = {1}});
}

// One ID serves as the key of both rows, as the name and as the avatar, so a monster's name text
// must be stored under this ID as well.
void AddMonsters(Tables& tables) {
    const auto add = [&](std::int32_t id, const char* model, float height, ElementalType element,
                         EnemyCategory category, float speed, std::int32_t size = 100) {
        // The model and its motions share one path, so both have to be found under the monster's
        // name.
        const std::string path = std::string("actor/") + model;
        Add(*tables.masterCoordinateData, id, {.modelPath = path, .motionPath = path, .hitBoneName = "Body"});
        // The other speeds derive from the walking speed: Puffling walks at 0.8, runs at 1.6 and
        // dashes at 2.4. Sizes vary by a tenth either way: 100 gives 90 to 110, and OldQuartz's
        // 180 gives 162 to 198.
        Add(*tables.masterEnemyData, id,
            {.nameId = id,
             .avatarId = id,
             .elementalType = element,
             .category = category,
             .encountDistance = 1.6f,
             .battleHitArea = 0.6f,
             .walkSpeed = speed,
             .runSpeed = speed * 2,
             .dashSpeed = speed * 3,
             .battleRunSpeed = speed * 3,
             .battleStepLeftRightSpeed = speed * 2,
             .battleDamageMoveSpeed = 2,
             .battleNameplateViewPosY = height + 0.18f, // above the whole monster
             .scaleMin = size * 9 / 10,
             .scaleMax = size * 11 / 10});
    };
    // Gets only a model and no enemy row, so it can be displayed but isn't defined as an opponent.
    constexpr std::int32_t guest = 10001; // a monster for the initial settings, which preview the battle display
    Add(*tables.masterCoordinateData, guest,
        {.modelPath = "actor/puffling", .motionPath = "actor/puffling", .hitBoneName = "Body"});
    add(Puffling, "puffling", 0.85f, ElementalType::Wind, EnemyCategory::Plantoid, 0.8f);
    add(Dewdrop, "dewdrop", 0.5f, ElementalType::Water, EnemyCategory::Aquans, 0.5f);
    add(Capnap, "capnap", 0.62f, ElementalType::Earth, EnemyCategory::Plantoid, 0.6f);
    add(Barkbit, "barkbit", 0.6f, ElementalType::Earth, EnemyCategory::Plantoid, 0.9f);
    add(Glimmerbat, "glimmerbat", 1.2f, ElementalType::Wind, EnemyCategory::Bird, 1.4f);
    add(OldQuartz, "old_quartz", 0.76f, ElementalType::Earth, EnemyCategory::Artificial, 0.4f, 180);
}

} // namespace

// The steps only add rows and refer to each other by ID, never by reading what an earlier step
// stored. What has to agree are the IDs: skills in the job lists, `Chain` in the chains, and the
// monsters in the trials and the hunt.
void AddBattle(Tables& tables) {
    AddFamilies(tables);
    AddJobs(tables);
    AddSkills(tables);
    AddMonsterSkills(tables);
    AddChains(tables);
    AddMonsters(tables);
    AddTrials(tables);
    AddHunt(tables);
}

} // namespace world
