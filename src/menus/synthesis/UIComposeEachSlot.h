#pragma once

#include <cstdint>

namespace game {

// A crafting slot, as last reported by the server.
struct UIComposeEachSlot {
    bool IsBusy() const { return recipeId != 0; }
    bool isCreatingFinished() const { return remainingTime <= 0; } // also true for a free slot

    std::int32_t recipeId = 0;
    std::int32_t remainingTime = 0; // minutes
    std::int32_t creatingItemId = 0;
    std::int32_t allIndex = 0; // the server's index of the slot
};

} // namespace game
