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

// What is in one of the player's boxes, as far as its lists go by that.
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
    void KeepPage(std::vector<Entry>& entries) const { // of all that are listed
        entries.resize(std::min(entries.size(), end));
        entries.erase(entries.begin(), entries.begin() + static_cast<std::ptrdiff_t>(std::min(begin, entries.size())));
    }

    std::size_t begin, end; // from the first one to behind the last one
    game::SortItemPresentBoxParameter sort;
    std::vector<game::SortFilterTypeData> filter;
};

// The numbers of what is on the page, of a box that is numbered from the oldest on. `count` is that of all pages.
std::vector<std::int64_t> ListBox(const std::map<std::int64_t, BoxContent>& box, const BoxWish& wish,
                                  std::int32_t& count);

// Rewards for which the bag has no room wait in a box of their own for some weeks. False when that is full, too; the
// game is told of either. The values say more of where they come from, such as the map and the enemy.
bool PutIntoRewardBox(Player& player, const game::TradePacketParameter& goods, game::TemporaryRewardBoxType source,
                      const std::vector<std::int32_t>& values = {});

// Everybody around gets what an item holds that the player has used so many times, but for those who have blocked the
// player.
std::vector<Player*> ListSurprised(const Player& player);
void SurpriseOthers(Player& player, const game::ItemData& used, std::int32_t times);

} // namespace server
