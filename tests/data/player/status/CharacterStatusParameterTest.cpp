/*
 * Checks the arithmetic behind a character's status. The parameter structs hold plain numbers and
 * two groups of six element values, and the operators work on each of them. Passive effects reach
 * these numbers through PassiveBonus, which picks the field, while PassiveValue sums effects that
 * share a formula. CharacterStatusUtil does the rounding, and ElementalUtil compares the elements
 * of attack and defense.
 */
#include "data/player/status/CharacterStatusUtil.h"
#include "data/player/status/ElementalUtil.h"
#include "data/player/status/PassiveValue.h"
#include "data/player/status/StatusNumbers.h"

#include <limits>

#include <gtest/gtest.h>

namespace game {
namespace {

constexpr std::int32_t kLargest = std::numeric_limits<std::int32_t>::max();

TEST(StatusNumbers, OperatorsApplyToEveryValue) {
    // The first number is the one that MaxHP raises; the two groups at the end are attack and
    // defense per element.
    const CharacterStatusEquipParameter a{100, 10, 0, 0, 7, {1, 0, 0, 0, 0, 2}, {0, 0, 0, 0, 0, -3}};
    const CharacterStatusEquipParameter b{50, -10, 0, 0, 5, {1, 0, 0, 0, 0, 2}, {0, 0, 0, 0, 0, -3}};
    EXPECT_EQ(a + b, (CharacterStatusEquipParameter{150, 0, 0, 0, 12, {2, 0, 0, 0, 0, 4}, {0, 0, 0, 0, 0, -6}}));
    EXPECT_EQ(a - b, (CharacterStatusEquipParameter{50, 20, 0, 0, 2, {}, {}}));
    // Adds 50 percent of b to a: 100 + 25 = 125. Fractions are cut toward zero, so 7 + 2.5 gives 9
    // and -3 - 1.5 gives -4.
    EXPECT_EQ(AddPercentage2(a, 50, b, 100),
              (CharacterStatusEquipParameter{125, 5, 0, 0, 9, {1, 0, 0, 0, 0, 3}, {0, 0, 0, 0, 0, -4}}));
    // Here each value has its own percentage: 10 percent of 100 makes 110, 100 percent of 10 makes
    // 20, and 0 percent leaves the 7 and the elements as they are.
    EXPECT_EQ(AddEachPercentage2(a, {10, 100, 0, 0, 0, {}, {}}, a, 100),
              (CharacterStatusEquipParameter{110, 20, 0, 0, 7, a.attackElemental, a.defenseElemental}));
    const ElementalData full{kLargest, 0, 0, 0, 0, 0};
    // The sum has to wrap around to the smallest value. Plain signed overflow is undefined in
    // standard C++, so the operator can't rely on it for this result.
    EXPECT_EQ((full + ElementalData{1}).fire, std::numeric_limits<std::int32_t>::min());
}

TEST(CharacterStatusParameter, ClampsValuesToValidRange) {
    // The first value is raised to at least 1, the other negative ones to 0; 2 and 3 are valid and
    // stay.
    CharacterStatusEquipParameter parameter{-7, -1, 2, 0, 0, {-1, 3}, {0, 0, 0, 0, 0, -1}};
    parameter.Clamp();
    EXPECT_EQ(parameter, (CharacterStatusEquipParameter{1, 0, 2, 0, 0, {0, 3}, {}}));
    // The first four elements count, 1 + 2 + 3 + 4, and the two values of 100 don't.
    EXPECT_EQ((ElementalData{1, 2, 3, 4, 100, 100}).GetTotalPower(), 10);
    // Here the five numbers and both element groups count, 15 + 10 + 20. A sum below zero, such as
    // 1 - 2, becomes 0.
    EXPECT_EQ((CharacterStatusBaseParameter{1, 2, 3, 4, 5, {10}, {20}}).GetTotalPower(), 45);
    EXPECT_EQ((CharacterStatusBaseParameter{1, -2, 0, 0, 0, {}, {}}).GetTotalPower(), 0);
}

TEST(CharacterStatusUtil, RoundsHalvesUp) {
    // Halves go up below zero too: -1.5 becomes -1 and -2.5 becomes -2. A percentage of 101 is out
    // of range and gives 0 rather than about 7.
    const struct {
        std::int32_t percent, value, result;
    } cases[] = {{50, 7, 4}, {50, 0, 0}, {50, 5, 3}, {50, -3, -1}, {50, -5, -2}, {0, 7, 0}, {101, 7, 0}};
    for (const auto& c : cases)
        EXPECT_EQ(CharacterStatusUtil::PercentageCeil(c.percent, c.value), c.result) << c.percent << ' ' << c.value;
}

TEST(PassiveBonus, AddsToTheParameterOfTheEffect) {
    PassiveData passive;
    PassiveBonus::AddValue(passive, AbilityEffectParameter::MaxHP, 1);
    // Prima materia is the sixth element and fire the first, so these values land at the ends of
    // the element groups.
    PassiveBonus::AddValue(passive, AbilityEffectParameter::PrimaMateriaAttack, 2);
    PassiveBonus::AddValue(passive, AbilityEffectParameter::FireDefense, 3);
    PassiveBonus::AddValue(passive, AbilityEffectParameter::PrimaMateriaDefense, 4);
    PassiveBonus::AddValue(passive, AbilityEffectParameter::HpRecovery, 5); // has an effect only in battles
    EXPECT_EQ(passive.equipParam,
              (CharacterStatusEquipParameter{1, 0, 0, 0, 0, {0, 0, 0, 0, 0, 2}, {3, 0, 0, 0, 0, 4}}));
    PassiveBonus::AddValue(passive, AbilityEffectParameter::DualWeaponEnabled, 1);
    // A later 0 doesn't switch off what an earlier effect switched on.
    PassiveBonus::AddValue(passive, AbilityEffectParameter::DualWeaponEnabled, 0);
    EXPECT_TRUE(passive.dualWeaponEnabled);
}

TEST(PassiveValue, SumsUpEffectsOfOneKind) {
    AbilityEffectData effect;
    effect.targetParam = effect.baseParam = AbilityEffectParameter::MaxHP;
    effect.mul1 = 10;
    effect.rearFormulas = {{AbilityEffectRearFormulaType::Max, 100}};
    PassiveValue value;
    // SetFormula takes over the kind of effect but not its amount, which comes with Add. So 10 and
    // 5 make 15, not 25, and the two limits of 100 make 200.
    value.SetFormula(effect);
    value.Add(effect);
    effect.mul1 = 5;
    // Amounts don't matter here, so an effect with 5 is of the same kind as one with 10. The flag
    // tells whether the formula is based on the partner's value, as in the last checks below.
    EXPECT_TRUE(value.IsFormulaEqual(false, effect));
    EXPECT_FALSE(value.IsFormulaEqual(true, effect));
    value.Add(effect);
    EXPECT_EQ(value.term, TermType::Mul);
    EXPECT_EQ(value.value, 15);
    EXPECT_EQ(value.rearFormulas[0].value, 200);

    effect.add2 = 1;
    EXPECT_FALSE(value.IsFormulaEqual(false, effect));
    // Set back, so that the next check fails because of the formula type alone.
    effect.add2 = 0;
    effect.rearFormulas[0].formulaType = AbilityEffectRearFormulaType::Min;
    EXPECT_FALSE(value.IsFormulaEqual(false, effect));

    effect.baseParam = AbilityEffectParameter::PartnerMaxHp;
    value.SetFormula(effect);
    EXPECT_TRUE(value.IsFormulaEqual(true, effect));
    EXPECT_FALSE(value.IsFormulaEqual(false, effect));
}

TEST(ElementalUtil, ElementsBeatEachOtherInACycle) {
    using enum ElementalType;
    // Fire beats wind, wind beats earth, earth beats water and water beats fire; attacking the
    // other way round gives ReverseWeak. Fire and earth aren't neighbors in the cycle and are
    // neutral, as are equal elements and light against dark.
    const struct {
        ElementalType attack, defense;
        ElementalWeakType result;
    } cases[] = {{Fire, Wind, ElementalWeakType::Weak},    {Fire, Water, ElementalWeakType::ReverseWeak},
                 {Water, Fire, ElementalWeakType::Weak},   {Water, Earth, ElementalWeakType::ReverseWeak},
                 {Earth, Water, ElementalWeakType::Weak},  {Earth, Wind, ElementalWeakType::ReverseWeak},
                 {Wind, Earth, ElementalWeakType::Weak},   {Wind, Fire, ElementalWeakType::ReverseWeak},
                 {Fire, Earth, ElementalWeakType::Normal}, {Fire, Fire, ElementalWeakType::Normal},
                 {Light, Dark, ElementalWeakType::Normal}};
    for (const auto& c : cases)
        EXPECT_EQ(ElementalUtil::GetWeak(c.attack, c.defense), c.result) << int(c.attack) << ' ' << int(c.defense);
}

} // namespace
} // namespace game
