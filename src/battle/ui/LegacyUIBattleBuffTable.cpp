#include "battle/ui/LegacyUIBattleBuff.h"
#include "battle/ui/UIBattleBuffIconType.h"
#include "core/const/ParameterEffectType.h"
#include "core/message/Message.h"

// What the effects on battlers look like, and the numbers of their names among the field's messages.
namespace game {
namespace {

struct BuffLook {
    UIBattleBuffIconType icon;
    std::int32_t name;
};

// Each effect comes in three kinds: for a time, for a number of hits, and for a number of actions.
#define KIND(Stem)            \
    case Type::Stem:          \
    case Type::Stem##CountOn: \
    case Type::Stem##ActionCountOn
#define TIMED(Stem)           \
    case Type::Stem##TimeOn:  \
    case Type::Stem##CountOn: \
    case Type::Stem##ActionCountOn

BuffLook GetBuffLook(ParameterEffectType type, std::int32_t value) {
    using Type = ParameterEffectType;
    using Icon = UIBattleBuffIconType;
    // Two looks and names, one behind the other.
    const auto change = [](Icon up, Icon down, std::int32_t name, bool isDown) {
        return isDown ? BuffLook{down, name + 1} : BuffLook{up, name};
    };
    switch (type) {
        KIND(AddHitPoint)
            : KIND(RateHitPoint)
            : TIMED(HpRecovery)
            : TIMED(IntervalHpCure)
            : TIMED(IntervalHpCureAmount)
            : TIMED(IntervalHpCurePeriod)
            : TIMED(DamageOfTime) : return change(Icon::HitPointUp, Icon::HitPointDown, 3701, value < 0);
        KIND(AddAttack) : KIND(RateAttack) : return change(Icon::AttackUp, Icon::AttackDown, 3703, value < 0);
        KIND(AddDefense) : KIND(RateDefense) : return change(Icon::DefenseUp, Icon::DefenseDown, 3705, value < 0);
        KIND(AddMagicAttack)
            : KIND(RateMagicAttack) : return change(Icon::MagicAttackUp, Icon::MagicAttackDown, 3707, value < 0);
        KIND(AddMagicDefense)
            : KIND(RateMagicDefense) : return change(Icon::MagicDefenseUp, Icon::MagicDefenseDown, 3709, value < 0);
        KIND(AddDamageLimit) : return change(Icon::DamageLimitUp, Icon::DamageLimitDown, 3711, value < 0);
        KIND(AddNumberOfAttackLimit)
            : return change(Icon::NumberOfAttackLimitUp, Icon::NumberOfAttackLimitDown, 3713, value < 0);
        KIND(AddNumberOfAttack) : return change(Icon::NumberOfAttackUp, Icon::NumberOfAttackDown, 3715, value < 0);
        KIND(AddFireAttack)
            : KIND(RateFireAttack) : return change(Icon::FireAttackUp, Icon::FireAttackDown, 3717, value < 0);
        KIND(AddWaterAttack)
            : KIND(RateWaterAttack) : return change(Icon::WaterAttackUp, Icon::WaterAttackDown, 3719, value < 0);
        KIND(AddEarthAttack)
            : KIND(RateEarthAttack) : return change(Icon::EarthAttackUp, Icon::EarthAttackDown, 3721, value < 0);
        KIND(AddWindAttack)
            : KIND(RateWindAttack) : return change(Icon::WindAttackUp, Icon::WindAttackDown, 3723, value < 0);
        KIND(AddEtherAttack)
            : KIND(RateEtherAttack) : return change(Icon::EtherAttackUp, Icon::EtherAttackDown, 3725, value < 0);
        KIND(AddPrimaMateriaAttack)
            : KIND(RatePrimaMateriaAttack)
            : return change(Icon::PrimaMateriaAttackUp, Icon::PrimaMateriaAttackDown, 3727, value < 0);
        TIMED(CriticalEffect) : return change(Icon::CriticalUp, Icon::CriticalDown, 3729, value < 0);
        TIMED(CriticalTime) : return change(Icon::CriticalUp, Icon::CriticalDown, 3731, value < 0);
        KIND(AddFireDefense)
            : KIND(RateFireDefense) : return change(Icon::FireDefenseUp, Icon::FireDefenseDown, 3735, value < 0);
        KIND(AddWaterDefense)
            : KIND(RateWaterDefense) : return change(Icon::WaterDefenseUp, Icon::WaterDefenseDown, 3737, value < 0);
        KIND(AddEarthDefense)
            : KIND(RateEarthDefense) : return change(Icon::EarthDefenseUp, Icon::EarthDefenseDown, 3739, value < 0);
        KIND(AddWindDefense)
            : KIND(RateWindDefense) : return change(Icon::WindDefenseUp, Icon::WindDefenseDown, 3741, value < 0);
        KIND(AddEtherDefense)
            : KIND(RateEtherDefense) : return change(Icon::EtherDefenseUp, Icon::EtherDefenseDown, 3743, value < 0);
        KIND(AddPrimaMateriaDefense)
            : KIND(RatePrimaMateriaDefense)
            : return change(Icon::PrimaMateriaDefenseUp, Icon::PrimaMateriaDefenseDown, 3745, value < 0);
        TIMED(CastTime) : return change(Icon::CastTimeUp, Icon::CastTimeDown, 3747, value > 0);
        TIMED(CoolDownTime) : return change(Icon::CoolTimeUp, Icon::CoolTimeDown, 3749, value > 0);
        TIMED(TokenFire) : return {Icon::FireToken, 3751};
        TIMED(TokenWater) : return {Icon::WaterToken, 3752};
        TIMED(TokenEarth) : return {Icon::EarthToken, 3753};
        TIMED(TokenWind) : return {Icon::WindToken, 3754};
        TIMED(TokenEther) : return {Icon::EtherToken, 3755};
        TIMED(TokenPrimaMateria) : return {Icon::PrimaMateriaToken, 3756};
        KIND(DefenseStance) : return {Icon::Invincible, 3757};
        KIND(AvoidStance) : return {Icon::Invincible, 3758};
        TIMED(DamageCut) : return {Icon::Invincible, 3759};
        TIMED(ForceCritical) : return {Icon::Invincible, 3760};
        KIND(Stun) : return {Icon::Stun, 3763};
        KIND(BecomeInvincible) : return {Icon::Invincible, 3764};
        TIMED(TokenSword) : return {Icon::SwordToken, 3765};
        TIMED(TokenHandSword) : return {Icon::TwoHandSwordToken, 3766};
        TIMED(TokenDagger) : return {Icon::DaggerToken, 3767};
        TIMED(TokenAxe) : return {Icon::AxeToken, 3768};
        TIMED(TokenTwoHandAxe) : return {Icon::TwoHandAxeToken, 3769};
        TIMED(TokenTwoHandSpear) : return {Icon::TwoHandSpearToken, 3770};
        TIMED(TokenRod) : return {Icon::RodToken, 3771};
        TIMED(TokenHands) : return {Icon::HandsToken, 3772};
        TIMED(TokenBow) : return {Icon::BowToken, 3773};
        TIMED(TokenFirstStage) : return {Icon::FirstStageToken, 3777};
        TIMED(TokenSecondStage) : return {Icon::SecondStageToken, 3778};
        TIMED(TokenThirdStage) : return {Icon::ThirdStageToken, 3779};
        TIMED(ContinuousRecovery) : return {Icon::ContinuousRecovery, 3780};
        TIMED(UseHP) : return {Icon::Invincible, 3781};
        TIMED(ReactionHP) : return {Icon::Invincible, 3782};
        TIMED(NightWalker) : return {Icon::Invincible, 3783};
        TIMED(ContinuousDamage) : return {Icon::ContinuousDamage, 3784};
        TIMED(PolishedIron) : return {Icon::Invincible, 3785};
        TIMED(TrustSword) : return {Icon::TrustSword, 3786};
        TIMED(MoonlightMark) : return {Icon::MoonlightToken, 3787};
        TIMED(BardBallad) : return {Icon::BardBallad, 3788};
        TIMED(BardPastoral) : return {Icon::BardPastoral, 3789};
        TIMED(BardOde) : return {Icon::BardOde, 3790};
        TIMED(BardElegy) : return {Icon::BardElegy, 3791};
        TIMED(BardPhysicalAttack) : return {Icon::BardBuff, 3792};
        TIMED(BardMagicAttack) : return {Icon::BardBuff, 3793};
        TIMED(BardElementalAttack) : return {Icon::BardBuff, 3794};
        TIMED(BardPhysicalDefense) : return {Icon::BardBuff, 3795};
        TIMED(BardMagicDefense) : return {Icon::BardBuff, 3796};
        TIMED(BardElementalDefense) : return {Icon::BardBuff, 3797};
        TIMED(BardDamageLimit) : return {Icon::BardBuff, 3798};
        TIMED(BardContinuousRecovery) : return {Icon::BardBuff, 3799};
        TIMED(BardStatusAilmentsHealing) : return {Icon::BardBuff, 3800};
        TIMED(BardAttack) : return {Icon::BardBuff, 3801};
        TIMED(BardDefense) : return {Icon::BardBuff, 3802};
        TIMED(BardDamageTaken) : return {Icon::BardBuff, 3803};
        TIMED(BardCurtaincall) : return {Icon::BardBuff, 3804};
        TIMED(JobWeaponBerserker) : return {Icon::JobWeaponBerserkerToken, 3805};
        TIMED(JobWeaponMoonlightFencer) : return {Icon::JobWeaponMoonlightFencerToken, 3806};
        TIMED(JobWeaponSorcerer) : return {Icon::JobWeaponSorcererToken, 3807};
        TIMED(JobWeaponPriest) : return {Icon::JobWeaponPriestToken, 3808};
        TIMED(JobWeaponPlanetaryMage) : return {Icon::JobWeaponPlanetaryMageToken, 3809};
        TIMED(JobWeaponMage) : return {Icon::JobWeaponMageToken, 3810};
        TIMED(JobWeaponPaladin) : return {Icon::JobWeaponPaladinToken, 3811};
        TIMED(JobWeaponAssassin) : return {Icon::JobWeaponAssassinToken, 3812};
        TIMED(JobWeaponHighfighter) : return {Icon::JobWeaponHighfighterToken, 3813};
        TIMED(JobWeaponEngineer) : return {Icon::JobWeaponEngineerToken, 3814};
        TIMED(JobWeaponHero) : return {Icon::JobWeaponHeroToken, 3815};
        TIMED(JobWeaponLancerCavalry) : return {Icon::JobWeaponLancerCavalryToken, 3816};
        TIMED(JobWeaponHunter) : return {Icon::JobWeaponHunterToken, 3817};
        TIMED(Amplification) : return {Icon::BardBuff, 3818};
        TIMED(Charm) : return {Icon::Charm, 3819};
        TIMED(Marking) : return {Icon::Marking, 3820};
        TIMED(FireOfIdea) : return {Icon::FireOfIdea, 3821};
        TIMED(FlameSeal) : return {Icon::FlameToken, 3822};
        TIMED(DamageTakenUp) : return {Icon::DamageTakenUp, 3823};
        TIMED(DamageTakenDown) : return {Icon::DamageTakenDown, 3824};
        TIMED(DamageGivenUp) : return {Icon::DamageGivenUp, 3825};
        TIMED(DamageGivenDown) : return {Icon::DamageGivenDown, 3826};
        TIMED(Enervation) : return {Icon::Enervation, 3827};
        TIMED(SaintSeal) : return {Icon::SaintToken, 3828};
        TIMED(ChivalrousWeald) : return {Icon::ChivalrousWeald, 3829};
        TIMED(DamageNullification) : return {Icon::Invincible, 3830};
        TIMED(Nebula) : return {Icon::Nebula, 3831};
        TIMED(Capricornus) : return {Icon::Capricornus, 3832};
        TIMED(Aquarius) : return {Icon::Aquarius, 3833};
        TIMED(Libra) : return {Icon::Libra, 3834};
        TIMED(Sagittarius) : return {Icon::Sagittarius, 3835};
        TIMED(AdditionalDamage) : return {Icon::AdditionalDamage, 3836};
        TIMED(AdditionalDamageFire) : return {Icon::AdditionalDamageFire, 3837};
        TIMED(AdditionalDamageWater) : return {Icon::AdditionalDamageWater, 3838};
        TIMED(AdditionalDamageEarth) : return {Icon::AdditionalDamageEarth, 3839};
        TIMED(AdditionalDamageWind) : return {Icon::AdditionalDamageWind, 3840};
        TIMED(TwinsSeal) : return {Icon::TwinsSeal, 3841};
        TIMED(OverlordSeal) : return {Icon::OverlordSeal, 3842};
        TIMED(GateSeal) : return {Icon::GateSeal, 3843};
        TIMED(FinishingTouch) : return {Icon::FinishingTouch, 3844};
        TIMED(FinishingTouchTwins) : return {Icon::FinishingTouchTwins, 3845};
        TIMED(FinishingTouchOverlord) : return {Icon::FinishingTouchOverlord, 3846};
        TIMED(AssignAttack) : return {Icon::AssignAttack, 3847};
        TIMED(AssignDefense) : return {Icon::AssignDefense, 3848};
        TIMED(Conversion) : return {Icon::Conversion, 3849};
        TIMED(CurseSeal) : return {Icon::CurseSeal, 3850};
        TIMED(GrudgeSeal) : return {Icon::GrudgeSeal, 3851};
        TIMED(SwordOfResentment) : return {Icon::SwordOfResentment, 3852};
        TIMED(Resentment) : return {Icon::Resentment, 3853};
        TIMED(Misery) : return {Icon::Misery, 3854};
        TIMED(Demon) : return {Icon::Demon, 3855};
        TIMED(DestructionScar) : return {Icon::DestructionScar, 3856};
        TIMED(Impulse) : return {Icon::Impulse, 3857};
        TIMED(Abaddon) : return {Icon::Abaddon, 3858};
        TIMED(Uranus) : return {Icon::Uranus, 3859};
        TIMED(Pluto) : return {Icon::Pluto, 3860};
        TIMED(EclipseSword) : return {Icon::EclipseSword, 3861};
        TIMED(SongSeal) : return {Icon::SongSeal, 3862};
        TIMED(SongEffectUp) : return {Icon::SongEffectUp, 3863};
        TIMED(KatanaSeal) : return {Icon::KatanaSeal, 3864};
        TIMED(IchinoTachi) : return {Icon::IchinoTachi, 3865};
        TIMED(NinoTachi) : return {Icon::NinoTachi, 3866};
        TIMED(Meditation) : return {Icon::Meditation, 3867};
        TIMED(Innocence) : return {Icon::Innocence, 3868};
        TIMED(Zanshin) : return {Icon::Zanshin, 3869};
        TIMED(PokeSeal) : return {Icon::PokeSeal, 3870};
        TIMED(BoreSeal) : return {Icon::BoreSeal, 3871};
        TIMED(HermitSeal) : return {Icon::HermitSeal, 3872};
        TIMED(HermitSpirit) : return {Icon::HermitSpirit, 3873};
        TIMED(Perforation) : return {Icon::Perforation, 3874};
        TIMED(Excess) : return {Icon::Excess, 3875};
        TIMED(LastResortFirst) : return {Icon::LastResortFirst, 3876};
        TIMED(LastResortSecond) : return {Icon::LastResortSecond, 3877};
        TIMED(LastResortThird) : return {Icon::LastResortThird, 3878};
        TIMED(LastResortFourth) : return {Icon::LastResortFourth, 3879};
        TIMED(PhysicalAttackDamageTakenUp) : return {Icon::PhysicalAttackDamageTakenUp, 3880};
        TIMED(MagicAttackDamageTakenUp) : return {Icon::MagicAttackDamageTakenUp, 3881};
        TIMED(FireAttackDamageTakenUp) : return {Icon::FireAttackDamageTakenUp, 3882};
        TIMED(WaterAttackDamageTakenUp) : return {Icon::WaterAttackDamageTakenUp, 3883};
        TIMED(EarthAttackDamageTakenUp) : return {Icon::EarthAttackDamageTakenUp, 3884};
        TIMED(WindAttackDamageTakenUp) : return {Icon::WindAttackDamageTakenUp, 3885};
        TIMED(PhysicalAttackDamageTakenDown) : return {Icon::PhysicalAttackDamageTakenDown, 3886};
        TIMED(MagicAttackDamageTakenDown) : return {Icon::MagicAttackDamageTakenDown, 3887};
        TIMED(FireAttackDamageTakenDown) : return {Icon::FireAttackDamageTakenDown, 3888};
        TIMED(WaterAttackDamageTakenDown) : return {Icon::WaterAttackDamageTakenDown, 3889};
        TIMED(EarthAttackDamageTakenDown) : return {Icon::EarthAttackDamageTakenDown, 3890};
        TIMED(WindAttackDamageTakenDown) : return {Icon::WindAttackDamageTakenDown, 3891};
        TIMED(Super) : return {Icon::Super, 3892};
        TIMED(Narukamiya) : return {Icon::Narukamiya, 3893};
        TIMED(Narukami) : return {Icon::Narukami, 3894};
        TIMED(Amanohabaya) : return {Icon::Amanohabaya, 3895};
        TIMED(Amanoha) : return {Icon::Amanoha, 3896};
        TIMED(AttackRoar) : return {Icon::AttackRoar, 3897};
        TIMED(MagicRoar) : return {Icon::MagicRoar, 3898};
        TIMED(Reinforce) : return {Icon::Reinforce, 3899};
        TIMED(KenkonItteki) : return {Icon::KenkonItteki, 3900};
        TIMED(Undulation) : return {Icon::Undulation, 9601};
        TIMED(WhirlFirst) : return {Icon::WhirlFirst, 9602};
        TIMED(WhirlSecond) : return {Icon::WhirlSecond, 9603};
        TIMED(WhirlThird) : return {Icon::WhirlThird, 9604};
        TIMED(ArcaneM) : return {Icon::ArcaneM, 9605};
        TIMED(ArcaneE) : return {Icon::ArcaneE, 9606};
        TIMED(Residue) : return {Icon::Residue, 9607};
        TIMED(ArcaneBurst) : return {Icon::ArcaneBurst, 9608};
        TIMED(GroundSeal) : return {Icon::GroundSeal, 9609};
        TIMED(SkySeal) : return {Icon::SkySeal, 9610};
        TIMED(ShadowSeal) : return {Icon::ShadowSeal, 9611};
        TIMED(PhantomSeal) : return {Icon::PhantomSeal, 9612};
        TIMED(EnhancedGroundSeal) : return {Icon::EnhancedGroundSeal, 9613};
        TIMED(EnhancedSkySeal) : return {Icon::EnhancedSkySeal, 9614};
        TIMED(EnhancedShadowSeal) : return {Icon::EnhancedShadowSeal, 9615};
        TIMED(EnhancedPhantomSeal) : return {Icon::EnhancedPhantomSeal, 9616};
        TIMED(Mortal) : return {Icon::Mortal, 9617};
        TIMED(Contradiction) : return {Icon::Contradiction, 9618};
        TIMED(Barrier) : return {Icon::Barrier, 9619};
        TIMED(AdditionalDamageTakenDown) : return {Icon::AdditionalDamageTakenDown, 9620};
        TIMED(Grudge) : return {Icon::Grudge, 9621};
        TIMED(DamageTakenLimit) : return {Icon::DamageTakenLimit, 9622};
        TIMED(FirmResolve) : return {Icon::FirmResolve, 9623};
        TIMED(Laceration) : return {Icon::Laceration, 9624};
        TIMED(Matter) : return {Icon::Matter, 9625};
        TIMED(Element) : return {Icon::Element, 9626};
        TIMED(Buff_202408_3_) : return {Icon::Buff_202408_3, 9627};
        TIMED(Buff_202408_4_) : return {Icon::Buff_202408_4, 9628};
        TIMED(Countdown) : return {Icon::Countdown, 9629};
        TIMED(Petrification) : return {Icon::Petrification, 9630};
        TIMED(Paralysis) : return {Icon::Paralysis, 9631};
        TIMED(DeBuff_202408_4_) : return {Icon::DeBuff_202408_4, 9632};
        TIMED(Buff_202503_1_) : return {Icon::Buff_202503_1, 9633};
        TIMED(Buff_202503_2_) : return {Icon::Buff_202503_2, 9634};
        TIMED(Buff_202503_3_) : return {Icon::Buff_202503_3, 9635};
        TIMED(Buff_202503_4_) : return {Icon::Buff_202503_4, 9636};
        TIMED(DeBuff_202503_1_) : return {Icon::DeBuff_202503_1, 9637};
        TIMED(DeBuff_202503_2_) : return {Icon::DeBuff_202503_2, 9638};
        TIMED(DeBuff_202503_3_) : return {Icon::DeBuff_202503_3, 9639};
        TIMED(DeBuff_202503_4_) : return {Icon::DeBuff_202503_4, 9640};
        default:
            return {Icon::Invincible, 0};
    }
}

#undef KIND
#undef TIMED

} // namespace

UIBattleBuffIconType LegacyUIBattleBuff::GetBuffType(ParameterEffectType type, std::int32_t effectValue) {
    return GetBuffLook(type, effectValue).icon;
}

std::string LegacyUIBattleBuff::GetBuffName(ParameterEffectType type, std::int32_t effectValue,
                                            const Message& fieldMessage) {
    return fieldMessage.GetMessage(GetBuffLook(type, effectValue).name);
}

} // namespace game
