#pragma once

#include "character/runtime/MoveDecisionBase.h"
#include "engine/math/Vector.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class Character;
class WayPointManager;

// Follows another character around obstacles. Ends when the target is close or has disappeared. Searches for a route
// only every few frames.
class CharacterTraceDecision : public MoveDecisionBase {
public:
    static constexpr float trackLength = 2.5f; // default distance to the target

    // `character` is the owner of this decision. With a length of 0, it approaches the target completely.
    CharacterTraceDecision(Character& character, std::shared_ptr<Character> target, float length,
                           WayPointManager& wayPointManager)
        : _character(character), _target(std::move(target)), _stopLenght(length), _wayPointManager(wayPointManager) {}

    void Initialization() override;
    void Finalization() override { Initialization(); }
    bool Update() override;

private:
    bool IsTargetConnected() const;
    bool IsTargetReached() const;
    bool GoToTarget(); // approaches in a straight line; false if the target is close enough
    bool SearchRoute();
    bool GoToNextPoint(); // false if no point is left
    // Returns false at the end of the route, or when the target is visible. A blocked character skips to the next
    // point.
    bool FollowRoute();

    Character& _character;
    std::shared_ptr<Character> _target;
    std::int32_t _counter = 0; // frames since the last check
    float _stopLenght;
    WayPointManager& _wayPointManager;

    bool _routeSearchFlag = false; // whether the character follows a route
    std::int32_t _routeSearchMapID = 0;
    std::vector<engine::Vector3> _routeList;
    std::size_t _routeIndex = 0;
    engine::Vector3 _routePosition; // position at the last FollowRoute call, to detect a blocked character
    std::int32_t _targetConnectCounter = 0;
};

} // namespace game
