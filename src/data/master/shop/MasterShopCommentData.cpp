/*
 * Constructs the comment table with version 1, its single row layout.
 */
#include "data/master/shop/MasterShopCommentData.h"

namespace game {

MasterShopCommentData::MasterShopCommentData() : MasterTable(1) {}

} // namespace game
