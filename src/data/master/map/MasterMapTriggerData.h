/*
 * Describes the trigger areas of maps and their tables. A row combines a volume, a way to start
 * and a kind of event; the remaining fields are parameters, and which of them matter depends on
 * the event.
 */
#pragma once

#include "core/const/CharacterTypes.h"
#include "data/master/map/MapObjectTable.h"

namespace game {

// Serialized as a byte, so new values must fit in one, and existing ones must keep their numbers.
enum class TriggerVolumeType {
    Cube = 0,
    Sphere = 1,
    Cylinder = 2,
    CubeAxisY = 100,
    Capsule = 101,
};

enum class MapTriggerType {
    None = 0,
    Warp = 1,
    Quest = 2,
    Map = 3,
    Actor = 4,
    Matching = 5,
    CharacterActionEvent = 6,
    Ambient = 7,
    HousingWarp = 8,
    PartyMatching = 9,
    ActionPoint = 10,
    GroupBattleWarp = 11,
    Activation = 12,
};

enum class MapTriggerStartType {
    Approach = 0,
    Talk = 1,
};

enum class MapTriggerEffectType {
    None = 0,
    Warp = 1,
    Matching = 2,
    Warp2 = 3,
};

// An area that triggers an event.
struct MapTriggerData : IdData {
    // Serialize ignores the version while there is only one layout; a new field needs a higher
    // number here and a version test there.
    static constexpr std::int32_t NewestVersion = 1;
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t triggerId = 0;
    TriggerVolumeType volumeType{};
    engine::Vector3 position; // centre of the area
    engine::Vector3 radius;
    float rotationY = 0;
    MapTriggerType triggerType{};
    // The default is Approach, as this enum has no None value.
    MapTriggerStartType triggerStartType{};
    MiniMapIconType iconType{};
    MapTriggerEffectType effectType{};
    std::int32_t warpMapId = 0; // destination of a warp
    engine::Vector3 warpPosition;
    float warpRotationY = 0;
    std::int32_t questId = 0;
    std::int32_t actorId = 0;                             // actor ID, or action ID for CharacterActionEvent
    std::int32_t leaderActionId = 0, partnerActionId = 0; // MapActionEventData::actionEventId
};

class MasterMapTriggerData : public MapObjectTable<MapTriggerData> {};
class MasterMapTriggerList : public MapObjectList<MapTriggerData, &MapTriggerData::triggerId> {};

} // namespace game
