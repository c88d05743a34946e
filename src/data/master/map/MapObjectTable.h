#pragma once

#include "data/master/MasterTable.h"

namespace game {

// What stands in the maps, one kind in each table. MapData says for each kind where a map has it: under an id in the
// table of all maps, or in a file of its own, which becomes a list. Both have the same rows; the id is the map's, and 0
// in a list.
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

// The objects of one map, found by the number that they have in it.
template <class Row, std::int32_t Row::*Key>
class MapObjectList : public MasterTable<Row> {
public:
    const Row* GetById(std::int32_t id) const { return FindRow(this->records, Key, id); }

protected:
    MapObjectList() : MasterTable<Row>(Row::NewestVersion) {}
};

} // namespace game
