/*
 * Checks how many members activity requests contain, depending on the operation and the server's
 * version. Each case sets the version, sends one command and reads the raw bytes, where byte 0 is
 * the request code and byte 1 the member count. Several cases come in pairs around a change: the
 * lottery request has 2 members at version 124 and 3 at 125.
 */
#include "data/player/GameConfigData.h"
#include "net/command/RequestReceiver.h"

#include <functional>

namespace game {
namespace {

TEST(ActivityCommands, OmitMembersUnknownToOperationOrVersion) {
    const struct {
        std::int32_t version;
        std::function<void(NetworkCommandBuffer&, const GameConfigData&)> send;
        // The expected count covers all members of the message, so it can exceed the number of
        // arguments: a reward request without arguments has 3.
        int members;
    } cases[] = {
        {124, [](auto& r, auto& config) { r.SendPlayLottery(1, 10, config); }, 2},
        {125, [](auto& r, auto& config) { r.SendPlayLottery(1, 10, config); }, 3},
        {130, [](auto& r, auto& config) { r.SendTryFishing(1, 2, 3, 4, 5, config); }, 3},
        {131, [](auto& r, auto& config) { r.SendTryFishing(1, 2, 3, 4, 5, config); }, 5},
        {134, [](auto& r, auto& config) { r.SendTryMining(1, 2, 3, config); }, 2},
        {135, [](auto& r, auto& config) { r.SendTryMining(1, 2, 3, config); }, 3},
        {143, [](auto& r, auto&) { r.SendZephCardBattleRewardReq(); }, 3},
        {143, [](auto& r, auto&) { r.SendZephCardBattleInviteCancelReq(); }, 2}, // omits the invitation
        {143, [](auto& r, auto&) { r.SendZephCardBattleCardSelectionReq(7); }, 4},
        {143, [](auto& r, auto&) { r.SendCasinoNumbersGetBuyNumberList(1); }, 3},
        {143,
         [](auto& r, auto&) {
             r.SendCasinoNumbersBuyNumber(1, {3, 0, 7}, 2);
         },
         4},
    };
    RequestReceiver server;
    GameConfigData config;
    for (const auto& [version, send, members] : cases) {
        config.SetNetworkVersion(version);
        send(server.requests, config);
        const std::vector<std::uint8_t> bytes = server.TakeBytes();
        // Stops the test if the request is too short, because the next check reads bytes by index.
        ASSERT_GE(bytes.size(), 3u);
        EXPECT_EQ(bytes[1], members) << "request " << int{bytes[0]} << ", version " << version;
    }
}

} // namespace
} // namespace game
