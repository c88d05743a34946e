#pragma once

#include "character/runtime/MoveDecisionBase.h"
#include "engine/math/Vector.h"

#include <memory>
#include <vector>

namespace game {

class Character;
class NavigateManager;
class WayPointManager;

// Leads another character to a position on the map, while the manager is navigating.
class NavigateTargetDecision : public MoveDecisionBase {
public:
    // `character` is the owner of this decision, and leads `target`.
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
    std::vector<engine::Vector3> _routeList; // remaining points
};

} // namespace game
