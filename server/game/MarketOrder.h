#pragma once

#include "net/message/shop/BazarMessages.h"

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <map>
#include <utility>
#include <vector>

#include <ext/pb_ds/assoc_container.hpp>
#include <ext/pb_ds/tree_policy.hpp>

namespace server {

// Sorts the offers on the market for each order that players can choose. Each item has order-statistic trees, so
// finding a page takes logarithmic time, even among 100,000 offers.
class MarketOrder {
public:
    struct Offer {
        std::int64_t id = 0; // increases with each offer
        std::int32_t itemId = 0, count = 0, price = 0;
    };

    void Add(const Offer& offer) {
        Item& item = _items[offer.itemId];
        item.byArrival.insert({0, offer.id});
        item.byPrice.insert({offer.price, offer.id});
        item.byStack.insert({offer.count, offer.id});
    }
    void Remove(const Offer& offer) {
        Item& item = _items[offer.itemId];
        item.byArrival.erase({0, offer.id});
        item.byPrice.erase({offer.price, offer.id});
        item.byStack.erase({offer.count, offer.id});
    }

    std::int32_t Count(std::int32_t itemId) const {
        const auto item = _items.find(itemId);
        return item == _items.end() ? 0 : static_cast<std::int32_t>(item->second.byArrival.size());
    }
    // Returns the IDs of the offers on a page. The first page is 0, and each contains `length` offers.
    std::vector<std::int64_t> GetPage(std::int32_t itemId, game::SortCategoryParameter sort, std::int32_t page,
                                      std::int32_t length) const {
        using Sort = game::SortCategoryParameter;
        const auto item = _items.find(itemId);
        if (item == _items.end() || page < 0 || length < 1)
            return {};
        const bool isByPrice = sort == Sort::AscendPrice || sort == Sort::DescendPrice,
                   isByStack = sort == Sort::AscendStack || sort == Sort::DescendStack,
                   isDescending =
                       sort == Sort::DescendArrival || sort == Sort::DescendPrice || sort == Sort::DescendStack;
        const Tree& tree = isByPrice ? item->second.byPrice : isByStack ? item->second.byStack : item->second.byArrival;
        const std::size_t begin = static_cast<std::size_t>(page) * static_cast<std::size_t>(length),
                          end = std::min(tree.size(), begin + static_cast<std::size_t>(length));
        std::vector<std::int64_t> ids;
        for (std::size_t i = begin; i < end; ++i)
            ids.push_back(tree.find_by_order(isDescending ? tree.size() - 1 - i : i)->second);
        return ids;
    }

private:
    using Key = std::pair<std::int32_t, std::int64_t>; // sort value and offer ID
    using Tree = __gnu_pbds::tree<Key, __gnu_pbds::null_type, std::less<>, __gnu_pbds::rb_tree_tag,
                                  __gnu_pbds::tree_order_statistics_node_update>;
    struct Item {
        Tree byArrival, byPrice, byStack;
    };

    std::map<std::int32_t, Item> _items; // by item ID
};

} // namespace server
