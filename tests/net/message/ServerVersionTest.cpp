/*
 * Checks how packets adapt to the server's network version. FitVersion fits a packet to a
 * GameConfigData, the helpers write the packet through a NetworkWriter into a ByteBuffer, and the
 * tests compare the member count or the raw bytes. One packet can be fitted repeatedly, so the
 * tests go from a newer version to an older one with the same object.
 */
#include "core/stream/ByteBuffer.h"
#include "data/player/GameConfigData.h"
#include "net/message/activity/HousingMessages.h"
#include "net/message/item/EquipMessages.h"
#include "net/message/social/DealingMessages.h"
#include "net/packet/NetworkReader.h"
#include "net/packet/NetworkWriter.h"

#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

GameConfigData ConfigOfVersion(std::int32_t version) {
    GameConfigData config;
    config.SetNetworkVersion(version);
    return config;
}

std::vector<std::uint8_t> BytesOf(const Packet& packet) {
    ByteBuffer buffer;
    NetworkWriter writer(buffer);
    packet.Write(writer);
    return buffer.ToArray();
}

// The packet's code is byte 0 and the member count follows, low byte first, so this is exact up to
// 255 members.
int CountMembers(const Packet& packet) { return BytesOf(packet)[1]; }

TEST(ServerVersion, RoomsOmitMembersUnknownToOldServers) {
    HousingEditRoomParameter room;
    room.RoomPoint = 7;
    room.EnterFlag = 2;
    room.FitVersion(ConfigOfVersion(33));
    EXPECT_EQ(CountMembers(room), 14);
    // Two members fewer than for version 33. EnterFlag is one of them, so its 2 is lost below,
    // while RoomPoint still arrives.
    room.FitVersion(ConfigOfVersion(32));
    const std::vector<std::uint8_t> bytes = BytesOf(room);
    EXPECT_EQ(bytes[1], 12);

    HousingEditRoomParameter received;
    NetworkReader reader(bytes);
    received.Read(reader);
    EXPECT_EQ(received.RoomPoint, 7);
    EXPECT_EQ(received.EnterFlag, 0); // open to everyone, since an old server doesn't send this flag
}

TEST(ServerVersion, TradeOffersOmitMembersUnknownToOldServers) {
    DealingTradePacketParameter offer;
    offer.FitVersion(ConfigOfVersion(2));
    EXPECT_EQ(CountMembers(offer), 12);
    offer.FitVersion(ConfigOfVersion(1));
    EXPECT_EQ(CountMembers(offer), 5);
    // This item is added after the last FitVersion call, so the count is that of an item that
    // hasn't been fitted itself.
    offer.itemDatas.resize(1);
    EXPECT_EQ(CountMembers(offer.itemDatas[0]), 10);

    DealingItemChoiceReq choice;
    choice.DealingItemList = offer;
    EXPECT_EQ(CountMembers(choice), 2);
}

TEST(ServerVersion, EquipRequestWithTokenHasItsOwnCode) {
    EquipSubReq2 request;
    request.characterId = 3;
    request.Identifier = "t";
    EXPECT_EQ(BytesOf(request),
              (std::vector<std::uint8_t>{137, 3, 0, 30, 3, 3, 0, 0, 0, 44, 9, 4, 0, 0, 200, 8, 1, 0, 't'}));
    EXPECT_EQ(BytesOf(EquipSubReq())[0], 123);
}

} // namespace
} // namespace game
