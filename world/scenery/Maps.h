#pragma once

#include "world/scenery/Site.h"

namespace world {

Site MakeVillage();

} // namespace world
