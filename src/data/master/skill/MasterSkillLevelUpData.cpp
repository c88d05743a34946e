/*
 * Constructs the level-up table with version 1, its single row layout.
 */
#include "data/master/skill/MasterSkillLevelUpData.h"

namespace game {

MasterSkillLevelUpData::MasterSkillLevelUpData() : MasterTable(1) {}

} // namespace game
