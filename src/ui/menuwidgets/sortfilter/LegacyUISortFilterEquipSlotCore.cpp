/*
 * Fills the popup with the sort orders and filters for equipment cores, and tests a core against
 * the chosen filters. Each Create method first calls Begin and adds nothing if that returns false.
 * The table coreParameters serves both sides: AddFilterGroupTargetParam shows its entries, and
 * IsSkipFilter uses it to find the effect parameter that a chosen entry stands for.
 */
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterEquipSlotCore.h"

#include "data/master/MasterAbilityEffect.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/text/FieldMessageResource.h"

#include <algorithm>

namespace game {
namespace {

using CoreSort = EquipSlotCoreSortType;
using CoreFilter = EquipSlotCoreFilterType;

// The numbers in this table refer to fieldMessage and those in the next to equipSlotMenuMessage,
// so the two tables need separate AddEntries calls.
constexpr SortFilterEntry coreItemSorts[] = {
    {CoreSort::IdAsc, 5801}, {CoreSort::IdDesc, 5802}, {CoreSort::RareRankAsc, 5805}, {CoreSort::RareRankDesc, 5806}};
constexpr SortFilterEntry coreEffectSorts[] = {{CoreSort::EffectValueAsc, 401}, {CoreSort::EffectValueDesc, 402}};

struct CoreParameter {
    SortFilterEntry entry;
    AbilityEffectParameter parameter;
};
// The rows are in the order in which they are added, which differs from the enum: MagicAttack (8)
// comes before PhysicalDefense (7). IsSkipFilter searches by type, so rows can be moved freely.
constexpr CoreParameter coreParameters[] = {
    {{CoreFilter::PhysicalAttack, 11209}, AbilityEffectParameter::PhysicalAttack},
    {{CoreFilter::MagicAttack, 11211}, AbilityEffectParameter::MagicAttack},
    {{CoreFilter::PhysicalDefense, 11210}, AbilityEffectParameter::PhysicalDefense},
    {{CoreFilter::MagicDefense, 11212}, AbilityEffectParameter::MagicDefense},
    {{CoreFilter::MaxHP, 11204}, AbilityEffectParameter::MaxHP},
    {{CoreFilter::DamageLimit, 11221}, AbilityEffectParameter::DamageLimit},
    {{CoreFilter::FireAttack, 11213}, AbilityEffectParameter::FireAttack},
    {{CoreFilter::WaterAttack, 11215}, AbilityEffectParameter::WaterAttack},
    {{CoreFilter::EarthAttack, 11217}, AbilityEffectParameter::EarthAttack},
    {{CoreFilter::WindAttack, 11219}, AbilityEffectParameter::WindAttack},
    {{CoreFilter::FireDefense, 11214}, AbilityEffectParameter::FireDefense},
    {{CoreFilter::WaterDefense, 11216}, AbilityEffectParameter::WaterDefense},
    {{CoreFilter::EarthDefense, 11218}, AbilityEffectParameter::EarthDefense},
    {{CoreFilter::WindDefense, 11220}, AbilityEffectParameter::WindDefense},
};

} // namespace

void LegacyUISortFilterEquipSlotCore::CreateEquipSlotCoreSortText() {
    if (!Begin(SortFilterType::EquipSlotCoreSort, SortFilterTypeCategory::Sort))
        return;
    AddEntries(coreItemSorts, _message.fieldMessage);
    AddEntries(coreEffectSorts, _message.equipSlotMenuMessage);
}

void LegacyUISortFilterEquipSlotCore::CreateEquipSlotCoreLevelUpFilterText() {
    if (!Begin(SortFilterType::EquipSlotCoreLevelUpFilter, SortFilterTypeCategory::Filter))
        return;
    // The colours are given by their first and last values, 1 and 4, so they must stay
    // consecutive. White (5) lies outside this range. Colours go into group 0 and effects into
    // group 1.
    AddEntries(CoreFilter::Red, CoreFilter::Green, 4, _message.equipSlotMenuMessage, 0);
    AddFilterGroupTargetParam();
}

void LegacyUISortFilterEquipSlotCore::CreateEquipSlotSetCoreFilterText() {
    if (Begin(SortFilterType::EquipSlotSetCoreFilter, SortFilterTypeCategory::Filter))
        AddFilterGroupTargetParam();
}

void LegacyUISortFilterEquipSlotCore::AddFilterGroupTargetParam() {
    // The entries are embedded in larger rows and cannot form one span, so they are added one at a
    // time. Comparing addresses finds the first row, which starts a new line; this works only
    // while the loop variable is a reference.
    for (const CoreParameter& parameter : coreParameters)
        AddEntries({&parameter.entry, 1}, _message.statusMenuMessage, 1,
                   &parameter == coreParameters ? Line::New : Line::Same);
}

// The lambda tells whether the core matches a single filter type, and IsFilteredOut applies it to
// the list. For example, Blue (2) is compared with the slot type, while MaxHP (10) requires an
// effect whose targetParam is MaxHP.
bool LegacyUISortFilterEquipSlotCore::IsSkipFilter(const EquipCoreData& equipCoreData,
                                                   std::span<const AbilityEffectData> abilityEffects,
                                                   std::span<const SortFilterTypeData> filterList) {
    return IsFilteredOut(filterList, [&](std::int32_t type) {
        // Colours are compared as plain integers, so Red to White must keep the same values as the
        // core's slot types.
        if (type >= static_cast<std::int32_t>(CoreFilter::Red) && type <= static_cast<std::int32_t>(CoreFilter::White))
            return static_cast<std::int32_t>(equipCoreData.GetSlotType()) == type;
        const auto* const found =
            std::ranges::find_if(coreParameters, [type](const CoreParameter& p) { return p.entry.type == type; });
        // A type without a row, such as All (0), counts as a match. This check must come first,
        // because the search after it reads the row.
        return found == std::end(coreParameters) ||
               std::ranges::find(abilityEffects, found->parameter, &AbilityEffectData::targetParam) !=
                   abilityEffects.end();
    });
}

} // namespace game
