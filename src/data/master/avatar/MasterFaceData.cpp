/*
 * Sets up the table of selectable faces with version 1; FaceData::Serialize ignores the version.
 */
#include "data/master/avatar/MasterFaceData.h"

namespace game {

MasterFaceData::MasterFaceData() : MasterTable(1) {}

} // namespace game
