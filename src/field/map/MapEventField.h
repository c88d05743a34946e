#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>

namespace game {

class Character;
class MapActionPoint;
struct FishingData;
struct MapActionEventData;
struct MiningData;

// The field scene's interface for triggers and action points.
class MapEventField {
public:
    virtual ~MapEventField() = default;

    // Warps to another map once the server has accepted it.
    virtual void MapChangeForEvent(std::int32_t mapId, engine::Vector3 position, float rotationY) = 0;
    virtual void MapChangeForHousingRoom(std::int32_t characterId, std::int32_t roomId, std::int32_t portalId) = 0;
    virtual void MapChangeForGroupBattleEnter() = 0;

    // Starts a character's action, with or without an action point.
    virtual void SetCharacterActionEvent(const std::shared_ptr<Character>& character, const MapActionEventData& data,
                                         const std::shared_ptr<MapActionPoint>& actionPoint) = 0;
    // Suspends walking while the player's characters perform the action.
    virtual void TransitionActionEvent(std::int32_t actionPointId, const MapActionEventData& data) = 0;
    virtual void TransitionActorMode(const std::shared_ptr<Character>& actor) = 0; // runs the actor's script
    virtual void TransitionFishingMode(const FishingData& data) = 0;
    virtual void TransitionMiningMode(const std::shared_ptr<MapActionPoint>& actionPoint, const MiningData& data) = 0;
    virtual void TransitionTreasureHuntReward(const std::shared_ptr<MapActionPoint>& actionPoint) = 0;
};

} // namespace game
