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

// Follows somebody, around what is in the way. It ends where the other is near or gone. It looks for the way only now
// and then.
class CharacterTraceDecision : public MoveDecisionBase {
public:
    static constexpr float trackLength = 2.5f; // how near one follows

    // The character is the one that gets the decision. For a length of 0 it goes up to the target.
    CharacterTraceDecision(Character& character, std::shared_ptr<Character> target, float length,
                           WayPointManager& wayPointManager)
        : _character(character), _target(std::move(target)), _stopLenght(length), _wayPointManager(wayPointManager) {}

    void Initialization() override;
    void Finalization() override { Initialization(); }
    bool Update() override;

private:
    bool IsTargetConnected() const;
    bool IsTargetReached() const;
    bool GoToTarget(); // straight; false when it is near enough
    bool SearchRoute();
    bool GoToNextPoint(); // false when there is none left
    // False at the route's end, or when the target can be seen. A character that is held up goes on to the next point.
    bool FollowRoute();

    Character& _character;
    std::shared_ptr<Character> _target;
    std::int32_t _counter = 0; // frames since it last looked
    float _stopLenght;
    WayPointManager& _wayPointManager;

    bool _routeSearchFlag = false; // it follows a route
    std::int32_t _routeSearchMapID = 0;
    std::vector<engine::Vector3> _routeList;
    std::size_t _routeIndex = 0;
    engine::Vector3 _routePosition; // where it was when it last looked
    std::int32_t _targetConnectCounter = 0;
};

} // namespace game
