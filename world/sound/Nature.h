#pragma once

#include "world/sound/Recording.h"

#include <span>

namespace world {

// An ambient sound or a footstep. All but the footsteps loop.
struct NatureSound {
    int cue;
    const char* name;
    float volume;
    Recording (*make)();
};
std::span<const NatureSound> GetNatureSounds();

} // namespace world
