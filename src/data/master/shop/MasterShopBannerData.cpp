/*
 * Constructs the banner and advertising tables with version 1, their single row layout.
 */
#include "data/master/shop/MasterShopBannerData.h"

namespace game {

MasterShopBannerData::MasterShopBannerData() : MasterTable(1) {}
MasterInGameAdvertisingData::MasterInGameAdvertisingData() : MasterTable(1) {}

} // namespace game
