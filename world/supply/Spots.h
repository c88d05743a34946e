#pragma once

#include "net/message/ConnectionMessages.h"
#include "net/message/item/TradeMessages.h"
#include "world/tables/Ids.h"

#include <cstdint>

namespace world {

// A plant to pick or a forgotten chest on a map. The server stores by index when a player has taken from a spot, so add
// new ones at the end.
struct Spot {
    std::int32_t mapId;
    float x, y, z;        // on the ground
    game::TradeType type; // Harvest or Treasure
    game::RareClass rank;
    std::int32_t item, count, gold;
};
inline constexpr Spot spots[] = {
    {Village, -10.5f, 0, -8.2f, game::TradeType::Harvest, game::RareClass::Normal, MintTea, 1, 0},
    {Meadow, 5.5f, 0, 12, game::TradeType::Harvest, game::RareClass::Normal, DandelionFluff, 2, 0},
    {Meadow, -6.5f, 1.25f, -4, game::TradeType::Harvest, game::RareClass::Rare, MoonbellPetal, 1, 0},
    {Meadow, 11, 0, 7, game::TradeType::Treasure, game::RareClass::Normal, Salve, 2, 60},
    {Forest, 8.2f, 0, -4.6f, game::TradeType::Harvest, game::RareClass::Normal, OakTwig, 2, 0},
    {Forest, 8, 1, -15, game::TradeType::Treasure, game::RareClass::Rare, StrongSalve, 1, 150},
    {Cave, -5, 0, 4, game::TradeType::Harvest, game::RareClass::Rare, EtherShard, 1, 0},
    {Cave, 5, 0, 7, game::TradeType::Treasure, game::RareClass::SuperRare, BlueCrystal, 2, 300},
    {Meadow, -3, 0, 13, game::TradeType::Harvest, game::RareClass::Normal, MorningDew, 2, 0},
    {Meadow, -10, 2, -8, game::TradeType::Harvest, game::RareClass::Rare, WindStone, 1, 0},
    {Forest, 12.5f, 0, -3, game::TradeType::Harvest, game::RareClass::Normal, WildMushroom, 3, 0},
    {Forest, 4, 0, 15, game::TradeType::Harvest, game::RareClass::Normal, PineBranch, 2, 0},
    {Forest, 6, 0, 3, game::TradeType::Harvest, game::RareClass::Normal, Chestnut, 3, 0},
    {Forest, -12, 1, 7, game::TradeType::Harvest, game::RareClass::Normal, SoftFur, 1, 0},
    {Forest, -7.5f, 1.1f, 1, game::TradeType::Harvest, game::RareClass::Normal, AntlerTip, 1, 0},
    {Forest, 14, 0.5f, -14, game::TradeType::Harvest, game::RareClass::Rare, SilverBirch, 1, 0},
};

} // namespace world
