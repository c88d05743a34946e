/*
 * Checks the weighted choice of an emotion from a playlist and the typed access to the arguments
 * of emotion scripts. Both fall back to a defined result, the emotion itself or a zero value, if
 * there is nothing suitable.
 */
#include "core/BuildBytes.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/master/social/MasterEmotionScriptData.h"

#include <map>

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MasterEmotionData, DrawsFromThePlaylistByWeight) {
    MasterEmotionData table;
    for (const std::int32_t id : {1, 2, 3, 7, 8})
        table.records.emplace_back().id = id;
    // The weights add up to 4, so emotion 7 is expected in 250 of 1000 draws, with a standard
    // deviation of about 14. Emotion 2 has weight 0 and must never appear.
    table.records[0].playlist = {{7, 1}, {2, 0}, {8, 3}};
    table.records[1].playlist = {{7, 0}};
    table.records[2].playlist = {{99, 1}};
    std::map<std::int32_t, int> drawn;
    for (int i = 0; i < 1000; ++i)
        ++drawn[table.LotteryById(1)->id];
    EXPECT_EQ(drawn.size(), 2u);
    EXPECT_NEAR(drawn[7], 250, 80);
    // Each of these has nothing to draw: a total weight of 0, an entry that isn't in the table,
    // and no playlist at all.
    for (const std::int32_t id : {2, 3, 7})
        EXPECT_EQ(table.LotteryById(id)->id, id);
    EXPECT_EQ(table.LotteryById(99), nullptr);
}

TEST(EmotionScriptData, ReturnsOnlyArgumentsOfTheRequestedType) {
    MasterEmotionScriptData table;
    EmotionScriptData& script = table.records.emplace_back();
    script.id = 42;
    script.executeDatas = {
        {EmotionScriptExecuteType::PlayEffect, {1.5f, std::string("spark"), 3, std::int16_t{4}, {}}}};
    const std::vector<std::uint8_t> file = table.SaveBinary();
    ASSERT_TRUE(table.LoadBinary(file));
    const EmotionScriptExecuteData& execute = table.GetById(42)->executeDatas.at(0);
    ASSERT_EQ(execute.args.size(), 5u);
    float time = 0;
    EmotionScriptData::FromStack(execute, time, 0);
    EXPECT_EQ(time, 1.5f);
    std::string effect;
    EmotionScriptData::FromStack(execute, effect, 1);
    EXPECT_EQ(effect, "spark");
    for (const std::int32_t index : {0, 1, 2, 3, 4, 5, -1}) {
        // The 9 shows that a mismatch overwrites the output with 0. Even the 16-bit 4 at index 3
        // isn't converted to 32 bits.
        std::int32_t bone = 9;
        EmotionScriptData::FromStack(execute, bone, index);
        EXPECT_EQ(bone, index == 2 ? 3 : 0) << index;
    }
}

} // namespace
} // namespace game
