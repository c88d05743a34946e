/*
 * Checks event periods against chosen moments and script commands against the groups they are
 * loaded into. Both tables are built from flat rows that repeat an ID, and loading gathers the
 * rows of one ID under it. The period test then asks the same table several questions about each
 * moment, while the script test saves and reloads its groups before looking into them.
 */
#include "core/BuildBytes.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/event/MasterScriptEventData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MasterIntervalQuestEventData, IsActiveInItsPeriodsAndDailyHours) {
    MasterIntervalQuestEventData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 1, 2})
            out.WriteInt(value);
        const auto add = [&](const char* start, const char* end) {
            out.WriteInt(42);
            out.WriteCompressedUTF8(start);
            out.WriteCompressedUTF8(end);
        };
        // Both rows have ID 42, so one event has two periods. Each pair of texts sets the dates
        // and also the daily hours, here 10:00 to 22:00.
        add("2018/01/02 10:00:00", "2018/01/31 22:00:00");
        add("2018/03/01 22:00:00", "2018/03/31 10:00:00"); // daily hours that cross midnight never apply
    })));
    const struct {
        DateTime now;
        // In order: the moment lies between start and end; it also lies in the daily hours; its
        // date alone fits; some period has begun; some period has ended. 9:00 on January 2 fits by
        // date only, because the period begins at 10:00.
        bool isActive, isOpen, isDate, hasBegun, isOver;
    } cases[] = {
        {DateTime(2018, 1, 1, 23), false, false, false, false, false},
        {DateTime(2018, 1, 2, 9), false, false, true, false, false},
        {DateTime(2018, 1, 15, 23), true, false, true, true, false},
        {DateTime(2018, 1, 15, 22), true, true, true, true, false},
        {DateTime(2018, 1, 31, 22, 0, 1), false, false, true, true, true},
        {DateTime(2018, 2, 1), false, false, false, true, true},
        {DateTime(2018, 3, 15, 23), true, false, true, true, true},
    };
    for (const auto& [now, isActive, isOpen, isDate, hasBegun, isOver] : cases) {
        EXPECT_EQ(table.GetActiveInterval(42, now.ticks) != nullptr, isActive) << now.ToText();
        EXPECT_EQ(table.IsInnerIntervalForQuestEvent(42, now), isOpen) << now.ToText();
        EXPECT_EQ(table.IsInnerIntervalByDate(42, now), isDate) << now.ToText();
        EXPECT_EQ(table.IsStartIntervalAny(42, now.ticks), hasBegun) << now.ToText();
        EXPECT_EQ(table.IsEndIntervalAny(42, now.ticks), isOver) << now.ToText();
    }
    DateTime start, end;
    EXPECT_TRUE(table.IsInnerIntervalForQuestEvent(42, DateTime(2018, 1, 15, 12), start, end));
    // The limits returned are the opening hours of the day asked about, not those of the whole
    // period.
    EXPECT_EQ(start, DateTime(2018, 1, 15, 10));
    EXPECT_EQ(end, DateTime(2018, 1, 15, 22));
    // Event ID 0 stands for no restriction and is open at a time outside both periods. The end
    // left by the call above must be reset.
    EXPECT_TRUE(table.IsInnerIntervalForQuestEvent(0, DateTime(2018, 2, 1), start, end));
    EXPECT_EQ(end, DateTime());
    EXPECT_TRUE(table.IsInnerIntervalByDate(0, DateTime(2018, 2, 1)));
    // No period is stored for ID 0, so this lookup finds none although the checks above treat it
    // as open.
    EXPECT_FALSE(table.GetActiveInterval(0, 0));
}

TEST(MasterScriptEventData, GroupsCommandsByScriptAndTiming) {
    MasterScriptEventData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 1, 5})
            out.WriteInt(value);
        const auto add = [&](std::int32_t script, ScriptEventTiming timing, std::uint8_t label) {
            out.WriteInt(script);
            out.WriteByte(static_cast<std::uint8_t>(timing));
            out.WriteByte(label);
            out.WriteByte(1);
            out.WriteByte(7);
            out.WriteInt(70);
            out.WriteByte(2);
            out.WriteInt(71);
            out.WriteByte(51);
            for (const std::int32_t value : {1, 2, 3, 4, 5})
                out.WriteInt(value);
        };
        add(42, ScriptEventTiming::Talk, 1);
        add(43, ScriptEventTiming::Talk, 2);
        // This row sits between rows of another timing, so grouping must not depend on equal rows
        // being adjacent.
        add(42, ScriptEventTiming::QuestTalkCondition, 3);
        add(42, ScriptEventTiming::Talk, 4);
        add(42, ScriptEventTiming::Talk, 0);
    })));
    // The groups must survive being saved and loaded. Loading into the same table must also
    // replace its records, not add to them.
    ASSERT_TRUE(table.LoadBinary(table.SaveBinary()));
    ASSERT_EQ(table.records.size(), 2u);
    const ScriptEventData& script = *table.GetById(42);
    EXPECT_EQ(script.timings.size(), 2u);
    EXPECT_EQ(script.GetByTiming(ScriptEventTiming::MapOnEnter), nullptr);
    const auto& commands = script.GetByTiming(ScriptEventTiming::Talk)->commands;
    // Script 42 has three Talk rows, kept in file order with labels 1, 4 and 0; a label of 0 does
    // not drop the row.
    ASSERT_EQ(commands.size(), 3u);
    EXPECT_EQ(commands[1].label, 4);
    EXPECT_EQ(commands[1].conditionType, ScriptEventConditionType::MapId);
    EXPECT_EQ(commands[1].conditionArg1, 70);
    // The rows hold no second condition argument, so it stays 0.
    EXPECT_EQ(commands[1].conditionArg2, 0);
    EXPECT_EQ(commands[1].compValue, 71);
    EXPECT_EQ(commands[1].executeType, ScriptEventExecuteType::CutScene);
    EXPECT_EQ(commands[1].executeValue5, 5);
}

} // namespace
} // namespace game
