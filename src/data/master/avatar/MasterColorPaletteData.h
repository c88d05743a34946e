/*
 * Defines a palette in which each colour is a row with its own ID. The row has a single format,
 * whatever the version.
 */
#pragma once

#include "data/master/MasterTable.h"

namespace game {

struct ColorPaletteData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Color32(color);
    }

    engine::Color32 color;
};

class MasterColorPaletteData : public MasterTable<ColorPaletteData> {
public:
    MasterColorPaletteData();
};

} // namespace game
