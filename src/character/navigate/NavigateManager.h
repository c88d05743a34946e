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

// Leads the player to a place, to somebody or to a trigger, which may be several maps away. One character, the lead,
// walks ahead and waits when the other, whom the player controls, falls behind. Set the goal and begin; then tell it
// which maps the player leaves and enters, and update it while the player walks.
//
// Characters are named by their ids, since they come anew with each map.
class NavigateManager {
public:
    // What it is given outlives it.
    NavigateManager(NavigateArrow& navigateArrow, WayPointManager& wayPointManager,
                    const TriggerManager& triggerManager, const MapObjectResource& mapObjectResource,
                    const CharacterManager& characterManager);
    ~NavigateManager();

    // The goal is in the last map. `goalOffset` is the way to it from the character or trigger.
    void SetNavigateByPosition(std::int32_t leadID, std::int32_t followID, std::int32_t beginMapID,
                               std::int32_t endMapID, engine::Vector3 goal, RouteTableManager& routeTableManager);
    void SetNavigateByCharacter(std::int32_t leadID, std::int32_t followID, std::int32_t beginMapID,
                                std::int32_t endMapID, std::int32_t characterID, engine::Vector3 goalOffset,
                                RouteTableManager& routeTableManager);
    void SetNavigateByTrigger(std::int32_t leadID, std::int32_t followID, std::int32_t beginMapID,
                              std::int32_t endMapID, std::int32_t triggerID, engine::Vector3 goalOffset,
                              RouteTableManager& routeTableManager);
    void BeginNavigate();   // also after a suspension
    void SuspendNavigate(); // for a battle or a scene
    void EndNavigate();

    void MapOut();
    void MapIn(std::int32_t mapID); // ends it in a map that isn't on the way
    void Update();

    bool IsNavigate() const { return _isNavigate; }
    bool IsNavigateSuspend() const { return _isNavigateSuspend; } // the lead waits
    bool IsAutoRun();                                             // the player follows without a touch
    bool IsCurrentMapRouteValid() const { return _isNavigate && GetNowMapID() != None; }
    // -1 when there is none.
    std::int32_t GetNowMapID() const { return GetMapID(_nowMapIndex); }
    std::int32_t GetNextMapID() const { return GetMapID(_nowMapIndex + 1); }
    std::int32_t GetGoalMapID() const { return _mapRouteList.empty() ? None : _mapRouteList.back(); }
    const std::shared_ptr<Character>& GetLeadCharacter() const { return _leadCharacter; } // may be null

    void SetSoloRouteData(engine::Vector3 target);        // what the arrow points to
    static bool IsSharedRide(const Character& character); // it rides what has more than one seat

private:
    static constexpr std::int32_t None = -1;

    struct Goal {
        engine::Vector3 position; // for a character or trigger, the way from there
        std::int32_t characterID = None, triggerID = None;
    };

    void SetNavigate(std::int32_t leadID, std::int32_t followID, Goal goal, std::vector<std::int32_t> mapRouteList);
    std::int32_t GetMapID(std::size_t index) const {
        return index < _mapRouteList.size() ? _mapRouteList[index] : None;
    }
    bool ResetCharacter();
    bool SetRoute();
    engine::Vector3 GetGoalPosition() const;
    engine::Vector3 GetWarpPosition(std::int32_t mapID) const; // of the way out to that map
    void ReleaseCharacters();

    NavigateArrow& _navigateArrow;
    WayPointManager& _wayPointManager;
    const TriggerManager& _triggerManager;
    const MapObjectResource& _mapObjectResource;
    const CharacterManager& _characterManager;

    bool _isNavigate = false, _isNavigateSuspend = false;
    std::int32_t _leadCharacterID = None, _followCharacterID = None;
    std::shared_ptr<Character> _leadCharacter, _followCharacter; // null while the player changes maps
    bool _autoRunFlag = false; // whether the follower ran by itself, for when it is back
    Goal _goal;
    std::vector<std::int32_t> _mapRouteList; // from the first map to the last
    std::size_t _nowMapIndex = 0;
};

} // namespace game
