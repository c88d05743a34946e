#pragma once

#include "data/player/ResourceCache.h"

namespace game {

// Effects, models and pictures that the whole field shares.
class FieldResource {
public:
    void Load() {}
    void Destroy() {}

    ResourceCache uiResourceCache;
};

} // namespace game
