/*
 * Finds the log and popup messages for a buff effect, and whether it counts as a buff or a debuff.
 * The effect type is first reduced to the time-limited type of its family, which is then looked up
 * in two kinds of tables. Buffs that change a value are matched by type range, and the sign of the
 * value picks the message. Status effects are matched one by one, and their place in a list gives
 * the message ID, so the order of those lists is part of the data.
 */
#include "battle/BattleBuffMessage.h"

#include "battle/ActionData.h"
#include "battle/ParameterEffectFamily.h"
#include "core/const/ParameterEffectType.h"
#include "core/const/msgno/FieldMsgNo.h"

#include <algorithm>
#include <span>

namespace game {
namespace {

using Type = ParameterEffectType;

// Buffs that raise or lower a value, with a message for each direction.
struct ChangeBuff {
    // Both ends are included and compared by enum order. A type added to the enum between them
    // shares the message without a change here.
    Type first, last; // range of time-limited types that share the message
    std::int32_t log; // message for an increase; the next ID is for a decrease
    // Set where a lower value helps the character, such as a shorter cast time. It reverses which
    // sign counts as a buff.
    bool isLessBetter = false;
};
// The first matching range wins, so ranges should not overlap. An entry for a single type repeats
// it as first and last.
constexpr ChangeBuff kChangeBuffs[] = {
    {Type::AddAttack, Type::RateAttack, FieldMsgNo::FIELD_MSG_CHATLOG_ATK_UP},
    {Type::AddDefense, Type::RateDefense, FieldMsgNo::FIELD_MSG_CHATLOG_DEF_UP},
    {Type::AddMagicAttack, Type::RateMagicAttack, FieldMsgNo::FIELD_MSG_CHATLOG_MAGIC_ATK_UP},
    {Type::AddMagicDefense, Type::RateMagicDefense, FieldMsgNo::FIELD_MSG_CHATLOG_MAGIC_DEF_UP},
    {Type::AddFireAttack, Type::RatePrimaMateriaAttack, FieldMsgNo::FIELD_MSG_CHATLOG_ELEMENTAL_ATK_UP},
    {Type::AddFireDefense, Type::RatePrimaMateriaDefense, FieldMsgNo::FIELD_MSG_CHATLOG_ELEMENTAL_DEF_UP},
    {Type::AddHitPoint, Type::RateMagicVitality, FieldMsgNo::FIELD_MSG_CHATLOG_STATUS_UP},
    {Type::AddDamageLimit, Type::AddDamageLimit, FieldMsgNo::FIELD_MSG_CHATLOG_DAMAGE_LIMIT_UP},
    {Type::AddNumberOfAttackLimit, Type::AddNumberOfAttackLimit,
     FieldMsgNo::FIELD_MSG_CHATLOG_NUMBER_OF_ATTACK_LIMIT_UP},
    {Type::AddNumberOfAttack, Type::AddNumberOfAttack, FieldMsgNo::FIELD_MSG_CHATLOG_NUMBER_OF_ATTACK_UP},
    {Type::CriticalEffectTimeOn, Type::CriticalEffectTimeOn, FieldMsgNo::FIELD_MSG_CHATLOG_CRITICAL_EFFECT_UP},
    {Type::CriticalTimeTimeOn, Type::CriticalTimeTimeOn, FieldMsgNo::FIELD_MSG_CHATLOG_CRITICAL_TIME_UP},
    {Type::DamageCutTimeOn, Type::DamageCutTimeOn, FieldMsgNo::FIELD_MSG_CHATLOG_DAMAGE_CUT_UP},
    {Type::CastTimeTimeOn, Type::CastTimeTimeOn, FieldMsgNo::FIELD_MSG_CHATLOG_CAST_TIME_UP, true},
    {Type::CoolDownTimeTimeOn, Type::CoolDownTimeTimeOn, FieldMsgNo::FIELD_MSG_CHATLOG_COOL_TIME_UP, true},
};
// Applies to both directions, since it is added after the ID for the direction has been chosen.
constexpr std::int32_t kChangePopup = 200; // offset from log message ID to popup message ID

// A status effect, such as stun. Within each of the following lists, the message IDs are consecutive.
struct StateBuff {
    // The time-limited type of the family. Other types of the same family are mapped to it before
    // the search.
    Type time;
    bool isBuff = true;
};
constexpr bool kDebuff = false;
// Place 0 has the IDs 3331 and 3531. Stun at place 1 therefore has 3332 and 3532.
constexpr StateBuff kCommonStates[] = {
    {Type::BecomeInvincible},
    {Type::Stun, kDebuff},
};
// New states can't simply be appended here. The 55 entries use log IDs 3335 to 3389 and popup IDs
// 3535 to 3589, and the IDs after them belong to the lists that follow. An entry inserted in the
// middle would shift the messages of all later ones.
constexpr StateBuff kJobStates[] = {
    {Type::ForceCriticalTimeOn},
    {Type::ContinuousRecoveryTimeOn},
    {Type::UseHPTimeOn, kDebuff},
    {Type::ReactionHPTimeOn, kDebuff},
    {Type::NightWalkerTimeOn},
    {Type::ContinuousDamageTimeOn, kDebuff},
    {Type::PolishedIronTimeOn},
    {Type::TrustSwordTimeOn},
    {Type::BardPhysicalAttackTimeOn},
    {Type::BardMagicAttackTimeOn},
    {Type::BardElementalAttackTimeOn},
    {Type::BardPhysicalDefenseTimeOn},
    {Type::BardMagicDefenseTimeOn},
    {Type::BardElementalDefenseTimeOn},
    {Type::BardDamageLimitTimeOn},
    {Type::BardContinuousRecoveryTimeOn},
    {Type::BardStatusAilmentsHealingTimeOn},
    {Type::BardAttackTimeOn, kDebuff},
    {Type::BardDefenseTimeOn, kDebuff},
    {Type::BardDamageTakenTimeOn, kDebuff},
    {Type::BardCurtaincallTimeOn},
    {Type::JobWeaponBerserkerTimeOn},
    {Type::JobWeaponMoonlightFencerTimeOn},
    {Type::JobWeaponSorcererTimeOn},
    {Type::JobWeaponPriestTimeOn},
    {Type::JobWeaponPlanetaryMageTimeOn},
    {Type::JobWeaponMageTimeOn},
    {Type::JobWeaponPaladinTimeOn},
    {Type::JobWeaponAssassinTimeOn},
    {Type::JobWeaponHighfighterTimeOn},
    {Type::JobWeaponEngineerTimeOn},
    {Type::JobWeaponHeroTimeOn},
    {Type::JobWeaponLancerCavalryTimeOn},
    {Type::JobWeaponHunterTimeOn},
    {Type::AmplificationTimeOn},
    {Type::CharmTimeOn, kDebuff},
    {Type::MarkingTimeOn, kDebuff},
    {Type::FireOfIdeaTimeOn},
    {Type::DamageTakenUpTimeOn, kDebuff},
    {Type::DamageTakenDownTimeOn},
    {Type::DamageGivenUpTimeOn},
    {Type::DamageGivenDownTimeOn, kDebuff},
    {Type::EnervationTimeOn, kDebuff},
    {Type::ChivalrousWealdTimeOn},
    {Type::DamageNullificationTimeOn},
    {Type::NebulaTimeOn},
    {Type::CapricornusTimeOn},
    {Type::AquariusTimeOn},
    {Type::LibraTimeOn},
    {Type::SagittariusTimeOn},
    {Type::AdditionalDamageTimeOn},
    {Type::AdditionalDamageFireTimeOn},
    {Type::AdditionalDamageWaterTimeOn},
    {Type::AdditionalDamageEarthTimeOn},
    {Type::AdditionalDamageWindTimeOn},
};
// Seals have popups but no log line, so they take up popup IDs 3590 to 3592 and no log IDs. From
// here on, log and popup IDs are no longer 200 apart.
constexpr StateBuff kSeals[] = {
    {Type::TwinsSealTimeOn},
    {Type::OverlordSealTimeOn},
    {Type::GateSealTimeOn},
};
// The 50 entries use log IDs 3390 to 3439, right up to the start of the next list. Their popup IDs
// run from 3593 to 3642, a distance of 203.
constexpr StateBuff kLaterStates[] = {
    {Type::FinishingTouchTimeOn},
    {Type::FinishingTouchTwinsTimeOn},
    {Type::FinishingTouchOverlordTimeOn},
    {Type::ConversionTimeOn},
    {Type::SwordOfResentmentTimeOn},
    {Type::ResentmentTimeOn},
    {Type::MiseryTimeOn},
    {Type::DemonTimeOn},
    {Type::ImpulseTimeOn},
    {Type::AbaddonTimeOn},
    {Type::UranusTimeOn},
    {Type::PlutoTimeOn},
    {Type::EclipseSwordTimeOn},
    {Type::SongEffectUpTimeOn},
    {Type::MeditationTimeOn},
    {Type::InnocenceTimeOn},
    {Type::ZanshinTimeOn},
    {Type::HermitSpiritTimeOn},
    {Type::PerforationTimeOn, kDebuff},
    {Type::ExcessTimeOn},
    {Type::LastResortFirstTimeOn},
    {Type::LastResortSecondTimeOn},
    {Type::LastResortThirdTimeOn},
    {Type::LastResortFourthTimeOn},
    {Type::PhysicalAttackDamageTakenUpTimeOn, kDebuff},
    {Type::MagicAttackDamageTakenUpTimeOn, kDebuff},
    {Type::FireAttackDamageTakenUpTimeOn, kDebuff},
    {Type::WaterAttackDamageTakenUpTimeOn, kDebuff},
    {Type::EarthAttackDamageTakenUpTimeOn, kDebuff},
    {Type::WindAttackDamageTakenUpTimeOn, kDebuff},
    {Type::PhysicalAttackDamageTakenDownTimeOn},
    {Type::MagicAttackDamageTakenDownTimeOn},
    {Type::FireAttackDamageTakenDownTimeOn},
    {Type::WaterAttackDamageTakenDownTimeOn},
    {Type::EarthAttackDamageTakenDownTimeOn},
    {Type::WindAttackDamageTakenDownTimeOn},
    {Type::SuperTimeOn},
    {Type::NarukamiyaTimeOn},
    {Type::NarukamiTimeOn},
    {Type::AmanohabayaTimeOn},
    {Type::AmanohaTimeOn},
    {Type::AttackRoarTimeOn},
    {Type::MagicRoarTimeOn},
    {Type::ReinforceTimeOn},
    {Type::UndulationTimeOn, kDebuff},
    {Type::ArcaneMTimeOn},
    {Type::ArcaneETimeOn},
    {Type::ResidueTimeOn},
    {Type::ArcaneBurstTimeOn},
    {Type::KenkonIttekiTimeOn},
};
// A list of its own is needed because the popup IDs make a jump: the previous list ends at 3642,
// this one starts at 3647. The log IDs continue without a gap.
constexpr StateBuff kLatestStates[] = {
    {Type::EnhancedGroundSealTimeOn},
    {Type::EnhancedSkySealTimeOn},
    {Type::EnhancedShadowSealTimeOn},
    {Type::EnhancedPhantomSealTimeOn},
    {Type::MortalTimeOn},
    {Type::ContradictionTimeOn},
    {Type::BarrierTimeOn},
    {Type::AdditionalDamageTakenDownTimeOn},
    {Type::GrudgeTimeOn},
    {Type::DamageTakenLimitTimeOn},
    {Type::FirmResolveTimeOn},
    {Type::LacerationTimeOn, kDebuff},
    {Type::MatterTimeOn},
    {Type::ElementTimeOn},
    {Type::Buff_202408_3_TimeOn},
    {Type::Buff_202408_4_TimeOn},
    {Type::CountdownTimeOn, kDebuff},
    {Type::PetrificationTimeOn, kDebuff},
    {Type::ParalysisTimeOn, kDebuff},
    {Type::DeBuff_202408_4_TimeOn, kDebuff},
    {Type::Buff_202503_1_TimeOn, kDebuff},
    {Type::Buff_202503_2_TimeOn, kDebuff},
    {Type::Buff_202503_3_TimeOn, kDebuff},
    {Type::Buff_202503_4_TimeOn, kDebuff},
    {Type::DeBuff_202503_1_TimeOn, kDebuff},
    {Type::DeBuff_202503_2_TimeOn, kDebuff},
    {Type::DeBuff_202503_3_TimeOn, kDebuff},
    {Type::DeBuff_202503_4_TimeOn, kDebuff},
};
// A list of states along with the IDs at which its messages start. The span refers to one of the
// constant arrays above and copies nothing.
struct StateBuffRun {
    std::span<const StateBuff> states;
    // A log ID of 0 marks a list without log lines and must not be used as a base to count from.
    std::int32_t log, popup; // message IDs of the first state
};
// Each pair of IDs belongs to place 0 of its list. Moving a state to another list changes its
// messages, even if its own entry stays the same.
constexpr StateBuffRun kStateBuffs[] = {
    {kCommonStates, 3331, 3531}, {kJobStates, 3335, 3535},    {kSeals, 0, 3590},
    {kLaterStates, 3390, 3593},  {kLatestStates, 3440, 3647},
};

} // namespace

// Searches the value changes first and the status effects second. The result is empty if the type
// has no family, or if its family is in neither table.
std::optional<BattleBuffMessage> BattleBuffMessage::Find(const ParameterEffectInfo& info) {
    const std::optional<ParameterEffectFamily> family = ParameterEffectFamily::Find(info.type);
    if (!family)
        return std::nullopt;
    for (const ChangeBuff& each : kChangeBuffs) {
        if (family->time < each.first || family->time > each.last)
            continue;
        // A value of 0 counts as a buff in both cases. For an ordinary entry, -10 is a debuff;
        // with isLessBetter, -10 is a buff and 10 a debuff.
        const bool isBuff = each.isLessBetter ? info.value1 <= 0 : info.value1 >= 0;
        // The first ID goes with the buff and the next one with the debuff, so with isLessBetter a
        // negative value selects the first.
        const std::int32_t log = isBuff ? each.log : each.log + 1;
        return BattleBuffMessage{log, log + kChangePopup, isBuff};
    }
    for (const StateBuffRun& run : kStateBuffs) {
        const auto found = std::ranges::find(run.states, family->time, &StateBuff::time);
        if (found == run.states.end())
            continue;
        const auto place = static_cast<std::int32_t>(found - run.states.begin());
        // The place is added to both start IDs. PetrificationTimeOn is at place 17 of the latest
        // states, which gives log 3457 and popup 3664. For a seal, the log ID stays 0 whatever its
        // place.
        return BattleBuffMessage{run.log != 0 ? run.log + place : 0, run.popup + place, found->isBuff};
    }
    return std::nullopt;
}

} // namespace game
