#include "character/navigate/RouteTableManager.h"
#include "character/navigate/WayPointManager.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/map/MasterMapPosData.h"
#include "data/master/map/MasterMapTriggerData.h"
#include "data/master/map/MasterWorldMapData.h"
#include "world/tables/Tables.h"
#include "world/tools/Files.h"

#include <array>
#include <string>

namespace world {
namespace {

using namespace game;

struct Place {
    std::int32_t id; // of the map, of its place on the world's map and, in place_name.txt, of its name
    const char* name;
    engine::Vector2 onWorldMap;
    std::int32_t music;
};
constexpr std::array places{Place{121, "village", {310, 420}, 1001}, Place{122, "meadow", {520, 360}, 1002},
                            Place{123, "forest", {720, 290}, 1003}, Place{124, "cave", {900, 200}, 1004}};

// Where a map's path leaves it, and where one arrives who comes by it. The cave's other end is closed.
struct End {
    engine::Vector3 gate, arrival;
    float rotation; // of who arrives
};
constexpr End toNext{{0, 1, 38}, {0, 0.02f, 33}, 180}, toPrevious{{0, 1, -38}, {0, 0.02f, -33}, 0};

constexpr std::int32_t GetArrival(std::int32_t map, bool fromNext) { return map * 10 + (fromNext ? 2 : 1); }

void AddWay(MasterDatas& tables, std::int32_t from, std::int32_t to) {
    const bool isForward = to > from;
    const End &end = isForward ? toNext : toPrevious, &arrival = isForward ? toPrevious : toNext;
    Add(*tables.masterMapTriggerData, from,
        {.triggerId = isForward ? 1 : 2,
         .volumeType = TriggerVolumeType::CubeAxisY,
         .position = end.gate,
         .radius = {3, 2, 1},
         .triggerType = MapTriggerType::Warp,
         .effectType = MapTriggerEffectType::Warp,
         .warpMapId = to,
         .warpPosition = arrival.arrival,
         .warpRotationY = arrival.rotation});
    Add(*tables.masterMapPosData, GetArrival(to, !isForward),
        {.warpMapId = to, .warpPosition = arrival.arrival, .warpRotationY = arrival.rotation});
}

} // namespace

void AddMaps(MasterDatas& tables) {
    for (const Place& place : places) {
        const std::string name = place.name;
        Add(*tables.masterMapData, place.id,
            {.placeId = place.id,
             .nameId = place.id,
             .scriptId = place.id,
             .mapSettingData =
                 {.filename = name, .waypointName = name, .collisionMin = {-45, -5, -45}, .collisionMax = {45, 15, 45}},
             .mapGimmickId = place.id,
             .mapActionEventId = place.id,
             .mapNpcId = place.id,
             .mapTriggerId = place.id,
             .mapDynamicsId = place.id,
             .mapAmbientId = place.id,
             .fieldBGMId = place.music,
             .battleBGMId = 1101});
        std::vector<std::int32_t> next;
        for (const std::int32_t id : {place.id - 1, place.id + 1})
            if (id >= places.front().id && id <= places.back().id) {
                next.push_back(id);
                AddWay(tables, place.id, id);
            }
        Add(*tables.masterWorldMapData, place.id, {.nameId = place.id, .uv = place.onWorldMap, .nextMapIds = next});
    }
}

void AddRoutes(Files& files) {
    RouteTableManager routes;
    for (std::size_t i = 1; i < places.size(); ++i) {
        Add(routes, places[i - 1].id, {.cost = 1, .nextMapID = places[i].id});
        Add(routes, places[i].id, {.cost = 1, .nextMapID = places[i - 1].id});
    }
    files.Add("system/route/worldmap.bin/worldmap.bytes", routes.SaveBinary());

    // Along the path from end to end.
    WayPointManager points;
    for (std::int32_t i = 0; i <= 8; ++i) {
        WayPoint& point = points.records.emplace_back();
        point.position = {0, 0.02f, -32 + 8 * static_cast<float>(i)};
        for (const std::int32_t next : {i - 1, i + 1})
            if (next >= 0 && next <= 8)
                point.child.push_back(next);
    }
    for (const Place& place : places)
        files.Add(std::string("system/waypoint/") + place.name + ".bin/waypoint.bytes", points.SaveBinary());
}

} // namespace world
