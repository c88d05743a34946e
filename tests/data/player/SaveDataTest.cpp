/*
 * Checks the saved progress of a player: offered quests, the byte array of flags, the stored
 * characters and the party list. Most tests start with a progress packet from the server, because
 * an object without one has neither quest slots nor flags. A change marks the data for sending,
 * and reading a packet clears the mark. Invalid input, such as a flag out of range or a quest
 * without a free slot, must change nothing.
 */
#include "core/stream/ByteBuffer.h"
#include "data/player/SaveData.h"
#include "data/player/status/CharacterStatus.h"
#include "net/message/activity/QuestMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

// Builds data as if received from the server, with 3072 flag bytes and quest records of 44 bytes
// each. The size needn't be a multiple of 44, so that an incomplete last record can be tested.
SaveData MakeSaveData(std::size_t offerBytes = 0) {
    StoryProgressPacket packet;
    packet.flags.resize(3072);
    packet.offerQuests.resize(offerBytes);
    // The first byte of each record receives the quest id. 2200 bytes, for example, give the
    // quests 1 to 50.
    for (std::size_t i = 0; i < offerBytes; i += 44)
        packet.offerQuests[i] = static_cast<std::uint8_t>(i / 44 + 1); // quests 1, 2, 3, ...
    SaveData saveData;
    saveData.FromPacket(packet);
    return saveData;
}

TEST(SaveData, ReadsOnlyCompleteQuestRecords) {
    // There are at least 50 places, and more if the server sends more: 2640 / 44 = 60. The 43
    // bytes left over at the end of 2243 form no record.
    const struct {
        std::size_t bytes;
        std::size_t places;
        std::int32_t free;
    } cases[] = {{0, 50, 50}, {43, 50, 50}, {2200, 50, 0}, {2243, 50, 0}, {2640, 60, 0}};
    for (const auto& test : cases) {
        const SaveData saveData = MakeSaveData(test.bytes);
        EXPECT_EQ(saveData.offerQuests.size(), test.places) << test.bytes;
        EXPECT_EQ(saveData.GetMarginQuest(), test.free) << test.bytes;
        EXPECT_EQ(saveData.ToStoryProgressPacket().offerQuests.size(), test.places * 44) << test.bytes;
    }
}

TEST(SaveData, KeepsTheVersionOfASlotWhenItsQuestChanges) {
    SaveData saveData = MakeSaveData(2 * 44);
    // The second slot holds quest 2. The version belongs to the slot and not to the quest, so it
    // has to outlive the quest.
    saveData.offerQuests[1].version = 7;
    saveData.FlushQuestData(2, {1, 2, 3});
    saveData.SetQuestCancel(2);
    EXPECT_FALSE(saveData.IsQuestOffer(2));

    StoryProgressPacket packet = saveData.ToStoryProgressPacket();
    // A record starts with the id and the version, 4 bytes each in little-endian order, followed
    // by the work data. Cancelling clears just the id; the 7 and the work data 1, 2, 3 are still
    // sent.
    EXPECT_EQ(std::vector(packet.offerQuests.begin() + 44, packet.offerQuests.begin() + 55),
              (std::vector<std::uint8_t>{0, 0, 0, 0, 7, 0, 0, 0, 1, 2, 3}));
    saveData.FromPacket(packet);
    // Reading a packet clears the mark left by the cancellation, so the next check sees the effect
    // of the new offer alone.
    EXPECT_FALSE(saveData.HasFlagChanged());
    ASSERT_TRUE(saveData.SetQuestOffer(300));
    EXPECT_TRUE(saveData.HasFlagChanged());
    // The new quest takes the free second slot and inherits its version 7, but it must not start
    // with the work data of the old quest.
    EXPECT_EQ(saveData.GetOfferQuest(300)->version, 7);
    EXPECT_EQ(saveData.GetOfferQuest(300)->data, QuestWork{});
}

// Otherwise, the change would only reach the server together with a later one.
TEST(SaveData, MarksEveryChangeForSending) {
    void (*const changes[])(SaveData & saveData) = {
        [](SaveData& saveData) { saveData.SetQuestOffer(300); },
        [](SaveData& saveData) { saveData.FlushQuestData(1, {1}); },
        [](SaveData& saveData) { saveData.SetQuestCancel(1); },
        [](SaveData& saveData) { saveData.SetQuestComplete(5, true); },
        [](SaveData& saveData) { saveData.SetGlobalFlagS16(16, 1); },
    };
    for (const auto& change : changes) {
        // Each change gets fresh data with quest 1 already offered, as two of the changes need an
        // existing quest. Reusing the data would keep the mark of the previous change.
        SaveData saveData = MakeSaveData(44);
        ASSERT_FALSE(saveData.HasFlagChanged());
        change(saveData);
        // The difference of the addresses is the index of the failed change, which works because
        // the loop variable is a reference into the array.
        EXPECT_TRUE(saveData.HasFlagChanged()) << &change - changes;
    }
}

TEST(SaveData, RejectsQuestsWithoutFreeSlot) {
    SaveData saveData = MakeSaveData(2200);
    EXPECT_FALSE(saveData.SetQuestOffer(300));
    // A refused offer must not cause a needless transfer.
    EXPECT_FALSE(saveData.HasFlagChanged());
    EXPECT_FALSE(SaveData().SetQuestOffer(300)) << "before the server has sent any";
}

TEST(SaveData, StoresNumbersFromTheByteOfTheFlag) {
    SaveData saveData = MakeSaveData();
    // A number starts at a whole byte, so the lower three bits of the flag index are dropped: (16
    // + 7) / 8 = 2. The value -2 is 0xFFFE, stored with the low byte first.
    saveData.SetGlobalFlagS16(16 + 7, -2);
    EXPECT_EQ(saveData.flags[2], 0xFE);
    EXPECT_EQ(saveData.flags[3], 0xFF);
    EXPECT_EQ(saveData.GetGlobalFlagU16(16), 65534);
    EXPECT_EQ(saveData.GetGlobalFlagS16(16), -2);
    EXPECT_EQ(saveData.GetGlobalFlagS8(16), -2);
    // Reading 32 bits also takes in the two following zero bytes, so no sign is extended and the
    // result is 65534.
    EXPECT_EQ(saveData.GetGlobalFlagU32(16), 65534u);
    saveData.SetGlobalFlagS32(16, 0x12345678);
    EXPECT_EQ(saveData.GetGlobalFlagS32(16), 0x12345678);
    // Bits count from the lowest one. The first byte is 0x78, or 01111000 in binary, where bit 3
    // is set and bit 0 isn't.
    EXPECT_TRUE(saveData.IsGlobalFlag(16 + 3));
    EXPECT_FALSE(saveData.IsGlobalFlag(16 + 0));
}

TEST(SaveData, StoresEachKindOfFlagAtItsOffset) {
    SaveData saveData = MakeSaveData();
    saveData.SetFaceUnlockFlag(0, true);
    saveData.SetHairUnlockFlag(9, true);
    saveData.SetQuestComplete(3071, true);
    saveData.SetEmotionUnlockFlag(2, true);
    // Each kind has its own range of bytes. Hair 9 is bit 1 of the second byte from 2016, which
    // gives 2. Quest 3071 is bit 7 of byte 2048 + 383 = 2431, directly before the emotions at
    // 2432.
    EXPECT_EQ(saveData.flags[1984], 1);
    EXPECT_EQ(saveData.flags[2017], 2);
    EXPECT_EQ(saveData.flags[2431], 128);
    EXPECT_EQ(saveData.flags[2432], 4);
    EXPECT_TRUE(saveData.IsQuestComplete(3071));
    saveData.SetQuestComplete(3071, false);
    EXPECT_FALSE(saveData.IsQuestComplete(3071));
}

TEST(SaveData, IgnoresFlagsOutOfRange) {
    SaveData saveData = MakeSaveData();
    // -1 is directly before the first flag and 3072 * 8 directly after the last. For the maximum,
    // adding an offset to the index would overflow 32 bits.
    for (const std::int32_t bit : {-1, -100, 3072 * 8, std::numeric_limits<std::int32_t>::max()}) {
        saveData.SetGlobalFlag(bit, true);
        saveData.SetGlobalFlagS32(bit, 1);
        saveData.SetQuestComplete(bit, true);
        EXPECT_FALSE(saveData.IsGlobalFlag(bit)) << bit;
        EXPECT_EQ(saveData.GetGlobalFlagS32(bit), 0) << bit;
    }
    saveData.SetGlobalFlagS32(3071 * 8, -1); // starts within the range, but ends beyond it
    // A number that doesn't fit completely isn't written in part either, so the last byte stays 0.
    EXPECT_EQ(saveData.flags.back(), 0);
    EXPECT_FALSE(SaveData().IsQuestComplete(1)) << "before the server has sent any";
}

TEST(SaveData, TruncatesQuestEventFlagsToTheirSize) {
    // One size is below the 44 bytes reserved for these flags and one above. The range starts at
    // 3028 and 3028 + 44 = 3072, so longer data would run past the end of the array.
    for (const std::size_t size : {10, 60}) {
        SaveData saveData = MakeSaveData();
        ByteBuffer buffer;
        buffer.Write(std::vector<std::uint8_t>(size, 9));
        saveData.SetQuestEventFlags(buffer);
        EXPECT_EQ(std::ranges::count(saveData.flags, 9), std::min<std::size_t>(size, 44));
        EXPECT_EQ(saveData.flags[3028], 9);
    }
}

TEST(SaveData, FindsTheCharacterThatWearsAnItem) {
    SaveData saveData;
    for (const std::int32_t index : {0, 1, 2}) { // only two characters can be stored
        const auto status = std::make_shared<CharacterStatus>();
        status->equipData.itemUniqueIds[3] = 100 + index;
        status->avatarData.itemUniqueIds[2] = 200 + index;
        // The 0 in the first slot stands for no item. The search for item 0 below must not take it
        // for a match.
        status->subEquipData.itemUniqueIds = {0, 300 + index};
        saveData.SetCharacter(index, 10 + index, "somebody", {}, status);
    }
    const struct {
        std::int64_t item;
        std::int32_t character;
        ItemEquipType type;
        std::int32_t slot;
    } cases[] = {
        {100, 10, ItemEquipType::Equip, 3},    {101, 11, ItemEquipType::Equip, 3}, {201, 11, ItemEquipType::Avatar, 2},
        {301, 11, ItemEquipType::SubEquip, 1}, {0, 0, ItemEquipType::Equip, 0},    {102, 0, ItemEquipType::Equip, 0},
    };
    for (const auto& test : cases) {
        // Both outputs stay uninitialised on purpose: the search has to set them even if it finds
        // nobody, namely to Equip and 0.
        ItemEquipType type;
        std::int32_t slot;
        EXPECT_EQ(saveData.GetEquipCharacterId(test.item, type, slot), test.character) << test.item;
        EXPECT_EQ(type, test.type) << test.item;
        EXPECT_EQ(slot, test.slot) << test.item;
    }
}

TEST(SaveData, ClosesGapsInThePartyList) {
    SaveData saveData;
    // The second 7 is already in the list and must not take up the last place.
    for (const std::int32_t id : {5, 7, 9, 7})
        saveData.AddPartyMemberId(id);
    EXPECT_EQ(saveData.partyMemberIds, (std::array{5, 7, 9, 0}));
    EXPECT_EQ(saveData.GetPartyMemberCount(), 3);
    saveData.RemovePartyMemberId(7);
    // Removing 7 moves 9 forward, while removing the absent 8 changes nothing.
    saveData.RemovePartyMemberId(8);
    EXPECT_EQ(saveData.partyMemberIds, (std::array{5, 9, 0, 0}));
    // Two places are free, so 1 and 2 fit and 3 is dropped without replacing anybody.
    for (const std::int32_t id : {1, 2, 3})
        saveData.AddPartyMemberId(id);
    EXPECT_EQ(saveData.partyMemberIds, (std::array{5, 9, 1, 2}));
    EXPECT_EQ(saveData.GetPartyMemberIndex(3), -1);
}

TEST(CharacterData, LimitsFavorability) {
    CharacterData partner;
    partner.favorability = 5;
    // 5 plus the maximum exceeds 32 bits, so the limit of 99999 has to hold without the sum
    // wrapping round to a negative number.
    partner.AddFavorability(std::numeric_limits<std::int32_t>::max());
    EXPECT_EQ(partner.favorability, 99999);
    partner.AddFavorability(-100000);
    EXPECT_EQ(partner.favorability, 0);
}

} // namespace
} // namespace game
