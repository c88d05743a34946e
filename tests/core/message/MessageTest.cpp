/*
 * Loads a small hand-written message file and checks lookup by ID, index and language, then feeds
 * Message altered and shortened copies. A file of another kind is refused with false and leaves
 * the object ready but empty, while a damaged one throws from LoadBinary and leaves the earlier
 * texts in place. Load reports both cases as false.
 */
#include "core/BuildBytes.h"
#include "core/message/Message.h"
#include "engine/assets/AssetBundle.h"
#include "engine/assets/AssetFixture.h"
#include "engine/assets/TextAsset.h"

#include <limits>
#include <map>

namespace game {
namespace {

using Bytes = std::vector<std::uint8_t>;

// Two IDs, and two languages with the texts A, BC and "", 剣.
const Bytes kMessageFile = {'m', 's', 'g', ' ', 0,   1, 2,   0, 2, 0, 0,  0, 10,   0,    0,  0, 20, 0,
                            0,   0,   36,  0,   0,   0, 40,  0, 0, 0, 46, 0, 0,    0,    48, 0, 0,  0,
                            'A', 0,   0,   0,   'B', 0, 'C', 0, 0, 0, 0,  0, 0x63, 0x52, 0,  0};

TEST(Message, FindsTextsByIdAndLanguage) {
    Message message;
    EXPECT_FALSE(message.IsReady());
    EXPECT_EQ(message.GetMessage(10), "");
    ASSERT_TRUE(message.LoadBinary(kMessageFile));
    EXPECT_EQ(message.GetMessageCount(), 2);
    EXPECT_EQ(message.GetMessage(10), "A");
    EXPECT_EQ(message.GetMessage(20), "BC");
    // This text is stored but empty, so it looks the same as an unknown ID.
    EXPECT_EQ(message.GetMessage(10, 1), "");
    EXPECT_EQ(message.GetMessage(20, 1), "剣");
    // These lie below, between and above the stored IDs 10 and 20.
    for (const std::int32_t unknown : {0, 15, 30})
        EXPECT_EQ(message.GetMessage(unknown), "");
    EXPECT_EQ(message.GetIdByIndex(1), 20);
    // The file has the languages 0 and 1. A language beyond them throws, unlike an unknown ID.
    EXPECT_THROW(message.GetMessage(10, 2), OutOfRangeError);
    EXPECT_THROW(message.GetMessageByIndex(-1), OutOfRangeError);
    message.Destroy();
    EXPECT_FALSE(message.IsReady());
    EXPECT_EQ(message.GetMessage(10), "");
}

TEST(Message, IsReadyAndEmptyAfterAnotherKindOfFile) {
    // Changes the last character of the signature, one of the two bytes of the version, or the number of languages.
    for (const auto& [place, value] : std::map<std::size_t, std::uint8_t>{{3, '!'}, {4, 1}, {5, 2}, {6, 0}}) {
        Bytes file = kMessageFile;
        file[place] = value;
        Message message;
        ASSERT_TRUE(message.LoadBinary(kMessageFile));
        // The refusal also drops the texts of the first load, so old texts can't be taken for
        // those of the new file.
        EXPECT_FALSE(message.LoadBinary(file));
        EXPECT_TRUE(message.IsReady());
        EXPECT_EQ(message.GetMessageCount(), 0);
        EXPECT_EQ(message.GetMessageByIndex(0), "");
        EXPECT_EQ(message.GetIdByIndex(0), 0);
    }
}

TEST(Message, LoadsOnlyTextAssets) {
    const engine::TextAsset file(kMessageFile);
    const auto bundle = engine::AssetBundle::Open(engine::MakeBundle({{"a.msg", "msg"}}));
    for (const engine::Asset* other : std::initializer_list<const engine::Asset*>{bundle.get(), nullptr}) {
        Message message;
        EXPECT_TRUE(message.Load(&file));
        EXPECT_EQ(message.GetMessage(10), "A");
        EXPECT_FALSE(message.Load(other));
        EXPECT_TRUE(message.IsReady()); // otherwise its owner would wait indefinitely
        EXPECT_EQ(message.GetMessage(10), "");
    }
}

TEST(Message, KeepsItsTextsWhenAFileIsDamaged) {
    Message message;
    EXPECT_THROW(message.LoadBinary({}), OutOfRangeError);
    EXPECT_TRUE(message.IsReady()); // otherwise its owner would wait indefinitely
    ASSERT_TRUE(message.LoadBinary(kMessageFile));
    // 30 bytes end inside the offset table, in the middle of the third offset, which starts at
    // byte 28.
    const engine::TextAsset cutOff(Bytes(kMessageFile.begin(), kMessageFile.begin() + 30));
    EXPECT_FALSE(message.Load(&cutOff)); // reports the error without an exception
    EXPECT_EQ(message.GetMessage(10), "A");
    const auto load = [&](const Bytes& file) { message.LoadBinary(file); };
    // The file ends with the last text, so truncation is only detected if it affects the terminator.
    ExpectCutOffFilesThrow(std::span(kMessageFile).first(50), load);

    const auto withInt = [](std::size_t place, std::int32_t value) {
        Bytes file = kMessageFile;
        ByteArrayOutputStream::WriteInt(file, static_cast<std::int32_t>(place), value);
        return file;
    };
    // Inverting all bits of the smallest value gives the largest, 2147483647.
    constexpr std::int32_t kSmallest = std::numeric_limits<std::int32_t>::min(), kLargest = ~kSmallest;
    // Table sizes computed from such counts can overflow: 2,000,000,000 entries of 4 bytes don't
    // fit into 32 bits.
    for (const std::int32_t count : {2'000'000'000, kLargest, -1, kSmallest})
        EXPECT_THROW(load(withInt(8, count)), OutOfRangeError) << count << " texts";
    // Bytes 20, 24 and 32 start text offsets. The file has 52 bytes, so offset 51 leaves a single
    // byte, less than one UTF-16 unit.
    for (const std::size_t place : {20, 24, 32}) {
        for (const std::int32_t offset : {kSmallest, -1, 51, 2'000'000'000, kLargest})
            EXPECT_THROW(load(withInt(place, offset)), OutOfRangeError) << "offset " << offset << " at " << place;
    }
    EXPECT_EQ(message.GetMessage(20, 1), "剣");
}

} // namespace
} // namespace game
