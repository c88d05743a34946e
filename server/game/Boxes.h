#pragma once

#include "data/player/item/ItemFilterType.h"
#include "data/player/item/SortFilterTypeData.h"
#include "net/message/item/DeliveryMessages.h"

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <map>
#include <optional>
#include <vector>

namespace game {
struct ItemData;
} // namespace game

namespace server {

class Player;

// An entry of one of the player's boxes, as used for filtering and sorting.
struct BoxContent {
    const game::ItemData* kind = nullptr; // null for money, which has a separate filter
    game::ItemFilterType money = game::ItemFilterType::None;
};

// A request for one page of a box, filtered and sorted.
struct BoxQuery {
    using Filters = std::optional<std::vector<game::InventoryFilterParameter>>;

    BoxQuery(std::int32_t firstIndex, std::int32_t lastIndex, game::SortItemPresentBoxParameter order,
             const Filters& filters);

    bool IsListed(const BoxContent& content) const;
    template <class Entry>
    void KeepPage(std::vector<Entry>& entries) const { // reduces the complete list to this page
        entries.resize(std::min(entries.size(), end));
        entries.erase(entries.begin(), entries.begin() + static_cast<std::ptrdiff_t>(std::min(begin, entries.size())));
    }

    std::size_t begin, end; // a half-open range
    game::SortItemPresentBoxParameter sort;
    std::vector<game::SortFilterTypeData> filter;
};

// Returns the numbers of the entries on the requested page. Entries are numbered starting with the oldest. Sets `count`
// to the number of entries on all pages.
std::vector<std::int64_t> ListBox(const std::map<std::int64_t, BoxContent>& box, const BoxQuery& query,
                                  std::int32_t& count);

// Puts rewards that don't fit into the bag into the temporary reward box, where they expire after some weeks. Returns
// false when that box is full, too. Notifies the client in both cases. The values describe the source of the reward,
// such as the map and the enemy.
bool PutIntoRewardBox(Player& player, const game::TradePacketParameter& goods, game::TemporaryRewardBoxType source,
                      const std::vector<std::int32_t>& values = {});
// The same for what the player has seen and not taken, perhaps on purpose: it uses at most half of the box, so that it
// never keeps out other rewards, and the client only updates their number, without a prompt.
bool PutLeftoversIntoRewardBox(Player& player, const game::TradePacketParameter& goods,
                               game::TemporaryRewardBoxType source, const std::vector<std::int32_t>& values);

// Some items also contain a present for nearby players. ListSurprised returns these players, except those who have
// blocked the player. SurpriseOthers gives each of them one.
std::vector<Player*> ListSurprised(const Player& player);
void SurpriseOthers(Player& player, const game::ItemData& used);

} // namespace server
