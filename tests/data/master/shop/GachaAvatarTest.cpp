/*
 * Checks that an old file with one row for each outfit is turned into one record for each lineup,
 * with the outfits as its items.
 */
#include "core/BuildBytes.h"
#include "data/master/shop/MasterGachaAvatarData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MasterGachaAvatarData, GroupsOldOutfitsByTheirLineup) {
    MasterGachaAvatarData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 1, 3})
            out.WriteInt(value);
        // Lineup 3 occurs twice and not in adjacent rows, so three rows must become two records.
        for (const std::int32_t lineup : {3, 5, 3}) {
            // The outfit's own id comes before the lineup: 50 belongs to lineup 5.
            for (const std::int32_t value : {lineup * 10, lineup, 1})
                out.WriteInt(value);
            out.WriteCompressedUTF16("Robe");
            out.WriteCompressedUTF16("");
            for (const std::int32_t item : {1, 2, 0, 0, 120, 0, 0})
                out.WriteInt(item);
        }
    })));
    ASSERT_EQ(table.records.size(), 2u);
    ASSERT_EQ(table.GetById(3)->items.size(), 2u);
    const GachaAvatarData& outfit = table.GetById(5)->items.at(0);
    EXPECT_EQ(outfit.uniqueId, 50);
    EXPECT_EQ(outfit.previewData.name, "Robe");
    EXPECT_EQ(outfit.previewData.GetIconId(), 120);
}

} // namespace
} // namespace game
