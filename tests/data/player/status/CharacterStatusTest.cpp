/*
 * Checks how a character's totals are built from base values, worn and sub-equipped items,
 * abilities, skills, runes and buffs, and how the related skill, partner, auto-battle, power and
 * experience helpers behave. The fixture holds one character together with its master tables,
 * inventory and field buff. A typical test fills those tables, equips items, passes a list of
 * effects to `Compute` and reads the resulting totals. An effect counts when something on the
 * character refers to its ID, so the ID given to an effect decides which source it comes from.
 * `Compute` replaces the effect table on every call, while equipment and the other status fields
 * carry over within a test.
 */
#include "core/const/ContentConstants.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterComplexWeaponFamilyData.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/equip/MasterEquipMaxStateData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/master/job/MasterJobWeaponItemData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/skill/MasterSkillPassiveData.h"
#include "data/master/skill/MasterWeaponFamilyRelationData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/ActiveFieldBuff.h"
#include "data/player/status/CharacterStatus.h"
#include "data/player/status/PartnerBuildData.h"
#include "engine/app/Engine.h"
#include "engine/scene/SceneObject.h"
#include "net/message/StatusMessages.h"
#include "net/message/social/PartnerMessages.h"

#include <array>

#include <gtest/gtest.h>

namespace game {
namespace {

using Parameter = AbilityEffectParameter;
using Target = CharacterBuffTargetExpression;
using Term = CharacterBuffTargetTerm;

constexpr std::int32_t kJob = 3;
// `kPairs` has no row in the family relation table. It exists only as a combined family that the
// dual-wield test adds.
constexpr std::int32_t kSwords = 1, kDaggers = 2, kPairs = 3; // weapon families

// The result has ID 1 and a flat amount in `add2`, with no condition set. Tests that need a
// percentage, a condition or another source change the returned copy.
AbilityEffectData MakeEffect(Target target, Term term, Parameter parameter, std::int32_t add) {
    AbilityEffectData effect;
    effect.id = 1;
    effect.targetExp = target;
    effect.targetTerm = term;
    effect.targetParam = parameter;
    effect.add2 = add;
    return effect;
}

// A character with its items, and tables with only the rows that each test adds. Effects with ID 1 come from a field
// buff.
class CharacterStatusTest : public testing::Test {
protected:
    // Version 110 enables the recycle and job weapon abilities, which are absent at version 99.
    // `kDaggers` gets two rows, one for daggers and one for hands, so an empty hand satisfies
    // dagger conditions. The bare-hands item needs its own row for that lookup. The buff with ID 1
    // is what makes the effects from `MakeEffect` apply without any item.
    CharacterStatusTest() {
        EXPECT_TRUE(gameConfigData.SetNetworkVersion(110));
        masterDatas.masterWeaponFamilyRelationData->records.resize(3);
        auto& families = masterDatas.masterWeaponFamilyRelationData->records;
        families[0].id = kSwords;
        families[0].itemCategory = ItemCategory::Sword;
        families[1].id = kDaggers;
        families[1].itemCategory = ItemCategory::Dagger;
        families[2].id = kDaggers;
        families[2].itemCategory = ItemCategory::Hands;
        AddRow(ItemConstant::ITEM_BARE_HANDS, ItemCategory::Hands, {});
        buff.buffList.emplace_back().fieldBuffId = 1;
        status.fieldBuff = &buff;
        status.growth.jobId = kJob;
        status.growth.baseLevel = 20;
        status.baseParameter = {1000, 100, 80, 60, 40, {}, {}};
    }

    // Inserting at the upper bound keeps the rows sorted by ID, whatever order a test adds them
    // in. The returned reference is valid until the next insertion, which may move the rows.
    ItemData& AddRow(std::int32_t id, ItemCategory category, const CharacterStatusEquipParameter& parameter) {
        ItemData row;
        row.id = id;
        row.itemCategory = category;
        row.status = parameter;
        auto& rows = masterDatas.masterItemData->records;
        return *rows.insert(std::ranges::upper_bound(rows, id, {}, &ItemData::id), row);
    }

    // Adds an owned item, whose unique ID is the same as its item ID.
    UniqueItemData& Own(std::int32_t id, ItemCategory category, const CharacterStatusEquipParameter& parameter) {
        AddRow(id, category, parameter);
        auto item = std::make_shared<UniqueItemData>();
        item->uniqueId = item->itemId = id;
        inventory.bag.items.push_back(item);
        return *item;
    }

    // The slot stores a unique ID, not an item ID. `Own` makes the two equal, so `id` can be used
    // for both.
    void Wear(EquipsIndex slot, std::int32_t id, ItemCategory category,
              const CharacterStatusEquipParameter& parameter) {
        Own(id, category, parameter);
        status.equipData.ChangeEquip(slot, id);
    }

    // The result refers to the totals inside `status`, so the next call overwrites it. Copy it if
    // it has to be compared later. Calling without effects empties the effect table, which leaves
    // just base values and equipment.
    const CharacterStatusEquipParameter& Compute(std::vector<AbilityEffectData> effects = {}) {
        masterDatas.masterAbilityEffectData->records = std::move(effects);
        status.CalculateParameterAll(masterDatas, saveData, inventory, gameConfigData);
        return status.parameter.equipParam;
    }

    MasterDatas masterDatas;
    SaveData saveData;
    UserData userData;
    // This refers to a part of `userData` and so has to be declared after it.
    Inventory& inventory = userData.inventory;
    GameConfigData gameConfigData;
    // `status.fieldBuff` points here. Members are destroyed in reverse order, so `buff` outlives
    // `status`.
    ActiveFieldBuff buff;
    CharacterStatus status;
};

// Maximum HP has a lower bound of 1, even when the base life is 0.
TEST_F(CharacterStatusTest, UsesBaseValuesWithoutEquipment) {
    EXPECT_EQ(Compute(), (CharacterStatusEquipParameter{1000, 100, 80, 60, 40, {}, {}}));
    status.baseParameter.life = 0;
    EXPECT_EQ(Compute().maxHitPoint, 1);
}

// The base attack is 100 and the sword adds 50. A 20% bonus on `CharacterOrigin` raises just the
// base: 100 * 1.2 + 50 = 170. A further 20% on `AfterEquipped` raises that sum: 170 * 1.2 = 204.
// With `AddA`, the 20 in `add2` changes nothing and the attack is 100 + 50 = 150.
TEST_F(CharacterStatusTest, AppliesBasePercentagesBeforeTotalPercentages) {
    Wear(EquipsIndex::MainWeapon, 10, ItemCategory::Sword, {0, 50, 0, 0, 0, {}, {}});
    const AbilityEffectData first = MakeEffect(Target::CharacterOrigin, Term::MulA, Parameter::PhysicalAttack, 20);
    EXPECT_EQ(Compute({first}).attack, 170);
    EXPECT_EQ(Compute({first, MakeEffect(Target::AfterEquipped, Term::MulA, Parameter::PhysicalAttack, 20)}).attack,
              204);
    EXPECT_EQ(Compute({MakeEffect(Target::CharacterOrigin, Term::AddA, Parameter::PhysicalAttack, 20)}).attack, 150);

    // Battle bonuses are applied on top of the totals from the last `Compute`, without going
    // through the equipment again. A `mul` of 100 means 100% more, so 150 becomes 300, while `add`
    // is a flat amount.
    status.battleActiveBonus.mul.equipParam.attack = 100;
    status.battleActiveBonus.add.damageLimit = 7;
    status.CalculateParameterAfterEquip();
    EXPECT_EQ(status.parameter.equipParam.attack, 300);
    EXPECT_EQ(status.parameter.damageLimit, 7);
}

// An effect can take a percentage of another total. `targetExp` selects whose total is read and
// `baseParam` which one. Each item has a different attack value, so a wrong slot gives a wrong
// sum: both weapons give 100 + 30 = 130, the accessories 1 + 2 = 3, and everything with the base
// 100 + 100 + 30 + 5 + 1 + 2 = 238. An empty slot, or the HP of a partner that doesn't exist,
// counts as 0.
TEST_F(CharacterStatusTest, EffectsUseTheirReferencedTotals) {
    Wear(EquipsIndex::MainWeapon, 10, ItemCategory::Sword, {0, 100, 0, 0, 0, {}, {}});
    Wear(EquipsIndex::SubWeapon, 11, ItemCategory::Dagger, {0, 30, 0, 0, 0, {}, {}});
    Wear(EquipsIndex::Top, 12, ItemCategory::Suits, {0, 5, 0, 0, 0, {}, {}});
    Wear(EquipsIndex::Accessory1, 13, ItemCategory::HeadAccessory, {0, 1, 0, 0, 0, {}, {}});
    Wear(EquipsIndex::Accessory3, 14, ItemCategory::HeadAccessory, {0, 2, 0, 0, 0, {}, {}});
    const struct {
        Target target;
        Parameter base;
        std::int32_t result;
    } cases[] = {{Target::CharacterOrigin, Parameter::PhysicalAttack, 100},
                 {Target::Weapon, Parameter::PhysicalAttack, 130},
                 {Target::MainWeapon, Parameter::PhysicalAttack, 100},
                 {Target::SubWeapon, Parameter::PhysicalAttack, 30},
                 {Target::Top, Parameter::PhysicalAttack, 5},
                 {Target::Bottom, Parameter::PhysicalAttack, 0},
                 {Target::Accessory, Parameter::PhysicalAttack, 3},
                 {Target::AfterEquipped, Parameter::PhysicalAttack, 238},
                 {Target::CharacterOrigin, Parameter::CurrentJobLevel, 20},
                 {Target::CharacterOrigin, Parameter::PartnerMaxHp, 0},
                 {Target::CharacterOrigin, Parameter::HpRecovery, 0}};
    for (const auto& c : cases) {
        AbilityEffectData effect = MakeEffect(c.target, Term::AddB, Parameter::MagicDefense, 0);
        effect.baseParam = c.base;
        // 200% of the referenced total is added to the base magic defense of 40. For both weapons
        // this is 40 + 2 * 130 = 300.
        effect.mul1 = 200;
        EXPECT_EQ(Compute({effect}).magicDefense, 40 + 2 * c.result) << int(c.target) << ' ' << int(c.base);
    }
}

// Each case adds 1 to the maximum HP if its condition holds, so 1001 means that it applied and
// 1000 that it didn't. The empty right hand counts for weapon families but not as an equipped
// weapon: the bare-hands item itself isn't found by `EquippedWeapon`.
TEST_F(CharacterStatusTest, EffectsNeedTheirConditions) {
    Wear(EquipsIndex::SubWeapon, 11, ItemCategory::Dagger, {}); // the right hand is empty
    using enum AbilityEffectCondition;
    const struct {
        AbilityEffectCondition condition;
        std::int32_t argument;
        bool works;
    } cases[] = {{Always, 0, true},
                 {AtDamageCalculationByCardId, 0, false},
                 {EquippedWeapon, 11, true},
                 {EquippedWeapon, ItemConstant::ITEM_BARE_HANDS, false},
                 {EquippedWeaponFamily, kDaggers, true},
                 {EquippedWeaponFamily, kSwords, false},
                 {DualWeaponRightEquippedWeaponFamily, kDaggers, true}, // the test's tables count bare hands as daggers
                 {DualWeaponRightEquippedWeaponFamily, kSwords, false},
                 {DualWeaponLeftEquippedWeaponFamily, kDaggers, true},
                 {RightOrLeftOrSubEquippedWeaponFamily, kSwords, false},
                 {TargetParamGreaterOrLess, int(Parameter::MaxHP), false},
                 {EquippedWeaponFamilyCountGreaterOrLess, kDaggers, true},
                 {EquippedWeaponFamilyCountGreaterOrLess, kSwords, false}};
    for (const auto& c : cases) {
        AbilityEffectData effect = MakeEffect(Target::CharacterOrigin, Term::AddB, Parameter::MaxHP, 1);
        effect.abilityPeriod = c.condition;
        effect.ConditionArg1 = c.argument;
        // The sign and the second argument matter to the conditions that compare something. "At
        // least 2" holds for daggers, as the bare hand and the dagger make two, but not for
        // swords. `TargetParamGreaterOrLess` fails even though 1000 HP is more than 2, because an
        // effect on `CharacterOrigin` is applied before the totals are known.
        effect.inequalitySign2 = AbilityEffectInequalitySign::GreaterOrEqual;
        effect.ConditionArg2 = 2;
        EXPECT_EQ(Compute({effect}).maxHitPoint, c.works ? 1001 : 1000) << int(c.condition) << ' ' << c.argument;
    }
}

// With the target `AfterEquipped`, the same kind of condition is checked against finished totals.
// The maximum HP is exactly 1000, so the three comparisons with 1000 hold and add 5 to the magic
// attack of 60. Without a sign the condition fails, as does "at least 1001".
TEST_F(CharacterStatusTest, ConditionsOnTotalsApplyInTheSecondPass) {
    AbilityEffectData effect = MakeEffect(Target::AfterEquipped, Term::AddB, Parameter::MagicAttack, 5);
    effect.abilityPeriod = AbilityEffectCondition::TargetParamGreaterOrLess;
    effect.ConditionArg1 = static_cast<std::int32_t>(Parameter::MaxHP);
    effect.ConditionArg2 = 1000;
    using enum AbilityEffectInequalitySign;
    // The first element names `std::pair` so that the type of the list can be deduced. The others
    // are converted to it.
    for (const auto& [sign, result] : {std::pair(Equal, 65), {GreaterOrEqual, 65}, {LessOrEqual, 65}, {None, 60}}) {
        effect.inequalitySign2 = sign;
        EXPECT_EQ(Compute({effect}).magicAttack, result) << int(sign);
    }
    effect.ConditionArg2 = 1001;
    effect.inequalitySign2 = GreaterOrEqual;
    EXPECT_EQ(Compute({effect}).magicAttack, 60);
}

// Once dual wielding is enabled, a sword and a dagger count as the combined family and no longer
// as a sword. The pair lists the dagger first although the sword is in the main slot.
TEST_F(CharacterStatusTest, TwoWeaponsFormAFamilyWithDualWieldAbility) {
    Wear(EquipsIndex::MainWeapon, 10, ItemCategory::Sword, {});
    Wear(EquipsIndex::SubWeapon, 11, ItemCategory::Dagger, {});
    ComplexWeaponFamilyData pair;
    pair.id = kPairs;
    pair.elems = {{ItemCategory::Dagger, ItemCategory::Sword}};
    masterDatas.masterComplexWeaponFamilyData->records = {pair};
    const AbilityEffectData dual = MakeEffect(Target::CharacterOrigin, Term::AddB, Parameter::DualWeaponEnabled, 1);
    AbilityEffectData effect = MakeEffect(Target::CharacterOrigin, Term::AddB, Parameter::MaxHP, 1);
    effect.abilityPeriod = AbilityEffectCondition::EquippedWeaponFamily;
    effect.ConditionArg1 = kSwords;
    EXPECT_EQ(Compute({effect}).maxHitPoint, 1001);
    EXPECT_TRUE(status.CanUseWeaponSkill(kSwords, masterDatas));
    EXPECT_FALSE(status.CanUseWeaponSkill(kPairs, masterDatas));
    // Effects are evaluated in the order of their list. With `dual` first, the sword condition is
    // checked when the weapons already form a pair, so it fails.
    EXPECT_EQ(Compute({dual, effect}).maxHitPoint, 1000);
    EXPECT_EQ(Compute({effect, dual}).maxHitPoint, 1001); // `dual` affects only later effects
    // `CanUseWeaponSkill` uses the state left by the last `Compute`. There `dual` was active at
    // the end, so the sword family is gone although the sword condition held earlier in the same
    // calculation.
    EXPECT_FALSE(status.CanUseWeaponSkill(kSwords, masterDatas));
    EXPECT_TRUE(status.CanUseWeaponSkill(kPairs, masterDatas));
    effect.ConditionArg1 = kPairs;
    EXPECT_EQ(Compute({dual, effect}).maxHitPoint, 1001);
}

// The ability alone isn't enough: a shield in the sub slot doesn't count as a second weapon.
TEST_F(CharacterStatusTest, DetectsDualWield) {
    AbilityEffectData effect = MakeEffect(Target::CharacterOrigin, Term::AddB, Parameter::DualWeaponEnabled, 1);
    Wear(EquipsIndex::SubWeapon, 11, ItemCategory::Shield, {5, 0, 0, 0, 0, {}, {}});
    ItemData& row = *std::ranges::find(masterDatas.masterItemData->records, 11, &ItemData::id);
    row.equipFlags = 80;
    Compute({effect});
    EXPECT_FALSE(CharacterStatusUtil::IsDualWeaponEquipped(status, masterDatas, userData));
    // The table row is changed after `Compute`, and the answer changes without a new calculation.
    // The item is therefore looked up in the tables at the time of the call. `row` stays valid as
    // no rows are added in between.
    row.itemCategory = ItemCategory::Sword;
    row.equipFlags = 160;
    EXPECT_TRUE(CharacterStatusUtil::IsDualWeaponEquipped(status, masterDatas, userData));
}

// Half values are rounded up here: 11 gives 6, 7 gives 4 and fire 3 gives 2. The sword belongs to
// the weapon family of the job, so its attack of 7 counts in full, but its HP is still halved.
TEST_F(CharacterStatusTest, SubEquipmentCountsHalfExceptJobWeapons) {
    JobData job;
    job.id = kJob;
    job.weaponLimit = kSwords;
    masterDatas.masterJobData->records = {job};
    Own(11, ItemCategory::Dagger, {11, 7, 0, 0, 0, {3}, {}});
    Own(12, ItemCategory::Sword, {11, 7, 0, 0, 0, {}, {}});
    // Three entries are more than the two slots that the `SubEquip` effect grants, so the
    // calculation cuts the list to two.
    status.subEquipData.itemUniqueIds = {11, 12, 0};
    std::vector effects = {MakeEffect(Target::CharacterOrigin, Term::AddB, Parameter::SubEquip, 2),
                           MakeEffect(Target::CharacterOrigin, Term::AddB, Parameter::DeckNumberAddition, 1)};
    // The additional slots come from a skill, as buffs are applied too late to add slots.
    SkillData skill;
    // The effects below get the ID in `passiveBuffId`, which links them to this skill instead of
    // the field buff. The skill must also be learned to count.
    skill.id = 500;
    skill.type = SkillData::SkillDataType::JOB_SKILL_PASSIVE;
    skill.passiveBuffId = 2;
    masterDatas.masterJobSkillPassiveData->records = {skill};
    status.statusSkill.LearnSkillId(500);
    status.statusSkill.skillDecks.resize(1);
    status.statusSkill.skillDecks[0].skillIds = {9};
    for (AbilityEffectData& effect : effects)
        effect.id = 2;
    const CharacterStatusEquipParameter result = Compute(effects);
    EXPECT_EQ(status.subEquipData.itemUniqueIds, (std::vector<std::int64_t>{11, 12}));
    EXPECT_EQ(result.maxHitPoint, 1000 + 6 + 6);
    EXPECT_EQ(result.attack, 100 + 4 + 7);
    EXPECT_EQ(result.attackElemental.fire, 2);
    // The deck is filled up with zeros to the length that the effect allows, and the skill already
    // in it stays in front.
    EXPECT_EQ(status.statusSkill.skillDecks[0].skillIds, (std::vector{9, 0, 0, 0, 0, 0, 0}));

    masterDatas.masterJobSkillPassiveData->records[0].jobId = kJob + 1; // a skill of another job
    // Without the skill no slots are granted, but the list isn't cut while an equipped item can't
    // be found in the inventory. Otherwise the player's choice would be lost before that item
    // arrives. Once the slot is emptied, nothing is pending, and the list shrinks to zero.
    status.equipData.ChangeEquip(EquipsIndex::Top, 13);                 // the item isn't loaded yet, but may add slots
    Compute(effects);
    EXPECT_EQ(status.subEquipData.itemUniqueIds.size(), 2u);
    status.equipData.ChangeEquip(EquipsIndex::Top, 0);
    EXPECT_EQ(Compute(effects).maxHitPoint, 1000);
    EXPECT_TRUE(status.subEquipData.itemUniqueIds.empty());
}

// The rune grants the slot through effect 2, and the sub-equipped item refers to effect 3. That
// ability is ignored until its flags include `SubEquipEnabled`.
TEST_F(CharacterStatusTest, SubEquipmentAbilitiesApplyOnlyIfEnabled) {
    AbilityEffectData slots = MakeEffect(Target::CharacterOrigin, Term::AddB, Parameter::SubEquip, 1);
    AbilityEffectData ability = MakeEffect(Target::CharacterOrigin, Term::AddB, Parameter::MaxHP, 1);
    status.runePassive = {1, {2}};
    slots.id = 2;
    ability.id = 3;
    Own(11, ItemCategory::Dagger, {});
    // The rows are sorted by ID, so the first one is the row with the lowest ID.
    masterDatas.masterItemData->records[0].abilityId = 3;
    status.subEquipData.itemUniqueIds = {11};
    EXPECT_EQ(Compute({slots, ability}).maxHitPoint, 1000);
    ability.flags = static_cast<std::int32_t>(AbilityEffectFlag::SubEquipEnabled);
    EXPECT_EQ(Compute({slots, ability}).maxHitPoint, 1001);
    EXPECT_EQ(status.subEquipAbilityIds.size(), 1u);
}

// The formulas work on the effect's own amount before it is added to the total. Here 10 + 5 = 15,
// 200% of that is 30, and the two limits bring it to 26, so the maximum HP is 1000 + 26.
TEST_F(CharacterStatusTest, AppliesFormulasInTheirOrder) {
    AbilityEffectData effect = MakeEffect(Target::CharacterOrigin, Term::AddB, Parameter::MaxHP, 10);
    using enum AbilityEffectRearFormulaType;
    effect.rearFormulas = {{Add, 5}, {Mul, 200}, {Max, 25}, {Min, 26}};
    EXPECT_EQ(Compute({effect}).maxHitPoint, 1026);
}

// The partner's totals have to be calculated first, since the player's effect reads the finished
// value. A build life of 109 raises the partner's HP from 200 to 210, and 50% of 210 adds 105 to
// the player's 1000.
TEST_F(CharacterStatusTest, EffectsCanUsePartnerTotals) {
    PartnerBuildData build;
    build.buildState.life = 109;
    saveData.GetPartner().status = std::make_shared<CharacterStatus>();
    CharacterStatus& partner = *saveData.GetPartner().status;
    partner.baseParameter.life = 200;
    // The status keeps a pointer, so `build` must stay alive while the partner is calculated.
    partner.buildData = &build;
    partner.CalculateParameterAll(masterDatas, saveData, inventory, gameConfigData);
    EXPECT_EQ(partner.parameter.equipParam.maxHitPoint, 210);
    AbilityEffectData effect = MakeEffect(Target::CharacterOrigin, Term::AddB, Parameter::MaxHP, 0);
    effect.baseParam = Parameter::PartnerMaxHp;
    effect.mul1 = 50;
    EXPECT_EQ(Compute({effect}).maxHitPoint, 1105);
}

// Equipment and avatar lists end up with eight slots, whether the packet has nine entries or one.
// The sub-equipment list keeps its nine, as its length is settled later by the calculation. A deck
// index beyond the decks gives a null pointer, and negative experience becomes 0.
TEST_F(CharacterStatusTest, ToleratesInvalidValuesFromTheServer) {
    PlayerStatusPacket packet;
    packet.equipItemUniqueIds = packet.subEquipItemUniqueIds = {1, 2, 3, 4, 5, 6, 7, 8, 9};
    packet.avatarEquipItemUniqueIds = {1};
    packet.currentSkillDeckIndex = 3;
    packet.skillDecks.resize(1);
    packet.jobExp = -5;
    status.FromPacket(packet);
    EXPECT_EQ(status.equipData.itemUniqueIds.size(), 8u);
    EXPECT_EQ(status.avatarData.itemUniqueIds.size(), 8u);
    EXPECT_EQ(status.subEquipData.itemUniqueIds.size(), 9u);
    EXPECT_EQ(status.statusSkill.GetCurrentSkillDeck(), nullptr);
    EXPECT_EQ(status.growth.baseExp, 0);
    Compute(); // the player owns none of the equipped items
}

TEST_F(CharacterStatusTest, DerivesMissingNationFromTheName) {
    // If the server sends no nation, it is derived from the XOR of the name's bytes, here 96, 97, 98, 101 and 106.
    const struct {
        // A nation sent by the server wins over the name: "abc" alone would give A. The XOR runs
        // over bytes and not characters, so the two bytes of the last name give 0xC3 ^ 0xA9 = 106.
        NationType told;
        std::string_view name;
        NationType result;
    } cases[] = {{NationType::C, "abc", NationType::C},  {NationType::None, "abc", NationType::A},
                 {NationType::None, "a", NationType::B}, {NationType::None, "b", NationType::A},
                 {NationType::None, "e", NationType::B}, {NationType::None, "\xC3\xA9", NationType::B}};
    for (const auto& c : cases) {
        status.SetNation(c.told, c.name);
        EXPECT_EQ(status.nation, c.result) << c.name;
    }
}

// The job limit of a card is the ID of a job family. A card without a limit fits, but family 70
// contains just job 4, while the player has job 3. An equipped rune of family 70 makes the card
// usable nevertheless. For family 71, which has no row, no job can be found.
TEST_F(CharacterStatusTest, JobDeterminesUsableSkills) {
    masterDatas.masterJobFamilyRelationData->records.resize(1);
    masterDatas.masterJobFamilyRelationData->records[0].id = 70;
    masterDatas.masterJobFamilyRelationData->records[0].jobId = kJob + 1;
    RuneData rune;
    rune.id = 4;
    rune.jobFamilyId = 70;
    masterDatas.masterRuneData->records = {rune};
    SkillData card;
    card.type = SkillData::SkillDataType::CARD;
    card.passiveAbilityEffectId = 1;
    EXPECT_TRUE(status.CheckCardPassive(card, masterDatas));
    card.jobLimit = 70;
    EXPECT_FALSE(status.CheckCardPassive(card, masterDatas));
    std::int32_t jobId = -1;
    EXPECT_TRUE(CharacterStatus::GetSkillJobId(card, masterDatas, jobId));
    EXPECT_EQ(jobId, kJob + 1);
    status.runePassive.runeMasterId = 4;
    EXPECT_TRUE(status.CheckCardPassive(card, masterDatas));
    card.jobLimit = 71;
    EXPECT_FALSE(CharacterStatus::GetSkillJobId(card, masterDatas, jobId));
}

// The rows are points at levels 10, 20 and 30, and values between them are interpolated and
// rounded down: level 13 gives 100 + 100 * 3 / 10 = 130, and level 27 gives 200 + 5 * 7 / 10 =
// 203. Below the first or above the last row, the item's own attack of 7 is used.
TEST_F(CharacterStatusTest, BuildupTableIncreasesEquipmentStatus) {
    ItemData item;
    item.equipMaxstateId = 5;
    item.status.attack = 7;
    item.abilityId = 1;
    masterDatas.masterEquipMaxStateData->records.resize(3);
    for (std::int32_t i = 0; i < 3; ++i) {
        EquipMaxStateData& row = masterDatas.masterEquipMaxStateData->records[i];
        row.id = 5;
        row.maxLevel = 10 * (i + 1);
        row.status.attack = i == 2 ? 205 : 100 * (i + 1);
    }
    EquipLimitBreakData limitBreak;
    limitBreak.id = 5;
    // The bonus needs a row for exactly this limit break count. With 2, the 1000 is added to the
    // 100 from the table and the ability is replaced by 9. With 3 there is no row, so the item
    // keeps its table value and its own ability 1.
    limitBreak.limitBreak = 2;
    limitBreak.status.attack = 1000;
    limitBreak.abilityId = 9;
    masterDatas.masterEquipLimitBreakData->records = {limitBreak};
    const struct {
        std::int32_t buildup, overLimit, attack;
    } cases[] = {{9, 0, 7},    {10, 0, 100}, {13, 0, 130}, {15, 0, 150},  {20, 0, 200},
                 {27, 0, 203}, {30, 0, 205}, {31, 0, 7},   {10, 2, 1100}, {10, 3, 100}};
    for (const auto& c : cases)
        EXPECT_EQ(CharacterStatusUtil::GetEquipLevelupState(item, c.buildup, c.overLimit, masterDatas).attack, c.attack)
            << c.buildup << ' ' << c.overLimit;
    EXPECT_EQ(CharacterStatusUtil::GetAbilityId(item, 2, masterDatas), 9);
    EXPECT_EQ(CharacterStatusUtil::GetAbilityId(item, 3, masterDatas), 1);
}

// A weapon can get abilities from cores in its slots, from recycling and from being a job weapon,
// and each source has its own list in `status`.
TEST_F(CharacterStatusTest, CollectsTheAbilitiesOfAnItem) {
    AddRow(40, ItemCategory::EquipSlotCore, {});
    EquipCoreData core;
    core.id = 40;
    // The pairs are a buildup level and an ability. The owned core has buildup 1, so effect 3 is
    // expected and not effect 2.
    core.levels = {{0, 2}, {1, 3}};
    masterDatas.masterEquipCoreData->records = {core};
    // The second slot is empty and the third names a core that the player doesn't own. Neither
    // adds an ability.
    Own(41, ItemCategory::Sword, {}).itemSlotDatas = {{40}, {0}, {99}};
    UniqueItemData ownedCore;
    ownedCore.uniqueId = ownedCore.itemId = 40;
    ownedCore.buildup = 1;
    inventory.bag.items.push_back(std::make_shared<UniqueItemData>(ownedCore));
    UniqueItemData& weapon = *inventory.bag.GetItemData(41);
    weapon.recycleAbilities.resize(2);
    weapon.recycleAbilities[0].abilityId = 4;
    weapon.recycleAbilities[1].abilityId = 99; // an unknown ability
    weapon.jobWeaponAbilities.resize(1);
    weapon.jobWeaponAbilities[0].abilityEffectId = 5;
    JobWeaponItemData jobWeapon;
    jobWeapon.id = 41;
    jobWeapon.equippedJobId = kJob + 1;
    masterDatas.masterJobWeaponItemData->records = {jobWeapon};
    masterDatas.masterJobFamilyRelationData->records.resize(2);
    // Both rows keep the same default family ID, which puts jobs 3 and 4 into one family.
    masterDatas.masterJobFamilyRelationData->records[0].jobId = kJob;
    masterDatas.masterJobFamilyRelationData->records[1].jobId = kJob + 1;

    std::vector<AbilityEffectData> effects(4);
    for (std::int32_t i = 0; i < 4; ++i)
        effects[i].id = i + 2;
    status.equipData.ChangeEquip(EquipsIndex::MainWeapon, 41);
    Compute(effects);
    ASSERT_EQ(status.equipAbilityIds.size(), 1u);
    EXPECT_EQ(status.equipAbilityIds[0][0].id, 3);
    EXPECT_EQ(status.equipRecycleAbilityIds.size(), 1u);
    // The weapon's job belongs to the same job family as the player's job.
    EXPECT_EQ(status.jobWeaponEquipAbilityIds.size(), 1u);

    // Version 99 switches off both the recycle and the job weapon abilities, even though the
    // weapon still has them.
    EXPECT_TRUE(gameConfigData.SetNetworkVersion(99));
    Compute(effects);
    EXPECT_EQ(status.equipRecycleAbilityIds.size(), 0u);
    EXPECT_EQ(status.jobWeaponEquipAbilityIds.size(), 0u);
}

// Learning a skill again is reported and leaves its level at 3. `SkillLevelUp` adds to the level,
// giving 3 + 2 = 5, and fails for a skill that hasn't been learned.
TEST(StatusSkill, LearnsASkillOnce) {
    StatusSkill skills;
    EXPECT_EQ(skills.LearnSkillId(5, 3), LearnSkillResult::Success);
    EXPECT_EQ(skills.LearnSkillId(5), LearnSkillResult::CompletedSkill);
    EXPECT_TRUE(skills.SkillLevelUp(5, 2));
    EXPECT_FALSE(skills.SkillLevelUp(6, 2));
    EXPECT_EQ(skills.GetSkill(5)->level, 5);
}

// Removing a skill moves the later ones forward and puts a 0 at the end, so the deck keeps four
// entries. An absent skill changes nothing. A new skill takes the first entry that is 0.
TEST(SkillDeck, KeepsItsLengthAndOrderWithoutASkill) {
    SkillDeckPacket packet;
    packet.autoSkillId = 9;
    packet.skillIds = {5, 6, 7, 0};
    SkillDeck deck;
    deck.FromPacket(packet);
    EXPECT_EQ(deck.autoSkillId, 9);
    deck.RemoveSkill(6);
    deck.RemoveSkill(8);
    EXPECT_EQ(deck.skillIds, (std::vector<std::int32_t>{5, 7, 0, 0}));
    deck.AddSkill(8);
    EXPECT_EQ(deck.skillIds, (std::vector<std::int32_t>{5, 7, 8, 0}));
}

// Four different values show that no two fields are mixed up when the event is copied.
TEST(PartnerBuildData, ShowsHowFarThePartnerIsEnhanced) {
    PartnerBuildStateEvent event;
    event.buildCount = 1;
    event.buildLimit = 2;
    event.limitBreak = 3;
    event.maxLimitBreakCnt = 4;
    PartnerBuildData build;
    build.FromPacket(event);
    EXPECT_EQ((std::array{build.buildValue, build.buildLimit, build.limitBreak, build.maxLimitBreakCnt}),
              (std::array{1, 2, 3, 4}));
}

// Before a first search is recorded, the interval counts as elapsed. The offsets are in tenths of
// a second: 4.9 seconds is too early, 5.0 is enough, and a time 10 seconds before the recorded one
// doesn't count as elapsed.
TEST(AutoBattleData, SearchesEveryFiveSeconds) {
    AutoBattleData autoBattle;
    const DateTime start(2026, 1, 2);
    EXPECT_TRUE(autoBattle.IsElapsedSearchInterval(start));
    autoBattle.SetSearchServerDateTime(start);
    for (const auto& [tenths, elapsed] : {std::pair(49, false), {50, true}, {-100, false}})
        EXPECT_EQ(autoBattle.IsElapsedSearchInterval(DateTime(start.ticks + tenths * DateTime::TicksPerSecond / 10)),
                  elapsed);
}

// A target that was never set and one that was destroyed give the same answer. The engine is
// created before the scene object and outlives it.
TEST(AutoBattleData, DetectsDestroyedTarget) {
    engine::Engine engine{{}};
    engine::SceneObject& enemy = engine::SceneObject::Create("Enemy");
    AutoBattleData autoBattle;
    EXPECT_TRUE(autoBattle.IsTarceTargetNullOrDestroy());
    autoBattle.SetTargetCache(enemy);
    EXPECT_FALSE(autoBattle.IsTarceTargetNullOrDestroy());
    enemy.DestroyImmediate();
    EXPECT_TRUE(autoBattle.IsTarceTargetNullOrDestroy());
}

// The two versions agree on plain values, where the power is the sum 5 + 10 + 1 + 0 + 1 = 17. They
// differ on elements: a fire attack of 2 adds 4 in version 2 and nothing in version 3. A sum of
// 4000000000 doesn't fit into 32 bits and is limited to the largest value.
TEST_F(CharacterStatusTest, CalculatesTotalPower) {
    const CharacterStatusBaseParameter plain{5, 10, 1, 0, 1, {}, {}}, fire{0, 10, 0, 0, 0, {2}, {}},
        weak{0, 10, 10, 0, 0, {-2}, {-100, 50}}, huge{2000000000, 2000000000, 0, 0, 0, {}, {}};
    EXPECT_EQ(CharacterStatusUtil::GetTotalPowerForBaseParameterVersion2(plain), 17);
    EXPECT_EQ(CharacterStatusUtil::GetTotalPowerForBaseParameterVersion3(plain), 17);
    EXPECT_EQ(CharacterStatusUtil::GetTotalPowerForBaseParameterVersion2(fire), 14);
    EXPECT_EQ(CharacterStatusUtil::GetTotalPowerForBaseParameterVersion3(fire), 10);
    EXPECT_EQ(CharacterStatusUtil::GetTotalPowerForBaseParameterVersion2(weak), 19);
    EXPECT_EQ(CharacterStatusUtil::GetTotalPowerForBaseParameterVersion3(weak), 25);
    EXPECT_EQ(CharacterStatusUtil::GetTotalPowerForBaseParameterVersion3(huge), 2147483647);

    Wear(EquipsIndex::MainWeapon, 10, ItemCategory::Sword, {0, 50, 0, 0, 0, {}, {}});
    masterDatas.masterItemData->records[0].abilityId = 1;
    // Without the field buff, effect 1 comes from the sword alone. It changes no parameter, so
    // what remains is the 100 that an ability adds to the power: 50 + 100 for the sword, and once
    // more 100 on top of the character's totals.
    buff.buffList.clear();
    Compute({MakeEffect(Target::Top, Term::None, Parameter::None, 0)});
    EXPECT_EQ(
        CharacterStatusUtil::GetTotalPowerForUniqueItemVersion3(*inventory.bag.items[0], masterDatas, inventory.bag),
        150);
    EXPECT_EQ(CharacterStatusUtil::GetTotalPowerForStatusVersion3(status), 1000 + 150 + 80 + 60 + 40 + 100);
}

// The second number of a level is the experience needed to leave it, not a running sum. Starting
// with 50 at level 1, a gain of 260 makes 310, and 310 - 100 - 200 leaves 10 at level 3. Going
// past the last level sets the experience to 0.
TEST_F(CharacterStatusTest, ConvertsExperienceToJobLevels) {
    JobStatusData job;
    job.id = kJob;
    job.levels = {{1, 100, {}}, {2, 200, {}}, {3, 300, {}}};
    masterDatas.masterJobStatusData->records = {job};
    const struct {
        std::int32_t level, gain, newLevel, exp;
    } cases[] = {{1, 0, 1, 50},    {1, 50, 2, 0}, {1, 260, 3, 10}, {1, 9999, 3, 0},
                 {3, 249, 3, 299}, {4, 1, 0, 0},  {0, 1, 0, 0}};
    for (const auto& c : cases) {
        status.growth.baseLevel = c.level;
        status.growth.baseExp = 50;
        // The level is returned as a pointer to its table row. It is null for levels 0 and 4,
        // which aren't in the table, and the comparison below treats that as 0.
        const JobStatusLevelData* level = nullptr;
        EXPECT_EQ(CharacterStatusUtil::AddExp(status.growth, c.gain, masterDatas, level), c.exp) << c.gain;
        EXPECT_EQ(level ? level->level : 0, c.newLevel) << c.gain;
    }
}

} // namespace
} // namespace game
