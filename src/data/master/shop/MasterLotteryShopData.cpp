/*
 * Lays out the lotteries and their prizes as two tables, joined by the ID of the lottery. Neither
 * layout depends on the version.
 */
#include "data/master/shop/MasterLotteryShopData.h"

namespace game {

MasterLotteryShopData::MasterLotteryShopData() : MasterTable(1) {}
MasterLotteryShopItemData::MasterLotteryShopItemData() : MasterTable(1) {}

void LotteryShopData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.Utf16(name);
    Period::Serialize(file);
    file.Utf8(resultAnnounceTimeString);
    file.Byte(digitPattern);
    file.Byte(residualNumber);
    file.Int(bannerId);
    file.Int(costZell);
}

void LotteryShopItemLineupData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.ByteList(items, [&](LotteryShopItemData& item) {
        file.Int(item.uniqueId);
        // Both enums are stored as a Byte, which is enough for their largest value, 101.
        file.Byte(item.rankType);
        file.Byte(item.matchDigitType);
        // The amounts follow as Ints in exactly this order: currencies first, then the item.
        for (std::int32_t* value : {&item.rewardGem, &item.rewardKariGold, &item.rewardZell, &item.rewardItemId,
                                    &item.buildUp, &item.itemNum})
            file.Int(*value);
    });
}

} // namespace game
