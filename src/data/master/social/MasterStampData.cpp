/*
 * Constructs the stamp table by passing 1 to its MasterTable base.
 */
#include "data/master/social/MasterStampData.h"

namespace game {

MasterStampData::MasterStampData() : MasterTable(1) {}

} // namespace game
