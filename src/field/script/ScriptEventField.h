#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <vector>

namespace game {

// The field scene's interface for event scripts.
class ScriptEventField {
public:
    virtual ~ScriptEventField() = default;

    virtual void WarpPlayer(std::int32_t mapId, engine::Vector3 position, float rotationY) = 0;
    virtual void HideDungeonExitButton() = 0;
    virtual void CloseSidePanel() = 0; // closes all menus in the side panel
    virtual void TransitionCutsceneMode(std::int32_t cutsceneId) = 0;
    virtual void TransitionLoginBonusTutorialMode(std::int32_t cardId) = 0;
    virtual void TransitionQuestAutoRunTutorialMode(std::int32_t questId) = 0;
    virtual void EndQuestAutoRunTutorialMode() = 0;

    virtual std::vector<std::int32_t> GetBattleEnemyIds() const = 0; // one for each enemy of the last battle
    virtual bool IsGroupFinderMatching() const = 0;                  // also true if a group was found
};

} // namespace game
