#pragma once

#include "world/sound/Recording.h"

#include <span>

namespace world {

// What is heard of a place. All but the steps loop.
struct NatureSound {
    int cue;
    const char* name;
    Recording (*make)();
};
std::span<const NatureSound> GetNatureSounds();

} // namespace world
