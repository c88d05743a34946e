#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// In-game times of day.
enum class MapDayNightCycleFlag {
    None = 0,
    Dawn = 1,
    Morning = 2,
    Daytime = 4,
    Evening = 8,
    Night = 16,
};

MapDayNightCycleFlag GetTimeOfDay(float hour); // `hour`: 0 to 24

// Settings shared by all maps that use the same scene.
struct MapSettingData {
    void SerializeNames(TableFile& file);
    void SerializeExtent(TableFile& file);
    bool operator==(const MapSettingData&) const = default;

    std::string filename;    // scene file
    std::string minimapName; // empty if there is no minimap
    std::string waypointName;
    engine::Vector3 collisionMin, collisionMax;
    std::int32_t minimapPaddingX = 0, minimapPaddingY = 0;
    std::int32_t dayNightCycleFlags = 0; // MapDayNightCycleFlag: the times of day that have their own scene
};

struct MapData : IdData {
    void Serialize(TableFile& file, std::int32_t version, std::vector<MapSettingData>& settings);

    std::string GetFullPath() const;        // path of the scene
    std::string GetActionEventName() const; // name of this map's action animations in a character's folder

    std::int32_t placeId = 0; // ID in MasterWorldMapData
    std::int32_t nameId = 0;
    std::int32_t warpMapPosId = 0; // destination when leaving a dungeon; 0: not a dungeon
    std::int32_t floor = 0;
    std::int32_t distance = 0; // progress through the dungeon, in percent
    std::int32_t scriptId = 0;
    MapSettingData mapSettingData;
    // Locations of the map's objects: names of separate files, or IDs in the tables for all maps.
    std::string gimmickName, actionEventName, npcName, triggerName, dynamicsName, ambientName;
    std::int32_t mapGimmickId = 0, mapActionEventId = 0, mapNpcId = 0, mapTriggerId = 0, mapDynamicsId = 0,
                 mapAmbientId = 0;
    std::int32_t fieldBGMId = 0;
    std::int32_t battleBGMId = 0;
    std::int32_t intervalId = 0; // interval in which the map is open; 0: always
};

class MasterMapData : public MasterTable<MapData> {
public:
    MasterMapData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<MapData>& rows) override;
};

} // namespace game
