#pragma once

#include "character/runtime/MoveDecisionBase.h"
#include "engine/math/Vector.h"

#include <memory>
#include <vector>

namespace game {

class Character;
class NavigateManager;
class WayPointManager;

// Walks ahead of somebody to a place on the map, for as long as the manager navigates.
class NavigateTargetDecision : public MoveDecisionBase {
public:
    // The character is the one that gets the decision; it leads the target.
    NavigateTargetDecision(Character& character, std::shared_ptr<Character> target, engine::Vector3 goal,
                           NavigateManager& navigateManager, WayPointManager& wayPointManager);

    void Initialization() override;
    void Finalization() override { _routeList.clear(); }
    bool Update() override;

private:
    Character& _character;
    std::shared_ptr<Character> _target;
    engine::Vector3 _goalPosition;
    NavigateManager& _navigateManager;
    WayPointManager& _wayPointManager;
    std::vector<engine::Vector3> _routeList; // still to walk
};

} // namespace game
