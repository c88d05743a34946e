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

// A card of the card game. Its number, and that of its picture, is its place in the list, from 1 on.
struct Card {
    const char *japanese, *english;
    std::int32_t rarity;
    game::ZephCardElementalType element;
    std::array<std::int32_t, 4> values; // fire, water, earth, wind
    Person person{};                    // who is seen on it
    const char* model = nullptr;        // or what, by its model
    std::int32_t item = 0;              // or which piece of equipment
};
std::span<const Card> GetCards();
void AddZephCards(Tables& tables);

} // namespace world
