// Jobs, what they can do, and whom they meet out there.

#include "data/master/MasterEnemyData.h"
#include "data/master/avatar/MasterCoordinateData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/job/MasterJobSkillData.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/master/skill/MasterCardData.h"
#include "data/master/skill/MasterSkillLevelUpData.h"
#include "data/master/skill/MasterWeaponFamilyRelationData.h"
#include "world/tables/Ids.h"
#include "world/tables/Tables.h"

namespace world {
namespace {

using namespace game;

// Of weapons; 0 means all of them.
constexpr std::int32_t swords = 1, rods = 2, bows = 3;
// Of jobs, in the order of their names in field.txt.
constexpr std::int32_t warriors = 3, healers = 6, magicians = 7, archers = 15, bards = 16;

void AddFamilies(Tables& tables) {
    const std::pair<std::int32_t, ItemCategory> weapons[] = {{swords, ItemCategory::Sword},
                                                             {swords, ItemCategory::TwoHandSword},
                                                             {swords, ItemCategory::Blade},
                                                             {rods, ItemCategory::Rod},
                                                             {bows, ItemCategory::Bow}};
    for (const auto& [family, category] : weapons)
        Add(*tables.masterWeaponFamilyRelationData, family, {.itemCategory = category});
    const std::pair<std::int32_t, std::int32_t> jobs[] = {{1, Novice},       {2, Companion},        {warriors, Warrior},
                                                          {healers, Healer}, {magicians, Magician}, {archers, Archer},
                                                          {bards, Bard}};
    for (const auto& [family, job] : jobs)
        Add(*tables.masterJobFamilyRelationData, family, {.jobId = job});
}

// `growth` is what each level adds.
void AddJob(Tables& tables, std::int32_t id, const char* name, const char* explanation, std::int32_t weapons,
            CharacterStatusBaseParameter growth, std::vector<JobSkillLevelData> skills) {
    Add(*tables.masterJobData, id,
        {.jobName = name,
         .jobExplanation = explanation,
         .jobQuestExplanation = explanation,
         .levelFreeRevive = 10,
         .rank = 1,
         .weaponLimit = weapons});
    JobStatusData status;
    for (std::int32_t level = 1; level <= 50; ++level) {
        const auto grow = [&](std::int32_t first, std::int32_t each) { return first + each * (level - 1); };
        status.levels.push_back({level,
                                 20 + 15 * level * level,
                                 {.life = grow(30, growth.life),
                                  .power = grow(8, growth.power),
                                  .vitality = grow(8, growth.vitality),
                                  .magicPower = grow(8, growth.magicPower),
                                  .magicVitality = grow(8, growth.magicVitality)}});
    }
    Add(*tables.masterJobStatusData, id, std::move(status));
    Add(*tables.masterJobSkillData, id, {.levels = std::move(skills)});
}

void AddJobs(Tables& tables) {
    const std::vector<JobSkillLevelData> first{
        {1, {Strike, Guard, Sidestep, FirstAid}}, {3, {Encourage}}, {5, {SpinningStrike}}};
    AddJob(tables, Novice, Text("見習い", "Novice"),
           Text("何にでもなれる。まだ、何でもないから。", "Can become anything, having nothing to unlearn."), 0,
           {.life = 5, .power = 2, .vitality = 2, .magicPower = 2, .magicVitality = 2}, first);
    AddJob(tables, Companion, Text("相棒", "Companion"),
           Text("となりにいる。それが、いちばん強い。", "Stays at your side, which is the strongest thing to do."), 0,
           {.life = 5, .power = 2, .vitality = 2, .magicPower = 2, .magicVitality = 2}, first);
    AddJob(tables, Warrior, Text("戦士", "Warrior"),
           Text("剣をとり、みんなの前に立つ。", "Takes up a sword and stands in front of everybody."), swords,
           {.life = 8, .power = 4, .vitality = 3, .magicPower = 1, .magicVitality = 1},
           {{1, {Strike, Guard, SpinningStrike}}, {5, {MoonlitStrike}}});
    AddJob(tables, Healer, Text("癒し手", "Healer"), Text("傷と、ため息をなおす。", "Mends wounds, and sighs."), rods,
           {.life = 5, .power = 1, .vitality = 2, .magicPower = 3, .magicVitality = 4},
           {{1, {Strike, FirstAid, WarmLight}}, {5, {Encourage}}});
    AddJob(
        tables, Magician, Text("魔道士", "Magician"),
        Text("火も水も、ていねいに頼めば聞いてくれる。", "Fire and water do what they are asked, if asked politely."),
        rods, {.life = 3, .power = 1, .vitality = 1, .magicPower = 5, .magicVitality = 3},
        {{1, {Ember, Droplet, Sidestep}}, {5, {Pebble, Breeze}}});
    AddJob(tables, Archer, Text("弓使い", "Archer"), Text("遠くのものが、よく見える。", "Sees what is far away."), bows,
           {.life = 5, .power = 4, .vitality = 2, .magicPower = 2, .magicVitality = 1},
           {{1, {Strike, Sidestep, LongShot}}, {5, {Breeze}}});
    AddJob(tables, Bard, Text("吟遊詩人", "Bard"),
           Text("歌えば、足どりが軽くなる。", "A song, and everybody's step is lighter."), 0,
           {.life = 4, .power = 2, .vitality = 2, .magicPower = 3, .magicVitality = 3},
           {{1, {Strike, Encourage, Lullaby}}, {5, {WarmLight}}});
}

void AddSkills(Tables& tables) {
    struct Kind {
        ShowSkillCategory category{};
        SelectType target{};
        ElementalType element{};
        std::int32_t jobs = 0, value = 0, cast = 0, cooldown = 3000; // the last two in milliseconds
    };
    const auto add = [&](std::int32_t id, const char* name, const char* explanation, const Kind& kind) {
        SkillData& skill = Add(*tables.masterCardData, id);
        skill.name = name;
        skill.explanation = explanation;
        skill.rareRank = 1;
        skill.showSkillCategory = kind.category;
        skill.selectType = kind.target;
        skill.elementalType = kind.element;
        skill.jobLimit = kind.jobs;
        skill.attackValue = kind.value;
        skill.castMsTime = kind.cast;
        skill.cooldownMsTime = kind.cooldown;
        skill.effectMsTime = 1000;
        skill.levelupId = 1;
    };
    using Show = ShowSkillCategory;
    using Element = ElementalType;
    constexpr SelectType enemy = SelectType::EnemySingle, enemies = SelectType::EnemyOverall,
                         self = SelectType::FriendMy, friends = SelectType::FriendOverall;
    add(Strike, Text("えいっ", "Strike"), Text("まっすぐ打つ。", "Straight ahead."),
        {Show::PhysicalAttack, enemy, Element::None, 0, 100});
    add(Guard, Text("ふんばる", "Guard"), Text("つぎの一撃に、そなえる。", "Brace yourself for the next hit."),
        {Show::Buff, self});
    add(Sidestep, Text("ひらり", "Sidestep"), Text("つぎの一撃を、かわす。", "Not be there for the next hit."),
        {Show::Buff, self});
    add(Escape, Text("にげる", "Escape"), Text("あしたがある。", "There is always tomorrow."), {Show::Buff, friends});
    add(Chain, Text("つづけて！", "Chain"), Text("相棒と、息をあわせる。", "Keep time with your partner."),
        {Show::PhysicalAttack, enemy, Element::None, 0, 120});
    add(FirstAid, Text("手当て", "First aid"), Text("いたいの、とんでいけ。", "Kiss it better."),
        {Show::Heal, self, Element::None, 0, 80, 800});
    add(Encourage, Text("がんばれ！", "Encourage"), Text("みんなの攻撃が上がる。", "Everybody hits harder."),
        {Show::Buff, friends, Element::None, 0, 15, 600, 8000});
    add(SpinningStrike, Text("ぐるぐる斬り", "Spinning strike"),
        Text("目がまわるまえに、止まること。", "Stop before you get dizzy."),
        {Show::PhysicalAttack, enemies, Element::None, 0, 80, 400, 6000});
    add(MoonlitStrike, Text("月あかり斬り", "Moonlit strike"),
        Text("剣が、しずかに光る。", "The blade shines quietly."),
        {Show::PhysicalAttack, enemy, Element::Wind, warriors, 220, 600, 9000});
    add(WarmLight, Text("ひだまり", "Warm light"), Text("みんなのHPを回復する。", "Restores everybody's HP."),
        {Show::Heal, friends, Element::None, 0, 120, 1200, 7000});
    add(Ember, Text("ひのこ", "Ember"), Text("小さいけれど、あつい。", "Small, but hot."),
        {Show::MagicAttack, enemy, Element::Fire, magicians, 140, 900});
    add(Droplet, Text("しずく", "Droplet"), Text("つめたいのが、首すじに。", "Cold, and down the neck."),
        {Show::MagicAttack, enemy, Element::Water, magicians, 140, 900});
    add(Pebble, Text("こいし", "Pebble"), Text("山の、いちばん小さい子。", "The mountain's youngest."),
        {Show::MagicAttack, enemy, Element::Earth, magicians, 150, 900});
    add(Breeze, Text("そよ風", "Breeze"), Text("帽子を、おさえて。", "Hold on to your hat."),
        {Show::MagicAttack, enemies, Element::Wind, 0, 110, 1000, 5000});
    add(LongShot, Text("とおあて", "Long shot"), Text("あの、葉っぱの右。", "See that leaf? Just right of it."),
        {Show::PhysicalAttack, enemy, Element::None, archers, 170, 700, 4000});
    add(Lullaby, Text("こもりうた", "Lullaby"),
        Text("敵の攻撃が下がる。ときどき、あくびも。", "Enemies hit less hard, and some of them yawn."),
        {Show::Debuff, enemies, Element::None, bards, 15, 1200, 9000});
    for (std::int32_t level = 1; level <= 10; ++level)
        Add(*tables.masterSkillLevelUpData, 1,
            {.level = level, .zell = 50 * level * level, .materialItemIds = {EtherShard}, .materialItemNums = {level}});
}

void AddMonsters(Tables& tables) {
    const auto add = [&](std::int32_t id, const char* model, ElementalType element, EnemyCategory category, float speed,
                         std::int32_t size = 100) {
        const std::string path = std::string("actor/") + model;
        Add(*tables.masterCoordinateData, id, {.modelPath = path, .motionPath = path, .hitBoneName = "Body"});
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
             .scaleMin = size * 9 / 10,
             .scaleMax = size * 11 / 10});
    };
    add(Puffling, "puffling", ElementalType::Wind, EnemyCategory::Plantoid, 0.8f);
    add(Dewdrop, "dewdrop", ElementalType::Water, EnemyCategory::Aquans, 0.5f);
    add(Capnap, "capnap", ElementalType::Earth, EnemyCategory::Plantoid, 0.6f);
    add(Barkbit, "barkbit", ElementalType::Earth, EnemyCategory::Plantoid, 0.9f);
    add(Glimmerbat, "glimmerbat", ElementalType::Wind, EnemyCategory::Bird, 1.4f);
    add(OldQuartz, "old_quartz", ElementalType::Earth, EnemyCategory::Artificial, 0.4f, 180);
}

} // namespace

void AddBattle(Tables& tables) {
    AddFamilies(tables);
    AddJobs(tables);
    AddSkills(tables);
    AddMonsters(tables);
}

} // namespace world
