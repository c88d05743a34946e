#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace game {

struct HousingGeneralParameter;

// A purchase for the room, paid with housing coins.
struct HousingEditPurchase {
    std::string title; // title of all dialogs of the purchase
    std::string name;
    std::string question; // <x0>: the price, <x1>: the player's coins
    std::int32_t cost = 0;

    // Calls `buy` once the player has confirmed the price.
    void ShowConfirm(const HousingGeneralParameter& room, std::function<void()> buy) const;
};

} // namespace game
