#pragma once

#include "data/master/item/ItemHelpDataList.h"

#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <utility>
#include <vector>

namespace game {
class MasterDatas;
} // namespace game

namespace world {

using Amounts = std::vector<std::pair<std::int32_t, std::int32_t>>; // pairs of item ID and count

// A way to get items, with all that it costs: a shop's article, a recipe, a monster's drop, a prize.
struct Source {
    enum class Kind {
        Trade, // whenever the player has what it costs
        Find,  // again and again, but by luck, by waiting, or for a currency that gold doesn't buy
        Once,  // once in a player's life
    };
    Kind kind{};
    Amounts costs = {}, gains = {};
    std::int32_t gold = 0; // price; negative if the player receives gold
    // The section and the line of the item help that describe this source. `None`: the help doesn't mention it.
    game::ItemHelpChunkType help{};
    game::ItemHelpChunk::Entry place = {};
};

// Lists the sources of all items in the tables, and those that only the game server knows: monsters, and spots on maps.
std::vector<Source> ListSources(const game::MasterDatas& tables);

// Returns the items that players can get again and again, as everything that they cost can be had again and again, too.
std::set<std::int32_t> FindLastingItems(const std::vector<Source>& sources);

// Returns what villagers pay for one piece of each item: its price in shops, or else an amount by rarity, but never
// more than the worth of what a trade takes for it. So nobody earns by only buying, making, exchanging and recycling.
std::map<std::int32_t, std::int32_t> GetWorths(const game::MasterDatas& tables, const std::vector<Source>& sources);

// Returns a line for each item that players can't have again and again, and for each that sells for more than it costs.
std::vector<std::string> FindFaults(const game::MasterDatas& tables, const std::vector<Source>& sources);

} // namespace world
