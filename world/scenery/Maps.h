#pragma once

#include "world/scenery/Site.h"

namespace world {

Site MakeVillage();
Site MakeMeadow();

} // namespace world
