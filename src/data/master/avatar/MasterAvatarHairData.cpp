/*
 * Sets up a hair table with version 3, the highest that AvatarHairData::Serialize tests for.
 */
#include "data/master/avatar/MasterAvatarHairData.h"

namespace game {

MasterAvatarHairData::MasterAvatarHairData() : MasterTable(3) {}

} // namespace game
