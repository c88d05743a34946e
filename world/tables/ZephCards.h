#pragma once

#include "world/tables/Ids.h"

#include <array>
#include <cstdint>
#include <span>

namespace game {
enum class ZephCardElementalType;
}

namespace world {

struct Tables;

// A card of the card game. Its ID, and that of its image, is its position in the list, starting at 1.
struct Card {
    const char *japanese, *english;
    std::int32_t rarity;
    game::ZephCardElementalType element;
    std::array<std::int32_t, 4> values; // fire, water, earth, wind
    Person person{};                    // the person shown on the card
    const char* model = nullptr;        // the model of the object shown; null if none
    std::int32_t item = 0;              // the piece of equipment shown; 0 for none
};
std::span<const Card> GetCards();
void AddZephCards(Tables& tables);

} // namespace world
