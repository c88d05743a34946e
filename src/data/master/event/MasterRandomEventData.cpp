#include "data/master/event/MasterRandomEventData.h"

namespace game {

MasterRandomEventData::MasterRandomEventData() : MasterTable(1) {}
MasterRandomEventEnemyData::MasterRandomEventEnemyData() : MasterTable(1) {}

} // namespace game
