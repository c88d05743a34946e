/*
 * Checks the period in which a box can be used. The dates are written as text, and the table is
 * saved and loaded before they are compared as ticks.
 */
#include "data/master/shop/MasterBoxGachaData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MasterBoxGachaData, BoxIsAvailableOnlyBetweenItsDates) {
    MasterBoxGachaData written;
    written.records.resize(1);
    written.records[0].datas.resize(2);
    for (BoxGachaData& box : written.records[0].datas)
        box.startTimeIntervalString = "2030/01/01 10:00:00";
    // Without a time of day the date means midnight, so the box closes as January 31 begins.
    written.records[0].datas[0].endTimeIntervalString = "2030/01/31";

    MasterBoxGachaData table;
    ASSERT_TRUE(table.LoadBinary(written.SaveBinary()));
    const std::vector<BoxGachaData>& boxes = table.records.at(0).datas;
    const std::int64_t start = DateTime(2030, 1, 1, 10).ticks, end = DateTime(2030, 1, 31).ticks;
    // Both limits are inclusive: one tick outside fails, the limit itself passes.
    EXPECT_FALSE(boxes[0].IsInnerInterval(start - 1));
    EXPECT_TRUE(boxes[0].IsInnerInterval(start));
    EXPECT_TRUE(boxes[0].IsInnerInterval(end));
    EXPECT_FALSE(boxes[0].IsInnerInterval(end + 1));
    EXPECT_FALSE(boxes[1].IsInnerInterval(start)); // a box without an end date is never available
}

} // namespace
} // namespace game
