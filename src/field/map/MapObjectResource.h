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

// What stands on the field's map, and its wind. Those of the last map stay until Apply.
class MapObjectResource {
public:
    void LoadRequest(const MapData& map, const MasterDatas& masterDatas);
    bool IsReady() const;
    void Apply();
    void Destroy(); // the wind, and what is still to be applied

    // Whether other players' characters act at places of this map.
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
    std::vector<std::function<void()>> _lists; // each copies rows of a table of all maps
    std::vector<std::shared_ptr<DynamicsField>> _dynamicsFields;
};

} // namespace game
