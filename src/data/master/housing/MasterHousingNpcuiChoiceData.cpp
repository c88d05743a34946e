/*
 * Constructs the tables of room choices and house expansions, both with version 1.
 */
#include "data/master/housing/MasterHousingNpcuiChoiceData.h"

namespace game {

MasterHousingNpcuiChoiceData::MasterHousingNpcuiChoiceData() : MasterTable(1) {}
MasterHousingNpcuiExpandData::MasterHousingNpcuiExpandData() : MasterTable(1) {}

} // namespace game
