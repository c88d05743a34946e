/*
 * Checks the names that TextUtil puts together for recipes, places, equipment cores and ability
 * effects. Each test builds a small message table whose English wording makes the chosen template
 * visible in the result, fills in just the records the lookup needs, and compares the finished
 * string. The ability test runs one table of cases through both the name and the value function,
 * so the two can be compared row by row.
 */
#include "core/BuildMessage.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/equip/MasterEquipPassiveData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(TextUtilNames, RecipeIsNamedAfterItsItem) {
    FieldMessageResource message;
    // The template is used for a count of 3, while a count of 1 gives the bare item name.
    message.fieldMessage = BuildMessage({{1145, "<x0> x<x1>"}});
    ItemData item;
    item.name = "Potion";
    RecipeData recipe;
    recipe.finishedItemNum = 3;
    EXPECT_EQ(TextUtil::GetRecipeName(recipe, &item, message), "Potion x3");
    // With neither a name of its own nor an item, the recipe has an empty name.
    EXPECT_EQ(TextUtil::GetRecipeName(recipe, nullptr, message), "");
    recipe.finishedItemNum = 1;
    EXPECT_EQ(TextUtil::GetRecipeName(recipe, &item, message), "Potion");
    // A name on the recipe itself is enough, so the item may be null here.
    recipe.name = "Brew";
    EXPECT_EQ(TextUtil::GetRecipeName(recipe, nullptr, message), "Brew");
}

TEST(TextUtilNames, PlaceNameIncludesFloor) {
    const Message places = BuildMessage({{5, "Tower <x0>F"}});
    // Floor 0 means that no floor is given: the text comes back with its placeholder still in it.
    EXPECT_EQ(TextUtil::GetPlaceName(5, 0, places), "Tower <x0>F");
    EXPECT_EQ(TextUtil::GetPlaceName(5, 3, places), "Tower 3F");
}

TEST(TextUtilNames, CoreListsItsEffects) {
    FieldMessageResource message;
    message.equipSlotMenuMessage = BuildMessage({{204, "nothing"}, {205, "something"}});
    MasterDatas masterDatas;
    EquipCoreData& core = masterDatas.masterEquipCoreData->records.emplace_back();
    core.id = 1;
    // Each pair is a buildup level and the ability id it grants. The four ids lead to different
    // outcomes: 10 has effects and names, 20 has an effect but no passive record, 30 has a passive
    // record without names, and 40 has no effect at all.
    core.levels = {{0, 10}, {1, 20}, {2, 30}, {3, 40}};
    // Id 10 appears twice because one ability may consist of several effect records; their number
    // limits how many passive names are listed.
    for (const std::int32_t abilityId : {10, 10, 20, 30})
        masterDatas.masterAbilityEffectData->records.emplace_back().id = abilityId;
    // This refers to the vector inside masterDatas, so the change of names further down is seen by
    // the next lookup.
    std::vector<EquipPassiveData>& passives = masterDatas.masterEquipPassiveData->records;
    passives.resize(2);
    passives[0].id = 10;
    passives[0].names = {"Might", "", "Haste"}; // one name more than there are effects
    passives[1].id = 30;

    // The item, the owned item and the core all carry id 1, which ties them together.
    masterDatas.masterItemData->records.emplace_back().id = 1;
    UniqueItemData owned;
    owned.itemId = 1;
    // Indexed by buildup. At 0 the two effects take "Might" and the empty name, which is left out
    // along with the surplus "Haste". At 1 the missing passive record gives message 205. The rest
    // give message 204, the last because buildup 4 has no level.
    const std::string_view names[] = {"Might", "something", "nothing", "nothing", "nothing"};
    for (std::int32_t buildup = 0; buildup < 5; ++buildup) {
        owned.buildup = buildup;
        EXPECT_EQ(TextUtil::GetCorePassiveName(&owned, message, masterDatas), names[buildup]) << buildup;
    }
    EXPECT_EQ(TextUtil::GetCorePassiveName(nullptr, message, masterDatas), "nothing");
    // Now both effects have a name, and the names are joined by a line break.
    passives[0].names = {"Might", "Haste"};
    owned.buildup = 0;
    EXPECT_EQ(TextUtil::GetCorePassiveName(&owned, message, masterDatas), "Might\nHaste");
}

TEST(TextUtilNames, DescribesAbilityEffects) {
    // Prefixes such as "Armed " bring their own trailing space, as the code adds none: "Sword" has
    // none here, hence the expected "SwordAttack+1".
    const Message table = BuildMessage({{11303, "Sword"},
                                        {11317, "Armed "},
                                        {11321, "Weapon "},
                                        {11324, "Main "},
                                        {11328, "<x0> <x1>: <x2>"},
                                        {11329, "from <x0>"},
                                        {11330, "up to <x0>"},
                                        {11331, "<x0> <x1>: <x2>"},
                                        {11332, "<x0> pieces"},
                                        {11401, "HP"},
                                        {11402, "Attack"},
                                        {11430, "Wait"},
                                        {11508, "Two Weapons"},
                                        {11601, "<x0>s"},
                                        {11602, "<x0>%"},
                                        {11603, "<x1> by <x0>"},
                                        {11604, "<x1> by\n<x0>"},
                                        {11605, " x<x0>"},
                                        {11606, "<x0> (at most <x1>)"},
                                        {11607, "<x0> (at least <x1>)"},
                                        {11608, " x<x0> seconds"},
                                        {11609, "(<x0>)%"},
                                        {11702, "partner's Attack"},
                                        {11802, "Attack of each <x0>"},
                                        {11818, "Number of each <x0>"}});
    using Condition = AbilityEffectCondition;
    using Parameter = AbilityEffectParameter;
    using Expression = CharacterBuffTargetExpression;
    constexpr auto kAdd = CharacterBuffTargetTerm::AddA, kMul = CharacterBuffTargetTerm::MulA;
    constexpr auto kAttack = Parameter::PhysicalAttack;
    // The value column is not always the tail of the name. A factor of 150 reads " x1.5" in the
    // name but "+1.5%" as a value, and a cooldown factor of 150000 reads 1.5 seconds (150000 / 100
    // / 1000) against "+150000%". When mul1 and add2 are both set, 10 and -5, only the -5 is
    // shown. A base that differs from the target adds the "by" wording, and DualWeaponEnabled has
    // a name but no value.
    const struct {
        Condition condition;
        Expression expression;
        CharacterBuffTargetTerm term;
        Parameter target, base;
        std::int32_t mul1, add2;
        std::string_view name, value;
    } cases[] = {
        {{}, {}, kAdd, kAttack, kAttack, 0, 50, "Attack+50", "+50"},
        {{}, {}, kAdd, kAttack, Parameter::None, 0, -50, "Attack-50", "-50"},
        {{}, {}, kAdd, kAttack, kAttack, 10, 0, "Attack+10%", "+10%"},
        {{}, {}, kAdd, kAttack, kAttack, 10, -5, "Attack-5", "-5"},
        {{}, {}, kMul, kAttack, kAttack, 150, 0, "Attack x1.5", "+1.5%"},
        {{}, {}, kMul, kAttack, kAttack, 0, 20, "Attack+20%", "+20%"},
        {{}, {}, kAdd, Parameter::CoolDownTime, Parameter::CoolDownTime, 0, -250, "Wait-0.25s", "-0.25s"},
        {{}, {}, kAdd, Parameter::CoolDownTime, Parameter::CoolDownTime, 150'000, 0, "Wait x1.5 seconds", "+150000%"},
        {{}, Expression::Weapon, kAdd, Parameter::MaxHP, kAttack, 10, 0, "Weapon HP by Attack+10%", "+10%"},
        {{}, {}, kMul, Parameter::MaxHP, Parameter::PartnerPhyAtk, 0, 10, "HP by (partner's Attack+10)%", "+10%"},
        {{}, {}, kAdd, Parameter::DualWeaponEnabled, {}, 0, 1, "Two Weapons", ""},
        {Condition::EquippedWeapon, Expression::MainWeapon, kAdd, kAttack, kAttack, 0, 1, "Main Armed Attack+1", "+1"},
        {Condition::EquippedWeaponFamily, {}, kAdd, kAttack, kAttack, 0, 1, "SwordAttack+1", "+1"},
        {Condition::EquippedWeaponFamily,
         {},
         kAdd,
         kAttack,
         Parameter::EquippedWeaponFamilyPhysicalAttack,
         5,
         0,
         "Attack by\nAttack of each Sword+5%",
         "+5%"},
        {Condition::EquippedWeaponFamily,
         {},
         kAdd,
         kAttack,
         Parameter::EquippedWeaponFamilyCount,
         250,
         0,
         "Attack by\nNumber of each Sword x2.5",
         "+2.5"},
        {Condition::EquippedWeaponFamilyCountGreaterOrLess, Expression::MainWeapon, kAdd, kAttack, kAttack, 0, 1,
         "Sword from 2 pieces: Main Attack+1", "+1"},
    };
    for (const auto& c : cases) {
        AbilityEffectData effect;
        effect.abilityPeriod = c.condition;
        // Every case gets the same sword, sign and count; rows whose condition or base does not
        // use them must not show them.
        effect.ConditionArg1 = static_cast<std::int32_t>(ItemCategory::Sword);
        effect.inequalitySign2 = AbilityEffectInequalitySign::GreaterOrEqual;
        effect.ConditionArg2 = 2;
        effect.targetExp = c.expression;
        effect.targetTerm = c.term;
        effect.targetParam = c.target;
        effect.baseParam = c.base;
        effect.mul1 = c.mul1;
        effect.add2 = c.add2;
        EXPECT_EQ(TextUtil::GetAbilityEffectName(effect, table), c.name);
        EXPECT_EQ(TextUtil::GetAbillityEffectValue(effect, table), c.value) << c.name;
    }

    // A condition on a parameter takes ConditionArg1 as the parameter, here 1 for HP, and
    // ConditionArg2 as the limit. LessOrEqual picks "up to", where GreaterOrEqual picked "from"
    // above.
    AbilityEffectData effect;
    effect.abilityPeriod = Condition::TargetParamGreaterOrLess;
    effect.ConditionArg1 = 1;
    effect.inequalitySign2 = AbilityEffectInequalitySign::LessOrEqual;
    effect.ConditionArg2 = 500;
    effect.targetParam = effect.baseParam = kAttack;
    effect.add2 = 7;
    // Only the Max formula shows up in the expected name, as "(at most +90)"; the Add formula
    // leaves no trace there.
    effect.rearFormulas = {{AbilityEffectRearFormulaType::Add, 1}, {AbilityEffectRearFormulaType::Max, 90}};
    EXPECT_EQ(TextUtil::GetAbilityEffectName(effect, table), "HP up to 500: Attack+7 (at most +90)");
}

} // namespace
} // namespace game
