/*
 * Sets up the job family table, whose newest format is version 1.
 */
#include "data/master/job/MasterJobFamilyRelationData.h"

namespace game {

MasterJobFamilyRelationData::MasterJobFamilyRelationData() : MasterTable(1) {}

} // namespace game
