/*
 * Fills a map's object tables in two stages and sets up its wind. LoadRequest queues a row copy or
 * a file load for each table, IsReady reports when the files have arrived, and Apply then replaces
 * the contents of the tables and creates the wind. Destroy drops whatever is still queued, so it
 * must not run between a LoadRequest and the Apply that belongs to it.
 */
#include "field/map/MapObjectResource.h"

#include "core/resource/ResourceManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapData.h"
#include "platform/dynamics/DynamicsField.h"
#include "platform/dynamics/DynamicsFieldManager.h"

#include <algorithm>
#include <array>
#include <utility>

namespace game {

void MapObjectResource::LoadRequest(const MapData& map, const MasterDatas& masterDatas) {
    Request(masterNpcData, *masterDatas.masterMapNpcData, map.mapNpcId, map.npcName);
    Request(masterGimmickData, *masterDatas.masterMapGimmickData, map.mapGimmickId, map.gimmickName);
    Request(masterActionEventData, *masterDatas.masterMapActionEventData, map.mapActionEventId, map.actionEventName);
    Request(masterTriggerData, *masterDatas.masterMapTriggerData, map.mapTriggerId, map.triggerName);
    Request(masterDynamicsData, *masterDatas.masterMapDynamicsData, map.mapDynamicsId, map.dynamicsName);
    Request(masterAmbientData, *masterDatas.masterMapAmbientData, map.mapAmbientId, map.ambientName);
}

template <class List, class Table>
void MapObjectResource::Request(List& list, const Table& table, std::int32_t id, const std::string& name) {
    // A nonzero ID takes precedence over the name. With ID 0 and the name "town",
    // "system/town.bin" is loaded; with ID 0 and no name, nothing is queued and the table is empty
    // after Apply.
    if (id != 0)
        _lists.push_back([&list, rows = table.GetListByMapId(id)] { list.records.assign(rows.begin(), rows.end()); });
    else if (!name.empty())
        _files.push_back({&list, ResourceManager::Load("system/" + name + ".bin")});
}

// Row copies need no waiting, so a map without files is ready at once.
bool MapObjectResource::IsReady() const {
    return std::ranges::all_of(_files, [](const PendingFile& file) { return file.resource->IsReady(); });
}

void MapObjectResource::Apply() {
    const std::array<MasterTableBase*, 6> tables{&masterNpcData,     &masterGimmickData,  &masterActionEventData,
                                                 &masterTriggerData, &masterDynamicsData, &masterAmbientData};
    // Every table is emptied first, because one for which nothing was queued would otherwise keep
    // the rows of the previous map.
    for (MasterTableBase* table : tables)
        table->Unload();
    for (const auto& copyRows : std::exchange(_lists, {}))
        copyRows();
    for (const PendingFile& file : std::exchange(_files, {})) {
        // The file is unloaded only after the table has read it.
        file.table->Load(file.resource->GetResource().get());
        ResourceManager::UnloadImmidiate(file.resource);
    }
    ApplyWind();
}

void MapObjectResource::ApplyWind() {
    // Row 0 describes the global wind and each further row a local field, so three rows give one
    // global wind and two fields. Without rows, the global wind gets a default direction and
    // strength.
    const std::vector<MapDynamicsData>& winds = masterDynamicsData.records;
    DynamicsWindField& global = DynamicsFieldManager::GetGlobalWind();
    global.SetDirection(winds.empty() ? engine::Vector3{1, 0, 0} : winds[0].direction);
    global.SetStrength(winds.empty() ? 10 : winds[0].strength);
    for (std::size_t i = 1; i < winds.size(); ++i) {
        auto wind = std::make_shared<DynamicsWindField>();
        wind->SetMaxDistanceEnabled(true);
        wind->SetMaxDistance(winds[i].maxDistance);
        wind->SetDirection(winds[i].direction);
        wind->SetPosition(winds[i].position);
        wind->SetStrength(winds[i].strength);
        DynamicsFieldManager::AddField(wind);
        // Kept so that Destroy can remove exactly the fields added here.
        _dynamicsFields.push_back(std::move(wind));
    }
}

// Leaves the tables and the global wind's settings alone; the next Apply overwrites both.
void MapObjectResource::Destroy() {
    for (const auto& wind : std::exchange(_dynamicsFields, {}))
        DynamicsFieldManager::RemoveField(*wind);
    for (const PendingFile& file : std::exchange(_files, {}))
        ResourceManager::UnloadImmidiate(file.resource);
    _lists.clear();
}

bool MapObjectResource::HasActionEventNotify() const {
    return std::ranges::any_of(masterActionEventData.records, &MapActionEventData::notifyOtherUser);
}

} // namespace game
