#pragma once

#include "world/sound/Wave.h"

#include <span>

namespace world {

// What is heard of a place. All but the steps loop.
struct NatureSound {
    int cue;
    const char* name;
    Wave (*make)();
};
std::span<const NatureSound> GetNatureSounds();

} // namespace world
