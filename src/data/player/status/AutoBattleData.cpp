/*
 * Tests the cached trace target here, where SceneObject is a complete type.
 */
#include "data/player/status/AutoBattleData.h"

#include "engine/scene/SceneObject.h"

namespace game {

bool AutoBattleData::IsTarceTargetNullOrDestroy() const { return !_currentTraceTarget; }

} // namespace game
