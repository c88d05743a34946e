/*
 * Lays out the products of NPC shops, with inline names in version 1 and pooled names later.
 */
#include "data/master/shop/MasterNpcShopData.h"

namespace game {

MasterNpcShopData::MasterNpcShopData() : MasterTable(3) {}

void NpcShopData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Int(shopId);
    if (version == 1) {
        file.Utf16(name);
        // Version 1 has two integers here without a matching member. They must be skipped so that
        // quest_reward is taken from the right position.
        file.SkipInt();
        file.SkipInt();
    } else {
        file.PooledText(name);
    }
    file.Int(quest_reward);
    if (version >= 3) {
        file.Byte(flags);
        Period::Serialize(file);
    }
}

void MasterNpcShopData::Serialize(TableFile& file, std::int32_t version, std::vector<NpcShopData>& rows) {
    // Version 1 rows never call PooledText, so they go without a text pool.
    if (version == 1)
        return MasterTable::Serialize(file, version, rows);
    file.TextPool([&] { MasterTable::Serialize(file, version, rows); });
}

} // namespace game
