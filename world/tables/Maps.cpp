/*
 * Builds the maps along the road from the village to the cave, with their gates, sounds, wind,
 * resting spots and warps, and their places on the world map. The list `places` drives both public
 * entry points: `AddMaps` fills the tables for each map, and `AddRoutes` writes the connections
 * between maps to a file. Both treat two maps as neighbours if their IDs differ by exactly one, so
 * the IDs along the road must be consecutive. `SetMiniMap` and `darkHours` are shared with other
 * code.
 */
#include "character/navigate/RouteTableManager.h"
#include "core/const/AnimationGroupConstant.h"
#include "data/master/map/MasterMapActionEventData.h"
#include "data/master/map/MasterMapAmbientData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapDynamicsData.h"
#include "data/master/map/MasterMapPosData.h"
#include "data/master/map/MasterMapTriggerData.h"
#include "data/master/map/MasterWorldMapData.h"
#include "world/tables/Ids.h"
#include "world/tables/MiniMapArea.h"
#include "world/tables/Music.h"
#include "world/tables/Tables.h"
#include "world/tools/Files.h"

#include <cstdlib>
#include <string>

namespace world {
namespace {

using namespace game;

// One map of the road. The name also serves for the waypoints and, with a prefix, for the image of
// the minimap.
struct Place {
    Map map;
    std::string name; // of the scene
    std::int32_t music;
    engine::Vector2 onWorldMap;
};
const std::vector<Place> places = {{Village, "village", VillageMusic, {800, 1150}},
                                   {Meadow, "meadow", MeadowMusic, {960, 930}},
                                   {Forest, "forest", ForestMusic, {1120, 720}},
                                   {Cave, "cave", CaveMusic, {1290, 520}}};

// The road leads north: each map's north gate connects to the south gate of the next one.
constexpr float gate = 28.5f, arrival = 25;

// Adds one direction of a connection; the way back is a second call with the maps exchanged. North
// is towards negative z. From the village to the meadow, the trigger is at z -28.5, and the player
// arrives at z 25, turned by 180 degrees to face along the road.
void AddGate(Tables& tables, Map from, Map to) {
    const bool goesNorth = to > from;
    const engine::Vector3 arrivesAt{0, 0.02f, goesNorth ? arrival : -arrival};
    const float rotation = goesNorth ? 180 : 0;
    Add(*tables.masterMapTriggerData, from,
        {.triggerId = goesNorth ? 1 : 2,
         .volumeType = TriggerVolumeType::CubeAxisY,
         .position = {0, 1, goesNorth ? -gate : gate},
         .radius = {2.5f, 2, 1},
         .triggerType = MapTriggerType::Warp,
         .effectType = MapTriggerEffectType::Warp,
         .warpMapId = to,
         .warpPosition = arrivesAt,
         .warpRotationY = rotation});
}

// Spots by the lake where the player and the partner can sit down.
void AddRest(Tables& tables) {
    using Group = AnimationGroupConstant;
    constexpr std::int32_t rest = 21, leader = 1, partner = 2;
    constexpr engine::Vector3 place{-1.5f, 0.02f, 6};
    // The two action IDs refer to the events that the loop below adds to the same map. The
    // trigger's ID, 21, stays clear of the gates' 1 and 2.
    Add(*tables.masterMapTriggerData, Village,
        {.triggerId = rest,
         .position = place,
         .triggerType = MapTriggerType::CharacterActionEvent,
         .triggerStartType = MapTriggerStartType::Talk,
         .leaderActionId = leader,
         .partnerActionId = partner});
    for (const std::int32_t who : {leader, partner}) {
        // The leader sits at the spot itself and the partner 0.9 to the side, at x -2.4. Start,
        // action and end use the same position, so both stand up where they sat down.
        const engine::Vector3 seat = place - engine::Vector3{who == leader ? 0 : 0.9f, 0, 0};
        Add(*tables.masterMapActionEventData, Village,
            {.actionEventId = who,
             .startPosition = seat,
             .startMotionId = Group::ANIM_COMMON_SIT_START,
             .loopMotionId = Group::ANIM_COMMON_SIT_LOOP,
             .endMotionId = Group::ANIM_COMMON_SIT_END,
             .actionPosition = seat,
             .endPosition = seat,
             .actionGravityFlag = true,
             .notifyOtherUser = true});
    }
}

// Adds an ambient sound around a position. `times` are the `MapDayNightCycleFlag`s at which it plays; -1: always. Those
// of a large area come from all sides, so that they don't move when the player turns the camera.
void AddSound(Tables& tables, Map map, std::int32_t cue, engine::Vector3 position, float radius,
              std::int32_t times = -1) {
    constexpr float largeArea = 30;
    // Numbers the sounds of each map from 31 by counting those already there, which must happen
    // before the new row is added. In the village, the lake is 31 and the birds are 32.
    const std::size_t before = tables.masterMapAmbientData->GetListByMapId(map).size();
    // The inner extent is a fifth of the outer one: 8 for the lake's radius of 40. With that
    // radius the lake ignores panning, while the brook, with 18, keeps its direction.
    Add(*tables.masterMapAmbientData, map,
        {.ambientId = 31 + static_cast<std::int32_t>(before),
         .position = position,
         .cueId = cue,
         .shapeType = AmbientEmitterShapeType::Sphere,
         .minExtent = {radius * 0.2f, 360, 0},
         .maxExtent = {radius, 360, 0},
         .flags = radius > largeArea ? Sound3dEmitterFlag::IgnorePanning : Sound3dEmitterFlag::None,
         .dayNightCycleFlags = times});
}

void AddSounds(Tables& tables) {
    constexpr std::int32_t lake = 8101, wind = 8102, birds = 8111, brook = 8104, drips = 8105, crickets = 8106,
                           leaves = 8107, fire = 8108, windmill = 8109, crystal = 8110;
    using Time = MapDayNightCycleFlag;
    // The two sets don't overlap, so birds and crickets take turns. Dawn still belongs to the
    // crickets, although it isn't one of the `darkHours`.
    const std::int32_t day = Flags(Time::Morning, Time::Daytime), night = darkHours | Flags(Time::Dawn);
    AddSound(tables, Village, lake, {0, 0, 28}, 40);
    AddSound(tables, Village, birds, {0, 8, -8}, 45, day);
    AddSound(tables, Village, crickets, {0, 0, -14}, 35, night);
    AddSound(tables, Village, fire, {9, 1, -11}, 9);
    AddSound(tables, Meadow, wind, {0, 3, 0}, 60);
    AddSound(tables, Meadow, birds, {-4, 8, 6}, 45, day);
    AddSound(tables, Meadow, crickets, {0, 0, 0}, 45, night);
    AddSound(tables, Meadow, brook, {4, 0, -9}, 18);
    AddSound(tables, Meadow, windmill, {-15, 4, -8}, 16);
    constexpr std::int32_t moonbells = 8112;
    AddSound(tables, Meadow, moonbells, {2.5f, 0.5f, 1.5f}, 14); // players search for them by ear
    AddSound(tables, Forest, leaves, {0, 6, 0}, 60);
    AddSound(tables, Forest, birds, {4, 9, 4}, 40, day);
    AddSound(tables, Forest, crickets, {-4, 0, -4}, 45, night);
    AddSound(tables, Cave, drips, {0, 4, 4}, 50);
    AddSound(tables, Cave, crystal, {0, 2, -12}, 20);
}

} // namespace

const std::int32_t darkHours = Flags(MapDayNightCycleFlag::Evening, MapDayNightCycleFlag::Night);

// The image and the bounds must be chosen together, or positions on the minimap would be wrong.
// The area is a square, given by its lowest corner and its size.
void SetMiniMap(MapSettingData& map, const std::string& scene, bool hasExitButton) {
    const auto& [minX, minZ, size] = hasExitButton ? mapBelowButton : wholeMap;
    map.minimapName = "mini_" + scene + (hasExitButton ? belowButton : "");
    map.collisionMin = {minX, -10, minZ};
    map.collisionMax = {minX + size, 30, minZ + size};
}

void AddMaps(Tables& tables) {
    for (const Place& place : places) {
        const std::int32_t number = place.map - Village + 1; // the ID on the world map
        // The cave differs from the others in several ways: its minimap leaves room for the exit
        // button, its warp position is the village, and its wind is weaker.
        const bool isOutside = place.map != Cave;
        MapData& row = Add(
            *tables.masterMapData, place.map,
            {.placeId = number,
             .nameId = place.map,
             .warpMapPosId = isOutside ? 0 : Village,
             .scriptId = place.map,
             .mapSettingData = {.filename = place.name, .waypointName = place.name, .dayNightCycleFlags = darkHours},
             .mapGimmickId = place.map,
             .mapActionEventId = place.map,
             .mapNpcId = place.map,
             .mapTriggerId = place.map,
             .mapDynamicsId = place.map,
             .mapAmbientId = place.map,
             .fieldBGMId = place.music,
             .battleBGMId = BattleMusic});
        SetMiniMap(row.mapSettingData, place.name, !isOutside);
        std::vector<std::int32_t> next;
        for (const Place& other : places)
            if (std::abs(other.map - place.map) == 1) {
                // The world map uses its own numbers from 1 instead of map IDs. The meadow, 2,
                // gets 1 and 3 as neighbours, and the village only 2.
                next.push_back(other.map - Village + 1);
                AddGate(tables, place.map, other.map);
            }
        Add(*tables.masterWorldMapData, number,
            {.nameId = place.map, .uv = place.onWorldMap, .baseMapId = place.map, .nextMapIds = next});
        // The direction has length 1, as 0.64 + 0.36 = 1, so the strength alone sets the force.
        Add(*tables.masterMapDynamicsData, place.map,
            {.dynamicsId = 1, .direction = {0.8f, 0, 0.6f}, .strength = isOutside ? 6.f : 1.f});

        // Arrival points of the courier's warps: the village square, or the map's south gate.
        const bool isVillage = place.map == Village;
        Add(*tables.masterMapPosData, place.map,
            {.warpMapId = place.map,
             .warpPosition = {0, 0.02f, isVillage ? -2 : arrival},
             .warpRotationY = isVillage ? 0.f : 180.f});
        // Offers a warp from each map to the other three. The IDs are those of the arrival points
        // above, which are stored by map.
        for (const Place& other : places)
            if (other.map != place.map)
                Add(*tables.masterWarpData, place.map, {.warpMapPosId = other.map});
    }
    for (const Map map : {Settings, Stage}) // preview maps for settings and appearance
        Add(*tables.masterMapData, map, {.mapSettingData = {.filename = "glade"}});
    AddRest(tables);
    AddSounds(tables);
}

// The loops visit each pair of neighbours in both orders, so every connection can be used both
// ways. All cost the same, which makes the cheapest route the one with the fewest maps: three
// steps from the village to the cave.
void AddRoutes(Files& files) {
    RouteTableManager routes;
    for (const Place& place : places)
        for (const Place& other : places)
            if (std::abs(other.map - place.map) == 1)
                Add(routes, place.map, {.cost = 1, .nextMapID = other.map});
    files.Add("system/route/worldmap.bin/routes.bytes", routes.SaveBinary());
}

} // namespace world
