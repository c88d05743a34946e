/*
 * Fills the sort and filter popups for partner enhancement items, quests and rides, and tests
 * items and rides against chosen filters. Each Create method first calls Begin and adds entries
 * only if that returns true. Entries come from a table where every value names its message, or
 * from a range of adjacent enum values with one message number. Message numbers mean something
 * only together with the message resource passed in the same call: 1101 is used with both
 * fieldMessage and skillMenuMessage here.
 */
#include "ui/menuwidgets/sortfilter/MenuSortFilters.h"

#include "core/const/CommandEffectType.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/ItemSortType.h"
#include "data/text/FieldMessageResource.h"

namespace game {
namespace {

using Partner = PartnerBuildUpFilterType;
using QuestEvent = QuestEventFilterType;

// Vitality is listed before MagicPower, although the enum has them the other way round, so this
// cannot be written as a range.
constexpr SortFilterEntry partnerFilters[] = {{Partner::Life, 1101},
                                              {Partner::Power, 1107},
                                              {Partner::Vitality, 1108},
                                              {Partner::MagicPower, 1109},
                                              {Partner::MagicVitality, 1110}};
// EventQuest uses message 5024, apart from the other two, so the types are listed one by one.
constexpr SortFilterEntry questEventTypes[] = {
    {QuestEvent::WeeklyDungeon, 5017}, {QuestEvent::SupriseDungeon, 5018}, {QuestEvent::EventQuest, 5024}};
// The labels of all six rewards, including Zell, are looked up in skillMenuMessage, unlike those
// of the other quest filters.
constexpr SortFilterEntry questRewards[] = {{QuestEvent::NoneElemental, 1107},  {QuestEvent::FireElemental, 1101},
                                            {QuestEvent::WaterElemental, 1102}, {QuestEvent::EarthElemental, 1103},
                                            {QuestEvent::WindElemental, 1104},  {QuestEvent::Zell, 4001}};
constexpr SortFilterEntry rideIdSorts[] = {{RideSortType::IdAsc, 5801}, {RideSortType::IdDesc, 5802}};

} // namespace

// Uses the general ItemSortType rather than an enum of its own, so code that applies the order
// must read the chosen value as an ItemSortType.
void LegacyUISortFilterPartnerBuildUp::CreatePartnerBuildUpSortText() {
    if (Begin(SortFilterType::PartnerBuildUpSort, SortFilterTypeCategory::Sort))
        AddEntries(ItemSortType::DefaultAsc, ItemSortType::RareRankDesc, 5801, _message.fieldMessage, 0, Line::Same);
}

void LegacyUISortFilterPartnerBuildUp::CreatePartnerBuildUpFilterText() {
    if (Begin(SortFilterType::PartnerBuildUpFilter, SortFilterTypeCategory::Filter))
        AddEntries(partnerFilters, _message.fieldMessage, 0, Line::New);
}

// Takes a single filter instead of a list, and returns true if the item is to be hidden.
bool LegacyUISortFilterPartnerBuildUp::IsSkipPartnerBuildUpFilter(PartnerBuildUpFilterType filterType,
                                                                  const ItemData& itemData) {
    // Only the first effect decides, so an item whose second effect raises the partner's HP is
    // still hidden by Life. It is read before the filter is examined, so even with All the item
    // must have a first effect.
    const CommandEffectType effect = itemData.itemEffects[0].type;
    switch (filterType) {
        case Partner::Life:
            return effect != CommandEffectType::AddPartnerMaxHp;
        case Partner::Power:
            return effect != CommandEffectType::AddPartnerPhysicalAttack;
        case Partner::Vitality:
            return effect != CommandEffectType::AddPartnerPhysicalDefense;
        case Partner::MagicPower:
            return effect != CommandEffectType::AddPartnerMagicAttack;
        case Partner::MagicVitality:
            return effect != CommandEffectType::AddPartnerMagicDefense;
        // All, None and Max hide nothing.
        default:
            return false;
    }
}

void LegacyUISortFilterQuest::CreateQuestSortText() {
    if (Begin(SortFilterType::QuestSort, SortFilterTypeCategory::Sort))
        AddEntries(QuestSortType::IdAsc, QuestSortType::IdDesc, 1401, _message.questMenuMessage, 0, Line::Same);
}

// The range runs from 1 to 3, which leaves out All and Key.
void LegacyUISortFilterQuest::CreateQuestFilterText() {
    if (Begin(SortFilterType::QuestFilter, SortFilterTypeCategory::Filter))
        AddEntries(QuestFilterType::Main, QuestFilterType::Job, 1451, _message.questMenuMessage);
}

// Adds three groups: type, level and reward. The levels are adjacent values from 4 to 8 and fit a
// range, while the other two groups need tables.
void LegacyUISortFilterQuest::CreateQuestEventFilterText() {
    if (!Begin(SortFilterType::QuestEventFilter, SortFilterTypeCategory::Filter))
        return;
    AddEntries(questEventTypes, _message.questMenuMessage, static_cast<std::int32_t>(FilterGroup::Type), Line::New);
    AddEntries(QuestEvent::Beginner, QuestEvent::UltraSuper, 5012, _message.questMenuMessage,
               static_cast<std::int32_t>(FilterGroup::Level));
    AddEntries(questRewards, _message.skillMenuMessage, static_cast<std::int32_t>(FilterGroup::Reward), Line::New);
}

// Two calls are needed because the labels for ids come from fieldMessage and those for rank and
// level from rideMessage.
void LegacyUISortFilterRide::CreateSortText() {
    if (!Begin(SortFilterType::RideListSort, SortFilterTypeCategory::Sort))
        return;
    AddEntries(rideIdSorts, _message.fieldMessage);
    AddEntries(RideSortType::RankAsc, RideSortType::LevelDesc, 403, _message.rideMessage, 0, Line::Same);
}

// Ownership goes into group 0 and rarity into group 1. The rarity range covers the values 2 to 6,
// which IsSkipFilter turns back into ranks 1 to 5.
void LegacyUISortFilterRide::CreateFilterText() {
    if (!Begin(SortFilterType::RideListFilter, SortFilterTypeCategory::Filter))
        return;
    AddEntries(RideFilterType::Having, RideFilterType::NonHaving, 401, _message.rideMessage, 0);
    AddEntries(RideFilterType::RareRankNormal, RideFilterType::RareRankLegend, 981, _message.fieldMessage, 1);
}

// Returns true if the ride is to be hidden; the lambda only says whether the ride matches one
// filter type.
bool LegacyUISortFilterRide::IsSkipFilter(std::int32_t rank, bool hasRide,
                                          std::span<const SortFilterTypeData> filterList) {
    return IsFilteredOut(filterList, [=](std::int32_t type) {
        const auto filter = static_cast<RideFilterType>(type);
        // One comparison serves both values: for NonHaving the right side is false, so rides that
        // the player lacks match.
        if (filter == RideFilterType::Having || filter == RideFilterType::NonHaving)
            return hasRide == (filter == RideFilterType::Having);
        return rank == type - 1; // ranks start at 1, their filters at 2
    });
}

} // namespace game
