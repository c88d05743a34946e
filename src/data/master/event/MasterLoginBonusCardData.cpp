#include "data/master/event/MasterLoginBonusCardData.h"

namespace game {

MasterLoginBonusCardData::MasterLoginBonusCardData() : MasterTable(2) {}

} // namespace game
