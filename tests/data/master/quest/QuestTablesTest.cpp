/*
 * Checks how quest rewards, quest events and panel missions are read, with attention to data that
 * is stored apart from the row it belongs to. Rewards can have separate values for a platform, and
 * events keep their interval rewards in a section at the end of the file; both refer to a row by
 * position, and a position that doesn't exist must fail the load. Several tests also save and
 * reload, so that a value has to survive the current format as well as the old one.
 */
#include "core/BuildBytes.h"
#include "data/master/quest/MasterPanelMissionData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/item/UniqueItemData.h"
#include "net/message/item/TradeMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

// Writes 32-bit numbers only; fields of other widths need their own calls in between.
void WriteValues(ByteArrayOutputStream& out, std::initializer_list<std::int32_t> values) {
    for (const std::int32_t value : values)
        out.WriteInt(value);
}

TEST(MasterQuestRewardData, ReadsTheFirstVersion) {
    MasterQuestRewardData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        WriteValues(out, {0, 1, 1, 42});
        out.WriteByte(1);
        WriteValues(out, {1, 2, 3, 4, 5, 6, 7, 8}); // currencies and quotas
        WriteValues(out, {20});                     // a skill
        WriteValues(out, {30, 31, 32, 33, 0, 0});   // IDs and amounts of items
        WriteValues(out, {40, 9});                  // a recipe and the price
        WriteValues(out, {50, 51, 0, 0, 0, 0});
    })));
    const QuestRewardData& reward = *table.GetById(42);
    EXPECT_EQ(reward.rewardLike, 4);
    EXPECT_EQ(reward.rewardBondQuota, 8);
    EXPECT_EQ(reward.rewardSkillIds, std::vector{20});
    // Ids and amounts alternate in the file but are split into two lists. The unused third pair
    // stays as 0, so equal positions in the lists still belong together.
    EXPECT_EQ(reward.rewardItemIds, (std::vector{30, 32, 0}));
    EXPECT_EQ(reward.rewardItemNums, (std::vector{31, 33, 0}));
    // The first version has no limit breaks, yet the list must be as long as the list of items.
    EXPECT_EQ(reward.rewardItemLimitBreaks, (std::vector{0, 0, 0}));
    EXPECT_EQ(reward.rewardRecipeIds, std::vector{40});
    EXPECT_EQ(reward.costGold, 9);
    EXPECT_EQ(reward.costItemNums, (std::vector{51, 0, 0}));
}

TEST(MasterQuestRewardData, UsesValuesOfThePlatform) {
    // Builds one reward with common values and two platform sets. The argument is the row that the
    // sets belong to, and with a single row only 0 is valid.
    const auto file = [](std::int32_t place) {
        return BuildBytes([=](ByteArrayOutputStream& out) {
            // Writes one complete set of values, used for the common part and again for each
            // platform. The base number makes the source visible: a trophy id of 101 can only come
            // from the common set, and an item id of 302 only from the Android set.
            const auto values = [&](std::uint8_t type, std::int32_t value) {
                out.WriteByte(2); // two values, of which the second is unused
                out.WriteByte(type);
                out.WriteInt(value);
                out.WriteByte(14);
                out.WriteInt(99);
                out.WriteByte(1);
                out.WriteByte(13);
                out.WriteByte(1);
                out.WriteInt(value + 1);
                out.WriteByte(1);
                out.WriteInt(value + 2);
                out.WriteShort(5);
                out.WriteByte(6);
                out.WriteInt(7);
                out.WriteByte(0);
            };
            WriteValues(out, {0, 7, 1, 42});
            out.WriteByte(0);
            out.WriteByte(3);
            out.WriteShort(20);
            out.WriteCompressedUTF8("");
            values(1, 100);
            WriteValues(out, {1, place});
            out.WriteByte(2);
            out.WriteByte(static_cast<std::uint8_t>(PlatformType::iOS));
            values(2, 200);
            out.WriteByte(static_cast<std::uint8_t>(PlatformType::Android));
            values(22, 300);
        });
    };
    MasterQuestRewardData windows(PlatformType::Windows), android(PlatformType::Android);
    ASSERT_TRUE(windows.LoadBinary(file(0)));
    ASSERT_TRUE(android.LoadBinary(file(0)));
    // Windows has no set of its own in the file and keeps the common values.
    EXPECT_EQ(windows.GetById(42)->rewardGold, 100);
    EXPECT_EQ(windows.GetById(42)->rewardTrophyIds, std::vector{101});
    // Saving and reloading must keep the values that were chosen for Android.
    ASSERT_TRUE(android.LoadBinary(android.SaveBinary()));
    const QuestRewardData& reward = *android.GetById(42);
    // The platform's set replaces the common one as a whole. It contains no gold, so the 100 from
    // the common set must not remain.
    EXPECT_EQ(reward.rewardGold, 0);
    EXPECT_EQ(reward.costFreePlatformPoint, 300);
    EXPECT_EQ(reward.rewardItemIds, std::vector{302});
    EXPECT_EQ(reward.rewardItemLimitBreaks, std::vector{6});
    EXPECT_EQ(reward.maxCharge, 20);
    EXPECT_EQ(reward.chargeType, QuestRewardChargeType::Daily);
    EXPECT_FALSE(android.LoadBinary(file(1)));
}

TEST(MasterQuestEventData, AssignsIntervalRewardsToTheirEvents) {
    MasterQuestEventData table;
    table.records.resize(3);
    for (std::int32_t i = 0; i < 3; ++i)
        table.records[static_cast<std::size_t>(i)].id = i;
    table.records[1].mapId = 500;
    // Sets bits 0 and 6, so the later checks expect day 6 to be set and day 5 not.
    table.records[1].dayOfWeekFlags = 1 | 64;
    table.records[1].intervalRewards = {{7, 8}, {9, 10}};
    ASSERT_TRUE(table.LoadBinary(table.SaveBinary()));
    // The rewards must return to the row they were saved from, and its neighbour must stay empty.
    EXPECT_TRUE(table.GetById(0)->intervalRewards.empty());
    ASSERT_EQ(table.GetById(1)->intervalRewards.size(), 2u);
    EXPECT_EQ(table.GetById(1)->intervalRewards[1].hollinRewardId, 10);
    EXPECT_TRUE(table.GetById(1)->IsDayOfWeekFlag(6));
    EXPECT_FALSE(table.GetById(1)->IsDayOfWeekFlag(5));
    // The lookup compares the map id, not the row's own id: 500 is found, while 1 is not, although
    // a row with id 1 exists.
    EXPECT_TRUE(table.ExistQuestEventId(500));
    EXPECT_FALSE(table.ExistQuestEventId(1));

    std::vector<std::uint8_t> file = table.SaveBinary();
    // Counted from the end, two rewards take 2 * 12 bytes, and the 8 bytes before them begin with
    // the row's position. Three rows have the positions 0 to 2, so 3 is the first invalid one.
    file[file.size() - 2 * 12 - 8] = 3; // assigns the rewards to a row that doesn't exist
    EXPECT_FALSE(table.LoadBinary(file));
}

TEST(MasterPanelMissionData, EmptyDatesMeanNoLimit) {
    MasterPanelMissionData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        WriteValues(out, {0, 1, 1, 42});
        out.WriteCompressedUTF16("Spring");
        out.WriteByte(3);
        for (const char* time : {"soon", "2018/04/30 23:59:59", ""})
            out.WriteCompressedUTF8(time);
        WriteValues(out, {0, 5, 6});
    })));
    ASSERT_TRUE(table.LoadBinary(table.SaveBinary()));
    const PanelMissionData& panel = *table.GetById(42);
    // A start that can't be parsed becomes the earliest time and a receive time without a date the
    // latest, so neither restricts the panel.
    EXPECT_EQ(panel.startTime, DateTime());
    EXPECT_EQ(panel.endTime, DateTime(2018, 4, 30, 23, 59, 59));
    EXPECT_EQ(panel.receiveTime.ticks, DateTime::MaxTicks);
}

TEST(PanelMissionRewardData, ReturnsItemsWithBuildupAndStack) {
    PanelMissionRewardData reward;
    EXPECT_TRUE(reward.GetItemData().empty());
    // The three numbers of each entry are the item id, the buildup and the stack.
    reward.rewardItem = {{42, 5, 10}, {43, 0, 1}};
    const auto got = reward.GetItemData();
    ASSERT_EQ(got.size(), 2u);
    EXPECT_EQ(got[0]->buildup, 5);
    EXPECT_EQ(got[0]->stack, 10);
    EXPECT_EQ(got[1]->itemId, 43);
}

} // namespace
} // namespace game
