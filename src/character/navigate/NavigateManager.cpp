/*
 * Guides a follower across a series of maps to a goal, with an arrow and, if present, a leading
 * character. SetNavigate() stores the IDs, the goal and the maps, then BeginNavigate() or MapIn()
 * looks up the characters and calls SetRoute() for the current map. The character pointers are
 * dropped between maps, while the IDs, the goal and the follower's auto-run state are kept.
 * Update() makes the leader wait for a follower who falls behind.
 */
#include "character/navigate/NavigateManager.h"

#include "character/navigate/NavigateArrow.h"
#include "character/navigate/NavigateTargetDecision.h"
#include "character/navigate/RouteTableManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "character/runtime/CharacterRideController.h"
#include "data/master/ride/MasterRideCoordinateData.h"
#include "field/map/MapObjectResource.h"
#include "field/map/TriggerManager.h"
#include "field/map/TriggerVolume.h"

#include <utility>

namespace game {
namespace {

// Saves the square root, so a limit compared with the result has to be squared as well: 3 units
// apart gives 9.
float GetSquaredDistance(const Character& a, const Character& b) {
    const engine::Vector3 way = a.GetPosition() - b.GetPosition();
    return Dot(way, way);
}

} // namespace

NavigateManager::NavigateManager(NavigateArrow& navigateArrow, WayPointManager& wayPointManager,
                                 const TriggerManager& triggerManager, const MapObjectResource& mapObjectResource,
                                 const CharacterManager& characterManager)
    : _navigateArrow(navigateArrow),
      _wayPointManager(wayPointManager),
      _triggerManager(triggerManager),
      _mapObjectResource(mapObjectResource),
      _characterManager(characterManager) {}

NavigateManager::~NavigateManager() = default;

bool NavigateManager::IsSharedRide(const Character& character) {
    return character.IsRiding() && !character.rideController->avatar->rideCoordData->IsSingleSeat();
}

// Goals

void NavigateManager::SetNavigateByPosition(std::int32_t leadID, std::int32_t followID, std::int32_t beginMapID,
                                            std::int32_t endMapID, engine::Vector3 goal,
                                            RouteTableManager& routeTableManager) {
    SetNavigate(leadID, followID, {goal}, routeTableManager.GetRoute(beginMapID, endMapID));
}

void NavigateManager::SetNavigateByCharacter(std::int32_t leadID, std::int32_t followID, std::int32_t beginMapID,
                                             std::int32_t endMapID, std::int32_t characterID,
                                             engine::Vector3 goalOffset, RouteTableManager& routeTableManager) {
    SetNavigate(leadID, followID, {goalOffset, characterID, None}, routeTableManager.GetRoute(beginMapID, endMapID));
}

void NavigateManager::SetNavigateByTrigger(std::int32_t leadID, std::int32_t followID, std::int32_t beginMapID,
                                           std::int32_t endMapID, std::int32_t triggerID, engine::Vector3 goalOffset,
                                           RouteTableManager& routeTableManager) {
    SetNavigate(leadID, followID, {goalOffset, None, triggerID}, routeTableManager.GetRoute(beginMapID, endMapID));
}

// Only stores the data and replaces any earlier goal. The arrow and the leader follow with the
// next SetRoute().
void NavigateManager::SetNavigate(std::int32_t leadID, std::int32_t followID, Goal goal,
                                  std::vector<std::int32_t> mapRouteList) {
    _leadCharacterID = leadID;
    _followCharacterID = followID;
    _goal = goal;
    _mapRouteList = std::move(mapRouteList);
    _nowMapIndex = 0;
    _isNavigate = true;
    _isNavigateSuspend = false;
}

// The stored position is an offset if the goal is a character or trigger: a character at (5, 0, 5)
// with offset (0, 0, 2) gives (5, 0, 7). Without a matching character or enabled trigger, the
// stored position is returned alone, which is also how a plain position goal works.
engine::Vector3 NavigateManager::GetGoalPosition() const {
    if (_goal.characterID != None) {
        const std::shared_ptr<Character> character = _characterManager.GetActorById(_goal.characterID);
        return character ? character->GetPosition() + _goal.position : _goal.position;
    }
    for (const MapTriggerData& data : _mapObjectResource.masterTriggerData.records)
        if (data.triggerId == _goal.triggerID && _triggerManager.IsEnabled(data))
            return data.position + _goal.position;
    return _goal.position;
}

// The first enabled warp to that map wins, in the order of the records.
engine::Vector3 NavigateManager::GetWarpPosition(std::int32_t mapID) const {
    for (const MapTriggerData& data : _mapObjectResource.masterTriggerData.records)
        if (data.triggerType == MapTriggerType::Warp && data.warpMapId == mapID && _triggerManager.IsEnabled(data))
            return data.position;
    return {};
}

// Map changes

void NavigateManager::BeginNavigate() {
    // ResetCharacter() ends the navigation itself if it fails, so EndNavigate() is needed here
    // only for a failed SetRoute().
    if (_isNavigate && ResetCharacter() && !SetRoute())
        EndNavigate();
}

// _isNavigate, the IDs, the goal and the map index stay, so BeginNavigate() can resume on the same
// map.
void NavigateManager::SuspendNavigate() {
    if (!_isNavigate)
        return;
    _navigateArrow.SetEnable(false);
    ReleaseCharacters();
}

void NavigateManager::EndNavigate() {
    if (!_isNavigate)
        return;
    _isNavigate = false;
    _navigateArrow.SetEnable(false);
    // Must precede ReleaseCharacters(), which copies this state to _autoRunFlag. The flag is still
    // cleared separately below, because nothing is copied if the follower is already gone.
    if (!Character::IsNullOrDestroy(_followCharacter))
        _followCharacter->isAutoRun = false;
    ReleaseCharacters();
    _autoRunFlag = false;
    _leadCharacterID = _followCharacterID = None;
    _goal = {};
}

void NavigateManager::MapOut() {
    if (_isNavigate)
        ReleaseCharacters();
}

void NavigateManager::MapIn(std::int32_t mapID) {
    if (!_isNavigate)
        return;
    // With the route 10, 20, 30 and the character on 10, entering 20 advances the index, entering
    // 10 again keeps it, and entering 30 ends the navigation.
    if (mapID == GetNextMapID())
        ++_nowMapIndex;
    else if (mapID != GetNowMapID())
        return EndNavigate();
    if (ResetCharacter())
        SetRoute();
}

void NavigateManager::ReleaseCharacters() {
    IsAutoRun(); // saves the follower's auto-run state in _autoRunFlag, for ResetCharacter()
    _leadCharacter.reset();
    _followCharacter.reset();
}

bool NavigateManager::ResetCharacter() {
    for (const std::shared_ptr<Character>& character : _characterManager.characters) {
        if (Character::IsNullOrDestroy(character) || character->isActionEvent || !character->IsUser())
            continue;
        // Two separate checks, so one character can fill both roles if the IDs are equal.
        if (character->NetworkId() == _leadCharacterID)
            _leadCharacter = character;
        if (character->NetworkId() == _followCharacterID)
            _followCharacter = character;
    }
    // The navigation can't go on without the follower. A missing leader is accepted, and then
    // there is just the arrow.
    if (Character::IsNullOrDestroy(_followCharacter)) {
        EndNavigate();
        return false;
    }
    // Restores the state saved before the map change. The exchange uses it up, so that it isn't
    // applied a second time.
    if (!_followCharacter->isAutoRun)
        _followCharacter->isAutoRun = std::exchange(_autoRunFlag, false);
    return true;
}

bool NavigateManager::SetRoute() {
    const std::int32_t nowMapID = GetNowMapID();
    if (nowMapID == None)
        return false;
    // On the last map the target is the goal itself, and before that the warp to the next map.
    const engine::Vector3 target = nowMapID == GetGoalMapID() ? GetGoalPosition() : GetWarpPosition(GetNextMapID());
    _navigateArrow.SetEnable(true);
    SetSoloRouteData(target);
    if (!Character::IsNullOrDestroy(_leadCharacter))
        _leadCharacter->SetPriorityProcess(std::make_shared<NavigateTargetDecision>(*_leadCharacter, _followCharacter,
                                                                                    target, *this, _wayPointManager));
    return true;
}

void NavigateManager::SetSoloRouteData(engine::Vector3 target) {
    _navigateArrow.SetCharacter(_followCharacter);
    _navigateArrow.SetLookPosition(target);
}

// Updates

void NavigateManager::Update() {
    if (!_isNavigate || Character::IsNullOrDestroy(_leadCharacter) || Character::IsNullOrDestroy(_followCharacter))
        return;
    // On a shared ride the distance says nothing about who falls behind, so the follower's
    // auto-run state decides instead.
    const bool isShared = IsSharedRide(*_leadCharacter);
    const float distance = GetSquaredDistance(*_leadCharacter, *_followCharacter);
    const bool isNear =
        isShared ? _followCharacter->isAutoRun : distance < CharacterMoveCalculator::navigateResumeLegnth;
    // Between the two limits neither flag is set, and the leader goes on waiting or walking as
    // before. This keeps it from switching back and forth at a single limit.
    const bool isFar = isShared ? !isNear : distance >= CharacterMoveCalculator::navigateSuspendLegnth;
    if (isFar)
        _isNavigateSuspend = true; // NavigateTargetDecision checks this, and makes the leader wait
    else if (isNear && std::exchange(_isNavigateSuspend, false))
        SetRoute();
}

// Refreshes the saved flag from the follower while there is one. Between maps, when the pointer is
// released, it answers with the last saved state.
bool NavigateManager::IsAutoRun() {
    if (!Character::IsNullOrDestroy(_followCharacter))
        _autoRunFlag = _followCharacter->isAutoRun;
    return _autoRunFlag;
}

} // namespace game
