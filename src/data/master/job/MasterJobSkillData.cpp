/*
 * Sets up the table of skills by job, at format version 1.
 */
#include "data/master/job/MasterJobSkillData.h"

namespace game {

MasterJobSkillData::MasterJobSkillData() : MasterTable(1) {}

} // namespace game
