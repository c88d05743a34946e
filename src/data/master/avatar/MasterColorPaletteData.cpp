/*
 * Sets up the colour palette table with version 1; ColorPaletteData::Serialize ignores the
 * version.
 */
#include "data/master/avatar/MasterColorPaletteData.h"

namespace game {

MasterColorPaletteData::MasterColorPaletteData() : MasterTable(1) {}

} // namespace game
