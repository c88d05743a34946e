#pragma once

#include "data/master/MasterTable.h"

namespace game {

// A table of one kind of objects in maps. MapData determines where a map's objects of each kind are stored: in the
// table for all maps, or in a separate file, which is loaded as a MapObjectList. Both have the same row type. A row's
// ID is that of the map, or 0 in a MapObjectList.
template <class Row>
class MapObjectTable : public MasterTable<Row> {
public:
    std::span<const Row> GetListByMapId(std::int32_t mapId) const { return this->GetListById(mapId); }

protected:
    MapObjectTable() : MasterTable<Row>(1) {}

private:
    void Serialize(TableFile& file, std::int32_t /*version*/, std::vector<Row>& rows) override {
        file.IntList(rows, [&](Row& row) {
            file.Int(row.id);
            row.Serialize(file, Row::NewestVersion);
        });
    }
};

// The objects of a single map. `Key` is the member that contains the object's ID in that map.
template <class Row, std::int32_t Row::*Key>
class MapObjectList : public MasterTable<Row> {
public:
    const Row* GetById(std::int32_t id) const { return FindRow(this->records, Key, id); }

protected:
    MapObjectList() : MasterTable<Row>(Row::NewestVersion) {}
};

} // namespace game
