/*
 * Feeds hand-written bytes of one item's help to the binary loader and checks the result,
 * including a save and reload that must give the same bytes. Both tests take their input from
 * BuildHelp, whose version argument can turn the same data into input that the loader must refuse.
 * The second test loads good data first, so that the failed load has something to clear.
 */
#include "core/BuildBytes.h"
#include "data/master/item/ItemHelpDataList.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using Type = ItemHelpChunkType;

std::vector<std::uint8_t> BuildHelp(std::int32_t version) {
    return BuildBytes([=](ByteArrayOutputStream& out) {
        const auto chunk = [&](std::int16_t type, std::int32_t size, std::int16_t count) {
            out.WriteShort(type);
            out.WriteInt(size);
            out.WriteShort(count);
        };
        for (const std::int32_t value : {0, version, 1, 7})
            out.WriteInt(value);
        out.WriteShort(5);
        chunk(1, 12, 1);
        out.WriteInt(3);
        // Its size of 10 is the 8 bytes of type, size and count plus a 2-byte body, so a reader
        // can step over it.
        chunk(13, 10, 1); // a chunk from a later version
        out.WriteShort(99);
        chunk(5, 16, 1);
        out.WriteInt(4);
        out.WriteInt(40);
        chunk(9, 26, 2);
        out.WriteInt(8);
        out.WriteByte(1);
        out.WriteShort(0);
        out.WriteInt(9);
        out.WriteByte(4);
        out.WriteShort(1);
        out.WriteInt(21);
        out.WriteShort(5);
        chunk(1, 12, 1);
        out.WriteInt(6);
    });
}

TEST(ItemHelpDataList, ReadsTheChunksOfAnItem) {
    ItemHelpDataList list;
    ASSERT_TRUE(list.LoadBinary(BuildHelp(1)));
    const ItemHelpData* const help = list.GetById(7);
    ASSERT_TRUE(help);
    // The chunk of unknown type 13 is counted too.
    EXPECT_EQ(help->chunks.size(), 5u);
    // Type 1 is written twice, with ids 3 and 6, and the later chunk must win.
    EXPECT_EQ(help->FindChunk(Type::HarvestPlace)->entries.at(0).id, 6);
    EXPECT_EQ(help->FindChunk(Type::DropPlace)->entries.at(0).number, 40);
    const auto& blueprints = help->FindChunk(Type::HousingRoomBlueprintInfo)->blueprints;
    ASSERT_EQ(blueprints.size(), 2u);
    EXPECT_TRUE(blueprints[0].objectItems.empty());
    EXPECT_EQ(blueprints[1].roomSizeFlag, 4);
    EXPECT_EQ(blueprints[1].objectItems.at(0).number, 5);
    EXPECT_FALSE(help->FindChunk(Type::NpcShopPlace));

    ItemHelpDataList copy;
    ASSERT_TRUE(copy.LoadBinary(list.SaveBinary()));
    EXPECT_EQ(copy.SaveBinary(), list.SaveBinary());
}

TEST(ItemHelpDataList, IsEmptyAfterTruncatedFile) {
    std::vector<std::uint8_t> bytes = BuildHelp(1);
    bytes.pop_back();
    // One byte short, an unaccepted version, and no bytes at all.
    for (const auto& broken : {bytes, BuildHelp(2), {}}) {
        ItemHelpDataList list;
        ASSERT_TRUE(list.LoadBinary(BuildHelp(1)));
        EXPECT_FALSE(list.LoadBinary(broken));
        EXPECT_FALSE(list.GetById(7));
    }
}

} // namespace
} // namespace game
