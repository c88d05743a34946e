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

// An entry of one of the player's boxes: what it is filtered and sorted by.
struct BoxContent {
    const game::ItemData* kind = nullptr; // null for money, which has a filter of its own
    game::ItemFilterType money = game::ItemFilterType::None;
};

// The part of a box that the player wants to see.
struct BoxWish {
    using Filters = std::optional<std::vector<game::InventoryFilterParameter>>;

    BoxWish(std::int32_t firstIndex, std::int32_t lastIndex, game::SortItemPresentBoxParameter order,
            const Filters& filters);

    bool IsListed(const BoxContent& content) const;
    template <class Entry>
    void KeepPage(std::vector<Entry>& entries) const { // expects all that are listed
        entries.resize(std::min(entries.size(), end));
        entries.erase(entries.begin(), entries.begin() + static_cast<std::ptrdiff_t>(std::min(begin, entries.size())));
    }

    std::size_t begin, end; // from the first one to behind the last one
    game::SortItemPresentBoxParameter sort;
    std::vector<game::SortFilterTypeData> filter;
};

// The numbers of the entries on the wished page. The box is numbered from the oldest entry on; `count` becomes the
// number of entries on all pages.
std::vector<std::int64_t> ListBox(const std::map<std::int64_t, BoxContent>& box, const BoxWish& wish,
                                  std::int32_t& count);

// Rewards for which the bag has no room wait in a box of their own for some weeks. False when that is full, too; the
// game is told in both cases. The values say where the reward comes from, such as the map and the enemy.
bool PutIntoRewardBox(Player& player, const game::TradePacketParameter& goods, game::TemporaryRewardBoxType source,
                      const std::vector<std::int32_t>& values = {});

// Some items hold something for everybody around. The others get it once for each time that the player has used the
// item, except those who have blocked the player.
std::vector<Player*> ListSurprised(const Player& player);
void SurpriseOthers(Player& player, const game::ItemData& used, std::int32_t times);

} // namespace server
