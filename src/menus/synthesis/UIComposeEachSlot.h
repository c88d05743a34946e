#pragma once

#include <cstdint>

namespace game {

// A place in which things are made, as the server described it last.
struct UIComposeEachSlot {
    bool IsBusy() const { return recipeId != 0; }
    bool isCreatingFinished() const { return remainingTime <= 0; } // also of one that isn't busy

    std::int32_t recipeId = 0;
    std::int32_t remainingTime = 0; // minutes
    std::int32_t creatingItemId = 0;
    std::int32_t allIndex = 0; // by which the server knows it
};

} // namespace game
