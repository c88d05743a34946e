#pragma once

#include "data/master/MasterAbilityEffect.h"

namespace game {

// Every master table. They are filled in place as their files arrive; until then they are empty.
class MasterDatas {
public:
    MasterAbilityEffect masterAbilityEffectData;
};

} // namespace game
