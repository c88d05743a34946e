#pragma once

#include "world/ui/Brushes.h"

// Icons for the interface and for items.
namespace world {

inline const Color cream = FromHex(0xFFF6E0), gold = FromHex(0xF2CB6C), deepGold = FromHex(0xD89A36),
                   navy = FromHex(0x1C2F52), blue = FromHex(0x3F86D8), red = FromHex(0xDB4B40),
                   green = FromHex(0x58B848), yellow = FromHex(0xF2C531), orange = FromHex(0xEE8A2E),
                   violet = FromHex(0x9A62CC), silver = FromHex(0xBCC6D2), brown = FromHex(0x9A6A42);

Shape Heart();
Shape Gem();
Shape Drop();
Shape Flame();
Shape Leaf();
Shape Mountain();
Shape Cross();
Shape Plus();
Shape Portrait();
Shape Clock();
Shape Lock(bool open);
Shape Bag();
Shape Swords();
Shape Shield();
Shape Ticket();

Brush Coin(Color color, Shape mark, Color markColor);
// Currencies
Brush GoldCoin();
Brush GemMark();
Brush EtherMark();
Brush MedalMark();                                             // medals of the casino
Brush Badge(Color color, Shape mark, Color markColor = cream); // round, with a gold rim
// Returns the icon of a material category: 0 for bone, then scale, fluid, cloth, skin, wood, plant, stone, gem,
// alchemy, and others.
Brush MaterialIcon(int kind);
// Returns the icon of an item category, by the IDs that the client uses. Empty for unused IDs.
Brush ItemIcon(int kind);

} // namespace world
