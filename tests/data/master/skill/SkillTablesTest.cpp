/*
 * Exercises the skill tables: damage rates and level limits, passive effect types, lookup across
 * two tables, random choice of an action, weapon families, and three versions of the passive skill
 * format. Most tests fill the public records of a table directly and then query it, so they depend
 * on no data files. The last test writes the bytes of each version and loads them, which pins down
 * the layout. Lookups return pointers into the records, or null if nothing matches.
 */
#include "core/BuildBytes.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/skill/MasterSkillActionData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/skill/MasterSkillLevelUpData.h"
#include "data/master/skill/MasterSkillPassiveData.h"
#include "data/master/skill/MasterWeaponFamilyRelationData.h"

#include <set>

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(SkillData, AttackRateGrowsWithLevel) {
    // The expected rates fit ten times the attack value, scaled by 80 % plus 0.2 % per level if
    // the skill has a level-up id: 1500 * 0.82 = 1230 at level 10. Without the id, the full 1500
    // applies at any level tested. For -7 the result is -70 * 0.802 = -56.14, which has to become
    // -56 and not -57.
    const struct {
        std::int32_t attackValue, levelupId, level, rate;
    } cases[] = {{150, 7, 0, 1200}, {150, 7, 10, 1230}, {150, 0, 10, 1500}, {-7, 7, 1, -56}};
    for (const auto& [attackValue, levelupId, level, rate] : cases) {
        SkillData skill;
        skill.attackValue = attackValue;
        skill.levelupId = levelupId;
        EXPECT_EQ(skill.GetDamageRate(level), rate) << attackValue;
    }
    MasterSkillLevelUpData levels;
    for (const std::int32_t level : {1, 2, 3})
        levels.records.emplace_back().level = level;
    for (SkillLevelUpData& level : levels.records)
        level.id = 7;
    SkillData skill;
    // With level-up id 0 no row matches, and the maximum falls back to 1 rather than 0. The three
    // rows of id 7 then raise it to 3.
    EXPECT_EQ(skill.GetLevelMax(levels), 1);
    skill.levelupId = 7;
    EXPECT_EQ(skill.GetLevelMax(levels), 3);
}

TEST(SkillData, HasPassiveTypeOfAnyOfItsEffects) {
    MasterAbilityEffect effects;
    const auto add = [&](std::int32_t id, AbilityEffectCondition condition) {
        effects.records.emplace_back().id = id;
        effects.records.back().abilityPeriod = condition;
    };
    // Id 6 has two rows, of which the second one applies always, so a check of the first row alone
    // would miss it. Id 5 has just the conditional row, and id 4 has none.
    add(5, AbilityEffectCondition::BuffEffectGroupOver);
    add(6, AbilityEffectCondition::BuffEffectGroupOver);
    add(6, AbilityEffectCondition::Always);
    SkillData skill;
    skill.type = SkillData::SkillDataType::JOB_SKILL_PASSIVE;
    skill.passiveAbilityEffectId = 6;
    const auto has = [&](EffectPassiveType type) { return skill.IsHaveEffectPassiveType(type, effects); };
    for (const std::int32_t buff : {4, 5, 6}) {
        skill.passiveBuffId = buff;
        EXPECT_EQ(has(EffectPassiveType::Have), buff == 6) << buff;
        EXPECT_FALSE(has(EffectPassiveType::Deck)) << buff;
    }
    // With the buff id cleared, the positive result for a card below can't come from the buff. The
    // same ids give a different answer for a job skill, so the skill type matters too.
    skill.passiveBuffId = 0;
    EXPECT_FALSE(has(EffectPassiveType::Equip));
    skill.type = SkillData::SkillDataType::CARD;
    EXPECT_TRUE(has(EffectPassiveType::Equip));
}

TEST(MasterSkillData, PrefersTheCardTable) {
    MasterJobSkillPassiveData cards, passives; // any two skill tables
    const MasterSkillData skills(cards, passives);
    EXPECT_EQ(skills.GetById(7), nullptr);
    passives.records.resize(1);
    passives.records[0].id = 7;
    // Comparing addresses shows which table the record comes from, as both will hold the same id.
    // The rows are added after the construction of the lookup, which therefore has to see later
    // changes to its tables.
    EXPECT_EQ(skills.GetById(7), passives.records.data());
    cards.records = passives.records;
    EXPECT_EQ(skills.GetById(7), cards.records.data());
}

TEST(MasterSkillActionData, DrawsAnActionWithTheTrigger) {
    MasterSkillActionData table;
    for (const SkillActionTrigger trigger :
         {SkillActionTrigger::Use, SkillActionTrigger::AttackWarning, SkillActionTrigger::Use}) {
        SkillActionData& row = table.records.emplace_back();
        row.id = 7;
        // The sub keys become 1, 2 and 3, which tells the otherwise equal first and third rows
        // apart.
        row.subKey = static_cast<std::int32_t>(table.records.size());
        row.trigger = trigger;
    }
    std::set<std::int32_t> drawn;
    // If both matching rows are equally likely, the chance that 100 draws miss one of them is 2 *
    // 0.5^100, so the test is practically never flaky.
    for (int i = 0; i < 100; ++i)
        drawn.insert(table.Lottery(7, SkillActionTrigger::Use)->subKey);
    EXPECT_EQ(drawn, (std::set{1, 3}));
    EXPECT_EQ(table.Lottery(7, SkillActionTrigger::None), nullptr);
    EXPECT_EQ(table.Lottery(8, SkillActionTrigger::Use), nullptr);
}

TEST(MasterWeaponFamilyRelationData, ReturnsTheFirstFamilyOfAWeapon) {
    MasterWeaponFamilyRelationData table;
    // The axe belongs to two families, and the one stored first has to win.
    for (const std::int32_t family : {3, 5}) {
        WeaponFamilyRelationData& row = table.records.emplace_back();
        row.id = family;
        row.itemCategory = ItemCategory::Axe;
    }
    std::int32_t family = 9;
    EXPECT_TRUE(table.TryGetWeaponFamily(ItemCategory::Axe, family));
    EXPECT_EQ(family, 3);
    EXPECT_FALSE(table.TryGetWeaponFamily(ItemCategory::Bow, family));
    // A failed search resets the output to 0 instead of leaving the earlier 3 in it.
    EXPECT_EQ(family, 0);
    EXPECT_TRUE(table.CheckUsableWeapon(5, ItemCategory::Axe));
    // Family 0 allows a weapon that no row mentions, whereas the unknown family 4 below allows
    // none.
    EXPECT_TRUE(table.CheckUsableWeapon(0, ItemCategory::Bow));
    EXPECT_FALSE(table.CheckUsableWeapon(3, ItemCategory::Bow));
    EXPECT_FALSE(table.CheckUsableWeapon(4, ItemCategory::Axe));
}

TEST(MasterSkillPassiveData, ReadsEveryVersion) {
    for (const std::int32_t version : {1, 2, 3}) {
        MasterJobSkillPassiveData table;
        ASSERT_TRUE(table.LoadBinary(BuildBytes([=](ByteArrayOutputStream& out) {
            out.WriteInt(0);
            out.WriteInt(version);
            // From version 2 on, the texts come first as a list, and a row refers to them by
            // index: 1 is "Aid" and 0 is "Helps". Version 1 stores the texts within the row.
            if (version >= 2) {
                out.WriteInt(2);
                out.WriteCompressedUTF16("Helps");
                out.WriteCompressedUTF16("Aid");
            }
            out.WriteInt(1);
            out.WriteInt(42);
            // 200 doesn't fit a signed byte, so the job id has to be read as unsigned; otherwise
            // it would become -56.
            out.WriteByte(200);
            version == 1 ? out.WriteCompressedUTF16("Aid") : out.WriteInt(1);
            // Rows of version 2 have no explanation, so the field must be skipped there and stay
            // empty.
            if (version != 2)
                version == 1 ? out.WriteCompressedUTF16("Helps") : out.WriteInt(0);
            out.WriteInt(77);
        })));
        const SkillData& skill = *table.GetById(42);
        EXPECT_EQ(skill.type, SkillData::SkillDataType::JOB_SKILL_PASSIVE);
        EXPECT_EQ(skill.name, "Aid");
        EXPECT_EQ(skill.explanation, version == 2 ? "" : "Helps");
        EXPECT_EQ(skill.jobId, 200);
        EXPECT_EQ(skill.passiveBuffId, 77);
    }
}

} // namespace
} // namespace game
