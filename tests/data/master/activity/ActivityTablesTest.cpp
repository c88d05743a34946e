/*
 * Builds binary tables by hand, loads them and checks the records that come out. The written
 * values carry no field names, so the order and width of the calls must match the reader exactly;
 * one value too many or too few shifts all that follows it. The group finder is tested in version
 * 1, whose rows stand alone, and in version 5, where separate lists are joined to the rows by
 * index. The interval table is tested with masks of weekdays and hours of the day.
 */
#include "core/BuildBytes.h"
#include "data/master/activity/MasterGroupBattleIntervalData.h"
#include "data/master/activity/MasterGroupFinderData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

void WriteInts(ByteArrayOutputStream& out, std::initializer_list<std::int32_t> values) {
    for (const std::int32_t value : values)
        out.WriteInt(value);
}

TEST(MasterGroupFinderData, ReadsTheFirstVersion) {
    MasterGroupFinderData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        // After the leading 0 come version 1, a count of 2 rows and the ID of the first row.
        WriteInts(out, {0, 1, 2, 42});
        out.WriteByte(0); // category: a dungeon, which has a single player count
        out.WriteCompressedUTF16("Cave");
        out.WriteCompressedUTF8("cave_banner");
        out.WriteByte(4);
        WriteInts(out, {0, 500, 43}); // no required item; map ID; ID of the next row
        out.WriteByte(3);             // category: a group battle, which has two player counts
        out.WriteCompressedUTF16("");
        out.WriteCompressedUTF8("");
        out.WriteByte(8);
        out.WriteByte(16);
        // Item 77 is followed by its count of 2 before map 600. The row above has item 0, so it
        // has no count and its map comes next.
        WriteInts(out, {77, 2, 600});
    })));
    const GroupFinderData &cave = *table.GetById(42), &battle = *table.GetById(43);
    EXPECT_EQ(cave.maxPlayerNum, 4);
    EXPECT_EQ(cave.needItemCount, 0);
    EXPECT_EQ(cave.mapId, 500);
    // Version 1 stores no reward ID, so the row's own ID takes its place.
    EXPECT_EQ(cave.rewardId, 42);
    EXPECT_EQ(battle.minPlayerNum, 8);
    EXPECT_EQ(battle.maxPlayerNum, 16);
    EXPECT_EQ(battle.needItemCount, 2);
    EXPECT_EQ(battle.mapId, 600);
}

// Builds a table in the newest version, whose lists (periods, costs, rewards, drops and enemies) refer to each other by
// index.
std::vector<std::uint8_t> BuildContents(std::int32_t extraDropOfRow) {
    return BuildBytes([=](ByteArrayOutputStream& out) {
        WriteInts(out, {0, 5, 2});
        // The two rows differ only in their ID, so the differences checked later come from the
        // lists that follow.
        for (const std::int32_t id : {42, 43}) {
            out.WriteInt(id);
            out.WriteByte(0);
            out.WriteCompressedUTF16("");
            WriteInts(out, {0, 0, 0, 0, 0, 0});
            out.WriteByte(1);
            out.WriteByte(4);
            WriteInts(out, {10, 1, 500});
        }
        out.WriteInt(2);
        // Each period is a start and an end, so four texts make two periods: index 0 is January
        // and index 1 is February.
        for (const char* text : {"2018/01/01", "2018/01/31", "2018/02/01", "2018/02/28"})
            out.WriteCompressedUTF8(text);
        WriteInts(out, {1, 0, 11, 2});                       // one cost: in January, 2 of item 11
        WriteInts(out, {1, 1, 0});                           // the cost belongs to content 1
        // A group has four IDs, so group 1 begins with 25.
        WriteInts(out, {2, 21, 22, 23, 24, 25, 26, 27, 28}); // two groups of rewards
        WriteInts(out, {1, 1, 1});                           // group 1 is for February
        out.WriteInt(1);                                     // one drop table
        out.WriteByte(1);
        WriteInts(out, {31, 5000, 3});
        WriteInts(out, {2, 0, 1}); // two drops, in January and February
        WriteInts(out, {1, 1});    // 1 drop gives points: the one at index 1. Its points for 2 platforms follow
        out.WriteByte(2);
        out.WriteByte(2);
        out.WriteInt(5);
        out.WriteByte(3);
        out.WriteInt(7);
        WriteInts(out, {1, 1}); // drop 1 has both groups of rewards
        out.WriteShort(2);
        // Group 1 is listed before group 0, and the loaded drop must keep that order.
        WriteInts(out, {1, 0});
        WriteInts(out, {1, 1, 0}); // drop 1 has drop table 0
        WriteInts(out, {1, 0});    // content 0 has a drop
        out.WriteShort(1);
        // Index into the two drops above: 1 selects the February drop, and a value outside 0 to 1
        // must make the load fail.
        out.WriteInt(extraDropOfRow);
        out.WriteInt(1); // one enemy battle
        out.WriteByte(1);
        WriteInts(out, {41, 2});
        out.WriteFloat(12.5f);
        WriteInts(out, {1, 1});
        out.WriteShort(1);
        out.WriteInt(0);
    });
}

TEST(MasterGroupFinderData, AssignsDropsAndRewardsToTheirContent) {
    MasterGroupFinderData table;
    ASSERT_TRUE(table.LoadBinary(BuildContents(1)));
    MasterGroupFinderData again;
    // A saved table must load with the same links between its lists, so both copies go through the
    // same checks.
    ASSERT_TRUE(again.LoadBinary(table.SaveBinary()));
    for (const MasterGroupFinderData* each : {&table, &again}) {
        const GroupFinderData &first = *each->GetById(42), &second = *each->GetById(43);
        ASSERT_EQ(first.extraDropDatas.size(), 1u);
        const GroupFinderExtraDropData& drop = first.extraDropDatas[0];
        EXPECT_EQ(drop.intervalData.GetStartDateTime(), DateTime(2018, 2, 1));
        // The 7 comes from the entry written for platform 3; the 5 of platform 2 must not end up
        // here.
        EXPECT_EQ(drop.extraDropFreePlatformPoint, 7);
        EXPECT_EQ(drop.extraDropTableData.value().dropItemRates, std::vector{5000});
        ASSERT_EQ(drop.questRewardGroupDatas.size(), 2u);
        EXPECT_EQ(drop.questRewardGroupDatas[0].questRewardMstId, 25);
        EXPECT_TRUE(drop.questRewardGroupDatas[0].intervalData);
        // Only group 1 was linked to a period, so group 0, second in this drop, has none.
        EXPECT_FALSE(drop.questRewardGroupDatas[1].intervalData);
        EXPECT_TRUE(first.enemyBattleDatas.empty());
        EXPECT_EQ(second.enemyBattleDatas.at(0).dropItemRates, std::vector{12.5f});

        std::int32_t item = 0, count = 0;
        // Content 0 has no dated cost, so the item stored in its own row is used.
        first.GetNeedItemData(DateTime(2018, 1, 31).ticks, item, count);
        EXPECT_EQ(item, 10);
        second.GetNeedItemData(DateTime(2018, 1, 31).ticks, item, count);
        EXPECT_EQ(item, 11);
        EXPECT_EQ(count, 2);
        // The January period ends at 00:00 on the 31st, limit included. One tick later the dated
        // cost no longer applies and item 10 of the row returns.
        second.GetNeedItemData(DateTime(2018, 1, 31).ticks + 1, item, count);
        EXPECT_EQ(item, 10);
    }
    // With two drops, -1 lies just below the valid indices and 2 just above them.
    for (const std::int32_t place : {-1, 2})
        EXPECT_FALSE(table.LoadBinary(BuildContents(place))) << place;
}

TEST(GroupBattleIntervalData, IsActiveAtItsHoursOnItsDays) {
    MasterGroupBattleIntervalData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        WriteInts(out, {0, 1, 1, 42});
        out.WriteByte(4);
        // The days are a bit mask that starts with Sunday as 1, so Monday is 2, Saturday is 64 and
        // 127 is the whole week.
        const auto add = [&](std::uint8_t days, const char* start, const char* end) {
            out.WriteByte(days);
            out.WriteCompressedUTF8(start);
            out.WriteCompressedUTF8(end);
        };
        add(1, "12:00:00", "13:00:00");
        // The end is one full day, which is midnight at the close of the same day. Saturday
        // 23:59:59 is therefore inside, while 00:00 on Tuesday is not.
        add(2 | 64, "20:30", "1.00:00:00");
        // A start later than the end does not wrap past midnight. If it did, Monday 12:30 would
        // match.
        add(127, "06:00", "05:00");
        // A text that is not a time does not fail the load, but the interval adds no match:
        // Tuesday 05:30 stays false although its mask covers that day.
        add(127, "soon", "");
    })));
    const struct {
        DateTime time;
        bool isInner;
    } cases[] = {
        {DateTime(2018, 4, 1, 12), true}, // a Sunday
        {DateTime(2018, 4, 1, 13), true},         {DateTime(DateTime(2018, 4, 1, 13).ticks + 1), false},
        {DateTime(2018, 4, 2, 12, 30), false},    {DateTime(2018, 4, 2, 20, 30), true},
        {DateTime(2018, 4, 7, 23, 59, 59), true}, {DateTime(2018, 4, 3), false},
        {DateTime(2018, 4, 3, 5, 30), false},
    };
    for (const auto& [time, isInner] : cases)
        EXPECT_EQ(table.GetById(42)->IsInnerInterval(time), isInner) << time.GetDay() << " " << time.GetHour();
}

} // namespace
} // namespace game
