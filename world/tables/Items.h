#pragma once

#include "data/master/item/MasterItemData.h"
#include "world/tables/Tables.h"

namespace world {

constexpr std::int32_t inBags = Flags(game::ItemFlag::DropEnabled, game::ItemFlag::TradeEnabled,
                                      game::ItemFlag::BazarEnabled, game::ItemFlag::WarehouseEnabled);

// Adds a piece of equipment. The item's status is that of a new piece.
void AddEquipment(Tables& tables, std::int32_t id, game::ItemData item);

// Adds the growth of a piece: up to two and a half times its initial status, and further after a limit break.
void AddEquipmentGrowth(Tables& tables, std::int32_t id, const game::ItemData& item);

// Adds items to the initial bag of new players, each with its count.
void GiveAtFirst(Tables& tables, std::initializer_list<std::pair<std::int32_t, std::int32_t>> items);

void AddSmithing(Tables& tables); // the costs and tools of smithing
void AddCrafts(Tables& tables);
void AddCores(Tables& tables);     // also adds some to the initial bag, which must exist by then
void AddRecycling(Tables& tables); // call it after all equipment has been added
void AddTreasures(Tables& tables); // treasure maps and their treasures

} // namespace world
