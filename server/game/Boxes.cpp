/*
 * Filters, sorts and pages the entries of a box. BoxQuery converts the client's range and filter
 * bits once; ListBox then tests each entry with IsListed, sorts the rest as tuples and keeps the
 * page. The results are keys of the box's map.
 */
#include "server/game/Boxes.h"

#include "data/master/item/MasterItemData.h"
#include "data/player/item/ItemFilterType.h"
#include "data/player/item/ItemFilterUtil.h"
#include "data/player/item/ItemWarehouse.h"

#include <algorithm>
#include <tuple>

namespace server {

using game::ItemFilterType, game::ItemWarehouse;

namespace {

// Converts the client's filter bits to the options that the player has selected.
std::vector<game::SortFilterTypeData> ReadFilter(const std::vector<game::InventoryFilterParameter>& filters) {
    using Group = game::ItemFilterGroup;
    ItemWarehouse::FilterMasks asked{};
    // Types count from 1, so type 1 goes to index 0. Type 0 wraps around to a huge index and is
    // dropped, like types that are too large. Masks of the same type are merged.
    for (const game::InventoryFilterParameter& each : filters)
        if (const auto index = static_cast<std::size_t>(each.filterType) - 1; index < asked.size())
            asked[index] |= each.filterValue;
    std::vector<game::SortFilterTypeData> ticked;
    if (asked == ItemWarehouse::FilterListToFilterMask({}))
        return ticked;
    // Reverses the conversion by trial: each option is converted to bits on its own, and these are
    // looked up in the masks asked for.
    for (std::int32_t type = 1; type < static_cast<std::int32_t>(ItemFilterType::Max); ++type) {
        game::SortFilterTypeData entry;
        entry.type = type;
        const auto bits = ItemWarehouse::FilterListToFilterMask({&entry, 1});
        const auto found = std::ranges::find_if(bits, [](std::uint16_t mask) { return mask != 0; });
        const auto index = static_cast<std::size_t>(found - bits.begin());
        // All bits of an option must be set: one with the bits 110 isn't selected by 010. Options
        // without bits are skipped before `index` is used.
        if (found == bits.end() || (asked[index] & *found) != *found)
            continue;
        const auto kind = static_cast<game::InventoryFilterType>(index + 1);
        entry.group = static_cast<std::int32_t>(kind == game::InventoryFilterType::Rarity      ? Group::RareRank
                                                : kind == game::InventoryFilterType::Elemental ? Group::Elemental
                                                                                               : Group::ItemCategory);
        ticked.push_back(entry);
    }
    return ticked;
}

} // namespace

// Turns an inclusive range into a half-open one: 0 to 9 becomes 0 to 10, and a negative last index
// gives the end 0. The sum has 64 bits, as the largest index would overflow 32.
BoxQuery::BoxQuery(std::int32_t firstIndex, std::int32_t lastIndex, game::SortItemPresentBoxParameter order,
                   const Filters& filters)
    : begin(static_cast<std::size_t>(std::max(firstIndex, 0))),
      end(static_cast<std::size_t>(std::max(lastIndex, -1) + std::int64_t{1})),
      sort(order) {
    if (filters)
        filter = ReadFilter(*filters);
}

bool BoxQuery::IsListed(const BoxContent& content) const {
    return !game::IsFilteredOut(filter, [&](std::int32_t number) {
        const auto type = static_cast<ItemFilterType>(number);
        // Entries without an item are money. The general currency option matches all of them, the
        // others only their own kind.
        if (type >= ItemFilterType::Currency && type <= ItemFilterType::CurrencyCasinoMedal)
            return !content.kind && (type == ItemFilterType::Currency || type == content.money);
        return content.kind && game::ItemFilterUtil::MatchesItem(type, *content.kind);
    });
}

// `count` receives the number of entries that pass the filter, before the page is cut out.
std::vector<std::int64_t> ListBox(const std::map<std::int64_t, BoxContent>& box, const BoxQuery& query,
                                  std::int32_t& count) {
    using enum game::SortItemPresentBoxParameter;
    using Sorted = std::tuple<std::int32_t, std::int32_t, std::int32_t, std::int64_t>;
    const bool byRank = query.sort == AscendRare || query.sort == DescendRare,
               byTime = query.sort == AscendObtained || query.sort == DescendObtained,
               isDescending =
                   query.sort == DescendRare || query.sort == DescendObtained || query.sort == DescendCategory;
    static const game::ItemData none;
    std::vector<Sorted> sorted;
    for (const auto& [number, content] : box) {
        if (!query.IsListed(content))
            continue;
        const game::ItemData& kind = content.kind ? *content.kind : none;
        const auto family = static_cast<std::int32_t>(kind.itemFamily);
        const std::int32_t first = byRank ? kind.rareRank : family;
        // The time orders sort by number alone, so they rely on later entries having larger
        // numbers. Descending orders negate the first key that counts: 3 and 7 become -3 and -7,
        // which puts 7 first. In the other orders, ties still ascend by family, ID and number.
        if (byTime)
            sorted.emplace_back(0, 0, 0, isDescending ? -number : number);
        else
            sorted.emplace_back(isDescending ? -first : first, family, kind.id, number);
    }
    std::ranges::sort(sorted);
    count = static_cast<std::int32_t>(sorted.size());
    query.KeepPage(sorted);
    std::vector<std::int64_t> numbers;
    // Undoes the negation of the descending time order, which requires that numbers in the box are
    // never negative.
    for (const Sorted& each : sorted)
        numbers.push_back(std::abs(std::get<3>(each)));
    return numbers;
}

} // namespace server
