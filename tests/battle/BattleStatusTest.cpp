/*
 * Reports single effects for one character and checks what they do to its battle status: hit
 * points, buffs that end by time, hits or actions, hate and skill chains. The effects go through
 * Report, which calls PreCalculate and then Calculate, and the tests read the outcome from the
 * character's BattleStatus. Time passes only through Update, which takes seconds, while the
 * durations in the effects are milliseconds.
 */
#include "battle/ActionData.h"
#include "battle/BattleStatus.h"
#include "battle/BattleStatusUtil.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/ParameterEffectType.h"
#include "data/master/MasterDatas.h"
#include "data/master/skill/MasterChainData.h"
#include "data/master/skill/SkillData.h"
#include "data/player/status/PassiveData.h"
#include "engine/app/Engine.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using Type = ParameterEffectType;

class BattleStatusTest : public testing::Test {
protected:
    BattleStatusTest() {
        status.currentMaxHitPoint = 1000;
        status.SetCurrentHitPoint(1000);
    }

    void Report(std::int32_t skillId, const ParameterEffectInfo& info) {
        BattleStatusUtil::PreCalculate(skillId, info, character);
        BattleStatusUtil::Calculate(skillId, info, character, tables);
    }
    void Report(std::int32_t skillId, Type type, std::int32_t value1 = 0, std::int32_t value2 = 0,
                std::int32_t value3 = 0) {
        Report(skillId, {.type = type, .value1 = value1, .value2 = value2, .value3 = value3});
    }
    bool Has(Type type) const { return status.buffStatus.IsBuff(type); }

    engine::Engine engine{{}};
    MasterDatas tables;
    Character character{engine::SceneObject::Create("Fighter"), CharacterType::Enemy};
    // Must be declared after the character, as Fight() runs as this member's initializer and
    // refers to the battle context it creates there.
    BattleStatus& status = Fight();

private:
    BattleStatus& Fight() {
        character.InitBattleContext();
        return *character.battleContext->battleStatus;
    }
};

TEST_F(BattleStatusTest, AppliesServerDamageAndHealing) {
    // The maximum is 1000, so healing 500 from 900 stops at 1000, and huge damage stops at 0.
    // RateCureHitPoint takes a percentage of the maximum: 25% of 1000 is 250, so 100 becomes 350.
    const struct {
        Type type;
        std::int32_t value1, value2;
        std::int32_t before, after;
    } cases[] = {
        {Type::Damage, 300, 0, 1000, 700},
        {Type::CriticalGuard, 300, 650, 1000, 650}, // the server sends the remaining hit points
        {Type::Damage, 2'000'000'000, 0, 1000, 0},
        {Type::AddCureHitPoint, 500, 0, 900, 1000},
        {Type::AddCureHitPoint, 500, 0, 0, 0}, // a defeated character can't be healed
        {Type::RateCureHitPoint, 25, 0, 100, 350},
        {Type::Death, 0, 500, 800, 0},
        {Type::Revive, 1, 0, 0, 1000},
        {Type::Miss, 300, 0, 1000, 1000},
    };
    for (const auto& each : cases) {
        status.SetCurrentHitPoint(each.before);
        Report(1, each.type, each.value1, each.value2);
        EXPECT_EQ(status.currentHitPoint, each.after) << static_cast<int>(each.type) << ' ' << each.value1;
    }
}

TEST_F(BattleStatusTest, EndsBuffsByTimeHitsAndActions) {
    Report(1, Type::AddAttack, 30, 1500);
    Report(1, Type::AddAttackCountOn, 10, 5); // the same kind and skill as the previous buff, so both end together
    Report(2, Type::AddAttackCountOn, 10, 2);
    Report(3, Type::StunActionCountOn, 1, 1, static_cast<int>(BattleActiveBuffActionCategory::Attack));
    status.Update(1);
    // Clears the flag while reading it, so that the next checks see only what later updates set.
    EXPECT_TRUE(std::exchange(status.updateStatus, false));
    status.Update(0.25f);
    EXPECT_FALSE(status.updateStatus);
    // 1 + 0.25 + 0.25 seconds reach the 1500 ms of AddAttack. The groups of skills 2 and 3 remain,
    // hence two.
    status.Update(0.25f);
    EXPECT_TRUE(status.updateStatus);
    EXPECT_FALSE(Has(Type::AddAttack));
    EXPECT_EQ(status.buffStatus.effectNum, 2);

    // Skill 2's buff lasts two hits. Damage uses the first, a miss uses none, and DamageGuard uses
    // the second.
    Report(9, Type::Damage, 1);
    Report(9, Type::Miss);
    EXPECT_TRUE(Has(Type::AddAttackCountOn));
    Report(9, Type::DamageGuard, 1);
    EXPECT_FALSE(Has(Type::AddAttackCountOn));

    // The stun's third value limits it to attack actions, so healing leaves its count of one
    // untouched.
    Report(9, Type::UpdateActionCount, static_cast<int>(ShowSkillCategory::Heal));
    EXPECT_TRUE(Has(Type::StunActionCountOn));
    Report(9, Type::UpdateActionCount, static_cast<int>(ShowSkillCategory::Attack));
    EXPECT_EQ(status.buffStatus.effectNum, 0);
}

TEST_F(BattleStatusTest, CountsRemainingBuffsWhenOthersExpire) {
    // `AddDefense` ends first, and removes `AddDefenseCountOn`. `AddMagicAttack` must still be counted.
    Report(1, Type::AddDefenseCountOn, 1, 9);
    Report(1, Type::AddDefense, 1, 100);
    Report(1, Type::AddMagicAttack, 1, 150);
    // 0.1 seconds end AddDefense, and 0.16 in total end AddMagicAttack with its 150 ms. No hit is
    // reported, so the nine hits of AddDefenseCountOn can't run out by themselves.
    status.Update(0.1f);
    status.Update(0.06f);
    EXPECT_EQ(status.buffStatus.effectNum, 0);
}

TEST_F(BattleStatusTest, ReplacesOlderBuffsOfTheSameSkill) {
    Report(1, Type::AddAttack, 10, 9000);
    Report(1, Type::AddDefense, 10, 9000);
    Report(1, Type::AddAttack, 20, 9000); // changes the previous buff, as no other skill has given one since
    EXPECT_EQ(status.buffStatus.effects[0].effectNum, 2);
    Report(2, Type::AddAttack, 5, 9000);
    Report(1, Type::AddAttack, 30, 9000); // replaces all earlier buffs of skill 1
    EXPECT_FALSE(Has(Type::AddDefense));
    EXPECT_EQ(status.buffStatus.effects[0].skillId, 2);

    PassiveBonus bonus;
    Report(3, Type::RateAttack, 100, 9000);
    Report(3, Type::StunCountOn, 0, 1);
    status.UpdateActiveBonus(bonus);
    // Skill 2 adds 5 and skill 1 adds 30. The 100 of RateAttack isn't part of this sum.
    EXPECT_EQ(bonus.add.equipParam.attack, 35);
    EXPECT_TRUE(bonus.add.stun);

    // Each skill opens a group of its own. With the three groups from above that would be 23, but
    // only 20 are kept, and the older ones give way.
    for (std::int32_t skill = 10; skill < 30; ++skill)
        Report(skill, {.type = Type::AddLife, .groupId1 = skill, .value1 = 1, .value2 = 9000});
    EXPECT_EQ(status.buffStatus.effectNum, 20);
    EXPECT_FALSE(Has(Type::AddAttack));
    Report(1, Type::RemoveBuff, 15);
    EXPECT_EQ(status.buffStatus.effectNum, 19);
    for (int type = static_cast<int>(Type::AddHitPoint); type <= static_cast<int>(Type::RateMagicVitality); ++type)
        Report(40, static_cast<Type>(type), 1, 9000);
    // After the removal 19 groups are left, so skill 40 has the one at index 19.
    EXPECT_EQ(status.buffStatus.effects[19].effectNum, 10);
}

TEST_F(BattleStatusTest, HandlesDefenceStanceHateAndUnknownEffects) {
    Report(1, Type::DefenseStanceCountOn, 0, 3);
    EXPECT_FALSE(character.battleContext->IsGuard());
    Report(1, Type::DefenseStance, 0, 1000);
    EXPECT_TRUE(character.battleContext->IsGuard());
    const std::int32_t groups = status.buffStatus.effectNum;
    // Skill 2 has no group here, so a type that was taken for a buff would open one and change the
    // number.
    for (const Type type : {Type::AddDarkAttack, Type::AddNoneDefenseCountOn, Type::RateCastTimeTimeOn, Type::NextCard,
                            static_cast<Type>(1066), static_cast<Type>(-1)})
        Report(2, type, 1, 1000);
    EXPECT_EQ(status.buffStatus.effectNum, groups);
    Report(1, Type::AddHate, 50);
    // Adds 50 points, not half of the present 50, which would give 75. Hate doesn't fall below 0
    // either, as the -500 below shows.
    Report(1, Type::RateHate, 50);
    EXPECT_EQ(status.hate, 100);
    Report(1, Type::AddHate, -500);
    EXPECT_EQ(status.hate, 0);
}

TEST_F(BattleStatusTest, CountsChainsDownByTime) {
    ChainData& chain = tables.masterChainData->records.emplace_back();
    chain.id = 42;
    for (const std::int32_t count : {1, 2, 3}) {
        chain.chainCounts.emplace_back().chainCount = count;
        chain.chainCounts.back().increaseByTimeCoursePeriodMs = 2000;
    }
    const BattleChainStatus& status = this->status.chainStatus;
    const auto change = [&](std::int32_t count, std::int32_t milliseconds) {
        // The chain's count is in the top byte and its id in the lower bits: count 2 of chain 42
        // is 2 * 16777216 + 42 = 33554474.
        Report(1, Type::ChainChange, count << 24 | 42, milliseconds);
    };
    change(2, 0); // without a time limit, that of the chain data applies: two seconds
    EXPECT_TRUE(status.increase);
    EXPECT_EQ(status.chainMax, 3);
    this->status.Update(0.5f);
    // Repeating a count below the maximum doesn't restart the time, so 1.5 of the 2 seconds are
    // left. At the maximum of 3, the repetition further down does restart it.
    change(2, 0);
    EXPECT_FLOAT_EQ(status.chainLimitTime, 1.5f);
    change(3, 0);
    this->status.Update(0.5f);
    change(3, 0);
    EXPECT_FLOAT_EQ(status.chainLimitTime, 2);
    // A limit sent with the change takes the place of the chain data's 2000 ms, and the chain is
    // back at 0 when the 700 ms are over.
    change(3, 700);
    EXPECT_FALSE(status.increase);
    this->status.Update(0.7f);
    EXPECT_EQ(status.chainCount, 0);
}

} // namespace
} // namespace game
