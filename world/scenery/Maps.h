#pragma once

#include "world/scenery/Site.h"

namespace world {

Site MakeVillage();
Site MakeMeadow();
Site MakeForest();
Site MakeCave();
Site MakeOrchard();
Site MakeFairground();

} // namespace world
