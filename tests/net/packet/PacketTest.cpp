/*
 * Pins down the binary format that NetworkWriter produces and NetworkReader accepts. The helpers
 * turn writer calls or a Packet into bytes, and bytes into a message, so the tests can compare
 * either direction with fixed data or with the other one. A packet consists of its code, a
 * two-byte member count and the members, each with a key, a type and a value. The reader goes by
 * the key, not by the position, and broken data must end in a NetworkReadError instead of a partly
 * filled message.
 */
#include "core/stream/ByteBuffer.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/StatusMessages.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/packet/NetworkReader.h"
#include "net/packet/NetworkWriter.h"

#include <functional>
#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

using Bytes = std::vector<std::uint8_t>;

// Takes any callable, so that single writer calls and whole packets are captured in the same way.
template <class Write>
Bytes WriteWith(Write write) {
    ByteBuffer buffer;
    NetworkWriter writer(buffer);
    write(writer);
    return buffer.ToArray();
}
Bytes WritePacket(const Packet& packet) {
    return WriteWith([&](NetworkWriter& writer) { packet.Write(writer); });
}
// The message starts with its default values, and members missing from the bytes keep them. A
// NetworkReadError passes through to the caller.
template <class Message>
Message ReadPacket(const Bytes& bytes) {
    Message message;
    NetworkReader reader(bytes);
    message.Read(reader);
    return message;
}

TEST(NetworkWriter, WritesExpectedBytes) {
    // The packed forms choose type and size by the value: 5 fits into one byte, -129 needs two
    // (0xFF7F, written as 0x7F, 0xFF) and 65536 takes four. Numbers are written with the low byte
    // first.
    const struct {
        std::function<void(NetworkWriter&)> write;
        Bytes bytes;
    } cases[] = {
        {[](auto& w) { w.WriteInt(5); }, {3, 5, 0, 0, 0}},
        {[](auto& w) { w.WritePackInt32(5); }, {10, 5}},
        {[](auto& w) { w.WritePackInt32(-129); }, {2, 0x7F, 0xFF}},
        {[](auto& w) { w.WritePackUInt32(65536); }, {12, 0, 0, 1, 0}},
        {[](auto& w) { w.WriteString("abc"); }, {8, 3, 0, 'a', 'b', 'c'}},
        {[](auto& w) { w.WriteIntArray({}); }, {9, 3, 0, 0}},
        {[](auto& w) {
             // 1000 is 0x03E8, hence the bytes 0xE8, 3, 0, 0 at the end.
             EnterFieldReq r;
             r.readyMapId = 1000;
             r.Write(w);
         },
         {0xCD, 1, 0, 17, 3, 0xE8, 3, 0, 0}},
        {[](auto& w) { PingReq().Write(w); }, {0x79, 0, 0}},
        {[](auto& w) {
             // Only the identifier is set. The other members are still written, as zeros and an
             // empty string, because they aren't optional.
             LoginReq2 r;
             r.AuthParam.Identifier = "t";
             r.Write(w);
         },
         {94, 4, 0, 200, 80, 0, 4, 0, 244, 3, 0, 0, 0, 0, 200, 8, 1, 0, 't', 245, 3, 0, 0, 0,
          0,  3, 3, 0,   0,  0, 0, 2, 3,   0, 0, 0, 0, 3, 3,   0, 0, 0, 0,   4,   8, 0, 0}},
    };
    for (const auto& [write, bytes] : cases)
        EXPECT_EQ(WriteWith(write), bytes);
    // 509 bytes is the longest string the writer accepts; one more throws instead of being cut
    // off.
    EXPECT_NO_THROW(WriteWith([](auto& w) { w.WriteString(std::string(509, 'x')); }));
    EXPECT_THROW(WriteWith([](auto& w) { w.WriteString(std::string(510, 'x')); }), NetworkWriteError);
}

TEST(NetworkReader, ErrorsDescribeUnexpectedData) {
    // Returns the message of the NetworkReadError, or an empty string if the read succeeds.
    const auto error = [](const Bytes& bytes, auto read) -> std::string {
        NetworkReader reader(bytes);
        try {
            read(reader);
        } catch (const NetworkReadError& failure) {
            return failure.what();
        }
        return "";
    };
    // The position depends on the method: ReadPackInt32 reports the place of the type byte,
    // ReadBool the place after it.
    EXPECT_EQ(error({1, 5}, [](auto& r) { r.ReadPackInt32(); }), "ReadPackInt32(): 1 pos: 0 bytes: 2. 01-05");
    EXPECT_EQ(error({3, 5}, [](auto& r) { r.ReadBool(); }), "ReadBool(): 3 pos: 1 bytes: 2. 03-05");
    // The list type and the element type are reported as one number: 9 + 4 * 256 = 1033.
    EXPECT_EQ(error({9, 4, 0, 0}, [](auto& r) { r.ReadIntArray(); }),
              "ReadIntArray(): 1033 pos: 0 bytes: 4. 09-04-00-00");
    // A bool is true for a value of 2 as well, not only for 1.
    EXPECT_EQ(error({7, 2}, [](auto& r) { EXPECT_TRUE(r.ReadBool()); }), "");
}

StatusEvent MakeStatus() {
    StatusEvent status;
    status.nation = NationType::B;
    PlayerStatusPacket& player = status.playerStatuses.emplace_back();
    player.name = "ミラ";
    player.characterId = 7;
    // The last ID is above 2,147,483,647, so it would be damaged if the list were sent as 32-bit
    // numbers.
    player.equipItemUniqueIds = {1, -2, 3'000'000'000};
    player.skillDecks.emplace_back().skillIds = {4, 5};
    // This optional record is filled while ridingCharacterParam stays empty, so that the round
    // trip covers both states.
    player.runeParam.emplace().LearnSkillIds = {9};
    player.avatarLook.avatarType = EntrantAvatarType::Human;
    player.avatarLook.humanAvatar.hairAdjust2 = 77;
    player.equippedDresserItem.resize(2);
    player.equippedDresserItem[1].Custom.resize(1);
    player.equippedDresserItem[1].Custom[0].Position.y = 1.5f;
    return status;
}

TEST(Packet, ReadsBackWhatItWrote) {
    const Bytes bytes = WritePacket(MakeStatus());
    const auto status = ReadPacket<StatusEvent>(bytes);
    // Equal bytes wouldn't reveal a member that the writer itself leaves out, so some values are
    // also compared with MakeStatus below.
    EXPECT_EQ(WritePacket(status), bytes);
    const PlayerStatusPacket& player = status.playerStatuses.at(0);
    EXPECT_EQ(player.name, "ミラ");
    EXPECT_EQ(player.equipItemUniqueIds.at(2), 3'000'000'000);
    EXPECT_EQ(player.runeParam->LearnSkillIds, std::vector{9});
    EXPECT_FALSE(player.ridingCharacterParam);
    EXPECT_EQ(player.avatarLook.humanAvatar.hairAdjust2, 77);
    EXPECT_EQ(player.equippedDresserItem[1].Custom[0].Position.y, 1.5f);
}

TEST(Packet, AcceptsMembersInAnyOrderAndSkipsUnknownOnes) {
    // The data contain 4 members: an unknown list of records, the mode as a byte, an unknown list of strings, and the
    // ID as a short.
    const Bytes bytes = {111, 4, 0, 99, 9, 80, 1, 0, 0, 1, 0,   5,  8, 1,  0, 'x',
                         164, 1, 2, 98, 9, 8,  1, 0, 1, 0, 'y', 30, 2, 44, 1};
    const auto move = ReadPacket<MoveEvent>(bytes);
    // The short's bytes 44 and 1 give 44 + 1 * 256 = 300. Reaching it proves that both unknown
    // lists were skipped by their exact length.
    EXPECT_EQ(move.objectId, 300);
    EXPECT_EQ(move.moveMode, MoveInterpolation::Teleportation);
    EXPECT_EQ(move.rotationY, 0);
    // The client's move request contains the mode as an int, which the event doesn't accept.
    EXPECT_THROW(ReadPacket<MoveEvent>({111, 1, 0, 164, 3, 2, 0, 0, 0}), NetworkReadError);
    // With no members in the data, CardID keeps its default of -1.
    EXPECT_EQ(ReadPacket<LoginBonusParameter>({0, 0, 0}).CardID, -1);
    // A single byte is read as unsigned here; as a signed one, 200 would become -56.
    EXPECT_EQ(ReadPacket<LoginBonusParameter>({0, 1, 0, 52, 1, 200}).CardID, 200);
}

// If a record occurs twice, the second one replaces the first one completely.
TEST(Packet, KeepsTheLastOfMembersThatComeTwice) {
    // The first record contains only an Origin of 5, the second only the identifier. If they were
    // merged, Origin would still be 5.
    const auto login = ReadPacket<LoginReq>({1,   2,  0, 200, 80, 0,   1, 0, 245, 3,  5, 0, 0, 0, //
                                             200, 80, 0, 1,   0,  200, 8, 1, 0,   't'});
    EXPECT_EQ(login.AuthParam.Origin, AuthReqParameter().Origin);
    EXPECT_EQ(login.AuthParam.Identifier, "t");
}

TEST(Packet, OmitsEmptyOptionalMembers) {
    const auto count = [](const Packet& packet) { return int{WritePacket(packet)[1]}; };
    RuneReq equip;
    equip.Operation = RuneOperationCode::EquipRune;
    EXPECT_EQ(count(equip), 3);
    // The list is present but empty and is counted nevertheless: what matters is whether the
    // optional has a value, not what it contains.
    equip.CostItems.emplace();
    EXPECT_EQ(count(equip), 4);
    CharacterRideReq harvest;
    harvest.ItemUniqueId.emplace();
    EXPECT_EQ(count(harvest), 4);
    HumanAvatarPacket look;
    EXPECT_EQ(count(look), 30);
    look.VoiceType = 1;
    look.backHair.emplace();
    EXPECT_EQ(count(look), 32);
}

TEST(Packet, RefusesBrokenMessages) {
    const Bytes whole = WritePacket(MakeStatus());
    // Each proper prefix has to fail, from no bytes at all up to a message that lacks only its
    // last byte.
    for (std::size_t length = 0; length < whole.size(); ++length)
        EXPECT_THROW(ReadPacket<StatusEvent>({whole.begin(), whole.begin() + static_cast<std::ptrdiff_t>(length)}),
                     NetworkReadError)
            << length;
    Bytes deep; // nested records
    // Each round opens a record whose only member is the next record under an unknown key, so
    // skipping that member leads 1000 levels down unless the reader gives up earlier.
    for (int i = 0; i < 1000; ++i)
        deep.insert(deep.end(), {0, 1, 0, 99, 80});
    EXPECT_THROW(ReadPacket<StatusEvent>(deep), NetworkReadError);
    // Counts and lengths are signed and come from the sender: 0xFF, 0x7F is 32,767 and 0xFF, 0xFF
    // is -1. The reader must check them against the data it really has.
    const Bytes broken[] = {{133, 0xFF, 0xFF},                    // a negative number of members
                            {133, 1, 0, 224, 9, 80, 0xFF, 0x7F},  // 32,767 records without data
                            {133, 1, 0, 224, 9, 80, 0xFF, 0xFF},  // a negative number of records
                            {133, 1, 0, 99, 8, 0xFF, 0xFF, 0, 0}, // a string with a negative length
                            {133, 1, 0, 99, 77, 0}};              // an invalid type
    for (const Bytes& bytes : broken)
        EXPECT_THROW(ReadPacket<StatusEvent>(bytes), NetworkReadError);
}

} // namespace
} // namespace game
