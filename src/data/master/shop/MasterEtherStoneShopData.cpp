/*
 * Lays out the products of the exchange shop, whose rows grew with each version.
 */
#include "data/master/shop/MasterEtherStoneShopData.h"

namespace game {

MasterEtherStoneShopData::MasterEtherStoneShopData() : MasterTable(5) {}

void EtherStoneShopData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Utf16(name);
    file.Utf16(explain);
    file.Int(num);
    file.Int(price);
    file.Int(iconId);
    if (version >= 4)
        file.Int(informationId);
    // Version 1 rows end here, with the category as an Int instead of a Byte.
    if (version == 1)
        return file.Int(moneyCategory);
    file.Byte(moneyCategory);
    file.Short(sortId);
    if (version >= 5)
        file.Byte(flags);
    Period::Serialize(file);
    // Version 2 rows end here. Their maxNum stays 0, which means no limit, and items stays empty.
    if (version < 3)
        return;
    file.Int(maxNum);
    file.ByteList(items, [&](EtherStoneShopItemData& item) {
        file.Int(item.itemMstId);
        file.Int(item.quantity);
    });
}

} // namespace game
