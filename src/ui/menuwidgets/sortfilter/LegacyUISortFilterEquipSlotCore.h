/*
 * Declares the sort orders and filters for equipment cores, the popup that offers them and the
 * test that applies the filters. The popup is filled by one of the Create methods, while
 * IsSkipFilter is static and needs only a core, its effects and a list of filters.
 */
#pragma once

#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"

#include <span>

namespace game {

struct AbilityEffectData;
struct EquipCoreData;

enum class EquipSlotCoreSortType : std::int32_t {
    None = -1,
    IdAsc = 0,
    IdDesc = 1,
    RareRankAsc = 2,
    RareRankDesc = 3,
    EffectValueAsc = 4,
    EffectValueDesc = 5,
    Max = 6,
};

// Values 1 to 5 are compared directly with a core's slot type, and those from 6 on are looked up
// as effects, so a new effect must not be placed among the colours.
enum class EquipSlotCoreFilterType : std::int32_t {
    None = -1,
    All = 0,
    Red = 1,
    Blue = 2,
    Yellow = 3,
    Green = 4,
    White = 5,
    PhysicalAttack = 6,
    PhysicalDefense = 7,
    MagicAttack = 8,
    MagicDefense = 9,
    MaxHP = 10,
    DamageLimit = 11,
    FireAttack = 12,
    WaterAttack = 13,
    EarthAttack = 14,
    WindAttack = 15,
    FireDefense = 16,
    WaterDefense = 17,
    EarthDefense = 18,
    WindDefense = 19,
};

// Sorts the cores of equipment, and filters them by colour and effect.
class LegacyUISortFilterEquipSlotCore final : public LegacyUISortFilterPopup {
public:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreateEquipSlotCoreSortText();
    void CreateEquipSlotCoreLevelUpFilterText();
    void CreateEquipSlotSetCoreFilterText(); // without filters for colours, because the slot determines the colour

    // Returns whether the filters exclude the core. An effect filter asks only whether the
    // parameter occurs in `abilityEffects`, not how large the effect is.
    static bool IsSkipFilter(const EquipCoreData& equipCoreData, std::span<const AbilityEffectData> abilityEffects,
                             std::span<const SortFilterTypeData> filterList);

private:
    enum class SortFilterType { EquipSlotCoreSort, EquipSlotCoreLevelUpFilter, EquipSlotSetCoreFilter };

    void AddFilterGroupTargetParam();
};

} // namespace game
