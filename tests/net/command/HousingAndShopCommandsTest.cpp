/*
 * Checks that housing and gacha commands choose the request type that fits the server's version.
 * Each test changes the version in a configuration, sends the same kind of command and decodes the
 * bytes as the type expected for that version.
 */
#include "data/player/GameConfigData.h"
#include "net/command/RequestReceiver.h"
#include "net/message/activity/HousingMessages.h"
#include "net/message/shop/GachaMessages.h"

namespace game {
namespace {

TEST(HousingAndShopCommands, RoomRequestFitsServerVersion) {
    GameConfigData config;
    // `SendHousingCreateRoom()` takes no configuration, so the one whose version this test changes
    // is provided through the static pointer before anything is sent.
    NetworkCommandBuffer::gameConfigData = &config;
    RequestReceiver server;
    HousingEditRoomParameter room;
    room.BgmId = 5;
    room.EnterFlag = 2;
    config.SetNetworkVersion(33);
    server.requests.SendHousingCreateRoom(room, 3);
    const auto newer = server.Take<HousingCreateRoomWithFixEditReq>();
    EXPECT_EQ(newer.CreateRoom.BgmId, 5);
    EXPECT_EQ(newer.CreateRoom.EnterFlag, 2);
    EXPECT_EQ(newer.FixEditPacketNum, 3);

    config.SetNetworkVersion(32);
    server.requests.SendHousingCreateRoom(room);
    const auto older = server.Take<HousingCreateRoomReq>();
    EXPECT_EQ(older.CreateRoom.BgmId, 5);
    EXPECT_EQ(older.CreateRoom.EnterFlag, 0); // not sent in version 32
}

TEST(HousingAndShopCommands, GachaRequestFitsServerVersion) {
    RequestReceiver server;
    GameConfigData config;
    // The arguments stay the same for all versions, so differences in the request come from the
    // version alone.
    const auto draw = [&](std::int32_t version) {
        config.SetNetworkVersion(version);
        server.requests.SendGachaExec(1, 2, 3, config);
    };
    draw(48);
    EXPECT_EQ(server.Take<GachaExecReq>().itemUniqueId, 1);
    // Versions 49 and 53 are the ends of the range that uses the second type. The checks at 48 and
    // 54 lie just outside it and expect the first and the third type.
    for (const std::int32_t version : {49, 53}) {
        draw(version);
        const auto request = server.Take<GachaExecReq2>();
        EXPECT_EQ(request.itemUniqueId, 1);
        EXPECT_EQ(request.GachaId, 2);
    }
    draw(54);
    const auto request = server.Take<GachaExecReq3>();
    EXPECT_EQ(request.itemUniqueId, 1);
    EXPECT_EQ(request.GachaId, 2);
    EXPECT_EQ(request.GachaRotationId, 3);
}

} // namespace
} // namespace game
