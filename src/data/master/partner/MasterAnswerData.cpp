/*
 * Sets file version 1 for the table of answers.
 */
#include "data/master/partner/MasterAnswerData.h"

namespace game {

MasterAnswerData::MasterAnswerData() : MasterTable(1) {}

} // namespace game
