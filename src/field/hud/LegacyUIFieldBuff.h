#pragma once

#include <cstdint>
#include <string>

namespace game {

class CustomText;
class FieldMessageResource;
class LegacyUIRawImage;
class Message;
enum class AbilityEffectParameter;
enum class CharacterBuffTargetTerm;

// The icon of a buff's effect: a cell of UIResource::COMMON_BUFF, 16 in a row.
enum class FieldBuffIconType : std::int32_t {
    HitPointUp = 0,
    DamageLimitUp = 10,
    CriticalUp = 28,
    Invincible = 63, // also used for buffs without an icon of their own
    ExpUp = 80,
    MoneyUp = 81,
    RewardItemUp = 82,
    AttackUp = 83, // up to PrimaMateriaDefenseUp in the order of AbilityEffectParameter
    DefenseUp = 84,
    MagicAttackUp = 85,
    MagicDefenseUp = 86,
    FireAttackUp = 87,
    WaterAttackUp = 88,
    EarthAttackUp = 89,
    WindAttackUp = 90,
    EtherAttackUp = 91,
    PrimaMateriaAttackUp = 92,
    FireDefenseUp = 93,
    WaterDefenseUp = 94,
    EarthDefenseUp = 95,
    WindDefenseUp = 96,
    EtherDefenseUp = 97,
    PrimaMateriaDefenseUp = 98,
    EquipBuildupGreatSuccessUp = 214,
    EquipBuildupExpBonusUp = 215,
};

// Formats buffs for display in the field and in the guild's menus.
class LegacyUIFieldBuff {
public:
    static FieldBuffIconType GetIconType(AbilityEffectParameter parameter);
    // Returns the effect and its amount, as a percentage or a number; empty if there is nothing to display.
    static std::string GetBuffName(FieldBuffIconType type, CharacterBuffTargetTerm term, std::int32_t mul,
                                   std::int32_t add, const FieldMessageResource& messages);

    static void SetIcon(LegacyUIRawImage& image, FieldBuffIconType type);
    static void SetRemainingTime(CustomText& label, std::int32_t seconds, const Message& fieldMessage);
};

} // namespace game
