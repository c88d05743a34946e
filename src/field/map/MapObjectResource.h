#pragma once

#include "data/master/map/MasterMapActionEventData.h"
#include "data/master/map/MasterMapAmbientData.h"
#include "data/master/map/MasterMapDynamicsData.h"
#include "data/master/map/MasterMapGimmickData.h"
#include "data/master/map/MasterMapNpcData.h"
#include "data/master/map/MasterMapTriggerData.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace game {

class DynamicsField;
class IResource;
class MasterDatas;
struct MapData;

// Loads the object tables and the wind of a map. The previous map's tables remain available until Apply is called.
class MapObjectResource {
public:
    void LoadRequest(const MapData& map, const MasterDatas& masterDatas);
    bool IsReady() const;
    void Apply();
    void Destroy(); // removes the wind, and cancels a load that hasn't been applied

    // Returns whether other players' characters can perform actions on this map.
    bool HasActionEventNotify() const;

    MasterMapNpcList masterNpcData;
    MasterMapGimmickList masterGimmickData;
    MasterMapActionEventList masterActionEventData;
    MasterMapTriggerList masterTriggerData;
    MasterMapDynamicsList masterDynamicsData;
    MasterMapAmbientList masterAmbientData;

private:
    struct PendingFile {
        MasterTableBase* table;
        std::shared_ptr<IResource> resource;
    };

    template <class List, class Table>
    void Request(List& list, const Table& table, std::int32_t id, const std::string& name);
    void ApplyWind();

    std::vector<PendingFile> _files;
    std::vector<std::function<void()>> _lists; // each copies the map's rows from a table of all maps
    std::vector<std::shared_ptr<DynamicsField>> _dynamicsFields;
};

} // namespace game
