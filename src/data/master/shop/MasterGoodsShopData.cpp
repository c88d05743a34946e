/*
 * Lays out the display overrides for shop products.
 */
#include "data/master/shop/MasterGoodsShopData.h"

namespace game {

MasterGoodsShopData::MasterGoodsShopData() : MasterTable(3) {}

void GoodsShopData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.PooledText(name);
    file.PooledText(explanation);
    file.Int(iconId);
    if (version >= 2)
        file.Int(informationId);
    file.Short(sortId);
    // Older rows end before this, leaving flags at 0 and the period unset.
    if (version >= 3) {
        file.Byte(flags);
        Period::Serialize(file);
    }
}

void MasterGoodsShopData::Serialize(TableFile& file, std::int32_t version, std::vector<GoodsShopData>& rows) {
    // Needs no version check, unlike tables with inline texts, because the rows use PooledText in
    // every version.
    file.TextPool([&] { MasterTable::Serialize(file, version, rows); });
}

} // namespace game
