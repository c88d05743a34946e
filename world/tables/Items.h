#pragma once

#include "data/master/item/MasterItemData.h"
#include "world/tables/Tables.h"

namespace world {

constexpr std::int32_t inBags = Flags(game::ItemFlag::DropEnabled, game::ItemFlag::TradeEnabled,
                                      game::ItemFlag::BazarEnabled, game::ItemFlag::WarehouseEnabled);

// Adds a piece of equipment. The item's status is that of a new piece.
void AddEquipment(Tables& tables, std::int32_t id, game::ItemData item);

// Adds how a piece grows: up to two and a half times its first status, and further once its limit was broken.
void AddEquipmentGrowth(Tables& tables, std::int32_t id, const game::ItemData& item);

// Puts items into the bag of a new player, with how many of each.
void GiveAtFirst(Tables& tables, std::initializer_list<std::pair<std::int32_t, std::int32_t>> items);

void AddSmithing(Tables& tables); // what smithing costs, and its tools
void AddCrafts(Tables& tables);
void AddCores(Tables& tables);     // also adds some to what new players get, which has to be there by then
void AddRecycling(Tables& tables); // once all equipment is there
void AddTreasures(Tables& tables); // treasure maps, and what they lead to

} // namespace world
