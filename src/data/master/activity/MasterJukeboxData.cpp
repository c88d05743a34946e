/*
 * Creates the table with version 1; its rows ignore the version.
 */
#include "data/master/activity/MasterJukeboxData.h"

namespace game {

MasterJukeboxData::MasterJukeboxData() : MasterTable(1) {}

} // namespace game
