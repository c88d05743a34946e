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

// What the things on a map ask of the field scene, when the player uses or enters them.
class MapEventField {
public:
    virtual ~MapEventField() = default;

    // To another map, as soon as the server agrees.
    virtual void MapChangeForEvent(std::int32_t mapId, engine::Vector3 position, float rotationY) = 0;
    virtual void MapChangeForHousingRoom(std::int32_t characterId, std::int32_t roomId, std::int32_t portalId) = 0;
    virtual void MapChangeForGroupBattleEnter() = 0;

    // Makes a character act at a place: at an action point, or at none.
    virtual void SetCharacterActionEvent(const std::shared_ptr<Character>& character, const MapActionEventData& data,
                                         const std::shared_ptr<MapActionPoint>& actionPoint) = 0;
    // The field waits while the player's characters act there.
    virtual void TransitionActionEvent(std::int32_t actionPointId, const MapActionEventData& data) = 0;
    virtual void TransitionActorMode(const std::shared_ptr<Character>& actor) = 0; // plays the actor's script
    virtual void TransitionFishingMode(const FishingData& data) = 0;
    virtual void TransitionMiningMode(const std::shared_ptr<MapActionPoint>& actionPoint, const MiningData& data) = 0;
    virtual void TransitionTreasureHuntReward(const std::shared_ptr<MapActionPoint>& actionPoint) = 0;
};

} // namespace game
