/*
 * Maps a buff's effect type and value to the icon and name shown for it. Both public lookups go
 * through GetBuffLook, which reduces the type to the time-limited variant of its family, then
 * searches kChangeLooks and after that kStateLooks. A hit in the first table is adjusted by IsBad,
 * so that a harmful value takes the following icon and message ID, while a hit in the second is
 * returned as it stands. A type found in neither gets a default look. The tables are constant and
 * no state is kept, so calls may come in any order.
 */
#include "battle/ParameterEffectFamily.h"
#include "battle/ui/LegacyUIBattleBuff.h"
#include "battle/ui/UIBattleBuffIconType.h"
#include "core/const/ParameterEffectType.h"
#include "core/message/Message.h"

#include <algorithm>

// Icons of buffs, and the IDs of their names in the field's messages.
namespace game {
namespace {

using Type = ParameterEffectType;
using Icon = UIBattleBuffIconType;

// Serves both as a row of the two tables and as the result of GetBuffLook. In a result the icon
// and name are final, with the shift for harmful values already applied.
struct BuffLook {
    // The search compares this with the time member of the family found for an effect. A row keyed
    // by a different variant would therefore never match, and if two rows of a table had the same
    // key, only the first would be used.
    Type time; // type of the variant with a time limit, which identifies all variants of the buff
    // In kChangeLooks this is the icon for the good direction. GetBuffLook adds 1 to its number
    // for the bad one, so the enumerators of such a pair must stay adjacent in
    // UIBattleBuffIconType; inserting one between them would show a wrong icon.
    Icon icon;
    // ID passed to Message::GetMessage. A row in kChangeLooks takes up two IDs, its own and the
    // next: the last one there has 3749 and so also uses 3750, right before the first ID of
    // kStateLooks, 3751. Rows may share a pair, as AddAttack and RateAttack do with 3703 and 3704.
    std::int32_t name;
};

// Buffs whose value can be positive or negative. The icon and the message for negative values have the next ID.
constexpr BuffLook kChangeLooks[] = {
    {Type::AddHitPoint, Icon::HitPointUp, 3701},
    {Type::RateHitPoint, Icon::HitPointUp, 3701},
    {Type::HpRecoveryTimeOn, Icon::HitPointUp, 3701},
    {Type::IntervalHpCureTimeOn, Icon::HitPointUp, 3701},
    {Type::IntervalHpCureAmountTimeOn, Icon::HitPointUp, 3701},
    {Type::IntervalHpCurePeriodTimeOn, Icon::HitPointUp, 3701},
    {Type::DamageOfTimeTimeOn, Icon::HitPointUp, 3701},
    {Type::AddAttack, Icon::AttackUp, 3703},
    {Type::RateAttack, Icon::AttackUp, 3703},
    {Type::AddDefense, Icon::DefenseUp, 3705},
    {Type::RateDefense, Icon::DefenseUp, 3705},
    {Type::AddMagicAttack, Icon::MagicAttackUp, 3707},
    {Type::RateMagicAttack, Icon::MagicAttackUp, 3707},
    {Type::AddMagicDefense, Icon::MagicDefenseUp, 3709},
    {Type::RateMagicDefense, Icon::MagicDefenseUp, 3709},
    {Type::AddDamageLimit, Icon::DamageLimitUp, 3711},
    {Type::AddNumberOfAttackLimit, Icon::NumberOfAttackLimitUp, 3713},
    {Type::AddNumberOfAttack, Icon::NumberOfAttackUp, 3715},
    {Type::AddFireAttack, Icon::FireAttackUp, 3717},
    {Type::RateFireAttack, Icon::FireAttackUp, 3717},
    {Type::AddWaterAttack, Icon::WaterAttackUp, 3719},
    {Type::RateWaterAttack, Icon::WaterAttackUp, 3719},
    {Type::AddEarthAttack, Icon::EarthAttackUp, 3721},
    {Type::RateEarthAttack, Icon::EarthAttackUp, 3721},
    {Type::AddWindAttack, Icon::WindAttackUp, 3723},
    {Type::RateWindAttack, Icon::WindAttackUp, 3723},
    {Type::AddEtherAttack, Icon::EtherAttackUp, 3725},
    {Type::RateEtherAttack, Icon::EtherAttackUp, 3725},
    {Type::AddPrimaMateriaAttack, Icon::PrimaMateriaAttackUp, 3727},
    {Type::RatePrimaMateriaAttack, Icon::PrimaMateriaAttackUp, 3727},
    {Type::CriticalEffectTimeOn, Icon::CriticalUp, 3729},
    {Type::CriticalTimeTimeOn, Icon::CriticalUp, 3731},
    {Type::AddFireDefense, Icon::FireDefenseUp, 3735},
    {Type::RateFireDefense, Icon::FireDefenseUp, 3735},
    {Type::AddWaterDefense, Icon::WaterDefenseUp, 3737},
    {Type::RateWaterDefense, Icon::WaterDefenseUp, 3737},
    {Type::AddEarthDefense, Icon::EarthDefenseUp, 3739},
    {Type::RateEarthDefense, Icon::EarthDefenseUp, 3739},
    {Type::AddWindDefense, Icon::WindDefenseUp, 3741},
    {Type::RateWindDefense, Icon::WindDefenseUp, 3741},
    {Type::AddEtherDefense, Icon::EtherDefenseUp, 3743},
    {Type::RateEtherDefense, Icon::EtherDefenseUp, 3743},
    {Type::AddPrimaMateriaDefense, Icon::PrimaMateriaDefenseUp, 3745},
    {Type::RatePrimaMateriaDefense, Icon::PrimaMateriaDefenseUp, 3745},
    {Type::CastTimeTimeOn, Icon::CastTimeUp, 3747},
    {Type::CoolDownTimeTimeOn, Icon::CoolTimeUp, 3749},
};

// Buffs that look the same whatever their value, so each row needs just one icon and one message
// ID. Several rows share an icon and differ only in name: DefenseStance and AvoidStance both use
// Icon::Invincible, with messages 3757 and 3758. The IDs have gaps and jump from 3900 to 9601, so
// they can't be computed from a row's position and must be written out.
constexpr BuffLook kStateLooks[] = {
    {Type::TokenFireTimeOn, Icon::FireToken, 3751},
    {Type::TokenWaterTimeOn, Icon::WaterToken, 3752},
    {Type::TokenEarthTimeOn, Icon::EarthToken, 3753},
    {Type::TokenWindTimeOn, Icon::WindToken, 3754},
    {Type::TokenEtherTimeOn, Icon::EtherToken, 3755},
    {Type::TokenPrimaMateriaTimeOn, Icon::PrimaMateriaToken, 3756},
    {Type::DefenseStance, Icon::Invincible, 3757},
    {Type::AvoidStance, Icon::Invincible, 3758},
    {Type::DamageCutTimeOn, Icon::Invincible, 3759},
    {Type::ForceCriticalTimeOn, Icon::Invincible, 3760},
    {Type::Stun, Icon::Stun, 3763},
    {Type::BecomeInvincible, Icon::Invincible, 3764},
    {Type::TokenSwordTimeOn, Icon::SwordToken, 3765},
    {Type::TokenHandSwordTimeOn, Icon::TwoHandSwordToken, 3766},
    {Type::TokenDaggerTimeOn, Icon::DaggerToken, 3767},
    {Type::TokenAxeTimeOn, Icon::AxeToken, 3768},
    {Type::TokenTwoHandAxeTimeOn, Icon::TwoHandAxeToken, 3769},
    {Type::TokenTwoHandSpearTimeOn, Icon::TwoHandSpearToken, 3770},
    {Type::TokenRodTimeOn, Icon::RodToken, 3771},
    {Type::TokenHandsTimeOn, Icon::HandsToken, 3772},
    {Type::TokenBowTimeOn, Icon::BowToken, 3773},
    {Type::TokenFirstStageTimeOn, Icon::FirstStageToken, 3777},
    {Type::TokenSecondStageTimeOn, Icon::SecondStageToken, 3778},
    {Type::TokenThirdStageTimeOn, Icon::ThirdStageToken, 3779},
    {Type::ContinuousRecoveryTimeOn, Icon::ContinuousRecovery, 3780},
    {Type::UseHPTimeOn, Icon::Invincible, 3781},
    {Type::ReactionHPTimeOn, Icon::Invincible, 3782},
    {Type::NightWalkerTimeOn, Icon::Invincible, 3783},
    {Type::ContinuousDamageTimeOn, Icon::ContinuousDamage, 3784},
    {Type::PolishedIronTimeOn, Icon::Invincible, 3785},
    {Type::TrustSwordTimeOn, Icon::TrustSword, 3786},
    {Type::MoonlightMarkTimeOn, Icon::MoonlightToken, 3787},
    {Type::BardBalladTimeOn, Icon::BardBallad, 3788},
    {Type::BardPastoralTimeOn, Icon::BardPastoral, 3789},
    {Type::BardOdeTimeOn, Icon::BardOde, 3790},
    {Type::BardElegyTimeOn, Icon::BardElegy, 3791},
    {Type::BardPhysicalAttackTimeOn, Icon::BardBuff, 3792},
    {Type::BardMagicAttackTimeOn, Icon::BardBuff, 3793},
    {Type::BardElementalAttackTimeOn, Icon::BardBuff, 3794},
    {Type::BardPhysicalDefenseTimeOn, Icon::BardBuff, 3795},
    {Type::BardMagicDefenseTimeOn, Icon::BardBuff, 3796},
    {Type::BardElementalDefenseTimeOn, Icon::BardBuff, 3797},
    {Type::BardDamageLimitTimeOn, Icon::BardBuff, 3798},
    {Type::BardContinuousRecoveryTimeOn, Icon::BardBuff, 3799},
    {Type::BardStatusAilmentsHealingTimeOn, Icon::BardBuff, 3800},
    {Type::BardAttackTimeOn, Icon::BardBuff, 3801},
    {Type::BardDefenseTimeOn, Icon::BardBuff, 3802},
    {Type::BardDamageTakenTimeOn, Icon::BardBuff, 3803},
    {Type::BardCurtaincallTimeOn, Icon::BardBuff, 3804},
    {Type::JobWeaponBerserkerTimeOn, Icon::JobWeaponBerserkerToken, 3805},
    {Type::JobWeaponMoonlightFencerTimeOn, Icon::JobWeaponMoonlightFencerToken, 3806},
    {Type::JobWeaponSorcererTimeOn, Icon::JobWeaponSorcererToken, 3807},
    {Type::JobWeaponPriestTimeOn, Icon::JobWeaponPriestToken, 3808},
    {Type::JobWeaponPlanetaryMageTimeOn, Icon::JobWeaponPlanetaryMageToken, 3809},
    {Type::JobWeaponMageTimeOn, Icon::JobWeaponMageToken, 3810},
    {Type::JobWeaponPaladinTimeOn, Icon::JobWeaponPaladinToken, 3811},
    {Type::JobWeaponAssassinTimeOn, Icon::JobWeaponAssassinToken, 3812},
    {Type::JobWeaponHighfighterTimeOn, Icon::JobWeaponHighfighterToken, 3813},
    {Type::JobWeaponEngineerTimeOn, Icon::JobWeaponEngineerToken, 3814},
    {Type::JobWeaponHeroTimeOn, Icon::JobWeaponHeroToken, 3815},
    {Type::JobWeaponLancerCavalryTimeOn, Icon::JobWeaponLancerCavalryToken, 3816},
    {Type::JobWeaponHunterTimeOn, Icon::JobWeaponHunterToken, 3817},
    {Type::AmplificationTimeOn, Icon::BardBuff, 3818},
    {Type::CharmTimeOn, Icon::Charm, 3819},
    {Type::MarkingTimeOn, Icon::Marking, 3820},
    {Type::FireOfIdeaTimeOn, Icon::FireOfIdea, 3821},
    {Type::FlameSealTimeOn, Icon::FlameToken, 3822},
    {Type::DamageTakenUpTimeOn, Icon::DamageTakenUp, 3823},
    {Type::DamageTakenDownTimeOn, Icon::DamageTakenDown, 3824},
    {Type::DamageGivenUpTimeOn, Icon::DamageGivenUp, 3825},
    {Type::DamageGivenDownTimeOn, Icon::DamageGivenDown, 3826},
    {Type::EnervationTimeOn, Icon::Enervation, 3827},
    {Type::SaintSealTimeOn, Icon::SaintToken, 3828},
    {Type::ChivalrousWealdTimeOn, Icon::ChivalrousWeald, 3829},
    {Type::DamageNullificationTimeOn, Icon::Invincible, 3830},
    {Type::NebulaTimeOn, Icon::Nebula, 3831},
    {Type::CapricornusTimeOn, Icon::Capricornus, 3832},
    {Type::AquariusTimeOn, Icon::Aquarius, 3833},
    {Type::LibraTimeOn, Icon::Libra, 3834},
    {Type::SagittariusTimeOn, Icon::Sagittarius, 3835},
    {Type::AdditionalDamageTimeOn, Icon::AdditionalDamage, 3836},
    {Type::AdditionalDamageFireTimeOn, Icon::AdditionalDamageFire, 3837},
    {Type::AdditionalDamageWaterTimeOn, Icon::AdditionalDamageWater, 3838},
    {Type::AdditionalDamageEarthTimeOn, Icon::AdditionalDamageEarth, 3839},
    {Type::AdditionalDamageWindTimeOn, Icon::AdditionalDamageWind, 3840},
    {Type::TwinsSealTimeOn, Icon::TwinsSeal, 3841},
    {Type::OverlordSealTimeOn, Icon::OverlordSeal, 3842},
    {Type::GateSealTimeOn, Icon::GateSeal, 3843},
    {Type::FinishingTouchTimeOn, Icon::FinishingTouch, 3844},
    {Type::FinishingTouchTwinsTimeOn, Icon::FinishingTouchTwins, 3845},
    {Type::FinishingTouchOverlordTimeOn, Icon::FinishingTouchOverlord, 3846},
    {Type::AssignAttackTimeOn, Icon::AssignAttack, 3847},
    {Type::AssignDefenseTimeOn, Icon::AssignDefense, 3848},
    {Type::ConversionTimeOn, Icon::Conversion, 3849},
    {Type::CurseSealTimeOn, Icon::CurseSeal, 3850},
    {Type::GrudgeSealTimeOn, Icon::GrudgeSeal, 3851},
    {Type::SwordOfResentmentTimeOn, Icon::SwordOfResentment, 3852},
    {Type::ResentmentTimeOn, Icon::Resentment, 3853},
    {Type::MiseryTimeOn, Icon::Misery, 3854},
    {Type::DemonTimeOn, Icon::Demon, 3855},
    {Type::DestructionScarTimeOn, Icon::DestructionScar, 3856},
    {Type::ImpulseTimeOn, Icon::Impulse, 3857},
    {Type::AbaddonTimeOn, Icon::Abaddon, 3858},
    {Type::UranusTimeOn, Icon::Uranus, 3859},
    {Type::PlutoTimeOn, Icon::Pluto, 3860},
    {Type::EclipseSwordTimeOn, Icon::EclipseSword, 3861},
    {Type::SongSealTimeOn, Icon::SongSeal, 3862},
    {Type::SongEffectUpTimeOn, Icon::SongEffectUp, 3863},
    {Type::KatanaSealTimeOn, Icon::KatanaSeal, 3864},
    {Type::IchinoTachiTimeOn, Icon::IchinoTachi, 3865},
    {Type::NinoTachiTimeOn, Icon::NinoTachi, 3866},
    {Type::MeditationTimeOn, Icon::Meditation, 3867},
    {Type::InnocenceTimeOn, Icon::Innocence, 3868},
    {Type::ZanshinTimeOn, Icon::Zanshin, 3869},
    {Type::PokeSealTimeOn, Icon::PokeSeal, 3870},
    {Type::BoreSealTimeOn, Icon::BoreSeal, 3871},
    {Type::HermitSealTimeOn, Icon::HermitSeal, 3872},
    {Type::HermitSpiritTimeOn, Icon::HermitSpirit, 3873},
    {Type::PerforationTimeOn, Icon::Perforation, 3874},
    {Type::ExcessTimeOn, Icon::Excess, 3875},
    {Type::LastResortFirstTimeOn, Icon::LastResortFirst, 3876},
    {Type::LastResortSecondTimeOn, Icon::LastResortSecond, 3877},
    {Type::LastResortThirdTimeOn, Icon::LastResortThird, 3878},
    {Type::LastResortFourthTimeOn, Icon::LastResortFourth, 3879},
    {Type::PhysicalAttackDamageTakenUpTimeOn, Icon::PhysicalAttackDamageTakenUp, 3880},
    {Type::MagicAttackDamageTakenUpTimeOn, Icon::MagicAttackDamageTakenUp, 3881},
    {Type::FireAttackDamageTakenUpTimeOn, Icon::FireAttackDamageTakenUp, 3882},
    {Type::WaterAttackDamageTakenUpTimeOn, Icon::WaterAttackDamageTakenUp, 3883},
    {Type::EarthAttackDamageTakenUpTimeOn, Icon::EarthAttackDamageTakenUp, 3884},
    {Type::WindAttackDamageTakenUpTimeOn, Icon::WindAttackDamageTakenUp, 3885},
    {Type::PhysicalAttackDamageTakenDownTimeOn, Icon::PhysicalAttackDamageTakenDown, 3886},
    {Type::MagicAttackDamageTakenDownTimeOn, Icon::MagicAttackDamageTakenDown, 3887},
    {Type::FireAttackDamageTakenDownTimeOn, Icon::FireAttackDamageTakenDown, 3888},
    {Type::WaterAttackDamageTakenDownTimeOn, Icon::WaterAttackDamageTakenDown, 3889},
    {Type::EarthAttackDamageTakenDownTimeOn, Icon::EarthAttackDamageTakenDown, 3890},
    {Type::WindAttackDamageTakenDownTimeOn, Icon::WindAttackDamageTakenDown, 3891},
    {Type::SuperTimeOn, Icon::Super, 3892},
    {Type::NarukamiyaTimeOn, Icon::Narukamiya, 3893},
    {Type::NarukamiTimeOn, Icon::Narukami, 3894},
    {Type::AmanohabayaTimeOn, Icon::Amanohabaya, 3895},
    {Type::AmanohaTimeOn, Icon::Amanoha, 3896},
    {Type::AttackRoarTimeOn, Icon::AttackRoar, 3897},
    {Type::MagicRoarTimeOn, Icon::MagicRoar, 3898},
    {Type::ReinforceTimeOn, Icon::Reinforce, 3899},
    {Type::KenkonIttekiTimeOn, Icon::KenkonItteki, 3900},
    {Type::UndulationTimeOn, Icon::Undulation, 9601},
    {Type::WhirlFirstTimeOn, Icon::WhirlFirst, 9602},
    {Type::WhirlSecondTimeOn, Icon::WhirlSecond, 9603},
    {Type::WhirlThirdTimeOn, Icon::WhirlThird, 9604},
    {Type::ArcaneMTimeOn, Icon::ArcaneM, 9605},
    {Type::ArcaneETimeOn, Icon::ArcaneE, 9606},
    {Type::ResidueTimeOn, Icon::Residue, 9607},
    {Type::ArcaneBurstTimeOn, Icon::ArcaneBurst, 9608},
    {Type::GroundSealTimeOn, Icon::GroundSeal, 9609},
    {Type::SkySealTimeOn, Icon::SkySeal, 9610},
    {Type::ShadowSealTimeOn, Icon::ShadowSeal, 9611},
    {Type::PhantomSealTimeOn, Icon::PhantomSeal, 9612},
    {Type::EnhancedGroundSealTimeOn, Icon::EnhancedGroundSeal, 9613},
    {Type::EnhancedSkySealTimeOn, Icon::EnhancedSkySeal, 9614},
    {Type::EnhancedShadowSealTimeOn, Icon::EnhancedShadowSeal, 9615},
    {Type::EnhancedPhantomSealTimeOn, Icon::EnhancedPhantomSeal, 9616},
    {Type::MortalTimeOn, Icon::Mortal, 9617},
    {Type::ContradictionTimeOn, Icon::Contradiction, 9618},
    {Type::BarrierTimeOn, Icon::Barrier, 9619},
    {Type::AdditionalDamageTakenDownTimeOn, Icon::AdditionalDamageTakenDown, 9620},
    {Type::GrudgeTimeOn, Icon::Grudge, 9621},
    {Type::DamageTakenLimitTimeOn, Icon::DamageTakenLimit, 9622},
    {Type::FirmResolveTimeOn, Icon::FirmResolve, 9623},
    {Type::LacerationTimeOn, Icon::Laceration, 9624},
    {Type::MatterTimeOn, Icon::Matter, 9625},
    {Type::ElementTimeOn, Icon::Element, 9626},
    {Type::Buff_202408_3_TimeOn, Icon::Buff_202408_3, 9627},
    {Type::Buff_202408_4_TimeOn, Icon::Buff_202408_4, 9628},
    {Type::CountdownTimeOn, Icon::Countdown, 9629},
    {Type::PetrificationTimeOn, Icon::Petrification, 9630},
    {Type::ParalysisTimeOn, Icon::Paralysis, 9631},
    {Type::DeBuff_202408_4_TimeOn, Icon::DeBuff_202408_4, 9632},
    {Type::Buff_202503_1_TimeOn, Icon::Buff_202503_1, 9633},
    {Type::Buff_202503_2_TimeOn, Icon::Buff_202503_2, 9634},
    {Type::Buff_202503_3_TimeOn, Icon::Buff_202503_3, 9635},
    {Type::Buff_202503_4_TimeOn, Icon::Buff_202503_4, 9636},
    {Type::DeBuff_202503_1_TimeOn, Icon::DeBuff_202503_1, 9637},
    {Type::DeBuff_202503_2_TimeOn, Icon::DeBuff_202503_2, 9638},
    {Type::DeBuff_202503_3_TimeOn, Icon::DeBuff_202503_3, 9639},
    {Type::DeBuff_202503_4_TimeOn, Icon::DeBuff_202503_4, 9640},
};

// Tells whether a change harms its target, given the time-limited type of the family rather than
// the raw effect type. With another variant of the cast or cooldown time, the test for these two
// would miss and the sign would be read the wrong way round.
bool IsBad(Type time, std::int32_t value) {
    // Longer cast and cooldown times are a drawback, so for these two a positive value is the bad
    // one: 10 is bad for CastTimeTimeOn but good for AddAttack, and -10 the reverse. Zero is never
    // bad, so it gets the first icon and name of the pair. The conditional operator binds more
    // loosely than ||, so both comparisons together choose the test.
    return time == Type::CastTimeTimeOn || time == Type::CoolDownTimeTimeOn ? value > 0 : value < 0;
}

// Finds the look by a linear search through at most two tables, returning a copy that the caller
// may keep. The value matters only for a hit in kChangeLooks, where its sign selects one of two
// looks; its size has no effect.
BuffLook GetBuffLook(Type type, std::int32_t value) {
    // Fallback for a type without a family or without a row in either table. Such a buff still
    // gets an icon, the one that several listed states use too, and message ID 0. A new effect
    // type therefore needs a row here to have a look of its own.
    const BuffLook unknown{type, Icon::Invincible, 0};
    // The tables hold one key per family, so a variant has to be translated before the search.
    // Searching for the raw type would find only the time-limited variants.
    const auto family = ParameterEffectFamily::Find(type);
    // This check must come before the searches, as both of them read family->time.
    if (!family)
        return unknown;
    // Searched first, so a key present in both tables would get its look from here and its row in
    // kStateLooks would be ignored. The projection compares only the time member of each row, and
    // reaching the end of the array means that the buff has no good and bad version.
    if (const auto change = std::ranges::find(kChangeLooks, family->time, &BuffLook::time);
        change != std::end(kChangeLooks)) {
        // Offset added to both the icon and the message ID, which keeps the two in step. For
        // AddDefense, a value of 5 gives 0 and leaves DefenseUp with 3705, while -5 gives 1 and
        // selects the enumerator after DefenseUp with 3706.
        const std::int32_t next = IsBad(family->time, value) ? 1 : 0;
        // A scoped enum has no arithmetic, so the icon goes through its underlying integer type
        // and back. The casts check nothing: the result is right only as long as the next number
        // belongs to the icon for the opposite direction.
        return {change->time, static_cast<Icon>(static_cast<std::int32_t>(change->icon) + next), change->name + next};
    }
    // Reached only if the family has no row in kChangeLooks, and the value plays no further part.
    // For Stun, both 1 and -1 lead to Icon::Stun and message 3763.
    const auto state = std::ranges::find(kStateLooks, family->time, &BuffLook::time);
    // The end iterator must not be dereferenced, so a failed search has to be sorted out before
    // the row is copied.
    return state == std::end(kStateLooks) ? unknown : *state;
}

} // namespace

// Runs the full lookup on each call and drops the name. Pass the same type and value here as to
// GetBuffName, since a value of the other sign could pair the icon of an increase with the name of
// a decrease.
UIBattleBuffIconType LegacyUIBattleBuff::GetBuffType(ParameterEffectType type, std::int32_t effectValue) {
    return GetBuffLook(type, effectValue).icon;
}

// Repeats the lookup for the name and fetches the text from the given messages, so the tables hold
// only IDs and no text. CriticalEffectTimeOn and CriticalTimeTimeOn show why the name is needed
// beside the icon: both use CriticalUp, but their messages are 3729 and 3731.
std::string LegacyUIBattleBuff::GetBuffName(ParameterEffectType type, std::int32_t effectValue,
                                            const Message& fieldMessage) {
    // An unknown type arrives here with ID 0, which is passed on like any other ID.
    return fieldMessage.GetMessage(GetBuffLook(type, effectValue).name);
}

} // namespace game
