#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

// Times of the game's day.
enum class MapDayNightCycleFlag {
    None = 0,
    Dawn = 1,
    Morning = 2,
    Daytime = 4,
    Evening = 8,
    Night = 16,
};

MapDayNightCycleFlag GetTimeOfDay(float hour); // from 0 to 24

// What maps that show the same scene have in common.
struct MapSettingData {
    void SerializeNames(TableFile& file);
    void SerializeExtent(TableFile& file);
    bool operator==(const MapSettingData&) const = default;

    std::string filename;    // of the scene
    std::string minimapName; // empty: it has no mini map
    std::string waypointName;
    engine::Vector3 collisionMin, collisionMax;
    std::int32_t minimapPaddingX = 0, minimapPaddingY = 0;
    std::int32_t dayNightCycleFlags = 0; // MapDayNightCycleFlag: for which times there is a scene of its own
};

struct MapData : IdData {
    void Serialize(TableFile& file, std::int32_t version, std::vector<MapSettingData>& settings);

    std::string GetFullPath() const;        // of the scene
    std::string GetActionEventName() const; // what a character's folder calls the motions of this map's actions

    std::int32_t placeId = 0; // ID in MasterWorldMapData
    std::int32_t nameId = 0;
    std::int32_t warpMapPosId = 0; // where the exit of a dungeon leads; 0: this is none
    std::int32_t floor = 0;
    std::int32_t distance = 0; // how far into the dungeon it is, in percent
    std::int32_t scriptId = 0;
    MapSettingData mapSettingData;
    // Where its objects are: in the files of these names, or under these ids in the tables of all maps.
    std::string gimmickName, actionEventName, npcName, triggerName, dynamicsName, ambientName;
    std::int32_t mapGimmickId = 0, mapActionEventId = 0, mapNpcId = 0, mapTriggerId = 0, mapDynamicsId = 0,
                 mapAmbientId = 0;
    std::int32_t fieldBGMId = 0;
    std::int32_t battleBGMId = 0;
    std::int32_t intervalId = 0; // when it is open; 0: always
};

class MasterMapData : public MasterTable<MapData> {
public:
    MasterMapData();

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<MapData>& rows) override;
};

} // namespace game
