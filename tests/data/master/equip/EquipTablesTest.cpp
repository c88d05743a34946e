/*
 * Checks how equipment tables turn old or compact data into fuller records: one text becomes
 * several names, an entry without a type becomes an awakening, and a core type number becomes a
 * list of slot colours.
 */
#include "core/BuildBytes.h"
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/equip/MasterEquipPassiveData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MasterEquipPassiveData, SplitsOldNamesIntoLines) {
    const struct {
        // Each line break ends a name, so an empty text still gives one empty name and a trailing
        // break adds an empty one.
        const char* text;
        std::vector<std::string> names;
    } cases[] = {{"", {""}}, {"Strong", {"Strong"}}, {"Strong\n\nFast\n", {"Strong", "", "Fast", ""}}};
    for (const auto& [text, names] : cases) {
        MasterEquipPassiveData table;
        ASSERT_TRUE(table.LoadBinary(BuildBytes([&](ByteArrayOutputStream& out) {
            for (const std::int32_t value : {0, 1, 1, 42})
                out.WriteInt(value);
            out.WriteCompressedUTF16(text);
        })));
        EXPECT_EQ(table.GetById(42)->names, names) << text;
    }
}

TEST(MasterEquipAwakenData, ReadsOldEntriesAsAwakening) {
    MasterEquipAwakenData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 1, 1, 42})
            out.WriteInt(value);
        for (const std::uint8_t value : {1, 6, 99, 0, 255}) // one entry: ID, build-up (two bytes), limit break
            out.WriteByte(value);
        out.WriteInt(43);
        out.WriteInt(1000);
        // One cost item follows: item 50, at build-up 7, in a number of 3.
        out.WriteByte(1);
        out.WriteInt(50);
        out.WriteShort(7);
        out.WriteInt(3);
    })));
    const EquipAwakenNeedData& way = table.GetById(42)->awakeness.at(0);
    EXPECT_EQ(way.variationType, EquipAwakenVariationType::Awaken);
    EXPECT_EQ(way.needBuildup, 99);
    // The byte 255 must be read as unsigned, or it would turn into -1.
    EXPECT_EQ(way.needLimitBreak, 255);
    EXPECT_EQ(way.costItemBuildups, std::vector{7});
    EXPECT_EQ(way.costItemNumbers, std::vector{3});
}

TEST(EquipCoreData, SlotTypeDeterminesSlotColours) {
    using enum ItemSlotType;
    // Types 11 to 26 pair four colours in the order red, blue, yellow, green. For 20, 20 - 11 = 9
    // = 2 * 4 + 1, which gives yellow, then blue. The values 6, 10 and 27 lie outside the types
    // with slots.
    const struct {
        std::int32_t type;
        std::vector<ItemSlotType> slots;
    } cases[] = {{0, {}},           {5, {White}},         {6, {}}, {10, {}}, {11, {Red, Red}}, {20, {Yellow, Blue}},
                 {15, {Blue, Red}}, {26, {Green, Green}}, {27, {}}};
    for (const auto& [type, slots] : cases) {
        EquipCoreData core;
        core.coreType = static_cast<EquipCoreType>(type);
        EXPECT_EQ(core.GetSlotTypeList(), slots) << type;
        // A core without slots also reports red and a consumption of 1, so only the list tells it
        // from a core with one red slot.
        EXPECT_EQ(core.GetSlotType(), slots.empty() ? Red : slots[0]) << type;
        EXPECT_EQ(core.GetSlotConsumption(), slots.size() == 2 ? 2 : 1) << type;
    }
}

} // namespace
} // namespace game
