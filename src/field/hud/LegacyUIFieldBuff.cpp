/*
 * Turns a buff's effect into the icon, the text and the remaining time that the player sees. An
 * effect parameter is mapped to an icon type, which in turn selects both the cell of the texture
 * and the messages for the name. Part of this mapping is arithmetic on enum values, so the orders
 * of AbilityEffectParameter, FieldBuffIconType and the message IDs must be changed together. The
 * functions keep no state.
 */
#include "field/hud/LegacyUIFieldBuff.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/text/CustomText.h"

#include <utility>

namespace game {
namespace {

constexpr std::int32_t kIconSize = 32, kIconsInRow = 16;
constexpr engine::Color kSoonOverColor = engine::Color32(255, 210, 107, 255);
constexpr engine::Color kNearlyOverColor = engine::Color32(255, 95, 63, 255);

// Returns the IDs of the messages for a relative and for an absolute change; 0 if there is no message.
std::pair<std::int32_t, std::int32_t> GetNameMessages(FieldBuffIconType type) {
    using Icon = FieldBuffIconType;
    using No = FieldMsgNo;
    // These types lie outside the consecutive run that starts at AttackUp, so their messages are
    // listed one by one.
    switch (type) {
        case Icon::HitPointUp:
            return {No::FIELD_MSG_FIELD_BUFF_HP_RECOVERY_RATE_UP, No::FIELD_MSG_FIELD_BUFF_HP_RECOVERY_ADD_UP};
        case Icon::DamageLimitUp:
            return {No::FIELD_MSG_FIELD_BUFF_DAMAGE_LIMIT_RATE_UP, No::FIELD_MSG_FIELD_BUFF_DAMAGE_LIMIT_ADD_UP};
        case Icon::CriticalUp:
            return {No::FIELD_MSG_FIELD_BUFF_CRITICAL_EFFECT_RATE_UP, No::FIELD_MSG_FIELD_BUFF_CRITICAL_EFFECT_ADD_UP};
        case Icon::ExpUp:
            return {No::FIELD_MSG_FIELD_BUFF_EXP_RATE_UP, No::FIELD_MSG_FIELD_BUFF_EXP_ADD_UP};
        case Icon::MoneyUp:
            return {No::FIELD_MSG_FIELD_BUFF_MONEY_RATE_UP, No::FIELD_MSG_FIELD_BUFF_MONEY_ADD_UP};
        case Icon::RewardItemUp:
            // There is no message for an absolute change, so GetBuffName returns an empty string
            // if only add is set.
            return {No::FIELD_MSG_FIELD_BUFF_REWARD_ITEM_RATE_UP, 0};
        case Icon::EquipBuildupGreatSuccessUp:
            return {No::FIELD_MSG_FIELD_BUFF_EQUIP_BUILDUP_GREAT_SUCCESS_RATE_UP,
                    No::FIELD_MSG_FIELD_BUFF_EQUIP_BUILDUP_GREAT_SUCCESS_ADD_UP};
        case Icon::EquipBuildupExpBonusUp:
            return {No::FIELD_MSG_FIELD_BUFF_EQUIP_BUILDUP_EXP_BONUS_RATE_UP,
                    No::FIELD_MSG_FIELD_BUFF_EQUIP_BUILDUP_EXP_BONUS_ADD_UP};
        default:
            break;
    }
    // Types without a name end here, such as Invincible (63), which lies below the run from 83 to
    // 98.
    if (type < Icon::AttackUp || type > Icon::PrimaMateriaDefenseUp)
        return {0, 0};
    // From AttackUp on, icons and messages have the same order, with two messages for each icon.
    const std::int32_t index = static_cast<std::int32_t>(type) - static_cast<std::int32_t>(Icon::AttackUp);
    // FireAttackUp (87), for example, has index 4, so both IDs are 8 above those for AttackUp.
    return {No::FIELD_MSG_FIELD_BUFF_ATTACK_RATE_UP + 2 * index, No::FIELD_MSG_FIELD_BUFF_ATTACK_ADD_UP + 2 * index};
}

} // namespace

FieldBuffIconType LegacyUIFieldBuff::GetIconType(AbilityEffectParameter parameter) {
    using Parameter = AbilityEffectParameter;
    // Keeps the distance from the start of the range: the parameter two places after
    // PhysicalAttack becomes 83 + 2 = 85, MagicAttackUp. A parameter inserted into this range
    // would shift the icons of those after it.
    if (parameter >= Parameter::PhysicalAttack && parameter <= Parameter::PrimaMateriaDefense)
        return static_cast<FieldBuffIconType>(static_cast<std::int32_t>(FieldBuffIconType::AttackUp) +
                                              static_cast<std::int32_t>(parameter) -
                                              static_cast<std::int32_t>(Parameter::PhysicalAttack));
    switch (parameter) {
        case Parameter::DamageLimit:
            return FieldBuffIconType::DamageLimitUp;
        case Parameter::HpRecovery:
            return FieldBuffIconType::HitPointUp;
        case Parameter::CriticalEffect:
            return FieldBuffIconType::CriticalUp;
        case Parameter::BattleMoney:
            return FieldBuffIconType::MoneyUp;
        case Parameter::BattleRewardItem:
            return FieldBuffIconType::RewardItemUp;
        case Parameter::BattleExp:
            return FieldBuffIconType::ExpUp;
        case Parameter::EquipBuildupGreatSuccess:
            return FieldBuffIconType::EquipBuildupGreatSuccessUp;
        case Parameter::EquipBuildupExpBonus:
            return FieldBuffIconType::EquipBuildupExpBonusUp;
        default:
            // Invincible has no name messages, so buffs that fall back to it get an icon but an
            // empty name.
            return FieldBuffIconType::Invincible;
    }
}

std::string LegacyUIFieldBuff::GetBuffName(FieldBuffIconType type, CharacterBuffTargetTerm term, std::int32_t mul,
                                           std::int32_t add, const FieldMessageResource& messages) {
    // For this term an amount given only in add is a percentage too. With mul 0 and add 20, mul
    // becomes 20 and add 0, which selects the relative message.
    if (term == CharacterBuffTargetTerm::MulA && mul == 0)
        mul = std::exchange(add, 0);
    const auto [rateMessage, addMessage] = GetNameMessages(type);
    // The relative change wins if both are set: mul 10 and add 5 show only the 10. Amounts of zero
    // or less select no message.
    const std::int32_t message = mul >= 1 ? rateMessage : add >= 1 ? addMessage : 0;
    return message == 0
               ? std::string()
               : TextUtil::Replace(messages.fieldMessage.GetMessage(message), std::to_string(mul >= 1 ? mul : add));
}

void LegacyUIFieldBuff::SetIcon(LegacyUIRawImage& image, FieldBuffIconType type) {
    // AttackUp (83), for example, is in column 83 % 16 = 3 and row 83 / 16 = 5, which gives the
    // pixel position 96, 160.
    const auto cell = static_cast<std::int32_t>(type);
    image.SetPart(UIResource::COMMON_BUFF, cell % kIconsInRow * kIconSize, cell / kIconsInRow * kIconSize, kIconSize,
                  kIconSize);
}

void LegacyUIFieldBuff::SetRemainingTime(CustomText& label, std::int32_t seconds, const Message& fieldMessage) {
    // The unit in which the remaining time is shown, by the number of seconds left.
    constexpr struct {
        // An entry applies from this many seconds upwards. The entries must run from the largest
        // to the smallest, because the first match is taken.
        std::int32_t from, unit, message;
    } units[] = {{86400, 86400, FieldMsgNo::FIELD_MSG_BUFF_REMAINING_TIME_DAY},
                 {7200, 3600, FieldMsgNo::FIELD_MSG_BUFF_REMAINING_TIME_HOUR},
                 {120, 60, FieldMsgNo::FIELD_MSG_BUFF_REMAINING_TIME_MINUTE},
                 {0, 1, FieldMsgNo::FIELD_MSG_BUFF_REMAINING_TIME_SECOND}};
    if (seconds < 0) // the buff doesn't expire
        label.SetText("");
    // Division rounds down: 7200 seconds show as 2 hours, 7199 as 119 minutes and 119 as 119
    // seconds. A negative time matches no entry, so the label stays empty.
    for (const auto& unit : units)
        if (seconds >= unit.from) {
            label.SetText(
                TextUtil::Replace(fieldMessage.GetMessage(unit.message), std::to_string(seconds / unit.unit)));
            break;
        }
    // White down to 31 seconds, the first warning colour from 30 to 11, and the second from 10 on.
    label.SetColor(seconds > 30 ? UIGlobal::NORMAL_TEXT_COLOR_WHITE : seconds > 10 ? kSoonOverColor : kNearlyOverColor);
}

} // namespace game
