/*
 * Lays out the box gacha groups and the prizes of each box. A box refers to its prizes by
 * boxGachaId, the ID of a row in the second table.
 */
#include "data/master/shop/MasterBoxGachaData.h"

namespace game {

MasterBoxGachaData::MasterBoxGachaData() : MasterTable(2) {}
MasterBoxGachaItemData::MasterBoxGachaItemData() : MasterTable(1) {}

void BoxGachaGroupData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.ByteList(datas, [&](BoxGachaData& box) {
        file.Int(box.boxGachaId);
        file.Utf16(box.name);
        // BoxGachaData has no Serialize of its own, so this is the one inherited from Period,
        // which puts the dates between the name and the banner.
        box.Serialize(file);
        // Version 1 boxes lack the banner, and bannerId keeps its default of 0.
        if (version >= 2)
            file.Int(box.bannerId);
        // The rewards for emptying the box come first, then the price per draw.
        for (std::int32_t* value : {&box.completeGetZell, &box.completeGetGem, &box.completeGetKariGold,
                                    &box.completeGetItemId, &box.completeGetItemLevel, &box.completeGetItemNum,
                                    &box.costZell, &box.costKariGold, &box.costItemId, &box.costItemNum})
            file.Int(*value);
        file.Byte(box.flags);
    });
}

void BoxGachaItemLineupData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.ByteList(items, [&](BoxGachaItemData& item) {
        for (std::int32_t* value :
             {&item.uniqueId, &item.zell, &item.itemId, &item.itemLevel, &item.itemNum, &item.maxBuyNum, &item.weight})
            file.Int(*value);
        file.Byte(item.flags);
    });
}

} // namespace game
