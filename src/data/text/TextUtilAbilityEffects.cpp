/*
 * Turns an ability effect into menu text: GetAbilityEffectName builds the full description,
 * GetAbillityEffectValue just the amount. The description takes one of two paths, depending on
 * whether the condition is a comparison with a limit. Both end in GetChangeText, which starts with
 * a prefix and the parameter's label, adds the amount and then wraps the result in upper and lower
 * limits. Wording comes from the message table, and many message ids are calculated from
 * enumerator distances, so the enumerations and the messages must keep the same order. Nothing is
 * stored between calls.
 */
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/message/Message.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/item/ItemCategory.h"
#include "data/text/TextUtil.h"

#include <charconv>
#include <iterator>

// Implements the functions of TextUtil that describe ability effects.

namespace game {
namespace {

using EffectMsg = StatusMenuMsgNo;
using EffectParameter = AbilityEffectParameter;

// Returns the shortest exact decimal number, such as 1.5, 0.25 or 10.
std::string ToPlainText(std::int32_t dividend, float divisor) {
    // 64 characters are enough: the dividend has at most ten digits, and the divisors used here
    // add only a few decimals. The fixed format prevents exponents, so 1 / 100,000 becomes 0.00001
    // and not 1e-05. std::to_chars writes no terminator, hence the string is built up to the
    // returned pointer.
    char text[64];
    const float value = static_cast<float>(dividend) / divisor;
    return std::string(text, std::to_chars(text, std::end(text), value, std::chars_format::fixed).ptr);
}

std::string Fill(const Message& table, std::int32_t id, std::string_view word_0, std::string_view word_1 = {}) {
    return TextUtil::Replace(table.GetMessage(id), word_0, word_1);
}

// The sign depends on `value` because `text` may already be wrapped in a unit message. Negative
// numbers bring their own minus and zero gets no sign: 5 becomes +5, -5 stays -5.
std::string WithSign(std::int32_t value, std::string_view text) {
    return std::string(value > 0 ? "+" : "").append(text);
}

// Decides between percentages and plain amounts throughout this namespace, both for the value and
// for its limits.
bool IsMultiplied(const AbilityEffectData& effect) { return effect.targetTerm == CharacterBuffTargetTerm::MulA; }
// Parameters whose added amounts are stored in thousandths of a second. A multiplied effect on the
// same parameters is excluded, since its amount is a percentage and must not be divided by 1000.
bool IsAddedTime(const AbilityEffectData& effect) {
    return !IsMultiplied(effect) && (effect.targetParam == EffectParameter::CoolDownTime ||
                                     effect.targetParam == EffectParameter::DamageOfTimePeriod ||
                                     effect.targetParam == EffectParameter::CastTime);
}
// Relies on the weapon family parameters being contiguous in the enumeration, with the count as
// the last one.
bool IsBasedOnWeaponFamily(const AbilityEffectData& effect) {
    return effect.baseParam >= EffectParameter::EquippedWeaponFamilyMaxHP &&
           effect.baseParam <= EffectParameter::EquippedWeaponFamilyCount;
}

// ConditionArg1 has no fixed meaning. It is read as an item category here, but as a parameter in
// GetGreaterOrLessAbilityEffectName when that compares a parameter. A category without a message
// gives an empty string.
std::string GetFamilyOfCondition(const AbilityEffectData& effect, const Message& table) {
    return TextUtil::GetWeaponFamilyName(static_cast<ItemCategory>(effect.ConditionArg1), table);
}

// Returns the distance between two parameters in the enumeration. Their messages are in the same order.
std::int32_t GetDistance(EffectParameter first, EffectParameter parameter) {
    return static_cast<std::int32_t>(parameter) - static_cast<std::int32_t>(first);
}

// Covers two separate ranges of the enumeration, each with its own first message. The first range
// includes its last parameter, while the second excludes its end marker. A parameter outside both
// has an empty label.
std::string GetParameterLabel(EffectParameter parameter, const Message& table) {
    if (parameter > EffectParameter::None && parameter <= EffectParameter::PrimaMateriaSkillDamageRate)
        return table.GetMessage(EffectMsg::PASSIVE_MENU_TARGET_PARAM_HP +
                                GetDistance(EffectParameter::MaxHP, parameter));
    if (parameter >= EffectParameter::StartNonBattleBuff && parameter < EffectParameter::EndNonBattleBuff)
        return table.GetMessage(EffectMsg::PASSIVE_MENU_TARGET_PARAM_BATTLE_MONEY +
                                GetDistance(EffectParameter::BattleMoney, parameter));
    return {};
}

// Names only the two weapon slots. Effects with a weapon condition call it directly, so other
// equipment is left out of their text; GetTargetLabel uses it as its fallback.
std::string GetWeaponSlotLabel(const AbilityEffectData& effect, const Message& table) {
    switch (effect.targetExp) {
        case CharacterBuffTargetExpression::MainWeapon:
            return table.GetMessage(EffectMsg::PASSIVE_MENU_TARGET_PARTS_MAIN_WEAPON);
        case CharacterBuffTargetExpression::SubWeapon:
            return table.GetMessage(EffectMsg::PASSIVE_MENU_TARGET_PARTS_SUB_WEAPON);
        default:
            return {};
    }
}

// Returns the name of the equipment that the effect applies to.
std::string GetTargetLabel(const AbilityEffectData& effect, const Message& table) {
    switch (effect.targetExp) {
        case CharacterBuffTargetExpression::Weapon:
            return table.GetMessage(EffectMsg::PASSIVE_MENU_TARGET_PARTS_WEAPON);
        case CharacterBuffTargetExpression::Top:
            return table.GetMessage(EffectMsg::PASSIVE_MENU_TARGET_PARTS_TOP);
        case CharacterBuffTargetExpression::Bottom:
            return table.GetMessage(EffectMsg::PASSIVE_MENU_TARGET_PARTS_BOTTOM);
        case CharacterBuffTargetExpression::Accessory:
            return table.GetMessage(EffectMsg::PASSIVE_MENU_TARGET_PARTS_ACCESSORY);
        case CharacterBuffTargetExpression::Head:
            return table.GetMessage(EffectMsg::PASSIVE_MENU_TARGET_PARTS_HEAD);
        case CharacterBuffTargetExpression::SubEquip:
            return table.GetMessage(EffectMsg::PASSIVE_MENU_TARGET_PARTS_SUB_EQUIP);
        default:
            return GetWeaponSlotLabel(effect, table);
    }
}

// Returns the name of the parameter that the value is calculated from, if it isn't the changed parameter.
std::string GetBaseText(const AbilityEffectData& effect, const Message& table) {
    // An empty result tells AddTrimValueName to write the amount directly after the name, without
    // a source.
    if (effect.baseParam == effect.targetParam)
        return {};
    // These messages have a place for the family's name, so the base text already says which
    // weapons are meant.
    if (IsBasedOnWeaponFamily(effect))
        return Fill(table,
                    EffectMsg::PASSIVE_MENU_TARGET_PARAM_EQUIPPED_WEAPON_FAMILY_HP +
                        GetDistance(EffectParameter::EquippedWeaponFamilyMaxHP, effect.baseParam),
                    GetFamilyOfCondition(effect, table));
    if (effect.baseParam >= EffectParameter::PartnerMaxHp && effect.baseParam <= EffectParameter::PartnerMagDef)
        return table.GetMessage(EffectMsg::PASSIVE_MENU_TARGET_PARAM_HP_PARTNER +
                                GetDistance(EffectParameter::PartnerMaxHp, effect.baseParam));
    if (effect.baseParam <= EffectParameter::PrimaMateriaSkillDamageRate)
        return GetParameterLabel(effect.baseParam, table);
    return {};
}

// The caller chooses the percentage because it depends on whether a base text is shown too.
// Otherwise times are converted to seconds: an add2 of 1500 becomes +1.5 in the message for
// seconds, and -500 becomes -0.5.
std::string GetAddedText(const AbilityEffectData& effect, bool isPercentage, const Message& table) {
    std::string text = std::to_string(effect.add2);
    if (isPercentage)
        text = Fill(table, EffectMsg::PASSIVE_MENU_TARGET_PARAM_UNIT_PERCENTAGE, text);
    else if (IsAddedTime(effect))
        text = Fill(table, EffectMsg::PASSIVE_MENU_TARGET_PARAM_UNIT_SECOND, ToPlainText(effect.add2, 1000));
    return WithSign(effect.add2, text);
}

std::string GetMultipliedText(const AbilityEffectData& effect, const Message& table) {
    // The divisor combines the 100 that scales mul1 below with the 1000 that converts times to
    // seconds. A mul1 of 50,000 is shown as 0.5.
    if (IsAddedTime(effect))
        return Fill(table, EffectMsg::PASSIVE_MENU_TARGET_PARAM_UNIT_MULTIPLY_SECOND,
                    ToPlainText(effect.mul1, 100'000));
    // Factors are shown without a plus sign: a mul1 of 150 becomes 1.5 here, whereas the
    // percentage below would be +150.
    if (IsMultiplied(effect) || effect.baseParam == EffectParameter::EquippedWeaponFamilyCount)
        return Fill(table, EffectMsg::PASSIVE_MENU_TARGET_PARAM_UNIT_MULTIPLY, ToPlainText(effect.mul1, 100));
    return WithSign(effect.mul1,
                    Fill(table, EffectMsg::PASSIVE_MENU_TARGET_PARAM_UNIT_PERCENTAGE, std::to_string(effect.mul1)));
}

// Shows one amount only: add2 takes precedence, and mul1 is used if add2 is 0. If both are 0, just
// the name and any base text remain.
std::string AddTrimValueName(const std::string& name, const AbilityEffectData& effect, const Message& table) {
    const std::string base = GetBaseText(effect, table);
    std::string value;
    // With a base text, the percentage is left out here because the base and the amount are
    // wrapped together further down.
    if (effect.add2 != 0)
        value = GetAddedText(effect, IsMultiplied(effect) && base.empty(), table);
    else if (effect.mul1 != 0)
        value = GetMultipliedText(effect, table);
    if (base.empty())
        return name + value;

    // The amount follows its base directly. The wrapping for multiplied effects must come before
    // the final message, so that it encloses these two but not the name of the changed parameter.
    value = base + value;
    if (IsMultiplied(effect))
        value = Fill(table, EffectMsg::PASSIVE_MENU_TARGET_PARAM_UNIT_PARENTHESIS_WITH_PERCENTAGE, value);
    return Fill(table,
                IsBasedOnWeaponFamily(effect) ? EffectMsg::PASSIVE_MENU_TARGET_PARAM_BASE_TO_TARGET_MULTILINE
                                              : EffectMsg::PASSIVE_MENU_TARGET_PARAM_BASE_TO_TARGET,
                value, name);
}

// Each limit wraps the text built so far, so several limits are nested in the order of
// rearFormulas. Formulas other than Max and Min add nothing to the text.
std::string AddRearFormulasName(std::string name, const AbilityEffectData& effect, const Message& table) {
    for (const AbilityEffectRearFormula& formula : effect.rearFormulas) {
        const bool isMax = formula.formulaType == AbilityEffectRearFormulaType::Max;
        if (!isMax && formula.formulaType != AbilityEffectRearFormulaType::Min)
            continue;
        std::string limit = std::to_string(formula.value);
        // The limit has the unit of the amount: a value of 30 is shown as +30, inside the
        // percentage message if the effect is multiplied.
        if (IsMultiplied(effect))
            limit = Fill(table, EffectMsg::PASSIVE_MENU_TARGET_PARAM_UNIT_PERCENTAGE, limit);
        name = Fill(
            table,
            isMax ? EffectMsg::PASSIVE_MENU_TARGET_PARAM_VALUE_MAX : EffectMsg::PASSIVE_MENU_TARGET_PARAM_VALUE_MIN,
            name, WithSign(formula.value, limit));
    }
    return name;
}

// Returns a description of how the effect changes its parameter. `prefix` is the effect's target or condition.
std::string GetChangeText(const std::string& prefix, const AbilityEffectData& effect, const Message& table) {
    const std::string name = prefix + GetParameterLabel(effect.targetParam, table);
    // This parameter is a switch without an amount, so the label is the whole text and the limits
    // are ignored.
    if (effect.targetParam == EffectParameter::DualWeaponEnabled)
        return name;
    return AddRearFormulasName(AddTrimValueName(name, effect, table), effect, table);
}

// Conditions on the equipped weapon put the weapon into the prefix, after the slot. With other
// conditions, the prefix names the equipment that the effect applies to, and the condition itself
// isn't mentioned.
std::string GetDefaultAbilityEffectName(const AbilityEffectData& effect, const Message& table) {
    std::string weapon;
    switch (effect.abilityPeriod) {
        // For these four conditions, ConditionArg1 holds the weapon family. They share one text,
        // so left, right and sub weapon aren't told apart by the condition.
        case AbilityEffectCondition::EquippedWeaponFamily:
        case AbilityEffectCondition::DualWeaponRightEquippedWeaponFamily:
        case AbilityEffectCondition::DualWeaponLeftEquippedWeaponFamily:
        case AbilityEffectCondition::RightOrLeftOrSubEquippedWeaponFamily:
            weapon = GetFamilyOfCondition(effect, table);
            break;
        case AbilityEffectCondition::EquippedWeapon:
            weapon = table.GetMessage(EffectMsg::PASSIVE_MENU_EQUIPPED_WEAPON);
            break;
        default:
            return GetChangeText(GetTargetLabel(effect, table), effect, table);
    }
    if (IsBasedOnWeaponFamily(effect)) // the text of the value already contains the weapons
        weapon.clear();
    return GetChangeText(GetWeaponSlotLabel(effect, table) + weapon, effect, table);
}

// Wraps the limit in the wording for its comparison. A sign other than these two gives an empty
// string, which leaves the comparison out of the sentence.
std::string GetInequalitySignName(std::string_view conditionArg2, AbilityEffectInequalitySign sign,
                                  const Message& table) {
    switch (sign) {
        case AbilityEffectInequalitySign::GreaterOrEqual:
            return Fill(table, EffectMsg::PASSIVE_MENU_TARGET_INEQUALITYSIGN_GREATER, conditionArg2);
        case AbilityEffectInequalitySign::LessOrEqual:
            return Fill(table, EffectMsg::PASSIVE_MENU_TARGET_INEQUALITYSIGN_LESS, conditionArg2);
        default:
            return {};
    }
}

// Builds the sentence from the inside out. For a count of at least 2, the limit "2" goes into the
// weapon count message, that into the "greater" message, and the result into the sentence,
// together with the family and the change. When a parameter is compared, the limit stays a bare
// number.
std::string GetGreaterOrLessAbilityEffectName(const AbilityEffectData& effect, const Message& table) {
    const bool isCount = effect.abilityPeriod == AbilityEffectCondition::EquippedWeaponFamilyCountGreaterOrLess;
    const std::string what = isCount ? GetFamilyOfCondition(effect, table)
                                     : GetParameterLabel(static_cast<EffectParameter>(effect.ConditionArg1), table);
    std::string limit = std::to_string(effect.ConditionArg2);
    if (isCount)
        limit = Fill(table, EffectMsg::PASSIVE_MENU_TARGET_INEQUALITYSIGN_WEAPON_COUNT, limit);
    // The order of the words is fixed by the messages: what is compared, the comparison, then the
    // change.
    return TextUtil::Replace(table.GetMessage(isCount ? EffectMsg::PASSIVE_MENU_TARGET_INEQUALITYSIGN_TARGET_WEAPON
                                                      : EffectMsg::PASSIVE_MENU_TARGET_INEQUALITYSIGN_TARGET_PARAM),
                             what, GetInequalitySignName(limit, effect.inequalitySign2, table),
                             GetChangeText(GetWeaponSlotLabel(effect, table), effect, table));
}

} // namespace

std::string TextUtil::GetWeaponFamilyName(ItemCategory category, const Message& statusMenuMessage) {
    // The categories from Sword to BareHands must be contiguous and in the order of their
    // messages. Sword has offset 0, the next category 1. The categories below lie outside this
    // range and need their own cases.
    if (category >= ItemCategory::Sword && category <= ItemCategory::BareHands)
        return statusMenuMessage.GetMessage(EffectMsg::PASSIVE_MENU_ITEM_CATEGORY_SWORD + static_cast<int>(category) -
                                            static_cast<int>(ItemCategory::Sword));
    switch (category) {
        case ItemCategory::Blade:
            return statusMenuMessage.GetMessage(EffectMsg::PASSIVE_MENU_ITEM_CATEGORY_BLADE);
        case ItemCategory::DualWeapon:
            return statusMenuMessage.GetMessage(EffectMsg::PASSIVE_MENU_ITEM_CATEGORY_DUAL_WEAPON);
        case ItemCategory::Hands:
            return statusMenuMessage.GetMessage(EffectMsg::PASSIVE_MENU_ITEM_CATEGORY_HANDS);
        case ItemCategory::Shield:
            return statusMenuMessage.GetMessage(EffectMsg::PASSIVE_MENU_ITEM_CATEGORY_SHIELD);
        default:
            return {};
    }
}

std::string TextUtil::GetAbilityEffectName(const AbilityEffectData& effect, const Message& statusMenuMessage) {
    // Only these two conditions have a limit in ConditionArg2 and a sign to describe.
    const bool compares = effect.abilityPeriod == AbilityEffectCondition::TargetParamGreaterOrLess ||
                          effect.abilityPeriod == AbilityEffectCondition::EquippedWeaponFamilyCountGreaterOrLess;
    return compares ? GetGreaterOrLessAbilityEffectName(effect, statusMenuMessage)
                    : GetDefaultAbilityEffectName(effect, statusMenuMessage);
}

// Follows the precedence of AddTrimValueName, add2 before mul1, but omits names, base texts and
// limits. Switches and effects without an amount give an empty string.
std::string TextUtil::GetAbillityEffectValue(const AbilityEffectData& effect, const Message& statusMenuMessage) {
    if (effect.targetParam == EffectParameter::DualWeaponEnabled)
        return {};
    // No base text is shown here, so a multiplied effect always gets its percentage.
    if (effect.add2 != 0)
        return GetAddedText(effect, IsMultiplied(effect), statusMenuMessage);
    if (effect.mul1 == 0)
        return {};
    // An amount per equipped weapon is a factor, not a percentage: a mul1 of 150 becomes +1.5.
    // Unlike in GetMultipliedText, it has a sign, as it stands alone.
    if (!IsMultiplied(effect) && !IsAddedTime(effect) && effect.baseParam == EffectParameter::EquippedWeaponFamilyCount)
        return WithSign(effect.mul1, ToPlainText(effect.mul1, 100));
    // A mul1 of 150 is shown in the percentage message as +1.5 if the effect is multiplied,
    // otherwise as +150.
    return WithSign(effect.mul1,
                    Fill(statusMenuMessage, EffectMsg::PASSIVE_MENU_TARGET_PARAM_UNIT_PERCENTAGE,
                         IsMultiplied(effect) ? ToPlainText(effect.mul1, 100) : std::to_string(effect.mul1)));
}

} // namespace game
