#pragma once

#include "data/master/item/MasterItemData.h"
#include "world/tables/Tables.h"

namespace world {

constexpr std::int32_t inBags = Flags(game::ItemFlag::DropEnabled, game::ItemFlag::TradeEnabled,
                                      game::ItemFlag::BazarEnabled, game::ItemFlag::WarehouseEnabled);

// What it gives when it is new, and twice that at the highest level.
void AddEquipment(Tables& tables, std::int32_t id, game::ItemData item);

// Up to that, and a little beyond when its limit was broken.
void AddEquipmentGrowth(Tables& tables, std::int32_t id, const game::ItemData& item);

// Into the bag of a new player, with how many.
void GiveAtFirst(Tables& tables, std::initializer_list<std::pair<std::int32_t, std::int32_t>> items);

void AddSmithing(Tables& tables); // what smithing costs, and its tools
void AddCrafts(Tables& tables);
void AddCores(Tables& tables);     // and what a new player gets of them, once the rest of that is there
void AddRecycling(Tables& tables); // once all equipment is there
void AddTreasures(Tables& tables); // treasure maps, and what they lead to

} // namespace world
