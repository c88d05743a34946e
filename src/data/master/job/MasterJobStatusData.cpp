/*
 * Sets up the table of job levels, at format version 1.
 */
#include "data/master/job/MasterJobStatusData.h"

namespace game {

MasterJobStatusData::MasterJobStatusData() : MasterTable(1) {}

} // namespace game
