#pragma once

#include "data/master/MasterTable.h"

namespace game {

// A location on the world map, which can comprise several field maps.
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
    engine::Vector2 uv;                   // position on the map image, in pixels
    std::int32_t baseMapId = 0;           // map to warp to; 0: use the warps that the current map offers
    std::vector<std::int32_t> nextMapIds; // connected locations; a 0 ends the list
};

class MasterWorldMapData : public MasterTable<WorldMapData> {
public:
    MasterWorldMapData();
};

} // namespace game
