/*
 * Constructs the target group table with version 1, its single row layout.
 */
#include "data/master/skill/MasterTargetTypeGroupData.h"

namespace game {

MasterTargetTypeGroupData::MasterTargetTypeGroupData() : MasterTable(1) {}

} // namespace game
