#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace game {

struct HousingGeneralParameter;

// Something about the room that is paid for with housing coins.
struct HousingEditPurchase {
    std::string title; // of all that is asked and told about it
    std::string name;
    std::string question; // <x0> stands for the price, <x1> for the coins that the player has
    std::int32_t cost = 0;

    // `buy` comes once the player has agreed to the price.
    void Ask(const HousingGeneralParameter& room, std::function<void()> buy) const;
};

} // namespace game
