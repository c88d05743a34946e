/*
 * Declares the filters and popups for partner enhancement items, quests and rides. Each popup
 * class has Create methods that fill it with entries for one purpose, such as sorting or
 * filtering. The partner and ride classes also have a static test that tells whether the filters
 * hide an entry. The enum values serve as the types of the entries, so renumbering them affects
 * both the ranges in the Create methods and the tests.
 */
#pragma once

#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"

#include <span>

namespace game {

struct ItemData;

// Filters for the list of items that enhance the partner. Its sort order is an ItemSortType.
enum class PartnerBuildUpFilterType : std::int32_t {
    // None and Max mark the ends of the values and are not offered as filters.
    None = -1,
    All = 0,
    Life = 1,
    Power = 2,
    MagicPower = 3,
    Vitality = 4,
    MagicVitality = 5,
    Max = 6,
};

// Its test takes one PartnerBuildUpFilterType, whereas the ride test takes a list of chosen
// filters.
class LegacyUISortFilterPartnerBuildUp final : public LegacyUISortFilterPopup {
public:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreatePartnerBuildUpSortText();
    void CreatePartnerBuildUpFilterText();

    static bool IsSkipPartnerBuildUpFilter(PartnerBuildUpFilterType filterType, const ItemData& itemData);

private:
    enum class SortFilterType { PartnerBuildUpSort, PartnerBuildUpFilter };
};

// Sort orders and filters for quests and event quests. QuestMenuState applies the sort orders, QuestRowBuilder the
// filters.
enum class QuestSortType : std::int32_t { None = -1, IdAsc = 0, IdDesc = 1, Max = 2 };
// Main, Sub and Job must stay adjacent, because the popup adds them as one range.
enum class QuestFilterType : std::int32_t { None = -1, All = 0, Main = 1, Sub = 2, Job = 3, Key = 4, Max = 5 };
// Holds three kinds of filter in one numbering: quest types from 1 to 3, levels from 4 to 8 and
// rewards from 9 to 14. FilterGroup keeps them apart in the popup.
enum class QuestEventFilterType : std::int32_t {
    None = -1,
    All = 0,
    WeeklyDungeon = 1,
    SupriseDungeon = 2,
    EventQuest = 3,
    Beginner = 4,
    Middle = 5,
    Upper = 6,
    Super = 7,
    UltraSuper = 8,
    NoneElemental = 9,
    FireElemental = 10,
    WaterElemental = 11,
    EarthElemental = 12,
    WindElemental = 13,
    Zell = 14,
    Max = 15,
};

class LegacyUISortFilterQuest final : public LegacyUISortFilterPopup {
public:
    // Group numbers for the event quest filters; the plain quest filters do not use them.
    enum class FilterGroup : std::int32_t { Type = 0, Level = 1, Reward = 2, Max = 3 };

    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreateQuestSortText();
    void CreateQuestFilterText();
    void CreateQuestEventFilterText();

private:
    enum class SortFilterType { QuestSort, QuestFilter, QuestEventFilter };
};

// RankAsc to LevelDesc are added as one range, so a new order placed between them would be offered
// too.
enum class RideSortType : std::int32_t {
    IdAsc = 0,
    IdDesc = 1,
    RankAsc = 2,
    RankDesc = 3,
    LevelAsc = 4,
    LevelDesc = 5,
};
// There is no value for All, and 0 already means Having. Each rarity value is one more than its
// rank, so RareRankLegend with the value 6 stands for rank 5.
enum class RideFilterType : std::int32_t {
    None = -1,
    Having = 0,
    NonHaving = 1,
    RareRankNormal = 2,
    RareRankRare = 3,
    RareRankSuperRare = 4,
    RareRankUltraRare = 5,
    RareRankLegend = 6,
    Max = 7,
};

class LegacyUISortFilterRide final : public LegacyUISortFilterPopup {
public:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreateSortText();
    void CreateFilterText();

    // Can be called without a popup. True means that the ride is hidden.
    static bool IsSkipFilter(std::int32_t rank, bool hasRide, std::span<const SortFilterTypeData> filterList);

private:
    // Distinguishes the two lists for Begin; the values are unrelated to the sort and filter types
    // of the entries.
    enum class SortFilterType { RideListFilter, RideListSort };
};

} // namespace game
