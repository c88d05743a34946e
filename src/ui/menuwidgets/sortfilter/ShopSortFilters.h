/*
 * Defines sort orders for shops, lottery tickets, market, present box and album, and a popup class
 * for each of these lists. Only the exchange shop also has filters, with a static test that hides
 * items of other kinds. The numbering differs between the enums, so a chosen value has meaning
 * only together with the enum of its own list. For instance, 0 is IdAsc for an NPC shop but
 * ObtainedTimeAsc for the present box.
 */
#pragma once

#include "ui/menuwidgets/sortfilter/LegacyUISortFilterPopup.h"

#include <span>

namespace game {

// A forward declaration is enough, because the header only uses references to items.
struct ItemData;

// Sort orders and filters for exchanges in the web shop. Each item matches exactly one filter.
enum class ExchangeShopSortType : std::int32_t {
    None = -1,
    IdAsc = 0,
    IdDesc = 1,
    RareRankAsc = 2,
    RareRankDesc = 3,
    Max = 4,
};
// The values from Emotion to Other are added as one range and must stay adjacent. All is not a
// kind that an item can have.
enum class ExchangeShopFilterType : std::int32_t {
    None = -1,
    All = 0,
    Emotion = 1,
    Jukebox = 2,
    GachaTicket = 3,
    PartnerBuildup = 4,
    Dyeing = 5,
    Other = 6,
};

// The only class here that needs two Create methods, one for sorting and one for filtering.
class LegacyUISortFilterExchangeShop final : public LegacyUISortFilterPopup {
public:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreateExchangeShopSortText();
    void CreateExchangeShopFilterText();

    static bool IsSkipFilter(const ItemData& itemData, std::span<const SortFilterTypeData> filterList);

private:
    // Passed to Begin to tell the sort list from the filter list.
    enum class SortFilterType { ExchangeShopSort, ExchangeShopFilter };
};

// Sort orders of lists without filters: lottery tickets, market offers, NPC shops, present box and album.
enum class LotteryShopTicketSortType : std::int32_t {
    None = -1,
    TicketPurchaseTimeAsc = 0,
    TicketPurchaseTimeDesc = 1,
    TicketNumberAsc = 2,
    TicketNumberDesc = 3,
    Max = 4,
};

class LegacyUISortFilterLotteryShopTicket final : public LegacyUISortFilterPopup {
public:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreateLotteryShopTicketSortText();
};

// Time, price and stack orders are offered as one unbroken range, so a value added before
// StackDesc appears in the popup as well.
enum class MarketItemSortType : std::int32_t {
    None = -1,
    ExhibitTimeAsc = 0,
    ExhibitTimeDesc = 1,
    PriceAsc = 2,
    PriceDesc = 3,
    StackAsc = 4,
    StackDesc = 5,
    Max = 6,
};

class LegacyUISortFilterMarket final : public LegacyUISortFilterPopup {
public:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreateMarketSortText();
};

// Must keep the same values as ExchangeShopSortType, since both popups are filled from one table
// written with this enum.
enum class NpcShopSortType : std::int32_t {
    None = -1,
    IdAsc = 0,
    IdDesc = 1,
    RareRankAsc = 2,
    RareRankDesc = 3,
    Max = 4,
};

class LegacyUISortFilterNpcShop final : public LegacyUISortFilterPopup {
public:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreateNpcShopSortText();
};

// The popup offers the time and id orders, whose values 0 to 3 are listed in a table. Unlike in
// the shop enums, IdAsc is 2 here.
enum class PresentBoxSortType : std::int32_t {
    None = -1,
    ObtainedTimeAsc = 0,
    ObtainedTimeDesc = 1,
    IdAsc = 2,
    IdDesc = 3,
    RareRankAsc = 4,
    RareRankDesc = 5,
    Max = 6,
};

class LegacyUISortFilterPresentBox final : public LegacyUISortFilterPopup {
public:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreatePresentBoxSortText();
};

// Both orders are offered as a range from IdAsc to IdDesc.
enum class AlbumSortType : std::int32_t { None = -1, IdAsc = 0, IdDesc = 1, Max = 2 };

class LegacyUISortFilterAlbum final : public LegacyUISortFilterPopup {
public:
    using LegacyUISortFilterPopup::LegacyUISortFilterPopup;

    void CreateAlbumSortText();
};

} // namespace game
