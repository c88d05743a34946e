#include "data/player/status/AutoBattleData.h"

#include "character/runtime/Character.h"

namespace game {

bool AutoBattleData::IsTarceTargetNullOrDestroy() const { return Character::IsNullOrDestroy(_currentTraceTarget); }

} // namespace game
