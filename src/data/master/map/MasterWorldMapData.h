#pragma once

#include "data/master/MasterTable.h"

namespace game {

// A place on the map of the world; several field maps may belong to it.
struct WorldMapData : IdData {
    void Serialize(TableFile& file, std::int32_t version) {
        file.Int(id);
        file.Int(nameId);
        file.Short(uv.x);
        file.Short(uv.y);
        if (version >= 2) {
            file.Int(baseMapId);
            file.ByteList(nextMapIds, [&](std::int32_t& place) { file.Byte(place); });
        } else {
            file.FixedList(nextMapIds, 5, [&](std::int32_t& place) { file.Int(place); });
        }
    }

    std::int32_t nameId = 0;
    engine::Vector2 uv;                   // where it stands on the picture, in pixels
    std::int32_t baseMapId = 0;           // where a journey to it leads; 0: where the current map offers one to
    std::vector<std::int32_t> nextMapIds; // the places that a way leads to, until the first 0
};

class MasterWorldMapData : public MasterTable<WorldMapData> {
public:
    MasterWorldMapData();
};

} // namespace game
