#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class Character;
class CharacterManager;
class MapObjectResource;
class NavigateArrow;
class RouteTableManager;
class TriggerManager;
class WayPointManager;

// Guides the player to a position, character or trigger, which may be several maps away. One character, the leader,
// walks ahead, and waits when the follower, which the player controls, falls behind. To use it, set the goal and call
// BeginNavigate; then call the functions for map changes, and Update while the player's character moves.
//
// Characters are referenced by ID, because each map creates them again.
class NavigateManager {
public:
    // All arguments must outlive this object.
    NavigateManager(NavigateArrow& navigateArrow, WayPointManager& wayPointManager,
                    const TriggerManager& triggerManager, const MapObjectResource& mapObjectResource,
                    const CharacterManager& characterManager);
    ~NavigateManager();

    // The goal is in the last map. `goalOffset` is relative to the character or trigger.
    void SetNavigateByPosition(std::int32_t leadID, std::int32_t followID, std::int32_t beginMapID,
                               std::int32_t endMapID, engine::Vector3 goal, RouteTableManager& routeTableManager);
    void SetNavigateByCharacter(std::int32_t leadID, std::int32_t followID, std::int32_t beginMapID,
                                std::int32_t endMapID, std::int32_t characterID, engine::Vector3 goalOffset,
                                RouteTableManager& routeTableManager);
    void SetNavigateByTrigger(std::int32_t leadID, std::int32_t followID, std::int32_t beginMapID,
                              std::int32_t endMapID, std::int32_t triggerID, engine::Vector3 goalOffset,
                              RouteTableManager& routeTableManager);
    void BeginNavigate();   // also resumes after a suspension
    void SuspendNavigate(); // during a battle or cutscene
    void EndNavigate();

    void MapOut();
    void MapIn(std::int32_t mapID); // stops the navigation if the map isn't on the route
    void Update();

    bool IsNavigate() const { return _isNavigate; }
    bool IsNavigateSuspend() const { return _isNavigateSuspend; } // the guiding character waits for the player
    bool IsAutoRun(); // whether the player's character follows automatically
    bool IsCurrentMapRouteValid() const { return _isNavigate && GetNowMapID() != None; }
    // Returns -1 if there is no such map.
    std::int32_t GetNowMapID() const { return GetMapID(_nowMapIndex); }
    std::int32_t GetNextMapID() const { return GetMapID(_nowMapIndex + 1); }
    std::int32_t GetGoalMapID() const { return _mapRouteList.empty() ? None : _mapRouteList.back(); }
    const std::shared_ptr<Character>& GetLeadCharacter() const { return _leadCharacter; } // may be null

    void SetSoloRouteData(engine::Vector3 target);        // sets the target of the arrow
    static bool IsSharedRide(const Character& character); // whether its mount has several seats

private:
    static constexpr std::int32_t None = -1;

    struct Goal {
        engine::Vector3 position; // offset, if the target is a character or trigger
        std::int32_t characterID = None, triggerID = None;
    };

    void SetNavigate(std::int32_t leadID, std::int32_t followID, Goal goal, std::vector<std::int32_t> mapRouteList);
    std::int32_t GetMapID(std::size_t index) const {
        return index < _mapRouteList.size() ? _mapRouteList[index] : None;
    }
    bool ResetCharacter();
    bool SetRoute();
    engine::Vector3 GetGoalPosition() const;
    engine::Vector3 GetWarpPosition(std::int32_t mapID) const; // position of the exit to that map
    void ReleaseCharacters();

    NavigateArrow& _navigateArrow;
    WayPointManager& _wayPointManager;
    const TriggerManager& _triggerManager;
    const MapObjectResource& _mapObjectResource;
    const CharacterManager& _characterManager;

    bool _isNavigate = false, _isNavigateSuspend = false;
    std::int32_t _leadCharacterID = None, _followCharacterID = None;
    std::shared_ptr<Character> _leadCharacter, _followCharacter; // null during a map change
    bool _autoRunFlag = false; // the follower's auto-run state, which is restored after a map change
    Goal _goal;
    std::vector<std::int32_t> _mapRouteList; // from the first map to the last
    std::size_t _nowMapIndex = 0;
};

} // namespace game
