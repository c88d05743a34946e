/*
 * Loads the map table, whose row layout depends on the file version, and derives times of day and
 * asset names. Before version 4 each row carries its own settings, split into names and extent at
 * two places in the row. From version 4 the settings sit in a pool that is local to one Serialize
 * call, and each row still holds a complete MapSettingData.
 */
#include "data/master/map/MasterMapData.h"

#include "core/const/GameConstant.h"

namespace game {

// Night wraps around midnight, so it is tested first; each later test relies on the earlier ones
// having failed. Lower bounds are inclusive: 3 is Dawn, 16 is Evening and 18 is Night.
MapDayNightCycleFlag GetTimeOfDay(float hour) {
    return hour < 3 || hour >= 18 ? MapDayNightCycleFlag::Night
           : hour < 6             ? MapDayNightCycleFlag::Dawn
           : hour < 9             ? MapDayNightCycleFlag::Morning
           : hour < 16            ? MapDayNightCycleFlag::Daytime
                                  : MapDayNightCycleFlag::Evening;
}

MasterMapData::MasterMapData() : MasterTable(5) {}

void MapSettingData::SerializeNames(TableFile& file) {
    file.Utf8(filename);
    file.Utf8(minimapName);
    file.Utf8(waypointName);
}

void MapSettingData::SerializeExtent(TableFile& file) {
    file.Vec3(collisionMin);
    file.Vec3(collisionMax);
    file.Short(minimapPaddingX);
    file.Short(minimapPaddingY);
    file.Byte(dayNightCycleFlags);
}

void MapData::Serialize(TableFile& file, std::int32_t version, std::vector<MapSettingData>& settings) {
    for (std::int32_t* value : {&id, &placeId, &nameId, &warpMapPosId})
        file.Int(*value);
    file.Short(floor);
    if (version >= 2)
        file.Short(distance);
    if (version < 4)
        mapSettingData.SerializeNames(file);
    file.Int(scriptId);
    // Rows refer to the pool through a 16-bit value, which limits how many different settings a
    // file can address.
    if (version >= 4)
        file.Pooled<std::uint16_t>(settings, mapSettingData);
    // Version 5 replaces the names of the object files with IDs, so a row has one set filled and
    // the other left at its defaults.
    if (version >= 5) {
        for (std::int32_t* objects :
             {&mapGimmickId, &mapActionEventId, &mapNpcId, &mapTriggerId, &mapDynamicsId, &mapAmbientId})
            file.Int(*objects);
    } else {
        for (std::string* objects : {&gimmickName, &actionEventName, &npcName, &triggerName, &dynamicsName})
            file.Utf8(*objects);
        if (version >= 3)
            file.Utf8(ambientName);
    }
    if (version < 4)
        mapSettingData.SerializeExtent(file);
    file.Short(fieldBGMId);
    file.Short(battleBGMId);
    if (version >= 4)
        file.Int(intervalId);
}

std::string MapData::GetFullPath() const {
    return std::string(GameConstant::AssetMapModelPath).append(mapSettingData.filename);
}

// An ID of 0 means that the row comes from a file before version 5 or has no ID, and the stored
// name is used. An ID of 12 gives "map_12_action".
std::string MapData::GetActionEventName() const {
    return mapActionEventId == 0 ? actionEventName : "map_" + std::to_string(mapActionEventId) + "_action";
}

void MasterMapData::Serialize(TableFile& file, std::int32_t version, std::vector<MapData>& rows) {
    std::vector<MapSettingData> settings;
    const auto list = [&] { file.IntList(rows, [&](MapData& row) { row.Serialize(file, version, settings); }); };
    if (version < 4)
        return list();
    // Pool entries hold names and extent back to back, unlike the older rows, where other fields
    // lie between them.
    const auto setting = [&](MapSettingData& value) {
        value.SerializeNames(file);
        value.SerializeExtent(file);
    };
    file.Pool(settings, setting, list);
}

} // namespace game
