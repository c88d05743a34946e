/*
 * Checks that shop goods and ticket draws from the first file version, which has no dates, are
 * available at any time tested. The goods are also saved and reloaded, so that the missing limits
 * must survive the current format.
 */
#include "core/BuildBytes.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "data/master/shop/MasterShopGachaData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MasterNpcShopData, GoodsOfOldVersionsHaveNoTimeLimit) {
    MasterNpcShopData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 1, 3})
            out.WriteInt(value);
        for (const std::int32_t id : {1, 2, 3}) {
            out.WriteInt(id);
            // Ids 1 and 3 go to shop 11 and id 2 goes to shop 10.
            out.WriteInt(10 + id % 2);
            out.WriteCompressedUTF16("Potion");
            for (const std::int32_t value : {8, 9, 100 + id})
                out.WriteInt(value);
        }
    })));
    ASSERT_TRUE(table.LoadBinary(table.SaveBinary()));
    const auto goods = table.GetListByShopId(11);
    ASSERT_EQ(goods.size(), 2u);
    EXPECT_EQ(goods[1]->name, "Potion");
    // The second row of shop 11 has id 3, hence 100 + 3.
    EXPECT_EQ(goods[1]->quest_reward, 103);
    EXPECT_TRUE(goods[1]->IsInnerInterval(DateTime(2018, 1, 1).ticks));
    EXPECT_FALSE(goods[1]->HasFlag(NpcShopFlag::NewIcon));
    EXPECT_TRUE(table.GetListByShopId(12).empty());
}

TEST(MasterTicketGachaData, ReadsTheFirstVersion) {
    MasterTicketGachaData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 1, 1, 42})
            out.WriteInt(value);
        out.WriteCompressedUTF16("Draw");
        out.WriteInt(10);
        out.WriteInt(11);
        out.WriteCompressedUTF8("http://example/");
    })));
    EXPECT_EQ(table.GetById(42)->url, "http://example/");
    EXPECT_EQ(table.GetById(42)->informationId, 0);
    // Tick 0 is the earliest possible time, so a start date filled in by mistake would show here.
    EXPECT_TRUE(table.GetById(42)->IsInnerInterval(0));
}

} // namespace
} // namespace game
