// Passive skills of jobs, and the effects of some clothes.

#include "data/master/MasterAbilityEffect.h"
#include "data/master/equip/MasterEquipPassiveData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobSkillData.h"
#include "data/master/skill/MasterSkillPassiveData.h"
#include "world/tables/Ids.h"
#include "world/tables/Tables.h"

namespace world {
namespace {

using namespace game;
using Parameter = AbilityEffectParameter;

// Gives jobs their passive skills and some equipment its passive effects. Both work through
// ability rows: a skill or an item points to an ability with the same number as its own ID, and
// AddPoints or AddPercentage stores the rows under that number. Skills must also be taught to a
// job at a level. The jobs and the items are looked up in their tables, so AddPassives has to run
// after those have been filled. The value below stands for a skill that belongs to no single job.
constexpr std::int32_t allJobs = 0;

// One row changes one parameter, and an ability with several effects has several rows under the
// same ID. The amount goes into the same field for points and percentages; the term tells them
// apart.
void AddEffect(Tables& tables, std::int32_t ability, CharacterBuffTargetTerm term, Parameter parameter,
               std::int32_t amount) {
    Add(*tables.masterAbilityEffectData, ability,
        {.targetExp = CharacterBuffTargetExpression::CharacterOrigin,
         .targetTerm = term,
         .targetParam = parameter,
         .add2 = amount});
}

// Adds a skill to those a job learns at a level. The job must already have a record, because the
// result of the search is used directly.
void Teach(Tables& tables, std::int32_t job, std::int32_t level, std::int32_t skill) {
    std::vector<JobSkillLevelData>& levels =
        std::ranges::find(tables.masterJobSkillData->records, job, &JobSkillData::id)->levels;
    // The binary search relies on the levels being in ascending order, and inserting at the place
    // it finds keeps them so. With levels 1 and 3, a lesson for level 2 goes in front of 3.
    auto lesson = std::ranges::lower_bound(levels, level, {}, &JobSkillLevelData::level);
    // Several skills can share a level: the second one for level 1 finds the entry made by the
    // first. The end is checked before the entry is read, and the iterator is replaced because
    // inserting can invalidate it.
    if (lesson == levels.end() || lesson->level != level)
        lesson = levels.insert(lesson, {level, {}});
    lesson->skillIds.push_back(skill);
}

void AddPassiveSkills(Tables& tables) {
    // Adds the skill itself. Its buff has the skill's own ID, so the effects must be added under
    // that ID as well; teaching it is a separate step.
    const auto add = [&](std::int32_t id, std::int32_t job, const char* name, const char* explanation) {
        SkillData& skill = Add(*tables.masterJobSkillPassiveData, id);
        skill.name = name;
        skill.explanation = BreakLines(explanation, 34, 3);
        skill.passiveBuffId = id;
        skill.jobId = job;
    };
    // Belonging to all jobs does not teach a skill to anybody. Each job that should have it needs
    // its own call of Teach, here Novice and Companion.
    add(FirmFooting, allJobs, Text("ふんばり", "Firm footing"),
        Text("旅人は、まず足から。", "A traveller begins with the feet."));
    AddPoints(tables, FirmFooting, Parameter::MaxHP, 10);
    Teach(tables, Novice, 1, FirmFooting);
    Teach(tables, Companion, 1, FirmFooting);

    add(DeepPockets, allJobs, Text("ふかいポケット", "Deep pockets"),
        Text("着けていなくても、持っていれば心づよい。", "It helps to carry things, even unworn."));
    // Two rows under one ability, so the skill gives both: 3 points for one parameter and 2 for
    // the other.
    AddPoints(tables, DeepPockets, Parameter::SubEquip, 3);
    AddPoints(tables, DeepPockets, Parameter::DeckNumberAddition, 2);
    Teach(tables, Novice, 1, DeepPockets);
    Teach(tables, Companion, 1, DeepPockets);

    add(FreshEyes, Novice, Text("見るものすべて", "Fresh eyes"),
        Text("はじめてのことは、よく覚える。", "First sights stay with you."));
    AddPercentage(tables, FreshEyes, Parameter::BattleExp, 10);
    Teach(tables, Novice, 2, FreshEyes);

    add(SideBySide, Companion, Text("となりどうし", "Side by side"),
        Text("ふたりなら、荷物も半分。", "Half the luggage for each."));
    AddPercentage(tables, SideBySide, Parameter::PhysicalDefense, 10);
    AddPercentage(tables, SideBySide, Parameter::MagicDefense, 10);
    Teach(tables, Companion, 2, SideBySide);

    // The three steps in one, for skills with a single percentage that their job learns at level
    // 2.
    const auto addToJob = [&](std::int32_t id, std::int32_t job, Parameter parameter, std::int32_t percent,
                              const char* name, const char* explanation) {
        add(id, job, name, explanation);
        AddPercentage(tables, id, parameter, percent);
        Teach(tables, job, 2, id);
    };
    addToJob(StrongArms, Warrior, Parameter::PhysicalAttack, 10, Text("うでじまん", "Strong arms"),
             Text("びんのふたは、まかせて。", "Opens every jar in the village."));
    addToJob(CalmBreath, Healer, Parameter::MagicDefense, 15, Text("ふかい息", "Calm breath"),
             Text("吸って、はいて、もう一度。", "In, out, and once more."));
    addToJob(CuriousMind, Magician, Parameter::MagicAttack, 10, Text("知りたがり", "Curious mind"),
             Text("なぜ、を三回きく。", "Asks why three times in a row."));
    addToJob(KeenEyes, Archer, Parameter::PhysicalAttack, 8, Text("よく見える目", "Keen eyes"),
             Text("葉っぱの数も、だいたいわかる。", "Can tell how many leaves there are, roughly."));
    addToJob(OpenHat, Bard, Parameter::BattleMoney, 10, Text("ひらいた帽子", "Open hat"),
             Text("歌のあとは、帽子をさかさに。", "After the song, it is held upside down."));
    addToJob(BroadBack, Guardian, Parameter::PhysicalDefense, 15, Text("ひろい背中", "Broad back"),
             Text("三人まで隠れられる。", "Three people can hide behind it."));
}

// Gives some clothes, weapons and accessories a passive effect.
void AddToClothes(Tables& tables) {
    // Links an item to an ability of the same number. The item must already be in its table. Items
    // and skills share the ability IDs, so an item with the ID of a passive skill would mix their
    // effects.
    const auto add = [&](std::int32_t item, Parameter parameter, std::int32_t percent, const char* name) {
        std::ranges::find(tables.masterItemData->records, item, &ItemData::id)->abilityId = item;
        AddPercentage(tables, item, parameter, percent);
        Add(*tables.masterEquipPassiveData, item, {.names = {name}});
    };
    // The names repeat the percentage in both languages, so a new value has to be changed in three
    // places.
    add(StrawHat, Parameter::MaxHP, 5, Text("夏の元気（最大HP+5%）", "Summer spirits (max. HP +5%)"));
    add(MoonlitSword, Parameter::MagicAttack, 10, Text("月の加護（魔法攻撃+10%）", "Moon's favour (magic att. +10%)"));
    add(LakePendant, Parameter::MagicDefense, 10,
        Text("しずかな水面（魔法防御+10%）", "Still waters (magic def. +10%)"));
    add(BellCharm, Parameter::BattleMoney, 5, Text("小銭の音（ゴールド+5%）", "Jingling coins (gold +5%)"));
}

} // namespace

// For flat amounts: 10 points of MaxHP are stored as 10.
void AddPoints(Tables& tables, std::int32_t ability, Parameter parameter, std::int32_t points) {
    AddEffect(tables, ability, CharacterBuffTargetTerm::AddB, parameter, points);
}
// The amount is in whole percent, so 10 means 10%, not 0.1.
void AddPercentage(Tables& tables, std::int32_t ability, Parameter parameter, std::int32_t percent) {
    AddEffect(tables, ability, CharacterBuffTargetTerm::MulA, parameter, percent);
}

void AddPassives(Tables& tables) {
    AddPassiveSkills(tables);
    AddToClothes(tables);
}

} // namespace world
