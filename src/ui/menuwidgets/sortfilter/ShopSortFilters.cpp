/*
 * Fills the popups of several shop lists, the present box and the album, and filters exchange shop
 * items by kind. The Create methods add their entries only if Begin returns true. For filtering,
 * GetExchangeKind reduces an item to a single ExchangeShopFilterType, and IsSkipFilter compares
 * that with the chosen types. Classes with just one list pass 0 to Begin, while the exchange shop
 * tells its two lists apart with an enum.
 */
#include "ui/menuwidgets/sortfilter/ShopSortFilters.h"

#include "core/const/CommandEffectType.h"
#include "data/master/item/MasterItemData.h"
#include "data/text/FieldMessageResource.h"

namespace game {
namespace {

// These entries are also used for ExchangeShopSortType, which has the same values.
constexpr SortFilterEntry shopSorts[] = {{NpcShopSortType::IdAsc, 5801},
                                         {NpcShopSortType::IdDesc, 5802},
                                         {NpcShopSortType::RareRankAsc, 5805},
                                         {NpcShopSortType::RareRankDesc, 5806}};
// Offers the time orders first and the id orders after them, as the enum does, but the messages
// run the other way: 5803 and 5804, then 5801 and 5802.
constexpr SortFilterEntry presentBoxSorts[] = {{PresentBoxSortType::ObtainedTimeAsc, 5803},
                                               {PresentBoxSortType::ObtainedTimeDesc, 5804},
                                               {PresentBoxSortType::IdAsc, 5801},
                                               {PresentBoxSortType::IdDesc, 5802}};

// Maps an item to one kind, where the first matching test wins. A gacha ticket stays a GachaTicket
// whatever its first effect is.
ExchangeShopFilterType GetExchangeKind(const ItemData& item) {
    if (item.IsGachaTicket())
        return ExchangeShopFilterType::GachaTicket;
    if (item.IsPartnerBuildUpItem())
        return ExchangeShopFilterType::PartnerBuildup;
    // Reached only by items that are neither tickets nor partner items; these must have a first
    // effect. Later effects do not influence the kind.
    switch (item.itemEffects[0].type) {
        case CommandEffectType::EmotionId:
            return ExchangeShopFilterType::Emotion;
        case CommandEffectType::JukeboxId:
            return ExchangeShopFilterType::Jukebox;
        case CommandEffectType::DyeingId:
            return ExchangeShopFilterType::Dyeing;
        // Catches the remaining effects, so every item gets a kind and can be found under some
        // filter.
        default:
            return ExchangeShopFilterType::Other;
    }
}

} // namespace

void LegacyUISortFilterExchangeShop::CreateExchangeShopSortText() {
    if (Begin(SortFilterType::ExchangeShopSort, SortFilterTypeCategory::Sort))
        AddEntries(shopSorts, _message.fieldMessage);
}

// The range from Emotion to Other covers 1 to 6 and leaves out All.
void LegacyUISortFilterExchangeShop::CreateExchangeShopFilterText() {
    if (Begin(SortFilterType::ExchangeShopFilter, SortFilterTypeCategory::Filter))
        AddEntries(ExchangeShopFilterType::Emotion, ExchangeShopFilterType::Other, 1887, _message.fieldMessage);
}

// The kind is computed once, outside the lambda, because it does not depend on the filter type. An
// item whose first effect is DyeingId, for example, has kind 5 and matches only type 5, unless one
// of the earlier tests claims it.
bool LegacyUISortFilterExchangeShop::IsSkipFilter(const ItemData& itemData,
                                                  std::span<const SortFilterTypeData> filterList) {
    const auto kind = static_cast<std::int32_t>(GetExchangeKind(itemData));
    return IsFilteredOut(filterList, [kind](std::int32_t type) { return type == kind; });
}

void LegacyUISortFilterLotteryShopTicket::CreateLotteryShopTicketSortText() {
    if (Begin(0, SortFilterTypeCategory::Sort))
        AddEntries(LotteryShopTicketSortType::TicketPurchaseTimeAsc, LotteryShopTicketSortType::TicketNumberDesc, 701,
                   _message.lotteryShopMenuMessage, 0, Line::Same);
}

// The range spans all real orders, from 0 to 5, so their order in the enum has to agree with that
// of the messages.
void LegacyUISortFilterMarket::CreateMarketSortText() {
    if (Begin(0, SortFilterTypeCategory::Sort))
        AddEntries(MarketItemSortType::ExhibitTimeAsc, MarketItemSortType::StackDesc, 2003, _message.marketMenuMessage,
                   0, Line::Same);
}

// Shares its table with the exchange shop, so a change to shopSorts affects both popups.
void LegacyUISortFilterNpcShop::CreateNpcShopSortText() {
    if (Begin(0, SortFilterTypeCategory::Sort))
        AddEntries(shopSorts, _message.fieldMessage);
}

void LegacyUISortFilterPresentBox::CreatePresentBoxSortText() {
    if (Begin(0, SortFilterTypeCategory::Sort))
        AddEntries(presentBoxSorts, _message.fieldMessage);
}

// Labels come from albumMenuMessage, not from the fieldMessage orders that the shops use for ids.
void LegacyUISortFilterAlbum::CreateAlbumSortText() {
    if (Begin(0, SortFilterTypeCategory::Sort))
        AddEntries(AlbumSortType::IdAsc, AlbumSortType::IdDesc, 2101, _message.albumMenuMessage, 0, Line::Same);
}

} // namespace game
