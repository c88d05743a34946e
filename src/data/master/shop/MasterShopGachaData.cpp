/*
 * Reads or writes the rows of two gacha tables, whose layouts grew over three versions. Members
 * that a version lacks keep their defaults.
 */
#include "data/master/shop/MasterShopGachaData.h"

namespace game {

MasterShopGachaData::MasterShopGachaData() : MasterTable(3) {}
MasterTicketGachaData::MasterTicketGachaData() : MasterTable(3) {}

// Version 1 has just the ID and flags, version 2 puts the texts and IDs between them, and version
// 3 appends the period.
void ShopGachaData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    if (version >= 2) {
        file.PooledText(name);
        file.Int(bannerId);
        file.Int(informationId);
        file.Short(sortId);
    }
    file.Byte(flags);
    if (version >= 3)
        Period::Serialize(file);
}

void MasterShopGachaData::Serialize(TableFile& file, std::int32_t version, std::vector<ShopGachaData>& rows) {
    if (version == 1)
        return MasterTable::Serialize(file, version, rows);
    // Rows from version 2 on use PooledText, so they must be processed inside TextPool.
    file.TextPool([&] { MasterTable::Serialize(file, version, rows); });
}

void TicketGachaData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Utf16(name);
    file.Int(num);
    file.Int(gacha_icon_id);
    // Version 1 ends here with the URL; later versions store informationId in its place.
    if (version == 1)
        return file.Utf8(url);
    file.Int(informationId);
    file.Short(sortId);
    if (version >= 3) {
        file.Byte(flags);
        Period::Serialize(file);
    }
}

} // namespace game
