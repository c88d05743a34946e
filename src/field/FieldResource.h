#pragma once

#include "data/player/ResourceCache.h"

namespace game {

// Effects, models and pictures that the whole field shares.
class FieldResource {
public:
    ResourceCache uiResourceCache;
};

} // namespace game
